// The last look at both sides before the user's match.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/DateText.h"
#include "core/PreferenceKeys.h"
#include "core/RatingColours.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "platform/Preferences.h"
#include "screens/clubs/ClubLineup.h"
#include "shop/AdsController.h"
#include "tactics/Team.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"
#include "world/StadiumData.h"

using Translation::GetText;

namespace {

// How the match is shown: as the last one, and after a quick match as usual.
struct ViewSetting {
    // The first key holds what applies to the coming match, the second what the user last played
    // with. The usual value steps in when there is nothing to go by.
    const char* key;
    const char* lastKey;
    int usual;
};
constexpr ViewSetting Speed{Constants::PREFS_MATCH_SPEED, Constants::PREFS_LAST_MATCH_SPEED, 4};
constexpr ViewSetting Highlights{Constants::PREFS_HIGHLIGHT_MODE, Constants::PREFS_LAST_HIGHLIGHT_MODE, 1};
// Stored under the main key of both settings to mark a quick match. It is no choice of speed or
// highlights, so Remember never copies it to the last key, and a usual value must differ from it.
constexpr int QuickPlay = 5;

// A speed of 3 is remembered as 3, while 5, the mark of a quick match, is remembered as the usual
// 4. A setting never stored reads as QuickPlay too and so also ends up as the usual one.
void Remember(const ViewSetting& setting) {
    const int now = Preferences::GetInt(setting.key, QuickPlay);
    Preferences::Set(setting.lastKey, now == QuickPlay ? setting.usual : now);
}

class MatchPreview : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const FixtureRef match = Game::instance->matchInHand->g_matchday_nextfix;
        // With no match in hand there is nothing to preview, and the screen is left as it is.
        if (!match) return;
        // Done when the screen is opened with these options, not on other draws. Once QuickPlay
        // has been tapped the main keys hold 5, and remembering again would replace the user's
        // last choice with the usual one.
        if (options.get<MatchPreviewScreenStackOpts>()) {
            for (const ViewSetting& setting : {Speed, Highlights}) Remember(setting);
            Start(delayActivateButtons(3), screen.routines());
        }
        screen["Competition"].text(Helpers::getCompetitionName(match->competitiontype, match->competitionid));
        screen["Competition/Image"].picture(
            ImageController::Competition(match->competitiontype, match->competitionid));
        screen["Stadium"].text(StadiumData::GetName(match->stadiumid));
        screen["Date"].text(Helpers::FormatShortDateForVersion(Game::instance->CurrentDate));
        const FixtureKitHelper kits(*match);
        drawTeam(screen["Home"], kits, 0);
        drawTeam(screen["Away"], kits, 1);
        // Puts the remembered values back under the main keys, which may still hold the mark of a
        // quick match.
        screen["Play"].onClick([this] {
            for (const ViewSetting& setting : {Speed, Highlights})
                Preferences::Set(setting.key, Preferences::GetInt(setting.lastKey, setting.usual));
            play(false);
        });
        screen["QuickPlay"].onClick([this] {
            for (const ViewSetting& setting : {Speed, Highlights}) Preferences::Set(setting.key, QuickPlay);
            play(true);
        });
    }

  private:
    // The side is 0 for home and 1 for away, and picks the team and its kit alike.
    static void drawTeam(ui::Element& panel, const FixtureKitHelper& kits, int side) {
        const Team& team = Game::instance->matchInHand->g_tm[side];
        panel.colour(kits.First(side));
        panel["Name"].text(Club::GetName(team.clubid)).colour(Helpers::GetTeamTextColour(kits.First(side)));
        panel["Badge"].picture(ImageController::Club(team.clubid));
        // The user's own plans are never hidden from him. For the other side the text gives the
        // reason, and an empty one means that the lineup may be shown.
        const std::string secret = team.clubid == Game::GetCurrentUserClubID() ? "" : WhyPlansAreSecret();
        panel["Secret"].text(secret);
        if (!secret.empty()) {
            // Emptied so that no players from the layout or an earlier draw remain beside the
            // notice.
            for (const char* places : {"Players", "Bench"}) panel[places].clear();
            return;
        }
        Helpers::SetMatchLineup(panel, {kits, side, team.formationid, team.lineup});
        // Runs after SetMatchLineup because it adds to the places set there. Child and lineup
        // share one index, and player 0 is a slot that nobody fills.
        for (int slot = 0; slot < panel["Players"].count(); ++slot) {
            if (team.lineup[slot] == 0) continue;
            ui::Element& rating = panel["Players"].child(slot)["Rating"].shown(true);
            Helpers::SetPlayerRatingAndColour(rating, MatchdayBoost::GetDisplayRating(team.lineup[slot]));
        }
    }

    void play(bool quickly) {
        // Has to be set before the game moves on below, and in both cases, so that no value from
        // an earlier match remains.
        Game::instance->matchInHand->SkipMatch = quickly;
        AnalyticsLogger::LogEvent("matchstartAdd",
                                  {{"clubname", "clubName_" + Club::GetName(Game::GetCurrentUserClubID())}});
        Start(delayActivateButtons(5), screen.routines()); // should the match not begin after all
        // If an advert is shown, the match is not started here. The buttons return after their
        // five seconds, and the user taps again.
        if (!AdsController::ShowInterstitialIfDue()) UI::ContinueButtonClick();
    }

    // A finger that hurried through the steps before, or closed an advert, must not start the match by
    // accident.
    Routine delayActivateButtons(double seconds) {
        screen["Play"].text(GetText("loading")).enabled(false);
        screen["QuickPlay"].text(GetText("loading")).enabled(false);
        // Text and state were both changed above, so both have to be restored after the wait, or
        // the buttons would go on reading as loading.
        co_await Seconds(seconds);
        screen["Play"].text(GetText("play-match")).enabled(true);
        screen["QuickPlay"].text(GetText("quick-play")).enabled(true);
    }
};

const ScreenIs<MatchPreview> matchPreview(Constants::MATCH_PREVIEW_SCREEEN, "screens/MatchPreview",
                                          "MatchPreview");
} // namespace
