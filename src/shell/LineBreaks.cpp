#include "shell/LineBreaks.h"

#include "core/Translation.h"

#include <unicode/brkiter.h>

#include <algorithm>
#include <memory>
#include <vector>

// ICU takes some endings for words of their own.
static bool endsWhatIsBefore(QStringView text, QChar last) {
    constexpr const char16_t* endings[] = {u"しょう", u"さい", u"です", u"だと", u"てい", u"てく",
                                           u"しま",   u"した", u"して", u"たち", u"月"};
    if (QStringView(u"、。！？ ").contains(last)) return false;
    return last == u'」'
           || std::ranges::any_of(endings, [&](QStringView one) { return text.startsWith(one); });
}

// Where the phrases of a Japanese sentence begin: each is a word with its particles and endings.
static std::vector<bool> japanesePhrases(const QString& text) {
    static const std::unique_ptr<icu::BreakIterator> phrases = [] {
        UErrorCode error = U_ZERO_ERROR;
        const icu::Locale byPhrase = icu::Locale::forLanguageTag("ja-u-lw-phrase", error);
        return std::unique_ptr<icu::BreakIterator>(icu::BreakIterator::createLineInstance(byPhrase, error));
    }();
    std::vector<bool> begins(text.size() + 1, !phrases);
    if (!phrases) return begins;
    const icu::UnicodeString sentence(text.utf16(), static_cast<int32_t>(text.size()));
    phrases->setText(sentence); // refers to it
    for (int place = phrases->next(); place != icu::BreakIterator::DONE; place = phrases->next()) {
        const QChar last = text[place - 1];
        if (last == u'お')
            begins[place - 1] = true; // the polite beginning of the next word
        else if (!endsWhatIsBefore(QStringView(text).mid(place), last))
            begins[place] = true;
    }
    return begins;
}

QString shell::keepWordsWhole(const QString& text) {
    constexpr int longest = 10; // what is longer may be too wide for its place
    constexpr QChar tie(0x2060), firstOfAsia(0x1100);
    const std::string& language = Translation::Language();
    const bool isJapanese = language == "ja_JP";
    if (text.size() < 2 || (!isJapanese && language != "ko_KR")) return text;
    const std::vector<bool> phrases = isJapanese ? japanesePhrases(text) : std::vector<bool>();
    QString tied(text[0]);
    int length = 1;
    for (int i = 1; i < text.size(); ++i) {
        const QChar last = text[i - 1], next = text[i];
        const bool isAsian = last >= firstOfAsia || next >= firstOfAsia; // others stay whole by themselves
        // A number stays with the word before it.
        const bool belongs =
            isJapanese ? !phrases[i] || next.isDigit() : last.isLetterOrNumber() && next.isLetterOrNumber();
        length = isAsian && belongs && length < longest ? length + 1 : 1;
        if (length > 1) tied += tie;
        tied += next;
    }
    return tied;
}
