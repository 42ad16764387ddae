#include "matchview/Facilities3D.h"

#include "game/LoadingPanel.h"
#include "matchview/MapPlan.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"
#include "world/Club.h"

using matchview::Facilities3D;
using matchview::Vec3;

namespace {

class ClubMap : public SmallWorld {
  protected:
    ClubMap() {
        ui::stage()["SideBar"].shown(false); // as the game sets it up
        map.onArrival([this](Facilities3D::Type facility) { arrived.push_back(facility); });
    }
    void pass(float seconds) {
        for (float left = seconds; left > 0; left -= 0.05f) map.update(0.05f);
    }
    Facilities3D map;
    std::vector<Facilities3D::Type> arrived;
};

} // namespace

TEST_F(ClubMap, TapOnAFacilityFliesThere) {
    map.press(960, 520); // the middle of the picture is the stadium
    map.move(970, 526);  // a finger is never still
    map.release();
    EXPECT_TRUE(map.ChangingFacility());
    pass(0.5f);
    EXPECT_TRUE(map.PreventScreenChange());
    EXPECT_FALSE(map.labelsShown());
    pass(3);
    EXPECT_EQ(arrived, std::vector{Facilities3D::STADIUM});
    map.press(300, 300); // only the overview is touched
    map.release();
    EXPECT_FALSE(map.ChangingFacility());
    map.ChangeFacility(Facilities3D::OVERVIEW);
    pass(3);
    EXPECT_TRUE(map.labelsShown());
}

TEST_F(ClubMap, StaysWhereAFingerThatRestsHasTurnedItAndRunsOnFromOneThatMoves) {
    const auto turnsOnAfter = [this](float pause) {
        map.press(600, 500);
        for (float x = 620; x < 1000; x += 20) {
            map.move(x, 500);
            map.update(0.016f);
        }
        pass(pause);
        const Vec3 seenFrom = map.camera().position;
        map.release();
        pass(1);
        return length(map.camera().position - seenFrom) > 1;
    };
    EXPECT_TRUE(turnsOnAfter(0));
    EXPECT_FALSE(turnsOnAfter(0.3f));
}

TEST_F(ClubMap, NobodyArrivesWhileTheCareerWorksOrOnceHeIsElsewhere) {
    constexpr float nearlyThere = 1.6f;
    map.ChangeFacility(Facilities3D::STADIUM);
    pass(nearlyThere);
    LoadingPanel::Show();
    pass(3);
    EXPECT_TRUE(arrived.empty());
    LoadingPanel::Hide();
    pass(3);
    EXPECT_EQ(arrived, std::vector{Facilities3D::STADIUM});
    map.ChangeFacility(Facilities3D::SCOUTING);
    pass(nearlyThere);
    map.GiveUpFlight();
    pass(3);
    EXPECT_EQ(arrived.size(), 1);
}

TEST_F(ClubMap, ANameIsTappedForItsPlaceAndTakenHoldOfToTurnTheMap) {
    const Vec3 seenFrom = map.camera().position;
    map.press(960, 520, Facilities3D::SCOUTING); // it hangs before the stadium
    for (float x = 940; x > 700; x -= 20) map.move(x, 520);
    map.release();
    EXPECT_FALSE(map.ChangingFacility());
    EXPECT_GT(length(map.camera().position - seenFrom), 1);
    map.press(960, 520, Facilities3D::SCOUTING);
    map.release();
    pass(3);
    EXPECT_EQ(arrived, std::vector{Facilities3D::SCOUTING});
}

TEST_F(ClubMap, AFingerMeetsWhatIsSeenThereOnEveryScreen) {
    for (const matchview::ViewSize view : {matchview::ViewSize{2400, 960}, {1920, 960}, {1920, 1320}}) {
        map.view = view;
        for (int type = Facilities3D::STADIUM; type < Facilities3D::NumTypes; ++type) {
            const auto [across, up] =
                map.camera().pointOf(matchview::MapAreas[static_cast<std::size_t>(type)].middle);
            map.press(across * view.width, (1 - up) * view.height);
            map.release();
            pass(3);
            EXPECT_EQ(arrived, std::vector{static_cast<Facilities3D::Type>(type)}) << view.width;
            map.ChangeFacility(Facilities3D::OVERVIEW);
            pass(3);
            arrived.clear();
        }
    }
}

TEST_F(ClubMap, SwipeTurnsTheLandAndCoasts) {
    const Vec3 before = map.camera().position;
    map.press(900, 500);
    for (int i = 1; i <= 12; ++i) map.move(900 + static_cast<float>(i) * 30, 500);
    const Vec3 held = map.camera().position;
    map.release();
    pass(1);
    EXPECT_FALSE(map.ChangingFacility());
    EXPECT_GT(length(held - before), 10);
    EXPECT_GT(length(map.camera().position - held), 10);
    EXPECT_NEAR(map.camera().position.y, before.y, 0.01f);
    map.ResetCamera();
    EXPECT_LT(length(map.camera().position - before), 0.01f);
}

TEST_F(ClubMap, EveryFacilityIsMetFromAbove) {
    for (int type = Facilities3D::STADIUM; type < Facilities3D::NumTypes; ++type) {
        const Vec3 middle = matchview::MapAreas[static_cast<std::size_t>(type)].middle;
        EXPECT_EQ(Facilities3D::facilityAt(middle + Vec3{0, 200, 0}, {0, -1, 0}),
                  static_cast<Facilities3D::Type>(type));
    }
    EXPECT_FALSE(Facilities3D::facilityAt({0, 200, 300}, {0, -1, 0}));
    EXPECT_EQ(Facilities3D::GetTreeIDFromSection(Facilities3D::SCOUTING), 4);
    EXPECT_EQ(Facilities3D::GetTreeIDFromSection(Facilities3D::OVERVIEW), -1);
}
