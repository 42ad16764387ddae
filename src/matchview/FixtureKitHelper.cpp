#include "matchview/FixtureKitHelper.h"

#include "competitions/Fixture.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "world/Club.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>
#include <span>
#include <vector>

namespace {

constexpr Colour Black{0, 0, 0}, White{1, 1, 1};
constexpr std::array HomeKeepers = {Colour{0.725f, 1, 0}, Colour{0, 0.725f, 1}, Colour{1, 0, 0.725f}};
constexpr std::array AwayKeepers = {Colour{0, 1, 0.776f}, Colour{1, 0.776f, 0}, Colour{0.776f, 0, 1}};

struct Lab {
    double l, a, b;
};

Lab toLab(Colour colour) {
    const auto linear = [](float channel) { // of sRGB, whose channels are bytes
        const double c = std::floor(channel * 255.0f) / 255.0;
        return 100 * (c > 0.04045 ? std::pow((c + 0.055) / 1.055, 2.4) : c / 12.92);
    };
    const auto curve = [](double t) { return t > 0.008856 ? std::cbrt(t) : 7.787 * t + 16.0 / 116; };
    const double r = linear(colour.red), g = linear(colour.green), b = linear(colour.blue);
    const double x = curve((0.4124 * r + 0.3576 * g + 0.1805 * b) / 95.047); // daylight, D65
    const double y = curve((0.2126 * r + 0.7152 * g + 0.0722 * b) / 100.000);
    const double z = curve((0.0193 * r + 0.1192 * g + 0.9505 * b) / 108.883);
    return {std::max(0.0, 116 * y - 16), 500 * (x - y), 200 * (y - z)};
}

constexpr std::array Referees = {Black, Colour{0, 1, 0.95f}, Colour{1, 0, 0.68f}, Colour{1, 1, 0}};

// What some clubs of Germany wear beside their two colours
template <class Value>
struct Detail {
    int club;
    Value value;
};
constexpr Colour Red{1, 0, 0}, Blue{0, 0, 1}, Yellow{1, 235 / 255.0f, 4 / 255.0f}, Grey{0.5f, 0.5f, 0.5f};
constexpr Colour Teal{0x18 / 255.0f, 0xA1 / 255.0f, 0x76 / 255.0f};
constexpr Detail<Colour> HomePatterns[] = {{400, White}};
constexpr Detail<Colour> AwayPatterns[] = {{1513, Yellow}, {390, Grey}};
constexpr Detail<Colour> HomeSocks[] = {{393, Black}, {398, White}, {414, White}, {1751, White},
                                        {399, Red},   {1435, Red},  {418, Blue}};
constexpr Detail<Colour> AwaySocks[] = {{399, Yellow}, {406, Teal}, {414, Black}};
constexpr Detail<ClubKitStyle> HomeStyles[] = {{398, ClubKitStyle::Stripes},
                                               {400, ClubKitStyle::Sleeves},
                                               {1109, ClubKitStyle::Block},
                                               {1513, ClubKitStyle::Block},
                                               {1657, ClubKitStyle::Block}};
constexpr Detail<ClubKitStyle> AwayStyles[] = {{385, ClubKitStyle::Sleeves},
                                               {390, ClubKitStyle::Sleeves},
                                               {398, ClubKitStyle::Stripes},
                                               {1513, ClubKitStyle::Stripes}};

template <class Value, std::size_t N>
Value DetailOf(int club, const Detail<Value> (&details)[N], Value usual) {
    if (Translation::Language() != "de_DE") return usual;
    const auto found = std::ranges::find(details, club, &Detail<Value>::club);
    return found == std::end(details) ? usual : found->value;
}

ClubKitStyle homeStyle(const Club& club) {
    return DetailOf(club.ClubDataID, HomeStyles, static_cast<ClubKitStyle>(Club::GetKitStyle(club.KitID)));
}

float contrast(Colour colour, const std::vector<Colour>& others) { // to the one that is most like it
    float least = std::numeric_limits<float>::max();
    for (Colour other : others) least = std::min(least, FixtureKitHelper::ColorDelta(colour, other));
    return least;
}

Colour FindHighestContrastColor(const std::vector<Colour>& others, std::span<const Colour> colours) {
    return *std::ranges::max_element(colours, {}, [&](Colour colour) { return contrast(colour, others); });
}

// Two bright shirts look more alike than the measure says: magenta is lost beside a keeper in violet.
Colour refereesShirt(const FixtureKitHelper& kits) {
    constexpr float TooAlike = 60;
    std::vector<Colour> shirts;
    std::ranges::copy_if(Referees, std::back_inserter(shirts), [&](Colour shirt) {
        return contrast(shirt, {kits.homeKeeper, kits.awayKeeper}) > TooAlike;
    });
    return FindHighestContrastColor({kits.homeColour1, kits.awayColour1, kits.homeKeeper, kits.awayKeeper},
                                    shirts);
}

// What is seen of a shirt from the stand
std::vector<Colour> seenColours(Colour first, Colour second, ClubKitStyle style) {
    const bool isPlain = style == ClubKitStyle::Block || style == ClubKitStyle::Sleeves;
    return isPlain ? std::vector{first} : std::vector{first, second};
}

} // namespace

FixtureKitHelper::FixtureKitHelper(const Fixture& fixture)
    : clubIDs{Club::GetClubDataID(fixture.homeClubId()), Club::GetClubDataID(fixture.awayClubId())} {
    const auto& clubs = Game::instance->g_ClubData;
    const Club& home = clubs.at(fixture.homeClubId());
    const Club& away = clubs.at(fixture.awayClubId());
    SetFixtureKits(home.HomeColour1, home.HomeColour2, away.HomeColour1, away.HomeColour2, away.AwayColour1,
                   away.AwayColour2);
    const ClubKitStyle first = homeStyle(away);
    const ClubKitStyle second = DetailOf(clubIDs[1], AwayStyles, ClubKitStyle::Block);
    SetKitStyle(homeStyle(home), first, second);

    // A red shirt is lost among red and white ones: then the visitors take their other kit, or a plain one.
    if (!AreSidesAlike()) return;
    isAwayUsingHomeKit = !isAwayUsingHomeKit;
    awayColour1 = HexToColour(isAwayUsingHomeKit ? away.HomeColour1 : away.AwayColour1);
    awayColour2 = HexToColour(isAwayUsingHomeKit ? away.HomeColour2 : away.AwayColour2);
    awayKitStyle = isAwayUsingHomeKit ? first : second;
    if (AreSidesAlike()) {
        constexpr std::array Plain = {Black, White, Yellow};
        awayColour1 = awayColour2 = FindHighestContrastColor({homeColour1, homeColour2}, Plain);
        awayKitStyle = ClubKitStyle::Block;
        isAwayUsingHomeKit = false;
    }
    homeKeeper = GetHomeKeeperColor(homeColour1, awayColour1);
    awayKeeper = GetAwayKeeperColor(homeColour1, awayColour1);
}

FixtureKitHelper FixtureKitHelper::AtHome(const Club& club) {
    FixtureKitHelper kits;
    kits.clubIDs = {club.ClubDataID, club.ClubDataID};
    kits.SetFixtureKits(club.HomeColour1, club.HomeColour2, club.HomeColour1, club.HomeColour2,
                        club.HomeColour1, club.HomeColour2, true);
    kits.homeKitStyle = homeStyle(club);
    return kits;
}

bool FixtureKitHelper::AreSidesAlike() const {
    constexpr float TooAlike = 30, TooAlikePlain = 42; // no pattern helps to tell red from claret
    const std::vector<Colour> home = seenColours(homeColour1, Pattern(0), homeKitStyle);
    const std::vector<Colour> away = seenColours(awayColour1, Pattern(1), awayKitStyle);
    const float least = home.size() + away.size() == 2 ? TooAlikePlain : TooAlike;
    return std::ranges::any_of(away, [&](Colour colour) { return contrast(colour, home) < least; });
}

void FixtureKitHelper::SetKitStyle(ClubKitStyle home, ClubKitStyle awayHome, ClubKitStyle away) {
    homeKitStyle = home;
    awayKitStyle = isAwayUsingHomeKit ? awayHome : away;
}

Colour FixtureKitHelper::Pattern(int side) const {
    return side == 0 ? DetailOf(clubIDs[0], HomePatterns, homeColour2)
                     : DetailOf(clubIDs[1], AwayPatterns, awayColour2);
}

KitColours FixtureKitHelper::GetColourUsingPlayerType(PitchPlayerType type) const {
    using enum PitchPlayerType;
    const auto plain = [](Colour shirt) {
        const Colour print = GetBlackOrWhite(shirt);
        return KitColours{shirt, shirt, shirt, shirt, print, print};
    };
    const auto side = [](Colour first, Colour second, Colour pattern, Colour socks) {
        return KitColours{first, pattern, second, socks, GetBlackOrWhite(first), GetBlackOrWhite(second)};
    };
    switch (type) {
    case HOME_PLAYER:
        return side(homeColour1, homeColour2, Pattern(0), DetailOf(clubIDs[0], HomeSocks, homeColour1));
    case AWAY_PLAYER:
        return side(awayColour1, awayColour2, Pattern(1), DetailOf(clubIDs[1], AwaySocks, awayColour1));
    case HOME_GOALKEEPER:
        return plain(GetHomeKeeperColor(homeColour1, awayColour1));
    case AWAY_GOALKEEPER:
        return plain(GetAwayKeeperColor(homeColour1, awayColour1));
    case REFEREE:
    case LINESMAN: {
        const Colour shirt = refereesShirt(*this);
        const Colour trim = GetBlackOrWhite(shirt);
        return {shirt, Black, Black, Black, trim, trim};
    }
    case PHYSIO:
        return {Black, Black, Black, Black, White, White};
    case STEWARD:
        return plain({0.95f, 0.42f, 0.08f});
    case MEDIC:
        return plain({0.6f, 0.6f, 0.1f});
    default:
        break;
    }
    const int variant = static_cast<int>(type) / 2 - 1; // of the extra keepers
    return plain(static_cast<int>(type) % 2 ? AwayKeepers[variant] : HomeKeepers[variant]);
}

ClubKitStyle FixtureKitHelper::GetKitPattern(PitchPlayerType type) const {
    if (type == PitchPlayerType::HOME_PLAYER) return homeKitStyle;
    return type == PitchPlayerType::AWAY_PLAYER ? awayKitStyle : ClubKitStyle::Block;
}

Colour FixtureKitHelper::GetBlackOrWhite(Colour shirt) {
    return 0.299f * shirt.red + 0.587f * shirt.green + 0.114f * shirt.blue > 0.85f ? Black : White;
}

void FixtureKitHelper::SetFixtureKits(const std::string& homeFirstKitColour1,
                                      const std::string& homeFirstKitColour2,
                                      const std::string& awayFirstKitColour1,
                                      const std::string& awayFirstKitColour2,
                                      const std::string& awaySecondKitColour1,
                                      const std::string& awaySecondKitColour2, bool skipComparison) {
    constexpr float WorthChanging = 30;
    homeColour1 = HexToColour(homeFirstKitColour1);
    homeColour2 = HexToColour(homeFirstKitColour2);
    const Colour first = HexToColour(awayFirstKitColour1), second = HexToColour(awaySecondKitColour1);
    const float firstDelta = skipComparison ? 100 : ColorDelta(homeColour1, first);
    const float secondDelta = skipComparison ? 50 : ColorDelta(homeColour1, second);
    if (firstDelta == secondDelta) { // neither kit is better: they play in plain shirts
        awayColour1 = awayColour2 =
            ColorDelta(homeColour1, Black) > ColorDelta(homeColour1, White) ? Black : White;
    } else if (firstDelta + WorthChanging > secondDelta) {
        awayColour1 = first;
        awayColour2 = HexToColour(awayFirstKitColour2);
        isAwayUsingHomeKit = !skipComparison;
    } else {
        awayColour1 = second;
        awayColour2 = HexToColour(awaySecondKitColour2);
    }
    homeKeeper = GetHomeKeeperColor(homeColour1, awayColour1);
    awayKeeper = GetAwayKeeperColor(homeColour1, awayColour1);
}

float FixtureKitHelper::ColorDelta(Colour first, Colour second) {
    const Lab one = toLab(first), other = toLab(second);
    return static_cast<float>(std::hypot(one.l - other.l, one.a - other.a, one.b - other.b));
}

Colour FixtureKitHelper::GetHomeKeeperColor(Colour home, Colour away) {
    return FindHighestContrastColor({home, away}, HomeKeepers);
}
Colour FixtureKitHelper::GetAwayKeeperColor(Colour home, Colour away) {
    return FindHighestContrastColor({home, away}, AwayKeepers);
}
