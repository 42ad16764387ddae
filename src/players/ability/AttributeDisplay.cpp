// How attributes are named, coloured and drawn.
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "players/ability/Attributes.h"

#include <initializer_list>

namespace {

// The index is the attribute id. The gaps at 3, 9 and 26 are null, and so are 28 and 29, which the
// list does not fill.
constexpr std::array<const char*, 30> outfieldNames = {"attr-aggression",
                                                       "attr-composure",
                                                       "attr-concentration",
                                                       nullptr,
                                                       "attr-pace",
                                                       "attr-strength",
                                                       "attr-aerialAbility",
                                                       "attr-flair",
                                                       "attr-leadership",
                                                       nullptr,
                                                       "attr-marking",
                                                       "attr-tackling",
                                                       "attr-positioning",
                                                       "attr-creativity",
                                                       "attr-movement",
                                                       "attr-finishing",
                                                       "attr-dribbling",
                                                       "attr-longshots",
                                                       "attr-crossing",
                                                       "attr-control",
                                                       "attr-longPassing",
                                                       "attr-passing",
                                                       "attr-corners",
                                                       "attr-freekicks",
                                                       "attr-penalties",
                                                       "attr-stamina",
                                                       nullptr,
                                                       "attr-workrate"};
// The index is the id less that of the first keeper attribute: 14 is place 4, shot stopping.
constexpr std::array<const char*, 7> keeperNames = {
    "attr-commandOfArea", "attr-distribution", "attr-handling",       "attr-oneOnOnes",
    "attr-shotStopping",  "attr-positioning",  "attr-savingPenalties"}; // from 10

} // namespace

// The bands are 1 to 24, 25 to 50, 51 to 74, 75 to 90 and above 90. Zero gets the all-zero colour
// and negative values a grey, so both stand apart from a low value.
Colour Attributes::getAttributeValueColour(int value) {
    if (value < 0) return HexToColour("424242");
    if (value == 0) return {0, 0, 0, 0};
    if (value < 25) return HexToColour("FF0000");
    if (value <= 50) return HexToColour("FF8400");
    if (value < 75) return HexToColour("F1E100");
    return HexToColour(value <= 90 ? "5DFF00" : "00FF2C");
}

// Keepers share the outfield names below their first own id. From there on the same number means
// something else: 14 is shot stopping for a keeper and movement for an outfield player. A keeper's
// id past his table does not fall back to the outfield one.
std::string Attributes::attributeIdToFullName(int attributeID, bool isKeeper) {
    const int keeperPlace = attributeID - Constants::CONST_ATTRIBUTE_KEEPER_COMMANDOFAREA;
    const char* key = nullptr;
    if (isKeeper && keeperPlace >= 0) {
        if (keeperPlace < static_cast<int>(keeperNames.size())) key = keeperNames[keeperPlace];
    } else if (attributeID >= 0 && attributeID < static_cast<int>(outfieldNames.size())) {
        key = outfieldNames[attributeID];
    }
    // Gaps in the table and ids out of range end here with a fixed word that is not translated.
    return key ? Translation::GetText(key) : "Unknown";
}

std::string Attributes::GetAttributeName(GroupedGKAttributes group) {
    // The place in the list is the value of the group, with no check of the range, so a new group
    // needs its key at the same place.
    static constexpr const char* keys[] = {"attacking",         "defending",    "attacking",
                                           "attr-shotStopping", "attr-passing", "attr-oneOnOnes",
                                           "attr-aerialAbility"};
    return Translation::GetText(keys[static_cast<int>(group)]);
}
std::string Attributes::GetAttributeName(GroupedOutfieldAttributes group) {
    // Same rule as for the keepers' groups, but with nine places in an order of its own.
    static constexpr const char* keys[] = {"overall",        "defending",     "attacking",
                                           "attr-tackling",  "shooting",      "attr-passing",
                                           "attr-dribbling", "attr-strength", "attr-pace"};
    return Translation::GetText(keys[static_cast<int>(group)]);
}

std::vector<int> Attributes::GetTechnicalAttributesDisplayOrder(bool isKeeper) {
    if (isKeeper) return {10, 11, 12, 13, 14, 15, 16};
    // The order is that of the display, not of the ids: penalties, free kicks and corners run 24,
    // 23, 22, and creativity, 13, comes last.
    return {10, 11, 12, 14, 15, 16, 17, 18, 19, 20, 21, 24, 23, 22, 13};
}
std::vector<int> Attributes::GetPhysicalAttributesDisplayOrder(bool isKeeper) {
    // A keeper's list goes without stamina, 25, and work rate, 27.
    return isKeeper ? std::vector{6, 4, 5} : std::vector{6, 4, 25, 5, 27};
}
std::vector<int> Attributes::GetMentalAttributesDisplayOrder(bool isKeeper) {
    // Flair, 7, is left out for a keeper.
    return isKeeper ? std::vector{0, 1, 2, 8} : std::vector{0, 1, 2, 7, 8};
}

// The seven values stand in the order of GetRadarChartCategories, so a change to one needs the
// same change in the other.
std::array<double, 7> Attributes::GetAttributesForRadarChart(int playerID) {
    const PlayerAttributes player = SetAttributesForPlayer(playerID);
    const auto sum = [&](std::initializer_list<int> ids) {
        double total = 0;
        for (int id : ids) total += player.attrsDisplay[id];
        return total;
    };
    // Divides by the length of the list given, which must not be empty. Values of 80, 70, 60 and
    // 50 give 65.
    const auto mean = [&](std::initializer_list<int> ids) {
        return sum(ids) / static_cast<double>(ids.size());
    };
    const double mental = sum({0, 1, 2, 7, 8});
    const double physical = sum({6, 4, 25, 5, 27});
    const double aerial = player.attrsDisplay[6];
    const double pace = player.attrsDisplay[4];
    if (player.isKeeper) {
        // The divisors 4 and 3 are the lengths of a keeper's mental and physical display lists.
        // Distribution and shot stopping take the places that hold attack and defence for the
        // others.
        return {mean({10, 11, 12, 13, 14, 15, 16}),
                mental / 4,
                player.attrsDisplay[11],
                player.attrsDisplay[14],
                physical / 3,
                aerial,
                pace};
    }
    // The technical mean is narrower than the display list: marking, tackling, positioning,
    // creativity, finishing and dribbling are left out. Attack and defence draw on mental
    // attributes too, flair for the one and concentration for the other, and an attribute such as
    // crossing counts in two values.
    return {mean({14, 19, 20, 21, 24, 23, 22, 18, 17}),
            mental / 5,
            mean({14, 15, 16, 17, 18, 24, 23, 22, 13, 7}),
            mean({10, 11, 12, 2}),
            physical / 5,
            aerial,
            pace};
}

std::vector<std::string> Attributes::GetRadarChartCategories(bool isKeeper) {
    std::vector<std::string> names;
    // Only the third and fourth names depend on the kind of player; the other five are shared.
    for (const char* key :
         {"attr-type-technical", "mental", isKeeper ? "attr-distribution" : "attacking",
          isKeeper ? "attr-shotStopping" : "defending", "attr-type-physical", "attr-aerialAbility", "pace"}) {
        names.push_back(Translation::GetText(key));
    }
    return names;
}
