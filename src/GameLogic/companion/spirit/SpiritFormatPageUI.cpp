/*
 * Lists the formations of the table with their conditions, bonuses and places. The page makes one
 * item for each table row; an item looks up the server's entry for its formation, pads the member
 * list to the required count and hands each id, or 0, to a place. A place shows its spirit or an
 * add button, and a click on either opens the choosing window.
 */
#include "GameLogic/companion/spirit/SpiritFormatPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/GrowthWindow.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/companion/spirit/SpiritFormatChoseUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::SpiritFormatConfig;

std::string ConditionOf(const SpiritFormatConfig& formation) {
  return Tr(TextDefine::ID_LABEL_SPIRIT_FORMAT_INFO_CONDITION, formation.RequiredSpiritCnt, formation.RequiredStarLv,
            UICommonCfg::GetColorName(formation.RequiredQuality));
}

// Only shares of the role's attributes count, so an absolute bonus has no words.
std::string BonusOf(const SpiritFormatConfig& formation) {
  // Only the first entry of AttrList is put into words.
  const ResDef::ResAttrImpactData& bonus = formation.AttrList[0];
  if (!AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType)) return {};
  return Tr(TextDefine::ID_LABEL_SPIRIT_FORMAT_INFO_ADDITION, AttrHelper::ValueText(bonus.Value, /*isPercent=*/true),
            AttrHelper::NameOf(bonus.DataType));
}

}  // namespace

void SpiritFormatCondiItem::Refresh(const SpiritFormatConfig& formation, uint32_t spiritId) {
  // Id 0 marks an empty place. An id without a table row is shown like an empty place too, as the
  // add button depends on the row and not on the id.
  const auto* spirit = spiritId != 0 ? Table<ResDef::SpiritBaseConfig>().Get(spiritId) : nullptr;
  m_btnAdd.show(spirit == nullptr);
  m_itemSpirit.show(spirit != nullptr);
  if (spirit != nullptr) {
    const GrowthUnit unit = CurrentRole()->SpiritData().GetSpiritInfo(spiritId);
    m_itemSpirit->Fill(LookOfUnit(unit, spirit->ActivateItemID, /*isRed=*/false), /*isSelected=*/false);
  }
  m_textDesc.text(Tr(TextDefine::ID_LABEL_SPIRIT_FORMAT_CONDI_INFO,
                     AttrHelper::ValueText(formation.GiveAttrPercent, /*isPercent=*/true)));
  // Both ids are copied, since the click comes after this call has ended. For an empty place
  // spiritId is 0, which tells the choosing window that nobody is replaced.
  const auto choose = [formatId = formation.FormatID, spiritId] {
    ShowWith(&SpiritFormatChoseUI::Init, formatId, spiritId);
  };
  m_btnAdd.click(choose);
  m_itemSpirit.click(choose);
}

void SpiritFormatItem::Refresh(const SpiritFormatConfig& formation) {
  const net::CSSpiritFormatEntry* entry = CurrentRole()->SpiritData().GetSpiritFormatEntry(formation.FormatID);
  std::vector<uint32_t> members;
  if (entry != nullptr) members.assign(entry->SpiritIdList.begin(), entry->SpiritIdList.end());
  // This must come before the resize, after which the size always equals the required count. With
  // 3 required and 2 placed, 2 == 3 is false, so the formation is incomplete. Only the number of
  // members is compared; star and quality appear in the condition text but are not tested here.
  const bool isComplete = !members.empty() && std::cmp_equal(members.size(), formation.RequiredSpiritCnt);
  // Missing members are added as 0: with 3 required, ids 11 and 12 become 11, 12, 0, and the third
  // place shows its add button. Without an entry all places are 0.
  members.resize(formation.RequiredSpiritCnt);
  const auto colour = isComplete ? ResDef::ColorQuality::COLOR_LV : ResDef::ColorQuality::COLOR_BAI;
  m_imgFormat.sprite(Format("formation_{0}", formation.RequiredSpiritCnt));
  m_textTitle.text(formation.FormatName);
  m_textCond.text(UICommonCfg::GetColorDesc(ConditionOf(formation), colour));
  m_textAdd.text(UICommonCfg::GetColorDesc(BonusOf(formation), colour));
  m_goComplete.show(isComplete);
  m_places.fill(*this, m_hlayItem, members,
                [&formation](SpiritFormatCondiItem& place, uint32_t spiritId) { place.Refresh(formation, spiritId); });
}

void SpiritFormatPageUI::Fill() {
  // The rows come from the table and not from the server's entries, so a formation in which nobody
  // stands is listed too.
  m_formations.fill(*this, m_scrollViewFormatItem.content(), Table<SpiritFormatConfig>().All(),
                    &SpiritFormatItem::Refresh);
}

}  // namespace TzGame
