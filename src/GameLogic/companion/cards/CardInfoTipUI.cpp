/*
 * Redraws the whole tip of a card from its table row: title, texts, skills and bonds. Init stores
 * the id and draws once, or closes the window if the id has no row; the bag event draws again from
 * the stored id, as the copies held and the active bonds may have changed. The lists of ids are
 * turned into rows first, and one cell is filled for each row.
 */
#include "GameLogic/companion/cards/CardInfoTipUI.h"

#include "GameLogic/common/Palette.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameProto/ResDef/SkillBaseConfg.h"

namespace TzGame {
namespace {

// The rows that a list of ids names, without the spare 0s.
template <class Row>
std::vector<const Row*> RowsOf(std::span<const uint32_t> ids) {
  // Keeps the order of the list and drops ids without a row: 5, 0, 7 gives the rows of 5 and 7, or
  // just that of 5 if 7 has none.
  std::vector<const Row*> rows;
  for (const uint32_t id : ids) {
    const Row* row = id != 0 ? Table<Row>().Get(id) : nullptr;
    if (row != nullptr) rows.push_back(row);
  }
  return rows;
}

}  // namespace

// Reads the row unchecked, which relies on RowsOf passing on no null.
void CardInfoTipUISkillItem::SetValue(const ResDef::SkillBaseConfg* skill) {
  m_textSkillName.text(skill->SkillName);
  m_textSkillDesc.text(skill->SkillDesc);
}

void CardInfoTipUIYuanfenItem::SetValue(const ResDef::CardYuanfenConfig* bond) {
  m_textName.text(bond->Name);
  m_textName.color(QunYingDataMgr::Instance().IsActive(*bond) ? Palette::kGood : Palette::kDim);
}

void CardInfoTipUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The id is read at the tap, so the button follows the latest Init.
  m_btnResolve.click([this] { IQunYingLuUI::ShowCardResolveUI(m_cardId); });
  PlayEffect(*this, m_tfEffect, CommonEffectID::EffectCommonUISunshine);
  AddUIEvent(IQunYingLuUI::UpdateQunYingBagUI, [this] { Refresh(); });
}

void CardInfoTipUI::Init(uint32_t cardId, bool isResolve) {
  m_cardId = cardId;
  m_btnResolve.show(isResolve);
  CardConfigMgr::Instance().GetCardCfgById(cardId) != nullptr ? Refresh() : Close();
}

void CardInfoTipUI::Refresh() {
  const ResDef::CardConfig* card = Table<ResDef::CardConfig>().Find(m_cardId);
  // The bag event can arrive before Init has set an id that has a row.
  if (card == nullptr) return;
  const ResDef::ColorQuality quality = card->Quality;
  m_itemCard->SetValue(*card);
  m_textTitle.text(UICommonCfg::GetColorDesc(card->CardName, quality));
  m_textPoem.text(card->PeomDesc);
  m_textCarddesc.text(card->Biography);
  m_textYuanfenNum.text(BondCountText(*card));
  m_skills.fill(*this, m_tfSkillTextNode, RowsOf<ResDef::SkillBaseConfg>(card->CardSkillIDList),
                &CardInfoTipUISkillItem::SetValue);
  m_bonds.fill(*this, m_tfYuanfenTextNode, RowsOf<ResDef::CardYuanfenConfig>(card->YuanfenIDList),
               &CardInfoTipUIYuanfenItem::SetValue);
}

}  // namespace TzGame
