// Whom the scouts have found, the latest first, with filters.
#include "club/FacilityManager.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "online/AnalyticsLogger.h"
#include "players/Player.h"
#include "screens/facilities/GroundsBar.h"
#include "screens/squad/ProfilePages.h"
#include "transfers/Transfers.h"
#include "ui/DoubleTap.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <ranges>
#include <utility>

using Translation::GetText;

namespace {

struct Found {
    const ScoutSearch* report;
    const ScoutSearchPlayer* player;
};

enum Filter { MinAge, MaxAge, Position, MinValue, MaxValue, Rating, Potential, Interested, NumFilters };
constexpr const char* Titles[NumFilters] = {"minimum-age",   "maximum-age", "position",  "minimum-value",
                                            "maximum-value", "base-rating", "potential", "interested"};
constexpr int YoungestAge = 15, OldestAge = 35;
constexpr int LowestBand = 40, Band = 10, NumBands = 6; // of ratings

std::vector<Found> allFound() {
    std::vector<Found> all;
    for (const ScoutSearch& report : Game::instance->g_scouting->ScoutingSearch | std::views::reverse) {
        if (!report.IsReport()) continue;
        for (const ScoutSearchPlayer& player : report.results) {
            if (!player.deleted && !Player::IsRetired(player.playerid)
                && Player::GetClubID(player.playerid) != Game::GetCurrentUserClubID())
                all.push_back({&report, &player});
        }
    }
    return all;
}

// To a figure that is easy to read
double Rounded(double value, double (*towards)(double)) {
    for (const double step : {10e6, 1e6, 1e5}) {
        if (value > step) return towards(value / step) * step;
    }
    return value;
}

std::string statusOf(int playerID) {
    if (Player::GetClubID(playerID) == 0) return GetText("free-agent");
    if (Transfers::GetInstance().IsPlayerOnTransferList(playerID, true)) return GetText("transfer-listed");
    return GetText(Player::IsOnLoanList(playerID) ? "loan-listed" : "not-listed");
}

class ScoutReportScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        TurnToGrounds(FacilityManager::ScoutingNetwork);
        const std::vector<Found> all = allFound();
        readRanges(all);
        drawFilters();
        drawRows(all);
    }

  private:
    std::array<int, NumFilters> chosen{}; // lines of the lists; 0 is any
    std::vector<int> positions;           // of those who were found
    std::vector<double> values;           // steps from the cheapest to the dearest of them

    void readRanges(const std::vector<Found>& all) {
        const int wanted = chosen[Position] > 0 ? positions[chosen[Position] - 1] : 0;
        const auto before = std::exchange(values, {});
        positions.clear();
        double least = 0, most = 0;
        for (const auto& [report, player] : all) {
            const int position = Player::GetPosition(player->playerid, true);
            if (!std::ranges::count(positions, position)) positions.push_back(position);
            const double value = Player::GetValue(player->playerid);
            least = least == 0 ? value : std::min(least, value);
            most = std::max(most, value);
        }
        least = Rounded(least, std::floor);
        most = Rounded(most, std::ceil);
        constexpr int Steps = 5;
        for (int step = 0; step <= Steps && !all.empty(); ++step) {
            const double value = least + step * (most - least) / Steps;
            const bool isNew =
                values.empty() || Helpers::GetValueText(value) != Helpers::GetValueText(values.back());
            if (isNew) values.push_back(value);
        }
        if (values != before) chosen[MinValue] = chosen[MaxValue] = 0; // their lines are other sums now
        const auto still = std::ranges::find(positions, wanted);
        chosen[Position] = still == positions.end() ? 0 : static_cast<int>(still - positions.begin()) + 1;
    }

    std::vector<std::string> linesOf(int filter) const {
        std::vector<std::string> lines = {GetText("any")};
        const auto add = [&](std::string line) { lines.push_back(std::move(line)); };
        switch (filter) {
        case MinAge:
        case MaxAge:
            for (int age = YoungestAge; age <= OldestAge; ++age) add(std::to_string(age));
            break;
        case Position:
            for (const int position : positions) add(Helpers::GetPlayerPositionString(position));
            break;
        case MinValue:
        case MaxValue:
            for (const double value : values) add(Helpers::GetValueText(value));
            break;
        case Rating:
        case Potential:
            for (int band = 0; band < NumBands; ++band)
                add(fmt::format("{}-{}", LowestBand + band * Band, LowestBand + band * Band + Band - 1));
            break;
        default:
            add(GetText("interested"));
            add(GetText("not-interested"));
        }
        return lines;
    }

    void drawFilters() {
        ui::Element& filters = screen["Filters"];
        filters.rows(NumFilters);
        for (int filter = 0; filter < NumFilters; ++filter) {
            const bool isSecret = filter == Potential && ProspectRow::IsPotentialSecret();
            if (isSecret) chosen[filter] = 0;
            ui::Element& row = filters.child(filter).shown(!isSecret);
            row["Title"].text(GetText(Titles[filter]));
            row["List"].options(linesOf(filter)).chosen(chosen[filter]).onChange([this, filter, &row] {
                chosen[filter] = row["List"].chosen();
                drawRows(allFound());
                screen["Rows"].play("top");
            });
        }
    }

    static bool isInBand(int rating, int line) {
        const int from = LowestBand + (line - 1) * Band;
        return line == 0 || (rating >= from && rating < from + Band);
    }

    static int potentialOf(const ScoutSearchPlayer& player) {
        const int now = Player::GetDisplayRating(player.playerid);
        return ProspectRow::HasPotential(player.playerid) ? std::max(player.lowerPotential, now) : now;
    }

    bool isWanted(const ScoutSearchPlayer& player) const {
        const int id = player.playerid, age = Player::GetAge(id);
        const double value = Player::GetValue(id);
        const auto ageOf = [&](Filter filter) { return chosen[filter] + YoungestAge - 1; };
        const bool comes = Player::canGoToUser(id);
        return (chosen[MinAge] == 0 || age >= ageOf(MinAge)) && (chosen[MaxAge] == 0 || age <= ageOf(MaxAge))
               && (chosen[Position] == 0 || Player::GetPosition(id, true) == positions[chosen[Position] - 1])
               && (chosen[MinValue] == 0 || value >= values[chosen[MinValue] - 1])
               && (chosen[MaxValue] == 0 || value <= values[chosen[MaxValue] - 1])
               && isInBand(Player::GetDisplayRating(id), chosen[Rating])
               && isInBand(potentialOf(player), chosen[Potential])
               && (chosen[Interested] == 0 || comes == (chosen[Interested] == 1));
    }

    void drawRows(std::vector<Found> found) {
        const char* nobody = found.empty() ? "no-scout-reports" : "gn-No-Results";
        std::erase_if(found, [this](const Found& one) { return !isWanted(*one.player); });
        screen["None"].text(GetText(nobody)).shown(found.empty());
        for (auto [row, one] : ui::rowsOf(screen["Rows"], found)) drawRow(row, one);
    }

    void drawRow(ui::Element& row, const Found& found) {
        const ScoutSearchPlayer& player = *found.player;
        const int id = player.playerid;
        ProspectRow::SetWho(row, id);
        row["Value"].text(Helpers::GetValueText(Player::GetValue(id)));
        const short club = Player::GetClubID(id);
        row["Club"].text(club == 0 ? statusOf(id)
                                   : fmt::format("{} · {}", Club::GetName(club), statusOf(id)));
        row["Date"].text(Helpers::FormatShorterDateForVersion(found.report->dateend));
        Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(id));
        ui::Element& future = row["Future"].shown(!ProspectRow::IsPotentialSecret());
        ProspectRow::SetDevelopment(future, id);
        for (const char* rating : {"Lower", "Higher"}) future[rating].shown(ProspectRow::HasPotential(id));
        ProspectRow::SetPotential(future, id, player.lowerPotential, player.higherPotential);
        row["Chemistry"].text(ProspectRow::DescribeChemistry(id, Scouting::JudgeChemistry(id)));
        row.onClick([id] {
            AnalyticsLogger::LogEvent("scoutReportViewReport");
            ShowPlayerPage(id, ProfilePage::Report);
        });
        row["Delete"].onClick([this, id, report = found.report->searchid] { remove(report, id); });
    }

    void remove(const std::string& report, int playerID) {
        ScoutSearch* search = Game::instance->g_scouting->GetScoutSearchById(report);
        if (!search) return;
        for (ScoutSearchPlayer& player : search->results)
            player.deleted = player.deleted || player.playerid == playerID;
        AnalyticsLogger::LogEvent("scoutReportDeleteReport");
        ui::takenAway();
        drawRows(allFound()); // what he has chosen stays
    }
};

const ScreenIs<ScoutReportScreen> scoutReportScreen(Constants::SCOUT_REPORTS_SCREEN, "screens/ScoutReports",
                                                    "scout-reports");

} // namespace
