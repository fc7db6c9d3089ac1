/*
 * Looks up rows of the attribute tables for callers, who get pointers into table data and must
 * check for null.
 */
#include "GameLogic/config/AttrDataConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameProto/Table.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {

using namespace ResDef;

const DefaultAttConfig* AttrDataConfigMgr::DefaultAttrConfig() const {
  // The first row is the only one used, and an empty table has none to point at.
  return Table<DefaultAttConfig>().All().empty() ? nullptr : Table<DefaultAttConfig>().begin();
}

const AttrDataConfig* AttrDataConfigMgr::GetAttrDataConfigByAttrID(int32_t attrId) const {
  const AttrDataConfig* row = Table<AttrDataConfig>().Find(attrId);
  if (!row) DLogger::Error("get config {0} fail id {1}!", ResBinUtil::FullName<AttrDataConfig>(), attrId);
  return row;
}

// Goes through the other overload, so a miss is logged there, once.
const AttrDataConfig* AttrDataConfigMgr::GetAttrDataConfigByAttrID(ActorAttrDataType attrDataType) const {
  return GetAttrDataConfigByAttrID(static_cast<int32_t>(attrDataType));
}

std::vector<const AttrDataConfig*> AttrDataConfigMgr::GetShowAttrCfg() const {
  return Table<AttrDataConfig>().Where(&AttrDataConfig::IsShow, 1);
}

}  // namespace TzGame
