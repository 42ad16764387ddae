// The support desk of the account service inside the program. Nobody sits there: it keeps what it is told,
// with the files, and says so.
#pragma once

#include <nlohmann/json.hpp>

#include <filesystem>

namespace LocalSupport {
using Json = nlohmann::ordered_json;

std::filesystem::path Folder(); // where the files are that came with reports

Json Ticket(const Json& account); // the only one that is open, null for none
void CreateTicket(Json& account, const Json& request);
bool Reply(Json& account, const Json& request);        // false without a ticket
Json Questions();                                      // what people often ask
void TakeQuestion(Json& account, const Json& request); // opens a conversation, too
// Whoever mends a career puts its file into the folder and tells of it in its repaired.json. Null for none.
Json RepairedSave();
void RepairedSaveWasReturned();
Json ErrorLists(); // which errors the person is asked about, and which are none (RuntimeErrorHandler.h)
void Keep(const char* kind, const Json& request); // a crash or an opinion, which nobody answers
Json SignUploads(const Json& request);            // an address for each of its files
} // namespace LocalSupport
