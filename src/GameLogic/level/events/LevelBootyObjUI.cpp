/*
 * Builds the label by which dropped goods are seen: an icon, the counted name in its quality
 * colour, and an effect. When a config row is missing, the constructor returns early and the label
 * stays empty, without a report to the caller.
 */
#include "GameLogic/level/events/LevelBootyObjUI.h"

#include "BattleCore/kernel/entity/EntityVisualEventParam.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

LevelBootyObjUI::LevelBootyObjUI(const BattleCore::LevelDropParam& drop) {
  // For fixed equipment, itemID is the key of a booty row; that row names the actual item and
  // gives a quality that overrides the item's own.
  const auto* equip = drop.IsFixEquip ? Table<ResDef::EquipBootyConfig>().Get(drop.itemID) : nullptr;
  if (drop.IsFixEquip && equip == nullptr) return;
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(equip ? equip->EquipID : drop.itemID);
  if (item == nullptr) return;
  ResDef::ColorQuality quality = item->Quality();
  if (equip) quality = equip->EquipQuality;

  m_tag.Create("UI/BootyObjRoot", "UI/LevelBootyObjUI");
  m_tag.Find("m_imgIcon").sprite(item->IconName());
  m_tag.Find<TextHandle>("bkg/m_textName")
      .text(UICommonCfg::GetColorDesc(CountedName(item->ItemName(), drop.itemNum), quality));
  m_effect = UIEffectHelper::Instance().CreateUIEffectGoById(CommonEffectID::EffectLevelBootyObj,
                                                             m_tag.Find("m_tfEffectRoot"));
}

LevelBootyObjUI::~LevelBootyObjUI() { UIEffectHelper::Instance().DestroyGoUiEffect(m_effect); }

}  // namespace TzGame
