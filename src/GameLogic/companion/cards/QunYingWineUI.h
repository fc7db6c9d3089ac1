// The tavern: two pools that hero cards are drawn from.
#pragma once

#include "GameProto/ResDef/TakeCardType.h"
#include "UI/companion/QunYingWineUI.ui.h"

namespace TzGame {

class QunYingWinePool : public QunYingWinePool_tpl {
 public:
  void Fill(ResDef::TakeCardType pool);
};

class QunYingWineUI : public QunYingWineUI_tpl {
  void OnCreate() override;
  void Refrsh();
  void ShowPass();
};

}  // namespace TzGame
