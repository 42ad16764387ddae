#include "online/NewsFeedController.h"

#include "core/Limits.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "platform/Json.h"

#include <algorithm>
#include <ctime>

using ServerRequest::Json;

namespace {

std::vector<InfoData> articles;

bool isBlank(const std::string& text) {
    return text.find_first_not_of(" \t\r\n") == std::string::npos;
}

bool IsNewsJsonNotRubbish(const InfoData& article) {
    return article.BoxType >= InfoData::Video && article.Date > 0 && !isBlank(article.ImageURL)
           && !isBlank(article.Title) && !isBlank(article.LinkURL) && !isBlank(article.Category);
}

// One bad article doesn't spoil the others.
void add(const Json& received) {
    try {
        auto article = json::read<InfoData>(received);
        // The server dates its texts in seconds.
        const bool isInSeconds =
            article.BoxType == InfoData::TextUpdate || article.BoxType == InfoData::TextPost;
        if (isInSeconds) article.Date *= 1000;
        article.Published(); // throws for a day that no calendar holds
        if (IsNewsJsonNotRubbish(article)) articles.push_back(article);
    } catch (const std::exception&) {
    }
}

std::int64_t now() {
    return ToUnixTime(CustomerDataController::ServerTime());
}

std::int64_t lastViewed() {
    return json::valueOr(CustomerDataController::GetUserManagerProfile(), "NewsFeedLastViewed",
                         std::int64_t{});
}

} // namespace

DateTime InfoData::Published() const {
    const std::time_t seconds = Date / 1000;
    std::tm local{};
    if (!localtime_r(&seconds, &local)) throw std::out_of_range("no such day");
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min};
}

void NewsFeedController::GetNewsFeedData(std::function<void(bool success)> whenAnswered) {
    ServerRequest::Post("RetrieveNewsfeedByLanguage", {{"lang", Translation::Language()}},
                        [whenAnswered = std::move(whenAnswered)](const Json& reply) {
                            const bool success = ServerRequest::Succeeded(reply);
                            if (success) Read(reply.at("newsdata"));
                            whenAnswered(success);
                        });
}

void NewsFeedController::Read(const Json& newsdata) {
    articles.clear();
    for (const Json& article : newsdata) {
        if (articles.size() < Limits::AnswerEntries) add(article);
    }
    std::ranges::stable_sort(articles, std::greater(), &InfoData::Date);
}

const std::vector<InfoData>& NewsFeedController::NewsFeedData() {
    return articles;
}

int NewsFeedController::CountNew() {
    return static_cast<int>(std::ranges::count_if(
        articles, [seen = lastViewed()](const InfoData& article) { return article.Date > seen; }));
}

void NewsFeedController::SetNewsFeedTime() {
    if (lastViewed() >= now()) return;
    CustomerDataController::GetUserManagerProfile()["NewsFeedLastViewed"] = now();
    CustomerDataController::SaveUserManagerProfile();
}
