#include "players/mood/PlayerWishes.h"

#include "club/ManagerData.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/PlayerPromises.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>
#include <tuple>

namespace {

struct Wish {
    int player;
    PlayerConcern* worry;

    auto Gravity() const { // of the unhappiest the best player, and what weighs most on him
        return std::tuple(Player::GetMorale(player), -Player::GetRatingQuick(player),
                          worry->GetMoraleEffect(player));
    }
};

// Whoever worries more than the manager has heard, but for those who wait for his answer, and those whom he
// has promised to help, or let down.
std::vector<Wish> GravestFirst() {
    std::vector<Wish> wishes;
    for (int id : Club::GetPlayers(Game::GetCurrentUserClubID())->players) {
        const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(id);
        if (!promises || Player::Get(id).IsLoanedToClub()) continue;
        if (!promises->RequestList.empty() || promises->Broken.IsConcerned()) continue;
        for (PlayerConcern* worry : PlayerConcernsManager::GetAllConcerns(id)) {
            const bool isNews = worry->IsConcerned() && worry->Concern > worry->Told;
            if (isNews && !promises->HasPromise(worry->GetConcernType())) wishes.push_back({id, worry});
        }
    }
    std::ranges::stable_sort(wishes, {}, &Wish::Gravity);
    return wishes;
}

} // namespace

void PlayerWishes::TellGravest() {
    if (ManagerData::IsUserInFirstWeek()) return; // as the letter that welcomed him has promised
    for (const Wish& wish : GravestFirst()) {
        std::optional<PlayerPromise> request = PlayerPromise::CreateRequest(wish.player, *wish.worry);
        if (!request) continue;
        Player::GetPromiseManager(wish.player)->RequestList.push_back(std::move(*request));
        wish.worry->Told = wish.worry->Concern;
        return;
    }
}
