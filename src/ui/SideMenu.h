// The way to every section of the career: a panel that slides in from the side.
#pragma once

namespace SideMenu {
void Setup();
void CountSupportReplies(); // that nobody has read, on the settings' button
void Toggle();
void Hide();
bool Showing();
void ShowSection(int screenID); // marks where the person is; nothing for a screen of no section
} // namespace SideMenu
