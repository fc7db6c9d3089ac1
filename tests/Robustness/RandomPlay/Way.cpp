/*
 * Remembers the newest steps in a bounded queue and prints them as a viewer command when the
 * process dies. The constructor hangs the object on a global pointer, because signal handlers and
 * the sanitizer's callback get no context of their own, so it must live as long as they can run.
 */
#include "Robustness/RandomPlay/Way.h"

#include <unistd.h>

#include <csignal>
#include <iostream>

#include "QorProtoBase/Format.h"

// Only a program that is built with a sanitizer has it.
extern "C" __attribute__((weak)) void __sanitizer_set_death_callback(void (*callback)());

namespace TzGame {
namespace {

constexpr size_t kMostSteps = 100;
constexpr unsigned kHangSeconds = 120;

const Way* g_way = nullptr;

void PrintWay() { std::cout << "The program dies on this way: " << g_way->AsCommand() << std::endl; }

void DieOf(int signal) {
  std::signal(signal, SIG_DFL);
  if (signal == SIGALRM) std::cout << "A step hangs.\n";
  PrintWay();
  std::raise(signal == SIGALRM ? SIGABRT : signal);
}

}  // namespace

Way::Way(std::string start) : m_start(std::move(start)) {
  g_way = this;
  std::signal(SIGALRM, DieOf);
  // A sanitizer reports crashes itself and then calls back, so only the alarm needs a handler
  // here.
  if (__sanitizer_set_death_callback != nullptr) {
    __sanitizer_set_death_callback(PrintWay);
    return;
  }
  for (const int signal : {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGBUS}) std::signal(signal, DieOf);
}

void Way::Add(const std::string& step) {
  m_steps.push_back(step);
  if (m_steps.size() > kMostSteps) m_steps.pop_front();
  // A new alarm replaces the last, so only 120 seconds without another step count as a hang.
  alarm(kHangSeconds);
}

std::string Way::AsCommand() const {
  std::string line;
  for (const std::string& step : m_steps) line += (line.empty() ? "" : "; ") + step;
  return Format("viewer --as {0} --play \"{1}\"", m_start, line);
}

}  // namespace TzGame
