// A talent item as bags and lists show it.
#pragma once

#include "UI/treasure/TianFu.ui.h"

namespace TzGame {

class TianFuInfo;

class TianFuBagItem : public TianFuBagItem_tpl {
 public:
  void Init(const TianFuInfo& info);
};

}  // namespace TzGame
