#include "inbox/Messages.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "inbox/Message.h"
#include "platform/EnumNames.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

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

} // namespace

std::function<void(const Message&)> Messages::onCreate;

MessageTemplate Messages::GetTemplate(MessageID id) {
    static constexpr auto names = enums::names<MessageID, MessageID::World_News_Season_Starting>();
    return {.TemplateID = std::string(names[static_cast<std::size_t>(id)])};
}

void Messages::Create(MessageTemplate letter, Message content) {
    static constexpr auto names = enums::names<MessageID, MessageID::World_News_Season_Starting>();
    content.TemplateID = static_cast<MessageID>(std::ranges::find(names, letter.TemplateID) - names.begin());
    if (onCreate) onCreate(content);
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
    match.MessageFixture = MessageFixture(*fixture);
    Create(id, Message{.Match = std::move(match)}, variant);
}

const Message* Messages::GetNewestMessage() {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club && !club->messages.empty() ? &club->messages.back() : nullptr;
}

int Messages::GetNumUnreadInboxMessages() {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club ? static_cast<int>(std::ranges::count(club->messages, false, &Message::Read)) : 0;
}

void Messages::CleanupInbox() {
    const DateTime today = Game::instance->CurrentDate;
    DeleteWhere([&](const Message& message) {
        return (today - message.Date).days() > Constants::CONST_MAX_INBOX_MESSAGE_AGE_DAYS;
    });
}

void Messages::DeleteAllMessages() {
    DeleteWhere([](const Message&) { return true; });
}

void Messages::DeleteScoutReports() {
    DeleteWhere(
        [](const Message& message) { return message.TemplateID == MessageID::Scout_Next_Opposition; });
}

void Messages::DeleteOldConcernsMessages() {
    const DateTime now = Game::instance->CurrentDate;
    DeleteWhere([&](const Message& message) {
        const PlayerMessage& player = message.Player;
        return player.IsConcernType && player.PlayerPromise && player.PlayerPromise->DeadlineDate <= now;
    });
}

void Messages::DeleteLoanBidReceivedForPlayer(int playerID, short bidder) {
    DeleteWhere([=](const Message& message) {
        return message.TemplateID == MessageID::Loan_Bid_Recieved && message.Player.PlayerId == playerID
               && message.Player.ClubID == bidder;
    });
}

void Messages::DeleteTransferBidRecievedForPlayer(int playerID, short bidder) {
    DeleteWhere([=](const Message& message) {
        return message.TemplateID == MessageID::Transfer_Bid_Recieved && message.Player.PlayerId == playerID
               && message.Player.ClubID == bidder;
    });
}

void Messages::DeleteOffersReceivedForPlayer(int playerID) {
    DeleteWhere(AboutPlayer(playerID, {MessageID::Transfer_Bid_Recieved, MessageID::Loan_Bid_Recieved}));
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

void Messages::RefreshMessages() {}
