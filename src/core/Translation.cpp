/*
 * Holds one language at a time: its texts, culture and collator, which UseLanguage replaces
 * together. The lookups go through All, which loads English when no language was chosen, so they
 * need no call beforehand. A key without a text comes back marked and joins a logged list; a text
 * that is found can have its placeholders filled. Only that list has a lock, so a change of
 * language must not overlap a lookup on another thread.
 */
#include "core/Translation.h"

#include "core/Languages.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Preferences.h"

#include <nlohmann/json.hpp>
#include <unicode/coll.h>

#include <algorithm>
#include <cctype>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <vector>

namespace {

constexpr const char* English = "en_EN";

using Texts = std::unordered_map<std::string, std::string>;
// Empty until the first UseLanguage, which All takes as the sign that nothing is loaded yet.
std::string language;
Texts texts;
Culture culture;
std::unique_ptr<icu::Collator> alphabet;

// The career asks for texts on the worker, too.
std::mutex missingLock;
std::vector<std::string> missing; // in the order in which they were first asked for

std::string Missing(const std::string& key) {
    const std::lock_guard lock(missingLock);
    if (std::ranges::find(missing, key) == missing.end()) {
        missing.push_back(key);
        std::string line = "MISSING TRANS KEYS";
        // The whole list is logged again with each new key, so the latest of these lines names all
        // of them.
        for (const std::string& each : missing) line += ", " + each;
        Debug::LogError(line);
    }
    return "###" + key + "###";
}

Texts Load(const std::string& code) {
    const std::string file = "Translation_File_" + code + ".json";
    Texts loaded;
    if (!Files::FindResource(file)) return loaded;
    // The false keeps broken JSON from throwing: parse then gives a discarded value, which
    // is_object turns down. The empty result makes UseLanguage fall back to English.
    const auto json = nlohmann::json::parse(Files::ReadResource(file), nullptr, false);
    if (!json.is_object()) {
        Debug::LogError(file + " is no list of texts");
        return loaded;
    }
    for (const auto& [key, text] : json.items()) {
        if (text.is_string()) loaded.emplace(key, text.get<std::string>());
    }
    return loaded;
}

const Texts& All() {
    if (language.empty()) Translation::UseLanguage(English);
    return texts;
}

bool EqualLetters(char a, char b) {
    return std::tolower(static_cast<unsigned char>(a)) == std::tolower(static_cast<unsigned char>(b));
}

// A Latin name among Arabic words stands apart, or a number behind it would belong to it.
std::string Apart(const std::string& name, const std::string& text) {
    // Bytes that continue a UTF-8 character lie below 0xc0, so only a first byte can reach
    // FirstArabic. É begins with 0xc3 and counts as Latin.
    constexpr unsigned char FirstLatin = 0xc3, LastLatin = 0xcb, FirstArabic = 0xd8; // beginnings in UTF-8
    const auto first = static_cast<unsigned char>(name.empty() ? ' ' : name.front());
    const bool isLatin = std::isalpha(first) || (first >= FirstLatin && first <= LastLatin);
    const bool isAmongArabic = std::ranges::any_of(
        text, [](char letter) { return static_cast<unsigned char>(letter) >= FirstArabic; });
    return isLatin && isAmongArabic ? "\u2066" + name + "\u2069" : name;
}

} // namespace

std::string Translation::GetText(std::string_view key) {
    constexpr std::string_view oldPrefix = "string-";
    if (key.starts_with(oldPrefix)) key.remove_prefix(oldPrefix.size());
    const auto found = All().find(std::string(key));
    return found != texts.end() ? found->second : Missing(std::string(key));
}

// Takes the key as it is, without removing the prefix that GetText drops, and logs nothing.
bool Translation::Exists(std::string_view key) {
    return All().contains(std::string(key));
}

std::string Translation::TemplateReplace(std::string text, const Placeholders& values) {
    const bool isRightToLeft = usingRTL();
    for (const auto& [name, plain] : values) {
        const std::string placeholder = "{" + name + "}";
        const std::string value = isRightToLeft ? Apart(plain, text) : plain;
        for (auto from = text.begin();;) {
            const auto found =
                std::search(from, text.end(), placeholder.begin(), placeholder.end(), EqualLetters);
            if (found == text.end()) break;
            // Kept as an offset because replace invalidates the iterators. For Name = Bo, "Hi
            // {NAME}" has its place at 3 and the search goes on at 5, behind the value, so a value
            // that holds its own placeholder can't loop forever.
            const auto place = found - text.begin();
            text.replace(place, placeholder.size(), value);
            from = text.begin() + place + static_cast<std::ptrdiff_t>(value.size());
        }
    }
    return text;
}

std::string Translation::GetText(std::string_view key, const Placeholders& values) {
    return TemplateReplace(GetText(key), values);
}

const std::string& Translation::Language() {
    All();
    return language;
}

bool Translation::usingRTL() {
    const LanguageRow* row = FindLanguage(Language());
    return row && row->rightToLeft;
}

const Culture& Translation::LanguageCulture() {
    All();
    return culture;
}

int Translation::Compare(std::string_view a, std::string_view b) {
    All();
    UErrorCode error = U_ZERO_ERROR;
    return alphabet->compareUTF8(a, b, error);
}

void Translation::UseLanguage(std::string_view code) {
    language = code;
    texts = Load(language);
    if (texts.empty() && language != English) {
        language = English;
        texts = Load(English);
    }
    // Comes after the fallback, so that culture and collator fit the texts really loaded. EN is no
    // region, hence en_GB for the culture.
    std::string locale = language == English ? "en_GB" : language;
    std::ranges::replace(locale, '_', '-');
    culture = Culture::Of(locale);
    UErrorCode error = U_ZERO_ERROR;
    alphabet.reset(icu::Collator::createInstance(icu::Locale(language.c_str()), error));
    // Regions of one language differ in their numbers: there the person is used to those of his device.
    const Culture& device = Culture::Device();
    if (device.Language == culture.Language) {
        culture.DecimalPoint = device.DecimalPoint;
        culture.Thousands = device.Thousands;
    }
}

std::string Translation::GetSavedLanguage() {
    const std::string saved = Preferences::GetString(Constants::PREF_LANG);
    if (FindLanguage(saved)) return saved;
    const std::string own = GetJsonLanguageCodeFromSystemLanguage(Culture::DeviceLocale());
    // Stored at once, so a later change of the device's language doesn't switch the game's as long
    // as FindLanguage knows the stored code.
    Preferences::Set(Constants::PREF_LANG, own);
    return own;
}
