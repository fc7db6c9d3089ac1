// The list of the head settings, for all three tabs, and its cell.
#pragma once

#include "GameLogic/mainui/head/PlayerHeadItemParam.h"
#include "GameLogic/ui/Cells.h"
#include "UI/mainui/HeadSettingUI.ui.h"

namespace TzGame {

// Changes that part of the portrait which the entry stands for.
void ShowHeadEntry(PlayerHeadItem& portrait, const PlayerHeadItemParam& entry);

class HeadSettingItem : public HeadSettingItem_tpl {
 public:
  void SetValue(const PlayerHeadItemParam& entry, ScrollView* scrollView);

 private:
  void OnCreate() override;
  void ShowState();
  void RefreshRed();

  PlayerHeadItemParam m_entry;
};

class HeadSettingPage : public HeadSettingPage_tpl {
 public:
  void OnPageShowed(int oldChildId, int newChildId) override;

 private:
  void OnCreate() override;
  void InitList();

  HeadUIType m_curPageType = HeadUIType::Head_IconPage;
  Cells<HeadSettingItem> m_items;
};

}  // namespace TzGame
