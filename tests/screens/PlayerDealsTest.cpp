// Buying, selling and renewing, as a person does it in the dialogs.
#include "screens/transfers/PlayerDeals.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "development/YouthManager.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/contracts/CareerEnd.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/PlayerSearch.h"
#include "transfers/TransferOffer.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <array>
#include <set>

namespace {

class PlayerDealsTest : public BegunCareer {
  protected:
    PlayerDealsTest() : BegunCareer("ENG") {}

    static ui::Element& Modals() { return ui::stage()["Modals"]; }
    static TransferBidManager& Bids() { return Transfers::GetInstance().bidManager; }
    static int FindForSale() {
        PlayerSearch search;
        search.interestedOnly = true;
        search.TransferSearchStatus = eTransferSearchStatus::Listed;
        for (const int id : search.Search()) {
            if (Player::GetClubID(id) != Game::GetCurrentUserClubID() && !Player::IsTransferBanned(id))
                return id;
        }
        return 0;
    }
    static auto named(const std::vector<PlayerDeal>& deals, const char* key) {
        return std::ranges::find(deals, Translation::GetText(key), &PlayerDeal::text);
    }
    const short user = Game::GetCurrentUserClubID();
    const int own = Game::CurrentManagedClub().currentTactics.lineUp[4];
};

TEST_F(PlayerDealsTest, WhoFollowsTheMainButtonsBuysAPlayer) {
    const int player = FindForSale();
    ASSERT_NE(player, 0);
    ModalController::ShowPlayerProfileModal(player);
    ASSERT_TRUE(Modals()["PlayerProfile/NextStep"].click());
    ASSERT_TRUE(Modals()["TransferOffer/Send"].click()); // at the price that is expected
    EXPECT_FALSE(Modals()["PlayerProfile/NextStep"].shown());
    Bids().process(false);
    ModalController::CloseAllModals();

    ModalController::ShowPlayerContract(player); // as the message about it does
    ASSERT_TRUE(Modals()["ContractTalks/Send"].click());
    Bids().process(false);
    EXPECT_EQ(Player::GetClubID(player), user);
    ASSERT_FALSE(Player::GetFirstTeam(player)); // which is full
    EXPECT_NE(
        Game::CurrentManagedClub().messages.back().Text.find(Translation::GetText("mail-starts-in-reserves")),
        std::string::npos);
}

TEST_F(PlayerDealsTest, WhoeverBuysAfterTheDeadlineHearsBeforehandThatThePlayerComesLater) {
    const int player = FindForSale();
    const short country = Club::GetAssociationID(user);
    TransferWindowHandler& windows = Transfers::GetInstance().transferWindowHandler;
    windows.transferWindowEndDates[country] = DateTime::min();
    windows.transferWindowNextStartDates[country] = DateTime(2021, 1, 1);
    const std::string told = Translation::GetText("comes-later", {{"Date", "1 January 2021"}});

    ModalController::ShowTransferOffer(player, false);
    EXPECT_EQ(Modals()["TransferOffer/Points"].child(0).text(), told);
    std::set<std::string> steps = {DescribeDeal(player)}; // each reads differently beside his name
    ASSERT_TRUE(Modals()["TransferOffer/Send"].click());
    steps.insert(DescribeDeal(player));
    Bids().process(false);
    steps.insert(DescribeDeal(player));
    ModalController::ShowPlayerContract(player);
    EXPECT_EQ(Modals()["ContractTalks/Warning"].text(), told);
    ASSERT_TRUE(Modals()["ContractTalks/Send"].click());
    steps.insert(DescribeDeal(player));
    Bids().process(false);
    steps.insert(DescribeDeal(player));
    EXPECT_EQ(steps.size(), 5u);
    const PendingTransfer* move = Transfers::GetInstance().pendingTransfers.getPendingTransfer(player);
    ASSERT_TRUE(move);
    EXPECT_EQ(move->date, DateTime(2021, 1, 1));
    EXPECT_EQ(DescribeDeal(player), Translation::GetText("transfer-pending"));
}

TEST_F(PlayerDealsTest, WhoeverSellsAfterTheDeadlineHearsBeforehandThatThePlayerGoesLater) {
    const short buyer = driver::StrongestClub("ESP"), country = Club::GetAssociationID(buyer);
    TransferWindowHandler& windows = Transfers::GetInstance().transferWindowHandler;
    windows.transferWindowEndDates[country] = DateTime::min();
    windows.transferWindowNextStartDates[country] = DateTime(2021, 1, 1);
    const std::string told = Translation::GetText("leaves-later", {{"Date", "1 January 2021"}});

    ASSERT_TRUE(Bids().placeTransferBid(buyer, own, Helpers::RoundMonetaryValue(Player::GetValue(own))));
    ModalController::ShowBidAnswer(own);
    EXPECT_EQ(Modals()["BidAnswer/Warning"].text(), told);
}

TEST_F(PlayerDealsTest, WhoStopsWithTheSeasonSignsNothingBeyondIt) {
    const DateTime nextSeason = Player::GetNextContractExpiryDate(-1);
    const int other = FindForSale();
    for (int id : {own, other}) {
        PlayerData& player = Player::Get(id);
        player.LastTransferDate = DateTime::min();
        player.DateOfBirth = nextSeason.addYears(-player.RetirementAge());
    }
    Player::Get(own).ContractExpiryDate = nextSeason;
    EXPECT_FALSE(ContractTalks::CanOfferNewContract(own));
    EXPECT_EQ(BidTalks::FindRefusal(other), eBidStatus::ACCEPTED); // who comes at once and stays for a while
    Player::Get(own).DateOfBirth = Player::Get(own).DateOfBirth.addDays(1);
    EXPECT_TRUE(ContractTalks::CanOfferNewContract(own));
    Player::Get(own).DateOfBirth = nextSeason.addYears(-Player::Get(own).RetirementAge() - 1);
    EXPECT_FALSE(ContractTalks::CanOfferNewContract(own));
    Player::Get(own).LastTransferDate = TheGame().CurrentDate; // nobody stops soon after he came
    EXPECT_TRUE(ContractTalks::CanOfferNewContract(own));
}

TEST_F(PlayerDealsTest, WhoWontMoveAnyMoreIsNowhereSaidToCome) {
    const int player = FindForSale();
    const auto leads = [&] { return std::ranges::any_of(GetPlayerDeals(player, {}), &PlayerDeal::isMain); };
    const auto isForCredits = [&] {
        return std::ranges::count(GetPlayerDeals(player, {}), Translation::GetText("cheat-buy-player-title"),
                                  &PlayerDeal::text)
               > 0;
    };
    const std::string name = Player::GetShortName(player);
    EXPECT_TRUE(leads());
    EXPECT_TRUE(isForCredits());
    EXPECT_EQ(TransferOffer::DescribeContract(player).size(), 2U); // his wage, and what he would want
    PlayerData& record = Player::Get(player);
    record.DateOfBirth = TheGame().CurrentDate.addYears(-record.RetirementAge());

    EXPECT_NE(FindForSale(), player);
    EXPECT_FALSE(leads());
    EXPECT_FALSE(isForCredits());
    EXPECT_EQ(TransferOffer::DescribeInterest(player, name),
              Translation::GetText("trsRes-5", {{"Player Name", name}}));
    EXPECT_EQ(TransferOffer::DescribeContract(player).size(), 1U);
    ModalController::ShowTransferOffer(player, false);
    EXPECT_EQ(Modals().count(), 0);
    ASSERT_TRUE(Bids().placeTransferBid(user, player, toInt(1.5 * Player::GetValue(player))));
    Bids().process(false);
    EXPECT_EQ(Bids().transferBids.back().processed, eBidStatus::PLAYER_REJECTED_RETIRING_SOON);
}

// A free agent plays a season at least; one who is far too old would stop before any letter told it.
TEST_F(PlayerDealsTest, NobodySignsForAFewMonths) {
    const int player = Association::GetAllPlayerList(Constants::CONST_NO_ASSOCIATION_CODE).front();
    PlayerData& record = Player::Get(player);
    const DateTime nextSeason = Player::GetNextContractExpiryDate(-1);
    for (const int yearsOver : {1, 2}) {
        record.DateOfBirth = nextSeason.addYears(-record.RetirementAge() - yearsOver);
        EXPECT_EQ(ContractTalks::CanOfferNewContract(player), yearsOver == 1);
        record.ClubId = user;
        record.LastTransferDate = TheGame().CurrentDate;
        EXPECT_EQ(CareerEnd::StopsOn(player, nextSeason), yearsOver == 2);
        record.ClubId = 0;
    }
}

TEST_F(PlayerDealsTest, HisLetterLeadsToHisContractWhoeverElseWantsHim) {
    ASSERT_TRUE(Bids().placeTransferBid(driver::StrongestClub("ESP"), own, 1e6));
    ModalController::ShowPlayerContract(own);
    EXPECT_TRUE(Modals()["ContractTalks/Send"].enabled());
    ModalController::CloseAllModals();
    Player::SetSquadStatus(own, ePlayerSquadStatus::NotNeeded); // he gets a place first
    ModalController::ShowPlayerContract(own);
    EXPECT_GT(Modals()["PlayerProfile"].count(), 0);
}

TEST_F(PlayerDealsTest, WhoeverLiesOpenTwiceIsDealtWithOnce) {
    const int player = FindForSale();
    for (int time = 0; time < 2; ++time) ModalController::ShowPlayerProfileModal(player);
    ASSERT_TRUE(Modals().child(1)["NextStep"].click());
    ASSERT_TRUE(Modals()["TransferOffer/Send"].click());
    ModalController::CloseModal();
    ASSERT_TRUE(Modals().child(0)["NextStep"].click());
    EXPECT_EQ(Modals().count(), 1); // no second bid
    EXPECT_FALSE(Modals().child(0)["NextStep"].shown());
}

TEST_F(PlayerDealsTest, ABidThatIsTooLowOrTooHighCannotBeSent) {
    const int player = FindForSale();
    ModalController::ShowTransferOffer(player, false);
    ui::Element& dialog = Modals()["TransferOffer"];
    const auto type = [&dialog](const char* digits, const char* text) {
        ui::Element& field = dialog["Pad"][digits];
        field.edit(true);
        field.type(text);
        field.edit(false);
    };
    for (const char* digits : {"MillionsInput", "ThousandsInput"}) type(digits, "0");
    type("HundredsInput", "7");
    EXPECT_EQ(dialog["Pad/Hund"].text() + dialog["Pad/Tens"].text() + dialog["Pad/Ones"].text(), "007");
    EXPECT_FALSE(dialog["Send"].enabled());
    dialog["Pad/Ones/Inc"].click();
    dialog["Pad/Ones/Inc"].click();
    dialog["Pad/Ones/Inc"].click();
    EXPECT_EQ(dialog["Pad/Tens"].text() + dialog["Pad/Ones"].text(), "09") << "a digit never carries";
    type("MillionsInput", "999");
    EXPECT_TRUE(dialog["Pad"].selected());
    EXPECT_EQ(dialog["Hint"].text(), Translation::GetText("offer-far-too-high"));
    EXPECT_FALSE(dialog["Cash"].shown()) << "no money helps";
    EXPECT_FALSE(dialog["Send"].enabled());
    dialog["Pad/Slider"].slide(0.5);
    EXPECT_TRUE(dialog["Send"].enabled());

    Game::CurrentManagedClub().Balance = Player::GetValue(player);
    ModalController::CloseModal();
    ModalController::ShowTransferOffer(player, false);
    ui::Element& poor = Modals()["TransferOffer"];
    poor["Pad/Slider"].slide(1);
    EXPECT_TRUE(poor["Send"].enabled());
    poor["Pad/More"].click();
    EXPECT_EQ(poor["Hint"].text(), Translation::GetText("not-enough-transfer-funds"));
    EXPECT_TRUE(poor["Cash"].shown());
    EXPECT_FALSE(poor["Send"].enabled());
}

TEST_F(PlayerDealsTest, AnOfferForOurPlayerIsCounteredWithMoreOnly) {
    const short buyer = driver::StrongestClub("ESP");
    const int amount = Helpers::RoundMonetaryValue(Player::GetValue(own)); // as clubs bid
    ASSERT_TRUE(Bids().placeTransferBid(buyer, own, amount));
    ModalController::ShowBidAnswer(own);
    ui::Element& dialog = Modals()["BidAnswer"];
    ASSERT_EQ(dialog["Bids"].count(), 1);
    EXPECT_EQ(dialog["Counter/Hint"].value(), 1) << "most clubs go along with what is proposed";
    dialog["Counter/Pad/MillionsInput"].type("999");
    EXPECT_EQ(dialog["Counter/Hint"].value(), 0);
    dialog["Counter/Pad/Slider"].slide(0);
    EXPECT_FALSE(dialog["Counter/Send"].enabled());
    ASSERT_TRUE(dialog["Reject"].click());
    EXPECT_EQ(Modals().count(), 0);
    EXPECT_FALSE(Bids().HasUnprocessedBidFromClub(own, buyer));
}

TEST_F(PlayerDealsTest, WhoHasSpokenHisLastWordIsSaidToLeave) {
    const short buyer = driver::StrongestClub("ESP");
    ASSERT_TRUE(Bids().placeTransferBid(buyer, own, Helpers::RoundMonetaryValue(Player::GetValue(own))));
    Bids().GetTransferBid(buyer, own)->negotiationCount = 1; // he has raised it once
    ModalController::ShowBidAnswer(own);
    EXPECT_EQ(Modals()["BidAnswer/Counter/Hint"].text(), Translation::GetText("counter-last"));
}

TEST_F(PlayerDealsTest, WhoListsAManOfASmallSquadHearsThatNobodyWillBid) {
    std::vector<int>& squad = TheGame().g_ClubPlayer.at(user).players;
    squad.erase(squad.begin(), squad.end() - Transfers::SMALL_SQUAD);
    const std::vector deals = GetPlayerDeals(squad.back(), {});
    const auto list =
        std::ranges::find(deals, Translation::GetText("add-to-transfer-list"), &PlayerDeal::text);
    ASSERT_NE(list, deals.end());
    Player::SetBaseMorale(squad.back(), 8);
    list->act();
    EXPECT_EQ(Player::GetStatus(squad.back())->morale, 3) << "nobody likes to be for sale";
    ui::Element& toasts = ui::stage()["Toasts/Messages"];
    EXPECT_NE(toasts.child(toasts.count() - 1).text().find("24"), std::string::npos);
    const std::vector after = GetPlayerDeals(squad.back(), {});
    named(after, "remove-from-transfer-list")->act();
    EXPECT_EQ(Player::GetStatus(squad.back())->morale, 8) << "it was only an idea";
}

TEST_F(PlayerDealsTest, TheBidThatAMessageTellsOfIsAnswered) {
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    UI::SetupUI();
    UI::ClearScreens();
    const std::array buyers{driver::StrongestClub("ESP"), driver::StrongestClub("ITA")};
    for (const short buyer : buyers) {
        ASSERT_TRUE(Bids().placeTransferBid(buyer, own, Helpers::RoundMonetaryValue(Player::GetValue(own))));
        const int message = Game::CurrentManagedClub().messages.back().MessageID;
        UI::ChangeScreen(Constants::INBOX_SCREEN, message);
        ASSERT_TRUE(ui::stage()["Screens/Home/Inbox/Message/Buttons/0/Way"].click());
        const int row = buyer == buyers[0] ? 0 : 1;
        EXPECT_TRUE(Modals()["BidAnswer/Bids"].child(row).selected());
        ModalController::CloseAllModals();
    }
}

TEST_F(PlayerDealsTest, ALetterThatHasGoneLeavesTheInboxWhenItIsTapped) {
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    UI::SetupUI();
    UI::ClearScreens();
    UI::ChangeScreen(Constants::INBOX_SCREEN);
    ui::Element& rows = ui::stage()["Screens/Home/Inbox/Rows"];
    const int letters = rows.count();
    Messages::Delete(Game::CurrentManagedClub().messages.back().MessageID);
    ASSERT_TRUE(rows.child(0).click());
    EXPECT_EQ(rows.count(), letters - 1);
}

TEST_F(PlayerDealsTest, WhatIsOverIsNoHeadlineOfTheOffice) {
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    UI::SetupUI();
    UI::ClearScreens();
    const auto headline = [] {
        UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
        return ui::stage()["Screens/Home/Overview/Inbox"].text();
    };
    const std::string before = headline();
    const DateTime shuts = TheGame().CurrentDate.addDays(3);
    MessageManager::TransferWindowClosingSoon(shuts, 1);
    EXPECT_EQ(headline(), Translation::GetText("mail-transfer-window-closing-soon-title-2"));
    TheGame().CurrentDate = shuts.addHours(1);
    EXPECT_EQ(headline(), before);
}

TEST_F(PlayerDealsTest, WhoSwipesToTheInboxReadsTheOldestNewLetter) {
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    UI::SetupUI();
    UI::ClearScreens();
    std::vector<Message>& letters = Game::CurrentManagedClub().messages;
    for (Message& letter : letters) letter.Read = true;
    UI::ChangeScreen(Constants::INBOX_SCREEN);
    UI::ChangeScreen(Constants::WORLD_NEWS_SCREEN);
    const std::size_t known = letters.size();
    for (const char* country : {"ESP", "ITA"})
        ASSERT_TRUE(Bids().placeTransferBid(driver::StrongestClub(country), own,
                                            Helpers::RoundMonetaryValue(Player::GetValue(own))));
    UI::ChangeScreen(Constants::SQUAD_LIST_SCREEN);
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    ui::Element& pages = ui::stage()["Screens/Home"];
    pages.press(); // a swipe begins
    EXPECT_EQ(pages["Inbox/Message/Title"].text(), letters.at(known).title);
    UI::ChangeScreen(Constants::INBOX_SCREEN);
    EXPECT_TRUE(letters.at(known).Read);
    EXPECT_FALSE(letters.at(known + 1).Read);
    pages.press();
    EXPECT_EQ(pages["Overview/Inbox/Unread"].text(), "1");
}

TEST_F(PlayerDealsTest, WhoShallLendAPlayerHearsWhatTheAssistantThinks) {
    const int reserve = Club::GetPlayers(user)->players.back();
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(driver::StrongestClub("ESP"), reserve, 0, 6, std::nullopt));
    ModalController::ShowBidAnswer(reserve);
    ui::Element& dialog = Modals()["BidAnswer"];
    EXPECT_TRUE(dialog["Advice"].shown());
    EXPECT_FALSE(dialog["Advice"].text().empty());
    EXPECT_FALSE(dialog["Counter"].shown());
    ASSERT_TRUE(dialog["Accept"].click());
    const std::vector deals = GetPlayerDeals(reserve, {});
    EXPECT_EQ(named(deals, "respond-to-bid"), deals.end()); // he has done so
}

TEST_F(PlayerDealsTest, WhomNobodyCouldReplaceIsNotSaidToBeForSale) {
    const auto& all = TheGame().g_PlayerData;
    const auto alone = std::ranges::find_if(all, [this](const auto& entry) {
        const auto& [id, player] = entry;
        return player.ClubId > 0 && player.ClubId != user && Player::YearsToRetirement(id) > 0
               && !Player::IsTransferBanned(id) && !Club::AreBitterRivals(player.ClubId, user)
               && BidTalks::IsIndispensable(id);
    });
    ASSERT_NE(alone, all.end());
    Game::CurrentManagedClub().Balance = 1e9;
    ModalController::ShowTransferOffer(alone->first, false);
    EXPECT_EQ(Modals()["TransferOffer/Hint"].text(), Translation::GetText("offer-fair")) << "what he costs";
    Modals()["TransferOffer/Pad/Slider"].slide(0.3);
    EXPECT_EQ(Modals()["TransferOffer/Hint"].text(), Translation::GetText("offer-not-replaceable"));
    ASSERT_TRUE(Modals()["TransferOffer/Send"].click());
    Bids().process(false);
    EXPECT_EQ(Bids().transferBids.back().processed, eBidStatus::PLAYER_REJECTED_NO_REPLACEMENT);

    Bids().transferBids.clear();
    ModalController::ShowTransferOffer(alone->first, false);
    ASSERT_TRUE(Modals()["TransferOffer/Send"].click());
    Bids().process(false);
    EXPECT_EQ(Bids().transferBids.back().processed, eBidStatus::ACCEPTED);
}

TEST_F(PlayerDealsTest, ThatALoanEndsIsNoSale) {
    const auto& all = TheGame().g_PlayerData;
    const auto borrowed = std::ranges::find_if(
        all, [](const auto& entry) { return entry.second.IsLoanedToClub() && !entry.second.GetRetired(); });
    ASSERT_NE(borrowed, all.end());
    const auto& [id, player] = *borrowed;
    EXPECT_EQ(
        DescribeMarketState(id),
        Translation::GetText("on-loan-from-club", {{"Club Name", Club::GetName(player.LoanParentClubId)}}));
}

TEST_F(PlayerDealsTest, ALongerContractCanBeOfferedAndWithdrawn) {
    const auto& lineup = Game::CurrentManagedClub().currentTactics.lineUp;
    const auto willing = std::ranges::find_if(lineup, ContractTalks::CanOfferNewContract);
    ASSERT_NE(willing, lineup.end());
    const int own = *willing;
    ModalController::ShowContractTalks(own);
    ui::Element& dialog = Modals()["ContractTalks"];
    dialog["Pad/MillionsInput"].type("999");
    EXPECT_FALSE(dialog["Send"].enabled());
    EXPECT_EQ(dialog["Hint"].text(), Translation::GetText("wage-far-too-high"));
    dialog["Pad/Slider"].slide(0.5);
    ASSERT_TRUE(dialog["Send"].click());
    const std::vector deals = GetPlayerDeals(own, {});
    const auto withdraw = named(deals, "withdraw-contract-offer");
    ASSERT_NE(withdraw, deals.end());
    withdraw->act();
    const std::vector after = GetPlayerDeals(own, {});
    EXPECT_NE(named(after, "offer-new-contract"), after.end());
}

TEST_F(PlayerDealsTest, WhoIsAwayOnLoanSignsANewContractAndComesBack) {
    const std::vector<int> squad = Club::GetPlayers(user)->players;
    const int lent = *std::ranges::find_if(squad, ContractTalks::CanOfferNewContract);
    const short borrower = driver::StrongestClub("ESP");
    ASSERT_TRUE(TransferPlayer::transferPlayer(lent, user, borrower, TransferBid::LOAN_AMOUNT, 0,
                                               DateTime::min(), ePlayerSquadStatus::None, true));
    const DateTime expiry = Player::GetContractExpiryDate(lent);
    const std::vector deals = GetPlayerDeals(lent, {});
    const auto renew = named(deals, "offer-new-contract");
    ASSERT_NE(renew, deals.end());
    renew->act();
    ui::Element& dialog = Modals()["ContractTalks"];
    dialog["Pad/Slider"].slide(1);
    ASSERT_TRUE(dialog["Send"].click());
    Bids().process(false);
    EXPECT_GT(Player::GetContractExpiryDate(lent), expiry);
    EXPECT_EQ(Player::GetClubID(lent), borrower);
    EXPECT_TRUE(LoanManager::RecallPlayerFromLoan(lent));
}

TEST_F(PlayerDealsTest, ATalentSignsInTheAcademyOnly) {
    const int beginner = Club::GetPlayers(0)->players.front();
    PlayerSearch search;
    search.TransferSearchStatus = eTransferSearchStatus::FreeAgent;
    for (const bool isTalent : {false, true}) {
        if (isTalent) TheGame().g_youthManager->CurrentIntakePlayers = {beginner};
        const std::vector deals = GetPlayerDeals(beginner, {});
        EXPECT_EQ(named(deals, "offer-contract") == deals.end(), isTalent);
        EXPECT_EQ(Player::canGoToUser(beginner), !isTalent); // whom scouts would name
        EXPECT_EQ(std::ranges::count(search.Search(), beginner), !isTalent);
    }
}

TEST_F(PlayerDealsTest, WhoeverIsInTheSideStaysInTheFirstTeam) {
    auto& lineup = Game::CurrentManagedClub().currentTactics.lineUp;
    const int substitute = lineup.back();
    ASSERT_TRUE(Player::GetFirstTeam(substitute));
    const std::vector deals = GetPlayerDeals(substitute, {});
    const auto move = named(deals, "move-to-reserve");
    ASSERT_NE(move, deals.end());
    move->act();
    EXPECT_TRUE(Player::GetFirstTeam(substitute));
    lineup.back() = 0;
    move->act();
    EXPECT_FALSE(Player::GetFirstTeam(substitute));
}

TEST_F(PlayerDealsTest, OnlyWhoMayGoIsAskedAbout) {
    int asked = 0;
    const std::vector<int> squad = Club::GetPlayers(user)->players;
    for (const int id : squad) {
        Player::ReleasePlayer(id);
        const bool isAsked = Modals().count() > 0;
        ModalController::CloseAllModals();
        EXPECT_EQ(isAsked, Transfers::GetInstance().CanReleasePlayer(id)) << Player::GetName(id);
        EXPECT_EQ(Player::GetClubID(id), user);
        asked += isAsked;
    }
    EXPECT_GT(asked, 0);
    EXPECT_LT(asked, std::ssize(squad));
}

TEST_F(PlayerDealsTest, CreditsBringAPlayerAtOnce) {
    const int player = FindForSale();
    const short seller = Player::GetClubID(player);
    const std::vector deals = GetPlayerDeals(player, {});
    const auto buy =
        std::ranges::find(deals, Translation::GetText("cheat-buy-player-title"), &PlayerDeal::text);
    ASSERT_NE(buy, deals.end());
    buy->act();
    EXPECT_EQ(Player::GetClubID(player), seller); // he is asked about the price and the wage first
    EXPECT_TRUE(Modals()["Confirm/ConfirmBtn"].shown());
    const std::string question = Modals()["Confirm/ModalText"].text();
    EXPECT_TRUE(question.ends_with(" per week")) << question;
}

} // namespace
