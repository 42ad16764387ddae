#include "ui/parts/MarketTables.h"

#include "core/DateText.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "transfers/TransferBid.h"
#include "ui/DoubleTap.h"
#include "ui/ImageController.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"

using Translation::GetText;

namespace {

std::string ClubName(short club) {
    return club == 0 ? GetText("free-agent") : Club::GetName(club);
}

void SetClub(ui::Element& place, short club) {
    place["Badge"].picture(ImageController::Club(club)).shown(club != 0);
    place["Name"].text(ClubName(club));
}

void fillPlayer(ui::Element& row, const int& playerID) {
    SetMarketPlayer(row, playerID);
    const bool isOurs = Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
    row["Forbidden"].shown(!isOurs && ChallengeController::TransferLimitationApplies(playerID));
    SetClub(row["Club"], Player::GetClubID(playerID));
    row["Age"].text(Player::GetAge(playerID));
    row["Value"].text(Helpers::GetValueText(Player::GetValue(playerID)));
    row.onClick([playerID] { ModalController::ShowPlayerProfileModal(playerID); });
}

void fillLoan(ui::Element& row, const int& playerID) {
    fillPlayer(row, playerID);
    row["Value"].text(Helpers::GetValueText(Player::GetWages(playerID)));
}

void fillWatched(ui::Element& row, const int& playerID) {
    fillPlayer(row, playerID);
    row["Remove"].onClick([playerID] {
        Player::RemoveFromShortList(playerID);
        ui::takenAway();
        UI::RefreshScreen();
    });
}

// Whoever has stopped is worth nothing to anybody.
float ValueOfMoved(const Transfer& move) {
    return Player::IsRetired(move.PlayersIn) ? 0 : Player::GetValue(move.PlayersIn);
}

void fillMove(ui::Element& row, const Transfer& move) {
    const int playerID = move.PlayersIn;
    SetMarketPlayer(row, playerID);
    SetClub(row["From"], move.ClubIDOld);
    SetClub(row["To"], move.ClubIDNew);
    const MoveTexts texts = DescribeMove(move);
    row["Amount"].text(texts.amount);
    row["Date"].text(texts.date);
    row["Age"].text(Player::GetAge(playerID));
    const float value = ValueOfMoved(move);
    row["Value"].text(value > 0 ? Helpers::GetValueText(value) : "-");
    row.onClick([playerID] { ModalController::ShowPlayerProfileModal(playerID); });
}

using PlayerKey = SortTable<int>::Key;
using MoveKey = SortTable<Transfer>::Key;

using PlayerColumns = std::vector<SortTable<int>::Column>;
const PlayerColumns& getPlayerColumns() {
    static const PlayerColumns columns = {
        {"Pos", "Squad-Position", false,
         [](const int& id) -> PlayerKey { return 1.0 * Player::GetPosition(id, true); }},
        {"Nat", "Squad-Nat", false,
         [](const int& id) -> PlayerKey { return 1.0 * Player::GetCountryDataID(id); }},
        {"Name", "Squad-Name", false, [](const int& id) -> PlayerKey { return Player::GetShortName(id); }},
        {"Age", "Squad-Age", false, [](const int& id) -> PlayerKey { return 1.0 * Player::GetAge(id); }},
        {"Club", "Squad-Club", false,
         [](const int& id) -> PlayerKey { return ClubName(Player::GetClubID(id)); }},
        {"Value", "Squad-Value", true, [](const int& id) -> PlayerKey { return 1.0 * Player::GetValue(id); }},
        {"Rating", "Squad-Rating", true,
         [](const int& id) -> PlayerKey { return 1.0 * Player::GetDisplayRating(id); }}};
    return columns;
}

} // namespace

MoveTexts DescribeMove(const Transfer& move) {
    const bool hasDate = move.Date != DateTime::min(); // some loans are older than the career
    return {.from = ClubName(move.ClubIDOld),
            .to = ClubName(move.ClubIDNew),
            .amount = move.Amount == TransferBid::LOAN_AMOUNT          ? GetText("on-loan")
                      : move.Amount == TransferBid::LOAN_RETURN_AMOUNT ? GetText("returned")
                      : move.IsPaidTransfer()                          ? Helpers::GetValueText(move.Amount)
                                                                       : "-",
            .date = hasDate ? Helpers::FormatShorterDateForVersion(move.Date) : "-"};
}

void SetMarketPlayer(ui::Element& row, int playerID) {
    const int position = Player::GetPosition(playerID, true);
    row["Position"]
        .text(Helpers::GetPlayerPositionString(position))
        .colour(Helpers::GetPositionColour(position));
    row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
    row["Name"].text(Player::GetShortName(playerID));
    const int rating = Player::GetDisplayRating(playerID); // none when his record is lost
    Helpers::SetPlayerRatingAndColour(row["Rating"].shown(rating > 0), rating);
}

SortTable<int> MakePlayerTable() {
    return {getPlayerColumns(), fillPlayer};
}

SortTable<int> MakeLoanTable() {
    PlayerColumns columns = getPlayerColumns();
    for (auto& column : columns) {
        if (std::string_view(column.name) != "Value") continue;
        column.textKey = "wages";
        column.key = [](const int& id) -> PlayerKey { return 1.0 * Player::GetWages(id); };
    }
    return {std::move(columns), fillLoan};
}

SortTable<int> MakeShortlistTable() {
    return {getPlayerColumns(), fillWatched};
}

SortTable<Transfer> MakeMoveTable() {
    return {
        {{"Pos", "Squad-Position", false,
          [](const Transfer& move) -> MoveKey { return 1.0 * Player::GetPosition(move.PlayersIn, true); }},
         {"Nat", "Squad-Nat", false,
          [](const Transfer& move) -> MoveKey { return 1.0 * Player::GetCountryDataID(move.PlayersIn); }},
         {"Name", "Squad-Name", false,
          [](const Transfer& move) -> MoveKey { return Player::GetShortName(move.PlayersIn); }},
         {"Age", "Squad-Age", false,
          [](const Transfer& move) -> MoveKey { return 1.0 * Player::GetAge(move.PlayersIn); }},
         {"From", "club-from", false,
          [](const Transfer& move) -> MoveKey { return ClubName(move.ClubIDOld); }},
         {"To", "club-to", false, [](const Transfer& move) -> MoveKey { return ClubName(move.ClubIDNew); }},
         {"Date", "date", true,
          [](const Transfer& move) -> MoveKey { return (move.Date - DateTime()).totalDays(); }},
         {"Amount", "amount", true, [](const Transfer& move) -> MoveKey { return 1.0 * move.Amount; }},
         {"Value", "Squad-Value", true,
          [](const Transfer& move) -> MoveKey { return 1.0 * ValueOfMoved(move); }},
         {"Rating", "Squad-Rating", true,
          [](const Transfer& move) -> MoveKey { return 1.0 * Player::GetDisplayRating(move.PlayersIn); }}},
        fillMove};
}

void SetClubRow(ui::Element& row, const short& club) {
    row["Badge"].picture(ImageController::Club(club));
    row["Name"].text(Club::GetName(club));
    row["League"].text(LeagueData::GetName(Club::GetLeagueDataId(club)));
    row["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(club)));
    row["Stars"].value(Helpers::GetSquadStars(club));
    row.onClick([club] { UI::DrawClubScreen(club); });
}

SortTable<short> MakeClubTable() {
    using ClubKey = SortTable<short>::Key;
    return {{{"Name", "Squad-Club", false, [](const short& id) -> ClubKey { return Club::GetName(id); }},
             {"League", "league", false,
              [](const short& id) -> ClubKey { return LeagueData::GetName(Club::GetLeagueDataId(id)); }},
             {"Nat", "Squad-Nat", false,
              [](const short& id) -> ClubKey { return 1.0 * Club::GetCountryDataID(id); }},
             {"Rating", "Squad-Rating", true,
              [](const short& id) -> ClubKey { return 1.0 * Club::GetTopFifteenTeamRating(id, 15); }}},
            SetClubRow};
}
