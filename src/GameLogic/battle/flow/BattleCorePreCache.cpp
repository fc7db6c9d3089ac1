#include "GameLogic/battle/flow/BattleCorePreCache.h"

#include <chrono>
#include <span>

#include "BattleCore/kernel/start/BattleCacheHelper.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "Engine/Model/Model.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameProto/ResDef/BuffRows.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/ResDef/SoundBaseConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/Table.h"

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
      const auto* level = Table<ResDef::WuXueLevelUpConfig>().Find(move.m_id, move.m_level);
      if (level != nullptr) collector.CollectSkillMeta(level->SkillID);
    }
    collector.CollectPlayerMeta(player);
  }
  return needs;
}

void Preload(const std::string& path) {
  const Asset asset = DResources::LoadResourceAsset(path, AssetType::Any(), WhenMissing::Silent);
  if (const auto original = asset.As<SceneObject>()) Model::BakeAhead(*original);
}

std::vector<std::string> PathsOf(const BattleCacheMetaData& needs) {
  std::vector<std::string> paths = needs.m_templateList;
  using ResDef::SoundBaseConfig;
  for (const int32_t soundId : needs.m_soundList) {
    for (const auto* sound : Table<SoundBaseConfig>().Where(&SoundBaseConfig::SoundID, soundId)) {
      paths.emplace_back(sound->SoundName);
    }
  }
  for (const int32_t buffId : needs.m_buffList) {
    const auto* buff = Table<ResDef::BuffConfig>().Find(buffId);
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

// A little in each frame: the screen shows that the game is loading.
Routine PreloadAll(BattleCore::StartLevelParam startParam) {
  using Time = std::chrono::steady_clock;
  constexpr std::chrono::milliseconds kTimePerFrame(3);
  co_await NextFrame();
  const std::vector<std::string> paths = PathsOf(Collect(startParam));
  Time::time_point end;
  for (const std::string& path : paths) {
    if (Time::now() > end) {
      co_await NextFrame();
      end = Time::now() + kTimePerFrame;
    }
    Preload(path);
  }
}

}  // namespace

void StartCacheMap(const BattleCore::StartLevelParam& startParam) {
  static GameRoutine preloading;
  preloading.Stop();
  preloading = RoutineMgr::Instance().StartGlobalRoutine("StartCacheMap", PreloadAll(startParam));
}

}  // namespace TzGame::BattleCorePreCache
