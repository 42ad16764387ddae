// What the players of the user's club would like to tell him.
#pragma once

namespace PlayerWishes {
void TellGravest(); // once a day, in a letter; the others wait, and who no longer worries says nothing
} // namespace PlayerWishes
