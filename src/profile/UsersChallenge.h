// A challenge career: a few seasons at one club with a main objective, an optional one, and a rule that makes
// it harder. Which challenges there are: ChallengeController.h
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <optional>
#include <string>
#include <vector>

class ContinentalComp;

// The order of all these is that of the numbers in resources/ChallengeJson.json.
enum class ChallengeSubType { WinLeague, Promotion, Relegation, ContinentalWin, Trophies };

enum class ChallengeOptional {
    None,
    GrowFanBase, // percent
    UpgradeStadium,
    UpgradeTraining,
    UpgradeYouthAcademy,
    UpgradeScouting,
    UpgradeClubZone,
    ScoreGoals, // these: in one season
    Concede,
    LeaguePoints,
    Unbeaten, // matches in a row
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
    ChallengeOptionalModifier Modifier = ChallengeOptionalModifier::Increase; // else: at most this much
    float Requirement = 0;
    float CurrentProgress = 0;
    float PercentAmount = 0; // growth of the stadium, 0.1 is 10 %
    bool Completed = false;
    FIELDS(Title, Description, Type, Modifier, Requirement, CurrentProgress, PercentAmount, Completed)

    void InitRequirements(); // the seats that a stadium has to gain
    void UpdateCurrentProgress();
    void CheckProgress(bool atTheEnd); // tells the person what has changed
    std::string GetDescription() const;
    bool IsLimit() const { return Modifier != ChallengeOptionalModifier::Increase; }
    std::string GetProgress() const; // "12/15"
    double GetShare() const;         // of the way, or of what is allowed, 0 to 1
};

struct ChallengeLimitation {
    std::string Description; // text key
    ChallengeLimitations Type = ChallengeLimitations::None;
    float LimitationValue = 0; // an age, rating, amount, number of months or morale
    FIELDS(Description, Type, LimitationValue)

    std::string GetLimitationDescription() const;
};

struct MainChallenge {
    // What a season has brought: the place in the league, the trophies so far, or how far the club has come
    // on the continent.
    struct SeasonResult {
        int EndYear = 0;
        int Result = 0;
        int LeagueID = 0; // in which the club played; 0 in careers from before this was kept
        FIELDS(EndYear, Result, LeagueID)
    };

    int ID = 0;
    ChallengeSubType SubType = ChallengeSubType::WinLeague;
    std::vector<::OptionalChallenge> OptionalChallenge; // the first one counts for the trophy
    ChallengeLimitation Limitation;
    std::vector<SeasonResult> History;
    short ClubID = 0;
    int LeagueID = 0;
    int AssociationID = 0;
    int SeasonLength = 0; // seasons allowed
    int Difficulty = 0;   // 1 to 3
    std::string BronzeRewardID, SilverRewardID, GoldRewardID;
    std::string Title; // these: text keys
    std::string Description;
    int EndSeasonID = 0;    // end year of the last season allowed
    bool Completed = false; // it is over, won or not
    bool Won = false;
    int Requirement = 0;   // trophies to win
    int CompetitionID = 0; // to win, to reach, or to stay in
    FIELDS(ID, SubType, OptionalChallenge, Limitation, History, ClubID, LeagueID, AssociationID, SeasonLength,
           Difficulty, BronzeRewardID, SilverRewardID, GoldRewardID, Title, Description, EndSeasonID,
           Completed, Won, Requirement, CompetitionID)

    void SetProperties(); // in the first season
    bool LeagueChallenge() const;
    bool HaveSeasonsLeft() const;
    bool IsOutOfReach() const;     // however well it goes
    void CheckChallengeProgress(); // wins or fails it once that is decided

    std::string GetDescriptionString() const; // "Win the English League 1"
    std::string GetSeasonLengthString() const;
    std::string GetProgressString(const SeasonResult& season) const;
    int GetEndSeasonsPlayed() const; // with the present one
    int GetSeasonAmount() const;     // as the statistics do

    void UpdateHistory(int result);
    void UpdateHistory(const ContinentalComp& competition);
    void FailedChallenge();

  private:
    enum class Verdict { Open, Won, NotThisSeason };
    Verdict Judge();
    Verdict JudgePromotion() const;
    void CompleteChallenge();
    void End(bool won);
};

class UsersChallenge {
  public:
    std::string ChallengeID; // the category
    std::string Title;       // these: its text keys
    std::string Description;
    std::optional<MainChallenge> CurrentChallenge;
    bool IsTold = false; // the person knows what it is about
    FIELDS(ChallengeID, Title, Description, CurrentChallenge, IsTold)

    void InitChallenge();                              // once the career has its club
    bool HasChallenge(ChallengeSubType subType) const; // in a challenge career only
    bool HasEnded() const;                             // only the last scene is left
    void GiveMedal(); // when it is won, and all that has won it is in the accounts

    // Something has happened that may decide the challenge, or bring an optional objective further.
    void CheckLeagueChallenges();
    void CheckTrophyChallenge();
    void CheckContiChallenge(int competitionID);
    void CheckWhenSeasonBegins();                            // there may be too few left
    void UpdateContComp(const ContinentalComp& competition); // the club is out
    void CheckOptionalChallenges();
    void CheckOptionalChallenge(ChallengeOptional kind);
    void CheckOptionalMatchChallenges();
    void CheckFacilityOpChallenges();
    void CompleteDomesticCupObjective();

  private:
    void InitStartLimitations();
};
