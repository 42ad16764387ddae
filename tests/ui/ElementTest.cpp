#include "ui/Element.h"
#include "core/Dictionary.h"

#include <gtest/gtest.h>

using namespace ui;

namespace {
struct Recorder : View {
    std::vector<std::uint16_t> changes;
    std::vector<std::string> animations;
    int farewells = 0;
    void changed(std::uint16_t what) override { changes.push_back(what); }
    void play(const std::string& animation) override { animations.push_back(animation); }
    void gone() override { ++farewells; }
};

constexpr std::uint16_t bits(auto... sides) {
    return (static_cast<std::uint16_t>(sides) | ...);
}
} // namespace

TEST(Element, PathsNameOneElementFromEveryLevel) {
    Element screen("Table");
    screen["Header/Title (1)"].text("League");
    EXPECT_EQ(screen["Header"]["Title (1)"].text(), "League");
    EXPECT_EQ(screen.find("Header/title (1)"), nullptr);
    EXPECT_EQ(screen.find(""), &screen);
    screen["Rows"].rows(3);
    screen["Rows/2/Club"].text("Norwick");
    EXPECT_EQ(screen["Rows"].child(2)["Club"].text(), "Norwick");
    EXPECT_EQ(screen["Rows/2/Club"].path(), "Table/Rows/2/Club");
    EXPECT_EQ(screen.find("Rows/3"), nullptr);
}

TEST(Element, ViewHearsOnceAFrameAndOnlyWhatChanged) {
    Recorder view;
    Element screen;
    screen["Title"].text("before the template looked").attach(&view);
    showChanges();
    EXPECT_TRUE(view.changes.empty());

    screen["Title"].text("a").text("b").colour({1, 0, 0}).play("Pulse");
    screen["Title"].value(0);
    showChanges();
    showChanges();
    EXPECT_EQ(view.changes, std::vector{bits(Change::Text, Change::Colour)});
    EXPECT_EQ(view.animations, std::vector<std::string>{"Pulse"});

    screen["Title"].colour(std::nullopt).colour(std::nullopt);
    showChanges();
    EXPECT_FALSE(screen["Title"].coloured());
    EXPECT_EQ(view.changes.back(), bits(Change::Colour));

    screen["Title"].text("never shown");
    screen["Title"].remove();
    showChanges();
    EXPECT_EQ(view.changes.size(), 2u);
    EXPECT_EQ(view.farewells, 1);
}

TEST(Element, AnimationAskedBeforeTheTemplateOpensIsPlayedOnce) {
    Recorder view;
    Element toast;
    toast.play("Appear");
    toast.attach(&view);
    showChanges();
    showChanges();
    EXPECT_EQ(view.animations, std::vector<std::string>{"Appear"});
}

TEST(Element, ClickFromCodeIsRefusedWhereAPersonCouldNotClick) {
    Element screen;
    int clicks = 0;
    Element& button = screen["Panel/Button"];
    button.onClick([&] { clicks += 100; });
    button.onClick([&] { ++clicks; }); // a redraw replaces the handler
    EXPECT_TRUE(button.click());
    for (auto* gate : {&button, &screen["Panel"], &screen}) {
        gate->shown(false);
        EXPECT_FALSE(button.click());
        gate->shown(true).enabled(false);
        EXPECT_FALSE(button.click());
        gate->enabled(true);
    }
    EXPECT_EQ(clicks, 1);
}

TEST(Element, HandlerMayDestroyItsOwnElement) {
    Element screen;
    const std::string message(100, 'x');
    std::string heard;
    screen["Dialog/Close"].onClick([&screen, &heard, message] {
        screen["Dialog"].remove();
        heard = message;
    });
    const Handle dialog = screen["Dialog"].handle();
    EXPECT_TRUE(dialog);
    screen["Dialog/Close"].click();
    EXPECT_FALSE(dialog);
    EXPECT_EQ(heard, message);
    EXPECT_EQ(screen.count(), 0);
}

TEST(Element, TopOfATemplateLeavesWithItsContent) {
    Element stage;
    Element& screen = stage["Screen"].look("screens/Screen");
    screen.shown(false);
    EXPECT_TRUE(screen["Title"].visibleInTemplate());
    EXPECT_FALSE(screen["Title"].visible());
}

TEST(Element, RowsAreKeptAndRefilled) {
    Element screen;
    Element& list = screen["Rows"];
    Dictionary<int, std::string> clubs{{7, "Norwick"}, {3, "Dalham"}, {5, "Estley"}};
    for (auto [row, entry] : rowsOf(list, clubs)) row["Club"].text(entry.second);
    const Element* first = &list.child(0);
    EXPECT_EQ(list.child(1)["Club"].text(), "Dalham");

    const auto fewer = [] { return std::vector<int>{10, 20}; };
    for (auto [row, points] : rowsOf(list, fewer())) row["Points"].text(points);
    EXPECT_EQ(list.count(), 2);
    EXPECT_EQ(&list.child(0), first);
    EXPECT_EQ(list.child(1)["Points"].text(), "20");
}

TEST(Element, ChoosingLimitsTheIndexAndReportsOnlyAChange) {
    Element list;
    int changes = 0;
    list.onChange([&] { ++changes; });
    list.choose(1);
    EXPECT_EQ(list.chosen(), -1); // no options yet
    list.options({"a", "b", "c"}).chosen(2);
    list.choose(2);
    EXPECT_EQ(changes, 0);
    list.choose(7);
    EXPECT_EQ(changes, 0); // limited to what is chosen already
    list.choose(-5);
    EXPECT_EQ(list.chosen(), 0);
    EXPECT_EQ(changes, 1);
}

TEST(Element, ToggleFlipsBeforeItReports) {
    Element sound;
    bool heard = false;
    sound.onChange([&] { heard = sound.selected(); });
    sound.toggle();
    EXPECT_TRUE(heard);
}

TEST(Element, TypedTextPassesTheFilterCharacterByCharacter) {
    Element name;
    std::string heard;
    name.inputFilter([](char32_t c) { return c == U'?' || c > 0x1F000 ? 0 : c == U'ß' ? U'ẞ' : c; });
    name.onChange([&] { heard += name.input() + ";"; });
    name.type("Jö?");
    name.type("Jö??"); // all of the new text refused
    name.type("Größe⚽😀\xff");
    EXPECT_EQ(heard, "Jö;Gröẞe⚽;");
}

TEST(Element, MovedChildIsDrawnAtItsNewPlace) {
    Element stage;
    for (const char* name : {"a", "b", "c", "d"}) stage.add(name);
    stage["b"].moveTo(3);
    stage["d"].moveTo(0);
    std::string order;
    for (int i = 0; i < stage.count(); ++i) order += stage.child(i).name();
    EXPECT_EQ(order, "dacb");
}

TEST(Element, CodeAndTemplateAreCompared) {
    Recorder view;
    Element screen;
    screen["Header/Title"].text("a").colour({1, 0, 0}).attach(&view);
    screen["Header/Title"].ask(Change::Text);
    screen["Header/Forgotten"].text("x");
    screen["Header/Mistyped"].attach(&view);
    screen["Rows"].rows(2);
    screen["Rows"].attach(&view);
    screen["Rows"].child(0).attach(&view);
    screen["Rows"].child(0)["Club"].attach(&view); // one row shown, another filled: together they agree
    screen["Rows"].child(1)["Club"].shown(true);
    const Mismatch mismatch = compareWithTemplate(screen);
    EXPECT_EQ(mismatch.notShown, (std::vector<std::string>{"Header/Forgotten", "Header/Title.colour"}));
    EXPECT_EQ(mismatch.notFilled, std::vector<std::string>{"Header/Mistyped"});
}
