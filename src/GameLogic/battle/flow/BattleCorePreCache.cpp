#include "GameLogic/battle/flow/BattleCorePreCache.h"

#include <span>

#include "BattleCore/kernel/start/BattleCacheHelper.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "Engine/Model/Model.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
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
  if (path.empty()) return;
  const Asset asset = DResources::LoadResourceAsset(path, AssetType::Any(), WhenMissing::Silent);
  if (const auto original = asset.As<SceneObject>()) Model::BakeAhead(*original);
}

void PreloadSound(int32_t soundId) {
  using ResDef::SoundBaseConfig;
  for (const auto* sound : Table<SoundBaseConfig>().Where(&SoundBaseConfig::SoundID, soundId))
    Preload(sound->SoundName);
}

void PreloadBuff(int32_t buffId) {
  const auto* buff = Table<ResDef::BuffConfig>().Find(buffId);
  const auto* visual = buff ? Table<ResDef::BuffVisualConfig>().Find(buff->BuffVisualID) : nullptr;
  if (visual == nullptr) return;
  for (const ResDef::BuffEffectDef& effect : visual->Effect) Preload(effect.Effect);
  Preload(visual->EndEffect.Effect);
}

void PreloadModel(uint32_t modelId) {
  const auto* model = Table<ResDef::ModelConfig>().Find(modelId);
  if (model == nullptr) return;
  for (const std::string& path : {model->ModelFile, model->HitEffect, model->StepVisualEffect}) Preload(path);
}

}  // namespace

void StartCacheMap(const BattleCore::StartLevelParam& startParam) {
  const BattleCacheMetaData needs = Collect(startParam);
  for (const std::string& path : needs.m_templateList) Preload(path);
  for (const int32_t soundId : needs.m_soundList) PreloadSound(soundId);
  for (const int32_t buffId : needs.m_buffList) PreloadBuff(buffId);
  for (const uint32_t modelId : needs.m_modelIdList) PreloadModel(modelId);
}

}  // namespace TzGame::BattleCorePreCache
