#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/EngineQuick.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagerData.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/MatchReportData.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "data/InjuriesData.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerLooks.h"
#include "players/ability/Attributes.h"
#include "players/condition/PlayerStatusInfo.h"
#include "profile/UserManagerProfileController.h"
#include "tactics/CustomFormationController.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cmath>

using namespace Constants;
using UserManagerProfileController::ApplyTrait;

namespace {

constexpr float HighestSkill = 20;

// --- From the career to the engine

// Which of the thirty attributes a skill of the engine comes from, and whom and how it concerns
enum class Kind { Everybody, Keeper, Outfield };
struct SkillRule {
    float SePlayerInfo::*skill;
    int attribute;
    Kind kind = Kind::Everybody;
    int moods = 0; // how often his form of the day counts
};

constexpr std::array rules = {
    SkillRule{&SePlayerInfo::aggression, 0},
    SkillRule{&SePlayerInfo::composure, 1, Kind::Everybody, 1},
    SkillRule{&SePlayerInfo::concentration, 2, Kind::Everybody, 1},
    SkillRule{&SePlayerInfo::pace, 4},
    SkillRule{&SePlayerInfo::strength, 5},
    SkillRule{&SePlayerInfo::aerialAbility, 6},
    SkillRule{&SePlayerInfo::leadership, 8, Kind::Everybody, 1},
    SkillRule{&SePlayerInfo::positioning, 15, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::commandOfArea, 10, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::distribution, 11, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::handling, 12, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::oneOnOnes, 13, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::shotStopping, 14, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::savingPenalties, 16, Kind::Keeper, 1},
    SkillRule{&SePlayerInfo::positioning, 12, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::flair, 7, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::marking, 10, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::tackling, 11, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::creativity, 13, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::movement, 14, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::finishing, 15, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::dribbling, 16, Kind::Outfield, 2},
    SkillRule{&SePlayerInfo::longshots, 17, Kind::Outfield},
    SkillRule{&SePlayerInfo::crossing, 18, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::control, 19, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::longPassing, 20, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::passing, 21, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::corners, 22, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::freekicks, 23, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::penalties, 24, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::stamina, 25, Kind::Outfield, 1},
    SkillRule{&SePlayerInfo::workRate, 27, Kind::Outfield, 1},
};
constexpr std::array setPieces = {&SePlayerInfo::corners, &SePlayerInfo::freekicks, &SePlayerInfo::penalties};

bool IsSetPiece(float SePlayerInfo::*skill) {
    return std::ranges::find(setPieces, skill) != setPieces.end();
}

// What everybody sees of his mood; results and talks count for the user's players, too.
int MoraleOnPitch(int playerID, bool isUsers) {
    constexpr int usual = 8; // base morale
    const int morale = Player::GetMorale(playerID);
    const PlayerStatusInfo* status = isUsers ? Player::GetStatus(playerID) : nullptr;
    return status ? std::clamp(morale + (status->morale - usual) / 2, 1, 10) : morale;
}

// 0.75 to 1: a happy player plays to his ability, now and then an unhappy one, too.
float MentalFactor(int morale, RNG& random) {
    int form = morale;
    if (random.GetRand(0, 10) < 3) form = 10 - random.GetRand() % (11 - morale);
    return static_cast<float>(form) / 10 * 0.25f + 0.75f;
}

void SetSkills(SePlayerInfo& info, const PlayerAttributes& attributes, float mental) {
    for (const SkillRule& rule : rules) {
        if (rule.kind == (attributes.isKeeper ? Kind::Outfield : Kind::Keeper)) continue;
        const float mood = std::pow(mental, static_cast<float>(rule.moods));
        info.*rule.skill = mood * static_cast<float>(attributes.attrs[rule.attribute]);
    }
}

void Scale(SePlayerInfo& info, float factor, bool withSetPieces) {
    for (const SkillRule& rule : rules) {
        if (!withSetPieces && IsSetPiece(rule.skill)) continue;
        if (rule.skill == &SePlayerInfo::positioning && rule.kind == Kind::Outfield) continue; // only once
        float& skill = info.*rule.skill;
        skill = std::min(HighestSkill, skill * factor);
    }
}

int BoostOf(int playerID) {
    const MatchdayBoost& boost = Game::instance->matchInHand->matchdayBoost;
    const auto found = std::ranges::find(boost.Options, playerID, &MatchdayBoost::Option::PlayerID);
    return found != boost.Options.end() && found->IsUnlocked ? boost.Amount : 0;
}

// Percent; of the user's players it is known.
double CohesionOf(int playerID, bool isUsers, RNG& random) {
    const int drawn = random.GetRand() % 20 + 80;
    const PlayerStatusInfo* status = Player::GetStatus(playerID);
    if (!status) return drawn;
    const int total = status->Cohesion.Total();
    return isUsers ? ApplyTrait(ManagerTraitArea::CohesionIncrease, total) : total;
}

void SetLooks(SePlayerInfo& info, const PlayerData& player) {
    constexpr float longSleeves = 0.8f;
    constexpr std::array feet{'r', 'l', 'b'};
    info.foreName = player.Forename;
    info.surName = Player::GetSurname(player.PlayerId, true);
    info.pos = player.GetPosition(false);
    info.id = player.PlayerId;
    info.foot = feet[static_cast<std::size_t>(player.Foot)];
    info.skinColour = player.SkinColour;
    info.hairStyle = player.HairStyle;
    info.hairColour = player.HairColour;
    info.facialHair = BeardOf(player);
    info.longSleeves = Game::Rand.Float() > longSleeves;
    if (player.Height != 0) info.height = static_cast<float>(player.Height) / 100;
    if (player.Weight != 0) info.weight = player.Weight;
    info.number = player.SquadNo;
}

SePlayerInfo LoadPlayer(int id, bool isUsers, bool isFriendly) {
    constexpr float tiredInFriendlies = 10;
    RNG& random = Game::instance->Random;
    const PlayerData& player = Player::Get(id);
    SePlayerInfo info;
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES) info.*skill.value = 0;
    const float mental = MentalFactor(MoraleOnPitch(id, isUsers), random);
    SetLooks(info, player);
    info.rating = player.GetRatingQuick();
    info.fitness = Player::GetFitness(id);
    if (isFriendly && !isUsers) info.fitness -= tiredInFriendlies;
    SetSkills(info, Attributes::GetAttributesForMatchEngine(id), mental);
    if (const int boost = BoostOf(id)) {
        info.rating = std::min(99, info.rating + static_cast<int>(boost * 0.5f / 100 * info.rating));
        Scale(info, 1 + static_cast<float>(boost) / 100, true);
    }
    const double cohesion = CohesionOf(id, isUsers, random);
    Scale(info, static_cast<float>(cohesion) / 100 * 0.3f + 0.7f, false);
    if (isUsers) {
        for (float SePlayerInfo::*skill : setPieces)
            info.*skill = std::min(
                HighestSkill, static_cast<float>(ApplyTrait(ManagerTraitArea::SetPieceRating, info.*skill)));
    }
    return info;
}

// For whoever wants the user's matches to end in a certain way
void ForceResult(SeFixtureInfoTeamData& side, bool isUsers, const Fixture& fixture) {
    constexpr float strong = 15, weak = 5;
    const DebugForceResults wanted = EngineQuick::debugForceResults;
    if (wanted == DebugForceResults::OFF || !fixture.IsForClub(Game::GetCurrentUserClubID())) return;
    side.shotsMiss = wanted != (isUsers ? DebugForceResults::WIN : DebugForceResults::LOSE);
    if (wanted == DebugForceResults::DRAW) return;
    for (auto& player : side.players) {
        if (!player) continue;
        for (const PlayerSkill& skill : ATTRIBUTE_NAMES) {
            float& value = *player.*skill.value;
            if (skill.value != &SePlayerInfo::fitness && value > 0)
                value = isUsers == (wanted == DebugForceResults::WIN) ? strong : weak;
        }
    }
}

double RatingOf(const SeFixtureInfoTeamData& side) {
    double sum = 0;
    for (int number = 1; number <= cSquad::numStart; ++number)
        sum += side.players[number] ? side.players[number]->rating : 0;
    return sum / cSquad::numStart;
}

// The engine alone makes little of the difference between two squads. As in drawn matches it counts most
// whether one is clearly better, less by how much; and more below the best clubs, who lead by more points. A
// person's players come to know each other fully, which brings 3 % of every skill over what is drawn for the
// computer's: half of that is his wage.
void TellStrength(std::array<SeFixtureInfoTeamData, 2>& sides) {
    constexpr double most = 0.04; // of every skill, among the best, and twice that among the usual
    constexpr double best = 90, usual = 85;
    constexpr double clearlyBy = 4;    // points of average rating
    constexpr double together = 0.015; // of every skill, for the computer
    const double home = RatingOf(sides[HOME]), away = RatingOf(sides[AWAY]);
    const double belowBest = std::clamp((best - std::max(home, away)) / (best - usual), 0.0, 1.0);
    const double share = most * (1 + belowBest) * std::tanh((home - away) / clearlyBy);
    for (Side side : bothSides) {
        const double more = (side == HOME ? share : -share) + (sides[side].isAI ? together : 0);
        for (auto& player : sides[side].players) {
            if (player) Scale(*player, static_cast<float>(1 + more), true);
        }
    }
}

} // namespace

SeFixtureInfoTeamData FixtureConverter::LoadTeamToSE(const Team& team, const Fixture& fixture) {
    const Club& club = Game::instance->g_ClubData.at(team.clubid);
    const bool isUsers = team.clubid == Game::GetCurrentUserClubID();
    SeFixtureInfoTeamData side;
    side.clubDataID = team.clubid;
    side.name = Club::GetName(team.clubid);
    if (club.ManagerID >= 1) side.manager = ManagerData::GetName(club.ManagerID);
    side.isAI = !isUsers;
    side.kitID = std::to_string(club.KitID);
    side.kitIDAway = std::to_string(club.AwayKitID);
    side.colour = club.HomeColour1;
    side.numberColour = club.HomeColour2;
    side.colourAway = club.AwayColour1;
    side.numberColourAway = club.AwayColour2;
    side.inst = team;
    const bool isFriendly = fixture.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY;
    for (std::size_t slot = 0; slot < team.lineup.size(); ++slot) {
        if (team.lineup[slot] != 0)
            side.players[slot + 1] = LoadPlayer(team.lineup[slot], isUsers, isFriendly);
    }
    ForceResult(side, isUsers, fixture);
    return side;
}

SeFixtureInfoData FixtureConverter::LoadFixtureIntoSE(FixtureRef fixture, DateTime fixturetime,
                                                      int fixtureseed) {
    const MatchInHand& match = *Game::instance->matchInHand;
    SeFixtureInfoData info;
    info.seed = fixtureseed;
    info.date = Helpers::FormatShortDateForFixture(fixturetime);
    info.stadium = StadiumData::GetName(fixture->stadiumid);
    info.capacity = StadiumData::GetSize(fixture->stadiumid);
    info.attendance = fixture->attendance;
    info.friendly = fixture->competitiontype == CONST_COMPETITION_TYPE_FRIENDLY;
    for (int side : {0, 1}) info.teams[side] = LoadTeamToSE(match.g_tm[side], *fixture);
    TellStrength(info.teams);

    const FixtureHelper tie(fixture);
    info.isLeg2 = tie.IsSecondLeg();
    info.extraTime = tie.GoesToExtraTimeIfTied();
    info.penalties = tie.GoesToPenaltiesIfTied();
    if (info.isLeg2) info.leg1Score = {tie.GetLegOneHomeScore, tie.GetLegOneAwayScore};
    return info;
}

// --- And back

namespace {

int KeptMinute(const EventTime& time) { // counted from 0, as in drawn matches
    return time.minute - 1 + StoppageMinute * time.added;
}

struct SideResult {
    Fixture& fixture;
    const cMatch& match;
    int side;
    const cTeamStats& stats = match.matchStats.teams[side];

    int player(int number, int ofSide) const {
        const auto& player = match.fixtureInfo.teams[ofSide].players[number];
        return player ? player->id : 0;
    }
    int player(int number) const { return player(number, side); }

    void goals() const;
    void cards() const;
    void injuries() const;
    void changes() const;
    int lastMinute(int number) const;
    void teamSheet(FixtureClub& sheet) const;
};

void SideResult::goals() const {
    fixture.score[side] = static_cast<byte>(stats.score);
    for (int number : stats.scorerIDs) {
        for (const cScorerInfo& goal : stats.scorerInfo[number]) {
            const bool isOwn = goal.goalType == goalTypes::OWN_GOAL;
            const int type = isOwn                                 ? CONST_GOALTYPE_OWNGOAL
                             : goal.goalType == goalTypes::PENALTY ? CONST_GOALTYPE_PENALTY
                                                                   : CONST_GOALTYPE_OPENPLAY;
            const int minute = KeptMinute(goal.time);
            fixture.addGoal(player(number, isOwn ? 1 - side : side), minute, type);
            if (goal.assister != 0)
                fixture.addAssist(player(goal.assister), minute, CONST_ASSISTTYPE_OPENPLAY);
        }
    }
}

void SideResult::cards() const {
    for (int number : stats.ycIDs) {
        for (const EventTime& time : stats.ycInfo[number])
            fixture.addYellow(player(number), KeptMinute(time));
    }
    for (int number : stats.rcIDs) fixture.addRed(player(number), KeptMinute(stats.rcInfo[number]));
}

void SideResult::injuries() const {
    const int medics = Facilities::GetFacilityLevel(FacilityManager::ClubZone);
    for (int number : stats.injIDs) {
        const auto& all = stats.injInfo[number];
        const auto worst = std::ranges::max_element(all, {}, &cInjInfo::injLen);
        if (worst == all.end() || worst->injLen <= 0) {
            fixture.addInjury(player(number), 0, -1, 0);
        } else {
            fixture.addInjury(player(number), KeptMinute(worst->time),
                              Facilities::GetHealingTime(medics, worst->injLen),
                              InjuriesData::OfMatch(worst->injType));
        }
    }
}

void SideResult::changes() const {
    for (const cSubStats& change : stats.sub)
        fixture.addSub(player(change.playerOff), player(change.playerOn), KeptMinute(change.time));
}

int SideResult::lastMinute(int number) const {
    const auto off = std::ranges::find(stats.sub, number, &cSubStats::playerOff);
    if (off != stats.sub.end()) return off->time.minute - 1;
    if (stats.playerStats[number].redCards > 0) return stats.rcInfo[number].minute - 1;
    const bool hadExtraTime = match.fixtureInfo.extraTime && match.currentPeriod > cMatch::SecondHalf;
    return hadExtraTime ? 120 : 90;
}

void SideResult::teamSheet(FixtureClub& sheet) const {
    constexpr int middling = 5;
    for (int slot = 0; slot < static_cast<int>(sheet.playerData.size()); ++slot) {
        const int number = slot + 1;
        const auto on = std::ranges::find(stats.sub, number, &cSubStats::playerOn);
        FixturePlayer& entry = sheet.playerData[slot];
        entry = {.playerId = player(number), .timeStarted = -1, .timeFinished = -1};
        if (slot >= cSquad::numStart && on == stats.sub.end()) continue;
        entry.timeStarted =
            static_cast<short>(slot < cSquad::numStart ? 0 : std::max(on->time.minute - 1, 1));
        entry.timeFinished = static_cast<short>(lastMinute(number));
        const float rating = stats.playerStats[number].performance;
        entry.performance = static_cast<byte>(rating > 10 || rating < 0 ? middling : rating);
    }
}

// Who runs for the user comes home tired.
void TireUsersPlayers(const SideResult& result) {
    const short club = Game::GetCurrentUserClubID();
    for (int number = 1; number < cTeamStats::Numbers; ++number) {
        const int id = result.player(number);
        if (id == 0 || Player::GetClubID(id) != club) continue;
        if (PlayerStatusInfo* status = Player::GetStatus(id))
            status->fitness = static_cast<byte>(result.stats.playerStats[number].fitness);
    }
}

} // namespace

void FixtureConverter::SaveFixtureFromSE(FixtureRef fixture, const cMatch& match) {
    if (fixture->isPlayed) return;
    const auto& stats = match.matchStats.teams;
    const float both = stats[HOME].poss + stats[AWAY].poss;
    const int home = both > 0 ? static_cast<int>(roundHalfEven(stats[HOME].poss / both * 100)) : 50;
    const std::array possession{home, 100 - home};
    std::array results{SideResult{*fixture, match, HOME}, SideResult{*fixture, match, AWAY}};
    for (const SideResult& result : results) TireUsersPlayers(result);
    fixture->InitPreMatch();
    fixture->isPlayed = true;
    for (const SideResult& result : results) {
        const int side = result.side;
        result.goals();
        result.cards();
        result.injuries();
        result.changes();
        fixture->UpdateClubStats(side, static_cast<byte>(possession[side]),
                                 static_cast<byte>(stats[side].shot), static_cast<byte>(stats[side].shotot),
                                 static_cast<byte>(stats[side].corner));
        fixture->fixtureClubs[side].formationId =
            static_cast<byte>(CustomFormationController::GetLasting(match.teams[side]->inst.formationid));
        result.teamSheet(fixture->fixtureClubs[side]);
    }
    if (match.shootoutComing) fixture->setPenalties(stats[HOME].shootout, stats[AWAY].shootout);
    fixture->manofmatch = FindSeMoM(*fixture);
}

// A man of the losing side must have been clearly better than the best winner.
int FixtureConverter::FindSeMoM(const Fixture& fixture) {
    constexpr int longEnough = 30, clearly = 2;
    std::array<int, 2> best{}, rating{};
    int goals = 0;
    for (int side : {0, 1}) {
        for (const FixturePlayer& player : fixture.fixtureClubs[side].playerData) {
            if (player.playerId == 0 || player.TimePlayed() < longEnough) continue;
            const int scored = fixture.goalsForPlayer(player.playerId);
            const bool isBetter =
                player.performance > rating[side] || (player.performance == rating[side] && scored > goals);
            if (!isBetter) continue;
            best[side] = player.playerId;
            rating[side] = player.performance;
            goals = scored;
        }
    }
    const int difference = fixture.homeActualScore() - fixture.awayActualScore();
    if (difference > 0) return rating[1] - rating[0] >= clearly ? best[1] : best[0];
    if (difference < 0) return rating[0] - rating[1] >= clearly ? best[0] : best[1];
    return rating[1] > rating[0] ? best[1] : best[0];
}
