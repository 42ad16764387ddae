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
    }
}
