// What the pictures of the football world are drawn from.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pictures {

struct Club {
    int id = 0; // the club's data id
    std::string name;
    int founded = 0;
    std::string colour1; // home shirt, six hex digits
    std::string colour2;
};

struct Competition {
    int id = 0;
    std::string name;
    std::string country; // three letters; empty for a continental competition
    std::string colour;  // the country's, six hex digits
    int rank = 1;        // division of a league; 1 main, 2 second, 3 super cup

    // Serbia's own letters: the game's are those of a union that it has left.
    std::string shownCode() const { return country == "SCG" ? "SRB" : country; }
};

struct World {
    std::vector<Club> clubs; // those of a league side by side: neighbours get different crests
    std::vector<Competition> leagues;
    std::vector<Competition> cups;
    std::vector<Competition> continental;
};

World readWorld(const std::filesystem::path& file);

} // namespace pictures
