#include "players/mood/PlayerConcernsScheduler.h"

#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/mood/ConcernChecks.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "players/mood/PlayerWishes.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquadStatus.h"
#include "support/BegunCareer.h"
#include "support/SmallWorld.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/Association.h"

namespace {

using namespace Constants;

class Concerns : public SmallWorld {
  protected:
    Concerns() { Game::instance->ChosenCountries = {10}; }

    static FixtureRef PlayMatch(DateTime time) { // with nobody whom a test has added
        FixtureRef match = Game::instance->g_fixtures->Add();
        match->clubId = {Own, Opponent};
        match->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
        match->isPlayed = true;
        Game::instance->g_season->Schedule.AddFixture(match, time);
        return match;
    }
};

TEST_F(Concerns, StepAcrossZeroAndStayInRange) {
    using Step = void (PlayerConcern::*)(int);
    const int id = Add(Opponent, PLAYER_POS_MC, 80);
    const struct {
        ConcernKind kind;
        int from;
        Step step;
        int to;
    } steps[] = {{ConcernKind::PlayerForm, -2, &PlayerConcern::IncreaseConcern, 1},
                 {ConcernKind::PlayerForm, 3, &PlayerConcern::IncreaseHappiness, -1},
                 {ConcernKind::PlayerForm, 3, &PlayerConcern::IncreaseConcern, 3},
                 {ConcernKind::PlayerForm, 0, &PlayerConcern::ReduceConcern, 0},
                 {ConcernKind::ContractSquadStatus, 0, &PlayerConcern::IncreaseHappiness, 0},
                 {ConcernKind::ContractWage, -1, &PlayerConcern::DecreaseHappiness, 0}};
    for (const auto& row : steps) {
        PlayerConcern concern(row.kind);
        concern.Concern = static_cast<std::int8_t>(row.from);
        (concern.*row.step)(id);
        EXPECT_EQ(concern.Concern, row.to) << row.from;
    }
}

TEST_F(Concerns, WhatCountsOnMoraleDependsOnTheMatter) {
    const int id = Add(Opponent, PLAYER_POS_MC, 80);
    PlayerConcernsManager& concerns = Player::Get(id).Concerns;
    EXPECT_EQ(Player::GetMorale(id), 5);
    concerns.ContractWage.Concern = -1;
    concerns.PlayerForm.Concern = -2;
    EXPECT_EQ(Player::GetMorale(id), 9);
    concerns.ContractSquadStatus.Concern = 1; // nobody needs him
    EXPECT_EQ(Player::GetMorale(id), 4);
    concerns.ClubStatus.Concern = 2;
    EXPECT_EQ(Player::GetMorale(id), 1);
}

TEST_F(Concerns, WhoIsStillContentAsksForNothing) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcern& gameTime = Player::GetStatus(id)->Concerns.PlayerGameTime;
    for (int step : {-1, 0, 1}) {
        gameTime.UpdateConcern(id, step);
        PlayerWishes::TellGravest();
        EXPECT_EQ(Player::GetPromiseManager(id)->RequestList.size(), step == 1 ? 1u : 0u);
    }
}

TEST_F(Concerns, WhoIsContentAgainTakesHisLetterBack) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcern& gameTime = Player::GetStatus(id)->Concerns.PlayerGameTime;
    gameTime.UpdateConcern(id, 1);
    PlayerWishes::TellGravest();
    for (std::size_t level : {1, 0}) {
        gameTime.UpdateConcern(id, static_cast<int>(level));
        Player::GetPromiseManager(id)->Process(id);
        EXPECT_EQ(Game::CurrentManagedClub().messages.size(), level);
    }
    gameTime.UpdateConcern(id, 1);
    PlayerWishes::TellGravest();
    Injure(id);
    Player::GetPromiseManager(id)->Process(id);
    EXPECT_TRUE(Game::CurrentManagedClub().messages.empty()) << "nobody could let him play";
    Game::instance->g_injuredPlayers->Injuries.clear();
    PlayerWishes::TellGravest();
    EXPECT_EQ(Game::CurrentManagedClub().messages.size(), 1u) << "he still isn't playing";
}

TEST_F(Concerns, WhoHasBeenGivenAPlaceNoLongerAsksForAny) {
    using enum ePlayerSquadStatus;
    const int id = Add(Own, PLAYER_POS_MC, 70);
    Player::GetStatus(id)->ExpectedSquadStatus = FirstTeam;
    for (const ePlayerSquadStatus status : {NotNeeded, Backup}) {
        Player::Get(id).SquadStatus = status;
        ConcernChecks::RunForClub(ConcernType::SquadStatus, Own);
        PlayerWishes::TellGravest();
        EXPECT_TRUE(Player::GetStatus(id)->Concerns.ContractSquadStatusExtra.IsConcerned());
        EXPECT_EQ(Game::CurrentManagedClub().messages.size(), status == NotNeeded ? 1u : 0u);
    }
}

TEST_F(Concerns, WhoHasTheLowestPlaceIsThreatenedWithNone) {
    using enum ePlayerSquadStatus;
    for (const ePlayerSquadStatus status : {Rotation, Backup}) {
        const int id = Add(Own, PLAYER_POS_MC, 70);
        Player::Get(id).SquadStatus = status;
        Player::GetStatus(id)->Concerns.PlayerGameTime.UpdateConcern(id, 1);
        PlayerWishes::TellGravest();
        EXPECT_EQ(Player::GetPromiseManager(id)->RequestList.at(0).Options.back().Effect,
                  status == Backup ? ResponseEffectID::Concern_RefuseRequest
                                   : ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus);
        Player::GetPromiseManager(id)->RequestList.clear();
    }
}

TEST_F(Concerns, OfTheTimeBeforeTheUserCameEnd) {
    const int own = Add(Own, PLAYER_POS_MC, 70), other = Add(Opponent, PLAYER_POS_MC, 70);
    for (int id : {own, other}) {
        Player::Get(id).Concerns.PlayerForm.Concern = 3;
        Player::Get(id).Concerns.ContractSquadStatus.Concern = 1;
    }
    for (short club : {Own, Opponent}) ConcernChecks::RunForClub(ConcernType::SquadStatus, club);
    const auto concerns = [](int id) {
        const PlayerConcernsManager& all = Player::Get(id).Concerns;
        return std::pair(int{all.PlayerForm.Concern}, int{all.ContractSquadStatus.Concern});
    };
    EXPECT_EQ(concerns(own), std::pair(0, 0));
    EXPECT_EQ(concerns(other), std::pair(3, 1));
}

TEST_F(Concerns, WhoHasAgreedToLeaveAsksForNothing) {
    const int stays = Add(Own, PLAYER_POS_MC, 70), leaves = Add(Own, PLAYER_POS_MC, 70);
    Transfers::GetInstance().pendingTransfers.Add(
        {.clubIdOld = Own, .clubIdNew = Opponent, .playerId = leaves, .date = DateTime(2021, 1, 1)});
    Player::Get(stays).Concerns.ClubStatus.UpdateConcern(stays, 1);
    Player::Get(leaves).Concerns.ClubStatus.UpdateConcern(leaves, 2);
    PlayerWishes::TellGravest();
    EXPECT_EQ(Player::GetPromiseManager(stays)->RequestList.size(), 1u);
    EXPECT_TRUE(Player::GetPromiseManager(leaves)->RequestList.empty());
}

TEST_F(Concerns, WhoMayLeaveAsHeWishedAsksForNothingElse) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcernsManagedClub& concerns = Player::GetStatus(id)->Concerns;
    std::vector<Message>& letters = Game::CurrentManagedClub().messages;
    concerns.PlayerGameTime.UpdateConcern(id, 3);
    PlayerWishes::TellGravest();
    ASSERT_EQ(letters.size(), 1u);
    Messages::SelectResponse(letters[0].MessageID, ResponseEffectID::Concern_TransferRequest_Allow);
    Player::Get(id).Concerns.ClubStatus.UpdateConcern(id, 1);
    PlayerWishes::TellGravest();
    EXPECT_EQ(letters.size(), 1u);

    // He plays again, and is still glad to be for sale, until the manager thinks better of it.
    concerns.PlayerGameTime.UpdateConcern(id, 0);
    Player::Get(id).SquadStatus = ePlayerSquadStatus::KeyPlayer;
    ConcernChecks::RunForClub(ConcernType::SquadStatus, Own);
    EXPECT_FALSE(concerns.ContractSquadStatusExtra.IsConcerned());
    Transfers::GetInstance().transferListManager.RemovePlayerFromTransferList(id);
    Player::AddToTransferList(id);
    ConcernChecks::RunForClub(ConcernType::SquadStatus, Own);
    EXPECT_TRUE(concerns.ContractSquadStatusExtra.IsConcerned());
}

TEST_F(Concerns, WhoHasAskedToLeaveIsGladToBeForSale) {
    const int stays = Add(Own, PLAYER_POS_MC, 70), benched = Add(Own, PLAYER_POS_MC, 70),
              tooGood = Add(Own, PLAYER_POS_MC, 70);
    Player::GetStatus(benched)->Concerns.PlayerGameTime.Concern = 3;
    Player::Get(tooGood).Concerns.ClubStatus.Concern = 2;
    for (int id : {stays, benched, tooGood}) {
        Player::Get(id).SquadStatus = ePlayerSquadStatus::KeyPlayer;
        EXPECT_TRUE(Player::AddToTransferList(id));
    }
    ConcernChecks::RunForClub(ConcernType::SquadStatus, Own);
    const auto isUpset = [](int id) {
        return Player::GetStatus(id)->Concerns.ContractSquadStatusExtra.IsConcerned();
    };
    EXPECT_TRUE(isUpset(stays));
    EXPECT_FALSE(isUpset(benched));
    EXPECT_FALSE(isUpset(tooGood));
}

TEST_F(Concerns, WhoTiresOfTheBenchWhileHeIsForSaleNoLongerMindsIt) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcernsManagedClub& concerns = Player::GetStatus(id)->Concerns;
    Player::Get(id).SquadStatus = ePlayerSquadStatus::KeyPlayer;
    Player::AddToTransferList(id);
    ConcernChecks::RunForClub(ConcernType::SquadStatus, Own);
    EXPECT_TRUE(concerns.ContractSquadStatusExtra.IsConcerned());

    for (int day = 1; day <= 12; ++day) PlayMatch(DateTime(2020, 8, day, 15));
    concerns.PlayerGameTime.Concern = 2;
    ConcernChecks::RunForClub(ConcernType::GameTime, Own);
    EXPECT_EQ(concerns.PlayerGameTime.Concern, 3);
    EXPECT_FALSE(concerns.ContractSquadStatusExtra.IsConcerned());
    PlayerWishes::TellGravest();
    EXPECT_TRUE(Game::CurrentManagedClub().messages.empty()) << "he asks for what he has";
}

TEST_F(Concerns, ReachTheManagerOneByOneTheGravestFirst) {
    const int reserve = Add(Own, PLAYER_POS_MC, 60), star = Add(Own, PLAYER_POS_MC, 80),
              benched = Add(Own, PLAYER_POS_MC, 70), poor = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcern& gameTime = Player::GetStatus(reserve)->Concerns.PlayerGameTime;
    PlayerConcern& wage = Player::Get(poor).Concerns.ContractWage;
    gameTime.UpdateConcern(reserve, 1);
    Player::GetStatus(benched)->Concerns.PlayerGameTime.UpdateConcern(benched, 2);
    Player::Get(star).Concerns.ClubStatus.UpdateConcern(star, 1);
    wage.UpdateConcern(poor, 1);
    const auto nextWriter = [&letters = Game::CurrentManagedClub().messages] {
        letters.clear();
        PlayerWishes::TellGravest();
        EXPECT_LE(letters.size(), 1u);
        return letters.empty() ? 0 : letters.back().Player.PlayerId;
    };
    EXPECT_EQ(nextWriter(), benched);
    wage.UpdateConcern(poor, 0); // before it is his turn
    for (int writer : {star, reserve, 0}) EXPECT_EQ(nextWriter(), writer);
    gameTime.UpdateConcern(reserve, 2);
    EXPECT_EQ(nextWriter(), 0) << "he waits for his answer";
    Player::GetPromiseManager(reserve)->RequestList.clear();
    EXPECT_EQ(nextWriter(), reserve) << "it has grown worse";
}

TEST_F(Concerns, NobodyMissesMatchesThatHisClubPlayedWhileHeWasLent) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    for (int month = 1; month <= 6; ++month) PlayMatch(DateTime(2020, month, 10, 15));
    EXPECT_EQ(GameTimeConcernsCalculator::CountMatches(id).fit, 6);
    Player::Get(id).PreviousClubs = {Own, Opponent}; // he went and came back
    Transfers::GetInstance().historyManager.transferHistory.push_back({.ClubIDOld = Own,
                                                                       .ClubIDNew = Opponent,
                                                                       .PlayersIn = id,
                                                                       .Amount = TransferBid::LOAN_AMOUNT,
                                                                       .Date = DateTime(2020, 2, 1),
                                                                       .LoanEndDate = DateTime(2020, 5, 2)});
    EXPECT_EQ(GameTimeConcernsCalculator::CountMatches(id).fit, 3);
}

TEST_F(Concerns, TheMatchInWhichHeIsHurtIsOneThatHePlayed) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    const DateTime first(2020, 8, 1, 15);
    PlayMatch(first)->fixtureClubs = {
        {.clubId = Own, .playerData = {{{.playerId = id, .timeFinished = 30}}}}};
    PlayMatch(first.addDays(7)); // without him
    Game::instance->g_injuredPlayers->Injuries[id] = {first, first.addDays(20)};
    const auto matches = GameTimeConcernsCalculator::CountMatches(id);
    EXPECT_EQ(matches.fit, 1);
    EXPECT_EQ(matches.played, 1);
}

TEST_F(Concerns, WhoComesBackFromAnInjuryWaitsForThePromisedMatches) {
    const int id = Add(Own, PLAYER_POS_MC, 70);
    Game& game = *Game::instance;
    Player::Get(id).SquadStatus = ePlayerSquadStatus::KeyPlayer;
    for (int day = 1; day <= 12; ++day) PlayMatch(DateTime(2020, 8, day, 15));
    PlayerConcernsPromiseManager& manager = *Player::GetPromiseManager(id);
    manager.PromiseList = {{.Kind = PromiseKind::GameTime,
                            .Status = PlayerPromise::PlayerPromiseStatus::Promise,
                            .DeadlineDate = game.CurrentDate,
                            .ExpiryDate = DateTime::max()}};
    const auto isBrokenAfterMatch = [&] {
        ConcernChecks::RunForClub(ConcernType::GameTime, Own);
        return !manager.BrokenPromiseList.empty();
    };
    Injure(id);
    EXPECT_FALSE(isBrokenAfterMatch());
    game.g_injuredPlayers->Recovered(id);
    EXPECT_FALSE(isBrokenAfterMatch()) << "nobody could have let him play";
    game.CurrentDate = game.CurrentDate.addDays(30);
    EXPECT_TRUE(isBrokenAfterMatch());
}

class Promises : public Concerns {
  protected:
    const int id = Add(Own, PLAYER_POS_MC, 70);
    PlayerConcern& club = Player::Get(id).Concerns.ClubStatus;
    PlayerConcernsPromiseManager& manager = *Player::GetPromiseManager(id);

    // He finds the club too small, and the manager promises a much better team within a year.
    Promises() {
        Player::Get(id).HiddenAttributes.Loyalty = 10;
        club.UpdateConcern(id, 1);
        PlayerWishes::TellGravest();
        EXPECT_EQ(manager.RequestList.size(), 1u);
        const PlayerPromise request = manager.RequestList.at(0);
        PlayerConcernsPromiseManager::ConcernMessageAnswered(
            id, request, ResponseEffectID::Concern_ClubStatus_BigImprovement);
    }

    void JudgeAYearLater() {
        Game::instance->CurrentDate = Game::instance->CurrentDate.addYears(1);
        manager.CheckOnPromises(id, ConcernType::ClubStatus);
    }
};

TEST_F(Promises, ABrokenOneHurtsUntilItIsForgotten) {
    EXPECT_TRUE(manager.RequestList.empty());
    EXPECT_TRUE(club.HasPromiseGracePeriod(id));
    EXPECT_FLOAT_EQ(manager.PromiseList.at(0).Amount, 71.5f);
    JudgeAYearLater();
    EXPECT_TRUE(manager.PromiseList.empty());
    EXPECT_EQ(manager.Broken.GetMoraleEffect(id), -6);
    EXPECT_EQ(manager.Broken.GetReasonTextID(id), "concern-clubstatus-promisebroken");

    manager.Process(id);
    EXPECT_EQ(Game::CurrentManagedClub().messages.back().TemplateID,
              MessageID::Concern_ClubStatus_BrokenPromise);

    club.Reset();
    club.UpdateConcern(id, 1);
    PlayerWishes::TellGravest();
    EXPECT_TRUE(manager.RequestList.empty()) << "he no longer asks";

    Game::instance->CurrentDate = Game::instance->CurrentDate.addYears(1);
    manager.Process(id);
    EXPECT_EQ(manager.Broken.Concern, 0) << "loyal players forgive after a year";
}

TEST_F(Promises, AKeptOneIsDone) {
    for (int i = 0; i < 11; ++i) Add(Own, PLAYER_POS_MC, 72);
    JudgeAYearLater();
    EXPECT_TRUE(manager.PromiseList.empty());
    EXPECT_EQ(manager.Broken.Concern, 0);
}

class RelegatedClub : public BegunCareer {
  protected:
    RelegatedClub() : BegunCareer("ENG") {}
};

TEST_F(RelegatedClub, HasPlayersWhoMakeUpTheirMindsOnce) {
    const std::vector<short> clubs = Association::GetClubList(Game::GetCurrentUserClubAssociation());
    const auto wantAway = [&clubs] {
        std::vector<int> players;
        for (const short club : clubs)
            for (const int id : Club::GetTopPlayers(club, 5)) {
                PlayerData& player = Player::Get(id);
                player.HiddenAttributes.Ambition = player.HiddenAttributes.Loyalty = 5;
                if (ConcernChecks::GetClubStatusMood(player, true).AfterRelegation
                    == PlayerConcernSummary::VeryUnhappy)
                    players.push_back(id);
            }
        return players;
    };
    const std::vector<int> once = wantAway();
    EXPECT_EQ(wantAway(), once);
    EXPECT_NEAR(once.size(), clubs.size() * 5 / 2, clubs.size());
}

class LentPlayer : public BegunCareer {
  protected:
    LentPlayer() : BegunCareer("ENG") {}

    // The weakest of the squad was promised a place in the rotation, plays elsewhere for a season and comes
    // back.
    ePlayerSquadStatus ComeBack(DateTime promiseEnds) {
        const short own = Game::GetCurrentUserClubID(), other = driver::StrongestClub("ESP");
        const int id = std::ranges::min(Club::GetPlayers(own)->players, {}, Player::GetRatingQuick);
        PlayerConcernsPromiseManager& manager = *Player::GetPromiseManager(id);
        manager.PromiseList = {{.Kind = PromiseKind::SquadStatusTooLow,
                                .Status = PlayerPromise::PlayerPromiseStatus::Promise,
                                .Amount = static_cast<float>(ePlayerSquadStatus::Rotation),
                                .DeadlineDate = TheGame().CurrentDate,
                                .ExpiryDate = promiseEnds}};
        const auto loan = TransferPlayer::transferPlayer(id, own, other, TransferBid::LOAN_AMOUNT, 0,
                                                         DateTime::min(), ePlayerSquadStatus::None, false);
        TheGame().CurrentDate = loan->LoanEndDate;
        Transfers::GetInstance().pendingTransfers.Process(TheGame().CurrentDate);
        EXPECT_EQ(Player::GetClubID(id), own);
        manager.CheckOnPromises(id, ConcernType::SquadStatus);
        EXPECT_TRUE(manager.BrokenPromiseList.empty());
        return Player::GetSquadStatus(id);
    }
};

TEST_F(LentPlayer, FindsThePlaceThatHeWasPromised) {
    EXPECT_EQ(ComeBack(TheGame().CurrentDate.addYears(1)), ePlayerSquadStatus::Rotation);
}

TEST_F(LentPlayer, HoldsNobodyToAPromiseThatEndedMeanwhile) {
    EXPECT_LT(PlayerSquadStatus::Compare(ComeBack(TheGame().CurrentDate.addMonths(9)),
                                         ePlayerSquadStatus::Rotation),
              0);
}

// Until the next season he may go, wherever he plays meanwhile. Then he is judged by what he wants now.
TEST_F(LentPlayer, MayLeaveAsHeWasPromised) {
    const short own = Game::GetCurrentUserClubID();
    const int id = Club::GetTopPlayers(own, 1).front();
    PlayerData& player = Player::Get(id);
    player.LastTransferDate = DateTime(2015, 1, 1);
    player.ContractExpiryDate = DateTime(2025, 7, 1);
    player.SquadStatus = ePlayerSquadStatus::KeyPlayer;
    PlayerStatusInfo& status = *Player::GetStatus(id);
    status.ExpectedSquadStatus = ePlayerSquadStatus::KeyPlayer;
    status.morale = 9;
    player.Concerns.ClubStatus.Concern = 2;
    std::optional<PlayerPromise> request = PlayerPromise::CreateRequest(id, player.Concerns.ClubStatus);
    status.Concerns.PlayerPromises.RequestList = {*request};
    PlayerConcernsPromiseManager::ConcernMessageAnswered(
        id, *request, ResponseEffectID::Concern_TransferRequest_AllowEndOfSeason);
    player.Concerns.ClubStatus.Concern = 0;
    TransferPlayer::transferPlayer(id, own, driver::StrongestClub("ESP"), TransferBid::LOAN_AMOUNT, 0,
                                   DateTime::min(), ePlayerSquadStatus::None, true);
    TheGame().CurrentDate = TheGame().CurrentDate.addDays(100);
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(id));

    TransferListManager& lists = Transfers::GetInstance().transferListManager;
    const auto isUpset = [&] {
        lists.RemovePlayerFromTransferList(id);
        lists.AddToTransferList(id);
        Player::OfferLowersMorale(id, 6);
        ConcernChecks::RunForClub(ConcernType::SquadStatus, own);
        return std::pair(status.Concerns.ContractSquadStatusExtra.IsConcerned(), int{status.morale});
    };
    EXPECT_EQ(isUpset(), std::pair(false, 9));
    player.HiddenAttributes.Ambition = 1;
    player.HiddenAttributes.Loyalty = 10;
    TheGame().CurrentDate = DateTime(2021, 9, 1, 9);
    ConcernChecks::RunForClub(ConcernType::ClubStatus, own);
    EXPECT_EQ(isUpset(), std::pair(true, 3)) << "he would stay now";
}

class UsersSquad : public BegunCareer {
  protected:
    UsersSquad() : BegunCareer("ENG") {}
};

TEST_F(UsersSquad, WhoHasJustSignedWantsNoBiggerClub) {
    const short own = Game::GetCurrentUserClubID();
    const std::vector<int> squad = Club::GetPlayers(own)->players;
    for (int id : squad) {
        PlayerData& player = Player::Get(id);
        const bool isStar = id == squad[0] || id == squad[1];
        player.CacheRating = player.StartRating = player.Potential = isStar ? 90 : 60;
        player.DateOfBirth = TheGame().CurrentDate.addYears(-25);
        player.LastTransferDate = DateTime::min();
        player.ContractExpiryDate = Player::GetNextContractExpiryDate(-1).addYears(id == squad[0] ? 4 : 1);
    }
    ConcernChecks::RunForClub(ConcernType::ClubStatus, own);
    EXPECT_FALSE(Player::Get(squad[0]).Concerns.ClubStatus.IsConcerned());
    EXPECT_TRUE(Player::Get(squad[1]).Concerns.ClubStatus.IsConcerned());
}

TEST_F(UsersSquad, WhoPlaysWellIsGladWhoPlaysBadlyFretsAndWhoSitsForLongComplains) {
    const short own = Game::GetCurrentUserClubID();
    const std::vector<int> best = Club::GetTopPlayers(own, 3);
    const int shines = best[0], fails = best[1], sits = best[2];
    const auto worries = [](int id) -> const PlayerConcernsManagedClub& {
        return Player::GetStatus(id)->Concerns;
    };
    for (int id : best) Player::SetSquadStatus(id, ePlayerSquadStatus::KeyPlayer);
    for (int played = 0; played < 14;) {
        const FixtureRef match = TheGame().GetNextFixture(own)->fixture;
        Play(match, 1, 1);
        match->fixtureClubs.resize(2);
        FixtureClub& side = match->fixtureClubs[match->clubId[1] == own];
        side.clubId = own;
        side.playerData[0] = {.playerId = shines, .timeFinished = 90, .performance = 9};
        side.playerData[1] = {.playerId = fails, .timeFinished = 90, .performance = 4};
        played += match->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY;
        TheGame().CurrentDate = TheGame().CurrentDate.addHours(3);
        ConcernChecks::RunForClub(ConcernType::GameTime, own);
        EXPECT_FALSE(worries(sits).PlayerGameTime.IsConcerned() && played <= 5) << "it is too early";
    }
    EXPECT_TRUE(worries(sits).PlayerGameTime.IsConcerned());
    for (int id : {shines, fails}) EXPECT_FALSE(worries(id).PlayerGameTime.IsConcerned());
    ConcernChecks::RunForClub(ConcernType::PlayerForm, own);
    EXPECT_TRUE(worries(shines).PlayerFormExtra.IsHappy());
    EXPECT_TRUE(worries(fails).PlayerFormExtra.IsConcerned());
}

TEST_F(UsersSquad, WhoEarnsTooLittleComplainsAndWhoEarnsMuchIsGlad) {
    for (const short club : {Game::GetCurrentUserClubID(), driver::StrongestClub("ESP")}) {
        for (const int id : Club::GetTopPlayers(club, 11)) {
            PlayerData& player = Player::Get(id);
            player.LastTransferDate = DateTime::min();
            player.ContractExpiryDate = Player::GetNextContractExpiryDate(-1).addYears(1);
            const int worth = Player::GenerateNewContractWages(id, club, 1);
            for (const int wage : {worth / 2, worth, 2 * worth}) {
                player.ContractWage = wage;
                player.Concerns.ContractWage.Reset();
                ConcernChecks::CheckContractWage(id);
                EXPECT_EQ(player.Concerns.ContractWage.Concern, (wage < worth) - (wage > worth)) << wage;
            }
        }
    }
}

TEST_F(UsersSquad, WhomTheChairmanHasJustFoundAsksForNothing) {
    const short own = Game::GetCurrentUserClubID();
    for (int id : Club::GetPlayers(own)->players) Player::Get(id).CacheRating = PlayerData::MinRating;
    TheGame().CurrentDate = DateTime(2021, 1, 8, 9);
    const int found = PlayerRespawn::giveRespawnToManagedClub(own, PLAYER_POS_MC);
    ASSERT_NE(found, 0);
    Player::Get(found).CacheRating = 80; // he could be the best of them
    SquadStatusManager::RefreshClub(own);
    ConcernChecks::RunForClub(ConcernType::SquadStatus, own);
    EXPECT_FALSE(Player::GetStatus(found)->Concerns.ContractSquadStatusExtra.IsConcerned());
    EXPECT_EQ(GameTimeConcernsCalculator::GetPlayerSeasonStartDate(found), TheGame().CurrentDate);
}

// Whatever a player has asked for: on the day that was promised he knows whether he has got it.
TEST_F(UsersSquad, OnlyABrokenWordIsABrokenWord) {
    using enum ResponseEffectID;
    using enum ConcernReasonType;
    constexpr ConcernKind wage = ConcernKind::ContractWage, place = ConcernKind::ContractSquadStatusExtra,
                          leave = ConcernKind::ClubStatus;
    const int id = Club::GetTopPlayers(Game::GetCurrentUserClubID(), 1).front();
    PlayerData& player = Player::Get(id);
    PlayerConcernsPromiseManager& promises = *Player::GetPromiseManager(id);
    const auto ask = [&](ConcernKind worry, ConcernReasonType reason, ResponseEffectID answer) {
        player.DateOfBirth = TheGame().CurrentDate.addYears(-25);
        player.LastTransferDate = DateTime::min();
        player.ContractExpiryDate = Player::GetNextContractExpiryDate(-1).addYears(1);
        player.SquadStatus = ePlayerSquadStatus::NotNeeded;
        Player::GetStatus(id)->ExpectedSquadStatus = ePlayerSquadStatus::KeyPlayer;
        PlayerConcern concern(worry);
        concern.Concern = worry == leave ? 2 : 1;
        concern.ConcernReason = reason;
        promises = {};
        promises.RequestList = {PlayerPromise::CreateRequest(id, concern).value()};
        const PlayerPromise request = promises.RequestList[0];
        PlayerConcernsPromiseManager::ConcernMessageAnswered(id, request, answer);
        return concern.GetConcernType();
    };
    const auto nothing = [](PlayerData&) {};
    const auto payRise = [](PlayerData& he) { he.ContractWage += 999; };
    const auto bench = [](PlayerData& he) { he.SquadStatus = ePlayerSquadStatus::Backup; };
    const struct {
        ConcernKind worry;
        ConcernReasonType reason;
        ResponseEffectID answer;
        void (*laterOn)(PlayerData&);
        bool isKept;
    } cases[] = {
        {wage, Null, Concern_Wage_NewContractWithinYear, payRise, true},
        {wage, Null, Concern_Wage_NewContractWithinYear, nothing, false},
        {place, SquadStatusNotNeeded, Concern_SquadStatus_AtLeastBackup, bench, true},
        {place, SquadStatusNotNeeded, Concern_SquadStatus_AtLeastBackup, nothing, false},
        {place, SquadStatusBelowExpected, Concern_SquadStatus_GiveExpected, nothing, true}, // at once
        {place, SquadStatusBelowExpected, Concern_SquadStatus_GiveExpected, bench, false},
        {leave, Null, Concern_TransferRequest_AllowEndOfSeason, nothing, false}};
    for (const auto& [worry, reason, answer, laterOn, isKept] : cases) {
        const ConcernType type = ask(worry, reason, answer);
        laterOn(player);
        TheGame().CurrentDate = std::max(TheGame().CurrentDate, promises.PromiseList.at(0).DeadlineDate);
        promises.CheckOnPromises(id, type);
        EXPECT_EQ(promises.BrokenPromiseList.empty(), isKept) << static_cast<int>(answer);
    }
    ask(place, SquadStatusNotNeeded, Concern_RefuseRequestAndTransferList);
    EXPECT_TRUE(Player::IsOnTransferList(id));
}

TEST(ConcernsScheduler, AnAppointmentReplacesTheWaitInTheQueue) {
    PlayerConcernsScheduler scheduler;
    ConcernsTrigger& wages = scheduler.triggers.at(ConcernType::ContractWage);
    wages.clubIdQueue = {4, 5, 6};
    for (int hour : {9, 15})
        scheduler.AddToPriorityQueue(ConcernType::ContractWage, 5, DateTime(2021, 3, 1, hour));
    scheduler.AddToPriorityQueue(ConcernType::ContractWage, 5, DateTime(2021, 3, 2));
    EXPECT_EQ(wages.clubIdPriorityQueue.size(), 2u) << "one for each day";
    EXPECT_EQ(wages.clubIdQueue, (std::vector<short>{4, 6}));
}

} // namespace
