/*
 * Shows what the next level costs and gives, and sends requests to raise the piece by one step or
 * by ten. Fill redraws the whole page from one ForgePiece and binds both buttons anew, so that
 * each tap acts on the piece last drawn. An empty nextLevel stands for the top level and turns the
 * cost into a note.
 */
#include "GameLogic/equip/forge/ForgeLevelPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {

void ForgeLevelPage::Fill(const ForgePiece& piece) {
  const uint32_t level = piece.rank.level;
  const uint32_t cap = Kind().LevelCap();
  m_itemStep->Fill(Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, level),
                   piece.nextLevel ? Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, level + 1) : "");
  // The cap takes the warning colour only once the level is above it; a level equal to the cap
  // leaves it plain.
  m_textLevel.text(
      Format("{0}/{1}", level, cap < level ? Tr(TextDefine::ID_COLOR_COMM_CURRENCY_NOT_ENOUGH, cap) : ToText(cap)));
  m_textPinjie.text(Tr(TextDefine::ID_LABEL_EQUIP_PRO_PINJIE, UICommonCfg::GetEquipPinJieName(piece.pinJie)));
  m_itemAttrs->Fill(BaseSteps(piece, piece.nextLevel ? &*piece.nextLevel : nullptr));
  piece.nextLevel ? m_itemCost->Fill(piece.levelCost) : m_itemCost->FillNote(Tr(TextDefine::ID_TIPS_HORSE_LV_LIMIT));

  const bool isAtCap = piece.nextLevel && level >= cap;
  // Both numbers are unsigned, so a level above the cap must give 0 here and not wrap round. At
  // level 47 with a cap of 50, the run is offered at most the first 3 costs.
  const size_t roomBelowCap = cap > level ? cap - level : 0;
  const StepRun run = StepRun::Of(std::span(piece.levelCosts).first(std::min(piece.levelCosts.size(), roomBelowCap)));
  m_btnLevelUpTen.m_textName.text(
      Tr(TextDefine::ID_LABEL_EQUIP_RAISE_LEVELS, run.count != 0 ? run.count : StepRun::kMostSteps));
  m_btnLevelUpTen.m_textCost.show(run.count != 0);
  m_btnLevelUpTen.m_imgCost.show(run.count != 0);
  if (run.count != 0) ShowPrice(m_btnLevelUpTen.m_textCost, m_btnLevelUpTen.m_imgCost, run.total);
  m_btnLevelUpTen.grey(!piece.nextLevel || isAtCap);
  m_btnLevelUpOne.grey(!piece.nextLevel || isAtCap);
  m_btnLevelUpOne.m_textCost.show(piece.nextLevel.has_value());
  m_btnLevelUpOne.m_imgCost.show(piece.nextLevel.has_value());
  if (piece.nextLevel) ShowPrice(m_btnLevelUpOne.m_textCost, m_btnLevelUpOne.m_imgCost, piece.levelCost);
  m_btnLevelUpOne.m_textName.text(LevelUpCaption(piece.nextLevel.has_value()));
  // The piece is captured by value because the caller's copy is gone by the time of a tap.
  m_btnLevelUpOne.click([this, piece] {
    if (Kind().TryLevelUp(piece, LevelSteps::One)) Flash(m_btnLevelUpOne);
  });
  m_btnLevelUpTen.click([this, piece] {
    if (Kind().TryLevelUp(piece, LevelSteps::Ten)) Flash(m_btnLevelUpTen);
  });
}

}  // namespace TzGame
