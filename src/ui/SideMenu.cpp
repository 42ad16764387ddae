#include "ui/SideMenu.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Routine.h"
#include "shop/Shop.h"
#include "ui/Screen.h"
#include "ui/Stage.h"

#include <algorithm>
#include <array>
#include <string>
#include <vector>

using namespace Constants;

namespace SideMenu {

namespace {
struct Section {
    const char* name; // of the button, its text and its icon
    const char* textKey;
    int opens;
    std::vector<int> screens; // that belong to it
};
const std::vector<Section> Sections = {
    {"home",
     "home",
     CLUB_OVERVIEW_SCREEN,
     {WORLD_NEWS_SCREEN, CLUB_OVERVIEW_SCREEN, MATCHDAY_RESULTS_SCREEN, INBOX_SCREEN, UNMANAGED_SQUAD_SCREEN,
      CLUB_LIST_SCREEEN, MATCH_PREVIEW_SCREEEN, MATCH_REPORT_SCREEEN, UNMANAGED_OVERVIEW_SCREEN}},
    {"squad",
     "squad",
     SQUAD_LIST_SCREEN,
     {SQUAD_LIST_SCREEN, PLAYER_COMPARE_SCREEN, SQUAD_STATS_SCREEN, SQUAD_REPORTS_SCREEN}},
    {"tactics",
     "tactics",
     TACTICS_SCREEN,
     {TACTICS_SCREEN, TACTICS_INSTRUCTIONS_SCREEN, TACTICS_SQUAD_SCREEN}},
    {"schedule",
     "schedule",
     SCHEDULE_SCREEN,
     {SCHEDULE_SCREEN, UNMANAGED_SCHEDULE_SCREEN, SCHEDULE_GRID_SCREEN}},
    {"league",
     "league",
     LEAGUE_TABLE_SCREEN,
     {CUP_DRAW_SCREEN, LEAGUE_TABLE_SCREEN, LEAGUE_SCHEDULE_SCREEN, LEAGUE_STATS_SCREEN,
      LEAGUE_HISTORY_SCREEN}},
    {"domesticcup",
     "domestic-cups",
     DOMESTICCUP_RESULTS_SCREEN,
     {DOMESTICCUP_RESULTS_SCREEN, DOMESTICCUP_SCHEDULE_SCREEN, DOMESTICCUP_STATS_SCREEN,
      DOMESTICCUP_HISTORY_SCREEN}},
    {"contcup",
     "continental-cups",
     CONTINENTALCUP_TABLE_SCREEN,
     {CONTINENTALCUP_TABLE_SCREEN, CONTINENTALCUP_SCHEDULE_SCREEN, CONTINENTALCUP_STATS_SCREEN,
      CONTINENTALCUP_HISTORY_SCREEN}},
    {"map", "world", WORLD_SCREEN, {SEARCH_SCREEN, CLUB_SEARCH_SCREEN, WORLD_SCREEN}},
    {"transfers",
     "transfers",
     TRANSFER_PLAYER_SEARCH_SCREEN,
     {UNMANAGED_TRANSFERS_SCREEN, CLUB_TRANSFERS_SCREEN, TRANSFER_SCREEN, TRANSFERS_WORLD_SCREEN,
      TRANSFER_PLAYER_SEARCH_SCREEN}},
    {"finance", "finances", FINANCE_OVERVIEW_SCREEN, {FINANCE_OVERVIEW_SCREEN, FINANCE_GRAPHS_SCREEN}},
    {"training",
     "training",
     TRAINING_DRILLS_SCREEN,
     {TRAINING_DRILLS_SCREEN, TRAINING_UPGRADES_SCREEN, TRAINING_REPORTS_SCREEN}},
    {"youth",
     "youth",
     YOUTH_PLAYERS_SCREEN,
     {YOUTH_UPGRADES_SCREEN, YOUTH_PLAYERS_SCREEN, YOUTH_REPORTS_SCREEN}},
    {"scouting",
     "scouting",
     SCOUT_ASSIGNMENTS_SCREEN,
     {SCOUT_ASSIGNMENTS_SCREEN, SCOUT_UPGRADES_SCREEN, SCOUT_REPORTS_SCREEN}},
    {"clubzone",
     "club-zone",
     CLUBZONE_ACTIONS_SCREEN,
     {CLUBZONE_UPGRADE_SCREEN, CLUBZONE_ACTIONS_SCREEN, CLUBZONE_REPORTS_SCREEN}},
    {"stadium",
     "stadium",
     STADIUM_SCREEN,
     {STADIUM_SCREEN, FACILITIES_OVERVIEW_SCREEN, UNMANAGED_STADIUM_SCREEN}},
    {"manager",
     "manager",
     MANAGER_SCREEN,
     {MANAGER_SCREEN, BOARD_SCREEN, MANAGER_STATS_SCREEN, CHALLENGE_SCREEN}},
    {"shop",
     "shop",
     SHOP_HOME_SCREEN,
     {SHOP_HOME_SCREEN, BOOSTS_SCREEN, CREDITS_SCREEN, CASH_SCREEN, PLAYER_SHOP_SCREEN, BUNDLES_SCREEN}},
};

ui::Element& menu() {
    return ui::stage()["SideBar"];
}

// The facilities are pages of the same grounds: whoever is at one stays on the page where he is.
bool isThere(int screenID) {
    constexpr std::array Facilities = {eScreenGroup::TRAINING_SCREEN, eScreenGroup::YOUTH_ACADEMY_SCREEN,
                                       eScreenGroup::SCOUTING_SCREEN, eScreenGroup::CLUBZONE_SCREEN};
    const auto group = GroupOfScreen(screenID);
    if (group && std::ranges::count(Facilities, *group)) return GroupOfScreen(UI::g_currentscreen) == group;
    // League and cup may be those of another country: the menu leads to the own ones.
    if (screenID == LEAGUE_TABLE_SCREEN || screenID == DOMESTICCUP_RESULTS_SCREEN) return false;
    return UI::g_currentscreen == screenID;
}

void open(int screenID) {
    Hide();
    if (!isThere(screenID)) UI::ChangeScreen(screenID, {}, true);
}

// Sections that nobody can enter yet stand apart, so that the menu shows what there is to do.
void drawSections() {
    menu()["Sections"].clear();
    menu()["Later"].clear();
    for (const Section& section : Sections) {
        const int entrance = EntranceOf(section.opens);
        const bool isOpen = FindScreenKind(entrance);
        ui::Element& button = menu()[isOpen ? "Sections" : "Later"].add();
        button.picture(std::string("icons/") + section.name);
        button["Title"].text(Translation::GetText(section.textKey));
        button.enabled(isOpen).onClick([entrance] { open(entrance); });
    }
}

// The shop stands out while it has a special offer.
void markOffer() {
    ui::Element& sections = menu()["Sections"];
    for (int i = 0; i < sections.count(); ++i) {
        const bool isMarked = sections.child(i).picture() == "icons/shop" && Shop::CanHaveSpecialOffer();
        sections.child(i)["Mark"].text(isMarked ? "!" : "");
    }
}

// What was typed is looked for on the screen of players.
void drawSearch(ui::Element& search) {
    ui::Element& text = search["searchtext"];
    text.text(Translation::GetText("search-club-player")).inputFilter([](char32_t letter) {
        return IsEmoji(letter) ? 0 : letter;
    });
    const bool canSearch = FindScreenKind(TRANSFER_PLAYER_SEARCH_SCREEN);
    text.enabled(canSearch);
    search["searchbtn"].enabled(canSearch).onClick([&text] {
        Hide();
        UI::ChangeScreen(TRANSFER_PLAYER_SEARCH_SCREEN, text.input());
        text.input("");
    });
}

Routine save() {
    constexpr double cooldown = 5; // seconds until the career can be saved again
    menu()["saveBtn"].enabled(false);
    SaveGame::SaveData();
    co_await Seconds(cooldown);
    menu()["saveBtn"].enabled(true);
}
} // namespace

void Setup() {
    Hide();
    menu()["Beside"].onClick(Hide);
    drawSections();
    drawSearch(menu()["searchBtn"]);
    menu()["saveBtn"].enabled(true).onClick([] {
        Hide();
        Start(save(), menu().routines());
    });
    menu()["settingsBtn"].onClick([] {
        Hide();
        menu()["settingsBtn/Unread"].text(""); // the dialog shows where the replies are
        ModalController::ShowSettingsModal();
    });
}

void CountSupportReplies() {
    const int unread = CustomerDataController::GetNumUnreadSupportMsgs();
    menu()["settingsBtn/Unread"].text(unread > 0 ? std::to_string(unread) : "");
}

void Toggle() {
    markOffer();
    menu().shown(!menu().shown());
}
void Hide() {
    menu().shown(false);
}
bool Showing() {
    return menu().shown();
}

void ShowSection(int screenID) {
    const auto section = std::ranges::find_if(
        Sections, [&](const Section& each) { return std::ranges::count(each.screens, screenID); });
    if (section == Sections.end()) return;
    const std::string icon = std::string("icons/") + section->name;
    ui::stage()["TopBar/SideMenuButton"].picture(icon);
    ui::stage()["TopBar/SectionName"].text(Translation::GetText(section->textKey));
    ui::Element& buttons = menu()["Sections"];
    for (int i = 0; i < buttons.count(); ++i) buttons.child(i).selected(buttons.child(i).picture() == icon);
}

} // namespace SideMenu
