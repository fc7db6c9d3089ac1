// The last seconds before a stage or a first wave begins, or a match ends: a big digit over the running battle.
#pragma once

#include "UI/battle/Pause.ui.h"

namespace TzGame {

class NextStageCountDownUI : public NextStageCountDownUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void Init(uint32_t leftTime, bool isEnd);

 private:
  void RefreshTime();
  void ShowLeftTime();

  int64_t m_leftTime = 0;
  GameTimer m_timer;
};

}  // namespace TzGame
