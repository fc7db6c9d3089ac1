// The tip of a hero card: his story, his skills, and the bonds that he takes part in.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/QunYingBagUI.ui.h"

namespace ResDef {
struct CardYuanfenConfig;
struct SkillBaseConfg;
}  // namespace ResDef

namespace TzGame {

class CardInfoTipUISkillItem : public CardInfoTipUISkillItem_tpl {
 public:
  void SetValue(const ResDef::SkillBaseConfg* skill);
};

class CardInfoTipUIYuanfenItem : public CardInfoTipUIYuanfenItem_tpl {
 public:
  void SetValue(const ResDef::CardYuanfenConfig* bond);
};

class CardInfoTipUI : public CardInfoTipUI_tpl {
 public:
  // `isResolve` offers to resolve copies, which makes no sense for a promised card.
  void Init(uint32_t cardId, bool isResolve);

 private:
  void OnCreate() override;
  void Refresh();

  uint32_t m_cardId = 0;
  Cells<CardInfoTipUISkillItem> m_skills;
  Cells<CardInfoTipUIYuanfenItem> m_bonds;
};

}  // namespace TzGame
