// Who meets whom on each matchday of a round robin. Teams are numbers from 0; the competition draws which
// club gets which.
#pragma once

#include <vector>

namespace FixtureData {
struct Pairing {
    int home;
    int away;
    friend bool operator==(Pairing, Pairing) = default;
};
using Matchday = std::vector<Pairing>;
using Template = std::vector<Matchday>; // numrounds x (numteams - 1) matchdays

// For a combination that no competition uses (see the list in the source) it logs an error and gives the
// template of another one: check its size, and leave out teams that you don't have.
const Template& GetFixtureArray(int numteams, int numrounds);
} // namespace FixtureData
