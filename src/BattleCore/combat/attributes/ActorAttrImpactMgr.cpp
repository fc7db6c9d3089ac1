/*
 * Collects attribute changes, merging those that can be merged, and applies them to a set of
 * values in a fixed order of kinds.
 */
#include "BattleCore/combat/attributes/ActorAttrImpactMgr.h"

#include "GameProto/BattleCore/ResAttrImpactData.h"

namespace BattleCore {

void ActorAttrImpactMgr::MergeAttrImpact(const ActorAttrImpactData& impactData) {
  for (ActorAttrImpactData& entry : m_listEffect) {
    if (entry.CanMerge(impactData)) {
      entry.m_value += impactData.m_value;
      return;
    }
  }
  m_listEffect.push_back(impactData);
}

void ActorAttrImpactMgr::AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, FP val) {
  if (dataType != ActorAttrDataType::None) MergeAttrImpact({dataType, addType, val});
}

void ActorAttrImpactMgr::AddAttrImpact(const ResAttrImpactData& resData, FP additveVal) {
  // A row Value of 0 adds nothing, whatever additveVal is; 10 with an additveVal of 5 adds 15.
  if (resData.Value == 0) return;
  AddAttrImpact(static_cast<ActorAttrDataType>(resData.DataType), static_cast<ActorAttrAddType>(resData.AddType),
                resData.Value + additveVal);
}

void ActorAttrImpactMgr::RefreshFinalAttr(ActorAttrValues& attrData) const {
  // Absolute amounts go in before percentages, however the entries were added. Within a kind, the
  // order of the list holds.
  for (const ActorAttrAddType addType :
       {ActorAttrAddType::ABSOLUTE_VAL, ActorAttrAddType::SUM_PERCENT_VAL, ActorAttrAddType::MUL_PERCENT_VAL}) {
    for (const ActorAttrImpactData& entry : m_listEffect) {
      if (entry.m_addType == addType) attrData.CalImpact(entry);
    }
  }
}

}  // namespace BattleCore
