// Finds the actors inside a shot area, and judges whether a hit may set off a repeat element.
#pragma once

#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;
struct SkillRepeatTriggleParam;
struct SkillShootTargetData;
struct SkillShootTestParam;

class SkillShootUtil {
 public:
  explicit SkillShootUtil(BattleContext& context) : m_context(context) {}

  // Replaces the list's content.
  void CheckShootPointTarget(TSVector center, const TSVector& forward, const SkillShootTestParam& shape,
                             const ActorEntitySideFilter& side, std::vector<ActorEntity*>& listResult) const;

  static bool CanTriggerTarget(const SkillRepeatTriggleParam& trigger, const SkillShootTargetData& target);
  static bool CanTriggerKillTarget(const SkillRepeatTriggleParam& trigger, const ActorEntity* target);

 private:
  BattleContext& m_context;
};

}  // namespace BattleCore
