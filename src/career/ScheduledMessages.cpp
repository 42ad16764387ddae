// Messages that wait for their date, and the board's word at mid-season.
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

void Game::sendScheduledMessages() {
    const auto due = std::ranges::find_if(
        g_scheduledMessages, [&](const ScheduledMessage& queued) { return queued.date > CurrentDate; });
    for (auto message = g_scheduledMessages.begin(); message != due; ++message) {
        MessageManager::SendScheduled(*message);
    }
    g_scheduledMessages.erase(g_scheduledMessages.begin(), due);
}

void Game::sendUserProgressMessage() {
    enum Statement { TopHalfInEurope, TopFive, PromotionPlace, RelegationZone };
    const short club = GetCurrentUserClubID();
    const LeagueData* league = LeagueData::GetLeague(Club::GetLeagueDataId(club));
    if (!league) return;
    const int position = LeagueList::GetLeaguePosition(club);
    const bool inTopDivision = league->Division == 1;

    if (position >= league->NumTeams / 2) {
        MessageManager::BoardStatement(RelegationZone);
    } else if (inTopDivision) {
        if (CountryData::GetContinent(Club::GetAssociationID(club)) == CONST_CONTINENT_EUROPE) {
            MessageManager::BoardStatement(TopHalfInEurope);
        }
    } else {
        MessageManager::BoardStatement(position < 6 ? TopFive : PromotionPlace);
    }
}
