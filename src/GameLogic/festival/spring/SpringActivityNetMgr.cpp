/*
 * Carries the spring festival's messages into its store. Each registered configuration or progress
 * message passes through KeepSpring, and so does the answer about the cumulative gifts. Init has
 * to run before the first push for it to be kept.
 */
#include "GameLogic/festival/spring/SpringActivityNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"

namespace TzGame {
namespace {

// The message's type picks the Update overload, so a new message needs an overload in the store
// and a registration in Init. Storing comes before the event, because listeners read the store
// when it is raised.
template <class Message>
void KeepSpring(const Message& message) {
  SpringActivityDataMgr::Instance().Update(message);
  ISpringActivityUI::SpringActivityDataChange();
}

}  // namespace

void SpringActivityNetMgr::Init() {
  OnPush<net::CSXinChunWishAwardCfg>(KeepSpring<net::CSXinChunWishAwardCfg>);
  OnPush<net::CSXinChunWishAwardData>(KeepSpring<net::CSXinChunWishAwardData>);
  OnPush<net::CSNotifyXinChunWeekCardCfg>(KeepSpring<net::CSNotifyXinChunWeekCardCfg>);
  OnPush<net::CSNotifyXinChunWeekCardData>(KeepSpring<net::CSNotifyXinChunWeekCardData>);
  OnPush<net::CSNotifyXinChunJiziCfg>(KeepSpring<net::CSNotifyXinChunJiziCfg>);
  OnPush<net::CSNotifyXinChunJiziData>(KeepSpring<net::CSNotifyXinChunJiziData>);
  OnPush<net::CSNotifyXinChunLimitGiftCfg>(KeepSpring<net::CSNotifyXinChunLimitGiftCfg>);
  ShowPurchasesWhateverResult<net::CSNotifyXinChunGiftBuySuccAward>();
}

// This empties the store without raising the change event.
void SpringActivityNetMgr::OnRoleLogout() { SpringActivityDataMgr::Instance().OnRoleLogout(); }

void SpringActivityNetMgr::SpringWisCumuGiftCfgReq() {
  Ask(net::CSXinChunWishCumuGiftCfgReq{}, KeepSpring<net::CSXinChunWishCumuGiftCfgRes>);
}

void SpringActivityNetMgr::SpringWishChangeReq(std::span<const uint32_t> bootyIds, int day) {
  // Each id is wrapped in an entry of its own, in the order given. No handler is passed for the
  // answer, so the store changes only when wish data is pushed.
  net::CSChangeWishAwardReq request = {.Day = day};
  for (const uint32_t id : bootyIds) request.BootyList.push_back({id});
  Ask(request);
}

}  // namespace TzGame
