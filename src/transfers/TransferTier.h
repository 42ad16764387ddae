// The bands of the football world, from 1, the strongest, to 14: what kind of player a club of the band
// signs.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <vector>

struct PlayerData;

struct TransferTier {
    int Id = 0;
    int MinimumSkill = 0;
    int MaximumSkill = 0;
    int MinimumPotential = 0;
    int MaximumPotential = 0;
    int Under23Value = 0; // the highest value of a player of 22 or less
    int Under30Value = 0; // of 29 or less
    int Over29Value = 0;  // of any age
    int MinSquadValue = 0;
    FIELDS(Id, MinimumSkill, MaximumSkill, MinimumPotential, MaximumPotential, Under23Value, Under30Value,
           Over29Value, MinSquadValue)

    bool PlayerIsSuitable(const PlayerData& player) const;
};

class TransferTierList {
  public:
    std::vector<TransferTier> list; // the strongest first
    FIELDS(list)

    void initialise(); // from the static database
    const TransferTier* GetTier(int id) const;
    const TransferTier& TierOf(short club) const; // clubs of leagues that can't be played have the lowest one
};
