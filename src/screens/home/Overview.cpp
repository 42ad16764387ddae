// The manager's office: what comes next, where the club stands, and the ways to everything else.
#include "club/Awards.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/Stadium.h"
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "matchview/FixtureKitHelper.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "screens/home/AutomaticDialogs.h"
#include "screens/home/OfficeOffers.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/LeagueRows.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>
#include <ranges>

using namespace Constants;
using Translation::GetText;

namespace {
class Overview : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        clubID = Game::CurrentManagedClubId();
        const std::vector<NextFixtureInfo> next = Game::instance->GetNextFixtureMultiple(4, clubID);
        drawTasks();
        screen["NextFixture"].shown(!next.empty());
        screen["SeasonEnd"].shown(next.empty());
        next.empty() ? drawSeasonEnd(screen["SeasonEnd"])
                     : drawNextFixture(screen["NextFixture"], next[0].fixture);
        drawCalendar(next);
        drawFacilities();
        drawTable();
        drawMail();
        screen["NewsFeed"].text(GetText("news-feed-title")).onClick(ModalController::showNewsFeedModal);
        DrawOfficeOffers(screen["Offers"]);
        if (IsEntered()) ShowRequiredModalForOverviewScreenAutomatically();
    }

  private:
    short clubID = 0;

    // The newest unread letter, or the newest of all; what is over is no news.
    static const Message* findHeadline(const std::vector<Message>& letters) {
        const Message* headline = nullptr;
        for (const Message& letter : letters) {
            const bool isNewer = !letter.Read || !headline || headline->Read;
            if (isNewer && !Messages::IsOutdated(letter)) headline = &letter;
        }
        return headline;
    }

    void drawMail() {
        const ManagedClub& club = Game::CurrentManagedClub();
        const int unread = Messages::GetNumUnreadInboxMessages();
        const Message* letter = findHeadline(club.messages);
        LeadsTo(screen["Inbox"].text(letter ? letter->title : GetText("NoInboxMessages")), INBOX_SCREEN,
                letter ? ScreenOptions(letter->MessageID) : ScreenOptions());
        screen["Inbox/Unread"].text(unread ? std::to_string(unread) : "");
        LeadsTo(screen["News"].text(GetText("world-news")), WORLD_NEWS_SCREEN);
        const bool hasNews = std::ranges::count(club.newsMessages, false, &Message::Read) > 0;
        screen["News/Unread"].text(hasNews ? "!" : "");
    }

    // What can be dealt with today; whatever finds no room waits.
    void drawTasks() {
        constexpr int MostBalls = 11;
        TasklistManager& tasks = *Game::instance->g_taskListManager;
        tasks.CheckForNewTasks();
        std::vector<TaskType> types = tasks.GetTypes();
        std::erase_if(types,
                      [](TaskType type) { return !FindScreenKind(TasklistManager::KindOf(type).ScreenID); });
        for (auto [ball, type] : ui::rowsOf(screen["Tasks"], types | std::views::take(MostBalls))) {
            const TaskKind& kind = TasklistManager::KindOf(type);
            ball.text(GetText(kind.Label)).picture(kind.Image);
            const int count = tasks.Count(type);
            ball["Count"].text(count > 1 ? std::to_string(count) : "");
            ball.onClick([type] { Game::instance->g_taskListManager->Open(type); });
        }
    }

    static void drawNextFixture(ui::Element& panel, FixtureRef fixture) {
        const Fixture& match = *fixture;
        const FixtureKitHelper kits(match);
        for (int side : {0, 1}) {
            const short club = match.clubId[side];
            ui::Element& part = panel[side == 0 ? "Home" : "Away"];
            part.text(Club::GetName(club)).colour(kits.First(side));
            part["Badge"].picture(ImageController::Club(club));
            const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
            Helpers::SetForm(part["Form"], Helpers::GetLastSixFormData(club, league));
        }
        panel["Competition"].text(Helpers::getCompetitionName(match.competitiontype, match.competitionid));
        panel["Competition/Image"].picture(
            ImageController::Competition(match.competitiontype, match.competitionid));
        panel["Date"].text(Helpers::FormatShortDateForFixture(match.Time));
        panel["Stadium"].text(StadiumData::GetName(match.stadiumid));
        const short opponent = Helpers::GetOpponentId(fixture, Game::GetCurrentUserClubID());
        panel.onClick([opponent] { UI::DrawClubScreen(opponent); });
        panel["Scout"].shown(opponent != 0).onClick([opponent, fixture] {
            ModalController::ShowNextMatchPreviewModal(opponent, fixture);
        });
    }

    // Nothing is left to play: who has won, and when it goes on.
    void drawSeasonEnd(ui::Element& panel) const {
        const int association = Game::GetCurrentUserClubAssociation();
        const std::string season = Association::GetCurrentSeasonID(association);
        const DateTime start = Association::GetSeasonStartDate(association, Season::GetNextSeasonID(season));
        panel["Date"].text(
            GetText("next-season-starts-date", {{"Date", Helpers::FormatShortDateForVersion(start)}}));

        const short league = Club::GetLeagueDataId(clubID);
        ui::Element& winners = panel["Winners"].shown(Game::instance->g_season->GetLeague(league));
        if (!winners.shown()) return panel["Awards"].clear();
        const short winner = ChosenLeague::GetCurrentTopClub(league);
        winners["Club"].text(Club::GetName(winner));
        winners["Badge"].picture(ImageController::Club(winner));
        winners["Title"].text(GetText(winner == clubID ? "season-we-are-champions" : "season-champions",
                                      {{"Season ID", season}}));
        winners["League"].text(LeagueData::GetName(league));
        winners.onClick([winner] { UI::DrawClubScreen(winner); });
        drawAwards(panel["Awards"], season, league);
    }

    static void drawAwards(ui::Element& list, const std::string& season, short league) {
        struct Winner {
            AwardType award;
            int player;
        };
        std::vector<Winner> winners;
        for (AwardType award :
             {AwardType::LeagueGoldenBoot, AwardType::LeaguePlaymaker, AwardType::LeaguePlayerYear}) {
            const auto given = SQLiteService::GetLeagueSeasonAward(award, season, league);
            if (given.size() == 1) winners.push_back({award, given[0].PlayerId});
        }
        for (auto [row, winner] : ui::rowsOf(list, winners)) {
            row["Photo"].picture(ImageController::Player(winner.player));
            row["Name"].text(Player::GetName(winner.player));
            row.onClick([player = winner.player] { ModalController::ShowPlayerProfileModal(player); });
            row["Award"].text(Awards::GetAwardName(winner.award));
        }
    }

    void drawFacilities() {
        const int ground = Club::GetStadiumDataID(clubID);
        ui::Element& stadium = screen["Stadium"];
        stadium["Name"].text(StadiumData::GetName(ground));
        stadium["Capacity"].text(Util::NumberFormatter(StadiumData::GetSize(ground)));
        stadium["Fans"].text(Util::NumberFormatter(Club::GetFanbaseSize(clubID)));
        const StadiumPiece* stand = Stadium::GetUnderConstructionPiece();
        stadium["Building"].text(stand ? Helpers::FormatShortDateForVersion(stand->constructionFinish) : "");
        LeadsTo(stadium, FACILITIES_OVERVIEW_SCREEN);

        struct Tile {
            int facility;
            const char* title;
            int screenID;
        };
        constexpr std::array Tiles = {
            Tile{FacilityManager::Training, "facilities-name-training-ground", TRAINING_UPGRADES_SCREEN},
            Tile{FacilityManager::ClubZone, "club-zone", CLUBZONE_UPGRADE_SCREEN},
            Tile{FacilityManager::ScoutingNetwork, "facilities-name-scouting-network", SCOUT_UPGRADES_SCREEN},
            Tile{FacilityManager::YouthAcademy, "facilities-name-youth-academy", YOUTH_UPGRADES_SCREEN}};
        const auto& building = Game::instance->FacilityManager->FacilityUnlocksInProgress;
        for (auto [row, tile] : ui::rowsOf(screen["Facilities"], Tiles)) {
            const int level = Facilities::GetFacilityLevel(tile.facility);
            const auto unlock = std::ranges::find(building, tile.facility, &FacilityUnlock::FacilityID);
            row["Title"].text(GetText(tile.title));
            row["Image"].picture(ImageController::Facility(tile.facility, level));
            row["Level"]
                .text(GetText("level-number", {{"Number", std::to_string(level)}}))
                .value(level / 10.0);
            row["Building"].text(
                unlock == building.end() ? "" : Helpers::FormatShortDateForVersion(unlock->UnlockDate));
            LeadsTo(row, tile.screenID);
        }
    }

    void drawCalendar(std::vector<NextFixtureInfo> next) {
        if (!next.empty()) next.erase(next.begin());
        screen["Calendar"].onClick([] { UI::ChangeScreen(SCHEDULE_SCREEN); });
        screen["NoFixtures"].text(GetText("no-upcoming-fix")).shown(next.empty());
        for (auto [slot, info] : ui::rowsOf(screen["Calendar"], next)) {
            const bool atHome = info.fixture->homeClubId() == clubID;
            const short opponent = atHome ? info.fixture->awayClubId() : info.fixture->homeClubId();
            slot["Opponent"].text(Club::GetName(opponent));
            slot["Badge"].picture(ImageController::Club(opponent));
            slot["Venue"].text(Helpers::GetVenueText(*info.fixture, clubID));
            slot["Date"].text(Helpers::FormatShortDateForFixture(info.date));
            slot.onClick([opponent] { UI::DrawClubScreen(opponent); });
        }
    }

    void drawTable() {
        const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(clubID));
        ui::Element& rows = screen["Table/Rows"];
        screen["Table/Title"].text(league ? LeagueData::GetName(league->LeagueDataID) : "");
        rows.rows(league ? league->NumClubs() : 0);
        for (int i = 0; i < rows.count(); ++i) {
            const int club = league->ClubIX[i];
            ui::Element& row = rows.child(i);
            Helpers::SetTablePlace(row["Position"], *league, i + 1);
            row["Logo"].picture(ImageController::Club(league->ClubID[club]));
            row["Club"].text(Club::GetName(league->ClubID[club]));
            row["Played"].text(league->GamesPld[club]);
            row["Difference"].text(league->GoalDifference(club));
            row["Points"].text(league->Points(club));
            row.selected(league->ClubID[club] == Game::GetCurrentUserClubID());
            LeadsTo(row, LEAGUE_TABLE_SCREEN);
            if (league->ClubID[club] == clubID) rows.chosen(i);
        }
        rows.play("chosen"); // the own place is what one looks for here
    }
};

const ScreenIs<Overview> overview(CLUB_OVERVIEW_SCREEN, "screens/Overview", "overview");
} // namespace
