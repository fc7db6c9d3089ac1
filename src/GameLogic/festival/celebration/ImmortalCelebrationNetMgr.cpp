#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameProto/net/JiangHuActivityMessages.h"

namespace TzGame {

void ImmortalCelebrationNetMgr::Init() {
  ImmortalCelebrationDataMgr& celebration = Celebration();
  OnPush<net::CSNotifyXianJieActSignCfg>([&](const auto& cfg) { celebration.UpdateImmortalCelebrationSignCfg(cfg); });
  OnPush<net::CSNotifyXianJieActSignData>(
      [&](const auto& data) { celebration.UpdateImmortalCelebrationSignData(data); });
  OnPush<net::CSNotifyXianJieActTaskCfg>([&](const auto& cfg) { celebration.UpdateImmortalCelebrationTaskCfg(cfg); });
  OnPush<net::CSNotifyXianJieActTaskData>(
      [&](const auto& data) { celebration.UpdateImmortalCelebrationTaskData(data); });
  OnPush<net::CSNotifyXianJieActArcheryCfg>([&](const auto& cfg) { celebration.NotifyShotArrowCfg(cfg); });
  OnPush<net::CSNotifyXianJieActArcheryData>([&](const auto& data) { celebration.NotifyShotArrowData(data); });
  OnPush<net::CSNotifyXianJieActGiftCfg>([&](const auto& cfg) { celebration.UpdateGiftCfg(cfg); });
  OnPush<net::CSNotifyXianJieActGiftData>([&](const auto& data) { celebration.UpdateGiftData(data); });
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationSignReq(uint32_t day) {
  AskForAwards(net::CSXianJieActSignAwardReq{day});
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationTaskReq(uint32_t taskId, uint32_t stage) {
  AskForAwards(net::CSXianJieActTaskAwardReq{taskId, stage});
}

void ImmortalCelebrationNetMgr::SendActArcheryReq() {
  Ask(net::CSXianJieActArcheryReq{}, [](const net::CSXianJieActArcheryRes& shot) {
    Celebration().UpdateArcheryOneShot(shot.BootyAwardList, shot.Score);
  });
}

void ImmortalCelebrationNetMgr::SendActArcheryAwardReq(uint32_t boxScore) {
  AskForAwards(net::CSXianJieActArcheryAwardReq{boxScore});
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(uint32_t giftId) {
  AskForAwards(net::CSXianJieActGiftAwardReq{giftId});
}

}  // namespace TzGame
