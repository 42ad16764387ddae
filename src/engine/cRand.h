// The dice of one match. The whole state is one number, kept with every state of play, so that a future that
// was rolled back comes out the same again.
#pragma once

#include "engine/ball/v3d.h"

#include <span>

class cRand {
  public:
    int seed;

    explicit cRand(int seed = 0) : seed(seed) {}
    int getSeed() const { return seed; }
    void setSeed(int value) { seed = value; }

    int Next();              // the next state
    float Float();           // 0 to 0.999998
    int Int(int max);        // below max; 0 gives any number, -1 gives 0
    int Toss(float chance);  // 1 with that chance, else -1
    float bellCurve(int n);  // -0.5 to 0.5, the narrower the larger n
    v3d randXY(float scale); // of that length, in any direction on the ground
    float minMax(float min, float max);
    float minMax(const cRange& range);

    // One of them; nothing is drawn for an empty list
    template <class List>
    typename List::value_type list(const List& values) {
        if (values.size() == 0) return {};
        return *(std::begin(values) + Next() % static_cast<int>(values.size()));
    }
    template <class Value>
    Value list(std::initializer_list<Value> values) {
        return *(values.begin() + Next() % static_cast<int>(values.size()));
    }

    v2d randInTriangle(v2d a, v2d b, v2d c);
    v2d randPointInMesh(std::span<const v2d> strip); // a strip of triangles

  private:
    int frig = 0; // follows a state of 0, which would stay 0 for ever
};
