#include "tools/CommentaryEditor.h"

#include "commentary/cActionCommentary.h"
#include "core/Translation.h"
#include "platform/Files.h"

#include <fmt/format.h>

#include <stdexcept>

namespace {

constexpr int NumGroups = 6;
constexpr const char* CommentaryFile = "match/commentary.tsv";

CommentaryGroup groupOf(const std::string& name) {
    for (int group = 0; group < NumGroups; ++group) {
        if (cMakeCommentary::NameOf(static_cast<CommentaryGroup>(group)) == name)
            return static_cast<CommentaryGroup>(group);
    }
    throw std::invalid_argument("Save, Goal, Shot, Miss, Pass or Foul");
}

std::vector<cEditCommentary>& linesOf(cMakeCommentary& table, CommentaryGroup group) {
    return table.rows[static_cast<std::size_t>(group)];
}

cEditCommentary& Find(std::vector<cEditCommentary>& lines, int line) {
    if (line < 1 || line > static_cast<int>(lines.size()))
        throw std::invalid_argument(fmt::format("A line from 1 to {}", lines.size()));
    return lines[static_cast<std::size_t>(line) - 1];
}

std::string conditionOf(const cEditCommentary& line, CommentaryGroup group) {
    std::string text;
    const auto names = cMakeCommentary::FlagNames(group);
    for (std::size_t bit = 0; bit < names.size(); ++bit) {
        if (line.mask & 1 << bit)
            text +=
                fmt::format("{}{}{}", text.empty() ? "" : " ", line.flags & 1 << bit ? '+' : '-', names[bit]);
    }
    return text.empty() ? "*" : text;
}

std::string wordingOf(const cEditCommentary& line) {
    return line.text.empty() ? Translation::GetText(line.key) : line.text;
}

// The same condition with one part turned: asked for, ruled out, left open. Nothing lies between off and on.
std::string turned(cEditCommentary line, CommentaryGroup group, std::size_t bit) {
    const int flag = 1 << bit;
    const bool isAsked = line.mask & flag, isWanted = line.flags & flag;
    line.mask = isAsked && (bit == 0 || !isWanted) ? line.mask & ~flag : line.mask | flag;
    line.flags = isAsked ? line.flags & ~flag : line.flags | flag;
    return conditionOf(line, group);
}

} // namespace

Finding CommentaryEditor::ShowGroups() {
    cMakeCommentary table = cMakeCommentary::Load();
    Finding finding{true, "What he can speak about"};
    for (int group = 0; group < NumGroups; ++group) {
        const std::string name(cMakeCommentary::NameOf(static_cast<CommentaryGroup>(group)));
        finding.rows.push_back(
            {{name, fmt::format("{} lines", table.rows[static_cast<std::size_t>(group)].size())},
             "commentary " + name});
    }
    return finding;
}

Finding CommentaryEditor::ShowLines(const std::string& name) {
    const CommentaryGroup group = groupOf(name);
    cMakeCommentary table = cMakeCommentary::Load();
    Finding finding{true, name};
    finding.heads = {"", "Condition", "Text"};
    int number = 0;
    for (const cEditCommentary& line : linesOf(table, group)) {
        ++number;
        finding.rows.push_back({{std::to_string(number), conditionOf(line, group), wordingOf(line)},
                                fmt::format("commentary {} {}", name, number)});
    }
    return finding;
}

Finding CommentaryEditor::ShowLine(const std::string& name, int number) {
    const CommentaryGroup group = groupOf(name);
    cMakeCommentary table = cMakeCommentary::Load();
    const cEditCommentary& line = Find(linesOf(table, group), number);
    const int last = static_cast<int>(linesOf(table, group).size());
    Finding finding{true, fmt::format("{}:   {}\n{}", number, wordingOf(line), conditionOf(line, group))};
    if (!Translation::Exists(line.key))
        finding.text += "\nIts text is still missing in the translation files: " + line.key;
    finding.page = fmt::format("commentary {} {}", name, number);
    const auto names = cMakeCommentary::FlagNames(group);
    for (std::size_t bit = 0; bit < names.size(); ++bit) {
        const bool isAsked = line.mask & 1 << bit, isWanted = line.flags & 1 << bit;
        finding.rows.push_back({{std::string(names[bit]), !isAsked   ? ""
                                                          : isWanted ? "yes"
                                                                     : "no"},
                                fmt::format("commentary {} {} {}", name, number, turned(line, group, bit))});
    }
    finding.rows.push_back(
        {{"The line before"}, fmt::format("commentary {} {}", name, number == 1 ? last : number - 1)});
    finding.rows.push_back(
        {{"The next line"}, fmt::format("commentary {} {}", name, number == last ? 1 : number + 1)});
    return finding;
}

Finding CommentaryEditor::SetCondition(const std::string& name, int number, const std::string& condition) {
    const CommentaryGroup group = groupOf(name);
    cMakeCommentary table = cMakeCommentary::Load();
    cEditCommentary& line = Find(linesOf(table, group), number);
    cMakeCommentary one;
    try { // as the table itself is read
        one = cMakeCommentary::Parse(fmt::format("{}\t{}\t{}\t{}", name, condition, line.key, line.text));
    } catch (const std::runtime_error& error) {
        throw std::invalid_argument(error.what());
    }
    line = linesOf(one, group).at(0);
    const auto file = Files::FindResource(CommentaryFile);
    if (!file) throw std::runtime_error(std::string(CommentaryFile) + " is missing");
    Files::Write(*file, table.Table());
    cActionCommentary::ReadLines();
    return ShowLine(name, number);
}
