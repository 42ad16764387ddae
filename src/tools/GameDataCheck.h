// Is the football world complete? Looks through the loaded world, and writes what it finds as tables into a
// folder.
#pragma once

#include "tools/Finding.h"

#include <filesystem>

class GameDataCheck {
  public:
    static constexpr short LAST_EUROPEAN_SEASON = 2019; // that the world data knows the winners of
    static constexpr short LAST_REST_OF_THE_WORLD_SEASON = 2018;
    static constexpr int LIST_SIZE = 200; // most valuable players

    explicit GameDataCheck(std::filesystem::path folder) : folder(std::move(folder)) {}

    Finding RunGameDataChecks() const; // all of these
    Finding RunStadiumDataChecks() const;
    Finding RunCompetitionFormatChecks() const;
    Finding RunCompetitionHistoryChecks() const;
    Finding RunSquadChecks() const; // what a club needs to play its season

    void GetMostExpensivePlayers() const;

  private:
    std::filesystem::path folder;
};
