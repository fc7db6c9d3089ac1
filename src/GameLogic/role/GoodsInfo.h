// One item as windows show it, whatever it came from: the bag, a reward, or a bare item id.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/net/CSEquipDetail.h"
#include "GameProto/net/CSEquipHoleStone.h"
#include "GameProto/net/CSExtraAttrData.h"
#include "GameProto/net/CSItemData.h"
#include "GameProto/net/ItemType.h"

namespace net {
struct CSBootyAwardItem;
}

namespace ResDef {
struct BootyConfig;
struct EquipConfig;
struct EquipPrefixParamConfig;
struct EquipReforgeConfig;
struct EquipStarLvSuitConfig;
struct EquipSuitConfig;
struct EquipUpLevelConfig;
struct EquipUpStarLvConfig;
struct GoodsConfig;
}  // namespace ResDef

namespace TzGame {

class ItemConfigData;

// Each fill overwrites only what its source holds; the other values stay from earlier fills.
class GoodsInfo {
 public:
  void UpdateData(const net::CSItemData& item);
  void UpdateData(uint32_t itemId, uint32_t level, uint32_t count);
  // A reward. Its id may name a row of another table, or be 0 for the currency of that kind.
  void UpdateData(ResDef::BootyItemType bootyType, uint32_t id, uint32_t count, int param);
  void UpdateData(const net::CSBootyAwardItem& award);
  void UpdateData(const ResDef::BootyConfig& booty);
  // Makes it the empty item; count, level, lock, stones and extra attributes stay.
  void ClearData();

  static bool IsNull(const GoodsInfo* info);
  static bool IsEquip(const GoodsInfo* info);
  // The current role wears this very piece.
  static bool IsWearing(const GoodsInfo* info);
  static bool IsStone(const GoodsInfo& info);
  static bool IsLongHunStone(const GoodsInfo& info);
  static bool IsWuXingLingGoods(const GoodsInfo* info);
  // Five-element goods that can be composed.
  static bool IsWuXingLingStoneChip(const GoodsInfo* info);
  static bool IsFashionRangeItem(const GoodsInfo* info);
  static ResDef::FashionType GetEquipRangeFashionType(ResDef::EquipPosDefine position);

  net::ItemType ItemType() const { return m_itemType; }
  uint32_t ItemID() const;
  uint32_t ItemGID() const { return m_itemGID; }  // 0 outside the bag
  uint32_t ItemNum() const { return m_num; }
  uint32_t Level() const { return m_level; }
  bool IsNewGoods() const { return m_isNewGoods; }
  // Each is null where the item has no such row.
  const ItemConfigData* ConfigData() const { return m_configData; }
  const ResDef::GoodsConfig* GoodsCfg() const;
  const ResDef::EquipConfig* EquipCfg() const;

  ResDef::EquipPosDefine EquipPos() const;
  ResDef::ColorQuality EquipQuality() const { return m_equipQuality; }
  int EquipPrefix() const { return m_equipPrefix; }
  bool EquipLockState() const { return m_equipLockState; }
  int StoneCnt() const { return m_stoneCnt; }
  const List<net::CSEquipHoleStone>& EquipHoleStone() const { return m_equipHoleStone; }
  const net::CSExtraAttrData& ExtraAttrData() const { return m_extraAttrData; }
  // The outcome of a refining that the player has not accepted yet.
  const net::CSExtraAttrData& ExtraXiLianAttrData() const { return m_extraXiLianAttrData; }
  // Whether there is one. The last stays readable when it is decided.
  bool HasXiLianResult() const { return m_hasXiLianResult; }
  // The share of the QiHun spent on reforging that comes back.
  int ReforgeReturnQiHun() const;
  bool IsMaxEquipLv() const;
  const ResDef::EquipPrefixParamConfig* GetEquipPrefixParamConfig() const;
  const ResDef::EquipUpLevelConfig* GetEquipUpLevelConfig() const;
  const ResDef::EquipReforgeConfig* GetEquipReforgeConfig() const;
  const ResDef::EquipSuitConfig* GetEquipSuitConfig() const;

  // Stars (GoodsInfoStars.cpp). A star level that has a suit row is a wake-up point.
  uint32_t EquipStarLv() const { return m_equipStarLv; }
  uint32_t EquipWishVal() const { return m_equipWishVal; }
  uint32_t EquipMaxStarNum() const;
  bool IsMaxEquipStar() const { return GetNextEquipUpStarLvConfig() == nullptr; }
  int EquipWakeUpLv() const;
  // The nearest wake-up point below the star level, at or below it, and above it.
  uint32_t EquipLastWakeUpStarLv() const;
  uint32_t EquipWakeUpStarLv() const;
  uint32_t EquipNextWakeUpStarLv() const;
  // The star levels that bound the current wake-up stage, as of the last fill from the bag.
  uint32_t EquipWakeUpMinStarLv() const { return m_wakeUpMinStarLv; }
  uint32_t EquipWakeUpMaxStarLv() const { return m_wakeUpMaxStarLv; }
  const ResDef::EquipUpStarLvConfig* GetEquipUpStarLvConfig() const;
  const ResDef::EquipUpStarLvConfig* GetNextEquipUpStarLvConfig() const;
  const ResDef::EquipStarLvSuitConfig* GetEquipStarLvSuitConfig() const;

 private:
  void UpdateEquipDetail(const net::CSEquipDetail& detail);
  void UpdateUpStarAttr();

  const ItemConfigData* m_configData = nullptr;
  net::ItemType m_itemType{};
  uint32_t m_itemGID = 0;
  uint32_t m_num = 0;
  uint32_t m_level = 0;
  bool m_isNewGoods = false;

  ResDef::ColorQuality m_equipQuality{};
  int m_equipPrefix = 0;
  bool m_equipLockState = false;
  int m_stoneCnt = 0;
  List<net::CSEquipHoleStone> m_equipHoleStone;
  net::CSExtraAttrData m_extraAttrData;
  net::CSExtraAttrData m_extraXiLianAttrData;
  bool m_hasXiLianResult = false;
  int m_reforgeUseQiHun = 0;
  uint32_t m_equipStarLv = 0;
  uint32_t m_equipWishVal = 0;
  uint32_t m_wakeUpMinStarLv = 0;
  uint32_t m_wakeUpMaxStarLv = 0;
};

// The bag shares its records: a window that keeps one sees it change, and may outlast its place in the bag.
using GoodsInfoPtr = std::shared_ptr<GoodsInfo>;
using GoodsList = std::vector<GoodsInfoPtr>;

}  // namespace TzGame
