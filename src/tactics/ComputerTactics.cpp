// How the computer's manager instructs his side, and how he answers what happens in the user's match.
#include "competitions/matchday/MatchInHand.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/Tactics.h"
#include "tactics/Team.h"
#include "world/Club.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <utility>
#include <vector>

using namespace Constants;

namespace {

constexpr int Eleven = CONST_NUM_OUTFIELD_PLYS;

using Starters = std::array<const PlayerData*, Eleven>; // by slot, null for a gap

enum Line { Keeper, Defence, Midfield, Attack };

Line LineOf(FormationPosData cell) {
    return cell.y == 0 ? Keeper : cell.y <= 2 ? Defence : cell.y <= 5 ? Midfield : Attack;
}

int StageOfMatch(int minute) {
    return minute < 45 ? 0 : minute < 60 ? 1 : minute < 80 ? 2 : 3;
}

// Added to tackling, mentality and tempo: by aim, stage of the match, and score (ahead, level, behind).
constexpr int adjustments[3][4][3] = {
    {{-1, 0, 0}, {-1, 0, 0}, {-2, -1, 1}, {-2, -1, 1}}, // a draw will do
    {{0, 0, 0}, {0, 0, 0}, {0, 0, 1}, {-1, 1, 1}},      // play to win
    {{0, 1, 1}, {0, 1, 2}, {0, 2, 2}, {0, 2, 2}},       // must win
};

void Adjust(cInstructions& tactics, int aim, int stage, int score) {
    const auto bring = [](byte& value, int change, int highest) {
        value = static_cast<byte>(std::clamp(value + change, 1, highest));
    };
    const int change = aim <= CONST_TEAM_AIM_MUSTWIN ? adjustments[aim][stage][score] : 0;
    bring(tactics.tacklingstyle, change, 3);
    bring(tactics.mentality, change, 5);
    bring(tactics.tempoid, change, 3);
    for (byte* value : {&tactics.width, &tactics.creativity, &tactics.backline}) bring(*value, 0, 3);
    for (byte* value : {&tactics.attforwards, &tactics.attmidfielders, &tactics.attwingers})
        bring(*value, 0, 2);
}

bool IsPlaymaker(const PlayerData& player) {
    const int style = player.GetDescription();
    return style == CONST_POSITION_DESC_DEEP_PLAYMAKER || style == CONST_POSITION_DESC_PLAY_MAKER
           || style == CONST_POSITION_DESC_ADV_PLAYMAKER;
}

bool IsTargetMan(const PlayerData& player) {
    return player.GetDescription() == CONST_POSITION_DESC_TARGET_MAN;
}

// Duties go to the best outfield player of the line that does the job; without one the captain does it.
void ChooseTakers(cInstructions& tactics, const Starters& players) {
    const auto best = [&](int positions, byte otherwise) {
        int rating = 0;
        byte choice = otherwise;
        for (byte slot = 1; slot < Eleven; ++slot) {
            const PlayerData* player = players[slot];
            if (!player || !(player->Position & positions) || player->CacheRating <= rating) continue;
            rating = player->CacheRating;
            choice = slot;
        }
        return choice;
    };
    const auto has = [&](auto test) {
        return std::any_of(players.begin() + 1, players.end(),
                           [&](const PlayerData* player) { return player && test(*player); });
    };
    tactics.captain = best(~0, 1);
    tactics.penaltytaker = best(PLAYER_POS_F, tactics.captain);
    tactics.deadballtakerleft = tactics.deadballtakerright = tactics.cornertakerleft =
        tactics.cornertakerright = best(PLAYER_POS_ANY_MID, tactics.captain);
    tactics.useplaymaker = has(IsPlaymaker);
    tactics.usetargetman = has(IsTargetMan);
}

// The mentality for a difference in average rating.
byte Mentality(int difference, bool atHome, byte usual) {
    if (difference == 0) return usual;
    if (difference == 1) return atHome ? CONST_TACTICS_MENTALITY_ATT : CONST_TACTICS_MENTALITY_NORMAL;
    if (difference > 1) return CONST_TACTICS_MENTALITY_ATT;
    if (difference == -1) return CONST_TACTICS_MENTALITY_NORMAL;
    return difference >= -4 ? CONST_TACTICS_MENTALITY_DEF : CONST_TACTICS_MENTALITY_VDEF;
}

// --- The user's match

bool IsOff(int squadIndex) {
    const TacticInfo& info = Game::instance->matchInHand->g_tacticinfo;
    const auto among = [squadIndex](const auto& players, int count) {
        return std::any_of(players.begin(), players.begin() + count,
                           [=](const PlayerOffInfo& player) { return player.plyoff == squadIndex; });
    };
    const auto substituted = info.subsmade.begin() + info.numsubsmade;
    return std::find(info.subsmade.begin(), substituted, squadIndex) != substituted
           || among(info.injinfo, info.numinj) || among(info.redinfo, info.numreds);
}

// A side while the computer changes it, starting from how its players stand.
class Change {
  public:
    Change(int tmix, int flags) : tmix(tmix), flags(flags) {}

    void ReplaceInjured(int squadIndex) {
        const int slot = SlotOf(squadIndex);
        if (slot >= 0 && Substitute(slot)) flags |= SUB;
    }

    // Somebody from another line closes the gap that a sent-off player leaves, and goes off for a substitute
    // who plays there.
    void CloseGap(int sentOff) {
        const int gap = SlotOf(sentOff);
        if (gap < 0) return;
        const int mover = WhoMoves(gap);
        if (mover < 0) return;
        std::swap(players[gap], players[mover]);
        flags |= SWAPPLAYER;
        if (Substitute(gap)) flags |= SUB;
    }

    int Flags() const { return flags; }

  private:
    int SlotOf(int squadIndex) const {
        const auto found = std::find(players.begin(), players.begin() + Eleven, squadIndex);
        return found == players.begin() + Eleven ? -1 : static_cast<int>(found - players.begin());
    }

    bool Substitute(int slot) {
        if (Game::instance->matchInHand->g_tacticinfo.numsubsmade + made >= CONST_MAX_NUM_SUBS) return false;
        const int bench = Team::GetBestSub(tmix, slot);
        if (bench < 0) return false;
        std::swap(players[slot], players[bench]);
        ++made;
        return true;
    }

    // The slot of the player who leaves his line for that of the gap, -1 for nobody.
    int WhoMoves(int gap) const {
        const auto formation =
            FormationData::GetFormation(Game::instance->matchInHand->g_tacticinfo.formationid);
        std::array<std::vector<int>, 4> lines; // slots of those who can go on
        for (int slot = 0; slot < Eleven; ++slot) {
            if (slot != gap && !IsOff(players[slot])) lines[LineOf(formation[slot])].push_back(slot);
        }
        const bool spareForward = lines[Attack].size() >= 2, spareMidfielder = lines[Midfield].size() >= 2;
        const auto forward = [&] { // attacking midfielders go before the only striker does
            const auto isStriker = [&](int slot) {
                return formation[slot].y == FormationData::GRID_NUM_ROWS - 1;
            };
            const bool hasOneStriker = std::ranges::count_if(lines[Attack], isStriker) == 1;
            return *std::ranges::find_if(lines[Attack],
                                         [&](int slot) { return !hasOneStriker || !isStriker(slot); });
        };
        switch (LineOf(formation[gap])) {
        case Attack:
            return lines[Attack].empty() && spareMidfielder ? lines[Midfield].front() : -1;
        case Midfield:
            return spareForward ? forward() : -1;
        case Defence:
            return spareForward ? forward() : spareMidfielder ? lines[Midfield].front() : -1;
        default:
            return -1;
        }
    }

    int tmix;
    int flags;
    int made = 0; // substitutions
    std::array<int, CONST_NUM_TEAM_PLYS>& players = Game::instance->matchInHand->g_tacticaction.plyix;
};

} // namespace

void Team::PickTactics(Team& tm, int tmix, bool quickload, int oppTeamRatingDiff) {
    Game& game = *Game::instance;
    const Club& club = game.g_ClubData.at(tm.clubid);
    cInstructions tactics;
    tactics.formationid = tm.formationid;
    tactics.tacklingstyle = club.TacklingStyle + 1;
    tactics.mentality = club.Mentality + 1;
    tactics.passingstyleid = club.PassingStyleID + 1;
    tactics.attackingstyle = club.AttackingStyle + 1;
    tactics.tempoid = club.TempoID + 1;
    tactics.pressingid = club.PressingID + 1;
    Adjust(tactics, tm.aim, StageOfMatch(0), CONST_TEAM_DRAWING);
    tactics.mentality = Mentality(oppTeamRatingDiff, tmix == 0, tactics.mentality);

    Starters players;
    std::transform(tm.lineup.begin(), tm.lineup.begin() + Eleven, players.begin(), Player::Find);
    ChooseTakers(tactics, players);

    static_cast<cInstructions&>(tm) = tactics;
    game.matchInHand->g_tm_aim[tmix] = tm.aim;
    if (quickload) return;
    static_cast<cInstructions&>(game.matchInHand->g_tacticaction) = tactics;
    std::iota(game.matchInHand->g_tacticaction.plyix.begin(), game.matchInHand->g_tacticaction.plyix.end(),
              0);
}

std::array<int, 11> Team::PickRoles(int formationID, const std::array<int, 18>& lineup) {
    const auto formation = FormationData::GetFormation(formationID);
    std::array<int, 11> roles{};
    for (std::size_t slot = 0; slot < formation.size(); ++slot) {
        if (const PlayerData* player = Player::Find(lineup[slot]))
            roles[slot] = Tactics::GetRoleIndex(formation[slot], player->Description);
    }
    return roles;
}

int Team::ChangeTactics(int time, int homescore, int awayscore, int tmix) {
    Game& game = *Game::instance;
    const Team& side = game.matchInHand->g_tm[tmix];
    const TacticInfo& info = game.matchInHand->g_tacticinfo;
    TacticAction& action = game.matchInHand->g_tacticaction;

    int& aim = game.matchInHand->g_tm_aim[tmix];
    aim = side.aim;
    if (info.numreds >= info.numreds_opp + 2) aim = std::max(aim - 1, CONST_TEAM_AIM_DRAW);
    if (info.numreds_opp >= info.numreds + 2) aim = std::min(aim + 1, CONST_TEAM_AIM_MUSTWIN);

    const int lead = tmix == 0 ? homescore - awayscore : awayscore - homescore;
    const int score = lead > 0 ? CONST_TEAM_WINNING : lead == 0 ? CONST_TEAM_DRAWING : CONST_TEAM_LOSING;
    static_cast<cInstructions&>(action) = side; // every change starts from the tactics before the match
    action.formationid = info.formationid;
    action.plyrinst = info.plyrinst;
    action.plyix = info.plyix;
    Adjust(action, aim, StageOfMatch(time), score);

    Change change(tmix, action.mentality > info.mentality   ? ATTACKING
                        : action.mentality < info.mentality ? DEFENSIVE
                                                            : NONE);
    for (int i = 0; i < info.numinj; ++i) change.ReplaceInjured(info.injinfo[i].plyoff);
    for (int i = 0; i < info.numreds; ++i) {
        if (std::abs(info.redinfo[i].time - time) <= 1) change.CloseGap(info.redinfo[i].plyoff);
    }

    std::array<int, CONST_NUM_TEAM_PLYS> lineup{};
    Starters players{};
    for (int slot = 0; slot < CONST_NUM_TEAM_PLYS; ++slot) {
        lineup[slot] = side.lineup[action.plyix[slot]];
        if (slot < Eleven && !IsOff(action.plyix[slot])) players[slot] = Player::Find(lineup[slot]);
    }
    action.playerRoles = PickRoles(action.formationid, lineup);
    ChooseTakers(action, players);
    return change.Flags();
}

bool Team::IsFitToPlay(int plyix) {
    return !IsOff(Game::instance->matchInHand->g_tacticinfo.plyix[plyix]);
}

int Team::GetBestSub(int tmix, int plyoff_plyix) {
    const Game& game = *Game::instance;
    if (game.matchInHand->g_tacticinfo.numsubsmade >= CONST_MAX_NUM_SUBS) return -1;

    // After those who are at home in the cell come those of its line, and then of lines ever further away;
    // last of all whoever is lost there.
    static constexpr int otherLines[4][3] = {
        {PLAYER_POS_D, PLAYER_POS_ANY_MID | PLAYER_POS_F, PLAYER_POS_GK | PLAYER_POS_D},
        {PLAYER_POS_D, PLAYER_POS_ANY_MID, PLAYER_POS_GK | PLAYER_POS_F},
        {PLAYER_POS_ANY_MID, PLAYER_POS_D | PLAYER_POS_F, PLAYER_POS_GK},
        {PLAYER_POS_F, PLAYER_POS_ANY_MID, PLAYER_POS_GK | PLAYER_POS_D},
    };
    const FormationPosData cell =
        FormationData::GetFormation(game.matchInHand->g_tacticinfo.formationid)[plyoff_plyix];
    const auto& others = otherLines[LineOf(cell)];
    for (const bool evenLost : {false, true}) {
        for (int positions :
             {FormationData::g_black_gridpos[cell.y][cell.x], others[0], others[1], others[2]}) {
            for (int bench = Eleven; bench < CONST_NUM_TEAM_PLYS; ++bench) {
                const int squadIndex = game.matchInHand->g_tacticaction.plyix[bench];
                const PlayerData* player = Player::Find(game.matchInHand->g_tm[tmix].lineup[squadIndex]);
                if (!player || IsOff(squadIndex) || !(player->Position & positions)) continue;
                const auto fit = FormationData::GetOutOfPosition(player->Position, cell);
                if (evenLost || fit != FormationData::Fit::Lost) return bench;
            }
        }
    }
    return -1;
}
