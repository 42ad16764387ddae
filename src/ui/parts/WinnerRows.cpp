#include "ui/parts/WinnerRows.h"

#include "game/Game.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "world/Club.h"

#include <algorithm>

bool Helpers::SetWinners(ui::Element& winners, const std::string& trophy,
                         const Dictionary<short, short>& honours) {
    const bool isOther = winners["Trophy"].picture() != trophy;
    winners["Trophy"].picture(trophy);
    std::vector<short> years = honours.keys();
    std::ranges::sort(years, std::greater());
    for (auto [row, year] : ui::rowsOf(winners["Winners"], years)) {
        const short club = honours.at(year);
        const bool known = Game::instance->g_ClubData.contains(club);
        row["Year"].text(year);
        row["Club"].text(known ? Club::GetName(club) : "-");
        row["Badge"].picture(ImageController::Club(club)).shown(known);
        row.onClick([club, known] {
            if (known) UI::DrawClubScreen(club);
        });
    }
    if (isOther) winners["Winners"].play("top");
    return isOther;
}
