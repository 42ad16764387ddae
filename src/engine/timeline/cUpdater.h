// What happens next in a match: the next state of play, or a figure that asked to be woken. Events are taken
// in the order of their time; those done are kept, so that the queue can be put back to an earlier moment.
#pragma once

#include <vector>

class MatchWorld;
class cPerson;

enum class eventStates { NONE, CIRCLE_TEST, RUN };

struct cEvent {
    enum Type { NONE, MATCH, PERSON, BALL };

    float time = 0;         // when it is due
    float creationTime = 0; // by the engine clock
    Type type = NONE;
    cPerson* person = nullptr;
    eventStates state = eventStates::NONE;
};
using cPersonEvent = cEvent;

class cUpdater {
  public:
    explicit cUpdater(MatchWorld& match) : match(match) {}

    void add(float time, cEvent::Type type, cPerson* person = nullptr, eventStates state = eventStates::NONE);
    float nextEventTime() const; // infinite when nothing is pending

    // Runs the next event if it is due by then, and tells which kind it was; NONE when there was none
    cEvent::Type updateOne(float time);
    // Without a person: of everybody
    bool removeType(cEvent::Type type, const cPerson* person = nullptr);
    // Back to what was pending at that time; returns how many events that are
    int rollback(float time);

  private:
    MatchWorld& match;
    std::vector<cEvent> events;    // latest first, so that the next one is taken from the end
    std::vector<cEvent> oldEvents; // in the order in which they ran

    void insert(const cEvent& event);
    void run(const cEvent& event);
};
