#include "development/YouthManager.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "core/FacilitiesConfig.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/RGYBCode.h"
#include "development/Scout.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <array>

using namespace FacilitiesConfig;
using namespace FacilitiesConstants;

namespace {

constexpr int MonthsToFirstIntake = 6;

// By the academy's stars, 0 to 5
struct Range {
    int from;
    int to;
};
constexpr std::array<Range, 6> Ratings = {{{60, 62}, {60, 67}, {63, 72}, {68, 75}, {73, 78}, {77, 81}}};
constexpr std::array<Range, 6> Potentials = {{{63, 72}, {68, 78}, {77, 83}, {81, 88}, {86, 93}, {91, 98}}};

// How many of a hundred talents are as good as their academy can make them; the others are like those of one
// that has a star less. An academy of five stars sees seventy a year, and one of them may become a great
// player.
constexpr std::array<int, 6> Fulfilled = {100, 100, 100, 30, 2, 1};

byte Draw(Range range) {
    return static_cast<byte>(range.from + Game::Rand.Int(range.to - range.from + 1));
}

int Level() {
    return Facilities::GetFacilityLevel(FacilityManager::YouthAcademy);
}

// --- A new player

// Great talents come from anywhere, the others from the club's country.
int Nationality(int potential, int positions) {
    constexpr int HomeGrown = 90, WorldClass = 95, Great = 4, Greatest = 5; // rating bands
    const int country = Club::GetCountryDataID(Game::GetCurrentUserClubID());
    if (potential <= HomeGrown) return country;
    Game& game = *Game::instance;
    PlayerRespawnProfile& profile = *game.g_player_respawnprofile;
    const int line = Helpers::GetPlayerBasicPosition(positions);
    const auto& chances = profile.nationalitychance[line][potential < WorldClass ? Great : Greatest];
    if (chances.empty()) profile.SetNationalityChance();
    const int drawn = WeightedRand(chances, game.Random);
    return drawn < 1 ? country : drawn;
}

byte Colour() {
    const int same =
        YOUTH_COMPATIBILITY_CHANCE_SAME.at(Facilities::GetUpgradeLevel(Upgrade::YOUTH_COMPATIBILITY));
    const byte code = Club::GetRGYBCode(Game::GetCurrentUserClubID());
    const int roll = Game::instance->Random.GetRand(0, 100);
    if (roll < same) return code;
    return roll < same + YOUTH_COMPATIBILITY_CHANCE_ADJ ? RGYBCodeHelpers::GetNextCodeClockwise(code)
                                                        : RGYBCodeHelpers::GetOppositeCode(code);
}

std::pair<int, int> Predict(int playerID, int value, Upgrade accuracy) {
    return Scout::RangeAround(playerID, value, YOUTH_REPORT_RANGE - Facilities::GetUpgradeLevel(accuracy));
}

YouthPredictedRatings Predict(const PlayerData& player) {
    const auto [lowerPotential, upperPotential] =
        Predict(player.PlayerId, player.Potential, YOUTH_POTENTIAL_REPORT);
    const auto [lowerRating, upperRating] =
        Predict(player.PlayerId, player.GetRating({}), YOUTH_ABILITY_REPORT);
    return {lowerPotential, upperPotential, lowerRating, upperRating};
}

int StarsOfTalent() {
    int stars = Facilities::GetUpgradeLevel(YOUTH_POTENTIAL);
    while (Game::Rand.Int(100) >= Fulfilled.at(stars)) --stars;
    return stars;
}

// Built like one of the world's players; 0 when nobody came of it.
int NewPlayer(const std::vector<int>& world) {
    constexpr int YoungestAge = 16;
    const int like = world[Game::Rand.Int(static_cast<int>(world.size()))];
    const int stars = StarsOfTalent();
    const byte potential = Draw(Potentials.at(stars));
    // No academy has more than one star more for what its players can do than for what becomes of them
    const byte rating = YouthAcademy::GenerateYouthRating(stars + 1);
    const int nationality = Nationality(potential, Player::GetPosition(like));
    const byte colour = Colour();
    const int age = YoungestAge + Game::Rand.Int(2);
    return PlayerRespawn::RespawnYouthPlayerForClub(like, age, nationality, rating, potential, colour);
}

} // namespace

byte YouthAcademy::GenerateYouthRating(int mostStars) {
    return Draw(Ratings.at(std::min(mostStars, Facilities::GetUpgradeLevel(YOUTH_BASE_RATING))));
}
byte YouthAcademy::GenerateYouthPotential() {
    return Draw(Potentials.at(Facilities::GetUpgradeLevel(YOUTH_POTENTIAL)));
}

// --- By its level

int YouthAcademy::GetIntakeSize(int level) {
    return YOUTH_INTAKE_SIZE_BASE_AMOUNT + Facilities::GetUpgradeIncrease(YOUTH_INTAKE_SIZE, level);
}
int YouthAcademy::GetYouthIntakeWeeks(int level) {
    return YOUTH_INTAKE_FREQ_BASE_AMOUNT + Facilities::GetUpgradeIncrease(YOUTH_INTAKE_FREQ, level);
}
int YouthAcademy::GetPerIntakeAmount(int level) {
    return YOUTH_PER_INTAKE_BASE_AMOUNT + Facilities::GetUpgradeIncrease(YOUTH_PER_INTAKE, level);
}
int YouthAcademy::GetCapacity(int level) {
    return YOUTH_CAPACITY_BASE_AMOUNT + Facilities::GetUpgradeIncrease(YOUTH_CAPACITY, level);
}

// --- The intake

void YouthAcademy::ProcessYouthIntake() {
    Game& game = *Game::instance;
    YouthManager& academy = *game.g_youthManager;
    if (Game::GetCurrentUserClubID() == 0 || academy.NextYouthIntakeDate.date() > game.CurrentDate) return;
    const std::vector<int> world = game.g_PlayerData.keys();
    academy.CurrentIntakePlayers.clear();
    for (int i = 0; i < GetIntakeSize(Level()); ++i) {
        const int player = NewPlayer(world);
        if (player == 0) continue;
        academy.CurrentIntakePlayers.push_back(player);
        academy.YouthPlayerPredictions[player] = Predict(Player::Get(player));
    }
    academy.NextYouthIntakeDate = academy.NextYouthIntakeDate.addDays(7 * GetYouthIntakeWeeks(Level()));
    academy.YouthThisIntake = 0;
    game.g_taskListManager->RemoveTask(TaskType::YouthIntake); // the last one is over
    game.g_taskListManager->CreateTask(TaskType::YouthIntake);
    AnalyticsLogger::LogEvent("youthIntake");
}

void YouthAcademy::ClearYouthAcademy() {
    *Game::instance->g_youthManager = {};
    Game::instance->g_youthManager->NextYouthIntakeDate =
        Game::instance->CurrentDate.addMonths(MonthsToFirstIntake);
}

// --- Signing

namespace {

bool HasLeftAcademy(int playerID) {
    const PlayerData* player = Player::Find(playerID); // nobody is left of one who has retired
    return !player || player->OwnerClubId() != Game::GetCurrentUserClubID()
           || player->Age() >= YouthAcademy::GrownUpAge;
}

void Sign(int playerID, AnalyticsLogger::Parameters parameters, const char* event) {
    YouthManager& academy = *Game::instance->g_youthManager;
    PlayerRespawn::AddRespawnPlayerToClub(playerID, Game::GetCurrentUserClubID());
    auto& squad = Game::CurrentManagedClub().PlayerStatus;
    PlayerStatusInfo::Init(squad, playerID, 0, false); // he is at home here
    squad.at(playerID).firstTeam = false;
    academy.YouthPlayers.push_back(playerID);
    Game::instance->ManagedClubProfile->NoteSigning(playerID);
    ++academy.YouthThisIntake;
    parameters["position"] =
        "position_" + Helpers::GetBasicPositionAnalyticString(Player::GetPosition(playerID));
    AnalyticsLogger::LogEvent(event, parameters);
}

} // namespace

bool YouthAcademy::IsInIntake(int playerID) {
    return std::ranges::count(Game::instance->g_youthManager->CurrentIntakePlayers, playerID) > 0;
}

int YouthAcademy::GetFreeSignings() {
    return std::max(0, GetPerIntakeAmount(Level()) - Game::instance->g_youthManager->YouthThisIntake);
}

int YouthAcademy::GetPlacesTaken() {
    return static_cast<int>(std::ranges::count_if(Game::instance->g_youthManager->YouthPlayers, [](int id) {
        return !HasLeftAcademy(id) && !Player::Get(id).IsLoanedToClub() && !Player::GetFirstTeam(id);
    }));
}
bool YouthAcademy::IsFull() {
    return GetPlacesTaken() >= GetCapacity(Level());
}

bool YouthAcademy::SignPlayer(int playerID) {
    if (!IsInIntake(playerID) || GetFreeSignings() == 0 || IsFull()) return false;
    Sign(playerID, {}, "youthSignYouthPlayer");
    return true;
}

void YouthAcademy::SignPlayerForCredits(int playerID, std::function<void()> whenSigned) {
    if (!IsInIntake(playerID) || IsFull()) return;
    const int credits = YOUTH_SIGN_CREDITS_AMOUNT;
    CustomerDataController::ConsumeItem(
        0, credits,
        [playerID, credits, whenSigned = std::move(whenSigned)] {
            Sign(playerID, {{"creditsSpent", "creditsSpent_" + std::to_string(credits)}},
                 "youthSignYouthCredits");
            whenSigned();
        },
        {{"clubdataid", std::to_string(Club::GetClubDataID(Game::GetCurrentUserClubID()))}});
}

bool YouthAcademy::IsPlayerInYouthAcademy(int playerID) {
    return std::ranges::count(Game::instance->g_youthManager->YouthPlayers, playerID) > 0
           && !HasLeftAcademy(playerID);
}

void YouthManager::RemoveOldPlayers() {
    std::erase_if(YouthPlayers, HasLeftAcademy);
}
