// Every question about a player by his id. The id must be in the world's table unless a comment says
// otherwise.
#pragma once

#include "core/Colour.h"
#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "game/FixtureRef.h"

#include <string>
#include <vector>

struct PlayerData;
struct PlayerStatusInfo;
struct PlayerTeamCohesion;
class PlayerConcernsPromiseManager;
enum class PlayerConcernSummary;
enum class PlayerRatingState;
enum class ePlayerSquadStatus;
enum class eBidStatus;

// The factors that stay the same while many contracts of one league and club are made.
struct PlayerContractHelper {
    static constexpr int MaxOneYearContractsPerClub = 3;

    byte teamOneYearContractCount = 0;
    double leagueRatingMultiplier = 0;
    byte leagueStartMonth = 0;
    bool isPlayableLeague = false;
    double teamRatingMultiplier = 0;
    byte teamAverageRating = 0;

    void SetupLeague(int leagueId, double leagueRatingMultiplier, byte leagueStartMonth);
    void SetupClub(double teamRatingMultiplier, byte teamAverageRating);
};

// What a list says about a player in three letters: injured, suspended, on offer ...
struct PlayerInfo {
    std::string text; // empty: nothing to tell
    Colour colour;
};

namespace Player {
constexpr int PLAYER_TRANSFER_BAN_DAYS = 274;
constexpr int MaxContractLength = 5; // years
constexpr int MaxContractLengthOver32 = 3;

PlayerData& Get(int playerID);  // the record; throws for an unknown id
PlayerData* Find(int playerID); // or null
// For squads at which nobody has looked for long: to fetch them at once takes less than each player in turn.
std::vector<PlayerData*> GetAll(const std::vector<int>& playerIDs);

// --- Who he is (Player.cpp); without a name he is called by his id.
std::string GetName(int playerID, bool longName = false);          // "J. Smith", or "John Smith"
std::string GetName(int playerID, int maxLength);                  // "J. Smith", cut to this length
std::string GetShortName(int playerID);                            // "J. Smith"
std::string GetSurname(int playerID, bool checkDuplicate = false); // with the initial when two share it
short GetCountryDataID(int playerID);
byte GetAge(int playerID);
byte GetAge(int playerID, DateTime date);
int GetPosition(int playerID, bool preferred = false); // mask
int GetGenericPositionMask(int position);
int GetRandomPosition(); // a line
int PrimaryRole(int playerID);
byte GetDescription(int playerID);
Colour GetPositionColour(int playerID);
byte GetRGYBCode(int playerID);

// --- Where he plays (Player.cpp)
short GetClubID(int playerID);           // 0 for an unknown id
short GetClubIDLoanParent(int playerID); // -1 when he isn't on loan
int GetAssociationID(int playerID);
int GetLeagueDataId(int playerID);
byte GetSquadNo(int playerID);
ePlayerSquadStatus GetSquadStatus(int playerID);
void SetSquadStatus(int playerID, ePlayerSquadStatus status);
bool GetFirstTeam(int playerID);

// --- How good he is (Player.cpp); the minimum date is today
byte GetRating(int playerID, DateTime date = {});
double GetRatingPrecise(int playerID, DateTime date, bool getTrainingIncrease);
byte GetRatingQuick(int playerID); // the cached rating, at least 60
byte GetRatingInClub(int playerID);
int GetDisplayRating(int playerID); // on the scale that is shown
float GetDisplayRatingByDate(int playerID, DateTime date);
double GetDisplayRatingPrecise(int playerID);
PlayerRatingState GetRatingState(int playerID);
DateTime GetPotentialDate(int playerID);
bool GetInDecline(int playerID);
bool InDeclineAccurate(int playerID);
int YearsToRetirement(int playerID);
bool IsRetired(int playerID); // true for an unknown id
bool IsRetiring(int playerID);
bool HasPlayerRatingIncreasedRecently(int playerID);

// --- Condition: fitness, injuries, bans, rest (condition/PlayerCondition.cpp)
PlayerStatusInfo* GetStatus(int playerID);         // of the user's players, else null
PlayerTeamCohesion& GetTeamCohesion(int playerID); // of the user's players only
PlayerConcernsPromiseManager* GetPromiseManager(int playerID);
byte GetFitness(int playerID);
byte CalcFitness(int playerID);
bool IsNotMatchFit(int playerID);
bool NotPlayedInLastFourMatches(int playerID);
bool IsInjured(int playerID);
bool GetsHurt(int playerID); // when chance has picked him: who is fresh is often spared
bool WasInjured(int playerID, DateTime date);
std::string getInjuryName(int playerID);
DateTime getInjuryReturnDate(int playerID);
double getInjuryDaysLeft(int playerID);
bool IsDaysInjuredGreaterThan(int playerID, int days);
bool IsSuspended(int playerID, int assocID, int competitionType, int competitionID);
bool CanPlay(int playerID, FixtureRef match); // neither injured nor banned; without a match only the former
int getSuspendedNumGames(int playerID, int assocID, int competitionType, int competitionID);
int GetBanForNextMatch(int playerID, short clubID); // matches; 0 when he may play in that club's next one
// Player id -> the matches that he sits out; null where nobody is banned.
Dictionary<int, int>* GetBans(int assocID, int competitionType, int competitionID);
bool IsResting(int playerID);
DateTime GetRestReturnDate(int playerID);
void ReturnFromRest(int playerID);

// --- What lists say about him (PlayerInfo.cpp)
PlayerInfo GetPlayerInfoString(int playerID, short clubID); // with an eye to the club's next match

// --- Mood (mood/PlayerMorale.cpp)
byte GetMorale(int playerID); // 1 to 10, from his concerns: the one that is shown
byte CalcMorale(int playerID);
void ChangeBaseMorale(int playerID, int amount); // of the user's players: the one that counts on the pitch
void SetBaseMorale(int playerID, int morale);
void OfferLowersMorale(int playerID, int amount); // until the user offers him to nobody any more
bool IsPlayerMoralCapped(int playerID);
std::string GetMoraleName(int morale);
bool HasGameTimeConcerns(int playerID);
int GetDesiredClubAverageRatingDiff(int playerID, short clubID); // above 0: the club is better than he asks
PlayerConcernSummary IsHappyWithClubStatus(int playerID, short clubID);
bool WillAcceptSquadStatus(const PlayerData& player, ePlayerSquadStatus status, short clubID);

// --- Concerns (mood/PlayerConcerns.cpp)
bool HasConcern(int playerID);
void ResetConcerns(int playerID);

// --- Contracts and wages (contracts/PlayerContracts.cpp)
int GetWages(int playerID); // a week
DateTime GetContractExpiryDate(int playerID);
double GetDaysRemainingOnContract(int playerID);
byte GetYearsLeftOnContract(int playerID);
double GetPlayerBasicValue(double playerRating, bool isPeaked, double playerPotential);
double GetPlayerSquadRoleMultiplier(double playerRating, double teamRating);
double GetTeamRatingMultiplier(double teamRating);
double GetLeagueRatingMultiplier(double leagueRating);
double GetContractLengthMultiplier(int contractLength);
int GenerateNewContractWages(double value, double squadRoleMultiplier, double teamRatingMultiplier,
                             double divisionRatingMultiplier, double contractLengthMultiplier);
int GenerateNewContractWages(int playerID, short clubIdFrom, int contractLength);
int GenerateInitialPlayerContractWage(const PlayerData& player, const PlayerContractHelper& helper,
                                      int contractLength);
int GetMaximumContractOfferLength(int playerID);
int GetMinimumContractOfferLength(int playerID);
float CalculateExpectedNewContractLength(int playerID);
bool CanExtendContract(int playerID);
DateTime GetNextContractExpiryDate(int leagueId);
DateTime ConvertContractYearsToDate(int numYears, int leagueId);
DateTime ConvertContractYearsToDate(int numYears, int leagueId, DateTime arrival); // of who comes later
DateTime GetNextContractExpiryWarningDate();
double GetRequestedWageMultiplier(const PlayerData& player);
bool WillPlayerRenewContract(int playerID);

// --- What he is worth (contracts/PlayerValue.cpp)
float GetValue(int playerID);
std::vector<int> MostValuableFirst(const std::vector<int>& players);
float CalculatePlayerSigningFee(int playerID, short toClubId);
float CalculatePlayerCompensationFee(int playerID);
float CalculateTotalSigningFee(int playerID, short toClubId);
bool IsTransferBanned(int playerID);

// --- Who wants whom (contracts/PlayerTransferWishes.cpp)
bool IsOnTransferList(int playerID);
bool IsOnLoanList(int playerID);
bool AddToTransferList(int playerID); // false when he is already listed
void AddToShortList(int playerID);
void RemoveFromShortList(int playerID);
bool IsOnShortList(int playerID);
int ratingForClub(int playerID, short biddingClubID); // 45 acceptable, 40 borderline, 0 not
int ratingForClub(int playerID, short biddingClubID, int biddersAverageRating); // for many players
bool decidesTransfer(int playerID, short clubFromId);
bool canGoToUser(int playerID);                         // if their clubs agree about the price
bool canGoToUser(int playerID, int usersAverageRating); // for many players
std::vector<short> getInterestedUnmanagedClubsForPlayer(int playerID, short clubID,
                                                        std::vector<short> partnerClubs);
std::vector<short> getInterestedUnmanagedClubsLoanPlayer(int playerID, short clubID,
                                                         std::vector<short> partnerClubs);
bool IsSuitableBigPlayer(int playerID);
bool IsEligibleForTransferBids(int playerID);
bool PlayerBidAllowed(int playerID, bool ignoreTransferBan);     // says why not
void RejectTransferOffer(int playerID, eBidStatus rejectReason); // may cost him some morale

// --- His place in the squad (squad/PlayerPlacement.cpp)
// Chooses a shirt number, 0 when none suits. From the club's own free numbers it is also taken out.
byte SetSquadNo(int playerID, std::vector<byte>* availableNo = nullptr);
bool SetFirstTeam(int playerID);
bool SetReserveTeam(int playerID, int replacementID);
void MoveToFirstTeamNewPlayer(int playerID);
bool MoveToReserveTeamNewPlayer(int playerID, bool showToast, int replacementID);
void RemoveInvalidPlayersFromLineup(int playerID, bool createMsg);
void ReleasePlayer(int playerID); // asks the user first
void ReleasePlayerConfirmed(int playerID);
double GetReleaseCompensationAmount(int playerID);
void Retire(int playerID);

// --- Signing with credits (contracts/PlayerSigning.cpp)
int GetCreditPlayerValue(float value);
void SignPlayer(int playerID, bool discount);
} // namespace Player
