// The message templates: one for every message that is sent, with a text for every key.
#include "core/Translation.h"
#include "inbox/Message.h"
#include "platform/Files.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <regex>
#include <set>

namespace {

nlohmann::json Templates() {
    return nlohmann::json::parse(Files::ReadResource("MessageTemplate.json")).at("templates");
}

std::string Source(const char* name) {
    const auto resources = Files::FindResource("MessageTemplate.json")->parent_path();
    return Files::Read(resources.parent_path() / "src" / name).value();
}

std::set<std::string> AllMatches(const std::string& text, const std::regex& pattern) {
    std::set<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        found.insert((*match)[1]);
    return found;
}

TEST(MessageTemplate, ServesEveryMessageThatIsSent) {
    const auto known = AllMatches(Source("inbox/MessageID.h"), std::regex(R"(\n\s+(\w+),?)"));
    std::set<std::string> sent;
    for (const char* subject : {"Club", "Competition", "Player", "Transfer"})
        sent.merge(AllMatches(Source(("inbox/" + std::string(subject) + "Messages.cpp").c_str()),
                              std::regex(R"(MessageID::(\w+))")));
    for (const auto& entry : Templates()) {
        const std::string id = entry.at("TemplateID");
        EXPECT_TRUE(known.contains(id)) << id;
        sent.erase(id);
    }
    for (const std::string& id : sent) ADD_FAILURE() << id << " has no template";
}

TEST(MessageTemplate, HasATextForEveryLine) {
    const auto expectText = [](const std::string& key, const nlohmann::json& entry) {
        EXPECT_TRUE(key.empty() || key.front() == '{' || Translation::Exists(key))
            << entry.at("TemplateID") << ": " << key;
    };
    for (const auto& entry : Templates()) {
        for (const char* list : {"TitleStrings", "TextStrings"}) {
            EXPECT_FALSE(entry.at(list).empty()) << entry.at("TemplateID");
            for (const auto& variant : entry.at(list))
                for (const auto& line : variant.at("value")) expectText(line, entry);
        }
        for (const auto& answer : entry.value("Responses", nlohmann::json::array()))
            expectText(answer.at("Text"), entry);
        for (const auto& button : entry.at("ButtonTypes")) expectText(button.at("TextKey"), entry);
    }
}

TEST(MessageTemplate, LetsTheManagerRefuseAndConfirm) {
    for (const auto& entry : Templates()) {
        if (!entry.contains("Responses")) continue;
        const auto holds = [&](const char* list, const char* field, std::initializer_list<int> values) {
            return std::ranges::any_of(entry.at(list), [&](const auto& item) {
                return std::ranges::count(values, item.at(field).template get<int>()) > 0;
            });
        };
        EXPECT_TRUE(holds("Responses", "EffectID",
                          {static_cast<int>(ResponseEffectID::Concern_RefuseRequest),
                           static_cast<int>(ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus),
                           static_cast<int>(ResponseEffectID::Media_Calm)}))
            << entry.at("TemplateID");
        EXPECT_TRUE(holds("ButtonTypes", "Type",
                          {static_cast<int>(MessageButtonType::Select_Response),
                           static_cast<int>(MessageButtonType::Answer_Question)}))
            << entry.at("TemplateID");
    }
}

} // namespace
