/*
 * Shows one chapter of hero card bonds as a list of rows and lets the player activate a bond. Init
 * stores the chapter id and Refresh rebuilds the header, the chapter's bonuses and the rows from
 * the config tables and QunYingDataMgr. Activating sends a request and changes nothing here; the
 * window redraws when one of the events bound in OnCreate is raised.
 */
#include "GameLogic/companion/cards/QunYingLevelInfoUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/ChapterHeroes.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingNetMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

using namespace ResDef;

namespace {

// Drops entries with card id 0 or without a config row. TitleOf and SetCardId dereference the
// config of what is left without a check of their own, so they depend on this filter.
std::vector<YuanFenNeedCardEntry> NeedsOf(const CardYuanfenConfig& bond) {
  std::vector<YuanFenNeedCardEntry> needs;
  for (const YuanFenNeedCardEntry& need : bond.YuanFenNeedCardList) {
    if (need.CardID != 0 && CardConfigMgr::Instance().GetCardCfgById(need.CardID) != nullptr) needs.push_back(need);
  }
  return needs;
}

// An English title has no room for the cards' names.
std::string TitleOf(const CardYuanfenConfig& bond) {
  if (LocalizationManager::Instance().CurrentLanguageType() == ResLanguageType::RES_LANGUAGE_TYPE_EN) return bond.Name;
  std::vector<std::string> names;
  for (const YuanFenNeedCardEntry& need : NeedsOf(bond)) {
    names.push_back(CardConfigMgr::Instance().GetCardCfgById(need.CardID)->CardName);
  }
  // A bond B that needs cards X and Y reads B(X, Y), with the translated separator in place of the
  // comma.
  return Format("{0}({1})", bond.Name, Join(names, Tr(TextDefine::ID_LABEL_FASHION_ITEM_TIP_UI_YUANFEN_SYMBOL)));
}

// Looks the bond up and counts the cards at the time of the click, so a row drawn earlier can't
// send a request for cards that are no longer held.
void Activate(uint32_t bondId) {
  const CardYuanfenConfig* bond = Table<CardYuanfenConfig>().Get(bondId);
  if (bond == nullptr || !QunYingDataMgr::Instance().IsAllHaveNeedCard(*bond)) {
    return Tip(TextDefine::ID_LABEL_QYL_CARD_ENOUGH);
  }
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundCardActive);
  QunYingNetMgr::Instance().SendCardActivateReq(bondId);
}

}  // namespace

// `need` has to come from NeedsOf, because the config is dereferenced unchecked.
void QunYingCardItem::SetCardId(const YuanFenNeedCardEntry& need) {
  m_itemCard->SetHadNum(*CardConfigMgr::Instance().GetCardCfgById(need.CardID), need.NeedCnt);
  click([cardId = need.CardID] { IQunYingLuUI::ShowCardInfoTipUI(cardId, /*isResolve=*/true); });
}

void QunYingLevelInfoItem::SetValue(const CardYuanfenConfig& bond) {
  const QunYingDataMgr& cards = QunYingDataMgr::Instance();
  const bool isActive = cards.IsActive(bond);
  const bool isComplete = cards.IsAllHaveNeedCard(bond);
  m_textTitle.text(TitleOf(bond));
  m_goActived.show(isActive);
  m_btnActive.show(!isActive);
  m_btnActive.grey(!isComplete);
  // The handler keeps the id and not the reference to the bond, and Activate finds the row again.
  m_btnActive.click([id = bond.YuanfenID] { Activate(id); });

  std::vector<std::string> awards = AttrHelper::GainsOf(bond.YuanfenAttrList);
  // The score is added as the last line, after the attributes.
  awards.push_back(Format("{0} +{1}", Tr(TextDefine::ID_LABEL_QYL_YUANFENSCORE), bond.Score));
  m_awards.fill(*this, m_tfAwardTextNode, awards, &QunYingLevelInfoTextItem::SetText);
  m_cards.fill(*this, m_tfCardPanel, NeedsOf(bond), &QunYingCardItem::SetCardId);
}

void QunYingLevelInfoUI::OnCreate() {
  ShowCurrencies().NoClickCB();
  live([this] { Refresh(); }, IQunYingLuUI::UpdateQunYingChapeterData, IQunYingLuUI::UpdateQunYingBagUI);
}

void QunYingLevelInfoUI::Init(uint32_t chapterId) {
  m_chapterId = chapterId;
  // A chapter without a row closes the window instead of showing it empty.
  Table<CardChapterConfig>().Find(chapterId) != nullptr ? Refresh() : Close();
}

void QunYingLevelInfoUI::Refresh() {
  const CardChapterConfig* chapter = Table<CardChapterConfig>().Find(m_chapterId);
  // The events can call this when m_chapterId has no row, such as the initial 0 before Init; what
  // is shown then stays.
  if (chapter == nullptr) return;
  const std::vector<const CardYuanfenConfig*> bonds = QunYingDataMgr::Instance().YuanfenDataList(m_chapterId);
  m_imgChapter.sprite(chapter->ChapterIcon);
  m_itemHeroes->Fill(m_chapterId);
  m_textChapter.text(chapter->ChapterName);
  // With 2 of 5 bonds active this reads 2/5; the total is the same list that fills the rows.
  m_textProgress.text(Format("{0}/{1}", QunYingDataMgr::Instance().GetActivedCount(m_chapterId), bonds.size()));
  m_bonuses.fill(*this, m_tfTextInfo, AttrHelper::GainsOf(chapter->ChapterAttrList), &QunYingLevelInfoTextItem::SetText,
                 m_goText);
  m_bonds.fill(*this, m_tfBonds, bonds,
               [](QunYingLevelInfoItem& row, const CardYuanfenConfig* bond) { row.SetValue(*bond); });
}

}  // namespace TzGame
