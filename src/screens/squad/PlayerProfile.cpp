// What is known about a player, in a dialog over any screen.
#include "career/Game.h"
#include "club/Awards.h"
#include "competitions/Season.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/mood/ConcernChecks.h"
#include "screens/squad/ConditionPanels.h"
#include "screens/squad/ProfilePages.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/Transfers.h"
#include "ui/ModalStack.h"
#include "ui/UI.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

using Translation::GetText;

namespace {

struct Fact {
    const char* textKey;
    std::string value;
};

std::vector<Fact> contractOf(int playerID) {
    const DateTime expiry = Player::GetContractExpiryDate(playerID);
    if (Player::GetClubID(playerID) == 0) return {};
    return {{"expire-date", Helpers::FormatShortDateForVersion(expiry)},
            {"contract-expiry", Helpers::GetTimeRemaining(Game::instance->CurrentDate, expiry)},
            {"squad-status", PlayerSquadStatus::GetStatusString(Player::GetSquadStatus(playerID))}};
}

// "From Leeds Rovers £2.5M · Golden Boot · Team of the Month ×3"
std::string eventsOf(const std::string& season, const std::vector<Transfer>& moves,
                     const std::vector<PlayerAwardRec>& awards) {
    std::vector<std::string> events;
    for (const Transfer& move : moves) {
        if (move.SeasonId != season) continue;
        events.push_back(fmt::format("{} {} {}", GetText("club-from"), Club::GetName(move.ClubIDOld),
                                     Helpers::GetValueText(move.Amount)));
    }
    Dictionary<std::string, int> timesGiven;
    for (const PlayerAwardRec& award : awards) {
        if (award.SeasonId == season) ++timesGiven[Awards::GetAwardName(award.awardType)];
    }
    for (const auto& [name, times] : timesGiven) {
        if (!name.empty()) events.push_back(times > 1 ? fmt::format("{} ×{}", name, times) : name);
    }
    return fmt::format("{}", fmt::join(events, " · "));
}

void fillHeads(ui::Element& heads, bool isKeeper) {
    heads["Apps"].text(GetText("Squad-Apps"));
    heads["Goals"].text(GetText(isKeeper ? "player-clean-sheets" : "Squad-GoalsScored"));
    heads["Assists"].text(GetText("Squad-Assists"));
    heads["Cards"].text(GetText("cards"));
    heads["Mom"].text(GetText("MoM"));
    heads["Average"].text(GetText("Squad-AvgPerformance"));
}

// Starts (and times as a substitute), yellow / red cards; of a keeper the matches without a goal against him
void fillStats(ui::Element& row, const StatContainer& stats, bool isKeeper) {
    using enum StatType;
    const float average = stats.GetAveragePerformance(0);
    row["Apps"].text(fmt::format("{} ({})", stats.GetStat(App), stats.GetStat(SubApp)));
    row["Goals"].text(stats.GetStat(isKeeper ? CleanSheets : Goal));
    row["Assists"].text(stats.GetStat(Assist));
    row["Cards"].text(fmt::format("{} / {}", stats.GetStat(Yellows), stats.GetStat(Reds)));
    row["Mom"].text(stats.GetStat(MotM));
    row["Average"].text(average > 0 ? Translation::LanguageCulture().TwoDecimals(average) : "-");
}

void fillSeasons(ui::Element& past, int playerID) {
    const bool isKeeper = Player::Get(playerID).IsGoalKeeper();
    fillHeads(past["Heads"], isKeeper);
    PlayerCareerStats career = PlayerCareerStats::GetAllStatsForPlayer(playerID);
    career.SeasonStats[Game::instance->g_season->SeasonID]; // also before his first match
    const std::vector<std::string> seasons = career.SeasonStats.keys();
    const auto moves = Transfers::GetInstance().historyManager.HistoryForPlayer(playerID);
    const auto awards = Awards::GetPlayerAwards(playerID);
    for (auto [row, id] : ui::rowsOf(past["Rows"], seasons | std::views::reverse)) {
        StatContainer total;
        for (const auto& [competition, clubs] : career.SeasonStats.at(id).AllCompStats)
            total.AddAllStats(clubs.GetAllCompStats());
        row["Season"].text(id);
        row["Events"].text(eventsOf(id, moves, awards));
        fillStats(row, total, isKeeper);
    }
}

void fill(ui::Element& list, const std::vector<Fact>& facts) {
    for (auto [row, fact] : ui::rowsOf(list, facts)) {
        row["Label"].text(GetText(fact.textKey));
        row["Value"].text(fact.value);
    }
}

void draw(ui::Element& dialog, int playerID);

// The manager decides which team his player belongs to, and what he may expect.
void drawDecisions(ui::Element& dialog, int playerID) {
    const short clubID = Player::GetClubID(playerID);
    const bool isOurs = clubID == Game::GetCurrentUserClubID();
    ui::Element& team = dialog["Team"].shown(isOurs);
    ui::Element& status = dialog["SquadStatus"].shown(isOurs);
    if (!isOurs) return;
    team.options({GetText("first-team"), GetText("reserve-team")})
        .chosen(Player::GetFirstTeam(playerID) ? 0 : 1)
        .onChange([dialog = dialog.handle(), playerID] {
            if (dialog->find("Team")->chosen() == 0) {
                Player::MoveToFirstTeamNewPlayer(playerID);
            } else {
                Player::MoveToReserveTeamNewPlayer(playerID, true, 0);
            }
            UI::RefreshScreen();
            if (dialog) draw(*dialog.get(), playerID); // he has to stay
        });

    const std::vector offered = PlayerSquadStatus::GetAvailableSquadStatuses(
        Player::Get(playerID), PlayerSquadStatus::Mode::OwnPlayer);
    std::vector<std::string> names;
    for (ePlayerSquadStatus each : offered) names.push_back(PlayerSquadStatus::GetStatusString(each));
    const auto present = std::ranges::find(offered, Player::GetSquadStatus(playerID));
    status.options(names)
        .chosen(present == offered.end() ? -1 : static_cast<int>(present - offered.begin()))
        .onChange([&dialog, &status, offered, playerID, clubID] {
            Player::SetSquadStatus(playerID, offered.at(status.chosen()));
            ConcernChecks::RunForClub(ConcernType::SquadStatus, clubID);
            UI::RefreshScreen();
            draw(dialog, playerID);
        });
}

// What can be done about him on the market. For another club's player the next step has a button of its own.
void drawDeals(ui::Element& dialog, int playerID) {
    const auto changed = [dialog = dialog.handle(), playerID] {
        if (dialog) draw(*dialog.get(), playerID);
    };
    const short user = Game::GetCurrentUserClubID();
    const std::vector deals = user == 0 ? std::vector<PlayerDeal>() : GetPlayerDeals(playerID, changed);
    const auto main = std::ranges::find_if(deals, &PlayerDeal::isMain);
    const bool hasMain = main != deals.end();
    const bool isOurs = Player::GetClubID(playerID) == user;
    dialog["Actions"]
        .text(GetText("actions"))
        .shown(!deals.empty())
        .selected(hasMain && isOurs)
        .onClick([playerID, changed] { ModalController::ShowPlayerDeals(playerID, changed); });
    ui::Element& next = dialog["NextStep"].shown(hasMain && !isOurs);
    if (hasMain) next.text(main->text).onClick(main->act);
    const std::string state = user == 0 || isOurs ? "" : DescribeDeal(playerID);
    dialog["DealState"].text(state).shown(!state.empty());
}

void draw(ui::Element& dialog, int playerID) {
    PlayerCard::FillPlayerDetails(dialog["Card"], playerID, PlayerCard::Type::Standard);
    dialog["Card"].onClick({});
    fill(dialog["Contract"], contractOf(playerID));
    dialog["More"].text(GetText("reports")).onClick([playerID] { ShowPlayerPages(playerID); });
    drawDecisions(dialog, playerID);
    drawDeals(dialog, playerID);
    fillSeasons(dialog["Seasons"], playerID);
    ConditionPanels::Fill(dialog["Condition"], playerID, [dialog = dialog.handle(), playerID] {
        if (dialog) draw(*dialog.get(), playerID);
    });
}

} // namespace

void ModalController::ShowPlayerProfileModal(int playerID) {
    draw(DisplayModal("dialogs/PlayerProfile", GetText("profile")), playerID);
}
