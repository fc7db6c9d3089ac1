// The tasks of sharing, praising and inviting, with their rewards. IFBActUI::ShowFBActUI opens it.
#pragma once

#include "UI/social/FBActUI.ui.h"

namespace TzGame {

class FBActUI : public FBActUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
