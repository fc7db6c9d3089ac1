// The role's season of ranked battles: score and division, the day's counts, the rewards and what he has taken of them,
// his zone with its champion, and his record. IPvpUI::PvpAwardDataChange tells of changes.
#pragma once

#include <optional>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/rules/PvpAwards.h"

namespace ResDef {
struct PvpDivisionConfig;
}

namespace TzGame {

class PvpDataMgr : public BaseLogicSys<PvpDataMgr> {
 public:
  using DailyAward = net::CSPvpAwardDailyBattleCfgEntry;
  using DivisionAward = net::CSPvpAwardDivisionCfgEntry;
  using SeasonAward = net::CSPvpAwardSeasonBattleCfgEntry;

  void HandPvpAwardRes(const net::CSPvpNotifyAwardCfg& awards);
  void HandPvpAwarGetInfo(const net::CSPvpNotifyAwardData& data);
  void HandPvpAreaInfoRes(const net::CSPvpNotifyAreaInfo& area);
  void HandPvpNotifyStatisticData(const net::CSPvpNotifyStatisticData& record) { m_season.record = record; }
  void OnRoleLogout() override { m_season = {}; }

  int GetCurPvpScore() const { return m_season.data.Score; }
  int GetCurDivisionID() const { return m_season.data.DivisionID; }
  const ResDef::PvpDivisionConfig* GetCurDuanWeiCfg() const;
  // For one in the highest division, that itself.
  const ResDef::PvpDivisionConfig* GetNextDuanWeiCfg() const;
  int GetCurDailyBattleNum() const { return m_season.data.DailyBattleNum; }
  int GetCurSeasonBattleNum() const { return m_season.data.SeasonBattleNum; }
  // The next number of battles that earns a daily reward, or the last when all are reached; 0 without any.
  uint32_t GetCurDailyBattleTotalCount() const;
  // Null before the first push.
  const net::CSPvpNotifyStatisticData* GetPvpNotifyStatisticData() const {
    return m_season.record ? &*m_season.record : nullptr;
  }

  int GetCurPvpAreaID() const { return m_season.area.AreaID; }
  // The ids of its worlds, ascending.
  std::vector<int> GetAreaInfoList() const;
  // In server time; 0 before the first push.
  uint32_t GetSeasonEndTime() const { return m_season.area.EndTime; }
  // The champion; null while there is none.
  const net::CSPlayerRankData* GetWuliZunZhe() const;

  // Those to take, then those to earn, then those taken; each by what it asks.
  std::vector<DailyAward> GetPvpDailyAwardcfg() const;
  std::vector<DivisionAward> GetPvpDuanWeiAwardcfg() const;
  std::vector<SeasonAward> GetPvpHuoYueAwardcfg() const;
  // What each division earns at the season's end, ascending.
  std::vector<DivisionAward> GetSaijiAwardcfg() const;
  ClaimState StateOf(const auto& award) const {
    return ClaimStateOf(net::PvpAwards::IsReached(m_season.data, award), net::PvpAwards::IsTaken(m_season.data, award));
  }
  // How far he has come today in what that reward counts.
  int64_t GetPvpAwardDailyDataCnt(const DailyAward& award) const;

  bool DailyAwardIsNeedRed() const;
  bool DuanweiAwardIsNeedRed() const;
  bool HuoYueAwardIsNeedRed() const;

  // The result window's wish: the main window starts to match as soon as it opens.
  bool IsOpenAutoMatch() const { return m_season.wantsAutoMatch; }
  void SetOpenAutoMatch(bool isWanted) { m_season.wantsAutoMatch = isWanted; }

  // The praise for the champion's statue.
  uint32_t PvpStatueLikeNum() const { return m_season.likeCount; }
  void SetPvpStatueLikeNum(uint32_t count);
  bool PvpPlayerStatueCanLike() const { return m_season.canLike; }
  void SetPvpPlayerStatueCanLike(bool canLike);

 private:
  // The divisions when a rise was announced last.
  struct AnnouncedDivisions {
    int current = 0;
    int best = 0;
  };
  struct Season {
    net::CSPvpNotifyAwardCfg awards;
    net::CSPvpNotifyAwardData data;
    net::CSPvpNotifyAreaInfo area;
    std::optional<net::CSPvpNotifyStatisticData> record;
    std::optional<AnnouncedDivisions> announced;
    bool wantsAutoMatch = false;
    uint32_t likeCount = 0;
    bool canLike = false;
  };

  void AnnounceDivisionRise();
  template <class Awards>
  bool HasReady(const Awards& awards) const;
  template <class Awards, class Key>
  auto InDisplayOrder(const Awards& awards, Key key) const;

  Season m_season;
};

}  // namespace TzGame
