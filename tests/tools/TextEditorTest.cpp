#include "tools/TextEditor.h"

#include "commentary/cActionCommentary.h"
#include "core/Translation.h"
#include "inbox/Messages.h"
#include "platform/Files.h"
#include "tools/CommentaryEditor.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {

// Works on a copy: a file in the data folder takes the place of the game's.
class TextEditorTest : public testing::Test {
  protected:
    TextEditorTest() {
        Translation::UseLanguage("en_EN");
        std::filesystem::create_directories(copy.parent_path());
        Files::Write(copy, original);
    }
    ~TextEditorTest() override {
        std::filesystem::remove(copy);
        Translation::UseLanguage("en_EN");
    }
    const std::string original = Files::ReadResource("Translation_File_en_EN.json");
    const std::filesystem::path copy = Files::DataFolder() / "resources/Translation_File_en_EN.json";
};

TEST_F(TextEditorTest, ChangesOneTextAndNothingElse) {
    const std::string before = Translation::GetText("age");
    TextEditor::Change("age", "Years \"of\" life");
    EXPECT_EQ(Translation::GetText("age"), "Years \"of\" life");
    EXPECT_TRUE(TextEditor::FindTexts("of\" life").passed);
    EXPECT_THROW(TextEditor::Change("no such key", "x"), std::invalid_argument);
    TextEditor::Change("age", before);
    EXPECT_EQ(Files::Read(copy), original);
}

class MessageEditorTest : public testing::Test {
  protected:
    MessageEditorTest() {
        std::filesystem::create_directories(copy.parent_path());
        Files::Write(copy, original);
    }
    ~MessageEditorTest() override {
        std::filesystem::remove(copy);
        Messages::ReadTemplates();
    }
    const std::string original = Files::ReadResource("MessageTemplate.json");
    const std::filesystem::path copy = Files::DataFolder() / "resources/MessageTemplate.json";
};

TEST_F(MessageEditorTest, ShowsEveryMessageInWords) {
    for (const Finding::Row& message : TextEditor::ListMessages().rows) {
        for (const Finding::Row& row : TextEditor::ShowMessage(message.cells.at(0)).rows)
            EXPECT_EQ(row.cells.back().find("###"), std::string::npos) << message.cells[0] << row.cells[0];
    }
}

TEST_F(MessageEditorTest, ChangesOneWordingAndNothingElse) {
    const Finding before = TextEditor::ShowMessage("Board_Statement");
    EXPECT_EQ(before.rows.at(1).cells.at(1), Translation::GetText("mail-board-statement-title-2"));
    TextEditor::ChangeMessage("Board_Statement", "TitleStrings_2", "age boosts");
    const MessageTemplate letter = Messages::GetTemplate(MessageID::Board_Statement);
    EXPECT_EQ(letter.TitleStrings.at(1).value, (std::vector<std::string>{"age", "boosts"}));
    TextEditor::ChangeMessage("Board_Statement", "TitleStrings_2", "mail-board-statement-title-2");
    TextEditor::ChangeMessage("Players_Low_Fitness", "TitleStrings_2", "age"); // both have been the same
    EXPECT_EQ(Messages::GetTemplate(MessageID::Players_Low_Fitness).TitleStrings.at(1).value.at(0), "age");
    TextEditor::ChangeMessage("Players_Low_Fitness", "TitleStrings_2", "mail-players-low-fitness-title");
    TextEditor::ChangeMessage("Transfer_Bid_Recieved", "TextStrings_1", "{Transfer details} age");
    TextEditor::ChangeMessage("Transfer_Bid_Recieved", "TextStrings_1",
                              "mail-transfer-bid-recieved-text-1a {Transfer details}");
    EXPECT_EQ(Files::Read(copy), original);
    EXPECT_THROW(TextEditor::ChangeMessage("Board_Statement", "TitleStrings_2", "no-such-text"),
                 std::invalid_argument);
    EXPECT_THROW(TextEditor::ShowMessage("No_Such_Message"), std::invalid_argument);
}

TEST(CommentaryEditorTest, ANewConditionHoldsAtOnce) {
    const std::filesystem::path copy = Files::DataFolder() / "resources/match/commentary.tsv";
    std::filesystem::create_directories(copy.parent_path());
    Files::Write(copy, Files::ReadResource("match/commentary.tsv"));
    const auto linesForAll = [] {
        std::size_t count = 0;
        for (const cNewComm& entry : cActionCommentary::Lines(CommentaryGroup::Save))
            count += entry.mask == 0 ? entry.keys.size() : 0;
        return count;
    };
    const std::size_t before = linesForAll();
    CommentaryEditor::SetCondition("Save", 1, "*");
    EXPECT_EQ(linesForAll(), before + 1);
    const Finding off = CommentaryEditor::SetCondition("Save", 1, "+OFF");
    EXPECT_EQ(off.rows.at(0).line, "commentary Save 1 *"); // one tap, and he says it again
    std::filesystem::remove(copy);
    cActionCommentary::ReadLines();
}

} // namespace
