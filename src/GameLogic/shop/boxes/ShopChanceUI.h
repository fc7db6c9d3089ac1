// States what the boxes hold, and how likely each thing is.
#pragma once

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/ShopTexts.h"
#include "UI/shop/ShopBoxes.ui.h"

namespace TzGame {

class ShopChanceUI : public ShopChanceUI_tpl {
  void OnCreate() override {
    m_btnClose.click([this] { Close(); });
    m_textRoleOdds.text(Tr(TextDefine::ID_LABEL_SHOP_CHANCE_CONTENT1));
    m_textLongHunOdds.text(Tr(TextDefine::ID_LABEL_SHOP_CHANCE_CONTENT2));
  }
};

}  // namespace TzGame
