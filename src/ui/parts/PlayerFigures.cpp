#include "ui/parts/PlayerFigures.h"

#include "core/Money.h"
#include "core/PositionText.h"
#include "core/RatingColours.h"
#include "game/Game.h"
#include "matchview/FixtureKitHelper.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "ui/ImageController.h"
#include "world/Club.h"

#include <fmt/format.h>

void Helpers::SetPlayerName(ui::Element& row, int playerID) {
    const int position = Player::GetPosition(playerID, true);
    const byte number = Player::GetSquadNo(playerID);
    row["Position"].text(GetPlayerPositionString(position)).colour(GetPositionColour(position));
    row["Number"].text(number == 0 ? "" : std::to_string(number));
    row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
    row["Name"].text(Player::GetShortName(playerID));
}

std::string Helpers::GetChemistryText(int playerID) {
    const PlayerStatusInfo* status = Player::GetStatus(playerID);
    const bool playsHere = status && Player::GetClubID(playerID) == Game::CurrentManagedClubId();
    return playsHere ? std::to_string(status->Cohesion.Total()) : "-";
}

void Helpers::SetPlayerState(ui::Element& row, int playerID) {
    row["Age"].text(Player::GetAge(playerID));
    row["Wage"].text(GetValueText(Player::GetWages(playerID)));
    row["Value"].text(GetValueText(Player::GetValue(playerID)));
    row["Condition"].value(Player::GetFitness(playerID) / 100.0);
    row["Chemistry"].text(GetChemistryText(playerID));
    SetMorale(row["Morale"], Player::GetMorale(playerID));
    SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(playerID));
}

void Helpers::SetPlayerRatingAndColour(ui::Element& badge, double rating) {
    const auto shown = static_cast<float>(rating);
    ui::Element& rim = badge["HexagonOuter"].colour(GetColourForOutterPlayerRating(shown));
    ui::Element& ground = rim["Hexagon"].colour(GetColourForPlayerRating(shown));
    ground["Number"].text(fmt::format("{:g}", rating)).colour(GetColourForTextPlayerRating(shown));
}

void Helpers::SetMorale(ui::Element& donut, int morale) {
    donut.value(morale / 10.0).colour(GetProgressBarFillColour(morale / 10.0f));
    donut["Image"].picture(ImageController::Morale(morale));
}

void Helpers::SetShirt(ui::Element& shirt, const FixtureKitHelper& kits, int side, bool isKeeper) {
    constexpr const char* patterns[] = {"block", "stripes", "sleeves", "halves", "hoops"};
    const Colour first = isKeeper ? kits.Keeper(side) : kits.First(side);
    shirt.colour(first)
        .set("pattern", patterns[isKeeper ? 0 : static_cast<int>(kits.Style(side))])
        .set("patternColour", isKeeper ? first : kits.Pattern(side));
}

void Helpers::SetClubShirt(ui::Element& shirt, short clubID) {
    SetShirt(shirt, FixtureKitHelper::AtHome(Game::instance->g_ClubData.at(clubID)), 0, false);
}

void Helpers::SetShirt(ui::Element& shirt, int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const auto kits = FixtureKitHelper::AtHome(Game::instance->g_ClubData.at(player.ClubId));
    SetShirt(shirt, kits, 0, player.IsGoalKeeper());
}

void Helpers::SetFormation(ui::Element& shape, std::span<const FormationPosData> cells) {
    std::vector<double> columns, rows;
    for (const FormationPosData cell : cells) {
        columns.push_back(cell.x);
        rows.push_back(cell.y);
    }
    shape.set("columns", columns).set("rows", rows);
}
