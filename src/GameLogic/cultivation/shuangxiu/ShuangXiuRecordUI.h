// What dual cultivation has brought lately.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/cultivation/ShuangXiuPage.ui.h"

namespace TzGame {

class ShuangXiuRecordRow : public ShuangXiuRecordRow_tpl {};

class ShuangXiuRecordUI : public ShuangXiuRecordUI_tpl {
 private:
  void OnCreate() override;

  RecycledCells<ShuangXiuRecordRow> m_rows;
};

}  // namespace TzGame
