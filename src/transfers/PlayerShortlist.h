// The user's note on a player whom he watches.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <string>

struct PlayerShortlist {
    DateTime date;
    std::string notes;
    FIELDS(date, notes)
};
