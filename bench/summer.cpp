// Fifty transfers of the first summer, the dearest first, to ask of each whether a club would do that.
// bench/run summer [seed]
#include "Measure.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/TransferSearch.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <cstdlib>

namespace {

void PrintClub(const char* before, short club) {
    std::printf("%s %s (%d)", before, Club::GetName(club).c_str(),
                club == 0 ? 0 : Club::GetAverageRating(club));
}

void PrintMove(const Transfer& move) {
    const PlayerData& player = Player::Get(move.PlayersIn);
    std::printf("%s, %d, rated %d of %d:", Player::GetName(move.PlayersIn).c_str(), player.Age(),
                player.GetRatingQuick(), player.Potential);
    PrintClub(" from", move.ClubIDOld);
    PrintClub(" to", move.ClubIDNew);
    std::printf(" for %.2f million, worth %.2f\n", move.Amount / 1e6, player.GetValue() / 1e6);
}

void PrintActivity() {
    PlayerActivity transfers, loans;
    for (const auto& [league, activity] : Transfers::GetInstance().transfersDebug.activityList) {
        transfers.BidsFrom += activity.Transfers.BidsFrom;
        loans.BidsFrom += activity.Loans.BidsFrom;
    }
    Print("bids", transfers.BidsFrom, "that had to be answered");
    Print("loan_bids", loans.BidsFrom, "likewise");
}

int CountMoves(int amount) {
    int count = 0;
    for (const Transfer& move : Transfers::GetInstance().historyManager.History())
        count += amount > 0 ? move.Amount > 0 : move.Amount == amount;
    return count;
}

} // namespace

int main(int count, char** arguments) {
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), count > 1 ? std::atoi(arguments[1]) : 1);
    driver::PlayUntil(DateTime(2020, 9, 5));
    const std::vector<Transfer> paid = TransferSearch::PaidTransfers();
    for (std::size_t i = 0; i < paid.size(); i += std::max<std::size_t>(1, paid.size() / 50))
        PrintMove(paid[i]);
    PrintActivity();
    Print("paid", CountMoves(1), "moves");
    Print("loans", CountMoves(TransferBid::LOAN_AMOUNT), "moves");
    Print("free_agents", CountMoves(TransferBid::FREE_AGENT_AMOUNT), "moves");
    Print("new_players", CountMoves(TransferBid::RESPAWN_AMOUNT), "moves");
}
