#include "platform/WebPictures.h"
#include "support/OwnDevice.h"
#include "support/WebServer.h"

#include "platform/Routine.h"

namespace {

class WebPicturesTest : public OwnDevice {
  protected:
    void SetUp() override { WebPictures::UseFolder({}); }
    void TearDown() override { WebPictures::UseFolder({}); }

    static std::string get(const std::string& address) {
        std::string received = "nothing yet";
        WebPictures::Get(address, [&](const std::string& picture) { received = picture; });
        Scheduler::RunUntilIdle();
        return received;
    }
    const std::string badge = "\x89PNG of a club";
};

TEST_F(WebPicturesTest, AreFetchedOnceForAllWhoAsk) {
    WebServer server(badge);
    int received = 0;
    for (int row = 0; row < 3; ++row)
        WebPictures::Get(server.address + "1.png",
                         [&](const std::string& picture) { received += picture == badge; });
    Scheduler::RunUntilIdle();
    EXPECT_EQ(received, 3);
    EXPECT_EQ(get(server.address + "1.png"), badge);
    EXPECT_EQ(server.requests, 1);
    EXPECT_EQ(get(server.address + "2.png"), badge);
    EXPECT_EQ(server.requests, 2);
}

TEST_F(WebPicturesTest, StayOnTheDeviceInTheFolderOfTheirNamePack) {
    WebServer server(badge);
    const std::filesystem::path packs = Files::DataFolder() / "Images";
    WebPictures::KeepAs(server.address + "1.png", "Clubs/7.png");
    for (const char* pack : {"101", "102", "101"}) {
        WebPictures::UseFolder(packs / pack);
        EXPECT_EQ(get(server.address + "1.png"), badge);
    }
    EXPECT_EQ(server.requests, 2);
    EXPECT_TRUE(std::filesystem::exists(packs / "101/Clubs/7.png"));

    EXPECT_EQ(get(server.address + "news.png"), badge);
    WebPictures::UseFolder(packs / "101");
    EXPECT_EQ(get(server.address + "news.png"), badge);
    EXPECT_EQ(server.requests, 4) << "without a file of its own only memory keeps it";
}

TEST_F(WebPicturesTest, NothingElseIsTakenForAPicture) {
    WebServer page("<html>Not found</html>"), huge(badge + std::string(5 << 20, 'x'));
    for (const std::string& address : {page.address, huge.address, std::string("http://127.0.0.1:1/"),
                                       std::string("file:///etc/passwd")}) {
        EXPECT_EQ(get(address), "") << address;
        EXPECT_EQ(get(address), "") << address;
    }
    EXPECT_EQ(page.requests, 1) << "a missing picture isn't asked for with every row";
}

} // namespace
