// The requests of ranked battles, and the pushes about the season. PvpSys hears those about the matching.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameProto/net/PvpAwardType.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class PvpNetMsgMgr : public DataCenterModule<PvpNetMsgMgr> {
 public:
  void Init() override;

  void PvpStartMatchReq();
  void PvpConfirmMatchReq();
  void PvpCancelMatchReq();

  // With the result of the running battle; its answer opens the result window.
  void PvpBattleFinReq();
  // Gives the battle up.
  void PvpBattleLeaveReq();
  // Back into the battle that he has left behind.
  void ContinuePvpBattleReq();
  void PvpReliveReq(const Delegate<void()>& onGranted);

  void SendPvpGetAwardReq(net::PvpAwardType type, uint32_t awardParam, uint32_t awardParamValue = 0);
  void PvpAllAwardReq(std::initializer_list<net::PvpAwardType> types);

  // How often the champion has been praised, and whether the player may do so.
  void AskForStatueLikes();
  void PvpStatueLikeReq();
};

}  // namespace TzGame
