// A challenge career: one main objective, optional ones, and a rule that makes it harder.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <optional>
#include <string>
#include <vector>

enum class ChallengeSubType { WinLeague, Promotion, Relegation, ContinentalWin, Trophies };

enum class ChallengeOptional {
    None,
    GrowFanBase,
    UpgradeStadium,
    UpgradeTraining,
    UpgradeYouthAcademy,
    UpgradeScouting,
    UpgradeClubZone,
    ScoreGoals,
    Concede,
    LeaguePoints,
    Unbeaten,
    DomesticCup
};

enum class ChallengeOptionalModifier { Increase, Decrease, PercentIncrease, None };

enum class ChallengeLimitations {
    None,
    ClubBalance,
    SignUnder,
    SignHomeGrown,
    StartingBalance,
    NoManagerTraits,
    HideOpTactics,
    HidePotential,
    NoTicketMoney,
    SignOwnLeague,
    SignRating,
    StarPlayerInjured,
    SadPlayers
};

struct OptionalChallenge {
    std::string Title; // these: text keys
    std::string Description;
    ChallengeOptional Type = ChallengeOptional::None;
    ChallengeOptionalModifier Modifier = ChallengeOptionalModifier::Increase;
    float Requirement = 0;
    float CurrentProgress = 0;
    float PercentAmount = 0; // growth of the stadium, 0.1 is 10 %
    bool Completed = false;
    FIELDS(Title, Description, Type, Modifier, Requirement, CurrentProgress, PercentAmount, Completed)
};

struct ChallengeLimitation {
    std::string Description; // text key
    ChallengeLimitations Type = ChallengeLimitations::None;
    float LimitationValue = 0; // an age, rating, amount, number of months or morale
    FIELDS(Description, Type, LimitationValue)
};

struct MainChallenge {
    int ID = 0;
    ChallengeSubType SubType = ChallengeSubType::WinLeague;
    std::vector<::OptionalChallenge> OptionalChallenge;
    ChallengeLimitation Limitation;
    Dictionary<int, int> History; // end year of a season -> position, trophies or stage reached
    short ClubID = 0;
    int LeagueID = 0;
    int AssociationID = 0;
    int SeasonLength = 0; // seasons allowed
    int Difficulty = 0;   // 1 to 3
    std::string BronzeRewardID, SilverRewardID, GoldRewardID;
    std::string Title; // these: text keys
    std::string Description;
    int EndSeasonID = 0; // end year of the last season allowed
    bool Completed = false;
    int Requirement = 0; // trophies to win
    int CompetitionID = 0;
    FIELDS(ID, SubType, OptionalChallenge, Limitation, History, ClubID, LeagueID, AssociationID, SeasonLength,
           Difficulty, BronzeRewardID, SilverRewardID, GoldRewardID, Title, Description, EndSeasonID,
           Completed, Requirement, CompetitionID)
};

class UsersChallenge {
  public:
    std::string ChallengeID;
    std::string Title;
    std::string Description;
    std::optional<MainChallenge> CurrentChallenge;
    FIELDS(ChallengeID, Title, Description, CurrentChallenge)

    bool HasChallenge(ChallengeSubType subType) const; // in a challenge career only

    // Progress of the running challenge; nothing without one.
    void CheckLeagueChallenges();
    void CheckTrophyChallenge();
    void CheckContiChallenge(int competitionID);
};

namespace ChallengeController {
bool HasChallengeLimitation(ChallengeLimitations limitation);
bool TransferLimitationApplies(int playerID); // the user may not sign him
int ApplyMoraleLimitation(int morale);        // the morale from which players start
void CheckDomesticCupChallenge(int associationID);
void CheckTrophyChallenge(short winnerClubID);
} // namespace ChallengeController
