/*
 * Builds a monster's attributes in two layers. The base values come from its row, are scaled by
 * level and spawn, may be replaced by boss data and are then weakened by the battle's ratio. On
 * top of them, sets of modifiers are filled from the row, the spawn, the guard mode and the hell
 * level, and registered with the actor's data. ApplyTo fixes the order, which matters because
 * later steps overwrite or scale what earlier ones wrote.
 */
#include "BattleCore/combat/actors/MonsterAttributes.h"

#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/HellLevelCfgMgr.h"
#include "BattleCore/kernel/config/XianYuanConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace BattleCore {
namespace {

// Null in the skill editor and while the battle has no level logic; the callers then leave out the
// level's share.
const LevelBaseConfig* CurrentLevel(const BattleContext& context) {
  return context.IsSkillEditor || !context.logic ? nullptr : context.logic->GetCurLevelBaseCfg();
}

// MaxHP is a whole number again after each factor, so fractions are not carried from one scaling
// to the next.
void ScaleMaxHp(ActorAttrValues& base, FP factor) { base.MaxHP = (base.MaxHP * factor).AsInt(); }

// The level's rates are increases, the spawn's are complete factors. 1000 HP with a level rate of
// 0.25 become 1250, and a spawn rate of 1.5 makes them 1875. The spawn's two rates count only
// together: if either is 0, neither is applied.
void ApplyRates(ActorAttrValues& base, const ActorEntity& monster) {
  if (const LevelBaseConfig* level = CurrentLevel(monster.Context())) {
    ScaleMaxHp(base, 1 + level->HpAddRate);
    base.Damage *= 1 + level->AttackAddRate;
  }
  const std::optional<MonsterCreateParam>& spawn = monster.CreateData.m_monsterParam;
  if (spawn && spawn->m_hpAddRate != 0 && spawn->m_atkAddRate != 0) {
    ScaleMaxHp(base, spawn->m_hpAddRate);
    base.Damage = FP::Floor(base.Damage * spawn->m_atkAddRate);
  }
}

// It inherits the numbers of an earlier fight, or else grows with its rank.
void ApplyXianYuan(ActorAttrValues& base, const XianYuanStartParam& boss) {
  for (const XianYuanInheritAttrData& inherited : boss.m_attrData) {
    base.SetAttr(static_cast<ActorAttrDataType>(inherited.AttrID), inherited.AttrVal);
  }
  // Inherited numbers take the place of the growth by rank, so the two are not combined.
  if (!boss.m_attrData.empty()) return;
  const XianYuanRankConfig* rank =
      XianYuanConfigMgr::Instance().GetXianYuanRankConfig(boss.XianYuanID, boss.XianYuanRank);
  if (!rank) return;
  for (const XianYuanRankEnhanceVal& bonus : rank->EnhanceValList) {
    // Entries without a positive ID name no attribute and are passed over.
    if (bonus.ID <= 0) continue;
    base.AddAttrElem(static_cast<ActorAttrDataType>(bonus.ID), bonus.percent, ActorAttrAddType::SUM_PERCENT_VAL);
  }
}

// Runs after ApplyRates, so the numbers set here are not multiplied by the rates of level and
// spawn. The last case checks no flag in the row: while the battle has a filled m_wuxingBossParam,
// it applies to every monster that comes through here, with the first entry of the list.
void ApplyBossData(ActorAttrValues& base, const MonsterCfg& config, const BattleContext& context) {
  if (config.IsWorldBoss && context.m_worldBossParam) base.Set(context.m_worldBossParam->m_attrData);
  if (config.IsXianYuanBoss && context.m_xianYuanStartParam) ApplyXianYuan(base, *context.m_xianYuanStartParam);
  if (context.m_wuxingBossParam && !context.m_wuxingBossParam->m_attrData.empty()) {
    base.Set(context.m_wuxingBossParam->m_attrData.front());
  }
}

// What the spawn's rates add to one of the row's modifiers.
FP SpawnBonus(const ResAttrImpactData& modifier, const MonsterCreateParam& spawn) {
  const auto attribute = static_cast<ActorAttrDataType>(modifier.DataType);
  // InitExtAttr registers the modifier itself, so this gives just the difference. A value of 200
  // at a rate of 1.5 yields 100 more, at a rate of 1 nothing, and at 0 or below -200, which
  // cancels the modifier.
  const auto bonusAt = [&](FP rate) { return (TSMath::Max(0, rate) - 1) * modifier.Value; };
  if (SkillDamageHelper::CheckFiveAtkAttr(attribute)) return bonusAt(spawn.m_fiveDamageRate);
  return attribute == ActorAttrDataType::DamageReduce ? bonusAt(spawn.m_damageReduceRate) : FP::Zero;
}

// Null outside the guard mode. If the wave has no row, library 0 is looked up, so the caller must
// check the result in either case.
const GuardBlitzMonsterAttrLibraryConfig* FindGuardBlitzAttrs(const BattleContext& context, int32_t waveId) {
  if (!context.IsGuardBlitzBattle || !context.m_guardBlitzStartParam) return nullptr;
  const GuardBlitzConfigMgr& configs = GuardBlitzConfigMgr::Instance();
  const GuardBlitzMonsterConfig* wave =
      configs.GetGuardBlitzMonsterCfg(waveId, context.m_guardBlitzStartParam->Difficult);
  return configs.GetGuardBlitzMonsterAttrLibraryCfg(wave ? wave->MonsterAttrLibraryID : 0);
}

}  // namespace

// To be called once for each monster: a second call would add the same modifiers to the sets
// again.
void MonsterAttributes::ApplyTo(ActorEntity& monster, const MonsterCfg& config) {
  ActorAttrValues& base = monster.Data->m_baseData;
  base.MaxHP = config.Hp;
  base.MaxHpCount = config.HpCount;
  base.Damage = config.Atk;
  ApplyRates(base, monster);
  ApplyBossData(base, config, monster.Context());

  // A ratio of 0.25 leaves 0.75 of the HP. A ratio outside 0 to 1 is ignored, so it can neither
  // raise the HP nor make them negative. This also scales HP that came from boss data.
  const FP strength = 1 - monster.Context().monsterWeakHpRatio;
  if (strength >= 0 && strength <= 1) ScaleMaxHp(base, strength);
  base.MoveSpeed = config.MoveSpeed;
  base.MagicPoisonRatio = base.MagicFireRatio = base.MagicThunderRatio = base.MagicIceRatio = 1;

  InitExtAttr(monster, config);
  InitMonsterParamAddAttr(monster, config);
  InitHellLevelExtAttr(monster);
}

void MonsterAttributes::InitExtAttr(ActorEntity& monster, const MonsterCfg& config) {
  // An empty first entry switches the whole default list off.
  if (config.DefaultAttr.front().DataType != 0) {
    for (const ResAttrImpactData& modifier : config.DefaultAttr) m_defaultAttr.AddAttrImpact(modifier);
    monster.Data->RegAttrImpact(m_defaultAttr);
  }
  for (const ResAttrImpactData& modifier : config.AddAttr) m_extAddAttr.AddAttrImpact(modifier);
  monster.Data->RegAttrImpact(m_extAddAttr);
}

// Goes through AddAttr a second time, now for what the spawn's rates add to it. A monster without
// spawn data gets no such set, and no modifiers of the guard mode.
void MonsterAttributes::InitMonsterParamAddAttr(ActorEntity& monster, const MonsterCfg& config) {
  const std::optional<MonsterCreateParam>& spawn = monster.CreateData.m_monsterParam;
  if (!spawn) return;
  for (const ResAttrImpactData& modifier : config.AddAttr) {
    m_paramAddAttr.AddAttrImpact(static_cast<ActorAttrDataType>(modifier.DataType),
                                 static_cast<ActorAttrAddType>(modifier.AddType), SpawnBonus(modifier, *spawn));
  }
  if (const GuardBlitzMonsterAttrLibraryConfig* library = FindGuardBlitzAttrs(monster.Context(), spawn->m_wave)) {
    for (const ResAttrImpactData& modifier : library->ImpactData) m_paramAddAttr.AddAttrImpact(modifier);
  }
  monster.Data->RegAttrImpact(m_paramAddAttr);
}

void MonsterAttributes::InitHellLevelExtAttr(ActorEntity& monster) {
  const LevelBaseConfig* level = CurrentLevel(monster.Context());
  const HellMonsterExtAddParam* hell = monster.Context().m_hellMonsterExtAddParam;
  if (!level || level->Difficult != ResDef::LevelDifficultType::DifficultHell || !hell) return;

  if (const MonsterWuXingAddAttrConfig* addition =
          HellLevelCfgMgr::Instance().GetMonsterWuXingAddAttrConfig(level->LevelID, hell->CurHellLevelType)) {
    m_hellExtAddAttr.AddAttrImpact(addition->ImpactData);
    monster.Data->RegAttrImpact(m_hellExtAddAttr);
  }
  // Independent of whether a row of modifiers was found above. It is a complete factor on the HP
  // left by all earlier steps: 2 doubles them, while 0 means that there is none.
  if (hell->HpAddRatio != 0) ScaleMaxHp(monster.Data->m_baseData, hell->HpAddRatio);
}

}  // namespace BattleCore
