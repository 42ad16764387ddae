#include "driver/SquadManager.h"

#include "club/SponsorDeal.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "transfers/ContractTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferOffer.h"
#include "transfers/UsersAnswer.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <array>
#include <functional>

using namespace Constants;

namespace {

constexpr int Talented = 21; // age up to which a player is kept for what he may become

// A line of the side: who plays, and how many a squad needs for a season.
struct Line {
    int positions;
    int regulars;
    int players;
};
constexpr std::array<Line, 4> Lines = {
    {{PLAYER_POS_GK, 1, 3}, {PLAYER_POS_D, 4, 9}, {PLAYER_POS_ANY_MID, 4, 10}, {PLAYER_POS_F, 2, 6}}};

const Line& LineOf(int id) {
    const int positions = Player::GetPosition(id, true);
    const auto own =
        std::ranges::find_if(Lines, [&](const Line& line) { return positions & line.positions; });
    return own == Lines.end() ? Lines.back() : *own;
}

// His squad as he sees it: line by line, the best first.
class Squad {
  public:
    Squad() {
        std::vector<int> all = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
        std::ranges::stable_sort(all, std::greater{}, Player::GetRatingQuick);
        for (int id : all) lines[&LineOf(id) - Lines.data()].push_back(id);
    }
    std::array<std::vector<int>, Lines.size()> lines;

    int PlaceInLine(int id) const {
        const std::vector<int>& line = lines[&LineOf(id) - Lines.data()];
        return static_cast<int>(std::ranges::find(line, id) - line.begin());
    }
    bool IsRegular(int id) const { return PlaceInLine(id) < 2 * LineOf(id).regulars; }
    bool IsNeeded(int id) const {
        const PlayerData& player = Player::Get(id);
        const bool willBeGood = player.Age() <= Talented && player.Potential >= Level() - 3;
        return PlaceInLine(id) < LineOf(id).players || willBeGood;
    }
    int Level() const { return Club::GetAverageRatingOrig(Game::GetCurrentUserClubID()); }

    // The weakest of those who play, or 0 for a line that is short.
    int Weakest(std::size_t line) const {
        const auto places = static_cast<std::size_t>(Lines[line].regulars);
        return lines[line].size() < places ? 0 : Player::GetRatingQuick(lines[line][places - 1]);
    }
};

void RenewContracts(const Squad& squad) {
    constexpr int inTime = 550; // days
    for (const std::vector<int>& line : squad.lines) {
        for (int id : line) {
            const PlayerData& player = Player::Get(id);
            if (player.IsLoanedToClub() || Player::GetDaysRemainingOnContract(id) > inTime) continue;
            if (!squad.IsNeeded(id) || Player::IsRetiring(id) || !ContractTalks::CanOfferNewContract(id))
                continue;
            const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
            if (demands.willing || squad.IsRegular(id))
                ContractTalks::Confirm(id, demands.wage, demands.years, demands.squadStatus);
        }
    }
}

// Who isn't needed may go for what is offered; a regular only for a price that buys a better one.
void AnswerBids(const Squad& squad) {
    for (const std::vector<int>& line : squad.lines) {
        for (int id : line) {
            if (const LoanBid* loan = UsersAnswer::GetOpenLoanBid(id)) {
                const short club = loan->clubidfrom;
                squad.IsRegular(id) ? UsersAnswer::RejectLoan(club, id) : UsersAnswer::AcceptLoan(club, id);
            }
            for (const TransferBid& bid : UsersAnswer::GetOpenBids(id)) {
                const double wanted = Player::GetValue(id)
                                      * (squad.IsRegular(id)  ? 1.8
                                         : squad.IsNeeded(id) ? 1.2
                                                              : 0.6);
                const bool sells = bid.amount >= wanted && UsersAnswer::GetStance(bid).willing;
                sells ? UsersAnswer::Accept(bid.clubIdFrom, id) : UsersAnswer::Reject(bid.clubIdFrom, id);
                if (sells) break;
            }
        }
    }
}

void OfferWhomHeDoesNotNeed(const Squad& squad) {
    TransferListManager& lists = Market().transferListManager;
    for (const std::vector<int>& line : squad.lines) {
        for (int id : line) {
            squad.IsNeeded(id) || Player::Get(id).IsLoanedToClub()
                ? lists.RemovePlayerFromTransferList(id)
                : static_cast<void>(Player::AddToTransferList(id));
        }
    }
}

// Once a club has agreed, the player gets what he asks for.
void TalkToNewPlayers() {
    std::vector<int> agreed;
    for (const TransferBid& bid : Market().bidManager.transferBids) {
        const bool isHis = bid.clubIdFrom == Game::GetCurrentUserClubID();
        if (isHis && bid.processed == eBidStatus::ACCEPTED && !bid.contract) agreed.push_back(bid.playerId);
    }
    for (int id : agreed) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
        ContractTalks::Confirm(id, demands.wage, demands.years, demands.squadStatus);
    }
}

bool WouldHelp(const PlayerData& player, const Line& line, int weakest) {
    constexpr int oldest = 30;
    return player.GetRatingQuick() > weakest && player.Age() <= oldest && !player.GetRetired()
           && player.ClubId != Game::GetCurrentUserClubID()
           && (player.GetPosition(true) & line.positions) != 0 && !player.IsLoanedToClub()
           && !player.IsTransferBanned() && !player.PendingTransferExists;
}

// The best player whom he can pay and who would come.
int FindPlayer(const Line& line, int weakest, double budget) {
    constexpr double price = 1.4; // times the value
    const short user = Game::GetCurrentUserClubID();
    int best = 0, bestRating = weakest;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (player.GetRatingQuick() <= bestRating || !WouldHelp(player, line, weakest)) continue;
        if (Market().bidManager.GetTransferBid(user, id) || player.GetValue() * price > budget
            || !Player::canGoToUser(id) || ChallengeController::TransferLimitationApplies(id)) {
            continue;
        }
        best = id;
        bestRating = player.GetRatingQuick();
    }
    return best;
}

void FillGaps(const Squad& squad) {
    // Wages and renewals until the season's prizes come
    const double reserve = std::min(30e6, 10.0 * Club::GetWages(Game::GetCurrentUserClubID()));
    constexpr double share = 0.6; // of the rest that may go into one player
    const double budget = (Game::CurrentManagedClub().Balance - reserve) * share;
    std::size_t gap = 0;
    for (std::size_t line = 1; line < Lines.size(); ++line) {
        if (squad.Weakest(line) < squad.Weakest(gap)) gap = line;
    }
    const int id = FindPlayer(Lines[gap], squad.Weakest(gap), budget);
    if (id == 0) return;
    if (Player::GetClubID(id) != 0) {
        TransferOffer::SubmitTransferBid(id, toInt(Player::GetValue(id) * 1.4));
    } else if (ContractTalks::CanOfferNewContract(id)) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
        ContractTalks::Confirm(id, demands.wage, demands.years, demands.squadStatus);
    }
}

// The best of the year's offers.
void TakeSponsor() {
    ManagedClub& club = Game::CurrentManagedClub();
    if (club.ShouldGenerateSponsors()) club.GenerateSponsors();
    if (club.CurrentSponsor.ID != 0 || club.AvailableSponsors.empty()) return;
    SponsorDeal::SignDeal(*std::ranges::max_element(club.AvailableSponsors, {}, &Sponsor::PerSeasonAmount));
}

} // namespace

void driver::ManageSquad() {
    const short user = Game::GetCurrentUserClubID();
    if (user == 0) return;
    TakeSponsor();
    const Squad squad;
    RenewContracts(squad);
    AnswerBids(squad);
    OfferWhomHeDoesNotNeed(squad);
    TalkToNewPlayers();
    if (!Market().transferWindowHandler.IsAssociationsOutsideOfTransferWindow(Club::GetAssociationID(user)))
        FillGaps(squad);
}
