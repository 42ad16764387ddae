// An amount of money as a row of digits, each with a button up and one down; the millions move together.
// Whoever taps three digits types them. Above the most that can be paid they turn red. The kit's MoneyEditor
// shows it.
//
// Digits are those of the person's own currency; all amounts here are pounds.
#pragma once

#include "ui/Element.h"

#include <cstdint>
#include <functional>
#include <string>

class MoneyValueEditor {
  public:
    // The slider leads from the least to the most that make sense.
    struct Range {
        double least = 0, most = 0;
    };

    explicit MoneyValueEditor(ui::Element& editor);

    std::function<void()> Callback; // the person has changed it
    void SetRange(Range slider) { range = slider; }
    void SetValue(double pounds, double maxAmount); // silent
    int GetNewValue() const;                        // pounds
    bool IsTooMuch() const { return GetNewValue() > maxAmount; }

  private:
    static constexpr std::int64_t Million = 1'000'000, MostDigits = 999'999'999;

    ui::Element& editor;
    std::int64_t amount = 0; // in his currency
    double maxAmount = 0;
    Range range;

    void IncMillions(int by);
    void IncWheel(std::int64_t worth, int by);              // a digit never carries into the next one
    void SetDigits(ui::Element& field, std::int64_t worth); // three of them
    void Slide();
    void Step(double (*next)(double, bool));
    void UpdateValue();
    void Draw();
};
