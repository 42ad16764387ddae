#include "transfers/Transfers.h"

#include "career/CareerEvents.h"
#include "career/Game.h"
#include "competitions/Season.h"
#include "core/MatchConstants.h"
#include "data/CountryData.h"
#include "data/StaticDatabase.h"
#include "inbox/MessageManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

// The day's draws depend on career and date alone, and leave the career's own draws as they were.
int SeedOfDay(const Game& game) {
    static const DateTime firstFileTime(1601, 1, 1);
    return static_cast<int>(game.Seed + (game.CurrentDate - firstFileTime).ticks);
}

bool Contains(const auto& items, const auto& item) {
    return std::ranges::find(items, item) != items.end();
}

// Each computer club looks round on one day of the week.
void FillSmallSquads() {
    Game& game = *Game::instance;
    const int today = static_cast<int>(game.CurrentDate.dayOfWeek());
    for (const auto& [id, club] : game.g_ClubData) {
        const CountryData* country = game.g_CountryData.find(club.AssociationID);
        if (id % 7 == today && id != Game::GetCurrentUserClubID() && country && country->isTransferWindowOpen)
            game.transferInstance->unattachedPlayerManager.givePlayersToSmallSquads(id);
    }
}

} // namespace

Transfers& Transfers::GetInstance() {
    return *Game::instance->transferInstance;
}

void Transfers::initialise(DateTime currentDate) {
    transferTierList.initialise();
    lastDateTransfersProcessed = currentDate;
    transferWindowHandler.Initialise(StaticDatabase::Get().All<TransferWindowRec>());
    for (auto& [id, club] : Game::instance->g_ClubData) {
        club.profile.Update(id, false);
        ActiveClubList.at(id) = Club::isClubActive(id);
    }
    InitProfileLists();
    transferWindowHandler.getAssocsOutsideTransferWindow();
}

void Transfers::InitProfileLists() {
    ClubList::InitProfileLists();
}

// Clubs trade nothing among each other yet: windows open and shut, players return from loans, and small
// squads sign who has no club.
bool Transfers::Process() {
    const DateTime now = Game::instance->CurrentDate;
    const ManagedClub& user = Game::CurrentManagedClub();
    const std::size_t messages = user.messages.size();
    if (lastDateTransfersProcessed == DateTime::min()) {
        initialise(now);
        return false;
    }
    const SeededDraw day(Game::instance->Random, SeedOfDay(*Game::instance));
    const short association = user.AssociationID;
    if (transferWindowHandler.isFirstDayOfTransferWindow(association, now)) {
        InitProfileLists();
        CareerEvents::TransferWindowOpens();
    }
    if (transferWindowHandler.isLastDayOfTransferWindow(association, now)) LeagueList::RecalcFanbaseSize();

    lastDateTransfersProcessed = now;
    pendingTransfers.Process(now);
    for (short club : clubsToRefresh) {
        Club::populateTransferList(club);
        Game::instance->g_ClubData.at(club).profile.RefreshClubTopPlayers(club);
    }
    clubsToRefresh.clear();
    FillSmallSquads();
    transferWindowHandler.getAssocsOutsideTransferWindow();
    const CountryData* home = Game::instance->g_CountryData.find(association); // null while he has no club
    if (home && home->isTransferWindowOpen) transferWindowHandler.CheckIfWindowClosingSoon();
    if (home && !home->isTransferWindowOpen) transferWindowHandler.CheckIfWindowOpeningSoon();
    return user.messages.size() != messages;
}

void Transfers::SendMessages(int associationId) const {
    transferWindowHandler.SendTransferWindowInfoMessages(static_cast<short>(associationId));
    ManagedClub::SendPlayerRetirementWarningMessages();
}

void Transfers::TakeJobOffer(short newClubId) {
    for (short clubId : {newClubId, Game::GetCurrentUserClubID()}) {
        const PlayerSquad* squad = Club::GetPlayers(clubId);
        if (!squad) continue;
        for (int player : squad->players) {
            bidManager.removeUnprocessedTransferBids(player, 0);
            transferListManager.RemovePlayerFromTransferList(player);
        }
    }
}

bool Transfers::CanReleasePlayer(int playerID) {
    const short userClub = Game::GetCurrentUserClubID();
    if (PlayerSquad::HasEnoughPlayers(userClub, playerID) || pendingTransferExists(playerID)
        || bidManager.HasUnprocessedBid(playerID)
        || Player::GetRatingQuick(playerID) > RELEASE_FREE_MAX_RATING) {
        return false;
    }
    historyManager.transferHistory.push_back({.ClubIDOld = userClub,
                                              .PlayersIn = playerID,
                                              .SeasonId = Season::GetCurrentSeasonID(),
                                              .Date = Game::instance->CurrentDate});
    PlayerData& player = Player::Get(playerID);
    PlayerSquad::RemovePlayer(userClub, playerID);
    player.PreviousClubs.push_back(userClub);
    player.ClubId = 0;
    unattachedPlayerManager.freeAgentManager.Add(playerID);
    transferListManager.RemoveFromLists(playerID);
    Game::instance->g_ClubData.at(userClub).profile.Update(userClub, false);
    MessageManager::PlayerReleased(playerID);
    return true;
}

bool Transfers::IsPlayerOnTransferList(int playerid, bool forUIPurposes) const {
    return IsPlayerOnTransferList(playerid, Player::GetClubID(playerid), forUIPurposes);
}

// A computer club doesn't show that its star or its young talent is for sale.
bool Transfers::IsPlayerOnTransferList(int playerid, short clubid, bool forUIPurposes) const {
    if (clubid == Game::GetCurrentUserClubID()) return transferListManager.IsOnTransferList(playerid);
    const Club* club = Game::instance->g_ClubData.find(clubid);
    if (!club || !Contains(club->transferlist, playerid)) return false;
    if (!forUIPurposes) return true;
    const int rating = Player::GetRatingQuick(playerid);
    if (rating >= TRANSFER_LIST_MAX_RATING) return false;
    return rating < TRANSFER_LIST_MAX_RATING_FOR_YOUNG_PLAYERS
           || Player::GetAge(playerid) > BANDINGS_PLAYER_YOUNG_AGE;
}

bool Transfers::clubSquadCapReached(short clubId) const {
    return Club::GetNumPlayers(clubId) + bidManager.getUnprocessedBidCountFromClub(clubId)
           > Constants::CONST_SQUAD_CAP;
}

bool Transfers::pendingTransferExists(int playerId) const {
    return Player::Get(playerId).PendingTransferExists;
}

void Transfers::AddToRefreshList(short clubId) {
    if (clubId != 0 && !Contains(clubsToRefresh, clubId)) clubsToRefresh.push_back(clubId);
}

bool Transfers::isPlayerOnInProgressList(int playerId) const {
    return Contains(transfersInProgress, playerId);
}

void Transfers::removeClubFromPlayerInterestedList(int playerId, short clubId) {
    std::vector<short>* clubs = playerDataClubsInterested.find(playerId);
    if (!clubs) return;
    if (const auto place = std::ranges::find(*clubs, clubId); place != clubs->end()) clubs->erase(place);
}

void TransferStats::AddClub(short clubID) {
    if (!Contains(TransferClubs, clubID)) TransferClubs.push_back(clubID);
}
