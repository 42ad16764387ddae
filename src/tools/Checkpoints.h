// Copies of the running career by its date, to come back to. They lie beside the saves.
#pragma once

#include "core/DateTime.h"

#include <vector>

namespace Checkpoints {
enum class Period { Never, Weekly, Monthly, Seasonally };

// Keeps a copy now and then while the career runs by itself.
class Keeper {
  public:
    explicit Keeper(Period period);
    void NextDay(); // before each press of Continue

  private:
    Period period;
    DateTime last; // of a weekly copy; from the start on
    int lastMonth; // of a monthly one
    bool isSeasonSaved = false;

    bool isDue();
};

std::vector<DateTime> All(); // the days that have a copy, the latest first
void Save();                 // saves the career in its slot, too; throws when that can't be done
void GoBackTo(DateTime day); // into the career's own slot; throws when there is no copy of that day
} // namespace Checkpoints
