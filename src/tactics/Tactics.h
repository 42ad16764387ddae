// The vocabulary of tactics for people: names of roles and places, and the
// instructions a side can be given.
#pragma once

#include "engine/shape/TacticalPositions.h"
#include "tactics/FormationData.h"

#include <array>
#include <span>
#include <string>

namespace Tactics {

// Of a playing style; `otherwise` when the cell doesn't offer it
int GetRoleIndex(FormationPosData cell, int description, int otherwise = 0);
std::string GetRoleName(PlayerRoles role);
std::string GetRoleSpriteName(PlayerRoles role); // empty for the usual role of a line

// The choices of each instruction as text keys. A side stores the place in the
// list, from 1.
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
