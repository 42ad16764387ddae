// For tests of what the device remembers: each gets an empty data folder.
#pragma once

#include "platform/Files.h"
#include "platform/Preferences.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>

class EmptyDevice {
  public:
    EmptyDevice() {
        Files::UseDataFolder(folder);
        Preferences::Reload();
    }
    ~EmptyDevice() { std::filesystem::remove_all(folder); }

  private:
    // What a test program writes lies in one folder and goes with it, also what comes after its last test.
    struct Shelf {
        const std::filesystem::path folder = [] { // others may be testing on this machine, too
            std::string name = testing::TempDir() + "device-XXXXXX";
            return std::filesystem::path(mkdtemp(name.data()));
        }();
        int devices = 0;
        ~Shelf() { std::filesystem::remove_all(folder); }
    };
    static std::filesystem::path makeFolder() {
        static Shelf shelf;
        const std::filesystem::path folder = shelf.folder / std::to_string(++shelf.devices);
        std::filesystem::create_directory(folder);
        return folder;
    }
    const std::filesystem::path folder = makeFolder();
};

class OwnDevice : public testing::Test {
    const EmptyDevice device;
};
