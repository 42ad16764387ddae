// The user's own match, played by the match engine instead of drawn. Whoever can show it sets the stage;
// without one it is played at once.
#pragma once

#include "competitions/matchday/LiveScores.h"
#include "engine/timeline/MatchHost.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "game/FixtureRef.h"
#include "platform/Routine.h"

#include <functional>

class cMatch;

namespace UserMatch {

// Shows a match until it is over, and gives it to `over` as it stands then. It may take as long as the person
// likes.
using Stage = std::function<Routine(SeFixtureInfoData, std::function<void(const cMatch&)> over)>;
extern Stage stage;
inline bool isOnStage = false; // the press of Continue that has begun the match waits for its end
extern LiveScores elsewhere;   // the other matches of this hour
// The program may end: a match after its last whistle still counts. False when there is none.
inline std::function<bool()> leaveDecided = [] { return false; };
// A career that runs without its manager draws his matches, unless this is set.
inline bool isPlayedUnseen = false;

Routine Play(FixtureRef fixture); // its result stands in the fixture afterwards

} // namespace UserMatch

// What a match asks of the career that it belongs to. Base is the host that runs it.
namespace UserMatch {
std::span<const FormationPosData> Formation(int formationID);
int InjuriesOf(int clubID);
bool ChangeTactics(Side side, const TacticInfo& stands, TacticAction& orders, int minute,
                   std::array<int, 2> score);
int BestSub(Side side, const TacticInfo& stands, int slotOff);
int StyleOf(int playerID);
float Draw(float min, float max);
} // namespace UserMatch

template <class Base>
class CareerHost : public Base {
  public:
    using Base::Base;

    std::span<const FormationPosData> GetFormation(int formationID) override {
        return UserMatch::Formation(formationID);
    }
    int GetCurrentInjuryCount(int clubID) override { return UserMatch::InjuriesOf(clubID); }
    bool ChangeTactics(Side side, const TacticInfo& stands, TacticAction& orders, int minute,
                       std::array<int, 2> score) override {
        return UserMatch::ChangeTactics(side, stands, orders, minute, score);
    }
    int GetBestSub(Side side, const TacticInfo& stands, int slotOff) override {
        return UserMatch::BestSub(side, stands, slotOff);
    }
    int GetDescription(int playerID) override { return UserMatch::StyleOf(playerID); }
    float GetRand(float min, float max) override { return UserMatch::Draw(min, max); }
};
