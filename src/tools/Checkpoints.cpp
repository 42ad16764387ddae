#include "tools/Checkpoints.h"

#include "game/Game.h"
#include "game/StartUp.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "world/Association.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <functional>
#include <stdexcept>
#include <utility>

namespace fs = std::filesystem;

namespace {

// A slot is a save file and a database; the second comes with the first season that is over.
std::array<fs::path, 2> filesOf(const std::string& name) {
    return {Files::DataFolder() / ("KXD_save_" + name), Files::DataFolder() / ("KXD_" + name + ".db")};
}

std::string NameOf(DateTime day) {
    return fmt::format("{}_{:02}_{:02}", day.year(), day.month(), day.day());
}

// Careers begin on the same days: only the running one may go back to its own.
bool IsOurs(const fs::path& copy) {
    try {
        return SaveGame::ReadMetadata(copy).SaveUID == SaveGame::GetSaveUID();
    } catch (const std::exception&) { // there is none, or it is damaged
        return false;
    }
}

void Copy(const std::string& from, const std::string& to) {
    const auto sources = filesOf(from), targets = filesOf(to);
    for (std::size_t i = 0; i < sources.size(); ++i) {
        fs::remove(targets[i]);
        if (fs::exists(sources[i])) fs::copy_file(sources[i], targets[i]);
    }
}

// A season's copy is made in the last days before the month in which the next one begins.
bool isBeforeSeason(DateTime today) {
    constexpr int LateInMonth = 21;
    const LeagueData* league = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
    return league && league->SeasonOneStart == today.month() + 1 && today.day() > LateInMonth;
}

} // namespace

Checkpoints::Keeper::Keeper(Period period)
    : period(period), last(Game::instance->CurrentDate), lastMonth(last.month()) {}

bool Checkpoints::Keeper::isDue() {
    constexpr double Week = 7;
    const DateTime today = Game::instance->CurrentDate;
    switch (period) {
    case Period::Weekly:
        return (today - last).totalDays() >= Week;
    case Period::Monthly:
        return lastMonth != today.month();
    case Period::Seasonally:
        if (!isBeforeSeason(today)) isSeasonSaved = false;
        return isBeforeSeason(today) && !std::exchange(isSeasonSaved, true);
    default:
        return false;
    }
}

void Checkpoints::Keeper::NextDay() {
    if (!isDue()) return;
    last = Game::instance->CurrentDate;
    lastMonth = last.month();
    Save();
}

std::vector<DateTime> Checkpoints::All() {
    std::vector<DateTime> days;
    for (const auto& file : fs::directory_iterator(Files::DataFolder())) {
        int year = 0, month = 0, day = 0;
        if (std::sscanf(file.path().filename().c_str(), "KXD_save_%4d_%2d_%2d", &year, &month, &day) == 3
            && IsOurs(file.path()))
            days.emplace_back(year, month, day);
    }
    std::ranges::sort(days, std::greater{});
    return days;
}

void Checkpoints::Save() {
    if (!SaveGame::SaveDataReturnResult()) throw std::runtime_error("The career can't be saved");
    Copy(std::to_string(SaveGame::currentSlot), NameOf(Game::instance->CurrentDate));
}

void Checkpoints::GoBackTo(DateTime day) {
    const int slot = SaveGame::currentSlot;
    if (slot < 0) throw std::runtime_error("This career has no slot");
    if (!IsOurs(filesOf(NameOf(day))[0])) throw std::runtime_error("There is no checkpoint of that day");
    SaveGame::SaveDataReturnResult(); // whatever is still being written comes before the copy
    Copy(NameOf(day), std::to_string(slot));
    StartUp::LoadCareer(slot);
}
