// Runs every chosen benchmark in a process of its own, as CTest does with the tests. Config managers read their tables
// once a process, so a second benchmark would measure with the rows of the first.
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <span>
#include <sstream>
#include <string>
#include <string_view>
#include <vector>

#include "QorProtoBase/Text.h"

namespace {

void SetOption(std::string option) {
  char program[] = "benchmark";
  char* words[] = {program, option.data()};
  int count = 2;
  benchmark::Initialize(&count, words);
}

// Those that the command line's filter matches.
std::vector<std::string> ChosenNames() {
  std::ostringstream names;
  benchmark::ConsoleReporter reporter;
  reporter.SetOutputStream(&names);
  SetOption("--benchmark_list_tests=true");
  benchmark::RunSpecifiedBenchmarks(&reporter);
  SetOption("--benchmark_list_tests=false");
  std::vector<std::string> lines = Split(names.str(), '\n');
  lines.pop_back();
  return lines;
}

bool RunAlone(const std::string& name) {
  const pid_t child = fork();
  if (child == 0) std::exit(benchmark::RunSpecifiedBenchmarks("^" + name + "$") == 1 ? 0 : 1);
  int status = 0;
  if (child > 0 && waitpid(child, &status, 0) == child && status == 0) return true;
  std::fprintf(stderr, "%s failed: %s\n", name.c_str(),
               WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "see above");
  return false;
}

}  // namespace

int main(int argc, char** argv) {
  const bool onlyLists = std::ranges::any_of(std::span(argv, static_cast<size_t>(argc)), [](std::string_view option) {
    return option.starts_with("--benchmark_list_tests") && !option.ends_with("=false");
  });
  benchmark::Initialize(&argc, argv);
  if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
  if (onlyLists) {
    benchmark::RunSpecifiedBenchmarks();
    return 0;
  }
  bool allRan = true;
  for (const std::string& name : ChosenNames()) allRan = RunAlone(name) && allRan;
  return allRan ? 0 : 1;
}
