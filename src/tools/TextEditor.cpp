#include "tools/TextEditor.h"

#include "core/Translation.h"
#include "platform/Files.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <stdexcept>

namespace {

using Json = nlohmann::ordered_json;
constexpr int MostFound = 60;

std::string FileOfLanguage() {
    return "Translation_File_" + Translation::Language() + ".json";
}

// A wording is a list of keys whose texts follow each other.
std::string WordingOf(const Json& keys) {
    std::string text;
    for (const Json& key : keys) {
        if (!text.empty()) text += " ";
        text += Translation::GetText(key.get<std::string>());
    }
    return text;
}

std::string Describe(const Json& message) {
    std::string text = message.at("TemplateID").get<std::string>();
    for (const char* part : {"TitleStrings", "TextStrings"}) {
        for (const Json& wording : message.value(part, Json::array())) {
            const Json& keys = wording.at("value");
            text += fmt::format("\n  {}: {}", keys.dump(), WordingOf(keys));
        }
    }
    return text + "\n";
}

} // namespace

Finding TextEditor::FindTexts(const std::string& part) {
    std::string found;
    int count = 0;
    const Json texts = Json::parse(Files::ReadResource(FileOfLanguage()));
    for (const auto& [key, text] : texts.items()) {
        const std::string wording = text.get<std::string>();
        if (key.find(part) == std::string::npos && wording.find(part) == std::string::npos) continue;
        if (++count <= MostFound) found += fmt::format("{} = {}\n", key, wording);
    }
    return {count > 0, found + fmt::format("{} texts", count)};
}

Finding TextEditor::Change(const std::string& key, const std::string& text) {
    const auto file = Files::FindResource(FileOfLanguage());
    if (!file) throw std::runtime_error(FileOfLanguage() + " is missing");
    Json texts = Json::parse(Files::ReadResource(FileOfLanguage()));
    if (!texts.contains(key)) throw std::invalid_argument("There is no text " + key);
    const std::string before = texts[key].get<std::string>();
    texts[key] = text;
    Files::Write(*file, texts.dump(2) + "\n");
    Translation::UseLanguage(std::string(Translation::Language()));
    return {true, fmt::format("{} was: {}\nand is: {}\nkept in {}", key, before, text, file->string())};
}

Finding TextEditor::ShowMessages(const std::string& part) {
    std::string text;
    const Json messages = Json::parse(Files::ReadResource("MessageTemplate.json"));
    for (const Json& message : messages.at("templates")) {
        if (message.at("TemplateID").get<std::string>().find(part) != std::string::npos)
            text += Describe(message);
    }
    return {!text.empty(), text.empty() ? "No message's name holds " + part : text};
}
