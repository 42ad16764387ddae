#include "core/Phrases.h"

#include "core/Translation.h"

#include <gtest/gtest.h>

using namespace Translation;

TEST(Phrases, TakeTheFormThatGoesWithTheNumber) {
    const struct {
        const char* language;
        const char* key;
        int number;
        const char* text;
    } cases[] = {{"ru_RU", "number-of-days", 1, "1 день"},
                 {"ru_RU", "number-of-days", 3, "3 дня"},
                 {"ru_RU", "number-of-days", 11, "11 дней"},
                 {"ru_RU", "number-of-days", 21, "21 день"},
                 {"ar_EG", "number-of-days", 2, "يومين"},
                 {"ar_EG", "number-of-days", 11, "11 يومًا"},
                 {"fr_FR", "ordinal", 1, "1er"},
                 {"fr_FR", "ordinal", 2, "2e"},
                 {"tr_TR", "number-of-days", 5, "5 gün"},
                 {"ja_JP", "number-of-days", 5, "5日"},
                 {"en_EN", "number-of-credits", 1, "1 credit"},
                 {"en_EN", "number-of-credits", 2750, "2,750 credits"}};
    for (const auto& [language, key, number, text] : cases) {
        UseLanguage(language);
        EXPECT_EQ(Counted(key, number), text);
    }
    UseLanguage("en_EN");
}

TEST(Phrases, PutAValueBehindItsTitle) {
    EXPECT_EQ(Titled("attendance", "4,210"), "Attendance: 4,210");
    UseLanguage("fr_FR");
    EXPECT_EQ(Titled("attendance", 12), "Affluence : 12");
    UseLanguage("en_EN");
}

TEST(Phrases, KeepTheirOrderAmongArabicWords) {
    EXPECT_EQ(WithSign("+", "£5M"), "+£5M");
    UseLanguage("ar_EG");
    EXPECT_EQ(WithSign("+", "£5 م"), "\u2066+£5\u2069 م");
    EXPECT_EQ(Percent(5), "\u20665%\u2069");
    EXPECT_EQ(GetText("stadium-name", {{"Club Name", "Leeds"}}), "استاد \u2066Leeds\u2069");
    UseLanguage("en_EN");
}

TEST(Phrases, WriteAScoreAsPeopleDo) {
    EXPECT_EQ(Score(2, 1), "2 - 1");
    EXPECT_EQ(ShortScore(2, 1), "2-1");
    UseLanguage("de_DE");
    EXPECT_EQ(Score(2, 1), "2:1");
    EXPECT_EQ(ShortScore(2, 1), "2:1");
    UseLanguage("en_EN");
}
