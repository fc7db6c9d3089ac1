// Authenticates the account with the platform's account service, and logs it out. Results are raised on ILoginUI.
#pragma once

#include <optional>
#include <string>

#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/login/AuthAccountObject.h"

namespace TzGame {

class HttpRequestUrl;
enum class CSMsgResult : int;

class AccountAuthMgr {
 public:
  // The last reply, also a failed one; null before the first and after logout.
  const AuthAccountObject* CurrAuthAccount() const { return m_currObj ? &*m_currObj : nullptr; }
  bool IsAuthSuccess() const { return m_currObj && m_currObj->ret == 0; }

  void RequestAuth(const std::string& user, const std::string& pwd, const Delegate<void()>& onRight = nullptr);
  // With the channel SDK's login result. Throws GameError, and sends nothing, unless that is an object of texts.
  void RequestAuth(const DJsonData* sdkResult);

  // Begins the logout; the server's reply completes it, or half a second without one.
  void OnPlatformLogout();
  // Drops account, role and connection, and returns to the login screen.
  void OnLogoutSuccess();

 private:
  void Send(const HttpRequestUrl& url, const Delegate<void()>& onRight);
  void HandleQorHttpAuthRes(CSMsgResult result, const std::string& text, const DJsonData* json,
                            const Delegate<void()>& onRight);

  std::optional<AuthAccountObject> m_currObj;
  GameTimer m_autoTimer;
};

}  // namespace TzGame
