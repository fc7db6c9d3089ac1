// The dragon soul's tasks: of each chain, the one that the role has come to.
#pragma once

#include "UI/equip/LongHunDialogs.ui.h"

namespace TzGame {

class LongHunZhiBaoUI : public LongHunZhiBaoUI_tpl {
 public:
  void Init();

 private:
  void OnCreate() override;
};

}  // namespace TzGame
