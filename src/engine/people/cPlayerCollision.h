// Runs may bring two people closer than their bodies allow. For the picture only, each such pair is pushed
// apart: across the direction in which they pass each other, or straight when both stand.
#pragma once

#include "engine/ball/v3d.h"

#include <vector>

class cPerson;

struct cPersonCollisionInfo {
    int index = 0; // the number of his making
    v3d pos;
    v3d offset; // added to his place in the picture
};

class cPlayerCollision {
  public:
    void prepareNextState() { xPersons.clear(); }
    void addPerson(cPerson& person) { xPersons.push_back(&person); }
    void update(float t); // once a picture, after the live positions were set

  private:
    struct cCollisionPair {
        int key;
        bool active;
        v3d lastOffset; // keeps the push on its side from one picture to the next
    };

    std::vector<cPerson*> xPersons; // by x
    std::vector<cCollisionPair> collisionPairs;

    void updateXPlayers();
    void updateCollision(float t);
    void pushApart(cPerson& p, cPerson& q, float t);
    v3d steadyPush(int key, const v3d& push, const v3d& opposite);
};
