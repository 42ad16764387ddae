// The game's pages on the web. Their addresses stand in WebPages.json, where {language} becomes that of the
// person; the game comes without any.
#pragma once

#include <string>
#include <string_view>

namespace ui {
class Element;
}

namespace UI {
std::string AddressOf(std::string_view page); // empty: there is no such page
void DrawSocialMedia(ui::Element& bar);       // a button for each page that there is

// The wiki has some languages; everybody else reads the English one.
std::string GetWikiLanguageCodeFromSystemLanguage(const std::string& language);
} // namespace UI
