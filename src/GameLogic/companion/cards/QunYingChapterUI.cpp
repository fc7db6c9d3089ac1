/*
 * Fills the chapter list and the totals of the active bonds from the data manager, and keeps no
 * copy of that data. Refresh redraws both lists when bonds change and also when held cards change,
 * since the red mark depends on whether a bond's cards are at hand. An open chapter leads to its
 * detail window, a locked one only to a tip.
 */
#include "GameLogic/companion/cards/QunYingChapterUI.h"

#include <algorithm>

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/ChapterHeroes.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

using namespace ResDef;

void QunYingChapterTextItem::SetText(const ResAttrImpactData& bonus) {
  // Without display info both texts are blanked, so no text of an earlier bonus stays in the cell.
  const std::optional<AttrDisplayInfo> shown = AttrHelper::GetAttrDisplayInfo(bonus);
  m_textTitle.text(shown ? shown->attrName : "");
  m_textNum.text(shown ? "+" + shown->strVal : "");
}

void QunYingChapterItem::SetValue(const CardChapterConfig& chapter) {
  const QunYingDataMgr& cards = QunYingDataMgr::Instance();
  const uint32_t id = chapter.ChapterId;
  const int activeCount = cards.GetActivedCount(id);
  const auto bondCount = std::ssize(CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(id));
  const bool isOpen = QunYingDataMgr::IsUnLock(id);
  const bool isComplete = cards.IsActivedAll(id);

  m_textItemName.text(chapter.ChapterName);
  m_imgLevel.sprite(chapter.ChapterIcon);
  m_itemHeroes->Fill(id);
  m_goLock.show(!isOpen);
  m_goPass.show(isComplete);
  m_sliderProgress.show(isOpen && !isComplete);
  // With 3 of 8 bonds active the slider stands at 0.375 and the text reads 3/8 with a green 3. The
  // floor of 1 avoids a division by zero for a chapter without bonds, which counts as complete and
  // hides the slider.
  m_sliderProgress.value(static_cast<float>(activeCount) / static_cast<float>(std::max<ptrdiff_t>(bondCount, 1)));
  m_textProgress.show(isOpen && !isComplete);
  m_textProgress.text(Format(activeCount > 0 ? "<color=#2FFF00>{0}</color>/{1}" : "{0}/{1}", activeCount, bondCount));
  m_goRed.show(cards.GetIsCanAtive(id));
  click([isOpen, id, name = chapter.ChapterName] {
    isOpen ? IQunYingLuUI::ShowQunYingLevelInfoUI(id) : Tip(TextDefine::ID_LABEL_QYL_LOCK_CHAPTER, name);
  });
}

void QunYingChapterUI::OnCreate() {
  live([this] { Refresh(); }, IQunYingLuUI::UpdateQunYingChapeterData, IQunYingLuUI::UpdateQunYingBagUI);
}

void QunYingChapterUI::Refresh() {
  const QunYingDataMgr& cards = QunYingDataMgr::Instance();
  m_textFight.text(GeneralText(cards.FightVal()));
  m_textYuanFen.number(cards.YuanFenJiFen());
  m_goNoBonus.show(cards.GetAllActivedAttrImpactDataList().empty());
  m_tfTextInfo.show(!cards.GetAllActivedAttrImpactDataList().empty());
  m_bonuses.fill(*this, m_tfTextInfo, cards.GetAllActivedAttrImpactDataList(), &QunYingChapterTextItem::SetText);
  m_chapters.fill(*this, m_tfContent, Table<CardChapterConfig>().All(), &QunYingChapterItem::SetValue);
}

}  // namespace TzGame
