// The state of the secret realm (MiJing).
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSMiJingRankAwardConfigNotify.h"
#include "GameProto/net/CSNotifyPlayerMiJingData.h"

namespace TzGame {

class MiJingDataMgr : public BaseLogicSys<MiJingDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  // Raises IMiJingUI::OnMiJingDataChange.
  void UpdateMiJingData(const net::CSNotifyPlayerMiJingData& data);
  void UpdateMiJingRankAwardData(const net::CSMiJingRankAwardConfigNotify& config) { m_state.rankAwards = config; }

  const net::CSNotifyPlayerMiJingData& GetMiJingData() const { return m_state.data; }
  const List<net::CSMiJingRankAwardEntry>& GetAwardEntries() const { return m_state.rankAwards.ConfigList; }
  // Today; without its parameter there are none.
  int ChallengesLeft() const;

  // Calls once a day, until the player has looked in on this device.
  bool CanOperate() const;

 private:
  struct State {
    net::CSNotifyPlayerMiJingData data;
    net::CSMiJingRankAwardConfigNotify rankAwards;
  };

  State m_state;
};

}  // namespace TzGame
