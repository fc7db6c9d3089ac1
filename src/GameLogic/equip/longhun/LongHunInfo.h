// A piece of dragon-soul gear: what the server has sent, and what the tables make of it. An empty slot has the gid 0.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/LongHunEquipPosDefine.h"
#include "GameProto/net/CSLongHunItemEntry.h"

namespace ResDef {
struct LongHunEquipConfig;
struct LongHunEquipMingKeActiveCfg;
struct LongHunEquipMingKeSuitCfg;
struct LongHunEquipPrefixParamConfig;
struct LongHunEquipReforgeConfig;
struct LongHunEquipUpLevelConfig;
struct LongHunEquipUpStarLvConfig;
}  // namespace ResDef

namespace TzGame {

class LongHunInfo {
 public:
  // An entry without a pending refining leaves the former one.
  void UpdateData(const net::CSLongHunItemEntry& entry);
  void ClearData() { *this = {}; }

  // For the role's body type.
  static std::string GetLongHunEquipIcon(const ResDef::LongHunEquipConfig* config);
  static bool IsWearing(const LongHunInfo* piece);

  uint32_t ItemGID() const { return m_item.ItemGID; }
  uint32_t ItemID() const { return m_item.ItemID; }
  uint32_t Level() const { return m_item.Level; }
  ResDef::ColorQuality EquipQuality() const { return m_item.Quality; }
  int EquipPrefix() const { return m_item.Prefix; }
  bool EquipLockState() const { return m_item.IsLock != 0; }
  uint32_t MingKeSuitType() const { return static_cast<uint32_t>(m_item.MingKeSuitType); }
  const List<net::CSLongHunEquipHoleStone>& EquipHoleStone() const { return m_item.EquipHoleStone; }
  const net::CSExtraAttrData& ExtraAttrData() const { return m_item.ExtraAttrData; }
  const net::CSExtraAttrData& ExtraXiLianAttrData() const { return m_extraXiLianAttrData; }
  bool HasXiLianResult() const { return m_item.HaveXiLianTmpData != 0; }

  ResDef::LongHunEquipPosDefine EquipPos() const;
  uint32_t PinJie() const;
  uint32_t WearMinLv() const;
  uint32_t MingKeSuitID() const;
  // Prefix, name and engraving, as far as it has them.
  std::string FullName() const;
  // The share of the LongShi spent on reforging that comes back.
  int ReforgeReturnLongShi() const;

  // Each is null where the piece has no such row.
  const ResDef::LongHunEquipConfig* EquipCfg() const;
  const ResDef::LongHunEquipPrefixParamConfig* GetEquipPrefixParamConfig() const;
  const ResDef::LongHunEquipUpLevelConfig* GetEquipUpLevelConfig() const;
  const ResDef::LongHunEquipReforgeConfig* GetEquipReforgeConfig() const;
  const ResDef::LongHunEquipMingKeSuitCfg* GetEquipMingKeSuitConfig() const;
  const ResDef::LongHunEquipMingKeActiveCfg* GetEquipMingKeActiveCfg() const;
  const ResDef::LongHunEquipUpStarLvConfig* GetEquipUpStarLvConfig() const;

  uint32_t EquipStarLv() const { return m_item.StarLv; }
  uint32_t EquipWishVal() const { return m_item.WishVal; }
  int EquipWakeUpLv() const;
  // The stars that belong to earlier stages.
  uint32_t EquipWakeUpMinStarLv() const;
  // The nearest wake-up point at or below the star level, and above it.
  uint32_t EquipWakeUpStarLv() const;
  uint32_t EquipNextWakeUpStarLv() const;

 private:
  net::CSLongHunItemEntry m_item;
  net::CSExtraAttrData m_extraXiLianAttrData;
};

}  // namespace TzGame
