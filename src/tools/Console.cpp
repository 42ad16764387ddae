#include "tools/Console.h"

#include "platform/Preferences.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <optional>
#include <random>
#include <sstream>
#include <utility>

namespace {

using Words = ConsoleCommand::Words;

constexpr Colour Typed{0.64f, 0.69f, 0.79f, 1}, Failure{0.93f, 0.33f, 0.38f, 1};

std::string lower(std::string text) {
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
    return text;
}

Words split(const std::string& line) { // two blanks give an empty word
    Words words(1);
    for (const char c : line) {
        if (c == ' ')
            words.emplace_back();
        else
            words.back() += c;
    }
    return words;
}

std::string from(const Words& words, std::size_t place) {
    std::string text;
    for (std::size_t i = place; i < words.size(); ++i) text += (i > place ? " " : "") + words[i];
    return text;
}

std::optional<int> number(const std::string& text) {
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() && !text.empty() ? std::optional(value)
                                                                                     : std::nullopt;
}

bool isColour(const std::string& text) {
    return text.size() == 6 && text.find_first_not_of("0123456789abcdefABCDEF") == std::string::npos;
}

// --- The commands that show what a console can do

void babble(Console& console, const Words& words) {
    constexpr int Most = 100;
    const auto count = words.size() > 2 ? number(words[1]) : std::nullopt;
    if (!count) return console.WriteLine("Displays messages a numbers of times, format: cmd number message.");
    for (int i = 0; i < std::min(*count, Most); ++i) console.WriteLine(from(words, 2));
}

void paint(Console& console, const Words& words) {
    const bool fits =
        (words.size() == 2 || words.size() == 3) && std::all_of(words.begin() + 1, words.end(), isColour);
    if (!fits) {
        return console.WriteLine(
            "color: Changes the color of the text and/or background.\nThe colors are represented "
            "with 6 hex numbers (RGB). The format is color {Foreground} {background} where "
            "background is optional. typing 'color 00ff00 000000' provides green text on a black "
            "background.");
    }
    console.textColour = HexToColour(words[1]);
    if (words.size() == 3) console.backgroundColour = HexToColour(words[2]);
}

void guess(Console& console, int secret, int wrong) {
    console.ReadLine([secret, wrong](Console& now, const std::string& line) {
        const std::optional<int> tried = number(line);
        if (tried == secret) return now.WriteLine(fmt::format("You got it! In \"only\" {} tries! :)", wrong));
        now.WriteLine(!tried            ? "Only numbers can be entered!"
                      : *tried > secret ? "The number is smaller!"
                                        : "The number is larger!");
        guess(now, secret, wrong + (tried ? 1 : 0));
    });
}

void genius(Console& console, const Words&) {
    std::random_device dice;
    guess(console, std::uniform_int_distribution(1, 99)(dice), 0);
    console.WriteLine("Are you a genius? try to guess the number I'm thinking of between 1 and 100! :)");
}

// The password is a setting of whoever wants to try it; without one nobody gets in.
void login(Console& console, const Words& words) {
    if (words.size() != 2 || words[1] == "?") {
        console.WriteLine("login: Tests a login command.");
        return console.WriteLine("format: 'login user' afterwards you will be asked for a password.");
    }
    console.isPasswordLine = true;
    console.ReadLine([user = words[1]](Console& now, const std::string& line) {
        const std::string password = Preferences::GetString("console-password");
        const bool isRight = !password.empty() && line == password;
        now.WriteLine(isRight ? "Logged in for user was correct! Welcome " + user + "!"
                              : "Logged in was wrong!");
        now.isPasswordLine = false;
    });
    console.WriteLine("Enter password:");
}

} // namespace

Console::Console() {
    RegisterCommand({"help", "Shows this help message.", true, {"?"}, [](Console& console, const Words&) {
                         console.DisplayCommands();
                     }});
    RegisterCommand({"cls", "Clears the console.", true, {"clear"}, [](Console& console, const Words&) {
                         console.ClearConsole();
                     }});
    RegisterCommand({"echo", "Displays messages.", true, {}, [](Console& console, const Words& words) {
                         console.WriteLine(from(words, 1));
                     }});
    RegisterCommand(
        {"babble", "Displays messages a numbers of times, format: cmd number message.", true, {}, babble});
    RegisterCommand({"color", "Changes the color of the text and/or background.", true, {"colour"}, paint});
    RegisterCommand({"genius", "Starts a game of genius.", true, {}, genius});
    RegisterCommand({"login", "Tests a login command.", true, {"logon"}, login});
}

void Console::Write(const std::string& text) {
    if (output.empty()) output.push_back({});
    output.back().text += text;
}

void Console::WriteLine(const std::string& text, std::optional<Colour> colour) {
    std::istringstream lines(text);
    std::string line;
    if (text.empty()) output.push_back({"", colour});
    while (std::getline(lines, line)) output.push_back({line, colour});
    while (output.size() > LongestOutput) output.pop_front();
}

void Console::Read(ReadCallback reader) {
    readers.push_back(std::move(reader));
}

void Console::ReadLine(ReadlineCallback reader) {
    lineReaders.push_back(std::move(reader));
}

void Console::ClearConsole() {
    output.clear();
}

bool Console::TakeCharacter(char32_t character) {
    if (readers.empty()) return false;
    const ReadCallback reader = std::move(readers.front());
    readers.pop_front();
    reader(*this, character);
    return true;
}

void Console::Enter(const std::string& line) {
    WriteLine(">" + (isPasswordLine ? std::string(line.size(), '*') : line), Typed);
    if (lineReaders.empty()) return ProcessCommand(line);
    const ReadlineCallback reader = std::move(lineReaders.front());
    lineReaders.pop_front();
    reader(*this, line);
}

void Console::ProcessCommand(const std::string& line) {
    const Words words = split(line);
    const std::string wanted = lower(words[0]);
    const auto isMeant = [&](const ConsoleCommand& command) {
        const auto isIt = [&](const std::string& name) { return lower(name) == wanted; };
        return isIt(command.command) || std::ranges::any_of(command.AbstractedCommands, isIt);
    };
    const auto command = std::ranges::find_if(commands, isMeant);
    if (command != commands.end()) return command->ExecuteCommand(*this, words);
    if (wanted.empty()) return;
    if (otherwise) return tell(otherwise(line));
    WriteLine("\"" + words[0] + "\" is not recognized as a valid command...");
}

bool Console::Awaits() {
    const auto asked = std::exchange(awaited, {});
    for (const auto& ask : asked) {
        const Finding finding = ask();
        if (finding.next)
            awaited.push_back(finding.next);
        else
            tell(finding);
    }
    return !asked.empty();
}

void Console::tell(const Finding& finding) {
    if (finding.next) awaited.push_back(finding.next);
    WriteLine(Printed(finding), finding.passed ? std::nullopt : std::optional(Failure));
}

bool Console::RegisterCommand(ConsoleCommand command) {
    const auto isTaken = [&](const ConsoleCommand& other) {
        return lower(other.command) == lower(command.command);
    };
    if (std::ranges::any_of(commands, isTaken)) return false;
    commands.push_back(std::move(command));
    std::ranges::stable_sort(commands, {}, &ConsoleCommand::command);
    return true;
}

bool Console::UnregisterCommandByName(const std::string& name) {
    const auto found = std::ranges::find_if(
        commands, [&](const ConsoleCommand& each) { return lower(each.command) == name; });
    if (found == commands.end()) return false;
    commands.erase(found);
    return true;
}

void Console::DisplayCommands() {
    for (const ConsoleCommand& command : commands) {
        if (command.displayInHelp) WriteLine(command.command + ": " + command.help);
    }
    if (otherwise) tell(otherwise("help"));
}
