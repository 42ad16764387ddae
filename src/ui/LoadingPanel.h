// The panel that covers the screen while the career works: a text, a tip, the day's matches, or a bar.
#pragma once

#include <string>

namespace LoadingPanel {
void ShowDefaultText();
void ShowToolTip(int number);        // from 0
void ShowMatches(int scheduleIndex); // of one set of the schedule
void ShowProgress(const std::string& textKey, double fraction);
void Hide();
} // namespace LoadingPanel
