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

void fillSeasons(ui::Element& list, int playerID) {
    PlayerCareerStats career = PlayerCareerStats::GetAllStatsForPlayer(playerID);
    career.SeasonStats[Game::instance->g_season->SeasonID]; // also before his first match
    const std::vector<std::string> seasons = career.SeasonStats.keys();
    const auto moves = Transfers::GetInstance().historyManager.HistoryForPlayer(playerID);
    const auto awards = Awards::GetPlayerAwards(playerID);
    for (auto [row, id] : ui::rowsOf(list, seasons | std::views::reverse)) {
        StatContainer total;
        for (const auto& [competition, clubs] : career.SeasonStats.at(id).AllCompStats)
            total.AddAllStats(clubs.GetAllCompStats());
        const float average = total.GetAveragePerformance(0);
        row["Season"].text(id);
        row["Events"].text(eventsOf(id, moves, awards));
        row["Apps"].text(total.TotalApps());
        row["Goals"].text(total.GetStat(StatType::Goal));
        row["Assists"].text(total.GetStat(StatType::Assist));
        row["Average"].text(average > 0 ? Translation::LanguageCulture().TwoDecimals(average) : "-");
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
