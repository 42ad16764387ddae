// What a player can be hurt by. The career draws from the same catalogue for injuries in training, and keeps
// the ids.
#pragma once

#include <span>
#include <string_view>
#include <vector>

class cRand;

// The circumstances of a challenge
struct cInjuryProps {
    int teamPos = 0;
    float playerHeight = 0;
    float height = 0; // of the contact, metres
    float danger = 0;
};

namespace cInjuries {
enum Cause { ANY_CAUSE, CHALLENGE, RUN };
enum BodyArea { NONE, FOOT, LOWLEG, HIGHLEG, BODY, HEAD };
enum Direction { ANY, FRONT, BACK };

struct cInjuredPart {
    int id;
    const char* key; // its name is the text of this key
    int minDays;
    int maxDays;
    int severity; // 1 to 5
    Cause cause;
    BodyArea height;
    Direction direction;
};

std::span<const cInjuredPart> data();
const cInjuredPart* find(int id); // null for an unknown one

int getDuration(const cInjuredPart& kind, cRand& rand); // days; the last one never comes up
inline bool needsPhysio(const cInjuredPart& kind) {
    return kind.severity > 1;
}
inline bool needsMedics(const cInjuredPart& kind) {
    return kind.severity > 3;
}
inline bool isMatchEnding(const cInjuredPart& kind) {
    return kind.severity > 3;
}
bool isInjuryRecordState(int engineState);
std::vector<int> filter(int severity);
} // namespace cInjuries
