// Shows the best eleven of a month or a season on its pitch: BestTeam of the kit.
#pragma once

#include "persistence/CareerHistory.h"
#include "ui/Element.h"

namespace Helpers {
void SetBestTeam(ui::Element& pitch, const BestTeamAwardRec& team);
}
