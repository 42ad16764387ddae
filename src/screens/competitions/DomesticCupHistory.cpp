// Who has won a cup.
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "screens/competitions/CupPage.h"
#include "ui/ImageController.h"
#include "ui/parts/WinnerRows.h"

namespace {
class DomesticCupHistory : public CupPage {
  public:
    using CupPage::CupPage;

  private:
    void DrawCup(const Cup& cup) override {
        const int id = cup.CupDataID;
        Helpers::SetWinners(screen["Content"],
                            ImageController::Trophy(Constants::CONST_COMPETITION_TYPE_CUP, id),
                            CupData::GetCupData(id)->Honours);
    }
};

const ScreenIs<DomesticCupHistory> domesticCupHistory(Constants::DOMESTICCUP_HISTORY_SCREEN,
                                                      "screens/DomesticCupHistory", "history");
} // namespace
