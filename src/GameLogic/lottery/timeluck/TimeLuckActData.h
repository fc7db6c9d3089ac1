// The state of the time-luck draw, which WelfareDataMgr holds: a board of boxes, and the prize that the player has
// chosen for each of them.
#pragma once

#include <string>
#include <vector>

#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSGlobalTimeLuckActDataEntry.h"
#include "GameProto/net/CSTimeLuckLotteryTypeCfgEntry.h"
#include "GameProto/net/TimeLuckActAwardType.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyGlobalTimeLuckActData;
struct CSNotifyTimeLuckActCfg;
struct CSNotifyTimeLuckActData;
}  // namespace net

namespace TzGame {

class TimeLuckActData {
 public:
  using PrizePool = OrderedMap<uint32_t, net::CSBootyAwardList>;  // by booty id
  using Choices = OrderedMap<uint32_t, uint32_t>;                 // booty ids by box id

  // The configuration is replaced as a whole; of the data only what `IsTotal` says.
  void Update(const net::CSNotifyTimeLuckActCfg& config);
  void Update(const net::CSNotifyTimeLuckActData& data);
  void Update(const net::CSNotifyGlobalTimeLuckActData& records);

  std::vector<uint32_t> GetBoxIDListByType(net::TimeLuckActAwardType type) const;
  size_t GetBoxCnt() const { return m_boxes.size(); }
  const PrizePool& GetBootyAwardListDic(net::TimeLuckActAwardType type) const;
  // Empty for a box or a prize that is not there.
  const net::CSBootyAwardList& GetBoxSelectAwardList(uint32_t boxId, uint32_t bootyId) const;
  std::string GetRateByBoxID(uint32_t boxId) const;

  const Choices& GetBootyIDDic() const { return m_choices; }
  uint32_t GetSelectBootyIDByBox(uint32_t boxId) const;

  // The key is the number of draws that a reward needs.
  const OrderedMap<uint32_t, net::CSBootyAwardList>& GetLotteryAwardListDic() const { return m_progressAwards; }
  bool GetProgressAwardIsTaked(uint32_t drawCount) const;

  const net::CSTimeLuckLotteryTypeCfgEntry& OneLotteryTypeCfg() const { return m_single; }
  const net::CSTimeLuckLotteryTypeCfgEntry& MultipLotteryTypeCfg() const { return m_multi; }
  // The server's time.
  int64_t NextFreeTime() const { return int64_t{m_lastFreeTime} + m_freeInterval; }
  int GetLastFreeLotteryTime() const;  // seconds until the next free draw

  uint32_t AllLotteryCnt() const { return m_drawCount; }
  uint32_t LuckValue() const { return m_luckValue; }
  // The latest last.
  const std::vector<net::CSGlobalTimeLuckActDataEntry>& GlobalDataList() const { return m_records; }

  bool IsSkipAnim = false;
  // He has passed the introduction since the login.
  bool IsShowedFirstPage = false;

 private:
  struct Box {
    net::TimeLuckActAwardType type{};
    std::string rate;
  };

  OrderedMap<uint32_t, Box> m_boxes;
  OrderedMap<net::TimeLuckActAwardType, PrizePool> m_pools;
  OrderedMap<uint32_t, net::CSBootyAwardList> m_progressAwards;
  net::CSTimeLuckLotteryTypeCfgEntry m_single;
  net::CSTimeLuckLotteryTypeCfgEntry m_multi;
  uint32_t m_freeInterval = 0;  // seconds

  Choices m_choices;
  OrderedMap<uint32_t, bool> m_takenProgressAwards;
  uint32_t m_drawCount = 0;
  uint32_t m_luckValue = 0;
  uint32_t m_lastFreeTime = 0;
  std::vector<net::CSGlobalTimeLuckActDataEntry> m_records;
};

}  // namespace TzGame
