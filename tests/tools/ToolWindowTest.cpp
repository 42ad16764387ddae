#include "screens/tools/ToolWindow.h"

#include "core/Translation.h"
#include "support/SmallWorld.h"

namespace {

class ToolWindowTest : public SmallWorld {
  protected:
    ui::Element place;

    void pick(std::string_view command) {
        for (int i = 0; i < place["Commands"].count(); ++i) {
            if (place["Commands"].child(i).text() == command) place["Commands"].child(i).click();
        }
    }
};

TEST_F(ToolWindowTest, MakesTheLineOfAForm) {
    ToolWindow tool(place, DebugController::Subjects()[0], {0, 0});
    tool.window.OpenWindow();
    EXPECT_GT(place["Table"].count(), 3); // what can be done is there at once
    pick("add_cash");
    place["Fields/0/Text"].type("1000");
    place["Run"].click();
    EXPECT_EQ(Game::CurrentManagedClub().Balance, 1000);
    EXPECT_EQ(place["Line"].text(), "add_cash 1000");

    pick("force_results");
    place["Fields/0/Choice"].choose(2);
    place["Run"].click();
    EXPECT_EQ(place["Line"].text(), "force_results lose");
    place["Fields/0/Choice"].choose(0);
    place["Run"].click();
}

// A row that leads on fills the form when something is still missing.
TEST_F(ToolWindowTest, ARowLeadsOn) {
    ToolWindow tool(place, DebugController::Subjects()[2], {0, 0});
    tool.window.OpenWindow();
    EXPECT_EQ(place["Line"].text(), "facilities");
    place["Table/1"].click(); // the youth academy
    EXPECT_EQ(place["Fields/0/Choice"].chosen(), 1);
    place["Fields/1/Text"].type("7");
    place["Run"].click();
    EXPECT_TRUE(place["Answer"].selected()) << place["Answer"].text();
    place["Back"].click();
    EXPECT_EQ(place["Table/1"].get("cells"), ui::Value(std::vector<std::string>{"youth", "7"}));
}

TEST_F(ToolWindowTest, BackShowsTheLastTableAndChangesNothing) {
    ToolWindow tool(place, DebugController::Subjects()[0], {0, 0});
    tool.window.OpenWindow();
    pick("add_cash");
    place["Fields/0/Text"].type("1000");
    place["Run"].click();
    place["Run"].click();
    pick("manager_level");
    place["Run"].click(); // asks for a level
    place["Back"].click();
    EXPECT_EQ(place["Line"].text(), "career");
    EXPECT_FALSE(place["Back"].enabled());
    EXPECT_EQ(Game::CurrentManagedClub().Balance, 2000);
}

TEST_F(ToolWindowTest, AFormKeepsAllWordsOfARow) {
    ToolWindow tool(place, DebugController::Subjects()[5], {0, 0});
    tool.window.OpenWindow();
    pick("message");
    place["Fields/0/Text"].type("New_Appointment");
    place["Run"].click();
    place["Table/1"].click();
    EXPECT_EQ(place["Fields/2/Text"].input(),
              "mail-new-appointment-texta mail-new-appointment-textb mail-new-appointment-textc");
    EXPECT_TRUE(place["Answer"].text().ends_with(Translation::GetText("mail-new-appointment-textc")));
}

} // namespace
