// What a player can do, attribute by attribute, and what may become of him. Scouts don't know everything
// about other clubs' players.
#include "core/Translation.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "screens/squad/ProfilePages.h"
#include "tactics/TacticsController.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"

#include <algorithm>

using Translation::GetText;

namespace {

// He belongs to the club, also while he is lent, or a scout has seen him.
bool isSeen(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const short club = Game::GetCurrentUserClubID();
    return player.ClubId == club || player.OwnerClubId() == club
           || Game::instance->g_scouting->PlayersScouted.contains(playerID);
}

// A bar tells how near the next point is. It is red for a player who only loses.
void setWayToNext(ui::Element& bar, double exact, bool isColoured, bool inDecline) {
    static const Colour white = HexToColour("FFFFFF"), red = HexToColour("FF0000");
    bar.value(exact - std::floor(exact));
    if (!isColoured) {
        bar.colour(white);
    } else if (inDecline) {
        bar.colour(red);
    } else {
        bar.colour(std::nullopt);
    }
}

void DrawGroup(ui::Element& list, std::vector<int> ids, const PlayerAttributes& attributes, int playerID) {
    constexpr int highest = 100;
    const bool isOurs = Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
    std::erase_if(ids, [&](int id) { return attributes.GetAttribute(id) == 0; });
    for (auto [row, id] : ui::rowsOf(list, ids)) {
        const float exact = attributes.GetAttribute(id);
        const int value = static_cast<int>(exact);
        const bool isKnown = value >= 1;
        row["Name"].text(Attributes::attributeIdToFullName(id, attributes.isKeeper));
        row["Value"].text(isKnown ? std::to_string(value) : Attributes::HiddenAttributeDisplayString);
        row["Next"].text(isKnown ? std::to_string(std::min(value + 1, highest)) : "");
        isKnown ? row["Value"].colour(Attributes::getAttributeValueColour(value))
                : row["Value"].colour(std::nullopt);
        setWayToNext(row["Progress"], isKnown ? exact : 0, isOurs, Player::GetInDecline(playerID));
    }
}

void drawOverall(ui::Element& panel, int playerID) {
    const int now = Player::GetDisplayRating(playerID);
    Helpers::SetPlayerRatingAndColour(panel["Now"], now);
    Helpers::SetPlayerRatingAndColour(panel["Next"], now + 1);
    setWayToNext(panel["Progress"], Player::GetDisplayRatingPrecise(playerID), isSeen(playerID),
                 Player::GetInDecline(playerID));
}

// Only of our own players; what others may become is in the scouts' reports.
void drawFuture(ui::Element& panel, int playerID) {
    constexpr const char* titles[] = {"development-improving", "development-peak", "development-declining"};
    const bool isOurs = Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
    panel.shown(isOurs);
    if (!isOurs) return;
    const PlayerRatingState state = Player::GetRatingState(playerID);
    panel["Title"].text(
        GetText(titles[static_cast<int>(state)], {{"Player Name", Player::GetShortName(playerID)}}));
    ProspectRow::SetDevelopment(panel, playerID);
    const bool isKnown = ProspectRow::HasPotential(playerID);
    ui::Element& range = panel["Range"].shown(isKnown);
    if (!isKnown) return;
    const ScoutSearchPlayer& seen = Game::instance->g_scouting->GetOwnPlayerPotential(playerID);
    ProspectRow::SetPotential(range, playerID, seen.lowerPotential, seen.higherPotential);
}

// During a match this page is all that is shown of him.
void drawCardAndSeason(ui::Element& page, int playerID, bool isKeeper) {
    const bool inMatch = TacticsController::IsMatchTactics;
    for (const char* panel : {"Card", "Season"}) page[panel].shown(inMatch);
    page["Overall"].shown(!inMatch);
    PlayerCard::FillPlayerDetails(page["Card"], playerID, PlayerCard::Type::Small);
    page["Card"].onClick({});
    DrawSeasonHeads(page["Season/Heads"], isKeeper);
    DrawSeasonFigures(page["Season/Figures"], PlayerCareerStats::GetCurrentSeasonStats(playerID), isKeeper);
}

void drawRadar(ui::Element& chart, int playerID, bool isKeeper) {
    const std::array<double, 7> skills = Attributes::GetAttributesForRadarChart(playerID);
    const ui::Series shape{Player::GetSurname(playerID), {skills.begin(), skills.end()}};
    chart.set("labels", Attributes::GetRadarChartCategories(isKeeper)).set("series", std::vector{shape});
}

} // namespace

void DrawPlayerAttributes(ui::Element& page, int playerID) {
    AttrOpts options;
    options.fogofwar = !isSeen(playerID);
    const PlayerAttributes attributes = Attributes::GetAttributesForDisplay(playerID, options);
    const bool isKeeper = attributes.isKeeper;
    drawCardAndSeason(page, playerID, isKeeper);
    drawOverall(page["Overall"], playerID);
    drawFuture(page["Future"], playerID);
    drawRadar(page["Radar"], playerID, isKeeper);
    DrawGroup(page["Technical"], Attributes::GetTechnicalAttributesDisplayOrder(isKeeper), attributes,
              playerID);
    DrawGroup(page["Mental"], Attributes::GetMentalAttributesDisplayOrder(isKeeper), attributes, playerID);
    DrawGroup(page["Physical"], Attributes::GetPhysicalAttributesDisplayOrder(isKeeper), attributes,
              playerID);
}
