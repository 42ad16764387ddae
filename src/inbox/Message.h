// A message of the inbox or the world news: texts, answers and buttons, and what it is about.
#pragma once

#include "club/AwardType.h"
#include "competitions/Fixture.h"
#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "inbox/MessageID.h"
#include "platform/Fields.h"
#include "players/mood/PlayerPromises.h"
#include "transfers/LoanManager.h"
#include "transfers/PendingTransfer.h"
#include "transfers/Transfer.h"
#include "transfers/TransferBid.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

class Cup;

enum class MessageSubType { Club, Player, Match };

enum class MessageButtonType {
    New_Vacancies,
    All_Transfers,
    Respond_To_Offer,
    Finance_Screen,
    Squad_List_Screen,
    Manager_Screen,
    Tactics_Screen,
    Cup_Fixtures,
    Training_Screen,
    Continental_Comp_Screen,
    Move_To_First_Team,
    Set_Squad_Number,
    Accept_Bid,
    Negotiate_Contract,
    View_Scout_Report,
    Show_Next_Match_Preview,
    Jobs_Page,
    Make_Transfer_Bid,
    Board_Page,
    Show_Completed_Scout_Report,
    Cash_Injection,
    Finances_Screen,
    Search_Screen,
    Youth_Screen,
    Transfer_List,
    Schedule_Screen,
    Facilities_Overview_Screen,
    League_Tables_Screen,
    Award_Nominations,
    Show_Top50_Modal,
    Move_To_Reserves,
    View_Training_Report,
    Reject_Bid,
    Buy_Now,
    Answer_Question,
    Boost,
    Show_Player_Profile_Modal,
    View_Match_Report_Modal,
    View_Season_Overview,
    Show_Opposition_Report,
    Show_Award_Nominations,
    View_End_Of_Season_Screen,
    Goal_Top_50,
    NxtGn_Top_50,
    Accept_Job_Offer,
    Reject_Job_Offer,
    Show_Club_Page,
    Team_Of_The_Month,
    Team_Of_The_Year,
    Select_Response,
    Club_Take_Over,
    Continental_Team_Of_The_Year,
    Sponsors_Screen
};

struct MessageResponse {
    std::string Text;
    ResponseEffectID EffectID = ResponseEffectID::None;
    FIELDS(Text, EffectID)
};

struct ButtonInfo {
    std::string TextKey;
    MessageButtonType Type{};
    FIELDS(TextKey, Type)
};

struct ContractMessage {
    short PreferredClub = -1;
    eContractRejectReason RejectReason{};
    double DemandedWages = 0;
    FIELDS(PreferredClub, RejectReason, DemandedWages)
};

struct BanMessage {
    int BanLength = 0; // matches
    int CompetitionType = 0;
    int CompetitionID = 0;
    FIELDS(BanLength, CompetitionType, CompetitionID)
};

// What a message about a player carries; -1 is no club.
struct PlayerMessage {
    int PlayerId = 0;
    DateTime MessageDate;
    std::optional<Injury> PlayerInjury;
    std::optional<TransferBid> MessageTransfer;
    std::optional<Transfer> MessageTransferProper; // a completed move
    std::optional<LoanBid> MessageLoan;
    eBidStatus Status = eBidStatus::UNPROCESSED; // of the loan bid
    std::optional<BanMessage> MessageBan;
    std::optional<ContractMessage> Contract;
    short ClubID = -1;
    short ClubID2 = -1;
    short ClubFromID = -1;
    short ClubToID = -1;
    std::optional<PendingTransfer> MessagePendingTransfer;
    bool IsConcernType = false; // answered by a promise
    std::optional<::PlayerPromise> PlayerPromise;
    FIELDS(PlayerId, MessageDate, PlayerInjury, MessageTransfer, MessageTransferProper, MessageLoan, Status,
           MessageBan, Contract, ClubID, ClubID2, ClubFromID, ClubToID, MessagePendingTransfer, IsConcernType,
           PlayerPromise)
};

struct BudgetMessageData {
    int Balance = 0;
    int TVRevenue = 0;
    double SeasonTicketRevenue = 0;
    DateTime Date;
    FIELDS(Balance, TVRevenue, SeasonTicketRevenue, Date)
};

// What a message about a club carries; -1 is none.
struct ClubMessage {
    short ClubId = -1; // the user's club
    short ClubId2 = -1;
    int OwnPlayerCount = 0;
    int CompetitionID = -1;
    int CompetitionType = -1;
    short LeagueID = 0;
    int Balance = 0;
    std::string SeasonID;
    BudgetMessageData BudgetData;
    int PrizeMoney = 0;
    byte LeaguePosition = 0;
    DateTime MessageDate;
    DateTime ExtraMessageDate;
    int FacilityID = -1;
    ::AwardType AwardType{};
    std::vector<short> ClubIDs;
    int StadiumID = -1;
    int SponsorID = -1;
    int MonthsRemaining = 0;
    FIELDS(ClubId, ClubId2, OwnPlayerCount, CompetitionID, CompetitionType, LeagueID, Balance, SeasonID,
           BudgetData, PrizeMoney, LeaguePosition, MessageDate, ExtraMessageDate, FacilityID, AwardType,
           ClubIDs, StadiumID, SponsorID, MonthsRemaining)
};

// The fixture as it was when the message was written.
struct MessageFixture {
    DateTime Date;
    short homeClubId = 0;
    short awayClubId = 0;
    int competitiontype = 0;
    int competitionid = 0;
    int countryid = 0;
    int stadiumid = 0;
    byte homeScore = 0;
    byte awayScore = 0;
    short homePenalties = -1; // without a shoot-out
    short awayPenalties = -1;
    short loserOfTwoLegs = 0; // 0: this match counts by itself
    std::array<byte, 2> goalsInTwoLegs{};
    FIELDS(Date, homeClubId, awayClubId, competitiontype, competitionid, countryid, stadiumid, homeScore,
           awayScore, homePenalties, awayPenalties, loserOfTwoLegs, goalsInTwoLegs)

    MessageFixture() = default;
    explicit MessageFixture(FixtureRef match);
};

struct MessageCup {
    int CupDataID = 0;
    int AssocID = 0;
    std::string Name;
    int CurrentRound = 0;
    FIELDS(CupDataID, AssocID, Name, CurrentRound)

    MessageCup() = default;
    explicit MessageCup(const Cup& cup);
};

struct MatchMessage {
    ::MessageFixture MessageFixture;
    byte Formation = 0;
    FirstFixtureDetails MessageImportantFixture; // a coming fixture
    ::MessageCup MessageCup;
    int PrizeMoney = -1;
    int CompetitionID = -1;
    FIELDS(MessageFixture, Formation, MessageImportantFixture, MessageCup, PrizeMoney, CompetitionID)
};

// What a message was written from, so that it can be said in another language. Careers from before have none.
struct MessageWording {
    std::string Title;                          // keys of texts, from here on
    std::vector<std::string> Lines;             // or a name in braces
    std::string Quote;                          // of the manager
    std::vector<MessageResponse> Answers;       // also those that a player doesn't offer
    Dictionary<std::string, std::string> Names; // of people and clubs, as they were on that day
    FIELDS(Title, Lines, Quote, Answers, Names)
};

struct Message {
    enum Routing { Inbox, News, Both };

    DateTime Date;
    ::MessageID TemplateID{};
    int Type = Inbox;
    MessageSubType SubType = MessageSubType::Club;
    std::string title;
    std::string Text;
    bool Read = false;
    bool HasResponses = false;
    std::vector<MessageResponse> MessageResponses;
    ResponseEffectID HighlightedResponse = ResponseEffectID::None;
    ResponseEffectID SelectedResponse = ResponseEffectID::None;
    int SponsorID = -1; // the media partner shown with it
    std::vector<ButtonInfo> ButtonTypes;
    bool IsFullMatch = true;
    int MessageID = -1; // its number in the career
    PlayerMessage Player;
    std::vector<PlayerMessage> Players;
    ClubMessage Club;
    MatchMessage Match;
    std::vector<MatchMessage> Matches;
    MessageWording Wording;
    FIELDS(Date, TemplateID, Type, SubType, title, Text, Read, HasResponses, MessageResponses,
           HighlightedResponse, SelectedResponse, SponsorID, ButtonTypes, IsFullMatch, MessageID, Player,
           Players, Club, Match, Matches, Wording)
};

// A message that will be sent on its date.
struct ScheduledMessage {
    MessageID id{};
    Message content;
    DateTime date;
    FIELDS(id, content, date)
};
