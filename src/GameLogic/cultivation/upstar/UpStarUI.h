// The dialog that raises the star of whatever its caller describes; see UpStarParam.h.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/cultivation/upstar/UpStarParam.h"
#include "UI/cultivation/UpStarUI.ui.h"

namespace TzGame {

class UpStarUI : public UpStarUI_tpl {
 public:
  // Replaces the handle that it had.
  void Init(const UpStarDataHanlde& handle);

 private:
  void OnCreate() override;
  void Refresh();
  void RefreshAttr(const UpStarParam& param);

  UpStarDataHanlde m_dataHandle;
  int m_handleCount = 0;
};

}  // namespace TzGame
