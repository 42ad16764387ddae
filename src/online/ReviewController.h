// After enough matches the game asks whether it is liked. Who likes it is asked for a rating after a later
// win; who doesn't may say why. Whoever has rated it is left in peace.
#pragma once

#include <string>

namespace ReviewController {
void IncrementMatchPlayedTotal();
void ResetReviewData(); // a question was asked: counting begins anew
void CanShowReviewOrEnjoymentPrompt(bool wonMatch);
bool GetHasReviewed();
void SetHasReviewed();
void SetFlagOnProfile(); // he likes it
void SendUpFeedback(const std::string& text);
} // namespace ReviewController
