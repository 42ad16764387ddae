#include "players/Player.h"

#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/Text.h"
#include "development/Training.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/ability/PlayerCurve.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>
#include <stdexcept>

using namespace Constants;

namespace {

bool Named(const PlayerData* player) {
    return player && !(player->Forename.empty() && player->Surname.empty());
}

// Lists of the past name players who are no longer in the world's table.
PlayerData* FindEver(int playerID) {
    PlayerData* player = Player::Find(playerID);
    return player ? player : SQLiteService::GetRetiredPlayer(playerID);
}

// Some have only one name.
std::string Joined(const std::string& forename, const char* between, const std::string& surname) {
    return forename.empty() || surname.empty() ? forename + surname : forename + between + surname;
}
std::string WithInitial(const PlayerData& player) {
    if (player.Surname.empty()) return player.Forename;
    return Joined(FirstLetters(player.Forename, 1), ". ", player.Surname);
}

} // namespace

PlayerData& Player::Get(int playerID) {
    if (PlayerData* player = FindEver(playerID)) return *player;
    throw std::out_of_range("no player " + std::to_string(playerID));
}
PlayerData* Player::Find(int playerID) {
    return Game::instance->g_PlayerData.find(playerID);
}
std::vector<PlayerData*> Player::GetAll(const std::vector<int>& playerIDs) {
    std::vector<PlayerData*> players;
    players.reserve(playerIDs.size());
    for (int id : playerIDs) players.push_back(&Get(id));
    return players;
}

// --- Who he is

std::string Player::GetName(int playerID, bool longName) {
    if (!longName) return GetShortName(playerID);
    const PlayerData* player = FindEver(playerID);
    return Named(player) ? Joined(player->Forename, " ", player->Surname) : std::to_string(playerID);
}

std::string Player::GetName(int playerID, int maxLength) {
    const PlayerData* player = FindEver(playerID);
    if (!Named(player)) return std::to_string(playerID);
    return Shorten(WithInitial(*player), maxLength);
}

std::string Player::GetShortName(int playerID) {
    if (playerID < 1) return "";
    const PlayerData* player = FindEver(playerID);
    return Named(player) ? WithInitial(*player) : std::to_string(playerID);
}

// A stranger gets his initial, too, when one would take him for one of the user's own men.
std::string Player::GetSurname(int playerID, bool checkDuplicate) {
    if (playerID < 1) return "";
    const PlayerData* player = FindEver(playerID);
    if (!player || player->Surname.empty()) return GetShortName(playerID);
    const auto isSharedIn = [&](short club) {
        return std::ranges::any_of(PlayerSquad::AllPlayers(club), [&](int other) {
            return other != playerID && Get(other).Surname == player->Surname;
        });
    };
    const bool isShared =
        checkDuplicate && (isSharedIn(player->ClubId) || isSharedIn(Game::GetCurrentUserClubID()));
    return isShared ? GetShortName(playerID) : player->Surname;
}

short Player::GetCountryDataID(int playerID) {
    return Get(playerID).CountryDataID;
}
byte Player::GetAge(int playerID) {
    return Get(playerID).Age();
}
byte Player::GetAge(int playerID, DateTime date) {
    return Get(playerID).Age(date);
}

int Player::GetPosition(int playerID, bool preferred) {
    return Get(playerID).GetPosition(preferred);
}

int Player::GetGenericPositionMask(int position) {
    if (position & PLAYER_POS_GK) return PLAYER_POS_GK;
    if (position & PLAYER_POS_D) return PLAYER_POS_D;
    return position & PLAYER_POS_ANY_MID ? PLAYER_POS_ANY_MID : PLAYER_POS_F;
}

int Player::GetRandomPosition() {
    static constexpr int lines[] = {PLAYER_POS_GK, PLAYER_POS_D, PLAYER_POS_M, PLAYER_POS_F};
    return lines[Game::instance->Random.GetRand(4)];
}

int Player::PrimaryRole(int playerID) {
    switch (Get(playerID).Position) {
    case PLAYER_POS_GK:
        return CONST_BASIC_POSITION_KEEPER;
    case PLAYER_POS_DL:
    case PLAYER_POS_DC:
    case PLAYER_POS_DR:
    case PLAYER_POS_D:
    case PLAYER_POS_DML:
    case PLAYER_POS_DMR:
    case PLAYER_POS_ANY_DEF:
        return CONST_BASIC_POSITION_DEFENDER;
    case PLAYER_POS_AML:
    case PLAYER_POS_AMC:
    case PLAYER_POS_AMR:
    case PLAYER_POS_AM:
    case PLAYER_POS_FL:
    case PLAYER_POS_FC:
    case PLAYER_POS_FR:
    case PLAYER_POS_F:
        return CONST_BASIC_POSITION_FORWARD;
    default:
        return CONST_BASIC_POSITION_MIDFIELDER;
    }
}

byte Player::GetDescription(int playerID) {
    return Get(playerID).GetDescription();
}
Colour Player::GetPositionColour(int playerID) {
    return Helpers::GetPositionColour(GetPosition(playerID, true));
}
byte Player::GetRGYBCode(int playerID) {
    return Get(playerID).RGYBCode;
}

// --- Where he plays

short Player::GetClubID(int playerID) {
    const PlayerData* player = Find(playerID);
    return player ? player->ClubId : 0;
}
short Player::GetClubIDLoanParent(int playerID) {
    const PlayerData& player = Get(playerID);
    return player.IsLoanedToClub() ? player.LoanParentClubId : -1;
}
int Player::GetAssociationID(int playerID) {
    return Club::GetAssociationID(GetClubID(playerID));
}
int Player::GetLeagueDataId(int playerID) {
    return Club::GetLeagueDataId(GetClubID(playerID));
}
byte Player::GetSquadNo(int playerID) {
    return Get(playerID).SquadNo;
}
ePlayerSquadStatus Player::GetSquadStatus(int playerID) {
    return Get(playerID).SquadStatus;
}
void Player::SetSquadStatus(int playerID, ePlayerSquadStatus status) {
    Get(playerID).SquadStatus = status;
}

bool Player::GetFirstTeam(int playerID) {
    const short club = GetClubID(playerID);
    if (club == Game::GetCurrentUserClubID()) {
        const PlayerStatusInfo* status = GetStatus(playerID);
        return status && status->firstTeam;
    }
    const PlayerSquad* squad = Club::GetPlayers(club);
    const int place = squad ? squad->IndexOf(playerID) : -1;
    if (place < 0) return false;
    const int rating = Get(playerID).CacheRating;
    int better = 0; // of equal ones, those who stand before him
    for (int i = 0; i < std::ssize(squad->players); ++i)
        better += Get(squad->players[i]).CacheRating >= (i < place ? rating : rating + 1);
    return better < CONST_NUM_FIRST_TEAM_PLAYERS;
}

// --- How good he is

byte Player::GetRating(int playerID, DateTime date) {
    return Get(playerID).GetRating(date);
}
double Player::GetRatingPrecise(int playerID, DateTime date, bool getTrainingIncrease) {
    return Get(playerID).GetRatingPrecise(date, getTrainingIncrease);
}
byte Player::GetRatingQuick(int playerID) {
    return Get(playerID).GetRatingQuick();
}

byte Player::GetRatingInClub(int playerID) {
    const PlayerSquad* squad = Club::GetPlayers(GetClubID(playerID));
    if (!squad || squad->IndexOf(playerID) < 0) return 0;
    const int rating = GetRating(playerID);
    const std::string& surname = Get(playerID).Surname;
    return static_cast<byte>(std::ranges::count_if(squad->players, [&](int other) {
        const int otherRating = GetRating(other);
        return otherRating > rating || (otherRating == rating && Get(other).Surname < surname);
    }));
}

int Player::GetDisplayRating(int playerID) {
    return static_cast<int>(Attributes::GetOverallRating(playerID));
}

float Player::GetDisplayRatingByDate(int playerID, DateTime date) {
    return Attributes::GetOverallRating(playerID, date);
}

PlayerRatingState Player::GetRatingState(int playerID) {
    return Get(playerID).GetRatingState();
}
DateTime Player::GetPotentialDate(int playerID) {
    return Get(playerID).GetPotentialDate();
}

double Player::GetDisplayRatingPrecise(int playerID) {
    return Get(playerID).GetDisplayRatingPrecise();
}

bool Player::GetInDecline(int playerID) {
    const PlayerData& player = Get(playerID);
    if (player.InDecline) return true;
    const int age = player.Age();
    return age >= PlayerCurve::EarliestDecline && age >= player.GetDeclineAge()
           && player.GetRating({}) < player.Potential;
}

bool Player::InDeclineAccurate(int playerID) {
    const PlayerData& player = Get(playerID);
    return player.InDecline || player.GetPotentialDate() < Game::instance->CurrentDate;
}

int Player::YearsToRetirement(int playerID) {
    return Get(playerID).YearsToRetirement();
}

bool Player::IsRetired(int playerID) {
    const PlayerData* player = Find(playerID);
    return !player || player->GetRetired();
}

bool Player::IsRetiring(int playerID) {
    const PlayerStatusInfo* status = GetStatus(playerID);
    return status && status->retirementWarned;
}

bool Player::HasPlayerRatingIncreasedRecently(int playerID) {
    const DateTime* improved = Game::instance->g_trainingManager->ImprovedPlayers.find(playerID);
    return improved && *improved > Game::instance->CurrentDate.addMonths(-1);
}
