// The user's inbox and the world news.
#pragma once

#include "inbox/Message.h"

#include <functional>

namespace Messages {
// Builds a message from its template and stores it where the template says. A message without a template is
// dropped.
void Create(MessageID id, Message content);
extern std::function<void(const Message&)> onCreate; // sees every message, also the dropped ones

const Message* GetNewestMessage(); // of the inbox, or null
int GetNumUnreadInboxMessages();
void CleanupInbox(); // removes what is older than two weeks
void DeleteAllMessages();
void DeleteScoutReports(); // about an opponent who has been played
void DeleteOldConcernsMessages(); // the requests whose deadline has passed
void DeleteOffersReceivedForPlayer(int playerID);
void DeleteContractMessagesForPlayer(int playerID);
void DeleteMessagesForWithdrawnBid(int playerID);
} // namespace Messages
