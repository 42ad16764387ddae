// When the clubs of the world look into their players' concerns: a queue of clubs for each matter, worked off
// a few clubs a day.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "players/mood/PlayerConcerns.h"

#include <vector>

struct ConcernsQueueJob {
    short ClubID = 0;
    DateTime RunDate; // the minimum date: at once
    FIELDS(ClubID, RunDate)
};

struct ConcernsTrigger {
    DateTime dateLastTriggered;
    int queueDailyProcessNum = 0;
    std::vector<short> clubIdQueue;
    std::vector<ConcernsQueueJob> clubIdPriorityQueue;
    FIELDS(dateLastTriggered, queueDailyProcessNum, clubIdQueue, clubIdPriorityQueue)
};

class PlayerConcernsScheduler {
  public:
    Dictionary<ConcernType, ConcernsTrigger> triggers = {
        // in the order in which they are processed
        {ConcernType::SquadStatus, {}},  {ConcernType::GameTime, {}},     {ConcernType::ClubStatus, {}},
        {ConcernType::ContractWage, {}}, {ConcernType::ClubResults, {}},  {ConcernType::PlayerForm, {}},
        {ConcernType::ColourCode, {}},   {ConcernType::PlayerPromise, {}}};
    FIELDS(triggers)

    void Process(); // once a day
    void ForceConcernCheckForClubs(ConcernType type, const std::vector<short>& clubIDs);
    void ForceFullConcernsCheckNow(ConcernType type);
    void AddToPriorityQueue(ConcernType type, short clubID, DateTime runDate = {});
    void AddToPriorityQueue(ConcernType type, const std::vector<short>& clubIDs, DateTime runDate = {});
};
