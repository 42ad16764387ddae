#include "inbox/Messages.h"

#include "club/JobApplicationManager.h"
#include "competitions/Schedule.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/ScreenIds.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageText.h"
#include "platform/EnumNames.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

constexpr auto Names = enums::names<MessageID>();

// By the name of their message, which is how the file knows them; of two for one message the first holds.
Dictionary<std::string, MessageTemplate> FromFile() {
    Dictionary<std::string, MessageTemplate> byName;
    const auto file = json::Value::parse(Files::ReadResource("MessageTemplate.json"));
    for (auto& letter : json::read<std::vector<MessageTemplate>>(file.at("templates")))
        if (!byName.contains(letter.TemplateID)) byName[letter.TemplateID] = std::move(letter);
    return byName;
}

Dictionary<std::string, MessageTemplate>& Templates() {
    static auto all = FromFile();
    return all;
}

MessageID IDOf(const MessageTemplate& letter) {
    const auto name = std::ranges::find(Names, letter.TemplateID);
    return name == Names.end() ? MessageID{} : static_cast<MessageID>(name - Names.begin());
}

// The pieces about a match that is still to come
bool IsBeforeMatch(MessageID id) {
    return id == MessageID::Scout_Next_Opposition || id == MessageID::Cup_Drawn
           || id == MessageID::Randev_Cup_Draw || id == MessageID::Conti_Cup_Round_Drawn
           || id == MessageID::Comps_Playoffs_Reached || id == MessageID::Not_In_CWC_Semi_Final
           || (id >= MessageID::Randev_BigGame_1_RivalsA && id <= MessageID::Randev_BigGame_8_GenericB);
}

bool IsAboutAStar(const Message& message) {
    constexpr int starRating = 90;
    return (message.TemplateID == MessageID::Transfer_Bid_Sent
            || message.TemplateID == MessageID::Transfer_Contract_Accepted)
           && Player::GetDisplayRating(message.Player.PlayerId) >= starRating;
}

bool IsAboutTheUsersMatch(const Message& message) {
    const short user = Game::GetCurrentUserClubID();
    const MessageFixture& match = message.Match.MessageFixture;
    return match.homeClubId == user || match.awayClubId == user;
}

int RoutingOf(const Message& message, int usual) {
    if (IsAboutAStar(message)) return Message::Both;
    if (message.TemplateID == MessageID::Cup_Drawn && IsAboutTheUsersMatch(message)) return Message::Inbox;
    return usual;
}

bool EndsWhenRead(TaskType task) {
    return task == TaskType::CompRoundProgression || task == TaskType::CompCompletion
           || task == TaskType::PlayerMonthAward;
}

// --- What waits for an answer

const TransferBidManager& Bids() {
    return Game::instance->transferInstance->bidManager;
}

bool WaitsForSale(const Message& letter) {
    const PlayerMessage& offer = letter.Player;
    if (letter.TemplateID == MessageID::Loan_Bid_Recieved) {
        const LoanBid* bid = Bids().loanManager.GetLoanBid(offer.ClubID, offer.PlayerId);
        return bid && bid->processed == eBidStatus::UNPROCESSED;
    }
    const TransferBid* bid = Bids().GetTransferBid(offer.ClubID, offer.PlayerId);
    return bid && bid->processed == eBidStatus::UNPROCESSED;
}

bool WaitsForTerms(const Message& letter) {
    const TransferBid* bid = Bids().UnprocessedBid(letter.Player.PlayerId, Game::GetCurrentUserClubID());
    return bid
           && (bid->processed == eBidStatus::PLAYER_REJECTED_CONTRACT
               || (bid->processed == eBidStatus::ACCEPTED && !bid->contract));
}

bool WaitsForPromise(const Message& letter) {
    const PlayerMessage& request = letter.Player;
    const PlayerConcernsPromiseManager* his = Player::GetPromiseManager(request.PlayerId);
    return his && request.PlayerPromise && letter.SelectedResponse == ResponseEffectID::None
           && std::ranges::count(his->RequestList, request.PlayerPromise->Kind, &PlayerPromise::Kind) > 0;
}

bool WaitsForComment(const Message& letter) { // before the match
    const FixtureRef match = Messages::GetFixture(letter.Match.MessageFixture);
    return letter.SelectedResponse == ResponseEffectID::None && match && !match->isPlayed;
}

bool WaitsForManager(const Message& letter) {
    return Game::instance->CurrentDate < letter.Date.addDays(JobApplicationManager::DaysToAnswer);
}

// A letter asks with one of these buttons.
const Dictionary<MessageButtonType, bool (*)(const Message&)> Questions = {
    {MessageButtonType::Respond_To_Offer, WaitsForSale},
    {MessageButtonType::Negotiate_Contract, WaitsForTerms},
    {MessageButtonType::Select_Response, WaitsForPromise},
    {MessageButtonType::Answer_Question, WaitsForComment},
    {MessageButtonType::Accept_Job_Offer, WaitsForManager}};

bool IsQuestion(const Message& message) {
    return std::ranges::any_of(message.ButtonTypes,
                               [](const ButtonInfo& button) { return Questions.contains(button.Type); });
}

template <class Test>
void DeleteWhere(Test test) {
    if (ManagedClub* club = Game::GetCurrentUserClub()) std::erase_if(club->messages, test);
}

auto AboutPlayer(int playerID, std::initializer_list<MessageID> templates) {
    return [playerID, templates = std::vector(templates)](const Message& message) {
        return message.Player.PlayerId == playerID
               && std::ranges::find(templates, message.TemplateID) != templates.end();
    };
}

auto OfferFrom(short bidder, int playerID, MessageID offer) {
    return [=](const Message& message) {
        return message.TemplateID == offer && message.Player.PlayerId == playerID
               && message.Player.ClubID == bidder;
    };
}

} // namespace

std::function<void(const Message&)> Messages::onCreate;

// --- Writing

void Messages::ReadTemplates() {
    Templates() = FromFile();
}

MessageTemplate Messages::GetTemplate(MessageID id) {
    const std::string name(Names.at(static_cast<std::size_t>(id)));
    const MessageTemplate* letter = Templates().find(name);
    if (!letter) Debug::LogError("No message template for " + name);
    return letter ? *letter : MessageTemplate{.TemplateID = name};
}

void Messages::Create(MessageTemplate letter, Message message) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club || letter.TextStrings.empty()) return;
    message.TemplateID = IDOf(letter);
    message.Type = RoutingOf(message, letter.Type);
    message.SubType = letter.SubType;
    message.MessageID = club->MessageCounter++;
    message.ButtonTypes = letter.ButtonTypes;
    message.IsFullMatch = !IsBeforeMatch(message.TemplateID);
    MessageText::Write(message, letter);
    message.HasResponses = letter.HasResponses && !message.MessageResponses.empty();
    if (message.Club.ClubId == -1) message.Club.ClubId = club->ClubID;
    AddMessage(std::move(message));
}

void Messages::Create(MessageID id, Message content, int variant) {
    MessageTemplate letter = GetTemplate(id);
    if (variant >= 0) letter.StringToUse = variant;
    Create(std::move(letter), std::move(content));
}

void Messages::Create(MessageID id, ClubMessage club, int variant) {
    Create(id, Message{.Club = std::move(club)}, variant);
}

void Messages::Create(MessageID id, PlayerMessage player, int variant) {
    Create(id, Message{.Player = std::move(player)}, variant);
}

void Messages::Create(MessageID id, const std::vector<int>& players, int variant) {
    Message message;
    for (int player : players) message.Players.push_back({.PlayerId = player});
    Create(id, std::move(message), variant);
}

void Messages::Create(MessageID id, FixtureRef fixture, MatchMessage match, int variant) {
    match.MessageFixture = MessageFixture(fixture);
    Create(id, Message{.Match = std::move(match)}, variant);
}

// --- Keeping

void Messages::AddMessage(Message message) {
    ManagedClub& club = Game::CurrentManagedClub();
    message.Date = Game::instance->CurrentDate;
    if (onCreate) onCreate(message);
    if (message.Type != Message::News) club.messages.push_back(message);
    if (message.Type != Message::Inbox) club.newsMessages.push_back(std::move(message));
    DropOldNews();
}

void Messages::DropOldNews() {
    constexpr std::ptrdiff_t Headlines = 20;
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return;
    std::vector<Message>& news = club->newsMessages;
    news.erase(news.begin(), news.end() - std::min(std::ssize(news), Headlines));
}

const Message* Messages::GetNewestMessage() {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club && !club->messages.empty() ? &club->messages.back() : nullptr;
}

void Messages::CreateTaskForNewest(TaskType task) {
    if (const Message* newest = GetNewestMessage())
        Game::instance->g_taskListManager->CreateTask(task, newest->MessageID);
}

int Messages::GetNumUnreadInboxMessages() {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club ? static_cast<int>(std::ranges::count(club->messages, false, &Message::Read)) : 0;
}

FixtureRef Messages::GetFixture(const MessageFixture& match) {
    Schedule& calendar = Game::instance->g_season->Schedule;
    for (const FixtureSet* set : calendar.GetFixtureSetsInDateRange(match.Date, match.Date)) {
        for (const FixtureRef found : set->Fixtures)
            if (found->homeClubId() == match.homeClubId && found->awayClubId() == match.awayClubId)
                return found;
    }
    return {};
}

Message* Messages::Find(int messageID) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return nullptr;
    const auto found = std::ranges::find(club->messages, messageID, &Message::MessageID);
    return found == club->messages.end() ? nullptr : &*found;
}

void Messages::MarkRead(int messageID) {
    ManagedClub& club = Game::CurrentManagedClub();
    std::erase_if(Game::instance->g_taskListManager->Tasklist, [=](const TasklistTask& task) {
        return task.OptionalData == messageID && EndsWhenRead(task.Type);
    });
    for (std::vector<Message>* list : {&club.messages, &club.newsMessages}) {
        const auto found = std::ranges::find(*list, messageID, &Message::MessageID);
        if (found != list->end()) found->Read = true;
    }
}

bool Messages::IsOver(const Message& message) {
    return std::ranges::none_of(message.ButtonTypes, [&](const ButtonInfo& button) {
        const auto* const waits = Questions.find(button.Type);
        return waits && (*waits)(message);
    });
}

bool Messages::IsOutdated(const Message& message) {
    const DateTime day =
        IsBeforeMatch(message.TemplateID) ? message.Match.MessageFixture.Date : message.Club.MessageDate;
    return (day != DateTime::min() && day < Game::instance->CurrentDate)
           || (IsQuestion(message) && IsOver(message));
}

// Once a month. When only the newest is young, the others stay: an empty inbox would look broken.
void Messages::CleanupInbox() {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return;
    const DateTime now = Game::instance->CurrentDate;
    const auto firstYoung = std::ranges::find_if(club->messages, [&](const Message& message) {
        return (now - message.Date).days() <= Constants::CONST_MAX_INBOX_MESSAGE_AGE_DAYS;
    });
    if (firstYoung != club->messages.end() && firstYoung + 1 == club->messages.end()) return;
    club->messages.erase(std::remove_if(club->messages.begin(), firstYoung, IsOver), firstYoung);
}

void Messages::Delete(int messageID) {
    DeleteWhere([=](const Message& message) { return message.MessageID == messageID; });
}

void Messages::DeleteScoutReports() {
    DeleteWhere(
        [](const Message& message) { return message.TemplateID == MessageID::Scout_Next_Opposition; });
}

void Messages::DeleteOldConcernsMessages() {
    DeleteWhere([](const Message& message) {
        const std::optional<PlayerPromise>& promise = message.Player.PlayerPromise;
        return promise && promise->Status == PlayerPromise::PlayerPromiseStatus::Request
               && message.SelectedResponse == ResponseEffectID::None && IsOver(message);
    });
}

void Messages::DeleteLoanBidReceivedForPlayer(int playerID, short bidder) {
    DeleteWhere(OfferFrom(bidder, playerID, MessageID::Loan_Bid_Recieved));
}

void Messages::DeleteTransferBidRecievedForPlayer(int playerID, short bidder) {
    DeleteWhere(OfferFrom(bidder, playerID, MessageID::Transfer_Bid_Recieved));
}

void Messages::DeleteQuestionsAbout(int playerID) {
    DeleteWhere([=](const Message& message) {
        return message.Player.PlayerId == playerID && message.SelectedResponse == ResponseEffectID::None
               && IsQuestion(message);
    });
}

void Messages::DeleteContractMessagesForPlayer(int playerID) {
    DeleteWhere(AboutPlayer(playerID,
                            {MessageID::Transfer_Contract_Negotiations, MessageID::Transfer_Contract_Rejected,
                             MessageID::Transfer_Contract_Received}));
}

void Messages::DeleteMessagesForWithdrawnBid(int playerID) {
    DeleteWhere(AboutPlayer(playerID, {MessageID::Transfer_Bid_Rejected, MessageID::Transfer_Bid_Sent,
                                       MessageID::Transfer_Contract_Negotiations,
                                       MessageID::Transfer_Contract_Rejected}));
}

void Messages::RefreshMessages() {
    if (UI::g_currentscreen == Constants::INBOX_SCREEN) UI::RefreshScreen();
}
