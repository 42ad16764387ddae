#include "platform/Device.h"
#include "platform/Files.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <thread>

TEST(Device, OpensWebPagesOnly) {
    const EmptyDevice device;
    const auto folder = Files::DataFolder();
    const auto browser = folder / "xdg-open", opened = folder / "opened";
    Files::Write(browser, "#!/bin/sh\nprintf %s \"$*\" > '" + opened.string() + ".part'\n/bin/mv '"
                              + opened.string() + ".part' '" + opened.string() + "'\n");
    std::filesystem::permissions(browser, std::filesystem::perms::owner_all);
    const std::string path = std::getenv("PATH");
    setenv("PATH", folder.c_str(), 1);

    for (const char* refused :
         {"file:///etc/passwd", "--help", "javascript:alert(1)", "https://a.example/ b", ""})
        EXPECT_FALSE(Device::OpenAddress(refused)) << refused;
    const std::string page = "https://a.example/?b=$(id)&c=;'\"";
    EXPECT_TRUE(Device::OpenAddress(page));
    while (!std::filesystem::exists(opened)) std::this_thread::yield();
    EXPECT_EQ(Files::Read(opened), page);

    setenv("PATH", path.c_str(), 1);
}
