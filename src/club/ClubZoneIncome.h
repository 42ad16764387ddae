// What the club earns beside football, a season, and how much of it the club zone adds.
#pragma once

#include "core/FacilitiesConstants.h"

#include <array>

struct ClubZoneStream {
    const char* title; // a text key
    FacilitiesConstants::Upgrade upgrade;
    double plain, total; // without and with the club zone
    double Bonus() const { return total - plain; }
};

std::array<ClubZoneStream, 4> GetClubZoneStreams(short club); // tickets, television, merchandise, hospitality
