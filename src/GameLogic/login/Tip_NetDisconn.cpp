/*
 * Sends one of two answers to a lost connection: reconnect through GameClient, or log out. On each
 * update it hides its content while the loading screen exists, and otherwise shows itself again if
 * a fixed window lies over it.
 */
#include "GameLogic/login/Tip_NetDisconn.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/net/ClientConnectWatcher.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/loading/LoadingUI.h"

namespace TzGame {

void Tip_NetDisconn::OnCreate() {
  m_btnReconnect.click(Bind<&Tip_NetDisconn::OnClickReconnect>(this));
  m_btnRelogin.click(Bind<&Tip_NetDisconn::OnClickRelogin>(this));
}

void Tip_NetDisconn::OnUpdate() {
  const bool isLoading = LoadingUI::HasInstance();
  m_goContanier.show(!isLoading);
  if (!isLoading && IsBuried()) UISys::Mgr().ShowWindow<Tip_NetDisconn>();
}

// A battle goes on behind the dialog. What it opens can't be closed without the server, so it must not hide the way
// out.
bool Tip_NetDisconn::IsBuried() const {
  // The strict comparison leaves out this window itself, which is fixed too.
  return std::ranges::any_of(UISys::Mgr().GetAllWindowList(), [this](const Ref<UIWindow>& window) {
    return window && window->IsFixedUI() && window->SortingOrder() > SortingOrder();
  });
}

void Tip_NetDisconn::OnClickReconnect() {
  ClientConnectWatcher::CheckClientVersion();
  GameClient::Instance().Reconnect();
  Close();
}

void Tip_NetDisconn::OnClickRelogin() {
  AudioSys::Instance().PlaySpecialMusic(ResDef::SpecialBgSoundType::SOUND_TYPE_LOGIN);
  Close();
  // A build with the channel SDK asks the platform to log out; any other calls the logout handler
  // itself.
  if (QorPlatform::IsSDKVersion()) {
    DQorLib::GameToPlatformLogout();
  } else {
    DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
  }
}

}  // namespace TzGame
