#include "core/Translation.h"

#include "core/Languages.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Preferences.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cctype>
#include <mutex>
#include <unordered_map>
#include <vector>

namespace {

constexpr const char* English = "en_EN";

using Texts = std::unordered_map<std::string, std::string>;
std::string language;
Texts texts;
Culture culture;

// The career asks for texts on the worker, too.
std::mutex missingLock;
std::vector<std::string> missing; // in the order in which they were first asked for

std::string Missing(const std::string& key) {
    const std::lock_guard lock(missingLock);
    if (std::ranges::find(missing, key) == missing.end()) {
        missing.push_back(key);
        std::string line = "MISSING TRANS KEYS";
        for (const std::string& each : missing) line += ", " + each;
        Debug::LogError(line);
    }
    return "###" + key + "###";
}

Texts Load(const std::string& code) {
    const std::string file = "Translation_File_" + code + ".json";
    Texts loaded;
    if (!Files::FindResource(file)) return loaded;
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

} // namespace

std::string Translation::GetText(std::string_view key) {
    constexpr std::string_view oldPrefix = "string-";
    if (key.starts_with(oldPrefix)) key.remove_prefix(oldPrefix.size());
    const auto found = All().find(std::string(key));
    return found != texts.end() ? found->second : Missing(std::string(key));
}

bool Translation::Exists(std::string_view key) {
    return All().contains(std::string(key));
}

std::string Translation::TemplateReplace(std::string text, const Placeholders& values) {
    for (const auto& [name, value] : values) {
        const std::string placeholder = "{" + name + "}";
        for (auto from = text.begin();;) {
            const auto found =
                std::search(from, text.end(), placeholder.begin(), placeholder.end(), EqualLetters);
            if (found == text.end()) break;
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

void Translation::UseLanguage(std::string_view code) {
    language = code;
    texts = Load(language);
    if (texts.empty() && language != English) {
        language = English;
        texts = Load(English);
    }
    std::string locale = language == English ? "en_GB" : language;
    std::ranges::replace(locale, '_', '-');
    culture = Culture::Of(locale);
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
    Preferences::Set(Constants::PREF_LANG, own);
    return own;
}
