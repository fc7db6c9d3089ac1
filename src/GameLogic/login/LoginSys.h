// The login flow: what follows on the channel SDK's callbacks and on the steps of a login, and how the game is left.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/GameTimerMgr.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// Subscribes for the whole run when it is made.
class LoginSys : public Singleton<LoginSys> {
 public:
  LoginSys();

  // These three fetch a page or a text, and show it when it arrives (LoginPages.cpp).
  void LoadNotify();
  void LoadUserPrivacy();
  void RequestServerStopReason(int worldId);

  // Whether this build must ask for the player's agreement.
  bool CheckNeedUserPrivacy() const;
  // True until the player has closed the privacy window or agreed in it.
  bool IsFirstOpenUserPrivacy() const;
  void SetFirstOpenUserPrivacy(bool isFirstOpen);
  bool IsAgreeUserPrivacy() const;
  void SetAgreeUserPrivacy(bool agrees);

  // Logs out from the game server first, if the session is entered.
  void DoQuit();
  // The back key of desktop builds; false when it had no window to close.
  bool CheckCloseCurTopUIWindow();

  // The directory is reloaded while an authenticated player waits on the login screen.
  void StartCheckSvrTimer();
  void StopCheckSvrTimer();
  void RefreshSvr();

 private:
  void OnSDKLoginSuccess(const std::string& msg);
  void OnSDKLoginCancel(const std::string& msg);
  void OnGameLogout();
  void OnExit(bool showGameExit);
  void BackBtnOnClick();

  void OnAuthSuccess();
  void OnAuthFailed();
  void OnActLoginOK(bool haveRole, uint64_t roleId);

  GameTimer m_refreshSvrTimer;
};

}  // namespace TzGame
