// The packs that are sold for money.
#pragma once

#include "UI/welfare/OwnPacks.ui.h"

namespace TzGame {

class PersonalDiyUI : public PersonalDiyUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
