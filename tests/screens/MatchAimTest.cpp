#include "screens/matchday/live/MatchAim.h"

#include "engine/timeline/cMatch.h"
#include "matchview/MatchScene.h"
#include "matchview/TestLiveMatch.h"
#include "support/SmallWorld.h"

#include <utility>

namespace {

// Of the kicks of shoot-outs; left alone, the takers aim for themselves.
double shareScored(ui::Element& stage, bool isConfirmed) {
    int kicks = 0, goals = 0;
    for (int seed = 1; seed <= 20; ++seed) {
        TestLiveMatch live;
        live.settings.currentMatchView = MatchSettings::View_3D;
        SeFixtureInfoData fixture = equalSides(seed);
        fixture.teams[HOME].isAI = false;
        live.Begin(fixture);
        while (!live.matchStarted) live.Frame(0.1f);
        live.switches.startShootout = true;
        MatchAim aim(stage, live);
        for (bool couldAim = false; !live.matchFinished;) {
            live.Frame(0.1f);
            aim.Draw(0.1f);
            const bool isNew = live.shootout && live.CanAim() && !std::exchange(couldAim, true);
            if (!live.CanAim()) couldAim = false;
            kicks += isNew;
            if (!isNew || !isConfirmed) continue;
            EXPECT_TRUE(stage["Controls/Aim"].click());
            EXPECT_TRUE(stage["Aiming/Confirm"].click());
        }
        goals += live.match->matchStats.teams[live.UserSide()].shootout;
    }
    return 1.0 * goals / kicks;
}

class MatchAimTest : public SmallWorld {
  protected:
    ui::Element stage;
};

} // namespace

TEST_F(MatchAimTest, WhoOnlyConfirmsTheMarkerScoresAsOftenAsHisTakersAlone) {
    matchview::MatchScene scene({});
    EXPECT_NEAR(shareScored(stage, true), shareScored(stage, false), 0.15);
}

TEST_F(MatchAimTest, WhoOnlyConfirmsTheMarkerOfACornerPlaysTheSameMatch) {
    matchview::MatchScene scene({});
    int corners = 0;
    const auto passes = [&](int seed, bool isConfirmed) {
        TestLiveMatch live;
        live.settings.highlightMode = 0;
        live.Begin(equalSides(seed));
        MatchAim aim(stage, live);
        while (!live.matchFinished) {
            live.Frame(0.1f);
            if (live.tacticsOpen) live.ConfirmTactics(nullptr);
            aim.Draw(0.1f);
            if (!isConfirmed || !live.CanAim() || !live.match->IsCorner()) continue;
            EXPECT_TRUE(stage["Controls/Aim"].click());
            aim.Draw(0.1f);
            EXPECT_TRUE(stage["Aiming/Confirm"].click());
            stage["Controls"].shown(true);
            ++corners;
        }
        const auto& [home, away] = live.match->matchStats.teams;
        return std::pair(home.pass, away.pass);
    };
    for (const int seed : {5, 27}) EXPECT_EQ(passes(seed, true), passes(seed, false)) << seed;
    EXPECT_GT(corners, 0);
}

TEST_F(MatchAimTest, NobodySteersTheMarkerOutOfThePicture) {
    matchview::MatchScene scene({});
    for (const bool isCorner : {true, false}) {
        TestLiveMatch live;
        live.settings.highlightMode = 0;
        if (!isCorner) live.switches.forceFouls = {1 + cFoulResult::FOUL, 1 + cFoulResult::FOUL};
        live.Begin(equalSides(5));
        MatchAim aim(stage, live);
        const cMatch& match = *live.match;
        const auto isIt = [&] {
            return isCorner ? match.IsCorner() : match.engineStateInfo.get(key::fkType) == "direct";
        };
        while (!live.CanAim() || !isIt()) {
            ASSERT_FALSE(live.matchFinished);
            live.switches.spotKick = isCorner; // whoever has the ball gives one away
            live.Frame(0.1f);
            live.match->ball.currentPos = live.match->ball.getPosition(live.liveTime); // as its picture does
            if (live.tacticsOpen) live.ConfirmTactics(nullptr);
            aim.Draw(0.1f);
        }
        stage["Controls"].shown(true);
        ASSERT_TRUE(stage["Controls/Aim"].click());
        aim.Draw(0);
        for (const ui::Point to : {ui::Point{0, 0.5}, {0.5, 1}, {1, 0.5}, {0.5, 0}}) {
            const matchview::Vec3 before = scene.aim->at;
            stage["Aiming/Stick"].drag({ui::Drag::Move, {}, to, {}});
            for (int frame = 0; frame < 60; ++frame) {
                const matchview::Vec3 last = scene.aim->at;
                aim.Draw(1 / 30.0f);
                EXPECT_LT(length(scene.aim->at - last), 3) << "it leaps";
            }
            const auto [x, y] = scene.camera().pointOf(scene.aim->at);
            EXPECT_TRUE(x > 0 && x < 1 && y > 0 && y < 1) << x << " " << y;
            EXPECT_GT(length(scene.aim->at - before), 0.5f) << "it slides along the edge";
        }
    }
}
