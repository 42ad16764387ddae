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

// What people often ask, by category
struct FAQData {
    std::vector<std::string> catTitle;
    std::vector<int> catCnt; // questions of each category
    std::vector<std::string> title, answer;
    FIELDS(catTitle, catCnt, title, answer)

    struct Question {
        std::string title, answer;
    };
    std::vector<Question> Questions(int category) const;
};

namespace SupportDesk {
using WhenAnswered = std::function<void(bool success)>;
enum class ReportType { Bug, Feedback };

constexpr int ShortestReport = 5, ShortestReply = 4, ShortestQuestion = 25; // letters

// Whoever tries the game out for its makers has "beta": 1 in his preferences.json.
bool IsBetaEdition();

void LoadTicket(std::function<void(const TicketData* ticket)> whenAnswered); // null: there was no answer
void SubmitBug(const std::string& report, WhenAnswered whenAnswered);
void SendReply(const TicketData& ticket, const std::string& text, WhenAnswered whenAnswered);
void LoadQuestions(std::function<void(const FAQData* questions)> whenAnswered);
void SendQuestion(const std::string& name, const std::string& text, WhenAnswered whenAnswered);
void SubmitBetaReport(ReportType type, const std::string& text, WhenAnswered whenAnswered);
// The career that the desk has repaired takes the place of what the slot holds. Its past seasons stay.
void DownloadRepairedSaveFile(int slot, WhenAnswered whenReturned);
void SubmitCrash(const std::string& report, const std::string& userComment, WhenAnswered whenAnswered);
void SubmitCrashSilently(const std::string& report);
} // namespace SupportDesk
