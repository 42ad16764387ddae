// Which page of a group was open last.
#pragma once

namespace UI {
int LastPageOf(int screenID); // where the person was last in its group; the screen itself before that
} // namespace UI
