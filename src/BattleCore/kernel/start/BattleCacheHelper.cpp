/*
 * Follows the configuration tables from a map, monster, skill, player or weapon down to the
 * models, effect templates, buffs and sounds they lead to, and appends these to the caller's
 * BattleCacheMetaData. Monsters lead to skills, and skills to their display data, which names
 * effects and sounds. The two id sets limit a monster or skill reached by several ways to one walk
 * per helper, while the metadata lists drop repeated assets. A missing row ends only its own
 * branch, so the rest is still collected.
 */
#include "BattleCore/kernel/start/BattleCacheHelper.h"

#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "BattleCore/kernel/config/ModelConfigMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/kernel/config/SummonConfigMgr.h"
#include "BattleCore/kernel/start/PlayerCreateParam.h"
#include "BattleCore/levels/LevelData.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

void BattleCacheMetaData::AddModelId(uint32_t modelId) { AppendOnce(m_modelIdList, modelId); }

void BattleCacheMetaData::AddTemplatePath(const std::string& path) {
  if (!path.empty()) AppendOnce(m_templateList, path);
}

void BattleCacheMetaData::AddBuff(int32_t buffId) {
  if (buffId > 0) AppendOnce(m_buffList, buffId);
}

void BattleCacheMetaData::AddSound(int32_t soundId) {
  if (soundId > 0) AppendOnce(m_soundList, soundId);
}

// The level data is owned here and freed on return, so just the ids are copied out. Monsters
// placed as 7, 9, 7 give 7, 9.
std::vector<uint32_t> BattleCacheHelper::GetMapMonsterList(uint32_t mapId) {
  const MapConfig* map = LevelCfgMgr::Instance().GetMapCfg(mapId);
  if (!map) return {};
  const std::unique_ptr<LevelData> level = BattleLevelConfigMgr::Instance().LoadLevelData(map->LevelCfgPath);
  if (!level) return {};

  std::vector<uint32_t> monsterIds;
  for (const MonsterData& monster : level->m_Monsters) AppendOnce(monsterIds, monster.m_Id);
  return monsterIds;
}

void BattleCacheHelper::CollectMonsterMeta(uint32_t mapId) {
  for (const uint32_t monsterId : GetMapMonsterList(mapId)) CollectMonster(monsterId);
}

void BattleCacheHelper::CollectMonster(uint32_t npcId) {
  // The id is marked before the lookup, so a monster without a row isn't looked up a second time
  // either.
  if (npcId == 0 || !m_mergeMonsterId.insert(npcId).second) return;
  const MonsterCfg* monster = MonsterCfgMgr::Instance().GetMonsterCfg(npcId);
  if (!monster) return;
  m_metaData.AddModelId(monster->ModelID);
  for (const uint32_t skillId : monster->Skills) CollectSkillMeta(skillId);
}

void BattleCacheHelper::CollectSkillMeta(uint32_t skillId) {
  // Marked before the lookups too, so a bad id shared by several monsters logs its errors once per
  // helper.
  if (skillId == 0 || !m_mergeSkill.insert(skillId).second) return;

  if (const SkillBaseConfg* skill = SkillConfigMgr::Instance().GetSkillBaseConfig(skillId)) {
    for (const int32_t buffId : skill->BuffID) m_metaData.AddBuff(buffId);
  } else {
    BLogger::Error("invalid skil config: {0}", skillId);
  }

  // Runs even when the base row is missing: the buffs above and the display assets here come from
  // separate lookups.
  const int32_t dispId = SkillConfigMgr::Instance().GetSkillDispIdBySkillId(skillId);
  if (dispId == 0) {
    // An id of 0 is logged, whereas an id that has no display data is passed over silently.
    BLogger::Error("load skill disp failed, skill id: {0}", skillId);
  } else if (const SkillDispData* dispData = SkillDispConfigMgr::Instance().GetSkillDispData(dispId)) {
    CollectSkillDispCache(*dispData);
  }
}

void BattleCacheHelper::CollectSkillDispCache(const SkillDispData& dispData) {
  // Accepts effect records of different types as long as each has m_templatePath. The comma fold
  // adds them from left to right, which fixes their order in the list, and AddTemplatePath drops
  // unused slots with an empty path.
  const auto addEffects = [this](const auto&... effects) { (m_metaData.AddTemplatePath(effects.m_templatePath), ...); };

  for (const SkillElemEffect& effect : dispData.m_allElemEffect) {
    addEffects(effect.m_effectInfo, effect.m_effectInfo2, effect.m_effectInfo3, effect.m_effectInfo4,
               effect.m_effectInfo5);
  }
  for (const SkillElemBullet& bullet : dispData.m_allElemBullet) {
    const SkillBulletData& data = bullet.m_bulletData;
    addEffects(data.m_bulletEffect, data.m_bulletEffect2, data.m_bulletEffect3, data.m_bulletEffect4);
  }
  for (const SkillElemLightChain& chain : dispData.m_allElemLightChain) addEffects(chain.m_chainData.m_startEffect);
  for (const SkillElemLineEffect& line : dispData.m_allElemLineEffect) addEffects(line.m_effectInfo);
  for (const SkillElemShootPoint& point : dispData.m_allElemShootPoint) addEffects(point.m_effectInfo);
  for (const SkillElemSound& sound : dispData.m_allElemSound) m_metaData.AddSound(sound.m_audioConfig.m_soundResId);
  for (const SkillElemBuff& buff : dispData.m_allElemBuff) {
    // With any other source type, m_buffId is not collected.
    if (buff.m_buffIdSourceType == SKillBuffIdSourceType::SpecBuffId) m_metaData.AddBuff(buff.m_buffId);
  }
}

// Covers the summons alone; the weapon in the same parameters needs its own call of
// CollectPlayerWeaponMeta.
void BattleCacheHelper::CollectPlayerMeta(const PlayerCreateParam& param) {
  SummonConfigMgr& summons = SummonConfigMgr::Instance();
  for (const PlayerSummonElemData& summon : param.summonData.m_elemDatas) {
    const uint32_t awakeModelId = summons.GetAwakeModelID(summon.SummonID, summon.AwakeType, summon.AwakeLevel);
    // One model per summon: the awakened one if the table has it, or the base model when the
    // lookup gave 0.
    m_metaData.AddModelId(awakeModelId != 0 ? awakeModelId : summons.GetBaseModelID(summon.SummonID));
  }
}

void BattleCacheHelper::CollectPlayerWeaponMeta(uint32_t weaponID) {
  if (weaponID == 0) return;
  const EquipConfig* equip = ItemConfigMgr::Instance().GetEquipCfg(weaponID);
  if (!equip) {
    BLogger::Error("Invalid weapon equip config: {0}", weaponID);
    return;
  }
  // The weapon type leads to the attack skill, and the equip model below to the bullet template.
  // Neither lookup depends on the other, so one missing row still leaves the other's assets.
  if (const WeaponConfig* weapon =
          ItemConfigMgr::Instance().GetWeaponConfig(static_cast<ResDef::WeaponType>(equip->WeaponType))) {
    CollectSkillMeta(weapon->AttackSkillID);
  }
  if (const WeaponClothModelConfig* model = ModelConfigMgr::Instance().GetWeaponModelConfig(equip->EquipModelID)) {
    m_metaData.AddTemplatePath(model->WeaponBullet);
  }
}

}  // namespace BattleCore
