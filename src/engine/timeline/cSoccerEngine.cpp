#include "engine/timeline/cSoccerEngine.h"

#include "engine/cMatchSetup.h"
#include "engine/cRand.h"

#include <cmath>
#include <utility>

namespace {

template <class Type>
using Chance = std::pair<Type, float>;

template <class Type, std::size_t size>
Type draw(cRand& rand, const Chance<Type> (&chances)[size], Type otherwise) {
    float total = 0;
    for (const auto& [type, chance] : chances) total += chance;
    const float drawn = rand.Float() * total;
    float sum = 0;
    for (const auto& [type, chance] : chances) {
        sum += chance;
        if (sum > drawn) return type;
    }
    return otherwise;
}

} // namespace

bool cSoccerEngine::isOnPitch(const v3d& pos, float delta) {
    return std::abs(pos.x) < pitchHalfLength - delta && std::abs(pos.y) < pitchHalfWidth - delta;
}

bool cSoccerEngine::inPenaltyArea(const v3d& pos, int goalDirection) {
    const v2d area = cMatchSetup::dimensions.penaltyarea;
    const v3d seen = v3d::pitchPos(static_cast<float>(goalDirection), pos);
    return seen.x > pitchHalfLength - area.x && seen.x < pitchHalfLength && std::abs(seen.y) < area.y / 2;
}

celebTypes cSoccerEngine::GetRandomCelebration(cRand& rand) {
    using enum celebTypes;
    static constexpr Chance<celebTypes> chances[] = {
        {KNEE_SLIDE, 1},   {CHEST_SLIDE, 1},          {ARMS_DOWN, 1},          {ARMS_OUT, 1},
        {HANDS_OUT, 1},    {POINT_TO_SKY, 1},         {CAN_YOU_HEAR_ME, 0.3f}, {AEROPLANE, 1},
        {HEART, 0.5f},     {HANDS_BEHIND_HEAD, 0.7f}, {SHUSH, 0.3f},           {TELEPHONE, 0.5f},
        {SUCK_THUMB, 0.5f}};
    return draw(rand, chances, ARMS_OUT);
}

flourishTypes cSoccerEngine::GetRandomFlourish(cRand& rand) {
    using enum flourishTypes;
    static constexpr Chance<flourishTypes> chances[] = {{CHEERING, 1},    {CLAPPING, 1}, {FIST_PUMP, 1},
                                                        {FLEX, 1},        {NUMBER1, 1},  {KISS_FINGER, 1},
                                                        {MEXICAN_WAVE, 1}};
    return draw(rand, chances, CHEERING);
}

backgroundFlourishTypes cSoccerEngine::GetRandomBackgroundFlourish(cRand& rand) {
    using enum backgroundFlourishTypes;
    static constexpr Chance<backgroundFlourishTypes> chances[] = {
        {ARMS_UP, 1}, {ARMS_OUT, 1}, {PUMP, 1}, {FIST_PUMP, 1}};
    return draw(rand, chances, ARMS_UP);
}
