#include "transfers/TransferTier.h"

#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "world/Club.h"

#include <algorithm>

bool TransferTier::PlayerIsSuitable(const PlayerData& player) const {
    if (player.CacheRating < MinimumSkill || player.CacheRating > MaximumSkill) return false;
    if (player.Potential < MinimumPotential || player.Potential > MaximumPotential) return false;
    const int age = player.Age();
    const int value = toInt(player.GetValue());
    return (age <= 22 && value < Under23Value) || (age <= 29 && value < Under30Value) || value < Over29Value;
}

void TransferTierList::initialise() {
    list.clear();
    for (const TransferTierRec& row : StaticDatabase::Get().All<TransferTierRec>()) {
        list.push_back({.Id = row.Id,
                        .MinimumSkill = row.MinimumSkill,
                        .MaximumSkill = row.MaximumSkill,
                        .MinimumPotential = row.MinimumPotential,
                        .MaximumPotential = row.MaximumPotential,
                        .Under23Value = row.MaxU23Value,
                        .Under30Value = row.MaxU30Value,
                        .Over29Value = row.MaxO29Value,
                        .MinSquadValue = row.MinSquadValue});
    }
}

const TransferTier* TransferTierList::GetTier(int id) const {
    const auto tier = std::ranges::find(list, id, &TransferTier::Id);
    return tier == list.end() ? nullptr : &*tier;
}

const TransferTier& TransferTierList::TierOf(short club) const {
    static const TransferTier none;
    if (const TransferTier* own = GetTier(Game::instance->g_ClubData.at(club).transferTier)) return *own;
    return list.empty() ? none : list.back();
}
