// The requests and pushes of the XianYuan.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/XianYuanRedNodeType.h"

namespace TzGame {

class XianYuanNetMgr : public DataCenterModule<XianYuanNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // Answered by IXianYuanMainUI::UpdateXianYuanRecord.
  void GetXianYuanRecordReq();
  void NotifyGlobalXianYuanDataReq(uint32_t xianYuanId, uint32_t minRank, uint32_t maxRank);
  void XianYuanAwardBoxReq();
  void XianYuanBuyGiftReq(uint32_t giftId);
  void BuyXianYuanBattleCountReq();
  // Starts the battle for that seat.
  void XianYuanBattleReq(uint32_t xianYuanId, uint32_t rank);
  void XianYuanClearRedNodeReq(net::XianYuanRedNodeType type);
  // Answered by IXianYuanMainUI::UpdatXianYuanRoleModel.
  void RoleModelInfoReq(uint64_t roleId);
};

}  // namespace TzGame
