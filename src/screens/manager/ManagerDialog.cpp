// The manager as the main menu shows him: his traits, and what he has achieved in all his careers.
#include "core/Money.h"
#include "core/Translation.h"
#include "profile/ManagerHistory.h"
#include "screens/manager/ManagerProfile.h"
#include "screens/manager/TrophyCabinet.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/TabPanels.h"
#include "world/Club.h"

using Translation::GetText;

namespace {

struct Totals {
    int games = 0, wins = 0, draws = 0, losses = 0, trophies = 0;
};

Totals addUp(const std::vector<ManagerHistory::Season>& seasons) {
    Totals sum;
    for (const auto& [club, season] : seasons) {
        sum.games += season.GamesPlayed;
        sum.wins += season.Wins;
        sum.draws += season.Draws;
        sum.losses += season.Loses;
    }
    for (const auto& [club, trophy] : ManagerHistory::AllTrophies()) sum.trophies += trophy.TimesWon;
    return sum;
}

void drawTotals(ui::Element& panel, const Totals& sum) {
    const float games = static_cast<float>(std::max(1, sum.games));
    const float won = sum.games ? static_cast<float>(sum.wins) / games : 1;
    panel["Won"].text(sum.games ? WinShare(won * 100) : "-").value(won).enabled(sum.games > 0);
    panel["Drawn"].value(sum.games ? static_cast<float>(sum.wins + sum.draws) / games : 0);
    const std::pair<const char*, int> figures[] = {{"glossary-P", sum.games},
                                                   {"glossary-W", sum.wins},
                                                   {"glossary-D", sum.draws},
                                                   {"glossary-L", sum.losses},
                                                   {"trophies", sum.trophies}};
    for (auto [row, figure] : ui::rowsOf(panel["Totals"], figures)) {
        row["Title"].text(GetText(figure.first));
        row["Value"].text(Util::NumberFormatter(figure.second));
    }
}

void drawCareers(ui::Element& panel) {
    const std::vector<ManagerHistory::Season> seasons = ManagerHistory::AllSeasons();
    drawTotals(panel, addUp(seasons));
    panel["None"].text(GetText("no-career-yet")).shown(seasons.empty());
    for (auto [row, entry] : ui::rowsOf(panel["Career"], seasons)) {
        const SeasonHistory& season = entry.Results;
        row["Season"].text(season.SeasonID);
        row["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(entry.ClubID)));
        row["Club"].text(Club::GetName(entry.ClubID));
        row["Won"].text(season.Wins);
        row["Drawn"].text(season.Draws);
        row["Lost"].text(season.Loses);
        row["Share"].text(WinShare(season.WinPercentage));
        row["Trophies"].text(season.TrophiesWon);
    }
}

void drawTrophies(ui::Element& panel) {
    std::vector<TrophyWin> wins;
    for (const auto& [club, trophy] : ManagerHistory::AllTrophies()) {
        for (const std::string& season : trophy.SeasonsWon) wins.push_back({club, season, trophy});
    }
    DrawTrophyWins(panel, wins);
}

void drawMedals(ui::Element& panel) {
    struct Medal {
        ChallengeTrophy result;
        const char* name;
        const char* icon;
    };
    constexpr Medal medals[] = {{ChallengeTrophy::Bronze, "bronze", "icons/bronze"},
                                {ChallengeTrophy::Silver, "silver", "icons/silver"},
                                {ChallengeTrophy::Gold, "gold", "icons/gold"}};
    for (auto [card, medal] : ui::rowsOf(panel["Medals"], medals)) {
        const int count = ManagerHistory::CountChallenges(medal.result);
        card["Name"].text(GetText(medal.name));
        card["Picture"].picture(medal.icon).enabled(count > 0);
        card["Count"].text(count);
        card["Text"].text(GetText("completed-challenges"));
    }
}

constexpr TabPanel DialogTabs[] = {{"ManagerTraits", "overview", DrawManagerProfile},
                                   {"ManagerCareers", "stats", drawCareers},
                                   {"TrophyCabinet", "trophies", drawTrophies},
                                   {"ManagerMedals", "challenge-tab", drawMedals}};

} // namespace

void ModalController::ShowUserManagerProfileModal() {
    DrawTabPanels(DisplayModal("dialogs/ManagerProfile", GetText("profile")), DialogTabs);
}
