/*
 * Runs the user's club from the day he takes it over through its weeks and seasons. Init wipes
 * what belonged to the last club, then sets up squad, line-up and accounts in that order. Money is
 * booked twice, on the balance sheet of the current week and in Balance, and the two have to move
 * together. WeeklyBalanceSheetUpdate adds a sheet a week, and NewSeason taxes the year, hands the
 * sheets to the career history and starts again with a single one.
 */
#include "world/ManagedClub.h"

#include "club/ClubConfidence.h"
#include "club/JobApplicationManager.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/MatchConstants.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "persistence/CareerHistory.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/CustomSort.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UserManagerProfileController.h"
#include "tactics/BestSide.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "transfers/Transfers.h"
#include "world/Accounts.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"
#include "world/Economy.h"

#include <algorithm>
#include <utility>

namespace {

// NewSeason sets this against the season's income to find the taxable profit, so it has to run
// while the old season's sheets are still there.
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

// Several formations share a substitute: 3, 5, 8 and 24 all become 23.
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
    // Fields that aren't named here fall back to their defaults, so a new field that should
    // survive a change of club has to be added to this list. With club 0 the reset is skipped and
    // just the few fields below are cleared.
    if (clubID != 0) // of the last one only what is the manager's or the calendar's
        *this = {.LatestFirstFixtureDate = LatestFirstFixtureDate,
                 .MatchdayType = MatchdayType,
                 .MessageCounter = MessageCounter,
                 .MessageWordings = std::move(MessageWordings)};
    ClubID = clubID;
    AssociationID = Club::GetAssociationID(clubID);
    if (clubID == 0) {
        PlayerStatus.clear();
        FacilityScore = 0;
        StartBalance = Balance = 0;
        return;
    }
    InitSquad();
    // Comes before OpenAccounts, which notes the club's wages as StartWages.
    if (takeOver) ApplyWageTrait(); // in a new career nobody has a contract yet
    SquadStatusManager::RefreshClub(clubID);
    game.SquadHealthCheck();
    ChooseTeam();
    OpenAccounts();

    expectedLeaguePos = static_cast<byte>(ClubAmbition::GetExpectedLeaguePosition(clubID));
    game.matchInHand->g_matchday_nextfix = {};
    game.matchInHand->g_matchday_flowpos = 0;
    game.matchInHand->matchdayBoost = {};
}

// The appointment message goes out before the balance is raised to 0, so it still tells the
// manager of the debt he inherits: at -500,000 he reads that sum and starts with nothing.
void ManagedClub::WelcomeManager() {
    CreatePlayerContractWarnings();
    SendPlayerRetirementWarningMessages(true);
    MessageManager::NewAppointment(ClubID, toInt(Balance));
    const std::vector<Transfer> loans =
        Game::instance->transferInstance->historyManager.LoanedOutByClub(ClubID);
    if (!loans.empty()) MessageManager::LoanedOutPlayers(loans);
    Balance = std::max(Balance, 0.0);
}

void ManagedClub::InitSquad() {
    // Works on a copy, so sorting leaves the club's own list in its order. Shirts are numbered
    // from 1 in that order, before the sort by rating decides who belongs to the first team.
    std::vector<int> squad = Club::GetPlayers(ClubID)->players;
    byte shirt = 0;
    for (int id : squad) PlayerStatusInfo::Init(PlayerStatus, id, ++shirt, false);
    std::ranges::stable_sort(squad, CustomSort::SortByRatingDesc);
    for (int i = 0; i < std::min(Constants::CONST_NUM_FIRST_TEAM_PLAYERS, static_cast<int>(squad.size()));
         ++i)
        PlayerStatus.at(squad[i]).firstTeam = true;
}

// Overwrites the contract wages in place, so a second run would apply the trait to wages that
// already include it.
void ManagedClub::ApplyWageTrait() {
    if (!UserManagerProfileController::UserHasTrait(ManagerTraitArea::PlayerWages)) return;
    for (int id : Club::GetPlayers(ClubID)->players) {
        PlayerData& player = Player::Get(id);
        player.ContractWage = toInt(
            UserManagerProfileController::ApplyTrait(ManagerTraitArea::PlayerWages, player.ContractWage));
    }
}

// The first side is whom Automatic would pick, with the computer's orders.
void ManagedClub::ChooseTeam() {
    Game& game = *Game::instance;
    Team& team = game.matchInHand->g_tm[0];
    team.clubid = ClubID;
    team.aim = 1;
    const byte formation = AssignValidFormation(game.g_ClubData.at(ClubID).TeamFormation);
    team.lineup = BestSide::Pick(ClubID, formation, {});
    Team::PickTactics(team, 0, false, 0);
    currentTactics = team.ToTactics();
    currentTactics.inst.formationid = formation;
    TacticsController::HandOverDuties(
        currentTactics.inst, {}, std::span(currentTactics.lineUp).first(Constants::CONST_NUM_OUTFIELD_PLYS));
}

void ManagedClub::OpenAccounts() {
    // Index 0 of this single sheet is the current one until the first week is booked.
    BalanceSheets = {{.Date = Game::instance->CurrentDate}};
    StartWages = Club::GetWages(ClubID);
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

    // No week has been booked since the accounts were opened, so there is no finished season to
    // archive and no investment by the chairman.
    const bool firstSeason = CurrentBalanceSheet == 0;
    // Has to be read before the sheets are replaced, since it subtracts what their weeks have
    // already sold.
    const double seasonTickets = UnsoldSeasonTickets();
    // The rate is a divisor: an income of 30 million against outgoings of 25 million costs
    // 500,000. A loss is not taxed. The tax goes on the old season's last sheet, ahead of the
    // archiving below.
    const double tax = std::max(0.0, game.getIncome() - SeasonOutgoings(*this)) / PROFIT_TAX_RATE;
    currentBalanceSheet().Administration += tax;
    Balance -= tax;
    game.g_history->lastAccounts = {}; // that of his last club, too
    if (!firstSeason) game.g_history->lastAccounts = {StartBalance, Balance, BalanceLog, BalanceSheets};
    // Taken before tickets and investment are added, so both count as gains of the new season.
    StartBalance = Balance;

    game.jobApplicationManager->midSeasonTakeover = false;
    CurrentBalanceSheet = 0;
    BalanceLog.clear();
    BalanceSheets = {{.Date = game.CurrentDate, .SeasonTicketReceipts = seasonTickets}};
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
    UpdateRevenueAmounts();
    // For draws from 0 up, overheads is 0, 0.01 or 0.02, and variation lies between -0.02 and
    // 0.02.
    const double overheads = game.Random.GetRand() % 3 * 0.01;
    const double variation = game.Random.GetRand() % 5 * 0.01 - 0.02;
    const bool hasMatches = game.GetNextFixture(ClubID).has_value();
    BalanceSheet sheet = Bookkeeping::Week(hasMatches, {overheads, variation});
    sheet.Date = game.CurrentDate;
    if (!hasMatches) { // next season's tickets are sold in equal parts
        // The rest is divided anew each week: 900,000 over 9 Saturdays gives 100,000, and a week
        // later 800,000 over 8 gives the same. The new sheet isn't in the list yet, so it doesn't
        // reduce its own share.
        sheet.SeasonTicketReceipts =
            UnsoldSeasonTickets() / Bookkeeping::SaturdaysUntilNextSeason(game.CurrentDate);
    }
    BalanceSheets.push_back(sheet);
    Balance += Accounts::TotalIncome(sheet) - Accounts::TotalExpenditure(sheet);
    // Falls due once the income has passed the cap, and then takes a tenth of the week's income
    // only. The totals above were drawn before this tax, so Balance is reduced separately.
    if (hasMatches && game.getIncome() > INCOME_TAX_CAP) {
        const double tax = game.getWeekIncome() / INCOME_TAX_RATE;
        BalanceSheets.back().Administration += tax;
        Balance -= tax;
    }
    // Moves on to the sheet just added, where bookings go until the next week.
    ++CurrentBalanceSheet;
    CheckSponsorContract();
}

// Never below 0, even if the estimate of sales drops under what has been sold.
double ManagedClub::UnsoldSeasonTickets() const {
    double unsold = Economy::CalcSeasonTicketSales(ClubID);
    for (std::size_t week = 1; week < BalanceSheets.size(); ++week) // the first has those of this season
        unsold -= BalanceSheets[week].SeasonTicketReceipts;
    return std::max(0.0, unsold);
}

void ManagedClub::UpdateRevenueAmounts() {
    TicketPrice = Economy::CalcClubTicketPrice(ClubID, true);
    TvMoney = Economy::CalcWeeklyTvMoney(ClubID, true);
}

void ManagedClub::UpdateBalanceLog() {
    const DateTime today = Game::instance->CurrentDate;
    const bool lastOfMonth = today.day() == DateTime::daysInMonth(today.year(), today.month());
    // The first entry for a month stays, so a repeated call on the same day changes nothing;
    // NewSeason empties the log for the next round of months.
    if (lastOfMonth && !BalanceLog.contains(today.month())) BalanceLog[today.month()] = Balance;
}

// An index past the end falls back on the newest sheet. There must be at least one sheet.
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

// The player leaves the line-up whatever the fee; a free transfer books nothing.
void ManagedClub::SoldPlayer(int playerID, int fee) {
    Player::RemoveInvalidPlayersFromLineup(playerID, true);
    if (fee > 0) AddTransferInAmount(fee);
}
void ManagedClub::BoughtPlayer(int /*playerID*/, int fee, int signingFee) {
    DeductSigningFeeAmount(fee + signingFee);
}

// Keeps a tally by competition; neither Balance nor the week's sheet changes here.
void ManagedClub::UpdateContCupBalanceSheet(int prize, int competitionID) {
    ContinentalCupPrizeMoney[competitionID] += prize;
}
void ManagedClub::UpdateDomCupBalanceSheet(int prize, int cupDataID) {
    DomesticCupPrizeMoney[cupDataID] += prize;
}
