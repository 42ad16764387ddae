// Messages that wait for their date, and the board's word at mid-season.
#include "club/ClubConfidence.h"
#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "club/SeasonJudge.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

void Game::ScheduleMessage(ScheduledMessage message) {
    // Of several messages for one moment the latest comes first.
    const auto place = std::ranges::find_if(
        g_scheduledMessages, [&](const ScheduledMessage& queued) { return queued.date >= message.date; });
    g_scheduledMessages.insert(place, std::move(message));
}

// Nobody is thanked for a season in which he has a continental match to play.
static bool HasToWait(const ScheduledMessage& message) {
    return message.date > Game::instance->CurrentDate
           || (message.id == MessageID::Season_Finished
               && ContinentalComp::MayWinOne(Game::GetCurrentUserClubID()));
}

void Game::sendScheduledMessages() {
    const auto due = std::ranges::stable_partition(g_scheduledMessages, HasToWait);
    for (const ScheduledMessage& message : due) MessageManager::SendScheduled(message);
    g_scheduledMessages.erase(due.begin(), due.end());
}

// Whoever does what was asked of him far from the top hears nothing.
void Game::sendUserProgressMessage() {
    if (ManagerData::IsUserInFirstWeek()) return; // as the letter that welcomed him has promised
    enum Statement { LookingAbroad, DreamingOfPromotion, PromotionWithinReach };
    constexpr int dreamers = 5; // places
    const short club = GetCurrentUserClubID();
    const LeagueData* league = LeagueData::GetLeague(Club::GetLeagueDataId(club));
    const SeasonJudge::Verdict verdict = SeasonJudge::JudgeUser();
    if (!league || verdict == SeasonJudge::Verdict::TooEarly) return;
    if (verdict == SeasonJudge::Verdict::Below) {
        ManagedClubProfile->CurrentClubConfidence.Warn();
        return;
    }

    const int position = LeagueList::GetLeaguePosition(club);
    const LeagueBands bands(league->NumTeams);
    const bool isInEurope = CountryData::GetContinent(Club::GetAssociationID(club)) == CONST_CONTINENT_EUROPE;
    if (league->Division == 1) {
        if (isInEurope && position <= bands.Top) MessageManager::BoardStatement(LookingAbroad);
    } else if (position <= dreamers) {
        MessageManager::BoardStatement(DreamingOfPromotion);
    } else if (position <= bands.TopMid) {
        MessageManager::BoardStatement(PromotionWithinReach);
    }
}
