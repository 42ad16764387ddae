#include "transfers/PlayerSearch.h"

#include "core/PositionText.h"
#include "support/BegunCareer.h"
#include "support/SmallWorld.h"

#include <limits>

using namespace Constants;

namespace {

PlayerSearch everybody() {
    PlayerSearch search;
    search.minAge = 0;
    search.maxAge = search.maxVal = search.maxContractMonths = std::numeric_limits<int>::max();
    search.TransferSearchStatus = eTransferSearchStatus::Any;
    return search;
}

class SearchForPlayers : public SmallWorld {};

class FirstSummer : public BegunCareer {
  protected:
    FirstSummer() : BegunCareer("ENG") {}
};

} // namespace

TEST_F(FirstSummer, HasMenForSaleInEveryPosition) {
    PlayerSearch search = everybody();
    search.TransferSearchStatus = eTransferSearchStatus::Listed;
    for (const int position : GetAllPlayerPositions()) {
        search.selectedPositions = {position};
        EXPECT_GE(search.Search().size(), 5u) << Helpers::GetPlayerPositionString(position);
    }
}

// As in careers from earlier versions
TEST_F(SearchForPlayers, WhereNobodyIsAWideMidfielderFindsWhoTakesHisPlace) {
    const int wingBack = Add(Opponent, PLAYER_POS_DML, 70), winger = Add(Opponent, PLAYER_POS_AML, 80);
    Add(Opponent, PLAYER_POS_DMR, 75);
    PlayerSearch search = everybody();
    search.selectedPositions = {PLAYER_POS_ML};
    EXPECT_EQ(search.Search(), (std::vector{winger, wingBack}));
    const int wide = Add(Opponent, PLAYER_POS_ML, 60);
    EXPECT_EQ(search.Search(), std::vector{wide});
}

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
