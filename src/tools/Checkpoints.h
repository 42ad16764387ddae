// Copies of the running career by its date, to come back to. They lie beside the saves.
#pragma once

#include "core/DateTime.h"

namespace Checkpoints {
void Save();                 // saves the career in its slot, too; throws when that can't be done
void GoBackTo(DateTime day); // into the career's own slot; throws when there is no copy of that day
} // namespace Checkpoints
