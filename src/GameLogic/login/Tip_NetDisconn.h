// The dialog after the last automatic try to reconnect: try again, or go back to the login.
#pragma once

#include "UI/login/Tip_NetDisconn.ui.h"

namespace TzGame {

class Tip_NetDisconn : public Tip_NetDisconn_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NormalType; }
  // The watcher waits for one of the two answers.
  bool IsFixedUI() const override { return true; }

 private:
  void OnCreate() override;
  void OnUpdate() override;
  bool IsBuried() const;

  void OnClickReconnect();
  void OnClickRelogin();
};

}  // namespace TzGame
