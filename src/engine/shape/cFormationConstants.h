// Groups of places on the pitch by which the rules of a side's shape choose players.
#pragma once

#include "engine/shape/TacticalPositions.h"

#include <initializer_list>

struct TacticalPosGroup {
    unsigned mask = 0;

    constexpr TacticalPosGroup(std::initializer_list<Tactics::TacticalPos> members) {
        for (const auto member : members) mask |= 1u << static_cast<int>(member);
    }
    constexpr bool contains(Tactics::TacticalPos pos) const {
        return pos > Tactics::TacticalPos::ALL_ROLES && mask >> static_cast<int>(pos) & 1;
    }
};

namespace cFormationConstants {
using enum Tactics::TacticalPos;

constexpr TacticalPosGroup POS_GK_DC_DLR_DM{GK, DC, DLR, DM};
constexpr TacticalPosGroup POS_MC_MLR_AM_AMLR_FC_FLR{MC, MLR, AM, AMLR, FC, FLR};
constexpr TacticalPosGroup POS_DC_DLR{DC, DLR};
constexpr TacticalPosGroup POS_DM_DMLR_MC_MLR{DM, DMLR, MC, MLR};
constexpr TacticalPosGroup POS_MC_MLR_AM_AMLR{MC, MLR, AM, AMLR};
constexpr TacticalPosGroup POS_DLR_DMLR_MLR{DLR, DMLR, MLR};
constexpr TacticalPosGroup POS_DC_DLR_DM_DMLR{DC, DLR, DM, DMLR};
constexpr TacticalPosGroup POS_DM_DMLR{DM, DMLR};
constexpr TacticalPosGroup POS_MC_MLR{MC, MLR};
constexpr TacticalPosGroup POS_AM_AMLR{AM, AMLR};
constexpr TacticalPosGroup POS_AM_AMLR_FLR{AM, AMLR, FLR};
constexpr TacticalPosGroup POS_AMLR_FLR{AMLR, FLR};
constexpr TacticalPosGroup POS_FC_FLR{FC, FLR};
constexpr TacticalPosGroup POS_AM_AMLR_FC_FLR{AM, AMLR, FC, FLR};
} // namespace cFormationConstants
