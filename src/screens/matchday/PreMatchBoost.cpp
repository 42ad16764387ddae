// Before the user's match: three starters who could be stronger today.
#include "competitions/matchday/MatchInHand.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "shop/AdsController.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"

#include <algorithm>

using Translation::GetText;

namespace {

MatchdayBoost& boost() {
    return Game::instance->matchInHand->matchdayBoost;
}

void draw(ui::Element& dialog);

void unlock(const ui::Handle& dialog, MatchdayBoost::Option& option) {
    option.IsUnlocked = true;
    UI::RefreshScreen();
    if (!dialog) return;
    if (std::ranges::all_of(boost().Options, &MatchdayBoost::Option::IsUnlocked))
        return UI::ContinueButtonClick();
    draw(*dialog.get());
}

void draw(ui::Element& dialog) {
    const int boosts = CustomerDataController::GetCurUserBoostAmount();
    dialog["Available"].text(GetText("number-available", {{"Number", Util::NumberFormatter(boosts)}}));
    for (auto [card, option] : ui::rowsOf(dialog["Players"], boost().Options)) {
        const auto reward = [dialog = dialog.handle(), &option] { unlock(dialog, option); };
        const int position = Player::GetPosition(option.PlayerID, true);
        card["Photo"].picture(ImageController::Player(option.PlayerID));
        card["Name"].text(Player::GetShortName(option.PlayerID));
        card["Position"]
            .text(Helpers::GetPlayerPositionString(position))
            .colour(Helpers::GetPositionColour(position));
        Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(option.PlayerID));
        card["Description"].text(GetText("boost-rating") + " "
                                 + Translation::WithSign("+", Translation::Percent(boost().Amount)));
        card["Completed"].shown(option.IsUnlocked);
        card["ButtonBoost"]
            .text(MatchdayBoost::Price)
            .shown(!option.IsUnlocked)
            .enabled(boosts >= MatchdayBoost::Price)
            .onClick([=] { CustomerDataController::ConsumeItem(MatchdayBoost::Price, 0, reward); });
        card["ButtonVideo"]
            .text(GetText("get-free"))
            .shown(!option.IsUnlocked && AdsController::IsRewardVideoAvailable())
            .onClick([=] {
                AnalyticsLogger::LogEvent("adReward_preMatchBoost");
                AdsController::ShowRewardVideo([=] {
                    reward();
                    AnalyticsLogger::LogEvent("adRewardMatchBoost");
                });
            });
    }
}

// From what they are worth to what they could be.
Routine countUp(ui::Element* players) {
    constexpr double wait = 1.25, duration = 1.5; // seconds
    const double start = Scheduler::Time() + wait;
    double share = 0;
    while (share < 1) {
        share = std::clamp((Scheduler::Time() - start) / duration, 0.0, 1.0);
        for (auto [card, option] : ui::rowsOf(*players, boost().Options)) {
            const double rating =
                std::lerp(Player::GetDisplayRating(option.PlayerID), option.NewRating, share);
            Helpers::SetPlayerRatingAndColour(card["NewRating"].shown(share > 0), roundHalfEven(rating));
        }
        co_await NextFrame();
    }
}

} // namespace

void ModalController::ShowPreMatchPlayerBoostModal() {
    ui::Element& dialog = DisplayModal("dialogs/PreMatchBoost", GetText("boost-rating"));
    dialog["Beside"].onClick({});
    dialog["Continue"].text(GetText("continue")).onClick(UI::ContinueButtonClick); // closes it, too
    draw(dialog);
    Start(countUp(&dialog["Players"]), dialog["Players"].routines());
}
