// The state of welfare.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/lottery/timeluck/TimeLuckActData.h"
#include "GameLogic/welfare/fullrice/FullRiceActData.h"
#include "GameProto/ResDef/TargetGiftType.h"

namespace net {
struct CSNotifyDailyBuyActData;
struct CSQuestionnaireCfg;
}  // namespace net

namespace TzGame {

class WelfareDataMgr : public BaseLogicSys<WelfareDataMgr> {
 public:
  // Recharge must not be offered.
  bool IsShieldCharge() const;
  void OnLoginData() {}

  // Set before the guide starts.
  bool ForceHideFirstTime = false;
  bool HaveDrawFirCharge() const { return false; }
  bool IsNeedShowFirstCharge() const { return false; }
  void SetIsNeedShowFirstCharge(bool /*isNeeded*/) {}

  bool IsSignInEnd() const { return false; }
  bool IsSuperValueFundSignEnd() const { return false; }
  bool IsGrowFundSignEnd() const { return false; }
  bool IsCanSignIn(bool /*isDailyOnly*/) const { return false; }
  bool CheckCanOperateSuperValueFund() const { return false; }
  bool CheckCanOperateGrowFund() const { return false; }
  bool CheckCanOperateMonthCardFund() const { return false; }
  bool IsHavaDoneActive() const { return false; }
  bool CheckLianXuRedNode() const { return false; }
  bool IsNeedLevelLimitGiftRed() const { return false; }
  bool IsNeedFestivalSignRed() const { return false; }
  bool CheckCanGetFestivalExchange() const { return false; }
  bool CheckIsCanGetChargeEntry() const { return false; }
  bool CheckCanOperateIslandGift() const { return false; }
  bool CheckCanOperateMergeServer() const { return false; }
  bool CheckSuccessiveChargeDayRed() const { return false; }
  bool CheckDailySuperValueGiftRed() const { return false; }
  bool ShowJoinQQGroupRed() const { return false; }
  std::string JoinQQGroupString() const { return ""; }
  bool CheckIsHaveCharge() const { return false; }
  bool HaveDrawSecondCharge() const { return false; }
  bool CheckSecondChargeCanTake() const { return false; }
  bool IsDoneQuestionAward() const { return false; }
  bool FreeBuyNeedRed() const { return false; }
  bool PerosonalGiftOpen() const { return false; }
  bool IsNeedPersonalGiftRed() const { return false; }
  bool DiamondGiftOpen() const { return false; }
  bool IsNeedDiamondGiftRed() const { return false; }
  bool CheckLuckyGiftCanOpen() const { return false; }
  bool CheckLuckyWeekCardCanOpen() const { return false; }
  bool CheckDailyBuyGiftOpen() const { return false; }
  bool CheckTargetGiftOpen(ResDef::TargetGiftType) const { return false; }
  const net::CSQuestionnaireCfg* GetQuestionnaireCfg() const { return nullptr; }
  const net::CSNotifyDailyBuyActData* GetDailyBuyActData() const { return nullptr; }
  std::string H5GameUrl() const { return {}; }
  bool IsShowQuestionRed = false;
  TzGame::TimeLuckActData TimeLuckActData;
  TzGame::FullRiceActData FullRiceActData;
};

}  // namespace TzGame
