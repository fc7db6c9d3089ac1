// Attributes as they enter a battle: the numbers, and for a player the bonuses of his ZhaoShi (special moves).
#pragma once

#include <map>
#include <vector>

#include "BattleCore/combat/attributes/ActorAttrImpactMgr.h"
#include "BattleCore/combat/attributes/ActorAttrValues.h"

namespace BattleCore {

struct ZhaoShiBattleAttrData {
  int32_t ZhaoShiID = 0;
  int32_t AttrID = 0;
  FP Value;
};

// Set copies the numbers only.
class ActorAttrData : public ActorAttrValues {
 public:
  // The bonus counts in the hits of that ZhaoShi alone; the attribute itself does not change.
  void AddZhaoShiAttr(int32_t zhaoshiID, int32_t attrID, FP val);

  // In the order in which they were added.
  const std::vector<ZhaoShiBattleAttrData>& ZhaoShiAttrList() const { return m_zhaoShiAttrList; }
  // Null for a ZhaoShi without bonuses.
  const ActorAttrImpactMgr* GetZhaoShiSkillImpactMgr(int32_t zhaoShiID) const;

 private:
  std::vector<ZhaoShiBattleAttrData> m_zhaoShiAttrList;
  std::map<int32_t, ActorAttrImpactMgr> m_dictZhaoShiAttr;
};

}  // namespace BattleCore
