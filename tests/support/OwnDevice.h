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
    static std::string makeFolder() { // others may be testing on this machine, too
        std::string name = testing::TempDir() + "device-XXXXXX";
        return mkdtemp(name.data());
    }
    const std::filesystem::path folder = makeFolder();
};

class OwnDevice : public testing::Test {
    const EmptyDevice device;
};
