// What the manager has achieved: his seasons, his trophies, and the records at his present club.
#include "club/ManagedClubProfile.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "screens/manager/ManagerProfile.h"
#include "screens/manager/TrophyCabinet.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/TabPanels.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"

using Translation::GetText;

namespace {

// One row of the records tab. The title is a phrase key that DrawRecords translates, while the
// other three are ready to show. {title} alone leaves them empty, and an empty value means that
// the record has not been set yet.
struct Record {
    const char* title;
    std::string value;
    std::string name;
    std::string picture;
};

// A club ID of 0 stands for a result that has not happened yet. It has to be caught before the
// name and the badge are looked up, and gives a record with a title alone.
Record resultRecord(const char* title, const ManagedClubProfile::RecordResult& record) {
    if (record.OppClub == 0) return {title};
    return {title, Translation::Score(record.Score[0], record.Score[1]), Club::GetName(record.OppClub),
            ImageController::Club(record.OppClub)};
}

// Works like resultRecord, with player 0 as the sign that no such transfer has been made.
Record feeRecord(const char* title, const ManagedClubProfile::RecordFee& record) {
    if (record.PlayerID == 0) return {title};
    return {title, Helpers::GetValueText(record.Amount), Player::GetName(record.PlayerID),
            ImageController::Player(record.PlayerID)};
}

void drawSeason(ui::Element& panel) {
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    const SeasonHistory& season = profile.GetCurrentSeasonHistory();
    // Before the first match there are no results to take a share of, so this flag replaces the
    // percentages below with fixed values.
    const bool played = season.GamesPlayed > 0;
    const int trophies = profile.GetClubSeasonTrophyCount(profile.CurrentClubID, profile.CurrentSeasonID);
    // On the scale of the players' ratings beside which he is read
    Helpers::SetPlayerRatingAndColour(panel["Rating"], Attributes::MapRating(profile.GetManagerRating()));
    // Until a match is played the value is a full 1, but disabled, so that it does not pass for a
    // manager who has won everything.
    panel["Won"]
        .text(WinShare(season.WinPercentage))
        .value(played ? season.WinPercentage / 100 : 1)
        .enabled(played);
    // Holds wins and draws together, so that the part beyond Won is the draws: with 50 percent won
    // and 20 drawn, Won gets 0.5 and Drawn 0.7. A change to one of the two values must keep this
    // sum.
    panel["Drawn"].value(played ? (season.WinPercentage + season.DrawPercentage) / 100 : 0);
    // The first of each pair is a phrase key, translated in the loop. The order here is the order
    // of the rows.
    const std::pair<const char*, int> figures[] = {{"p", season.GamesPlayed},
                                                   {"w", season.Wins},
                                                   {"d", season.Draws},
                                                   {"l", season.Loses},
                                                   {"trophies", trophies}};
    for (auto [row, figure] : ui::rowsOf(panel["Season"], figures)) {
        row["Title"].text(GetText(figure.first));
        row["Value"].text(figure.second);
    }
}

void DrawClub(ui::Element& card) {
    const short club = Game::GetCurrentUserClubID();
    const int country = Club::GetCountryDataID(club);
    card.text(Club::GetName(club));
    card["Badge"].picture(ImageController::Club(club));
    card["League"].text(LeagueData::GetName(Club::GetLeagueDataId(club)));
    card["Flag"].picture(ImageController::Flag(country));
    card["Squad"].value(Helpers::GetSquadStars(club));
    card["Finances"].value(Helpers::GetWealthStars(club));
}

// Flattens the history, which is kept by club and then by season, into one list, and then fills a
// row for each entry. The rows follow the order in which CareerHistory yields them, club by club;
// nothing is sorted here.
void drawCareer(ui::Element& list) {
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    std::vector<std::pair<short, SeasonHistory>> seasons;
    for (const auto& [club, entry] : profile.CareerHistory) {
        for (const auto& [id, season] : entry.seasonHistory) {
            // Club and season must both match, since a season ID alone could also belong to a club
            // he has left. The running season is listed even with no games, so a manager who has
            // just taken over sees his new club; other seasons without a game are left out.
            const bool isRunning = club == profile.CurrentClubID && id == profile.CurrentSeasonID;
            if (season.GamesPlayed > 0 || isRunning) seasons.emplace_back(club, season);
        }
    }
    for (auto [row, entry] : ui::rowsOf(list, seasons)) {
        const auto& [club, season] = entry;
        row["Season"].text(season.SeasonID);
        row["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(club)));
        row["Club"].text(Club::GetName(club));
        row["Won"].text(season.Wins);
        row["Drawn"].text(season.Draws);
        row["Lost"].text(season.Loses);
        row["Share"].text(WinShare(season.WinPercentage));
        // Counted for this club and this season together, so two clubs in one season each keep
        // their own trophies.
        row["Trophies"].text(profile.GetClubSeasonTrophyCount(club, season.SeasonID));
    }
}

void DrawRecords(ui::Element& panel) {
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    // A streak has neither an opponent nor a player to picture, so the two streak rows carry the
    // badge of his own club.
    const std::string own = ImageController::Club(Game::GetCurrentUserClubID());
    Record attendance{"record-attendance"};
    // Club 0 means that no attendance has been recorded. The value then stays empty and is shown
    // as a dash.
    if (profile.RecordAttendanceClubID != 0) {
        attendance.value = Util::NumberFormatter(profile.RecordAttendance);
        attendance.picture = ImageController::Club(profile.RecordAttendanceClubID);
    }
    // The order here is the order of the rows. The streaks are never empty, so a streak of none
    // reads "0" and not "-" as an unset record does.
    const Record records[] = {
        resultRecord("record-win", profile.RecordWin),
        resultRecord("record-loss", profile.RecordLoss),
        attendance,
        feeRecord("record-signing", profile.RecordSigning),
        feeRecord("record-fee-received", profile.RecordSigningReceived),
        {"record-win-streak", std::to_string(profile.HighestWinStreak), "", own},
        {"record-games-unbeaten", std::to_string(profile.HighestUnbeatenStreak), "", own}};
    for (auto [row, record] : ui::rowsOf(panel["Records"], records)) {
        row["Title"].text(GetText(record.title));
        row["Value"].text(record.value.empty() ? "-" : record.value);
        row["Name"].text(record.name);
        row["Picture"].picture(record.picture);
    }
}

// The season's figures sit directly in the panel, whereas the club and the career have elements of
// their own within it.
void drawSeasons(ui::Element& panel) {
    drawSeason(panel);
    DrawClub(panel["Club"]);
    drawCareer(panel["Career"]);
}

// Each tab names the function that fills it. All three take just the panel and read the career
// from Game::instance themselves, so none depends on another having been drawn first.
constexpr TabPanel StatsTabs[] = {{"ManagerSeasons", "stats", drawSeasons},
                                  {"TrophyCabinet", "trophies", DrawTrophyCabinet},
                                  {"ManagerRecords", "records", DrawRecords}};

class ManagerStats : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions&) override { DrawTabPanels(screen, StatsTabs); }
};

// Ties the class to its screen ID and its layout. Nothing else here refers to the constant, yet it
// is the one place where ManagerStats is used.
const ScreenIs<ManagerStats> managerStats(Constants::MANAGER_STATS_SCREEN, "screens/ManagerStats", "stats");
} // namespace
