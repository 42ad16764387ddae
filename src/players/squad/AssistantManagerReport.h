// What the assistant manager says about a player for the user's team.
#pragma once

#include <string>
#include <vector>

struct AssistantManagerReport {
    std::vector<std::string> Sentences; // on his quality, where it is worth a word, his age, and his place

    explicit AssistantManagerReport(int playerID);
};
