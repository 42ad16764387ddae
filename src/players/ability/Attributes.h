// A player's thirty attributes, made on demand from his rating, age, style and the world's knowledge of him.
#pragma once

#include "core/Colour.h"
#include "core/DateTime.h"
#include "core/Numbers.h"

#include <array>
#include <string>
#include <vector>

struct PlayerData;

enum class GroupedGKAttributes { Overall, Defense, Attack, Saving, Passing, OneOnOne, Aerial };
enum class GroupedOutfieldAttributes {
    Overall,
    Defense,
    Attack,
    Tackling,
    Shooting,
    Passing,
    Dribbling,
    Strength,
    Pace
};

struct AttrOpts {
    DateTime date; // of rating and age; the minimum date is today
    bool randonage = true;
    bool matchdayrating = false;
    bool usevotes = true;
    bool fogofwar = false; // hide what scouts don't know
    bool alwaysShowAttDef = false;
    bool youthBoosts = true;
};

struct PlayerAttributes {
    std::array<double, 30> attrs{};       // 1 to 20; 0 where he has none
    std::array<float, 30> attrsDisplay{}; // up to 100; -1 is hidden
    std::array<float, 9> groupedAttrs{};  // by the groups of his kind; -1 is hidden
    int desc = 0;
    bool isKeeper = false;

    float GetAttribute(int attributeID) const { return attrsDisplay.at(attributeID); }
    float GetGroupedAttribute(GroupedGKAttributes group) const;       // throws for an outfield player
    float GetGroupedAttribute(GroupedOutfieldAttributes group) const; // throws for a keeper
    float GetOverallRating() const { return groupedAttrs[0]; }
};

namespace Attributes {
PlayerAttributes SetAttributesForPlayer(int playerID, const AttrOpts& options = {});
PlayerAttributes GetAttributesForDisplay(int playerID, const AttrOpts& options = {});
PlayerAttributes GetAttributesForMatchEngine(int playerID, const AttrOpts& options = {});

// The overall rating alone, without the thirty attributes: as it is shown, and with its fraction.
float GetOverallRating(int playerID, DateTime date = {}); // the minimum date is today
double GetOverallRatingPrecise(const PlayerData& player, AttrOpts options = {});
int GetShownRating(const PlayerData& player, double rating); // what would be shown if this were his
double GetGKOverallRating(double rating, int age, int potential);
double GetOutfieldOverallRating(double rating, int age, int potential);
double MapRating(double rating); // to the scale that is shown
double BareRating(double shown); // and back

std::vector<int> GetTopAttributes(int playerID); // for which the world knows him, the first one first
std::vector<int> GetAttributesAffectedByFogOfWar(int playerID, double rating, bool isKeeper,
                                                 float revealEffect, const std::array<float, 30>& display);
// A gain, as far as his style of play has use for it.
float GetAttributeIncrease(int playerID, int attributeID, float gain);
Colour getAttributeValueColour(int value);
std::string attributeIdToFullName(int attributeID, bool isKeeper);
std::string GetAttributeName(GroupedGKAttributes group);
std::string GetAttributeName(GroupedOutfieldAttributes group);
constexpr const char* HiddenAttributeDisplayString = "??"; // in place of a value that scouts don't know

// The attributes of a profile, in the order in which they stand there.
std::vector<int> GetTechnicalAttributesDisplayOrder(bool isKeeper);
std::vector<int> GetPhysicalAttributesDisplayOrder(bool isKeeper);
std::vector<int> GetMentalAttributesDisplayOrder(bool isKeeper);

std::array<double, 7> GetAttributesForRadarChart(int playerID);
std::vector<std::string> GetRadarChartCategories(bool isKeeper);
} // namespace Attributes
