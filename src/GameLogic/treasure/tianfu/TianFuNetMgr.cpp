/*
 * Hands each push of talents to TianFuDataMgr and then raises UpdateTianFuData, on which the
 * talent page refills. The state has to be stored before the event goes out, or the page would
 * draw the old one. Logging out empties it for the next role.
 */
#include "GameLogic/treasure/tianfu/TianFuNetMgr.h"

#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameProto/net/LingChiMessages.h"

namespace TzGame {

// The two kinds of zhenqi are the data centre's.
void TianFuNetMgr::Init() {
  OnPush<net::CSNotifyQiYuanData>([](const auto& qiYuans) {
    TianFuDataMgr::Instance().UpdateQiYuanBagData(qiYuans);
    ITianFuUI::UpdateTianFuData();
  });
  OnPush<net::CSNotifyQiHunData>([](const auto& qiHuns) {
    TianFuDataMgr::Instance().UpdateQiHunBagData(qiHuns);
    ITianFuUI::UpdateTianFuData();
  });
  OnPush<net::CSNotifyQiYuanCollectData>([](const auto& positions) {
    TianFuDataMgr::Instance().UpdateCollectData(positions);
    ITianFuUI::UpdateTianFuData();
  });
}

void TianFuNetMgr::OnRoleLogout() { TianFuDataMgr::Instance().ClearData(); }

}  // namespace TzGame
