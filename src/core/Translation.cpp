#include "core/Translation.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cctype>
#include <unordered_map>

namespace {

constexpr const char* English = "en_EN";

using Texts = std::unordered_map<std::string, std::string>;
std::string language;
Texts texts;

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
    const auto found = All().find(std::string(key));
    return found != texts.end() ? found->second : "###" + std::string(key) + "###";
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

void Translation::UseLanguage(std::string_view code) {
    language = code;
    texts = Load(language);
    if (!texts.empty() || language == English) return;
    language = English;
    texts = Load(English);
}
