// The condition of one player of the user's club; players of other clubs have none.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"
#include "players/mood/PlayerPromises.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "players/squad/PlayerSquadStatus.h"

struct PlayerStatusInfo {
    byte shirtNum = 0;
    byte fitness = 100;
    // Two morales, both 1 to 10. This base morale moves with results and talks, and counts on the pitch. What
    // screens show, Player::GetMorale, comes from his concerns and the boost below.
    byte morale = 4;
    byte moraleBoost = 0;
    DateTime moraleBoostDate;
    bool firstTeam = false;
    bool retirementWarned = false;
    DateTime lastBidDate;
    bool IsInstantPurchase = false; // bought with credits
    bool ForSaleAsAsked = false;    // he wanted to leave when he was put up
    byte moraleOnOffer = 0;         // of the base morale: what it cost him to be offered to other clubs
    PlayerTeamCohesion Cohesion;
    PlayerConcernsManagedClub Concerns;
    ePlayerSquadStatus ExpectedSquadStatus = ePlayerSquadStatus::None;
    byte NumberBeforeLoan = 0; // is his again when nobody else wears it
    FIELDS(shirtNum, fitness, morale, moraleBoost, moraleBoostDate, firstTeam, retirementWarned, lastBidDate,
           IsInstantPurchase, ForSaleAsAsked STORED_AS(MayLeave), moraleOnOffer, Cohesion, Concerns,
           ExpectedSquadStatus, NumberBeforeLoan)

    // Makes or refreshes a player's record; shirt number 0 chooses one.
    static void Init(Dictionary<int, PlayerStatusInfo>& playerStatus, int playerid, byte shirtnum,
                     bool isTransfer);
    void reduceFitnessForInjury(int length);
};
