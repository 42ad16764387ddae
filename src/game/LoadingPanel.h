// The panel that covers the screen while the career works: a text, a tip, the day's matches, or a bar. While
// it is there, nothing below it can be tapped.
#pragma once

#include "core/DateTime.h"

#include <string>

namespace LoadingPanel {
// What stands in the panel
void ShowDefaultText();
void ShowText(const std::string& text);
void ShowToolTip(int number);        // from 0
void ShowMatches(int scheduleIndex); // of one set of the schedule
void ShowProgress(const std::string& textKey, double fraction);
void ShowDate(DateTime date); // above it: the career's clock

void Show();
void Cover(); // only keeps the finger away, for a moment
void Hide();
bool Showing();
bool IsCareerAtWork(); // it is there for that, and not only for an answer of the server
} // namespace LoadingPanel
