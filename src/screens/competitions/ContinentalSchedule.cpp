// The matches of a continental competition, week by week.
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "screens/competitions/ContinentalPage.h"
#include "screens/competitions/RoundsPage.h"

namespace {
class ContinentalSchedule : public RoundsPage<ContinentalPage> {
  public:
    using RoundsPage::RoundsPage;

  private:
    void DrawCompetition(const ContinentalComp& competition) override {
        const int id = competition.competitionid;
        const auto rounds = GetCompetitionRounds(Constants::CONST_COMPETITION_TYPE_CONTINENTAL, id);
        screen["Round"].shown(!rounds.empty());
        screen["Nothing"].shown(rounds.empty());
        DrawRounds(id, rounds, Helpers::GetRoundOptions(rounds), GetRoundToShow(rounds));
    }
};

const ScreenIs<ContinentalSchedule> continentalSchedule(Constants::CONTINENTALCUP_SCHEDULE_SCREEN,
                                                        "screens/ContinentalSchedule", "schedule");
} // namespace
