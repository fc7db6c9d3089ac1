#include "GameLogic/config/AttrDataConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

using namespace ResDef;

struct AttrDataConfigMgr::Tables {
  ResDictionary<int32_t, AttrDataConfig> attributes{&AttrDataConfig::AttrID};
  std::optional<DefaultAttConfig> defaults = ResBinUtil::ReadOneConfig<DefaultAttConfig>();
};

AttrDataConfigMgr::AttrDataConfigMgr() : m_tables(std::make_unique<Tables>()) {}

AttrDataConfigMgr::~AttrDataConfigMgr() = default;

const DefaultAttConfig* AttrDataConfigMgr::DefaultAttrConfig() const {
  return m_tables->defaults ? &*m_tables->defaults : nullptr;
}

const AttrDataConfig* AttrDataConfigMgr::GetAttrDataConfigByAttrID(int32_t attrId) const {
  const AttrDataConfig* row = m_tables->attributes.Find(attrId);
  if (!row) DLogger::Error("get config {0} fail id {1}!", ResBinUtil::FullName<AttrDataConfig>(), attrId);
  return row;
}

const AttrDataConfig* AttrDataConfigMgr::GetAttrDataConfigByAttrID(ActorAttrDataType attrDataType) const {
  return GetAttrDataConfigByAttrID(static_cast<int32_t>(attrDataType));
}

std::vector<const AttrDataConfig*> AttrDataConfigMgr::GetShowAttrCfg() const {
  std::vector<const AttrDataConfig*> shown;
  for (const AttrDataConfig& row : m_tables->attributes.Data()) {
    if (row.IsShow == 1) shown.push_back(&row);
  }
  return shown;
}

}  // namespace TzGame
