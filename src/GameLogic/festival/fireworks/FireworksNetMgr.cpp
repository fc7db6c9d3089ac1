/*
 * Carries the fireworks' messages between the server and FireworksDataMgr. Init ties each push to
 * the update it feeds, and those updates tell the windows. The requests change no local state; the
 * answer to setting off fireworks goes out as the ChouJiangSuccess event with its prizes.
 */
#include "GameLogic/festival/fireworks/FireworksNetMgr.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameProto/net/FireworksMessages.h"

namespace TzGame {

void FireworksNetMgr::Init() {
  // The handlers run long after Init returns, which holds because they refer to the single manager
  // and not to a local copy.
  FireworksDataMgr& fireworks = FireworksDataMgr::Instance();
  OnPush<net::CSNotifyYanHuaActCfg>([&](const auto& config) { fireworks.UpdateFireworksActCfg(config); });
  OnPush<net::CSQueryYanHuaActSvrItemCntRes>(
      [&](const auto& count) { fireworks.UpdateTotalItemCnt(count.SvrTotalItemCnt); });
  // This push carries both counts, so it raises FireworksDataChange twice; after the first, the
  // personal count is still the old one. That count is signed and is held at 0 or above, since -1
  // would turn into 4294967295.
  OnPush<net::CSNotifyPlayerGetYanHuaItemCnt>([&](const auto& counts) {
    fireworks.UpdateTotalItemCnt(counts.SvrTotalItemCnt);
    fireworks.UpdatePlayerItemCnt(static_cast<uint32_t>(std::max(counts.PlayerGetItemCnt, 0)));
  });
  OnPush<net::CSNotifyPlayerStageBootyRecord>([&](const auto& record) { fireworks.UpdatePlayerBootyRecord(record); });
  OnPush<net::CSNotifyGetYanHuaItemCondition>(
      [&](const auto& progress) { fireworks.UpdateFireworksItemConData(progress); });
}

void FireworksNetMgr::OnLoginData() {
  const bool isOpen = ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_YANHUA);
  // The total is asked for at login only while the activity is open; the window asks again when it
  // is created.
  if (isOpen) QueryYanHuaActSvrItemCntReq();
}

void FireworksNetMgr::QueryYanHuaActSvrItemCntReq() { Tell(net::CSQueryYanHuaActSvrItemCntReq{}); }

void FireworksNetMgr::YanHuaActStageAwardReq(uint32_t stage) { AskForAwards(net::CSYanHuaActStageAwardReq{stage}); }

void FireworksNetMgr::YanHuaActChouJiangReq(uint32_t count) {
  Ask(net::CSYanHuaActChouJiangReq{count},
      [](const net::CSYanHuaActChouJiangRes& answer) { IFireworksUI::ChouJiangSuccess(answer); });
}

void FireworksNetMgr::YanHuaActBuyItemReq(uint32_t count) { AskForAwards(net::CSYanHuaActBuyItemReq{count}); }

void FireworksNetMgr::YanHuaActGetItemReq(bool total, uint32_t getType) {
  AskForAwards(net::CSYanHuaActGetItemReq{total, getType});
}

}  // namespace TzGame
