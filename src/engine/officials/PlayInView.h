// The play that the officials follow: while a tackle is judged, they already go where the next state begins.
#pragma once

#include "engine/timeline/cMatch.h"

inline constexpr float SHORT_WAIT = 0.1f; // seconds until an official looks again

struct PlayInView {
    EngineState state;
    const Info& info;

    explicit PlayInView(const cMatch& match)
        : state(match.engineState == engineStates::TACKLE ? match.nextEngineState : match.engineState),
          info(match.engineState == engineStates::TACKLE ? match.nextEngineStateInfo
                                                         : match.engineStateInfo) {}

    bool isDeparture() const {
        return state >= engineStates::MATCH_END_DEPART && state <= engineStates::PENALTIES_DEPART;
    }
};

// Off the pitch: first to the mouth of the tunnel, then into it.
inline float runToTunnel(cPerson& official) {
    constexpr float mouthY = -36, mouthHalfWidth = 4;
    const v3d pos = official.getPosition(0);
    const bool isThere = pos.y < mouthY && std::abs(pos.x) < mouthHalfWidth;
    return official.runToPos(isThere ? cPlaces::tunnelEnd : cPlaces::tunnel, 0, 0);
}
