/*
 * Draws the gift's button from a kept copy of its state, which catches up with the net manager by
 * timer, so that a claim does not appear before the stay is over. The awards, by contrast, are
 * read from the manager at each fill.
 */
#include "GameLogic/festival/yyb/YYBActUI.h"

#include "Engine/Host/Application.h"
#include "GameLogic/events/IYYBActUI.h"
#include "GameProto/net/StoreGiftOp.h"

namespace TzGame {
namespace {

using net::StoreGiftOp;
using net::StoreGiftState;

constexpr float kSettleSeconds = 0.1f;

const YYBActNetMgr& StoreGift() { return YYBActNetMgr::Instance(); }

ClaimState ClaimStateOfGift(StoreGiftState state) {
  return ClaimStateOf(state == StoreGiftState::Visited, state == StoreGiftState::Taken);
}

}  // namespace

void YYBActUI::OnCreate() {
  m_shown = StoreGift().ActState();
  live([this] { Refresh(); }, IYYBActUI::RefreshYYBActUI);
}

void YYBActUI::Refresh() {
  FillGift();
  // A newer refresh replaces the wait still running. With a stay of 10 seconds, Visited shows
  // after 10.1; other states need 0.1.
  GameTimerMgr::Instance().DestroyTimer(m_stay);
  const bool isVisitor = StoreGift().ActState() == StoreGiftState::Visited;
  const float stay = isVisitor ? static_cast<float>(StoreGift().DelayTime()) : 0;
  m_stay = Scope().After(kSettleSeconds + stay, [this] {
    m_shown = StoreGift().ActState();
    FillGift();
  });
}

void YYBActUI::FillGift() {
  Fill({.awards = StoreGift().YYBActAwardList(),
        .state = ClaimStateOfGift(m_shown),
        .go = [this] { Visit(); },
        .take = [] { YYBActNetMgr::ReqGetYYBAward(StoreGiftOp::Claim); }});
}

void YYBActUI::Visit() {
  Engine::Application::OpenUrl(StoreGift().Url());
  YYBActNetMgr::ReqGetYYBAward(StoreGiftOp::Visit);
  m_btnGo.grey(true);
  m_btnGo->SetInteractable(false);
}

}  // namespace TzGame
