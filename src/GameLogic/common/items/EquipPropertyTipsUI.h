// The window that tells all about one item. EquipItem::CommonClickFunc opens it to be read; a bag adds the buttons, and
// who shows another player says how many pieces of its suit he wears:
//
//   tips->Init(*piece, {.showBtn = true});
//   tips->SetOtherInfo(*wornInThatSlot);
#pragma once

#include "GameLogic/common/items/EquipPropertyTipsWidget.h"
#include "GameLogic/common/items/ItemTipOptions.h"

namespace TzGame {

class EquipPropertyTipsUI : public EquipPropertyTipsUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }

  static void Open(const GoodsInfo& item, ItemTipsMode mode, const ItemTipOptions& options = {});
  void Init(const GoodsInfo& item, ItemTipsMode mode);
  // Shows the worn piece to the left, both with their buttons, and marks what is better or worse. Ignores an empty
  // item.
  void SetOtherInfo(const GoodsInfo& worn);

  void SetPosOnCenter() { SetPosY(kCenterY); }
  // As far as the screen allows.
  void SetPosY(float y);
  void SetIconNumActive(bool shown);
  void SetCloseBtnState(bool shown);

 protected:
  void OnCreate() override;

 private:
  static constexpr float kCenterY = -400;

  EquipPropertyTipsWidget* AddPanel(std::string_view templateName);

  Ref<EquipPropertyTipsWidget> m_curTipsWidget;
  GoodsInfo m_item;
  ItemTipsMode m_mode;
};

}  // namespace TzGame
