#include "ui/parts/Gallery.h"

#include "ui/ModalStack.h"
#include "ui/Stage.h"
#include "ui/parts/Graphs.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <memory>

namespace ui {

namespace {
constexpr Colour Green{0.02f, 0.53f, 0.02f}, Amber{0.61f, 0.38f, 0}, Red{0.61f, 0, 0.01f}, Black{0, 0, 0};
constexpr Colour Blue{0, 0.34f, 0.78f}, Orange{1, 0.31f, 0}, Purple{0.62f, 0, 0.38f}, White{};

struct Club {
    const char* name;
    int won, drawn, lost, scored, conceded;
};
const std::vector<Club> Clubs = {
    {"Norwick Athletic", 14, 3, 2, 41, 16}, {"Dalham Rovers", 12, 5, 2, 38, 19},
    {"Estley Town", 11, 4, 4, 30, 21},      {"Port Merrin", 10, 5, 4, 33, 24},
    {"Ashcombe United", 9, 6, 4, 29, 22},   {"Vale of Torring", 8, 5, 6, 27, 26},
    {"Kelsgate", 7, 6, 6, 24, 25},          {"Brackenford City", 6, 7, 6, 22, 24},
    {"Hollin Park", 5, 6, 8, 20, 28},       {"Sandmere Albion", 4, 5, 10, 18, 33},
    {"Wexholme", 3, 5, 11, 15, 34},         {"Oxbury Wanderers", 2, 3, 14, 12, 37},
};

void rate(Element& badge, int rating) {
    badge["HexagonOuter"].colour(rating > 90 ? Colour{0.7f, 0.5f, 0.02f} : Black);
    badge["HexagonOuter/Hexagon"].colour(rating > 90 ? White : rating > 74 ? Green : Amber);
    badge["HexagonOuter/Hexagon/Number"].text(rating).colour(rating > 90 ? Black : White);
}

void fillControls(Element& page) {
    page["Title"].text("Controls");
    const auto taps = std::make_shared<int>(0);
    for (const char* name : {"Primary", "Normal", "Quiet", "Danger"}) {
        page[name].text(name).onClick(
            [&page, taps] { page["Taps"].text(fmt::format("Tapped {} times", ++*taps)); });
    }
    page["Taps"].text("Tap a button");
    page["Disabled"].text("Disabled").enabled(false);
    page["Chosen"].text("Chosen").selected(true).onClick([] {});
    page["SoundText"].text("Sound");
    page["Sound"].selected(true).onChange([] {});
    page["Music"].selected(false);
    page["League"]
        .options({"First Division", "Second Division", "Northern League", "Southern League", "Island League"})
        .chosen(1);
    page["League"].set("notes", std::vector<std::string>{"24", "20", "18", "18", "12"});
    page["Speed"].options({"Slow", "Normal", "Fast"}).chosen(1);
    page["Volume"].value(0.6).onChange([&page] { page["Loaded"].value(page["Volume"].value()); });
    page["Loaded"].value(0.6);
    page["Manager"].text("Your name").onChange([&page] { page["Greeting"].text(page["Manager"].input()); });
    page["Greeting"].text("");
    page["View"].options({"Table", "Form", "Home", "Away"}).chosen(0);
    for (int i = 0; i < 5; ++i) rate(page["Ratings"][fmt::format("R{}", i)], 52 + 10 * i);
    page["Stars"].value(6.5);
    page["Morale"].value(0.8).colour(Green);
    page["Morale/Image"].picture("arrow2");
    page["Condition"].value(0.92);
    page["Tired"].value(0.35);
    int number = 7;
    for (const char* pattern : {"block", "stripes", "sleeves", "halves", "hoops"}) {
        page["Shirts"][pattern]
            .colour({0.8f, 0.1f, 0.15f})
            .text(number++)
            .set("pattern", std::string(pattern))
            .set("patternColour", White);
    }
    page["Arabic"].text("مرحبا بك في النادي");
    page["Japanese"].text("次の試合まで三日");
    page["Long"].text("Vereinsgeländeentwicklungsbeauftragter");
}

void fillTable(Element& page) {
    page["Title"].text("League table");
    int position = 0;
    for (auto [row, club] : rowsOf(page["Rows"], Clubs)) {
        ++position;
        row["Position"].text(position);
        row["Position"].colour(std::nullopt);
        if (position < 3) row["Position"].colour({0.21f, 0.77f, 0.43f});
        if (position > 10) row["Position"].colour({0.93f, 0.33f, 0.38f});
        row["Logo"].picture(fmt::format("clubs/{}", position));
        row["Club"].text(club.name);
        row["Played"].text(club.won + club.drawn + club.lost);
        row["Won"].text(club.won);
        row["Drawn"].text(club.drawn);
        row["Lost"].text(club.lost);
        row["For"].text(club.scored);
        row["Against"].text(club.conceded);
        row["Difference"].text(club.scored - club.conceded);
        row["Points"].text(club.won * 3 + club.drawn);
        row.selected(position == 4).onClick([&row] { row.selected(!row.selected()); });
    }
}

void fillFixtures(Element& page) {
    page["Title"].text("Fixtures");
    const std::vector<int> matches = {0, 1, 2, 3};
    for (auto [match, i] : rowsOf(page["Rows"], matches)) {
        match["Home"].text(Clubs[i].name);
        match["Away"].text(Clubs[11 - i].name);
        match["Home/Logo"].picture(fmt::format("clubs/{}", i + 1));
        match["Away/Logo"].picture(fmt::format("clubs/{}", 12 - i));
        match["Score"].text(i < 2 ? "2 - 1" : "15:00");
        match["Note"].text(i == 1 ? "Second leg" : "");
    }
}

void fillSquad(Element& page) {
    page["Title"].text("Squad");
    const std::vector<const char*> names = {"Arlo Wennick",   "Tomás Beiral",   "Jonas Ekdahl",
                                            "Mateo Ruvira",   "Ciaran Dolmore", "Luka Pevnic",
                                            "Idris Okunmade", "Felix Harnow",   "Ruben Castanho",
                                            "Noel Thackery",  "Emil Sørvik",    "Daigo Hanamura"};
    int i = 0;
    for (auto [row, name] : rowsOf(page["Rows"], names)) {
        const char* positions[] = {"GK", "DC", "MC", "ST"};
        const char* flags[] = {"FRA", "CAN", "GHA", "BOL", "GER"};
        const Colour colours[] = {{0, 0.52f, 0.14f}, Orange, Blue, Purple};
        row["Position"].text(positions[i * 4 / 12]).colour(colours[i * 4 / 12]);
        row["Flag"].picture(fmt::format("COUNTRYFLAGS/flag{}", flags[i % 5]));
        row["Name"].text(name);
        row["Age"].text(19 + i * 7 % 15);
        row["Condition"].value(1 - i * 0.06);
        row["Morale"].value((10 - i * 3 % 8) / 10.0).colour(i % 3 ? Green : i % 2 ? Amber : Red);
        row["Morale/Image"].picture(fmt::format("arrow{}", 1 + i * 3 % 9));
        row["Value"].text(fmt::format("£{}.{}M", 1 + i * 5 % 30, i));
        rate(row["Rating"], 94 - i * 3);
        row.onClick([] {});
        ++i;
    }
}

void place(Element& card, double x, double y) {
    card.set("x", x).set("y", y);
}

void openDialog() {
    Element& dialog = ModalController::DisplayModal("gallery/Dialog", "Leave the club?");
    dialog["Text"].text("You have an offer from Kelsgate. If you accept, your career goes on there.");
    for (const char* way : {"Stay", "Leave"}) dialog[way].text(way).onClick(ModalController::CloseModal);
}

void fillPitch(Element& page) {
    page["Title"].text("Pitch");
    const std::vector<Point> formation = {{0.05, 0.5},  {0.25, 0.14}, {0.22, 0.38}, {0.22, 0.62},
                                          {0.25, 0.86}, {0.5, 0.14},  {0.45, 0.38}, {0.45, 0.62},
                                          {0.5, 0.86},  {0.78, 0.36}, {0.78, 0.64}};
    int number = 0;
    for (auto [card, at] : rowsOf(page["Cards"], formation)) {
        ++number;
        place(card, at.x, at.y);
        card["Shirt"].text(number).colour(number == 1 ? Green : Colour{0.8f, 0.1f, 0.15f});
        card["Name"].text(number == 1 ? "Wennick" : "Beiral");
        card.onDrag([&card](const Drag& drag) {
            if (drag.phase == Drag::Drop) place(card, drag.inParent.x, drag.inParent.y);
        });
    }
    page["Ask"].text("Open a dialog").onClick(openDialog);
}

void fillCharts(Element& page) {
    page["Title"].text("Charts");
    Graphs::DrawLineGraph(
        page["Money"],
        {{"Income", {320e3, 410e3, 520e3, 480e3, 610e3, 590e3, 700e3, 640e3, 720e3, 690e3, 810e3, 830e3}},
         {"Wages", {210e3, 220e3, 220e3, 240e3, 240e3, 250e3, 330e3, 330e3, 340e3, 340e3, 340e3, 350e3}}},
        DateTime(2020, 7, 1), 12);
    page["Income"].text("£4.2M").set(
        "series", std::vector<Series>{
                      {"Tickets", {42}}, {"Commercial", {25}}, {"Prize money", {18}}, {"Transfers", {15}}});
    page["Skills"].set("labels", std::vector<std::string>{"Pace", "Shooting", "Passing", "Technique",
                                                          "Defence", "Strength", "Stamina"});
    page["Skills"].set("series", std::vector<Series>{{"Wennick", {82, 64, 71, 77, 40, 68, 85}},
                                                     {"Beiral", {60, 82, 58, 70, 52, 80, 62}}});
    page["Goals"]
        .set("to", 20.0)
        .set("series",
             std::vector<Series>{{"Wennick", {17}}, {"Beiral", {12}}, {"Ekdahl", {9}}, {"Ruvira", {5}}});
}
} // namespace

void openGallery() {
    stage()["ClubColours"].colour({0.85f, 0.12f, 0.2f});
    Element& gallery = stage()["Gallery"].look("gallery/Gallery");
    Element& pages = gallery["Pages"];
    fillControls(pages["Controls"].look("gallery/Controls"));
    fillTable(pages["Table"].look("gallery/Table"));
    fillSquad(pages["Squad"].look("gallery/Squad"));
    fillFixtures(pages["Fixtures"].look("gallery/Fixtures"));
    fillCharts(pages["Charts"].look("gallery/Charts"));
    fillPitch(pages["Pitch"].look("gallery/Pitch"));
    stage()["Modals"].look("frame/Modals");
    pages.chosen(0).onChange([] {});
    onKey([&pages](Key key) { pages.choose(pages.chosen() + (key == Key::Back ? -1 : 1)); });
}

} // namespace ui
