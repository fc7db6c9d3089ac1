// Where the player tries on, unlocks and chooses heads, head frames and chat frames.
#pragma once

#include <array>

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/mainui/head/PlayerHeadItemParam.h"
#include "GameLogic/ui/Cells.h"
#include "UI/mainui/HeadSettingUI.ui.h"

namespace TzGame {

class HeadSettingUI : public HeadSettingUI_tpl {
 private:
  void OnCreate() override;
  void CreateTabs();
  void RefreshRed();
  // The selection of each kind returns to what is in use.
  void InitDefaultInfo();
  void SelectHeadItem(const PlayerHeadItemParam& entry);

  void Fill();
  void FillPreview();
  void FillTerms(const PlayerHeadItemParam& entry);
  void RefreshAttr(const PlayerHeadItemParam& entry);
  void InitButton(const PlayerHeadItemParam& entry);
  void Unlock(const PlayerHeadItemParam& entry);

  std::optional<PlayerHeadItemParam>& SelectedOf(HeadUIType type) { return m_selected[static_cast<size_t>(type)]; }

  std::optional<SwitchPageMgr> m_switchPageMgr;
  HeadUIType m_curPageType = HeadUIType::Head_IconPage;
  std::array<std::optional<PlayerHeadItemParam>, std::size(kHeadUITypes)> m_selected;
  Cells<EquipProTipItem> m_attributes;
};

}  // namespace TzGame
