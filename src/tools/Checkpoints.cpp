#include "tools/Checkpoints.h"

#include "career/Game.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "ui/StartUp.h"

#include <fmt/format.h>

#include <array>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// A slot is a save file and a database; the second comes with the first season that is over.
std::array<fs::path, 2> FilesOf(const std::string& name) {
    return {Files::DataFolder() / ("KXD_save_" + name), Files::DataFolder() / ("KXD_" + name + ".db")};
}

std::string NameOf(DateTime day) {
    return fmt::format("{}_{:02}_{:02}", day.year(), day.month(), day.day());
}

void Copy(const std::string& from, const std::string& to) {
    const auto sources = FilesOf(from), targets = FilesOf(to);
    for (std::size_t i = 0; i < sources.size(); ++i) {
        fs::remove(targets[i]);
        if (fs::exists(sources[i])) fs::copy_file(sources[i], targets[i]);
    }
}

} // namespace

void Checkpoints::Save() {
    if (!SaveGame::SaveDataReturnResult()) throw std::runtime_error("The career can't be saved");
    Copy(std::to_string(SaveGame::currentSlot), NameOf(Game::instance->CurrentDate));
}

void Checkpoints::GoBackTo(DateTime day) {
    const int slot = SaveGame::currentSlot;
    if (slot < 0) throw std::runtime_error("This career has no slot");
    if (!fs::exists(FilesOf(NameOf(day))[0])) throw std::runtime_error("There is no checkpoint of that day");
    SaveGame::SaveDataReturnResult(); // whatever is still being written comes before the copy
    Copy(NameOf(day), std::to_string(slot));
    StartUp::LoadCareer(slot);
}
