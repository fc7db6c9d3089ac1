// What the channel SDK and the start-up have to tell the game logic. Subscribers add themselves to the slots.
#pragma once

#include <string>

#include "QorProtoBase/Delegate.h"

namespace TzGame {

// Passes events from the platform side to the game: the platform calls a static method, which
// invokes the slot of the same event with its argument unchanged. The slots are static inline, so
// the whole program shares one of each and they last until it ends. Nothing is stored here, so a
// later subscriber has to find out by other means what was already reported.
struct SDKCallback {
  static inline Multicast<void(const std::string&)> LoginSuccessAction;
  static inline Multicast<void(const std::string&)> LoginCancelAction;
  static inline Multicast<void()> GameLogoutAction;
  static inline Multicast<void(bool)> ExitAction;
  static inline Multicast<void()> BackBtnClickAction;
  static inline Multicast<void()> UpgradeAction;
  static inline Multicast<void()> UpgradeSucAction;
  static inline Multicast<void()> BindAccountSuccessAction;
  static inline Multicast<void(const std::string&)> FBShareAndThumbUpAction;
  static inline Multicast<void(bool)> IsShowActEntranceAction;

  static void OnLoginSuccess(const std::string& msg) { LoginSuccessAction(msg); }
  static void OnLoginCancel(const std::string& msg) { LoginCancelAction(msg); }
  // Raises GameLogoutAction; the method and its slot don't share a name here.
  static void PlatformToGameLogout() { GameLogoutAction(); }
  static void OnExit(bool showGameExit) { ExitAction(showGameExit); }
  static void OnBackBtnClick() { BackBtnClickAction(); }
  static void OnUpgrade() { UpgradeAction(); }
  static void OnUpgradeSuc() { UpgradeSucAction(); }
  static void OnBindAccountSuccess() { BindAccountSuccessAction(); }
  static void OnFBShareAndThumbUp(const std::string& msg) { FBShareAndThumbUpAction(msg); }
  static void OnIsShowActEntranceAction(bool showEntrance) { IsShowActEntranceAction(showEntrance); }
};

}  // namespace TzGame
