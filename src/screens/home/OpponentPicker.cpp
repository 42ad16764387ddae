// Whom to invite for a friendly: any club of the continent.
#include "core/Translation.h"
#include "game/Game.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/Filters.h"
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
        std::vector<int> countries;
        for (const auto& [id, league] : Game::instance->g_LeagueData) {
            const int country = league.AssociationID;
            if (CountryData::GetContinent(country) == continent && !std::ranges::count(countries, country))
                countries.push_back(country);
        }
        const int own = Game::GetCurrentUserClubAssociation();
        std::ranges::stable_partition(countries, [own](int country) { return country == own; });
        const int first = Helpers::SetFilter(dialog["Countries"], Helpers::GetCountryOptions(countries), own,
                                             [this](int country) { chooseCountry(country); });
        if (first >= 0) chooseCountry(first);
    }

  private:
    ui::Element& dialog;
    std::vector<short> omitted;
    std::function<void(short)> onPick;

    void chooseCountry(int country) {
        const std::vector<int> leagues = Game::instance->getLeagueIDsForAssoc(country);
        drawClubs(Helpers::SetFilter(dialog["Leagues"], Helpers::GetLeagueOptions(leagues), -1,
                                     [this](int league) { drawClubs(league); }));
    }

    void drawClubs(int league) {
        std::vector<short> clubs = LeagueData::GetLeagueData(league).ClubIDs;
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
