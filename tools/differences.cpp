// What reads differently in two folders of diaries, in a few lines.
//   tools/run differences BEFORE AFTER      scripts/compare writes both
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace {

constexpr std::size_t LinesShown = 3, PagesShown = 12;

using Lines = std::vector<std::string>;

struct Page { // or a dialog, or a letter
    std::string title;
    Lines lines;
};
struct Day {
    std::string date;
    std::vector<Page> pages;
};
using Diary = std::vector<Day>;

Diary Read(const std::filesystem::path& file) {
    Diary diary;
    std::ifstream text(file);
    for (std::string line; std::getline(text, line);) {
        if (line.starts_with("=== "))
            diary.push_back({line.substr(4), {{}}});
        else if (line.starts_with("== "))
            diary.back().pages.push_back({line.substr(3), {}});
        else
            diary.back().pages.back().lines.push_back(line);
    }
    return diary;
}

struct Change {
    std::string title, date;
    Lines before, after; // that the other one lacks
    int times = 1;
};

Lines Without(const Lines& lines, const Lines& others) {
    std::multiset<std::string> left(others.begin(), others.end());
    Lines rest;
    for (const std::string& line : lines) {
        const auto same = left.find(line);
        same == left.end() ? rest.push_back(line) : void(left.erase(same));
    }
    return rest;
}

std::vector<Change> Compare(const Day& before, const Day& after) {
    std::vector<std::pair<std::string, std::array<Lines, 2>>> pages; // in their order
    for (const Day* day : {&before, &after}) {
        std::map<std::string, int> times; // a letter may come twice
        for (const Page& page : day->pages) {
            int number = ++times[page.title];
            auto same = std::ranges::find_if(
                pages, [&](const auto& known) { return known.first == page.title && --number == 0; });
            if (same == pages.end()) same = pages.insert(same, {page.title, {}});
            same->second[day == &after] = page.lines;
        }
    }
    std::vector<Change> changes;
    for (const auto& [title, lines] : pages) {
        Change change = {title, before.date, Without(lines[0], lines[1]), Without(lines[1], lines[0])};
        if (!change.before.empty() || !change.after.empty()) changes.push_back(std::move(change));
    }
    return changes;
}

void Print(const Change& change) {
    for (const auto& [sign, lines] : {std::pair{'-', &change.before}, {'+', &change.after}})
        for (std::size_t i = 0; i < std::min(lines->size(), LinesShown); ++i)
            fmt::print("  {} {}\n", sign, (*lines)[i]);
}

// --- What all careers have in common

class Report {
  public:
    void Add(const Diary& before, const Diary& after) {
        ++careers;
        bool isParted = false;
        for (std::size_t day = 0; day < std::min(before.size(), after.size()); ++day) {
            std::vector<Change> changes = Compare(before[day], after[day]);
            isParted |= std::ranges::any_of(changes, [](const Change& change) {
                return change.title == "Chance" || change.title == "Results";
            });
            std::erase_if(changes, [](const Change& change) { return change.title == "Chance"; });
            if (!isParted)
                for (const Change& change : changes) add(change);
            else if (!changes.empty()) // else nobody can read it yet
                return part(day, changes.front(), before.back(), after.back());
        }
    }

    void Print() const {
        if (changes.empty() && parted == 0)
            return fmt::print("The game reads as before, in English. The live match wasn't watched.\n");
        std::set<std::string> told; // what many pages share is told once
        std::size_t shown = 0, others = 0;
        for (const Change& change : changes) {
            bool isNew = false;
            for (const Lines* lines : {&change.before, &change.after})
                for (const std::string& line : *lines) isNew |= told.insert(line).second;
            if (!isNew || ++shown > PagesShown) {
                ++others;
                continue;
            }
            fmt::print("{}, {}\n", change.title,
                       change.times == 1 ? change.date
                                         : fmt::format("{} times, as on {}", change.times, change.date));
            ::Print(change);
        }
        if (others > 0) fmt::print("... and {} more\n", others);
        if (parted > 0) printParting();
    }

  private:
    int careers = 0, parted = 0;
    std::vector<Change> changes;                                       // one for each page
    std::size_t partedOn = 0;                                          // the first day
    Change first;                                                      // of what was read then
    std::map<std::string, std::vector<std::array<double, 2>>> figures; // of those that have parted

    void add(const Change& change) { // a dialog counts as one, wherever it was opened
        const auto nameOf = [](const Change& change) {
            return change.title.substr(0, change.title.find(" from "));
        };
        const auto same = std::ranges::find(changes, nameOf(change), nameOf);
        same == changes.end() ? changes.push_back(change) : void(++same->times);
    }
    void part(std::size_t day, const Change& change, const Day& before, const Day& after) {
        if (parted++ == 0 || day < partedOn) partedOn = day, first = change;
        const Lines &was = before.pages[0].lines, &is = after.pages[0].lines;
        for (std::size_t i = 0; i < std::min(was.size(), is.size()); ++i) {
            const std::size_t colon = was[i].find(": ");
            figures[was[i].substr(0, colon)].push_back(
                {std::atof(was[i].c_str() + colon + 2), std::atof(is[i].c_str() + colon + 2)});
        }
    }

    void printParting() const {
        fmt::print("In {} of {} careers chance goes another way, soonest from {} on. What came first:\n{}\n",
                   parted, careers, first.date, first.title);
        ::Print(first);
        fmt::print("\n{:42}{:>9}{:>9}   chance moves it by\n", "From then on", "before", "now");
        for (const auto& [name, values] : figures) {
            const auto count = static_cast<double>(values.size());
            double before = 0, after = 0, squares = 0;
            for (const auto& [was, is] : values) before += was / count, after += is / count;
            for (const auto& [was, is] : values) squares += std::pow(is - was - (after - before), 2);
            const double chance = 4 * std::sqrt(squares / (count - 1) / count); // four standard errors
            fmt::print("{:42}{:9.2f}{:9.2f}{:>9}{}\n", name, before, after,
                       count > 2 ? fmt::format("{:.2f}", chance) : "?",
                       std::abs(after - before) > chance ? "   <--" : "");
        }
    }
};

} // namespace

int main(int count, char** arguments) {
    if (count < 3) return fmt::print(stderr, "tools/run differences BEFORE AFTER\n"), 2;
    Report report;
    const std::filesystem::directory_iterator folder(arguments[1]);
    for (const std::filesystem::path& file : std::set<std::filesystem::path>(folder, {})) // in their order
        report.Add(Read(file), Read(arguments[2] / file.filename()));
    report.Print();
}
