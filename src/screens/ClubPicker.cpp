// The choice of a new career: country, league and club. Opened for the countries of one continent.
#include "career/Game.h"
#include "core/CountryLists.h"
#include "core/Money.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "online/AnalyticsLogger.h"
#include "persistence/SaveGame.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/StartUp.h"
#include "ui/UI.h"
#include "world/ClubFigures.h"
#include "world/Economy.h"

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {
// Lets the player settle the countries, league and club of a new career and then starts it.
// Everything hangs on one chain: choosing a country picks its first league, which in turn picks
// its first club by name, and drawing runs the same way from countries to league to club. The
// chosen countries live in the game instance, not in the screen, so the dialog changes them
// directly. The first Draw must bring a continent's countries, because the drawing methods index
// the lists without checking them.
constexpr int BestPlayers = 15; // of a club, by whom it is judged

// Scans the whole league data; a country without a league gives an empty list, by which offer()
// recognises countries that can't be played.
std::vector<int> leaguesOf(int countryID) {
    std::vector<int> leagues;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (league.AssociationID == countryID) leagues.push_back(id);
    }
    return leagues;
}

std::vector<short> clubsByName(int leagueID) {
    // Sorted as a copy, so the order of clubs in the league data itself stays as it was.
    std::vector<short> clubs = LeagueData::GetLeagueData(leagueID).ClubIDs;
    std::ranges::stable_sort(
        clubs, [](short a, short b) { return CompareNames(Club::GetName(a), Club::GetName(b)) < 0; });
    return clubs;
}

std::string expectedObjective(short clubID, const std::vector<short>& league) {
    const int rating = Club::GetTopFifteenTeamRating(clubID, BestPlayers);
    // Only strictly stronger clubs count, so clubs of equal rating share the better position and
    // the club never counts against itself. In a league of 20, positions 1 to 3 aim for the title,
    // 4 to 8 for the top half, 9 to 16 for mid-table and 17 to 20 to stay up.
    const auto position = 1 + std::ranges::count_if(league, [&](short other) {
                              return Club::GetTopFifteenTeamRating(other, BestPlayers) > rating;
                          });
    const auto clubs = static_cast<double>(league.size());
    if (position <= 3) return GetText("objective-title-challenge");
    if (position <= std::ceil(0.4 * clubs)) return GetText("objective-top-half");
    if (position <= std::ceil(0.8 * clubs)) return GetText("objective-mid-table");
    return GetText("objective-avoid-relegation");
}

class ClubPicker : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        // The option holds a pointer and get returns a pointer to that, hence the double
        // dereference. A Draw without the option keeps the current choice.
        if (const auto* countries = options.get<const Constants::CountryCodes*>()) offer(**countries);
        screen["Title"].text(GetText("pick-a-club"));
        screen["Back"].text(GetText("back")).onClick(UI::BackButton);
        screen["LeagueSettings"].text(GetText("selected-countries")).onClick([this] { chooseCountries(); });
        screen["TakeControlBtn"].text(GetText("take-control")).onClick([this] { takeControl(); });
        drawCountries();
    }

  private:
    std::vector<int> offered; // all countries of the continent
    int country = 0;
    std::vector<int> leagues;
    int leagueIndex = 0;
    std::vector<short> clubs;
    short club = 0;

    // A reference into the running game: each push, erase or clear through it takes effect at
    // once, with no copy to go back to.
    static std::vector<int>& chosen() { return Game::instance->ChosenCountries; }

    void offer(const Constants::CountryCodes& codes) {
        offered.clear();
        for (const std::string_view code : codes) offered.push_back(CountryData::GetCountryIDFromCode(code));
        // Must happen before a country is chosen, since chooseCountry() takes the first league
        // with at(0), which throws on an empty list.
        std::erase_if(offered, [](int id) { return leaguesOf(id).empty(); });
        // To begin with, the whole continent is chosen.
        chosen() = offered;
        chooseCountry(chosen().at(0));
    }

    void chooseCountry(int countryID) {
        country = countryID;
        leagues = leaguesOf(country);
        // The country's first league sets the start date; stepping to another league of that
        // country leaves it alone.
        Game::instance->SetStartDate(leagues.at(0));
        chooseLeague(0);
    }

    void chooseLeague(int index) {
        const int count = static_cast<int>(leagues.size());
        // Adding the count first makes the step to the left wrap, because % keeps a negative sign
        // in C++. With 3 leagues, -1 becomes 2 and 3 becomes 0.
        leagueIndex = (index + count) % count;
        clubs = clubsByName(leagues[leagueIndex]);
        club = clubs.at(0);
    }

    void drawCountries() {
        for (auto [row, id] : ui::rowsOf(screen["Countries"], chosen())) {
            row["Flag"].picture(ImageController::Flag(id));
            row["Name"].text(CountryData::GetName(id));
            row.selected(id == country).onClick([this, id] {
                chooseCountry(id);
                drawCountries();
            });
        }
        drawLeague();
    }

    void drawLeague() {
        const int leagueID = leagues[leagueIndex];
        screen["League/Name"].text(LeagueData::GetName(leagueID));
        screen["League/Logo"].picture(ImageController::League(leagueID));
        // The step is captured by value, as this list is gone by the time an arrow is clicked.
        for (const auto& [arrow, step] : {std::pair("Left", -1), std::pair("Right", 1)}) {
            screen["League"][arrow].shown(leagues.size() > 1).onClick([this, step] {
                chooseLeague(leagueIndex + step);
                drawLeague();
            });
        }
        for (auto [box, id] : ui::rowsOf(screen["Clubs"], clubs)) {
            box["Badge"].picture(ImageController::Club(id));
            box["Name"].text(Club::GetName(id));
            box.onClick([this, id] {
                // Only the club changes, so the league and its list of clubs needn't be drawn
                // again.
                club = id;
                drawClub();
            });
        }
        drawClub();
    }

    void drawClub() {
        // Goes over all boxes, so that the mark also leaves the club chosen before.
        for (auto [box, id] : ui::rowsOf(screen["Clubs"], clubs)) box.selected(id == club);
        const int stadium = Game::instance->g_ClubData.at(club).StadiumDataID;
        const double budget = Economy::GetDisplayStartBalance(club);
        const auto fact = [&](const char* name, const char* titleKey, const std::string& value) {
            screen[name]["Title"].text(GetText(titleKey));
            screen[name]["Value"].text(value);
        };
        screen["Club/Name"].text(Club::GetName(club));
        screen["Club/Badge"].picture(ImageController::Club(club));
        screen["Club/Stars"].value(
            Helpers::calculateClubStarRatingNumber(Club::GetTopFifteenTeamRating(club, BestPlayers)));
        fact("Expected", "expected-position", expectedObjective(club, clubs));
        // Shown as a range from 90% to 105% of the start balance: 10 million reads as 9 to 10.5
        // million.
        fact("Budget", "budget-allocated",
             Helpers::GetValueText(budget * 0.9) + " - " + Helpers::GetValueText(budget * 1.05));
        fact("Stadium", "stadium", StadiumData::GetName(stadium));
        fact("Capacity", "facilities-capacity", Util::NumberFormatter(StadiumData::GetSize(stadium)));
    }

    void takeControl() {
        AnalyticsLogger::LogEvent("startChooseClub");
        SaveGame::currentSlot = 0;
        // Only the club is handed over; the countries and the start date were already set in the
        // game instance while choosing.
        Start(StartUp::StartCareer(club));
    }

    // --- Which countries the career plays; the others stand still
    void chooseCountries() {
        ui::Element& dialog =
            ModalController::DisplayModal("dialogs/LeaguePicker", GetText("selected-countries"));
        dialog["SelectAll"].text(GetText("select-all")).onClick([this, &dialog] {
            for (const int id : offered) {
                // Adds just the missing ones, so no country is listed twice and those already
                // chosen keep their order.
                if (!std::ranges::count(chosen(), id)) chosen().push_back(id);
            }
            drawChoice(dialog);
        });
        dialog["Deselect"].text(GetText("deselect")).onClick([this, &dialog] {
            chosen().clear();
            drawChoice(dialog);
        });
        // Shared by Confirm, Close and a click beside the dialog: there is no way to cancel,
        // because the choice has already been changed in place. With no country left the dialog
        // stays open. Otherwise the first chosen country is opened afresh, which drops the league
        // and club picked before.
        const auto confirm = [this] {
            if (chosen().empty()) return UI::ShowToast(GetText("at-least-country-selected"));
            chooseCountry(chosen()[0]);
            drawCountries();
            ModalController::CloseModal();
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
                // A toggle: erase returns how many it removed, and 0 means the country wasn't
                // chosen yet. It comes back at the end of the list, so from A, B, C two clicks on
                // A give B, C, A, and confirming then opens B.
                if (std::erase(chosen(), id) == 0) chosen().push_back(id);
                drawChoice(dialog);
            });
        }
    }
};

const ScreenIs<ClubPicker> known(Constants::CLUB_PICKER_SCREEN, "screens/ClubPicker");
} // namespace
