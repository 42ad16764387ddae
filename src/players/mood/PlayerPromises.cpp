#include "players/mood/PlayerPromises.h"

#include "game/Game.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "transfers/Transfers.h"

#include <algorithm>

namespace {

// A disloyal player seldom forgives.
int ForgivesOneIn(const PlayerData& player) {
    switch (player.HiddenAttributes.LoyaltyDiscreteValue()) {
    case AttributeDiscreteValue::Low:
        return 5;
    case AttributeDiscreteValue::Medium:
        return 3;
    default:
        return 1;
    }
}

} // namespace

void PlayerConcernsPromiseManager::ConcernMessageAnswered(int playerID, const PlayerPromise& promise,
                                                          ResponseEffectID effect) {
    PlayerConcernsPromiseManager* manager = Player::GetPromiseManager(playerID);
    if (!manager) return;
    const auto request = std::ranges::find(manager->RequestList, promise.Kind, &PlayerPromise::Kind);
    if (request == manager->RequestList.end()) return;
    PlayerPromise answered = std::move(*request);
    std::erase_if(manager->RequestList,
                  [&](const PlayerPromise& other) { return other.Kind == promise.Kind; });
    answered.MakePromise(playerID, effect);
    if (answered.Status == PlayerPromise::PlayerPromiseStatus::Promise)
        manager->PromiseList.push_back(std::move(answered));
}

void PlayerConcernsPromiseManager::CheckOnPromises(int playerID, ConcernType type) {
    Game& game = *Game::instance;
    if (Transfers::GetInstance().StageOf(playerID) == Transfers::Stage::Sold) return; // he only waits to go
    const DateTime today = game.CurrentDate.date();
    std::vector<PlayerPromise> broken;
    std::erase_if(PromiseList, [&](const PlayerPromise& promise) {
        if (promise.ExpiryDate <= game.CurrentDate) return true; // while he was lent
        if (promise.GetConcernType() != type || promise.DeadlineDate.date() > today) return false;
        if (promise.IsPromiseKept(playerID)) return promise.DeleteAfterCheck();
        broken.push_back(promise);
        return true;
    });
    for (PlayerPromise& promise : broken) {
        const bool forgives = Game::Rand.Int(ForgivesOneIn(Player::Get(playerID))) == 0;
        promise.ExpiryDate = forgives ? game.CurrentDate.addYears(1) : DateTime::max();
        BrokenPromiseList.push_back(promise);
        Broken.IncreaseConcern(playerID);
        promise.SendBrokenPromiseMessage(playerID);
    }
}

void PlayerConcernsPromiseManager::SetResultForPromises(int playerID, ConcernType type, bool hasConcern) {
    const DateTime today = Game::instance->CurrentDate.date();
    for (PlayerPromise& promise : PromiseList) {
        if (hasConcern && promise.GetConcernType() == type && promise.DeadlineDate.date() <= today)
            promise.Status = PlayerPromise::PlayerPromiseStatus::BrokenPromise;
    }
    CheckOnPromises(playerID, type);
}

bool PlayerConcernsPromiseManager::HasPromise(ConcernType type) const {
    return std::ranges::count(PromiseList, type, &PlayerPromise::GetConcernType) > 0;
}

bool PlayerConcernsPromiseManager::MayGo() const {
    return std::ranges::count(PromiseList, PromiseKind::TransferRequest, &PlayerPromise::Kind) > 0;
}
void PlayerConcernsPromiseManager::StaysAfterAll() {
    std::erase_if(PromiseList, [](const PlayerPromise& p) { return p.Kind == PromiseKind::TransferRequest; });
}

bool PlayerConcernsPromiseManager::HasPromiseGracePeriod(ConcernType type) const {
    const DateTime today = Game::instance->CurrentDate.date();
    return std::ranges::any_of(PromiseList, [&](const PlayerPromise& promise) {
        return promise.GetConcernType() == type && promise.DeadlineDate.date() > today;
    });
}

ConcernReasonType PlayerConcernsPromiseManager::GetBrokenReason() const {
    if (BrokenPromiseList.empty()) return ConcernReasonType::Null;
    return BrokenPromiseList.size() > 1 ? ConcernReasonType::MultipleBrokenPromises
                                        : BrokenPromiseList.front().GetPromiseConcernReasonType();
}

void PlayerConcernsPromiseManager::Process(int playerID) {
    const DateTime now = Game::instance->CurrentDate;
    std::erase_if(RequestList, [&](const PlayerPromise& request) {
        if (request.IsStillWished(playerID)) return request.DeadlineDate <= now;
        if (request.Kind == PromiseKind::GameTime) // who is injured comes again when he is fit
            Player::GetStatus(playerID)->Concerns.PlayerGameTime.Told = 0;
        return true;
    });
    Messages::DeleteOldConcernsMessages();
    std::erase_if(PromiseList, [&](const PlayerPromise& promise) { return promise.ExpiryDate <= now; });
    const auto forgotten = std::erase_if(
        BrokenPromiseList, [&](const PlayerPromise& promise) { return promise.ExpiryDate <= now; });
    for (std::size_t i = 0; i < forgotten; ++i) Broken.ReduceConcern(playerID);
}
