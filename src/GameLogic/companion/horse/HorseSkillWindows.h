// The windows about the mount's skills: choosing a book to learn from, raising a skill, and what merging books gave.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/companion/Horse.ui.h"

namespace TzGame {

class GoodsInfo;

class HorseSkillBookRow : public HorseSkillBookRow_tpl {
 public:
  void UpdateItem(const GoodsInfo& book);
};

class HorseSkillSelectItemUI : public HorseSkillSelectItemUI_tpl {
 private:
  void OnCreate() override;

  RecycledCells<HorseSkillBookRow> m_books;
};

class HorseSkillCompoundResultUI : public HorseSkillCompoundResultUI_tpl {
 public:
  void InitUI(bool isSuccess, uint32_t bookId);
};

void OfferHorseSkillLevelUp(uint32_t skillGid);

}  // namespace TzGame
