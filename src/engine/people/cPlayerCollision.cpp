#include "engine/people/cPlayerCollision.h"

#include "engine/cGameutil.h"
#include "engine/people/cPerson.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float APART = 0.5f; // metres that two people keep

} // namespace

void cPlayerCollision::update(float t) {
    updateXPlayers();
    updateCollision(t);
}

void cPlayerCollision::updateXPlayers() {
    for (cPerson* person : xPersons) {
        person->collisionInfo.pos = person->livePosition;
        person->collisionInfo.offset = {};
    }
    std::stable_sort(xPersons.begin(), xPersons.end(), [](const cPerson* a, const cPerson* b) {
        return a->collisionInfo.pos.x < b->collisionInfo.pos.x;
    });
}

void cPlayerCollision::updateCollision(float t) {
    for (cCollisionPair& pair : collisionPairs) pair.active = false;
    for (std::size_t i = 1; i < xPersons.size(); ++i) {
        for (std::size_t j = i; j-- > 0;) {
            if (xPersons[i]->collisionInfo.pos.x >= xPersons[j]->collisionInfo.pos.x + APART) break;
            pushApart(*xPersons[i], *xPersons[j], t);
        }
    }
    std::erase_if(collisionPairs, [](const cCollisionPair& pair) { return !pair.active; });
}

void cPlayerCollision::pushApart(cPerson& p, cPerson& q, float t) {
    const v3d apart = v3d::flattenZ(p.collisionInfo.pos - q.collisionInfo.pos);
    const float squared = apart.lengthSquared();
    if (squared >= APART * APART) return;

    const auto part = [&](const v3d& push) {
        p.collisionInfo.offset += push * 0.5f;
        q.collisionInfo.offset -= push * 0.5f;
    };
    const v3d passing = v3d::normalize(p.getVelocity(t) - q.getVelocity(t));
    if (passing == v3d{}) return part(v3d::normScale(apart, APART - std::sqrt(squared))); // both stand
    const float ahead = v3d::dot(passing, apart);
    const float needed = cGameutil::safeSqrt(APART * APART - ahead * ahead);
    const float have = cGameutil::safeSqrt(squared - ahead * ahead);
    const float side = apart.x * passing.y - apart.y * passing.x;
    const float push = side >= 0 ? needed - have : have - needed;
    const float opposite = side >= 0 ? -needed - have : needed + have; // past him, to his other side
    const v3d across{passing.y, -passing.x, 0};

    const int older = std::min(p.collisionInfo.index, q.collisionInfo.index);
    const int younger = std::max(p.collisionInfo.index, q.collisionInfo.index);
    part(steadyPush(younger + 1000 * older, across * push, across * opposite));
}

v3d cPlayerCollision::steadyPush(int key, const v3d& push, const v3d& opposite) {
    auto pair = std::find_if(collisionPairs.begin(), collisionPairs.end(),
                             [&](const cCollisionPair& other) { return other.key == key; });
    if (pair == collisionPairs.end()) pair = collisionPairs.insert(pair, {key, true, push});
    const bool turned =
        v3d::distSquaredXY(opposite, pair->lastOffset) < v3d::distSquaredXY(push, pair->lastOffset);
    pair->active = true;
    return pair->lastOffset = turned ? opposite : push;
}
