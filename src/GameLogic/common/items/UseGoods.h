// What "use" does with goods: by their function it sends a request, asks first, or opens the window that uses them.
#pragma once

#include <string>

#include "GameLogic/role/GoodsInfo.h"

namespace TzGame {

enum class UseGoodsType { BatchUse, DecomposeGoods, FragmentComposite };

// For IEquipUI::ShowUseGoodsUI, whose window asks how many.
struct UseGoodsParam {
  UseGoodsType m_UseGoodsType = UseGoodsType::BatchUse;
  std::string m_textTitle;
  std::string m_textBtnName;
  GoodsInfo m_GoodsInfo;
};

// Closes the item tips unless it is refused.
void UseGoods(const GoodsInfo& stack);

}  // namespace TzGame
