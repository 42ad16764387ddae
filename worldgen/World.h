// The football world while it is being made.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace worldgen {

constexpr int FirstSummer = 2020; // careers begin in July of this year; ages and honours fit it

struct Country {
    int id = 0;
    std::string code, name, nationality;
    int continent = 0, economy = 0;
    std::string latitude, longitude, colour;
    std::string names; // whose names its people have
};

struct Winner {
    int club = 0;
    int year = 0;
};

struct League {
    int id = 0;
    int country = 0;
    int division = 0, meetings = 0;
    int promoted = 0, relegated = 0, playoff = 0, relegationPlayoff = 0;
    int breakWeek = 0, breakWeeks = 0; // of a year of 48 weeks
    double best = 0, worst = 0;        // how strong its first and last club are
    bool playable = true;
    std::vector<int> clubs; // strongest first
    std::vector<Winner> honours;
};

struct Club {
    int id = 0, dataId = 0;
    std::string name, shortName, town;
    int country = 0, league = 0;
    double latitude = 0, longitude = 0;
    double strength = 0;   // what its best eleven are meant to be worth
    double stature = 0;    // on the same scale, how big it is
    int averageRating = 0; // what they are
    int founded = 0, reputation = 0, coefficient = 0;
    int fans = 0, seats = 0, stadium = 0;
    std::string home, homeTrim, away, awayTrim; // colours
    int kit = 0, awayKit = 0;
    int formation = 0;
    int style = 0;          // a row of the styles in WorldText.cpp
    std::vector<int> squad; // places in World::players
};

struct Player {
    int id = 0, dataId = 0;
    std::string forename, surname;
    int country = 0;
    int position = 0, preferred = 0, style = 0;
    int rating = 0, potential = 0;
    long born = 0; // seconds since 1970
    int age = 0;
    bool declining = false;
    int foot = 0, height = 0, weight = 0;
    int hair = 0, hairStyle = 0, skin = 0, beard = 0;
    long lastTransfer = 0;
    int shirt = 0, loyalty = 0;
    int club = 0, loanClub = 0;
    std::vector<int> strengths; // attributes, his best first
};

struct Manager {
    int id = 0, dataId = 0;
    std::string forename, surname;
    int country = 0;
    long born = 0;
    int club = 0; // 0: looks for a job
    int rating = 0, formation = 0;
};

struct Cup {
    int id = 0;
    std::string country, name;
    int order = 0; // 1 main, 2 second, 3 super cup
    std::vector<Winner> honours;
    std::vector<int> entrants; // of a super cup

    int idInGame() const { return country == "URU" ? 0 : id; } // where the game keeps it
};

struct Entrant {
    int club = 0;
    int stage = 0; // 0 qualifying, 1 play-off round, 2 directly
};

struct ContinentalCup {
    int id = 0;
    std::string name;
    int clubs = 0, groups = 0;
    std::vector<std::pair<int, int>> places; // country, clubs that its league table sends
    std::vector<Entrant> entrants;
    std::vector<int> stadiums;
    std::vector<Winner> honours;
};

struct World {
    std::filesystem::path tables;
    std::vector<Country> countries;
    std::vector<League> leagues;
    std::vector<Club> clubs;
    std::vector<Player> players; // best first; the id is the place, from 1
    std::vector<Manager> managers;
    std::vector<Cup> cups;
    std::vector<ContinentalCup> continental;
    std::vector<std::pair<int, int>> rivals;

    const Country& country(int id) const;
    const Country& country(const std::string& code) const;
    Club& club(int id) { return clubs.at(clubPlace.at(id)); }
    const Club& club(int id) const { return clubs.at(clubPlace.at(id)); }
    League& league(int id);
    const League& topDivision(const std::string& code) const;
    std::map<int, std::size_t> clubPlace; // by id
};

World makeWorld(const std::filesystem::path& tables);

// The steps of making it, in this order.
void foundClubs(World& world);
void hirePeople(World& world);
void giveStrengths(World& world);
void playHistory(World& world);

void shortenNames(World& world); // the three letters that stand for each club

} // namespace worldgen
