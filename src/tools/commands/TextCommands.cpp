// What the game says: its texts, its messages, its commentary.
#include "tools/commands/Commands.h"

#include "game/UI.h"
#include "tools/CommentaryEditor.h"
#include "tools/TextEditor.h"

using namespace commands;
using DebugController::Number;

namespace {

Finding changeText(const Words& words) {
    const Finding finding = TextEditor::Change(words.at(1), Rest(words, 2));
    UI::RefreshScreen();
    return finding;
}

Finding editCommentary(const Words& words) {
    if (words.size() < 2) return CommentaryEditor::ShowGroups();
    if (words.size() < 3) return CommentaryEditor::ShowLines(words[1]);
    const int line = Number(words, 2);
    return words.size() < 4 ? CommentaryEditor::ShowLine(words[1], line)
                            : CommentaryEditor::SetCondition(words[1], line, Rest(words, 3));
}

constexpr DebugCommand textCommands[] = {
    {"text", "text <part>", "Finds texts by a part of their key or wording", false,
     [](const Words& words) { return TextEditor::FindTexts(Rest(words, 1)); }},
    {"set_text", "set_text <key> <text>", "Changes a text in the language of the game", false, changeText},
    {"messages", "messages [part_of_a_name]", "Lists the messages of the inbox", false,
     [](const Words& words) { return TextEditor::ListMessages(words.size() > 1 ? words[1] : ""); }},
    {"message", "message <name>", "Every wording of a message, as the inbox would show it", false,
     [](const Words& words) { return TextEditor::ShowMessage(Rest(words, 1)); }},
    {"set_message", "set_message <name> <member> <value>",
     "Changes a message: its Type, its SubType, or the keys of TitleStrings_1, TextStrings_2 ...", false,
     [](const Words& words) { return TextEditor::ChangeMessage(words.at(1), words.at(2), Rest(words, 3)); }},
    {"commentary", "commentary [Save|Goal|Shot|Miss|Pass|Foul] [line] [condition]",
     "The lines of the commentator, and when each is true: +Dive -Catch", false, editCommentary}};

} // namespace

std::span<const DebugCommand> commands::Texts() {
    return textCommands;
}
