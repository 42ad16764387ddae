// The market at a glance: who is for sale, who can be borrowed, whom the manager watches, who has no club,
// and who has moved this season.
#include "core/PlayerConstants.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "transfers/PlayerSearch.h"
#include "transfers/TransferListManager.h"
#include "transfers/TransferSearch.h"
#include "ui/Screen.h"
#include "ui/parts/MarketTables.h"
#include "world/ClubList.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <limits>

using Translation::GetText;

namespace {

std::vector<int> forSale() {
    constexpr int star = 90; // is never simply for sale
    return Player::MostValuableFirst(ClubList::BuildNonManagedClubsTransferList(star));
}

std::vector<int> watched() {
    return Game::CurrentManagedClub().Shortlist.keys();
}

// Some for each line, so that the strikers don't fill the list.
std::vector<int> freeAgents() {
    using namespace Constants;
    constexpr int ofOneLine = 15;
    Dictionary<int, int> places = {{PLAYER_POS_GK, ofOneLine},
                                   {PLAYER_POS_ANY_DEF, ofOneLine},
                                   {PLAYER_POS_ANY_MID, ofOneLine},
                                   {PLAYER_POS_F, ofOneLine}};
    constexpr int any = std::numeric_limits<int>::max();
    const PlayerSearch free = {
        .maxAge = any, .maxVal = any, .TransferSearchStatus = eTransferSearchStatus::FreeAgent};
    std::vector<int> players;
    for (int id : free.Search()) {
        int* left = places.find(Player::GetPosition(id));
        if (left && (*left)-- <= 0) continue;
        players.push_back(id);
    }
    return players;
}

class TransferLists : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const int last = list;
        if (IsEntered()) list = 0;
        if (const int* chosen = options.get<int>()) list = *chosen;
        std::vector<std::string> names;
        for (const List& each : Lists) names.push_back(GetText(each.textKey));
        names.push_back(GetText("all-transfers"));
        screen["Tabs"].options(names).chosen(list).onChange([this] {
            list = screen["Tabs"].chosen();
            drawList();
        });
        drawList(!IsEntered() && list == last);
    }
    ScreenOptions AsItStands() const override { return list; }

  private:
    enum Look { Players, Loans, Shortlist, NumLooks };
    struct List {
        const char* textKey;
        std::vector<int> (*find)();
        Look look;
        int length; // rows
    };
    static constexpr int Whole = std::numeric_limits<int>::max();
    static constexpr List Lists[] = {{"for-sale", forSale, Players, Whole},
                                     {"on-loan-list", TransferListManager::loanListByValue, Loans, 100},
                                     {"short-list", watched, Shortlist, Whole},
                                     {"free-agents", freeAgents, Players, 100}};
    static constexpr const char* Tables[] = {"Players", "Loans", "Watched"}; // by look
    int list = 0;
    SortTable<int> tables[NumLooks] = {MakePlayerTable(), MakeLoanTable(), MakeShortlistTable()};
    SortTable<Transfer> moves = MakeMoveTable();

    void drawList(bool isSameList = false) {
        const bool isPlayers = list < static_cast<int>(std::size(Lists));
        std::vector<int> players = isPlayers ? Lists[list].find() : std::vector<int>();
        std::vector<Transfer> season = isPlayers ? std::vector<Transfer>() : TransferSearch::MovesOfSeason();
        const bool isEmpty = players.empty() && season.empty();
        for (int look = 0; look < NumLooks; ++look) {
            const bool isWanted = isPlayers && Lists[list].look == look;
            if (isWanted) tables[look].SetLength(Lists[list].length);
            // Whoever comes for some months is to play: the best ones first, not the talents.
            tables[look].Show(screen[Tables[look]], isWanted ? std::move(players) : std::vector<int>(),
                              isSameList, look == Loans ? "Rating" : "");
            screen[Tables[look]].shown(isWanted && !isEmpty);
        }
        moves.Show(screen["Moves"], std::move(season), isSameList);
        screen["Moves"].shown(!isPlayers && !isEmpty);
        screen["Nothing"].text(GetText(isPlayers ? "no-players" : "no-transfers-yet")).shown(isEmpty);
    }
};

const ScreenIs<TransferLists> transferLists(Constants::TRANSFER_SCREEN, "screens/TransferLists",
                                            "transfer-market");

} // namespace
