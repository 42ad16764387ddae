// The user's inbox and the world news.
#pragma once

#include "inbox/Message.h"

#include <functional>

namespace Messages {
// Something has happened that a message tells of. No inbox keeps it yet: only who listens hears of it.
void Create(MessageID id, Message content);
extern std::function<void(const Message&)> onCreate;

const Message* GetNewestMessage(); // of the inbox, or null
int GetNumUnreadInboxMessages();
void CleanupInbox(); // removes what is older than two weeks
void DeleteAllMessages();
void DeleteScoutReports();        // about an opponent who has been played
void DeleteOldConcernsMessages(); // the requests whose deadline has passed
void DeleteOffersReceivedForPlayer(int playerID);
void DeleteContractMessagesForPlayer(int playerID);
void DeleteMessagesForWithdrawnBid(int playerID);
} // namespace Messages
