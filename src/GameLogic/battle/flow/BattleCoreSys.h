// The state of the battle's flow.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

#include "GameLogic/app/BaseLogicSys.h"

namespace BattleCore {
class Battle;
}  // namespace BattleCore

namespace net {
struct CSBattleLevelStartParam;
struct CSBattlePackData;
struct CSBattlePlayerRunCheckData;
}  // namespace net

namespace TzGame {

class BattleCoreSys : public BaseLogicSys<BattleCoreSys> {
 public:
  BattleCore::Battle* CurrentBattle() const { return nullptr; }
  void SendBattleGm(const std::string& /*line*/) {}
  // Fills what the server needs to verify the running battle.
  bool FillCSLevelStartParam(net::CSBattleLevelStartParam&, net::CSBattlePackData&, net::CSBattlePlayerRunCheckData&,
                             int& /*moveFrameCount*/) {
    return false;
  }

  int BattleFps() const { return 0; }
  bool IsInRelayBattle() const { return false; }
  int DelayFrameCount() const { return 0; }
  int FrameCountInQueue() const { return 0; }
  int SmoothWindowCount() const { return 0; }
  // The name of the relay client's status.
  std::string ClientStatus() const { return {}; }
};

}  // namespace TzGame
