#include "players/squad/CustomSort.h"

#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "world/Club.h"

namespace {

class RankedPlayers : public SmallWorld {
  protected:
    static int Add(int rating, const char* surname) {
        const int id = SmallWorld::Add(Own, Constants::PLAYER_POS_MC, rating);
        Player::Get(id).Surname = surname;
        return id;
    }
    static std::vector<int> Sorted(bool (*before)(int, int)) {
        std::vector<int> players = Club::GetPlayers(Own)->players;
        std::ranges::stable_sort(players, before);
        return players;
    }
};

} // namespace

TEST_F(RankedPlayers, EqualsGoByName) {
    const int brown = Add(80, "Brown");
    const int eklund = Add(80, "Éklund");
    const int zeman = Add(85, "Zeman");
    const int adams = Add(80, "Adams");
    EXPECT_EQ(Sorted(CustomSort::SortByRatingDesc), (std::vector{zeman, adams, brown, eklund}));
}
