// All who may become the role's partners, those with the most favour first, with what has lately passed between them.
#pragma once

#include "GameLogic/social/menpai/XiaLvMainTabType.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/net/CSMenPaiNpcEntry.h"
#include "UI/social/XiaLvMainUI.ui.h"

namespace TzGame {

class XiaLvItem : public XiaLvItem_tpl {
 public:
  // `openName` is the favour from which on his talent is known.
  void Init(const net::CSMenPaiNpcEntry& entry, const std::string& openName);
};

class XiaLvPage : public XiaLvPage_tpl {
 public:
  void OnPageShowed(int /*oldChildId*/, int /*newChildId*/) override { UpdateTab(XiaLvNpcTabType::all); }

 private:
  void OnCreate() override;
  void FillLog();
  void UpdateTab(XiaLvNpcTabType tab);

  Cells<SheetTab> m_tabs;
  RecycledCells<XiaLvItem> m_people;
};

}  // namespace TzGame
