// The languages that the game speaks. A code names the file of texts and is what the device remembers.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace Constants {
constexpr const char* PREF_LANG = "PrefLang"; // where the device remembers the person's choice
}

namespace Translation {
struct LanguageRow {
    std::string_view code;
    std::string_view name;        // as its speakers call it
    std::string_view englishName; // for reports
    const char* flag;             // of this country
    bool rightToLeft = false;
};
inline constexpr std::array<LanguageRow, 13> AVAILABLE_LANGUAGES = {{
    {"en_EN", "English", "English", "ENG"},
    {"ar_EG", "العربية", "Arabic", "EGY", true},
    {"es_ES", "Español", "Spanish", "ESP"},
    {"fr_FR", "Français", "French", "FRA"},
    {"de_DE", "Deutsch", "German", "GER"},
    {"id_ID", "Bahasa Indonesia", "Indonesian", "IDN"},
    {"it_IT", "Italiano", "Italian", "ITA"},
    {"nl_NL", "Nederlands", "Dutch", "NED"},
    {"pt_PT", "Português", "Portuguese", "POR"},
    {"tr_TR", "Türkçe", "Turkish", "TUR"},
    {"ja_JP", "日本語", "Japanese", "JPN"},
    {"ko_KR", "한국어", "Korean", "KOR"},
    {"ru_RU", "Русский", "Russian", "RUS"},
}};

const LanguageRow* FindLanguage(std::string_view code);
// The game's language for a device's one, "de" or "de-AT"; English when there is none.
std::string GetJsonLanguageCodeFromSystemLanguage(std::string_view deviceLocale);
} // namespace Translation

namespace Helpers {
std::string_view GetLanguageNameFromLocale(std::string_view code); // in English
}
