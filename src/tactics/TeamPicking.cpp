// How the computer chooses eleven players and a bench, and how a gap in the user's line-up is closed.
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <ranges>
#include <span>
#include <utility>
#include <vector>

using namespace Constants;

namespace {

constexpr int Eleven = CONST_NUM_OUTFIELD_PLYS;
constexpr int Everybody = CONST_NUM_TEAM_PLYS;
constexpr int LowestFitness = 70;
constexpr int Undroppable = 99;

// A keeper, then a defender, a midfielder and a forward twice.
constexpr std::array<int, CONST_NUM_SUB_PLYS> benchPositions = {
    PLAYER_POS_GK, PLAYER_POS_D,       PLAYER_POS_ANY_MID, PLAYER_POS_F,
    PLAYER_POS_D,  PLAYER_POS_ANY_MID, PLAYER_POS_F};

// How many of the best may be rested, one in so many of those considered.
struct Rotation {
    int strength;
    int squadSize;
    int rested;
    int oneIn;
};
constexpr Rotation rotations[] = {{CONST_TEAM_PICK_RESTALL, 27, 8, 2},
                                  {CONST_TEAM_PICK_REST, 24, 5, 3},
                                  {CONST_TEAM_PICK_NORMAL, 21, 2, 9}};

struct Candidate {
    int id;
    byte rating;
    int positions;
    int preferred;
    bool available = true; // neither injured nor banned
    bool fit = true;
    int slot = -1; // in the line-up

    bool IsKeeper() const { return positions & PLAYER_POS_GK; }
    bool IsStarter() const { return slot >= 0 && slot < Eleven; }
};

class Selection {
  public:
    Selection(std::vector<Candidate> worstFirst, int formationID) : candidates(std::move(worstFirst)) {
        std::ranges::copy(FormationData::GetSlotPositions(formationID), positions.begin());
        positions[0] = PLAYER_POS_GK;
        std::ranges::copy(benchPositions, positions.begin() + Eleven);
    }

    void PlaceTheBest(int strength, RNG& random);
    void FillEmptySlots();
    void BringInBetterSubstitutes();
    void CompleteTheEleven();
    void CompleteTheBench();
    void KeepKeepersOutOfTheField();
    void PutAKeeperInGoal();
    void Store(Team& tm) const;

  private:
    void Put(Candidate* player, int slot) {
        lineup[slot] = player;
        if (player) player->slot = slot;
    }
    void Replace(int slot, Candidate* player) {
        if (lineup[slot]) lineup[slot]->slot = -1;
        if (player && player->slot >= 0) lineup[player->slot] = nullptr;
        Put(player, slot);
    }
    void Exchange(int slot, int other) {
        Candidate* player = lineup[slot];
        Put(lineup[other], slot);
        Put(player, other);
    }
    template <class Test>
    Candidate* WorstAvailable(Test test) {
        const auto found = std::ranges::find_if(
            candidates, [&](const Candidate& player) { return player.available && test(player); });
        return found == candidates.end() ? nullptr : &*found;
    }
    template <class Test>
    Candidate* BestReserve(Test test) {
        for (Candidate& player : std::views::reverse(candidates))
            if (player.available && player.fit && !player.IsStarter() && test(player)) return &player;
        return nullptr;
    }
    int FindSlot(const Candidate& player) const;
    void Fill(int slot);

    std::vector<Candidate> candidates; // the lowest rated first
    std::array<int, Everybody> positions{};
    std::array<Candidate*, Everybody> lineup{};
};

// His preferred place in the eleven, else the first that he can play, on the bench too.
int Selection::FindSlot(const Candidate& player) const {
    int possible = -1;
    for (int slot = 0; slot < Everybody; ++slot) {
        if (lineup[slot] || !(positions[slot] & player.positions)) continue;
        if (player.preferred == 0) return slot;
        if (slot < Eleven && positions[slot] & player.preferred) return slot;
        if (possible < 0 && slot > 0) possible = slot;
    }
    return possible;
}

void Selection::PlaceTheBest(int strength, RNG& random) {
    const int count = static_cast<int>(candidates.size());
    const auto rotation = std::ranges::find_if(rotations, [&](const Rotation& row) {
        return strength >= row.strength && strength <= CONST_TEAM_PICK_RESTALL && count >= row.squadSize;
    });
    int toRest = rotation == std::end(rotations) ? 0 : rotation->rested;

    int placed = 0;
    for (int next = count - 1; next > 0 && placed < Everybody; --next) {
        while (toRest > 0 && toRest + Everybody < count && random.GetRand() % rotation->oneIn == 0) {
            --toRest;
            if (--next == 0) return;
        }
        Candidate& player = candidates[next];
        if (!player.available || !player.fit) continue;
        const int slot = FindSlot(player);
        if (slot < 0) continue;
        Put(&player, slot);
        ++placed;
    }
}

void Selection::Fill(int slot) {
    if (!lineup[slot]) Put(WorstAvailable([](const Candidate& player) { return player.slot < 0; }), slot);
}

void Selection::FillEmptySlots() {
    for (int slot = Everybody - 1; slot >= 0; --slot) Fill(slot);
}

void Selection::CompleteTheBench() {
    for (int slot = Eleven; slot < Everybody; ++slot) Fill(slot);
}

// A substitute takes the place of a weaker starter, or of one who moves to the place of an even weaker one.
void Selection::BringInBetterSubstitutes() {
    for (int bench = Eleven; bench < Everybody; ++bench) {
        const Candidate* substitute = lineup[bench];
        if (!substitute || substitute->IsKeeper()) continue;
        int place = -1; // the last choice found counts
        int moveTo = -1;
        for (int slot = 1; slot < Eleven; ++slot) {
            const Candidate* starter = lineup[slot];
            if (!starter || !(positions[slot] & substitute->positions)) continue;
            int weakest = Undroppable;
            if (starter->rating < substitute->rating && starter->rating < Undroppable) {
                place = slot;
                moveTo = -1;
                weakest = starter->rating;
            }
            for (int other = 1; other < Eleven; ++other) {
                if (other == slot || !lineup[other] || !(positions[other] & starter->positions)) continue;
                const int rating = lineup[other]->rating;
                if (rating >= substitute->rating || rating >= weakest) continue;
                place = slot;
                moveTo = other;
                weakest = rating;
            }
        }
        if (place < 0) continue;
        if (moveTo < 0) {
            Exchange(bench, place);
        } else {
            Exchange(bench, moveTo);
            Exchange(moveTo, place);
        }
    }
}

// Who plays in the same line comes before a better one from elsewhere.
void Selection::CompleteTheEleven() {
    for (int slot = 1; slot < Eleven; ++slot) {
        if (lineup[slot]) continue;
        const int line = positions[slot] & PLAYER_POS_D         ? PLAYER_POS_D
                         : positions[slot] & PLAYER_POS_ANY_MID ? PLAYER_POS_ANY_MID
                                                                : PLAYER_POS_F;
        Candidate* player = BestReserve([&](const Candidate& player) { return player.positions & line; });
        if (!player) player = BestReserve([](const Candidate& player) { return !player.IsKeeper(); });
        if (!player) player = WorstAvailable([](const Candidate& player) { return !player.IsStarter(); });
        Replace(slot, player);
    }
}

void Selection::KeepKeepersOutOfTheField() {
    for (int slot = 1; slot < Eleven; ++slot) {
        if (!lineup[slot] || !lineup[slot]->IsKeeper()) continue;
        Candidate* player =
            WorstAvailable([](const Candidate& player) { return !player.IsKeeper() && player.slot < 0; });
        if (player) Replace(slot, player);
    }
}

void Selection::PutAKeeperInGoal() {
    if (lineup[0] && lineup[0]->IsKeeper()) return;
    Candidate* keeper = WorstAvailable([](const Candidate& player) { return player.IsKeeper(); });
    if (!keeper) return;
    if (keeper->slot > 0)
        Exchange(0, keeper->slot);
    else
        Replace(0, keeper);
}

void Selection::Store(Team& tm) const {
    for (int slot = 0; slot < Everybody; ++slot) {
        tm.lineup[slot] = lineup[slot] ? lineup[slot]->id : 0;
        tm.plyrating[slot] = lineup[slot] ? lineup[slot]->rating : 0;
    }
}

std::array<int, Everybody>& UserLineup() {
    return Game::CurrentManagedClub().currentTactics.lineUp;
}

} // namespace

void Team::PickTeam(Team& tm, int formationid, int strength, int compType, int compID, bool justFirstTeam,
                    bool ignoreAvailability) {
    std::vector<Candidate> candidates;
    const int association = Club::GetAssociationID(tm.clubid);
    if (const PlayerSquad* squad = Club::GetPlayers(tm.clubid)) {
        for (int id : squad->players) {
            const PlayerData& player = Player::Get(id);
            if (justFirstTeam && (player.GetRetired() || !Player::GetFirstTeam(id))) continue;
            candidates.push_back({id, player.GetRatingQuick(), player.Position, player.PreferredPosition});
            if (ignoreAvailability) continue;
            Candidate& candidate = candidates.back();
            candidate.available = !player.IsInjured() && !player.IsSuspended(association, compType, compID);
            candidate.fit = Player::GetFitness(id) >= LowestFitness;
        }
    }
    std::ranges::stable_sort(candidates, {}, &Candidate::rating);

    // Both sides of a match rotate with the same draws, and a second look at a side shows the same players.
    RNG& random = Game::instance->Random;
    const SeededDraw today(random, Game::instance->CurrentDate.dayOfYear());

    Selection selection(std::move(candidates), formationid);
    selection.PlaceTheBest(strength, random);
    selection.CompleteTheEleven();
    selection.FillEmptySlots();
    selection.BringInBetterSubstitutes();
    selection.CompleteTheEleven();
    selection.CompleteTheBench();
    selection.KeepKeepersOutOfTheField();
    selection.PutAKeeperInGoal();
    selection.CompleteTheEleven(); // a keeper who was needed in the field has left a gap
    selection.Store(tm);
}

bool Team::CanSetBestTeamIgnoringAvailabililty(short clubID) {
    const PlayerSquad* squad = Club::GetPlayers(clubID);
    if (!squad) return false;
    const auto keepers =
        std::ranges::count_if(squad->players, [](int id) { return Player::Get(id).IsGoalKeeper(); });
    return keepers >= 1 && squad->Count() - keepers >= Everybody;
}

void Team::SetBestTeamIgnoreAvailability(Team& tm, short clubID) {
    tm.clubid = clubID;
    tm.aim = CONST_TEAM_AIM_WIN;
    tm.formationid = PickFormation(clubID);
    PickTeam(tm, tm.formationid, CONST_TEAM_PICK_STRONGEST, -1, -1, false, true);
}

// Who stands in for somebody whose contract is over mustn't go with him.
static bool LeavesToday(int playerID) {
    return Player::GetContractExpiryDate(playerID).date() == Game::instance->CurrentDate.date();
}

// The best player outside the eleven who plays where he prefers to, else one of the same line.
int Team::PickBestReplacementPlayer(int playerID) {
    constexpr int canPlay = 200, isAtHome = 100; // weigh more than any rating
    const int preferred = Player::GetPosition(playerID, true);
    const int line = Helpers::GetPlayerBasicPositionMask(preferred);
    const int similar = line | Player::GetPosition(playerID);
    const std::span starters(UserLineup().data(), Eleven);
    const auto next = Game::instance->GetNextFixture(Game::CurrentManagedClubId());

    int best = 0, bestWorth = 0;
    for (int id : Club::GetPlayers(Game::CurrentManagedClubId())->players) {
        if (id == playerID || LeavesToday(id) || std::ranges::find(starters, id) != starters.end()) continue;
        if (line != PLAYER_POS_GK && !Player::GetFirstTeam(id)) continue;
        const int positions = Player::GetPosition(id);
        if (!(positions & (preferred | similar))) continue;
        const int worth = Player::GetRating(id) + (positions & preferred ? isAtHome : 0)
                          + (Player::CanPlay(id, next ? next->fixture : FixtureRef()) ? canPlay : 0);
        if (worth >= bestWorth) {
            best = id;
            bestWorth = worth;
        }
    }
    return best;
}

int Team::ReplaceDuplicate(int playerID, int leavingID) {
    const auto& lineup = UserLineup();
    const int wanted = Player::GetPosition(playerID);
    int choice = 0;
    int choiceRating = 0;
    for (int id : Club::GetPlayers(Game::CurrentManagedClubId())->players) {
        if (id == playerID || id == leavingID || LeavesToday(id)) continue;
        if (std::ranges::find(lineup, id) != lineup.end()) continue;
        const int rating = Player::GetRating(id);
        if (rating < choiceRating && !(Player::GetPosition(id) & wanted)) continue;
        choice = id;
        choiceRating = rating;
    }
    return choice;
}

// A substitute who moved up into the eleven leaves his old place to somebody else.
void Team::replaceSubstitutePlayer(int playerID, int leavingID) {
    auto& lineup = UserLineup();
    const auto first = std::ranges::find(lineup, playerID);
    if (first == lineup.end()) return;
    const auto second = std::find(first + 1, lineup.end(), playerID);
    if (second == lineup.end()) return;
    int substitute = ReplaceDuplicate(playerID, leavingID);
    if (substitute == 0)
        substitute = PlayerRespawn::giveRespawnToManagedClub(Game::CurrentManagedClubId(),
                                                             Player::GetPosition(playerID));
    *second = substitute;
    Player::SetFirstTeam(substitute);
}
