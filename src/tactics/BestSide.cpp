#include "tactics/BestSide.h"

#include "competitions/Fixture.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>
#include <vector>

using namespace Constants;

namespace {

constexpr int Eleven = CONST_NUM_OUTFIELD_PLYS, Everybody = CONST_NUM_TEAM_PLYS;
constexpr int Tired = 70; // below this fitness

// Two for each line
constexpr std::array<int, Everybody - Eleven> benchPositions = {
    PLAYER_POS_GK, PLAYER_POS_D,       PLAYER_POS_ANY_MID, PLAYER_POS_F,
    PLAYER_POS_D,  PLAYER_POS_ANY_MID, PLAYER_POS_F};

// What counts against a player, in points of rating. Anybody is better than a gap.
constexpr int IsTired = 50, IsReserve = 500, IsKeeperInTheField = 1000;

constexpr int Point = 20'000; // of rating, beside what decides between equal ones

struct Candidate {
    int id;
    int rating;
    int finer; // his rating as it is shown, then chemistry: less than a point
    int positions;
    int preferred; // of these, where he is at home
    int handicap;
    bool isChosen = false;

    bool IsKeeper() const { return positions & PLAYER_POS_GK; }
    int Worth() const { return (rating - handicap) * Point + finer; }
};

class Selection {
  public:
    std::array<int, Everybody> lineUp{};

    explicit Selection(std::vector<Candidate> bestFirst) : candidates(std::move(bestFirst)) {}
    void PickEleven(std::span<const FormationPosData> cells);
    void PickBench();

  private:
    std::vector<Candidate> candidates;

    void Put(Candidate& player, int slot) {
        lineUp[slot] = player.id;
        player.isChosen = true;
    }
    template <class Test>
    void Fill(int slot, Test suits) {
        if (lineUp[slot]) return;
        const auto best = std::ranges::find_if(candidates, [&](const Candidate& player) {
            return !player.isChosen && std::invoke(suits, player);
        });
        if (best != candidates.end()) Put(*best, slot);
    }
};

// What he adds to a side there. Nobody who is at home waits for a better one who is lost, or who is tired.
int WorthIn(const Candidate& player, FormationPosData cell) {
    constexpr int anybody = 2000;
    constexpr std::array strangeness{0, 5, 100}; // natural, makeshift, lost
    const auto fit = FormationData::GetOutOfPosition(player.positions, cell);
    const int against =
        strangeness[static_cast<std::size_t>(fit)] + (player.IsKeeper() ? IsKeeperInTheField : 0);
    const bool isHome =
        FormationData::GetOutOfPosition(player.preferred, cell) == FormationData::Fit::Natural;
    return player.Worth() + (anybody - against) * Point + isHome; // two who could change places needn't
}

// For each set of outfield slots, one bit each, the best that the players looked at so far can make of it
void Selection::PickEleven(std::span<const FormationPosData> cells) {
    Fill(0, &Candidate::IsKeeper);
    constexpr int sets = 1 << (Eleven - 1);
    std::array<int, sets> worth{};
    std::vector<std::array<byte, sets>> place(candidates.size()); // of each player in the best side; 0: none
    for (std::size_t i = candidates.size(); i-- > 0;) {
        if (candidates[i].isChosen) continue;
        std::array<int, Eleven> worthIn{};
        for (int slot = 1; slot < Eleven; ++slot) worthIn[slot] = WorthIn(candidates[i], cells[slot]);
        for (int set = sets - 1; set > 0; --set) {
            for (int slot = 1; slot < Eleven; ++slot) {
                const int others = set & ~(1 << (slot - 1));
                if (others == set) continue;
                const int with = worth[others] + worthIn[slot];
                if (with <= worth[set]) continue;
                worth[set] = with;
                place[i][set] = static_cast<byte>(slot);
            }
        }
    }
    int set = sets - 1;
    for (std::size_t i = 0; i < candidates.size(); ++i) {
        const int slot = place[i][set];
        if (slot == 0) continue;
        Put(candidates[i], slot);
        set &= ~(1 << (slot - 1));
    }
    Fill(0, [](const Candidate&) { return true; });
}

void Selection::PickBench() {
    const auto fill = [&](auto suits) {
        for (int slot = Eleven; slot < Everybody; ++slot)
            Fill(slot, [&](const Candidate& player) { return suits(player, benchPositions[slot - Eleven]); });
    };
    Fill(Eleven, &Candidate::IsKeeper);
    fill([](const Candidate& player, int line) { return !player.handicap && player.positions & line; });
    fill([](const Candidate& player, int) { return !player.IsKeeper(); });
    fill([](const Candidate&, int) { return true; });
}

// Who is tired after the last match may be fresh for this one.
bool IsTiredFor(FixtureRef match, int player) {
    if (!match) return false;
    const int days = (match->Time.date() - Game::instance->CurrentDate.date()).days();
    return PlayerList::GetFitnessAfterRest(player, days) < Tired;
}

std::vector<Candidate> WhoCanPlay(short club, FixtureRef match) {
    std::vector<Candidate> candidates;
    for (int id : Club::GetPlayers(club)->players) {
        const PlayerData& player = Player::Get(id);
        if (player.GetRetired() || !Player::CanPlay(id, match)) continue;
        const PlayerStatusInfo* status = Player::GetStatus(id); // of the user's players only
        const int chemistry = status ? status->Cohesion.Total() : 0;
        const int tiredness = IsTiredFor(match, id) ? IsTired : 0;
        candidates.push_back({.id = id,
                              .rating = player.GetRatingQuick(),
                              .finer = 100 * Player::GetDisplayRating(id) + chemistry,
                              .positions = player.Position,
                              .preferred = player.GetPosition(true),
                              .handicap = tiredness + (Player::GetFirstTeam(id) ? 0 : IsReserve)});
    }
    std::ranges::stable_sort(candidates, std::greater{}, &Candidate::Worth);
    return candidates;
}

} // namespace

std::array<int, 18> BestSide::Pick(short club, int formationID, FixtureRef match) {
    Selection selection(WhoCanPlay(club, match));
    selection.PickEleven(FormationData::GetFormation(formationID));
    selection.PickBench();
    return selection.lineUp;
}

std::array<int, 18> BestSide::Arrange(std::span<const int> players, std::span<const FormationPosData> cells) {
    std::vector<Candidate> candidates;
    for (const int id : players) {
        candidates.push_back(
            {.id = id, .positions = Player::GetPosition(id), .preferred = Player::GetPosition(id, true)});
    }
    Selection selection(std::move(candidates));
    selection.PickEleven(cells);
    return selection.lineUp;
}
