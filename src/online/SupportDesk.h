// The makers' support desk: a report opens a conversation, with the latest career attached.
#pragma once

#include "platform/Fields.h"
#include "platform/Json.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct SupportMessage {
    json::TextFlag UserComment; // else from the desk
    std::string Comment;
    std::int64_t CommentDate = 0; // milliseconds since 1970
    FIELDS(UserComment, Comment, CommentDate)
};

struct TicketData {
    enum { Closed = 3 }; // of Status

    std::vector<SupportMessage> Comments; // the oldest first
    std::int64_t Date = 0;                // the server's own: it gets it back with each answer
    std::string TicketID = "0";
    int Status = 0;
    FIELDS(Comments, Date, TicketID, Status)

    bool Exists() const;
};

namespace SupportDesk {
using WhenAnswered = std::function<void(bool success)>;

constexpr int ShortestReport = 5, ShortestReply = 4; // letters

void LoadTicket(std::function<void(const TicketData* ticket)> whenAnswered); // null: there was no answer
void SubmitBug(const std::string& report, WhenAnswered whenAnswered);
void SendReply(const TicketData& ticket, const std::string& text, WhenAnswered whenAnswered);
void SubmitCrash(const std::string& report, const std::string& userComment, WhenAnswered whenAnswered);
void SubmitCrashSilently(const std::string& report);
} // namespace SupportDesk
