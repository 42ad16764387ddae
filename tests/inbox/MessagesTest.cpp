#include "inbox/Messages.h"

#include "club/JobApplicationManager.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/MessageNames.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

namespace {

class Inbox : public SmallWorld {
  protected:
    static std::vector<Message>& messages() { return Game::CurrentManagedClub().messages; }
    static std::vector<Message>& news() { return Game::CurrentManagedClub().newsMessages; }

    static void FillWithAges(std::initializer_list<double> days) {
        messages().clear();
        for (double age : days) messages().push_back({.Date = Game::instance->CurrentDate.addDays(-age)});
    }
    static std::size_t LeftAfterCleanup(std::initializer_list<double> days) {
        FillWithAges(days);
        Messages::CleanupInbox();
        return messages().size();
    }
};

// What asks for an answer, and what settles it
TEST_F(Inbox, KeepsALetterForAsLongAsItWaitsForAnAnswer) {
    Game& game = *Game::instance;
    const int own = Add(Own, Constants::PLAYER_POS_FC, 80),
              wanted = Add(Opponent, Constants::PLAYER_POS_FC, 80);
    TransferBidManager& bids = game.transferInstance->bidManager;
    const FixtureRef match = game.g_fixtures->Add({.clubId = {Opponent, Own}});
    game.g_season->Schedule.AddFixture(match, game.CurrentDate);
    const PlayerPromise wish{.Kind = PromiseKind::GameTime};
    const std::pair<std::function<void()>, std::function<void()>> questions[] = {
        {[&] {
             bids.transferBids = {{.clubIdFrom = Opponent, .clubIdTo = Own, .playerId = own}};
             MessageManager::TransferBidRecieved(bids.transferBids.back(), 1);
         },
         [&] { bids.transferBids.back().processed = eBidStatus::CLUB_REJECTED_DEADLINE_PASSED; }},
        {[&] {
             bids.loanManager.loanBids = {{.clubidfrom = Opponent, .clubidto = Own, .playerid = own}};
             MessageManager::LoanBidRecieved(Opponent, own);
         },
         [&] { bids.EndBids(own); }},
        {[&] {
             bids.transferBids = {{.clubIdFrom = Own,
                                   .clubIdTo = Opponent,
                                   .playerId = wanted,
                                   .processed = eBidStatus::ACCEPTED}};
             MessageManager::TransferContractNegotiations(wanted, bids.transferBids.back());
         },
         [&] { bids.transferBids.back().contract.emplace(); }},
        {[&] {
             bids.transferBids = {{.clubIdFrom = Own,
                                   .clubIdTo = Opponent,
                                   .playerId = wanted,
                                   .processed = eBidStatus::PLAYER_REJECTED_CONTRACT,
                                   .contract = ContractInfo{.demandedWages = 1'000}}};
             MessageManager::TransferContractRejected(bids.transferBids.back(), 1'000,
                                                      eContractRejectReason::Wages, 0);
         },
         [&] { bids.transferBids.clear(); }},
        {[&] {
             Player::GetPromiseManager(own)->RequestList = {wish};
             MessageManager::ConcernGameTimeLow(own, 1, wish);
         },
         [&] { Player::GetPromiseManager(own)->RequestList.clear(); }},
        {[&] { MessageManager::RandevBigGame(MessageID::Randev_BigGame_1_RivalsA, match); },
         [&] { match->isPlayed = true; }}};
    for (const auto& [ask, settle] : questions) {
        ask();
        ASSERT_EQ(messages().size(), 1u);
        const std::string title = messages().front().title;
        messages().front().Date = game.CurrentDate.addDays(-30);
        Messages::CleanupInbox();
        EXPECT_EQ(messages().size(), 1u) << title;
        settle();
        Messages::CleanupInbox();
        EXPECT_TRUE(messages().empty()) << title;
        messages().clear();
    }
}

TEST_F(Inbox, KeepsWhatHappenedWithThePlayersItIsAbout) {
    const int player = Add(Own, Constants::PLAYER_POS_FC, 80);
    MessageManager::PlayerInjuredFromTraining(player, 40, 101);
    MessageManager::PlayerRetiringSoon({player, player});
    MessageManager::ConcernGameTimeLow(player, 4, {}); // there is no fourth level
    MessageManager::ConcernGameTimeLow(player, 3, {});
    ASSERT_EQ(messages().size(), 3u);
    EXPECT_EQ(messages()[0].Player.PlayerInjury->length, 40);
    EXPECT_EQ(messages()[1].Players.size(), 2u);
    EXPECT_EQ(messages()[2].TemplateID, MessageID::Concern_GameTime_TooLow3);
    EXPECT_EQ(messages()[2].MessageID, 2);
    EXPECT_EQ(Messages::GetNumUnreadInboxMessages(), 3);
}

TEST_F(Inbox, TellsWhereABanCounts) {
    using namespace Constants;
    const int player = Add(Own, PLAYER_POS_FC, 80);
    const std::pair<int, std::string> cases[] = {
        {CONST_COMPETITION_TYPE_LEAGUE, Translation::GetText("mail-ban-domestic")},
        {CONST_COMPETITION_TYPE_CUP, Translation::GetText("mail-ban-domestic")},
        {CONST_COMPETITION_TYPE_CONTINENTAL, ContinentalComp::GetName(UefaEuropaLeague)}};
    for (const auto& [type, where] : cases) {
        MessageManager::PlayerBannedFromLastMatch(player, 3, UefaEuropaLeague, type, Opponent);
        EXPECT_NE(messages().back().Text.find(where), std::string::npos) << messages().back().Text;
    }
}

TEST_F(Inbox, NamesTheClubThatTheUserBeatOnPenalties) {
    Fixture semiFinal;
    semiFinal.clubId = {Own, Opponent};
    semiFinal.score = {1, 1};
    semiFinal.penalty = {4, 3};
    FixtureTable& fixtures = *Game::instance->g_fixtures;
    MessageManager::CWCSemiFinalWon(fixtures.Add(semiFinal), fixtures.Add());
    ASSERT_EQ(messages().size(), 1u);
    EXPECT_EQ(messages()[0].Club.ClubId2, Opponent);
}

// Won 2-0 at home, lost 0-1 away
TEST_F(Inbox, NamesTheClubThatTheUserBeatOverTwoLegs) {
    const FixtureRef final =
        Game::instance->g_fixtures->Add({.clubId = {Opponent, Own},
                                         .isPlayed = true,
                                         .competitiontype = Constants::CONST_COMPETITION_TYPE_CUP,
                                         .leg1Score = {2, 0},
                                         .score = {1, 0}});
    Game::instance->g_season->Schedule.AddFixture(final, Game::instance->CurrentDate);
    MessageManager::CupFinalWon(final, 0);
    ASSERT_EQ(messages().size(), 1u);
    EXPECT_NE(messages()[0].Text.find(Club::GetName(Opponent)), std::string::npos) << messages()[0].Text;
    Game::instance->g_season->Schedule = {}; // another season, whose papers still speak of it
    EXPECT_EQ(MessageNames::WinnerOf(messages()[0].Match.MessageFixture), Own);
}

TEST_F(Inbox, DropsItsOldHeadOnceAMonth) {
    EXPECT_EQ(LeftAfterCleanup({40, 30, 20, 10, 2}), 2u);
    EXPECT_EQ(LeftAfterCleanup({30, 20, 3}), 3u); // all but the newest are old
    EXPECT_EQ(LeftAfterCleanup({30, 20, 20}), 0u);
    EXPECT_EQ(LeftAfterCleanup({15, 14.9, 2}), 2u);
}

TEST_F(Inbox, TellsTheWorldOfAStar) {
    const int star = Add(Opponent, Constants::PLAYER_POS_FC, 95),
              other = Add(Opponent, Constants::PLAYER_POS_FC, 70);
    for (int player : {star, other})
        MessageManager::TransferBidSent({.clubIdFrom = Own, .clubIdTo = Opponent, .playerId = player}, 0);
    EXPECT_EQ(messages().size(), 2u);
    ASSERT_EQ(news().size(), 1u);
    EXPECT_EQ(news()[0].Player.PlayerId, star);
    Messages::MarkRead(news()[0].MessageID);
    EXPECT_TRUE(messages()[0].Read && news()[0].Read);
    for (int i = 0; i < 30; ++i)
        MessageManager::TransferBidSent({.clubIdFrom = Own, .clubIdTo = Opponent, .playerId = star}, 0);
    EXPECT_EQ(news().size(), 20u); // as many as the page shows
    EXPECT_EQ(news().back().MessageID, messages().back().MessageID);
}

TEST_F(Inbox, ForgetsOffersThatHaveBeenAnswered) {
    const int player = Add(Own, Constants::PLAYER_POS_FC, 80), other = Add(Own, Constants::PLAYER_POS_FC, 80);
    const auto offer = [](int playerID) {
        MessageManager::TransferBidRecieved({.clubIdFrom = Opponent, .clubIdTo = Own, .playerId = playerID},
                                            1);
    };
    for (int each : {player, other, player}) offer(each);
    Messages::DeleteTransferBidRecievedForPlayer(player, Own); // Own hasn't bid
    EXPECT_EQ(messages().size(), 3u);
    Messages::DeleteTransferBidRecievedForPlayer(player, Opponent);
    ASSERT_EQ(messages().size(), 1u);
    EXPECT_EQ(messages()[0].Player.PlayerId, other);
}

TEST_F(Inbox, ALetterTellsNamesakesApart) {
    const int player = Add(Own, Constants::PLAYER_POS_FC, 80), other = Add(Own, Constants::PLAYER_POS_FC, 80);
    Player::Get(player).Forename = "Vito";
    for (int each : {player, other}) Player::Get(each).Surname = "Carabajal";
    MessageManager::PlayerReleased(player);
    EXPECT_NE(messages().at(0).title.find("V. Carabajal"), std::string::npos) << messages()[0].title;
    Player::Get(player).ClubId = Opponent; // the other one is still ours
    MessageManager::PlayerReleased(player);
    EXPECT_NE(messages().at(1).title.find("V. Carabajal"), std::string::npos) << messages()[1].title;
}

TEST_F(Inbox, DecidesAPlayersRequestOnce) {
    const int player = Add(Own, Constants::PLAYER_POS_FC, 80);
    PlayerPromise request{.Kind = PromiseKind::GameTime, .Amount = 1};
    request.Options = {{ResponseEffectID::Concern_GameTime_MoreNextMonths, 60},
                       {ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus, 4}};
    PlayerConcernsPromiseManager& promises = *Player::GetPromiseManager(player);
    promises.RequestList.push_back(request);
    MessageManager::ConcernGameTimeLow(player, 1, request);
    EXPECT_EQ(messages()[0].MessageResponses.size(), 2u); // those that he offers
    Messages::SelectResponse(messages()[0].MessageID, ResponseEffectID::Concern_GameTime_MoreNextMonths);
    Messages::SelectResponse(messages()[0].MessageID,
                             ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus);
    EXPECT_EQ(messages()[0].SelectedResponse, ResponseEffectID::Concern_GameTime_MoreNextMonths);
    ASSERT_EQ(promises.PromiseList.size(), 1u);
    EXPECT_TRUE(promises.RequestList.empty());
}

TEST_F(Inbox, TheNewsNameNoPriceOfAFreeAgent) {
    const int star = Add(Opponent, Constants::PLAYER_POS_FC, 95);
    MessageManager::UnmanagedTransferCompleted(
        {.clubIdFrom = Opponent, .playerId = star, .amount = TransferBid::FREE_AGENT_AMOUNT});
    ASSERT_EQ(news().size(), 1u);
    EXPECT_EQ(news()[0].Text.find("£"), std::string::npos) << news()[0].Text;
}

TEST_F(Inbox, ADemandInThePapersSplitsTheDressingRoom) {
    const int calm = Add(Own, Constants::PLAYER_POS_FC, 80), nervous = Add(Own, Constants::PLAYER_POS_FC, 80);
    Player::Get(calm).HiddenAttributes.HandlingPressure = 10;
    Player::Get(nervous).HiddenAttributes.HandlingPressure = 1;
    for (int player : {calm, nervous}) Player::SetBaseMorale(player, 5);
    messages().push_back({.MessageID = 9});
    Messages::SelectResponse(9, ResponseEffectID::Media_Demand);
    EXPECT_EQ(Player::GetStatus(calm)->morale, 6);
    EXPECT_EQ(Player::GetStatus(nervous)->morale, 4);
}

} // namespace
