#include "ui/parts/StatsPanels.h"

#include "core/Money.h"
#include "core/Translation.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "world/Club.h"

using Translation::GetText;
using RankedPlayers = std::vector<std::pair<int, StatContainer>>;

namespace {
constexpr int RowsOfPanel = 5, RowsOfDialog = 30;

struct View {
    const char* titleKey;
    StatType counter;
    const char* rateKey = nullptr; // of minutes for each
};
// In the order of StatsViews
constexpr View Views[] = {{"goals", StatType::Goal, "mins-per-goal"},
                          {"top-players", StatType::AveragePerformance},
                          {"assists", StatType::Assist, "mins-per-assist"},
                          {"playerinfo-manofmatch", StatType::MotM},
                          {"yellow-cards", StatType::Yellows},
                          {"red-cards", StatType::Reds}};

std::string Figure(const StatContainer& stats, const View& view) {
    if (view.counter == StatType::AveragePerformance)
        return Translation::LanguageCulture().TwoDecimals(stats.GetAveragePerformance(0));
    return std::to_string(stats.GetStat(view.counter));
}

void PopulateStatsView(ui::Element& panel, const RankedPlayers& players, const View& view) {
    panel["AppsTitle"].text(GetText("Squad-Apps")).shown(!players.empty());
    panel["RateTitle"].text(view.rateKey ? GetText(view.rateKey) : "").shown(!players.empty());
    for (auto [row, player] : ui::rowsOf(panel["Rows"], players)) {
        const auto& [id, stats] = player;
        const short club = Player::GetClubID(id);
        row.onClick([id] { ModalController::ShowPlayerProfileModal(id); });
        row["Photo"].picture(ImageController::Player(id));
        row["Name"].text(Player::GetShortName(id));
        row["Flag"].picture(ImageController::Flag(Player::Get(id).CountryDataID));
        row["Logo"].picture(ImageController::Club(club));
        row["Club"].text(Club::GetName(club));
        row["Apps"].text(stats.TotalApps());
        row["Rate"].text(view.rateKey ? Util::NumberFormatter(stats.GetStat(StatType::MinsPlayed)
                                                              / stats.GetStat(view.counter))
                                      : "");
        row["Figure"].text(Figure(stats, view));
    }
}

void ShowPlayerStatModal(const RankedPlayers& players, const View& view) {
    PopulateStatsView(ModalController::DisplayModal("dialogs/PlayerStats", GetText(view.titleKey)), players,
                      view);
}
} // namespace

void Helpers::SetStatsPanels(ui::Element& panels, const PlayersStats& players, int minimumAppearances) {
    for (auto [panel, view] : ui::rowsOf(panels, Views)) {
        const auto kind = static_cast<StatsViews>(&view - Views);
        RankedPlayers leaders = GetTopPlayers(players, kind, minimumAppearances, RowsOfDialog);
        panel["Title"].text(GetText(view.titleKey)).enabled(leaders.size() >= RowsOfPanel);
        panel["Title"].onClick([leaders, &view] { ShowPlayerStatModal(leaders, view); });
        if (leaders.size() > RowsOfPanel) leaders.resize(RowsOfPanel);
        PopulateStatsView(panel, leaders, view);
        panel["None"].text(GetText("nobody-yet")).shown(leaders.empty());
    }
}

void Helpers::SetStatsPanel(ui::Element& panel, const PlayersStats& players, StatsViews kind, int rows) {
    const View& view = Views[static_cast<int>(kind)];
    const RankedPlayers leaders = GetTopPlayers(players, kind, 0, rows);
    panel["Title"].text(GetText(view.titleKey));
    PopulateStatsView(panel, leaders, view);
    panel["None"].text(GetText("nobody-yet")).shown(leaders.empty());
}
