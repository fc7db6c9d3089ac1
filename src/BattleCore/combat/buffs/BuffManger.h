// The buffs of one actor, and what follows from them: attribute modifiers, states and what those forbid.
#pragma once

#include <array>
#include <bitset>
#include <functional>
#include <span>
#include <vector>

#include "BattleCore/combat/attributes/ActorAttrImpactMgr.h"
#include "BattleCore/combat/buffs/BuffStateMgr.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

class BuffBaseFunc;
class BufferItem;

// Callbacks that the actor's visual fills in; each may be empty.
struct BuffMangerVisualInter {
  std::function<void(const BufferItem&)> OnBuffAdd;
  std::function<void(int32_t buffId)> OnBuffRmv;
  std::function<void(const BufferItem&)> OnBuffTriggerEffect;
  std::function<void(bool visible)> OnVisibleChange;
};

struct BuffAddOptions {
  // The server has put such a buff's numbers into the role's attributes already: it neither modifies nor ticks here.
  bool fromRandomSkill = false;
  int32_t stackNum = 0;  // 0: one stack for a new buff, one more for a buff that stacks
  FP promoteVal = 0;     // added to the absolute modifiers and to the damage over time
};

class BuffManger final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "BuffManger";

  // False for an unknown buff, and for one that the actor has and that refuses to be added again.
  bool AddBuff(int32_t buffId, ActorEntity* caster, const BuffAddOptions& options = {});
  // Adds each but the zeros, without a caster.
  void AddBuffs(std::span<const uint32_t> buffIds);
  void RmvBuff(int32_t buffID);
  // Removes it when the next-tick timers run next.
  void MarkBuffToRemove(int32_t buffId);
  // Takes one stack off, and starts the rest afresh.
  void LoseBuff(int32_t buffID);
  void ClearAllBuffOnLeaveLevel();

  // In the order of adding.
  const std::vector<BufferItem*>& GetAllBuffItem() const { return m_listBuff; }
  BufferItem* FindBuff(int32_t buffId) const;

  bool IsBuffStateSet(int32_t stateId) const {
    return static_cast<size_t>(stateId) < kBuffStateCount && m_buffState[stateId];
  }
  bool IsBuffStateSet(BuffStateID stateId) const { return IsBuffStateSet(static_cast<int32_t>(stateId)); }
  const BuffStateMgr& StateMgr() const { return m_stateMgr; }

  bool CanMove() const;
  bool CanBePushMoved() const;
  bool CanSkill() const { return !m_rules.muteSkill; }
  bool CanBeDamaged() const { return !m_rules.muteDamage; }
  bool CanWalkOnWater() const { return m_rules.walkOnWater; }
  bool CanWalkOnBox() const { return m_rules.walkOnBox; }
  bool IsColliderVisible() const { return m_rules.colliderVisible; }
  // An actor that a skill is moving is not knocked back.
  bool CanBeBackOff() const { return !m_translate; }
  // No state forbids it.
  bool CanBeSelect() const { return true; }
  void SetTranslateState(bool translate) { m_translate = translate; }

  // Buff functions that add to this actor's attack or critical chance, depending on the target.
  void AddDamageAdjustFunc(BuffBaseFunc* func) { m_damageAdjustList.push_back(func); }
  void RemoveDamageAdjustFunc(BuffBaseFunc* func) { std::erase(m_damageAdjustList, func); }
  void AddCritAdjustFunc(BuffBaseFunc* func) { m_critRatioAdjustList.push_back(func); }
  void RemoveCritAdjustFunc(BuffBaseFunc* func) { std::erase(m_critRatioAdjustList, func); }
  int32_t ProcessAtkVal(ActorEntity* targetActor);
  FP ProcessCritRatio(ActorEntity* targetActor);

  BuffMangerVisualInter VisualInter;

 private:
  // What the set states, taken together, forbid and allow.
  struct StateRules {
    void Add(BuffStateID stateId);

    bool muteMove = false;
    bool muteSkill = false;
    bool muteDamage = false;
    bool walkOnWater = false;
    bool walkOnBox = false;
    bool colliderVisible = true;
  };

  void Awake() override;
  void Start() override;
  void OnVisualReady() override;
  void OnDestroy() override;

  void OnActorStateChanged(ActorStateID oldState, ActorStateID newState);
  void OnSkillImpacted(ActorEntity*, DamageInfo&, const SkillImpactData&, const SkillImpactSource*);
  void OnInvisibleChanged(bool invisible);
  void OnShieldChanged(int32_t oldVal, int32_t newVal);
  void OnNoDeathCountChanged(int32_t oldVal, int32_t newVal);

  bool AddNewBuff(int32_t buffId, ActorEntity* caster, const BuffAddOptions& options);
  void FreeBuff(BufferItem* buff);
  void RemoveSleepTypeBuff();
  void RefreshBuffAttr();
  void CollectStates();
  void UpdateBuffState();
  void ApplyStateRules(const StateRules& rules);

  std::vector<BufferItem*> m_listBuff;
  std::bitset<kBuffStateCount> m_buffState;
  std::bitset<kBuffStateCount> m_oldBuffState;  // a member on purpose: a nested update overwrites it for the outer one
  std::array<FP, kBuffStateCount> m_buffStateParam;
  StateRules m_rules;
  bool m_translate = false;
  int32_t m_addDepth = 0;
  bool m_unwindingAdds = false;  // the limit of nesting was met: without this, each level would go down to it again
  BuffStateMgr m_stateMgr;
  ActorAttrImpactMgr m_impactMgr;
  std::vector<BuffBaseFunc*> m_damageAdjustList;
  std::vector<BuffBaseFunc*> m_critRatioAdjustList;
};

}  // namespace BattleCore
