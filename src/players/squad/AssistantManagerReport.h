// What the assistant manager says about a player for the user's team.
#pragma once

#include <string>
#include <vector>

struct AssistantManagerReport {
    std::vector<std::string> Quality;
    std::vector<std::string> Prospects; // his age, then his place in the team

    explicit AssistantManagerReport(int playerID);
};
