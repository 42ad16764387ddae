// The club that the user manages: its money, its accounts, its sponsor, its tactics and its players'
// condition.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "engine/team/cTactics.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "platform/Fields.h"
#include "players/condition/PlayerStatusInfo.h"
#include "transfers/PlayerShortlist.h"
#include "world/BalanceSheet.h"
#include "world/LeagueFinances.h"
#include "world/Sponsor.h"

#include <vector>

class ManagedClub {
  public:
    static constexpr int PROFIT_TAX_RATE = 10;
    static constexpr int INCOME_TAX_RATE = 10;
    static constexpr double INCOME_TAX_CAP = 1'500'000;

    short ClubID = 0; // 0: the manager is unemployed
    short AssociationID = 0;
    double StartBalance = 0;
    double Balance = 0;
    Dictionary<int, double> BalanceLog;      // month -> balance on its last day, in the order of recording
    std::vector<BalanceSheet> BalanceSheets; // of this season, the oldest first
    int CurrentBalanceSheet = 0;
    int TicketPrice = 0;
    int TvMoney = 0; // a week
    int Attendance = 0;
    int StartWages = 0;
    float StartRating = 0;
    float StartPotential = 0;
    byte expectedLeaguePos = 0;
    LeagueEconomy leagueEconomy;
    std::vector<Sponsor> AvailableSponsors;
    Sponsor CurrentSponsor;
    DateTime DateSponsorTaken;
    DateTime NextSponsorPayment;
    int SponsorSeasonID = 0;
    Dictionary<int, int> ContinentalCupPrizeMoney; // competition id -> won this season
    Dictionary<int, int> DomesticCupPrizeMoney;    // cup data id -> won this season
    bool sacked = false;
    bool ScoutKeepersWarned = false;
    bool ScoutDefendersWarned = false;
    bool ScoutMidfieldersWarned = false;
    bool ScoutForwardsWarned = false;
    DateTime LatestFirstFixtureDate;
    DateTime LatestFixturePlayedDate;
    cTactics currentTactics;
    Dictionary<int, PlayerStatusInfo> PlayerStatus; // by player id
    Dictionary<int, int> TrainingSession;
    Dictionary<int, PlayerShortlist> Shortlist; // by player id
    int MatchdayType = 1;  // 0: the user's matches are settled by the quick result generator
    int FacilityScore = 0; // size of the club, filled on first use
    int MessageCounter = 0;
    Dictionary<int, int>
        MessageWordings; // by MessageID and variant: how often it was written, so that wordings take turns
    std::vector<Message> messages;
    std::vector<Message> newsMessages;
    std::vector<CupDrawScreenStackOpts> WaitingDraws; // something more important came first
    FIELDS(ClubID, AssociationID, StartBalance, Balance, BalanceLog, BalanceSheets, CurrentBalanceSheet,
           TicketPrice, TvMoney, Attendance, StartWages, StartRating, StartPotential, expectedLeaguePos,
           leagueEconomy, AvailableSponsors, CurrentSponsor, DateSponsorTaken, NextSponsorPayment,
           SponsorSeasonID, ContinentalCupPrizeMoney, DomesticCupPrizeMoney, sacked, ScoutKeepersWarned,
           ScoutDefendersWarned, ScoutMidfieldersWarned, ScoutForwardsWarned, LatestFirstFixtureDate,
           LatestFixturePlayedDate, currentTactics, PlayerStatus, TrainingSession, Shortlist, MatchdayType,
           FacilityScore, MessageCounter, MessageWordings, messages, newsMessages, WaitingDraws)

    void Init(short clubID, bool takeOver); // club 0: unemployed
    void ApplyWageTrait();                  // once the players have contracts
    void WelcomeManager();                  // who comes in the middle of a career, once he knows his aims
    void NewSeason();
    void WeeklyBalanceSheetUpdate();
    void UpdateRevenueAmounts();
    void UpdateBalanceLog();
    double UnsoldSeasonTickets() const; // for the next season
    BalanceSheet& currentBalanceSheet();
    static byte AssignValidFormation(byte clubFormation);

    // Bookings
    void PayPlayerSigninFee(int fee);
    void AddTransferInAmount(int amount);
    void DeductSigningFeeAmount(int amount);
    void SoldPlayer(int playerID, int fee);
    void BoughtPlayer(int playerID, int fee, int signingFee);
    void UpdateContCupBalanceSheet(int prize, int competitionID);
    void UpdateDomCupBalanceSheet(int prize, int cupDataID);

    // The sponsor
    bool ShouldGenerateSponsors() const; // once a season, while there is none
    void GenerateSponsors();             // the offers of all brands
    void CheckSponsorContract();
    void FollowSponsorContract(); // once a day: he is told in time that the deal ends
    DateTime GetSponsorEnd() const;
    bool ShouldPaySponsorMoney() const;
    void PaySponsorMoney();
    int GetMonthlySponsorMoney() const;
    int GetWeeklySponsorMoney() const;

    // The squad. By whatever way a player comes or goes, he passes here.
    static void AddPlayer(int playerID, bool isTransfer);
    static void RemovePlayer(int playerID, bool isLent); // who is lent comes back
    static void WelcomeBack(int playerID, int daysAway);
    // Who waits for his place gets it (0 for nobody), else the best of the others.
    void SwapDepartingPlayerFromLineup(int playerID, bool createMsg, int successorID);
    static bool CreatePlayerContractWarnings();
    static void SendPlayerRetirementWarningMessages(bool toNewManager = false);
    void WarnOfShortages(); // once a day
    void ScoutsWarned(int playerID, bool warned);
    void CheckPositionWarningFlags(int positionMask);
    static std::vector<int> GetUnderPerformingPlayer();
    static int GetKeyPlayer(); // 0 for none

  private:
    void InitSquad();
    void ChooseTeam();
    void OpenAccounts();
    void ForecastRevenue();
};
