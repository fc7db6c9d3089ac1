// How long the road is and how hard its fights are, for roles that have walked it themselves: they take all that is
// free but adverts, and take part in each festival.
#include <algorithm>
#include <cmath>
#include <iostream>

#include "Balance/Apart.h"
#include "Balance/Road.h"
#include "Balance/Walk.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Text.h"
#include "Support/TempFolder.h"
#include "standin/PackedTables.h"

namespace {

using namespace StandIn;

constexpr const char* kUsage =
    "usage: Balance [WORD...] [--days NUMBER] [--runs NUMBER] [--seed FIRST] [--jobs NUMBER] [--ways 1 TO 3]\n"
    "               [--goods] [--why] [--keep FOLDER [--from DAY]]\n"
    "       Each word picks the fights whose names hold it; \"none\" picks no fight.\n"
    "       --goods tells what came of each good until the last day, and what the steps that are left still take.\n"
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
  bool tellsGoods = false;
};

// Run::way is an index into this list and --ways takes its first entries, so changing the order
// changes which roles are walked.
constexpr std::pair<Spending, const char*> kWays[] = {{Spending::OnEverything, "spends on everything"},
                                                      {Spending::OnBasics, "only gear, pet, realm and arts"},
                                                      {Spending::WithPurse, "on everything, and pays a little"}};
// FightRun keeps its outcomes in this order. ColumnsOf reads them by the numbers 0 to 2 for the
// columns still, beginner and dodges, and takes the last one for the seconds, so a change here
// needs one there and in the heading of PrintFights.
constexpr Manner kManners[] = {Manner::StandsStill, Manner::Learns, Manner::Dodges};

template <class T>
std::string Packed(const T& value) {
  return Stored::Write(value).Dump();
}

// Keeps one value for each text at the same index, so callers can match results with jobs by
// number. A text that does not parse leaves its value as it was made, which is how a failed job
// shows.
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
  // Seed 3 with way 1 in folder "kept" gives "kept/3-1". Seed and way together are unique among
  // the runs, so no two jobs get the same folder, and a later start with --from finds the same one
  // again.
  std::string Folder(const std::string& folder) const { return Format("{0}/{1}-{2}", folder, seed, way); }
};

// Lists the runs way by way, then walks each in a process of its own. With seed 1, 4 runs and 2
// ways, jobs 0 to 3 are seeds 1 to 4 of way 0, and job 5 is seed 2 of way 1.
std::vector<Run> WalkAll(const Options& options, const std::string& folder) {
  std::vector<Run> runs;
  for (int way = 0; way < options.ways; ++way) {
    for (int run = 0; run < options.runs; ++run) runs.push_back({options.seed + run, way, {}});
  }
  // Walk runs in the child, so nothing that it changes in memory reaches the parent. The figures
  // come back as packed text, and the fights are later loaded from the run's folder by PlayAll.
  const auto walked = Unpacked<Walked>(WorkApart(std::ssize(runs), options.jobs, [&](int job) {
    const Run& run = runs[job];
    return Packed(Walk(run.seed, kWays[run.way].first, options.days, run.Folder(folder), options.from));
  }));
  for (size_t index = 0; index < runs.size(); ++index) runs[index].walked = walked[index];
  return runs;
}

// Takes the upper of the two middle values where their number is even: 4, 1, 3, 2 are sorted to 1,
// 2, 3, 4, and index 4 / 2 gives 3. No values give an empty text, and so an empty cell.
std::string MiddleOf(std::vector<int64_t> values) {
  if (values.empty()) return "";
  std::ranges::sort(values);
  return ToText(values[values.size() / 2]);
}

// Null if the run has no meeting with that fight. PlayFights queues a job only where there is one,
// which is why PlayAll and ColumnsOf may dereference the answer unasked.
const Meeting* MeetingOf(const Run& run, const std::string& fight) {
  return FindIn(run.walked.met, &Meeting::fight, fight);
}

std::string Listed(const Gains& gains) {
  std::string text;
  for (const auto& [name, count] : gains) text += (text.empty() ? "" : ", ") + name + " " + ToText(count);
  return text;
}

// Looks at all roles that spend that way.
std::string MiddleOfDay(const std::vector<Run>& runs, int way, size_t day, auto WalkedDay::* figure) {
  std::vector<int64_t> values;
  for (const Run& run : runs) {
    if (run.way == way && day < run.walked.days.size()) values.push_back(run.walked.days[day].*figure);
  }
  return MiddleOf(std::move(values));
}

// Beside the middle figures stands what the first role has done.
void PrintDays(const std::vector<Run>& runs, int way, bool tellsWhy) {
  std::cout << "\n"
            << kWays[way].second
            << "\n| Day | level | experience | power | diamonds | minutes | won | functions opened | raised |\n"
            << "|---|---|---|---|---|---|---|---|---|\n";
  // The first run of this way sets the number of rows. There is one for each way, since Read
  // refuses fewer than one run. If it has no days, the table ends after its heading.
  const std::vector<WalkedDay>& days = std::ranges::find(runs, way, &Run::way)->walked.days;
  for (size_t day = 0; day < days.size(); ++day) {
    const WalkedDay& example = days[day];
    std::cout << Format("| {0} | {1} | {2} | {3} | {4} | {5} | {6} | {7} | {8} |\n", day + 1,
                        MiddleOfDay(runs, way, day, &WalkedDay::level),
                        MiddleOfDay(runs, way, day, &WalkedDay::experience),
                        MiddleOfDay(runs, way, day, &WalkedDay::power), example.diamonds, example.minutes,
                        Join(example.won, ", "), Join(example.opened, " "), Listed(example.raised));
  }
  if (!tellsWhy || days.empty()) return;
  std::cout << "\nWhy nothing more was raised on the last day:\n";
  for (const auto& [name, reasons] : days.back().refusals) {
    std::cout << Format("- {0}: {1}\n", name, Listed(reasons));
  }
}

std::string NameOf(uint32_t itemId) {
  if (const auto* card = Table<ResDef::CardConfig>().Find(itemId)) return card->CardName;
  const auto currencies = Table<ResDef::CurrencyTypeConfig>().Where(&ResDef::CurrencyTypeConfig::ItemId, itemId);
  return currencies.empty() ? Table<ResDef::GoodsConfig>().Get(itemId)->Name : currencies.front()->CurrencyName;
}

// What no step takes is left out: it is opened at once, exchanged, or spent on draws. Invitations are shown, since the
// cards that they bring are.
void PrintGoods(const std::vector<Run>& runs, int way) {
  struct Figures {
    std::vector<int64_t> came, used, melted, left, wanted;
  };
  std::map<uint32_t, Figures> goods;
  for (const Run& run : runs) {
    if (run.way != way || run.walked.days.empty()) continue;
    for (const auto& [itemId, wanted] : run.walked.wanted) {
      const Turnover turnover = ValueOr(run.walked.days.back().ledger, itemId, {});
      Figures& figures = goods[itemId];
      figures.came.push_back(turnover.came);
      figures.used.push_back(turnover.used);
      figures.melted.push_back(turnover.melted);
      figures.left.push_back(turnover.Left());
      figures.wanted.push_back(wanted);
    }
  }
  std::cout << "\n| Goods | came | used | melted | left | steps still take |\n|---|---|---|---|---|---|\n";
  for (const auto& [itemId, figures] : goods) {
    // MiddleOf gives text, hence the comparison with "0". A good whose middle figures are 30 used,
    // 0 left and 0 wanted is left out below unless it is a card or an invitation; with 5 left it
    // is shown.
    const bool isTaken = MiddleOf(figures.used) != "0" && MiddleOf(figures.left) != "0";
    const bool isInvitation =
        !Table<ResDef::TakeCardConfig>().Where(&ResDef::TakeCardConfig::CostItemID, itemId).empty();
    const bool isCard = Table<ResDef::CardConfig>().Find(itemId) != nullptr;
    if (!isTaken && !isInvitation && !isCard && MiddleOf(figures.wanted) == "0") continue;
    std::cout << Format("| {0} | {1} | {2} | {3} | {4} | {5} |\n", NameOf(itemId), MiddleOf(figures.came),
                        MiddleOf(figures.used), MiddleOf(figures.melted), MiddleOf(figures.left),
                        MiddleOf(figures.wanted));
  }
}

struct FightRun {
  std::vector<Outcome> outcomes;  // by manner
  STORED(FightRun, outcomes)
};

// Plays the fight once in each manner. Each gets a new Road, loaded from the same folder with the
// same seed and time, so that no manner starts from what another has left and the three can be
// compared.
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

// A fight without a unit is told as wins out of runs, such as "3/4"; one with a unit as its mean
// score, rounded, so that 10 and 13 give 12. ColumnsOf returns early when nothing was played,
// which keeps the division from meeting zero.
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

// Points into the fights and runs of PrintFights, so both lists must stay where they are while
// these live.
struct PlayedFight {
  const Fight* fight;
  const Run* run;
  FightRun played;
};

std::vector<PlayedFight> PlayFights(const std::vector<Fight>& fights, const std::vector<Run>& runs,
                                    const Options& options, const std::string& folder) {
  std::vector<PlayedFight> jobs;
  for (const Fight& fight : fights) {
    for (const Run& run : runs) {
      if (MeetingOf(run, fight.name) != nullptr) jobs.push_back({&fight, &run, {}});
    }
  }
  const auto played = Unpacked<FightRun>(WorkApart(std::ssize(jobs), options.jobs, [&](int job) {
    return Packed(PlayAll(*jobs[job].fight, *jobs[job].run, folder));
  }));
  // Goes by index, so it has to come before the failed jobs are erased and the rest move up.
  for (size_t job = 0; job < jobs.size(); ++job) jobs[job].played = played[job];
  // A job that failed has said so.
  std::erase_if(jobs, [](const PlayedFight& job) { return job.played.outcomes.size() != std::size(kManners); });
  return jobs;
}

std::string ColumnsOf(const Fight& fight, int way, const std::vector<PlayedFight>& all) {
  std::vector<int64_t> days, levels, powers, lastSeconds;
  std::vector<FightRun> played;
  for (const PlayedFight& each : all) {
    // Compares addresses, not names: fight must be an element of the very list that PlayFights was
    // given.
    if (each.fight != &fight || each.run->way != way) continue;
    played.push_back(each.played);
    const Meeting& met = *MeetingOf(*each.run, fight.name);
    days.push_back(met.day);
    levels.push_back(met.level);
    powers.push_back(met.power);
    const double seconds = each.played.outcomes.back().lastFightSeconds;
    if (seconds > 0) lastSeconds.push_back(std::lround(seconds));
  }
  // Seven empty cells, as many as PrintFights heads for each way.
  if (played.empty()) return " | | | | | | |";
  return Format(" {0} | {1} | {2} | {3} | {4} | {5} | {6} |", MiddleOf(days), MiddleOf(levels), MiddleOf(powers),
                ResultOf(fight, played, 0), ResultOf(fight, played, 1), ResultOf(fight, played, 2),
                MiddleOf(lastSeconds));
}

std::vector<Fight> FightsNamed(const std::vector<std::string>& words) {
  std::vector<Fight> fights = AllFights();
  std::erase_if(fights, [&](const Fight& fight) {
    const auto isIn = [&](const std::string& word) { return Contains(fight.name, word); };
    return !words.empty() && std::ranges::none_of(words, isIn);
  });
  return fights;
}

void PrintFights(const std::vector<Run>& runs, const Options& options, const std::string& folder) {
  const std::vector<Fight> fights = FightsNamed(options.words);
  const std::vector<PlayedFight> played = PlayFights(fights, runs, options, folder);
  std::vector<std::string> ways;
  std::string columns, line = "|---|";
  for (int way = 0; way < options.ways; ++way) {
    ways.emplace_back(kWays[way].second);
    columns += " day | level | power | still | beginner | dodges | last s |";
    line += "---|---|---|---|---|---|---|";
  }
  std::cout << Format("\n| {0} |{1}\n{2}\n", Join(ways, " / "), columns, line);
  for (const Fight& fight : fights) {
    std::cout << "| " << fight.name << " |";
    for (int way = 0; way < options.ways; ++way) std::cout << ColumnsOf(fight, way, played);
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
    if (word == "--goods") {
      options.tellsGoods = true;
      continue;
    }
    if (word == "--why") {
      options.tellsWhy = true;
      continue;
    }
    // As the last word, --keep has no folder: it falls through to the numbers, is not among them,
    // and is refused for its dash.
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
    // Steps on to the value, so the loop does not meet it again as a word.
    const auto value = ++index < argc ? ParseNumber<int>(argv[index]) : std::nullopt;
    if (!value || *value <= 0) return std::nullopt;
    options.*number->second = *value;
  }
  // WalkAll and PrintDays index kWays by way, so ways must not pass its end. Beginning after day 1
  // needs what an earlier start has left, which just a kept folder can hold.
  if (options.ways > std::ssize(kWays) || (options.from > 1 && options.keep.empty())) return std::nullopt;
  return options;
}

}  // namespace

int main(int argc, char** argv) {
  // Takes GoogleTest's own flags out of argv first; Read would refuse them as unknown.
  testing::InitGoogleTest(&argc, argv);
  const std::optional<Options> options = Read(argc, argv);
  if (!options) {
    std::cerr << kUsage;
    return 2;
  }
  UsePackedTables();
  // Has to outlive PrintFights, whose jobs load what the walks have left in the folder.
  const TempFolder ownFolder;
  const std::string& folder = options->keep.empty() ? ownFolder.Path() : options->keep;
  const std::vector<Run> runs = WalkAll(*options, folder);
  for (int way = 0; way < options->ways; ++way) {
    PrintDays(runs, way, options->tellsWhy);
    if (options->tellsGoods) PrintGoods(runs, way);
  }
  PrintFights(runs, *options, folder);
  return 0;
}
