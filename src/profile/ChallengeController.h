// The challenges that there are, what the person has won in them, and the rules of the running one.
#pragma once

#include "profile/ManagerHistory.h"
#include "profile/UsersChallenge.h"

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <vector>

// Challenges of one kind
struct ChallengeData {
    std::string ChallengeID;
    std::string Title; // these: text keys
    std::string Description;
    bool Enabled = true;
    std::vector<MainChallenge> ChallengeList;
    FIELDS(ChallengeID, Title, Description, Enabled, ChallengeList)
};

struct ChallengeReward {
    int Credits = 0;
    int Boosts = 0;
    FIELDS(Credits, Boosts)
};

namespace ChallengeController {
// --- Which there are. They name clubs of the world before a career, so that is the time to ask.
std::vector<ChallengeData> GetChallengeList();
void Prepare(const ChallengeData& category, const MainChallenge& challenge); // the next career is this one
void SetRewardsFromMetaData(const nlohmann::ordered_json& rewards); // the server says what a trophy brings
const ChallengeReward* GetReward(const std::string& rewardID);      // null for none
const std::string& RewardIDOf(const MainChallenge& challenge, ChallengeTrophy trophy);

// --- Which are won. This device remembers the best trophy of each.
void CheckWins(); // for the start of the game: the list and its copy are whole again
ChallengeTrophy GetBestCompletedTrophyForChallenge(int challengeID);
ChallengeTrophy GetTrophyAwarded(const MainChallenge& challenge);
void AddCompletedChallenge(const MainChallenge& won);

// --- The rule of the running one; without one nothing is forbidden.
bool HasChallengeLimitation(ChallengeLimitations limitation);
bool TransferLimitationApplies(int playerID); // the user may not sign him
int ApplyMoraleLimitation(int morale);        // the morale from which players start

// --- What it is asked
void CheckDomesticCupChallenge(int associationID);
void CheckTrophyChallenge(short winnerClubID);
void CheckChallengeAfterMatch(); // keeps its place in the league up to date
bool HasHistoryForSeason();
} // namespace ChallengeController
