// Who has won a continental competition.
#include "competitions/ContinentalComp.h"
#include "screens/ContinentalPage.h"
#include "ui/ImageController.h"
#include "ui/WinnerRows.h"

namespace {
// Shows the trophy and the past winners of the continental competition that its base class hands
// to DrawCompetition. It keeps no state of its own, so each call draws entirely from the
// competition it is given.
class ContinentalHistory : public ContinentalPage {
  public:
    using ContinentalPage::ContinentalPage;

  private:
    void DrawCompetition(const ContinentalComp& competition) override {
        screen["Content/Trophy"].picture(ImageController::ContinentalCup(competition.competitionid));
        Helpers::SetWinners(screen["Content/Winners"], competition.Honours);
    }
};

const ScreenIs<ContinentalHistory> known(Constants::CONTINENTALCUP_HISTORY_SCREEN,
                                         "screens/ContinentalHistory");
} // namespace
