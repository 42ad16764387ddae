// One player of the world: who he is, and how his career stands. Questions by player id are asked of the
// facade in Player.h; the operations here belong to the record.
#pragma once

#include "core/DateTime.h"
#include "core/Foot.h"
#include "core/Numbers.h"
#include "platform/Fields.h"
#include "players/mood/PlayerConcerns.h"
#include "players/mood/PlayerHiddenAttributes.h"
#include "players/squad/PlayerSquadStatus.h"

#include <string>
#include <string_view>
#include <vector>

class WorldRow;
struct PlayerContractHelper;

enum class ePlayerStatus { NORMAL, RETIRED, RESPAWNED };
enum class PlayerRatingState { INCREASING, PEAK, DECLINING };
enum class PLAYER_LONGEVITY { GOOD, POOR };
enum class ePlayerWantsTransferReason { NONE, MORE_GAMETIME, BIGGER_CLUB, BETTER_CONTRACT };

struct PlayerData {
    static constexpr int YouthPlayerMaxAge = 22;
    static constexpr int NumPeakYears = 2;
    static constexpr int StartMorale = 5;
    static constexpr int MinRating = 60;

    // What is asked of whole squads and markets stands together at the front: that is quicker
    int PlayerId = 0;
    int Position = 0;     // mask of PLAYER_POS_ bits; a goalkeeper has exactly PLAYER_POS_GK
    byte StartRating = 0; // on the reference date, years ago: his curve begins there
    byte CacheRating = 0; // today's
    byte Potential = 0;
    byte RGYBCode = 0; // chemistry colour, 0 to 3
    short ClubId = 0;
    short LoanParentClubId = 0; // the club that owns him while he is on loan
    short CountryDataID = 0;
    bool InDecline = false;
    bool TransferPlanned = false;
    ePlayerStatus Status = ePlayerStatus::NORMAL;
    ePlayerSquadStatus SquadStatus = ePlayerSquadStatus::None;
    PlayerHiddenAttributes HiddenAttributes;
    PlayerConcernsManager Concerns;
    DateTime DateOfBirth;
    DateTime LastTransferDate;
    DateTime ContractExpiryDate;
    int ContractWage = 0; // a week

    // Who he is
    std::string Forename = "Player";
    std::string Surname;
    std::string PhotoFileName;
    int PreferredPosition = 0; // mask, 0 for none
    byte Description = 0;      // playing style, CONST_POSITION_DESC_...; 0: by his positions
    ::Foot Foot = ::Foot::RIGHT;
    byte Height = 0; // cm
    byte Weight = 0; // kg
    byte GeneratedPotential = 0;
    byte HairColour = 0, HairStyle = 0, SkinColour = 0, FacialHair = 0;
    byte AttributesRankVotes = 0;
    std::string AttributesRank; // a whole number for each attribute, with commas; 1 is his best
    int PlayerDataID = 0;       // the id of name packs

    // His career
    DateTime RespawnDate;     // the minimum date: a player of the world data
    bool IsRespawned = false; // another player has already followed him
    bool PendingTransferExists = false;
    DateTime LastTransferBeforeLoan; // counts again when he is back
    byte SquadNo = 0;                // shirt number, 0 for none
    std::vector<short> PreviousClubs;
    FIELDS(PlayerId, Forename, Surname, CountryDataID, PhotoFileName, Position, PreferredPosition,
           Description, DateOfBirth, Foot, Height, Weight, Potential, GeneratedPotential, RGYBCode,
           HairColour, HairStyle, SkinColour, FacialHair, AttributesRankVotes, AttributesRank, PlayerDataID,
           StartRating STORED_AS(Rating), ClubId, CacheRating, TransferPlanned, ContractExpiryDate,
           ContractWage, SquadStatus, LastTransferDate, RespawnDate, IsRespawned, LoanParentClubId,
           PendingTransferExists, Status, InDecline, SquadNo, PreviousClubs, HiddenAttributes, Concerns,
           LastTransferBeforeLoan)

    PlayerData() = default;
    explicit PlayerData(const WorldRow& row);
    void SetAttributeData(const WorldRow& row);
    void LoadNamePack(const std::string& forename, const std::string& surname, const std::string& photo);

    int GetPosition(bool preferred) const;
    bool IsGoalKeeper() const { return Position == 1; }
    bool GetRetired() const { return Status == ePlayerStatus::RETIRED; }
    bool IsLoanedToClub() const { return LoanParentClubId > 0; }
    short OwnerClubId() const { return IsLoanedToClub() ? LoanParentClubId : ClubId; }
    DateTime JoinedOwner() const { return IsLoanedToClub() ? LastTransferBeforeLoan : LastTransferDate; }
    byte Age() const; // whole years today
    byte Age(DateTime date) const;
    bool IsInjured() const;
    bool IsSuspended(int associationID, int competitionType, int competitionID) const;
    int MatchesBanned(int associationID, int competitionType, int competitionID) const;
    void NotAvailableForMatch(int associationID, int competitionType, int competitionID);
    bool NameContains(std::string_view search) const;
    void CreateNewContract(int wage, DateTime expiry);

    // --- The years of a career (ability/CareerAges.cpp)
    byte GetDescription() const;
    static byte GetPlayerDescriptionFromPosition(int positionMask);
    PLAYER_LONGEVITY GetLongevity() const;
    byte GetPotentialAge() const;
    DateTime GetPotentialDate() const;
    int GetDeclineAge() const;
    byte RetirementAge() const;
    int YearsToRetirement() const;
    bool ReachedPotential() const;

    // --- Rating as a function of the date (ability/PlayerRating.cpp); the minimum date is today
    double GetRatingPrecise(DateTime date, bool getTrainingIncrease) const;
    byte GetRating(DateTime date) const;
    byte GetRatingQuick() const { return CacheRating < MinRating ? MinRating : CacheRating; }
    PlayerRatingState GetRatingState() const;
    double GetDisplayRatingPrecise() const;
    int GetTransferRating() const;
    void GenerateRating(byte maximumPotential);

    // --- His worth, and whether he can be had (contracts/PlayerValue.cpp)
    float GetValue() const;
    double SeasonGameTimePercentage() const;
    double SeasonForm() const;
    float CalculatePlayerSigningFee(short toClubId) const;
    float CalculatePlayerCompensationFee() const;
    bool IsTransferBanned() const;
    bool HasBeenTransferedRecently() const;
    bool IsSuitableForLoan() const;
    bool IsBidable() const;
    bool WillMoveOverseas() const;
    bool willSignforClub(short clubFromId) const;
    void setLastBidDate(DateTime date);

    // --- Contracts (contracts/PlayerContracts.cpp)
    float GetYearsRemainingOnContract() const;
    float GenerateInitialPlayerContractLength(PlayerContractHelper& helper) const;
    float GenerateNewContractLengthForUnmanagedClub(int minimum) const;
    int GenerateNewContractWageForUnmanagedClub(const PlayerContractHelper& helper, float length) const;
    void RenewContractForUnmanagedClub(const PlayerContractHelper& helper);
    bool WillPlayerRenewContract() const;
    void CheckIfContractExpired();

    // --- Mood (mood/PlayerMorale.cpp)
    int CalcMoraleFromConcerns() const;
    void IncrementMoraleBoost(byte amount);
    ePlayerWantsTransferReason GetTransferWantedReason() const;
    bool IsTransferWanted() const { return GetTransferWantedReason() != ePlayerWantsTransferReason::NONE; }
    ePlayerSquadStatus GetWantedSquadStatusForAge() const;
    ePlayerSquadStatus GetExpectedSquadStatusInClubSquad(short clubID) const;
    ePlayerSquadStatus GetExpectedSquadStatusForClub(short clubID) const;
    bool IsPlayerHappyWithReducedSquadStatus(short clubID) const;
};
