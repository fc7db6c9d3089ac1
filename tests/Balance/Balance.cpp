// How hard each fight is, for three players: one who stands still, a beginner, and one who dodges.
#include <cmath>
#include <iostream>

#include "Balance/Road.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace {

using StandIn::Fight;
using StandIn::Manner;
using StandIn::Outcome;

constexpr const char* kUsage =
    "usage: Balance [WORD] [--runs NUMBER] [--seed FIRST]     (WORD picks the fights whose names hold it)\n"
    "       Balance --still [...]     names the seeds with which one who stands still wins\n"
    "       Balance --list";

struct Runs {
  int count = 8;
  int firstSeed = 1;
};

struct Tally {
  // Wins or, in a mode without them, what a run achieves.
  std::string Result(const Fight& fight) const {
    return fight.unit.empty() ? Format("{0}/{1}", wins, runs) : Format("{0}", std::lround(score / runs));
  }

  int runs = 0;
  int wins = 0;
  double score = 0;
  int fights = 0;
  double seconds = 0;
  int lastFights = 0;
  double lastFightSeconds = 0;
};

Tally Measure(const Fight& fight, Manner manner, Runs runs) {
  Tally tally;
  for (; tally.runs < runs.count; ++tally.runs) {
    StandIn::Road road;
    road.Begin(fight.level, static_cast<uint64_t>(runs.firstSeed) + tally.runs);
    const Outcome outcome = fight.play(road, manner);
    tally.wins += outcome.isWon;
    tally.score += outcome.score;
    tally.fights += outcome.fights;
    tally.seconds += outcome.seconds;
    tally.lastFights += outcome.lastFightSeconds > 0;
    tally.lastFightSeconds += outcome.lastFightSeconds;
  }
  return tally;
}

// What no seed should do.
void PrintWinsStandingStill(const Fight& fight, Runs runs) {
  std::cout << fight.name << ":";
  for (int seed = runs.firstSeed; seed < runs.firstSeed + runs.count; ++seed) {
    if (Measure(fight, Manner::StandsStill, {.count = 1, .firstSeed = seed}).wins > 0) std::cout << " " << seed;
  }
  std::cout << std::endl;
}

std::string Average(double sum, int count) { return count > 0 ? Format("{0}", std::lround(sum / count)) : ""; }

void Print(const Fight& fight, Runs runs) {
  const Tally stands = Measure(fight, Manner::StandsStill, runs);
  const Tally beginner = Measure(fight, Manner::Learns, runs);
  const Tally dodges = Measure(fight, Manner::Dodges, runs);
  std::cout << Format("| {0} | {1} | {2} | {3} | {4} {5} | {6} | {7} |\n", fight.name, fight.level,
                      stands.Result(fight), beginner.Result(fight), dodges.Result(fight), fight.unit,
                      Average(dodges.seconds, dodges.fights), Average(dodges.lastFightSeconds, dodges.lastFights))
            << std::flush;
}

}  // namespace

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  std::string wanted;
  Runs runs;
  bool isStillOnly = false;
  for (int index = 1; index < argc; ++index) {
    const std::string_view word = argv[index];
    if (word == "--list") {
      for (const Fight& fight : StandIn::AllFights()) std::cout << fight.name << "\n";
      return 0;
    }
    if (word == "--still") {
      isStillOnly = true;
      continue;
    }
    const auto number = index + 1 < argc ? ParseNumber<int>(argv[index + 1]) : std::nullopt;
    if (number && *number > 0 && (word == "--runs" || word == "--seed")) {
      (word == "--runs" ? runs.count : runs.firstSeed) = *number;
      ++index;
    } else if (word.starts_with("-") || !wanted.empty()) {
      std::cerr << kUsage << "\n";
      return 2;
    } else {
      wanted = word;
    }
  }
  for (const Fight& fight : StandIn::AllFights()) {
    if (fight.name.find(wanted) == std::string::npos) continue;
    isStillOnly ? PrintWinsStandingStill(fight, runs) : Print(fight, runs);
  }
  return 0;
}
