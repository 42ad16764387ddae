// Everybody on the pitch: players, referee, linesmen, physio and medics. A person has a plan for the state of
// play that is being generated (run, rot), and a track through the whole match (newRun, newRot).
#pragma once

#include "engine/people/cNewRot.h"
#include "engine/people/cNewRun.h"
#include "engine/people/cPlayerCollision.h"
#include "engine/pitch/cPitch.h"
#include "engine/timeline/cMatchList.h"
#include "engine/timeline/cUpdater.h"

#include <optional>
#include <string_view>

class MatchWorld;
class cPlayer;
class cTeam;

// What keeps somebody from following his side
enum class indyTypes { NONE, SLIDING, DIVING, THROWIN, PASSING, FALLING, OCCUPIED, INJURED };
enum class alerts { NONE, BALL_KICKED, KICK_OFF };
enum class personTypes { NONE, PLAYER, REFEREE, LINESMAN, PHYSIO, MEDIC };
enum class runStates { NONE, FORMATION };

struct cIndySection : cMatchSection {
    indyTypes type = indyTypes::NONE;
    float made = 0; // in the state that began then
};

struct cPersonState {
    cRun run;
    cRot rot;
};

class cPerson {
  public:
    enum class RotationMethod { VELOCITY, BALL, POINT, PLAYER, REFEREE, TARGET, GOAL };
    struct RotationData {
        RotationMethod method = RotationMethod::VELOCITY;
        cPerson* facingPlayer = nullptr;
        v3d point;
        bool yourGoal = false;
    };

    static constexpr float OUT_OF_THE_QUESTION = -10000; // of tempInterceptDist

    MatchWorld& world;
    personTypes personType = personTypes::NONE;
    runStates runState = runStates::NONE;
    cMatchList<cIndySection> indyList;
    cPersonCollisionInfo collisionInfo;

    cNewRun newRun;
    cNewRot newRot;
    cRun run;
    cRot rot;
    std::optional<cRun> oldRun; // what this state's order replaced
    bool moved = false;         // he has his run for this state; more orders are ignored
    bool runFromFormation = false;

    v3d startPosition; // at the start of this state
    v3d startVelocity;
    v3d livePosition{0, 0, -100}; // in the picture

    float maxiAccel = 9;
    float maxiSpeed = 9.1f;
    float walkSpeed = 2; // m/s
    float jogSpeed = 6;
    float sprintSpeed = 12;
    float effort = 0;              // share of full speed in this state
    float tempInterceptDist = 0;   // what the last interceptPoint had to spare
    RotationData currRotationData; // how he decides where to look
    RotationData prevRotationData;

    explicit cPerson(MatchWorld& world);
    cPerson(const cPerson&) = delete;
    virtual ~cPerson() = default;

    // Times are offsets from the engine clock
    virtual void update(float /*time*/, const cPersonEvent& /*event*/) {}
    virtual v3d getVelocity(float interval) { return newRun.velocity(interval); }
    virtual v3d getPosition(float interval) { return newRun.position(interval); }
    virtual v3d seenPosition(float interval) { return getPosition(interval); } // as a picture shows him
    virtual v3d seenVelocity(float interval) { return getVelocity(interval); }
    virtual float getRotation(float interval) { return rot.angle(interval); }
    virtual bool isPOB() { return false; } // the player on the ball
    virtual bool isNextPOB() { return false; }
    virtual void alert(alerts /*type*/, float /*liveTime*/) {}
    virtual int getPlayerNum() { return 0; }
    virtual cTeam* getTeam();
    virtual cPlayer* asPlayer() { return nullptr; }
    virtual void forgetForm() {
    } // a player's form and confidence from now on, when the future is played again

    float walkRange() const { return jogSpeed - walkSpeed; }
    float jogRange() const { return sprintSpeed - jogSpeed; }

    void beginState() { // orders count again
        oldRun.reset();
        moved = false;
        runFromFormation = false;
    }
    cPersonState saveState() const { return {run, rot}; }
    void loadState(const cPersonState& state);
    void syncToLiveTime(float liveTime);                              // sets the engine clock
    static void syncPersonsToTime(MatchWorld& world, float liveTime); // after a rollback
    static void sendAlert(MatchWorld& world, alerts type, float liveTime);

    indyTypes getIndyType(float time) const { return indyList.getSection(time).type; }
    bool isIndependent(float time) const { return getIndyType(time) != indyTypes::NONE; }
    void setIndependent(indyTypes type, float start, float end); // end 0: as long as his run lasts
    void forgetIndependent(float time);                          // what was decided from then on
    void purifyIndependent(float time);

    float getRotationToFaceBall(float time, bool updateRotType = true);
    float getRotationFromVel(float time);
    float getRotationToFacePlayer(cPerson& player, float time);

    v3d getBallPos(float time); // of a ball in his hands
    v3d getBallVel(float time) { return getVelocity(time); }

    // Whether he can be at the point t seconds after `interval`, neither too late nor carried past it
    bool interceptPoint(const v3d& ballPos, float t, float tolerance, float interval);
    bool interceptPoint(const v3d& ballPos, float t, float tolerance, v3d pos, v3d vel);
    bool interceptPointNew(const v3d& ballPos, float t, float tolerance, float interval);

    // Orders for this state: only the first one counts. Each tells how long the run takes.
    // transition 0 puts him there, 1 runs at the speed, 2 arrives after the time; stopAtEnd brakes at that
    // rate.
    float move(const v3d& target, int transition, float exactSpeed, float time, float stopAtEnd = 0,
               float accelMul = 1);
    float moveAndRotate(const v3d& target, int transition, float exactSpeed, float time, float stopAtEnd = 0,
                        float accelMul = 1);
    float appendRun(const v3d& target, int transition, float exactSpeed, float time);
    void setRun(cRun next);
    void removeRun(); // takes this state's order back
    bool hasRun() const { return moved; }
    void playerMoved(bool value) { moved = value; }
    float standStill();
    float getRunEndTime() const { return run.stop; }
    float leavePitch(std::string_view type, int dirIndex); // "tunnel", "bench" or "subEntrance"

    // Orders that add to his track
    float moveTo(const v3d& pos, float topSpeed);
    float moveToX(const v3d& pos, float endSpeed, float topSpeed);
    float moveToTime(const v3d& pos, float time);
    float runToPos(const v3d& endPos, float speed, float dist); // speed 0: 9 m/s; stops `dist` short of it
    float headFor(const v3d& pos, float interval, float speed); // in time if he can
    void updateEffort(float speed);

  private:
    bool reaches(const v3d& ballPos, float t, float tolerance, const v3d& pos, const v3d& vel,
                 float& toSpare) const;
    const cGoal* goalInTheWay(const v3d& start, const v3d& end) const;
    cRun avoidGoal(const cGoal& goal, const v3d& start, const v3d& end);
};
