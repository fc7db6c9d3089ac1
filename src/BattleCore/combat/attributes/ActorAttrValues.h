// The combat numbers of an actor, each of which an ActorAttrDataType addresses.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "QorFixLib/FP.h"

namespace BattleCore {

using ResDef::ActorAttrAddType;
using ResDef::ActorAttrDataType;

inline constexpr int32_t kActorAttrIdCount = static_cast<int32_t>(ActorAttrDataType::HPPercentAddDamageReduceRatio) + 1;

// One modifier of one attribute.
struct ActorAttrImpactData {
  FP CalAddVal(FP baseVal) const;
  bool CanMerge(const ActorAttrImpactData& other) const {
    return m_addType == other.m_addType && m_dataType == other.m_dataType;
  }

  ActorAttrDataType m_dataType{};
  ActorAttrAddType m_addType{};
  FP m_value;
};

struct ActorAttrValues {
  // An id that addresses no field changes nothing; a group id changes each of its fields. The three integer fields are
  // rounded down.
  void CalImpact(const ActorAttrImpactData& impact);
  void AddAttrElem(ActorAttrDataType attrID, FP val, ActorAttrAddType type) { CalImpact({attrID, type, val}); }
  void SetAttr(ActorAttrDataType type, FP val);
  void Set(const ActorAttrValues& src) { *this = src; }

  // Zero for a group id and for an id that addresses no field.
  FP GetAttr(ActorAttrDataType type) const;

  bool operator==(const ActorAttrValues&) const = default;

  int32_t MaxHP = 0;  // of one bar
  int32_t MaxHpCount = 0;
  int32_t MaxMP = 0;
  FP MoveSpeed;
  FP AttackSpeed;  // the seconds that the main skill takes

  // Dealing damage.
  FP Damage;
  FP HitRatio;  // lowers the target's DodgeRatio
  FP HeadShotRatio;
  FP CritAtkRatio;
  FP CritAtkMulti;    // added to one
  FP SkillDamageAdd;  // for skills that cost MP
  FP BulletDamageAdd;
  FP CollisionDamageAdd;
  FP JianDamage;
  FP NuDamage;
  FP ShanDamage;
  FP FeiDaoDamage;
  FP HurtThrough;
  FP HurtThroughRatio;
  FP LevelPressure;
  FP MagicPoisonRatio;
  FP MagicThunderRatio;
  FP MagicFireRatio;
  FP MagicIceRatio;

  // Taking damage and being healed.
  FP DodgeRatio;
  FP BlockDamageRatio;  // the chance of a block
  FP BlockDamage;       // the share that a block removes
  FP BulletDamageReduce;
  FP BulletDamageReduceRatio;
  FP CollisionDamageReduce;
  FP CollisionDamageReduceRatio;
  FP HurtAddRatio;
  FP RecoveryHpPercent;
  FP RecoveryHpVal;

  // The five elements.
  FP MetalAtk;
  FP WoodAtk;
  FP WaterAtk;
  FP FireAtk;
  FP EarthAtk;
  FP MetalDef;
  FP WoodDef;
  FP WaterDef;
  FP FireDef;
  FP EarthDef;

  // Bonuses that grow as HP falls.
  FP HPPercentAddAtkSpeed;
  FP HPPercentAddAtkDamage;
  FP HPPercentAddRecoveryHp;
  FP HPPercentAddDogeRatio;
  FP HPPercentAddDamageReduceRatio;

  // Skills.
  FP ZhaoShiCD;
  FP BuffAttrPromote;
  FP RuleAddFaBaoTriggerRatio;

  // Carried for the host; the battle does not read them.
  FP LevelUpRecoverHp;
  FP InitSkillCount;
  FP EquipAttrRatio;
  FP GuaJiRewardRatio;
  FP AddExpRatio;
  FP AddGetoneyRatio;
  FP MpAdd;
};

}  // namespace BattleCore
