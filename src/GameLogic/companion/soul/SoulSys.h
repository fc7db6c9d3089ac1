// The role's souls, as the server last told them.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/rules/RoleSouls.h"

namespace net {
struct CSNotifySoulData;
}

namespace TzGame {

class SoulSys : public BaseLogicSys<SoulSys> {
 public:
  bool OnInit() override;
  void OnRoleLogout() override { m_entries.clear(); }

  void OnNotifySoulData(const net::CSNotifySoulData& push);

  // With the present levels of their owners; valid until the next push.
  RoleSouls Souls() const;

  // It takes one more item now, and the role holds one.
  bool CheckSoulCanUp(const ResDef::SoulBaseConfig& soul) const;
  bool CheckAnySoulCanUp(ResDef::ResSoulType owner) const;

 private:
  std::vector<net::CSSoulEntry> m_entries;
};

}  // namespace TzGame
