#include "transfers/Transfers.h"

#include "club/ManagerData.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageID.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "online/CareerEvents.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferProfile.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/CountryData.h"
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

void RemoveFirst(auto& items, const auto& item) {
    if (const auto place = std::ranges::find(items, item); place != items.end()) items.erase(place);
}

} // namespace

Transfers& Transfers::GetInstance() {
    return *Game::instance->transferInstance;
}

void Transfers::initialise(DateTime currentDate) {
    transferTierList.initialise();
    lastDateTransfersProcessed = currentDate;
    transferWindowHandler.Initialise(StaticDatabase::Get().All<TransferWindowRec>());
    for (const auto& [id, club] : Game::instance->g_ClubData) ActiveClubList.at(id) = Club::isClubActive(id);
    for (int id : Association::GetAllPlayerList(Constants::CONST_NO_ASSOCIATION_CODE))
        unattachedPlayerManager.freeAgentManager.Add(id);
    ClubList::InitProfileLists(true);
    bigPlayers.setupBigPlayers();
    setupPlayersWhoWantToMoveToBiggerClub();
    transferWindowHandler.getAssocsOutsideTransferWindow();
}

void Transfers::InitProfileLists() {
    ClubList::InitProfileLists(false);
    bigPlayers.setupBigPlayers();
    setupPlayersWhoWantToMoveToBiggerClub();
}

// --- The daily run

bool Transfers::Process() {
    const DateTime now = Game::instance->CurrentDate;
    const ManagedClub& user = Game::CurrentManagedClub();
    const auto firstNew = user.MessageCounter;
    bidManager.bidsForManagedPlayersThisTurn = 0;
    if (lastDateTransfersProcessed == DateTime::min()) {
        initialise(now); // the first day only looks round
        return false;
    }
    lastDateTransfersProcessed = now;
    const SeededDraw day(Game::instance->Random, SeedOfDay(*Game::instance));
    const short association = user.AssociationID;
    if (transferWindowHandler.isFirstDayOfTransferWindow(association, now)) {
        InitProfileLists();
        if (!ManagerData::IsUserInFirstWeek())                  // else he has just read it
            ManagedClub::SendPlayerRetirementWarningMessages(); // while he can still look for others
        CareerEvents::TransferWindowOpens();
    }
    if (transferWindowHandler.isLastDayOfTransferWindow(association, now)) {
        LeagueList::RecalcFanbaseSize();
        for (Phase phase : {Phase::Morning, Phase::Afternoon, Phase::Late, Phase::Late})
            processAll(true, phase);
    } else {
        processAll(false, Phase::Morning);
    }
    return std::ranges::any_of(user.messages, [&](const Message& letter) {
        return letter.MessageID >= firstNew && letter.TemplateID != MessageID::Transfer_Bid_Withdrawn;
    });
}

// Whose contract is over has only waited for the last offer.
static void LetGoWhoRefusedToStay() {
    const short user = Game::GetCurrentUserClubID();
    if (user == 0) return;
    for (int id : std::vector(Club::GetPlayers(user)->players)) Player::Get(id).CheckIfContractExpired();
}

void Transfers::processAll(bool isLastDay, Phase phase) {
    processPendingTransfers();
    bidManager.process(isLastDay);
    LetGoWhoRefusedToStay();
    if (phase != Phase::Late) {
        transferListManager.processManagedClubTransferListedPlayers();
        if (phase == Phase::Morning) TradeEverywhere(isLastDay);
        RemindOfWindow(phase);
    }
    bidManager.DeleteExpiredBids();
}

void Transfers::processPendingTransfers() {
    pendingTransfers.Process(Game::instance->CurrentDate);
    for (short club : clubsToRefresh) {
        Club::populateTransferList(club);
        Game::instance->g_ClubData.at(club).profile->RefreshClubTopPlayers(club);
    }
    clubsToRefresh.clear();
}

// An association trades from the day after its window opens until the day after it shuts.
void Transfers::TradeEverywhere(bool isLastDay) {
    transferWindowHandler.getAssocsOutsideTransferWindow();
    std::vector<short> associations = transferWindowHandler.internationalTransferAssociations;
    Shuffle(associations, Game::instance->Random);
    for (short association : associations) {
        if (Game::instance->g_CountryData.at(association).isTransferWindowOpen)
            AssociationProcessTransfers(association, isLastDay);
    }
    RefillSquads();
}

void Transfers::RemindOfWindow(Phase phase) const {
    const CountryData* home = Game::instance->g_CountryData.find(Game::CurrentManagedClub().AssociationID);
    if (!home || !home->Popular) return;
    const bool isShut = phase == Phase::Morning && !home->isTransferWindowOpen;
    isShut ? transferWindowHandler.CheckIfWindowOpeningSoon()
           : transferWindowHandler.CheckIfWindowClosingSoon();
}

void Transfers::SendMessages(int associationId) const {
    transferWindowHandler.SendTransferWindowInfoMessages(static_cast<short>(associationId));
    ManagedClub::SendPlayerRetirementWarningMessages();
}

// What both clubs had under way ends with the old manager, and nobody writes to the new one about it.
void Transfers::TakeJobOffer(short newClubId) {
    const short oldClubId = Game::GetCurrentUserClubID();
    const auto concerns = [=](short from, short to) {
        return from == newClubId || to == newClubId
               || (oldClubId != 0 && (from == oldClubId || to == oldClubId));
    };
    std::erase_if(bidManager.transferBids,
                  [&](const TransferBid& bid) { return concerns(bid.clubIdFrom, bid.clubIdTo); });
    std::erase_if(bidManager.loanManager.loanBids,
                  [&](const LoanBid& bid) { return concerns(bid.clubidfrom, bid.clubidto); });
    std::vector<int> promised; // to be lent when the window opens: the bid would have carried it out
    for (const PendingTransfer& move : pendingTransfers.list) {
        if (move.amount == TransferBid::LOAN_AMOUNT && concerns(move.clubIdOld, move.clubIdNew))
            promised.push_back(move.playerId);
    }
    for (const int player : promised) pendingTransfers.removePendingTransfer(player);
    transferListManager = {};
}

// --- What the user may do

bool Transfers::CanReleasePlayer(int playerID) const {
    return !PlayerSquad::HasEnoughPlayers(Game::GetCurrentUserClubID(), playerID)
           && !pendingTransferExists(playerID) && !bidManager.HasUnprocessedBid(playerID)
           && Player::GetRatingQuick(playerID) <= RELEASE_FREE_MAX_RATING;
}

void Transfers::ReleasePlayer(int playerID) {
    const short userClub = Game::GetCurrentUserClubID();
    historyManager.transferHistory.push_back({.ClubIDOld = userClub,
                                              .PlayersIn = playerID,
                                              .SeasonId = Season::GetCurrentSeasonID(),
                                              .Date = Game::instance->CurrentDate});
    PlayerData& player = Player::Get(playerID);
    PlayerSquad::RemovePlayer(userClub, playerID);
    player.PreviousClubs.push_back(userClub);
    player.ClubId = 0;
    player.CreateNewContract(0, DateTime::min());
    unattachedPlayerManager.freeAgentManager.Add(playerID);
    Game::instance->g_ClubData.at(userClub).profile->PlayerLeftClub(playerID, userClub, true);
    Game::CurrentManagedClub().SwapDepartingPlayerFromLineup(playerID, false, 0); // who releases him knows it
    ManagedClub::RemovePlayer(playerID, false);
    MessageManager::PlayerReleased(playerID);
}

void Transfers::confirmContractOffer(int playerID, ePlayerSquadStatus squadStatus, int wagespw,
                                     int signingfee, int contractLength, DateTime contractExpiry) {
    const short user = Game::GetCurrentUserClubID();
    TransferBid* bid = bidManager.UnprocessedBid(playerID, user);
    if (!bid) {
        const bool isOwn = Player::GetClubID(playerID) != 0;
        bid = &bidManager.transferBids.emplace_back(
            TransferBid{.clubIdFrom = user,
                        .clubIdTo = isOwn ? user : static_cast<short>(0),
                        .playerId = playerID,
                        .amount = isOwn ? TransferBid::NEW_CONTRACT_AMOUNT : TransferBid::FREE_AGENT_AMOUNT});
    }
    ContractInfo offer{.wagesPerWeek = wagespw,
                       .signingFee = signingfee,
                       .demandedWages = 0,
                       .previousOffer = 0,
                       .contractLength = static_cast<byte>(contractLength),
                       .contractExpiry = contractExpiry,
                       .squadStatus = squadStatus};
    if (bid->contract) {
        if (bid->contract->contractLength == offer.contractLength) // else he thinks anew
            offer.demandedWages = bid->contract->demandedWages;
        offer.previousOffer = bid->contract->wagesPerWeek;
        offer.negotiationCount = static_cast<short>(bid->contract->negotiationCount + 1);
    }
    bid->contract = offer;
    bid->processed = eBidStatus::ACCEPTED;
    bid->date = Game::instance->CurrentDate;
    Messages::DeleteContractMessagesForPlayer(playerID);
    MessageManager::TransferContractReceived(*bid);
    Messages::RefreshMessages();
}

// --- Moves that wait for their day

bool Transfers::createPendingTransfer(int playerId, short clubIdFrom, short clubIdTo, int amount,
                                      DateTime date, const ContractInfo& contract) {
    constexpr int daysAhead = 7;
    const bool isMove = amount != TransferBid::LOAN_AMOUNT && amount != TransferBid::LOAN_RETURN_AMOUNT;
    if (isMove && IsUsers(clubIdTo)) {
        if (Game::CurrentManagedClub().Balance - amount - contract.signingFee < 0)
            return MessageManager::TransferFailedLackOfFunds(playerId, clubIdFrom, clubIdTo), false;
        Message message;
        message.Player.PlayerId = playerId;
        message.Player.MessageDate = date;
        if (const DateTime reminder = date.addDays(-daysAhead); reminder > Game::instance->CurrentDate)
            Game::instance->ScheduleMessage(
                {MessageID::Incoming_Pending_Transfer_Reminder, std::move(message), reminder});
        MessageManager::IncomingPendingTransferCreated(playerId, clubIdFrom, date);
    } else if (isMove && IsUsers(clubIdFrom)) {
        MessageManager::OutgoingPendingTransferCreated(playerId, clubIdTo, date);
    }
    pendingTransfers.Add({clubIdFrom, clubIdTo, amount, playerId, date, contract});
    return true;
}

void Transfers::acceptContractOffer(LoanBid& bid) {
    const short association = Club::GetAssociationID(bid.clubidfrom);
    const ContractInfo terms = bid.contract.value_or(ContractInfo{});
    if (bid.clubidto != 0 && transferWindowHandler.OpensLater(association)) {
        const DateTime opening = transferWindowHandler.getNextTransferWindowDate(association);
        if (opening != DateTime::min() && !pendingTransferExists(bid.playerid))
            createPendingTransfer(bid.playerid, bid.clubidto, bid.clubidfrom, TransferBid::LOAN_AMOUNT,
                                  opening, terms);
        return;
    }
    bid.processed = eBidStatus::ACCEPTED_FINALISED;
    if (Player::Get(bid.playerid).IsLoanedToClub()) return; // somebody was quicker
    const auto loan =
        TransferPlayer::transferPlayer(bid.playerid, bid.clubidto, bid.clubidfrom, TransferBid::LOAN_AMOUNT,
                                       0, DateTime::min(), ePlayerSquadStatus::None, true);
    if (!loan) return;
    MessageManager::LoanContractAccepted(bid, *loan);
    if (IsUsers(bid.clubidfrom)) Game::CurrentManagedClub().DeductSigningFeeAmount(terms.signingFee);
    Game::CurrentManagedClub().ScoutsWarned(bid.playerid, false);
}

const PendingTransfer* Transfers::getPendingTransfer(int playerId) const {
    return pendingTransfers.getPendingTransfer(playerId);
}
bool Transfers::pendingTransferExists(int playerId) const {
    return Player::Get(playerId).PendingTransferExists;
}

Transfers::Stage Transfers::StageOf(int playerId) const {
    using enum eBidStatus;
    for (const PendingTransfer& move : pendingTransfers.list) {
        if (move.playerId == playerId && move.amount != TransferBid::LOAN_RETURN_AMOUNT)
            return move.amount == TransferBid::LOAN_AMOUNT ? Stage::ToBeLent : Stage::Sold;
    }
    for (const LoanBid& loan : bidManager.loanManager.loanBids) {
        if (loan.playerid == playerId && loan.processed == ACCEPTED) return Stage::ToBeLent;
    }
    Stage stage = Stage::Stays;
    for (const TransferBid& bid : bidManager.transferBids) {
        const bool isAgreed = bid.processed == ACCEPTED || bid.processed == ACCEPTED_TRANSFER_SOON
                              || bid.processed == ACCEPTED_TRANSFER_NOW;
        if (bid.playerId != playerId || !isAgreed) continue;
        const bool isOurSale = IsUsers(bid.clubIdTo) && bid.amount != TransferBid::NEW_CONTRACT_AMOUNT;
        stage = std::max(stage, isOurSale ? Stage::Sold : Stage::Agreed);
    }
    return stage;
}

void Transfers::AddToRefreshList(short clubId) {
    if (clubId != 0 && !Contains(clubsToRefresh, clubId)) clubsToRefresh.push_back(clubId);
}

// --- Questions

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

bool Transfers::isPlayerAvailable(int playerId, short clubId) const {
    if (IsUsers(clubId)) return transferListManager.IsOnTransferList(playerId);
    const Club* club = Game::instance->g_ClubData.find(clubId);
    return club && Contains(club->transferlist, playerId);
}

bool Transfers::managedClubCanReceiveBid() const {
    constexpr int mostBids = 5;
    const short user = Game::GetCurrentUserClubID();
    return user != 0 && bidManager.bidsForManagedPlayersThisTurn <= mostBids
           && Club::GetNumPlayers(user) > SMALL_SQUAD;
}

bool Transfers::clubSquadCapReached(short clubId) const {
    const auto arrivals = std::ranges::count(pendingTransfers.list, clubId, &PendingTransfer::clubIdNew);
    return Club::GetNumPlayers(clubId) + arrivals + bidManager.getUnprocessedBidCountFromClub(clubId)
           > Constants::CONST_SQUAD_CAP;
}

bool Transfers::playerOnBlackList(int playerId) const {
    return Contains(bidManager.transferBlackList, playerId);
}

DateTime Transfers::getLastBidDate(int playerId) {
    const PlayerStatusInfo* status = Player::GetStatus(playerId);
    return status ? status->lastBidDate : DateTime::min();
}

int Transfers::CompareClubTo(short club, short compareClub) {
    const auto tierOf = [](short id) {
        constexpr int below = 100; // clubs of leagues that can't be played
        const Club* record = Game::instance->g_ClubData.find(id);
        return record && record->transferTier != 0 ? record->transferTier : below;
    };
    const int tier = tierOf(club), other = tierOf(compareClub);
    return (tier < other) - (tier > other);
}

double Transfers::RoundedBidAmount(double bidAmount) {
    const double step = bidAmount <= 1'000'000 ? 10'000 : bidAmount <= 5'000'000 ? 100'000 : 1'000'000;
    return std::max(1'000, Helpers::toNearest(bidAmount, step));
}

// --- Deals in hand

bool Transfers::isPlayerOnInProgressList(int playerId) const {
    const LoanBid* loan = bidManager.loanManager.UnprocessedLoanBid(playerId);
    if (loan && (IsUsers(loan->clubidfrom) || IsUsers(loan->clubidto))) return true;
    return std::ranges::any_of(bidManager.transferBids, [playerId](const TransferBid& bid) {
        const bool isAnswered = bid.processed != eBidStatus::UNPROCESSED;
        return (IsUsers(bid.clubIdTo) || (IsUsers(bid.clubIdFrom) && isAnswered)) && bid.IsInHand(playerId);
    });
}

void Transfers::addClubToPlayerInterestedList(int playerId, short clubId) {
    constexpr std::size_t most = 7;
    std::vector<short>& clubs = playerDataClubsInterested[playerId];
    const auto end =
        clubs.begin() + std::min<std::ptrdiff_t>(MAX_CLUBS_INTERESTED_IN_PLAYER, std::ssize(clubs));
    if (std::find(clubs.begin(), end, clubId) != end) return;
    if (clubs.size() < most) {
        clubs.push_back(clubId);
    } else {
        clubs[Game::instance->Random.GetRand(4)] = clubId;
    }
}
void Transfers::removeClubFromPlayerInterestedList(int playerId, short clubId) {
    if (std::vector<short>* clubs = playerDataClubsInterested.find(playerId)) RemoveFirst(*clubs, clubId);
}
