#include "Binding.h"

#include "Body.h"

namespace matchview {

namespace {

// Weights change smoothly across a joint. By distance to the bones, shoulders and hips would cave in.
class Weights {
  public:
    PerBone<float> of{};

    Weights(Stuff stuff, Vec3 p)
        : stuff(stuff), p(leftHalf(p)), shoulder(p.x >= 0 ? ShoulderL : ShoulderR),
          thigh(p.x >= 0 ? ThighL : ThighR) {
        switch (stuff) {
        case Stuff::Boot:
            foot(1);
            break;
        case Stuff::Leg:
        case Stuff::Trousers:
        case Stuff::Shorts:
            leg(1);
            break;
        case Stuff::Hair:
            of[Head] = 1;
            break;
        case Stuff::Arm:
            arm(1);
            break;
        case Stuff::Head: // the shoulders below it lie under the shirt and move with it
        case Stuff::Shirt: {
            const float sleeve =
                smoothStep(-0.065f, 0.070f, (this->p.x - 0.165f) * 0.954f + (this->p.y - 1.33f) * 0.30f)
                * smoothStep(1.57f, 1.50f, this->p.y);
            arm(sleeve);
            if (sleeve < 1) torso(1 - sleeve);
        }
        }
    }

  private:
    const Stuff stuff;
    const Vec3 p;
    const int shoulder, thigh;

    void foot(float share) {
        const float toes = smoothStep(0.085f, 0.125f, p.z);
        of[thigh + 2] += share * (1 - toes);
        of[thigh + 3] += share * toes;
    }

    // The hem of the shirt and the shorts under it follow the thighs alike, or the shorts poke through.
    float followsThigh() const {
        const float high = smoothStep(1.0f, 0.84f, p.y);
        if (stuff == Stuff::Shirt) return high * 0.93f * smoothStep(-0.012f, 0.070f, p.x);
        if (stuff != Stuff::Shorts && stuff != Stuff::Trousers) return high;
        return high * mix(smoothStep(-0.005f, 0.05f, p.x), 1, smoothStep(0.86f, 0.76f, p.y));
    }

    void leg(float share) {
        const float hip = followsThigh(), knee = smoothStep(0.565f, 0.445f, p.y),
                    ankle = smoothStep(0.135f, 0.075f, p.y);
        of[Pelvis] += share * (1 - hip);
        of[thigh] += share * hip * (1 - knee);
        of[thigh + 1] += share * hip * knee * (1 - ankle);
        if (ankle > 0) foot(share * hip * knee * ankle);
    }

    void torso(float share) {
        const float waist = smoothStep(0.96f, 1.10f, p.y), chest = smoothStep(1.10f, 1.30f, p.y);
        const float neck = smoothStep(1.47f, 1.53f, p.y) * smoothStep(0.13f, 0.07f, p.x),
                    head = smoothStep(1.55f, 1.63f, p.y);
        if (stuff == Stuff::Shirt)
            leg(share * (1 - waist));
        else
            of[Pelvis] += share * (1 - waist);
        of[Spine] += share * waist * (1 - chest);
        const float upper = share * waist * chest;
        of[Neck] += upper * neck * (1 - head);
        of[Head] += upper * neck * head;
        const float collarbone = smoothStep(0.05f, 0.15f, p.x) * smoothStep(1.28f, 1.42f, p.y) * 0.8f;
        of[Chest] += upper * (1 - neck) * (1 - collarbone);
        of[shoulder] += upper * (1 - neck) * collarbone;
    }

    void arm(float share) {
        const float t = alongArm(p), elbow = smoothStep(-0.05f, 0.05f, t - 0.285f),
                    wrist = smoothStep(-0.02f, 0.03f, t - 0.54f);
        of[shoulder + 1] += share * (1 - elbow);
        of[shoulder + 2] += share * elbow * (1 - wrist);
        of[shoulder + 3] += share * elbow * wrist;
    }
};

} // namespace

Binding bind(Stuff stuff, Vec3 p) {
    Weights weights(stuff, p);
    Binding binding;
    float sum = 0;
    for (int i = 0; i < 3; ++i) {
        const auto heaviest = std::ranges::max_element(weights.of);
        binding.bone[i] = int(heaviest - weights.of.begin());
        binding.weight[i] = *heaviest;
        sum += *heaviest;
        *heaviest = 0;
    }
    for (float& weight : binding.weight) weight /= sum;
    return binding;
}

} // namespace matchview
