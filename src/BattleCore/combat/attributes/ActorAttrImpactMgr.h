// A set of attribute modifiers that one owner fills: the buffs of an actor, a monster's extras, a ZhaoShi's bonuses.
#pragma once

#include <functional>
#include <vector>

#include "BattleCore/combat/attributes/ActorAttrValues.h"

namespace BattleCore {

struct ResAttrImpactData;

class ActorAttrImpactMgr {
 public:
  // Modifiers of the same attribute and add type are summed into one entry.
  void MergeAttrImpact(const ActorAttrImpactData& impactData);
  // Ignores the attribute None.
  void AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, FP val);
  // Also ignores a configured value of zero, whatever `additveVal` would make of it.
  void AddAttrImpact(const ResAttrImpactData& resData, FP additveVal = 0);
  void ClearImpact() { m_listEffect.clear(); }

  // In the order in which each pair of attribute and add type first arrived.
  const std::vector<ActorAttrImpactData>& ListEffect() const { return m_listEffect; }

  // Applies the absolute entries, then the summed percentages, then the multiplied ones.
  void RefreshFinalAttr(ActorAttrValues& attrData) const;

  // Has the actor that registered the set recompute its attributes.
  void SetDirty() const {
    if (m_changed) m_changed();
  }

  std::function<void()> m_changed;

 private:
  std::vector<ActorAttrImpactData> m_listEffect;
};

}  // namespace BattleCore
