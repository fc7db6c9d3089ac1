#include "GameLogic/login/Tip_NetDisconn.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/net/ClientConnectWatcher.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/loading/LoadingUI.h"

namespace TzGame {

void Tip_NetDisconn::OnCreate() {
  m_btnReconnect.click(Bind<&Tip_NetDisconn::OnClickReconnect>(this));
  m_btnRelogin.click(Bind<&Tip_NetDisconn::OnClickRelogin>(this));
}

void Tip_NetDisconn::OnUpdate() { m_goContanier.show(!LoadingUI::HasInstance()); }

void Tip_NetDisconn::OnClickReconnect() {
  ClientConnectWatcher::CheckClientVersion();
  GameClient::Instance().Reconnect();
  Close();
}

void Tip_NetDisconn::OnClickRelogin() {
  AudioSys::Instance().PlaySpecialMusic(ResDef::SpecialBgSoundType::SOUND_TYPE_LOGIN);
  Close();
  if (QorPlatform::IsSDKVersion()) {
    DQorLib::GameToPlatformLogout();
  } else {
    DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
  }
}

}  // namespace TzGame
