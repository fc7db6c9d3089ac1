// The bonds of one chapter, each with the cards that it needs and what it gives.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/QunYingLevelInfoUI.ui.h"

namespace ResDef {
struct CardYuanfenConfig;
struct YuanFenNeedCardEntry;
}  // namespace ResDef

namespace TzGame {

class QunYingLevelInfoTextItem : public QunYingLevelInfoTextItem_tpl {
 public:
  void SetText(const std::string& award) { m_textAward.text(award); }
};

class QunYingCardItem : public QunYingCardItem_tpl {
 public:
  void SetCardId(const ResDef::YuanFenNeedCardEntry& need);
};

class QunYingLevelInfoItem : public QunYingLevelInfoItem_tpl {
 public:
  void SetValue(const ResDef::CardYuanfenConfig& bond);

 private:
  Cells<QunYingCardItem> m_cards;
  Cells<QunYingLevelInfoTextItem> m_awards;
};

class QunYingLevelInfoUI : public QunYingLevelInfoUI_tpl {
 public:
  void Init(uint32_t chapterId);

 private:
  void OnCreate() override;
  void Refresh();

  uint32_t m_chapterId = 0;
  Cells<QunYingLevelInfoItem> m_bonds;
  Cells<QunYingLevelInfoTextItem> m_bonuses;
};

}  // namespace TzGame
