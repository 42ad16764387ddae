#include "core/AmountPad.h"

#include "core/Money.h"
#include "core/Numbers.h"

#include <cmath>

void AmountPad::Type(int digit) {
    const std::int64_t longer = typed * 10 + digit;
    if (static_cast<double>(longer) <= Helpers::InUserCurrency(most)) typed = longer;
}

void AmountPad::Delete() {
    typed /= 10;
}

void AmountPad::SetPounds(double pounds) {
    typed = std::llround(Helpers::InUserCurrency(pounds));
}

int AmountPad::Pounds() const {
    return toInt(static_cast<double>(typed) / Helpers::InUserCurrency(1));
}

std::string AmountPad::Text() const {
    return Helpers::GetLongValueText(static_cast<double>(typed), false);
}
