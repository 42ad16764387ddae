#include "club/Stadium.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/StadiumStaticData.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Preferences.h"
#include "profile/Achievements.h"
#include "profile/UserManagerProfileController.h"
#include "profile/UsersChallenge.h"
#include "shop/AdsController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numeric>
#include <utility>

namespace {

int SizeOfClubsStadium(int clubID) {
    return StadiumData::GetSizeOrig(Club::GetStadiumDataID(clubID));
}

// A club without stands of its own gets those of the club whose stadium is closest in size.
StadiumBuildingRec BuildingOf(short clubID) {
    const auto buildings = StaticDatabase::Get().All<StadiumBuildingRec>();
    const auto own = std::ranges::find(buildings, Club::GetClubDataID(clubID), &StadiumBuildingRec::clubId);
    if (own != buildings.end()) return *own;
    Dictionary<short, int> sizes; // by club data id
    for (const auto& [id, club] : Game::instance->g_ClubData) sizes[club.ClubDataID] = SizeOfClubsStadium(id);
    return *std::ranges::min_element(buildings, {}, [&](const StadiumBuildingRec& building) {
        return std::abs(sizes.get(building.clubId) - SizeOfClubsStadium(clubID));
    });
}

using Pieces = std::array<StadiumPiece, 8>;

// A stand needs no closing wall where a neighbour stands.
void CalculateEndCaps(Pieces& pieces) {
    const auto stands = [](const StadiumPiece& piece) {
        return piece.pieceLevel > 0 && !piece.underConstruction;
    };
    for (int stand = 0; stand < 8; stand += 2) {
        if (stands(pieces[(stand + 7) % 8])) pieces[stand].leftCap = false;
        if (stands(pieces[stand + 1])) pieces[stand].rightCap = false;
    }
}

// New pieces have one where at least two stands have.
bool ShouldPieceHaveRoof(const Pieces& pieces) {
    return std::ranges::count_if(
               pieces, [](const StadiumPiece& piece) { return !piece.isCorner && piece.roofType == 1; })
           >= 2;
}

// A corner closes the gap between two stands, and can't be higher than either of them.
int LowerNeighbour(const StadiumPiece& corner) {
    const Pieces& pieces = *Game::instance->g_StadiumPieces;
    const int place = corner.pieceLocation;
    return std::min(pieces[(place + 7) % 8].pieceLevel, pieces[(place + 1) % 8].pieceLevel);
}

StadiumPiece* FindBuilding() {
    Pieces& pieces = *Game::instance->g_StadiumPieces;
    const auto piece = std::ranges::find(pieces, true, &StadiumPiece::underConstruction);
    return piece == pieces.end() ? nullptr : &*piece;
}

int SeatsOf(const StadiumPiece& piece, int level) {
    return StadiumStaticData::GetStadiumPieceCapacity(level, piece.pieceLocation);
}

void Open(StadiumPiece& piece) {
    Game& game = *Game::instance;
    game.g_AddedStadiumSeats += SeatsOf(piece, piece.pieceLevel) - SeatsOf(piece, piece.previousLevel);
    game.g_BuildingSeats = 0;
    if (StadiumData::GetSize(Club::GetStadiumDataID(Game::GetCurrentUserClubID())) >= 100'000)
        Achievements::SetAchievementCompletedLocally(Achievement::HundredThousandSeats);
    piece.underConstruction = false;
    CalculateEndCaps(*game.g_StadiumPieces);
    Game::CurrentManagedClub().Attendance = Economy::CalcClubAttendance(Game::CurrentManagedClubId(), true);
    using enum ClubObjectiveSubType;
    for (const auto objective :
         {UpgradeStadiumCapacity, UpgradeStadiumLong, MaxStadiumCapacityShort, MaxStadiumCapacityLong})
        game.ManagedClubProfile->CheckObjectiveProgress(objective, 0);
    game.UsersChallenge->CheckOptionalChallenge(ChallengeOptional::UpgradeStadium);
    MessageManager::StadiumExpansionCompletion();
}

int Fanbase(int seats, double strength, int league) {
    const short club = Game::CurrentManagedClubId();
    const int original = SizeOfClubsStadium(club);
    const Club* data = Game::instance->g_ClubData.find(club);
    if (!data || original == 0) return 0;
    const double division =
        std::pow(1.0 * LeagueData::GetRatingQuick(league) / LeagueData::GetRatingOrig(league), 4);
    const double team = std::pow(strength / Club::GetAverageRatingOrig(club), 4);
    return toInt(std::pow(1.0 * seats / original, 0.75) * team * division * data->OrigFanbase);
}

std::string GrassKey() {
    return "GrassCutType" + std::to_string(SaveGame::currentSlot);
}

} // namespace

std::array<StadiumPiece, 8> Stadium::SetupStadium(short clubID) {
    const StadiumBuildingRec building = BuildingOf(clubID);
    std::array<StadiumPiece, 8> pieces;
    for (int i = 0; i < 8; ++i) {
        pieces[i] = StadiumPiece(i, building.stand[i]);
        pieces[i].roofType = building.roof[i];
        if (pieces[i].isCorner && pieces[i].pieceLevel == 1)
            pieces[i].pieceLevel = 2; // corners have no level 1
    }
    CalculateEndCaps(pieces);
    return pieces;
}

void Stadium::TakeOver(short clubID) {
    *Game::instance->g_StadiumPieces = SetupStadium(clubID);
    Game::instance->g_AddedStadiumSeats = Game::instance->g_BuildingSeats = 0;
    ResetGrassCut();
}

const char* Stadium::GetStandName(int position) {
    constexpr std::array names = {"stand-north", "stand-north-east", "stand-east", "stand-south-east",
                                  "stand-south", "stand-south-west", "stand-west", "stand-north-west"};
    return names.at(static_cast<std::size_t>(position));
}

// --- Building

const StadiumPiece* Stadium::GetUnderConstructionPiece() {
    return FindBuilding();
}

bool Stadium::PieceIsUpgradable(const StadiumPiece& piece, int level) {
    const int highest = piece.isCorner ? LowerNeighbour(piece) : MAX_STAND_LEVEL;
    const bool exists = level <= highest && !(piece.isCorner && level == 1);
    return !FindBuilding() && exists && piece.pieceLevel < level;
}

bool Stadium::HasRoof(const StadiumPiece& piece, int level) {
    const bool isNew = level > piece.pieceLevel;
    return piece.roofType != 0 || (isNew && ShouldPieceHaveRoof(*Game::instance->g_StadiumPieces));
}

int Stadium::GetCapacityDifference(const StadiumPiece& piece, int level) {
    return SeatsOf(piece, level) - SeatsOf(piece, piece.pieceLevel);
}

int Stadium::GetCapacityWith(int topStands) {
    int seats = StadiumData::GetSize(Club::GetStadiumDataID(Game::CurrentManagedClubId()));
    std::vector<int> gains;
    for (const StadiumPiece& piece : *Game::instance->g_StadiumPieces) {
        if (piece.underConstruction)
            seats += SeatsOf(piece, piece.pieceLevel) - SeatsOf(piece, piece.previousLevel);
        gains.push_back(GetCapacityDifference(piece, MAX_STAND_LEVEL));
    }
    std::ranges::sort(gains, std::greater{});
    return std::accumulate(gains.begin(), gains.begin() + topStands, seats);
}

int Stadium::GetCapacityAfter(int seasons) {
    return GetCapacityWith(FindBuilding() ? seasons - 1 : seasons);
}

double Stadium::GetStandCost(const StadiumPiece& piece, int level) {
    constexpr int newSeat = 2500, everySeat = 150; // pounds, for the best team in the world
    const float strength = Club::GetAverageRatingPrecise(Game::CurrentManagedClubId()) / 99;
    const double cost = std::pow(strength, 8)
                        * (newSeat * GetCapacityDifference(piece, level) + everySeat * SeatsOf(piece, level));
    return std::trunc(
        UserManagerProfileController::ApplyTrait(ManagerTraitArea::StadiumFacilitiesCost, cost));
}

bool Stadium::UpgradePiece(int position, int level) {
    Game& game = *Game::instance;
    StadiumPiece& piece = game.g_StadiumPieces->at(static_cast<std::size_t>(position));
    ManagedClub& club = Game::CurrentManagedClub();
    if (!PieceIsUpgradable(piece, level)) return false;
    const double cost = GetStandCost(piece, level);
    if (cost > club.Balance) return false;
    club.Balance -= cost;
    club.currentBalanceSheet().OtherOutgoings += cost;
    game.g_BuildingSeats = SeatsOf(piece, piece.pieceLevel);
    if (piece.roofType == 0 && HasRoof(piece, level)) piece.roofType = 1;
    piece.underConstruction = true;
    piece.previousLevel = std::exchange(piece.pieceLevel, level);
    piece.constructionFinish = game.CurrentDate.addDays(StadiumStaticData::GetStadiumPieceBuildDays(level));
    CalculateEndCaps(*game.g_StadiumPieces);
    const char* section = piece.isCorner ? "corner" : position % 4 ? "goal" : "stand";
    AnalyticsLogger::LogEvent(
        "stadiumBuilding",
        CareerEvents::About({"clubName", "currentLeague", "startingLeague", "gameMode"},
                            {{"upgradeLevel", "upgradeLevel_" + std::to_string(level)},
                             {"upgradeSection", std::string("upgradeSection_") + section}}));
    return true;
}

int Stadium::GetFinishCost() {
    constexpr int creditsForWeek = 25;
    const StadiumPiece* piece = FindBuilding();
    return piece ? (piece->constructionFinish - Game::instance->CurrentDate).days() / 7 * creditsForWeek : 0;
}

void Stadium::FinishNow(std::function<void()> whenDone) {
    const int credits = GetFinishCost();
    CustomerDataController::ConsumeItem(0, credits, [credits, whenDone = std::move(whenDone)] {
        StadiumPiece* piece = FindBuilding(); // it may have opened meanwhile
        if (piece) Open(*piece);
        AnalyticsLogger::LogEvent("stadiumBuildingRushedCredits",
                                  {{"creditsSpent", "creditsSpent_" + std::to_string(credits)}});
        CareerEvents::LogInGamePurchaseEvent("stadiumupgrade", credits);
        whenDone();
    });
}

void Stadium::EarnWeek(std::function<void()> whenDone) {
    AdsController::ShowRewardVideo([whenDone = std::move(whenDone)] {
        if (StadiumPiece* piece = FindBuilding()) {
            piece->constructionFinish = piece->constructionFinish.addDays(-7);
            ProcessStadiumUpgrade();
        }
        for (const char* event : {"stadiumBuildingRushedRewardAd", "adReward_stadiumBuild"})
            AnalyticsLogger::LogEvent(event);
        whenDone();
    });
}

void Stadium::ProcessStadiumUpgrade() {
    StadiumPiece* piece = FindBuilding();
    if (piece && piece->constructionFinish <= Game::instance->CurrentDate) Open(*piece);
}

// --- Who comes

int Stadium::GetNewFanbase(int seats) {
    const short club = Game::CurrentManagedClubId();
    return Fanbase(seats, Club::GetAverageRating(club), Club::GetLeagueDataId(club));
}

int Stadium::GetMaxFanbase() {
    constexpr int bestTeam = 95;
    int seats = 0;
    for (const StadiumPiece& piece : *Game::instance->g_StadiumPieces)
        seats += SeatsOf(piece, MAX_STAND_LEVEL);
    const LeagueData* top = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
    return Fanbase(seats, bestTeam,
                   top ? top->LeagueID : Club::GetLeagueDataId(Game::CurrentManagedClubId()));
}

// --- The pitch

int Stadium::NumGrassCuts() {
    return Facilities::GetFacilityLevel(FacilityManager::ClubZone) + 2;
}

int Stadium::GetGrassCut() {
    return Preferences::GetInt(GrassKey()) % NumGrassCuts();
}

void Stadium::NextGrassCut() {
    Preferences::Set(GrassKey(), (GetGrassCut() + 1) % NumGrassCuts());
}
void Stadium::ResetGrassCut() {
    Preferences::Set(GrassKey(), 0);
}
