// Three years of a manager who wins or loses as the test wants it. What becomes of his club, what he reads of
// it and what stands in the books then follows from the rules alone, whatever the dice say.
#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "competitions/matchday/EngineQuick.h"
#include "core/CompetitionConstants.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "support/BegunCareer.h"
#include "world/Accounts.h"
#include "world/LeagueData.h"

#include <map>
#include <set>

using namespace Constants;

namespace {

using Competition = std::pair<int, int>; // type and id

class ManagersYears : public BegunCareer {
  protected:
    struct Year {
        int end;                     // of the season
        bool winsAtHome, winsAbroad; // every match
        Game summer = {};            // when all is played
        std::vector<Message> letters = {};
        std::set<int> placesInSummer = {};

        bool Wins(Competition competition) const {
            return competition.first == CONST_COMPETITION_TYPE_CONTINENTAL ? winsAbroad : winsAtHome;
        }
        std::ptrdiff_t Count(MessageID letter) const {
            return std::ranges::count(letters, letter, &Message::TemplateID);
        }
    };
    const std::vector<Year>& years;

    ManagersYears() : BegunCareer("ENG"), years(Lived()) {}

    static short User() { return Game::GetCurrentUserClubID(); }

    static std::set<Competition> Played() {
        std::set<Competition> played;
        for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
            for (FixtureRef match : set.Fixtures) {
                if (match->IsForClub(User()) && match->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY)
                    played.emplace(match->competitiontype, match->competitionid);
            }
        }
        return played;
    }

  private:
    // The champion goes down, though he wins abroad, and comes up again at once.
    static const std::vector<Year>& Lived() {
        static const std::vector<Year> lived = [] {
            std::vector<Year> all = {{2021, true, true}, {2022, false, true}, {2023, true, false}};
            for (Year& year : all) Live(year);
            return all;
        }();
        return lived;
    }

    static void Live(Year& year) {
        Messages::onCreate = [&](const Message& letter) { year.letters.push_back(letter); };
        driver::PlayUntil(DateTime(year.end - 1, 7, 2));
        TheGame().ManagedClubProfile->CurrentClubConfidence.BoardHighlights.clear(); // of the last year
        while (TheGame().CurrentDate < DateTime(year.end, 6, 25)) {
            const auto next = TheGame().GetNextFixture(User());
            const bool isAbroad =
                next && next->fixture->competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL;
            const bool wins = isAbroad ? year.winsAbroad : year.winsAtHome;
            EngineQuick::debugForceResults = wins ? DebugForceResults::WIN : DebugForceResults::LOSE;
            driver::Continue();
            if (Season::IsBetweenSeasons()) year.placesInSummer.insert(LeagueList::GetLeaguePosition(User()));
        }
        EngineQuick::debugForceResults = DebugForceResults::OFF;
        Messages::onCreate = {};
        year.summer = TheGame();
    }
};

} // namespace

TEST_F(ManagersYears, EachCupEndsWithOneLetterThatTellsHowItEnded) {
    const std::map<MessageID, bool> endings = {
        {MessageID::Cup_Final_Won, true},        {MessageID::Conti_Cup_Final_Won, true},
        {MessageID::Cup_Knocked_Out, false},     {MessageID::Cup_Final_Lost, false},
        {MessageID::CWC_Semi_Final_Lost, false}, {MessageID::CWC_Final_Lost, false}};
    for (const Year& year : years) {
        TheGame() = year.summer;
        std::multimap<Competition, bool> played, told;
        for (const Competition& competition : Played()) {
            if (competition.first != CONST_COMPETITION_TYPE_LEAGUE)
                played.emplace(competition, year.Wins(competition));
        }
        for (const Message& letter : year.letters) {
            const MessageFixture& match = letter.Match.MessageFixture;
            if (const auto ending = endings.find(letter.TemplateID); ending != endings.end())
                told.emplace(Competition(match.competitiontype, match.competitionid), ending->second);
            if (letter.Wording.Lines == std::vector<std::string>{"mail-conti-group-out-text"})
                told.emplace(Competition(letter.Club.CompetitionType, letter.Club.CompetitionID), false);
        }
        EXPECT_EQ(told, played) << year.end;
    }
    EXPECT_EQ(years[1].Count(MessageID::CWC_Final_Won), 1);
}

TEST_F(ManagersYears, LettersNameWhomHeMeets) {
    for (const Year& year : years) {
        TheGame() = year.summer;
        std::set<short> met;
        for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
            for (FixtureRef match : set.Fixtures) {
                if (match->IsForClub(User())) met.insert(match->clubId[match->homeClubId() == User()]);
            }
        }
        int named = 0;
        for (const Message& letter : year.letters) {
            std::vector<short> opponents = letter.Club.ClubIDs;
            if (letter.TemplateID == MessageID::CWC_Draw
                || letter.TemplateID == MessageID::Season_Starting_Soon)
                opponents = {letter.Club.ClubId2};
            else if (letter.TemplateID != MessageID::Conti_Group_Drawn)
                continue;
            for (short club : opponents) EXPECT_TRUE(met.contains(club)) << letter.Text;
            named += static_cast<int>(opponents.size());
        }
        EXPECT_GE(named, 4) << "one in the league, three in the group";
    }
}

TEST_F(ManagersYears, WhatHeWinsStandsInTheHonoursAndInHisCabinet) {
    std::map<int, int> won; // by type
    for (const Year& year : years) {
        TheGame() = year.summer;
        for (const Competition& competition : Played()) {
            const auto& [type, id] = competition;
            const Dictionary<short, short>& honours =
                type == CONST_COMPETITION_TYPE_LEAGUE ? LeagueData::GetLeagueData(id).Honours
                : type == CONST_COMPETITION_TYPE_CUP  ? TheGame().g_CupData.at(id).Honours
                                                      : TheGame().g_continentalCompetitions.at(id).Honours;
            EXPECT_EQ(honours.last().second == User(), year.Wins(competition)) << year.end << ": " << id;
            won[type] += year.Wins(competition);
        }
        EXPECT_EQ(TheGame().NumLeaguesWonThisSave, won[CONST_COMPETITION_TYPE_LEAGUE]);
        EXPECT_EQ(TheGame().NumCupsWonThisSave, won[CONST_COMPETITION_TYPE_CUP]);
        EXPECT_EQ(TheGame().ManagedClubProfile->GetTotalTrophiesEarned(User()),
                  won[CONST_COMPETITION_TYPE_LEAGUE] + won[CONST_COMPETITION_TYPE_CUP]
                      + won[CONST_COMPETITION_TYPE_CONTINENTAL]);
    }
}

// Though he has gone down in the meantime
TEST_F(ManagersYears, WhoWinsAbroadDefendsHisTitleAndPlaysForTheWorlds) {
    for (const int year : {1, 2}) {
        TheGame() = years[year].summer;
        const std::set<Competition> played = Played();
        for (const int id : {UefaChampionsLeague, UefaSuperCup, ClubWorldCup})
            EXPECT_TRUE(played.contains({CONST_COMPETITION_TYPE_CONTINENTAL, id})) << year << ": " << id;
        EXPECT_EQ(years[year].Count(MessageID::CWC_Schedule), 1);
    }
}

TEST_F(ManagersYears, HeGoesDownAndUpAndReadsItOnce) {
    struct {
        int division, place, down, up;
    } const expected[] = {{1, 1, 0, 0}, {1, 20, 1, 0}, {2, 1, 0, 1}};
    for (std::size_t i = 0; i < years.size(); ++i) {
        const Year& year = years[i];
        TheGame() = year.summer;
        const auto& [division, place, down, up] = expected[i];
        EXPECT_EQ(LeagueData::GetDivision(Club::GetLeagueDataId(User())), division);
        EXPECT_EQ(year.placesInSummer, std::set{place}) << "until the new season begins";
        EXPECT_EQ(year.Count(MessageID::Comps_Relegated), down);
        EXPECT_EQ(year.Count(MessageID::Comps_Promoted), up);
        EXPECT_EQ(year.Count(MessageID::Season_Finished), 1);
    }
    EXPECT_EQ(TheGame().NumTimesRelegatedThisSave, 1);
    EXPECT_EQ(TheGame().NumTimesPromotedThisSave, 0);
    driver::PlayUntil(DateTime(2023, 7, 2));
    EXPECT_EQ(LeagueData::GetDivision(Club::GetLeagueDataId(User())), 1);
    EXPECT_EQ(TheGame().NumTimesPromotedThisSave, 1);
}

TEST_F(ManagersYears, ThePrizeMoneyInTheBooksIsThatOfHisCupsAndOfHisPlace) {
    constexpr int pounds = 20; // lost in rounding
    const auto sum = [](const Dictionary<int, int>& prizes) {
        double all = 0;
        for (const auto& [id, prize] : prizes) all += prize;
        return all;
    };
    for (const Year& year : years) {
        TheGame() = year.summer;
        const ManagedClub& club = Game::CurrentManagedClub();
        double promisedByCups = 0, forHisPlace = 0;
        for (const Message& letter : year.letters) {
            if (letter.Match.MessageFixture.competitiontype == CONST_COMPETITION_TYPE_CUP)
                promisedByCups += std::max(0, letter.Match.PrizeMoney);
            if (letter.TemplateID != MessageID::Season_Finished) continue;
            EXPECT_EQ(letter.Club.LeaguePosition, *year.placesInSummer.begin());
            forHisPlace = letter.Club.PrizeMoney;
        }
        const double fromCups = sum(club.DomesticCupPrizeMoney);
        EXPECT_NEAR(fromCups, promisedByCups, pounds) << year.end;
        EXPECT_NEAR(Accounts::SumOf(club.BalanceSheets).PrizeMoney,
                    fromCups + sum(club.ContinentalCupPrizeMoney) + forHisPlace, pounds)
            << year.end;
    }
    EXPECT_GT(Game::CurrentManagedClub().ContinentalCupPrizeMoney.get(UefaSuperCup), 0) << "for a lost final";
}

TEST_F(ManagersYears, TheBoardTellsWhoWinsFromWhoLoses) {
    for (const Year& year : years) {
        TheGame() = year.summer;
        EXPECT_EQ(year.Count(MessageID::Board_Statement), 1) << "at new year";
        const auto word = std::ranges::find(year.letters, MessageID::Board_Statement, &Message::TemplateID);
        ASSERT_NE(word, year.letters.end());
        EXPECT_EQ(word->Wording.Lines.at(0).starts_with("msg-progress-relegation-zone"), !year.winsAtHome)
            << word->Text;
        const auto remembers = [](ConfidenceHighlight highlight) {
            const auto& all = TheGame().ManagedClubProfile->CurrentClubConfidence.BoardHighlights;
            return std::ranges::count(all, highlight) > 0;
        };
        EXPECT_EQ(remembers(ConfidenceHighlight::MeetingExpectations), year.winsAtHome);
        EXPECT_EQ(remembers(ConfidenceHighlight::EndedNearTheBottom), !year.winsAtHome);
        const SeasonJudge::Verdict verdict = SeasonJudge::JudgeUser(Season::GetCurrentSeasonID());
        EXPECT_EQ(verdict == SeasonJudge::Verdict::Below, !year.winsAtHome);
    }
}

TEST_F(ManagersYears, WhatTheBoardHasAskedForIsDoneByWhoWins) {
    int due = 0;
    for (const Year& year : years) {
        TheGame() = year.summer;
        TheGame().CurrentDate = DateTime(year.end, 7, 1, 1);
        TheGame().DEBUG_TOOLS_PROCESSING = false; // he looks back on the season before the next one counts
        TheGame().BringSeasonsUpToDate();
        for (const ClubObjectivesData& objective : TheGame().ManagedClubProfile->ObjectivesList) {
            if (objective.ObjType != ClubObjectiveType::Comp || objective.EndSeasonID > year.end) continue;
            ++due;
            const bool isAbroad = objective.SubType == ClubObjectiveSubType::WinContComp
                                  || objective.SubType == ClubObjectiveSubType::QualifyCont;
            EXPECT_EQ(objective.Completed, isAbroad ? year.winsAbroad : year.winsAtHome)
                << objective.GetTitle();
            EXPECT_NE(objective.Completed, objective.Failed) << objective.GetTitle();
        }
    }
    EXPECT_GT(due, 0);
}
