#include "platform/Culture.h"

#include "core/Numbers.h"

#include <fmt/format.h>
#include <unicode/dcfmtsym.h>
#include <unicode/locid.h>
#include <unicode/smpdtfmt.h>

#include <memory>

namespace {

Culture device;

std::string ToUtf8(const icu::UnicodeString& text) {
    std::string utf8;
    return text.toUTF8String(utf8);
}

// What stands between the day and the month, or the hour and the minute.
std::string Separator(const icu::DateFormat& format) {
    const auto* withPattern = dynamic_cast<const icu::SimpleDateFormat*>(&format);
    if (!withPattern) return "/";
    icu::UnicodeString pattern;
    withPattern->toPattern(pattern);
    for (int i = 0; i < pattern.length(); ++i) {
        if (u_ispunct(pattern[i])) return ToUtf8(pattern.tempSubString(i, 1));
    }
    return "/";
}

std::string WithPoint(std::string number, const std::string& point) {
    const auto place = number.find('.');
    return place == std::string::npos ? number : number.replace(place, 1, point);
}

} // namespace

Culture Culture::Of(const std::string& locale) {
    using Format = icu::DateFormat;
    icu::Locale region = icu::Locale::createCanonical(locale.c_str());
    UErrorCode error = U_ZERO_ERROR;
    region.setKeywordValue("numbers", "latn", error);
    const icu::DecimalFormatSymbols symbols(region, error);
    const std::unique_ptr<Format> date(Format::createDateInstance(Format::kShort, region));
    const std::unique_ptr<Format> time(Format::createTimeInstance(Format::kShort, region));
    if (U_FAILURE(error) || !date || !time) return {};

    using Symbols = icu::DecimalFormatSymbols;
    return {region.getLanguage(), ToUtf8(symbols.getSymbol(Symbols::kDecimalSeparatorSymbol)),
            ToUtf8(symbols.getSymbol(Symbols::kGroupingSeparatorSymbol)), Separator(*date), Separator(*time)};
}

const Culture& Culture::Device() {
    return device;
}
void Culture::FollowDevice() {
    device = Of(DeviceLocale());
}

std::string Culture::DeviceLocale() {
    const icu::Locale& locale = icu::Locale::getDefault();
    const std::string language = locale.getLanguage(), country = locale.getCountry();
    const bool isNoRegion = std::string(locale.getVariant()) == "POSIX";
    if (isNoRegion || language.empty()) return "en-GB";
    return country.empty() ? language : language + "-" + country;
}

std::string Culture::Number(double value) const {
    const double whole = roundOnPaper(value);
    std::string digits = fmt::format("{:.0f}", std::abs(whole));
    for (int place = static_cast<int>(digits.size()) - 3; place > 0; place -= 3)
        digits.insert(place, Thousands);
    return whole < 0 ? "-" + digits : digits;
}

std::string Culture::TwoDecimals(double value) const {
    return WithPoint(fmt::format("{:.2f}", value), DecimalPoint);
}

std::string Culture::Exact(double value) const {
    const std::string digits = WithPoint(fmt::format("{:.10g}", value), DecimalPoint);
    if (std::abs(value) < 1'000) return digits;
    const auto point = digits.find(DecimalPoint);
    return Number(std::trunc(value)) + (point == std::string::npos ? "" : digits.substr(point));
}

std::string Culture::ShortNumber(double value) const {
    std::string text = TwoDecimals(roundOnPaper(value, 2));
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with(DecimalPoint)) text.resize(text.size() - DecimalPoint.size());
    return text;
}
