// Which colours the two sides of a match wear, so that all can be told apart.
#pragma once

#include "core/Colour.h"

#include <array>
#include <string>

class Club;
struct Fixture;

// Everybody who is dressed for a match; the numbers are the match's own. Extra keepers are for cut-scenes and
// training.
enum class PitchPlayerType {
    HOME_GOALKEEPER,
    AWAY_GOALKEEPER,
    HOME_GOALKEEPER_1,
    AWAY_GOALKEEPER_1,
    HOME_GOALKEEPER_2,
    AWAY_GOALKEEPER_2,
    HOME_GOALKEEPER_3,
    AWAY_GOALKEEPER_3,
    HOME_PLAYER,
    AWAY_PLAYER,
    REFEREE,
    PHYSIO,
    MEDIC,
    LINESMAN,
    STEWARD,
};

enum class ClubKitStyle { Block, Stripes, Sleeves, HalfHalf, Hoops };

// Shirt, its pattern, second colour (shorts), socks, print on the first colour, print on the second
using KitColours = std::array<Colour, 6>;

class FixtureKitHelper {
  public:
    Colour homeColour1, homeColour2, homeKeeper;
    Colour awayColour1, awayColour2, awayKeeper;
    bool isAwayUsingHomeKit = false;
    ClubKitStyle homeKitStyle = ClubKitStyle::Block;
    ClubKitStyle awayKitStyle = ClubKitStyle::Block;
    std::array<int, 2> clubIDs{}; // of their data: some have details of their own in the German edition

    FixtureKitHelper() = default;
    explicit FixtureKitHelper(const Fixture& fixture);
    static FixtureKitHelper AtHome(const Club& club); // whoever comes

    // Six hex digits each. The visitors change into their second kit where that makes a clear difference.
    void SetFixtureKits(const std::string& homeFirstKitColour1, const std::string& homeFirstKitColour2,
                        const std::string& awayFirstKitColour1, const std::string& awayFirstKitColour2,
                        const std::string& awaySecondKitColour1, const std::string& awaySecondKitColour2,
                        bool skipComparison = false);

    // The visitors' second kit has a style of its own.
    void SetKitStyle(ClubKitStyle home, ClubKitStyle awayHome, ClubKitStyle away);

    KitColours GetColourUsingPlayerType(PitchPlayerType type) const;
    ClubKitStyle GetKitPattern(PitchPlayerType type) const; // only players have one

    // By side: 0 the home side, 1 the away side
    Colour First(int side) const { return side == 0 ? homeColour1 : awayColour1; }
    Colour Pattern(int side) const; // of stripes, sleeves ...
    Colour Keeper(int side) const { return side == 0 ? homeKeeper : awayKeeper; }
    ClubKitStyle Style(int side) const { return side == 0 ? homeKitStyle : awayKitStyle; }

    static float ColorDelta(Colour first, Colour second); // as the eye sees it: CIE76 in L*a*b*
    static Colour GetBlackOrWhite(Colour shirt);          // what can be read on it
    static Colour GetHomeKeeperColor(Colour home, Colour away);
    static Colour GetAwayKeeperColor(Colour home, Colour away);

  private:
    bool AreSidesAlike() const; // by all colours that are seen of their shirts
};
