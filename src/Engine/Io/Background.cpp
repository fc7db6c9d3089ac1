/*
 * Hands jobs to one worker through a locked queue and sends their completions back through
 * MainQueue. Run either pushes a job or, once RunInline has set a function, performs it on the
 * spot; both ways end in Job::Finish, so `done` is posted and not called directly.
 */
#include "Engine/Io/Background.h"

#include <condition_variable>
#include <deque>
#include <mutex>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Io/Worker.h"

namespace Engine::Background {
namespace {

struct Job {
  Work work;
  std::function<void()> done;

  // The work's captures go first, so that the main thread is the last to hold what the two share.
  void Finish() {
    work = nullptr;
    MainQueue::Post(std::move(done));
  }
};

class JobQueue {
 public:
  static JobQueue& Instance() {
    // Never destroyed, so the mutex and the jobs stay valid for a worker that still runs while the
    // program's statics are torn down.
    static JobQueue& queue = *new JobQueue;
    return queue;
  }

  void Push(Job job) {
    const std::lock_guard lock(m_mutex);
    m_jobs.push_back(std::move(job));
    m_changed.notify_one();
  }

 private:
  JobQueue() {
    StartWorker([this] { Serve(); }, [this] { Stop(); });
  }

  void Serve() {
    for (;;) {
      std::unique_lock lock(m_mutex);
      m_changed.wait(lock, [this] { return m_stopped || !m_jobs.empty(); });
      // Stopping wins over waiting jobs: they are neither run nor completed.
      if (m_stopped) return;
      Job job = std::move(m_jobs.front());
      m_jobs.pop_front();
      // Released during the work, or Push would block its caller for the length of a file read.
      lock.unlock();
      job.work();
      job.Finish();
    }
  }

  void Stop() {
    const std::lock_guard lock(m_mutex);
    m_stopped = true;
    m_changed.notify_one();
  }

  std::mutex m_mutex;
  std::condition_variable m_changed;
  std::deque<Job> m_jobs;
  bool m_stopped = false;
};

std::function<void(const Work&)> performInline;

}  // namespace

void Run(Work work, std::function<void()> done) {
  Job job{std::move(work), std::move(done)};
  if (performInline) {
    performInline(job.work);
    job.Finish();
  } else {
    JobQueue::Instance().Push(std::move(job));
  }
}

void RunInline(std::function<void(const Work&)> perform) { performInline = std::move(perform); }

}  // namespace Engine::Background
