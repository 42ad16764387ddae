// A present for coming back, every day, and one for who is there when the game comes out. The server counts
// the days.
#pragma once

#include <functional>

namespace DailyLogin {
bool IsDue(); // for whoever has played a match before
void Claim(std::function<void(bool isRewarded)> whenAnswered);

bool IsReleaseRewardDue(); // within three days of the release
void ClaimReleaseReward();
} // namespace DailyLogin
