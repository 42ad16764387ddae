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
