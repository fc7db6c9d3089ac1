/*
 * Runs weighted jobs on a few background threads that share one queue, sorted by weight. The
 * threads take from its heavy end, while HelpWithLight lets a caller take from the light end and
 * do the job itself. One mutex guards the queue and the stop flag, and Do releases it while a job
 * runs.
 */
#include "Engine/Render/Crew.h"

#include <algorithm>
#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

#include "Engine/Io/Worker.h"
#include "Engine/Render/Plane.h"

namespace Engine::Crew {
namespace {

// One core is the game's own, and the small ones of a phone would not help much.
constexpr unsigned kMostThreads = 3;

// Never destroyed, since the threads use it until the program ends.
class Jobs {
 public:
  static Jobs& Instance() {
    static Jobs& jobs = *new Jobs;
    return jobs;
  }

  void Add(int weight, std::function<void()> work) {
    const std::lock_guard lock(m_mutex);
    m_waiting.emplace(weight, std::move(work));
    m_changed.notify_one();
  }

  bool DoLightest(int heaviestWeight) {
    std::unique_lock lock(m_mutex);
    if (m_waiting.empty() || m_waiting.begin()->first > heaviestWeight) return false;
    Do(m_waiting.begin(), lock);
    return true;
  }

 private:
  using Waiting = std::multimap<int, std::function<void()>>;

  Jobs() {
    // Eight cores give three threads; one core, or an unknown number reported as 0, still gives
    // one.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, kMostThreads + 1) - 1;
    for (unsigned i = 0; i < count; ++i) StartWorker([this] { Serve(); }, [this] { Stop(); });
  }

  void Serve() {
    std::unique_lock lock(m_mutex);
    for (;;) {
      if (m_waiting.empty()) PlaneMemory::Release();
      // The condition is tested before sleeping, so a job added while the threads were busy isn't
      // missed.
      m_changed.wait(lock, [this] { return m_isStopped || !m_waiting.empty(); });
      // Jobs that still wait are left undone.
      if (m_isStopped) return;
      Do(std::prev(m_waiting.end()), lock);
    }
  }

  // Expects the lock held and returns with it held. The job leaves the queue first, so no other
  // thread can take it.
  void Do(Waiting::iterator job, std::unique_lock<std::mutex>& lock) {
    std::function<void()> work = std::move(m_waiting.extract(job).mapped());
    lock.unlock();
    work();
    // Destroys what the job captured while the lock is still open, as a destructor that adds a job
    // would otherwise block forever.
    work = nullptr;
    lock.lock();
  }

  void Stop() {
    const std::lock_guard lock(m_mutex);
    m_isStopped = true;
    m_changed.notify_all();
  }

  std::mutex m_mutex;
  std::condition_variable m_changed;
  Waiting m_waiting;
  bool m_isStopped = false;
};

}  // namespace

void Add(int weight, std::function<void()> work) { Jobs::Instance().Add(weight, std::move(work)); }

bool HelpWithLight(int heaviestWeight) { return Jobs::Instance().DoLightest(heaviestWeight); }

}  // namespace Engine::Crew
