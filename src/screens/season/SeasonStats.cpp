// How the season went for the user's club: its squad, its figures and its best player.
#include "club/Awards.h"
#include "club/ManagedClubProfile.h"
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "screens/season/EndOfSeason.h"
#include "ui/ImageController.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <optional>

using Translation::GetText;

namespace {

struct Figure {
    const char* key;
    std::string value;
};

void drawFigures(ui::Element& list, const std::vector<Figure>& figures) {
    for (auto [row, figure] : ui::rowsOf(list, figures)) {
        row["Title"].text(GetText(figure.key));
        row["Value"].text(figure.value);
    }
}

// In the final table
std::string finalPosition(short club, const std::string& season) {
    const SeasonLog* log = Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), season);
    const int place = log ? log->GetFinalPlace(club) : 0;
    return place == 0 ? "-" : Helpers::GetPlaceText(place);
}

void DrawSquad(ui::Element& list, short club) {
    constexpr int Eleven = 11;
    drawFigures(list, {{"squad-size", std::to_string(Club::GetNumPlayers(club))},
                       {"average-age", std::to_string(Club::GetAverageAge(club))},
                       {"average-rating", std::to_string(Club::GetTopFifteenTeamRating(club, Eleven))},
                       {"average-value", Helpers::GetValueText(Club::GetAverageSquadValue(club))},
                       {"total-value", Helpers::GetValueText(Club::GetSquadValue(club))}});
}

void DrawRecords(ui::Element& list, short club) {
    const std::string season = ReviewedSeason();
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    const SeasonHistory played = profile.GetSeasonHistory(season);
    const auto tally = [&](int count) { // begins anew with the club's next season
        return profile.CurrentSeasonID == season ? Util::NumberFormatter(count) : "-";
    };
    drawFigures(list, {{"league-position", finalPosition(club, season)},
                       {"matches-played", std::to_string(played.GamesPlayed)},
                       {"matches-won", std::to_string(played.Wins)},
                       {"goals-scored", tally(profile.GoalsScoredSeason)},
                       {"goals-conceded", tally(profile.GoalsConcededSeason)},
                       {"clean-sheets", tally(profile.CleanSheetsSeason)},
                       {"average-attendance", tally(profile.GetAverageAttendance())},
                       {"trophies-won", std::to_string(profile.GetClubSeasonTrophyCount(club, season))}});
}

// --- What will be remembered

struct Moment {
    enum Kind { Title, Up, Down } kind;
    std::string text;
    std::string picture;
};

std::vector<Moment> titlesOf(short club, const std::string& season) {
    std::vector<Moment> titles;
    for (const Trophy& trophy : Game::instance->ManagedClubProfile->ClubWonTrophies.get(club)) {
        if (!std::ranges::count(trophy.SeasonsWon, season)) continue;
        const bool isLeague = trophy.Type == Trophy::TrophyType::League;
        const std::string name = Helpers::getCompetitionName(trophy.CompetitionType(), trophy.CompID);
        titles.push_back(
            {Moment::Title,
             GetText(isLeague ? "season-league-won" : "season-cup-won", {{"Competition Name", name}}),
             ImageController::Trophy(trophy.CompetitionType(), trophy.CompID)});
    }
    return titles;
}

std::optional<Moment> changeOfDivision(short club, const std::string& season) {
    const int association = Game::GetCurrentUserClubAssociation();
    const SeasonLog* log = Season::FindSeasonLog(association, season);
    if (!log) return {};
    const auto moment = [&](Moment::Kind kind, const char* key, int division) -> std::optional<Moment> {
        const LeagueData* league = LeagueData::GetLeague(division, association, true);
        if (!league) return {};
        return Moment{kind, GetText(key, {{"League Name", league->Name}}),
                      ImageController::League(league->LeagueID)};
    };
    for (int division = 1; division <= static_cast<int>(log->Leagues.size()); ++division) {
        const PromotionLog& ended = log->Leagues[division - 1];
        if (division > 1 && std::ranges::count(ended.PromotedClubs, club))
            return moment(Moment::Up, "season-promoted", division - 1);
        if (std::ranges::count(ended.RelegatedClubs, club))
            return moment(Moment::Down, "season-relegated", division + 1);
    }
    return {};
}

void drawMoments(ui::Element& list, short club) {
    const std::string season = ReviewedSeason();
    std::vector<Moment> moments = titlesOf(club, season);
    if (auto change = changeOfDivision(club, season)) moments.push_back(std::move(*change));
    for (auto [row, moment] : ui::rowsOf(list, moments)) {
        row.text(moment.text).picture(moment.picture);
        row.value(moment.kind);
    }
}

void DrawPlayerOfSeason(ui::Element& card, short club) {
    const int player = Awards::ClubsBestPlayerOfTheYear(ReviewedSeason());
    card["Title"].text(GetText("team-player-of-season", {{"Team Name", Club::GetName(club)}}));
    PlayerCard::FillPlayerDetails(card, player, PlayerCard::Type::Small);
}

} // namespace

void DrawSeasonStats(ui::Element& panel) {
    const short club = Game::GetCurrentUserClubID();
    drawMoments(panel["Moments"], club);
    DrawSquad(panel["Squad"], club);
    DrawRecords(panel["Records"], club);
    DrawPlayerOfSeason(panel["Player"], club);
}
