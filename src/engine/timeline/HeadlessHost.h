// Runs a match without a picture, as fast as it goes: the time of the picture follows what has been generated
// in small steps, because the rules read the score and the cards of what has been "seen".
#pragma once

#include "engine/cRand.h"
#include "engine/timeline/MatchHost.h"
#include "engine/timeline/SeFixtureInfo.h"

#include <functional>

class cMatch;
class cMatchStats;

class HeadlessHost : public MatchHost {
  public:
    explicit HeadlessHost(int seed) : managerRand(seed) { InFastMode = switches.noHighlights = true; }

    // Plays from the line-up to the last whistle. `watch`, when given, sees every step.
    void Play(cMatch& match, const std::function<void(cMatch&)>& watch = {});
    void Advance(cMatch& match, float seconds); // by one step of the picture

    // Without a career the computer's manager brings the first man on the bench who plays in that line.
    int GetBestSub(Side side, const TacticInfo& stands, int slotOff) override;
    static int FirstFitting(const SeFixtureInfoTeamData& team, const TacticInfo& stands, int slotOff);
    float GetRand(float min, float max) override { return managerRand.minMax(min, max); }

  private:
    cRand managerRand;
    const SeFixtureInfoData* fixture = nullptr; // of the match that is being played
};
