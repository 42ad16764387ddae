#include "engine/timeline/cUpdater.h"

#include "engine/people/MatchWorld.h"
#include "engine/people/cPerson.h"

#include <algorithm>
#include <limits>

namespace {

constexpr int KEPT = 4096; // events that were done: some minutes of them

} // namespace

void cUpdater::add(float time, cEvent::Type type, cPerson* person, eventStates state) {
    insert({time, match.simTime, type, person, state});
}

// One that is due with the next event overtakes it, otherwise it waits behind those of its time.
void cUpdater::insert(const cEvent& event) {
    auto place = events.end();
    if (!events.empty() && event.time > events.back().time) {
        place = std::find_if(events.begin(), events.end(),
                             [&](const cEvent& other) { return other.time <= event.time; });
    }
    events.insert(place, event);
}

float cUpdater::nextEventTime() const {
    return events.empty() ? std::numeric_limits<float>::infinity() : events.back().time;
}

cEvent::Type cUpdater::updateOne(float time) {
    if (nextEventTime() > time) return cEvent::NONE;
    const cEvent event = events.back();
    events.pop_back();
    if (oldEvents.size() >= 2 * KEPT) oldEvents.erase(oldEvents.begin(), oldEvents.end() - KEPT);
    oldEvents.push_back(event);
    run(event);
    return event.type;
}

void cUpdater::run(const cEvent& event) {
    if (event.type == cEvent::MATCH) {
        match.generateState();
        add(match.nextStateTime, cEvent::MATCH);
    } else if (event.person) {
        match.simTime = event.time;
        event.person->update(event.time, event);
    }
}

bool cUpdater::removeType(cEvent::Type type, const cPerson* person) {
    return std::erase_if(
               events,
               [&](const cEvent& event) { return event.type == type && (!person || event.person == person); })
           > 0;
}

int cUpdater::rollback(float time) {
    auto stands = [&](const cEvent& event) { return event.creationTime <= time && event.time > time; };
    std::vector<cEvent> pending;
    std::copy_if(oldEvents.rbegin(), oldEvents.rend(), std::back_inserter(pending), stands);
    std::copy_if(events.begin(), events.end(), std::back_inserter(pending), stands);
    std::stable_sort(pending.begin(), pending.end(),
                     [](const cEvent& a, const cEvent& b) { return a.time > b.time; });
    events = std::move(pending);
    std::erase_if(oldEvents, [&](const cEvent& event) { return event.time >= time; });
    return static_cast<int>(events.size());
}
