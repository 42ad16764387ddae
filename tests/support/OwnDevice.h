// For tests of what the device remembers: each gets an empty data folder.
#pragma once

#include "platform/Files.h"
#include "platform/Preferences.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <unistd.h>

class EmptyDevice {
  public:
    EmptyDevice() {
        std::filesystem::remove_all(folder);
        Files::UseDataFolder(folder);
        Preferences::Reload();
    }
    ~EmptyDevice() { std::filesystem::remove_all(folder); }

  private:
    const std::filesystem::path folder = testing::TempDir() + "device-" + std::to_string(getpid());
};

class OwnDevice : public testing::Test {
    const EmptyDevice device;
};
