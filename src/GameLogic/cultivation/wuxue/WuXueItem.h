// The row of one martial art: what it does, and the button that learns or raises it with its cost.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/cultivation/WuXueRows.ui.h"

namespace TzGame {

class WuXueItem : public WuXueItem_tpl {
 public:
  void RefreshData(const WuXueInfo* info);
  void PlayLevelUpEffect() { m_itemIcon->PlayLevelUpEffect(); }
  // Without buttons, to be chosen for a slot.
  void RefreshDataFromZhaoshi(const WuXueInfo& info, SlotMark mark);
  void ShowChooseImg(bool isChosen) { m_imgChoose.show(isChosen); }

 private:
  void OnCreate() override;
  void ShowProperty(SlotMark mark);
  void ShowWuXueState();
  void ShowCostItemAndCount();
  void ShowItemDetailUI() const;

  void OnClickActiveBtn();
  void OnClickLevelUpBtn();
  // Says what is missing, or offers to buy it.
  bool CheckLevelUp() const;

  WuXueInfo m_info;
  // Every row hears the results; only the one that has asked answers them.
  bool m_awaitsStudy = false;
  bool m_awaitsLevelUp = false;
  Cells<EquipProperty> m_proList;
};

// The sound of a study's result, for the row that has asked.
void PlayStudySound(UIBase& row, bool isLearnt);

}  // namespace TzGame
