#include "profile/UserManagerProfileController.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/Routine.h"
#include "profile/ChallengeController.h"
#include "profile/TraitTable.h"

#include <fmt/format.h>

#include <algorithm>
#include <vector>

using Json = nlohmann::ordered_json;

namespace {

enum class ManagerTraitAffect { IncreasePercentage, ReductionPercentage, IncreaseValue, DecreaseValue };

// What an owned trait does at its present level. The account lists its levels, too, as they were when he
// learned it.
struct Trait {
    ManagerTraitArea Area;
    ManagerTraitAffect Affect;
    int Level; // from 0
    double Amount;
    bool IsBase;
    int FirstCost, Cost = 0; // of all that he has learned

    explicit Trait(const Json& owned) : Area(owned.at("Area")) {
        const Json* today = TraitTable::Find(Area);
        const Json& trait = today ? *today : owned;
        const Json& levels = trait.at("Levels");
        Affect = trait.at("Affect");
        // Two devices could once learn its last level.
        Level = std::min(owned.at("CurrentTraitLevel").get<int>(), static_cast<int>(levels.size()) - 1);
        Amount = levels.at(static_cast<std::size_t>(Level)).at("AffectAmount").get<float>();
        IsBase = trait.at("BaseTrait");
        FirstCost = levels.at(0).at("LevelCost");
        for (int level = 0; level <= Level; ++level)
            Cost += levels.at(static_cast<std::size_t>(level)).at("LevelCost").get<int>();
    }
};
std::vector<Trait> owned;

const Trait* Find(ManagerTraitArea area) {
    const auto found = std::ranges::find(owned, area, &Trait::Area);
    return found == owned.end() ? nullptr : &*found;
}

int ProfileNumber(const char* key) {
    return json::valueOr(CustomerDataController::GetUserManagerProfile(), key, 0);
}

const Json& Level(int number) {
    static const Json table = Json::parse(Files::ReadResource("UserManagerLevelsJson.json")).at("Levels");
    return table.at(std::to_string(number));
}

// Not before the person is back at his desk, where he sees the rewards arrive.
Routine LevelUp() {
    co_await Until([] {
        return UI::IsTopBarShown() && !LoadingPanel::Showing() && !ModalController::IsModalDisplayed()
               && Game::GetCurrentUserClub();
    });
    if (!UserManagerProfileController::CanLevelUp()) co_return;
    const int left =
        UserManagerProfileController::GetManagerXP() - UserManagerProfileController::GetNextLevelXP();
    UI::ShowGenericLoading(); // a profile that is saved meanwhile would undo it
    ServerRequest::Post("LevelUpManager", {{"xp", left}}, [](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return;
        CustomerDataController::UpdateCustomerData(reply);
        const int level = CustomerDataController::GetManagerLevel();
        AnalyticsLogger::LogEvent(
            "managerLevelUp", CareerEvents::About({"clubName", "leagueName", "startingLeague"},
                                                  {{"managerLevel", fmt::format("mangerLevel_{}", level)}}));
        Game::instance->g_taskListManager->CreateTask(TaskType::ManagerLevelUp);
        ModalController::ShowLevelUpModal(level);
    });
}

} // namespace

namespace UserManagerProfileController {

// A trait that can't be read is dropped: it would keep him from his own page.
void ReadProfile() {
    owned.clear();
    Json& profile = CustomerDataController::GetUserManagerProfile();
    if (!profile.contains("UsersObtainedTraits")) return;
    const Json stored = std::exchange(profile["UsersObtainedTraits"], Json::array());
    for (const Json& trait : stored) {
        try {
            owned.emplace_back(trait);
            profile["UsersObtainedTraits"].push_back(trait);
        } catch (const Json::exception& error) {
            Debug::LogWarning(std::string("A trait of the manager can't be read: ") + error.what());
        }
    }
}

ManagerType GetManagerType() {
    constexpr int none = static_cast<int>(ManagerType::Unselected);
    const int type = json::valueOr(CustomerDataController::GetUserManagerProfile(), "BaseManagerType", none);
    return type >= 0 && type < none ? static_cast<ManagerType>(type) : ManagerType::Unselected;
}

bool NeedsProfile() {
    return CustomerDataController::GetManagerName().empty() || GetManagerType() == ManagerType::Unselected;
}

bool IsAdult() {
    return json::valueOr(CustomerDataController::GetUserManagerProfile(), "IsOver18", false);
}

void SetNewUserProfile(const std::string& name, ManagerType type, bool isOver18) {
    Json& profile = CustomerDataController::GetUserManagerProfile();
    profile["ManagerName"] = name;
    profile["BaseManagerType"] = type;
    profile["IsOver18"] = isOver18 ? "true" : "false";
    profile["UsersObtainedTraits"] = TraitTable::BaseTraits(type);
    ReadProfile();
    CustomerDataController::SaveUserManagerProfile();
}

std::string DescribeBaseTrait(ManagerType type) {
    const Json first = TraitTable::BaseTraits(type).at(0);
    return Translation::GetText(first.at("TraitName").get<std::string>()) + " "
           + TraitTable::DescribeEffect(first, 0);
}

int GetManagerXP() {
    return ProfileNumber("ManagerXP");
}
int GetNextLevelXP() { // in an account that somebody has written in, any level can stand
    const int level = std::clamp(CustomerDataController::GetManagerLevel(), 1, HighestLevel - 1);
    return Level(level + 1).at("XPRequired");
}
// His first trait came with his type. Whoever learns on two devices at once may owe some.
int GetManagerPoints() {
    int left = CustomerDataController::GetObtainedManagerPoints();
    for (const Trait& trait : owned) left -= trait.Cost;
    const auto free = std::ranges::find(owned, true, &Trait::IsBase);
    return std::max(0, free == owned.end() ? left : left + free->FirstCost);
}
LevelReward GetLevelReward(int level) {
    return json::read<LevelReward>(Level(level).at("LevelReward"));
}

int AddManagerXPAfterMatch(ManagerPointAwardType award) {
    const int usual = award == ManagerPointAwardType::WonMatch ? ExperienceOfWin : 100;
    const int experience = CustomerDataController::HasVip() ? 2 * usual : usual;
    CustomerDataController::GetUserManagerProfile()["ManagerXP"] = GetManagerXP() + experience;
    return experience;
}
bool CanLevelUp() {
    return CustomerDataController::GetManagerLevel() < HighestLevel && GetManagerXP() >= GetNextLevelXP();
}
void SaveAfterMatch() {
    if (Game::instance->DEBUG_TOOLS_PROCESSING) return;
    CustomerDataController::SaveUserManagerProfile([canLevelUp = CanLevelUp()] {
        if (canLevelUp) Start(LevelUp());
    });
}

bool UserHasTrait(ManagerTraitArea area) {
    return Find(area) && !ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoManagerTraits);
}

int GetCurrentTraitLevel(ManagerTraitArea area) {
    const Trait* trait = Find(area);
    return trait ? trait->Level : 0;
}

double ApplyTrait(ManagerTraitArea area, double value) {
    const Trait* trait = UserHasTrait(area) ? Find(area) : nullptr;
    if (!trait) return value;
    switch (trait->Affect) {
    case ManagerTraitAffect::IncreasePercentage:
        return value + value * trait->Amount;
    case ManagerTraitAffect::ReductionPercentage:
        return value - value * trait->Amount;
    case ManagerTraitAffect::IncreaseValue:
        return value + trait->Amount;
    case ManagerTraitAffect::DecreaseValue:
        return value - trait->Amount;
    }
    return value;
}

} // namespace UserManagerProfileController
