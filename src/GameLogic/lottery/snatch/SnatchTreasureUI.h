// The hall of the snatch lottery. The role gains its tickets by recharging or by spending, and the window's look
// follows.
#pragma once

#include "GameLogic/lottery/snatch/SnatchTreasureItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

class SnatchTreasureUI : public SnatchTreasureUI_tpl {
 public:
  void Init(ResDef::FuncType funcType);

 private:
  void OnCreate() override;
  void Refresh();
  void RefreshInfo();
  void RefreshBtnState();
  bool IsByCharge() const { return m_funcType == ResDef::FuncType::FUNC_CHAREG_SNATCH_TREASURE; }

  ResDef::FuncType m_funcType{};
  Cells<SnatchTreasureItem> m_snatchTreasureItems;
};

}  // namespace TzGame
