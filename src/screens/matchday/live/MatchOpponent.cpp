#include "screens/matchday/live/MatchOpponent.h"

#include "competitions/matchday/MatchInHand.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "players/Player.h"
#include "screens/matchday/live/MatchOverview.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerFigures.h"

namespace {
// On a pitch of their own the visitors play in the same direction as everybody.
FixtureKitHelper dressedAtHome(const FixtureKitHelper& kits, Side side) {
    FixtureKitHelper own = kits;
    own.homeColour1 = kits.First(side);
    own.homeColour2 = kits.Pattern(side);
    own.clubIDs = {}; // whose details these are
    own.homeKeeper = kits.Keeper(side);
    own.homeKitStyle = kits.Style(side);
    return own;
}
} // namespace

// Who started keeps his place on the pitch, also after he has left it; the marks tell who came on.
void DrawMatchOpponent(ui::Element& panel) {
    const cMatch& match = *LiveMatch::running->match;
    const Side side = otherTeam(LiveMatch::running->UserSide());
    const MatchInHand& hand = *Game::instance->matchInHand;
    const FixtureKitHelper kits(*hand.g_matchday_nextfix);
    DrawMatchStats(panel["Stats"], match, kits);

    const Team& team = hand.g_tm[static_cast<std::size_t>(side)];
    ui::Element& lineup = panel["Lineup"];
    Helpers::SetMatchLineup(
        lineup, {dressedAtHome(kits, side), HOME, match.squads[side]->currentInst.formationid, team.lineup},
        true);
    for (int number = 1; number <= cSquad::totalPlayers; ++number) {
        const int sub = number - cSquad::numStart;
        ui::Element& player = sub > 0 ? lineup["Bench"].child(sub - 1) : lineup["Players"].child(number - 1);
        if (sub <= 0) player["Position"].text(""); // the place tells it
        if (const int id = team.lineup[number - 1])
            Helpers::SetPlayerRatingAndColour(player["Rating"].shown(true), Player::GetDisplayRating(id));
        DrawMatchForm(player["Form"], match.matchStats.teams[side], number);
    }
}
