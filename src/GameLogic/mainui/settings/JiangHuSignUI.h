// Asks for the line that others read under the role's name.
#pragma once

#include "UI/mainui/JiangHuSignUI.ui.h"

namespace TzGame {

class JiangHuSignUI : public JiangHuSignUI_tpl {
 private:
  void OnCreate() override;
  void Commit();
};

}  // namespace TzGame
