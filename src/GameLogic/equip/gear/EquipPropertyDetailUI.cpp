/*
 * Fills a window with a power figure and a list of attribute lines taken from one of three
 * sources. Init picks the source by type; the Show method for it sets the power, lets LinesOf turn
 * the source's attributes into lines and hands these to Fill. The sources differ in the adjustment
 * they pass to LinesOf, which has the last say on a value before empty lines are dropped.
 */
#include "GameLogic/equip/gear/EquipPropertyDetailUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/pet/wing/WingAttributes.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

float AsWingAttribute(int /*attrId*/, float value) { return AttrHelper::ToSixDecimals(value); }

// More than a conversion: it also hands the value, already less its base and not yet cut to six
// decimals, to the role's equipment data. Listing the role's attributes therefore writes to that
// data, while the wing and talent lists do not.
float AsRoleAttribute(int attrId, float value) {
  CurrentRole()->EquipData().SetAttackStepVal(attrId, value);
  return AttrHelper::ToSixDecimals(value);
}

}  // namespace

void EquipPropertyDetailUI::Init(EquipPropertyDetailUIType type) {
  m_btnClose.click([this] { Close(); });
  // This zero stays when there is no current role; otherwise a Show method replaces it.
  m_itemPower.m_textFight.number(0);
  if (!CurrentRole()) return;
  switch (type) {
    case EquipPropertyDetailUIType::player: return ShowProperty();
    case EquipPropertyDetailUIType::wing: return ShowWingProperty();
    case EquipPropertyDetailUIType::tianfu: return ShowTianFuProperty();
  }
}

void EquipPropertyDetailUI::ShowProperty() {
  m_itemPower.m_textFight.number(CurrentRole()->FightVal());
  std::vector<Line> lines = LinesOf(CurrentRole()->AttrImpactMgr(), AsRoleAttribute);
  // A pet power of zero adds no line. The line is appended after LinesOf, so it comes last and
  // skips the adjustment.
  if (const uint32_t petPower = CurrentRole()->PetData().GetFightingPetPower()) {
    lines.push_back(
        {Tr(TextDefine::ID_LABEL_PET_FIGHT_VAL), static_cast<float>(petPower), /*isPercent=*/false, "pet_fox"});
  }
  Fill(lines);
}

void EquipPropertyDetailUI::ShowWingProperty() {
  m_itemPower.m_textFight.number(WingDataMgr::Instance().FightVal());
  Fill(LinesOf(SumOfWingAttributes(), AsWingAttribute));
}

void EquipPropertyDetailUI::ShowTianFuProperty() {
  m_itemPower.m_textFight.number(TianFuDataMgr::Instance().GetEquipFight());
  Fill(LinesOf(TianFuDataMgr::Instance().AttrImpactMgr(), [](int, float value) { return value; }));
}

std::vector<EquipPropertyDetailUI::Line> EquipPropertyDetailUI::LinesOf(const ActorAttrImpactMgr& attributes,
                                                                        Adjustment adjust) {
  std::vector<Line> lines;
  for (const ActorAttrImpactData& attribute : attributes.listEffect()) {
    const auto* row = Table<ResDef::AttrDataConfig>().Get(attribute.m_dataType);
    if (row == nullptr || !row->IsShow) continue;
    // With a base of 100, an attribute of 150 is listed as 50, and one of exactly 100 becomes 0
    // and is left out below. The test for zero follows the adjustment, so a value that the
    // adjustment brings to zero is left out too.
    const float value = adjust(row->AttrID, attribute.m_value - row->FightValCalcBase);
    const bool isPercent = AttrHelper::ShowsAsPercent(row->AttrID, static_cast<uint8_t>(attribute.m_addType));
    if (value != 0) lines.push_back({row->AttrName, value, isPercent, AttrHelper::IconOf(row->AttrID)});
  }
  return lines;
}

void EquipPropertyDetailUI::Fill(const std::vector<Line>& lines) {
  constexpr float kTallestList = 640;
  const auto fillRow = [](EquipDesItem& row, const Line& line) {
    row.m_imgIcon.sprite(line.icon);
    row.Init(line.name, line.value, line.isPercent ? EquipDesItem::Form::Percent : EquipDesItem::Form::Whole);
  };
  m_proList.fill(*this, m_scrollView.content(), lines, fillRow, m_itemProperty);
  // Comes after the rows are filled, because the fit goes by the content.
  FitToContent(m_scrollView, kTallestList);
}

}  // namespace TzGame
