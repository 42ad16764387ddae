#include "game/UI.h"

#include "club/JobApplicationManager.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "game/LoadingPanel.h"
#include "online/AnalyticsLogger.h"
#include "platform/Log.h"
#include "ui/Frame.h"
#include "ui/LastPage.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/ScreenName.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <map>

namespace UI {

int g_currentscreen = Constants::SPLASH_SCREEN;
std::function<void(int screenID)> whenOpened;

namespace {
struct OpenScreen {
    std::unique_ptr<Screen> screen;
    ui::Handle place; // on the stage: its own element, or the group whose page it is
    int page = -1;
};
std::map<int, OpenScreen> screens;

struct Step {
    int screenID;
    ScreenOptions options;
    ScreenOptions asLeft = {};
};
std::vector<Step> stack; // the last one is shown
bool steppingBack = false;
int lastOpened = -1; // while others play, g_currentscreen names their matches in the loading panel

// In a challenge its own page takes the place of the board's.
int pageInThisCareer(int screenID) {
    if (screenID != Constants::BOARD_SCREEN && screenID != Constants::CHALLENGE_SCREEN) return screenID;
    return Game::ChallengeMode ? Constants::CHALLENGE_SCREEN : Constants::BOARD_SCREEN;
}

std::optional<Constants::eScreenGroup> groupOf(int screenID) {
    using Constants::eScreenGroup;
    const auto group = Constants::GroupOfScreen(screenID);
    return Game::ChallengeMode && group == eScreenGroup::MANAGER_SCREEN
               ? eScreenGroup::MANAGER_CHALLENGE_SCREEN
               : group;
}

std::string nameOf(const ScreenKind& kind) {
    return kind.look.substr(kind.look.rfind('/') + 1);
}

// Who only looks at a page changes nothing of what is to come in the career.
void draw(const OpenScreen& open, const ScreenOptions& options) {
    if (!Game::instance) return open.screen->Draw(options); // in the main menu there is no career
    RNG& random = Game::instance->Random;
    const SeededDraw draw(random, random.GetSeed());
    open.screen->Draw(options);
}

void drawNeighbours(const ui::Element& pages) {
    for (auto& [id, open] : screens) {
        if (id != g_currentscreen && open.place.get() == &pages) draw(open, {});
    }
}

void buildGroup(Constants::eScreenGroup group) {
    constexpr std::array<const char*, 17> names = {
        "Home",        "Squad",    "Manager",   "Finance",  "Tactics", "Youth",
        "Scouting",    "Training", "Transfers", "ClubZone", "League",  "DomesticCups",
        "Continental", "Shop",     "Schedule",  "Search",   "Manager"};
    ui::Element& pages = ui::stage()["Screens"].add(names.at(static_cast<int>(group))).look("frame/Group");
    pages.shown(false);
    std::vector<std::string> titles;
    for (const int member : Constants::GetScreenGroupMembers(group)) {
        const ScreenKind* kind = FindScreenKind(member);
        if (!kind) continue;
        ui::Element& page = pages.add(nameOf(*kind)).look(kind->look);
        screens[member] = {kind->make(page, member), pages.handle(), pages.count() - 1};
        titles.push_back(ScreenName(member));
    }
    pages.options(titles);
    pages.onChange([group, &pages] { // swiped
        for (const int member : Constants::GetScreenGroupMembers(group)) {
            if (screens.contains(member) && screens[member].page == pages.chosen())
                return ChangeScreen(member);
        }
    });
    pages.onPress([&pages] { drawNeighbours(pages); }); // a swipe begins
}

OpenScreen* findOrBuild(int screenID) {
    if (screens.contains(screenID)) return &screens[screenID];
    const ScreenKind* kind = FindScreenKind(screenID);
    if (!kind) return nullptr;
    if (const auto group = groupOf(screenID)) {
        buildGroup(*group);
    } else {
        ui::Element& element = ui::stage()["Screens"].add(nameOf(*kind)).look(kind->look);
        element.shown(false);
        screens[screenID] = {kind->make(element, screenID), element.handle()};
    }
    return &screens[screenID];
}

// What runs may belong to a screen that is cleared: it goes when the frame ends.
Routine release(std::map<int, OpenScreen> /*cleared*/) {
    co_await EndOfFrame();
}

bool isNothingInSight() {
    ui::Element& all = ui::stage()["Screens"];
    for (int i = 0; i < all.count(); ++i) {
        if (all.child(i).shown()) return false;
    }
    return true;
}

void showOnly(const ui::Element* place) {
    ui::Element& all = ui::stage()["Screens"];
    for (int i = 0; i < all.count(); ++i) all.child(i).shown(&all.child(i) == place);
}

// The places of the club are simply there; what is opened from them comes in from the side, and on the way
// back from the other one.
double comesFrom(int screenID) {
    constexpr std::array InPlace = {Constants::MATCH_REPORT_SCREEEN, Constants::UNMANAGED_STADIUM_SCREEN,
                                    Constants::STADIUM_SCREEN, Constants::FACILITIES_OVERVIEW_SCREEN};
    const auto group = Constants::GroupOfScreen(screenID);
    const bool isPlace = group ? *group != Constants::eScreenGroup::SCHEDULES_SCREEN
                               : std::ranges::count(InPlace, screenID) > 0;
    return isPlace ? 0 : steppingBack ? -1 : 1;
}

void open(int screenID, const ScreenOptions& options) {
    const OpenScreen* next = findOrBuild(screenID);
    if (!next) {
        Debug::LogWarning(fmt::format("There is no screen {}", screenID));
        return showOnly(nullptr);
    }
    ui::Element* place = next->place.get();
    draw(*next, options);
    if (next->page >= 0) place->chosen(next->page);
    if (next->page >= 0 && !place->shown()) drawNeighbours(*place); // built before somebody swipes
    if (place->shown()) {
        if (next->page < 0)
            place->set("comesFrom", comesFrom(screenID)).play("come"); // another one of its kind
        return;
    }
    place->set("comesFrom", isNothingInSight() ? 0 : comesFrom(screenID)); // there is none to follow
    showOnly(place);
}
} // namespace

void ChangeScreen(int screenID, ScreenOptions options, bool forceRedraw) {
    screenID = pageInThisCareer(screenID);
    if (Game::instance && Game::instance->DEBUG_TOOLS_PROCESSING) {
        g_currentscreen = screenID;
        return;
    }
    AnalyticsLogger::LogScreenChange(screenID);
    const auto current = screens.find(std::exchange(lastOpened, screenID));
    if (current != screens.end() && (current->first != screenID || forceRedraw))
        current->second.screen->Leave();
    if (!steppingBack) {
        if (screenID == Constants::CLUB_OVERVIEW_SCREEN) stack.clear();
        // A draw happens once: nobody goes back to it.
        if (!stack.empty() && stack.back().screenID == Constants::CUP_DRAW_SCREEN) stack.pop_back();
        // The map is the way out of the grounds: nobody goes back from it to the place that he has left.
        while (screenID == Constants::FACILITIES_OVERVIEW_SCREEN && !stack.empty()
               && IsOnTheGrounds(stack.back().screenID))
            stack.pop_back();
        // Asked for once more, a screen is still one step.
        const bool isInSight = !stack.empty() && stack.back().screenID == screenID
                               && !stack.back().options.areGiven() && !options.areGiven();
        if (!isInSight) {
            if (current != screens.end() && !stack.empty() && stack.back().screenID == current->first)
                stack.back().asLeft = current->second.screen->AsItStands();
            stack.push_back({screenID, options});
        }
    }
    g_currentscreen = screenID;
    ui::stage()["Screens"].set("isBack", steppingBack); // lists stay where they were
    ui::stage()["Screens"].enabled(!JobApplicationManager::NeedsJob());
    if (forceRedraw) showOnly(nullptr);
    open(screenID, options);
    FitFrame(screenID); // last: the screen that leaves keeps its place
    if (screenID == Constants::CLUB_OVERVIEW_SCREEN && !ModalController::IsModalDisplayed())
        ModalController::AskForNewJob();
    if (whenOpened) whenOpened(screenID);
}

int LastPageOf(int screenID) {
    const auto known = screens.find(screenID);
    if (known == screens.end() || known->second.page < 0) return screenID;
    const ui::Element* group = known->second.place.get();
    const auto last = std::ranges::find_if(screens, [group](const auto& entry) {
        return entry.second.place.get() == group && entry.second.page == group->chosen();
    });
    return last == screens.end() ? screenID : last->first;
}

void RefreshScreen() {
    const auto current = screens.find(g_currentscreen);
    if (current != screens.end()) draw(current->second, {});
}

bool ScreenGoesOn() {
    const auto current = screens.find(g_currentscreen);
    return current != screens.end() && current->second.screen->GoOn();
}

void BackButton() {
    if (LoadingPanel::Showing()) return;
    if (ModalController::IsModalDisplayed()) return ModalController::BackOut();
    if (SideMenu::Showing()) return SideMenu::Hide();
    if (stack.size() < 2) {
        const bool isInClub =
            ui::stage()["TopBar"].shown() && g_currentscreen != Constants::CLUB_OVERVIEW_SCREEN;
        if (isInClub) return ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
        return g_currentscreen == Constants::SPLASH_SCREEN ? ModalController::ConfirmCloseApp()
                                                           : ModalController::ConfirmBackToMainMenu();
    }
    stack.pop_back();
    const Step back = stack.back();
    steppingBack = true;
    ChangeScreen(back.screenID, back.asLeft.areGiven() ? back.asLeft : back.options);
    steppingBack = false;
}

bool GoingBack() {
    return steppingBack;
}

void ClearStack() {
    stack.clear();
}

void ClearScreens() {
    const auto current = screens.find(g_currentscreen);
    if (current != screens.end()) current->second.screen->Leave();
    GameLoopController::Instance = {}; // what it had still to show
    g_currentscreen = -1;
    Start(release(std::exchange(screens, {})));
    ui::stage()["Screens"].clear();
}

void DrawClubScreen(int clubID) {
    ModalController::CloseAllModals();
    if (clubID == Game::GetCurrentUserClubID()) {
        ChangeScreen(Constants::SQUAD_LIST_SCREEN);
    } else if (clubID > 0) {
        ModalController::ShowOppositionClubModal(static_cast<short>(clubID));
    }
}
} // namespace UI
