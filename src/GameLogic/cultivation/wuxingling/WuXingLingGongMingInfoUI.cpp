/*
 * Shows two resonance levels side by side, the one reached and the one to aim for. OnCreate picks
 * the two level numbers, and ShowResonance fills a title and an effect for each and reports
 * whether there was anything to show.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingGongMingInfoUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingCfgMgr.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

// False, with both labels emptied, when there is nothing to tell of that level.
bool ShowResonance(int level, const TextHandle& title, const TextHandle& effect) {
  const auto* row = Table<ResDef::FiveElemResonanceConfig>().Find(level);
  const std::string words = row ? WuXingLingCfgMgr::EffectText(*row) : "";
  effect.text(words);
  // The row is read only if there are words, and words come only from a row that was found.
  title.text(words.empty() ? ""
                           : Tr(TextDefine::ID_LABEL_WUXINGLING_GONGMING_GRADE_LEVEL_TEXT, row->MinTokenLevel, level));
  return !words.empty();
}

}  // namespace

void WuXingLingGongMingInfoUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  const int reached = CurrentRole() ? CurrentRole()->WuXingLingData().ResonanceLevel() : 0;
  const int first = WuXingLingCfgMgr::MinGongMingLv();
  // Below the first level ShowResonance is not called, so the title is set to "none" on the next
  // line.
  m_textCur.show(reached >= first && ShowResonance(reached, m_textCurTitle, m_textCur));
  if (reached < first) m_textCurTitle.text(Tr(TextDefine::ID_LABEL_COMM_NONE));
  // With a first level of 1, a role at 0 is shown level 1 and a role at 3 is shown level 4. Past
  // the last level no row is found and the block is hidden.
  m_goNext.show(ShowResonance(reached < first ? first : reached + 1, m_textNextTitle, m_textNext));
}

}  // namespace TzGame
