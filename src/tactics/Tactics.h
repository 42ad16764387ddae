// The vocabulary of tactics: what a place on the pitch is called, which roles it offers, whom its player
// marks, and which instructions a side can be given.
#pragma once

#include "tactics/FormationData.h"

#include <array>
#include <span>
#include <string>

namespace Tactics {

enum class TacticalPos { UNKNOWN = -1, ALL_ROLES, GK, DC, DLR, DM, DMLR, MC, MLR, AM, AMLR, FC, FLR };

// The same numbers as the playing styles of players, CONST_POSITION_DESC_...
enum class PlayerRoles {
    EMPTY = 0,
    KEEPER = 1,
    MODERN_KEEPER = 2,
    STOPPER = 10,
    GENERAL_DEF = 11,
    BALL_PLAYING_DEF = 12,
    FULL_BACK = 13,
    WING_BACK = 14,
    BALL_WINNING_MID = 20,
    DEEP_LYING_PLAYMAKER = 21,
    BOX_TO_BOX = 22,
    GENERAL_MID = 23,
    PLAYMAKER = 24,
    WIDE_MID = 25,
    WINGER = 27,
    ADV_PLAYMAKER = 28,
    SUPPORT_STRIKER = 29,
    TARGET_MAN = 40,
    FINISHER = 41,
    WIDE_FORWARD = 42,
    DEEP_LYING_FORWARD = 43,
    GENERAL_FORWARD = 44
};

enum PosPriority { NONE, VERY_LOW, LOW, AVERAGE, HIGH, EXTREME, TOP };

int GetFormationPosition(FormationPosData cell); // one PLAYER_POS_ bit
TacticalPos GetTacticalPosFromPosition(FormationPosData cell);

// A side keeps the role of a slot as an index into this list; the first is the usual one.
std::span<const PlayerRoles> AvailableRoles(TacticalPos position);
int GetRoleIndex(FormationPosData cell,
                 int description); // of a playing style; 0 when the cell doesn't offer it
std::string GetRoleName(PlayerRoles role);
std::string GetRoleSpriteName(PlayerRoles role); // empty for the usual role of a line

// How urgently a player follows an opponent.
PosPriority GetMarkingPosPriority(TacticalPos own, TacticalPos opponent);

// The choices of each instruction as text keys. A side stores the place in the list, from 1.
inline constexpr std::array widthStyle = {"inst-width-1", "inst-width-3", "inst-width-5"};
inline constexpr std::array mentalityStyle = {"inst-mentality-1", "inst-mentality-2", "inst-mentality-3",
                                              "inst-mentality-4", "inst-mentality-5"};
inline constexpr std::array tempoStyle = {"inst-tempoid-1", "inst-tempoid-2", "inst-tempoid-3"};
inline constexpr std::array creativeStyle = {"inst-creativity-1", "inst-creativity-2", "inst-creativity-3"};
inline constexpr std::array passingStyles = {"inst-passingstyleid-1", "inst-passingstyleid-2",
                                             "inst-passingstyleid-3", "inst-passingstyleid-4"};
inline constexpr std::array attackingStyle = {"inst-attackingstyle-1", "inst-attackingstyle-2",
                                              "inst-attackingstyle-3", "inst-attackingstyle-4",
                                              "inst-attackingstyle-5"};
inline constexpr std::array forwardsInstruction = {"inst-attackingstyle-1", "inst-att-forwards-2",
                                                   "inst-att-forwards-1"};
inline constexpr std::array wingersInstruction = {"inst-attackingstyle-1", "inst-att-wingers-3",
                                                  "inst-att-wingers-1", "inst-att-forwards-2"};
inline constexpr std::array midfieldersInstruction = {"inst-attackingstyle-1", "inst-att-midfielders-2",
                                                      "inst-att-midfielders-1"};
inline constexpr std::array pressingStyle = {"inst-pressingid-1", "inst-pressingid-2", "inst-pressingid-3"};
inline constexpr std::array tacklingStyles = {"inst-tacklingstyle-3", "inst-tacklingstyle-4",
                                              "inst-tacklingstyle-5"};
inline constexpr std::array backLineStyle = {"intensity-low", "inst-backline-3", "intensity-high"};
} // namespace Tactics

namespace Helpers {
std::string getFormationPositionName(FormationPosData slot); // "DC", in the language of the moment
}
