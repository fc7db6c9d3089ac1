// One player's commands of one tick.
#pragma once

#include <optional>
#include <vector>

#include "GameProto/BattleCore/BattleFrameCmd.h"

namespace BattleCore {

struct InputCmdFrameData {
  // A move replaces an earlier one; every other command is appended, duplicates too.
  void AddCmd(const BattleFrameCmd& cmdData);

  // Logs the first difference.
  bool Compare(const InputCmdFrameData& frame2) const;

  uint32_t m_frameId = 0;
  std::optional<FrameCmdMove> m_moveCmd{};
  std::vector<BattleFrameCmd> m_listOtherCmd{};
};

}  // namespace BattleCore
