// What is true of every page that a person can open, on any day of his career.
#include "core/DateText.h"
#include "driver/Pages.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <map>
#include <regex>
#include <set>

using namespace Constants;
using driver::ForAllShown;
using driver::Open;

namespace {

std::string WithoutNumbers(const std::string& path) {
    static const std::regex number("/[0-9]+");
    return std::regex_replace(path, number, "/*");
}

class EveryPage : public BegunCareer {
  protected:
    EveryPage() : BegunCareer("ENG") {
        SignIn(R"({"Credits": 500, "Boosts": 5})");
        UI::SetupUI();
    }
    ~EveryPage() override {
        ModalController::CloseAllModals();
        UI::ClearScreens();
        Scheduler::RunUntilIdle();
    }

    static void PlayUntil(DateTime day) {
        TheGame().DEBUG_TOOLS_PROCESSING = true;
        driver::PlayUntil(day);
        driver::SitDown();
    }

  private:
    const EmptyDevice device;
};

// On all its tabs
void CheckTexts(ui::Element& page) {
    const auto check = [](ui::Element& part) {
        // A word that nobody filled in, or a day
        static const std::regex unset("\\{|\\b(0?1 Jan 1|01/01/01)\\b(?!:)");
        EXPECT_FALSE(std::regex_search(part.text(), unset)) << part.path() << ": " << part.text();
    };
    ForAllShown(page, check);
    for (const char* name : {"Tabs", "Views"}) {
        ui::Element* tabs = page.find(name);
        if (!tabs || !tabs->visible()) continue;
        const int first = tabs->chosen();
        for (int tab = 0; tab < std::ssize(tabs->options()); ++tab) {
            tabs->choose(tab);
            ForAllShown(page, check);
        }
        tabs->choose(first);
    }
}

} // namespace

TEST_F(EveryPage, OpensOnAnyDayAndLeavesNoTextUnfinished) {
    const DateTime days[] = {TheGame().CurrentDate, DateTime(2020, 11, 12), DateTime(2021, 5, 30),
                             DateTime(2021, 10, 1)}; // among matches, after the last one, in the next season
    for (const DateTime day : days) {
        PlayUntil(day);
        for (const int page : driver::Pages()) {
            CheckTexts(Open(page));
            ModalController::CloseAllModals();
        }
    }
}

TEST_F(EveryPage, TellsOfTheSeasonWhatTheOthersTell) {
    for (const DateTime day : {DateTime(2020, 8, 12), DateTime(2020, 11, 12), DateTime(2021, 3, 17)}) {
        PlayUntil(day);
        ui::Element& office = Open(CLUB_OVERVIEW_SCREEN);
        const std::string own = ui::stage()["TopBar/TeamName"].text();
        const std::string league = office["Table/Title"].text();

        // The table, which adds up
        ui::Element& table = Open(LEAGUE_TABLE_SCREEN)["Content/Normal"];
        ASSERT_EQ(table.count(), office["Table/Rows"].count());
        int difference = 0;
        for (int i = 0; i < table.count(); ++i) {
            ui::Element& row = table.child(i);
            const auto figure = [&row](const char* place) { return std::stoi(row[place].text()); };
            EXPECT_EQ(figure("Position"), i + 1);
            EXPECT_EQ(figure("Won") + figure("Drawn") + figure("Lost"), figure("Played"));
            EXPECT_EQ(3 * figure("Won") + figure("Drawn"), figure("Points"));
            EXPECT_EQ(figure("For") - figure("Against"), figure("Difference"));
            difference += figure("Difference");
            for (const char* place : {"Position", "Club", "Played", "Difference", "Points"})
                EXPECT_EQ(row[place].text(), office["Table/Rows"].child(i)[place].text());
        }
        EXPECT_EQ(difference, 0);

        // The club's matches: those to come, and the results in its league
        ui::Element& schedule = Open(SCHEDULE_SCREEN)["Rows"];
        std::vector<std::string> opponents;
        std::set<std::string> results, resultsOfTheLeague;
        for (int i = 0; i < schedule.count(); ++i) {
            ui::Element& match = schedule.child(i);
            const std::string opponent = match["Opponent"].text(), score = " " + match["Score"].text() + " ";
            const bool isAtHome = match["Venue"].text() == "[Home]";
            if (!match["Score"].shown())
                opponents.push_back(opponent);
            else if (match["Competition"].text() == league)
                results.insert(isAtHome ? own + score + opponent : opponent + score + own);
        }
        EXPECT_EQ(std::set({office["NextFixture/Home"].text(), office["NextFixture/Away"].text()}),
                  std::set({own, opponents.at(0)}));
        EXPECT_EQ(Open(TACTICS_SQUAD_SCREEN)["Opponent/Name"].text(), opponents[0]);
        for (int i = 0; i < office["Calendar"].count(); ++i)
            EXPECT_EQ(office["Calendar"].child(i)["Opponent"].text(), opponents.at(i + 1));
        ui::Element& rounds = Open(LEAGUE_SCHEDULE_SCREEN);
        for (int round = 0; round < std::ssize(rounds["Round"].options()); ++round) {
            rounds["Round"].choose(round);
            ForAllShown(rounds["Content"], [&](ui::Element& match) {
                if (match.selected() && match["Score"].enabled())
                    resultsOfTheLeague.insert(match["Home"].text() + " " + match["Score"].text() + " "
                                              + match["Away"].text());
            });
        }
        EXPECT_EQ(results, resultsOfTheLeague);

        // His own record and the day
        ui::Element& record = Open(MANAGER_STATS_SCREEN)["Panels/ManagerSeasons/Season"];
        const auto number = [&record](int place) { return std::stoi(record.child(place)["Value"].text()); };
        EXPECT_EQ(number(0), number(1) + number(2) + number(3));
        EXPECT_EQ(ui::stage()["TopBar/GameCalendar/date-text"].text(),
                  Helpers::FormatShortDateForVersion(TheGame().CurrentDate));

        // Who has scored
        ui::Element& squad = Open(SQUAD_LIST_SCREEN);
        squad["Views"].choose(1);
        std::set<std::string> names, goals;
        for (int i = 0; i < squad["Stats/Rows"].count(); ++i) {
            ui::Element& player = squad["Stats/Rows"].child(i);
            names.insert(player["Name"].text());
            goals.insert(player["Name"].text() + ": " + player["Goals"].text());
        }
        ui::Element& scorers = Open(SQUAD_STATS_SCREEN)["0/Rows"];
        for (int i = 0; i < scorers.count(); ++i) {
            const std::string name = scorers.child(i)["Name"].text();
            const std::string scored = name + ": " + scorers.child(i)["Figure"].text();
            EXPECT_TRUE(!names.contains(name) || goals.contains(scored)) << scored;
        }
    }
}

TEST_F(EveryPage, AnswersEveryTap) {
    PlayUntil(DateTime(2020, 11, 12));
    const Game before = TheGame();
    const auto sight = [] {
        std::string all = std::to_string(UI::g_currentscreen);
        ForAllShown(ui::stage()[""], [&](ui::Element& part) {
            all += part.path() + part.text() + part.picture() + (part.selected() ? "!" : "")
                   + std::to_string(part.value()) + std::to_string(part.chosen());
        });
        return all;
    };
    // What is dragged hears of taps for the sake of a second one, and clocks are only looked at.
    const auto isButton = [](const ui::Element& element) {
        return element.clickable() && element.usable() && !element.draggable() && element.name() != "Clock"
               && element.name() != "TimeLeft";
    };
    ui::Element& dialogs = ui::stage()["Modals"];
    for (const int page : driver::Pages()) {
        std::map<std::string, std::string> buttons; // the last one of each kind
        ForAllShown(Open(page), [&](ui::Element& element) {
            if (isButton(element)) buttons[WithoutNumbers(element.path())] = element.path();
        });
        for (const auto& [kind, path] : buttons) {
            if (UI::g_currentscreen != page) Open(page);
            const std::string seen = sight();
            ui::Element* button = ui::stage().find(path);
            if (!button || !button->click()) continue; // the tap before has taken it away
            Scheduler::RunFrame(0.1);
            EXPECT_TRUE(sight() != seen) << "Nothing happens: " << path;
            Scheduler::RunUntilIdle();
            while (dialogs.count() > 0) { // each dialog makes sense, too, and can be left
                const int open = dialogs.count();
                CheckTexts(dialogs.child(open - 1));
                const std::string look = dialogs.child(open - 1).look();
                ui::Element* cancel = dialogs.child(open - 1).find("CancelBtn");
                cancel && cancel->visible() ? void(cancel->click()) : UI::BackButton();
                ASSERT_LT(dialogs.count(), open) << "Nobody gets out of " << look;
            }
            LoadingPanel::Hide();
        }
        UI::ClearScreens();
        Game::instance = std::make_unique<Game>(before);
    }
}
