/*
 * Sends the requests of the XianYuan and passes on what comes back. Pushes and the list of seat
 * holders go into XianYuanDataMgr, which raises the events for the windows. Records and role
 * models aren't stored: they travel with their event, so a window must be listening when the
 * answer arrives.
 */
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/net/CSRoleModelInfoReq.h"
#include "GameProto/net/XianYuanMessages.h"

namespace TzGame {

void XianYuanNetMgr::Init() {
  // The handlers are bound to the data manager itself, so pushes reach it without passing through
  // a method of this class.
  XianYuanDataMgr* data = &XianYuanDataMgr::Instance();
  OnPush<net::CSNotifyXianYuanData>(Bind<&XianYuanDataMgr::UpdateXianYuanData>(data));
  OnPush<net::CSNotifyXianYuanGiftCfg>(Bind<&XianYuanDataMgr::UpdateXianYuanGiftCfg>(data));
  OnPush<net::CSNotifyXianYuanGiftData>(Bind<&XianYuanDataMgr::UpdateXianYuanGiftData>(data));
}

void XianYuanNetMgr::OnRoleLogout() { XianYuanDataMgr::Instance().OnRoleLogout(); }

void XianYuanNetMgr::GetXianYuanRecordReq() {
  Ask(net::CSGetXianYuanRecordReq{}, [](const auto& records) { IXianYuanMainUI::UpdateXianYuanRecord(records); });
}

// The answer replaces the stored holders as a whole. After asking for ranks 4 to 10, nothing
// remains of an earlier answer for ranks 1 to 3.
void XianYuanNetMgr::NotifyGlobalXianYuanDataReq(uint32_t xianYuanId, uint32_t minRank, uint32_t maxRank) {
  Ask(net::CSNotifyGlobalXianYuanDataReq{xianYuanId, minRank, maxRank},
      Bind<&XianYuanDataMgr::UpdateGlobalXianYuanData>(&XianYuanDataMgr::Instance()));
}

void XianYuanNetMgr::XianYuanAwardBoxReq() {
  Ask(net::CSXianYuanAwardBoxReq{}, [](const auto& answer) {
    IXianYuanMainUI::XianYuanAwardBoxRes();
    ICommUI::ShowGetRewardUI(answer.BootyAwardList, false);
  });
}

void XianYuanNetMgr::XianYuanBuyGiftReq(uint32_t giftId) {
  Ask(net::CSXianYuanBuyGiftReq{giftId},
      [](const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyAwardList, false); });
}

void XianYuanNetMgr::BuyXianYuanBattleCountReq() { Ask(net::CSBuyXianYuanBattleCountReq{}); }

void XianYuanNetMgr::XianYuanBattleReq(uint32_t xianYuanId, uint32_t rank) {
  // The chapter starts from the answer, not alongside the request. Its id comes from a parameter
  // and is the same for all seats, so this first request alone tells the server which seat the
  // battle is for.
  Ask(net::CSXianYuanBattleReq{xianYuanId, rank}, [] {
    const int chapterId = IntParam(ResDef::XianYuanParam::XIANYUAN_PARAM_CHAPTER_ID);
    LevelNetMsgMgr::Instance().StartChapterReq(chapterId, ResDef::LevelDifficultType::DifficultNormal);
  });
}

void XianYuanNetMgr::XianYuanClearRedNodeReq(net::XianYuanRedNodeType type) {
  Tell(net::CSXianYuanClearRedNodeReq{static_cast<uint8_t>(type)});
}

void XianYuanNetMgr::RoleModelInfoReq(uint64_t roleId) {
  Ask(net::CSRoleModelInfoReq{roleId}, [](const auto& look) { IXianYuanMainUI::UpdatXianYuanRoleModel(look); });
}

}  // namespace TzGame
