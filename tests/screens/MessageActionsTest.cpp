#include "inbox/Message.h"
#include "screens/inbox/MessagePanel.h"
#include "support/SmallWorld.h"

class MessageActions : public SmallWorld {};

TEST_F(MessageActions, DecideNothingAboutAPlayerWhoHasLeft) {
    Message arrival;
    arrival.Player.IsConcernType = true;
    arrival.HighlightedResponse = ResponseEffectID::Media_Praise;
    arrival.Player.PlayerId = Add(Own, Constants::PLAYER_POS_GK, 80);
    EXPECT_TRUE(Leads(arrival, MessageButtonType::Select_Response));
    for (const bool isInFirstTeam : {true, false}) {
        Player::GetStatus(arrival.Player.PlayerId)->firstTeam = isInFirstTeam;
        EXPECT_NE(Leads(arrival, MessageButtonType::Move_To_First_Team), isInFirstTeam);
        EXPECT_EQ(Leads(arrival, MessageButtonType::Move_To_Reserves), isInFirstTeam);
    }
    EXPECT_TRUE(Leads(arrival, MessageButtonType::Set_Squad_Number));
    arrival.Player.PlayerId = Add(Opponent, Constants::PLAYER_POS_GK, 80);
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Select_Response));
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Move_To_First_Team));
    EXPECT_FALSE(Leads(arrival, MessageButtonType::Set_Squad_Number));
}
