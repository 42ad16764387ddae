#include "ui/parts/NumberPad.h"

#include "core/Money.h"
#include "core/Numbers.h"
#include "core/Translation.h"

#include <algorithm>

void Helpers::SetNumberPad(ui::Element& pad, AmountPad& amount, double least, double most,
                           std::function<void()> onTyped) {
    const auto changed = [&pad, &amount, least, most, onTyped = std::move(onTyped)] {
        ShowAmount(pad, amount, least, most);
        onTyped();
    };
    for (int digit = 0; digit <= 9; ++digit) {
        pad["Num" + std::to_string(digit)].text(digit).onClick([&amount, digit, changed] {
            amount.Type(digit);
            changed();
        });
    }
    pad["Delete"].onClick([&amount, changed] {
        amount.Delete();
        changed();
    });
    pad["Clear"].text(Translation::GetText("clear")).onClick([&amount, changed] {
        amount.Clear();
        changed();
    });
    pad["Slider"].enabled(most > least).onChange([&pad, &amount, least, most, changed] {
        const double slid = least + pad["Slider"].value() * (most - least);
        amount.SetPounds(std::clamp<double>(RoundMonetaryValue(slid), least, most));
        changed();
    });
    ShowAmount(pad, amount, least, most);
}

void Helpers::ShowAmount(ui::Element& pad, const AmountPad& amount, double least, double most) {
    pad["Amount"].text(amount.Text());
    pad["Slider"].value(most > least ? std::clamp((amount.Pounds() - least) / (most - least), 0.0, 1.0) : 0);
}
