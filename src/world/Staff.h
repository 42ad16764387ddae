// Coaches, scouts, physios and assistants, and the market on which clubs take them from each other.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

struct TransferBid;

class Staff {
  public:
    enum Types { TYPE_ALL = -1, ASSISTANT_MANAGER, COACH, SCOUT, PHYSIO };
    enum Attributes {
        DEFENSIVE_COACHING,
        ATTACKING_COACHING,
        TECHNICAL_COACHING,
        PHYSICAL_COACHING,
        FITNESS_COACHING,
        SETPIECE_COACHING,
        GOALKEEPER_COACHING,
        JUDGING_PLAYER_ABILITY,
        JUDGING_PLAYER_POTENTIAL,
        PHYSIOTHERAPY,
        NUM_STAFF_ATTRIBUTES
    };
    static constexpr int MAX_COACHES = 7, MIN_COACHES = 1;
    static constexpr int MAX_SCOUTS = 10, MIN_SCOUTS = 1;
    static constexpr int MAX_PHYSIOS = 1, MIN_PHYSIOS = 1;

    int Type = ASSISTANT_MANAGER;
    int CountryDataID = 0;
    int Rating = 0; // 0 to 10
    short ClubID = 0;
    FIELDS(Type, CountryDataID, Rating, ClubID)

    // By staff id; an unknown id gives 0.
    static bool Exists(int staffID);
    static int GetType(int staffID);
    static int GetCountryDataID(int staffID);
    static int GetRating(int staffID);
    static short GetClubID(int staffID);
    static void SetClubID(int staffID, short clubID);

    static void GenerateStaff(); // of the user's club, in a new career
    static void GenerateStaffForClub(short clubID);
    static int GetWages(int staffID, int clubID); // a week; club -1 is his own
    static int CalcWages(int staffID, int clubID);
    static int CalculateCompensationFee(int staffID);

    // The market
    static bool ProcessTransfers(); // once a day; true when the user has got a message
    static bool MakeTransferBid(short clubID, int staffID);
    static bool ValidateTransferBid(short clubID, int staffID);    // room for another one of his type
    static TransferBid* GetTransferBid(short clubID, int staffID); // the club's open bid, or null
    static void BidConfirmed(int staffID, short clubID);           // the user agrees
    static bool WithdrawTransferBid(short clubID, int staffID);
    static void CompleteTransferToClub(int staffID, short clubID);
    static bool HappyAtCurrentClub(int staffID, short clubID);
    static bool WillMoveCountry(int staffID, short clubID, short biddingClubID);
    static bool ReleaseStaff(short clubID, int staffID);
};
