// One martial art as a role has it.
// Not built yet: arts that are not learnt, and the row of its level.
#pragma once

#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/WuXueInstallPos.h"

namespace TzGame {

class WuXueInfo {
 public:
  void UpdateInfo(uint32_t wuXueId, uint32_t level) {
    m_id = wuXueId;
    m_level = level;
  }
  void UpdatePos(net::WuXueInstallPos position) { m_position = position; }

  uint32_t WuXueID() const { return m_id; }
  uint32_t WuXueLevel() const { return m_level; }
  bool IsInstalled() const { return m_position != net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE; }
  const ResDef::WuXueBaseConfig* WuXueBaseConfigData() const { return Table<ResDef::WuXueBaseConfig>().Get(m_id); }

 private:
  uint32_t m_id = 0;
  uint32_t m_level = 0;
  net::WuXueInstallPos m_position{};
};

}  // namespace TzGame
