// Where and when a match of the career is played.
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "matchview/FixtureKitHelper.h"
#include "matchview/MatchScene.h"
#include "matchview/StadiumGenerator.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Sponsor.h"
#include "world/StadiumData.h"

namespace matchview {

const MatchTimeOfDay::Seasons& MatchTimeOfDay::GetCountrySeasonalTimes(int homeClubID) {
    const int country = Club::GetAssociationID(homeClubID);
    return GetCountrySeasonalTimes(CountryData::GetCode(country), CountryData::GetLatitude(country));
}

namespace {
// Friendlies and matches between countries have no badge of their own.
std::string badgeOf(const Fixture& fixture) {
    using namespace Constants;
    const int type = fixture.competitiontype;
    const bool hasNone = type == CONST_COMPETITION_TYPE_INTERNATIONAL
                         || type == CONST_COMPETITION_TYPE_FRIENDLY
                         || type == CONST_COMPETITION_TYPE_WORLD_CUP;
    return hasNone ? "" : ImageController::Competition(type, fixture.competitionid);
}

// The club that is at home there: a final is played on somebody else's ground.
int ownerOf(int stadium, int home) {
    if (Club::GetStadiumDataID(home) == stadium) return home;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (club.StadiumDataID == stadium) return id;
    }
    return home;
}
} // namespace

MatchScene::Place MatchScene::PlaceOf(const Fixture& fixture) {
    const int home = fixture.homeClubId(), away = fixture.awayClubId();
    Place place;
    std::mt19937 dice(std::random_device{}());
    const DateTime kickOff = Game::instance->matchInHand->g_fixtureTime;
    place.sky.RandomiseTimeOfDay(MatchTimeOfDay::GetCountrySeasonalTimes(home), kickOff,
                                 CountryData::GetLatitude(Club::GetAssociationID(home)), dice);
    place.look.light = place.sky.light();
    const int stadium = fixture.stadiumid > 0 ? fixture.stadiumid : Club::GetStadiumDataID(home);
    place.look.stadium = StadiumGenerator::GenerateStadium(ownerOf(stadium, home));
    place.look.grass = {place.look.stadium.grassCut,
                        place.sky.weather == Weather::HeavySnow ? 0.55f
                        : place.sky.snows()                     ? 0.36f
                                                                : 0.0f,
                        place.sky.rains() ? 1.0f : 0.0f};
    place.look.season = {place.sky.winter(), place.look.grass.snow};
    const FixtureKitHelper kits(fixture);
    const Club& visitors = Game::instance->g_ClubData.at(away); // whose people come in the club's colours
    place.look.kits = {kits.homeColour1, kits.homeColour2, HexToColour(visitors.HomeColour1),
                       HexToColour(visitors.HomeColour2)};
    place.look.boards = {
        Club::GetName(home),           SponsorData::GetName(1 + home % SponsorData::BRANDS),
        StadiumData::GetName(stadium), SponsorData::GetName(1 + (home + 3) % SponsorData::BRANDS),
        Club::GetName(away),           SponsorData::GetName(1 + (home + 5) % SponsorData::BRANDS)};
    place.look.badges = {ImageController::Club(home), ImageController::Club(away), badgeOf(fixture)};
    place.capacity = StadiumData::GetSize(stadium);
    if (stadium == Club::GetStadiumDataID(Game::GetCurrentUserClubID()))
        place.capacity -= Game::instance->g_BuildingSeats; // the others can be full
    place.attendance = fixture.attendance;
    return place;
}

} // namespace matchview
