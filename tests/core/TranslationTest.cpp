#include "core/Translation.h"

#include "core/Languages.h"

#include <gtest/gtest.h>

using namespace Translation;

TEST(Translation, MarksAKeyThatHasNoText) {
    EXPECT_EQ(GetText("no such key"), "###no such key###");
    EXPECT_EQ(GetText("string-free-agent"), GetText("free-agent"));
}

TEST(Translation, FillsPlaceholdersInTheirOrder) {
    const struct {
        const char* text;
        Placeholders values;
        const char* filled;
    } cases[] = {{"Fee {AMOUNT}", {{"amount", "$0.5M"}}, "Fee $0.5M"},
                 {"{a}", {{"a", "{b}"}, {"b", "x"}}, "x"},
                 {"{a}", {{"a", "{a}"}}, "{a}"},
                 {"plain {other}", {{"a", "x"}}, "plain {other}"}};
    for (const auto& [text, values, filled] : cases) EXPECT_EQ(TemplateReplace(text, values), filled);
}

TEST(Languages, FollowTheDevice) {
    const struct {
        const char* device;
        const char* code;
    } cases[] = {{"de-AT", "de_DE"}, {"pt", "pt_PT"}, {"en-US", "en_EN"}, {"sv-SE", "en_EN"}, {"", "en_EN"}};
    for (const auto& [device, code] : cases) EXPECT_EQ(GetJsonLanguageCodeFromSystemLanguage(device), code);
}

TEST(Languages, HaveNames) {
    EXPECT_EQ(Helpers::GetLanguageNameFromLocale("ko_KR"), "Korean");
    EXPECT_EQ(Helpers::GetLanguageNameFromLocale("xx_XX"), "English");
    EXPECT_EQ(GetLanguageISOCultureCode("Deutschland"), "de-DE");
    EXPECT_EQ(GetLanguageISOCultureCode("de_DE"), "en-US");
}
