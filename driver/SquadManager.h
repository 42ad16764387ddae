// What a sensible manager does about his squad: he renews contracts in time, answers offers, sells whom he
// doesn't need and fills the gaps. He has no other ways than a person has.
#pragma once

namespace driver {
void ManageSquad(); // once a week
} // namespace driver
