// An amount of money as a person types it on digit keys: whole numbers of his own currency. The number is
// kept and only shown as text, so that no separator of any language can spoil it.
#pragma once

#include <cstdint>
#include <string>

class AmountPad {
  public:
    explicit AmountPad(double mostPounds = 999'999'999) : most(mostPounds) {}

    // A digit that would go beyond the most is ignored.
    void Type(int digit);
    void Delete();
    void Clear() { typed = 0; }

    void SetMost(double pounds) { most = pounds; }
    void SetPounds(double pounds);
    int Pounds() const;
    std::string Text() const; // "£1,250"

  private:
    std::int64_t typed = 0; // in his currency
    double most;            // in pounds
};
