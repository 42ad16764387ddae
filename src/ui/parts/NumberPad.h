// Digit keys on which an amount of money is typed, with a slider for those who don't want to type: the kit's
// NumberPad.
#pragma once

#include "core/AmountPad.h"
#include "ui/Element.h"

#include <functional>

namespace Helpers {
// "Amount" shows what is typed, "Slider" leads from the least to the most. The amount must outlive the pad.
void SetNumberPad(ui::Element& pad, AmountPad& amount, double least, double most,
                  std::function<void()> onTyped);
void ShowAmount(ui::Element& pad, const AmountPad& amount, double least, double most);
} // namespace Helpers
