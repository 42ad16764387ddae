// What is known about a player, in a dialog over any screen: at first what counts at a glance, and a tab for
// each thing that one may want to know better.
#include "club/Awards.h"
#include "club/JobApplicationManager.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "screens/squad/ConditionPanels.h"
#include "screens/squad/PlayerPast.h"
#include "screens/squad/ProfilePages.h"
#include "screens/start/TutorialController.h"
#include "screens/transfers/PlayerDeals.h"
#include "tactics/TacticsController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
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

// "From: Leeds Rovers £2.5M · Golden Boot · Team of the Month ×3"
std::string eventsOf(const PlayerSeason& season) {
    std::vector<std::string> events;
    for (const Transfer& move : season.moves) {
        events.push_back(fmt::format("{} {}", Translation::Titled("club-from", Club::GetName(move.ClubIDOld)),
                                     Helpers::GetValueText(move.Amount)));
    }
    Dictionary<std::string, int> timesGiven;
    for (const PlayerAwardRec& award : season.awards) ++timesGiven[Awards::GetAwardName(award.awardType)];
    for (const auto& [name, times] : timesGiven)
        events.push_back(times > 1 ? fmt::format("{} ×{}", name, times) : name);
    return fmt::format("{}", fmt::join(events, " · "));
}

void fillSeasons(ui::Element& past, int playerID) {
    const bool isKeeper = Player::Get(playerID).IsGoalKeeper();
    DrawSeasonHeads(past["Heads"], isKeeper);
    const std::vector<PlayerSeason> seasons = GetSeasonsOf(playerID);
    for (auto [row, season] : ui::rowsOf(past["Rows"], seasons | std::views::reverse)) {
        StatContainer total;
        for (const auto& [competition, clubs] : season.stats.AllCompStats)
            total.AddAllStats(clubs.GetAllCompStats());
        row["Season"].text(season.id);
        row["Events"].text(eventsOf(season));
        DrawSeasonFigures(row, total, isKeeper);
    }
}

void fill(ui::Element& list, const std::vector<Fact>& facts) {
    for (auto [row, fact] : ui::rowsOf(list, facts)) {
        row["Label"].text(GetText(fact.textKey));
        row["Value"].text(fact.value);
    }
}

class PlayerProfile {
  public:
    PlayerProfile(ui::Element& dialog, int playerID, ProfilePage first, std::function<void()> changed)
        : dialog(dialog), id(playerID), changed(std::move(changed)) {
        std::vector<std::string> names = {GetText("profile")};
        for (const Page& page : pages) names.push_back(GetText(page.textKey));
        dialog["Tabs"]
            .options(names)
            .chosen(static_cast<int>(first))
            .shown(!TacticsController::IsMatchTactics)
            .onChange([this] { showTab(); });
        dialog["Help"].onClick(TutorialController::ExplainPlayerProfile);
        dialog["Pages"].enabled(!JobApplicationManager::NeedsJob());
        Draw();
        showTab();
    }

  private:
    struct Page {
        const char* textKey;
        const char* name; // of its element and of its template
        std::function<void(ui::Element&, int playerID)> draw;
    };

    ui::Element& dialog;
    const int id;
    const std::function<void()> changed;
    const std::function<void()> redraw = [this, dialog = dialog.handle()] {
        if (!dialog) return; // it was closed meanwhile
        Draw();
        changed();
    };
    const std::vector<Page> pages = {
        {"player-attribues", "PlayerAttributes", DrawPlayerAttributes},
        {"contract", "PlayerContract",
         [this](ui::Element& page, int playerID) { DrawPlayerContract(page, playerID, redraw); }},
        {"history", "PlayerHistory", DrawPlayerHistory},
        {"report", "PlayerReport", DrawPlayerReport},
        {"compare", "PlayerComparison", DrawPlayerComparison}}; // in the order of ProfilePage

    // A page is drawn when somebody wants to see it.
    void showTab() {
        const int tab = dialog["Tabs"].chosen();
        dialog["Overview"].shown(tab == 0);
        for (int i = 0; i < static_cast<int>(pages.size()); ++i) {
            ui::Element& page = dialog["Pages"][pages[i].name].shown(i + 1 == tab);
            if (i + 1 != tab || !page.look().empty()) continue;
            pages[i].draw(page, id);
            page.look(std::string("screens/") + pages[i].name);
        }
    }

    void Draw() {
        PlayerCard::FillPlayerDetails(dialog["Card"], id, PlayerCard::Type::Standard);
        dialog["Card"].onClick({});
        fill(dialog["Contract"], contractOf(id));
        fillSeasons(dialog["Seasons"], id);
        ConditionPanels::Fill(dialog["Condition"], id, redraw);
        drawDeals();
        ui::Element* contract = dialog.find("Pages/PlayerContract");
        if (contract && !contract->look().empty()) DrawPlayerContract(*contract, id, redraw);
    }

    // What can be done about him on the market; the next step has a button of its own.
    void drawDeals() {
        const bool canDeal = Game::GetCurrentUserClubID() != 0 && !TacticsController::IsMatchTactics
                             && !JobApplicationManager::NeedsJob();
        const std::vector deals = canDeal ? GetPlayerDeals(id, redraw) : std::vector<PlayerDeal>();
        const auto main = std::ranges::find_if(deals, &PlayerDeal::isMain);
        const bool hasMain = main != deals.end();
        dialog["Actions"].text(GetText("actions")).shown(!deals.empty()).onClick([this] {
            ModalController::ShowPlayerDeals(id, redraw);
        });
        ui::Element& next = dialog["NextStep"].shown(hasMain);
        if (hasMain) next.text(main->text).onClick([this, text = main->text] { takeNextStep(text); });
        const std::string state = canDeal ? DescribeMarketState(id) : "";
        dialog["MarketState"].text(state).shown(!state.empty());
    }

    // He may lie open twice, and the other dialog has had its say meanwhile.
    void takeNextStep(const std::string& text) {
        const std::vector deals = GetPlayerDeals(id, redraw);
        const auto main = std::ranges::find_if(deals, &PlayerDeal::isMain);
        if (main == deals.end() || main->text != text) return Draw();
        main->act();
    }
};

} // namespace

void DrawSeasonHeads(ui::Element& heads, bool isKeeper) {
    heads["Apps"].text(GetText("Squad-Apps"));
    heads["Goals"].text(GetText(isKeeper ? "player-clean-sheets" : "Squad-GoalsScored"));
    heads["Assists"].text(GetText("Squad-Assists"));
    heads["Cards"].text(GetText("cards"));
    heads["Mom"].text(GetText("MoM"));
    heads["Average"].text(GetText("Squad-AvgPerformance"));
}

// Starts (and times as a substitute), yellow / red cards; of a keeper the matches without a goal against him
void DrawSeasonFigures(ui::Element& row, const StatContainer& stats, bool isKeeper) {
    using enum StatType;
    const float average = stats.GetAveragePerformance(0);
    row["Apps"].text(fmt::format("{} ({})", stats.GetStat(App), stats.GetStat(SubApp)));
    row["Goals"].text(stats.GetStat(isKeeper ? CleanSheets : Goal));
    row["Assists"].text(stats.GetStat(Assist));
    row["Cards"].text(fmt::format("{} / {}", stats.GetStat(Yellows), stats.GetStat(Reds)));
    row["Mom"].text(stats.GetStat(MotM));
    row["Average"].text(average > 0 ? Translation::LanguageCulture().TwoDecimals(average) : "-");
}

void ShowPlayerPage(int playerID, ProfilePage first, std::function<void()> changed) {
    if (Player::IsRetired(playerID)) return UI::ShowToast(GetText("retired"));
    ModalController::DisplayModal<PlayerProfile>("dialogs/PlayerProfile", Player::GetShortName(playerID),
                                                 playerID, first, std::move(changed));
}

// During a match he is only looked at: everything else can wait.
void ModalController::ShowPlayerProfileModal(int playerID) {
    ShowPlayerPage(playerID,
                   TacticsController::IsMatchTactics ? ProfilePage::Attributes : ProfilePage::Overview);
}
