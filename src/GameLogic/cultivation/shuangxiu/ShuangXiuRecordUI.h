// What dual cultivation has brought lately.
#pragma once

#include "UI/cultivation/ShuangXiuPage.ui.h"

namespace TzGame {

class ShuangXiuRecordUI : public ShuangXiuRecordUI_tpl {
 private:
  void OnCreate() override;
};

}  // namespace TzGame
