// The tips panel of goods or a piece of equipment, with all that the player can do with it.
#pragma once

#include "GameLogic/common/items/ItemTipsPanel.h"
#include "GameLogic/role/GoodsInfo.h"

namespace TzGame {

struct ItemTipsMode {
  bool showBtn = false;
  bool isOtherPlayer = false;
  uint32_t othersSuitPieces = 0;
};

class EquipPropertyTipsWidget : public ItemTipsPanel {
 public:
  void Init(const GoodsInfo& item, ItemTipsMode mode, const GoodsInfo* comparedWith = nullptr);
  void SetIconNumActive(bool shown);

 private:
  void OnCreate() override;

  void ShowButtons();
  void RefreshLockState();
  void OnClickWearBtn() const;
  void OnClickLockBtn() const;
  void OnClickResolveBtn() const;

  GoodsInfo m_goodsInfo;
  ItemTipsMode m_mode;
  bool m_isHeld = false;  // by the role, in his bag or on himself
};

}  // namespace TzGame
