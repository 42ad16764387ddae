#include "platform/Routine.h"

#include "platform/Log.h"

#include <algorithm>
#include <condition_variable>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

using routine::Run;
using routine::Wait;
using routine::WaitFor;

struct routine::Run {
    Run(Routine started, std::shared_ptr<bool> owner) : root(std::move(started)), owner(std::move(owner)) {
        root.handle.promise().run = this;
        next = root.handle;
    }

    Routine root;
    std::shared_ptr<bool> owner; // none: the program
    std::coroutine_handle<> next;
    WaitFor waitingFor = WaitFor::Main;
    double wakeTime = 0;
    std::function<bool()> condition;

    bool Done() const { return root.handle.done(); }
    bool Abandoned() const { return owner && !*owner; }
    static std::shared_ptr<bool> Alive(const RoutineOwner& owner) { return owner.alive; }
};

namespace {

using Runs = std::vector<std::unique_ptr<Run>>;

double now = 0;
Runs waiting; // on the main thread, in the order in which they began to wait

// One thread that takes runs and gives them back when they wait for anything but the worker.
class Worker {
  public:
    ~Worker() {
        {
            const std::scoped_lock lock(guard);
            ending = true;
        }
        wake.notify_one();
        if (thread.joinable()) thread.join();
    }
    void Take(std::unique_ptr<Run> run) {
        if (!thread.joinable()) thread = std::thread([this] { Work(); });
        {
            const std::scoped_lock lock(guard);
            queue.push_back(std::move(run));
            ++out;
        }
        wake.notify_one();
    }
    Runs GiveBack() {
        const std::scoped_lock lock(guard);
        out -= static_cast<int>(finished.size());
        return std::exchange(finished, {});
    }
    bool Busy() {
        const std::scoped_lock lock(guard);
        return out > 0;
    }

  private:
    void Work() {
        std::unique_lock lock(guard);
        while (true) {
            wake.wait(lock, [&] { return ending || !queue.empty(); });
            if (ending) return;
            std::unique_ptr<Run> run = std::move(queue.front());
            queue.erase(queue.begin());
            lock.unlock();
            do run->next.resume();
            while (!run->Done() && run->waitingFor == WaitFor::Worker);
            lock.lock();
            finished.push_back(std::move(run));
        }
    }

    std::mutex guard;
    std::condition_variable wake;
    Runs queue, finished;
    int out = 0;
    bool ending = false;
    std::thread thread;
};

bool useWorker = false;
const std::thread::id mainThread = std::this_thread::get_id();

Worker& TheWorker() {
    static Worker worker;
    return worker;
}

// Runs a routine until it has to wait.
void Resume(std::unique_ptr<Run> run) {
    do run->next.resume();
    while (!run->Done()
           && (run->waitingFor == WaitFor::Main || (run->waitingFor == WaitFor::Worker && !useWorker)));
    if (run->Done()) return;
    if (run->waitingFor == WaitFor::Worker) {
        TheWorker().Take(std::move(run));
    } else {
        waiting.push_back(std::move(run));
    }
}

bool IsDue(const Run& run, bool endOfFrame) {
    switch (run.waitingFor) {
    case WaitFor::EndOfFrame:
        return endOfFrame;
    case WaitFor::Time:
        return !endOfFrame && run.wakeTime <= now;
    case WaitFor::Condition:
        return !endOfFrame && run.condition();
    default:
        return !endOfFrame;
    }
}

void ResumeDue(bool endOfFrame) {
    Runs candidates = std::exchange(waiting, {});
    for (std::unique_ptr<Run>& run : candidates) {
        if (run->Abandoned()) continue;
        if (IsDue(*run, endOfFrame)) {
            Resume(std::move(run));
        } else {
            waiting.push_back(std::move(run));
        }
    }
}

void TakeBackFromWorker() {
    for (std::unique_ptr<Run>& run : TheWorker().GiveBack()) {
        if (!run->Done() && !run->Abandoned()) waiting.push_back(std::move(run));
    }
}

} // namespace

void Wait::suspend(Run& run, std::coroutine_handle<> waitingRoutine) {
    run.next = waitingRoutine;
    run.waitingFor = what;
    run.wakeTime = now + seconds;
    run.condition = std::move(condition);
}

void Routine::promise_type::unhandled_exception() {
    try {
        throw;
    } catch (const std::exception& error) {
        Debug::LogException("A routine ended", error);
    }
}

void RoutineOwner::StopAll() {
    *alive = false;
    alive = std::make_shared<bool>(true);
}

void Start(Routine routine) {
    Resume(std::make_unique<Run>(std::move(routine), nullptr));
}

void Start(Routine routine, const RoutineOwner& owner) {
    Resume(std::make_unique<Run>(std::move(routine), Run::Alive(owner)));
}

void Scheduler::RunFrame(double secondsPassed, const std::function<void()>& render) {
    now += secondsPassed;
    TakeBackFromWorker();
    ResumeDue(false);
    if (render) render();
    ResumeDue(true);
    Debug::DeliverErrors();
}

void Scheduler::RunUntilIdle() {
    constexpr int patience = 10'000; // frames without any progress
    for (int idle = 0; idle < patience && (!waiting.empty() || TheWorker().Busy());) {
        double next = now + 1.0 / 60;
        const bool onlyTime =
            std::ranges::all_of(waiting, [](const auto& run) { return run->waitingFor == WaitFor::Time; });
        if (onlyTime && !waiting.empty()) {
            next = (*std::ranges::min_element(waiting, {}, [](const auto& run) {
                       return run->wakeTime;
                   }))->wakeTime;
        }
        const bool onlyConditions = std::ranges::all_of(
            waiting, [](const auto& run) { return run->waitingFor == WaitFor::Condition; });
        idle = onlyConditions && !TheWorker().Busy() ? idle + 1 : 0;
        RunFrame(std::max(0.0, next - now));
    }
}

double Scheduler::Time() {
    return now;
}
void Scheduler::UseWorkerThread(bool use) {
    useWorker = use;
}
bool Scheduler::IsMainThread() {
    return std::this_thread::get_id() == mainThread;
}
