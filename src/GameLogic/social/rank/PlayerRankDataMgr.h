// The rank lists that the server has sent, kept until they are cleared; IPlayerRankUI::OnPlayerRankChanged follows each
// change. What is handed out lasts until then.
#pragma once

#include <map>
#include <optional>
#include <span>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSGetPlayerRankRes.h"
#include "GameProto/net/CSRankIDCommonList.h"

namespace TzGame {

// In the two spending and the two recharge ranks, these places earn the rewards from a minimum amount on.
struct RankTier {
  int Ranklow = 0;  // the best of them
  int RankHigh = 0;
  int minimum = 0;
  net::CSBootyAwardList BootyAwardList = {};
};

// One place of such a rank; it stays empty when nobody has reached its minimum.
struct RankPlace {
  int rank = 0;
  int minimum = 0;
  std::optional<net::CSPlayerRankData> playerData = {};
};

class PlayerRankDataMgr : public BaseLogicSys<PlayerRankDataMgr> {
 public:
  using Kind = net::CSRankIDCommonList;

  void OnRoleLogout() override { ClearALLRank(); }
  // The tiers stay.
  void ClearALLRank() { m_ranks.clear(); }
  void UpdataRankInfo(const net::CSGetPlayerRankRes& answer);

  // Null for a kind that has not arrived. In a rank with tiers, Ranking is the place worked out here.
  const net::CSSelfInfo* GetCurTypeSelfInfo(Kind kind) const;
  // Cut to the kind's MaxShow.
  std::span<const net::CSPlayerRankData> GetCurTypeRankList(Kind kind) const;

  // Both ask for the leader, and raise the mode's event with him.
  void RequestXiangYangData();
  void RequestMiJingData();

  // The places follow with the next list that arrives.
  void SetTiers(Kind kind, std::vector<RankTier> tiers);
  std::span<const RankTier> GetTiers(Kind kind) const;
  std::span<const RankPlace> GetPlaces(Kind kind) const;
  const RankPlace* GetPlace(Kind kind, int rank) const;

  // True until the recharge rank's window has been seen in this round.
  bool CheckChargeActRedNote(ResDef::ActivityType type) const;

 private:
  struct Rank {
    std::optional<net::CSSelfInfo> self;
    List<net::CSPlayerRankData> entries;
    std::vector<RankPlace> places;
  };

  void FillPlaces(Kind kind);
  // Keeps the role's own entry, and gives the first of the list.
  const net::CSPlayerRankData* TakeLeader(const net::CSGetPlayerRankRes& answer);

  std::map<Kind, Rank> m_ranks;
  std::map<Kind, std::vector<RankTier>> m_tiers;
};

}  // namespace TzGame
