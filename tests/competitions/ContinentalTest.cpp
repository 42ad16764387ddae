#include "competitions/FixtureHelper.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/continental/ContinentalStages.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/GameLoopController.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "support/BegunCareer.h"
#include "world/Club.h"
#include "world/Economy.h"

#include <map>
#include <set>

namespace {

class Continent : public BegunCareer {
  protected:
    using BegunCareer::BegunCareer;

    static ContinentalComp& Find(int id) { return TheGame().g_continentalCompetitions.at(id); }

    static void Finish(FixtureRef match, int home, int away, std::array<std::int8_t, 2> penalty = {-1, -1}) {
        Play(match, home, away, penalty);
        ContinentalComp::PostFixture(match, match->Time);
    }
    static void Finish(const Turn& turn, int home, int away) {
        for (FixtureRef match : std::vector(turn.Fixtures)) Finish(match, home, away);
    }
    // The clubs of a group finish in the order in which it lists them.
    static void FinishGroups(int id) {
        const std::vector<CupGroup> groups = Find(id).groups;
        for (const CupGroup& group : groups) {
            const auto place = [&](short club) {
                return static_cast<int>(std::ranges::find(group.clubid, club) - group.clubid.begin());
            };
            for (const Turn& turn : group.turns) {
                for (FixtureRef match : turn.Fixtures)
                    Finish(match, place(match->awayClubId()), place(match->homeClubId()));
            }
        }
    }
    static void ExpectLetterForThird(int id, const std::string& text) {
        for (CupGroup& group : Find(id).groups) { // they end in this order
            const auto user = std::ranges::find(group.clubid, Game::GetCurrentUserClubID());
            if (user != group.clubid.end()) std::iter_swap(user, group.clubid.begin() + 2);
        }
        FinishGroups(id);
        EXPECT_EQ(Game::CurrentManagedClub().messages.back().Wording.Lines, std::vector{text});
    }
};

class Europe : public Continent {
  protected:
    Europe() : Continent("ENG") {}
};
class Greece : public Continent { // whose first club plays qualifiers in July
  protected:
    Greece() : Continent("GRE") {}
};
class Asia : public Continent {
  protected:
    Asia() : Continent("CHN") {}
};
class Americas : public Continent {
  protected:
    Americas() : Continent("BRA") {}
};

TEST_F(Americas, GroupsMeetTwiceAndKeepCountrymenApart) {
    const ContinentalComp& competition = Find(CopaLibertadores);
    ASSERT_EQ(competition.groups.size(), 8U);
    std::set<short> all;
    int countrymen = 0;
    for (const CupGroup& group : competition.groups) {
        std::map<std::pair<short, short>, int> meetings;
        std::set<int> countries;
        for (const Turn& turn : group.turns) {
            EXPECT_EQ(turn.NumFixtures(), 2);
            for (FixtureRef match : turn.Fixtures) ++meetings[{match->homeClubId(), match->awayClubId()}];
        }
        EXPECT_EQ(meetings.size(), 12U); // each at home once
        for (short club : group.clubid) countries.insert(Club::GetAssociationID(club));
        countrymen += 4 - static_cast<int>(countries.size());
        all.insert(group.clubid.begin(), group.clubid.end());
    }
    EXPECT_EQ(all.size(), 32U);
    EXPECT_LE(countrymen, 2); // only where the last ones find no other group
}

TEST_F(Asia, WinnersMeetTheSecondOfTheNeighbourGroup) {
    const ContinentalComp& competition = Find(AfcChampionsLeague);
    FinishGroups(AfcChampionsLeague);
    ASSERT_EQ(competition.Status, ContinentalCompStatus::GroupStageComplete);
    ContinentalComp::ProgressCompetitionIfRequired();
    ASSERT_EQ(competition.Status, ContinentalCompStatus::CupStage);

    const Turn &first = competition.cup.Turns.at(0), &second = competition.cup.Turns.at(1);
    ASSERT_EQ(first.NumFixtures(), 4);
    for (int group = 0; group < 4; ++group) {
        EXPECT_EQ(first.Fixtures[group]->homeClubId(), competition.groups[group].clubid[1]);
        EXPECT_EQ(first.Fixtures[group]->awayClubId(), competition.groups[group ^ 1].clubid[0]);
        EXPECT_EQ(second.Fixtures[group]->homeClubId(), first.Fixtures[group]->awayClubId());
    }
    EXPECT_EQ(first.Date, DateTime(2020, 8, 11, 20));
    EXPECT_EQ(second.Date, DateTime(2020, 8, 25, 20));
}

TEST_F(Asia, TheFinalIsOnNeitherClubsGround) {
    constexpr int neutral = 1;
    ContinentalComp& competition = Find(AfcChampionsLeague);
    FinishGroups(AfcChampionsLeague);
    ContinentalComp::ProgressCompetitionIfRequired();
    for (int turn : {0, 2}) {
        competition.stadiums = {neutral};
        for (FixtureRef match : competition.cup.Turns.at(turn).Fixtures) // who wins the first leg goes on
            competition.stadiums.insert(competition.stadiums.begin(), 5,
                                        Club::GetStadiumDataID(match->homeClubId()));
        Finish(competition.cup.Turns.at(turn), 1, 0);
        Finish(competition.cup.Turns.at(turn + 1), 0, 0);
        TheGame().CurrentDate = TheGame().CurrentDate.addDays(3);
        ContinentalComp::ProgressCompetitionIfRequired();
    }
    const FixtureRef final = competition.cup.Turns.at(4).Fixtures.at(0);
    EXPECT_TRUE(final->finalCompetitionFixture);
    EXPECT_EQ(final->stadiumid, neutral);
}

TEST_F(Asia, TheManagerHearsOfEveryRound) {
    const short user = Game::GetCurrentUserClubID();
    ContinentalComp& competition = Find(AfcChampionsLeague);
    const auto heard = [] { return Game::CurrentManagedClub().messages.back().TemplateID; };
    for (CupGroup& group : competition.groups) // he wins his
        std::ranges::stable_partition(group.clubid, [&](short club) { return club == user; });
    FinishGroups(AfcChampionsLeague);
    EXPECT_EQ(heard(), MessageID::Conti_Group_Finished);
    ContinentalComp::ProgressCompetitionIfRequired();
    EXPECT_EQ(heard(), MessageID::Cup_Drawn);
    Finish(competition.cup.Turns.at(0), 0, 0);
    Finish(competition.cup.Turns.at(1), 0, 1); // who won a group is at home
    EXPECT_EQ(heard(), MessageID::Cup_Knocked_Out);
}

TEST_F(Asia, ARoundPaysTheSameWhetherOthersHavePlayedOrNot) {
    const short user = Game::GetCurrentUserClubID();
    for (CupGroup& group : Find(AfcChampionsLeague).groups)
        std::ranges::stable_partition(group.clubid, [&](short club) { return club == user; });
    const double had = Game::CurrentManagedClub().Balance;
    FinishGroups(AfcChampionsLeague);
    EXPECT_EQ(Game::CurrentManagedClub().Balance - had, 77'000 + 6 * 38'500) << "for the group and each win";
    ContinentalComp::ProgressCompetitionIfRequired();
    const Game before = TheGame();
    const auto prizeOf = [&](bool isLast, int turn) { // two legs that the manager wins
        std::array<Turn, 2> legs = {Find(AfcChampionsLeague).cup.Turns.at(turn),
                                    Find(AfcChampionsLeague).cup.Turns.at(turn + 1)};
        const double balance = Game::CurrentManagedClub().Balance;
        for (Turn& leg : legs) {
            std::ranges::stable_partition(leg.Fixtures,
                                          [&](FixtureRef match) { return match->IsForClub(user) != isLast; });
            for (FixtureRef match : leg.Fixtures) {
                const bool userIsGuest = match->awayClubId() == user;
                Finish(match, !userIsGuest, userIsGuest);
            }
        }
        TheGame().CurrentDate = TheGame().CurrentDate.addDays(3);
        ContinentalComp::ProgressCompetitionIfRequired();
        return Game::CurrentManagedClub().Balance - balance;
    };
    for (const bool isLast : {false, true}) {
        TheGame() = before;
        EXPECT_EQ(prizeOf(isLast, 0), 115'500) << "quarter-final, last: " << isLast;
        EXPECT_EQ(prizeOf(isLast, 2), 192'500) << "semi-final, last: " << isLast;
    }
}

TEST_F(Asia, TiesAreDecidedByGoalsAwayGoalsAndPenalties) {
    FinishGroups(AfcChampionsLeague);
    ContinentalComp::ProgressCompetitionIfRequired();
    const Cup& cup = Find(AfcChampionsLeague).cup;
    struct Case {
        std::array<int, 2> first, second; // home goals first
        std::array<std::int8_t, 2> penalty;
        bool firstHostGoesOn;
        bool levelAfterGoals;
    };
    const Case cases[] = {{{1, 0}, {0, 0}, {-1, -1}, true, false},
                          {{1, 0}, {2, 1}, {-1, -1}, true, false},
                          {{2, 1}, {2, 1}, {5, 4}, false, true},
                          {{1, 1}, {1, 1}, {2, 4}, true, true}};
    for (int tie = 0; tie < 4; ++tie) {
        const Case& goals = cases[tie];
        const FixtureRef first = cup.Turns[0].Fixtures[tie], second = cup.Turns[1].Fixtures[tie];
        EXPECT_FALSE(FixtureHelper(first).GoesToPenaltiesIfTied());
        Finish(first, goals.first[0], goals.first[1]);
        EXPECT_TRUE(FixtureHelper(second).GoesToPenaltiesIfTied());
        Finish(second, goals.second[0], goals.second[1], goals.penalty);
        EXPECT_EQ(std::ranges::count(cup.InCup, first->homeClubId()), goals.firstHostGoesOn) << tie;
        EXPECT_NE(std::ranges::count(cup.InCup, first->awayClubId()), goals.firstHostGoesOn) << tie;
        EXPECT_EQ(ContinentalComp::IsContinentalSecondLeg(second).penaltiesRequired, goals.levelAfterGoals);
    }
    EXPECT_EQ(Find(AfcChampionsLeague).Status, ContinentalCompStatus::AwaitingCupDraw);
}

TEST_F(Europe, WhoLosesAQualifierGoesOnInTheSecondCompetition) {
    const ContinentalComp &first = Find(UefaChampionsLeague), &second = Find(UefaEuropaLeague);
    const auto play = [](const ContinentalComp& competition, int turn) {
        Finish(competition.qualifiers.Turns.at(turn), 1, 0);
        Finish(competition.qualifiers.Turns.at(turn + 1), 0, 0);
    };
    EXPECT_EQ(second.clubs.size(), 17U);
    for (const ContinentalComp* competition : {&first, &second}) play(*competition, 0);
    ContinentalComp::ProgressCompetitionIfRequired();
    EXPECT_EQ(first.qualifiers.InCup.size(), 12U);
    EXPECT_EQ(second.qualifiers.InCup.size(), 30U);
    for (const ContinentalComp* competition : {&first, &second}) {
        play(*competition, 2);
        EXPECT_EQ(competition->Status, ContinentalCompStatus::GroupStage);
    }
    EXPECT_EQ(first.groups.size(), 8U);
    EXPECT_EQ(second.groups.size(), 12U);
    const short loser = first.qualifiers.Turns[0].Fixtures[0]->awayClubId();
    EXPECT_FALSE(first.IsIn(loser));
    EXPECT_EQ(first.GetStageOf(loser), ContinentalStage::Qualifiers);
    EXPECT_TRUE(second.IsIn(loser));

    FinishGroups(UefaChampionsLeague);
    FinishGroups(UefaEuropaLeague);
    ContinentalComp::ProgressCompetitionIfRequired();
    const short third = first.groups[0].clubid[2];
    EXPECT_FALSE(first.IsIn(third));
    EXPECT_EQ(first.GetStageOf(third), ContinentalStage::GroupStage);
    EXPECT_TRUE(second.IsIn(third));
    EXPECT_EQ(second.GetStageOf(third), ContinentalStage::RoundOf32);
}

TEST_F(Europe, TheSeasonIsOverWithTheLastMatchOfTheUser) {
    Game& game = TheGame();
    ContinentalComp& competition = Find(UefaChampionsLeague);
    const short user = Game::GetCurrentUserClubID();
    for (auto&& [id, each] : game.g_continentalCompetitions) each.Status = ContinentalCompStatus::CupStage;
    competition.cup.InCup = {user, 1, 2};
    game.ScheduleMessage({MessageID::Season_Finished, {}, game.CurrentDate});
    const auto letters = [] {
        return std::ranges::count(Game::CurrentManagedClub().messages, MessageID::Season_Finished,
                                  &Message::TemplateID);
    };
    for (const bool isOut : {false, true}) {
        if (isOut) competition.cup.InCup = {1, 2};
        game.sendScheduledMessages();
        EXPECT_EQ(letters(), isOut);
    }
}

// The evening of the second legs draws for the others.
TEST_F(Europe, WhoHasComeThroughTheFirstRoundSeesTheNextDraw) {
    const short user = Game::GetCurrentUserClubID();
    GameLoopController& loop = GameLoopController::Instance;
    for (const bool isThrough : {true, false}) {
        ContinentalComp& competition = Find(isThrough ? UefaChampionsLeague : UefaEuropaLeague);
        Finish(competition.qualifiers.Turns.at(0), 1, 0);
        Finish(competition.qualifiers.Turns.at(1), 0, 0);
        if (isThrough) competition.qualifiers.InCup.front() = user;
        loop = {};
        ContinentalComp::ProgressCompetitionIfRequired();
        EXPECT_EQ(competition.qualifiers.Turns.size(), isThrough ? 2U : 4U);
        ContinentalComp::DrawNextRoundIfDueDayArrived();
        EXPECT_EQ(competition.qualifiers.Turns.size(), 4U);
        EXPECT_EQ(loop.IsPaused(), isThrough);
    }
}

TEST_F(Europe, ThePlayOffsForTheGroupsAreDrawnAnewEveryYear) {
    const Game before = TheGame();
    std::set<std::vector<std::array<short, 2>>> draws;
    for (const char* season : {"2020/2021", "2021/2022"}) {
        TheGame() = before;
        ContinentalComp& competition = Find(UefaEuropaLeague);
        competition.SeasonID = season;
        for (int leg : {0, 1}) Finish(competition.qualifiers.Turns.at(leg), 1 - leg, 0);
        ContinentalComp::ProgressCompetitionIfRequired();
        std::vector<std::array<short, 2>> ties;
        for (FixtureRef match : competition.qualifiers.Turns.at(2).Fixtures) ties.push_back(match->clubId);
        draws.insert(ties);
    }
    EXPECT_EQ(draws.size(), 2U);
}

TEST_F(Americas, ACupWithoutGroupsIsDrawnAnewEveryYear) {
    ContinentalComp& competition = Find(CopaSudamerica);
    competition.clubs = Find(CopaLibertadores).clubs;
    std::set<std::vector<short>> draws;
    for (const char* season : {"2020/2021", "2021/2022"}) {
        ContinentalStages::CreateKnockoutCup(competition, season);
        draws.insert(competition.cup.InCup);
    }
    EXPECT_EQ(draws.size(), 2U);
}

TEST_F(Asia, TheSemiFinalsAreDrawnAnewEveryYear) {
    const Game before = TheGame();
    std::set<std::vector<short>> draws;
    for (int season = 2020; season < 2030; ++season) {
        TheGame() = before;
        ContinentalComp& competition = Find(AfcChampionsLeague);
        competition.SeasonID = std::to_string(season);
        FinishGroups(AfcChampionsLeague);
        ContinentalComp::ProgressCompetitionIfRequired();
        for (int leg : {0, 1}) Finish(competition.cup.Turns.at(leg), 1 - leg, 0);
        ContinentalComp::ProgressCompetitionIfRequired();
        draws.insert(competition.cup.InCup);
    }
    EXPECT_GT(draws.size(), 2U) << "some may be alike";
}

TEST_F(Asia, GroupsThatCantBeDrawnAreAFault) {
    ContinentalComp& competition = Find(AfcChampionsLeague);
    const bool& success = GameHealthCheck::state.ContinentalGroupStageSuccess[AfcChampionsLeague];
    for (const bool isWhole : {true, false}) {
        if (!isWhole) competition.clubs.pop_back();
        ContinentalStages::CreateGroups(competition, TheGame().g_season->SeasonID);
        EXPECT_EQ(success, isWhole);
    }
}

TEST_F(Europe, TheThirdOfAGroupHearsThatHeGoesOnInTheSecondCompetition) {
    ContinentalComp& competition = Find(UefaChampionsLeague);
    for (int turn : {0, 2}) {
        Finish(competition.qualifiers.Turns.at(turn), 1, 0);
        Finish(competition.qualifiers.Turns.at(turn + 1), 0, 0);
        ContinentalComp::ProgressCompetitionIfRequired();
    }
    ExpectLetterForThird(UefaChampionsLeague, "mail-conti-group-third-text");
}

TEST_F(Americas, TheThirdOfAGroupGoesOnInTheSecondCompetition) {
    ExpectLetterForThird(CopaLibertadores, "mail-conti-group-third-text");
    ContinentalComp::ProgressCompetitionIfRequired();
    EXPECT_TRUE(Find(CopaSudamerica).IsIn(Game::GetCurrentUserClubID()));
}

TEST_F(Asia, TheThirdOfAGroupIsOut) {
    ExpectLetterForThird(AfcChampionsLeague, "mail-conti-group-out-text");
}

TEST_F(Europe, ThePlayOffForTheGroupsIsNoQuarterFinal) {
    ContinentalComp& competition = Find(UefaChampionsLeague);
    Finish(competition.qualifiers.Turns.at(0), 1, 0);
    Finish(competition.qualifiers.Turns.at(1), 0, 0);
    competition.qualifiers.InCup.front() = Game::GetCurrentUserClubID();
    ContinentalComp::DrawNextRoundIfDueDayArrived();
    ASSERT_EQ(competition.Status, ContinentalCompStatus::PlayOffs);
    const Message& letter = Game::CurrentManagedClub().messages.back();
    EXPECT_EQ(letter.TemplateID, MessageID::Cup_Drawn);
    EXPECT_EQ(letter.Wording.Title, "mail-cup-drawn-title-4") << letter.title;
}

TEST_F(Greece, WhoLosesAQualifierReadsThatHeGoesOnInTheSecondCompetition) {
    const short club = Game::GetCurrentUserClubID();
    for (const Turn& leg : std::vector(Find(UefaChampionsLeague).qualifiers.Turns)) {
        for (FixtureRef match : leg.Fixtures)
            Finish(match, match->awayClubId() == club, match->homeClubId() == club);
    }
    EXPECT_TRUE(std::ranges::count(Find(UefaEuropaLeague).clubs, club));
    const Message& letter = Game::CurrentManagedClub().messages.back();
    EXPECT_EQ(letter.Wording.Lines, std::vector<std::string>{"mail-cup-knocked-out-text-2"});
}

TEST_F(Greece, ALetterAboutACupMatchNamesTheDayOnWhichItIsPlayed) {
    TheGame().g_season->Schedule.KeepMatchesApart(); // as in many a night to come
    int letters = 0;
    for (const Message& letter : Game::CurrentManagedClub().messages) {
        if (letter.TemplateID != MessageID::Cup_Drawn) continue;
        ++letters;
        EXPECT_TRUE(Messages::GetFixture(letter.Match.MessageFixture)) << letter.Text;
    }
    EXPECT_GT(letters, 1) << "one from the continent, others at home";
}

TEST_F(Greece, WhoMayStillPlayForTheGroupsHasTimeForIt) {
    const ContinentalComp& competition = TheGame().g_continentalCompetitions.at(UefaChampionsLeague);
    const short club = Game::GetCurrentUserClubID();
    ASSERT_TRUE(std::ranges::count(competition.qualifiers.InCup, club));
    for (int leg : {0, 1}) {
        const DateTime evening = ContinentalStages::RoundDate(competition.qualifiersConfig.at(1), leg);
        for (int days = -2; days <= 2; ++days)
            EXPECT_FALSE(TheGame().g_season->Schedule.GetFixtureForClubOnDate(evening.addDays(days), club))
                << leg << " " << days;
    }
}

TEST_F(Greece, TheListOfFixturesNamesTheDaysOnWhichTheyArePlayed) {
    TheGame().g_season->Schedule.KeepMatchesApart();
    const auto& letters = Game::CurrentManagedClub().messages;
    const auto list = std::ranges::find(letters, MessageID::Fixture_List_Published, &Message::TemplateID);
    ASSERT_NE(list, letters.end());
    EXPECT_GT(list->Matches.size(), 1u);
    for (const MatchMessage& match : list->Matches) {
        const DateTime day = match.MessageImportantFixture.Date;
        EXPECT_TRUE(Game::ClubHasUnplayedMatchOnDate(Game::GetCurrentUserClubID(), day))
            << match.MessageImportantFixture.Opponent;
    }
}

TEST_F(Greece, TheLetterBeforeTheSeasonNamesTheDayToWhichItsFirstMatchWasMoved) {
    Schedule& schedule = TheGame().g_season->Schedule;
    const short club = Game::GetCurrentUserClubID();
    const DateTime planned = Season::GetFirstFixtureDetails(club)->Date, moved = planned.addDays(1);
    const FixtureRef match =
        TheGame().GetNextFixture(club, Constants::CONST_COMPETITION_TYPE_LEAGUE)->fixture;
    schedule.RemoveFixture(match, planned);
    schedule.AddFixture(match, moved);
    TheGame().CurrentDate = planned.addDays(-7);
    TheGame().sendScheduledMessages();
    const Message& letter = Game::CurrentManagedClub().messages.back();
    ASSERT_EQ(letter.TemplateID, MessageID::Season_Starting_Soon);
    EXPECT_EQ(letter.Club.MessageDate, moved);
}

TEST_F(Greece, WhoMustQualifyExpectsLessThanWhoIsInTheGroups) {
    ContinentalComp& competition = Find(UefaChampionsLeague);
    const short club = Game::GetCurrentUserClubID();
    const auto expected = [&](ContinentalCompStatus status) {
        competition.Status = status;
        return Economy::GetExpectedCupPrizes();
    };
    const double elsewhere = expected(ContinentalCompStatus::CupStage); // he isn't in it
    competition.qualifiers.InCup = {club};
    const double fromFirstRound = expected(ContinentalCompStatus::Qualifiers) - elsewhere;
    competition.playoffAutoQualifyClubs = std::exchange(competition.qualifiers.InCup, {});
    const double fromPlayOff = expected(ContinentalCompStatus::Qualifiers) - elsewhere;
    competition.clubs.push_back(club);
    const double inTheGroups = expected(ContinentalCompStatus::Qualifiers) - elsewhere;
    EXPECT_GT(fromFirstRound, 0);
    EXPECT_DOUBLE_EQ(fromPlayOff, 2 * fromFirstRound);
    EXPECT_DOUBLE_EQ(inTheGroups, 4 * fromFirstRound);
}

TEST_F(Europe, EverySemiFinalOfTheWorldHasAWinner) {
    TheGame().CurrentDate = DateTime(2020, 9, 1, 20);
    ContinentalComp::ProgressCompetitionIfRequired();
    const ContinentalComp& competition = Find(ClubWorldCup);
    ASSERT_EQ(competition.Status, ContinentalCompStatus::WorldSemiStage);
    const std::vector<FixtureRef> semiFinals = competition.cup.Turns[0].Fixtures;
    EXPECT_TRUE(FixtureHelper(semiFinals[0]).GoesToPenaltiesIfTied());
    Finish(semiFinals[0], 1, 1, {3, 4});
    Finish(semiFinals[1], 2, 0);

    const FixtureRef final = competition.cup.Turns.at(1).Fixtures.at(0);
    EXPECT_EQ(final->homeClubId(), semiFinals[0]->awayClubId());
    EXPECT_EQ(final->awayClubId(), semiFinals[1]->homeClubId());
    EXPECT_EQ(final->Time, semiFinals[0]->Time.addDays(2));
    Finish(final, 0, 1);
    EXPECT_EQ(competition.Honours.get(2020), final->awayClubId());
    EXPECT_EQ(ContinentalComp::GetWinnerFromSeason(ClubWorldCup, "2020/2021"), final->awayClubId());
}

} // namespace
