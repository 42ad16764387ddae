#include "profile/ManagerTraits.h"

#include "core/Translation.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "platform/Json.h"
#include "profile/ChallengeController.h"
#include "profile/TraitTable.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

using Json = nlohmann::ordered_json;
using Translation::GetText;

namespace {

Json& OwnedTraits() {
    Json& traits = CustomerDataController::GetUserManagerProfile()["UsersObtainedTraits"];
    if (!traits.is_array()) traits = Json::array();
    return traits;
}

Json* Owned(ManagerTraitArea area) {
    for (Json& trait : OwnedTraits()) {
        if (trait.at("Area").get<ManagerTraitArea>() == area) return &trait;
    }
    return nullptr;
}

// Whatever he has: a challenge may have switched it off.
int LevelsOf(ManagerTraitArea area) {
    const bool counts = !ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoManagerTraits);
    const Json* trait = counts ? Owned(area) : nullptr;
    return trait ? trait->at("CurrentTraitLevel").get<int>() + 1 : 0;
}

ManagerTraits::Offer Describe(const Json& trait) {
    const Json& levels = trait.at("Levels");
    ManagerTraits::Offer offer{.Name = trait.at("TraitName"),
                               .Type = trait.at("Type"),
                               .Area = trait.at("Area"),
                               .LevelCount = static_cast<int>(levels.size())};
    offer.Levels = std::min(LevelsOf(offer.Area), offer.LevelCount);
    if (offer.Levels > 0) offer.Effect = TraitTable::DescribeEffect(trait, offer.Levels - 1);
    if (offer.IsComplete()) return offer;
    offer.Cost = levels.at(offer.Levels).at("LevelCost");
    offer.NextEffect = TraitTable::DescribeEffect(trait, offer.Levels);
    return offer;
}

// He is what he has invested most in; of equals, what he learned first.
bool SetBaseManager() {
    std::array<int, 3> sums{};
    std::vector<ManagerType> order;
    for (const Json& trait : OwnedTraits()) {
        const auto type = json::valueOr(trait, "Type", ManagerType::Unselected);
        if (type < ManagerType::SuitManager || type >= ManagerType::Unselected) continue;
        if (!std::ranges::count(order, type)) order.push_back(type);
        sums.at(static_cast<std::size_t>(type)) += trait.at("CurrentTraitLevel").get<int>();
    }
    const auto sumOf = [&sums](ManagerType type) { return sums.at(static_cast<std::size_t>(type)); };
    const auto best = std::ranges::max_element(order, {}, sumOf);
    if (best == order.end() || *best == UserManagerProfileController::GetManagerType()) return false;
    CustomerDataController::GetUserManagerProfile()["BaseManagerType"] = *best;
    return true;
}

void Learn(const Json& trait) {
    if (Json* owned = Owned(trait.at("Area"))) {
        (*owned)["CurrentTraitLevel"] = owned->at("CurrentTraitLevel").get<int>() + 1;
    } else {
        OwnedTraits().push_back(TraitTable::AtFirstLevel(trait));
    }
}

} // namespace

std::vector<ManagerTraits::Offer> ManagerTraits::All() {
    std::vector<Offer> offers;
    for (const Json& trait : TraitTable::All()) offers.push_back(Describe(trait));
    return offers;
}

ManagerTraits::Answer ManagerTraits::Buy(ManagerTraitArea area) {
    const Json* trait = TraitTable::Find(area);
    const bool isForbidden =
        ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoManagerTraits);
    if (!trait || isForbidden) return Answer::NotForSale;
    const Offer offer = Describe(*trait);
    if (offer.IsComplete()) return Answer::NotForSale;
    if (UserManagerProfileController::GetManagerPoints() < offer.Cost) return Answer::TooFewPoints;

    Learn(*trait);
    if (SetBaseManager()) UI::ShowToast(GetText("new-manager-type", {{"managerType", GetManagerTypeName()}}));
    UserManagerProfileController::ReadProfile();
    CustomerDataController::SaveUserManagerProfile();
    AnalyticsLogger::LogEvent("managerTraitUpgrade",
                              {{"managerTrait", "managerTrait_" + GetText(offer.Name)},
                               {"traitLevel", fmt::format("traitLevel_{}", offer.Levels)}});
    return Answer::Bought;
}

bool ManagerTraits::HasLearned() {
    const ManagerType own = UserManagerProfileController::GetManagerType();
    return std::ranges::any_of(OwnedTraits(), [own](const Json& trait) {
        const bool isFree = json::valueOr(trait, "BaseTrait", false)
                            && json::valueOr(trait, "Type", ManagerType::Unselected) == own;
        return !isFree || trait.at("CurrentTraitLevel").get<int>() > 0;
    });
}

void ManagerTraits::ResetManagerPoints(std::function<void()> whenDone) {
    const auto reset = [whenDone = std::move(whenDone)] {
        OwnedTraits() = TraitTable::BaseTraits(UserManagerProfileController::GetManagerType());
        UserManagerProfileController::ReadProfile();
        whenDone();
    };
    CustomerDataController::ConsumeItem(0, ResetPrice, reset, {}, CustomerDataController::Buyer::Manager);
}

std::string ManagerTraits::GetManagerTypeName() {
    switch (UserManagerProfileController::GetManagerType()) {
    case ManagerType::SuitManager:
        return GetText("mantype-suit");
    case ManagerType::TacticalManager:
        return GetText("mantype-tact");
    case ManagerType::TrainingManager:
        return GetText("mantype-train");
    case ManagerType::Unselected:
        break;
    }
    return "";
}
