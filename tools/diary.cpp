// What a person reads in a career: every day's letters, questions, results and transfers, the reports of his
// own matches, which are played in detail, and now and then each page with its tabs and dialogs.
//   tools/run diary 3      the third of the careers that scripts/compare plays
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/matchday/UserMatch.h"
#include "core/DateText.h"
#include "driver/Career.h"
#include "driver/Pages.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "online/CustomerDataController.h"
#include "persistence/CareerHistory.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/condition/PlayerBoosts.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "ui/Stage.h"
#include "world/Accounts.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <regex>
#include <set>
#include <string>

namespace {

// The strongest club of the first division, or the weakest of the last one
const struct {
    const char* country;
    bool isStrong;
} Careers[] = {{"ENG", true}, {"ENG", false}, {"ESP", true}, {"GER", false},
               {"BRA", true}, {"POR", false}, {"KOR", true}, {"MEX", false}};

// By the real clock, or by dice of their own
bool IsOtherEachTime(const ui::Element& element) {
    static const std::regex places("Spotlight|Overview/Offers|FreePack|Bundles|TimeLeft|Clock");
    return std::regex_search(element.path(), places);
}

// --- A page: a line for each text, and one for each row of a list

std::string Text(const ui::Value& value) { // of what only some templates know, such as charts
    return std::visit(
        [](const auto& known) -> std::string {
            using Kind = std::decay_t<decltype(known)>;
            std::string text;
            if constexpr (std::is_same_v<Kind, std::vector<ui::Series>>)
                for (const ui::Series& line : known)
                    text += fmt::format("{} {:.2f} ", line.name, fmt::join(line.values, " "));
            else if constexpr (std::ranges::range<Kind> && !std::is_same_v<Kind, std::string>)
                text = fmt::format("{}", fmt::join(known, " "));
            else if constexpr (std::is_same_v<Kind, bool>)
                text = known ? "yes" : "";
            else if constexpr (!std::is_same_v<Kind, std::monostate> && !std::is_same_v<Kind, Colour>)
                text = fmt::format("{}", known);
            return text;
        },
        value);
}

std::string Look(ui::Element& element) {
    std::string look = element.text();
    const auto add = [&look](const std::string& more) { look += (look.empty() ? "" : " ") + more; };
    if (!element.picture().empty()) add("(" + element.picture().substr(0, element.picture().find('?')) + ")");
    for (int i = 0; i < std::ssize(element.options()); ++i)
        add((i == element.chosen() ? "> " : "/ ") + element.options()[i]);
    if (element.value() != 0) add(fmt::format("{:.2f}", element.value()));
    if (const Colour& c = element.colour(); element.coloured())
        add(fmt::format("#{:02x}{:02x}{:02x}", int(255 * c.red), int(255 * c.green), int(255 * c.blue)));
    for (const auto& [name, value] : element.properties())
        if (const std::string text = Text(value); !text.empty()) add(name + " " + text);
    if (element.selected()) add("(chosen)");
    if (!element.enabled()) add("(off)");
    return look;
}

class Page {
  public:
    explicit Page(ui::Element& page) : start(page.path().size()) {
        read(page);
        for (const char* name : {"Tabs", "Views", "Pages"}) {
            ui::Element* tabs = page.find(name);
            if (!tabs || !tabs->visible()) continue;
            const int first = tabs->chosen();
            for (int tab = 0; tab < std::ssize(tabs->options()); ++tab) {
                tabs->choose(tab);
                read(page);
            }
            tabs->choose(first);
        }
    }
    void Print(const std::string& title) const {
        std::printf("== %s\n", title.c_str());
        for (const std::string& line : lines) std::puts(line.c_str());
    }

  private:
    void read(ui::Element& element) {
        if (!element.shown() || IsOtherEachTime(element)) return;
        const bool isRow = element.name().empty();
        std::string line = Look(element);
        if (isRow) {
            line.clear();
            driver::ForAllShown(element, [&line](ui::Element& part) {
                const std::string look = Look(part);
                line += (line.empty() || look.empty() ? "" : " | ") + look;
            });
        }
        if (!line.empty()) {
            const std::string path = isRow ? element.parent()->path() : element.path();
            line = path.substr(std::min(start + 1, path.size())) + ": " + line;
            if (known.insert(line).second) lines.push_back(line);
        }
        for (int i = 0; !isRow && i < element.count(); ++i) read(element.child(i));
    }

    const std::size_t start;        // of the places in it
    std::vector<std::string> lines; // what several tabs show stands here once
    std::set<std::string> known;
};

void PrintDialog(const std::string& opener) {
    ui::Element& dialogs = ui::stage()["Modals"];
    if (dialogs.count() > 0) {
        ui::Element& top = dialogs.child(dialogs.count() - 1);
        const bool isQuestion = top.look() == "dialogs/Confirm"; // which belongs to whatever asks it
        Page(top).Print((isQuestion ? "Question of " : top.look() + " from ") + opener);
    }
    ModalController::CloseAllModals();
}

// The career goes on as if nobody had looked.
void ReadPages() {
    const Game before = *Game::instance;
    const Rand dice = Game::Rand;
    std::vector<int> pages = driver::Pages();
    if (Season::IsBetweenSeasons()) pages.push_back(Constants::END_OF_SEASON_SCREEN);
    for (const int number : pages) {
        driver::SitDown();
        ui::Element& page = driver::Open(number);
        Page(page).Print(page.path());
        std::map<std::string, std::string> buttons; // the first of each kind
        driver::ForAllShown(page, [&buttons](ui::Element& element) {
            static const std::regex row("/[0-9]+");
            if (element.clickable() && element.usable() && !element.draggable() && !IsOtherEachTime(element))
                buttons.emplace(std::regex_replace(element.path(), row, "/*"), element.path());
        });
        for (const auto& [kind, path] : buttons) {
            if (UI::g_currentscreen != number) driver::Open(number);
            ui::Element* button = ui::stage().find(path);
            if (!button || !button->click()) continue; // the tap before has taken it away
            Scheduler::RunUntilIdle();
            PrintDialog(kind);
            LoadingPanel::Hide();
            UI::HideGenericLoading();
        }
        UI::ClearScreens();
        Game::instance = std::make_unique<Game>(before);
        Game::Rand = dice;
    }
}

// --- A day

// The usual figures: a sum, and of how many
std::map<std::string, std::pair<double, int>> figures = {
    {"errors", {0, 1}}, {"transfers", {0, 1}}, {"his presses of Continue", {0, 1}}};

// For whoever needs most of them
void ReadBoosts() {
    using enum BoostType;
    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    for (const BoostType boost : {Fitness, Morale, Chemistry, Suspension, Injury}) {
        const auto need = [boost](int player) { return PlayerBoosts::GetNumberNeeded(player, boost); };
        ModalController::ShowBoostConfirmModal(std::ranges::max(squad, {}, need), boost, [] {});
        PrintDialog("a player");
    }
}

void Count(const Fixture& match, const std::string& whose) {
    const auto add = [&whose](const std::string& what, double number) {
        auto& [sum, count] = figures[what + " in a match of " + whose];
        sum += number;
        ++count;
    };
    add("goals", match.score[0] + match.score[1]);
    add("shots", match.fixtureClubs[0].shotsongoal + match.fixtureClubs[1].shotsongoal);
    add("cards", static_cast<double>(match.yellow.size() + match.red.size()));
    add("injuries", static_cast<double>(match.injury.size()));
}

void ReadResults(DateTime since) {
    std::vector<FixtureRef> played;
    std::puts("== Results");
    Schedule& schedule = Game::instance->g_season->Schedule;
    for (const FixtureSet* set : schedule.GetFixtureSetsInDateRange(since, Game::instance->CurrentDate)) {
        for (const FixtureRef match : set->Fixtures) {
            if (!match->isPlayed) continue;
            std::printf("%s %d:%d %s\n", Club::GetName(match->homeClubId()).c_str(), match->homeScore(),
                        match->awayScore(), Club::GetName(match->awayClubId()).c_str());
            const bool isOwn = match->IsForClub(Game::GetCurrentUserClubID());
            Count(*match, isOwn ? "his" : "others");
            if (isOwn) played.push_back(match);
        }
    }
    for (const FixtureRef match : played) {
        ModalController::ShowMatchReportModal(match);
        PrintDialog("the match");
        ReadBoosts();
    }
}

void ReadTransfers(DateTime since) {
    std::puts("== Transfers");
    for (const Transfer& move : Transfers::GetInstance().historyManager.transferHistory) {
        if (move.Date <= since) continue;
        ++figures["transfers"].first;
        std::printf("%s: %s - %s, %d\n", Player::GetShortName(move.PlayersIn).c_str(),
                    Club::GetName(move.ClubIDOld).c_str(), Club::GetName(move.ClubIDNew).c_str(),
                    move.Amount);
    }
}

void PrintDate() {
    std::printf("=== %s\n", Helpers::FormatShortDateForVersion(Game::instance->CurrentDate).c_str());
}

void PrintChance() {
    const Game& game = *Game::instance;
    std::printf("== Chance\n%s %d %d\n", Helpers::FormatShortDateForFixture(game.CurrentDate).c_str(),
                game.Random.GetSeed(), Game::Rand.getSeed());
}

void Live(DateTime end) {
    Game& game = *Game::instance;
    driver::SitDown(); // else nobody asks him anything
    while (game.CurrentDate < end) {
        const DateTime before = game.CurrentDate;
        PrintDate();
        figures["his presses of Continue"].first += driver::PlayUntil(std::min(end, before.addDays(1)));
        PrintDialog("Continue");
        Page(ui::stage()["LoadSpinner/Panel/Matches"]).Print("While he waits");
        ReadResults(before);
        ReadTransfers(before);
        PrintChance();
    }
}

void PrintFigures() {
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    const BalanceSheet year = Accounts::SumOf(season.BalanceSheets);
    figures["his income in a season, in millions"] = {Accounts::TotalIncome(year) / 1e6, 1};
    figures["his money after a season, in millions"] = {season.EndBalance / 1e6, 1};
    std::puts("=== Figures");
    for (const auto& [what, sum] : figures) std::printf("%s: %f\n", what.c_str(), sum.first / sum.second);
}

} // namespace

int main(int count, char** arguments) {
    const int number = count > 1 ? std::atoi(arguments[1]) : 1;
    const auto& [country, isStrong] = Careers[(number - 1) % std::size(Careers)];
    Debug::OnError([](Debug::Level, const std::string& text) {
        ++figures["errors"].first;
        std::printf("== Error\n%s\n", text.c_str());
    });
    Messages::onCreate = [](const Message& letter) {
        std::printf("== Letter %s\n%s\n%s\n", letter.Wording.Title.c_str(), letter.title.c_str(),
                    letter.Text.c_str());
        for (const MessageResponse& answer : letter.MessageResponses) std::puts(answer.Text.c_str());
        for (const ButtonInfo& button : letter.ButtonTypes) std::puts(button.TextKey.c_str());
    };
    UserMatch::isPlayedUnseen = true;

    driver::LoadWorld();
    short club = driver::StrongestClub(country);
    if (!isStrong) {
        int last = Club::GetLeagueDataId(club);
        for (const auto& [id, league] : Game::instance->g_LeagueData)
            if (LeagueData::GetAssocID(id) == Club::GetAssociationID(club)) last = id;
        club = LeagueData::GetTopRatedClubsForLeague(last, 99).back();
    }
    PrintDate();
    driver::StartCareer(club, number);
    PrintChance();
    CustomerDataController::GetCustomerData([] {});
    UI::SetupUI();
    const DateTime start = Game::instance->CurrentDate;
    for (const int weeks : {0, 3, 17, 27, 45, 60}) { // with the market open and closed, and in both seasons
        Live(start.addDays(7 * weeks));
        ReadPages();
    }
    PrintFigures();
    std::fflush(stdout);
    std::_Exit(0); // the world takes its time to go
}
