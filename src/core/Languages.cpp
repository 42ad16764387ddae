/*
 * Finds rows of the language table by their exact code or by the language part alone, and falls
 * back to English.
 */
#include "core/Languages.h"

#include <algorithm>

const Translation::LanguageRow* Translation::FindLanguage(std::string_view code) {
    const auto found = std::ranges::find(AVAILABLE_LANGUAGES, code, &LanguageRow::code);
    return found == AVAILABLE_LANGUAGES.end() ? nullptr : &*found;
}

std::string Translation::GetJsonLanguageCodeFromSystemLanguage(std::string_view deviceLocale) {
    // The country is cut off on both sides, so "de-AT" becomes "de" and meets "de_DE"; without a
    // mark the whole string stays.
    const std::string_view language = deviceLocale.substr(0, deviceLocale.find_first_of("-_"));
    for (const LanguageRow& row : AVAILABLE_LANGUAGES) {
        if (row.code.substr(0, row.code.find('_')) == language) return std::string(row.code);
    }
    return std::string(AVAILABLE_LANGUAGES.front().code);
}

std::string_view Helpers::GetLanguageNameFromLocale(std::string_view code) {
    const Translation::LanguageRow* language = Translation::FindLanguage(code);
    return language ? language->englishName : "English";
}
