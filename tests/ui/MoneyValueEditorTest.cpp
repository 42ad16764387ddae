// A sum that is typed is the sum that is paid, in every currency.
#include "ui/parts/MoneyValueEditor.h"
#include "core/Money.h"

#include <gtest/gtest.h>

TEST(MoneyValueEditor, NoCurrencyLosesAUnit) {
    for (const Currency currency : {Currency::Euro, Currency::Dollar, Currency::Pound}) {
        Helpers::SetCurrency(currency);
        ui::Element element;
        MoneyValueEditor editor(element);
        for (const int pounds : {1, 999, 1'700'000, 1'727'273, 12'345'678}) {
            editor.SetValue(pounds, 1e9);
            EXPECT_EQ(editor.GetNewValue(), pounds) << int(currency);
        }
        for (const char* thousands : {"850", "851", "852"}) {
            element["MillionsInput"].type("9");
            element["ThousandsInput"].type(thousands);
            element["HundredsInput"].type("0");
            const std::string told = Helpers::GetLongValueText(editor.GetNewValue());
            EXPECT_TRUE(told.ends_with("9," + std::string(thousands) + ",000")) << told;
        }
    }
}

// What is typed lies over the digits: when they change in any other way, it would hide what is paid.
TEST(MoneyValueEditor, TypedDigitsGoWhenOthersTakeTheirPlace) {
    ui::Element element;
    MoneyValueEditor editor(element);
    editor.SetRange({.least = 0, .most = 10'000});
    const std::function<void()> others[] = {
        [&] { element["Thou/Inc"].click(); }, [&] { element["Slider"].slide(0.9); },
        [&] { element["More"].click(); }, [&] { element["HundredsInput"].type("7"); },
        [&] { editor.SetValue(13'000, 1e9); }};
    for (const auto& change : others) {
        element["ThousandsInput"].type("5");
        EXPECT_EQ(element["ThousandsInput"].input(), "5");
        change();
        EXPECT_EQ(element["ThousandsInput"].input(), "");
    }
}
