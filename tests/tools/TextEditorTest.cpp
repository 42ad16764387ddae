#include "tools/TextEditor.h"

#include "core/Translation.h"
#include "platform/Files.h"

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

TEST_F(TextEditorTest, ShowsEveryWordingOfAMessage) {
    const Finding found = TextEditor::ShowMessages("Board_Statement");
    EXPECT_NE(found.text.find(Translation::GetText("mail-board-statement-title-2")), std::string::npos);
    EXPECT_FALSE(TextEditor::ShowMessages("No_Such_Message").passed);
}

} // namespace
