/*
 * Fills the window from BindAccountActNetMgr: a successful binding makes the reward claimable, a
 * server award time above 0 marks it as taken. Each refresh event draws everything anew, and the
 * window closes itself once the reward is taken.
 */
#include "GameLogic/welfare/bind/BindAccountActUI.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"

namespace TzGame {

void BindAccountActUI::OnCreate() {
  live([this] { Refresh(); }, IBindAccountActUI::RefreshBindAccountActUI);
}

void BindAccountActUI::Refresh() {
  const BindAccountActNetMgr& binding = BindAccountActNetMgr::Instance();
  Fill({.awards = binding.BindActAwardList(),
        .state = ClaimStateOf(binding.BindSuccess(), binding.IsGetAwasrd()),
        .go = [] { DQorLib::DealMessage(SdkMessage::SwitchAccount, R"({"IsBind":1})"); },
        .take = [] { AskForAwards(net::CSGetAccountBindActAwardReq{}); }});
  if (binding.IsGetAwasrd()) Close();
}

}  // namespace TzGame
