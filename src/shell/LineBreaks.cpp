#include "shell/LineBreaks.h"

#include "core/Translation.h"

static QChar::Script scriptOf(QChar letter) {
    constexpr QChar longVowel(0x30fc); // belongs to no script of its own
    return letter == longVowel ? QChar::Script_Katakana : letter.script();
}

static bool belongTogether(QChar one, QChar next) {
    if (!one.isLetterOrNumber() || !next.isLetterOrNumber()) return false;
    const QChar::Script from = scriptOf(one), to = scriptOf(next);
    if (from == QChar::Script_Hangul || to == QChar::Script_Hangul) return true;
    const bool isJapanese =
        to == QChar::Script_Han || to == QChar::Script_Hiragana || to == QChar::Script_Katakana;
    // Endings and particles follow the sign of a word, and a measure its number.
    const bool isEnding = to == QChar::Script_Hiragana && from == QChar::Script_Han;
    return isJapanese && (from == to || isEnding || (one.isDigit() && to == QChar::Script_Han));
}

QString shell::keepWordsWhole(const QString& text) {
    constexpr int longest = 10; // what is longer may be too wide for its place
    constexpr QChar tie(0x2060);
    const std::string& language = Translation::Language();
    if (text.size() < 2 || (language != "ja_JP" && language != "ko_KR")) return text;
    QString tied;
    int length = 1;
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (i > 0) {
            length = belongTogether(text[i - 1], text[i]) && length < longest ? length + 1 : 1;
            if (length > 1) tied += tie;
        }
        tied += text[i];
    }
    return tied;
}
