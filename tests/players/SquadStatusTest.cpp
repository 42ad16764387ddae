#include "players/squad/ClubSquadStatusProfile.h"

#include "support/SmallWorld.h"

namespace {

using namespace Constants;
using enum ePlayerSquadStatus;

class SquadStatus : public SmallWorld {
  protected:
    static int AddYoung(short club, int rating, int potential) {
        const int id = Add(club, PLAYER_POS_MC, rating);
        Player::Get(id).DateOfBirth = DateTime(2002, 1, 1);
        Player::Get(id).Potential = static_cast<byte>(potential);
        return id;
    }
};

TEST_F(SquadStatus, IsGivenFromTheBestPlayerDown) {
    AddSquad(Opponent);
    for (int rating : {63, 62, 61, 61, 60}) Add(Opponent, PLAYER_POS_MC, rating);
    const int third = Add(Opponent, PLAYER_POS_GK, 60), youngster = AddYoung(Opponent, 60, 83),
              prospect = AddYoung(Opponent, 60, 84);

    const std::pair<int, ePlayerSquadStatus> byRating[] = {
        {90, KeyPlayer}, {88, KeyPlayer}, {87, FirstTeam}, {84, FirstTeam}, {83, Rotation}, {80, Rotation},
        {70, Backup},    {68, Rotation},  {67, Backup},    {61, Backup},    {60, NotNeeded}};
    const ClubSquadStatusProfile profile(Opponent);
    for (const auto& [rating, status] : byRating) {
        for (const auto& [id, given] : profile.PlayerSquadStatus) {
            if (id < third && Player::GetRatingQuick(id) == rating) {
                EXPECT_EQ(given, status) << rating;
            }
        }
    }
    EXPECT_EQ(profile.PlayerSquadStatus.at(third), Backup) << "a squad needs three goalkeepers";
    EXPECT_EQ(profile.PlayerSquadStatus.at(youngster), Youngster);
    EXPECT_EQ(profile.PlayerSquadStatus.at(prospect), HotProspect);
}

TEST_F(SquadStatus, ANewcomerIsComparedWithTheWeakestOfEachStatus) {
    AddSquad(Opponent);
    const ClubSquadStatusProfile profile(Opponent);
    const std::pair<int, ePlayerSquadStatus> byRating[] = {{88, KeyPlayer}, {87, FirstTeam}, {84, FirstTeam},
                                                           {68, Rotation},  {67, Backup},    {60, Backup}};
    for (const auto& [rating, status] : byRating)
        EXPECT_EQ(profile.ForNewPlayer(Add(Own, PLAYER_POS_MC, rating)), status) << rating;
    EXPECT_EQ(profile.ForNewPlayer(AddYoung(Own, 60, 84)), HotProspect);
    EXPECT_EQ(profile.ForNewPlayer(AddYoung(Own, 60, 83)), Youngster);
}

} // namespace
