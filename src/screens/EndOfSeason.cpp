// The season that has ended, once the next one has begun. Its Continue opens the club's new season.
#include "career/Game.h"
#include "club/Awards.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "players/Attributes.h"
#include "players/Player.h"
#include "ui/ImageController.h"
#include "ui/ModalController.h"
#include "ui/PlayerFigures.h"
#include "ui/Screen.h"
#include "ui/UI.h"

#include <algorithm>
#include <array>

using namespace Constants;
using Translation::GetText;

namespace {

struct Figure {
    const char* key;
    std::string value;
};

void DrawFigures(ui::Element& list, const std::vector<Figure>& figures) {
    for (auto [row, figure] : ui::rowsOf(list, figures)) {
        row["Title"].text(GetText(figure.key));
        row["Value"].text(figure.value);
    }
}

// In the final table; empty where the club was in none.
std::string FinalPosition(short club, const std::string& season) {
    const SeasonLog* log = Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), season);
    if (!log) return "-";
    for (const PromotionLog& league : log->Leagues) {
        const auto place = std::ranges::find(league.AllLeaguePositions, club);
        if (place != league.AllLeaguePositions.end())
            return Helpers::GetOrdinalString(static_cast<int>(place - league.AllLeaguePositions.begin()) + 1);
    }
    return "-";
}

struct CompetitionWinner {
    std::string competition;
    std::string trophy;
    short club = 0;
};

CompetitionWinner LeagueWinner(const ChosenLeague& league) {
    const int id = league.LeagueDataID;
    return {LeagueData::GetName(id), ImageController::Trophy(CONST_COMPETITION_TYPE_LEAGUE, id),
            LeagueData::GetLastWinnerClubID(id)};
}

// The top league, the continent's competitions, the cups, then the lower leagues.
std::vector<CompetitionWinner> WinnersIn(int country, const std::string& season) {
    std::vector<CompetitionWinner> winners;
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(country);
    if (!leagues.empty()) winners.push_back(LeagueWinner(*leagues.front()));

    const int continent = CountryData::GetContinent(country);
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        if (!std::ranges::count(competition.continents, continent)) continue;
        winners.push_back({ContinentalComp::GetName(id),
                           ImageController::Trophy(CONST_COMPETITION_TYPE_CONTINENTAL, id),
                           ContinentalComp::GetLastWinnerClubID(id)});
    }

    const SeasonLog* log = Season::FindSeasonLog(country, season);
    const std::vector<Cup*> cups = Association::GetAllCups(country);
    for (std::size_t i = 0; i < cups.size(); ++i) {
        winners.push_back({CupData::GetName(cups[i]->CupDataID),
                           ImageController::Trophy(CONST_COMPETITION_TYPE_CUP, cups[i]->CupDataID),
                           log && i < log->CupWinners.size() ? log->CupWinners[i] : short(0)});
    }
    for (std::size_t i = 1; i < leagues.size(); ++i) winners.push_back(LeagueWinner(*leagues[i]));
    return winners;
}

class EndOfSeason : public Screen {
  public:
    EndOfSeason(ui::Element& element, int number) : Screen(element, number) {
        screen["Tabs"].chosen(0).onChange([this] { changeView(); });
        screen["Countries"].chosen(0).onChange([this] { drawWinners(); });
    }

    void Draw(const ScreenOptions&) override {
        const short club = Game::GetCurrentUserClubID();
        season = Season::GetPreviousSeasonID(Season::GetCurrentSeasonID());
        screen["Club"].text(Club::GetName(club));
        screen["Badge"].picture(ImageController::Club(club));
        screen["Season"].text(season);
        screen["Tabs"].options({GetText("stats"), GetText("CompetitionWinners")});
        screen["Continue"].text(GetText("continue")).onClick([] {
            Game::instance->ManagedClubProfile.BeginSeasonIfDue();
            UI::ContinueButtonClick();
        });
        changeView();
        drawSquad(club);
        drawRecords(club);
        drawPlayerOfSeason(club);
        drawCountries();
    }

    // Also who goes away by another door starts the new season.
    void Leave() override { Game::instance->ManagedClubProfile.BeginSeasonIfDue(); }

  private:
    std::string season; // that has ended

    void changeView() {
        screen["Stats"].shown(screen["Tabs"].chosen() == 0);
        screen["Winners"].shown(screen["Tabs"].chosen() == 1);
    }

    void drawSquad(short club) {
        DrawFigures(screen["Stats/Squad"],
                    {{"squad-size", std::to_string(Club::GetNumPlayers(club))},
                     {"average-age", std::to_string(Club::GetAverageAge(club))},
                     {"average-rating", std::to_string(toInt(Attributes::MapRating(Club::GetAverageRating(club))))},
                     {"average-value", Helpers::GetValueText(Club::GetAverageSquadValue(club))},
                     {"total-value", Helpers::GetValueText(Club::GetSquadValue(club))}});
    }

    void drawRecords(short club) {
        const ManagedClubProfile& profile = Game::instance->ManagedClubProfile;
        const SeasonHistory played = profile.GetSeasonHistory(season);
        DrawFigures(screen["Stats/Records"],
                    {{"league-position", FinalPosition(club, season)},
                     {"matches-played", std::to_string(played.GamesPlayed)},
                     {"matches-won", std::to_string(played.Wins)},
                     {"goals-scored", std::to_string(profile.GoalsScoredSeason)},
                     {"goals-conceded", std::to_string(profile.GoalsConcededSeason)},
                     {"clean-sheets", std::to_string(profile.CleanSheetsSeason)},
                     {"average-attendance", Util::NumberFormatter(profile.GetAverageAttendance())},
                     {"trophies-won", std::to_string(profile.GetClubSeasonTrophyCount(club, season))}});
    }

    void drawPlayerOfSeason(short club) {
        ui::Element& card = screen["Stats/Player"];
        const int player = Awards::ClubsBestPlayerOfTheYear();
        card["Title"].text(GetText("team-player-of-season", {{"Team Name", Club::GetName(club)}}));
        card.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
        card["Photo"].picture(ImageController::Player(player));
        card["Name"].text(Player::GetName(player, true));
        Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(player));
    }

    // The user's own first
    void drawCountries() {
        const std::vector<int>& countries = Game::instance->ChosenCountries;
        std::vector<std::string> names;
        for (int country : countries) names.push_back(CountryData::GetName(country));
        const auto own = std::ranges::find(countries, Game::GetCurrentUserClubAssociation());
        screen["Countries"]
            .options(names)
            .chosen(own == countries.end() ? 0 : static_cast<int>(own - countries.begin()))
            .shown(countries.size() > 1);
        drawWinners();
    }

    void drawWinners() {
        const int country = Game::instance->ChosenCountries.at(screen["Countries"].chosen());
        for (auto [row, winner] : ui::rowsOf(screen["Winners"], WinnersIn(country, season))) {
            row["Trophy"].picture(winner.trophy);
            row["Competition"].text(winner.competition);
            row["Club"].text(winner.club > 0 ? Club::GetName(winner.club) : "-");
            row["Badge"].shown(winner.club > 0).picture(ImageController::Club(winner.club));
        }
    }
};

const ScreenIs<EndOfSeason> known(END_OF_SEASON_SCREEN, "screens/EndOfSeason");
} // namespace
