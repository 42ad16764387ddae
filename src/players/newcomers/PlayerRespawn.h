// New players for those who retire, and for clubs that run short.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <utility>
#include <vector>

struct PlayerData;

// How many young players of which nationality, position and potential the world had when the career began.
class PlayerRespawnProfile {
  public:
    static constexpr int NumRatingBands = 6; // below 70, 70, 80, 85, 90, 95 and above
    static constexpr int NumPositions = 4;   // keeper, defender, midfielder, forward

    struct PlayerNationalityProfile {
        Dictionary<int, int> nationalityCount; // country id -> players
        std::vector<int> nationalityList;
        FIELDS(nationalityCount, nationalityList)
    };
    struct Countryman {
        std::string forename, surname;
        byte hairColour = 0, hairStyle = 0, skinColour = 1, facialHair = 0;
        FIELDS(forename, surname, hairColour, hairStyle, skinColour, facialHair)
    };
    struct People {
        std::vector<Countryman> players;
        float height = 0; // on average
        FIELDS(players, height)
        void Add(const PlayerData& player);
    };
    template <class Cell>
    using Grid =
        std::array<std::array<std::array<Cell, NumRatingBands>, 3>, NumPositions>; // [position][age][band]
    using Summary = std::array<std::array<int, 2>, NumRatingBands>;                // [band][youth age]

    bool isInitialised = false;
    DateTime lastupdate;
    Summary origsummary{};
    Summary currsummary{};
    Summary diffsummary{}; // players to be made
    Grid<PlayerNationalityProfile> origprofile;
    Grid<PlayerNationalityProfile> currprofile;
    std::vector<int> orderedAssociationIds; // the one with most players first
    int lastassocrespawn = -1;
    std::array<std::array<std::vector<std::pair<int, int>>, NumRatingBands>, NumPositions> nationalitychance;
    Dictionary<int, People> countrymen; // who were there when the career began, by country
    bool knowsCountrymen = false;       // careers from earlier versions don't, or only one man of each
    FIELDS(isInitialised, lastupdate, origsummary, currsummary, diffsummary, origprofile, currprofile,
           orderedAssociationIds, lastassocrespawn, nationalitychance, countrymen, knowsCountrymen)

    void Init();
    void FillRespawnProfile(bool alsoSetStart);
    bool FillSummaryForRequiredRespawns(); // true when any are
    void SetNationalityChance();
    void RememberCountrymen(); // newcomers are called and look like them
};

namespace PlayerRespawn {
constexpr int INSTANT_RESPAWN_AGE = 18;

void Respawn(const std::vector<int>& retiredPlayers); // once a month
std::vector<int> StarsAtTheirPeak(); // whom others follow before they retire, so that there are always some
int RespawnPlayer(int templateID, int age, int nationality,
                  int newID); // -1 takes the next id; 0: none was made
int RespawnYouthPlayerForClub(int templateID, int age, int nationality, byte rating, byte potential,
                              byte colourCode);
int giveRespawnToManagedClub(short clubID, int positionMask);
int giveRespawnToClub(short clubID, int positionMask, int maximumPotential);
bool RespawnPlayerForClub(short clubID, int positionMask);
void AddRespawnPlayerToClub(int playerID, short clubID);
} // namespace PlayerRespawn

// Clubless new players whom clubs may sign.
namespace RespawnPlayerManager {
std::vector<int> PlayersForClub(short clubID); // its compatriots first
} // namespace RespawnPlayerManager
