// Goods, equipment, kinds of weapons and the stars of fashions, as far as a battle needs them.
#pragma once

#include "GameProto/BattleCore/EquipConfig.h"
#include "GameProto/BattleCore/FashionUpQualityConfig.h"
#include "GameProto/BattleCore/GoodsConfig.h"
#include "GameProto/BattleCore/WeaponConfig.h"
#include "GameProto/ResDef/WeaponType.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::WeaponType;

// Four independent tables, each with its own key. Item ids are signed for goods but unsigned for
// equipment, so a shared id is converted on the way to one of them.
class ItemConfigMgr : public Singleton<ItemConfigMgr> {
 public:
  const GoodsConfig* GetGoodsConfig(int32_t itemID) const { return m_goods.Find(itemID); }
  const EquipConfig* GetEquipCfg(uint32_t equipID) const { return m_equipment.Find(equipID); }
  // The table is keyed by the plain number of the weapon type, hence the cast.
  const WeaponConfig* GetWeaponConfig(WeaponType weaponType) const {
    return m_weapons.TryGetValue(static_cast<uint32_t>(weaponType));
  }
  // Id and star are packed into one key in the column order of m_fashionStars. Fashion 7 at star 2
  // is a different key from fashion 2 at star 7.
  const FashionUpQualityConfig* GetFashionUpQualityConfig(uint32_t fashionId, uint32_t fashionStar) const {
    return m_fashionStars.Find(ResBinUtil::Make64Key(fashionId, fashionStar));
  }

 private:
  ResDictionary<int32_t, GoodsConfig> m_goods{&GoodsConfig::ItemID};
  ResDictionary<uint32_t, EquipConfig> m_equipment{&EquipConfig::ItemID};
  ResDictionary<uint32_t, WeaponConfig> m_weapons{&WeaponConfig::WeaponType};
  ResDictionary<uint64_t, FashionUpQualityConfig> m_fashionStars{
      KeyOfTwo(&FashionUpQualityConfig::FashionID, &FashionUpQualityConfig::FashionStar)};
};

}  // namespace BattleCore
