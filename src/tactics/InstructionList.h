// What a side can be told, in the order in which the screens show it.
#pragma once

#include "core/PlayerConstants.h"
#include "engine/team/cTactics.h"
#include "tactics/Tactics.h"

#include <algorithm>
#include <array>
#include <span>

namespace Tactics {

// What one of the eleven does for the others.
struct Duty {
    const char* name;
    const char* titleKey;
    const char* sideKey;
    byte cInstructions::*slot; // of whoever does it
    int attribute;             // tells how well
    int firstSlot;             // the keeper takes no set pieces
};
inline constexpr std::array Duties = {
    Duty{"Captain", "inst-captain", "", &cInstructions::captain, Constants::CONST_ATTRIBUTE_LEADERSHIP, 0},
    Duty{"Penalty", "inst-penaltytaker", "", &cInstructions::penaltytaker,
         Constants::CONST_ATTRIBUTE_PENALTIES, 1},
    Duty{"FKLeft", "inst-deadballtaker", "side-left", &cInstructions::deadballtakerleft,
         Constants::CONST_ATTRIBUTE_FREEKICKS, 1},
    Duty{"FKRight", "inst-deadballtaker", "side-right", &cInstructions::deadballtakerright,
         Constants::CONST_ATTRIBUTE_FREEKICKS, 1},
    Duty{"CornerLeft", "inst-cornertaker", "side-left", &cInstructions::cornertakerleft,
         Constants::CONST_ATTRIBUTE_CORNERS, 1},
    Duty{"CornerRight", "inst-cornertaker", "side-right", &cInstructions::cornertakerright,
         Constants::CONST_ATTRIBUTE_CORNERS, 1},
};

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
