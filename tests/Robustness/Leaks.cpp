// What stays behind: opens windows, plays stages and logs out, in rounds that are all the same. After each the program
// must hold what it held after the first; what has grown is printed, with the counts before and now, and each window
// that didn't open.
//
//   Leaks --seed 2 [--rounds 5]
#include <malloc.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <iostream>
#include <new>
#include <thread>

#include "Engine/Frame/RunningCounts.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Render/Gpu/Gpu.h"
#include "Engine/Render/TileCache.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Scene/World.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/app/events/ListenerCounts.h"
#include "QorGameLib/cache/XGoPoolMgr.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/LivingTargets.h"
#include "Robustness/Options.h"
#include "Robustness/SampleThirds.h"
#include "Support/startup/play/StagePlay.h"

// What the program itself holds, without what the graphics driver keeps for itself.
static std::atomic<size_t> allocatedBytes;

void* operator new(size_t size) {
  void* memory = std::malloc(size);
  if (memory == nullptr) throw std::bad_alloc();
  allocatedBytes += ::malloc_usable_size(memory);
  return memory;
}

// Under the address check this would not come from the one above.
void* operator new(size_t size, const std::nothrow_t&) noexcept {
  void* memory = std::malloc(size);
  allocatedBytes += ::malloc_usable_size(memory);
  return memory;
}

void operator delete(void* memory) noexcept {
  allocatedBytes -= ::malloc_usable_size(memory);
  std::free(memory);
}

void operator delete(void* memory, size_t) noexcept { operator delete(memory); }

using namespace Engine;
using namespace TzGame;

namespace {

using Counts = std::map<std::string, size_t>;

// Bundles and templates are let go so long after their last use.
constexpr double kCachesEndSeconds = 45;
constexpr const char* kKilobytes = "kB of memory";
constexpr const char* kLivingObjects = "object that may be referred to";

// These keep as many as have been seen at once: the pool of instances what the cache list names, the effects their
// holders, and the battle its damage numbers.
bool IsBoundedCache(const SceneObject& object) {
  return &object == XGoPoolMgr::Instance().GetRootTrans() || object.Name() == "EffectRoot" ||
         object.Name() == "DamageTip";
}

size_t CountTargets(const SceneObject& object) {
  size_t count = 1 + object.Components().size();
  for (const SceneObject* child : object.Children()) count += CountTargets(*child);
  return count;
}

// Answers how many objects that may be referred to it has left out.
size_t CountTree(const SceneObject& object, Counts& counts) {
  const size_t pooledEffects = object.Name() == "EffectRoot" ? object.Children().size() : 0;
  if (IsBoundedCache(object)) return CountTargets(object) + pooledEffects;
  ++counts["object " + object.Name()];
  for (const auto& component : object.Components()) ++counts["component " + std::string(component->Type().name)];
  size_t leftOut = 0;
  for (const SceneObject* child : object.Children()) leftOut += CountTree(*child, counts);
  return leftOut;
}

Counts CountAll() {
  Counts counts;
  size_t leftOut = 0;
  for (const SceneObject* root : World::Instance().sceneRoots) leftOut += CountTree(*root, counts);
  for (const std::string& source : GameTimerMgr::Instance().LiveSources()) ++counts["timer " + source];
  for (const auto& [event, listeners] : ListenerCounts()) counts["listener of " + std::string(event)] = listeners;
  // Templates stay in the cache for a while after their last use.
  for (const SceneObject* root : World::Instance().templateRoots) leftOut += CountTargets(*root);
  counts[kLivingObjects] = CountLivingTargets() - leftOut;
  counts[kKilobytes] = allocatedBytes >> 10;
  counts["tween"] = CountTweens();
  counts["delayed call"] = CountDelayedCalls();
  counts["routine"] = CountRoutines();
  counts["texture on the graphics card"] = Gpu::Current()->textures.Count();
  return counts;
}

// Seven of the twenty that the three seeds share.
void PlayStages(Playthrough& game, uint32_t seed) {
  using enum ResDef::LevelDifficultType;
  constexpr std::pair<int, ResDef::LevelDifficultType> kChapters[] = {
      {1, DifficultNormal}, {2, DifficultNormal}, {3, DifficultNormal}, {1, DifficultElite}, {2, DifficultElite}};
  constexpr uint32_t kStages = 7, kStagesOfAll = 5;
  for (uint32_t turn = seed * kStages; turn < (seed + 1) * kStages; ++turn) {
    const auto& [chapter, difficulty] = kChapters[turn % std::size(kChapters)];
    game.Start(Begin::Veteran);
    StagePlay::StartChapter(game, chapter, difficulty);
    StagePlay::JumpToStage(game, static_cast<int>(turn / std::size(kChapters) % kStagesOfAll));
    StagePlay::WinStage(game);
  }
}

// A battle waits for its stage while that is being painted, which only a drawn frame goes on with.
void Draw(WindowLoop& display) {
  do display.DrawFrame();
  while (Backdrop::isBeingPainted);
}

// What is painted aside is work in progress, of up to 40 MB.
void AwaitPainters() {
  size_t before = 0;
  do {
    before = allocatedBytes;
    std::this_thread::sleep_for(std::chrono::seconds(1));
  } while (allocatedBytes != before);
}

// Gives the number of windows that didn't open.
int PlayRound(Playthrough& game, WindowLoop& display, uint32_t seed) {
  constexpr size_t kWindowsPerDrawing = 4;
  size_t shown = 0;
  int faultCount = 0;
  for (const WindowSample* sample : ThirdFor(seed)) {
    try {
      sample->Show(game);
    } catch (const GameError& error) {
      std::cout << sample->name << ": " << error.what() << std::endl;
      ++faultCount;
    }
    if (++shown % kWindowsPerDrawing == 0) Draw(display);
  }
  PlayStages(game, seed);
  game.Start(Begin::Veteran);
  game.Wait(kCachesEndSeconds);
  TileCache::Instance().Clear();
  Draw(display);
  AwaitPainters();
  return faultCount;
}

size_t Allowance(const std::string& what, size_t atFirst) {
  if (what == kKilobytes) return atFirst / 2;  // pictures and models that are painted aside come and go
  // An instance that is made on its first use may be new in any round.
  return what == kLivingObjects ? 10 : 0;
}

bool Report(const Counts& first, const Counts& now) {
  bool hasGrown = false;
  for (const auto& [what, count] : now) {
    const auto before = first.find(what);
    const size_t atFirst = before == first.end() ? 0 : before->second;
    if (count <= atFirst + Allowance(what, atFirst)) continue;
    std::cout << "  " << what << ": " << atFirst << " -> " << count << "\n";
    hasGrown = true;
  }
  return hasGrown;
}

}  // namespace

int main(int count, char** arguments) {
  uint32_t seed = 1;
  int rounds = 2;
  ReadOptions(count, arguments, {{"--seed", &seed}, {"--rounds", &rounds}});
  WindowLoop display({.headless = true});
  Playthrough game;
  Counts first;
  int closedCount = 0;
  bool hasGrown = false;
  for (int round = 1; round <= rounds; ++round) {
    closedCount += PlayRound(game, display, seed);
    const Counts now = CountAll();
    std::cout << "round " << round << ": " << now.at(kKilobytes) << " " << kKilobytes << std::endl;
    if (round == 1) {
      first = now;
    } else {
      hasGrown = Report(first, now);
    }
  }
  return hasGrown || closedCount > 0 ? 1 : 0;
}
