#include "competitions/matchday/MatchReportData.h"

#include "competitions/Fixture.h"
#include "core/MatchConstants.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

std::string MinuteText(int minute, int added) {
    return added > 0 ? fmt::format("{}+{}", minute, added) : std::to_string(minute);
}

bool MatchReportEvent::IsOwnGoal() const {
    return kind == Goal && goalType == Constants::CONST_GOALTYPE_OWNGOAL;
}

MatchReportData::MatchReportData(const Fixture& fixture) {
    for (std::size_t side = 0; side < fixture.fixtureClubs.size(); ++side) {
        for (const FixturePlayer& player : fixture.fixtureClubs[side].playerData) {
            if (player.playerId != 0)
                players[side].push_back({.playerID = player.playerId, .performance = player.performance});
        }
    }
    const auto at = [](MatchReportEvent::Kind kind, int time, int playerID) {
        return MatchReportEvent{.minute = time % StoppageMinute + 1,
                                .added = time / StoppageMinute,
                                .kind = kind,
                                .playerID = playerID};
    };
    const auto happened = [at](MatchReportEvent::Kind kind, const GameEvent& event) {
        return at(kind, event.time, event.playerid);
    };
    for (const Goal& goal : fixture.goal) {
        MatchReportEvent event = happened(MatchReportEvent::Goal, goal);
        event.goalType = goal.type;
        MatchReportPlayer& scorer = Add(event);
        ++(goal.type == Constants::CONST_GOALTYPE_OWNGOAL ? scorer.ownGoals : scorer.goals);
    }
    for (const Assist& assist : fixture.assist) ++Add(happened(MatchReportEvent::Assist, assist)).assists;
    for (const Injury& injury : fixture.injury) ++Add(happened(MatchReportEvent::Injury, injury)).injuries;
    for (const GameEvent& card : fixture.yellow) ++Add(happened(MatchReportEvent::YellowCard, card)).yellow;
    for (const GameEvent& card : fixture.red) ++Add(happened(MatchReportEvent::RedCard, card)).red;
    for (const ::Sub& sub : fixture.sub) {
        MatchReportEvent change = at(MatchReportEvent::Sub, sub.time, sub.playeronid);
        change.playerOffID = sub.playeroffid;
        change.comesFirst = std::ranges::any_of(events, [&](const MatchReportEvent& other) {
            return other.playerID == change.playerID && other.minute == change.minute;
        });
        const std::string minute = MinuteText(change.minute, change.added);
        Add(change).minuteOn = minute;
        if (MatchReportPlayer* off = Known(events.back().side, sub.playeroffid)) off->minuteOff = minute;
    }
    std::ranges::stable_sort(events, {}, [](const MatchReportEvent& event) {
        return std::tuple(event.minute, event.added, !event.comesFirst, event.kind);
    });
}

int MatchReportData::Count(MatchReportEvent::Kind kind, int side) const {
    return static_cast<int>(std::ranges::count_if(
        events, [&](const MatchReportEvent& event) { return event.kind == kind && event.side == side; }));
}

// Whoever isn't known on the home side belongs to the away side.
MatchReportPlayer& MatchReportData::Add(MatchReportEvent event) {
    event.side = Find(0, event.playerID) ? 0 : 1;
    events.push_back(event);
    MatchReportPlayer* player = Known(event.side, event.playerID);
    return player ? *player : stranger;
}

const MatchReportPlayer* MatchReportData::Find(int side, int playerID) const {
    const auto found = std::ranges::find(players[side], playerID, &MatchReportPlayer::playerID);
    return found == players[side].end() ? nullptr : &*found;
}
MatchReportPlayer* MatchReportData::Known(int side, int playerID) {
    return const_cast<MatchReportPlayer*>(Find(side, playerID));
}
