// The state of idle rewards.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSGuaJiData;
}  // namespace net

namespace TzGame {

class GuaJiDataMgr : public Singleton<GuaJiDataMgr> {
 public:
  bool GetGuaJiBtnIsOpen() const { return false; }
  void UpdateGuaJiData(const net::CSGuaJiData&) {}
  void OnRoleLogout() {}
};

}  // namespace TzGame
