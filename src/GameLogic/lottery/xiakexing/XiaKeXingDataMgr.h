// The state of the season pass: its round, the role's level in it, and the rewards of each level.
// While the pass is closed, every question is answered as for a role that has just begun.
#pragma once

#include <optional>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSNotifyXiaKeXingCfg.h"
#include "GameProto/net/CSNotifyXiaKeXingData.h"
#include "GameProto/net/XiaKeXingAwardType.h"

namespace TzGame {

class XiaKeXingDataMgr : public DataCenterModule<XiaKeXingDataMgr> {
 public:
  void Init() override;
  // The levels' rewards are the server's, and stay.
  void OnRoleLogout() override { m_round.reset(); }

  bool CheckDataValid() const { return m_round.has_value(); }
  bool IsXiaKeXingOpen() const { return m_round && m_round->IsSysOpen == 1; }
  uint32_t GetCurRound() const { return IsXiaKeXingOpen() ? m_round->CurrRound : 1; }
  uint32_t GetSelfXiaKeXingLv() const { return IsXiaKeXingOpen() ? m_round->XiaKeLevel : 1; }
  bool HaveBuyXiaKeLing() const { return IsXiaKeXingOpen() && m_round->IsCurrRoundBought == 1; }
  uint32_t GetEndTime() const { return IsXiaKeXingOpen() ? m_round->CurrRoundEndTime : 0; }
  uint32_t GetXiaKeStma() const { return IsXiaKeXingOpen() ? m_round->XiaKeStma : 0; }

  // The token itself stands in the place of the first level's token reward.
  bool CheckHadGetAward(uint32_t level, net::XiaKeXingAwardType type) const;
  // The index of the first level that has something to claim; -1 for none.
  int GetFristCanGet() const;

  const List<net::CSXiaKeXingConfigEntry>& GetXiaKeXingConfigEntries() const { return m_levels.XiaKeCfgList; }
  const net::CSXiaKeXingConfigEntry* GetXiaKeXingConfigEntry(uint32_t level) const;

 private:
  std::optional<net::CSNotifyXiaKeXingData> m_round;
  net::CSNotifyXiaKeXingCfg m_levels;
};

}  // namespace TzGame
