// The choice of a new career: country, league and club. Opened for the countries of one continent.
#include "club/SeasonJudge.h"
#include "core/Money.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/RemoteConfig.h"
#include "platform/Preferences.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/NameField.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/SaveSlots.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/PlayableCountries.h"
#include "world/StadiumData.h"

#include <algorithm>

using Translation::GetText;

namespace {
constexpr int BestPlayers = 15; // of a club, by whom it is judged

std::vector<int> leaguesOf(int countryID) {
    std::vector<int> leagues;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (league.AssociationID == countryID) leagues.push_back(id);
    }
    return leagues;
}

std::vector<short> clubsByName(int leagueID) {
    std::vector<short> clubs = LeagueData::GetLeagueData(leagueID).ClubIDs;
    std::ranges::stable_sort(
        clubs, [](short a, short b) { return Translation::Compare(Club::GetName(a), Club::GetName(b)) < 0; });
    return clubs;
}

// What the board will ask. Of equals it expects more of the one that stands first in the league's list.
std::string expectedObjective(short clubID) {
    const int leagueID = Club::GetLeagueDataId(clubID);
    const std::vector<short>& league = LeagueData::GetLeagueData(leagueID).ClubIDs;
    const int rating = Club::GetTopFifteenTeamRating(clubID, BestPlayers);
    int stronger = 0;
    bool isBehind = false;
    for (short other : league) {
        isBehind = isBehind || other == clubID;
        if (Club::GetTopFifteenTeamRating(other, BestPlayers) >= rating + (isBehind ? 1 : 0)) ++stronger;
    }
    return SeasonJudge::GetAimText(SeasonJudge::GetAim(stronger, static_cast<int>(league.size())), leagueID);
}

// Some newcomers are led straight to the tactics of their first match.
Routine landNewUser() {
    constexpr int ledToTactics = 14;
    constexpr int mostPresses = 60;
    if (Preferences::Has("NewUserLandingScreen")) co_return;
    Preferences::Set("NewUserLandingScreen", 1);
    if (CustomerDataController::RegistrationDate().date() != CustomerDataController::ServerTime().date())
        co_return;
    AnalyticsLogger::LogEvent("newUserFirstClubPicked");
    if (RemoteConfig::GetRemoteConfigValue("NewUserLandingScreen", 0) != ledToTactics) co_return;
    LoadingPanel::Show();
    bool isWell = true;
    for (int i = 0; i < mostPresses && isWell && UI::g_currentscreen != Constants::TACTICS_SCREEN; ++i)
        isWell = co_await Game::instance->Continue();
    LoadingPanel::Hide();
}

Routine launch(short clubID) {
    co_await StartUp::StartCareer(clubID);
    if (Game::GetCurrentUserClub()) co_await landNewUser(); // it has begun
}

class ClubPicker : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (const int* asked = options.get<int>()) offer(*asked);
        screen["Title"].text(GetText("pick-a-club"));
        screen["Back"].text(GetText("back")).onClick(UI::BackButton);
        screen["Help"].onClick([] { ModalController::ShowTutorial(Constants::CLUB_PICKER_SCREEN); });
        screen["LeagueSettings"].text(GetText("selected-countries")).onClick([this] { chooseCountries(); });
        screen["Search"].text(GetText("search-Clubs")).input("").onChange([this] { search(); });
        screen["TakeControlBtn"].text(GetText("take-control")).onClick([this] { takeControl(); });
        drawCountries();
    }

  private:
    std::vector<int> offered; // all countries of the continent
    int country = 0;
    std::vector<int> leagues;
    int leagueIndex = 0;
    std::vector<short> clubs;
    std::vector<short> found; // by their names
    short club = 0;

    static std::vector<int>& chosen() { return Game::instance->ChosenCountries; }

    void offer(int first) {
        offered = chosen() = PlayableCountries::TogetherWith(first);
        chooseCountry(first);
    }

    void chooseCountry(int countryID) {
        country = countryID;
        leagues = leaguesOf(country);
        Game::instance->SetStartDate(leagues.at(0));
        chooseLeague(0);
    }

    void chooseLeague(int index) {
        const int count = static_cast<int>(leagues.size());
        leagueIndex = (index + count) % count;
        clubs = clubsByName(leagues[leagueIndex]);
        club = clubs.at(0);
    }

    void drawCountries() {
        for (auto [row, id] : ui::rowsOf(screen["Countries"], chosen())) {
            row["Flag"].picture(ImageController::Flag(id));
            row["Name"].text(CountryData::GetName(id));
            row.selected(id == country).onClick([this, id] {
                screen["Search"].input("");
                chooseCountry(id);
                drawCountries();
            });
        }
        const auto row = std::ranges::find(chosen(), country) - chosen().begin();
        screen["Countries"].chosen(static_cast<int>(row)); // it may lie further down
        drawLeague();
    }

    void drawLeague() {
        const int leagueID = leagues[leagueIndex];
        screen["League/Name"].text(LeagueData::GetName(leagueID));
        screen["League/Logo"].picture(ImageController::League(leagueID));
        for (const auto& [arrow, step] : {std::pair("Left", -1), std::pair("Right", 1)}) {
            screen["League"][arrow].shown(leagues.size() > 1).onClick([this, step] {
                chooseLeague(leagueIndex + step);
                drawLeague();
            });
        }
        drawClubs();
    }

    const std::vector<short>& listed() const { return searching() ? found : clubs; }

    void drawClubs() {
        const std::vector<short>& shown = listed();
        screen["League"].shown(!searching());
        screen["NothingFound"].text(GetText("no-results")).shown(shown.empty());
        for (auto [box, id] : ui::rowsOf(screen["Clubs"], shown)) {
            box["Badge"].picture(ImageController::Club(id));
            box["Name"].text(Club::GetName(id));
            box.onClick([this, id] { choose(id); });
        }
        screen["Club"].shown(!shown.empty());
        drawClub();
    }

    void choose(short clubID) {
        if (searching()) {
            goTo(clubID);
            screen["Search"].input("");
            return drawCountries();
        }
        club = clubID;
        drawClub();
    }

    std::string searched() const { return TypedName(screen["Search"]); }
    bool searching() const { return !searched().empty(); }

    // The club that can be taken over is always one of the list.
    void search() {
        if (searching()) {
            found = clubsNamed(searched());
            if (!found.empty() && !std::ranges::count(found, club)) goTo(found[0]);
        }
        drawCountries();
    }

    // In the countries that will be played, by the beginning of any word: most are called after a town.
    static std::vector<short> clubsNamed(const std::string& beginning) {
        constexpr std::size_t places = 24;
        const std::string wanted = " " + PlainLetters(beginning);
        std::vector<short> found;
        for (const int countryID : chosen()) {
            for (const int leagueID : leaguesOf(countryID)) {
                std::ranges::copy_if(clubsByName(leagueID), std::back_inserter(found), [&](short id) {
                    return (" " + PlainLetters(Club::GetName(id))).find(wanted) != std::string::npos;
                });
            }
        }
        if (found.size() > places) found.resize(places);
        return found;
    }

    void goTo(short clubID) {
        const int leagueID = Club::GetLeagueDataId(clubID);
        chooseCountry(LeagueData::GetLeagueData(leagueID).AssociationID);
        chooseLeague(static_cast<int>(std::ranges::find(leagues, leagueID) - leagues.begin()));
        club = clubID;
    }

    void drawClub() {
        ui::Element& boxes = screen["Clubs"];
        for (int i = 0; i < boxes.count(); ++i) boxes.child(i).selected(listed()[i] == club);
        const int stadium = Game::instance->g_ClubData.at(club).StadiumDataID;
        Game::instance->Random.SetSeed(club); // attendances vary: a club's budget is the same at every look
        const double budget = Economy::GetDisplayStartBalance(club);
        const auto fact = [&](const char* name, const char* titleKey, const std::string& value) {
            screen[name]["Title"].text(GetText(titleKey));
            screen[name]["Value"].text(value);
        };
        screen["Club/Name"].text(Club::GetName(club));
        screen["Club/League"].text(LeagueData::GetName(Club::GetLeagueDataId(club)));
        screen["Club/Badge"].picture(ImageController::Club(club));
        Helpers::SetClubShirt(screen["Club/Shirt"], club);
        screen["Club/Stars"].value(
            Helpers::calculateClubStarRatingNumber(Club::GetTopFifteenTeamRating(club, BestPlayers)));
        fact("Expected", "expected-position", expectedObjective(club));
        const std::string least = Helpers::GetValueText(budget * 0.9);
        const std::string most = Helpers::GetValueText(budget * 1.05);
        fact("Budget", "budget-allocated", least == most ? least : least + " - " + most);
        fact("Stadium", "stadium", StadiumData::GetName(stadium));
        fact("Capacity", "facilities-capacity", Util::NumberFormatter(StadiumData::GetSize(stadium)));
    }

    void takeControl() {
        if (LoadingPanel::Showing()) return; // tapped twice
        if (!CustomerDataController::CanChooseSaveSlot()) AnalyticsLogger::LogEvent("startChooseClub");
        ModalController::ChooseSaveSlot(SaveKind::Career, [clubID = club] { Start(launch(clubID)); });
    }

    // --- Which countries the career plays; the others stand still
    void chooseCountries() {
        ui::Element& dialog =
            ModalController::DisplayModal("dialogs/LeaguePicker", GetText("selected-countries"));
        dialog["SelectAll"].text(GetText("select-all")).onClick([this, &dialog] {
            for (const int id : offered) {
                if (!std::ranges::count(chosen(), id)) chosen().push_back(id);
            }
            drawChoice(dialog);
        });
        dialog["Deselect"].text(GetText("deselect")).onClick([this, &dialog] {
            chosen().clear();
            drawChoice(dialog);
        });
        const auto confirm = [this, before = chosen()] {
            if (chosen().empty()) return UI::ShowToast(GetText("at-least-country-selected"));
            ModalController::CloseModal();
            if (chosen() == before) return; // the club stays chosen
            chooseCountry(chosen()[0]);
            screen["Search"].input("");
            drawCountries();
        };
        dialog["Confirm"].text(GetText("confirm")).onClick(confirm);
        dialog["Close"].onClick(confirm);
        dialog["Beside"].onClick(confirm);
        drawChoice(dialog);
    }

    void drawChoice(ui::Element& dialog) {
        for (auto [row, id] : ui::rowsOf(dialog["Countries"], offered)) {
            row["Flag"].picture(ImageController::Flag(id));
            row["Name"].text(CountryData::GetName(id));
            row.selected(std::ranges::count(chosen(), id) > 0).onClick([this, id, &dialog] {
                if (std::erase(chosen(), id) == 0) chosen().push_back(id);
                drawChoice(dialog);
            });
        }
    }
};

const ScreenIs<ClubPicker> clubPicker(Constants::CLUB_PICKER_SCREEN, "screens/ClubPicker");
} // namespace
