// The window of goods whose price comes back.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSFreeBuyActCfgEntry.h"
#include "UI/welfare/FreeBuyUI.ui.h"

namespace TzGame {

// Declares the window and its rows. The window makes one row for each of the goods through Init,
// which leaves the buttons to FillButton so they can be refilled alone.
class FreeBuyUIItem : public FreeBuyUIItem_tpl {
 public:
  void Init(const net::CSFreeBuyActCfgEntry& goods);

 private:
  void FillButton(const net::CSFreeBuyActCfgEntry& goods);
};

class FreeBuyUI : public FreeBuyUI_tpl {
  void OnCreate() override;
  void LoadData();

  Cells<FreeBuyUIItem> m_items;
};

}  // namespace TzGame
