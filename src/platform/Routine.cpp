#include "platform/Routine.h"

#include "platform/Log.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

using routine::Run;
using routine::Wait;
using routine::WaitFor;

struct routine::Run {
    Run(Routine started, std::shared_ptr<const std::atomic<bool>> owner)
        : root(std::move(started)), owner(std::move(owner)) {
        root.handle.promise().run = this;
        next = root.handle;
    }

    Routine root;
    std::shared_ptr<const std::atomic<bool>> owner; // none: the program
    std::coroutine_handle<> next;
    WaitFor waitingFor = WaitFor::Main;
    double wakeTime = 0;
    std::function<bool()> condition;
    std::exception_ptr failure; // of the condition

    bool IsAbandoned() const { return owner && !*owner; }
    bool IsOver() const { return root.handle.done() || IsAbandoned(); }
    static auto Alive(const RoutineOwner& owner) { return owner.alive; }
};

namespace {

using Runs = std::vector<std::unique_ptr<Run>>;

std::atomic<double> now = 0;
std::chrono::steady_clock::time_point frameBegan;
std::atomic<int> realWork = 0;

// Routines that wait on the main thread, in the order in which they began to wait, with gaps where one has
// gone on. Never destroyed: owners in other files may end after it.
Runs& Waiting() {
    static Runs& runs = *new Runs;
    return runs;
}

void MoveAbandoned(Runs& from, Runs& over) {
    for (std::unique_ptr<Run>& run : from) {
        if (run && run->IsAbandoned()) over.push_back(std::move(run));
    }
}

// One thread that takes runs and gives them back when they wait for anything but the worker.
class Worker {
  public:
    ~Worker() { End(); }
    void End() {
        {
            const std::scoped_lock lock(guard);
            ending = true;
        }
        changed.notify_all();
        if (thread.joinable()) thread.join();
        queue.clear();
        finished.clear();
    }
    void Take(std::unique_ptr<Run> run) {
        if (!thread.joinable()) thread = std::thread([this] { Work(); });
        {
            const std::scoped_lock lock(guard);
            queue.push_back(std::move(run));
        }
        changed.notify_all();
    }
    void GiveBack(std::unique_ptr<Run> run) {
        const std::scoped_lock lock(guard);
        finished.push_back(std::move(run));
    }
    Runs TakeBack() {
        const std::scoped_lock lock(guard);
        return std::exchange(finished, {});
    }
    // A step that has begun comes to its end first.
    void TakeAbandoned(Runs& over) {
        std::unique_lock lock(guard);
        changed.wait(lock, [&] { return !current || !current->IsAbandoned(); });
        MoveAbandoned(queue, over);
        MoveAbandoned(finished, over);
    }
    bool IsBusy() {
        const std::scoped_lock lock(guard);
        return current || !queue.empty() || !finished.empty();
    }

  private:
    void Work() {
        std::unique_lock lock(guard);
        while (true) {
            changed.wait(lock, [&] { return ending || !queue.empty(); });
            if (ending) return;
            std::unique_ptr<Run> run = std::move(queue.front());
            queue.erase(queue.begin());
            if (!run || run->IsOver()) continue;
            current = run.get();
            lock.unlock();
            do run->next.resume();
            while (!run->IsOver() && run->waitingFor == WaitFor::Worker);
            lock.lock();
            current = nullptr;
            finished.push_back(std::move(run));
            changed.notify_all();
        }
    }

    std::mutex guard;
    std::condition_variable changed;
    Runs queue, finished;
    const Run* current = nullptr;
    bool ending = false;
    std::thread thread;
};

bool useWorker = false;
bool actsAsWorker = false; // a step of the worker that runs in place
const std::thread::id mainThread = std::this_thread::get_id();

Worker& TheWorker() {
    static Worker worker;
    return worker;
}

// Runs a routine until it has to wait.
void Resume(std::unique_ptr<Run> run) {
    do {
        const bool before = std::exchange(actsAsWorker, run->waitingFor == WaitFor::Worker);
        run->next.resume();
        actsAsWorker = before;
        if (run->IsOver()) return;
    } while (run->waitingFor == WaitFor::Main || (run->waitingFor == WaitFor::Worker && !useWorker));
    if (run->waitingFor == WaitFor::Worker) {
        TheWorker().Take(std::move(run));
    } else {
        Waiting().push_back(std::move(run));
    }
}

bool Holds(Run& run) {
    try {
        return run.condition();
    } catch (...) {
        run.failure = std::current_exception(); // the routine meets it where it waits
        return true;
    }
}

bool IsDue(Run& run, bool endOfFrame) {
    switch (run.waitingFor) {
    case WaitFor::EndOfFrame:
        return endOfFrame;
    case WaitFor::Time:
        return !endOfFrame && run.wakeTime <= now;
    case WaitFor::Condition:
        return !endOfFrame && Holds(run);
    default:
        return !endOfFrame;
    }
}

void ResumeDue(bool endOfFrame) {
    Runs& waiting = Waiting();
    const std::size_t count = waiting.size(); // whoever begins to wait now is not due before the next time
    for (std::size_t i = 0; i < count; ++i) {
        if (waiting[i] && IsDue(*waiting[i], endOfFrame)) Resume(std::move(waiting[i]));
    }
    std::erase(waiting, nullptr);
}

void TakeBackFromWorker() {
    for (std::unique_ptr<Run>& run : TheWorker().TakeBack()) {
        if (run && !run->IsOver()) Waiting().push_back(std::move(run));
    }
}

void Begin(std::unique_ptr<Run> run) {
    if (Scheduler::IsMainThread()) {
        Resume(std::move(run));
    } else {
        TheWorker().GiveBack(std::move(run));
    }
}

} // namespace

void Wait::suspend(Run& waitingRun, std::coroutine_handle<> waitingRoutine) {
    run = &waitingRun;
    run->next = waitingRoutine;
    run->waitingFor = what;
    run->wakeTime = now + seconds;
    run->condition = std::move(condition);
}

void Wait::await_resume() const {
    if (run->failure) std::rethrow_exception(std::exchange(run->failure, {}));
}

std::coroutine_handle<>
Routine::promise_type::Finish::await_suspend(std::coroutine_handle<promise_type> ended) noexcept {
    const promise_type& promise = ended.promise();
    if (!promise.awaiter) return std::noop_coroutine();
    if (!promise.hasFailed || Scheduler::IsMainThread()) return promise.awaiter;
    promise.run->next = promise.awaiter; // the way back to the main thread was not reached
    promise.run->waitingFor = WaitFor::Main;
    return std::noop_coroutine();
}

void Routine::promise_type::unhandled_exception() {
    hasFailed = true;
    try {
        throw;
    } catch (const std::exception& error) {
        Debug::LogException("A routine ended", error);
    } catch (...) {
        Debug::LogError("A routine ended with an unknown error");
    }
}

void RoutineOwner::StopAll() {
    *alive = false;
    alive = std::make_shared<std::atomic<bool>>(true);
    if (!Scheduler::IsMainThread()) return; // its routines go when they would be due
    Runs over;
    MoveAbandoned(Waiting(), over);
    TheWorker().TakeAbandoned(over);
}

void Start(Routine routine) {
    Begin(std::make_unique<Run>(std::move(routine), nullptr));
}

void Start(Routine routine, const RoutineOwner& owner) {
    Begin(std::make_unique<Run>(std::move(routine), Run::Alive(owner)));
}

void Scheduler::RunFrame(double secondsPassed, const std::function<void()>& render) {
    now = now + secondsPassed;
    frameBegan = std::chrono::steady_clock::now();
    TakeBackFromWorker();
    ResumeDue(false);
    if (render) render();
    ResumeDue(true);
    Debug::DeliverErrors();
}

bool Scheduler::IsFrameSpent() {
    return std::chrono::steady_clock::now() - frameBegan > std::chrono::milliseconds(4);
}

bool Scheduler::WaitForWork() {
    const bool isBusy = realWork > 0 || TheWorker().IsBusy();
    if (isBusy) std::this_thread::sleep_for(std::chrono::microseconds(100));
    return isBusy;
}

void Scheduler::RunUntilIdle() {
    constexpr int patience = 10'000; // frames in which nobody but conditions waits
    Runs& waiting = Waiting();
    const auto allWaitFor = [&](WaitFor what) {
        return std::ranges::all_of(waiting, [&](const auto& run) { return run->waitingFor == what; });
    };
    for (int idle = 0; idle < patience;) {
        std::erase(waiting, nullptr);
        const bool isBusy = WaitForWork();
        if (waiting.empty() && !isBusy) return;
        if (isBusy) {
            RunFrame(0);
            continue;
        }
        double seconds = 1.0 / 60;
        if (allWaitFor(WaitFor::Time)) { // straight to the first
            const auto earlier = [](const auto& a, const auto& b) { return a->wakeTime < b->wakeTime; };
            seconds = (*std::ranges::min_element(waiting, earlier))->wakeTime - now;
        }
        idle = allWaitFor(WaitFor::Condition) ? idle + 1 : 0;
        RunFrame(std::max(0.0, seconds));
    }
}

double Scheduler::Time() {
    return now;
}
void Scheduler::UseWorkerThread(bool use) {
    useWorker = use;
}
bool Scheduler::IsMainThread() {
    return std::this_thread::get_id() == mainThread && !actsAsWorker;
}

Scheduler::RealWork::RealWork() {
    ++realWork;
}
Scheduler::RealWork::~RealWork() {
    --realWork;
}
void Scheduler::Finish() {
    TheWorker().End();
}
