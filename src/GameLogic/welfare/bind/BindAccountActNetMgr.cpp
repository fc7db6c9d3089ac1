/*
 * Collects the state of the account-binding activity from the SDK's success callback and from two
 * server pushes, one with the config and one with the award time. Each stores its part before it
 * raises RefreshBindAccountActUI, so that listeners read the new value.
 */
#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"

#include "GameBase/services/SDKCallback.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/Ask.h"

namespace TzGame {

void BindAccountActNetMgr::Init() {
  SDKCallback::BindAccountSuccessAction += [this] {
    m_bindSuccess = true;
    IBindAccountActUI::RefreshBindAccountActUI();
  };
  GameEvent::AddListener(ILoginUI::OnAuthLogout, [this] { m_bindSuccess = false; });  // the next account is not bound
  OnPush<net::CSNotifyAccountBindActCfg>([this](const auto& config) {
    m_state.config = config;
    IBindAccountActUI::RefreshBindAccountActUI();
  });
  OnPush<net::CSNotifyAccountBindActData>([this](const auto& data) {
    m_state.awardTime = data.AwardTime;
    IBindAccountActUI::RefreshBindAccountActUI();
  });
}

}  // namespace TzGame
