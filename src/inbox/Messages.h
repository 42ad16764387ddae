// The user's inbox and the world news.
#pragma once

#include "inbox/Message.h"
#include "inbox/MessageTemplate.h"

#include <functional>

namespace Messages {
// Writes a message and stores it. What it is about decides which names its text can use.
MessageTemplate GetTemplate(MessageID id); // to be changed for one message; without texts when there is none
void Create(MessageTemplate letter, Message content);
void Create(MessageID id, Message content = {}, int variant = -1);
void Create(MessageID id, ClubMessage club, int variant = -1);
void Create(MessageID id, PlayerMessage player, int variant = -1);
void Create(MessageID id, const std::vector<int>& players, int variant = -1);
void Create(MessageID id, FixtureRef fixture, MatchMessage match = {}, int variant = -1);
extern std::function<void(const Message&)> onCreate; // hears of each

const Message* GetNewestMessage(); // of the inbox, or null
int GetNumUnreadInboxMessages();
void CleanupInbox(); // removes what is older than two weeks
void DeleteAllMessages();
void DeleteScoutReports();        // about an opponent who has been played
void DeleteOldConcernsMessages(); // the requests whose deadline has passed

// What a later event has settled
void DeleteLoanBidReceivedForPlayer(int playerID, short bidder);
void DeleteTransferBidRecievedForPlayer(int playerID, short bidder);
void DeleteOffersReceivedForPlayer(int playerID);
void DeleteContractMessagesForPlayer(int playerID);
void DeleteMessagesForWithdrawnBid(int playerID);

void RefreshMessages(); // on screen, while the inbox is open
} // namespace Messages
