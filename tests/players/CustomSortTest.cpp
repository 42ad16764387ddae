#include "players/squad/CustomSort.h"

#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "world/Club.h"

namespace {

class RankedPlayers : public SmallWorld {
  protected:
    static int Add(int rating, const char* surname, int yearOfBirth) {
        const int id = SmallWorld::Add(Own, Constants::PLAYER_POS_MC, rating);
        Player::Get(id).Surname = surname;
        Player::Get(id).DateOfBirth = DateTime(yearOfBirth, 1, 1);
        return id;
    }
    static std::vector<int> Sorted(bool (*before)(int, int)) {
        std::vector<int> players = Club::GetPlayers(Own)->players;
        std::ranges::stable_sort(players, before);
        return players;
    }
};

} // namespace

TEST_F(RankedPlayers, EqualsGoByNameOrByAge) {
    const int brown = Add(80, "Brown", 1990);   // 30 years old
    const int eklund = Add(80, "Éklund", 1994); // 26
    const int zeman = Add(85, "Zeman", 1980);
    const int adams = Add(80, "Adams", 1993); // 27
    EXPECT_EQ(Sorted(CustomSort::SortByRatingDesc), (std::vector{zeman, adams, brown, eklund}));
    EXPECT_EQ(Sorted(CustomSort::ExpectedNumberOfGamesSort), (std::vector{zeman, adams, eklund, brown}));
}
