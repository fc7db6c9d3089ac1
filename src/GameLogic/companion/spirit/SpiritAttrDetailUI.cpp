/*
 * Shows a spirit's attributes by source, refilled whenever the selection event names another
 * spirit.
 */
#include "GameLogic/companion/spirit/SpiritAttrDetailUI.h"

#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"

namespace TzGame {

void SpiritAttrDetailUI::OnCreate() {
  SpiritAttrDetailUI_tpl::OnCreate();
  AddUIEvent(ISpiritUI::SetCurSelectSpirit, Bind<&SpiritAttrDetailUI::RefreshCurSpiritInfo>(this));
}

void SpiritAttrDetailUI::RefreshCurSpiritInfo(uint32_t spiritId) {
  const SpiritData& spirits = CurrentRole()->SpiritData();
  const SpiritData::Worth worth = spirits.GetWorth(spiritId);
  AttributeList formations = AboveBase(worth.formations);
  for (ResDef::ResAttrImpactData& attribute : formations) {
    CurrentRole()->EquipData().SetAttackStepVal(attribute.DataType, attribute.Value);
  }
  // GetFight works from the spirit's id and reads the worth afresh, so neither AboveBase nor
  // changes made to the local formations list enter the fight value.
  Fill(spirits.GetFight(spiritId), AboveBase(worth.level), worth.star, formations);
}

}  // namespace TzGame
