// Two players side by side: as a page of a player's dialog, where one of the user's first team for the same
// positions is picked, and as a screen of its own with all that is known of both.
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "screens/squad/ProfilePages.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <algorithm>
#include <span>

using Translation::GetText;

namespace {

// The groups of attributes after the overall: defence and attack, which only the screen shows, then the
// details
constexpr const char* OutfieldTitles[] = {"defending",    "attacking",      "attr-tackling", "shooting",
                                          "attr-passing", "attr-dribbling", "attr-strength", "attr-pace"};
constexpr const char* KeeperTitles[] = {"defending",    "attacking",      "attr-shotStopping",
                                        "attr-passing", "attr-oneOnOnes", "attr-aerialAbility"};
constexpr int FirstDetail = 2;

std::vector<int> Rivals(int playerID) {
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::erase_if(players, [&](int id) {
        return id == playerID || !Player::GetFirstTeam(id)
               || !(Player::GetPosition(id) & Player::GetPosition(playerID));
    });
    std::ranges::stable_sort(players, std::greater{}, Player::GetDisplayRating);
    return players;
}

void drawBar(ui::Element& row, const std::string& title, float mine, float his) {
    row["Title"].text(title);
    row["First"].text(static_cast<int>(mine));
    row["Second"].text(static_cast<int>(his));
    row["Share"].value(mine + his > 0 ? mine / (mine + his) : 0.5);
}

void drawBars(ui::Element& bars, int one, int other, int from) {
    const PlayerAttributes first = Attributes::GetAttributesForDisplay(one),
                           second = Attributes::GetAttributesForDisplay(other);
    const std::span<const char* const> titles =
        first.isKeeper ? std::span<const char* const>(KeeperTitles) : OutfieldTitles;
    for (auto [row, title] : ui::rowsOf(bars, titles.subspan(from))) {
        const float mine = first.groupedAttrs[++from], his = second.groupedAttrs[from];
        row.shown(mine >= 0 && his >= 0 && first.isKeeper == second.isKeeper);
        drawBar(row, GetText(title), mine, his);
    }
}

void drawPicker(ui::Element& page, int playerID);

void Compare(ui::Element& page, int playerID, int other) {
    page["Picker"].shown(false);
    ui::Element& pair = page["Pair"].shown(true);
    PlayerCard::FillPlayerDetails(pair["First"], playerID, PlayerCard::Type::Small);
    PlayerCard::FillPlayerDetails(pair["Second"], other, PlayerCard::Type::Small);
    pair["First"].onClick({});
    drawBars(pair["Bars"], playerID, other, FirstDetail);
    pair["More"].text(GetText("details")).onClick([playerID, other] {
        ModalController::CloseAllModals();
        UI::ChangeScreen(Constants::PLAYER_COMPARE_SCREEN, std::pair(playerID, other));
    });
    pair["Back"].text(GetText("back")).onClick([&page, playerID] { drawPicker(page, playerID); });
}

void drawPicker(ui::Element& page, int playerID) {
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

class PlayerCompareScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (const auto* given = options.get<std::pair<int, int>>()) players = *given;
        if (!players.first) return;
        PlayerCard::FillPlayerDetails(screen["First"], players.first, PlayerCard::Type::Standard);
        PlayerCard::FillPlayerDetails(screen["Second"], players.second, PlayerCard::Type::Standard);
        drawBars(screen["Bars"], players.first, players.second, 0);
    }

  private:
    std::pair<int, int> players;
};
const ScreenIs<PlayerCompareScreen> playerCompareScreen(Constants::PLAYER_COMPARE_SCREEN,
                                                        "screens/PlayerCompare", "compare-player");

} // namespace

void DrawPlayerComparison(ui::Element& page, int playerID) {
    drawPicker(page, playerID);
}
