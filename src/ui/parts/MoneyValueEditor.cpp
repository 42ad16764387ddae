#include "ui/parts/MoneyValueEditor.h"

#include "core/Money.h"
#include "core/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <string>

namespace {

struct Place {
    const char* name;
    std::int64_t worth;
};
constexpr Place Wheels[] = {{"HundThou", 100'000}, {"TensThou", 10'000}, {"Thou", 1'000},
                            {"Hund", 100},         {"Tens", 10},         {"Ones", 1}};
constexpr Place Inputs[] = {{"MillionsInput", 1'000'000}, {"ThousandsInput", 1'000}, {"HundredsInput", 1}};
constexpr const char* MillionsDigits[] = {"Millions", "TensMill", "HundMill"}; // from the right

} // namespace

MoneyValueEditor::MoneyValueEditor(ui::Element& editor) : editor(editor) {
    editor["Symbol"].text(Helpers::GetCurrencySymbol(Helpers::GetCurrency()));
    editor["Millions/Inc"].onClick([this] { IncMillions(1); });
    editor["Millions/Dec"].onClick([this] { IncMillions(-1); });
    for (const auto& [name, worth] : Wheels) {
        editor[name]["Inc"].onClick([this, worth = worth] { IncWheel(worth, 1); });
        editor[name]["Dec"].onClick([this, worth = worth] { IncWheel(worth, -1); });
    }
    for (const auto& [name, worth] : Inputs) { // it counts while it is typed: nobody has to end it first
        ui::Element& field = editor[name];
        field.onChange([this, &field, worth = worth] { SetDigits(field, worth); });
        field.onEndEdit([&field] { field.input(""); });
    }
    editor["Slider"].onChange([this] { Slide(); });
    editor["Less"].onClick([this] { Step(Helpers::DecrementMonetaryValue); });
    editor["More"].onClick([this] { Step(Helpers::IncrementMonetaryValue); });
}

void MoneyValueEditor::SetValue(double pounds, double mostPounds) {
    amount = std::clamp<std::int64_t>(std::llround(Helpers::InUserCurrency(pounds)), 0, MostDigits);
    maxAmount = mostPounds;
    Draw();
}

int MoneyValueEditor::GetNewValue() const {
    return toInt(std::round(static_cast<double>(amount) / Helpers::InUserCurrency(1)));
}

void MoneyValueEditor::IncMillions(int by) {
    const std::int64_t millions = amount / Million + by;
    if (millions < 0 || millions > 999) return;
    amount += by * Million;
    UpdateValue();
}

void MoneyValueEditor::IncWheel(std::int64_t worth, int by) {
    const std::int64_t digit = amount / worth % 10 + by;
    if (digit < 0 || digit > 9) return;
    amount += by * worth;
    UpdateValue();
}

void MoneyValueEditor::SetDigits(ui::Element& field, std::int64_t worth) {
    const std::string typed = field.input();
    int value = 0;
    const auto [end, error] = std::from_chars(typed.data(), typed.data() + typed.size(), value);
    const bool isNumber = error == std::errc() && end == typed.data() + typed.size();
    if (!isNumber || value < 0 || value > 999) return;
    amount += (value - amount / worth % 1'000) * worth;
    UpdateValue();
    field.input(typed); // he goes on there
}

void MoneyValueEditor::Slide() {
    const double slid = range.least + editor["Slider"].value() * (range.most - range.least);
    const double round = std::clamp<double>(Helpers::RoundMonetaryValue(slid), range.least, range.most);
    amount = std::llround(Helpers::InUserCurrency(round));
    UpdateValue();
}

// To the next round amount
void MoneyValueEditor::Step(double (*next)(double, bool)) {
    const auto highest = static_cast<double>(MostDigits);
    amount = std::llround(std::clamp(next(static_cast<double>(amount), true), 0.0, highest));
    UpdateValue();
}

void MoneyValueEditor::UpdateValue() {
    Draw();
    if (Callback) Callback();
}

void MoneyValueEditor::Draw() {
    for (const auto& [name, worth] : Inputs) editor[name].input(""); // it would hide the digits
    editor.selected(IsTooMuch());
    std::int64_t millions = amount / Million;
    for (const char* digit : MillionsDigits) { // without zeros before the first digit
        const bool isFirst = digit == MillionsDigits[0];
        editor[digit].text(millions > 0 || isFirst ? std::to_string(millions % 10) : "");
        millions /= 10;
    }
    for (const auto& [name, worth] : Wheels) editor[name].text(amount / worth % 10);
    const double width = range.most - range.least;
    editor["Slider"].enabled(width > 0).value(
        width > 0 ? std::clamp((GetNewValue() - range.least) / width, 0.0, 1.0) : 0);
}
