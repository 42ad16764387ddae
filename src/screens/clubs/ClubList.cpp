// The clubs of one league.
#include "game/UI.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "world/Club.h"
#include "world/LeagueData.h"

namespace {
class ClubList : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (const int* chosen = options.get<int>()) leagueID = *chosen;
        if (leagueID == 0) return screen["Rows"].clear();
        const LeagueData& league = LeagueData::GetLeagueData(leagueID);
        screen["Title"].text(league.Name);
        for (auto [row, clubID] : ui::rowsOf(screen["Rows"], league.ClubIDs)) {
            row["Club"].text(Club::GetName(clubID));
            row["Logo"].picture(ImageController::Club(clubID));
            row.onClick([clubID] { UI::DrawClubScreen(clubID); });
        }
    }

  private:
    int leagueID = 0;
};

const ScreenIs<ClubList> clubList(Constants::CLUB_LIST_SCREEEN, "screens/ClubList", "club-list");
} // namespace
