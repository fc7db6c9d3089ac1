/*
 * Loads what a battle will need ahead of its use, spread over several frames. Collect() gathers
 * ids and paths from the start parameters, PathsOf() resolves them through the config tables, and
 * PreloadEach() loads the results one by one. For a stage, FirstSights() supplies the main window,
 * background and obstacles, which are loaded before the rest. Both entry points share one running
 * routine, so a new start stops the one before it.
 */
#include "GameLogic/battle/flow/BattleCorePreCache.h"

#include <chrono>
#include <span>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/kernel/start/BattleCacheHelper.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/LevelData.h"
#include "Engine/Model/Model.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/ui/UIWindowBase.h"
#include "GameProto/ResDef/BuffRows.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/ResDef/SoundBaseConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame::BattleCorePreCache {
namespace {

using BattleCore::BattleCacheMetaData;

BattleCacheMetaData Collect(const BattleCore::StartLevelParam& startParam) {
  BattleCacheMetaData needs;
  BattleCore::BattleCacheHelper collector(needs);
  collector.CollectMonsterMeta(startParam.m_mapID);
  // In PvP any move that a player knows may be picked up.
  const bool isPvp = startParam.LevelType == BattleCore::LevelLogicType::PVPLevelType;
  for (const BattleCore::PlayerCreateParam& player : startParam.m_playerCreateParam) {
    collector.CollectPlayerWeaponMeta(player.weaponID);
    using Moves = std::span<const BattleCore::ZhaoShiEntry>;
    for (const BattleCore::ZhaoShiEntry& move : isPvp ? Moves(player.m_allZhaoShiList) : Moves(player.m_zhaoShiList)) {
      // The row for this id and level names the skill, so the same move can need another skill at
      // another level. A pair without a row is skipped.
      const auto* level = Table<ResDef::WuXueLevelUpConfig>().Find(move.m_id, move.m_level);
      if (level != nullptr) collector.CollectSkillMeta(level->SkillID);
    }
    collector.CollectPlayerMeta(player);
  }
  return needs;
}

void Preload(const std::string& path) {
  const Asset asset = DResources::LoadResourceAsset(path, AssetType::Any(), WhenMissing::Silent);
  // Only scene objects are baked; for other assets, such as sounds, loading is all that happens.
  if (const auto original = asset.As<SceneObject>()) Model::BakeAhead(*original);
}

std::vector<std::string> PathsOf(const BattleCacheMetaData& needs) {
  std::vector<std::string> paths = needs.m_templateList;
  using ResDef::SoundBaseConfig;
  for (const int32_t soundId : needs.m_soundList) {
    // One sound id can have several rows, and the file of each is wanted.
    for (const auto* sound : Table<SoundBaseConfig>().Where(&SoundBaseConfig::SoundID, soundId)) {
      paths.emplace_back(sound->SoundName);
    }
  }
  for (const int32_t buffId : needs.m_buffList) {
    const auto* buff = Table<ResDef::BuffConfig>().Find(buffId);
    // A buff reaches its effects through a second table. If either row is missing, the buff adds
    // nothing.
    const auto* visual = buff ? Table<ResDef::BuffVisualConfig>().Find(buff->BuffVisualID) : nullptr;
    if (visual == nullptr) continue;
    for (const ResDef::BuffEffectDef& effect : visual->Effect) paths.emplace_back(effect.Effect);
    paths.emplace_back(visual->EndEffect.Effect);
  }
  for (const uint32_t modelId : needs.m_modelIdList) {
    const auto* model = Table<ResDef::ModelConfig>().Find(modelId);
    if (model != nullptr) paths.insert(paths.end(), {model->ModelFile, model->HitEffect, model->StepVisualEffect});
  }
  std::erase(paths, "");
  return paths;
}

std::vector<std::string> FirstSights(uint32_t mapId, int mapResIdx) {
  std::vector<std::string> paths = {UIResourcePath("BattleMainUI")};
  const ResDef::MapConfig* map = LevelCfgMgr::Instance().GetMapCfg(mapId);
  // Where chance will choose the look, nothing is known yet.
  const auto look = static_cast<size_t>(mapResIdx - 1);
  // mapResIdx counts from 1, so 1 means look 0. A value of 0 wraps round to the largest size_t and
  // fails this test, which leaves only the main window to load.
  if (map == nullptr || look >= std::size(map->BackgroundPath)) return paths;
  paths.emplace_back(map->BackgroundPath[look]);
  const auto layout = BattleCore::BattleContext::Driver().LoadLevelData(map->LevelCfgPath);
  if (!layout) return paths;
  for (const BattleCore::ObstacleData& obstacle : layout->m_Obstacles) {
    const ResDef::MapItemCfg* item = MonsterCfgMgr::Instance().GetMapItemCfg(obstacle.m_Id);
    // Several obstacles may use the same item, whose path is then listed once.
    if (item != nullptr) AppendOnce(paths, std::string(item->ResPath[look]));
  }
  return paths;
}

// A little in each frame: the screen shows that the game is loading.
Routine PreloadEach(std::vector<std::string> paths) {
  using Time = std::chrono::steady_clock;
  constexpr std::chrono::milliseconds kTimePerFrame(3);
  // Begins at the clock's epoch, so the first test below finds the time used up and the first load
  // waits for a fresh frame.
  Time::time_point end;
  for (const std::string& path : paths) {
    // The time is tested between loads, not during one. With loads of 2 ms each, two fit in a
    // frame: the test passes at 0 and 2 ms and yields at 4 ms. A single load of 20 ms still holds
    // up its frame for all of that time.
    if (Time::now() > end) {
      co_await NextFrame();
      end = Time::now() + kTimePerFrame;
    }
    Preload(path);
  }
}

// Takes the parameters by value, because the routine goes on after the caller has returned and a
// reference could dangle. The wait comes first, so that collecting does not add to the work of the
// frame that starts the battle.
Routine PreloadAll(BattleCore::StartLevelParam startParam) {
  co_await NextFrame();
  co_await PreloadEach(PathsOf(Collect(startParam)));
}

Routine PreloadStage(BattleCore::StartLevelParam startParam, int mapResIdx) {
  co_await NextFrame();
  co_await PreloadEach(FirstSights(startParam.m_mapID, mapResIdx));
  // Paths already loaded as first sights may come up again here; the two lists are not compared.
  co_await PreloadAll(startParam);
}

void Start(Routine routine) {
  static GameRoutine preloading;
  // The static handle outlives each call, which is how an earlier preload can be found and
  // stopped. Without this, two of them would run side by side, each with its own 3 ms per frame.
  preloading.Stop();
  preloading = RoutineMgr::Instance().StartGlobalRoutine("StartCacheMap", std::move(routine));
}

}  // namespace

void StartCacheMap(const BattleCore::StartLevelParam& startParam) { Start(PreloadAll(startParam)); }

// Use this one when the look of the map matters from the start; StartCacheMap() does not load the
// background or the main window by itself.
void StartCacheStage(const BattleCore::StartLevelParam& startParam, int mapResIdx) {
  Start(PreloadStage(startParam, mapResIdx));
}

}  // namespace TzGame::BattleCorePreCache
