#include "engine/officials/cInjuries.h"

#include "engine/cRand.h"
#include "engine/timeline/engineStates.h"

#include <algorithm>
#include <array>

using namespace cInjuries;

namespace {

constexpr std::array kinds = std::to_array<cInjuredPart>({
    {100, "bruised-heel", 1, 5, 1, CHALLENGE, FOOT, BACK},
    {101, "bruised-foot", 1, 5, 1, CHALLENGE, FOOT, ANY},
    {102, "bruised-shin", 1, 5, 1, CHALLENGE, LOWLEG, FRONT},
    {103, "bruised-thigh", 1, 5, 1, CHALLENGE, HIGHLEG, FRONT},
    {104, "foot-injury", 1, 5, 1, ANY_CAUSE, FOOT, ANY},
    {105, "shin-injury", 1, 5, 1, CHALLENGE, LOWLEG, FRONT},
    {106, "ankle-injury", 1, 6, 1, CHALLENGE, FOOT, ANY},
    {107, "swollen-ankle", 1, 5, 1, CHALLENGE, FOOT, ANY},
    {108, "bruised-ribs", 1, 5, 1, CHALLENGE, BODY, FRONT},
    {109, "arm-injury", 1, 5, 1, CHALLENGE, BODY, FRONT},
    {110, "dead-leg", 1, 5, 1, CHALLENGE, HIGHLEG, FRONT},
    {111, "head-injury", 1, 5, 1, CHALLENGE, HEAD, ANY},
    {112, "tight-hamstring", 2, 3, 1, RUN, HIGHLEG, BACK},
    {113, "strained-hamstring", 15, 28, 3, ANY_CAUSE, FOOT, ANY},
    {114, "thigh-strain", 15, 28, 3, ANY_CAUSE, FOOT, ANY},
    {115, "groin-strain", 15, 28, 3, ANY_CAUSE, FOOT, ANY},
    {116, "shoulder-injury", 15, 21, 3, ANY_CAUSE, FOOT, ANY},
    {117, "torn-hamstring", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {118, "torn-calf-muscle", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {119, "torn-groin", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {120, "torn-ankle-ligament", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {121, "back-injury", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {122, "fractured-collarbone", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {123, "broken-toe", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {124, "broken-metatarsal", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {125, "knee-injury", 29, 48, 4, ANY_CAUSE, FOOT, ANY},
    {126, "knee-fracture", 29, 48, 4, ANY_CAUSE, FOOT, ANY},
    {127, "broken-arm", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {128, "achilles-tendonitis", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {129, "damaged-knee-cartilage", 29, 56, 4, ANY_CAUSE, FOOT, ANY},
    {130, "torn-achilles-tendon", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {131, "torn-hamstring", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {132, "torn-calf-muscle", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {133, "torn-tendon", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {134, "torn-knee-ligament", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {135, "torn-cruciate-ligament", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {136, "broken-foot", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {137, "broken-shin-bone", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {138, "broken-metatarsal", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {139, "broken-ankle", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {140, "broken-leg", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {141, "damaged-cartilage-in-knee", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {142, "slipped-disc", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {143, "damaged-cruciate-ligament", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {144, "hernia", 57, 84, 5, ANY_CAUSE, FOOT, ANY},
    {145, "concussion", 2, 3, 1, ANY_CAUSE, FOOT, ANY},
    {146, "head-injury", 3, 3, 1, ANY_CAUSE, FOOT, ANY},
    {147, "head-injury", 9, 10, 2, ANY_CAUSE, FOOT, ANY},
    {148, "fractured-cheekbone", 25, 32, 4, ANY_CAUSE, FOOT, ANY},
    {149, "tight-hamstring", 2, 3, 1, ANY_CAUSE, FOOT, ANY},
    {150, "ankle-injury", 4, 6, 2, ANY_CAUSE, FOOT, ANY},
    {200, "foot-injury", 6, 14, 2, ANY_CAUSE, FOOT, ANY},
    {201, "shin-injury", 6, 14, 2, CHALLENGE, LOWLEG, FRONT},
    {202, "ankle-injury", 4, 6, 2, CHALLENGE, FOOT, ANY},
    {203, "twisted-ankle", 6, 14, 2, ANY_CAUSE, FOOT, ANY},
    {204, "sprained-ankle", 6, 14, 2, ANY_CAUSE, FOOT, ANY},
    {205, "head-injury", 6, 15, 2, CHALLENGE, HEAD, ANY},
    {206, "tight-hamstring", 2, 3, 1, RUN, HIGHLEG, BACK},
    {300, "pulled-calf-muscle", 15, 28, 3, RUN, HIGHLEG, FRONT},
    {301, "strained-hamstring", 15, 28, 3, RUN, HIGHLEG, BACK},
    {302, "thigh-strain", 15, 28, 3, RUN, HIGHLEG, FRONT},
    {303, "groin-strain", 15, 28, 3, RUN, HIGHLEG, ANY},
    {304, "shoulder-injury", 15, 21, 3, CHALLENGE, BODY, ANY},
    {305, "foot-injury", 5, 15, 3, ANY_CAUSE, FOOT, ANY},
    {306, "shin-injury", 5, 15, 3, CHALLENGE, LOWLEG, FRONT},
    {307, "ankle-injury", 5, 15, 3, CHALLENGE, FOOT, ANY},
    {308, "leg-muscle-injury", 5, 15, 3, CHALLENGE, HIGHLEG, ANY},
    {400, "fractured-cheekbone", 25, 32, 4, CHALLENGE, HEAD, FRONT},
    {401, "torn-hamstring", 29, 56, 4, RUN, HIGHLEG, BACK},
    {402, "torn-calf-muscle", 29, 56, 4, RUN, HIGHLEG, FRONT},
    {403, "torn-groin", 29, 56, 4, RUN, HIGHLEG, ANY},
    {404, "torn-ankle-ligament", 29, 56, 4, RUN, FOOT, BACK},
    {405, "back-injury", 29, 56, 4, CHALLENGE, BODY, BACK},
    {406, "fractured-collarbone", 29, 56, 4, CHALLENGE, HEAD, ANY},
    {407, "broken-toe", 29, 56, 4, CHALLENGE, FOOT, FRONT},
    {408, "broken-metatarsal", 29, 56, 4, CHALLENGE, FOOT, ANY},
    {409, "knee-injury", 29, 48, 4, CHALLENGE, LOWLEG, FRONT},
    {410, "knee-fracture", 29, 48, 4, CHALLENGE, LOWLEG, FRONT},
    {411, "broken-arm", 29, 56, 4, CHALLENGE, BODY, ANY},
    {412, "achilles-tendonitis", 29, 56, 4, RUN, FOOT, BACK},
    {413, "damaged-knee-cartilage", 29, 56, 4, CHALLENGE, LOWLEG, ANY},
    {500, "torn-achilles-tendon", 57, 84, 5, RUN, FOOT, BACK},
    {501, "torn-hamstring", 57, 84, 5, RUN, HIGHLEG, BACK},
    {502, "torn-calf-muscle", 57, 84, 5, RUN, HIGHLEG, FRONT},
    {503, "torn-tendon", 57, 84, 5, RUN, FOOT, BACK},
    {504, "torn-knee-ligament", 57, 84, 5, RUN, LOWLEG, ANY},
    {505, "torn-cruciate-ligament", 57, 84, 5, RUN, FOOT, ANY},
    {506, "broken-foot", 57, 84, 5, CHALLENGE, FOOT, ANY},
    {507, "broken-shin-bone", 57, 84, 5, CHALLENGE, LOWLEG, FRONT},
    {508, "broken-metatarsal", 57, 84, 5, CHALLENGE, FOOT, ANY},
    {509, "broken-ankle", 57, 84, 5, CHALLENGE, FOOT, ANY},
    {510, "broken-leg", 57, 84, 5, CHALLENGE, LOWLEG, ANY},
    {511, "damaged-cartilage-in-knee", 57, 84, 5, ANY_CAUSE, HIGHLEG, ANY},
    {512, "slipped-disc", 57, 84, 5, CHALLENGE, BODY, BACK},
    {523, "damaged-cruciate-ligament", 57, 84, 5, CHALLENGE, FOOT, ANY},
});

} // namespace

std::span<const cInjuredPart> cInjuries::data() {
    return kinds;
}

const cInjuredPart* cInjuries::find(int id) {
    const auto found = std::ranges::find(kinds, id, &cInjuredPart::id);
    return found == kinds.end() ? nullptr : &*found;
}

int cInjuries::getDuration(const cInjuredPart& kind, cRand& rand) {
    return static_cast<int>(rand.minMax(static_cast<float>(kind.minDays), static_cast<float>(kind.maxDays)));
}

bool cInjuries::isInjuryRecordState(int engineState) {
    return engineState == engineStates::INJURY_NO_WITHDRAWAL || engineState == engineStates::INJURY_WITHDRAWAL
           || engineState == engineStates::INJURY_TEMP_WITHDRAWAL;
}

std::vector<int> cInjuries::filter(int severity) {
    std::vector<int> ids;
    for (const cInjuredPart& kind : kinds) {
        if (kind.severity == severity) ids.push_back(kind.id);
    }
    return ids;
}
