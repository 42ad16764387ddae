// Everything that decides what a place looks like before somebody moves in it.
#pragma once

#include "matchview/Grass.h"
#include "matchview/StadiumLayout.h"

#include <optional>
#include <string>
#include <vector>

namespace matchview {

struct GroundsLook {
    StadiumLayout stadium;
    Light light;
    Grass grass;
    Season season;
    std::array<Colour, 4> kits;      // both colours of the home side, both of the visitors
    std::vector<std::string> boards; // what they say, the home side first
    // Pictures of the home side, the visitors and the competition, for the banners; "" is none
    std::array<std::string, 3> badges;

    struct Facility {
        int level = 0; // 0 to 10
        bool isBuilding = false;
        bool operator==(const Facility&) const = default;
    };
    struct ClubMap { // beside the stadium: training, youth academy, scouting, club zone
        std::array<Facility, 4> facilities;
        int extras = 0; // 0 to 8: stalls and car parks round the stadium
        bool operator==(const ClubMap&) const = default;
    };
    std::optional<ClubMap> map;

    bool operator==(const GroundsLook&) const = default;
};

} // namespace matchview
