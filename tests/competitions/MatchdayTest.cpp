// The user's match day, as a person with a window goes through it.
#include "competitions/matchday/Matchday.h"

#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Friendlies.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "data/StaticDatabase.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "online/NotificationController.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UserManagerProfileController.h"
#include "profile/UsersChallenge.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "tactics/TacticsController.h"
#include "transfers/Transfers.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <memory>
#include <set>
#include <stdexcept>

using namespace Constants;

namespace {

class MatchdayOfUser : public BegunCareer {
  protected:
    explicit MatchdayOfUser(const std::string& country = "ENG") : BegunCareer(country) {
        TheGame().DEBUG_TOOLS_PROCESSING = false;
        TheGame().managedClub[0].MatchdayType = 1;
        UI::SetupUI();
    }

    static void PlayFirstFriendly() {
        SignIn(R"({"Boosts": 0})");
        TheGame().managedClub[0].MatchdayType = MATCHDAY_ENGINE_QUICK;
        NotificationController::CancelScheduledNotificationsByType(
            NotificationController::TYPE_TRANSFER_WINDOW_CLOSING);
        while (UI::g_currentscreen != MATCH_REPORT_SCREEEN) driver::Continue();
    }
    static short User() { return Game::GetCurrentUserClubID(); }
    static void GiveShirts() {
        for (int id : Club::GetPlayers(User())->players) {
            if (Player::GetSquadNo(id) == 0) Player::Get(id).SquadNo = Player::SetSquadNo(id);
        }
    }
    // A phone ends the program during the match: the career is as it was saved.
    static void LeaveDuring(const NextFixtureInfo& next) {
        static std::unique_ptr<Game> saved;
        UserMatch::stage = [](SeFixtureInfoData, std::function<void(const cMatch&)>) -> Routine {
            saved = std::make_unique<Game>(TheGame());
            co_return;
        };
        while (TheGame().CurrentDate <= next.date) driver::Continue();
        UserMatch::stage = {};
        Game::instance = std::move(saved);
    }
};

TEST_F(MatchdayOfUser, GoesFromScreenToScreen) {
    SignIn(R"({"Boosts": 0})"); // nobody is offered what he can't pay
    const auto [days, kickOff, match] = *TheGame().GetNextFixture(User());
    while (TheGame().CurrentDate < kickOff) driver::Continue();
    std::vector<int> screens;
    while (TheGame().CurrentDate == kickOff) {
        driver::Continue();
        screens.push_back(UI::g_currentscreen);
        EXPECT_NE(TheGame().GetNextFixture(User())->fixture == match, match->isPlayed);
    }
    EXPECT_EQ(screens, (std::vector{MATCHDAY_RESULTS_SCREEN, TACTICS_SCREEN, MATCH_PREVIEW_SCREEEN,
                                    MATCH_REPORT_SCREEEN, MATCHDAY_RESULTS_SCREEN}));
    EXPECT_EQ(TheGame().CurrentDate, kickOff.addHours(2));
    EXPECT_EQ(TheGame().ManagedClubProfile->GetAverageAttendance(), 0) << "it was a friendly";
    EXPECT_TRUE(TheGame().GetLastFixture(User())->fixture->isPlayed);
}

// As the Italian Super Cup, which follows the friendlies of its afternoon.
TEST_F(MatchdayOfUser, HisOwnMatchIsHisAlsoTwoHoursAfterOthers) {
    SignIn(R"({"Boosts": 0})");
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    const std::vector<short> league = LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(User()), 4);
    const FixtureRef others = TheGame().g_fixtures->Add({.clubId = {league[2], league[3]},
                                                         .countryid = TheGame().ManagedCountry,
                                                         .competitiontype = CONST_COMPETITION_TYPE_FRIENDLY});
    TheGame().g_season->Schedule.AddFixture(others, next.date.addHours(-2));
    bool isAsked = false;
    while (!next.fixture->isPlayed) {
        driver::Continue();
        isAsked = isAsked || UI::g_currentscreen == MATCH_PREVIEW_SCREEEN;
    }
    EXPECT_TRUE(others->isPlayed);
    EXPECT_TRUE(isAsked);
}

TEST_F(MatchdayOfUser, AMatchThatBreaksOffIsDrawn) {
    SignIn(R"({"Boosts": 0})");
    UserMatch::stage = [](SeFixtureInfoData, std::function<void(const cMatch&)>) -> Routine {
        co_await NextFrame();
        throw std::runtime_error("the picture is gone");
    };
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    while (TheGame().CurrentDate <= next.date) driver::Continue();
    UserMatch::stage = {};
    ASSERT_EQ(next.fixture->fixtureClubs.size(), 2);
    EXPECT_EQ(next.fixture->fixtureClubs[0].possession + next.fixture->fixtureClubs[1].possession, 100);
    EXPECT_TRUE(next.fixture->isPlayed);
}

// As the play-offs are that other leagues, which end in the same hour, have just set.
TEST_F(MatchdayOfUser, NoHourIsLeftOutWhenAMatchWasMovedDuringHis) {
    SignIn(R"({"Boosts": 0})");
    Schedule& schedule = TheGame().g_season->Schedule;
    UserMatch::stage = [&](SeFixtureInfoData, std::function<void(const cMatch&)>) -> Routine {
        const FixtureRef other = schedule.schedule.back().Fixtures.front();
        schedule.RemoveFixture(other, other->Time);
        schedule.AddFixture(other, other->Time);
        co_return;
    };
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    while (TheGame().CurrentDate <= next.date) driver::Continue();
    UserMatch::stage = {};
    EXPECT_GT(schedule.UnplayedScheduleDateForDisplay, TheGame().CurrentDate);
}

TEST_F(MatchdayOfUser, WhoeverIsInjuredMissesAMatchOnceThoughItBeginsAnew) {
    SignIn(R"({"Boosts": 0})");
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    next.fixture->competitiontype = CONST_COMPETITION_TYPE_LEAGUE; // friendlies aren't counted
    next.fixture->competitionid = Club::GetLeagueDataId(User());
    const int player = Club::GetPlayers(User())->players.back();
    TheGame().g_injuredPlayers->AddPlayerInjury(player, TheGame().CurrentDate, next.date.addDays(9), 100);
    TheGame().g_playerCareerStats[player] = {};
    LeaveDuring(next);
    while (TheGame().CurrentDate <= next.date) driver::Continue();
    EXPECT_EQ(PlayerCareerStats::GetCurrentSeasonStats(player).GetStat(StatType::NotAvail), 1);
}

// He may close the game on the match report.
TEST_F(MatchdayOfUser, RemindersAreAboutTheMatchToCome) {
    using namespace NotificationController;
    SignIn(R"({"Boosts": 0})");
    TheGame().managedClub[0].MatchdayType = MATCHDAY_ENGINE_QUICK;
    const std::vector<NextFixtureInfo> next = TheGame().GetNextFixtureMultiple(2, User());
    next[0].fixture->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    next[0].fixture->competitionid = Club::GetLeagueDataId(User());
    for (const int first : {TYPE_MATCH_FRIENDLY, TYPE_MATCH_FIRST_SEASON})
        ScheduleNotification(60, "", "Your first match is waiting!", first);
    while (UI::g_currentscreen != MATCH_REPORT_SCREEEN) driver::Continue();
    const std::string opponent = Club::GetName(Helpers::GetOpponentId(next[1].fixture, User()));
    const std::string reminder = Device::Notifications().at(TYPE_NEXT_MATCH + 1).text;
    EXPECT_NE(reminder.find(opponent), std::string::npos) << reminder << ", not " << opponent;
    for (const int first : {TYPE_MATCH_FRIENDLY, TYPE_MATCH_FIRST_SEASON})
        EXPECT_FALSE(Device::Notifications().contains(first));
}

TEST_F(MatchdayOfUser, RemindersKnowOfAFriendlyThatHeCancelsOrArranges) {
    const auto remindsOf = [](short club) {
        const std::string reminder =
            Device::Notifications().at(NotificationController::TYPE_NEXT_MATCH + 1).text;
        return reminder.find(Club::GetName(club)) != std::string::npos;
    };
    const std::vector<NextFixtureInfo> next = TheGame().GetNextFixtureMultiple(2, User());
    ASSERT_TRUE(Friendlies::Cancel(next[0].fixture));
    EXPECT_TRUE(remindsOf(Helpers::GetOpponentId(next[1].fixture, User())));
    const short guest = driver::StrongestClub("ESP");
    ASSERT_TRUE(Friendlies::Arrange(guest, next[0].date));
    EXPECT_TRUE(remindsOf(guest));
}

TEST_F(MatchdayOfUser, TheFirstFriendlyRemindsOfTheOpenWindow) {
    PlayFirstFriendly();
    EXPECT_TRUE(Device::Notifications().contains(NotificationController::TYPE_TRANSFER_WINDOW_CLOSING));
}

TEST_F(MatchdayOfUser, TheFirstFriendlyBetweenTwoWindowsRemindsOfNone) {
    const int home = Game::GetCurrentUserClubAssociation();
    const TransferWindowRec winter{
        .AssociationId = home, .StartDay = 1, .StartMonth = 1, .EndDay = 31, .EndMonth = 1};
    TheGame().transferInstance->transferWindowHandler.Initialise({winter});
    PlayFirstFriendly();
    EXPECT_FALSE(Device::Notifications().contains(NotificationController::TYPE_TRANSFER_WINDOW_CLOSING));
}

// Else the season of his old country would never end.
TEST_F(MatchdayOfUser, AMatchThatHeLeavesForAnotherClubIsPlayedWithoutHim) {
    SignIn(R"({"Boosts": 0})");
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    LeaveDuring(next);
    ASSERT_FALSE(next.fixture->isPlayed);
    TheGame().TakeJobOffer(LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(User()), 2).at(1));
    driver::PlayUntil(next.date.addDays(1));
    EXPECT_TRUE(next.fixture->isPlayed);
}

TEST_F(MatchdayOfUser, ExtraTimeCountsAsPlayed) {
    SignIn(R"({"Boosts": 0})");
    UserMatch::stage = [](SeFixtureInfoData input, std::function<void(const cMatch&)> over) -> Routine {
        input.seed = 1; // nobody scores, and nobody is sent off
        input.extraTime = true;
        CareerHost<HeadlessHost> host(input.seed);
        host.switches.shotsMiss = true;
        cMatch match(input, host);
        host.Play(match);
        over(match);
        co_return;
    };
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    while (TheGame().CurrentDate <= next.date) driver::Continue();
    UserMatch::stage = {};
    ASSERT_EQ(next.fixture->fixtureClubs.size(), 2);
    int toTheEnd = 0;
    for (const FixtureClub& side : next.fixture->fixtureClubs) {
        for (const FixturePlayer& player : side.playerData) {
            toTheEnd += player.timeFinished == 120;
            EXPECT_GE(player.TimePlayed(), 0) << "came on at " << player.timeStarted;
        }
    }
    EXPECT_EQ(toTheEnd, 22);
}

TEST_F(MatchdayOfUser, AWinCountsForAChallengeAtOnce) {
    SignIn(R"({"Boosts": 0})");
    Game::ChallengeMode = true;
    MainChallenge& challenge = TheGame().UsersChallenge->CurrentChallenge.emplace();
    challenge = {.SubType = ChallengeSubType::Trophies, .EndSeasonID = 2030, .Requirement = 9};
    challenge.OptionalChallenge = {
        {.Title = "challenge-optional-points", .Type = ChallengeOptional::LeaguePoints, .Requirement = 3}};
    EngineQuick::debugForceResults = DebugForceResults::WIN;
    TheGame().managedClub[0].MatchdayType = MATCHDAY_ENGINE_QUICK;
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    next.fixture->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    next.fixture->competitionid = Club::GetLeagueDataId(User());
    while (TheGame().CurrentDate <= next.date) driver::Continue();
    EXPECT_TRUE(TheGame().UsersChallenge->CurrentChallenge->OptionalChallenge[0].Completed);
    EngineQuick::debugForceResults = DebugForceResults::OFF;
    Game::ChallengeMode = false;
}

// For whoever tries something out: a match that he sees ends as he wants it, and he needn't see any.
TEST_F(MatchdayOfUser, EndsAsTheWorkshopSays) {
    SignIn(R"({"Boosts": 0})");
    static int shown;
    shown = 0;
    UserMatch::stage = [](SeFixtureInfoData input, std::function<void(const cMatch&)> over) -> Routine {
        ++shown;
        CareerHost<HeadlessHost> host(input.seed);
        cMatch match(input, host);
        host.Play(match);
        over(match);
        co_return;
    };
    const auto playNext = [](DebugForceResults wanted) {
        EngineQuick::debugForceResults = wanted;
        const NextFixtureInfo next = *TheGame().GetNextFixture(User());
        while (TheGame().CurrentDate <= next.date) driver::Continue();
        const int lead = next.fixture->homeScore() - next.fixture->awayScore();
        return next.fixture->homeClubId() == User() ? lead : -lead;
    };
    EXPECT_GT(playNext(DebugForceResults::WIN), 0);
    EXPECT_LT(playNext(DebugForceResults::LOSE), 0);
    EXPECT_EQ(playNext(DebugForceResults::DRAW), 0);
    EXPECT_EQ(shown, 3);
    using namespace UserManagerProfileController;
    EXPECT_EQ(GetManagerXP(), ExperienceOfWin) << "he learns from the match that he has won";
    TheGame().managedClub[0].MatchdayType = MATCHDAY_ENGINE_QUICK;
    EXPECT_GT(playNext(DebugForceResults::WIN), 0);
    EXPECT_EQ(shown, 3);
    EngineQuick::debugForceResults = DebugForceResults::OFF;
    UserMatch::stage = {};
}

TEST_F(MatchdayOfUser, HangsOnTheCareerAndNotOnWhoDrewBefore) {
    TheGame().DEBUG_TOOLS_PROCESSING = true;
    const DateTime kickOff = TheGame().GetNextFixture(User())->date;
    while (TheGame().CurrentDate < kickOff) driver::Continue();
    const Game before = TheGame();
    const auto play = [&](int career, int drawnBefore) {
        Game::instance = std::make_unique<Game>(before);
        TheGame().Seed = career;
        TheGame().Random.SetSeed(drawnBefore);
        while (TheGame().CurrentDate == kickOff) driver::Continue();
        const FixtureRef match = TheGame().GetLastFixture(User())->fixture;
        std::vector<int> story = {match->homeScore(), match->awayScore()};
        for (const GameEvent& card : match->yellow) story.insert(story.end(), {card.playerid, card.time});
        for (const Goal& goal : match->goal) story.insert(story.end(), {goal.playerid, goal.time});
        return story;
    };
    const std::vector<int> first = play(300, 200);
    EXPECT_EQ(play(300, 4711), first);
    EXPECT_NE(play(801, 200), first);
}

TEST_F(MatchdayOfUser, ThreeStartersCanBeMadeStronger) {
    Preferences::Set(PREFS_GAMES_PLAYED, 0); // nobody gets presents yet
    SignIn(R"({"Boosts": 5})");
    while (!TheGame().matchInHand->matchdayBoost.IsOffered) driver::Continue();
    ui::Element& dialog = ui::stage()["Modals/PreMatchBoost"];
    const std::array<MatchdayBoost::Option, 3>& options = TheGame().matchInHand->matchdayBoost.Options;
    std::set<int> players;
    for (const auto& option : options) players.insert(option.PlayerID);
    EXPECT_EQ(players.size(), 3);

    const int boosted = options[1].PlayerID, rating = Player::GetDisplayRating(boosted);
    ASSERT_TRUE(dialog["Players/1/ButtonBoost"].click());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(CustomerDataController::GetCurUserBoostAmount(), 3);
    EXPECT_FALSE(dialog["Players/1/ButtonVideo"].shown());
    EXPECT_EQ(MatchdayBoost::GetDisplayRating(boosted),
              std::min(99, rating + (rating + 19) / 20)); // 5 %, rounded up
    EXPECT_GT(MatchdayBoost::GetMatchRating(boosted), Player::Get(boosted).CacheRating);
    EXPECT_EQ(MatchdayBoost::GetDisplayRating(options[0].PlayerID),
              Player::GetDisplayRating(options[0].PlayerID));

    dialog["Continue"].click();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, MATCH_PREVIEW_SCREEEN);
    driver::Continue();
    EXPECT_FALSE(TheGame().matchInHand->matchdayBoost.IsOffered);
}

TEST_F(MatchdayOfUser, NeedsElevenFitPlayersWithShirts) {
    GiveShirts();
    std::array<int, 18>& lineUp = TheGame().managedClub[0].currentTactics.lineUp;
    ASSERT_TRUE(Matchday::ValidateTactics().success);

    const DateTime now = TheGame().CurrentDate;
    TheGame().g_injuredPlayers->Injuries[lineUp[5]] = {now, now.addDays(9)};
    EXPECT_EQ(Matchday::ValidateTactics().reason, Translation::GetText("tact-submit-inj-suspended-err"));
    Player::Get(lineUp[2]).SquadNo = 0;
    EXPECT_EQ(Matchday::ValidateTactics().reason, "squad-number-not-set");

    GiveShirts();
    lineUp[4] = 0;
    const Matchday::TacticsValid withAHole = Matchday::ValidateTactics();
    EXPECT_FALSE(withAHole.success);
    EXPECT_EQ(withAHole.reason, "");
    EXPECT_EQ(UI::g_currentscreen, SQUAD_LIST_SCREEN);
}

TEST_F(MatchdayOfUser, ASideIsFoundHoweverManyAreInjuredOrBanned) {
    const FixtureRef match = TheGame().GetNextFixture(User())->fixture;
    match->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    const Game before = TheGame();
    struct {
        int keepers, outfielders, injured, banned; // the squad, and who of its outfielders is away
        bool areKeepersBanned;
    } const squads[] = {
        {3, 20, 2, 4, false}, {3, 20, 0, 14, false}, {3, 20, 0, 20, true}, {2, 25, 0, 0, true}};
    for (const auto& squad : squads) {
        TheGame() = before;
        const DateTime now = TheGame().CurrentDate;
        int keepers = 0, others = 0;
        std::erase_if(Club::GetPlayers(User())->players, [&](int id) {
            const bool isKeeper = Player::Get(id).IsGoalKeeper();
            const int number = isKeeper ? keepers++ : others++;
            if (!isKeeper && number < squad.injured)
                TheGame().g_injuredPlayers->Injuries[id] = {now, now.addDays(60)};
            else if (isKeeper ? squad.areKeepersBanned : number < squad.injured + squad.banned)
                TheGame().g_association.at(match->countryid).MatchBan[id] = 2;
            return number >= (isKeeper ? squad.keepers : squad.outfielders);
        });
        TacticsController::AutoPickTeam();
        GiveShirts();
        EXPECT_TRUE(Matchday::ValidateTactics().success) << squad.banned;
        EXPECT_TRUE(Player::Get(TheGame().managedClub[0].currentTactics.lineUp[0]).IsGoalKeeper());
        EXPECT_EQ(std::ranges::count(TheGame().managedClub[0].messages, MessageID::Chairman_Signs_Player,
                                     &Message::TemplateID),
                  1);
    }
}

TEST_F(MatchdayOfUser, ARefusedSideAddsNoWayBackAndTheKeyAloneLeadsOn) {
    SignIn(R"({"Boosts": 0})");
    GiveShirts();
    const DateTime kickOff = TheGame().GetNextFixture(User())->date;
    while (TheGame().CurrentDate < kickOff) driver::Continue();
    while (UI::g_currentscreen != TACTICS_SCREEN) driver::Continue();
    const int injured = TheGame().managedClub[0].currentTactics.lineUp[5];
    TheGame().g_injuredPlayers->Injuries[injured] = {kickOff, kickOff.addDays(9)};

    const auto press = [](auto button) {
        button();
        Scheduler::RunUntilIdle();
    };
    for (int i = 0; i < 3; ++i) press(UI::ContinueButtonClick);
    EXPECT_EQ(UI::g_currentscreen, TACTICS_SCREEN);
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, MATCHDAY_RESULTS_SCREEN);

    const auto key = [] { ui::press(ui::Key::Continue); };
    press(key); // back to the tactics
    press(key); // is refused
    EXPECT_EQ(TheGame().managedClub[0].currentTactics.lineUp[5], injured);
    press(key); // picks another side
    EXPECT_EQ(UI::g_currentscreen, TACTICS_SCREEN);
    press(key);
    EXPECT_EQ(UI::g_currentscreen, MATCH_PREVIEW_SCREEEN);
}

TEST_F(MatchdayOfUser, NobodyInjuredPlaysWhoCameIntoTheSideAfterThePreview) {
    SignIn(R"({"Boosts": 0})");
    GiveShirts();
    while (UI::g_currentscreen != MATCH_PREVIEW_SCREEEN) driver::Continue();
    const NextFixtureInfo next = *TheGame().GetNextFixture(User());
    const int injured = TheGame().managedClub[0].currentTactics.lineUp[5];
    TheGame().g_injuredPlayers->Injuries[injured] = {next.date, next.date.addDays(9)};
    const auto press = [] {
        UI::ContinueButtonClick();
        Scheduler::RunUntilIdle();
    };
    press();
    EXPECT_EQ(UI::g_currentscreen, TACTICS_SCREEN);
    TheGame().g_injuredPlayers->Injuries.remove(injured); // another one plays
    press();
    EXPECT_EQ(UI::g_currentscreen, MATCH_PREVIEW_SCREEEN);
    EXPECT_FALSE(next.fixture->isPlayed);
}

TEST_F(MatchdayOfUser, TheBoardSpeaksUpAboutSurprises) {
    ChosenLeague& league = *TheGame().g_season->GetLeague(Club::GetLeagueDataId(User()));
    FixtureRef match;
    for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            const bool ours =
                fixture->competitiontype == CONST_COMPETITION_TYPE_LEAGUE && fixture->homeClubId() == User();
            if (ours && !match) match = fixture;
        }
    }
    const auto reactionTo = [&](int ourPlace, int theirPlace, int goals, int against) {
        const auto stand = [&](short club, int place) {
            const int at = league.GetLeaguePositionOfClub(club) - 1;
            std::swap(league.ClubIX[at], league.ClubIX[place - 1]);
        };
        stand(match->homeClubId(), ourPlace);
        stand(match->awayClubId(), theirPlace);
        std::optional<MessageID> reaction;
        Messages::onCreate = [&](const Message& message) { reaction = message.TemplateID; };
        Play(match, goals, against);
        Matchday::AddFixtureClubMessages(match, match->Time);
        Messages::onCreate = {};
        return reaction;
    };
    EXPECT_EQ(reactionTo(10, 2, 1, 0), std::nullopt); // on the opening day the table tells nothing
    league.GamesPld.fill(10);
    EXPECT_EQ(reactionTo(10, 2, 1, 0), MessageID::Board_Happy_With_Result);
    EXPECT_EQ(reactionTo(10, 2, 1, 0), std::nullopt); // once
    EXPECT_EQ(reactionTo(9, 2, 1, 0), std::nullopt);
    EXPECT_EQ(reactionTo(10, 2, 0, 1), std::nullopt);
    EXPECT_EQ(reactionTo(2, 10, 0, 1), MessageID::Board_Unhappy_With_Result);
}

TEST_F(MatchdayOfUser, LeavesASquadThatCanPlayAgain) {
    const DateTime now = TheGame().CurrentDate;
    const std::vector<int> squad = Club::GetPlayers(User())->players;
    for (int id : squad) TheGame().g_injuredPlayers->Injuries[id] = {now, now.addDays(9)};
    const int seed = TheGame().Random.GetSeed();
    Matchday::CheckManagedPlayerAvailability({});
    EXPECT_EQ(TheGame().Random.GetSeed(), seed);
    int keepers = 0, others = 0;
    for (int id : Club::GetPlayers(User())->players) {
        if (!Player::IsInjured(id)) ++(Player::Get(id).IsGoalKeeper() ? keepers : others);
    }
    EXPECT_EQ(keepers, 1);
    EXPECT_EQ(others, 18);
}

} // namespace
