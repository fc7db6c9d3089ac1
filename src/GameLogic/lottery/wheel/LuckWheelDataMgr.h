// The state of the turntable's three wheels. Pointers into it last until the next push.
#pragma once

#include <map>
#include <optional>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSGetNotifyChargeTurnTableCfg.h"
#include "GameProto/net/CSTurnTableBoxBootyCfgEntry.h"
#include "GameProto/net/CSTurnTableCellEntry.h"
#include "GameProto/net/CSTurnTableEntry.h"
#include "GameProto/net/CSTurnTableParamCfgEntry.h"
#include "GameProto/net/TurnTableType.h"

namespace net {
struct CSNotifyTurnTableAwardData;
struct CSNotifyTurnTableBoxCfg;
struct CSNotifyTurnTableCellCfg;
struct CSNotifyTurnTableParamCfg;
struct CSNotifyTurnTableTurnData;
}  // namespace net

namespace TzGame {

class LuckWheelDataMgr : public BaseLogicSys<LuckWheelDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void HandTurnTableParamCfg(const net::CSNotifyTurnTableParamCfg& config);
  void HandTurnTableCellList(const net::CSNotifyTurnTableCellCfg& config);
  void HandTurnTableBoxList(const net::CSNotifyTurnTableBoxCfg& config);
  void HandTurnTableData(const net::CSNotifyTurnTableTurnData& data);
  void HandTurnTableBoxAwardData(const net::CSNotifyTurnTableAwardData& data);
  void HandChargeTurnTableCfg(const net::CSGetNotifyChargeTurnTableCfg& config) { m_state.chargeConfig = config; }
  void HandTurnTableBuyDiamond(uint32_t bought) { m_state.boughtDiamonds = bought; }
  // The prizes of a turn, the latest last.
  void UpdataAward(net::TurnTableType type, const net::CSBootyAwardList& awards);

  // Null, or empty, for what the server has not told.
  const net::CSTurnTableParamCfgEntry* GetCurTurnTableParamCfg(net::TurnTableType type) const;
  const std::vector<net::CSTurnTableCellEntry>& GetCurTableCellList(net::TurnTableType type) const;
  const std::vector<net::CSTurnTableBoxBootyCfgEntry>& GetCurBoxBootyCfgList(net::TurnTableType type) const;
  const net::CSTurnTableCellEntry* GetFinalRewardEntry(net::TurnTableType type) const;
  net::CSTurnTableEntry GetCurTurnTableTurnData(net::TurnTableType type) const;
  // The latest first, and no more than 20.
  const std::vector<net::CSBootyAwardItem>& GetAwardItemsInfo(net::TurnTableType type) const;

  bool GetBoxIsAward(net::TurnTableType type, uint32_t needTurns) const;
  bool CheckBoxCanGetByType(net::TurnTableType type) const;
  bool CheckBoxCanGet() const;
  // For the charge wheel: an earned turn is left.
  bool IsFreeTurnWheelbyType(net::TurnTableType type) const;
  bool IsFreeTurnWheel() const;

  // The charge wheel's turns come with the diamonds that the role buys.
  uint32_t GetCurChargeWheelCount() const;
  uint32_t LeftChargeTurns() const;
  // So many diamonds he must still buy for the next turn; 0 when there is none to come.
  uint32_t NeedBuyDiamondVal() const;

 private:
  struct Wheel {
    std::optional<net::CSTurnTableParamCfgEntry> params;
    std::vector<net::CSTurnTableCellEntry> cells;
    std::vector<net::CSTurnTableBoxBootyCfgEntry> boxes;
    std::optional<net::CSTurnTableEntry> turns;
    std::vector<uint32_t> takenBoxes;
    std::vector<net::CSBootyAwardItem> prizes;
  };
  struct State {
    std::map<uint32_t, Wheel> wheels;
    std::optional<net::CSGetNotifyChargeTurnTableCfg> chargeConfig;
    uint32_t boughtDiamonds = 0;
  };

  const Wheel& WheelOf(net::TurnTableType type) const;
  bool HasCircle() const;
  // Asks only about wheels that the server has given their parameters.
  bool AnyWheel(bool (LuckWheelDataMgr::*test)(net::TurnTableType) const) const;

  State m_state;
};

}  // namespace TzGame
