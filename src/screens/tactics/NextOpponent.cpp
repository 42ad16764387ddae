// Beside the user's tactics: whom he meets next, and how they will probably play; during a match, how they
// do.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "profile/ChallengeController.h"
#include "screens/clubs/ClubLineup.h"
#include "screens/matchday/live/MatchOpponent.h"
#include "tactics/TacticsController.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "world/Club.h"
#include "world/ClubFigures.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {
class NextOpponent : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        const short own = Game::CurrentManagedClubId();
        const auto next = Game::instance->GetNextFixture(own);
        const FixtureRef match = next ? next->fixture : FixtureRef();
        const bool inMatch =
            match && TacticsController::IsMatchTactics
            && !ChallengeController::HasChallengeLimitation(ChallengeLimitations::HideOpTactics);
        screen["Nothing"].text(GetText("no-fixtures-available")).shown(!match);
        screen["Opponent"].shown(bool(match));
        if (match) {
            const short club = match->clubId[match->homeClubId() == own];
            drawOpponent(club, *match);
            if (inMatch) {
                DrawMatchOpponent(side);
            } else {
                const bool isOpen = UI::g_currentscreen == id;
                if (isOpen) Club::SquadHealthCheck(club, {}); // not for those who only pass by
                DrawClubLineup(lineup, club);
            }
        }
        side.look("match/MatchOpponent").shown(inMatch);
        lineup.look("screens/ClubLineup").shown(!inMatch && match);
    }

  private:
    ui::Element& lineup = screen["Panels/ClubLineup"];
    ui::Element& side = screen["Panels/MatchOpponent"]; // as it plays now

    void drawOpponent(short club, const Fixture& match) {
        ui::Element& opponent = screen["Opponent"];
        opponent["Badge"].picture(ImageController::Club(club));
        opponent["Name"].text(Club::GetName(club));
        opponent["Fixture"].text(
            fmt::format("{}  [{}]  {}", Helpers::FormatShortDateForFixture(match.Time),
                        Helpers::GetVenueText(match, Game::CurrentManagedClubId()),
                        Helpers::getCompetitionName(match.competitiontype, match.competitionid)));
        opponent["OverallRating"].value(Helpers::GetSquadStars(club));
        opponent["FinanceRating"].value(Helpers::GetWealthStars(club));
    }
};

const ScreenIs<NextOpponent> nextOpponent(Constants::TACTICS_SQUAD_SCREEN, "screens/NextOpponent",
                                          "opposition");
} // namespace
