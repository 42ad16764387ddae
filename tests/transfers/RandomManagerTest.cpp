// A manager who buys, lends, recalls, releases, renews, promotes and changes clubs in any order. Whatever he
// does, nothing outlives the man on whom it hung. RANDOM_MANAGERS=40 plays more of them, three seasons each.
#include "club/JobApplicationManager.h"
#include "core/MatchConstants.h"
#include "development/CoachReports.h"
#include "development/Scouting.h"
#include "development/YouthManager.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/Market.h"
#include "transfers/TransferOffer.h"
#include "transfers/UsersAnswer.h"
#include "world/Association.h"

#include <cstdlib>
#include <functional>
#include <set>

namespace {

using Players = std::set<int>;

Players Of(const std::vector<int>& ids) {
    return {ids.begin(), ids.end()};
}

class RandomManager : public BegunCareer {
  protected:
    RandomManager() : BegunCareer("ENG") {}

    Rand dice;
    short user = Game::GetCurrentUserClubID();

    // --- What he does

    static void Offer(int id, Rand& dice) {
        if (!ContractTalks::CanOfferNewContract(id)) return;
        const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
        ContractTalks::Confirm(id, demands.wage * (7 + dice.Int(4)) / 10, demands.years, demands.squadStatus);
    }

    void DealWithOwn(int id) {
        TransferListManager& lists = Market().transferListManager;
        const bool isBorrowed = Player::Get(id).IsLoanedToClub();
        for (const TransferBid& bid : UsersAnswer::GetOpenBids(id)) {
            const int answer = dice.Int(4);
            if (answer == 0) UsersAnswer::Reject(bid.clubIdFrom, id);
            if (answer == 1) UsersAnswer::CounterOffer(bid.clubIdFrom, id, bid.amount + bid.amount / 5);
            if (answer > 1) return UsersAnswer::Accept(bid.clubIdFrom, id);
        }
        if (const LoanBid* bid = UsersAnswer::GetOpenLoanBid(id))
            return dice.Int(4) == 0 ? UsersAnswer::RejectLoan(bid->clubidfrom, id)
                                    : UsersAnswer::AcceptLoan(bid->clubidfrom, id);
        switch (dice.Int(8)) {
        case 0:
            return isBorrowed ? static_cast<void>(UsersAnswer::TerminateLoan(id)) : Offer(id, dice);
        case 1:
            if (!isBorrowed) Player::ReleasePlayerConfirmed(id);
            return;
        case 2:
            return Player::MoveToFirstTeamNewPlayer(id);
        case 3:
            return static_cast<void>(Player::MoveToReserveTeamNewPlayer(id, false, 0));
        case 4:
            return static_cast<void>(CoachReports::Request(id));
        case 5:
            return ContractTalks::Withdraw(id);
        case 6:
            if (!isBorrowed && !lists.IsOnLoanList(id)) lists.AddToLoanList(id);
            return;
        default:
            if (!isBorrowed) Player::AddToTransferList(id);
        }
    }

    void DealWithOther(int id) {
        if (Player::Get(id).GetRetired() || YouthAcademy::IsInIntake(id)) return;
        if (Player::GetClubID(id) == 0) return Offer(id, dice);
        const int wish = dice.Int(4);
        if (wish == 0) TheGame().g_scouting->CreateScoutPlayerReport(id);
        if (Player::Get(id).IsLoanedToClub()) return;
        if (wish == 1) TransferOffer::SubmitLoanBid(id, 0, 3, TransferOffer::GetLoanTerms(id));
        if (wish > 1) TransferOffer::SubmitTransferBid(id, toInt(1.5f * BidTalks::GetAskingFee(id)));
    }

    void GoOnWithTalks() {
        std::vector<int> willing;
        for (const TransferBid& bid : Market().bidManager.transferBids) {
            const bool isOpen = bid.processed == eBidStatus::PLAYER_REJECTED_CONTRACT
                                || (bid.processed == eBidStatus::ACCEPTED && !bid.contract);
            if (bid.clubIdFrom == user && isOpen && bid.isUnprocessedBidForPlayer(bid.playerId))
                willing.push_back(bid.playerId);
        }
        for (const int id : willing)
            dice.Int(5) == 0 ? TransferOffer::WithdrawTransferBid(id) : Offer(id, dice);
    }

    void AnswerLetters() {
        std::vector<std::pair<int, ResponseEffectID>> answers;
        for (const Message& letter : Game::CurrentManagedClub().messages) {
            const int answer = dice.Int(6);
            if (answer < std::ssize(letter.MessageResponses) && !Messages::IsOver(letter))
                answers.emplace_back(letter.MessageID, letter.MessageResponses[answer].EffectID);
        }
        for (const auto& [letter, answer] : answers) Messages::SelectResponse(letter, answer);
    }

    void Act() {
        constexpr int OwnPlayers = 3, Others = 8;
        Game::CurrentManagedClub().Balance = 500e6;
        for (int i = 0; i < OwnPlayers; ++i) DealWithOwn(dice.list(Club::GetPlayers(user)->players));
        GoOnWithTalks();
        const std::vector<int> all = TheGame().g_PlayerData.keys();
        for (int i = 0; i < Others; ++i) {
            const int id = dice.list(all);
            if (Player::Get(id).OwnerClubId() != user && Player::GetClubID(id) != user) DealWithOther(id);
        }
        if (const int lent = dice.list(Club::GetLoanedOutPlayers(user)); lent != 0 && dice.Int(20) == 0)
            UsersAnswer::RecallFromLoan(lent);
        if (const int talent = dice.list(TheGame().g_youthManager->CurrentIntakePlayers); talent != 0)
            YouthAcademy::SignPlayer(talent);
        AnswerLetters();
    }

    // --- What must hold on every day

    void Expect(bool holds, const char* rule, int id) const {
        if (holds) return;
        ADD_FAILURE() << TheGame().CurrentDate.year() << "-" << TheGame().CurrentDate.month() << "-"
                      << TheGame().CurrentDate.day() << " " << rule << ": " << id << " "
                      << Player::GetName(id) << ", club " << Player::GetClubID(id) << ", lent by "
                      << Player::GetClubIDLoanParent(id);
    }

    void CheckSquad(const Players& here, const Players& lent) const {
        const ManagedClub& club = Game::CurrentManagedClub();
        int firstTeam = 0;
        std::set<int> places, shirts;
        for (const int id : here) {
            Expect(Player::GetClubID(id) == user && !Player::Get(id).GetRetired(), "plays for the club", id);
            Expect(club.PlayerStatus.contains(id), "has a record", id);
            const int shirt = Player::GetSquadNo(id);
            Expect(shirt == 0 || shirts.insert(shirt).second, "has a shirt of his own", id);
            firstTeam += club.PlayerStatus.get(id).firstTeam;
        }
        EXPECT_LE(firstTeam, Constants::CONST_NUM_FIRST_TEAM_PLAYERS);
        for (const int id : club.PlayerStatus.keys())
            Expect(here.contains(id) || lent.contains(id), "no record of others", id);
        for (const int id : club.currentTactics.lineUp)
            Expect(here.contains(id) && places.insert(id).second, "one place in the side", id);
        for (const int id : club.Shortlist.keys())
            Expect(!here.contains(id) && !lent.contains(id) && !Player::Get(id).GetRetired(),
                   "the shortlist is for others", id);
        for (const int id : lent) {
            const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(id);
            Expect(!promises || promises->RequestList.empty(), "who is away asks nothing", id);
            Expect(Player::GetClubIDLoanParent(id) == user, "is lent", id);
            Expect(Market().getPendingTransfer(id), "will come back", id);
        }
    }

    void CheckMarket(const Players& here, const Players& lent) const {
        const TransferBidManager& bids = Market().bidManager;
        const auto isOurs = [&](int id) { return here.contains(id) && !Player::Get(id).IsLoanedToClub(); };
        for (const std::vector<int>* list :
             {&Market().transferListManager.transferList, &Market().transferListManager.loanList})
            for (const int id : *list) Expect(isOurs(id), "only own players are listed", id);
        for (const TransferBid& bid : bids.transferBids) {
            const int id = bid.playerId;
            if (!bid.isUnprocessedBidForPlayer(id)) continue;
            if (bid.amount == TransferBid::NEW_CONTRACT_AMOUNT) {
                Expect(isOurs(id) || lent.contains(id), "own players renew", id);
            } else if (bid.clubIdFrom == user) {
                Expect(!here.contains(id) && !lent.contains(id), "nobody bids for his own player", id);
            } else if (bid.clubIdTo == user) {
                Expect(isOurs(id), "bids are for those who are here", id);
            }
        }
        for (const LoanBid& bid : bids.loanManager.loanBids) {
            if (!bid.IsOpen()) continue;
            if (bid.clubidfrom == user) Expect(!here.contains(bid.playerid), "he is here", bid.playerid);
            if (bid.clubidto == user) Expect(isOurs(bid.playerid), "he can be lent", bid.playerid);
        }
        for (const PendingTransfer& move : Market().pendingTransfers.list) {
            if (move.clubIdOld == user) Expect(here.contains(move.playerId), "he can go", move.playerId);
            if (move.clubIdNew == user) Expect(!here.contains(move.playerId), "he can come", move.playerId);
        }
    }

    void CheckStaff(const Players& here, const Players& lent) const {
        const Game& game = TheGame();
        for (const int id : game.g_scouting->CoachReports.keys())
            Expect(here.contains(id) || lent.contains(id), "coaches write about own players", id);
        for (const ScoutSearch& search : game.g_scouting->ScoutingSearch)
            if (search.IsRunning() && search.type == ScoutAssignmentTypes::Player)
                Expect(!here.contains(search.id[0]), "scouts look at others", search.id[0]);
        for (const int id : game.g_youthManager->CurrentIntakePlayers)
            Expect(Player::GetClubID(id) == 0, "who has a club has left the intake", id);
        for (const int id : game.g_youthManager->YouthPlayers)
            Expect(here.contains(id) || lent.contains(id), "the academy knows its own", id);
    }

    void CheckLetters(const Players& here, const Players& lent) const {
        for (const Message& letter : Game::CurrentManagedClub().messages) {
            const int id = letter.Player.PlayerId;
            const bool isOffer = letter.TemplateID == MessageID::Transfer_Bid_Recieved
                                 || letter.TemplateID == MessageID::Loan_Bid_Recieved;
            const bool isRequest = letter.Player.PlayerPromise && letter.HasResponses
                                   && letter.SelectedResponse == ResponseEffectID::None;
            if (isOffer || isRequest) Expect(here.contains(id), "letters ask about those who are here", id);
            if (letter.TemplateID == MessageID::Transfer_Contract_Negotiations)
                Expect(!here.contains(id) && !lent.contains(id), "he has signed", id);
        }
    }

    void CheckTasks() const {
        const std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
        TasklistManager& tasks = *TheGame().g_taskListManager;
        tasks.CheckForNewTasks();
        for (const auto& [task, about] :
             {std::pair{TaskType::TransferOffer, MessageID::Transfer_Bid_Recieved},
              {TaskType::LoanOffer, MessageID::Loan_Bid_Recieved},
              {TaskType::ContractNegotiation, MessageID::Transfer_Contract_Negotiations}}) {
            const auto open = std::ranges::count_if(inbox, [&](const Message& letter) {
                return letter.TemplateID == about && !Messages::IsOver(letter);
            });
            const int waiting = tasks.Count(task);
            Expect(waiting <= open && (waiting > 0 || open == 0), "tasks lead to letters",
                   static_cast<int>(about));
        }
    }

    void Check() const {
        const PlayerSquad& squad = *Club::GetPlayers(user);
        const Players here = Of(squad.players), lent = Of(squad.loanedoutplayers);
        CheckSquad(here, lent);
        CheckMarket(here, lent);
        CheckStaff(here, lent);
        CheckLetters(here, lent);
        CheckTasks();
    }

    void TakeAnotherJob() {
        const short next = dice.list(Association::GetClubList(Game::GetCurrentUserClubAssociation()));
        if (next != user) TheGame().jobApplicationManager->TakeJob(next);
        user = next;
    }

    void Play(int seed, DateTime end) {
        constexpr int Restlessness = 100;
        dice.setSeed(seed);
        user = Game::GetCurrentUserClubID();
        while (TheGame().CurrentDate < end && !HasFailure()) {
            Act();
            Check();
            driver::Continue();
            Check();
            if (dice.Int(Restlessness) == 0) TakeAnotherJob();
        }
        EXPECT_FALSE(HasFailure()) << "manager " << seed;
    }
};

} // namespace

TEST_F(RandomManager, NothingOutlivesThePlayerOnWhomItHung) {
    const char* more = std::getenv("RANDOM_MANAGERS");
    const int managers = more ? std::atoi(more) : 1;
    const Game beginning = TheGame();
    for (int seed = 1; seed <= managers && !HasFailure(); ++seed) {
        TheGame() = beginning;
        Play(seed, beginning.CurrentDate.addYears(more ? 3 : 1).addMonths(2));
    }
}
