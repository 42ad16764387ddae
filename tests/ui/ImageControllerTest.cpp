#include "ui/ImageController.h"
#include "platform/Preferences.h"
#include "players/PlayerData.h"
#include "support/BegunCareer.h"
#include "support/OwnDevice.h"
#include "world/Club.h"

namespace {

class Badges : public BegunCareer {
  protected:
    Badges() : BegunCareer("ENG") { club().HomeColour1 = "2040a0"; }
    static Club& club() { return *TheGame().g_ClubData.find(Game::GetCurrentUserClubID()); }
    static std::string shown() { return ImageController::Club(Game::GetCurrentUserClubID()); }

    const std::string own = "clubs/" + std::to_string(club().ClubDataID);
    const std::string missing = "noimagefoundclub?ffffff=2040a0";

  private:
    const EmptyDevice device;
};

} // namespace

TEST_F(Badges, ComeFromTheNamePackOrTheGame) {
    EXPECT_EQ(shown(), own);
    club().LogoFilename = "https://names.example/7.png";
    EXPECT_EQ(shown(), "https://names.example/7.png|" + missing);
    for (const char* unusable : {"https://names.example/7.gif", "https://names.example/a|/etc/b.png"}) {
        club().LogoFilename = unusable;
        EXPECT_EQ(shown(), missing) << unusable;
    }
}

TEST_F(Badges, OfASavedCareerAreThoseOfItsNamePack) {
    const int id = club().ClubDataID;
    const std::string address = "https://names.example/7.png";
    EXPECT_EQ(ImageController::ClubByData(id, address), address + "|" + own);
    EXPECT_EQ(ImageController::ClubByData(id, ""), own);
    Preferences::Set("IMAGES", 1);
    EXPECT_EQ(ImageController::ClubByData(id, address), own);
}

TEST_F(Badges, ArePlainWhileThePersonSavesData) {
    Preferences::Set("IMAGES", 1);
    EXPECT_EQ(shown(), missing);
    club().HomeColour1 = "red|/etc";
    EXPECT_EQ(shown(), "noimagefoundclub?ffffff=66758f");
    EXPECT_EQ(ImageController::Player(TheGame().g_PlayerData.begin()->first), "noimagefound");
    EXPECT_EQ(ImageController::Generic("https://news.example/1.png"), "");
    EXPECT_EQ(ImageController::Generic("picture:icons/cash"), "icons/cash");
}
