/*
 * Forks the process, lets the child do the work and watches it from the parent. The child sends
 * its output to a file in a temporary folder and counts its frames in shared memory. The parent
 * polls that count, the processor time and the memory, and asks for a stack by SIGUSR1 when a
 * limit is passed. The outcome is put together after the child has ended, so output from before a
 * crash is kept.
 */
#include "Support/startup/play/PlayApart.h"

#include <execinfo.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <csignal>
#include <fstream>
#include <iostream>
#include <thread>

#include "Engine/Io/Folders.h"
#include "QorProtoBase/Format.h"
#include "Support/TempFolder.h"

// Only a program that is built with a sanitizer has it. That tells of a crash by itself.
extern "C" __attribute__((weak)) void __sanitizer_set_death_callback(void (*callback)());

namespace TzGame {
namespace {

using namespace std::chrono_literals;

constexpr auto kLongestSilence = 120s;
constexpr auto kTimeForTheStack = 3s;

// Counted by the copy, and seen here.
using Frames = std::atomic<uint64_t>;

void PrintStackAndDie(int signal) {
  void* calls[64];
  ::backtrace_symbols_fd(calls, ::backtrace(calls, 64), STDOUT_FILENO);
  // With the default action restored, raising the signal again ends the copy by it, and Watch can
  // name its number. SIGUSR1 comes from Watch, which knows the fault already, so a plain exit will
  // do.
  std::signal(signal, SIG_DFL);
  signal == SIGUSR1 ? ::_exit(1) : static_cast<void>(std::raise(signal));
}

[[noreturn]] void Play(Playthrough& game, const std::function<void()>& work, const TempFolder& folder, Frames& frames) {
  const int log = ::open(folder.Path("output").c_str(), O_CREAT | O_WRONLY | O_APPEND | O_CLOEXEC, 0600);
  ::dup2(log, STDOUT_FILENO);
  ::dup2(log, STDERR_FILENO);
  void* call = nullptr;
  ::backtrace(&call, 1);  // loads what it needs while that is safe
  std::signal(SIGUSR1, PrintStackAndDie);
  if (__sanitizer_set_death_callback == nullptr) {
    for (const int signal : {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGBUS}) std::signal(signal, PrintStackAndDie);
  }
  Engine::Folders folders = Engine::Folders::Current();
  folders.persistentData = folder.Path("data");
  folders.temporaryCache = folder.Path("cache");
  Engine::Folders::Set(folders);
  game.afterEachFrame = [&frames] { ++frames; };
  int code = 0;
  try {
    work();
  } catch (const std::exception& error) {
    std::cout << error.what() << "\n";
    code = 1;
  }
  // _exit runs no destructors or exit handlers, which are the original process's business, and it
  // writes out no buffered text either, hence the flush.
  std::cout.flush();
  ::_exit(code);
}

double ProcessorSeconds(pid_t process) {
  clockid_t clock{};
  timespec time{};
  if (::clock_getcpuclockid(process, &clock) != 0 || ::clock_gettime(clock, &time) != 0) return 0;
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

size_t ResidentMegabytes(pid_t process) {
  size_t total = 0, resident = 0;
  std::ifstream(Format("/proc/{0}/statm", process)) >> total >> resident;
  // The file counts in pages: 25600 pages of 4096 bytes make 100 MB.
  return resident * static_cast<size_t>(::sysconf(_SC_PAGESIZE)) >> 20;
}

// The reason for its end, or empty after a good one.
std::string Watch(pid_t process, const Frames& frames, const PartLimits& limits) {
  uint64_t lastFrame = 0;
  // The copy's processor clock begins near 0 at the fork, so the time before its first counted
  // frame is limited too.
  double frameBegan = 0;
  auto lastSign = std::chrono::steady_clock::now();
  std::string fault;
  int status = 0;
  while (::waitpid(process, &status, WNOHANG) == 0) {
    std::this_thread::sleep_for(3ms);
    const auto now = std::chrono::steady_clock::now();
    const double processorSeconds = ProcessorSeconds(process);
    if (std::exchange(lastFrame, frames.load()) != lastFrame) {
      frameBegan = processorSeconds;
      lastSign = now;
    }
    if (!fault.empty()) {
      // The stack gets 3 seconds. A copy that hasn't ended by then is killed, or the loop would go
      // on waiting for it.
      if (now > lastSign + kTimeForTheStack) ::kill(process, SIGKILL);
      continue;
    }
    if (const size_t megabytes = ResidentMegabytes(process); megabytes > limits.megabytes) {
      fault = Format("it takes {0} MB", megabytes);
    } else if (processorSeconds > frameBegan + limits.frameSeconds || now > lastSign + kLongestSilence) {
      fault = "a frame does not end";
    }
    if (fault.empty()) continue;
    lastSign = now;
    ::kill(process, SIGUSR1);
  }
  if (!fault.empty()) return fault;
  if (WIFSIGNALED(status)) return Format("it dies of signal {0}", WTERMSIG(status));
  return WEXITSTATUS(status) == 0 ? "" : "it fails";
}

}  // namespace

PartOutcome PlayApart(Playthrough& game, const std::function<void()>& work, const PartLimits& limits) {
  const TempFolder folder;
  // Ordinary memory would be duplicated by the fork, and the parent would never see the count
  // rise.
  void* shared = ::mmap(nullptr, sizeof(Frames), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  Frames& frames = *new (shared) Frames(0);
  // Text still in the buffer would otherwise be copied by the fork and turn up in the part's
  // output as well.
  std::cout.flush();
  const pid_t process = ::fork();
  if (process == 0) Play(game, work, folder, frames);
  PartOutcome outcome = {.fault = process < 0 ? "it can't be begun" : Watch(process, frames, limits)};
  outcome.output = folder.Read("output");
  ::munmap(shared, sizeof(Frames));
  return outcome;
}

}  // namespace TzGame
