// The dice of one match. Their whole state is one number, kept with every state of play, so that a future
// that was rolled back comes out the same again.
#pragma once

#include "core/RNG.h"
#include "engine/ball/v3d.h"

#include <initializer_list>
#include <span>

class cRand : public Rand {
  public:
    using Rand::list;
    using Rand::minMax;
    using Rand::Rand;

    template <class T>
    T list(std::initializer_list<T> items) {
        return items.begin()[Next() % items.size()];
    }
    float minMax(const cRange& range) { return minMax(range.min, range.max); }
    v3d randXY(float scale); // of that length, in any direction on the ground

    v2d randInTriangle(v2d a, v2d b, v2d c);
    v2d randPointInMesh(std::span<const v2d> strip); // a strip of triangles
};
