// What has become of the user's players while he leads them: each month's change of rating and attributes.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <vector>

struct ManagedRating {
    int rating = 0; // as it is shown
    DateTime timestamp;
    FIELDS(rating, timestamp)
};
struct ManagedAttributeChange {
    int attrid = 0;
    int change = 0; // points
    FIELDS(attrid, change)
};
struct ManagedAttributes {
    std::vector<ManagedAttributeChange> attributes;
    DateTime timestamp;
    FIELDS(attributes, timestamp)
};

struct ManagedPlayer {
    std::vector<ManagedRating> Ratings;        // the oldest first; it begins with what he was
    std::vector<ManagedAttributes> Attributes; // likewise, only months that changed something
    std::vector<int> Latest;                   // each attribute as it was last written down
    FIELDS(Ratings, Attributes, Latest)
};

struct ManagedHistory {
    Dictionary<int, ManagedPlayer> Players;
    FIELDS(Players)

    void Record(); // once a month; whoever has left is forgotten
};
