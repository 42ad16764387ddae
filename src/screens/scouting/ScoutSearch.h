// Sends a scout out: for players who match what the manager wants, to a club or to a league.
#pragma once

#include "development/Scouting.h"

#include <string>

std::string TransferStatusText(TransferStatusScoutTypes status);

namespace ModalController {
void ShowAssignScoutModal(int scoutId);
}
