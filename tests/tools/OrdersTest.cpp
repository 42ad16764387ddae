// What can be chosen must matter.
#include "engine/team/Orders.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "tools/cManyMatches.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// With a playmaker and a target man on both sides
SeFixtureInfoData WithRoles(SeFixtureInfoData fixture) {
    const auto cells = HeadlessHost(1).GetFormation(0);
    for (SeFixtureInfoTeamData& team : fixture.teams) {
        for (std::size_t slot = 1; slot < cells.size(); ++slot) {
            const auto roles = Tactics::AvailableRoles(Tactics::GetTacticalPosFromPosition(cells[slot]));
            const auto wanted = std::ranges::find_if(roles, [](Tactics::PlayerRoles role) {
                return role == Tactics::PlayerRoles::PLAYMAKER || role == Tactics::PlayerRoles::TARGET_MAN;
            });
            if (wanted != roles.end()) team.inst.playerRoles[slot] = static_cast<int>(wanted - roles.begin());
        }
    }
    return fixture;
}

// Gives the ball's places to `see` until it has seen enough.
void Play(const SeFixtureInfoData& fixture, HeadlessHost& host, const std::function<bool(const v3d&)>& see) {
    cMatch match(fixture, host);
    do host.Advance(match, 0.5f);
    while (!match.finished && see(match.ball.getPosition(0)));
}

void Play(const cManyMatches& matches, const std::function<bool(const v3d&)>& see) {
    const SeFixtureInfoData fixture = WithRoles(matches.fixture(2));
    HeadlessHost host(fixture.seed);
    Play(fixture, host, see);
}

TEST(OrdersTest, EveryChoiceChangesTheMatch) {
    std::vector<v3d> usual;
    Play({}, [&](const v3d& ball) { return usual.push_back(ball), true; });
    for (const cManyMatches::Attribute& order : cManyMatches::Attributes()) {
        if (!order.apply) continue;
        for (int value = 0; value < std::ssize(order.values); ++value) {
            if (value == order.standard) continue;
            cManyMatches matches;
            ASSERT_TRUE(matches.use(HOME, order.key, std::array{order.values[value]}));
            auto next = usual.begin();
            bool isSame = true;
            Play(matches, [&](const v3d& ball) { return isSame = next != usual.end() && ball == *next++; });
            EXPECT_FALSE(isSame) << order.title << ": " << order.values[value];
        }
    }
}

TEST(OrdersTest, AShapePlaysAlikeUnderANumberOfItsOwn) {
    struct OwnFormations : HeadlessHost {
        using HeadlessHost::HeadlessHost;
        std::span<const FormationPosData> GetFormation(int id) override {
            return HeadlessHost::GetFormation(id % FormationData::NumBuiltIn);
        }
    };
    for (const int id : {16, 19}) {
        std::array<std::vector<v3d>, 2> balls;
        for (const int own : {0, 1}) {
            SeFixtureInfoData fixture = cManyMatches().fixture(2);
            fixture.teams[HOME].inst.formationid = static_cast<byte>(id + own * FormationData::NumBuiltIn);
            OwnFormations host(fixture.seed);
            Play(fixture, host, [&](const v3d& ball) { return balls[own].push_back(ball), true; });
        }
        EXPECT_EQ(balls[0], balls[1]) << FormationData::builtIns[id].name;
    }
}

TEST(OrdersTest, NobodyLooksForSpaceMoreBecauseAllStandBehind) {
    constexpr std::array<FormationPosData, 11> sevenDefenders = {
        {{3, 0}, {0, 2}, {2, 2}, {3, 2}, {4, 2}, {6, 2}, {1, 3}, {5, 3}, {2, 4}, {4, 4}, {3, 7}}};
    float most = 0;
    for (const FormationData::BuiltIn& known : FormationData::builtIns) {
        if (!known.IsWithdrawn()) most = std::max(most, Orders::of({}, known.slots).spaceBall);
    }
    EXPECT_LE(Orders::of({}, sevenDefenders).spaceBall, most);
}

} // namespace
