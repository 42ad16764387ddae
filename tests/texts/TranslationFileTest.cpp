// The English texts: a sound file, and a text for everything the code and the templates ask for. The other
// languages hold the same texts.
#include "core/Translation.h"
#include "platform/Files.h"
#include "support/Sources.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <filesystem>
#include <regex>
#include <set>
#include <sstream>
#include <vector>

namespace {

const std::filesystem::path& File() {
    static const std::filesystem::path file = Files::FindResource("Translation_File_en_EN.json").value();
    return file;
}

// Everything between double quotes.
std::vector<std::string> Literals(const std::string& code) {
    static const std::regex literal(R"re("([^"]*)")re");
    std::vector<std::string> found;
    for (std::sregex_iterator match(code.begin(), code.end(), literal), end; match != end; ++match)
        found.push_back((*match)[1]);
    return found;
}

TEST(TranslationFile, HoldsOneSoundTextALineInOrder) {
    std::istringstream lines(Files::Read(File()).value());
    static const std::regex entry(R"re(  ("(?:[^"\\]|\\.)+"): ("(?:[^"\\]|\\.)*"),?)re");
    std::set<std::string> keys;
    std::string previous;
    int outOfOrder = 0;
    for (std::string line; std::getline(lines, line);) {
        std::smatch match;
        if (line == "{" || line == "}") continue;
        ASSERT_TRUE(std::regex_match(line, match, entry)) << line;
        const std::string key = nlohmann::json::parse(match[1].str());
        const std::string text = nlohmann::json::parse(match[2].str());
        EXPECT_TRUE(keys.insert(key).second) << key << " stands there twice";
        EXPECT_NE(text.find_first_not_of(' '), std::string::npos) << key << " is empty";
        static const std::regex balanced(R"([^{}]*(\{[^{}]+\}[^{}]*)*)");
        EXPECT_TRUE(std::regex_match(text, balanced)) << key << ": " << text;
        outOfOrder += key < previous;
        previous = key;
    }
    EXPECT_TRUE(nlohmann::json::accept(Files::Read(File()).value()));
    // Two branches that add at one place may leave a pair the wrong way round.
    EXPECT_LE(outOfOrder, 20) << "Sort it: jq -S";
}

TEST(TranslationFile, HasATextForEveryKeyTheCodeNames) {
    const auto expectTexts = [](const std::string& file, const std::smatch& call) {
        for (const std::string& key : Literals(call[1])) {
            EXPECT_TRUE(key.empty() || Translation::Exists(key)) << file << " asks for " << key;
        }
    };
    // A key put together from parts (with a plus) is none that stands here.
    Search("src", std::regex(R"(GetText\(([^(){},+]*)[,)])"), expectTexts);
    Search("resources/templates", std::regex(R"(\bkey: ("[^"]*")\s*[;\n}])"), expectTexts);
    Search("resources/templates", std::regex(R"(\bwords\(("[^"]*"),)"), expectTexts);
}

TEST(TranslationFile, GivesEveryValueItsPlace) {
    const std::regex call(R"re(GetText\(\s*("[^"]+"),\s*\{(\{"[^;]*?\})\}\))re");
    const std::regex name(R"re(\{"([^"]+)",)re");
    Search("src", call, [&](const std::string& file, const std::smatch& match) {
        const std::string key = Literals(match[1]).front();
        const std::string values = match[2];
        for (std::sregex_iterator value(values.begin(), values.end(), name), end; value != end; ++value) {
            const std::string filled = Translation::GetText(key, {{(*value)[1].str(), "\x01"}});
            EXPECT_NE(filled.find('\x01'), std::string::npos)
                << file << " fills {" << (*value)[1] << "} in " << key << ": " << filled;
        }
    });
}

// A text that counts has several forms: the last one, for many, names all that is filled in.
std::multiset<std::string> Placeholders(const std::string& text) {
    static const std::regex placeholder(R"(\{[^}]+\})");
    const std::string form = text.substr(text.rfind('|') + 1);
    const std::sregex_token_iterator found(form.begin(), form.end(), placeholder);
    return {found, {}};
}

TEST(TranslationFile, HoldsTheSameTextsInEveryLanguage) {
    const auto english = nlohmann::ordered_json::parse(Files::Read(File()).value());
    int others = 0;
    for (const auto& entry : std::filesystem::directory_iterator(File().parent_path())) {
        const std::string name = entry.path().filename().string();
        if (!name.starts_with("Translation_File_") || entry.path() == File()) continue;
        ++others;
        auto texts = nlohmann::json::parse(Files::Read(entry.path()).value());
        for (const auto& [key, text] : english.items()) {
            EXPECT_TRUE(texts.contains(key)) << name << " lacks " << key;
            if (!texts.contains(key)) continue;
            EXPECT_EQ(Placeholders(texts[key]), Placeholders(text)) << name << ", " << key;
            texts.erase(key);
        }
        EXPECT_TRUE(texts.empty()) << name << " also holds " << texts;
    }
    EXPECT_GT(others, 0);
}

// A French colon or question mark stands apart from its word, yet never alone on the next line.
TEST(TranslationFile, KeepsFrenchSignsWithTheirWords) {
    const auto french = nlohmann::json::parse(Files::ReadResource("Translation_File_fr_FR.json"));
    static const std::regex loose(" ([:;?!%]|»)|« ");
    for (const auto& [key, text] : french.items()) {
        EXPECT_FALSE(std::regex_search(text.get<std::string>(), loose))
            << key << " needs a no-break space: " << text;
    }
}

// "de" and "que" lose their last letter before a vowel, "à" becomes "au" before a Racing, and nobody knows
// whose name will follow.
TEST(TranslationFile, FitsFrenchSentencesToEveryName) {
    const auto french = nlohmann::json::parse(Files::ReadResource("Translation_File_fr_FR.json"));
    static const std::regex unfit(
        R"(\b([Dd]e|[Qq]ue) \{[^}]*(Player|Club|Team|Sponsor|Manager)|à \{[^}]*Club)");
    for (const auto& [key, text] : french.items()) {
        EXPECT_FALSE(std::regex_search(text.get<std::string>(), unfit)) << key << ": " << text;
    }
}

} // namespace
