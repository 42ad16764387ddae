#include "competitions/matchday/Matchday.h"

#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/PreferenceKeys.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/RandomEvent.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/NotificationController.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "profile/ManagerHistory.h"
#include "profile/MatchReward.h"
#include "profile/UserManagerProfileController.h"
#include "shop/AdsController.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdlib>

using namespace Constants;

namespace {

Game& CareerNow() {
    return *Game::instance;
}
GameLoopController& Loop() {
    return GameLoopController::Instance;
}

// The user's match of this hour, if he has one. The schedule has passed it already when he left it before.
void RefreshFixture() {
    Game& game = CareerNow();
    const short club = Game::GetCurrentUserClubID();
    if (const FixtureRef now = Schedule::GetClubMatchScheduledNow(club, game.CurrentDate);
        now && !now->isPlayed) {
        game.matchInHand->g_matchday_nextfix = now;
        game.g_season->Schedule.UpdateUnplayedFixtureDateForManagedClub(*now);
    }
}

// Whether the person has pressed Continue on this page.
bool IsAnsweredOn(int screen) {
    return CareerNow().DEBUG_TOOLS_PROCESSING || Loop().pressedOn == screen;
}

// --- The steps of a match day; each returns true while it is busy

bool Wait() {
    Game& game = CareerNow();
    Schedule& schedule = game.g_season->Schedule;
    if (schedule.UnplayedMatchExistsForDisplay()) {
        RefreshFixture();
        if (game.matchInHand->g_matchday_nextfix) {
            Loop().PauseGameLoop(-1);
        } else {
            Loop().DelayGameLoopForMatchdayFixturesScreen();
        }
        return true;
    }
    if (schedule.UnplayedScheduleDate != DateTime::min()
        && game.CurrentDate - schedule.UnplayedScheduleDate >= TimeSpan::fromHours(2)) {
        schedule.BringUpToDate();
    }
    return false;
}

Routine Finish() {
    Game& game = CareerNow();
    co_await ToWorker();
    game.g_season->Schedule.BringUpToDate();
    Matchday::RunMissedFixtures();
    const DateTime own = game.g_season->Schedule.UnplayedScheduleDateForManagedClub; // may follow at once
    const DateTime over = game.CurrentDate.addHours(2);
    game.CurrentDate = own > game.CurrentDate ? std::min(own, over) : over;
    co_await ToMain();
    if (game.matchInHand->g_matchday_nextfix) {
        Loop().PauseGameLoopForMatchdayResultsScreen();
    } else {
        Loop().DelayGameLoopForMatchdayResultsScreen();
    }
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_FINISH;
    Matchday::ScheduleNextMatchReminders();
    if (game.matchInHand->g_matchday_nextfix) {
        game.matchInHand->g_matchday_nextfix = {};
        const auto next = game.GetNextFixture(Game::GetCurrentUserClubID());
        Matchday::CheckManagedPlayerAvailability(next ? next->fixture : FixtureRef());
    }
}

// All other matches of this hour are settled first, so that their results are news during the user's own.
Routine Play() {
    Game& game = CareerNow();
    RefreshFixture();
    game.matchInHand->g_matchday_saveseed = game.Random.GetSeed();
    game.matchInHand->g_fixtureTime = game.CurrentDate;
    UserMatch::elsewhere.TakeTable(game.matchInHand->g_matchday_nextfix);
    game.g_season->Schedule.UpdateUnplayedFixtureDate(*game.matchInHand->g_matchday_nextfix);
    co_await ToWorker();
    game.g_season->Schedule.BringUpToDate();
    co_await ToMain();
    UserMatch::elsewhere.TakeEvents(game.matchInHand->g_matchday_nextfix);
    game.Random.SetSeed(Matchday::MatchSeed(*game.matchInHand->g_matchday_nextfix, game.CurrentDate));
    Matchday::Foresee(game.matchInHand->g_matchday_nextfix, game.CurrentDate);
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA; // if he leaves it
    const bool isDrawn = Game::CurrentManagedClub().MatchdayType == MATCHDAY_ENGINE_QUICK;
    const bool isSeen =
        (!game.matchInHand->SkipMatch || UserMatch::stage) && !isDrawn && !game.DEBUG_TOOLS_PROCESSING;
    if (!isSeen && !UserMatch::isPlayedUnseen) {
        EngineQuick::PlayFixture(game.matchInHand->g_matchday_nextfix, game.CurrentDate);
    } else {
        co_await UserMatch::Play(game.matchInHand->g_matchday_nextfix);
    }
    const FixtureRef played = game.matchInHand->g_matchday_nextfix;
    for (short club : played->clubId) Club::SquadHealthCheck(club, played, true);
    game.matchInHand->ReturningFromMatchday = true;
    game.ResumeGameAfterMatch();
}

// By whichever way he comes to his match: he may have been at his tactics again since he confirmed them.
bool MendTactics() {
    Game& game = CareerNow();
    const Matchday::TacticsValid valid = Matchday::ValidateTactics();
    if (valid.success || game.DEBUG_TOOLS_PROCESSING) return false;
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_TACTICS;
    if (valid.reason == "squad-number-not-set") {
        Loop().PauseGameLoopForMatchdaySquadNumberModal();
    } else {
        if (!valid.reason.empty()) UI::ShowToast(valid.reason);
        Loop().PauseGameLoopForTactics();
    }
    return true;
}

bool Preview() {
    Game& game = CareerNow();
    RefreshFixture();
    if (MendTactics()) return true;
    if (!game.ManagedClubProfile->HasCurrentCareerEntry()) game.ManagedClubProfile->AddNewCareerEntry();
    if (!IsAnsweredOn(MATCH_PREVIEW_SCREEEN)) {
        Matchday::Foresee(game.matchInHand->g_matchday_nextfix, game.CurrentDate);
        Loop().PauseGameLoopForMatchdayPreviewScreen();
        return true;
    }
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_MATCHDAY;
    return true;
}

// Asked once a match. Where the device has no videos, the account must be able to pay.
bool OfferBoost() {
    Game& game = CareerNow();
    if (game.DEBUG_TOOLS_PROCESSING || game.matchInHand->matchdayBoost.IsOffered) return false;
    const bool canGetIt = AdsController::HasNetwork()
                              ? AdsController::IsRewardVideoAvailable()
                              : CustomerDataController::GetCurUserBoostAmount() >= MatchdayBoost::Price;
    if (!canGetIt) return false;
    game.matchInHand->matchdayBoost.Offer();
    if (!game.matchInHand->matchdayBoost.IsOffered) return false;
    Loop().PauseGameLoopForPreMatchBoostModal();
    return true;
}

bool ConfirmTactics() {
    Game& game = CareerNow();
    RefreshFixture();
    if (!IsAnsweredOn(TACTICS_SCREEN)) {
        AdsController::LoadInterstitial();
        Loop().PauseGameLoopForTactics();
        return true;
    }
    if (MendTactics() || OfferBoost()) return true;
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA;
    return Preview();
}

bool ShowFixtures() {
    Game& game = CareerNow();
    if (!IsAnsweredOn(MATCHDAY_RESULTS_SCREEN)) {
        Loop().PauseGameLoopForMatchdayFixturesScreen();
        return true;
    }
    if (!game.matchInHand->g_matchday_nextfix) RefreshFixture();
    if (!game.matchInHand->g_matchday_nextfix) {
        game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_BRINGUPTODATE;
        return true;
    }
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_TACTICS;
    return ConfirmTactics();
}

} // namespace

// The mere sum of the clubs' ids would let two matches of an hour go alike, to the minute of each goal.
std::int32_t Matchday::MatchSeed(const Fixture& match, DateTime date) {
    constexpr int apart = 181; // its square is the number of seeds, nearly
    return ShortSeed(CareerNow().Seed + Helpers::GetEpochSecondsLong(date) + apart * match.homeClubId()
                     + match.awayClubId());
}

// One step that needs no time of the person's.
static bool Step() {
    switch (CareerNow().matchInHand->g_matchday_flowpos) {
    case CONST_MATCHDAY_FLOW_POS_OFF:
        return Wait();
    case CONST_MATCHDAY_FLOW_POS_FIXTURES:
        return ShowFixtures();
    case CONST_MATCHDAY_FLOW_POS_PREVIEW:
    case CONST_MATCHDAY_FLOW_POS_TACTICS:
        return ConfirmTactics();
    case CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA:
        return Preview();
    case CONST_MATCHDAY_FLOW_POS_FINISH:
        CareerNow().matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_BREAKOUT;
        return true;
    default:
        return true;
    }
}

Routine Matchday::Process(bool& isBusy) {
    isBusy = Step();
    const int& next = CareerNow().matchInHand->g_matchday_flowpos;
    if (next == CONST_MATCHDAY_FLOW_POS_MATCHDAY) {
        co_await Play();
    } else if (next == CONST_MATCHDAY_FLOW_POS_BRINGUPTODATE) {
        co_await Finish();
    }
}

Matchday::TacticsValid Matchday::ValidateTactics() {
    const Game& game = CareerNow();
    const auto next = game.GetNextFixture(Game::GetCurrentUserClubID());
    const FixtureRef match = next ? next->fixture : FixtureRef();
    bool everybodyHasAShirt = true, everybodyCanPlay = true;
    std::string reason;
    for (int id : game.managedClub[0].currentTactics.lineUp) {
        if (Player::IsRetired(id)) {
            UI::ShowToast(Translation::GetText("invalid-lineup"));
            UI::ChangeScreen(SQUAD_LIST_SCREEN);
            everybodyCanPlay = false;
            break;
        }
        if (Player::GetSquadNo(id) == 0) everybodyHasAShirt = false;
        if (!Player::CanPlay(id, match)) {
            reason = Translation::GetText("tact-submit-inj-suspended-err");
            everybodyCanPlay = false;
            break;
        }
    }
    if (!everybodyHasAShirt) return {.reason = "squad-number-not-set"};
    return {everybodyCanPlay, reason};
}

// --- After the user's match

namespace {

struct Outcome {
    MatchResult result;
    const char* event;
};

Outcome OutcomeFor(const Fixture& match, int side) {
    const int difference = match.score[side] - match.score[1 - side];
    return difference > 0   ? Outcome{MatchResult::Win, "matchwin"}
           : difference < 0 ? Outcome{MatchResult::Lose, "matchlose"}
                            : Outcome{MatchResult::Draw, "matchdraw"};
}

void CountHomeCrowd(const Fixture& match, short club) {
    ManagedClubProfile& profile = *CareerNow().ManagedClubProfile;
    if (match.homeClubId() != club || match.stadiumid != Club::GetStadiumDataID(club)) return;
    profile.IncreaseHomeMatches();
    profile.AddAttendance(match.attendance);
    if (match.attendance > profile.RecordAttendance)
        profile.SetRecordAttendance(match.attendance, match.awayClubId());
}

} // namespace

void Matchday::ProcessAfterMatchDay() {
    constexpr int MatchesUntilRating = 5;
    Game& game = CareerNow();
    const FixtureRef fixture = game.matchInHand->g_matchday_nextfix;
    const short club = Game::GetCurrentUserClubID();
    Fixture::PostMatch(fixture, game.CurrentDate);
    ScheduleNextMatchReminders();
    game.Random.SetSeed(game.matchInHand->g_matchday_saveseed);
    game.matchInHand->matchdayBoost = {};
    AdsController::CountPlayedMatch();
    game.matchInHand->g_matchday_flowpos = CONST_MATCHDAY_FLOW_POS_BRINGUPTODATE;
    UI::ChangeScreen(MATCH_REPORT_SCREEEN, fixture.index());
    UI::ClearStack();
    TacticsController::IsMatchTactics = false;

    Preferences::Set(Constants::PREFS_ANALYTICS_MATCH_COMPLETE, 1);
    Preferences::Set(RATE_REMIND_LIMIT_KEY,
                     std::max(0, Preferences::GetInt(RATE_REMIND_LIMIT_KEY, MatchesUntilRating + 1) - 1));

    const int side = fixture->awayClubId() == club;
    const auto [result, event] = OutcomeFor(*fixture, side);
    int experience = 0;
    if (result == MatchResult::Win && !game.DEBUG_TOOLS_PROCESSING) // else nobody could rise by it
        experience = UserManagerProfileController::AddManagerXPAfterMatch(
            UserManagerProfileController::ManagerPointAwardType::WonMatch);
    if (fixture->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY) {
        UpdateManagerProfile(club, fixture->clubId[1 - side], result);
        CountHomeCrowd(*fixture, club);
    }
    UserManagerProfileController::SaveAfterMatch();
    if (experience > 0) MatchReward::Offer(experience);
    AnalyticsLogger::LogEvent(event);
}

void Matchday::UpdateManagerProfile(short usersClubID, short oppClubID, MatchResult result) {
    Helpers::calculateTableEntries(); // a challenge may ask for points
    CareerNow().ManagedClubProfile->PostMatch(result, usersClubID, oppClubID);
    Club::PostMatch(usersClubID, result);
    ManagerHistory::UpdateCareerEntry();
}

void Matchday::RunMissedFixtures() {
    Game& game = CareerNow();
    Schedule& schedule = game.g_season->Schedule;
    const auto isSoon = [&](DateTime date) {
        return date != DateTime::min() && date <= game.CurrentDate.addHours(2);
    };
    while (!isSoon(schedule.UnplayedScheduleDateForManagedClub)
           && isSoon(schedule.UnplayedScheduleDateForDisplay)) {
        game.CurrentDate = game.CurrentDate.addHours(1);
        schedule.BringUpToDate();
    }
}

void Matchday::ScheduleNextMatchReminders() {
    const short club = Game::GetCurrentUserClubID();
    const auto next = CareerNow().GetNextFixture(club);
    if (!next) return NotificationController::CancelScheduledNotifications();
    NotificationController::ScheduleNextMatchReminders(
        Club::GetName(club), Club::GetName(Helpers::GetOpponentId(next->fixture, club)));
}

void Matchday::CheckManagedPlayerAvailability(FixtureRef nextFix) {
    constexpr int OutfieldersNeeded = CONST_MINIMUM_NUMBER_OF_AVAILABLE_PLAYERS_POST_MATCH;
    Game& game = CareerNow();
    const ManagedClub& club = game.managedClub[0];
    if (club.ClubID == 0) return;
    int keepers = 0, outfielders = 0;
    for (int id : Club::GetPlayers(club.ClubID)->players) {
        if (Player::CanPlay(id, nextFix)) ++(Player::Get(id).IsGoalKeeper() ? keepers : outfielders);
    }
    const std::int64_t when = Helpers::GetEpochSecondsLong(game.CurrentDate);
    const SeededDraw draw(game.Random, ShortSeed(game.Seed + when));
    if (keepers == 0 && !PlayerRespawn::RespawnPlayerForClub(club.ClubID, PLAYER_POS_GK)) return;
    for (; outfielders < OutfieldersNeeded; ++outfielders) {
        int position = Player::GetRandomPosition();
        while (position == PLAYER_POS_GK) position = Player::GetRandomPosition();
        if (!PlayerRespawn::RespawnPlayerForClub(club.ClubID, position)) return;
    }
}

// --- Around the match

bool Matchday::BuildUpProcess() {
    CreatePreviewMatchMessageIfMatchToday();
    const FixtureRef today = Game::ClubHasUnplayedMatchToday(Game::GetCurrentUserClubID());
    return today && RandomEvent::OnMatchDay(today);
}

void Matchday::CreatePreviewMatchMessageIfMatchToday() {
    const short club = Game::GetCurrentUserClubID();
    const auto next = CareerNow().GetNextFixture(club);
    if (!next) return;
    const double hours = (next->fixture->Time - CareerNow().CurrentDate).totalHours();
    const short opponent = Helpers::GetOpponentId(next->fixture, club);
    if (!CareerNow().g_ClubData.contains(opponent) || hours < 0 || hours >= 12) return;
    if (ChallengeController::HasChallengeLimitation(ChallengeLimitations::HideOpTactics)) return;
    const int strongerBy = Club::GetAverageRating(opponent) - Club::GetAverageRating(club);
    MessageManager::ScoutNextOpposition(next->fixture, Team::FormationAgainst(opponent, strongerBy));
}

void Matchday::AddFixtureClubMessages(FixtureRef fixture, DateTime fixturetime) {
    constexpr int FarApart = 8; // places in the table
    const Game& game = CareerNow();
    if (!fixture || (game.CurrentDate - fixturetime).totalDays() > 14) return;
    if (fixture->competitiontype != CONST_COMPETITION_TYPE_LEAGUE) return;
    if (std::ranges::count(game.managedClub[0].messages, MessageID::Match_Result_In, &Message::TemplateID))
        return;
    const short club = Game::GetCurrentUserClubID();
    if (!SeasonJudge::TableTells(Club::GetNumberOfLeagueGamesPlayed(club))) return;
    const int side = fixture->awayClubId() == club;
    const int ours = LeagueList::GetLeaguePosition(fixture->clubId[side]);
    const int theirs = LeagueList::GetLeaguePosition(fixture->clubId[1 - side]);
    if (std::abs(ours - theirs) < FarApart) return;
    const int difference = fixture->score[side] - fixture->score[1 - side];
    const auto isNews = [&](MessageID letter) { // the report is drawn again when something on it changes
        return std::ranges::none_of(game.managedClub[0].messages, [&](const Message& known) {
            return known.TemplateID == letter && known.Match.MessageFixture.Date == fixture->Time;
        });
    };
    if (ours < theirs && difference < 0 && isNews(MessageID::Board_Unhappy_With_Result))
        MessageManager::BoardUnhappyWithResult(fixture);
    if (ours > theirs && difference > 0 && isNews(MessageID::Board_Happy_With_Result))
        MessageManager::BoardHappyWithResult(fixture);
}
