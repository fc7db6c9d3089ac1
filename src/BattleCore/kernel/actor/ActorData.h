// The first component of every actor: HP, MP, shield, attributes, and the state of transformations and summons.
#pragma once

#include <array>
#include <vector>

#include "BattleCore/combat/attributes/ActorAttrData.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/actor/SkillCDInfo.h"
#include "BattleCore/kernel/start/PlayerCreateParam.h"

namespace BattleCore {

class ActorData final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "ActorData";

  // The HP of the current bar. The setter does not clamp, and it kills nobody: that is the impact component's job.
  int32_t HP() const { return m_hp; }
  void SetHP(int32_t value);
  FP HpPercent() const { return m_hpPercent; }

  int32_t MP() const { return m_mp; }
  void SetMP(int32_t value);
  int32_t Shield() const { return m_shield; }
  void SetShield(int32_t value);
  // The lethal hits that the actor will survive.
  int32_t NoDeathCount() const { return m_noDeathCount; }
  void SetNoDeathCount(int32_t value);
  int32_t Rage() const { return m_rage; }
  void SetRage(int32_t value);
  int32_t TotalUseZhaoShiNum() const { return m_totalUseZhaoShiNum; }
  void SetTotalUseZhaoShiNum(int32_t value);

  // The final attributes: m_baseData, then the base sets, the runtime sets and the bonuses for lost HP.
  const ActorAttrValues& AttrData() const { return m_attrData; }
  // A set must live as long as the actor. Nothing is recomputed until the next refresh.
  void RegAttrImpact(ActorAttrImpactMgr& impactMgr);
  void RegRuntimgAttrImpact(ActorAttrImpactMgr& impactMgr);
  void MarkBaseImpactDirty();
  void MarkRuntimeImpactDirty();
  void RefreshAttr();

  BianShenEntry* GetBianShenEntry(uint32_t bianShenType);
  // Each of these three adds an id only once.
  void AddLearnBianShenSkillId(uint32_t skillId);
  void AddLearnFiveElemSkillId(uint32_t skillId);
  void AddBianShenBondSkillID(uint32_t skillID);

  // Null for an index outside the slots.
  const LongHunSkillEntry* GetLongHunSkillEntry(int32_t index) const;
  const LongHunSkillEntry* GetCurLongHunSkillEntry() const { return GetLongHunSkillEntry(CurLongHunSkillIndex); }
  bool LongHunSkillIsInCD() const;
  void UseLongHunSkill();
  FP GetLongHunSkillCDPercent() const;

  void PlayerSummon(FP cdTime);
  bool SummonIsInCD() const;
  FP GetSummonLeftTime() const;
  FP GetSummonCDPercent() const;
  uint32_t GetCurSummonID() const;
  // -1 while no summon is out.
  int32_t GetCurSummoningIndex() const;
  // Restores a summon that was out when the role left the last stage; whole seconds.
  void SetSummonTime(int32_t useTime, int32_t fightTime);
  int32_t GetSummonUseTime() const;
  int32_t GetSummonFightTime() const;

  ActorAttrValues m_baseData;  // filled by the actor's kind
  int32_t HpCount = 0;         // the bars left, the current one included
  int32_t AutoReliveCnt = 0;
  int32_t TotalReliveCnt = 0;
  int32_t RageDeclineTime = 0;

  std::array<BianShenEntry, 2> BianShenEntrys;
  std::vector<uint32_t> m_learnBianShenSkillIdList;
  std::vector<uint32_t> m_activeFiveElemSkillIdList;
  std::vector<uint32_t> m_bianshenBondSkillIDList;
  FP BianShenBondAddTime;
  FP BianShenBondFreePlayRate;

  std::array<LongHunSkillEntry, 10> LongHunSkillEntrys;
  int32_t CurLongHunSkillIndex = 0;  // the next one, and so the number used
  SkillCDInfo LongHunSkillCDInfo;

  int32_t CurSummonIndex = 0;    // the number used
  int32_t CurSummonUseTime = 0;  // seconds of the current one that were spent before this battle
  SkillCDInfo SummonCDInfo;

 private:
  void Awake() override;
  void OnDestroy() override;

  void RecomputeChangedStages();
  bool NeedHpPercentChgRefresh() const;
  void RefreshHpPercentAttr();

  int32_t m_hp = 0;
  int32_t m_mp = 0;
  int32_t m_shield = 0;
  int32_t m_noDeathCount = 0;
  int32_t m_rage = 0;
  int32_t m_rageLimit = 0;
  int32_t m_totalUseZhaoShiNum = 0;
  FP m_hpPercent;

  ActorAttrValues m_attrData;
  ActorAttrValues m_runtimeBase;    // after the base sets
  ActorAttrValues m_hpPercentBase;  // after the runtime sets
  std::vector<ActorAttrImpactMgr*> m_listImpact;
  std::vector<ActorAttrImpactMgr*> m_listRuntimeImpact;
  bool m_baseChanged = true;
  bool m_runtimeChanged = true;
  bool m_hpPercentChanged = true;
};

}  // namespace BattleCore
