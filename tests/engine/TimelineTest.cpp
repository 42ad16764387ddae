// The queue of events, and histories that are read back.
#include "BareMatch.h"

namespace {

struct Sleeper : cPerson {
    using cPerson::cPerson;
    std::vector<float> woken;
    void update(float time, const cPersonEvent&) override { woken.push_back(time); }
};

std::string order(MatchWorld& match, std::vector<std::pair<float, int>> events) {
    std::vector<std::unique_ptr<Sleeper>> sleepers;
    for (auto [time, who] : events) {
        sleepers.push_back(std::make_unique<Sleeper>(match));
        match.updater.add(time, cEvent::PERSON, sleepers.back().get());
    }
    std::string names;
    while (match.updater.updateOne(100) != cEvent::NONE) {
        for (std::size_t i = 0; i < events.size(); ++i) {
            if (!sleepers[i]->woken.empty()) names += std::to_string(events[i].second);
            sleepers[i]->woken.clear();
        }
    }
    return names;
}

} // namespace

TEST(Events, RunInTheOrderOfTheirTime) {
    BareMatch match;
    EXPECT_EQ(order(match, {{5, 1}, {3, 2}, {3, 3}}), "321"); // who is due next is overtaken
    EXPECT_EQ(order(match, {{5, 1}, {3, 2}, {1, 3}, {3, 4}}), "3241");
}

TEST(Events, AMatchAsksForItsNextState) {
    BareMatch match;
    EXPECT_EQ(match.updater.nextEventTime(), std::numeric_limits<float>::infinity());
    match.updater.add(3, cEvent::MATCH);
    EXPECT_EQ(match.updater.updateOne(2.9f), cEvent::NONE);
    match.nextStateTime = 3;
    EXPECT_EQ(match.updater.updateOne(3), cEvent::MATCH);
    EXPECT_EQ(match.states, 1);
    EXPECT_EQ(match.updater.nextEventTime(), 4);
}

TEST(Events, ARollbackBringsBackWhatWasPending) {
    BareMatch match;
    Sleeper a(match), b(match);
    match.updater.add(2, cEvent::PERSON, &a);
    match.updater.add(6, cEvent::PERSON, &b);
    match.updater.updateOne(2);
    match.updater.updateOne(6); // the clock shows 6
    match.updater.add(9, cEvent::PERSON, &a);
    EXPECT_EQ(match.updater.rollback(4), 1);
    EXPECT_EQ(match.updater.nextEventTime(), 6);

    match.updater.add(7, cEvent::MATCH);
    EXPECT_FALSE(match.updater.removeType(cEvent::PERSON, &a));
    EXPECT_TRUE(match.updater.removeType(cEvent::PERSON, &b));
    EXPECT_EQ(match.updater.nextEventTime(), 7);
}

TEST(History, IsReadBackAndCut) {
    EngineClock clock{5};
    cMatchList<cIndySection> list(clock, {{0}, indyTypes::NONE});
    list.add({{10}, indyTypes::SLIDING});
    list.add({{20}, indyTypes::FALLING});
    EXPECT_EQ(list.getSection(4.99f).type, indyTypes::NONE);
    EXPECT_EQ(list.getSection(5).type, indyTypes::SLIDING);
    EXPECT_EQ(list.getSection(-10).type, indyTypes::NONE);
    list.chopEnd(5.5f);
    EXPECT_EQ(list.last().type, indyTypes::SLIDING);
    list.chopEnd(-100);
    EXPECT_EQ(list.last().type, indyTypes::NONE);
}

TEST(Matches, SideBySideShareNothing) {
    BareMatch one, other;
    cPerson runner(one), waiter(other);
    one.updater.add(3, cEvent::PERSON, &runner);
    one.updater.updateOne(3);
    EXPECT_EQ(one.simTime, 3);
    EXPECT_EQ(other.simTime, 0);
    EXPECT_EQ(waiter.collisionInfo.index, 0);
    EXPECT_EQ(other.persons.size(), 1u);
}
