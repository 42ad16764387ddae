// Things that take time, written in the order in which they happen:
//
//     Routine Celebrate(Toast toast) {     // parameters are copied, never references
//         toast.show();
//         co_await Seconds(2);
//         toast.hide();
//     }
//     Start(Celebrate(toast), screen.routines);
//
// A routine belongs to an owner and ends with it. It runs on the main thread except between ToWorker() and
// the next wait of any other kind. Without a window, time is virtual and waiting costs none.
#pragma once

#include <atomic>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace routine {

struct Run; // a started routine with everything that it awaits

enum class WaitFor { Frame, EndOfFrame, Time, Condition, Worker, Main };

struct Wait {
    WaitFor what;
    double seconds = 0;
    std::function<bool()> condition;

    bool await_ready() const noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        suspend(*waiting.promise().run, waiting);
    }
    void await_resume() const; // throws what the condition has thrown

    Run* run = nullptr;

  private:
    void suspend(Run& run, std::coroutine_handle<> waiting);
};

} // namespace routine

inline routine::Wait Seconds(double seconds) {
    return {routine::WaitFor::Time, seconds, {}};
}
inline routine::Wait NextFrame() {
    return {routine::WaitFor::Frame, 0, {}};
}
inline routine::Wait EndOfFrame() {
    return {routine::WaitFor::EndOfFrame, 0, {}};
}
// The condition looks at the routine's own variables by reference: g++ 12 destroys twice what it holds.
inline routine::Wait Until(std::function<bool()> condition) {
    return {routine::WaitFor::Condition, 0, std::move(condition)};
}
inline routine::Wait ToWorker() {
    return {routine::WaitFor::Worker, 0, {}};
}
inline routine::Wait ToMain() {
    return {routine::WaitFor::Main, 0, {}};
}

class [[nodiscard]] Routine {
  public:
    struct promise_type {
        routine::Run* run = nullptr;
        std::coroutine_handle<> awaiter;
        bool hasFailed = false;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        struct Finish {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> ended) noexcept;
            void await_resume() noexcept {}
        };
        Finish final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception(); // logged; whoever awaits the routine goes on, on the main thread
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

    // Awaiting a routine runs it to its end, and tells whether it got there. Keep the answer in a constant
    // before you ask: g++ 12 builds an `if (!co_await ...)` that crashes.
    bool await_ready() const noexcept { return handle.done(); }
    std::coroutine_handle<> await_suspend(Handle awaiter) {
        handle.promise().run = awaiter.promise().run;
        handle.promise().awaiter = awaiter;
        return handle;
    }
    bool await_resume() const noexcept { return !handle.promise().hasFailed; }

  private:
    friend struct routine::Run;
    explicit Routine(Handle handle) : handle(handle) {}
    Handle handle;
};

// Keep one as a member of whatever its routines belong to.
class RoutineOwner {
  public:
    RoutineOwner() = default;
    RoutineOwner(const RoutineOwner&) : RoutineOwner() {} // a copy owns none
    RoutineOwner& operator=(const RoutineOwner&) { return *this; }
    ~RoutineOwner() { StopAll(); }
    void StopAll();

  private:
    friend struct routine::Run;
    std::shared_ptr<std::atomic<bool>> alive = std::make_shared<std::atomic<bool>>(true);
};

// Runs up to the first wait at once; from the worker, it begins with the next frame. Without an owner the
// routine lives as long as the program.
void Start(Routine routine);
void Start(Routine routine, const RoutineOwner& owner);

// The frame loop. The window calls RunFrame for every frame; without one, RunUntilIdle does it all at once.
namespace Scheduler {
void RunFrame(double secondsPassed, const std::function<void()>& render = {});
bool IsFrameSpent(); // it has worked for some milliseconds: whoever has more to do lets the next one come
bool WaitForWork();  // a moment, while the worker or the network is busy; false when they aren't
void RunUntilIdle(); // in virtual time, until no routine is left or only conditions that never come true

// Exists while something outside is under way that routines wait for, such as a request over the network:
// virtual time stands still.
class RealWork {
  public:
    RealWork();
    ~RealWork();
    RealWork(const RealWork&) = delete;
    RealWork& operator=(const RealWork&) = delete;
};

double Time();                  // seconds since the start
void UseWorkerThread(bool use); // off: what belongs on the worker runs in place
bool IsMainThread();
void Finish(); // before the program ends: waits for the worker's step
} // namespace Scheduler
