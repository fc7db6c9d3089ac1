// How actor attributes are shown and weighed, and a new role's attributes.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/DefaultAttConfig.h"

namespace TzGame {

class AttrDataConfigMgr : public Singleton<AttrDataConfigMgr> {
 public:
  AttrDataConfigMgr();
  ~AttrDataConfigMgr();

  // Null when the table has no row.
  const ResDef::DefaultAttConfig* DefaultAttrConfig() const;

  // A miss is logged.
  const ResDef::AttrDataConfig* GetAttrDataConfigByAttrID(int32_t attrId) const;
  const ResDef::AttrDataConfig* GetAttrDataConfigByAttrID(ResDef::ActorAttrDataType attrDataType) const;

  // The attributes that windows list, in file order.
  std::vector<const ResDef::AttrDataConfig*> GetShowAttrCfg() const;

 private:
  struct Tables;

  std::unique_ptr<Tables> m_tables;
};

}  // namespace TzGame
