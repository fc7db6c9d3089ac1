/*
 * Records ZhaoShi bonuses twice: one by one in a list, and merged per ZhaoShi in an impact
 * manager.
 */
#include "BattleCore/combat/attributes/ActorAttrData.h"

#include "QorProtoBase/Find.h"

namespace BattleCore {

void ActorAttrData::AddZhaoShiAttr(int32_t zhaoshiID, int32_t attrID, FP val) {
  m_zhaoShiAttrList.push_back({zhaoshiID, attrID, val});
  // The first bonus creates the manager. An attribute of None enters the list but not the manager.
  m_dictZhaoShiAttr[zhaoshiID].AddAttrImpact(static_cast<ActorAttrDataType>(attrID), ActorAttrAddType::ABSOLUTE_VAL,
                                             val);
}

const ActorAttrImpactMgr* ActorAttrData::GetZhaoShiSkillImpactMgr(int32_t zhaoShiID) const {
  return FindIn(m_dictZhaoShiAttr, zhaoShiID);
}

}  // namespace BattleCore
