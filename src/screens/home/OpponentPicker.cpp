// Whom to invite for a friendly: any club of the continent.
#include "core/Translation.h"
#include "game/Game.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

namespace {

class OpponentPicker {
  public:
    OpponentPicker(ui::Element& dialog, int continent, std::vector<short> omitted,
                   std::function<void(short)> onPick)
        : dialog(dialog), omitted(std::move(omitted)), onPick(std::move(onPick)) {
        for (const auto& [id, league] : Game::instance->g_LeagueData) {
            const int country = league.AssociationID;
            if (CountryData::GetContinent(country) == continent && !std::ranges::count(countries, country))
                countries.push_back(country);
        }
        const int own = Game::GetCurrentUserClubAssociation();
        std::ranges::stable_partition(countries, [&](int country) { return country == own; });
        std::vector<std::string> names;
        for (int country : countries) names.push_back(CountryData::GetName(country));
        dialog["Countries"].options(names).chosen(0).onChange([this] { chooseCountry(); });
        dialog["Leagues"].onChange([this] { drawClubs(); });
        if (!countries.empty()) chooseCountry();
    }

  private:
    ui::Element& dialog;
    std::vector<short> omitted;
    std::function<void(short)> onPick;
    std::vector<int> countries, leagues;

    void chooseCountry() {
        leagues = Game::instance->getLeagueIDsForAssoc(countries.at(dialog["Countries"].chosen()));
        std::vector<std::string> names;
        for (int league : leagues) names.push_back(LeagueData::GetName(league));
        dialog["Leagues"].options(names).chosen(0);
        drawClubs();
    }

    void drawClubs() {
        std::vector<short> clubs = LeagueData::GetLeagueData(leagues.at(dialog["Leagues"].chosen())).ClubIDs;
        std::erase_if(clubs, [&](short club) { return std::ranges::count(omitted, club) > 0; });
        std::ranges::stable_sort(clubs, [](short a, short b) {
            return Translation::Compare(Club::GetName(a), Club::GetName(b)) < 0;
        });
        for (auto [box, club] : ui::rowsOf(dialog["Clubs"], clubs)) {
            box["Badge"].picture(ImageController::Club(club));
            box["Name"].text(Club::GetName(club));
            box.onClick([this, club, clubs] { showClub(club, clubs); });
        }
        dialog["Club"].shown(!clubs.empty());
        if (!clubs.empty()) showClub(clubs.front(), clubs);
    }

    void showClub(short chosen, const std::vector<short>& clubs) {
        for (auto [box, club] : ui::rowsOf(dialog["Clubs"], clubs)) box.selected(club == chosen);
        ui::Element& card = dialog["Club"];
        card["Badge"].picture(ImageController::Club(chosen));
        card["Name"].text(Club::GetName(chosen));
        card["Stars"].value(Helpers::GetSquadStars(chosen));
        card["Select"].text(Translation::GetText("select")).onClick([pick = onPick, chosen] {
            pick(chosen);
        });
    }
};

} // namespace

void ModalController::ShowClubPickerToSelectOpponent(int continentID, std::vector<short> omittedClubs,
                                                     std::function<void(short)> onPick) {
    DisplayModal<OpponentPicker>("dialogs/OpponentPicker", Translation::GetText("arrange-friendly"),
                                 continentID, std::move(omittedClubs), std::move(onPick));
}
