#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "screens/inbox/MessagePanel.h"
#include "support/SmallWorld.h"

class MessageActions : public SmallWorld {};

TEST_F(MessageActions, DecideNothingAboutAPlayerWhoHasLeft) {
    const int player = Add(Own, Constants::PLAYER_POS_GK, 80);
    const PlayerPromise wish{.Kind = PromiseKind::GameTime};
    Player::GetPromiseManager(player)->RequestList = {wish};
    MessageManager::ConcernGameTimeLow(player, 1, wish);
    Message arrival = Game::CurrentManagedClub().messages.back();
    arrival.HighlightedResponse = ResponseEffectID::Concern_RefuseRequest;
    EXPECT_TRUE(Leads(arrival, MessageButtonType::Select_Response));
    for (const bool isInFirstTeam : {true, false}) {
        Player::GetStatus(player)->firstTeam = isInFirstTeam;
        EXPECT_NE(Leads(arrival, MessageButtonType::Move_To_First_Team), isInFirstTeam);
        EXPECT_EQ(Leads(arrival, MessageButtonType::Move_To_Reserves), isInFirstTeam);
    }
    EXPECT_TRUE(Leads(arrival, MessageButtonType::Set_Squad_Number));
    PlayerSquad::RemovePlayer(Own, player);
    Player::Get(player).ClubId = Opponent;
    ManagedClub::RemovePlayer(player, false);
    EXPECT_TRUE(Game::CurrentManagedClub().messages.empty());
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Select_Response));
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Move_To_First_Team));
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Set_Squad_Number));
}
