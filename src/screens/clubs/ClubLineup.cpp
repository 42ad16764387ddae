#include "screens/clubs/ClubLineup.h"

#include "competitions/Fixture.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "matchview/FixtureKitHelper.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "tactics/Team.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>

namespace {

Team expectedSide(short clubID, int competitionType, int competition) {
    const int strongerBy =
        Club::GetAverageRating(clubID) - Club::GetAverageRating(Game::GetCurrentUserClubID());
    Team side;
    side.clubid = clubID;
    side.formationid = Team::FormationAgainst(clubID, strongerBy);
    Team::PickTeam(side, side.formationid, 0, competitionType, competition, true);
    return side;
}

void drawSide(ui::Element& lineup, const Team& side) {
    const auto kits = FixtureKitHelper::AtHome(Game::instance->g_ClubData.at(side.clubid));
    Helpers::SetMatchLineup(lineup, {kits, 0, side.formationid, side.lineup}, true);
    ui::Element& places = lineup["Players"];
    for (int i = 0; i < places.count(); ++i) {
        if (side.lineup[i] == 0) continue;
        Helpers::SetPlayerRatingAndColour(places.child(i)["Rating"].shown(true),
                                          Player::GetDisplayRating(side.lineup[i]));
    }
}

void drawMissing(ui::Element& list, const std::vector<int>& players) {
    std::vector<std::string> names;
    for (int player : players) names.push_back(Player::GetShortName(player));
    list.text(names.empty() ? Translation::GetText("None") : Translation::List(names));
}

} // namespace

std::vector<int> GetFirstTeamOf(short clubID) {
    std::vector<int> players = PlayerSquad::AllPlayers(clubID);
    std::erase_if(players, [&](int player) {
        return Player::GetClubIDLoanParent(player) == clubID || !Player::GetFirstTeam(player);
    });
    std::ranges::reverse(players);
    std::ranges::stable_sort(players, std::greater(), Player::GetDisplayRating);
    return players;
}

std::string WhyPlansAreSecret() {
    return ChallengeController::HasChallengeLimitation(ChallengeLimitations::HideOpTactics)
               ? Translation::GetText("opponent-not-in-challenge")
               : "";
}

void DrawClubLineup(ui::Element& panel, short clubID) {
    const std::string secret = WhyPlansAreSecret();
    panel["Secret"].text(secret);
    if (!secret.empty()) return;
    const auto next = Game::instance->GetNextFixture(clubID);
    const int type = next ? next->fixture->competitiontype : -1;
    const int competition = next ? next->fixture->competitionid : -1;
    const std::vector<int> firstTeam = GetFirstTeamOf(clubID);
    std::vector<int> injured, suspended;
    for (int player : firstTeam) {
        if (Player::IsInjured(player)) injured.push_back(player);
        if (Player::IsSuspended(player, Player::GetAssociationID(player), type, competition))
            suspended.push_back(player);
    }
    drawMissing(panel["Injured"], injured);
    drawMissing(panel["Suspended"], suspended);
    panel["KeyPlayer"].shown(!firstTeam.empty());
    if (!firstTeam.empty())
        PlayerCard::FillPlayerDetails(panel["KeyPlayer"], firstTeam.front(), PlayerCard::Type::Small);
    drawSide(panel["Lineup"], expectedSide(clubID, type, competition));
}
