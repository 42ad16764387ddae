// A club's players in a table: the user's own squad, or another club's.
#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/SquadTable.h"
#include "screens/squad/ProfilePages.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <fmt/format.h>

using namespace Constants;
using Translation::GetText;

namespace {

struct Column {
    const char* name;
    const char* textKey;
    SortColumn sort;
};
constexpr Column Position{"Pos", "Squad-Position", SortColumn::Position};
constexpr Column Number{"Number", "Squad-Number", SortColumn::Number};
constexpr Column Nation{"Nat", "Squad-Nat", SortColumn::Nationality};
constexpr Column Name{"Name", "Squad-Name", SortColumn::Name};
constexpr Column Age{"Age", "Squad-Age", SortColumn::Age};
constexpr Column Wage{"Wage", "wages", SortColumn::Wage};
constexpr Column Value{"Value", "Squad-Value", SortColumn::Value};

struct View {
    const char* name;
    const char* textKey;
    std::vector<Column> columns;
    void (*fill)(ui::Element& row, int playerID, bool isOurs);
};

void fillPotential(ui::Element& potential, int playerID) {
    const PlayerRatingState state = Player::GetRatingState(playerID);
    const bool isRising = state == PlayerRatingState::INCREASING;
    potential["Lower"].shown(isRising);
    potential["Higher"].shown(isRising);
    potential["Arrow"].shown(!isRising);
    if (isRising) {
        const ScoutSearchPlayer& estimate = Game::instance->g_scouting->GetOwnPlayerPotential(playerID);
        Helpers::SetPlayerRatingAndColour(potential["Lower"], estimate.lowerPotential);
        Helpers::SetPlayerRatingAndColour(potential["Higher"], estimate.higherPotential);
    } else {
        potential["Arrow"].picture(ImageController::Morale(state == PlayerRatingState::PEAK ? 5 : 0));
    }
}

void fillGeneral(ui::Element& row, int playerID, bool isOurs) {
    const PlayerInfo info = Player::GetPlayerInfoString(playerID, Player::GetClubID(playerID));
    row["Info"].text(info.text).colour(info.colour);
    Helpers::SetPlayerState(row, playerID);
    const bool isKnown = isOurs && !ProspectRow::IsPotentialSecret();
    row["Potential"].shown(isKnown);
    if (isKnown) fillPotential(row["Potential"], playerID);
}

void fillStats(ui::Element& row, int playerID, bool) {
    const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(playerID);
    const float average = season.GetAveragePerformance(0);
    row["Appearances"].text(season.TotalApps());
    row["Goals"].text(season.GetStat(StatType::Goal));
    row["Assists"].text(season.GetStat(StatType::Assist));
    row["Mom"].text(season.GetStat(StatType::MotM));
    row["AverageRating"].text(average > 0 ? Translation::LanguageCulture().TwoDecimals(average) : "-");
    row["Yellow"].text(season.GetStat(StatType::Yellows));
    row["Red"].text(season.GetStat(StatType::Reds));
}

void fillContract(ui::Element& row, int playerID, bool) {
    const DateTime expiry = Player::GetContractExpiryDate(playerID);
    row["Age"].text(Player::GetAge(playerID));
    row["Wage"].text(Helpers::GetValueText(Player::GetWages(playerID)));
    row["Value"].text(Helpers::GetValueText(Player::GetValue(playerID)));
    row["YearsLeft"].text(Helpers::GetTimeRemaining(Game::instance->CurrentDate, expiry));
    row["ExpireDate"].text(Helpers::FormatShortDateForVersion(expiry));
    row["Status"].text(PlayerSquadStatus::GetStatusString(Player::GetSquadStatus(playerID)));
}

const View Views[] = {
    {"General",
     "general",
     {Position,
      Number,
      Nation,
      Name,
      {"Info", "Squad-Info", SortColumn::Info},
      Age,
      Wage,
      Value,
      {"Condition", "fitness-title", SortColumn::Condition},
      {"Morale", "Squad-Mor", SortColumn::Morale},
      {"Potential", "potential", SortColumn::Potential},
      {"Rating", "Squad-Rating", SortColumn::Rating},
      {"Chemistry", "abbv-team-chemistry", SortColumn::Chemistry}},
     fillGeneral},
    {"Stats",
     "stats",
     {Position,
      Number,
      Nation,
      Name,
      {"Appearances", "Squad-Apps", SortColumn::Appearances},
      {"Goals", "Squad-GoalsScored", SortColumn::Goals},
      {"Assists", "Squad-Assists", SortColumn::Assists},
      {"Mom", "MoM", SortColumn::MoM},
      {"AverageRating", "Squad-AvgPerformance", SortColumn::AvgRating},
      {"Yellow", "player-yellow-cards", SortColumn::Yellow},
      {"Red", "player-red-cards", SortColumn::Red}},
     fillStats},
    {"Contract",
     "contract",
     {Position,
      Number,
      Nation,
      Name,
      Age,
      Wage,
      Value,
      {"YearsLeft", "contract-expiry", SortColumn::Contract},
      {"ExpireDate", "expire-date", SortColumn::Contract},
      {"Status", "squad-status", SortColumn::Status}},
     fillContract},
};

class Squad : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (const int* chosen = options.get<int>()) clubID = static_cast<short>(*chosen);
        if (isOurs()) clubID = Game::CurrentManagedClubId();
        if (IsEntered()) {
            tab = SquadTab::FirstTeam;
            sort = SortColumn::Position;
            ascending = true;
        }
        screen["Title"].text(isOurs() ? "" : Club::GetName(clubID));
        screen["Tabs"]
            .options({GetText("first-team"), GetText("reserve-team"), GetText("loaned-out")})
            .chosen(static_cast<int>(tab))
            .onChange([this] {
                tab = static_cast<SquadTab>(screen["Tabs"].chosen());
                drawRows();
                screen[Views[view].name]["Rows"].play("top");
            });
        std::vector<std::string> names;
        for (const View& each : Views) names.push_back(GetText(each.textKey));
        screen["Views"].options(names).chosen(view).onChange([this] {
            view = screen["Views"].chosen();
            drawRows();
        });
        screen["Numbers"].text(GetText("squad-number-title")).shown(isOurs()).onClick([] {
            ModalController::ShowSquadNumberModal(0);
        });
        screen["LineUp"].shown(isOurs()).onClick([this] { sortBy(SortColumn::LineUp); });
        drawRows();
    }

  private:
    short clubID = 0;
    int view = 0;
    SquadTab tab = SquadTab::FirstTeam;
    SortColumn sort = SortColumn::Position;
    bool ascending = true;

    bool isOurs() const { return id == SQUAD_LIST_SCREEN; }

    void drawRows() {
        for (const View& each : Views) {
            const bool isShown = &each == &Views[view];
            screen[each.name].shown(isShown);
            if (!isShown)
                screen[each.name]["Rows"].clear(); // the others stay where the person has scrolled to
            for (const Column& column : each.columns) drawHead(screen[each.name]["Heads"], column);
        }

        screen["LineUp"].selected(sort == SortColumn::LineUp);
        std::vector<int> players = SquadTable::GetPlayers(clubID, tab);
        if (sort != SortColumn::Position || !ascending) SquadTable::Sort(players, sort, ascending, clubID);
        for (auto [row, playerID] : ui::rowsOf(screen[Views[view].name]["Rows"], players)) {
            Helpers::SetPlayerName(row, playerID);
            Views[view].fill(row, playerID, isOurs());
            row.onClick([this, playerID] {
                ShowPlayerPage(playerID, ProfilePage::Overview, [this, page = screen.handle()] {
                    if (page) drawRows(); // another club's squad lies in a dialog, which nobody refreshes
                });
            });
        }
        screen["None"].text(GetText("no-players")).shown(players.empty());
        screen["Count"].text(countOf(players));
    }

    void drawHead(ui::Element& heads, const Column& column) {
        const bool isPotential = column.sort == SortColumn::Potential;
        heads[column.name]
            .text(GetText(column.textKey))
            .selected(column.sort == sort)
            .shown(!isPotential || (isOurs() && !ProspectRow::IsPotentialSecret()))
            .set("ascending", ascending)
            .onClick([this, chosen = column.sort] { sortBy(chosen); });
    }

    void sortBy(SortColumn column) {
        const bool turns = column == sort && column != SortColumn::LineUp; // who plays stays in front
        ascending = turns ? !ascending : !SquadTable::BeginsWithMost(column);
        sort = column;
        drawRows();
        screen[Views[view].name]["Rows"].play("top");
    }

    std::string countOf(const std::vector<int>& players) const {
        if (tab == SquadTab::FirstTeam)
            return fmt::format("{}\n{}/{}", GetText("squad-size"), players.size(),
                               CONST_NUM_FIRST_TEAM_PLAYERS);
        return GetText(tab == SquadTab::ReserveTeam ? "reserve-team" : "loaned-out") + "\n"
               + Translation::Counted("number-of-players", static_cast<int>(players.size()));
    }
};

const ScreenIs<Squad> own(SQUAD_LIST_SCREEN, "screens/Squad", "squad");
const ScreenIs<Squad> other(UNMANAGED_SQUAD_SCREEN, "screens/Squad", "squad");

} // namespace
