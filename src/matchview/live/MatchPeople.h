// Everybody on the pitch as the picture shows him: where he is, what his body does, and where he looks. Reads
// the match at the time of the picture and changes nothing in it but which motions have been begun.
#pragma once

#include "engine/timeline/Side.h"
#include "matchview/FixtureKitHelper.h"
#include "matchview/PitchView.h"
#include "matchview/live/BallTouches.h"

#include <array>
#include <optional>
#include <vector>

class LiveMatch;
class cPerson;
class cPlayer;
struct cPlayerAnimation;

class MatchPeople {
  public:
    static constexpr int NumStewards = 12;
    enum Row {
        HomeSquad = 0,
        AwaySquad = 18,
        Referee = 36,
        FirstLinesman,
        SecondLinesman,
        Physio,
        FourthOfficial,
        FirstSteward,
        NumRows = FirstSteward + NumStewards
    };

    MatchPeople(LiveMatch& live, matchview::PitchView& view, const FixtureKitHelper& kits);

    void Update(); // after each frame of the match
    void Linger(); // instead: everybody goes on calmly, whatever the match does
    void TimeJumped();

    matchview::FigureCast& cast() { return view.people; }
    static int rowOf(const cPlayer& player);
    matchview::Vec3 headOf(const cPlayer& player) const { return view.people.head(rowOf(player)); }

  private:
    using Animator = matchview::FigureAnimator;

    // What the picture remembers of a player
    struct Shown {
        bool isCelebrating = false, isUpset = false, embraces = false;
        float pastimeEnds = 0;
        bool standsStill = false;    // for his pastime
        float joyEnds = 0;           // engine time at which he shows it in another way
        bool hasAnimatedLook = true; // a celebration that keeps his eyes
        bool isOff = false;          // he was replaced, and is on his way to the bench
        float nameTime = 0;          // on the way from hidden (0) to shown (1), and 2 s more
        float nameAlpha = 0;
        bool wasNamed = false;
        matchview::Vec3 aside;             // how far he has stepped out of another's way, metres
        matchview::Vec3 steps;             // and how fast he does, m/s
        std::optional<matchview::Vec3> at; // where he was seen last
    };
    struct Look {
        matchview::Vec3 at;
        bool isForced = false;
    };

    LiveMatch& live;
    matchview::PitchView& view;
    std::array<Shown, NumRows> shown;
    std::array<cPlayer*, 2> captains{};
    int lastRefereeState = 0;
    std::optional<matchview::Vec3> fourthOfficial; // where he is
    BallTouches touches;
    cPlayer* holder = nullptr; // who has the ball in his hands
    float handedOver = 0;      // engine time at which he has taken it, or it has left the last one's
    matchview::Vec3 ballGoes;  // m/s
    matchview::Vec3 missing;   // between the ball and its new way then, metres

    Shown& of(const cPlayer& player) { return shown[rowOf(player)]; }
    Animator& animatorOf(const cPlayer& player) { return view.people.animator(rowOf(player)); }

    void dress(const FixtureKitHelper& kits);
    void giveArmband(Side side);
    bool hasLeft(const cPlayer& player);
    void updatePlayer(cPlayer& player);
    void act(cPlayer& player, matchview::FigureState& state);
    void react(cPlayer& player);
    void clapAtChange(const cPlayer& player);
    void standInWall(const cPlayer& player);
    void lookAround(cPlayer& player, matchview::FigureState& state);
    Look lookOf(cPlayer& player);
    float frontOf(cPlayer& player, matchview::FigureState& state) const;
    void pose(int row, matchview::FigureState state, cPerson& person, float angle);
    void updateHolder();
    void updateBall();
    void rollOn();
    void updateMarkers();
    bool isSeenAsDisc() const;
    bool isNamedBelow(const matchview::PitchView::Marker& marker) const;
    bool isInChange(const cPlayer& player) const;
    bool isNamed(const cPlayer& player) const;
    void fadeName(Shown& person, bool wanted) const;

    // Places.cpp: where they are seen
    v3d inTime(cPlayer& player) const;
    v3d besideOthers(const cPlayer& player) const;
    matchview::Vec3 placeOf(const cPlayer& player);
    matchview::Vec3 behindArc(const cPlayer& player) const;
    matchview::Vec3 bodyNear(int row, matchview::Vec3 at) const;
    matchview::Vec3 giveWay(int row, matchview::Vec3 at) const;
    matchview::Vec3 stepAside(int row, matchview::Vec3 wanted);
    matchview::Vec3 keepPace(int row, matchview::Vec3 place, float fastest);

    // Officials.cpp
    void dressOfficials(const FixtureKitHelper& kits);
    void updateOfficials();
    void updateReferee();
    void holdCard();
    void attendChange();
    void standGuard();

    // Substitutes.cpp: those who don't play
    void waitBeside(cPlayer& player);
    void wear(const cPlayer& player, matchview::Outerwear over);

    // PlayerActs.cpp: what the match asks a body to do
    void carryOut(cPlayer& player, const cPlayerAnimation& animation);
    void celebrate(cPlayer& player, int type);
    void flourish(cPlayer& player, int type, bool inBackground);
    void rejoice(cPlayer& player);
    void passTime(cPlayer& player);
    void getUpset(cPlayer& player, bool repeat);
    void stopFeeling(cPlayer& player);
};
