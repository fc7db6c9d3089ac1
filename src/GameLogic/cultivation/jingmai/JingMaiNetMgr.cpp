/*
 * Hands the server's pushes about meridians to JingMaiSys and sends the two requests that raise
 * them. The callback of a request only shows a tip and leaves the held state alone. New levels,
 * score and MaiLuo reach JingMaiSys through the pushes, and it then tells the windows to refresh.
 */
#include "GameLogic/cultivation/jingmai/JingMaiNetMgr.h"

#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSJingMaiExtraLvUpReq.h"
#include "GameProto/net/CSJingMaiExtraLvUpRes.h"
#include "GameProto/net/CSJingMaiLvUpReq.h"
#include "GameProto/net/CSJingMaiLvUpRes.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

void JingMaiNetMgr::Init() {
  OnPush<net::CSNotifyJingMaiData>(
      [](const net::CSNotifyJingMaiData& data) { JingMaiSys::Instance().HandJingMaiData(data); });
  OnPush<net::CSNotifyMaiLuo>([](const net::CSNotifyMaiLuo& push) { JingMaiSys::Instance().HandNotifyMaiLuo(push); });
}

void JingMaiNetMgr::SendJingMaiLvUpReq(uint32_t times) {
  Ask(net::CSJingMaiLvUpReq{.Times = times}, [] { Tip(TextDefine::ID_LABEL_JINGMAI_DATONG_SUC); });
}

void JingMaiNetMgr::SendJingMaiExtraLvUpReq(uint32_t meridianId) {
  Ask(net::CSJingMaiExtraLvUpReq{.JingMaiID = meridianId}, [] { Tip(TextDefine::ID_LABEL_JINGMAI_DATONG_SUC); });
}

}  // namespace TzGame
