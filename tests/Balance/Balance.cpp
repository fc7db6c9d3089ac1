// How long the road is and how hard its fights are, for roles that have walked it themselves.
#include <algorithm>
#include <cmath>
#include <iostream>

#include "Balance/Apart.h"
#include "Balance/Road.h"
#include "Balance/Walk.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "Support/TempFolder.h"

namespace {

using namespace StandIn;

constexpr const char* kUsage =
    "usage: Balance [WORD...] [--days NUMBER] [--runs NUMBER] [--seed FIRST] [--jobs NUMBER] [--ways 1 TO 3]\n"
    "               [--why] [--keep FOLDER [--from DAY]]\n"
    "       Each word picks the fights whose names hold it; \"none\" picks no fight.\n"
    "       --why tells what hindered each growth on the last day.\n"
    "       --keep holds on to the roles; --from walks again from that day on, with those of the folder.\n";

struct Options {
  std::vector<std::string> words;
  int days = 16;
  int runs = 4;
  int seed = 1;
  int jobs = 4;
  int ways = 2;
  int from = 1;
  std::string keep;
  bool tellsWhy = false;
};

constexpr std::pair<Spending, const char*> kWays[] = {{Spending::OnEverything, "spends on everything"},
                                                      {Spending::OnBasics, "only gear, pet, realm and arts"},
                                                      {Spending::WithPurse, "on everything, and pays a little"}};
constexpr Manner kManners[] = {Manner::StandsStill, Manner::Learns, Manner::Dodges};

template <class T>
std::string Packed(const T& value) {
  return Stored::Write(value).Dump();
}

template <class T>
std::vector<T> Unpacked(const std::vector<std::string>& texts) {
  std::vector<T> values(texts.size());
  for (size_t index = 0; index < texts.size(); ++index) {
    if (const auto json = JsonValue::Parse(texts[index])) Stored::Read(*json, values[index], UnknownKeys::Refuse);
  }
  return values;
}

// One of the roles, as one of the runs: its luck and its way of spending.
struct Run {
  int seed = 1;
  int way = 0;
  Walked walked;
  std::string Folder(const std::string& folder) const { return Format("{0}/{1}-{2}", folder, seed, way); }
};

std::vector<Run> WalkAll(const Options& options, const std::string& folder) {
  std::vector<Run> runs;
  for (int way = 0; way < options.ways; ++way) {
    for (int run = 0; run < options.runs; ++run) runs.push_back({options.seed + run, way, {}});
  }
  const auto walked = Unpacked<Walked>(WorkApart(std::ssize(runs), options.jobs, [&](int job) {
    const Run& run = runs[job];
    return Packed(Walk(run.seed, kWays[run.way].first, options.days, run.Folder(folder), options.from));
  }));
  for (size_t index = 0; index < runs.size(); ++index) runs[index].walked = walked[index];
  return runs;
}

std::string MiddleOf(std::vector<int64_t> values) {
  if (values.empty()) return "";
  std::ranges::sort(values);
  return ToText(values[values.size() / 2]);
}

const Meeting* MeetingOf(const Run& run, const std::string& fight) {
  return FindIn(run.walked.met, &Meeting::fight, fight);
}

std::string Listed(const Gains& gains) {
  std::string text;
  for (const auto& [name, count] : gains) text += (text.empty() ? "" : ", ") + name + " " + ToText(count);
  return text;
}

void PrintDays(const std::vector<Run>& runs, const Options& options) {
  for (int way = 0; way < options.ways; ++way) {
    std::cout << "\n"
              << kWays[way].second
              << "\n| Day | level | experience | power | diamonds | minutes | won | functions opened | raised |\n"
              << "|---|---|---|---|---|---|---|---|---|\n";
    const Run& first = *std::ranges::find(runs, way, &Run::way);
    for (int day = 0; day < options.days; ++day) {
      std::vector<int64_t> levels;
      std::vector<int64_t> powers;
      std::vector<int64_t> experiences;
      for (const Run& run : runs) {
        if (run.way != way || std::cmp_greater_equal(day, run.walked.days.size())) continue;
        levels.push_back(run.walked.days[day].level);
        powers.push_back(run.walked.days[day].power);
        experiences.push_back(run.walked.days[day].experience);
      }
      if (std::cmp_greater_equal(day, first.walked.days.size())) break;
      const WalkedDay& example = first.walked.days[day];
      std::cout << Format("| {0} | {1} | {2} | {3} | {4} | {5} | {6} | {7} | {8} |\n", day + 1, MiddleOf(levels),
                          MiddleOf(experiences), MiddleOf(powers), example.diamonds, example.minutes,
                          Join(example.won, ", "), Join(example.opened, " "), Listed(example.raised));
    }
    if (!options.tellsWhy || first.walked.days.empty()) continue;
    std::cout << "\nWhy nothing more was raised on the last day:\n";
    for (const auto& [name, reasons] : first.walked.days.back().refusals) {
      std::cout << Format("- {0}: {1}\n", name, Listed(reasons));
    }
  }
  std::cout << std::flush;
}

struct FightRun {
  std::vector<Outcome> outcomes;  // by manner
  STORED(FightRun, outcomes)
};

FightRun PlayAll(const Fight& fight, const Run& run, const std::string& folder) {
  const Meeting& met = *MeetingOf(run, fight.name);
  FightRun played;
  for (const Manner manner : kManners) {
    Road road;
    road.Load(run.Folder(folder) + "/" + fight.name, run.seed, met.time);
    played.outcomes.push_back(fight.play(road, manner));
  }
  return played;
}

std::string ResultOf(const Fight& fight, const std::vector<FightRun>& played, size_t manner) {
  double score = 0;
  int wins = 0;
  for (const FightRun& run : played) {
    score += run.outcomes[manner].score;
    wins += run.outcomes[manner].isWon;
  }
  if (fight.unit.empty()) return Format("{0}/{1}", wins, played.size());
  return ToText(std::lround(score / static_cast<double>(played.size())));
}

constexpr const char* kNoColumns = " | | | | | | |";

std::string ColumnsOf(const Fight& fight, const std::vector<const Run*>& met, std::vector<FightRun> played) {
  std::erase_if(played, [](const FightRun& run) { return run.outcomes.size() != std::size(kManners); });
  if (played.empty()) return kNoColumns;
  std::vector<int64_t> days, levels, powers, lastSeconds;
  for (const Run* run : met) {
    const Meeting& meeting = *MeetingOf(*run, fight.name);
    days.push_back(meeting.day);
    levels.push_back(meeting.level);
    powers.push_back(meeting.power);
  }
  for (const FightRun& run : played) {
    const double seconds = run.outcomes.back().lastFightSeconds;
    if (seconds > 0) lastSeconds.push_back(std::lround(seconds));
  }
  return Format(" {0} | {1} | {2} | {3} | {4} | {5} | {6} |", MiddleOf(days), MiddleOf(levels), MiddleOf(powers),
                ResultOf(fight, played, 0), ResultOf(fight, played, 1), ResultOf(fight, played, 2),
                MiddleOf(lastSeconds));
}

void PrintFights(const std::vector<Run>& runs, const Options& options, const std::string& folder) {
  std::vector<Fight> fights = AllFights();
  std::erase_if(fights, [&](const Fight& fight) {
    const auto isMeant = [&](const std::string& word) { return fight.name.find(word) != std::string::npos; };
    return !options.words.empty() && std::ranges::none_of(options.words, isMeant);
  });
  std::vector<std::pair<const Fight*, const Run*>> jobs;
  for (const Fight& fight : fights) {
    for (const Run& run : runs) {
      if (MeetingOf(run, fight.name) != nullptr) jobs.emplace_back(&fight, &run);
    }
  }
  const auto played = Unpacked<FightRun>(WorkApart(std::ssize(jobs), options.jobs, [&](int job) {
    return Packed(PlayAll(*jobs[job].first, *jobs[job].second, folder));
  }));

  std::string title;
  std::string columns;
  std::string line = "|---|";
  for (int way = 0; way < options.ways; ++way) {
    title += (way > 0 ? " / " : "") + std::string(kWays[way].second);
    columns += " day | level | power | still | beginner | dodges | last s |";
    line += "---|---|---|---|---|---|---|";
  }
  std::cout << Format("\n| {0} |{1}\n{2}\n", title, columns, line);
  for (const Fight& fight : fights) {
    std::cout << "| " << fight.name << " |";
    for (int way = 0; way < options.ways; ++way) {
      std::vector<const Run*> met;
      std::vector<FightRun> own;
      for (size_t job = 0; job < jobs.size(); ++job) {
        if (jobs[job].first != &fight || jobs[job].second->way != way) continue;
        met.push_back(jobs[job].second);
        own.push_back(played[job]);
      }
      std::cout << ColumnsOf(fight, met, own);
    }
    std::cout << "\n";
  }
}

std::optional<Options> Read(int argc, char** argv) {
  Options options;
  const std::map<std::string_view, int Options::*> numbers = {{"--days", &Options::days}, {"--runs", &Options::runs},
                                                              {"--seed", &Options::seed}, {"--jobs", &Options::jobs},
                                                              {"--ways", &Options::ways}, {"--from", &Options::from}};
  for (int index = 1; index < argc; ++index) {
    const std::string_view word = argv[index];
    if (word == "--why") {
      options.tellsWhy = true;
      continue;
    }
    if (word == "--keep" && index + 1 < argc) {
      options.keep = argv[++index];
      continue;
    }
    const auto number = numbers.find(word);
    if (number == numbers.end()) {
      if (word.starts_with("-")) return std::nullopt;
      options.words.emplace_back(word);
      continue;
    }
    const auto value = ++index < argc ? ParseNumber<int>(argv[index]) : std::nullopt;
    if (!value || *value <= 0) return std::nullopt;
    options.*number->second = *value;
  }
  if (options.ways > std::ssize(kWays) || (options.from > 1 && options.keep.empty())) return std::nullopt;
  return options;
}

}  // namespace

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  const std::optional<Options> options = Read(argc, argv);
  if (!options) {
    std::cerr << kUsage;
    return 2;
  }
  const TempFolder ownFolder;
  const std::string& folder = options->keep.empty() ? ownFolder.Path() : options->keep;
  const std::vector<Run> runs = WalkAll(*options, folder);
  PrintDays(runs, *options);
  PrintFights(runs, *options, folder);
  return 0;
}
