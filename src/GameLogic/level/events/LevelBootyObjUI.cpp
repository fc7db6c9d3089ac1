#include "GameLogic/level/events/LevelBootyObjUI.h"

#include "BattleCore/kernel/entity/EntityVisualEventParam.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

LevelBootyObjUI::LevelBootyObjUI(const BattleCore::LevelDropParam& drop)
    : m_itemId(drop.itemID), m_isFixEquip(drop.IsFixEquip), m_count(drop.itemNum) {
  const auto* equip = drop.IsFixEquip ? Table<ResDef::EquipBootyConfig>().Get(drop.itemID) : nullptr;
  if (drop.IsFixEquip && equip == nullptr) return;
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(equip ? equip->EquipID : drop.itemID);
  if (item == nullptr) return;
  m_name = item->ItemName();
  m_quality = item->Quality();
  if (equip) m_quality = equip->EquipQuality;

  m_tag.Create("UI/BootyObjRoot", "UI/LevelBootyObjUI");
  m_tag.Find("m_imgIcon").sprite(item->IconName());
  m_nameTag.Create("UI/BootyNameRoot", "UI/LevelBootyName");
  m_nameTag.KeepClear("bkg", {4, 2});
  ShowName();
  m_effect = UIEffectHelper::Instance().CreateUIEffectGoById(CommonEffectID::EffectLevelBootyObj,
                                                             m_tag.Find("m_tfEffectRoot"));
}

void LevelBootyObjUI::ShowName() const {
  m_nameTag.Find<TextHandle>("bkg/m_textName").text(UICommonCfg::GetColorDesc(CountedName(m_name, m_count), m_quality));
}

bool LevelBootyObjUI::CountIn(const BattleCore::LevelDropParam& drop) {
  const bool isSame = drop.itemID == m_itemId && drop.IsFixEquip == m_isFixEquip;
  if (!isSame || !m_nameTag.Node()) return false;
  m_count += drop.itemNum;
  ShowName();
  return true;
}

void LevelBootyObjUI::PlaceAt(Vector3 scenePoint) {
  m_tag.PlaceAt(scenePoint);
  m_nameTag.PlaceAt(scenePoint);
}

void LevelBootyObjUI::Fade(float alpha) const {
  m_tag.Node().alpha(alpha);
  m_nameTag.Node().alpha(alpha);
}

LevelBootyObjUI::~LevelBootyObjUI() { UIEffectHelper::Instance().DestroyGoUiEffect(m_effect); }

}  // namespace TzGame
