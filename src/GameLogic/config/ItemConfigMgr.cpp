#include "GameLogic/config/ItemConfigMgr.h"

#include <algorithm>

#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"

namespace TzGame {

using namespace ResDef;

namespace {

bool Contains(const std::vector<uint32_t>& ids, uint32_t id) {
  return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// Some fashions stay hidden until the role owns them or holds what activates them.
bool IsWithinReach(uint32_t fashionId, const PlayerData& player) {
  const FashionInfo* fashion = fashionId != 0 ? player.FashionData().GetFashionInfoByFashionId(fashionId) : nullptr;
  const FashionConfig* config = fashion ? ItemConfigMgr::Instance().GetFashionConfig(fashionId) : nullptr;
  if (!config) return false;
  return config->ShowType == 0 || player.GetItemNum(config->ActiveData.ConditionParam1) > 0 || fashion->IsActive() ||
         fashion->IsWearing() || fashion->CanActive();
}

bool CanWorkOn(const FashionYuanfenConfig& bond, const PlayerData& player) {
  return std::any_of(bond.UpNeedDemand.begin(), bond.UpNeedDemand.end(),
                     [&](const auto& demand) { return IsWithinReach(demand.FashionID, player); });
}

}  // namespace

struct ItemConfigMgr::Tables {
  ResDictionary<int32_t, GoodsConfig> goods{&GoodsConfig::ItemID};
  ResDictionary<uint32_t, ItemComposeConfig> compositions{&ItemComposeConfig::SrcItemID};
  ResDictionary<uint32_t, CurrencyTypeConfig> currencies{&CurrencyTypeConfig::CurrencyType};

  ResDictionary<uint32_t, EquipConfig> equipment{&EquipConfig::ItemID};
  ResDictionary<uint32_t, WeaponConfig> weapons{&WeaponConfig::WeaponType};
  ResDictionary<uint32_t, StoneConfig> stones{&StoneConfig::ItemID};
  ResDictionary<uint32_t, EquipBootyConfig> equipBooty{&EquipBootyConfig::BootyID};
  ResDictionary<uint32_t, EquipUpLevelConfig> equipLevels{&EquipUpLevelConfig::Level};
  ResDictionary<uint32_t, EquipSuitConfig> suits{&EquipSuitConfig::SuitID};
  ResDictionary<uint32_t, EquipStarLvSuitConfig> starSuits{&EquipStarLvSuitConfig::SuitStarLv};
  ResDictionary<int32_t, ZhaoShiAttrConfig> zhaoShiAttributes{&ZhaoShiAttrConfig::ZhaoShiID};
  ResDictionary<uint64_t, EquipPrefixParamConfig> prefixes{
      KeyOfTwo(&EquipPrefixParamConfig::Quality, &EquipPrefixParamConfig::Prefix)};
  ResDictionary<uint64_t, EquipQualitySuitConfig> qualitySuits{
      KeyOfTwo(&EquipQualitySuitConfig::PinJie, &EquipQualitySuitConfig::Quality)};
  ResDictionary<uint64_t, EquipLvFixAttrConfig> levelAttributes{
      KeyOfTwo(&EquipLvFixAttrConfig::EquipType, &EquipLvFixAttrConfig::EquipLevel)};
  ResDictionary<uint64_t, EquipUpStarLvConfig> equipStars{
      KeyOfTwo(&EquipUpStarLvConfig::EquipType, &EquipUpStarLvConfig::StarLv)};
  ResDictionary<std::string, EquipReforgeConfig> reforges{[](const EquipReforgeConfig& row) {
    return ResBinUtil::MakeStringKey(row.EquipPinJie, row.Quality, row.Prefix);
  }};

  ResDictionary<uint32_t, FashionConfig> fashions{&FashionConfig::FashionID};
  ResDictionary<uint32_t, FashionRangeConfig> fashionFrames{&FashionRangeConfig::FashionID};
  ResDictionary<uint64_t, FashionUpQualityConfig> fashionStars{
      KeyOfTwo(&FashionUpQualityConfig::FashionID, &FashionUpQualityConfig::FashionStar)};
  ResDictionary2<uint32_t, uint8_t, FashionYuanfenConfig> bonds{&FashionYuanfenConfig::YuanfenID,
                                                                &FashionYuanfenConfig::YuanfenLevel};
};

ItemConfigMgr::ItemConfigMgr() : m_tables(std::make_unique<Tables>()) {}

ItemConfigMgr::~ItemConfigMgr() = default;

const GoodsConfig* ItemConfigMgr::GetGoodsConfig(int32_t itemId) const { return m_tables->goods.Find(itemId); }

const EquipConfig* ItemConfigMgr::GetEquipCfg(uint32_t equipId) const { return m_tables->equipment.Find(equipId); }

const EquipPrefixParamConfig* ItemConfigMgr::GetEquipPrefixParamCfg(uint32_t quality, uint32_t prefix) const {
  return m_tables->prefixes.Find(ResBinUtil::Make64Key(quality, prefix));
}

const EquipUpLevelConfig* ItemConfigMgr::GetEquipUpLevelCfg(uint32_t level) const {
  return m_tables->equipLevels.Find(level);
}

const EquipReforgeConfig* ItemConfigMgr::GetEquipReforgeCfg(uint32_t equipPinJie, uint32_t quality,
                                                            uint32_t prefix) const {
  return m_tables->reforges.Find(ResBinUtil::MakeStringKey(equipPinJie, quality, prefix));
}

const EquipBootyConfig* ItemConfigMgr::GetEquipBootyCfg(uint32_t bootyId) const {
  return m_tables->equipBooty.Find(bootyId);
}

const StoneConfig* ItemConfigMgr::GetStoneCfg(uint32_t stoneId) const { return m_tables->stones.Find(stoneId); }

const EquipSuitConfig* ItemConfigMgr::GetEquipSuitCfg(uint32_t suitId) const { return m_tables->suits.Find(suitId); }

const EquipQualitySuitConfig* ItemConfigMgr::GetEquipQualitySuitCfg(uint32_t pinJie, uint32_t quality) const {
  return m_tables->qualitySuits.Find(ResBinUtil::Make64Key(pinJie, quality));
}

const EquipUpStarLvConfig* ItemConfigMgr::GetEquipUpStarLvConfig(EquipPosDefine pos, uint32_t starLv) const {
  return m_tables->equipStars.Find(ResBinUtil::Make64Key(static_cast<uint32_t>(pos), starLv));
}

const EquipLvFixAttrConfig* ItemConfigMgr::GetEquipLvFixAttrConfig(EquipPosDefine pos, uint32_t equipLv) const {
  return m_tables->levelAttributes.Find(ResBinUtil::Make64Key(static_cast<uint32_t>(pos), equipLv));
}

const ItemComposeConfig* ItemConfigMgr::GetItemComposCfg(uint32_t itemId) const {
  return m_tables->compositions.Find(itemId);
}

const FashionUpQualityConfig* ItemConfigMgr::GetFashionUpQualityConfig(uint32_t fashionId, uint32_t fashionStar) const {
  return m_tables->fashionStars.Find(ResBinUtil::Make64Key(fashionId, fashionStar));
}

const WeaponConfig* ItemConfigMgr::GetWeaponConfig(WeaponType weaponType) const {
  return m_tables->weapons.TryGetValue(static_cast<uint32_t>(weaponType));
}

const EquipStarLvSuitConfig* ItemConfigMgr::GetEquipStarLvSuitConfig(uint32_t starLv) const {
  return m_tables->starSuits.TryGetValue(starLv);
}

const FashionConfig* ItemConfigMgr::GetFashionConfig(uint32_t fashionId) const {
  return m_tables->fashions.TryGetValue(fashionId);
}

const FashionYuanfenConfig* ItemConfigMgr::GetFashionYuanfenConfig(uint32_t id, uint8_t level) const {
  return m_tables->bonds.TryGetValue(id, level);
}

const FashionRangeConfig* ItemConfigMgr::GetFashionRangeCfg(uint32_t fashionId) const {
  return m_tables->fashionFrames.TryGetValue(fashionId);
}

const CurrencyTypeConfig* ItemConfigMgr::GetCurrencyTypeCfg(CurrencyType type) const {
  return m_tables->currencies.TryGetValue(static_cast<uint32_t>(type));
}

const ZhaoShiAttrConfig* ItemConfigMgr::GetZhaoShiAttrConfig(int32_t zhaoShiId) const {
  return m_tables->zhaoShiAttributes.TryGetValue(zhaoShiId);
}

const ResDictionary<uint32_t, EquipConfig>& ItemConfigMgr::GetDicEquiCfg() const { return m_tables->equipment; }

const ResDictionary<uint32_t, StoneConfig>& ItemConfigMgr::GetStoneConfigDict() const { return m_tables->stones; }

const ResDictionary<uint32_t, FashionConfig>& ItemConfigMgr::GetDicFashionCfg() const { return m_tables->fashions; }

const ResDictionary<uint64_t, EquipUpStarLvConfig>& ItemConfigMgr::GetDictEquipStarLvConfig() const {
  return m_tables->equipStars;
}

const ResDictionary<uint32_t, EquipStarLvSuitConfig>& ItemConfigMgr::GetDictEquipStarLvSuitConfig() const {
  return m_tables->starSuits;
}

std::vector<const GoodsConfig*> ItemConfigMgr::GetAllGoosdCfg() const {
  std::vector<const GoodsConfig*> all;
  for (const GoodsConfig& goods : m_tables->goods.Data()) all.push_back(&goods);
  return all;
}

uint32_t ItemConfigMgr::GetItemIdByCurrencyType(CurrencyType type) const {
  const CurrencyTypeConfig* currency = GetCurrencyTypeCfg(type);
  return currency ? currency->ItemId : 0;
}

uint32_t ItemConfigMgr::GetItemIdByBootyItemType(BootyItemType type) const {
  for (const CurrencyTypeConfig& currency : m_tables->currencies.Data()) {
    if (currency.BootyType == type) return currency.ItemId;
  }
  return 0;
}

uint32_t ItemConfigMgr::GetFashionItemID(uint32_t fashionId) const {
  for (const GoodsConfig& goods : m_tables->goods.Data()) {
    if (goods.ActiveFashionID == fashionId) return goods.ItemID;
  }
  return 0;
}

std::vector<uint32_t> ItemConfigMgr::GetContainFashionYuanFenList(uint32_t fashionId) const {
  std::vector<uint32_t> bondIds;
  for (const FashionYuanfenConfig& bond : m_tables->bonds.RawList()) {
    const bool demandsIt = std::any_of(bond.UpNeedDemand.begin(), bond.UpNeedDemand.end(),
                                       [=](const auto& demand) { return demand.FashionID == fashionId; });
    if (demandsIt && !Contains(bondIds, bond.YuanfenID)) bondIds.push_back(bond.YuanfenID);
  }
  return bondIds;
}

std::optional<std::vector<uint32_t>> ItemConfigMgr::GetYuanFenIDList() const {
  const PlayerData* player = DataCenterSys::Instance().CurPlayerData();
  if (!player) return std::nullopt;

  std::vector<uint32_t> bondIds;
  std::vector<uint32_t> seenIds;
  for (const FashionYuanfenConfig& row : m_tables->bonds.Data()) {
    const uint32_t bondId = row.YuanfenID;
    if (Contains(seenIds, bondId)) continue;
    seenIds.push_back(bondId);

    const uint8_t level = player->FashionData().GetFashionYuanFenLv(bondId);
    const FashionYuanfenConfig* current = GetFashionYuanfenConfig(bondId, level);
    const FashionYuanfenConfig* next = GetFashionYuanfenConfig(bondId, level + 1);
    const FashionYuanfenConfig* bond = next ? next : current;
    if (bond && CanWorkOn(*bond, *player)) bondIds.push_back(bondId);
  }
  return bondIds;
}

bool ItemConfigMgr::CheckFashionIsRange(FashionType type) {
  return type >= FashionType::WeaponFrameFashionType && type <= FashionType::RingFrameFashionType;
}

EquipPosDefine ItemConfigMgr::GetEquipRangeFashionType(FashionType type) {
  constexpr int kFrameTypeOffset = 100;
  if (!CheckFashionIsRange(type)) return EquipPosDefine::EquipNone;
  return static_cast<EquipPosDefine>(static_cast<int>(type) - kFrameTypeOffset);
}

bool ItemConfigMgr::CheckFashionTypeIsWeapon(FashionType type) {
  return type >= FashionType::WeaponFashionSwordType && type <= FashionType::WeaponFashionFlyCutterType;
}

}  // namespace TzGame
