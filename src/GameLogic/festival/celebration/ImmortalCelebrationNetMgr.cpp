/*
 * Connects the celebration's messages to its data manager and sends its requests. Init registers a
 * handler for each push of config or data, which passes the message on unchanged. Requests go out
 * without a handler of their own, and their answers come in through handlers registered here as
 * well: accepted awards open the reward window, and an accepted shot is stored for the page to
 * play.
 */
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameProto/net/JiangHuActivityMessages.h"

namespace TzGame {
namespace {

// The answers are heard like pushes, so that one which comes late or unasked is shown too.
template <class Request>
void AskToBeTold(const Request& request) {
  Ask(request, {}, {.waitUI = WaitUI::None, .tip = ShowTip::No});
}

// The fold over the comma registers one handler for each type in the list. Each type needs a
// Result and a BootyAwardList; an answer that is not accepted opens no reward window.
template <class... Answers>
void ShowAwardsOf() {
  (OnPush<Answers>([](const Answers& answer) {
     if (Accepted(answer.Result)) ICommUI::ShowGetRewardUI(answer.BootyAwardList, /*bShowExp=*/false);
   }),
   ...);
}

}  // namespace

void ImmortalCelebrationNetMgr::Init() {
  // The handlers outlive Init but may capture this by reference, since it names the singleton and
  // no local object.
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

  ShowAwardsOf<net::CSXianJieActSignAwardRes, net::CSXianJieActTaskAwardRes, net::CSXianJieActArcheryAwardRes,
               net::CSXianJieActGiftAwardRes>();
  OnPush<net::CSXianJieActArcheryRes>([&](const auto& shot) {
    if (Accepted(shot.Result)) celebration.UpdateArcheryOneShot(shot.BootyAwardList, shot.Score);
  });
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationSignReq(uint32_t day) {
  AskToBeTold(net::CSXianJieActSignAwardReq{day});
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationTaskReq(uint32_t taskId, uint32_t stage) {
  AskToBeTold(net::CSXianJieActTaskAwardReq{taskId, stage});
}

void ImmortalCelebrationNetMgr::SendActArcheryReq() { AskToBeTold(net::CSXianJieActArcheryReq{}); }

void ImmortalCelebrationNetMgr::SendActArcheryAwardReq(uint32_t boxScore) {
  AskToBeTold(net::CSXianJieActArcheryAwardReq{boxScore});
}

void ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(uint32_t giftId) {
  AskToBeTold(net::CSXianJieActGiftAwardReq{giftId});
}

}  // namespace TzGame
