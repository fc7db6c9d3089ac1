// The tables of goods and equipment, and of all that is keyed by them: weapons, fashion, currencies and suits.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/ResDef/WeaponType.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ItemConfigMgr : public Singleton<ItemConfigMgr> {
 public:
  // A miss of these is silent.
  const ResDef::GoodsConfig* GetGoodsConfig(int32_t itemId) const;
  const ResDef::EquipConfig* GetEquipCfg(uint32_t equipId) const;
  const ResDef::EquipPrefixParamConfig* GetEquipPrefixParamCfg(ResDef::ColorQuality quality, uint32_t prefix) const;
  const ResDef::EquipUpLevelConfig* GetEquipUpLevelCfg(uint32_t level) const;
  const ResDef::EquipReforgeConfig* GetEquipReforgeCfg(uint32_t equipPinJie, ResDef::ColorQuality quality,
                                                       uint32_t prefix) const;
  const ResDef::EquipBootyConfig* GetEquipBootyCfg(uint32_t bootyId) const;
  const ResDef::StoneConfig* GetStoneCfg(uint32_t stoneId) const;
  const ResDef::EquipSuitConfig* GetEquipSuitCfg(uint32_t suitId) const;
  const ResDef::EquipQualitySuitConfig* GetEquipQualitySuitCfg(uint32_t pinJie, ResDef::ColorQuality quality) const;
  const ResDef::EquipUpStarLvConfig* GetEquipUpStarLvConfig(ResDef::EquipPosDefine pos, uint32_t starLv) const;
  const ResDef::EquipLvFixAttrConfig* GetEquipLvFixAttrConfig(ResDef::EquipPosDefine pos, uint32_t equipLv) const;
  const ResDef::ItemComposeConfig* GetItemComposCfg(uint32_t itemId) const;
  const ResDef::FashionUpQualityConfig* GetFashionUpQualityConfig(uint32_t fashionId, uint32_t fashionStar) const;

  // A miss of these is reported.
  const ResDef::WeaponConfig* GetWeaponConfig(ResDef::WeaponType weaponType) const;
  const ResDef::EquipStarLvSuitConfig* GetEquipStarLvSuitConfig(uint32_t starLv) const;
  const ResDef::FashionConfig* GetFashionConfig(uint32_t fashionId) const;
  const ResDef::FashionYuanfenConfig* GetFashionYuanfenConfig(uint32_t id, uint8_t level) const;
  const ResDef::FashionRangeConfig* GetFashionRangeCfg(uint32_t fashionId) const;
  const ResDef::CurrencyTypeConfig* GetCurrencyTypeCfg(ResDef::CurrencyType type) const;
  const ResDef::ZhaoShiAttrConfig* GetZhaoShiAttrConfig(int32_t zhaoShiId) const;

  // In file order.
  std::vector<const ResDef::GoodsConfig*> GetAllGoosdCfg() const;

  // The items that stand for a currency, a kind of reward and the activation of a fashion; 0 when there is none.
  uint32_t GetItemIdByCurrencyType(ResDef::CurrencyType type) const;
  uint32_t GetItemIdByBootyItemType(ResDef::BootyItemType type) const;
  uint32_t GetFashionItemID(uint32_t fashionId) const;

  // The bonds (YuanFen) that demand this fashion.
  std::vector<uint32_t> GetContainFashionYuanFenList(uint32_t fashionId) const;
  // The bonds that the current role can work on; nothing without a role.
  std::optional<std::vector<uint32_t>> GetYuanFenIDList() const;

  // A frame's type is the number of its equipment slot and this.
  static constexpr int kFrameTypeOffset = 100;
  // Whether the fashion is the frame of an equipment slot, and of which one.
  static bool CheckFashionIsRange(ResDef::FashionType type);
  static ResDef::EquipPosDefine GetEquipRangeFashionType(ResDef::FashionType type);
  static bool CheckFashionTypeIsWeapon(ResDef::FashionType type);
};

}  // namespace TzGame
