// A formation of the user's own, with the instructions that go with it.
#pragma once

#include "engine/team/cTactics.h"
#include "platform/Fields.h"
#include "tactics/FormationData.h"

#include <array>
#include <string>

struct CustomFormation {
    std::string Name;
    std::array<FormationPosData, 11> Formation; // by slot of the line-up
    cInstructions Instructions;
    FIELDS(Name, Formation, Instructions)
};
