// The present of the day: it is claimed by looking at it. A month of days, and what the next ones bring.
#include "online/DailyLogin.h"

#include "core/DateText.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

#include <algorithm>

using CustomerDataController::GetMetaData;
using CustomerDataController::GetUserData;
using Translation::GetText;

namespace {

class DailyLoginModal {
  public:
    explicit DailyLoginModal(ui::Element& dialog) : dialog(dialog) {
        const DateTime today = CustomerDataController::ServerTime();
        dialog["Title"].text(
            GetText("daily-login-title", {{"Month Name", Helpers::GetFullMonthName(today.month())}}));
        dialog["Continue"].text(GetText("continue")).onClick(ModalController::CloseModal);
        draw();
        DailyLogin::Claim([this, open = dialog.handle()](bool isRewarded) {
            if (isRewarded)
                AnalyticsLogger::LogEvent(fmt::format("login_day{:02}Claimed", GetUserData().ClaimedDays));
            if (open) draw();
        });
    }

  private:
    ui::Element& dialog;

    void draw() {
        drawDays();
        drawRewards();
    }

    void drawDays() {
        enum { Missed, Today, LoggedIn, Coming };
        const DateTime now = CustomerDataController::ServerTime();
        const int days = DateTime::daysInMonth(now.year(), now.month());
        std::vector<int> claimed;
        for (const std::int64_t date : GetUserData().ClaimedDates)
            claimed.push_back(FromUnixTime(date).day());
        ui::Element& cells = dialog["Days"];
        cells.rows(days);
        for (int day = 1; day <= days; ++day) {
            const int state = day == now.day()                   ? Today
                              : std::ranges::count(claimed, day) ? LoggedIn
                              : day > now.day()                  ? Coming
                                                                 : Missed;
            cells.child(day - 1).text(std::to_string(day)).set("state", double(state));
        }
    }

    void drawRewards() {
        constexpr int MaxRewardDays = 25;
        const int days = GetUserData().ClaimedDays;
        dialog["DaysLogged"]
            .text(GetText("days-logged-in", {{"Number", std::to_string(days)}}))
            .value(std::min(1.0, double(days) / MaxRewardDays));
        const auto& rewards = GetMetaData().DailyLoginRewards;
        for (auto [row, reward] : ui::rowsOf(dialog["Rewards"], rewards)) {
            const auto& [day, gift] = reward;
            row["Day"].text(GetText("day-number", {{"Number", day}}));
            row["Boosts"].text(amount(gift.Boosts));
            row["Credits"].text(amount(gift.Credits));
            row["Points"].text(amount(gift.ManagerPoints));
            row.selected(days >= std::atoi(day.c_str()));
        }
    }

    static std::string amount(int number) { return number > 0 ? "+" + std::to_string(number) : ""; }
};
} // namespace

void ModalController::ShowDailyLoginModal() {
    DisplayModal<DailyLoginModal>("dialogs/DailyLogin", "");
}

void ModalController::ShowReleaseRewardModal() {
    const ReleaseDayReward& reward = GetMetaData().ReleaseDayRewards;
    ui::Element& dialog = DisplayModal("dialogs/ReleaseReward", GetText("early-sign-up"));
    dialog["Text"].text(GetText("preorder-reward-1"));
    dialog["Boosts"].text("+" + std::to_string(reward.Boosts));
    dialog["Credits"].text("+" + std::to_string(reward.Credits));
    dialog["Claim"].text(GetText("claim-reward-button")).onClick([] {
        CloseModal();
        DailyLogin::ClaimReleaseReward();
    });
}
