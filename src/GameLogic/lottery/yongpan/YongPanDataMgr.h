// The state of the layered draw: the prizes of its layers, where the role stands, and the draw whose prizes are still
// to be shown.
#pragma once

#include <optional>
#include <vector>

#include "GameProto/net/CSNotifyPeakActCfg.h"
#include "GameProto/net/CSNotifyPeakActData.h"
#include "GameProto/net/CSPeakActDrawRes.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class YongPanDataMgr : public Singleton<YongPanDataMgr> {
 public:
  void UpdateYongPanCfgs(const net::CSNotifyPeakActCfg& config) { m_state.config = config; }
  void UpdateYongPanDatas(const net::CSNotifyPeakActData& data) { m_state.data = data; }
  void UpdateBootyAward(const net::CSPeakActDrawRes& draw) { m_state.lastDraw = draw; }
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyPeakActCfg& YongPanCfg() const { return m_state.config; }
  // Null until the server has told it.
  const net::CSNotifyPeakActData* YongPanData() const { return m_state.data ? &*m_state.data : nullptr; }

  // The next draw was free already when the server told.
  bool IsShowRed() const { return m_state.data && m_state.data->FreeResetTime == 0; }

  std::vector<net::CSPeakRewardCfgEntry> GetOneLayerCfg(uint32_t layer) const;
  // The prize that leads to the next layer. Null for none, here and below.
  const net::CSPeakRewardCfgEntry* GetCurrLayerFinalReward(uint32_t layer) const;
  const net::CSPeakRewardCfgEntry* FindReward(uint32_t rewardNumber) const;
  const net::CSPeakDrawCfgEntry* GetPeakDrawCfgEntry(uint32_t drawCount) const;

  // Where the last draw's prize stands among those of the layer; -1 when it does not.
  int GetAwardTargetID(uint32_t layer) const;
  bool HasPrizesToShow() const { return m_state.lastDraw.has_value(); }
  // They are shown once.
  net::CSBootyAwardList TakePrizes();

 private:
  struct State {
    net::CSNotifyPeakActCfg config;
    std::optional<net::CSNotifyPeakActData> data;
    std::optional<net::CSPeakActDrawRes> lastDraw;
  };

  State m_state;
};

}  // namespace TzGame
