// Messages about cups, the club world cup, and the match that comes next.
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>
#include <bit>
#include <set>

namespace {

// The texts speak of the final, the semi-final, the quarter-final or any earlier round.
int TextForRound(const Cup& cup, int round) {
    return std::clamp(cup.NumRounds() - 1 - round, 0, 3);
}

int TextForClubs(int clubsInRound) {
    return std::clamp(static_cast<int>(std::bit_width(static_cast<unsigned>(clubsInRound))) - 2, 0, 3);
}

ClubMessage AboutContinentalCup(int competitionID) {
    return {.CompetitionID = competitionID, .CompetitionType = Constants::CONST_COMPETITION_TYPE_CONTINENTAL};
}

ClubMessage ClubWorldCupDates(DateTime semiFinal, DateTime final) {
    return {.CompetitionID = ContinentalCompetitionID::ClubWorldCup,
            .CompetitionType = Constants::CONST_COMPETITION_TYPE_CONTINENTAL,
            .MessageDate = semiFinal,
            .ExtraMessageDate = final};
}

// The user's own country, and the five whose cups the whole world watches
bool IsNewsFrom(int country) {
    static const std::set<std::string> watched = {"ENG", "ESP", "GER", "ITA", "FRA"};
    return country == Game::GetCurrentUserClubAssociation()
           || watched.contains(CountryData::GetCode(country));
}

} // namespace

void MessageManager::CupByeRecieved(const Cup& cup) {
    MessageCup about(cup);
    about.CurrentRound = cup.GetFirstRoundOf(Game::GetCurrentUserClubID());
    const bool waitsLonger = about.CurrentRound > cup.CurrentRound + 1;
    Messages::Create(MessageID::Cup_Bye_Recieved, {.Match = {.MessageCup = std::move(about)}}, waitsLonger);
}

void MessageManager::CupDrawn(FixtureRef fixture, const Cup& cup) {
    if (!fixture || fixture->isPlayed) return;
    Messages::Create(MessageID::Cup_Drawn, fixture, {.MessageCup = MessageCup(cup)},
                     TextForRound(cup, cup.CurrentRound));
}

void MessageManager::CupProgress(FixtureRef fixture, int prizeMoney, const Cup& cup) {
    Messages::Create(MessageID::Cup_Progress, fixture,
                     {.MessageCup = MessageCup(cup), .PrizeMoney = prizeMoney},
                     TextForRound(cup, cup.CurrentRound + 1));
    Messages::CreateTaskForNewest(TaskType::CompRoundProgression);
}

void MessageManager::CupKnockedOut(FixtureRef fixture, bool goesOnInOtherCup) {
    Messages::Create(MessageID::Cup_Knocked_Out, fixture, {}, goesOnInOtherCup);
}

void MessageManager::CupFinalWon(FixtureRef fixture, int prizeMoney) {
    Messages::Create(MessageID::Cup_Final_Won, fixture, {.PrizeMoney = prizeMoney});
    Messages::CreateTaskForNewest(TaskType::CompCompletion);
}

void MessageManager::CupFinalLost(FixtureRef fixture) {
    Messages::Create(MessageID::Cup_Final_Lost, fixture);
}

void MessageManager::CupFinalResult(FixtureRef fixture) {
    if (IsNewsFrom(fixture->countryid)) Messages::Create(MessageID::Cup_Final_Result, fixture);
}

void MessageManager::CompsNextRound(FixtureRef fixture, bool isPlayoffFinal) {
    Messages::Create(MessageID::Comps_Next_Round, fixture, {}, isPlayoffFinal);
    Messages::CreateTaskForNewest(TaskType::CompRoundProgression);
}

void MessageManager::CompsPlayoffsReached(FixtureRef firstLeg) {
    const bool isToStayUp = firstLeg->competitiontype == Constants::CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF;
    Messages::Create(MessageID::Comps_Playoffs_Reached, firstLeg, {}, isToStayUp);
}

void MessageManager::CompsStayedUp(FixtureRef lastLeg) {
    constexpr int StayedUp = 3;
    Messages::Create(MessageID::Comps_Next_Round, lastLeg, {}, StayedUp);
}

void MessageManager::ContiCupRoundDrawn(int competitionID) {
    Messages::Create(MessageID::Conti_Cup_Round_Drawn, AboutContinentalCup(competitionID));
}

void MessageManager::ContiCupDrawn(FixtureRef firstLeg, int clubsInRound) {
    Messages::Create(MessageID::Cup_Drawn, firstLeg, {}, TextForClubs(clubsInRound));
}

void MessageManager::ContiCupProgress(FixtureRef fixture, int prizeMoney, int clubsInNextRound) {
    constexpr int Final = 2; // clubs, and the letter that speaks of it without money
    if (prizeMoney > 0) {
        Messages::Create(MessageID::Cup_Progress, fixture, {.PrizeMoney = prizeMoney},
                         TextForClubs(clubsInNextRound));
    } else {
        Messages::Create(MessageID::Comps_Next_Round, fixture, {}, clubsInNextRound == Final ? Final : 0);
    }
    Messages::CreateTaskForNewest(TaskType::CompRoundProgression);
}

void MessageManager::ContiGroupDrawn(int competitionID, const std::vector<short>& opponents) {
    ClubMessage club = AboutContinentalCup(competitionID);
    club.ClubIDs = opponents;
    Messages::Create(MessageID::Conti_Group_Drawn, std::move(club));
}

void MessageManager::ContiGroupFinished(int competitionID, int place) {
    enum Text { Out, Through, OnInOtherCup };
    const bool thirdGoesOn = ContinentalComp::WhereThirdGoOn(competitionID) != -1;
    const Text text = place <= 2 ? Through : place == 3 && thirdGoesOn ? OnInOtherCup : Out;
    Messages::Create(MessageID::Conti_Group_Finished, AboutContinentalCup(competitionID), text);
}

void MessageManager::ContiCupFinalWon(int competitionID, FixtureRef fixture, int prizeMoney) {
    Messages::Create(MessageID::Conti_Cup_Final_Won, fixture,
                     {.PrizeMoney = prizeMoney, .CompetitionID = competitionID});
    Messages::CreateTaskForNewest(TaskType::CompCompletion);
}

void MessageManager::ContiCupFinalResult(int competitionID, FixtureRef fixture) {
    // Of the club world cup the world hears by NotInCWCFinal.
    if (competitionID == ContinentalCompetitionID::ClubWorldCup
        && !fixture->IsForClub(Game::GetCurrentUserClubID()))
        return;
    Messages::Create(MessageID::Conti_Cup_Final_Result, fixture, {.CompetitionID = competitionID});
}

void MessageManager::CWCDraw(DateTime semiFinal, DateTime final, short opponent) {
    ClubMessage club = ClubWorldCupDates(semiFinal, final);
    club.ClubId2 = opponent;
    Messages::Create(MessageID::CWC_Draw, std::move(club));
}

void MessageManager::NotInCWCDraw(const std::vector<short>& clubs, DateTime semiFinal, DateTime final) {
    ClubMessage club = ClubWorldCupDates(semiFinal, final);
    club.ClubIDs = clubs;
    Messages::Create(MessageID::Not_In_CWC_Draw, std::move(club));
}

void MessageManager::CWCSchedule(DateTime semiFinal, DateTime final) {
    Messages::Create(MessageID::CWC_Schedule, ClubWorldCupDates(semiFinal, final));
}

void MessageManager::NotInCWCSchedule(DateTime semiFinal, DateTime final) {
    Messages::Create(MessageID::Not_In_CWC_Schedule, ClubWorldCupDates(semiFinal, final));
}

void MessageManager::CWCSemiFinalWon(FixtureRef semiFinal, FixtureRef final) {
    const bool homeWon = std::pair(semiFinal->score[0], semiFinal->penalty[0])
                         > std::pair(semiFinal->score[1], semiFinal->penalty[1]);
    Message message{.Club = {.ClubId2 = homeWon ? semiFinal->awayClubId() : semiFinal->homeClubId(),
                             .ExtraMessageDate = final->Time,
                             .StadiumID = final->stadiumid},
                    .Match = {.MessageFixture = MessageFixture(semiFinal)}};
    Messages::Create(MessageID::CWC_Semi_Final_Won, std::move(message));
}

void MessageManager::CWCSemiFinalLost(FixtureRef semiFinal, FixtureRef final, int prizeMoney) {
    Message message{
        .Club = {.PrizeMoney = prizeMoney, .ExtraMessageDate = final->Time, .StadiumID = final->stadiumid},
        .Match = {.MessageFixture = MessageFixture(semiFinal)}};
    Messages::Create(MessageID::CWC_Semi_Final_Lost, std::move(message));
}

void MessageManager::NotInCWCSemiFinal(FixtureRef final) {
    Message message{.Club = {.ExtraMessageDate = final->Time},
                    .Match = {.MessageFixture = MessageFixture(final)}};
    Messages::Create(MessageID::Not_In_CWC_Semi_Final, std::move(message));
}

void MessageManager::CWCFinalWon(FixtureRef final, int prizeMoney) {
    Messages::Create(MessageID::CWC_Final_Won, final, {.PrizeMoney = prizeMoney});
}

void MessageManager::CWCFinalLost(FixtureRef final, int prizeMoney) {
    Messages::Create(MessageID::CWC_Final_Lost, final, {.PrizeMoney = prizeMoney});
}

void MessageManager::NotInCWCFinal(FixtureRef final) {
    Messages::Create(MessageID::Not_In_CWC_Final, final);
}

void MessageManager::ScoutNextOpposition(FixtureRef fixture, int formation) {
    Messages::Create(MessageID::Scout_Next_Opposition, fixture, {.Formation = static_cast<byte>(formation)});
}

void MessageManager::RandevBigGame(MessageID piece, FixtureRef fixture, int playerID) {
    Message message{.Match = {.MessageFixture = MessageFixture(fixture)}};
    if (playerID > 0) message.Player.PlayerId = playerID;
    Messages::Create(piece, std::move(message));
}

void MessageManager::RandevPlayerReport(MessageID report, int playerID) {
    Messages::Create(report, PlayerMessage{.PlayerId = playerID});
}
