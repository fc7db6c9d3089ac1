// What the VIP page shows: the server's notices, and a contact or a link.
#pragma once

#include <optional>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameProto/net/CSNotifyVipServiceCfg.h"

namespace TzGame {

class SuperVipDataMgr : public BaseLogicSys<SuperVipDataMgr> {
 public:
  void OnRoleLogout() override { m_curVipCfg.reset(); }

  // The event makes the challenge page show the entry.
  void HandSurperVipData(const net::CSNotifyVipServiceCfg& config) {
    m_curVipCfg = config;
    IFuncOpenLogic::OnFuncOpen(ResDef::FuncType::FUNC_TYPE_SUPER_VIP);
  }
  const net::CSNotifyVipServiceCfg* CurVipCfg() const { return m_curVipCfg ? &*m_curVipCfg : nullptr; }

 private:
  std::optional<net::CSNotifyVipServiceCfg> m_curVipCfg;
};

}  // namespace TzGame
