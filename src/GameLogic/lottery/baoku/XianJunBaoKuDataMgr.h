// The state of the immortal's treasury: its wheel, the week's boxes, and who has won great prizes.
#pragma once

#include <string>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSGlobalXianJunActDataEntry.h"
#include "GameProto/net/CSWeeklyCumuBootyCfgEntry.h"
#include "GameProto/net/CSXianJunActCfgEntry.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyGlobalXianJunActData;
struct CSNotifyXianJunActCfg;
struct CSNotifyXianJunActData;
}  // namespace net

namespace TzGame {

class XianJunBaoKuDataMgr : public BaseLogicSys<XianJunBaoKuDataMgr> {
 public:
  struct State {
    // By cell id and by number of turns, in the order in which they first came.
    OrderedMap<uint32_t, net::CSXianJunActCfgEntry> cells;
    OrderedMap<uint32_t, net::CSWeeklyCumuBootyCfgEntry> boxes;
    std::vector<net::CSGlobalXianJunActDataEntry> records;  // the latest first

    ResDef::CurrencyType costMoneyType{};
    uint32_t oneCostMoneyCnt = 0;
    uint32_t multipCostMoneyCnt = 0;
    uint32_t multipTurnCnt = 0;
    uint32_t freeInterval = 0;  // seconds

    std::vector<uint32_t> takenBoxes;
    uint32_t totalTurnCnt = 0;  // of this week
    uint32_t xianYunValue = 0;
    uint32_t lastFreeTime = 0;
    uint32_t nextWeekTime = 0;
  };

  void OnRoleLogout() override { m_state = {}; }

  // Cells, boxes and parameters that the message leaves out stay.
  void UpdateActCfg(const net::CSNotifyXianJunActCfg& config);
  void UpdateActData(const net::CSNotifyXianJunActData& data);
  void UpdateRecord(const net::CSNotifyGlobalXianJunActData& ring);

  const State& Now() const { return m_state; }

  int64_t NextFreeTime() const { return int64_t{m_state.lastFreeTime} + m_state.freeInterval; }
  bool IsFreeTurn() const;
  bool CheckCumuAwardIsTake(uint32_t turns) const;
  bool CheckCumuAwardCanTake(uint32_t turns) const;
  bool HasCumuAwardCanTake() const;

 private:
  void UpdateParam(uint32_t id, uint32_t value);

  State m_state;
};

}  // namespace TzGame
