// Makes the battle's wire records.
#pragma once

#include "GameProto/BattleCore/BattleFrameCmd.h"
#include "GameProto/BattleCore/FrameCmdType.h"

namespace BattleCore::FProtoUtil {

// A command of that kind, with an empty body.
inline BattleFrameCmd BuildFrameCmdData(FrameCmdType cmdType) {
  BattleFrameCmd cmd;
  cmd.Type = static_cast<uint8_t>(cmdType);
  return cmd;
}

inline BattleFrameCmd BuildMoveCmd(FrameCmdMove move) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_MOVE);
  cmd.Data.Move = move;
  return cmd;
}

}  // namespace BattleCore::FProtoUtil
