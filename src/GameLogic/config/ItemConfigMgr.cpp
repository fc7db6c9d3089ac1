/*
 * Answers questions about goods, equipment, fashion and currencies from the config tables, holding
 * no rows or caches of its own. Most getters pass their arguments on as the table key, while the
 * reverse lookups, from a fashion or a kind of reward back to an id, have to walk the rows. The
 * list of workable bonds also depends on the live role, because it weighs each bond's demands
 * against that role's fashion data. The checks on fashion types are static and rest on the numeric
 * order of the enum.
 */
#include "GameLogic/config/ItemConfigMgr.h"

#include <algorithm>

#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using namespace ResDef;

namespace {

// One listed fashion among the demands is enough: if three are demanded and the role has no entry
// for two of them, the third alone makes this true. A row without demands gives false, as any_of
// does for an empty range.
bool CanWorkOn(const FashionYuanfenConfig& bond, const PlayerData& player) {
  return std::any_of(bond.UpNeedDemand.begin(), bond.UpNeedDemand.end(), [&](const auto& demand) {
    const FashionInfo* fashion = player.FashionData().GetFashionInfoByFashionId(demand.FashionID);
    return fashion && fashion->IsListed();
  });
}

}  // namespace

const GoodsConfig* ItemConfigMgr::GetGoodsConfig(int32_t itemId) const { return Table<GoodsConfig>().Find(itemId); }

const EquipConfig* ItemConfigMgr::GetEquipCfg(uint32_t equipId) const { return Table<EquipConfig>().Find(equipId); }

const EquipPrefixParamConfig* ItemConfigMgr::GetEquipPrefixParamCfg(ResDef::ColorQuality quality,
                                                                    uint32_t prefix) const {
  return Table<EquipPrefixParamConfig>().Find(quality, prefix);
}

const EquipUpLevelConfig* ItemConfigMgr::GetEquipUpLevelCfg(uint32_t level) const {
  return Table<EquipUpLevelConfig>().Find(level);
}

const EquipReforgeConfig* ItemConfigMgr::GetEquipReforgeCfg(uint32_t equipPinJie, ResDef::ColorQuality quality,
                                                            uint32_t prefix) const {
  return Table<EquipReforgeConfig>().Find(equipPinJie, quality, prefix);
}

const EquipBootyConfig* ItemConfigMgr::GetEquipBootyCfg(uint32_t bootyId) const {
  return Table<EquipBootyConfig>().Find(bootyId);
}

const StoneConfig* ItemConfigMgr::GetStoneCfg(uint32_t stoneId) const { return Table<StoneConfig>().Find(stoneId); }

const EquipSuitConfig* ItemConfigMgr::GetEquipSuitCfg(uint32_t suitId) const {
  return Table<EquipSuitConfig>().Find(suitId);
}

const EquipQualitySuitConfig* ItemConfigMgr::GetEquipQualitySuitCfg(uint32_t pinJie,
                                                                    ResDef::ColorQuality quality) const {
  return Table<EquipQualitySuitConfig>().Find(pinJie, quality);
}

const EquipUpStarLvConfig* ItemConfigMgr::GetEquipUpStarLvConfig(EquipPosDefine pos, uint32_t starLv) const {
  return Table<EquipUpStarLvConfig>().Find(pos, starLv);
}

const EquipLvFixAttrConfig* ItemConfigMgr::GetEquipLvFixAttrConfig(EquipPosDefine pos, uint32_t equipLv) const {
  return Table<EquipLvFixAttrConfig>().Find(pos, equipLv);
}

const ItemComposeConfig* ItemConfigMgr::GetItemComposCfg(uint32_t itemId) const {
  return Table<ItemComposeConfig>().Find(itemId);
}

const FashionUpQualityConfig* ItemConfigMgr::GetFashionUpQualityConfig(uint32_t fashionId, uint32_t fashionStar) const {
  return Table<FashionUpQualityConfig>().Find(fashionId, fashionStar);
}

const WeaponConfig* ItemConfigMgr::GetWeaponConfig(WeaponType weaponType) const {
  return Table<WeaponConfig>().Get(weaponType);
}

const EquipStarLvSuitConfig* ItemConfigMgr::GetEquipStarLvSuitConfig(uint32_t starLv) const {
  return Table<EquipStarLvSuitConfig>().Get(starLv);
}

const FashionConfig* ItemConfigMgr::GetFashionConfig(uint32_t fashionId) const {
  return Table<FashionConfig>().Get(fashionId);
}

const FashionYuanfenConfig* ItemConfigMgr::GetFashionYuanfenConfig(uint32_t id, uint8_t level) const {
  return Table<FashionYuanfenConfig>().Get(id, level);
}

const FashionRangeConfig* ItemConfigMgr::GetFashionRangeCfg(uint32_t fashionId) const {
  return Table<FashionRangeConfig>().Get(fashionId);
}

const CurrencyTypeConfig* ItemConfigMgr::GetCurrencyTypeCfg(CurrencyType type) const {
  return Table<CurrencyTypeConfig>().Get(type);
}

const ZhaoShiAttrConfig* ItemConfigMgr::GetZhaoShiAttrConfig(int32_t zhaoShiId) const {
  return Table<ZhaoShiAttrConfig>().Get(zhaoShiId);
}

std::vector<const GoodsConfig*> ItemConfigMgr::GetAllGoosdCfg() const {
  std::vector<const GoodsConfig*> all;
  // The pointers lead to the table's own rows, so the caller must not delete them.
  for (const GoodsConfig& goods : Table<GoodsConfig>()) all.push_back(&goods);
  return all;
}

uint32_t ItemConfigMgr::GetItemIdByCurrencyType(CurrencyType type) const {
  // The lookup goes through the reporting getter, so an unknown currency is reported as well as
  // answered with 0.
  const CurrencyTypeConfig* currency = GetCurrencyTypeCfg(type);
  return currency ? currency->ItemId : 0;
}

uint32_t ItemConfigMgr::GetItemIdByBootyItemType(BootyItemType type) const {
  // The table is looked up by currency type elsewhere, so a reward type has to be searched for row
  // by row. If several currencies share one, the first in table order wins.
  for (const CurrencyTypeConfig& currency : Table<CurrencyTypeConfig>()) {
    if (currency.BootyType == type) return currency.ItemId;
  }
  return 0;
}

uint32_t ItemConfigMgr::GetFashionItemID(uint32_t fashionId) const {
  // This goes from a fashion back to its item by a walk over all goods, which costs more than a
  // keyed lookup. The first match wins.
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (goods.ActiveFashionID == fashionId) return goods.ItemID;
  }
  return 0;
}

std::vector<uint32_t> ItemConfigMgr::GetContainFashionYuanFenList(uint32_t fashionId) const {
  std::vector<uint32_t> bondIds;
  for (const FashionYuanfenConfig& bond : Table<FashionYuanfenConfig>()) {
    const bool demandsIt = std::any_of(bond.UpNeedDemand.begin(), bond.UpNeedDemand.end(),
                                       [=](const auto& demand) { return demand.FashionID == fashionId; });
    // A bond has a row for each level, so its id can turn up several times; it is listed once, at
    // the first row that demands the fashion.
    if (demandsIt && !Contains(bondIds, bond.YuanfenID)) bondIds.push_back(bond.YuanfenID);
  }
  return bondIds;
}

std::optional<std::vector<uint32_t>> ItemConfigMgr::GetYuanFenIDList() const {
  const PlayerData* player = CurrentRole();
  // No role is kept apart from a role without workable bonds: the first gives nullopt, the second
  // an empty list.
  if (!player) return std::nullopt;

  std::vector<uint32_t> bondIds;
  std::vector<uint32_t> seenIds;
  for (const FashionYuanfenConfig& row : Table<FashionYuanfenConfig>()) {
    const uint32_t bondId = row.YuanfenID;
    // Refused bonds are remembered here too. Checking bondIds alone would judge such a bond again
    // at each of its further level rows, with the same outcome.
    if (Contains(seenIds, bondId)) continue;
    seenIds.push_back(bondId);

    const uint8_t level = player->FashionData().GetFashionYuanFenLv(bondId);
    const FashionYuanfenConfig* current = Table<FashionYuanfenConfig>().Find(bondId, level);
    const FashionYuanfenConfig* next = Table<FashionYuanfenConfig>().Find(bondId, level + 1);
    // The demands that count are those of the level to be reached. A bond at level 2 is judged by
    // its row for level 3; if there is no such row, the row for level 2 is used. With neither row
    // the bond is left out.
    const FashionYuanfenConfig* bond = next ? next : current;
    if (bond && CanWorkOn(*bond, *player)) bondIds.push_back(bondId);
  }
  return bondIds;
}

bool ItemConfigMgr::CheckFashionIsRange(FashionType type) {
  // Both ends are included, so a frame type added to the enum has to be numbered between these two
  // to be recognised.
  return type >= FashionType::WeaponFrameFashionType && type <= FashionType::RingFrameFashionType;
}

EquipPosDefine ItemConfigMgr::GetEquipRangeFashionType(FashionType type) {
  if (!CheckFashionIsRange(type)) return EquipPosDefine::EquipNone;
  // Within the range, a type numbered 103 gives the slot numbered 3. The check above keeps other
  // types from being turned into meaningless slots.
  return static_cast<EquipPosDefine>(static_cast<int>(type) - kFrameTypeOffset);
}

bool ItemConfigMgr::CheckFashionTypeIsWeapon(FashionType type) {
  // This too is an inclusive range, so the weapon types must stay together in the enum, with no
  // other kind numbered between them.
  return type >= FashionType::WeaponFashionSwordType && type <= FashionType::WeaponFashionFlyCutterType;
}

}  // namespace TzGame
