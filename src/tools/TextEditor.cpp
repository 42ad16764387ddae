#include "tools/TextEditor.h"

#include "core/Translation.h"
#include "inbox/Messages.h"
#include "platform/Files.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace {

using Json = nlohmann::ordered_json;
constexpr int MostFound = 60;

std::string fileOfLanguage() {
    return "Translation_File_" + Translation::Language() + ".json";
}

constexpr const char* MessageFile = "MessageTemplate.json";

const Json& Find(const Json& messages, const std::string& name) {
    const Json& all = messages.at("templates");
    const auto found =
        std::ranges::find_if(all, [&](const Json& each) { return each.at("TemplateID") == name; });
    if (found == all.end()) throw std::invalid_argument("There is no message " + name);
    return *found;
}

// "{Transfer details}": what stands there the letter knows
bool isName(const std::string& key) {
    return key.starts_with('{');
}

// A wording is a list of keys whose texts follow each other.
std::string wordingOf(const Json& keys) {
    std::string text;
    for (const std::string key : keys)
        text += (text.empty() ? "" : " ") + (isName(key) ? key : Translation::GetText(key));
    return text;
}

std::string keysOf(const Json& keys) {
    std::string text;
    for (const Json& key : keys) text += (text.empty() ? "" : " ") + key.get<std::string>();
    return text;
}

// As the file writes it: a blank after each comma and colon
std::string spaced(const Json& value) {
    if (value.is_array()) {
        std::string text;
        for (const Json& each : value) text += (text.empty() ? "" : ", ") + spaced(each);
        return "[" + text + "]";
    }
    return value.dump();
}

// Where a member stands: what leads to it in the file, and its present value
struct Member {
    std::vector<std::string> way;
    Json value;
};
Member findMember(const Json& message, const std::string& member) {
    const std::size_t line = member.find('_');
    if (line == std::string::npos) return {{"\"" + member + "\": "}, message.at(member)};
    const std::string part = member.substr(0, line);
    const auto number = static_cast<std::size_t>(std::stoi(member.substr(line + 1)));
    std::vector<std::string> way(number, "\"value\": ");
    way.insert(way.begin(), "\"" + part + "\": ");
    return {way, message.at(part).at(number - 1).at("value")};
}

Json parsed(const Json& old, const std::string& text) {
    if (old.is_array()) { // the keys of a wording
        Json keys = Json::array();
        std::istringstream words(text);
        for (std::string key; words >> key;) {
            for (std::string more; isName(key) && !key.ends_with('}') && words >> more;) key += " " + more;
            if (!isName(key) && !Translation::Exists(key))
                throw std::invalid_argument("There is no text " + key);
            keys.push_back(key);
        }
        return keys;
    }
    const Json value = Json::parse(text, nullptr, false);
    if (value.type() != old.type() && !(value.is_number_integer() && old.is_number_integer()))
        throw std::invalid_argument(text + " can't stand there");
    return value;
}

// Only these letters of the file change: whoever compares two versions sees what was meant.
std::string replaced(std::string file, const std::string& message, const Member& old,
                     const std::string& after) {
    std::size_t at = file.find("{\"TemplateID\": \"" + message + "\"");
    for (const std::string& sign : old.way) {
        at = file.find(sign, at);
        if (at != std::string::npos) at += sign.size();
    }
    const std::string before = spaced(old.value);
    if (at == std::string::npos || file.compare(at, before.size(), before) != 0)
        throw std::runtime_error("The file isn't written as it used to be");
    return file.replace(at, before.size(), after);
}

} // namespace

Finding TextEditor::FindTexts(const std::string& part) {
    Finding finding;
    int count = 0;
    const Json texts = Json::parse(Files::ReadResource(fileOfLanguage()));
    for (const auto& [key, text] : texts.items()) {
        const std::string wording = text.get<std::string>();
        if (key.find(part) == std::string::npos && wording.find(part) == std::string::npos) continue;
        if (++count <= MostFound) finding.rows.push_back({{key, wording}, "set_text " + key + " "});
    }
    finding.passed = count > 0;
    finding.text = fmt::format("{} texts", count);
    return finding;
}

Finding TextEditor::Change(const std::string& key, const std::string& text) {
    const auto file = Files::FindResource(fileOfLanguage());
    if (!file) throw std::runtime_error(fileOfLanguage() + " is missing");
    Json texts = Json::parse(Files::ReadResource(fileOfLanguage()));
    if (!texts.contains(key)) throw std::invalid_argument("There is no text " + key);
    const std::string before = texts[key].get<std::string>();
    texts[key] = text;
    Files::Write(*file, texts.dump(2) + "\n");
    Translation::UseLanguage(std::string(Translation::Language()));
    return {true, fmt::format("{} was: {}\nand is: {}\nkept in {}", key, before, text, file->string())};
}

Finding TextEditor::ListMessages(const std::string& part) {
    constexpr const char* kinds[] = {"Club", "Player", "Match"};
    Finding finding{true, "The messages"};
    const Json messages = Json::parse(Files::ReadResource(MessageFile));
    for (const Json& message : messages.at("templates")) {
        const auto name = message.at("TemplateID").get<std::string>();
        if (name.find(part) == std::string::npos) continue;
        const auto kind = message.at("SubType").get<std::size_t>();
        finding.rows.push_back({{name, kind < std::size(kinds) ? kinds[kind] : ""}, "message " + name});
    }
    if (finding.rows.empty()) return {false, "No message's name holds " + part};
    return finding;
}

Finding TextEditor::ShowMessage(const std::string& name) {
    const Json messages = Json::parse(Files::ReadResource(MessageFile));
    const Json& message = Find(messages, name);
    Finding finding{true, name};
    finding.page = "message " + name;
    const auto add = [&](const std::string& member, const std::string& shown, const std::string& value) {
        finding.rows.push_back({{member, shown}, fmt::format("set_message {} {} {}", name, member, value)});
    };
    for (const char* part : {"TitleStrings", "TextStrings"}) {
        int number = 0;
        for (const Json& wording : message.value(part, Json::array())) {
            const Json& keys = wording.at("value");
            add(fmt::format("{}_{}", part, ++number), wordingOf(keys), keysOf(keys) + " ");
        }
    }
    for (const char* member : {"Type", "SubType", "HasResponses"}) {
        if (message.contains(member)) add(member, message.at(member).dump(), "");
    }
    for (const Json& response : message.value("Responses", Json::array()))
        finding.rows.push_back({{"answer", Translation::GetText(response.at("Text").get<std::string>())}});
    return finding;
}

Finding TextEditor::ChangeMessage(const std::string& name, const std::string& member,
                                  const std::string& value) {
    const auto file = Files::FindResource(MessageFile);
    if (!file) throw std::runtime_error(std::string(MessageFile) + " is missing");
    const std::string before = Files::ReadResource(MessageFile);
    const Json messages = Json::parse(before);
    const Member old = findMember(Find(messages, name), member);
    const std::string after = replaced(before, name, old, spaced(parsed(old.value, value)));
    if (!Json::accept(after)) throw std::runtime_error("The file would be broken");
    Files::Write(*file, after);
    Messages::ReadTemplates();
    return ShowMessage(name);
}
