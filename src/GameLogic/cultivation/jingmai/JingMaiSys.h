// The role's meridians, his MaiLuo and his score as the server pushes them, and what he can do with them now.
#pragma once

#include <map>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/cultivation/jingmai/JingMaiCfgMgr.h"
#include "GameProto/net/CSNotifyJingMaiData.h"
#include "GameProto/net/CSNotifyMaiLuo.h"

namespace TzGame {

class JingMaiSys : public BaseLogicSys<JingMaiSys> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void HandJingMaiData(const net::CSNotifyJingMaiData& data);
  void HandNotifyMaiLuo(const net::CSNotifyMaiLuo& push);

  uint32_t CurMaiLuo() const { return m_state.maiLuo; }
  uint32_t CurJingMaiScore() const { return m_state.score; }
  const ResDef::JingMaiChengHaoConfig* GetCurChengHao() const { return JingMaiCfgMgr::GetCurChengHao(m_state.score); }

  // Null for one that is not open yet.
  const net::CSJingMaiEntry* GetJingMaiById(uint32_t id) const;
  // By id. A role without any stands at the first level of the first.
  std::vector<net::CSJingMaiEntry> GetJingMaiList() const;
  net::CSJingMaiEntry GetCurJingMai() const { return GetJingMaiList().back(); }

  // The attributes of that entry's level, each with what the meridians before it give of the same kind.
  std::vector<ResDef::ResAttrImpactData> TotalsAt(const net::CSJingMaiEntry& meridian) const;

  // That many times at once. Never for the last meridian of the table.
  bool CanTemper(uint32_t times = 1) const;
  static bool CanCultivate(const net::CSJingMaiEntry& meridian);
  bool ChckJingMaiRed() const;

 private:
  float GetBeforeValue(uint32_t meridianId, int attrType) const;

  struct State {
    std::map<uint32_t, net::CSJingMaiEntry> meridians;
    uint32_t maiLuo = 0;
    uint32_t score = 0;
  } m_state;
};

}  // namespace TzGame
