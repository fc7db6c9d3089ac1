// The card of a function that has just opened. After a moment, or at a tap, it flies to where the function lives.
#pragma once

#include "GameProto/ResDef/FuncType.h"
#include "UI/mainui/Unlocking.ui.h"

namespace TzGame {

class FuncOpenUI : public FuncOpenUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentType; }

  void InitUI(ResDef::FuncType funcType);

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void StartFly();

  ResDef::FuncType m_parentFunc{};
  GameTimer m_onceGameTimer;
  bool m_flying = false;
};

}  // namespace TzGame
