/*
 * Draws a hero card from its row and from the number of copies held, which it asks of
 * QunYingDataMgr. SetValue and SetHadNum both begin with SetIcon, which brings back the name and
 * hides the count, and then show a count of their own. BondCountText needs no cell and builds its
 * line for the windows around it.
 */
#include "GameLogic/companion/cards/CardItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

void CardItem::SetValue(const ResDef::CardConfig& card) {
  SetIcon(card);
  const int count = QunYingDataMgr::Instance().HadNum(card.CardId);
  m_textNum.text(Format("X {0}", count));
  m_textNum.show(count > 0);
  // Set on every fill, also to false, because SetIcon leaves the grey of the card before as it is.
  for (const ImageHandle& part : {m_imgDikuang, m_imgIcon, m_imgBiankuang}) part.grey(count < 1);
}

void CardItem::SetIcon(const ResDef::CardConfig& card) {
  const ResDef::ColorQuality quality = card.Quality;
  m_imgDikuang.sprite(UICommonCfg::GetCardQualityImgBgName(quality));
  m_imgBiankuang.sprite(UICommonCfg::GetCardQualityBKName(quality));
  m_imgIcon.sprite(card.CardIcon);
  m_goNameImg.show(true);
  m_textName.text(card.CardName);
  m_textNum.show(false);
}

// Green from the first copy on.
void CardItem::SetHadNum(const ResDef::CardConfig& card, uint32_t needCount) {
  SetIcon(card);
  const int count = QunYingDataMgr::Instance().HadNum(card.CardId);
  // With 2 held of 3 needed the 2 is green, followed by "/3"; with none held it is a plain "0/3".
  m_textNum.text(Format(count > 0 ? "<color=#04FDA4>{0}</color>/{1}" : "{0}/{1}", count, needCount));
  m_textNum.fontSize(26);
  m_textNum.show(true);
}

std::string BondCountText(const ResDef::CardConfig& card) {
  const int activeCount = QunYingDataMgr::Instance().ActiveYuanfen(card);
  return Tr(TextDefine::ID_LABEL_QYL_YUANFEN, Format(activeCount > 0 ? "<color=#2f7f48>{0}</color>/{1}" : "{0}/{1}",
                                                     activeCount, QunYingDataMgr::YuanfenCount(card)));
}

}  // namespace TzGame
