// The realm window, with a tab for practice and one for pills.
#pragma once

#include "UI/cultivation/HeroStateUI.ui.h"

namespace TzGame {

enum class HeroStateUITabType { XiuLian, DanYao };

class HeroStateUI : public HeroStateUI_tpl {
 private:
  void OnCreate() override;
};

}  // namespace TzGame
