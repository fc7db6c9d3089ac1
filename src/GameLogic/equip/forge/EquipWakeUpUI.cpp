/*
 * Shows the title, model and attributes of the wake-up suit bonus in force, read from the kind
 * once in Init.
 */
#include "GameLogic/equip/forge/EquipWakeUpUI.h"

#include "GameLogic/common/growth/ModelView.h"

namespace TzGame {

void EquipWakeUpUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnOk.click([this] { Close(); });
}

void EquipWakeUpUI::Init(const ForgeKind& kind) {
  const std::optional<SuitBonus> suit = kind.Suits(EnumSuitUITabType::TYPE_WAKE_UP).current;
  // Without a tier reached there is nothing to celebrate.
  if (!suit) return Close();
  m_textJueXing.text(suit->title);
  kind.DrawWakeUpModel(m_itemStand.m_itemModel.as<ModelView>());
  const auto fillRow = [](EquipDesItem& row, const ResDef::ResAttrImpactData& attribute) {
    // An attribute of type 0 is an unused slot: it still takes a row, which is hidden and not
    // initialised.
    row.Show(attribute.DataType != 0);
    if (attribute.DataType != 0) row.Init(attribute);
  };
  m_proList.fill(*this, m_vlayProperty, suit->attributes, fillRow, m_itemProperty);
}

}  // namespace TzGame
