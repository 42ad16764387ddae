// What a side can be told, in the order in which the screens show it.
#pragma once

#include "engine/team/cTactics.h"
#include "tactics/Tactics.h"

#include <algorithm>
#include <array>
#include <span>

namespace Tactics {

struct Instruction {
    const char* name; // of its row, and of the folder of its pictures
    const char* titleKey;
    std::span<const char* const> options; // text keys
    byte cInstructions::*value;           // the place among the options, from 1

    int Chosen(const cInstructions& instructions) const { // from 0
        return std::clamp<int>(instructions.*value, 1, static_cast<int>(options.size())) - 1;
    }
};

inline constexpr std::array General = {
    Instruction{"Width", "tactics-width", widthStyle, &cInstructions::width},
    Instruction{"Mentality", "inst-mentality", mentalityStyle, &cInstructions::mentality},
    Instruction{"Tempo", "inst-tempoid", tempoStyle, &cInstructions::tempoid},
    Instruction{"Creativity", "tactics-creativity", creativeStyle, &cInstructions::creativity},
};
inline constexpr std::array Attacking = {
    // the last is only given by the computer's managers
    Instruction{"PassingStyle", "inst-passingstyleid", passingStyles, &cInstructions::passingstyleid},
    Instruction{"AttackingStyle", "inst-attackingstyle", attackingStyle, &cInstructions::attackingstyle},
    Instruction{"Forwards", "tactics-forwards", forwardsInstruction, &cInstructions::attforwards},
    Instruction{"Wingers", "tactics-wingers", wingersInstruction, &cInstructions::attwingers},
    Instruction{"Midfielders", "tactics-midfielders", midfieldersInstruction, &cInstructions::attmidfielders},
};
inline constexpr std::array Defence = {
    Instruction{"Pressing", "inst-pressingid", pressingStyle, &cInstructions::pressingid},
    Instruction{"Tackling", "inst-tacklingstyle", tacklingStyles, &cInstructions::tacklingstyle},
    Instruction{"BackLine", "tactics-backline", backLineStyle, &cInstructions::backline},
};
} // namespace Tactics
