#include "ui/PlayerFigures.h"

#include "career/Game.h"
#include "core/Money.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "core/RatingColours.h"
#include "matchview/FixtureKitHelper.h"
#include "players/Player.h"
#include "ui/ImageController.h"

#include <fmt/format.h>

void Helpers::SetPlayerName(ui::Element& row, int playerID) {
    const int position = Player::GetPosition(playerID, true);
    const byte number = Player::GetSquadNo(playerID);
    row["Position"].text(GetPlayerPositionString(position)).colour(GetPositionColour(position));
    row["Number"].text(number == 0 ? "" : std::to_string(number));
    row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
    row["Name"].text(Player::GetShortName(playerID));
}

void Helpers::SetPlayerState(ui::Element& row, int playerID) {
    const PlayerStatusInfo* status = Player::GetStatus(playerID);
    row["Age"].text(Player::GetAge(playerID));
    row["Wage"].text(GetValueText(Player::GetWages(playerID)));
    row["Value"].text(GetValueText(toInt(Player::GetValue(playerID))));
    row["Condition"].value(Player::GetFitness(playerID) / 100.0);
    row["Chemistry"].text(status ? std::to_string(status->Cohesion.Total()) : "-");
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

void Helpers::SetShirt(ui::Element& shirt, int playerID) {
    constexpr const char* patterns[] = {"block", "stripes", "sleeves", "halves", "hoops"};
    const short clubID = Player::GetClubID(playerID);
    const Club& club = Game::instance->g_ClubData.at(clubID);
    const Colour first = HexToColour(club.HomeColour1);
    if (Player::GetPosition(playerID) & Constants::PLAYER_POS_GK) {
        shirt.colour(FixtureKitHelper::GetHomeKeeperColor(first, first)).set("pattern", patterns[0]);
    } else {
        shirt.colour(first)
            .set("pattern", patterns[Club::GetKitStyle(club.KitID)])
            .set("patternColour",
                 ui::Value(club.HomeColour2.empty() ? first : HexToColour(club.HomeColour2)));
    }
}

void Helpers::SetFormation(ui::Element& shape, std::span<const FormationPosData> cells) {
    std::vector<double> columns, rows;
    for (const FormationPosData cell : cells) {
        columns.push_back(cell.x);
        rows.push_back(cell.y);
    }
    shape.set("columns", columns).set("rows", rows);
}
