#include "screens/manager/ManagerProfile.h"

#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "profile/ChallengeController.h"
#include "profile/ManagerTraits.h"
#include "ui/Screen.h"

#include <cmath>

using Translation::GetText;

namespace {

struct Column {
    ManagerType type;
    const char* title;
    const char* figure;
};
constexpr Column Columns[] = {{ManagerType::SuitManager, "mantype-suit", "managers/suit"},
                              {ManagerType::TacticalManager, "mantype-tact", "managers/tactical"},
                              {ManagerType::TrainingManager, "mantype-train", "managers/training"}};

void drawPerson(ui::Element& panel) {
    const ManagerType type = UserManagerProfileController::GetManagerType();
    panel["Name"].text(CustomerDataController::GetManagerName());
    panel["Type"].text(ManagerTraits::GetManagerTypeName());
    panel["Figure"].picture(type == ManagerType::Unselected ? "" : Columns[static_cast<int>(type)].figure);
}

void drawLevel(ui::Element& panel) {
    const int level = CustomerDataController::GetManagerLevel();
    const int experience = UserManagerProfileController::GetManagerXP();
    const int needed = UserManagerProfileController::GetNextLevelXP();
    const bool isHighest = level >= UserManagerProfileController::HighestLevel;
    panel["Level"].text(level);
    panel["Experience"]
        .text(isHighest ? GetText("maximum")
                        : Util::NumberFormatter(experience) + " / " + Util::NumberFormatter(needed))
        .value(isHighest ? 1 : static_cast<double>(experience) / needed);
    panel["Points"].text(Util::NumberFormatter(UserManagerProfileController::GetManagerPoints()));
}

void Buy(ui::Element& panel, const ManagerTraits::Offer& trait) {
    if (UserManagerProfileController::GetManagerPoints() < trait.Cost)
        return UI::ShowToast(GetText("not-enough-manager-points"));
    std::string text =
        GetText(trait.Levels ? "trait-improve" : "trait-learn",
                {{"Old", trait.Effect}, {"New", trait.NextEffect}, {"Cost", std::to_string(trait.Cost)}});
    const bool hasClub = Game::GetCurrentUserClubID() != 0;
    const char* note = trait.Area == ManagerTraitArea::SponsorshipTicketPrice       ? "trait-sponsors-double"
                       : hasClub && trait.Area == ManagerTraitArea::StartingBalance ? "trait-for-next-club"
                       : hasClub && trait.Area == ManagerTraitArea::PlayerWages ? "trait-for-new-contracts"
                                                                                : nullptr;
    if (note) text = Translation::Sentences({text, GetText(note)});
    ModalController::ShowConfirmModal(GetText(trait.Name), text, [&panel, area = trait.Area] {
        ModalController::CloseModal();
        if (ManagerTraits::Buy(area) != ManagerTraits::Answer::Bought) return;
        DrawManagerProfile(panel);
        panel["Figure"].play("Celebrate");
        UI::UpdateTopBar();
        UI::RefreshScreen(); // he stands in the main menu, too
    });
}

void drawTrait(ui::Element& panel, ui::Element& card, const ManagerTraits::Offer& trait) {
    card["Name"].text(GetText(trait.Name));
    card["Effect"].text(trait.Effect);
    card["Marks"].value(trait.Levels).set("count", static_cast<double>(trait.LevelCount));
    card["Upgrade"].text(trait.Cost).shown(!trait.IsComplete()).onClick([&panel, trait] {
        Buy(panel, trait);
    });
}

void drawTraits(ui::Element& panel) {
    const std::vector<ManagerTraits::Offer> all = ManagerTraits::All();
    for (auto [column, kind] : ui::rowsOf(panel["Columns"], Columns)) {
        column["Title"].text(GetText(kind.title));
        std::vector<ManagerTraits::Offer> traits;
        for (const ManagerTraits::Offer& trait : all) {
            if (trait.Type == kind.type) traits.push_back(trait);
        }
        for (auto [card, trait] : ui::rowsOf(column["Traits"], traits)) drawTrait(panel, card, trait);
    }
}

void Reset(ui::Element& panel) {
    const std::string price = std::to_string(ManagerTraits::ResetPrice);
    ModalController::ShowConfirmModal(
        GetText("reset"), GetText("traits-reset-text", {{"Credits", price}}), [&panel] {
            ModalController::CloseModal();
            ManagerTraits::ResetManagerPoints([place = panel.handle()] {
                UI::DrawManagerFlying();
                UI::UpdateTopBar();
                if (place) DrawManagerProfile(*place.get()); // he may have closed it meanwhile
            });
        });
}

class UserManagerProfileScreen : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions&) override { DrawManagerProfile(screen); }
};

const ScreenIs<UserManagerProfileScreen> userManagerProfileScreen(Constants::MANAGER_SCREEN,
                                                                  "screens/ManagerProfile", "profile");
} // namespace

void DrawManagerProfile(ui::Element& panel) {
    drawPerson(panel);
    drawLevel(panel);
    drawTraits(panel);
    panel["Reset"]
        .text(std::to_string(ManagerTraits::ResetPrice))
        .enabled(ManagerTraits::HasLearned())
        .onClick([&panel] { Reset(panel); });
    const bool isForbidden =
        ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoManagerTraits);
    panel["Restriction"].text(GetText("traits-not-in-challenge")).shown(isForbidden);
}

std::string WinShare(float percent) {
    return Translation::Percent(std::round(percent));
}
