#include "players/mood/PlayerConcernsScheduler.h"

#include "competitions/Season.h"
#include "core/InOrder.h"
#include "game/Game.h"
#include "players/mood/ConcernChecks.h"
#include "world/ClubList.h"

#include <algorithm>
#include <limits>

namespace {

using Clubs = std::vector<short>;

constexpr int Never = std::numeric_limits<int>::max();

// How often all clubs look into a matter, and over how many days they are spread; 0 is at once.
struct Cycle {
    ConcernType type;
    int everyDays;
    int spreadDays;
    bool firstAtOnce; // nobody has an opinion yet
    Clubs (*clubs)();
};

Clubs UsersClub() {
    return {Game::GetCurrentUserClubID()};
}
Clubs OtherSelectedClubs() {
    Clubs clubs = ClubList::BuildSelectedCountriesClubList();
    std::erase(clubs, Game::GetCurrentUserClubID());
    return clubs;
}

const Cycle& CycleOf(ConcernType type) {
    using enum ConcernType;
    static constexpr Cycle cycles[] = {
        {SquadStatus, 30, 0, true, ClubList::BuildGlobalPlayableClubList},
        {GameTime, Never, 0, false, UsersClub},
        {ContractWage, 365, 365, false, ClubList::BuildGlobalPlayableClubList},
        {ClubStatus, 30, 30, true, ClubList::BuildGlobalPlayableClubList},
        {ClubResults, 7, 7, false, ClubList::BuildSelectedCountriesClubList},
        {PlayerForm, Never, 0, false, OtherSelectedClubs},
        {ColourCode, 365, 365, true, ClubList::BuildGlobalPlayableClubList},
        {PlayerPromise, 0, 0, false, UsersClub},
    };
    static_assert(InOrder(cycles, &Cycle::type));
    return cycles[static_cast<int>(type)];
}

bool IsDue(ConcernType type, const ConcernsTrigger& trigger) {
    const int every = CycleOf(type).everyDays;
    if (every == Never) return false;
    if (type == ConcernType::SquadStatus && Season::IsFirstDayOfNewSeason()) return true;
    if (type == ConcernType::ClubResults && !Season::HasRemainingFixturesThisSeason()) return false;
    return (Game::instance->CurrentDate - trigger.dateLastTriggered).days() >= every;
}

void StartCycle(ConcernType type, ConcernsTrigger& trigger) {
    const Cycle& cycle = CycleOf(type);
    Clubs& queue = trigger.clubIdQueue;
    const Clubs waiting = queue; // mostly none
    for (short club : cycle.clubs()) {
        if (!std::ranges::count(waiting, club)) queue.push_back(club);
    }
    Shuffle(queue, Game::instance->Random);
    const bool atOnce = cycle.firstAtOnce && trigger.dateLastTriggered == DateTime::min();
    const int days = atOnce || cycle.spreadDays == 0 ? 1 : cycle.spreadDays;
    trigger.queueDailyProcessNum = (static_cast<int>(queue.size()) + days - 1) / days;
    trigger.dateLastTriggered = Game::instance->CurrentDate;
}

void WorkOff(ConcernType type, ConcernsTrigger& trigger) {
    const std::size_t count = std::min<std::size_t>(trigger.queueDailyProcessNum, trigger.clubIdQueue.size());
    const Clubs today(trigger.clubIdQueue.begin(), trigger.clubIdQueue.begin() + count);
    trigger.clubIdQueue.erase(trigger.clubIdQueue.begin(), trigger.clubIdQueue.begin() + count);
    for (short club : today) ConcernChecks::RunForClub(type, club);
}

void WorkOffPriorities(ConcernType type, ConcernsTrigger& trigger) {
    const DateTime today = Game::instance->CurrentDate.date();
    Clubs due;
    std::erase_if(trigger.clubIdPriorityQueue, [&](const ConcernsQueueJob& job) {
        if (job.RunDate > today) return false;
        due.push_back(job.ClubID);
        return true;
    });
    for (short club : due) ConcernChecks::RunForClub(type, club);
}

} // namespace

void PlayerConcernsScheduler::Process() {
    for (auto& [type, trigger] : triggers) {
        if (IsDue(type, trigger)) StartCycle(type, trigger);
    }
    for (auto& [type, trigger] : triggers) {
        WorkOffPriorities(type, trigger);
        WorkOff(type, trigger);
    }
}

void PlayerConcernsScheduler::ForceConcernCheckForClubs(ConcernType type, const std::vector<short>& clubIDs) {
    for (short club : clubIDs) ConcernChecks::RunForClub(type, club);
}

void PlayerConcernsScheduler::ForceFullConcernsCheckNow(ConcernType type) {
    ConcernsTrigger& trigger = triggers.at(type);
    StartCycle(type, trigger);
    trigger.queueDailyProcessNum = static_cast<int>(trigger.clubIdQueue.size());
    WorkOff(type, trigger);
}

void PlayerConcernsScheduler::AddToPriorityQueue(ConcernType type, short clubID, DateTime runDate) {
    ConcernsTrigger& trigger = triggers.at(type);
    const DateTime day = runDate.date();
    const bool planned = std::ranges::any_of(trigger.clubIdPriorityQueue, [&](const ConcernsQueueJob& job) {
        return job.ClubID == clubID && job.RunDate == day;
    });
    if (planned) return;
    trigger.clubIdPriorityQueue.push_back({clubID, day});
    std::erase(trigger.clubIdQueue, clubID);
}

void PlayerConcernsScheduler::AddToPriorityQueue(ConcernType type, const std::vector<short>& clubIDs,
                                                 DateTime runDate) {
    for (short club : clubIDs) AddToPriorityQueue(type, club, runDate);
}
