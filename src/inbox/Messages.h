// The user's inbox and the world news.
#pragma once

#include "inbox/Message.h"
#include "inbox/MessageTemplate.h"

#include <functional>

enum class TaskType;

namespace Messages {
// Writes a message and stores it. What it is about decides which names its text can use.
MessageTemplate GetTemplate(MessageID id); // to be changed for one message; without texts when there is none
void ReadTemplates();                      // once more, after their file has changed
void Create(MessageTemplate letter, Message about);
void Create(MessageID id, Message about = {}, int variant = -1);
void Create(MessageID id, ClubMessage club, int variant = -1);
void Create(MessageID id, PlayerMessage player, int variant = -1);
void Create(MessageID id, const std::vector<int>& players, int variant = -1);
void Create(MessageID id, FixtureRef fixture, MatchMessage match = {}, int variant = -1);
extern std::function<void(const Message&)> onCreate; // hears of each
void AddMessage(Message message);                    // dates it and keeps it

const Message* GetNewestMessage(); // of the inbox, or null
void CreateTaskForNewest(TaskType task);
int GetNumUnreadInboxMessages();
Message* Find(int messageID);                       // in the inbox, or null
void MarkRead(int messageID);                       // in the news, too; ends the tasks that stood for it
FixtureRef GetFixture(const MessageFixture& match); // the match itself; none once its season is over
bool IsOver(const Message& message);                // nobody waits for an answer to it, or any more
bool IsOutdated(const Message& message);            // its question is over, or the day that it tells of
void CleanupInbox();                                // removes what is over and older than two weeks
void DropOldNews();                                 // the papers keep the latest twenty
void Delete(int messageID);
void DeleteScoutReports();        // about an opponent who has been played
void DeleteOldConcernsMessages(); // the requests that no player makes any more

// What a later event has settled
void DeleteLoanBidReceivedForPlayer(int playerID, short bidder);
void DeleteTransferBidRecievedForPlayer(int playerID, short bidder);
void DeleteQuestionsAbout(int playerID); // that nobody has answered
void DeleteContractMessagesForPlayer(int playerID);
void DeleteMessagesForWithdrawnBid(int playerID);

void RefreshMessages(); // on the screen, while the inbox is open

// The manager's answer: a player's request is decided, the dressing room reads what he told the papers.
void SelectResponse(int messageID, ResponseEffectID answer);
} // namespace Messages
