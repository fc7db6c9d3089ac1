// The welfare centre's page of the word exchange.
#pragma once

#include "UI/welfare/CollectWordsUI.ui.h"

namespace TzGame {

class CollectWordsUI : public CollectWordsUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
