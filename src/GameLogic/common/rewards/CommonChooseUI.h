// Lets the player tick qualities, such as those of the pets that may be used up; the ticks are remembered.
#pragma once

#include <optional>

#include "GameLogic/common/rewards/CommonChooseParam.h"
#include "GameLogic/ui/Cells.h"
#include "QorProtoBase/Find.h"
#include "UI/common/Rewards.ui.h"

namespace TzGame {

class ChooseItem;

class CommonChooseUI : public CommonChooseUI_tpl {
 public:
  // Null closes the window.
  void Init(const CommonChooseParam* param);

  void AddChooseItem(int quality);
  void RmvChooseItem(int quality) { std::erase(m_chosen, quality); }

 private:
  void OnCreate() override;
  // However it closes, the ticks are saved.
  void OnDestroy() override;
  void FillRows();
  bool IsChosen(int quality) const { return Contains(m_chosen, quality); }
  void Confirm();

  std::optional<CommonChooseParam> m_param;
  std::vector<int> m_chosen;
  Cells<ChooseItem> m_rows;
};

}  // namespace TzGame
