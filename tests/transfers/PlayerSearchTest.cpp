#include "transfers/PlayerSearch.h"

#include "support/SmallWorld.h"

#include <limits>

using namespace Constants;

namespace {

class SearchForPlayers : public SmallWorld {
  protected:
    PlayerSearch everybody() {
        PlayerSearch search;
        search.minAge = 0;
        search.maxAge = search.maxVal = search.maxContractMonths = std::numeric_limits<int>::max();
        search.TransferSearchStatus = eTransferSearchStatus::Any;
        return search;
    }
};

} // namespace

TEST_F(SearchForPlayers, FindsByClubStyleAndRating) {
    const int weak = Add(Own, PLAYER_POS_FC, 40), strong = Add(Opponent, PLAYER_POS_FC, 80);
    const int keeper = Add(Opponent, PLAYER_POS_GK, 60);
    const auto found = [](const PlayerSearch& search) {
        std::vector<int> players = search.Search();
        std::ranges::sort(players);
        return players;
    };
    using Players = std::vector<int>;
    EXPECT_EQ(found(everybody()), (Players{weak, strong, keeper}));

    PlayerSearch search = everybody();
    search.clubID = Opponent;
    EXPECT_EQ(found(search), (Players{strong, keeper}));
    search.roleID = Player::Get(keeper).GetDescription();
    EXPECT_EQ(found(search), Players{keeper});

    search = everybody();
    search.minRating = Player::GetDisplayRating(keeper);
    EXPECT_EQ(found(search), (Players{strong, keeper}));
    search.maxRating = search.minRating;
    EXPECT_EQ(found(search), Players{keeper});
}
