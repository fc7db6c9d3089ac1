// The album: all hero cards, by quality, and if wished only those that the role holds.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "UI/companion/QunYingBagUI.ui.h"

namespace ResDef {
struct CardConfig;
}

namespace TzGame {

class QunYingBagTabItem : public SwitchTabItem {
 public:
  static constexpr std::string_view kClassName = "QunYingBagTabItem";
};

class QunYingBagItem : public QunYingBagItem_tpl {
 public:
  void SetCard(const ResDef::CardConfig& card);
};

class QunYingBagUI : public QunYingBagUI_tpl {
  void OnCreate() override;
  void ShowFromStart();
  void Refresh();

  ResDef::ColorQuality m_quality{};  // none shows all
  Cells<QunYingBagTabItem> m_tabs;
  RecycledCells<QunYingBagItem> m_cards;
};

}  // namespace TzGame
