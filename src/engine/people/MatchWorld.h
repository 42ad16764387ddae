// What the figures and the ball need to know of the match in which they are. The match itself adds sides,
// rules and history; a test gets by with this.
#pragma once

#include "engine/ball/cBall.h"
#include "engine/cRand.h"
#include "engine/timeline/EngineClock.h"
#include "engine/timeline/cUpdater.h"

#include <vector>

class cPerson;
class cTeam;

class MatchWorld : public EngineClock {
  public:
    float time = 0;          // start of the state of play that is being generated
    float nextStateTime = 0; // its end
    cRand rand;
    std::vector<cPerson*>
        persons; // everybody on the pitch, in the order of their making; each enters himself
    cUpdater updater{*this};
    cBall ball{*this};

    MatchWorld() = default;
    MatchWorld(const MatchWorld&) = delete; // its people know where it is
    virtual ~MatchWorld() = default;

    virtual void generateState() = 0; // the next state of play; moves `nextStateTime` on
    virtual cTeam* homeTeam() = 0;
};
