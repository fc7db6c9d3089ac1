/*
 * Fills the panel of one engraving suit: a title with the number of worn pieces that bear it, then
 * one line for each step, coloured by the Lit mode.
 */
#include "GameLogic/equip/longhun/LongHunMingKeItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/LongHunEquipMingKeSuitCfg.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {

void LongHunMingKeItem::Init(const ResDef::LongHunEquipMingKeSuitCfg& suit, Lit lit) {
  // Needs a current role. The count is for this type and suit id together.
  const uint32_t worn = CurrentRole()->LongHunData().GetMingKeNum(suit.MingKeSuitType, suit.MingKeSuitID);
  m_textTitle.text(
      Format("{0} ({1}/{2})", TitledName(suit.PrefixName, suit.SuitName), worn, PlayerLongHunData::kSlotCount));
  m_textTitle.color(lit == Lit::None ? Palette::kDim : Palette::kGood);
  m_goCurrent.show(lit == Lit::All);

  const auto fillStep = [&](EquipProperty& row, const ResDef::LongHunMingKeSuitActCondEntry& step) {
    const ResDef::ResAttrImpactData& bonus = step.Attr;
    // Visibility is set both ways, so a row hidden for an unset bonus comes back when it is filled
    // with a real one.
    row.Show(AttrHelper::IsSet(bonus));
    if (!AttrHelper::IsSet(bonus)) return;
    const std::string value =
        AttrHelper::ValueText(bonus.Value, AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType));
    row.ShowProperty(
        Tr(TextDefine::ID_LABEL_LONG_HUN_ITEM_NUM, step.EquipCnt, AttrHelper::NameOf(bonus.DataType) + " +" + value));
    // With three pieces worn, Reached colours a step for two green and leaves one for four dim.
    // All ignores the count.
    row.SetColor(lit == Lit::All || (lit == Lit::Reached && worn >= step.EquipCnt) ? Palette::kGood : Palette::kDim);
  };
  m_proList.fill(*this, m_tfAttrNode, suit.MingKeSuitActiveCondList, fillStep, m_textAttr);
}

}  // namespace TzGame
