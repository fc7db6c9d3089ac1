// All that travels from the start of a battle, through the loading screen and the stage, into the battle core.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/net/CSBattlePlayerRunCheckData.h"

namespace BattleCore {
class BattleClient;
class RelayFrameDataSet;
}  // namespace BattleCore

namespace TzGame {

struct BattleParam {
  int32_t randSeed = 0;
  int64_t monsterWeakenHpRatio = 0;  // the raw value of a fixed-point number
  BattleCore::LevelLogicType levelType = BattleCore::LevelLogicType::NormalLevelType;
};

// Shared, because a match may end, and the relay flow let go of both, in the middle of a tick.
struct RelayBattleStartParam {
  std::shared_ptr<BattleCore::RelayFrameDataSet> m_relaySource;
  std::shared_ptr<BattleCore::BattleClient> m_client;
  bool m_slowMode = false;
};

// A recorded battle, and the result that was reported with it.
struct VisitStartParam {
  BattleCore::InputCmdDataSet visitCmdSet;
  net::CSBattlePlayerRunCheckData runCheckData;
};

struct LevelEntry {
  uint32_t mapID = 0;
  BattleParam battleParam;
  bool isAutoFinish = false;
  // Only the six parameters of the modes count here; the stage fills in the rest.
  BattleCore::StartLevelParam modes;
  std::optional<RelayBattleStartParam> relay;
  std::optional<VisitStartParam> visit;
};

}  // namespace TzGame
