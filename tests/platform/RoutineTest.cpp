#include "platform/Routine.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <memory>
#include <stdexcept>
#include <string>
#include <thread>

namespace {

std::string story;

Routine Inner(std::string name) {
    story += name + "(";
    co_await Seconds(1);
    story += ")";
}

Routine Outer() {
    co_await Inner("a");
    co_await NextFrame();
    co_await Inner("b");
}

Routine Fails() {
    co_await Seconds(1);
    throw std::runtime_error("on purpose");
}

Routine SeesTheEnd() {
    co_await Fails();
    story += "went on";
}

Routine FailsAtWork() {
    co_await ToWorker();
    throw std::runtime_error("on purpose");
}

Routine HearsOfTheFailure() {
    story += co_await Inner("a") ? " well" : " badly";
    story += co_await FailsAtWork() ? " well" : " badly";
    story += Scheduler::IsMainThread() ? " at home" : " abroad";
}

Routine Travels(std::thread::id& worker, bool& finished) {
    co_await ToWorker();
    worker = std::this_thread::get_id();
    co_await ToMain();
    finished = Scheduler::IsMainThread();
}

} // namespace

TEST(Routine, WaitsInVirtualTimeInTheOrderWritten) {
    story.clear();
    const double start = Scheduler::Time();
    Start(Outer());
    EXPECT_EQ(story, "a(");
    Scheduler::RunUntilIdle();
    EXPECT_EQ(story, "a()b()");
    EXPECT_NEAR(Scheduler::Time() - start, 2, 0.05);
}

TEST(Routine, EndsWithItsOwner) {
    story.clear();
    {
        RoutineOwner owner;
        Start(Inner("a"), owner);
    }
    Scheduler::RunUntilIdle();
    EXPECT_EQ(story, "a(");
}

TEST(Routine, AnErrorEndsOnlyTheRoutineThatMadeIt) {
    story.clear();
    Start(SeesTheEnd());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(story, "went on");
}

TEST(Routine, WaitsForAConditionAndForTheEndOfTheFrame) {
    bool ready = false;
    std::string order;
    Start([](bool& ready, std::string& order) -> Routine {
        co_await Until([&] { return ready; });
        order += "condition ";
        co_await EndOfFrame();
        order += "end";
    }(ready, order));
    Scheduler::RunFrame(0.1);
    EXPECT_EQ(order, "");
    ready = true;
    Scheduler::RunFrame(0.1, [&] { order += "render "; });
    EXPECT_EQ(order, "condition render end");
}

TEST(Routine, TravelsToTheWorkerAndBack) {
    Scheduler::UseWorkerThread(true);
    std::thread::id worker;
    bool finished = false;
    Start(Travels(worker, finished));
    Scheduler::RunUntilIdle();
    Scheduler::UseWorkerThread(false);
    EXPECT_TRUE(finished);
    EXPECT_NE(worker, std::this_thread::get_id());
}

TEST(Routine, GoesOnAtHomeWhenItsHelperFailsAtWork) {
    story.clear();
    Scheduler::UseWorkerThread(true);
    Start(HearsOfTheFailure());
    Scheduler::RunUntilIdle();
    Scheduler::UseWorkerThread(false);
    EXPECT_EQ(story, "a() well badly at home");
}

TEST(Routine, IsGoneAtOnceWithItsOwner) {
    auto held = std::make_shared<int>();
    const std::weak_ptr<int> seen = held;
    RoutineOwner owner;
    Start([](std::shared_ptr<int>) -> Routine { co_await Seconds(1); }(std::move(held)), owner);
    EXPECT_FALSE(seen.expired());
    owner.StopAll();
    EXPECT_TRUE(seen.expired());
}

TEST(Routine, ItsOwnerWaitsForAStepOnTheWorker) {
    Scheduler::UseWorkerThread(true);
    std::atomic<bool> begun = false, ended = false;
    {
        RoutineOwner owner;
        Start(
            [](std::atomic<bool>& begun, std::atomic<bool>& ended) -> Routine {
                co_await ToWorker();
                begun = true;
                std::this_thread::sleep_for(std::chrono::milliseconds(20));
                ended = true;
                co_await ToMain();
                ADD_FAILURE() << "went on without its owner";
            }(begun, ended),
            owner);
        while (!begun) std::this_thread::yield();
    }
    EXPECT_TRUE(ended);
    Scheduler::RunUntilIdle();
    Scheduler::UseWorkerThread(false);
}

TEST(Routine, StartedFromTheWorkerRunsOnTheMainThread) {
    Scheduler::UseWorkerThread(true);
    int onMain = 0;
    Start([](int& onMain) -> Routine {
        co_await ToWorker();
        for (int i = 0; i < 100; ++i) {
            Start([](int& onMain) -> Routine {
                onMain += Scheduler::IsMainThread();
                co_return;
            }(onMain));
        }
    }(onMain));
    Scheduler::RunUntilIdle();
    Scheduler::UseWorkerThread(false);
    EXPECT_EQ(onMain, 100);
}

TEST(Routine, MeetsWhatItsConditionThrows) {
    std::string met;
    Start([](std::string& met) -> Routine {
        try {
            co_await Until([]() -> bool { throw std::runtime_error("no such player"); });
        } catch (const std::exception& error) {
            met = error.what();
        }
    }(met));
    Scheduler::RunUntilIdle();
    EXPECT_EQ(met, "no such player");
}
