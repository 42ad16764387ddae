// How a challenge ends in the club's own stadium: with a cup, with the supporters, or with hanging heads.
#pragma once

#include "matchview/MatchScene.h"
#include "matchview/PitchView.h"
#include "matchview/live/SceneScript.h"

#include <vector>

enum class ChallengeCutScene { Trophy, Supporters, Failed };

class ChallengeScene {
  public:
    explicit ChallengeScene(ChallengeCutScene which);
    ~ChallengeScene();
    ChallengeScene(const ChallengeScene&) = delete;
    ChallengeScene& operator=(const ChallengeScene&) = delete;

    void Update(float seconds);
    bool IsOver() const { return time >= script.length; } // they go on rejoicing

  private:
    matchview::MatchScene scene;
    matchview::PitchView view;
    matchview::SceneScript script;
    float time = 0;
};
