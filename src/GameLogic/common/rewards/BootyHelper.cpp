/*
 * Builds the display record of a reward from a server award, a booty table row, or a bare id with
 * count and kind. Each overload starts a record with NewRecord, lets TakeItem fill in the look of
 * the matching item, and then lets the Take function of the kind write more specific data over it.
 * That order matters: what the later table does not know remains as the item table gave it. The
 * first two overloads resolve ids through ItemIdOf, which turns an id of 0 into the item of a
 * currency.
 */
#include "GameLogic/common/rewards/BootyHelper.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/spirit/SpiritConfigMgr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"
#include "GameLogic/treasure/tianfu/TianFuConfigMgr.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/CardConfig.h"
#include "GameProto/ResDef/FaBaoSpiritConfig.h"
#include "GameProto/ResDef/LingZhuTypeConfig.h"
#include "GameProto/ResDef/LongHunEquipBootyConfig.h"
#include "GameProto/ResDef/LongHunEquipConfig.h"
#include "GameProto/ResDef/PetBaseConfig.h"
#include "GameProto/ResDef/QiHunConfig.h"
#include "GameProto/ResDef/QiYuanConfig.h"
#include "GameProto/ResDef/SpiritSkillLvUpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSBootyAwardItem.h"

namespace TzGame::BootyHelper {
namespace {

using namespace ResDef;
using enum BootyItemType;

constexpr int32_t kPetIsVariation = 1;

// Each Take function writes what its table knows over the record, and leaves it alone when the row is missing.

void SetQuality(BootyBaseShowData& shown, EnumField<ColorQuality, int32_t> quality) {
  // Quality and frame name are set together, so that the frame always matches the quality.
  shown.Quality = quality;
  shown.QualityIconName = UICommonCfg::GetItemQualityImgName(shown.Quality);
}

void SetLook(BootyBaseShowData& shown, const std::string& icon, const std::string& name,
             const std::string& description) {
  shown.Icon = icon;
  shown.ItemName = name;
  shown.Des = description;
}

// Writes the look but not ItemId, so a caller may borrow the look of another item. The result
// tells the overload for bare ids whether to try the cards next.
bool TakeItem(BootyBaseShowData& shown, uint32_t itemId) {
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  if (item == nullptr) return false;
  SetLook(shown, item->IconName(), item->ItemName(), item->Desc());
  SetQuality(shown, item->Quality());
  return true;
}

bool TakeCard(BootyBaseShowData& shown, uint32_t cardId) {
  const CardConfig* card = CardConfigMgr::Instance().GetCardCfgById(cardId);
  if (card == nullptr) return false;
  SetLook(shown, card->CardIcon, card->CardName, card->PeomDesc);
  SetQuality(shown, card->Quality);
  return true;
}

// The award's first parameter is the pet's quality, and a 1 in the second selects the variation
// icon.
void TakePet(BootyBaseShowData& shown, const net::CSBootyAwardItem& award) {
  const PetBaseConfig* pet = Table<PetBaseConfig>().Find(award.AwardItemID);
  if (pet == nullptr) return;
  SetLook(shown, award.AwardItemParam[1] == kPetIsVariation ? pet->VariationIcon : pet->Icon, pet->PetName,
          pet->Description);
  SetQuality(shown, award.AwardItemParam[0]);
}

void TakeSpiritSkill(BootyBaseShowData& shown, uint32_t skillId) {
  const SpiritSkillLvUpConfig* skill = SpiritConfigMgr::GetSpiritSkillLvUpConfig(skillId);
  if (skill == nullptr) return;
  SetLook(shown, skill->SkillIcon, skill->SKillName, skill->SKillDesc);
  SetQuality(shown, skill->SkillQuality);
}

// The server names the piece that it has drawn; a table row leaves that to the booty row.
void TakeLongHunEquip(BootyBaseShowData& shown, uint32_t bootyId, std::optional<int32_t> drawnEquipId = {}) {
  // The booty row must come first, since it sets the ItemId by which the piece is then looked up.
  // With a drawn id of 7 and a row that names 5, the piece is 7, but the quality is still the
  // row's. Without a row, the ItemId already in the record is tried as a piece, and the drawn id
  // is not used.
  if (const LongHunEquipBootyConfig* booty = LongHunConfigMgr::Instance().GetLongHunEquipBootyCfg(bootyId)) {
    shown.ItemId = drawnEquipId.value_or(booty->EquipID);
    SetQuality(shown, booty->EquipQuality);
  }
  if (const LongHunEquipConfig* piece = LongHunConfigMgr::Instance().GetLongHunEquipCfg(shown.ItemId)) {
    SetLook(shown, LongHunInfo::GetLongHunEquipIcon(piece), piece->Name, piece->Description);
  }
}

// Returns the spirit's row, or null when there is none, so that TakeFaBaoSpirit can go on from it
// without a second lookup.
const FaBaoSpiritConfig* TakeFaBaoSpiritItem(BootyBaseShowData& shown, int32_t spiritId) {
  const FaBaoSpiritConfig* spirit = FaBaoConfigMgr::Instance().GetFaBaoHunLingConfig(spiritId);
  if (spirit != nullptr) TakeItem(shown, spirit->ItemID);
  return spirit;
}

// Name and quality come from the spirit's row; icon and description remain those of its item.
void TakeFaBaoSpirit(BootyBaseShowData& shown, int32_t spiritId) {
  const FaBaoSpiritConfig* spirit = TakeFaBaoSpiritItem(shown, spiritId);
  if (spirit == nullptr) return;
  shown.ItemName = spirit->Name;
  SetQuality(shown, spirit->Quality);
}

// A bead is found by type and quality together. Its look and frame come from the bead's item,
// while ItemId keeps the reward's id; param is set only if the bead exists.
void TakeLingZhu(BootyBaseShowData& shown, uint32_t beadType, int32_t quality) {
  const LingZhuTypeConfig* bead = LingQiConfigMgr::Instance().GetLingZhuTypeConfig(beadType, quality);
  if (bead == nullptr) return;
  TakeItem(shown, bead->ItemID);
  shown.param = quality;
}

// Changes the quality alone; the look must already have come from the piece's own item.
void TakeEquipQuality(BootyBaseShowData& shown, uint32_t bootyId) {
  const EquipBootyConfig* booty = ItemConfigMgr::Instance().GetEquipBootyCfg(bootyId);
  if (booty != nullptr) SetQuality(shown, booty->EquipQuality);
}

BootyBaseShowData NewRecord(BootyItemType type, int32_t id, int32_t count) {
  BootyBaseShowData shown;
  shown.type = type;
  shown.ItemId = id;
  shown.Num = count;
  return shown;
}

int32_t IdOrCurrency(int32_t id, BootyItemType type) { return id != 0 ? id : GetItemIdByBootyItemType(type); }

// The item that stands for a reward which names a row of its own table, or a currency.
int32_t ItemIdOf(BootyItemType type, int32_t rewardId) {
  // A QiHun or QiYuan id is a key of its own table, whose row names the item. If that row is
  // missing, the id itself is returned and tried as an item.
  const int32_t id = IdOrCurrency(rewardId, type);
  if (type == BOOTY_ITEM_TYPE_QIHUN) {
    if (const QiHunConfig* qiHun = TianFuConfigMgr::Instance().GetQiHunConfig(id)) return qiHun->QiHunItemID;
  } else if (type == BOOTY_ITEM_TYPE_QIYUAN) {
    if (const QiYuanConfig* qiYuan = TianFuConfigMgr::Instance().GetQiYuanConfig(id)) return qiYuan->QiYuanItemID;
  }
  return id;
}

// For equipment with fixed attributes, the award's id names a booty row and the first parameter
// names the piece, so the piece is taken from there.
int32_t ItemIdOf(const net::CSBootyAwardItem& award) {
  const auto type = static_cast<BootyItemType>(award.AwardItemType);
  return type == BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP ? award.AwardItemParam[0] : ItemIdOf(type, award.AwardItemID);
}

}  // namespace

BootyBaseShowData GetBaseShowData(const net::CSBootyAwardItem& award) {
  BootyBaseShowData shown =
      NewRecord(static_cast<BootyItemType>(award.AwardItemType), ItemIdOf(award), award.AwardItemCnt);
  TakeItem(shown, shown.ItemId);
  // The tables of each kind are keyed by the award's raw id, not by the item id that ItemIdOf
  // resolved into the record.
  switch (const int32_t id = award.AwardItemID; shown.type) {
    case BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP: TakeEquipQuality(shown, id); break;
    case BOOTY_ITEM_TYPE_CARD: TakeCard(shown, id); break;
    case BOOTY_ITEM_TYPE_PET: TakePet(shown, award); break;
    case BOOTY_ITEM_TYPE_SPIRIT_SKILL: TakeSpiritSkill(shown, id); break;
    case BOOTY_ITEM_TYPE_LONGHUN_EQUIP: TakeLongHunEquip(shown, id, award.AwardItemParam[0]); break;
    case BOOTY_ITEM_TYPE_FABAO_SPIRIT: TakeFaBaoSpiritItem(shown, id); break;
    case BOOTY_ITEM_TYPE_LINGZHU: TakeLingZhu(shown, id, award.AwardItemParam[0]); break;
    default: break;
  }
  return shown;
}

BootyBaseShowData GetBaseShowData(const BootyConfig& booty) {
  const auto type = static_cast<BootyItemType>(booty.ItemType);
  // Here ItemID names an equipment booty row, which the overload for bare ids knows how to follow
  // to its piece.
  if (type == BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP) return GetBaseShowData(booty.ItemID, booty.ItemCnt, type);
  BootyBaseShowData shown = NewRecord(type, ItemIdOf(type, booty.ItemID), booty.ItemCnt);
  TakeItem(shown, shown.ItemId);
  switch (type) {
    case BOOTY_ITEM_TYPE_CARD: TakeCard(shown, booty.ItemID); break;
    case BOOTY_ITEM_TYPE_SPIRIT_SKILL: TakeSpiritSkill(shown, booty.ItemID); break;
    case BOOTY_ITEM_TYPE_LONGHUN_EQUIP: TakeLongHunEquip(shown, booty.ItemID); break;
    case BOOTY_ITEM_TYPE_FABAO_SPIRIT: TakeFaBaoSpirit(shown, booty.ItemID); break;
    case BOOTY_ITEM_TYPE_LINGZHU: TakeLingZhu(shown, booty.ItemID, booty.ItemParam[0]); break;
    default: break;
  }
  return shown;
}

BootyBaseShowData GetBaseShowData(uint32_t itemId, int num, BootyItemType type) {
  if (type == BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP) {
    // The id names a booty row, and that row the piece.
    const EquipBootyConfig* booty = ItemConfigMgr::Instance().GetEquipBootyCfg(itemId);
    // Without a booty row the record's ItemId is 0, yet the given id is still tried as an item for
    // the look.
    BootyBaseShowData shown = NewRecord(type, booty ? booty->EquipID : 0, num);
    TakeItem(shown, booty ? booty->EquipID : itemId);
    TakeEquipQuality(shown, itemId);
    return shown;
  }
  BootyBaseShowData shown = NewRecord(type, itemId, num);
  // Items win over cards with the same id. When only a card matches, the record's type changes to
  // card, whatever kind the caller passed. The id is used as it stands: 0 is not replaced by a
  // currency here.
  if (!TakeItem(shown, itemId) && TakeCard(shown, itemId)) shown.type = BOOTY_ITEM_TYPE_CARD;
  if (type == BOOTY_ITEM_TYPE_LONGHUN_EQUIP) TakeLongHunEquip(shown, itemId);
  return shown;
}

uint32_t GetItemIdByBootyItemType(BootyItemType type) {
  return ItemConfigMgr::Instance().GetItemIdByBootyItemType(type);
}

}  // namespace TzGame::BootyHelper
