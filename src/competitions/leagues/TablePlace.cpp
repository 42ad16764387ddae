#include "competitions/leagues/TablePlace.h"

#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "game/Game.h"
#include "world/LeagueData.h"

namespace {
constexpr int CupWinnersToo = 1; // the competition that keeps one place for the winner of a cup

// How many of the continent's competitions a place of a top division qualifies for, by the rule that each
// competition takes the places after those of the one before it.
int ContinentalPlaces(int associationID, int position) {
    int last = 0, qualified = 0;
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        for (const ContinentalCompAssocInfo& places : competition.associations) {
            if (places.associd != associationID) continue;
            const int fromLeague = places.minteams - (id == CupWinnersToo ? 1 : 0);
            if (fromLeague < 1) continue;
            last += fromLeague;
            if (position <= last) ++qualified;
        }
    }
    return qualified;
}
} // namespace

TablePlace WhatPlaceMeans(const ChosenLeague& league, int position) {
    const LeagueData& rules = LeagueData::GetLeagueData(league.LeagueDataID);
    if (position > rules.LastSafePlace() + rules.NumPlayoffRelegated) return TablePlace::Relegation;
    if (position > rules.LastSafePlace()) return TablePlace::RelegationPlayoff;
    if (position == 1) return TablePlace::Champions;
    // With play-offs the last promoted place is played for.
    const bool hasPlayoffs = rules.NumPlayoffPromoted > 0;
    if (position < rules.NumPromoted + (hasPlayoffs ? 0 : 1)) return TablePlace::Promotion;
    if (position <= rules.LastPlaceOnTheWayUp()) return TablePlace::PromotionPlayoff;
    if (league.Division() != 1) return TablePlace::Ordinary;
    switch (ContinentalPlaces(league.AssocID(), position)) {
    case 0:
        return TablePlace::Ordinary;
    case 1:
        return TablePlace::SecondContinental;
    default:
        return TablePlace::Continental;
    }
}

bool IsAtTheBottom(const ChosenLeague& league, int position) {
    return position == league.NumClubs() || WhatPlaceMeans(league, position) == TablePlace::Relegation;
}
