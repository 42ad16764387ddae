#include "shell/LineBreaks.h"

#include "core/Translation.h"

#include <gtest/gtest.h>

// Where a line may end is shown by a stroke.
TEST(LineBreaks, ComeBetweenWords) {
    const struct {
        const char* language;
        const char* text;
        const char* parts;
    } cases[] = {{"ja_JP", "両サイドを攻める", "両サイドを|攻める"},
                 {"ja_JP", "バランス", "バランス"},
                 {"ja_JP", "5日間、休養", "5日間、|休養"},
                 {"ja_JP", "報告を受け取りました。", "報告を|受け取りました。"},
                 {"ja_JP", "月間ベスト5", "月間|ベスト5"},
                 {"ja_JP", "契約金を求めるでしょう。", "契約|金を|求めるでしょう。"},
                 {"ja_JP", "もう一度お試しください。", "もう一度|お試し|ください。"},
                 {"ko_KR", "선수 5명", "선수| |5명"},
                 {"en_EN", "full back", "f|u|l|l| |b|a|c|k"}};
    for (const auto& [language, text, parts] : cases) {
        Translation::UseLanguage(language);
        const QString tied = shell::keepWordsWhole(QString::fromUtf8(text));
        QString shown;
        for (qsizetype i = 0; i < tied.size(); ++i) {
            if (tied[i] == QChar(0x2060)) continue;
            if (i > 0 && tied[i - 1] != QChar(0x2060)) shown += '|';
            shown += tied[i];
        }
        EXPECT_EQ(shown.toStdString(), parts);
    }
    Translation::UseLanguage("en_EN");
}
