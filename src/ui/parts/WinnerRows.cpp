#include "ui/parts/WinnerRows.h"

#include "game/Game.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "world/Club.h"

#include <algorithm>

void Helpers::SetWinners(ui::Element& list, const Dictionary<short, short>& honours) {
    std::vector<short> years = honours.keys();
    std::ranges::sort(years, std::greater());
    for (auto [row, year] : ui::rowsOf(list, years)) {
        const short club = honours.at(year);
        const bool known = Game::instance->g_ClubData.contains(club);
        row["Year"].text(year);
        row["Club"].text(known ? Club::GetName(club) : "-");
        row["Badge"].picture(ImageController::Club(club)).shown(known);
        row.onClick([club, known] {
            if (known) UI::DrawClubScreen(club);
        });
    }
}
