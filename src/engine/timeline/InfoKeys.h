// The names under which states of play and plans hand values on, with their types. A squad number is a
// player's place in his squad, from 1; points lie on the pitch, times are seconds.
#pragma once

#include "engine/people/PlayerAnimation.h"
#include "engine/timeline/Info.h"
#include "engine/timeline/PruneUp.h"
#include "engine/timeline/codes.h"
#include "engine/timeline/engineStates.h"

namespace key {

// What kind of state it is: "kickOffPrepare", "kickOff", "tackle", "shot", "keeperKick", "freeKick", "foul",
// "card", "pen", "offside", "deadBall", "inj", "inst", "shootout", "celebrate" or ""
inline constexpr Key<std::string_view> type{"type"};
inline constexpr Key<int> phase{"phase"}; // the period that kicks off

// The ball left the pitch, or hit the frame
inline constexpr Key<v3d> pPos{"pPos"};
inline constexpr Key<v3d> pVel{"pVel"};
inline constexpr Key<cCollisionInfo::Boundary> boundaryInfo{"boundaryInfo"};
inline constexpr Key<int> post{"post"}; // -1, or meConst::KEY_posts...
inline constexpr Key<std::array<cPlayerID, 2>> players{
    "players"};                             // last and previous on the ball; scorer and assister
inline constexpr Key<int> keeper{"keeper"}; // squad number

// Shots and saves
inline constexpr Key<v3d> aimPos{"aimPos"}; // before the error
inline constexpr Key<v3d> shotPos{"shotPos"};
inline constexpr Key<cPlayer*> shotTaker{"shotTaker"};
inline constexpr Key<shotTypes> shotType{"shotType"};
inline constexpr Key<specialShotTypes> specialType{"specialType"};
inline constexpr Key<goalTypes> shotInfo{"shotInfo"}; // as what a goal from this shot counts
inline constexpr Key<goalTypes> goalType{"goalType"};
inline constexpr Key<bool> shotBlocked{"shotBlocked"};
inline constexpr Key<bool> shotOnTarget{"shotOnTarget"};
inline constexpr Key<bool> forceMiss{"forceMiss"};
inline constexpr Key<bool> dive{"dive"};
inline constexpr Key<saveMethods> saveMethod{"saveMethod"};
inline constexpr Key<std::vector<int>> ignorePlayers{"ignorePlayers"}; // squad numbers that can't block it

// Goals
inline constexpr Key<bool> celebrate{"celebrate"};
inline constexpr Key<bool> owngoal{"owngoal"};
inline constexpr Key<int> celebrator{"celebrator"}; // squad number
inline constexpr Key<celebTypes> celebType{"celebType"};
inline constexpr Key<int> celebCount{"celebCount"};
inline constexpr Key<v3d> celebPoint{"celebPoint"}; // where it ends
inline constexpr Key<v3d> runStartPoint{"runStartPoint"};
inline constexpr Key<int> goalDirection{"goalDirection"};

// Challenges, fouls and cards
inline constexpr Key<cFoul> checkFoul{"checkFoul"};  // to be judged when the state is played
inline constexpr Key<cPlayer*> fallOver{"fallOver"}; // falls at the start of the state
inline constexpr Key<v3d> interceptVel{"interceptVel"};
inline constexpr Key<float> t{"t"}; // match time of the foul
inline constexpr Key<v3d> foulPos{"foulPos"};
inline constexpr Key<int> fouledNum{"fouledNum"};
inline constexpr Key<EngineState> kickState{"kickState"}; // the restart that follows
inline constexpr Key<EngineState> cardState{"cardState"};
inline constexpr Key<refStates> refState{"refState"};
inline constexpr Key<Side> team{"team"}; // whose player or changes it is about
inline constexpr Key<int> playerNum{"playerNum"};

// Injuries
inline constexpr Key<int> injID{"injID"};
inline constexpr Key<int> injLen{"injLen"};         // days
inline constexpr Key<EngineState> foulEs{"foulEs"}; // what would have followed the foul
inline constexpr Key<Info> foulEsi{"foulEsi"};

// Changes of a side; the lists are pairs of squad numbers
inline constexpr Key<Side> doneTeam{"doneTeam"};
inline constexpr Key<std::vector<int>> playersOff{"playersOff"};
inline constexpr Key<std::vector<int>> playersOn{"playersOn"};
inline constexpr Key<std::vector<int>> swapsOff{"swapsOff"};
inline constexpr Key<std::vector<int>> swapsOn{"swapsOn"};
inline constexpr Key<int> instChanges{"instChanges"}; // the new formation; negative for none
inline constexpr Key<std::vector<int>> lineUp{"lineUp"};
inline constexpr Key<EngineState> preInstEs{"preInstEs"}; // what was interrupted
inline constexpr Key<Info> preInstEsi{"preInstEsi"};
inline constexpr Key<float> meetTimeMin{"meetTimeMin"}; // when the two meet at the touchline
inline constexpr Key<float> meetTimeMax{"meetTimeMax"};

// Restarts
inline constexpr Key<int> taker{"taker"}; // squad number, at a kick-off
inline constexpr Key<int> kickOffReceiver{"receiver"};
inline constexpr Key<int> takerNum{"takerNum"};
inline constexpr Key<float> waitTime{"waitTime"};
inline constexpr Key<v3d> targetPos{"targetPos"};
inline constexpr Key<cPlayer*> playerPos{"playerPos"}; // to whom the keeper releases the ball
inline constexpr Key<eGoalKickType> kickType{"kickType"};
inline constexpr Key<eFreeKickType> freeKickType{"freeKickType"};
inline constexpr Key<bool> kickTried{"kickTried"};       // a short release was just withheld
inline constexpr Key<std::string_view> fkType{"fkType"}; // "direct", "indirect", "wide" or "long"
inline constexpr Key<std::vector<int>> wallPlayers{"wallPlayers"};
inline constexpr Key<int> cornerIdx{"cornerIdx"}; // the routine, of `corners`
inline constexpr Key<v3d> kickPos{"kickPos"};
inline constexpr Key<int> goalDir{"goalDir"};
inline constexpr Key<int> penDirection{"penDirection"};
inline constexpr Key<v3d> aimedAt{"aimedAt"}; // by the person; in the goal mouth it is a shot

// The shoot-out
inline constexpr Key<bool> shootout{"shootout"};
inline constexpr Key<std::array<Side, 2>> order{"order"}; // who begins
inline constexpr Key<int> count{"count"};                 // rounds, from 0
inline constexpr Key<int> leg{"leg"};                     // 0 the first side kicks, 1 the second
inline constexpr Key<std::array<int, 2>> goals{"goals"};  // in the order of `order`
inline constexpr Key<int> maxShots{"maxShots"};
inline constexpr Key<int> toss{"toss"}; // who is forced to miss in the end
inline constexpr Key<EngineState> state{"state"};
inline constexpr Key<EngineState> prevState{"prevState"};
inline constexpr Key<Side> winners{"winners"};

// Plans of the man on the ball
inline constexpr Key<subPlan> intent{"subPlan"};
inline constexpr Key<subPlan> nextIntent{"nextSubPlan"}; // after the turn
inline constexpr Key<cFootTurnRes> footTurn{"footTurn"};
inline constexpr Key<PlayerAnimation> animId{"animId"};
inline constexpr Key<v3d> passPos{"passPos"}; // the kick's error moves it
inline constexpr Key<cPlayer*> receiver{"receiverPlayer"};
inline constexpr Key<cPlayer*> kickReceiver{"kickReceiver"};
inline constexpr Key<cPlayer*> targetedPlayer{"targetedPlayer"};
inline constexpr Key<cRange> kickSpeed{"kickSpeed"};   // of a pass to feet
inline constexpr Key<cRange> speedRange{"speedRange"}; // of a ball into space
inline constexpr Key<bool> alongGround{"alongGround"};
inline constexpr Key<bool> backpass{"backpass"};
inline constexpr Key<bool> freeKick{"freeKick"};
inline constexpr Key<float> angle{"angle"}; // elevation; -1: from the distance
inline constexpr Key<v3d> curl{"curl"};
inline constexpr Key<float> radius{"radius"}; // of the error
inline constexpr Key<float> distLimit{"distLimit"};
inline constexpr Key<PruneUp> pruneUp{"pruneUp"};
inline constexpr Key<float> crossWeight{"crossWeight"};
inline constexpr Key<float> score{"score"};
inline constexpr Key<v3d> direction{"direction"}; // of a dribble
inline constexpr Key<int> dtype{"dtype"};         // its move
inline constexpr Key<bool> standoff{"standoff"};
inline constexpr Key<v3d> pos{"pos"}; // where he holds the ball
inline constexpr Key<float> time{"time"};
inline constexpr Key<cPlayer*> block{"block"};
inline constexpr Key<controlHeight> height{"height"};
inline constexpr Key<v3d> velocity{"velocity"}; // of the ball after a touch, a punch or a tackle

} // namespace key
