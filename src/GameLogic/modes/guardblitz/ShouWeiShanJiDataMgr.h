// The state of guard blitz: what its difficulties and awards are, and how far the role has come.
#pragma once

#include <algorithm>

#include "GameProto/net/CSNotifyGuardBlitzCfg.h"
#include "GameProto/net/CSNotifyGuardBlitzData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ShouWeiShanJiDataMgr : public Singleton<ShouWeiShanJiDataMgr> {
 public:
  // Each raises IShouWeiShanJiUI::ShouWeiShanJiDataChange.
  void UpdtaShouWeiShanJiCfg(const net::CSNotifyGuardBlitzCfg& config);
  void UpdtaShouWeiShanJiData(const net::CSNotifyGuardBlitzData& data);
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyGuardBlitzCfg& ShouWeiShanJiCfg() const { return m_state.config; }
  const net::CSNotifyGuardBlitzData& ShouWeiShanJiData() const { return m_state.data; }
  // The one that was chosen last; they count from 1.
  int Difficult() const { return std::max(m_state.data.Difficult, 1); }
  // Null for one that the mode lacks.
  const net::CSGuardBlitzDifficultEntry* GetShouWeiDiffCfg(int difficult) const;

  bool GetAwardIsRec(uint32_t scoreAwardId) const;
  // Whoever has an entry's senior award has its free one too.
  bool GetBaoKuFreeAwardIsRec(uint32_t treasuryAwardId) const;
  bool GetBaoKuHighAwardIsRec(uint32_t treasuryAwardId) const;
  // What opens the treasury.
  static int TokenCount();

  bool IsShouWeiScoreAwardRed() const;
  bool IsShouWeiBaoKuAwardRed() const;
  bool IsTodayFirstClick() const { return m_state.data.IsClick == 1; }

 private:
  struct State {
    net::CSNotifyGuardBlitzCfg config;
    net::CSNotifyGuardBlitzData data;
  };

  State m_state;
};

}  // namespace TzGame
