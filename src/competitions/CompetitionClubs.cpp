#include "competitions/CompetitionClubs.h"

#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"

namespace {
void Add(std::vector<short>& clubs, short club) {
    if (!std::ranges::count(clubs, club)) clubs.push_back(club);
}
void AddClubsOf(std::vector<short>& clubs, const Turn& turn) {
    for (FixtureRef match : turn.Fixtures) {
        for (const short club : match->clubId) Add(clubs, club);
    }
}
} // namespace

std::vector<short> Helpers::GetAllCupClubs(const Cup& cup) {
    std::vector<short> clubs;
    for (const Turn& turn : cup.Turns) AddClubsOf(clubs, turn);
    return clubs;
}

std::vector<short> Helpers::GetAllContinentalClubs(const ContinentalComp& competition) {
    std::vector<short> clubs;
    const std::vector<Turn>& qualifiers = competition.qualifiers.Turns; // two legs to each round
    for (std::size_t firstLeg : {0, 2}) {
        if (firstLeg < qualifiers.size()) AddClubsOf(clubs, qualifiers[firstLeg]);
    }
    for (const CupGroup& group : competition.groups) {
        for (const short club : group.clubid) Add(clubs, club);
    }
    for (const Turn& turn : competition.cup.Turns)
        AddClubsOf(clubs, turn); // the first of those without groups
    return clubs;
}
