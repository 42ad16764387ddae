// The match that the user plays next or now: how far his match day has come, and the two sides.
#pragma once

#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/MatchdayBoost.h"
#include "core/DateTime.h"
#include "engine/shape/TacticInfo.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"
#include "tactics/Team.h"

#include <array>

struct MatchInHand {
    FixtureRef g_matchday_nextfix;
    int g_matchday_flowpos = 0; // CONST_MATCHDAY_FLOW_POS_...
    int g_matchday_saveseed = 0;
    DateTime g_fixtureTime;
    MatchdayBoost matchdayBoost;
    std::array<Team, 2> g_tm;
    std::array<int, 2> g_tm_aim{};
    TacticInfo g_tacticinfo;
    TacticAction g_tacticaction;
    std::array<EngineQuick_TmStats, 2> g_eq_tmstats;
    bool ReturningFromMatchday = false;
    bool SkipMatch = true; // drawn, unless the person has chosen to play it
    FIELDS(g_matchday_nextfix, g_matchday_flowpos, g_matchday_saveseed, g_fixtureTime, matchdayBoost, g_tm,
           g_tm_aim, g_tacticinfo, g_tacticaction, g_eq_tmstats, ReturningFromMatchday, SkipMatch)
};
