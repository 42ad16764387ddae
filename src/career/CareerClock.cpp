// One press of Continue: the clock moves hour by hour, and every process of the career runs at its hour until
// something needs the user.
#include "club/Awards.h"
#include "club/Facilities.h"
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "core/ScreenIds.h"
#include "development/Scouting.h"
#include "development/TrainingManager.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "inbox/RandomEvent.h"
#include "online/NotificationController.h"
#include "persistence/SaveGame.h"
#include "players/Player.h"
#include "players/PlayerList.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/mood/PlayerWishes.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UsersChallenge.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/Staff.h"

#include <algorithm>
#include <utility>

using namespace Constants;

namespace {

GameLoopController& Loop() {
    return GameLoopController::Instance;
}

void StopIf(bool wanted) {
    if (wanted) Loop().PauseGameLoop(-1);
}

bool IsFirstDayOfMonth(const Game& game) {
    return game.CurrentDate.day() == 1;
}

bool IsFirstDayOfTransferWindow(const Game& game) {
    const auto association = static_cast<short>(Game::GetCurrentUserClubAssociation());
    return game.transferInstance->transferWindowHandler.isFirstDayOfTransferWindow(association,
                                                                                   game.CurrentDate);
}

bool IsLastDayOfTransferWindow(const Game& game) {
    const auto association = static_cast<short>(Game::GetCurrentUserClubAssociation());
    return game.transferInstance->transferWindowHandler.isLastDayOfTransferWindow(association,
                                                                                  game.CurrentDate);
}

bool IsLastDayOfAContract(const Game& game) {
    const short user = Game::GetCurrentUserClubID();
    const DateTime tomorrow = game.CurrentDate.date().addDays(1);
    return user != 0 && std::ranges::any_of(Club::GetPlayers(user)->players, [&](int id) {
               return Player::GetContractExpiryDate(id).date() == tomorrow;
           });
}

Routine TransferDeadline(Game& game) {
    if (!IsLastDayOfTransferWindow(game)) co_return;
    co_await ToWorker();
    StopIf(game.transferInstance->Process());
    co_await ToMain();
}

// Who was offered on the last day of his contract what he asked for answers before the new season, in which
// he would ask for more: after a promotion, say.
Routine StartNewSeasonOfPlayers(Game& game) {
    const LeagueData* topDivision = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
    if (IsFirstDayOfMonth(game) && topDivision && topDivision->SeasonOneStart == game.CurrentDate.month()) {
        co_await ToWorker();
        game.ManagedClubProfile->UpdateCurrentObjectiveProgress(true); // players and accounts begin anew
        game.transferInstance->bidManager.processContractOffers();
        Season::NewSeasonProcess();
        co_await ToMain();
    }
}

Routine Midnight(Game& game) {
    co_await StartNewSeasonOfPlayers(game);
    GameHealthCheck::DailyHealthCheck();
    ManagedClub& club = Game::CurrentManagedClub();
    club.UpdateBalanceLog();
    if (club.ShouldPaySponsorMoney()) {
        club.PaySponsorMoney();
        const Sponsor& sponsor = club.CurrentSponsor;
        if (sponsor.PaymentMethod == Sponsor::PaymentType::ANNUAL) {
            MessageManager::SponsorDealSecondSeason(sponsor.ID, sponsor.GetPerSeasonAmount());
        }
    }
    club.FollowSponsorContract();
}

void DrawsAndAccounts(Game& game) {
    ContinentalComp::DrawNextRoundIfDueDayArrived();
    if (game.CurrentDate.dayOfWeek() != DayOfWeek::Saturday) return;
    game.transferInstance->transferTransactions.Update();
    if (game.CurrentDate > game.BalanceSheetTime + TimeSpan::fromDays(6)) {
        game.BalanceSheetTime = game.CurrentDate;
        Game::CurrentManagedClub().WeeklyBalanceSheetUpdate();
    }
}

void Sack() {
    Game::CurrentManagedClub().sacked = true;               // by his whole career he is now judged
    NotificationController::CancelScheduledNotifications(); // its next match is another manager's
    ModalController::ShowSackedModal();
    Game::SaveNextContinue = true;
    Loop().PauseGameLoop(-1);
}

// What the first day of a month brings before the daily draws.
Routine MonthlyChain(Game& game) {
    co_await ToWorker();
    game.BringSeasonsUpToDate();
    Messages::CleanupInbox();
    ContinentalComp::TriggerScheduleMessageStartDecember(game.CurrentDate.month());
    game.ManagedClubProfile->CurrentClubConfidence.CalculateBoardConfidenceMonthly();
    game.g_trainingManager->History.Record();
    co_await ToMain();
    if (game.ProcessManagerSacking()) Sack();
    co_await ToWorker();
    game.jobApplicationManager->ProcessVacancies();
    co_await ToMain();
}

void JobOffers(Game& game) {
    if (game.DEBUG_TOOLS_PROCESSING || Game::ChallengeMode) return;
    const int draw = game.Random.GetRand(); // taken every day
    if (draw % 60 != 0) return;
    if (!JobApplicationManager::IsSoughtAfter() || !game.jobApplicationManager->GetOffers().empty()) return;
    ModalController::showJobOffersModal();
    if (ModalController::IsModalDisplayed()) Loop().PauseGameLoop(-1); // some days nobody asks for him
}

void PlayersAndContracts(const Game& game) {
    StopIf(PlayerList::Process());
    if (game.CurrentDate.date() == Player::GetNextContractExpiryWarningDate()) {
        StopIf(ManagedClub::CreatePlayerContractWarnings());
    }
    Game::CurrentManagedClub().WarnOfShortages();
    PlayerList::ProcessUnmanagedClubsPlayerContracts();
    if (IsFirstDayOfMonth(game)) PlayerList::ProcessFreeAgents();
}

// Whoever has waited for the first or the last day of the market can deal on it, also when it begins without
// news. On the last day of a contract he can still renew it.
void Markets(Game& game) {
    const bool opens = IsFirstDayOfTransferWindow(game); // the market then looks for its next opening
    const bool hasNews = game.transferInstance->Process();
    StopIf(opens || IsLastDayOfTransferWindow(game) || IsLastDayOfAContract(game) || hasNews);
    game.SquadHealthCheck();
    Staff::ProcessTransfers();
    LeagueFinancesController::UpdateLeagueFinances();
}

void MediaAndBuildUp(Game& game) {
    RandomEvent::OnEveryDay();
    const auto association = static_cast<short>(Game::GetCurrentUserClubAssociation());
    const DateTime midSeason =
        game.transferInstance->transferWindowHandler.GetMidSeasonTransferWindowDate(association);
    if (midSeason != DateTime::min() && midSeason.day() == game.CurrentDate.day()
        && midSeason.month() == game.CurrentDate.month()) {
        game.sendUserProgressMessage();
    }
    StopIf(Matchday::BuildUpProcess());
}

void CupDraws(const Game& game) {
    const DayOfWeek today = game.CurrentDate.dayOfWeek();
    if (today == DayOfWeek::Sunday || today == DayOfWeek::Thursday) Cup::DrawNextRoundIfDue();
}

// The football day. Its heavy hours go to the worker, so that the window keeps moving.
Routine ProcessHour(Game& game) {
    switch (game.CurrentDate.hour()) {
    case 0:
        co_await Midnight(game);
        break;
    case 1:
        if (IsFirstDayOfMonth(game)) co_await MonthlyChain(game);
        DrawsAndAccounts(game);
        break;
    case 2:
        game.SeasonLogHealthCheck();
        game.g_season->Schedule.KeepMatchesApart();
        break;
    case 6:
        JobOffers(game);
        break;
    case 7:
        co_await ToWorker();
        PlayersAndContracts(game);
        co_await ToMain();
        break;
    case 8:
        co_await ToWorker();
        StopIf(game.g_scouting->Process());
        co_await ToMain();
        game.g_scouting->TellOfEmptyReports();
        break;
    case Constants::CONST_TRANSFERS_PROCESSED_HOUR_OF_DAY:
        co_await ToWorker();
        Markets(game);
        co_await ToMain();
        break;
    case 10:
        YouthAcademy::ProcessYouthIntake();
        co_await ToWorker();
        game.playerConcernsScheduler->Process();
        PlayerWishes::TellGravest();
        co_await ToMain();
        break;
    case 11:
        MediaAndBuildUp(game);
        break;
    case Constants::CONST_CUP_DRAW_HOUR_OF_DAY:
        CupDraws(game);
        co_await TransferDeadline(game);
        break;
    case Constants::CONST_CONTINENTAL_CUP_DRAW_HOUR_OF_DAY:
        ContinentalComp::ProgressCompetitionIfRequired();
        co_await TransferDeadline(game);
        break;
    case 23:
        co_await TransferDeadline(game);
        break;
    default:
        break;
    }
}

// The match day moves the clock by itself. The start of a month that it jumped over must not be lost.
Routine CatchUpOnMonth(Game& game, DateTime before) {
    const DateTime month = game.CurrentDate.date().addDays(1 - game.CurrentDate.day());
    if (before < month && month.addHours(1) < game.CurrentDate) {
        co_await StartNewSeasonOfPlayers(game);
        co_await MonthlyChain(game);
    }
}

// One step of the user's match day.
Routine ProcessMatchday(Game& game, bool& isBusy) {
    co_await Matchday::Process(isBusy);
    if (!isBusy) co_return;
    if (game.matchInHand->g_matchday_flowpos == CONST_MATCHDAY_FLOW_POS_BREAKOUT) {
        game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_OFF;
    } else if (game.matchInHand->g_matchday_flowpos == CONST_MATCHDAY_FLOW_POS_OFF) {
        game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_FIXTURES;
    }
}

Routine EndPress() {
    Game::instance->UsersChallenge->GiveMedal();
    UI::UpdateTopBar();
    if (std::exchange(Game::SaveNextContinue, false) && !Game::instance->DEBUG_TOOLS_PROCESSING) {
        co_await ToWorker();
        SaveGame::SaveData(SaveGame::currentSlot, false, false);
        co_await ToMain();
    }
    Loop().ShowInboxIfApplicable();
    Loop().ShowNextScreen();
}

} // namespace

Routine Game::Continue() {
    LoadingPanel::ShowDefaultText();
    Loop().Reset(UI::g_currentscreen);
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = false;
    bool showToolTip = true;
    if (UsersChallenge->HasEnded()) Loop().PauseGameLoop(CHALLENGE_END_SCREEN);

    for (int pass = 1; !Loop().IsPaused(); ++pass) {
        const DateTime lastPass = CurrentDate;
        if (pass == MaxHoursToProgress) {
            Loop().PauseGameLoop(-1);
            break;
        }
        const bool hasMatchNow = g_season->Schedule.UnplayedScheduleDateForManagedClub == CurrentDate;
        if (!hasMatchNow && matchInHand->g_matchday_flowpos == CONST_MATCHDAY_FLOW_POS_OFF) {
            CurrentDate = CurrentDate.addHours(1);
        }

        const DateTime before = CurrentDate;
        bool isMatchday = false;
        co_await ProcessMatchday(*this, isMatchday);
        if (isMatchday) showToolTip = false;
        co_await CatchUpOnMonth(*this, before);

        sendScheduledMessages();
        const int day = CurrentDate.day();
        if ((day == 1 || day == 15) && CurrentDate.hour() == 0) g_scouting->DeleteCoachReports();
        if (Awards::AreDue(lastPass)) {
            co_await ToWorker();
            Awards::Process(lastPass);
            co_await ToMain();
        }
        if (Scheduler::IsFrameSpent()) co_await NextFrame(); // the panel goes on moving
        co_await ProcessHour(*this);

        if (CurrentManagedClubId() == 0 && CurrentDate.dayOfWeek() == DayOfWeek::Saturday
            && CurrentDate.hour() == 12) {
            Loop().PauseGameLoop(-1);
        }
        if (hasMatchNow) break;
        Stadium::ProcessStadiumUpgrade();
        Facilities::ProcessUpgrades();

        if (Loop().IsDelayed()) {
            Loop().ShowDelayScreen();
            Loop().delayLooping = false;
            co_await Seconds(Loop().DelayInSecs);
        } else if (showToolTip) {
            showToolTip = false;
            LoadingPanel::ShowToolTip(Random.GetRand(0, 14));
            co_await Seconds(2);
        }
    }
    co_await EndPress();
}
