// The privileges that the server grants the role. Each reader is empty without its privilege.
#pragma once

#include <optional>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/PrivilegeType.h"
#include "GameProto/net/CSNotifyPrivilegeData.h"

namespace TzGame {

class PrivilegeDataMgr : public DataCenterModule<PrivilegeDataMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_privileges = {}; }

  const net::CSPrivilegeEntry* GetPrivilegeData(ResDef::PrivilegeType type) const;
  // A price's factor: 0.75 for a quarter off.
  std::optional<float> GetPrivilegeDiscount(ResDef::PrivilegeType type) const;
  std::optional<float> GetPrivilegeFloatVal(ResDef::PrivilegeType type) const;
  std::optional<uint32_t> GetPrivilegeUIntVal(ResDef::PrivilegeType type) const;

 private:
  net::CSNotifyPrivilegeData m_privileges;
};

}  // namespace TzGame
