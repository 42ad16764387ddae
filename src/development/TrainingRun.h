// A run of training and its report: a row for each player with exactly what was booked. The screens only
// animate what these functions have already done.
#pragma once

#include <functional>
#include <vector>

struct TrainedPlayer {
    int PlayerID = 0;
    bool IsInjured = false; // he doesn't train
    bool InDecline = false;
    double Rating = 0; // as it is shown, with its fraction, before the run
    double RatingAfter = 0;
    int Cohesion = 0;
    int CohesionAfter = 0;
    int Fitness = 0; // percent
    int FitnessAfter = 0;

    double Gain() const { return RatingAfter - Rating; }
    int PointsGained() const { return static_cast<int>(RatingAfter) - static_cast<int>(Rating); } // as read
    bool HasImproved() const { return PointsGained() > 0; }
};

namespace TrainingRun {
using Report = std::vector<TrainedPlayer>; // whoever gains most comes first

Report Expect(); // what a run would do now

// The weekly run when it is due, else an extra one.
Report Run();

// An extra run for credits or for a video. It is done and saved before anybody hears of it.
void Buy(std::function<void(Report)> whenTrained);
void Earn(std::function<void(Report)> whenTrained);
} // namespace TrainingRun
