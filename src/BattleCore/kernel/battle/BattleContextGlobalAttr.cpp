/*
 * Keeps a list of timed modifiers and the totals made from it. Adding one or losing an expired one
 * rebuilds the totals from the whole list, so nothing has to be subtracted.
 */
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void BattleContextGlobalAttr::AddAttrData(BattleContextAttrType attrType, FP val, FP durTime) {
  // Added at time 12 for 3 seconds, a modifier gets 15 here and goes in the first update at or
  // after that time.
  m_listAttr.push_back({attrType, val, durTime > 0 ? Context().time + durTime : FP::Zero});
  RefreshAttrData();
}

void BattleContextGlobalAttr::FixedUpdate() {
  const auto hasExpired = [now = Context().time](const ContextAttrData& attr) {
    return attr.m_expireTime > 0 && attr.m_expireTime <= now;
  };
  if (std::erase_if(m_listAttr, hasExpired) > 0) RefreshAttrData();
}

void BattleContextGlobalAttr::RefreshAttrData() {
  m_attrData = {};
  for (const ContextAttrData& attr : m_listAttr) {
    if (attr.m_type == BattleContextAttrType::ContextAttrBulletSpeed) {
      m_attrData.m_bulletDecSpeed += attr.m_val;
    } else {
      BLogger::EditorFatal("ïnvalid context attr type: {0}", attr.m_type);
    }
  }
}

}  // namespace BattleCore
