#include "screens/competitions/ContinentalPage.h"

#include "competitions/continental/ContinentalComp.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "ui/parts/Filters.h"

namespace {
int competitionIdToShow = -1; // on all pages, until another one is chosen or they go with their career

std::vector<FilterOption> getCompetitionOptions() {
    std::vector<FilterOption> options;
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions)
        options.push_back({id, ContinentalComp::GetName(id), ImageController::ContinentalCup(id)});
    const int home = Game::GetCurrentUserClubAssociation();
    std::ranges::stable_partition(options, [home](const FilterOption& option) {
        const ContinentalComp& competition = Game::instance->g_continentalCompetitions.at(option.id);
        return std::ranges::count(competition.associations, home, &ContinentalCompAssocInfo::associd) > 0;
    });
    return options;
}
} // namespace

ContinentalPage::~ContinentalPage() {
    competitionIdToShow = -1;
}

ScreenOptions ContinentalPage::AsItStands() const {
    return competitionIdToShow;
}

void ContinentalPage::Draw(const ScreenOptions& options) {
    if (const int* asked = options.get<int>()) competitionIdToShow = *asked;
    competitionIdToShow = Helpers::SetFilter(screen["Competition"], getCompetitionOptions(),
                                             competitionIdToShow, [](int chosen) {
                                                 competitionIdToShow = chosen;
                                                 UI::RefreshScreen();
                                             });
    const ContinentalComp* competition = Game::instance->g_continentalCompetitions.find(competitionIdToShow);
    screen["Content"].shown(competition);
    screen["Nothing"].text(Translation::GetText("msg-newseason-soon-title")).shown(!competition);
    if (competition) DrawCompetition(*competition);
}
