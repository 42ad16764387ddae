// The one ball of a match: its flights, each in force from its kick until the next one's. Who holds the ball
// carries it.
#pragma once

#include "engine/ball/p3d.h"

#include <array>
#include <vector>

class MatchWorld;
class cPerson;
class cPlayer;

class cBall {
  public:
    static constexpr int POS_LIST_SIZE = 600;

    p3d currentP3d;            // the last kick
    float kickTime = 0;        // match time of it
    cPerson* player = nullptr; // who holds the ball from the next kick on
    v3d startPosition;         // at the start and at the end of the state that is being generated
    v3d stateEndPosition;
    v3d currentPos; // in the picture

    std::array<v3d, POS_LIST_SIZE> posList; // samples of the flight that somebody thinks about
    int posListLength = 0;

    explicit cBall(MatchWorld& match);

    void initState() { move({}); }
    void move(const v3d& pos); // rests there from now on
    void stop();               // rests on the grass below
    void kick(p3d flight, bool checkGoal, bool checkSides);
    void kickP3d(const v3d& pos, const v3d& vel, bool checkGoal, bool checkSides);
    void setPlayer(cPerson* holder) { player = holder; }

    // Offsets from the engine clock; those that say so take engine time
    v3d getPosition(float time) const;
    v3d getVelocity(float time) const;
    v3d getPositionAbs(float engineTime) const;
    cPlayer* getPlayer(float time) const;
    cPlayer* getPlayerAbs(float engineTime) const;
    float maxHeight(float time) const { return currentP3d.maxHeight(time); }

    bool chopStart(float engineTime); // forgets flights that ended before; true when there was one
    void chopEnd(float engineTime);   // forgets kicks after it

  private:
    MatchWorld& match;
    std::vector<p3d> sections; // by the time of their kick

    const p3d& findSection(float engineTime) const;
};
