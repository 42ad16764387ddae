// Another club, over whatever is open: who it is, its players and matches, and how it will probably line up.
#include "club/JobApplicationManager.h"
#include "competitions/Season.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/TopPlayers.h"
#include "screens/clubs/ClubLineup.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/StatsPanels.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <numeric>

using Translation::GetText;

namespace {

class ClubProfile {
  public:
    ClubProfile(ui::Element& dialog, short clubID)
        : dialog(dialog), clubID(clubID), firstTeam(prepare(clubID)) {
        drawHead();
        drawOverview(add("ClubOverview", "overview"));
        squad = addScreen(Constants::UNMANAGED_SQUAD_SCREEN, "squad");
        schedule = addScreen(Constants::UNMANAGED_SCHEDULE_SCREEN, "schedule");
        transfers = addScreen(Constants::UNMANAGED_TRANSFERS_SCREEN, "transfers");
        DrawClubLineup(add("ClubLineup", "lineups"), clubID);
        Helpers::SetStatsPanels(add("ClubStats", "stats"),
                                GetPlayersStats({clubID}, PlayerCareerStats::GetCurrentSeasonStats), 0);
        dialog["Tabs"].options(titles).chosen(0).onChange([this] { showChosen(); });
        showChosen();
    }

  private:
    ui::Element& dialog;
    const short clubID;
    const std::vector<int> firstTeam; // the best first
    std::vector<std::string> titles;
    std::unique_ptr<Screen> squad, schedule, transfers, stadium; // as they are when opened for themselves

    static std::vector<int> prepare(short clubID) {
        Club::SquadHealthCheck(clubID, {});
        return GetFirstTeamOf(clubID);
    }

    ui::Element& add(const std::string& name, const char* title = nullptr) {
        if (title) titles.push_back(GetText(title));
        return dialog["Panels"].add(name).look("screens/" + name).shown(false);
    }

    std::unique_ptr<Screen> addScreen(int id, const char* title = nullptr) {
        const ScreenKind& kind = *FindScreenKind(id);
        ui::Element& panel = add(kind.look.substr(kind.look.rfind('/') + 1), title);
        auto screen = kind.make(panel, id);
        screen->Draw(int{clubID});
        panel["Title"].text(""); // the name stands above
        return screen;
    }

    // It has no tab and is built when somebody wants to see it.
    void showStadium() {
        if (!stadium) stadium = addScreen(Constants::UNMANAGED_STADIUM_SCREEN);
        dialog["Tabs"].chosen(dialog["Panels"].count() - 1);
        showChosen();
    }

    void showChosen() {
        ui::Element& panels = dialog["Panels"];
        for (int i = 0; i < panels.count(); ++i) panels.child(i).shown(i == dialog["Tabs"].chosen());
    }

    void drawHead() {
        dialog["Badge"].picture(ImageController::Club(clubID));
        dialog["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(clubID)));
        dialog["Country"].text(CountryData::GetName(Club::GetCountryDataID(clubID)));
    }

    void drawOverview(ui::Element& panel) {
        panel["Badge"].picture(ImageController::Club(clubID));
        const int league = Club::GetLeagueDataId(clubID);
        panel["League/Image"].picture(ImageController::League(league));
        // Its table, or its clubs where nobody plays it
        const bool isPlayed = Game::instance->g_season->GetLeague(league);
        LeadsTo(panel["League"].text(LeagueData::GetName(league)),
                isPlayed ? Constants::LEAGUE_TABLE_SCREEN : Constants::CLUB_LIST_SCREEEN, league);
        panel["OverallRating"].value(Helpers::GetSquadStars(clubID));
        panel["FinanceRating"].value(Helpers::GetWealthStars(clubID));
        panel["TakeOver"]
            .text(GetText("take-over") + "  " + Util::NumberFormatter(Club::GetTakeoverPrice(clubID)))
            .shown(JobApplicationManager::CanTakeOver(clubID))
            .onClick([club = clubID] { JobApplicationManager::TakeOver(club); });
        panel["SeeStadium"].text(GetText("view")).onClick([this] { showStadium(); });
        drawFigures(panel);
        for (auto [row, player] : ui::rowsOf(
                 panel["TopPlayers"], std::span(firstTeam).first(std::min<std::size_t>(3, firstTeam.size()))))
            PlayerCard::FillPlayerDetails(row["Card"], player, PlayerCard::Type::Small);
    }

    void drawFigures(ui::Element& panel) const {
        struct Figure {
            const char* title;
            std::string value;
            int rating = 0; // shown as those of players are
        };
        const auto draw = [](ui::Element& list, const std::vector<Figure>& figures) {
            for (auto [row, figure] : ui::rowsOf(list, figures)) {
                row["Title"].text(GetText(figure.title));
                row["Value"].text(figure.value);
                Helpers::SetPlayerRatingAndColour(row["Rating"].shown(figure.rating > 0), figure.rating);
            }
        };
        const int ground = Club::GetStadiumDataID(clubID);
        draw(panel["Stadium"],
             {{"stadium", StadiumData::GetName(ground)},
              {"facilities-name-stadium-capacity", Util::NumberFormatter(StadiumData::GetSize(ground))},
              {"fanbase", Util::NumberFormatter(Club::GetFanbaseSize(clubID))}});

        const int players = static_cast<int>(firstTeam.size());
        const auto sum = [&](auto figure) {
            return std::transform_reduce(firstTeam.begin(), firstTeam.end(), 0.0, std::plus(), figure);
        };
        const auto mean = [&](double total) { return toInt(total) / std::max(1, players); };
        const auto orNothing = [&](std::string text) { return players == 0 ? "-" : text; };
        const double value = sum(Player::GetValue);
        draw(panel["FirstTeam"],
             {{"squad-size", std::to_string(players)},
              {"average-age",
               orNothing(std::to_string(mean(sum([](int player) { return Player::GetAge(player); }))))},
              {"average-rating", orNothing(""), mean(sum(Player::GetDisplayRating))},
              {"average-value", orNothing(Helpers::GetValueText(value / std::max(1, players)))},
              {"total-value", orNothing(Helpers::GetValueText(value))}});
    }
};

} // namespace

void ModalController::ShowOppositionClubModal(short clubID) {
    ui::Element& dialog = DisplayModal("dialogs/ClubProfile", Club::GetName(clubID));
    dialog["Beside"].remove(); // it fills the window
    const auto profile = std::make_shared<ClubProfile>(dialog, clubID);
    Keep(dialog, profile);
}
