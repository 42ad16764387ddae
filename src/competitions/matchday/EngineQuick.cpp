#include "competitions/matchday/EngineQuick.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "data/InjuriesData.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/CustomFormationController.h"
#include "tactics/FormationData.h"
#include "tactics/Team.h"
#include "world/Club.h"

#include <algorithm>
#include <cstdlib>

using namespace Constants;

namespace {

constexpr int Starters = CONST_NUM_OUTFIELD_PLYS;
constexpr int Slots = CONST_NUM_TEAM_PLYS;
constexpr int LostMan = 8; // what a starter far from his positions is worth less, in points of rating

// How likely a player of each line scores, and how likely he gives the last pass; keepers do neither.
constexpr std::array<int, 4> ShotChance = {0, 1, 5, 50};
constexpr std::array<int, 4> AssistChance = {0, 10, 50, 35};

int Draw() {
    return Game::instance->Random.GetRand();
}
bool OnceIn(int times) {
    return Draw() % times == 0;
}

struct Side {
    const Team& team;
    EngineQuick_TmStats& stats;
    FixtureClub& sheet;
    int skill = 0; // the sum of the starters' ratings

    Side(const Team& team, EngineQuick_TmStats& stats, FixtureClub& sheet)
        : team(team), stats(stats), sheet(sheet) {
        stats.Initialise();
        sheet.formationId = static_cast<byte>(CustomFormationController::GetLasting(team.formationid));
        for (int slot = 0; slot < Starters; ++slot) {
            skill += rating(slot) - (isLost(slot) ? LostMan : 0);
            if (player(slot) == 0) stats.timestart[slot] = stats.timefinnish[slot] = -1;
        }
    }

    int player(int slot) const { return team.lineup[slot]; }
    int position(int slot) const { return player(slot) == 0 ? 0 : Player::Get(player(slot)).Position; }
    bool isLost(int slot) const {
        const auto cells = FormationData::GetFormation(team.formationid);
        return player(slot) != 0 && !cells.empty()
               && FormationData::GetOutOfPosition(position(slot), cells[slot]) == FormationData::Fit::Lost;
    }
    int rating(int slot) const { return player(slot) == 0 ? 0 : MatchdayBoost::GetMatchRating(player(slot)); }

    bool isOnPitch(int slot, int minute) const {
        return stats.timestart[slot] != -1 && stats.timestart[slot] <= minute
               && minute <= stats.timefinnish[slot];
    }
    bool PlaysOn(int slot) const { return stats.timefinnish[slot] == CONST_NUM_MINUTES_PER_MATCH; }
    bool CanSpareOne() const { // with fewer than seven a match would end
        return std::ranges::count(stats.timefinnish, CONST_NUM_MINUTES_PER_MATCH) > 7;
    }
    bool IsUnused(int slot) const { return player(slot) != 0 && stats.timestart[slot] == -1; }
    void leaves(int slot, int minute) { stats.timefinnish[slot] = static_cast<short>(minute); }
};

class QuickMatch {
  public:
    explicit QuickMatch(FixtureRef fixture)
        : fixture(fixture), match(*fixture), sides{SideOf(0), SideOf(1)}, averageSkill(0) {}

    void Play() {
        averageSkill = (sides[0].skill + sides[1].skill) / 22;
        DecideScore();
        DecideShootOut();
        const int margin = match.homeScore() - match.awayScore();
        bigWin = margin >= Draw() % 2 + EQ_BIG_SCORE_WIN;
        if (!bigWin) bigWin = -margin >= Draw() % 2 + EQ_BIG_SCORE_WIN;
        for (Side& side : sides) ComeAndGo(side);
        for (int side : {0, 1}) ScoreGoals(sides[side], sides[1 - side], match.score[side]);
        for (Side& side : sides) RatePlayers(side);
        DecideStatistics();
        match.manofmatch = FindManOfTheMatch();
        for (FixtureClub& club : match.fixtureClubs)
            club.managerId = static_cast<short>(Club::GetManagerID(club.clubId));
        for (FixtureClub& club : match.fixtureClubs) club.corners = static_cast<byte>(Draw() % 6 + 3);
    }

  private:
    FixtureRef fixture;
    Fixture& match;
    std::array<Side, 2> sides;
    int averageSkill;
    bool bigWin = false;
    std::array<bool, EQ_MAX_EVENTS> taken{}; // minutes, from 0, in which something has happened

    Side SideOf(int index) const {
        return {Game::instance->matchInHand->g_tm[index], Game::instance->matchInHand->g_eq_tmstats[index],
                match.fixtureClubs[index]};
    }

    // --- The score

    void DecideScore() {
        const int difference = sides[0].skill - sides[1].skill;
        const auto goals = [](int of, int by) { return static_cast<byte>(Draw() % 100 * of / by); };
        if (difference == 0) {
            match.score[0] = match.score[1] = goals(1, 26);
            return;
        }
        const int better = difference < 0;
        match.score[better] = goals(7, 130);
        match.score[1 - better] = goals(3, std::abs(difference) > 2 ? 140 : 130);
    }

    void DecideShootOut() {
        const FixtureHelper tie(fixture);
        if (!tie.GoesToPenaltiesIfTied()) return;
        const Fixture2LegHelper legs{fixture};
        const bool level = tie.IsRound2Legs
                               ? legs.homeInLeg1OverallAggregate() == legs.awayInLeg1OverallAggregate()
                               : match.homeScore() == match.awayScore();
        if (!level) return;
        const int roll = Draw() % 100;
        const bool awayWins = Draw() % 2 == 0;
        const std::array<int, 2> penalties = Helpers::GetPenScore(roll, awayWins);
        match.setPenalties(penalties[0], penalties[1]);
    }

    // --- Who leaves, who comes on and who is booked. A player leaves once.

    void ComeAndGo(Side& side) {
        for (int i = 0; i < CONST_MAX_NUM_SUBS; ++i) {
            if (OnceIn(EQ_CHANCE_SUB) && !Substitute(side)) break;
        }
        const int hardness = std::max<int>(1, side.team.tacklingstyle) - 1;
        for (int i = 0; i < 6; ++i) {
            if (OnceIn(std::max(1, EQ_CHANCE_RED - EQ_RED_INCREASE * hardness))) SendOff(side);
        }
        if (InjuriesCount()) {
            for (int i = 0; i < 6; ++i) {
                if (OnceIn(EQ_CHANCE_INJURY)) Injure(side);
            }
        }
        for (int i = 0; i < 6; ++i) {
            if (OnceIn(std::max(1, EQ_CHANCE_YELLOW - EQ_YELLOW_INCREASE * hardness))) Book(side);
        }
    }

    int FreeMinute(int first, int count) {
        int minute = Draw() % count + first;
        while (taken[minute]) minute = Draw() % count + first;
        return minute;
    }
    int Happens() {
        const int minute = FreeMinute(0, CONST_NUM_MINUTES_PER_MATCH);
        taken[minute] = true;
        return minute;
    }

    static int OutfielderOnPitch(const Side& side, int minute) {
        int slot = Draw() % (Slots - 1) + 1;
        while (!side.isOnPitch(slot, minute)) slot = Draw() % (Slots - 1) + 1;
        return slot;
    }
    static int OutfielderWhoPlaysOn(const Side& side, int minute) {
        int slot = OutfielderOnPitch(side, minute);
        while (!side.PlaysOn(slot)) slot = OutfielderOnPitch(side, minute);
        return slot;
    }

    // False when nobody is left who could come on.
    bool Substitute(Side& side) {
        const int minute = FreeMinute(29, 51);
        int off = Draw() % (Starters - 1) + 1;
        while (!side.PlaysOn(off)) off = Draw() % (Starters - 1) + 1;
        const int on = ChooseSubstitute(side, side.position(off));
        if (on < 0) return false;
        taken[minute] = true;
        match.addSub(side.player(off), side.player(on), minute);
        side.leaves(off, minute);
        side.stats.timestart[on] = static_cast<short>(minute);
        side.leaves(on, CONST_NUM_MINUTES_PER_MATCH);
        return true;
    }

    static int ChooseSubstitute(const Side& side, int position) {
        const int line = position & PLAYER_POS_D         ? PLAYER_POS_D
                         : position & PLAYER_POS_ANY_MID ? PLAYER_POS_ANY_MID
                                                         : position & PLAYER_POS_F;
        const auto isOutfielder = [&](int slot) {
            return side.IsUnused(slot) && !(side.position(slot) & PLAYER_POS_GK);
        };
        for (int slot = Starters; slot < Slots; ++slot) {
            if (isOutfielder(slot) && (side.position(slot) & line)) return slot;
        }
        int roll = Draw();
        if (!isOutfielder(Starters) && !isOutfielder(Starters + 1) && !isOutfielder(Starters + 2)) return -1;
        while (!isOutfielder(Starters + roll % 3)) roll = Draw();
        return Starters + roll % 3;
    }

    void SendOff(Side& side) {
        if (!side.CanSpareOne()) return;
        const int minute = Happens();
        ShowRed(side, OutfielderWhoPlaysOn(side, minute), minute);
    }
    void ShowRed(Side& side, int slot, int minute) {
        match.addRed(side.player(slot), minute);
        side.stats.red[slot] = 1;
        side.leaves(slot, match.red.back().time);
    }

    void Book(Side& side) {
        const int minute = FreeMinute(0, CONST_NUM_MINUTES_PER_MATCH);
        const int slot = OutfielderOnPitch(side, minute);
        if (side.stats.red[slot] || (side.stats.yellow[slot] && !side.PlaysOn(slot))) return;
        taken[minute] = true;
        match.addYellow(side.player(slot), minute);
        if (++side.stats.yellow[slot] == 2) ShowRed(side, slot, minute);
    }

    // Elsewhere nobody would notice.
    bool InjuriesCount() const {
        const short user = Game::GetCurrentUserClubID();
        if (match.competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL) return false;
        if (user == 0) return true;
        const int association = Club::GetAssociationID(user);
        return Club::GetAssociationID(match.homeClubId()) == association
               && Club::GetAssociationID(match.awayClubId()) == association;
    }

    void Injure(Side& side) {
        if (!side.CanSpareOne()) return;
        const int minute = Happens();
        int slot = OutfielderWhoPlaysOn(side, minute);
        while (!Player::GetsHurt(side.player(slot))) slot = OutfielderWhoPlaysOn(side, minute);
        const int length = Draw(), most = Draw(), limit = Draw() % 83 + 1;
        const int days = length % (most % limit + 1) + 2;
        const std::vector<int> types = InjuriesData::GetInjuryIDsFromLength(days);
        const int type = types.empty() ? 0 : types[Draw() % types.size()];
        match.addInjury(side.player(slot), minute, days, type);
        side.stats.injury[slot] = 1;
        side.leaves(slot, minute);
    }

    // --- Goals

    void ScoreGoals(Side& side, Side& opponent, int goals) {
        for (int i = 0; i < goals; ++i) {
            if (OnceIn(EQ_CHANCE_OWNGOAL)) {
                OwnGoal(opponent);
            } else {
                Score(side, std::max<int>(1, opponent.team.tacklingstyle) - 1);
            }
        }
    }

    // The rougher the opponent, the more free kicks and penalties.
    void Score(Side& side, int opponentsHardness) {
        const int setPieces = std::max(1, EQ_CHANCE_SETPIECE_GOAL - opponentsHardness);
        const int penalties = std::max(1, EQ_CHANCE_PENALTY_GOAL - opponentsHardness);
        const Team& team = side.team;
        const int minute = Happens();
        const auto takes = [&](int times, int slot) { return OnceIn(times) && side.isOnPitch(slot, minute); };
        int scorer = 0, type = CONST_GOALTYPE_OPENPLAY;
        if (takes(penalties, team.penaltytaker)) {
            scorer = team.penaltytaker;
            type = CONST_GOALTYPE_PENALTY;
        } else if (takes(setPieces, team.deadballtakerleft)) {
            scorer = team.deadballtakerleft;
            type = CONST_GOALTYPE_SETPIECE;
        } else if (takes(EQ_CHANCE_CORNER_GOAL, team.cornertakerleft)) {
            scorer = team.cornertakerleft;
            type = CONST_GOALTYPE_CORNER;
        } else {
            scorer = Choose(side, minute, ShotChance, -1);
            int provider = 0, how = CONST_ASSISTTYPE_OPENPLAY;
            if (takes(setPieces, team.deadballtakerleft) && team.deadballtakerleft != scorer) {
                provider = team.deadballtakerleft;
                how = CONST_ASSISTTYPE_SETPIECE;
            } else if (takes(EQ_CHANCE_CORNER_ASSIST, team.cornertakerleft)
                       && team.cornertakerleft != scorer) {
                provider = team.cornertakerleft;
                how = CONST_ASSISTTYPE_CORNER;
            } else {
                provider = Choose(side, minute, AssistChance, scorer);
            }
            match.addAssist(side.player(provider), minute, how);
            ++side.stats.assist[provider];
        }
        match.addGoal(side.player(scorer), minute, type);
        ++side.stats.goal[scorer];
    }

    void OwnGoal(Side& side) {
        const int minute = Happens();
        int slot = Unlucky(side);
        while (!side.isOnPitch(slot, minute)) slot = Unlucky(side);
        match.addGoal(side.player(slot), minute, CONST_GOALTYPE_OWNGOAL);
        ++side.stats.owngoal[slot];
    }

    // By line and rating.
    static int Choose(const Side& side, int minute, const std::array<int, 4>& chances, int except) {
        std::vector<std::pair<int, int>> weights;
        for (int slot = 0; slot < Slots; ++slot) {
            if (slot == except || !side.isOnPitch(slot, minute)) continue;
            weights.emplace_back(slot,
                                 chances[Player::PrimaryRole(side.player(slot))] * side.team.plyrating[slot]);
        }
        return WeightedRand(weights, Game::instance->Random);
    }

    // Keepers and defenders most of all.
    static int Unlucky(const Side& side) {
        std::vector<int> candidates;
        for (int line : {int(PLAYER_POS_GK), int(PLAYER_POS_D), int(PLAYER_POS_ANY_MID), int(PLAYER_POS_F)}) {
            for (int slot = 0; slot < Slots; ++slot) {
                if (side.position(slot) & line) candidates.push_back(slot);
            }
        }
        candidates.resize(Slots);
        const int place = Draw(), among = Draw() % Slots + 1;
        return candidates[place % among];
    }

    // --- Ratings and statistics

    int Rate(const Side& side, int slot) const {
        const EngineQuick_TmStats& stats = side.stats;
        if (stats.timestart[slot] == -1) return 0;
        const int better = side.rating(slot) - averageSkill;
        RNG& random = Game::instance->Random;
        int rating = better >= 2    ? random.GetRand(7, 8)
                     : better == 1  ? random.GetRand(6, 8)
                     : better == 0  ? random.GetRand(6, 7)
                     : better >= -2 ? random.GetRand(5, 7)
                     : better >= -5 ? random.GetRand(5, 6)
                                    : random.GetRand(4, 6);
        rating -= stats.red[slot] ? 2 : stats.yellow[slot] ? 1 : 0;
        rating -= stats.owngoal[slot] > 0;
        const int decisive = stats.goal[slot] + stats.assist[slot];
        return decisive >= 3 ? 10 : std::min(10, std::max(3, rating) + decisive);
    }

    void RatePlayers(Side& side) const {
        for (int slot = 0; slot < Slots; ++slot) {
            side.stats.performance[slot] = Rate(side, slot);
            side.sheet.playerData[slot] = {side.player(slot), side.stats.timestart[slot],
                                           side.stats.timefinnish[slot],
                                           static_cast<byte>(side.stats.performance[slot])};
        }
    }

    int FindManOfTheMatch() {
        Side* best = &sides[0];
        int bestSlot = 0, rating = 0, goals = 0;
        for (Side& side : sides) {
            const EngineQuick_TmStats& stats = side.stats;
            for (int slot = 0; slot < Slots; ++slot) {
                if (stats.timefinnish[slot] - stats.timestart[slot] < 45) continue;
                if (std::pair(stats.performance[slot], stats.goal[slot]) <= std::pair(rating, goals))
                    continue;
                best = &side;
                bestSlot = slot;
                rating = stats.performance[slot];
                goals = stats.goal[slot];
            }
        }
        best->stats.ismon[bestSlot] = 1;
        return best->player(bestSlot);
    }

    void DecideStatistics() {
        const int home = match.homeScore(), away = match.awayScore();
        std::array<int, 2> shots{}, possession{};
        if (home == away) {
            for (int& count : shots) count = Dice(5) + 7;
            possession[0] = 45 + Draw() % 10;
            possession[1] = 100 - possession[0];
        } else {
            const int winner = away > home;
            shots[winner] = Dice(5) + 9;
            possession[winner] = winner == 1 ? 60 - Draw() % 20 : 58 - Draw() % 15;
            if (bigWin) possession[winner] = std::max(54, possession[winner] + 10);
            shots[1 - winner] = Dice(6) + 4;
            possession[1 - winner] = 100 - possession[winner];
        }
        for (int side : {0, 1}) {
            const int onTarget = shots[side] - 1 - Draw() % shots[side], goals = match.score[side];
            match.UpdateClubStats(side, static_cast<byte>(possession[side]),
                                  static_cast<byte>(std::max(shots[side], goals)),
                                  static_cast<byte>(std::max(onTarget, goals)), 0);
        }
    }
    static int Dice(int sides) {
        const int first = Draw() % sides;
        return first + Draw() % sides;
    }
};

bool CanPlay(const Team& team) {
    return std::ranges::count(team.lineup.begin(), team.lineup.begin() + Starters, 0) < Starters - 6;
}

} // namespace

void EngineQuick_TmStats::Initialise() {
    *this = {};
    for (int slot = 0; slot < Slots; ++slot) {
        timestart[slot] = slot < Starters ? 0 : -1;
        timefinnish[slot] = slot < Starters ? CONST_NUM_MINUTES_PER_MATCH : -1;
    }
}

static void DebugForceResult(Fixture& match) {
    using enum DebugForceResults;
    if (EngineQuick::debugForceResults == OFF || !match.IsForClub(Game::GetCurrentUserClubID())) return;
    const int own = match.homeClubId() == Game::GetCurrentUserClubID() ? 0 : 1;
    match.score[own] = EngineQuick::debugForceResults == LOSE ? 0 : 5;
    match.score[1 - own] = EngineQuick::debugForceResults == WIN ? 0 : 5;
    if (EngineQuick::debugForceResults != DRAW)
        match.penalty = {-1, -1}; // the drawn result may have needed one
}

void EngineQuick::PlayFixture(FixtureRef fixture, DateTime fixturetime) {
    Game& game = *Game::instance;
    Fixture& match = *fixture;
    game.matchInHand->g_fixtureTime = fixturetime;
    if (match.isPlayed) return;
    match.InitPreMatch();
    if (!CanPlay(game.matchInHand->g_tm[0]) || !CanPlay(game.matchInHand->g_tm[1])) {
        Debug::LogError(
            "ENGINEQUICK_playfixture - ERROR - one of the teams could not field a side - setting score to "
            "0-0 for now");
        match.score = {0, 0};
        return;
    }
    QuickMatch(fixture).Play();
    match.isPlayed = true;
    DebugForceResult(match);
    if (match.IsForClub(Game::GetCurrentUserClubID())) Matchday::AddFixtureClubMessages(fixture, fixturetime);
}
