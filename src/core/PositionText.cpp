/*
 * Turns positions, playing styles, feet and scouting aims into texts, and positions into colours.
 * A position is a set of bits, one for each place on the pitch, so a player may have several.
 * GetPlayerBasicPosition reduces them to one of four groups, whose number is the index into the
 * small tables of masks, letters and colours. The full text is instead built from the tables of
 * lines and sides.
 */
#include "core/PositionText.h"

#include "core/PlayerConstants.h"
#include "core/ScoutingConstants.h"
#include "core/Translation.h"

#include <algorithm>
#include <iterator>

using namespace Constants;

namespace {
struct Style {
    int id;
    const char* key;
};
// The order is also that of GetAllPlayerDescriptions. A key is the end of a text's name, after
// "playerdesc-".
constexpr Style styles[] = {{CONST_POSITION_DESC_KEEPER, "keeper"},
                            {CONST_POSITION_DESC_MODERN_KEEPER, "modernkeeper"},
                            {CONST_POSITION_DESC_STOPPER, "stopper"},
                            {CONST_POSITION_DESC_GENERAL_DEF, "generalDef"},
                            {CONST_POSITION_DESC_BALL_PLAYING_DEF, "ballPlayingDef"},
                            {CONST_POSITION_DESC_FULLBACK, "fullback"},
                            {CONST_POSITION_DESC_WINGBACK, "wingback"},
                            {CONST_POSITION_DESC_BALL_WINNING_MID, "ballWinningMid"},
                            {CONST_POSITION_DESC_DEEP_PLAYMAKER, "deepLyingPlaymaker"},
                            {CONST_POSITION_DESC_BOX_TO_BOX_MID, "boxToBoxMid"},
                            {CONST_POSITION_DESC_GENERAL_MID, "generalMid"},
                            {CONST_POSITION_DESC_PLAY_MAKER, "playmaker"},
                            {CONST_POSITION_DESC_WIDE_MID, "wideMid"},
                            {CONST_POSITION_DESC_WINGER, "winger"},
                            {CONST_POSITION_DESC_ADV_PLAYMAKER, "advancedPlaymaker"},
                            {CONST_POSITION_DESC_SUPPORT_STRIKER, "supportStriker"},
                            {CONST_POSITION_DESC_TARGET_MAN, "targetMan"},
                            {CONST_POSITION_DESC_FINISHER, "finisher"},
                            {CONST_POSITION_DESC_WIDE_FWD, "wideFwd"},
                            {CONST_POSITION_DESC_DEEP_FWD, "deepLyingFwd"},
                            {CONST_POSITION_DESC_GENERAL_FWD, "generalFwd"}};

// A mask covers a whole line or a whole side; a place is where one of each meets.
struct PitchPart {
    int mask;
    const char* key;
};
// Places are written in this order, whatever the order of their bits.
constexpr PitchPart pitchLines[] = {{PLAYER_POS_D, "pos-D"},
                                    {PLAYER_POS_DM, "pos-DM"},
                                    {PLAYER_POS_M, "pos-M"},
                                    {PLAYER_POS_AM, "pos-AM"},
                                    {PLAYER_POS_F, "pos-F"}};
// NamedPlaces takes the fifth character of these keys as the side, so they must stay "pos-" and
// one letter.
constexpr PitchPart pitchSides[] = {
    {PLAYER_POS_RIGHT, "pos-R"}, {PLAYER_POS_LEFT, "pos-L"}, {PLAYER_POS_CENTRE, "pos-C"}};
} // namespace

std::vector<int> Constants::GetAllPlayerPositions() {
    std::vector<int> positions;
    // Doubling moves on by one bit, so each bit from the keeper's to PLAYER_POS_FR becomes an
    // entry.
    for (int position = PLAYER_POS_GK; position <= PLAYER_POS_FR; position *= 2)
        positions.push_back(position);
    return positions;
}
std::vector<int> Constants::GetAllPlayerDescriptions() {
    std::vector<int> descriptions;
    for (const Style& style : styles) descriptions.push_back(style.id);
    return descriptions;
}

// The order of the tests decides for a player with several places: a defender who is also a
// midfielder counts as a defender. What passes no test is a forward, even 0.
int Helpers::GetPlayerBasicPosition(int position) {
    if (position & PLAYER_POS_GK) return CONST_BASIC_POSITION_KEEPER;
    if (position & PLAYER_POS_ANY_DEF) return CONST_BASIC_POSITION_DEFENDER;
    return position & PLAYER_POS_ANY_MID ? CONST_BASIC_POSITION_MIDFIELDER : CONST_BASIC_POSITION_FORWARD;
}

int Helpers::GetPlayerBasicPositionMask(int position) {
    // In the order of the CONST_BASIC_POSITION numbers, as are the tables of letters and colours
    // below.
    static constexpr int masks[] = {PLAYER_POS_GK, PLAYER_POS_D, PLAYER_POS_ANY_MID, PLAYER_POS_F};
    return masks[GetPlayerBasicPosition(position)];
}

std::string Helpers::GetBasicPositionAnalyticString(int position) {
    // Fixed letters, not texts of the language, so they are the same whatever language is chosen.
    static constexpr const char* lines[] = {"GK", "D", "M", "F"};
    return lines[GetPlayerBasicPosition(position)];
}

// "D,DMC": neighbouring lines with the same sides share them.
static std::string LinesWithSides(int position) {
    std::string text, lastSides;
    for (const PitchPart& line : pitchLines) {
        std::string here;
        for (const PitchPart& side : pitchSides) {
            if (position & line.mask & side.mask) here += Translation::GetText(side.key);
        }
        if (here.empty()) continue;
        // Takes the sides off the line before, as this one will carry them for both: "DC" shrinks
        // to "D", then "," and "DMC" follow, which gives "D,DMC".
        if (here == lastSides) text.resize(text.size() - here.size());
        if (!text.empty()) text += ",";
        text += Translation::GetText(line.key) + here;
        lastSides = here;
    }
    return text;
}

// "IV,DM": every place by its own name.
static std::string NamedPlaces(int position) {
    std::string text;
    for (const PitchPart& line : pitchLines) {
        for (const PitchPart& side : pitchSides) {
            // All three must share a bit: a line and a side that the player covers only at
            // different places do not count.
            if (!(position & line.mask & side.mask)) continue;
            if (!text.empty()) text += ",\u200b"; // a line may end here
            // "pos-DM" and the "C" of "pos-C" make "pos-DMC", so the language needs a text for
            // each place.
            text += Translation::GetText(line.key + std::string(1, side.key[4]));
        }
    }
    return text;
}

std::string Helpers::GetPlayerPositionString(int position) {
    using Translation::GetText;
    // The keeper's bit hides any other place.
    if (position & PLAYER_POS_GK) return GetText("pos-GK");
    // Only English names a forward by line and side, "FC".
    const bool namesItsPlaces = GetText("pos-FC") != GetText("pos-F") + GetText("pos-C");
    return namesItsPlaces ? NamedPlaces(position) : LinesWithSides(position);
}

std::string Helpers::GetPlayerDescriptionString(int description) {
    const Style* style = std::ranges::find(styles, description, &Style::id);
    // An unknown style gives an empty text.
    return style == std::end(styles) ? "" : Translation::GetText(std::string("playerdesc-") + style->key);
}

std::string Helpers::GetPreferredFootString(int foot) {
    // The numbers are those of Foot: 1 is LEFT, 2 is BOTH, and the rest count as right.
    return Translation::GetText(foot == 1 ? "left" : foot == 2 ? "either" : "right");
}

std::string Helpers::GetScoutForString(int scoutfor) {
    return Translation::GetText(scoutfor == CONST_SCOUT_FOR_SQUAD        ? "scout-for-squad"
                                : scoutfor == CONST_SCOUT_FOR_YOUTH_TEAM ? "scout-for-youth"
                                                                         : "scout-for-starting");
}

Colour Helpers::GetPositionColour(int position) {
    static constexpr const char* lines[] = {"008524FF", "FF4F00FF", "0056C6FF", "9D0061FF"};
    // 0 is caught first, because it would otherwise get the colour of the forwards.
    return position == 0 ? Colour{} : HexToColour(lines[GetPlayerBasicPosition(position)]);
}
