#include "core/Languages.h"

#include <algorithm>

const Translation::LanguageRow* Translation::FindLanguage(std::string_view code) {
    const auto found = std::ranges::find(AVAILABLE_LANGUAGES, code, &LanguageRow::code);
    return found == AVAILABLE_LANGUAGES.end() ? nullptr : &*found;
}

std::string Translation::GetJsonLanguageCodeFromSystemLanguage(std::string_view deviceLocale) {
    const std::string_view language = deviceLocale.substr(0, deviceLocale.find_first_of("-_"));
    for (const LanguageRow& row : AVAILABLE_LANGUAGES) {
        if (row.code.substr(0, row.code.find('_')) == language) return std::string(row.code);
    }
    return std::string(AVAILABLE_LANGUAGES.front().code);
}

std::string_view Translation::GetLanguageISOCultureCode(std::string_view name) {
    struct Row {
        std::string_view name, culture;
    };
    static constexpr Row rows[] = {{"English", "en-US"},     {"Polski", "pl-PL"},    {"Deutschland", "de-DE"},
                                   {"Español", "es-ES"},     {"Português", "pt-PT"}, {"中文 (简体)", "zh-CN"},
                                   {"中文 (繁體)", "zh-TW"}, {"日本語", "ja-JP"},    {"Русский", "ru-RU"},
                                   {"Italiano", "it-IT"},    {"한국어", "ko-KR"},    {"Indonesian", "id-ID"},
                                   {"Türkçe", "tr-TR"},      {"Zulu", "zu-ZA"},      {"Nederlands", "nl-NL"},
                                   {"ภาษาไทย", "th-TH"},     {"Français", "fr-FR"}};
    const Row* found = std::ranges::find(rows, name, &Row::name);
    return found == std::end(rows) ? "en-US" : found->culture;
}

std::string_view Helpers::GetLanguageNameFromLocale(std::string_view code) {
    const Translation::LanguageRow* language = Translation::FindLanguage(code);
    return language ? language->englishName : "English";
}
