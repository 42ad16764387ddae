// Finds clubs: by a part of their name, or country by country on a continent.
#include "core/ScreenIds.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/Filters.h"
#include "ui/parts/MarketTables.h"
#include "ui/parts/NameField.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <utility>

using namespace Constants;
using Translation::GetText;

namespace {

class ClubSearch : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        table.SetLength(MostClubsFound);
        if (IsEntered()) screen["Name"].input("");
        screen["Name"].text(GetText("search-Clubs")).onChange([this] { Find(); });
        Find(!IsEntered());
    }

  private:
    SortTable<short> table = MakeClubTable();

    void Find(bool isSameList = false) {
        constexpr int fewestLetters = 3;
        const std::string text = TypedName(screen["Name"]);
        const bool isEnough = CountLetters(text) >= fewestLetters;
        const std::vector<short> clubs = isEnough ? ClubList::FindByName(text) : std::vector<short>();
        screen["Nothing"].text(GetText(isEnough ? "gn-No-Results" : "type-club-name")).shown(clubs.empty());
        screen["Clubs"].shown(!clubs.empty());
        table.Show(screen["Clubs"], clubs, isSameList, "Rating");
    }
};

// Countries, the leagues of one, the clubs of one of these
class WorldClubs : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        countries.clear();
        for (const auto& [id, league] : Game::instance->g_LeagueData) {
            const int of = league.AssociationID;
            if (!std::ranges::count(countries, of) && CountryData::GetContinent(of) >= 0)
                countries.push_back(of);
        }
        if (IsEntered() || !std::ranges::count(countries, country))
            country = Game::GetCurrentUserClubAssociation();
        if (const int* left = options.get<int>()) {
            league = *left;
            country = LeagueData::GetLeagueData(league).AssociationID;
        }
        DrawCountries();
    }
    ScreenOptions AsItStands() const override { return league; }

  private:
    std::vector<int> countries;
    int country = 0, league = 0, shownLeague = 0;

    void DrawCountries() {
        for (auto [row, each] : ui::rowsOf(screen["Countries"], countries)) {
            row["Flag"].picture(ImageController::Flag(each));
            row["Name"].text(CountryData::GetName(each));
            row.selected(each == country).onClick([this, each = each] {
                country = each;
                DrawCountries();
            });
        }
        const auto chosen = std::ranges::find(countries, country);
        if (chosen != countries.end())
            screen["Countries"].chosen(static_cast<int>(chosen - countries.begin()));
        drawLeagues();
    }

    void drawLeagues() {
        const std::vector<int> leagues = Game::instance->getLeagueIDsForAssoc(country);
        league =
            Helpers::SetFilter(screen["League"], Helpers::GetLeagueOptions(leagues), league, [this](int id) {
                league = id;
                DrawClubs();
            });
        DrawClubs();
    }

    void DrawClubs() {
        std::vector<short> clubs;
        if (league > 0) clubs = LeagueData::GetLeagueData(league).ClubIDs;
        std::ranges::stable_sort(clubs, [](short a, short b) {
            return Translation::Compare(Club::GetName(a), Club::GetName(b)) < 0;
        });
        for (auto [row, club] : ui::rowsOf(screen["Clubs"], clubs)) SetClubRow(row, club);
        if (std::exchange(shownLeague, league) != league) screen["Clubs"].play("top");
    }
};

const ScreenIs<ClubSearch> search(CLUB_SEARCH_SCREEN, "screens/ClubSearch", "club-search");
const ScreenIs<WorldClubs> world(WORLD_SCREEN, "screens/WorldClubs", "world");

} // namespace
