// The attributes of a new monster: its row, scaled by the level, the spawn and the mode.
#pragma once

#include "BattleCore/combat/attributes/ActorAttrImpactMgr.h"

namespace BattleCore {

class ActorEntity;
struct MonsterCfg;

// The actor's data keep pointing to the sets of modifiers in here.
class MonsterAttributes {
 public:
  void ApplyTo(ActorEntity& monster, const MonsterCfg& config);

 private:
  void InitExtAttr(ActorEntity& monster, const MonsterCfg& config);
  void InitMonsterParamAddAttr(ActorEntity& monster, const MonsterCfg& config);
  void InitHellLevelExtAttr(ActorEntity& monster);

  ActorAttrImpactMgr m_defaultAttr;
  ActorAttrImpactMgr m_extAddAttr;
  ActorAttrImpactMgr m_paramAddAttr;
  ActorAttrImpactMgr m_hellExtAddAttr;
};

}  // namespace BattleCore
