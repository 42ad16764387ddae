#include "world/Staff.h"

#include "club/ManagerData.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>

namespace {

using Attributes = std::array<int, Staff::NUM_STAFF_ATTRIBUTES>;

constexpr int NewRating = 5;

const Staff* Find(int staffID) {
    return Game::instance->g_staffdata.find(staffID);
}

RNG& Random() {
    return Game::instance->Random;
}

// What a coach is for, by his number in the batch.
int SpecialityOf(int number) {
    static constexpr int specialities[] = {Staff::GOALKEEPER_COACHING, Staff::DEFENSIVE_COACHING,
                                           Staff::ATTACKING_COACHING, Staff::TECHNICAL_COACHING,
                                           Staff::PHYSICAL_COACHING};
    return specialities[(number - 1) % 5];
}

void CreateCoachAttributes(Attributes& attributes, int rating, int number) {
    using enum Staff::Attributes;
    const int speciality = SpecialityOf(number), half = rating / 2;
    const auto isFor = [&](int one, int other) { return speciality == one || speciality == other; };
    const auto draw = [&](int attribute, int top) { attributes[attribute] = Random().GetRand(1, top); };
    draw(DEFENSIVE_COACHING, isFor(ATTACKING_COACHING, GOALKEEPER_COACHING) ? half : rating);
    draw(ATTACKING_COACHING, isFor(DEFENSIVE_COACHING, GOALKEEPER_COACHING) ? half : rating);
    for (int attribute : {TECHNICAL_COACHING, PHYSICAL_COACHING, FITNESS_COACHING}) draw(attribute, rating);
    draw(SETPIECE_COACHING, isFor(ATTACKING_COACHING, TECHNICAL_COACHING) ? rating : half);
    if (speciality != GOALKEEPER_COACHING) draw(GOALKEEPER_COACHING, half);

    attributes[speciality] = rating;
    if (speciality == TECHNICAL_COACHING) attributes[SETPIECE_COACHING] = rating;
    if (speciality == PHYSICAL_COACHING) attributes[FITNESS_COACHING] = rating;
    if (speciality == GOALKEEPER_COACHING) attributes[PHYSICAL_COACHING] = rating;
}

void CreateScoutAttributes(Attributes& attributes, int rating) {
    const int best = Random().GetRand() % 2;
    const int low = static_cast<int>(rating * 0.66);
    attributes[Staff::JUDGING_PLAYER_ABILITY] = Random().GetRand(low, rating);
    attributes[Staff::JUDGING_PLAYER_POTENTIAL] = Random().GetRand(low, rating);
    attributes[Staff::JUDGING_PLAYER_ABILITY + best] = rating;
}

} // namespace

bool Staff::Exists(int staffID) {
    return Find(staffID) != nullptr;
}
int Staff::GetType(int staffID) {
    const Staff* member = Find(staffID);
    return member ? member->Type : 0;
}
int Staff::GetCountryDataID(int staffID) {
    const Staff* member = Find(staffID);
    return member ? member->CountryDataID : 0;
}
int Staff::GetRating(int staffID) {
    const Staff* member = Find(staffID);
    return member ? member->Rating : 0;
}
short Staff::GetClubID(int staffID) {
    const Staff* member = Find(staffID);
    return member ? member->ClubID : short{0};
}
void Staff::SetClubID(int staffID, short clubID) {
    if (Staff* member = Game::instance->g_staffdata.find(staffID)) member->ClubID = clubID;
}

// --- A club's batch of staff

void Staff::GenerateStaff() {
    Game& game = *Game::instance;
    const int first = game.g_staffdata_nextstaffid;
    GenerateStaffForClub(Game::GetCurrentUserClubID());
    for (int id = first; id < game.g_staffdata_nextstaffid; ++id) SetClubID(id, Game::GetCurrentUserClubID());
}

void Staff::GenerateStaffForClub(short clubID) {
    static constexpr int types[] = {COACH, ASSISTANT_MANAGER,
                                    COACH, ASSISTANT_MANAGER,
                                    COACH, ASSISTANT_MANAGER,
                                    COACH, ASSISTANT_MANAGER,
                                    COACH, ASSISTANT_MANAGER,
                                    SCOUT, PHYSIO,
                                    SCOUT, PHYSIO,
                                    SCOUT, PHYSIO};
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, Club::GetClubDataID(clubID));
    const int country = Club::GetCountryDataID(clubID), manager = Club::GetManagerID(clubID);
    const int managersCountry = manager >= 1 ? ManagerData::GetCountryDataID(manager) : country;
    std::array<int, 4> made{};
    for (int type : types) {
        const bool coaches = type == COACH || type == ASSISTANT_MANAGER;
        const int nationality = coaches && game.Random.GetRand() % 2 == 0 ? managersCountry : country;
        const int id = game.g_staffdata_nextstaffid++;
        Staff& member = game.g_staffdata[id];
        member.Type = type;
        member.CountryDataID = nationality;
        member.Rating = NewRating;
        ::Attributes& attributes = game.g_staffdata_attributes[id];
        ++made[type];
        if (coaches) {
            CreateCoachAttributes(attributes, NewRating, made[type]);
        } else if (type == SCOUT) {
            CreateScoutAttributes(attributes, NewRating);
        } else {
            attributes[PHYSIOTHERAPY] = NewRating;
        }
    }
}

// --- Wages

int Staff::GetWages(int staffID, int clubID) {
    return CalcWages(staffID, clubID);
}

int Staff::CalcWages(int staffID, int clubID) {
    static constexpr double ofType[] = {15'000, 20'000, 10'000, 10'000};
    static constexpr double ofRating[] = {0.02, 0.05, 0.1, 0.15, 0.2, 0.25, 0.3, 0.4, 0.6, 0.8, 1};
    static constexpr double ofEconomy[] = {0.1, 0.2, 0.4, 0.8, 1};
    static constexpr double ofDivision[] = {1, 0.5, 0.3, 0.2, 0.1};
    static constexpr double variations[] = {-0.1, -0.05, -0.05, -0.05, 0, 0, 0, 0, 0.05, 0.05, 0.05, 0.1};
    Game& game = *Game::instance;
    if (clubID == -1) clubID = GetClubID(staffID);
    if (clubID <= 0) return 0;
    double wage = ofType[GetType(staffID)] * ofRating[std::clamp(GetRating(staffID), 0, 10)];
    if (game.g_ClubData.contains(static_cast<short>(clubID))) {
        wage *= ofEconomy[std::clamp(CountryData::GetEconomy(Club::GetAssociationID(clubID)), 1, 5) - 1];
        wage *= ofDivision[std::min<int>(Club::GetDivision(clubID), 4)];
    }
    const SeededDraw draw(game.Random, staffID + game.Seed);
    return toInt(wage + wage * variations[game.Random.GetRand() % 12]);
}

int Staff::CalculateCompensationFee(int staffID) {
    const short club = GetClubID(staffID);
    if (club == 0) return 0;
    const int association = Club::GetAssociationID(club);
    const DateTime start =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    return CalcWages(staffID, club) * ((start.addYears(1) - start).days() / 7);
}
