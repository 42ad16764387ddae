// The parts of the world-data text, in their order.
#pragma once

#include <string_view>
#include <vector>

namespace WorldSections {

// Gives each section of the world-data text its place, counted from 0, and a readable name, and
// cuts text at a separator. The enumerators follow the order of the text, so a new one belongs
// where its section stands, before NumSections, which thereby stays the count.
enum Section {
    Countries,
    Leagues,
    Clubs,
    Stadiums,
    Players,
    Registrations,
    Rivals,
    Managers,
    AttributeRanks,
    ContinentalCompetitions,
    ContinentalEntrants,
    ContinentalStadiums,
    LastCupWinners,
    Cups,
    CupVenues,
    GameTimes,
    SuperCupEntrants,
    UnplayableLeagues,
    NumSections
};

// Indexed by Section: the order must match the enum, with one name for each of its 18 sections.
// The compiler doesn't compare the two.
inline constexpr const char* sectionNames[] = {"countries",
                                               "leagues",
                                               "clubs",
                                               "stadiums",
                                               "players",
                                               "registrations",
                                               "rivals",
                                               "managers",
                                               "attribute ranks",
                                               "continental competitions",
                                               "continental entrants",
                                               "final stadiums",
                                               "last cup winners",
                                               "cups",
                                               "cup venues",
                                               "kick-off times",
                                               "super-cup entrants",
                                               "unplayable leagues"};

// Fields, rows and sections are parted by one character each; nothing is left out, not even an empty end.
inline std::vector<std::string_view> Split(std::string_view text, char end) {
    std::vector<std::string_view> parts;
    for (std::size_t start = 0;;) {
        const std::size_t stop = text.find(end, start);
        // Without a further separator stop is npos, and substr cuts the huge length down to the
        // rest. "a;;b" split at ';' gives "a", "" and "b"; an empty text gives one empty part.
        parts.push_back(text.substr(start, stop - start));
        if (stop == std::string_view::npos) return parts;
        start = stop + 1;
    }
}

} // namespace WorldSections
