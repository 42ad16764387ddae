// Who plays the ball when and where, around the moment of the picture. The match knows it some seconds ahead,
// and a foot that is to be there in time has to know it, too.
#pragma once

#include "engine/people/PlayerAnimation.h"

#include <optional>
#include <vector>

class cMatch;
class cPlayer;
struct cState;

class BallTouches {
  public:
    void watch(cMatch& match, float time); // once a picture, in engine time

    static float touchTime(const cPlayerAnimation& animation); // or when it begins, if it touches no ball
    // What he does with his body, each touch of the ball included: at its time and place
    std::vector<cPlayerAnimation> actionsOf(const cPlayer& player) const;
    // Where the ball is to be seen. The match throws it far ahead of a keeper who kicks it out of his hands;
    // in the picture it falls on his boot.
    static v3d seenBall(cMatch& match, float time);

    // The same while it still flies, for hands that wait for it
    static v3d freeBall(cMatch& match, float time);

    // He has it in his hands then, and stays on his feet
    static bool catches(const cPlayer& player, float time);

    float nextOf(const cPlayer& player) const; // seconds until he touches it; -1: not soon
    // How far he stands beside his place, metres on the pitch, so that his foot reaches the ball: the match
    // reckons with points, not with legs
    v3d stepOf(const cPlayer& player) const;
    // The way he faces: to a ball that falls before him, or to whom he throws it, whatever the match turns
    // him to
    float frontOf(const cPlayer& player, float angle) const;

  private:
    struct Touch {
        cPlayer* player;
        float time; // engine time
        v3d ball;
        float speed;          // of the player, m/s
        float front = 0;      // radians, the way he faced
        bool isLeft = false;  // of him
        bool isTaken = false; // into his hands
        bool isHard = false;  // a kick out of the air
        bool falls = false;   // before him, after he has taken it down
        v3d step = {};        // what is missing then
    };
    std::vector<Touch> touches;
    float now = 0;

    std::optional<Touch> touchOf(cMatch& match, const cState& state) const;
    static v3d missing(const Touch& touch, float at);
    v3d room(cMatch& match, const Touch& touch) const;
    static PlayerAnimation wayOf(const Touch& touch);
    cPlayerAnimation takeAction(std::vector<cPlayerAnimation>& actions, const Touch& touch) const;
};
