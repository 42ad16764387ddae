// News from the makers of the game, three articles at a time.
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/NewsFeedController.h"
#include "platform/Device.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/SocialMedia.h"

#include <ranges>

using Translation::GetText;

namespace {

bool hasPage(const InfoData& article) {
    return article.LinkURL.starts_with("https://");
}

void read(const InfoData& article) {
    if (hasPage(article)) {
        Device::OpenAddress(article.LinkURL);
    } else {
        ModalController::ShowTextModal(article.Title, article.Text);
    }
}

// Of several updates on one day the latest counts.
std::string dateOf(const InfoData& article) {
    const DateTime when = article.Published();
    if (article.BoxType != InfoData::TextUpdate) return Helpers::FormatDayAndMonth(when);
    return Helpers::FormatShortDateForVersion(when) + " " + Helpers::FormatTimeOnly(when);
}

class NewsFeedModal {
  public:
    explicit NewsFeedModal(ui::Element& dialog) : dialog(dialog) {
        dialog["NoAnswer"].text(GetText("error-server"));
        dialog["RetryButton"].text(GetText("endgame-popup-button")).onClick([this] { load(); });
        dialog["LoadMore"].text(GetText("load-more")).onClick([this] {
            limit += PageLength;
            drawArticles();
        });
        UI::DrawSocialMedia(dialog["SocialMedia"]);
        load();
    }

  private:
    static constexpr int PageLength = 3;
    ui::Element& dialog;
    int limit = PageLength;

    void load() {
        show("WaitingForResponse");
        NewsFeedController::GetNewsFeedData([this, open = dialog.handle()](bool success) {
            if (!open) return;
            if (!success) return show("NoAnswer");
            limit = PageLength;
            drawArticles();
            show("Articles");
            NewsFeedController::SetNewsFeedTime();
            if (UI::g_currentscreen == Constants::SPLASH_SCREEN)
                UI::RefreshScreen(); // it counts the new ones
            AnalyticsLogger::LogEvent("socialnewsfeed");
        });
    }

    void show(std::string_view part) {
        for (const char* each : {"WaitingForResponse", "NoAnswer", "Articles"})
            dialog[each].shown(each == part);
        dialog["RetryButton"].shown(part == "NoAnswer");
    }

    void drawArticles() {
        const std::vector<InfoData>& all = NewsFeedController::NewsFeedData();
        for (auto [row, article] : ui::rowsOf(dialog["Articles"], all | std::views::take(limit))) {
            row["Title"].text(article.Title);
            row["Category"].text(article.Category);
            row["Date"].text(dateOf(article));
            row["Image"].picture(ImageController::Generic(article.ImageURL));
            row["PlayButton"].shown(article.BoxType == InfoData::Video);
            row.shown(article.BoxType <= InfoData::TextPost); // later kinds are for later versions
            row.enabled(hasPage(article) || !article.Text.empty()).onClick([article] { read(article); });
        }
        dialog["LoadMore"].shown(limit < static_cast<int>(all.size()));
    }
};

} // namespace

void ModalController::showNewsFeedModal() {
    DisplayModal<NewsFeedModal>("dialogs/NewsFeed", GetText("news-feed-title"));
}
