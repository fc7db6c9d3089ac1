// The windows of the packs that the player composes, for money and for diamonds.
#pragma once

#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"
#include "GameLogic/welfare/ownpacks/OwnPackRow.h"
#include "UI/welfare/OwnPacksFrame.ui.h"

namespace TzGame {

class OwnPacksUI : public OwnPacksUI_tpl {
 protected:
  void Show(const OwnPackFamily& family);

 private:
  void Fill();

  const OwnPackFamily* m_family = nullptr;
  Cells<OwnPackRow> m_rows;
};

}  // namespace TzGame
