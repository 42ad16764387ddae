#include "core/Translation.h"

#include "core/Languages.h"
#include "core/SearchEnquiry.h"

#include "support/OwnDevice.h"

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

TEST(SearchEnquiry, SaysHowLongAContractMayBe) {
    using enum Constants::SearchEnquiry;
    EXPECT_EQ(GetContractSearchEnquiryString(FreeAgent), "Free agent");
    EXPECT_EQ(GetContractSearchEnquiryString(EighteenMonths), "Within 18 months");
    EXPECT_EQ(GetContractSearchEnquiryString(All), "All");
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
}

TEST(Languages, SortNamesByTheirOwnAlphabet) {
    EXPECT_LT(Compare("Çin", "Cuba"), 0);
    UseLanguage("tr_TR"); // where ç follows c
    EXPECT_GT(Compare("Çin", "Cuba"), 0);
    UseLanguage("en_EN");
}

using SavedLanguage = OwnDevice;

TEST_F(SavedLanguage, IsTheDevicesUntilThePersonChooses) {
    const std::string own = GetJsonLanguageCodeFromSystemLanguage(Culture::DeviceLocale());
    Preferences::Set(Constants::PREF_LANG, "xx_XX"); // no longer spoken
    EXPECT_EQ(GetSavedLanguage(), own);
    EXPECT_EQ(Preferences::GetString(Constants::PREF_LANG), own);
    Preferences::Set(Constants::PREF_LANG, "tr_TR");
    EXPECT_EQ(GetSavedLanguage(), "tr_TR");
}
