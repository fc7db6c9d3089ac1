// Timed modifiers that hold for the whole battle, such as slowed bullets.
#pragma once

#include <vector>

#include "BattleCore/kernel/battle/BattleSystem.h"
#include "QorFixLib/FP.h"

namespace BattleCore {

enum class BattleContextAttrType : int32_t { ContextAttrBulletSpeed = 0 };

// The totals of the live modifiers.
struct BattleContextAttrData {
  FP m_bulletDecSpeed;
};

class BattleContextGlobalAttr final : public BattleSystem {
 public:
  // A modifier without a positive duration never expires.
  void AddAttrData(BattleContextAttrType attrType, FP val, FP durTime);
  const BattleContextAttrData& AttrData() const { return m_attrData; }

  void FixedUpdate() override;

 private:
  struct ContextAttrData {
    BattleContextAttrType m_type;
    FP m_val;
    FP m_expireTime;  // zero: never
  };

  void RefreshAttrData();

  BattleContextAttrData m_attrData;
  std::vector<ContextAttrData> m_listAttr;
};

}  // namespace BattleCore
