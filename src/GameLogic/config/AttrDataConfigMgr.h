// How actor attributes are shown and weighed, and a new role's attributes.
#pragma once

#include <cstdint>
#include <vector>

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/DefaultAttConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class AttrDataConfigMgr : public Singleton<AttrDataConfigMgr> {
 public:
  // Null when the table has no row.
  const ResDef::DefaultAttConfig* DefaultAttrConfig() const;

  // A miss is reported.
  const ResDef::AttrDataConfig* GetAttrDataConfigByAttrID(int32_t attrId) const;
  const ResDef::AttrDataConfig* GetAttrDataConfigByAttrID(ResDef::ActorAttrDataType attrDataType) const;

  // The attributes that windows list, in file order.
  std::vector<const ResDef::AttrDataConfig*> GetShowAttrCfg() const;
};

}  // namespace TzGame
