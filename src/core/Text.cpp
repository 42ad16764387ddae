#include "core/Text.h"

#include <unicode/coll.h>
#include <unicode/locid.h>
#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <memory>
#include <utility>

namespace {

icu::UnicodeString FromUtf8(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int>(text.size())));
}

std::string ToUtf8(const icu::UnicodeString& text) {
    std::string utf8;
    return text.toUTF8String(utf8);
}

bool isAscii(char letter) {
    return static_cast<unsigned char>(letter) < 128;
}

} // namespace

std::string RemoveDiacritics(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    const icu::UnicodeString parts =
        icu::Normalizer2::getNFDInstance(error)->normalize(FromUtf8(text), error);
    icu::UnicodeString plain;
    for (int i = 0; i < parts.length(); i = parts.moveIndex32(i, 1)) {
        const UChar32 letter = parts.char32At(i);
        if (u_charType(letter) != U_NON_SPACING_MARK) plain.append(letter);
    }
    return ToUtf8(icu::Normalizer2::getNFCInstance(error)->normalize(plain, error));
}

std::string PlainLetters(std::string_view text) {
    static const std::pair<icu::UnicodeString, icu::UnicodeString> whole[] = {
        // not others with a mark
        {u"ı", u"i"},  {u"ł", u"l"},  {u"ø", u"o"},  {u"đ", u"d"},  {u"ð", u"d"},
        {u"ß", u"ss"}, {u"æ", u"ae"}, {u"œ", u"oe"}, {u"þ", u"th"}, {u"’", u"'"}};
    std::string plain(text);
    if (!std::ranges::all_of(text, isAscii)) { // the others are done much sooner
        icu::UnicodeString letters = FromUtf8(RemoveDiacritics(text)).toLower(icu::Locale::getRoot());
        for (const auto& [letter, instead] : whole) letters.findAndReplace(letter, instead);
        plain = ToUtf8(letters);
    }
    std::erase_if(plain, [](char sign) { return sign == '\'' || sign == '.'; });
    for (char& letter : plain) {
        if (letter == '-') letter = ' ';
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    }
    return plain;
}

std::string RemoveBrackets(std::string_view text) {
    std::string plain(text);
    std::erase_if(plain, [](char letter) { return letter == '{' || letter == '}'; });
    return plain;
}

std::string ToLower(std::string_view text) {
    return ToUtf8(FromUtf8(text).toLower(icu::Locale::getRoot()));
}

std::string UpperFirst(std::string_view text) {
    const icu::UnicodeString letters = FromUtf8(text);
    const int first = letters.moveIndex32(0, 1);
    return ToUtf8(letters.tempSubString(0, first).toUpper() + letters.tempSubString(first));
}

int CompareNames(std::string_view a, std::string_view b) {
    static const std::unique_ptr<icu::Collator> order = [] {
        UErrorCode error = U_ZERO_ERROR;
        return std::unique_ptr<icu::Collator>(icu::Collator::createInstance(icu::Locale::getUK(), error));
    }();
    return order->compare(FromUtf8(a), FromUtf8(b));
}

std::string FirstLetters(std::string_view text, int count) {
    const icu::UnicodeString letters = FromUtf8(text);
    return ToUtf8(letters.tempSubString(0, letters.moveIndex32(0, count)));
}

std::string Shorten(std::string_view text, int maxLength) {
    const icu::UnicodeString letters = FromUtf8(text);
    if (maxLength <= 0 || letters.length() <= maxLength) return std::string(text);
    return ToUtf8(letters.tempSubString(0, maxLength)) + "..";
}

int CountLetters(std::string_view text) {
    return FromUtf8(text).countChar32();
}

bool IsBlank(std::string_view text) {
    const icu::UnicodeString letters = FromUtf8(text);
    const auto isSeen = [](UChar32 letter) {
        return u_isgraph(letter) && !u_hasBinaryProperty(letter, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
    };
    int unseen = 0;
    while (unseen < letters.length() && !isSeen(letters.char32At(unseen)))
        unseen = letters.moveIndex32(unseen, 1);
    return unseen == letters.length();
}

bool IsEmoji(char32_t letter) {
    const auto is = [letter](UProperty property) {
        return u_hasBinaryProperty(static_cast<UChar32>(letter), property);
    };
    constexpr char32_t keycap = 0x20E3; // around the digit before it
    return letter == keycap || is(UCHAR_EXTENDED_PICTOGRAPHIC)
           || is(UCHAR_EMOJI_PRESENTATION); // the last: flags and skin tones
}

bool HasEmoji(std::string_view text) {
    const icu::UnicodeString letters = FromUtf8(text);
    for (int i = 0; i < letters.length(); i = letters.moveIndex32(i, 1)) {
        if (IsEmoji(static_cast<char32_t>(letters.char32At(i)))) return true;
    }
    return false;
}
