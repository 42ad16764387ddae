// Two players side by side: the one of the dialog, and one of the user's first team for the same positions.
#include "career/Game.h"
#include "core/Translation.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "screens/squad/ProfilePages.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <algorithm>

using Translation::GetText;

namespace {

constexpr int FirstDetail = 3; // after the overall, defence and attack
constexpr const char* OutfieldTitles[] = {"attr-tackling",  "shooting",      "attr-passing",
                                          "attr-dribbling", "attr-strength", "attr-pace"};
constexpr const char* KeeperTitles[] = {"attr-shotStopping", "attr-passing", "attr-oneOnOnes",
                                        "attr-aerialAbility"};

std::vector<int> Rivals(int playerID) {
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::erase_if(players, [&](int id) {
        return id == playerID || !Player::GetFirstTeam(id)
               || !(Player::GetPosition(id) & Player::GetPosition(playerID));
    });
    std::ranges::stable_sort(players, std::greater{}, Player::GetDisplayRating);
    return players;
}

void DrawBars(ui::Element& bars, int one, int other) {
    const PlayerAttributes first = Attributes::GetAttributesForDisplay(one),
                           second = Attributes::GetAttributesForDisplay(other);
    const int rows = static_cast<int>(first.isKeeper ? std::size(KeeperTitles) : std::size(OutfieldTitles));
    bars.rows(rows);
    for (int i = 0; i < rows; ++i) {
        const float mine = first.groupedAttrs[FirstDetail + i], his = second.groupedAttrs[FirstDetail + i];
        ui::Element& row = bars.child(i).shown(mine >= 0 && his >= 0 && first.isKeeper == second.isKeeper);
        row["Title"].text(GetText(first.isKeeper ? KeeperTitles[i] : OutfieldTitles[i]));
        row["First"].text(static_cast<int>(mine));
        row["Second"].text(static_cast<int>(his));
        row["Share"].value(mine + his > 0 ? mine / (mine + his) : 0.5);
    }
}

void DrawPicker(ui::Element& page, int playerID);

void Compare(ui::Element& page, int playerID, int other) {
    page["Picker"].shown(false);
    ui::Element& pair = page["Pair"].shown(true);
    PlayerCard::FillPlayerDetails(pair["First"], playerID, PlayerCard::Type::Small);
    PlayerCard::FillPlayerDetails(pair["Second"], other, PlayerCard::Type::Small);
    pair["First"].onClick({});
    DrawBars(pair["Bars"], playerID, other);
    pair["Back"].text(GetText("back")).onClick([&page, playerID] { DrawPicker(page, playerID); });
}

void DrawPicker(ui::Element& page, int playerID) {
    page["Pair"].shown(false);
    ui::Element& picker = page["Picker"].shown(true);
    const std::vector<int> players = Rivals(playerID);
    for (auto [row, id] : ui::rowsOf(picker["Rows"], players)) {
        ProspectRow::SetWho(row, id);
        Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(id));
        row.onClick([&page, playerID, id = id] { Compare(page, playerID, id); });
    }
    picker["None"].text(GetText("None")).shown(players.empty());
}

} // namespace

void DrawPlayerComparison(ui::Element& page, int playerID) {
    DrawPicker(page, playerID);
}
