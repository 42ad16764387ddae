// Who has won a continental competition.
#include "competitions/continental/ContinentalComp.h"
#include "screens/competitions/ContinentalPage.h"
#include "ui/ImageController.h"
#include "ui/parts/WinnerRows.h"

namespace {
class ContinentalHistory : public ContinentalPage {
  public:
    using ContinentalPage::ContinentalPage;

  private:
    void DrawCompetition(const ContinentalComp& competition) override {
        Helpers::SetWinners(screen["Content"], ImageController::ContinentalCup(competition.competitionid),
                            competition.Honours);
    }
};

const ScreenIs<ContinentalHistory> continentalHistory(Constants::CONTINENTALCUP_HISTORY_SCREEN,
                                                      "screens/ContinentalHistory", "history");
} // namespace
