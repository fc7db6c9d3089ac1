/*
 * Keeps what the server last told of the idle rewards and works out the times from that and the
 * server's clock. The two requests only show the goods in their answers; the kept data changes
 * through UpdateGuaJiData and OnRoleLogout alone.
 */
#include "GameLogic/level/guaji/GuaJiDataMgr.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSExchangeExtraStmaReq.h"
#include "GameProto/net/CSExchangeExtraStmaRes.h"
#include "GameProto/net/CSFetchGuaJiAwardReq.h"
#include "GameProto/net/CSFetchGuaJiAwardRes.h"

namespace TzGame {

void GuaJiDataMgr::UpdateGuaJiData(const net::CSGuaJiData& guajiData) {
  // Stored before the event is raised, because GuaJiAwardUI reads the data back from here.
  m_guajiData = guajiData;
  ICommUI::UpdataGuaJiData(guajiData);
}

int64_t GuaJiDataMgr::IdleSeconds() const {
  return m_guajiData ? int64_t{TimeUtil::GetServerSeconds()} - m_guajiData->LastFetchTime : 0;
}

float GuaJiDataMgr::SecondsUntilFetch() const {
  // Below 0 once the interval is over: 600 - 650 gives -50. Without data the idle time is 0, so
  // the whole interval remains.
  return Param(ResDef::FuncIdDef::GuaJiFetchAwardInterval) - static_cast<float>(IdleSeconds());
}

void GuaJiDataMgr::ReqFetchGuaJiAward() {
  Ask(net::CSFetchGuaJiAwardReq{},
      [](const net::CSFetchGuaJiAwardRes& answer) { ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/false); });
}

void GuaJiDataMgr::ExchangeExtraStmaReq() {
  Ask(net::CSExchangeExtraStmaReq{},
      [](const net::CSExchangeExtraStmaRes& answer) { ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/true); });
}

}  // namespace TzGame
