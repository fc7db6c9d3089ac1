// The state of privileges and the VIP page.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <optional>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/PrivilegeType.h"

namespace TzGame {

class PrivilegeDataMgr : public DataCenterModule<PrivilegeDataMgr> {
 public:
  std::optional<float> GetPrivilegeDiscount(ResDef::PrivilegeType) const { return std::nullopt; }  // a price's factor
};

}  // namespace TzGame
