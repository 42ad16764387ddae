// What the buttons and answers of a message do.
#include "club/JobApplicationManager.h"
#include "core/Money.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "screens/inbox/MessagePanel.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/ContractTalks.h"
#include "ui/Screen.h"
#include "world/Club.h"

#include <ranges>

using namespace Constants;
using Translation::GetText;
using enum MessageButtonType;

namespace {

constexpr int JobOffersTab = 1; // of the board's screen

struct Way {
    int screenID;
    int option = -1;
};

const Dictionary<MessageButtonType, Way> Ways = {
    {New_Vacancies, {BOARD_SCREEN, JobOffersTab}},
    {Jobs_Page, {BOARD_SCREEN, JobOffersTab}},
    {Board_Page, {BOARD_SCREEN}},
    {All_Transfers, {TRANSFER_PLAYER_SEARCH_SCREEN}},
    {Search_Screen, {SEARCH_SCREEN}},
    {Finance_Screen, {FINANCE_OVERVIEW_SCREEN}},
    {Finances_Screen, {FINANCE_OVERVIEW_SCREEN}},
    {Cash_Injection, {CASH_SCREEN}},
    {Sponsors_Screen, {CLUBZONE_REPORTS_SCREEN}},
    {Squad_List_Screen, {SQUAD_LIST_SCREEN}},
    {Manager_Screen, {MANAGER_SCREEN}},
    {Tactics_Screen, {TACTICS_SCREEN}},
    {Training_Screen, {TRAINING_UPGRADES_SCREEN}},
    {Youth_Screen, {YOUTH_UPGRADES_SCREEN}},
    {Schedule_Screen, {SCHEDULE_SCREEN}},
    {Facilities_Overview_Screen, {FACILITIES_OVERVIEW_SCREEN}},
    {League_Tables_Screen, {LEAGUE_TABLE_SCREEN}},
};

void openOpponent(const Message& message) {
    const MessageFixture& match = message.Match.MessageFixture;
    const short opponent =
        match.homeClubId == Game::GetCurrentUserClubID() ? match.awayClubId : match.homeClubId;
    if (const FixtureRef fixture = Messages::GetFixture(match); fixture && !fixture->isPlayed) {
        ModalController::ShowNextMatchPreviewModal(opponent, fixture);
    } else {
        ModalController::ShowOppositionClubModal(opponent);
    }
}

void chooseNumber(const Message& message) {
    const int player = message.Player.PlayerId;
    ModalController::ShowSquadNumberModal(Player::GetSquadNo(player) == 0 ? player : 0);
}

void openNominations(const Message& message) {
    std::vector<int> nominees;
    for (const PlayerMessage& player : message.Players | std::views::take(3))
        nominees.push_back(player.PlayerId);
    if (!nominees.empty()) ModalController::ShowAwardNominationsModal(message.Club.AwardType, nominees);
}

void openTeamOfMonth(const Message& message) { // which is chosen on the first day of the next one
    const int month = message.Date.month() == 1 ? 12 : message.Date.month() - 1;
    ModalController::ShowTeamOfMonth(month, message.Club.LeagueID, message.Club.SeasonID);
}

void rejectJob(const Message& message) {
    MessageManager::JobOfferRejected(message.Club.ClubId);
    Messages::Delete(message.MessageID);
    UI::RefreshScreen();
}

const Dictionary<MessageButtonType, void (*)(const Message&)> Actions = {
    {Respond_To_Offer,
     [](const Message& m) { ModalController::ShowBidAnswer(m.Player.PlayerId, {}, m.Player.ClubID); }},
    {Negotiate_Contract, [](const Message& m) { ModalController::ShowPlayerContract(m.Player.PlayerId); }},
    {Show_Player_Profile_Modal,
     [](const Message& m) {
         ModalController::ShowPlayerProfileModal(m.Players.empty() ? m.Player.PlayerId
                                                                   : m.Players.front().PlayerId);
     }},
    {View_End_Of_Season_Screen,
     [](const Message& m) { UI::ChangeScreen(END_OF_SEASON_SCREEN, m.Club.SeasonID); }},
    {Continental_Comp_Screen,
     [](const Message& m) { UI::ChangeScreen(CONTINENTALCUP_TABLE_SCREEN, m.Club.CompetitionID); }},
    {Move_To_First_Team,
     [](const Message& m) {
         Player::MoveToFirstTeamNewPlayer(m.Player.PlayerId);
         UI::RefreshScreen();
     }},
    {Move_To_Reserves,
     [](const Message& m) {
         Player::MoveToReserveTeamNewPlayer(m.Player.PlayerId, true, 0);
         UI::RefreshScreen();
     }},
    {Buy_Now, [](const Message& m) { Player::SignPlayer(m.Player.PlayerId, false); }},
    {Set_Squad_Number, chooseNumber},
    {Show_Next_Match_Preview, openOpponent},
    {View_Match_Report_Modal,
     [](const Message& m) {
         if (const FixtureRef match = Messages::GetFixture(m.Match.MessageFixture))
             ModalController::ShowMatchReportModal(match);
     }},
    {Show_Award_Nominations, openNominations},
    {Goal_Top_50, [](const Message&) { ModalController::ShowTop50Modal(AwardType::Zava50); }},
    {NxtGn_Top_50, [](const Message&) { ModalController::ShowTop50Modal(AwardType::ZaDoU19); }},
    {Team_Of_The_Month, openTeamOfMonth},
    {Team_Of_The_Year, [](const Message& m) { ModalController::ShowTeamOfYear(m.Club.LeagueID); }},
    {Continental_Team_Of_The_Year,
     [](const Message& m) { ModalController::ShowContinentalTeamOfYear(m.Club.CompetitionID); }},
    {Accept_Job_Offer, [](const Message& m) { JobApplicationManager::ConfirmTakeJob(m.Club.ClubId); }},
    {Reject_Job_Offer, rejectJob},
    {Select_Response,
     [](const Message& m) {
         Messages::SelectResponse(m.MessageID, m.HighlightedResponse);
         UI::RefreshScreen();
     }},
    {Answer_Question, ShowAnswerPanel},
};

bool IsAtClub(int player) { // he may have left again
    return Player::GetClubID(player) == Game::GetCurrentUserClubID();
}

void DrawAnswers(ui::Element& list, const Message& message) {
    constexpr int mostRows = 5;
    const bool isOpen = !Messages::IsOver(message);
    std::vector<MessageResponse> answers;
    for (const MessageResponse& answer : message.MessageResponses) {
        const bool isOffered =
            isOpen && message.Player.IsConcernType; // the papers ask in a panel of their own
        if (isOffered || answer.EffectID == message.SelectedResponse) answers.push_back(answer);
    }
    if (!message.HasResponses) answers.clear();
    for (auto [row, answer] : ui::rowsOf(list, answers | std::views::take(mostRows))) {
        row.text(answer.Text).selected(answer.EffectID == message.HighlightedResponse);
        row.enabled(isOpen);
        row.onClick([id = message.MessageID, effect = answer.EffectID] {
            if (Message* open = Messages::Find(id)) open->HighlightedResponse = effect;
            UI::RefreshScreen();
        });
    }
}

} // namespace

bool Leads(const Message& message, MessageButtonType type) {
    if (const Way* way = Ways.find(type)) return FindScreenKind(way->screenID);
    switch (type) {
    case View_Match_Report_Modal: {
        const FixtureRef match = Messages::GetFixture(message.Match.MessageFixture);
        return match && match->isPlayed;
    }
    case Move_To_First_Team:
        return IsAtClub(message.Player.PlayerId) && !Player::GetFirstTeam(message.Player.PlayerId);
    case Move_To_Reserves:
        return IsAtClub(message.Player.PlayerId) && Player::GetFirstTeam(message.Player.PlayerId);
    case Set_Squad_Number:
        return IsAtClub(message.Player.PlayerId);
    case Continental_Comp_Screen:
        return FindScreenKind(CONTINENTALCUP_TABLE_SCREEN);
    case Negotiate_Contract: // also with an own player who is angry about his wage
        return (message.Player.IsConcernType ? IsAtClub(message.Player.PlayerId) : !Messages::IsOver(message))
               && ContractTalks::CanOfferNewContract(message.Player.PlayerId);
    case Respond_To_Offer:
    case Answer_Question:
    case Accept_Job_Offer:
    case Reject_Job_Offer:
        return !Messages::IsOver(message);
    case Select_Response:
        return message.HighlightedResponse != ResponseEffectID::None && !Messages::IsOver(message);
    default:
        return Actions.contains(type);
    }
}

void OpenMessageLink(MessageButtonType type, const Message& message) {
    if (const Way* way = Ways.find(type)) {
        UI::ChangeScreen(way->screenID, way->option < 0 ? ScreenOptions() : way->option);
    } else if (const auto* action = Actions.find(type)) {
        (*action)(message);
    }
}

void DrawMessageActions(ui::Element& panel, const Message& message) {
    constexpr int mostButtons = 3;
    DrawAnswers(panel["Answers"], message);
    std::vector<ButtonInfo> buttons = message.ButtonTypes;
    if (Game::ChallengeMode) std::erase_if(buttons, [](const ButtonInfo& b) { return b.Type == Board_Page; });
    for (auto [row, info] : ui::rowsOf(panel["Buttons"], buttons | std::views::take(mostButtons))) {
        ui::Element& button = row["Way"];
        std::string label = GetText(info.TextKey);
        if (info.Type == Buy_Now)
            label += "\n"
                     + Util::NumberFormatter(
                         Player::GetCreditPlayerValue(Player::GetValue(message.Player.PlayerId)));
        button.text(label).enabled(Leads(message, info.Type));
        button.onClick([type = info.Type, message] { OpenMessageLink(type, message); });
    }
}
