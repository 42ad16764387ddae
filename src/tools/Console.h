// A console: what is typed is a command, or goes to whoever waits for a line or for a character.
#pragma once

#include "core/Colour.h"
#include "tools/Finding.h"

#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Console;

struct ConsoleCommand {
    using Words = std::vector<std::string>; // of the whole line, split at every blank

    std::string command;
    std::string help;
    bool displayInHelp = true;
    std::vector<std::string> AbstractedCommands; // other names for it
    std::function<void(Console&, const Words&)> ExecuteCommand;
};

class Console {
  public:
    using ReadCallback = std::function<void(Console&, char32_t)>;
    using ReadlineCallback = std::function<void(Console&, const std::string&)>;
    struct Line {
        std::string text;
        std::optional<Colour> colour; // of its own, else the console's
    };
    static constexpr std::size_t LongestOutput = 400; // lines

    std::deque<Line> output;
    Colour textColour{0.95f, 0.96f, 0.98f, 1}, backgroundColour{0.04f, 0.06f, 0.11f, 1};
    bool isPasswordLine = false;                          // nobody reads over the shoulder
    std::function<Finding(const std::string&)> otherwise; // for a line that no command knows

    Console();

    void Write(const std::string& text); // goes on in the last line
    void WriteLine(const std::string& text, std::optional<Colour> colour = {});
    void Read(ReadCallback reader); // each once, the oldest first
    void ReadLine(ReadlineCallback reader);
    void ClearConsole();

    void Enter(const std::string& line);    // somebody has typed it
    bool TakeCharacter(char32_t character); // true: somebody had waited for it
    void ProcessCommand(const std::string& line);
    bool RegisterCommand(ConsoleCommand command);          // false when its name is taken
    bool UnregisterCommandByName(const std::string& name); // in lower case
    void DisplayCommands();
    bool Awaits(); // commands that take their time: asks them once more, and tells of those that have ended

  private:
    std::deque<ReadCallback> readers;
    std::deque<ReadlineCallback> lineReaders;
    std::vector<ConsoleCommand> commands; // by name

    std::vector<std::function<Finding()>> awaited;

    void tell(const Finding& finding);
};
