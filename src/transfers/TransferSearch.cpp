#include "transfers/TransferSearch.h"

#include "competitions/Season.h"
#include "game/Game.h"
#include "players/Player.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace {

const TransferHistoryManager& Moves() {
    return Transfers::GetInstance().historyManager;
}

template <class Test>
std::vector<Transfer> Keep(std::vector<Transfer> moves, Test test) {
    std::erase_if(moves, [&](const Transfer& move) { return !test(move); });
    return moves;
}

std::vector<Transfer> LatestFirst(std::vector<Transfer> moves) {
    std::ranges::stable_sort(moves, std::greater{}, &Transfer::Date);
    return moves;
}

// A club's page shows so many of its moves.
template <class Test>
std::vector<Transfer> Latest(std::vector<Transfer> moves, Test test) {
    constexpr std::size_t rows = 200;
    moves = LatestFirst(Keep(std::move(moves), test));
    if (moves.size() > rows) moves.resize(rows);
    return moves;
}

bool IsLoan(const Transfer& move) {
    return move.Amount == TransferBid::LOAN_AMOUNT;
}

// Loans, their ends, gifts and retirements are none.
bool IsPurchase(const Transfer& move) {
    return move.Amount > TransferBid::LOAN_AMOUNT || move.Amount < TransferBid::NEW_CONTRACT_AMOUNT;
}

} // namespace

std::vector<Transfer> TransferSearch::SearchByClubTransfersIn(short clubID) {
    return Latest(Moves().MovesTo(clubID), IsPurchase);
}
std::vector<Transfer> TransferSearch::SearchByClubLoansIn(short clubID) {
    return Latest(Moves().MovesTo(clubID), IsLoan);
}
std::vector<Transfer> TransferSearch::SearchByClubTransfersOut(short clubID) {
    return Latest(Moves().MovesFrom(clubID), std::not_fn(IsLoan));
}
std::vector<Transfer> TransferSearch::SearchByClubLoansOut(short clubID) {
    return Latest(Moves().MovesFrom(clubID), IsLoan);
}

static std::vector<Transfer> PaidTransfersOfYears(int years) {
    return Moves().MovesAfter(Game::instance->CurrentDate.addYears(-years), 0);
}

std::vector<Transfer> TransferSearch::PaidTransfers() {
    return LatestFirst(PaidTransfersOfYears(3));
}
std::vector<Transfer> TransferSearch::TopPaidTransfers(int count) {
    const std::string season = Season::GetCurrentSeasonID();
    std::vector<Transfer> top =
        Keep(PaidTransfersOfYears(1), [&](const Transfer& move) { return move.SeasonId == season; });
    std::ranges::stable_sort(top, std::greater{}, &Transfer::Amount);
    if (static_cast<int>(top.size()) > count) top.resize(count);
    return top;
}

// In the countries of the career; loans and free agents, too, but not who came back or was born to a club.
std::vector<Transfer> TransferSearch::MovesOfSeason() {
    const Game& game = *Game::instance;
    const short association = static_cast<short>(Game::GetCurrentUserClubAssociation());
    const DateTime firstMatch =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    const DateTime start =
        Transfers::GetInstance().transferWindowHandler.GetLastOpening(association, firstMatch);
    std::vector<Transfer> season;
    Dictionary<int, bool> seen;
    std::vector<Transfer> moves = Moves().MovesAfter(start.addDays(-1), TransferBid::FREE_AGENT_AMOUNT - 1);
    std::ranges::reverse(moves); // a loan is filed when it ends, behind newer moves
    for (const Transfer& move : LatestFirst(std::move(moves))) {
        if (move.Date < start) break;
        const bool isMove =
            move.Amount >= TransferBid::LOAN_AMOUNT || move.Amount == TransferBid::FREE_AGENT_AMOUNT;
        const int country = Club::GetAssociationID(Player::GetClubID(move.PlayersIn));
        if (!isMove || seen.contains(move.PlayersIn) || !std::ranges::count(game.ChosenCountries, country))
            continue;
        seen[move.PlayersIn] = true;
        season.push_back(move);
    }
    return season;
}

std::vector<Transfer> TransferSearch::SearchByCountry(int associationID) {
    return Keep(PaidTransfers(), [&](const Transfer& move) {
        return Club::GetAssociationID(Player::GetClubID(move.PlayersIn)) == associationID;
    });
}
std::vector<Transfer> TransferSearch::SearchByLeague(int leagueID) {
    return Keep(PaidTransfers(), [&](const Transfer& move) {
        return Club::GetLeagueDataId(Player::GetClubID(move.PlayersIn)) == leagueID;
    });
}
