// Saving and loading the career of the strongest English club, after its first season.
#include "Measure.h"
#include "driver/Career.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"

#include <algorithm>
#include <chrono>

namespace {

constexpr int Slot = 0;

// As Continue does it.
Routine SaveFromTheWorker(bool& isTaken) {
    co_await ToWorker();
    SaveGame::SaveData();
    co_await ToMain();
    isTaken = true;
}

double LongestFrame() {
    bool isTaken = false;
    double longest = Milliseconds([&] { Start(SaveFromTheWorker(isTaken)); });
    while (!isTaken || !SaveGame::HasSaveFile(Slot))
        longest = std::max(longest, Milliseconds([] { Scheduler::RunFrame(1.0 / 60); }));
    return longest;
}

double Elapsed(const auto& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

} // namespace

int main() {
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), 1);
    driver::PlaySeason();

    Scheduler::UseWorkerThread(true);
    SaveGame::currentSlot = Slot;
    SaveGame::DeleteSaveGame(Slot);
    Print("longest_frame", LongestFrame(), "ms"); // while Continue saves
    Scheduler::RunUntilIdle();
    Print("save_button", Milliseconds([] { SaveGame::SaveData(); }), "ms"); // the frame of the tap
    Scheduler::RunUntilIdle();
    Print("save", Elapsed([] { SaveGame::SaveDataReturnResult(); }), "ms"); // until it is on the disk
    Print("file", static_cast<double>(file_size(SaveStages::FileOf(Slot))) / 1e6, "MB");
    Print("load", Elapsed([] {
              Start(SaveGame::LoadData(Slot));
              Scheduler::RunUntilIdle();
          }),
          "ms");
    SaveGame::DeleteSaveGame(Slot);
    Scheduler::Finish();
}
