#include "support/BegunCareer.h"

#include "players/Player.h"
#include "players/squad/PlayerSquad.h"

namespace {

class LoanTest : public BegunCareer {
  protected:
    LoanTest() : BegunCareer("ENG") {}
};

} // namespace

TEST_F(LoanTest, ClubsKnowWhomTheyHadLentWhenTheCareerBegan) {
    int lent = 0;
    for (const auto& [club, squad] : TheGame().g_ClubPlayer) {
        for (int player : squad.loanedoutplayers) {
            EXPECT_EQ(Player::GetClubIDLoanParent(player), club);
            ++lent;
        }
    }
    EXPECT_GT(lent, 0);
}
