// The ways to a run of training. They stand on the plan of the week and on the report.
#pragma once

#include "development/TrainingRun.h"
#include "ui/Element.h"

// Fills "Start" while the weekly run is due, else "Wait" with the days, and extra runs for "Credits" or a
// "Video".
void DrawTrainingActions(ui::Element& actions);

// A run that has been done: the plan shows its sessions one after the other, and then the report opens with
// it.
struct TrainingRunStackOpts {
    TrainingRun::Report report;
};
