// A bar with the text "current/maximum".
#pragma once

#include "UI/common/Pieces.ui.h"

namespace TzGame {

class ProgressBarUI : public ProgressBarUI_tpl {
 public:
  // Nothing is clamped. With a maximum of 0 the bar is full, unless the current value is 0 too.
  void SetVale(float current, float maximum);
  void SetShare(float share);

 protected:
  void BindMemberProperty() override;

 private:
  float m_fullWidth = 0;
};

}  // namespace TzGame
