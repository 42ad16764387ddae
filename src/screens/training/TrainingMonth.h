// Plans the drills of each day, and shows what they will have done to each player by the end of the month.
#pragma once

namespace ModalController {
void ShowTrainingMonthModal();
void ShowTrainingReportModal(int playerID); // his attributes now and at the end of the month
} // namespace ModalController
