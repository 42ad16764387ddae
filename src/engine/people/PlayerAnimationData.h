// The clips of the figures as the match reckons with them: how long each lasts, and when and where it meets
// the ball. resources/match/clips.json holds the numbers, one line for each clip; the figures are animated to
// the same ones.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/people/PlayerAnimation.h"
#include "engine/people/TurnResults.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

struct ClipData {
    std::string name;
    float length = 0; // seconds, at speed 1
    float playBackSpeed = 1;
    float contactTime = -1; // share of the clip; -1: it doesn't meet the ball
    float right = 0;        // where the ball is then, in metres from where he stood when the clip began
    float ahead = 0;
    float height = 0;
    float maxLayerWeight = 1;
    float fadeIn = 0.2f; // shares of the clip over which it takes over from the legs, and gives back
    float fadeOut = 0.2f;
    FIELDS(name, length, playBackSpeed, contactTime, right, ahead, height, maxLayerWeight, fadeIn, fadeOut)

    bool makesContact() const { return contactTime >= 0; }
    float duration() const { return length / playBackSpeed; }
    float blend(float share) const; // 0 to 1
    // From the player to the ball, on the ground, for the way he faces; mirrored for the left foot
    v3d offsetFromBall(float facing, Foot foot) const;
};

// Seconds by the distance to the side and the height of a keeper's dive
struct DiveLengths {
    std::vector<float> distances;
    std::vector<float> heights;
    std::vector<std::vector<float>> dive;
    std::vector<std::vector<float>> getUp;
    FIELDS(distances, heights, dive, getUp)

    float GetDiveTime(const std::vector<std::vector<float>>& table, float distance, float height) const;
};

class PlayerAnimationData {
  public:
    // The slots of the file, in its order
    enum AnimationName {
        Unknown = -1,
        Shoot,
        Volley,
        Foot_Control,
        Pass_Short,
        Pass_Long,
        Throw_In,
        Standing_Tackle,
        Slide_Tackle,
        Jump_Header,
        Knee_Control,
        Waist_Control,
        Chest_Control,
        Pass_Flat,
        Ball_Set_Stop,
        Chop,
        LaCroqueta,
        CrossBodyDrag,
        SingleFeint,
        DoubleFeint,
        High_Block,
        Overhead_Kick,
        Standing_Header,
        Goalkeeper_Punch,
        Pass_Curl,
        Pass_Cut,
        Pass_Slice,
        Pass_Straight,
        Pass_Sidefoot,
        Kick_Followthrough,
        Tackle_Reaction,
        GK_Jump_Catch,
        GK_Chest_Catch,
        GK_Scoop,
        Place_Ball,
        Touch_Side_Heel,
        DribbleLeft,
        DribbleRight,
        Dribble,
        Dribble2,
        ControlHighKick,
        ControlDropCush,
        ControlCushPass,
        FoulFallRoll,
        FoulFallKnees,
        FoulFallKneesProtest,
        TackleBarge,
        FoulDenyAngry,
        FoulDeny
    };
    static constexpr int NumClips = FoulDeny + 1;

    PlayerAnimationData(); // reads the file

    static AnimationName GetNameFromAnimationType(PlayerAnimation animation); // Unknown: it has no clip
    const ClipData* GetClipDataReference(PlayerAnimation animation) const;    // null without a clip

    float GetAnimationLength(PlayerAnimation animation) const; // seconds; 0 without a clip
    float GetAnimationDelay(PlayerAnimation animation) const;  // from the clip's start to the touch
    float GetDiveTime(float distance, float height) const {
        return dives.GetDiveTime(dives.dive, distance, height);
    }
    float GetGetUpTime(float distance, float height) const {
        return dives.GetDiveTime(dives.getUp, distance, height);
    }

  private:
    std::vector<ClipData> clips;
    DiveLengths dives;
};
