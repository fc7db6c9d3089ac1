// The damage, healing or MP that a buff delivers at every interval, as hits of its own.
#pragma once

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/battle/FTimer.h"

namespace BattleCore {

class BufferItem;
struct SkillAttrDamageData;

// The value of a tick is worked out when the buff is added and when its stack level changes, not at each tick.
class BuffDot {
 public:
  explicit BuffDot(BufferItem& buff);

  void Init(ActorEntity* target, ActorEntity* caster);
  void Destroy();

  // Takes the value from the buff's current stack level; false when that level does not tick. It empties the hit and
  // does not fill it again, so that after a new stack the kinds without defence deliver 0, as they do on the server.
  bool RefreshAttr();
  // Delivers one tick.
  void Dot();

 private:
  bool ComputeTick(const SkillAttrDamageData& record);
  bool SetTick(SkillImpactType impactType, FP value);
  void RaiseShield(int32_t shield);
  void FillHit(const SkillAttrDamageData& record);

  BufferItem& m_buff;
  ActorEntity* m_target = nullptr;
  ActorEntity* m_caster = nullptr;
  int32_t m_dotVal = 0;
  bool m_isHaveDefend = false;  // each tick passes the target's reductions or healing bonuses
  bool m_removeAfterDot = false;
  FTimer m_dotTimer;
  DamageInfo m_damageInfo;  // one for all ticks: what a shield leaves of one tick is all that the next one has
  SkillImpactData m_impactData;
  SkillImpactSource m_source;
};

}  // namespace BattleCore
