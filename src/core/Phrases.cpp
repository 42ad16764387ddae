/*
 * Builds phrases from texts of the current language, so that word order, separators and plural
 * forms stay in those texts. Counted picks one of several forms by the plural rules of ICU; the
 * others fill templates or join parts.
 */
#include "core/Phrases.h"

#include "core/Translation.h"

#include <fmt/ranges.h>
#include <unicode/plurrule.h>

#include <memory>

// The place of the form that goes with a number among all those of the language.
static int FormOf(int number) {
    // The texts must hold their forms in this order. Those before the wanted one are counted if
    // the language has them: English has "one" and "other", so 1 gives place 0 and 5 gives place
    // 1.
    static constexpr const char* forms[] = {"zero", "one", "two", "few", "many", "other"};
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<icu::PluralRules> rules(
        icu::PluralRules::forLocale(icu::Locale(Translation::Language().c_str()), error));
    if (U_FAILURE(error)) return 0;
    const icu::UnicodeString wanted = rules->select(number);
    int place = 0;
    for (const char* form : forms) {
        if (wanted == form) break;
        place += rules->isKeyword(form);
    }
    return place;
}

std::string Translation::Counted(std::string_view key, int number) {
    const std::string forms = GetText(key);
    std::size_t begin = 0, end = forms.find('|');
    // Stops at the last form if the text has fewer than the language, so a form that stands alone
    // serves each number.
    for (int form = FormOf(number); form > 0 && end != std::string::npos; --form) {
        begin = end + 1;
        end = forms.find('|', begin);
    }
    return TemplateReplace(forms.substr(begin, end - begin), {{"Number", LanguageCulture().Number(number)}});
}

std::string Translation::Titled(std::string_view key, const std::string& value) {
    return GetText("title-and-value", {{"Title", GetText(key)}, {"Value", value}});
}

std::string Translation::List(const std::vector<std::string>& parts) {
    return fmt::format("{}", fmt::join(parts, GetText("list-separator")));
}

std::string Translation::Sentences(const std::vector<std::string>& sentences) {
    std::string text;
    // The text so far is the first part each time, so three sentences fill the template twice.
    for (const std::string& next : sentences)
        text = text.empty() ? next : GetText("two-sentences", {{"First", text}, {"Second", next}});
    return text;
}

std::string Translation::WithSign(const std::string& sign, const std::string& amount) {
    if (!usingRTL()) return sign + amount;
    constexpr const char *LeftToRight = "\u2066", *End = "\u2069";
    // Without a digit the search gives npos, and adding 1 makes it 0: the whole amount then
    // follows the isolated sign.
    const std::size_t number = amount.find_last_of("0123456789%") + 1; // before its unit
    // "- " becomes "-".
    const std::string close = sign.substr(0, sign.find(' ')); // between unit and number it would be a dash
    return LeftToRight + close + amount.substr(0, number) + End + amount.substr(number);
}

std::string Translation::Score(int goals, int others) {
    return fmt::format("{}{}{}", goals, GetText("score-mark"), others);
}

std::string Translation::ShortScore(int goals, int others) {
    std::string score = Score(goals, others);
    std::erase(score, ' ');
    return score;
}

std::string Translation::Percent(double amount) {
    return GetText("percent", {{"Number", LanguageCulture().ShortNumber(amount)}});
}

std::string Translation::Decimals(double number, int places) {
    std::string text = fmt::format("{:.{}f}", number, places);
    // fmt writes a point in each language unless told otherwise; with 0 places there is none to
    // replace.
    if (const auto point = text.find('.'); point != std::string::npos)
        text.replace(point, 1, LanguageCulture().DecimalPoint);
    return text;
}

std::string Translation::Titled(std::string_view key, int value) {
    return Titled(key, std::to_string(value));
}
