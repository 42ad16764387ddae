#include "world/ManagedClub.h"

#include "club/ClubConfidence.h"
#include "club/Facilities.h"
#include "club/JobApplicationManager.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/FinanceConfig.h"
#include "core/MatchConstants.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/CustomSort.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UserManagerProfileController.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "transfers/Transfers.h"
#include "world/Accounts.h"
#include "world/Club.h"
#include "world/Economy.h"

#include <algorithm>

namespace {

double SeasonOutgoings(const ManagedClub& club) {
    double sum = 0;
    for (const BalanceSheet& week : club.BalanceSheets) {
        sum += week.Administration + week.GroundMaintenance + week.OtherOutgoings + week.Overheads
               + week.PlayerWages + week.StaffWages + week.TransfersOut + week.TrainingGround
               + week.YouthAcademy;
    }
    return sum;
}

} // namespace

byte ManagedClub::AssignValidFormation(byte clubFormation) {
    static const Dictionary<byte, byte> formations = {{3, 23}, {5, 23}, {8, 23},  {24, 23}, {7, 4},
                                                      {9, 15}, {10, 1}, {13, 1},  {21, 1},  {11, 2},
                                                      {17, 6}, {25, 6}, {18, 17}, {22, 17}, {26, 17}};
    return formations.get(clubFormation);
}

// --- Taking over a club

void ManagedClub::Init(short clubID, bool takeOver) {
    Game& game = *Game::instance;
    Preferences::Delete("spotlightseed");
    Preferences::Delete("spotlightseedYouth");
    ClubID = clubID;
    AssociationID = Club::GetAssociationID(clubID);
    PlayerStatus.clear();
    FacilityScore = 0;
    if (clubID == 0) {
        StartBalance = Balance = 0;
        return;
    }
    InitSquad();
    if (takeOver) ApplyWageTrait(); // in a new career nobody has a contract yet
    SquadStatusManager::RefreshClub(clubID);
    game.SquadHealthCheck();
    ChooseTeam();
    OpenAccounts();

    expectedLeaguePos = static_cast<byte>(ClubAmbition::GetExpectedLeaguePosition(clubID));
    game.matchInHand->g_matchday_nextfix = {};
    game.matchInHand->g_matchday_flowpos = 0;
    if (!takeOver) return;
    CreatePlayerContractWarnings();
    MessageManager::NewAppointment(clubID, toInt(Balance));
    const std::vector<Transfer> loans = game.transferInstance->historyManager.LoanedOutByClub(clubID);
    if (!loans.empty()) MessageManager::LoanedOutPlayers(loans);
    Balance = std::max(Balance, 0.0);
}

void ManagedClub::InitSquad() {
    std::vector<int> squad = Club::GetPlayers(ClubID)->players;
    byte shirt = 0;
    for (int id : squad) PlayerStatusInfo::Init(PlayerStatus, id, ++shirt, false);
    std::ranges::stable_sort(squad, CustomSort::SortByRatingDesc);
    for (int i = 0; i < std::min(Constants::CONST_NUM_FIRST_TEAM_PLAYERS, static_cast<int>(squad.size()));
         ++i)
        PlayerStatus.at(squad[i]).firstTeam = true;
}

void ManagedClub::ApplyWageTrait() {
    if (!UserManagerProfileController::UserHasTrait(ManagerTraitArea::PlayerWages)) return;
    for (int id : Club::GetPlayers(ClubID)->players) {
        PlayerData& player = Player::Get(id);
        player.ContractWage = toInt(
            UserManagerProfileController::ApplyTrait(ManagerTraitArea::PlayerWages, player.ContractWage));
    }
}

// The first side is the computer's choice.
void ManagedClub::ChooseTeam() {
    Team& team = Game::instance->matchInHand->g_tm[0];
    team.clubid = ClubID;
    team.aim = 1;
    const byte formation = AssignValidFormation(Game::instance->g_ClubData.at(ClubID).TeamFormation);
    Team::PickTeam(team, formation, 0, -1, -1, true);
    Team::PickTactics(team, 0, false, 0);
    currentTactics = team.ToTactics();
    currentTactics.inst.formationid = formation;
    TacticsController::HandOverDuties(
        currentTactics.inst, {}, std::span(currentTactics.lineUp).first(Constants::CONST_NUM_OUTFIELD_PLYS));
}

void ManagedClub::OpenAccounts() {
    BalanceSheets = {{.Date = Game::instance->CurrentDate}};
    CurrentBalanceSheet = 0;
    StartWages = Club::GetWages(ClubID);
    BalanceLog.clear();
    leagueEconomy = LeagueEconomy(ClubID);
    ForecastRevenue();
    StartBalance = Balance = Economy::CalcStartBalance(ClubID);
}

void ManagedClub::ForecastRevenue() {
    TicketPrice = Economy::CalcClubTicketPrice(ClubID, true);
    Attendance = Economy::CalcClubAttendance(ClubID, true);
    TvMoney = Economy::CalcWeeklyTvMoney(ClubID, true);
}

// --- The turn of a season

void ManagedClub::NewSeason() {
    if (ClubID < 1) return;
    Game& game = *Game::instance;
    CreatePlayerContractWarnings();
    StartRating = Club::GetAverageRatingPrecise(ClubID);
    StartPotential = Club::GetAveragePotenial(ClubID);
    leagueEconomy = LeagueEconomy(ClubID);
    expectedLeaguePos = static_cast<byte>(ClubAmbition::GetExpectedLeaguePosition(ClubID));
    ForecastRevenue();

    const bool firstSeason = CurrentBalanceSheet == 0;
    const double tax = std::max(0.0, game.getIncome() - SeasonOutgoings(*this)) / PROFIT_TAX_RATE;
    currentBalanceSheet().Administration += tax;
    Balance -= tax;
    Accounts::LastSeason = {}; // that of another career, too
    if (!firstSeason) Accounts::LastSeason = {StartBalance, Balance, BalanceLog, BalanceSheets};
    StartBalance = Balance;

    game.jobApplicationManager->midSeasonTakeover = false;
    CurrentBalanceSheet = 0;
    BalanceLog.clear();
    const int seasonTickets = Economy::CalcSeasonTicketSales(ClubID);
    BalanceSheets = {{.Date = game.CurrentDate, .SeasonTicketReceipts = 1.0 * seasonTickets}};
    Balance += seasonTickets;
    if (!firstSeason) {
        const int investment = Economy::CalcChairmanInjection(ClubID) / 4;
        BalanceSheets.front().CashInjection = investment;
        Balance += investment;
        MessageManager::ChairmanInvests(ClubID, investment);
    }
}

// --- The week's accounts

void ManagedClub::WeeklyBalanceSheetUpdate() {
    if (ClubID == 0) return;
    Game& game = *Game::instance;
    const double wages = Club::GetPlayerWages(ClubID);
    const double overheads = game.Random.GetRand() % 3 * 0.01;
    BalanceSheets.push_back({.Date = game.CurrentDate,
                             .PlayerWages = wages,
                             .StaffWages = 1.0 * Club::GetStaffWages(ClubID),
                             .TrainingGround = (overheads + 0.01) * wages,
                             .YouthAcademy = (overheads + 0.02) * wages,
                             .Administration = (overheads + 0.005) * wages,
                             .Overheads = (overheads + 0.003) * wages});
    BalanceSheet& sheet = BalanceSheets.back();
    Balance -= sheet.StaffWages + sheet.PlayerWages + sheet.TrainingGround + sheet.YouthAcademy
               + sheet.Administration + sheet.Overheads;

    UpdateRevenueAmounts();
    const double variation = game.Random.GetRand() % 5 * 0.01 - 0.02;
    const float gate =
        Economy::CalcClubTicketPricePrecise(ClubID, true) * static_cast<float>(Club::GetAttendance(ClubID));
    const auto sideRevenue = [&](Facilities::Upgrade upgrade, int split) {
        return (variation + 0.15) * gate * (1 + Facilities::GetClubzoneRevenueIncrease(upgrade)) / 100
               * split;
    };
    sheet.Merchandise = sideRevenue(FacilitiesConstants::CLUB_MERCHANDISE, FinanceConfig::MerchSplit);
    sheet.Hospitality = sideRevenue(FacilitiesConstants::CLUB_HOSPITALITY, FinanceConfig::HospitalitySplit);
    Balance += sheet.Merchandise + sheet.Hospitality;
    if (game.GetNextFixture(ClubID)) {
        sheet.OtherIncome = (variation + 0.06) * gate;
        Balance += sheet.OtherIncome;
        if (game.getIncome() > INCOME_TAX_CAP) {
            const double tax = game.getWeekIncome() / INCOME_TAX_RATE;
            sheet.Administration += tax;
            Balance -= tax;
        }
    } else {
        sheet.SeasonTicketReceipts = Economy::CalcSeasonTicketSales(ClubID);
        sheet.TVRevenue = TvMoney;
        Balance += sheet.SeasonTicketReceipts + sheet.TVRevenue;
    }
    ++CurrentBalanceSheet;
    CheckSponsorContract();
}

void ManagedClub::UpdateRevenueAmounts() {
    TicketPrice = Economy::CalcClubTicketPrice(ClubID, true);
    TvMoney = Economy::CalcWeeklyTvMoney(ClubID, true);
}

void ManagedClub::UpdateBalanceLog() {
    const DateTime today = Game::instance->CurrentDate;
    const bool lastOfMonth = today.day() == DateTime::daysInMonth(today.year(), today.month());
    if (lastOfMonth && !BalanceLog.contains(today.month())) BalanceLog[today.month()] = Balance;
}

BalanceSheet& ManagedClub::currentBalanceSheet() {
    const bool valid = CurrentBalanceSheet < static_cast<int>(BalanceSheets.size());
    return valid ? BalanceSheets[CurrentBalanceSheet] : BalanceSheets.back();
}

// --- Bookings

void ManagedClub::PayPlayerSigninFee(int fee) {
    DeductSigningFeeAmount(fee);
}

void ManagedClub::AddTransferInAmount(int amount) {
    currentBalanceSheet().TransfersIn += amount;
    Balance += amount;
}
void ManagedClub::DeductSigningFeeAmount(int amount) {
    currentBalanceSheet().TransfersOut += amount;
    Balance -= amount;
}

void ManagedClub::SoldPlayer(int playerID, int fee) {
    Player::RemoveInvalidPlayersFromLineup(playerID, true);
    if (fee > 0) AddTransferInAmount(fee);
}
void ManagedClub::BoughtPlayer(int /*playerID*/, int fee, int signingFee) {
    DeductSigningFeeAmount(fee + signingFee);
}

void ManagedClub::UpdateContCupBalanceSheet(int prize, int competitionID) {
    ContinentalCupPrizeMoney[competitionID] += prize;
}
void ManagedClub::UpdateDomCupBalanceSheet(int prize, int cupDataID) {
    DomesticCupPrizeMoney[cupDataID] += prize;
}
