/*
 * Turns item data from several sources into one record and answers questions about it. Each fill
 * first looks up the config by item id and then settles the item type; the static tests and the
 * config getters build on these two values. A reward is first translated from its kind and id to
 * an item id, and the overloads for awards and booty rows go through that same fill. Only the fill
 * from a server record reads equipment details, and it ends by working out the star stage.
 */
#include "GameLogic/role/GoodsInfo.h"

#include "GameBase/services/DCrashTrace.h"
#include "GameLogic/app/QorMath.h"
#include "GameLogic/companion/spirit/SpiritConfigMgr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipPrefixParamConfig.h"
#include "GameProto/ResDef/EquipReforgeConfig.h"
#include "GameProto/ResDef/EquipSuitConfig.h"
#include "GameProto/ResDef/EquipUpLevelConfig.h"
#include "GameProto/ResDef/FaBaoSpiritConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/LingZhuTypeConfig.h"
#include "GameProto/ResDef/QiHunConfig.h"
#include "GameProto/ResDef/QiYuanConfig.h"
#include "GameProto/ResDef/SpiritSkillLvUpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSBootyAwardItem.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::BootyItemType;
using ResDef::EquipPosDefine;

// Some kinds of reward name a row of their own table, which in turn names the item. Others pass the item itself.
uint32_t ItemIdOfReward(BootyItemType bootyType, uint32_t id, int param) {
  // A missing row yields the id itself, so the reward is then looked up as if it named an item
  // directly.
  const auto itemOf = [id](const auto* row, auto field) -> uint32_t { return row != nullptr ? row->*field : id; };
  switch (bootyType) {
    case BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP:
      return itemOf(ItemConfigMgr::Instance().GetEquipBootyCfg(id), &ResDef::EquipBootyConfig::EquipID);
    case BootyItemType::BOOTY_ITEM_TYPE_QIYUAN:
      return itemOf(Table<ResDef::QiYuanConfig>().Find(id), &ResDef::QiYuanConfig::QiYuanItemID);
    case BootyItemType::BOOTY_ITEM_TYPE_QIHUN:
      return itemOf(Table<ResDef::QiHunConfig>().Find(id), &ResDef::QiHunConfig::QiHunItemID);
    case BootyItemType::BOOTY_ITEM_TYPE_SPIRIT_SKILL:
      return itemOf(SpiritConfigMgr::GetSpiritSkillLvUpConfig(id), &ResDef::SpiritSkillLvUpConfig::NeedItemID);
    case BootyItemType::BOOTY_ITEM_TYPE_FABAO_SPIRIT:
      return itemOf(FaBaoConfigMgr::Instance().GetFaBaoHunLingConfig(id), &ResDef::FaBaoSpiritConfig::ItemID);
    case BootyItemType::BOOTY_ITEM_TYPE_LINGZHU:
      return itemOf(LingQiConfigMgr::Instance().GetLingZhuTypeConfig(id, param), &ResDef::LingZhuTypeConfig::ItemID);
    default: return id;
  }
}

}  // namespace

void GoodsInfo::UpdateData(const net::CSItemData& item) {
  m_configData = ItemConfigDataMgr::Instance().GetItemConfig(item.ItemID);
  m_itemGID = item.ItemGID;
  m_num = item.StackCnt;
  m_itemType = static_cast<net::ItemType>(item.ItemType);
  const bool isEquip = m_itemType == net::ItemType::ITEM_EQUIP;
  // The config overrules the sent type when the two disagree on whether this is equipment. A
  // record sent as goods whose config has an equipment row takes the config's type. Without a
  // config the sent type stands.
  if (m_configData != nullptr && isEquip != (m_configData->EquipCfg() != nullptr))
    m_itemType = m_configData->ItemType();
  // This tests the corrected type, so it has to come after the check above.
  if (m_itemType == net::ItemType::ITEM_EQUIP) UpdateEquipDetail(item.Detail.EquipDetail);
}

void GoodsInfo::UpdateEquipDetail(const net::CSEquipDetail& detail) {
  // For a server record the level comes from the equipment detail, so other kinds of item keep the
  // level they had.
  m_level = detail.Level;
  m_stoneCnt = detail.StoneCnt();
  m_equipHoleStone = detail.EquipHoleStone;
  m_equipQuality = detail.Quality;
  m_equipPrefix = detail.Prefix;
  m_reforgeUseQiHun = detail.ReforgeUseQiHun;
  m_equipLockState = detail.IsLock != 0;
  m_extraAttrData = detail.ExtraAttrData;
  m_hasXiLianResult = detail.HaveXiLianTmpData != 0;
  // The pending attributes are copied only when the server says there are some; otherwise the
  // previous ones are kept.
  if (m_hasXiLianResult) m_extraXiLianAttrData = detail.XiLianTmpExtraAttrData;
  m_isNewGoods = detail.IsNew != 0;
  m_equipStarLv = detail.StarLv;
  m_equipWishVal = detail.WishVal;
  // This comes last because the stage is worked out from the star level stored just above and from
  // the equipment position, which needs the config that the caller has already set.
  UpdateUpStarAttr();
}

void GoodsInfo::UpdateData(uint32_t itemId, uint32_t level, uint32_t count) {
  m_configData = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  m_num = count;
  m_level = level;
  // An id without a config is treated as goods and reported. The record keeps its count and level,
  // but IsNull holds for it.
  m_itemType = m_configData != nullptr ? m_configData->ItemType() : net::ItemType::ITEM_GOODS;
  if (m_configData == nullptr) {
    DCrashTrace::ReportException("invalid item exception", Format("id {0} 配置不存在", itemId), CallStack().ToString());
  }
}

void GoodsInfo::UpdateData(BootyItemType bootyType, uint32_t id, uint32_t count, int param) {
  uint32_t itemId = ItemIdOfReward(bootyType, id, param);
  // A 0 reaches this point when the reward has id 0 and no row replaced it, or when its row names
  // item 0. The kind alone then decides the item.
  if (itemId == 0) itemId = ItemConfigMgr::Instance().GetItemIdByBootyItemType(bootyType);
  m_configData = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  m_num = count;
  // Here the type follows the kind of reward and not the config, unlike in the fill from an item
  // id.
  m_itemType =
      bootyType == BootyItemType::BOOTY_ITEM_TYPE_EQUIP ? net::ItemType::ITEM_EQUIP : net::ItemType::ITEM_GOODS;
}

void GoodsInfo::UpdateData(const net::CSBootyAwardItem& award) {
  // Only the first parameter is passed on, and BOOTY_ITEM_TYPE_LINGZHU is the one kind whose
  // lookup uses it.
  UpdateData(static_cast<BootyItemType>(award.AwardItemType), award.AwardItemID, award.AwardItemCnt,
             award.AwardItemParam[0]);
}

void GoodsInfo::UpdateData(const ResDef::BootyConfig& booty) {
  UpdateData(static_cast<BootyItemType>(booty.ItemType), booty.ItemID, booty.ItemCnt, booty.ItemParam[0]);
  // The shared fill leaves the quality alone, so the booty row's own quality is set after it.
  m_equipQuality = booty.BootyQuality;
}

void GoodsInfo::ClearData() {
  // A cleared record points to the shared empty config instead of null, which is why IsNull has to
  // test for both.
  m_configData = ItemConfigDataMgr::Instance().DefaultEmptyCfgData();
  m_itemType = net::ItemType::ITEM_ALL;
  m_itemGID = 0;
  m_isNewGoods = false;
  m_equipQuality = {};
  m_equipPrefix = 0;
  m_stoneCnt = 0;
  m_reforgeUseQiHun = 0;
  m_equipStarLv = 0;
  m_equipWishVal = 0;
}

// An item that no table knows is none.
bool GoodsInfo::IsNull(const GoodsInfo* info) {
  // Three cases count as none: no record, a record without a config, and a cleared one.
  return info == nullptr || info->m_configData == nullptr ||
         info->m_configData == ItemConfigDataMgr::Instance().DefaultEmptyCfgData();
}

bool GoodsInfo::IsEquip(const GoodsInfo* info) {
  return !IsNull(info) && info->m_itemType == net::ItemType::ITEM_EQUIP;
}

bool GoodsInfo::IsWearing(const GoodsInfo* info) {
  const PlayerData* role = CurrentRole();
  if (!IsEquip(info) || role == nullptr) return false;
  const GoodsInfoPtr worn = role->EquipData().GetEquippedEquipDataByPos(info->EquipPos());
  // Pieces are matched by GID, not by item id, so a second copy of the same sword is not worn. The
  // slot must hold equipment as well: a cleared record has GID 0 and would otherwise match a piece
  // from a reward, whose GID is also 0.
  return IsEquip(worn.get()) && worn->m_itemGID == info->m_itemGID;
}

bool GoodsInfo::IsStone(const GoodsInfo& info) {
  return ItemConfigMgr::Instance().GetStoneCfg(info.ItemID()) != nullptr;
}

bool GoodsInfo::IsLongHunStone(const GoodsInfo& info) {
  return LongHunConfigMgr::Instance().GetLongHunStoneCfg(info.ItemID()) != nullptr;
}

bool GoodsInfo::IsWuXingLingGoods(const GoodsInfo* info) {
  const ResDef::GoodsConfig* goods = info != nullptr ? info->GoodsCfg() : nullptr;
  return goods != nullptr && static_cast<ResDef::GoodsFuncType>(goods->Func.FuncValue) ==
                                 ResDef::GoodsFuncType::GOODS_FUNCTYPE_FIVE_ELEM_TOKEN;
}

bool GoodsInfo::IsWuXingLingStoneChip(const GoodsInfo* info) {
  // The first test succeeds only with a goods row, so the second may use that row without a null
  // check.
  return IsWuXingLingGoods(info) && info->GoodsCfg()->CanCompose == 1;
}

bool GoodsInfo::IsFashionRangeItem(const GoodsInfo* info) {
  const ResDef::GoodsConfig* goods = info != nullptr ? info->GoodsCfg() : nullptr;
  // The key is the costume that the goods activate, not the item id.
  return goods != nullptr && Table<ResDef::FashionRangeConfig>().Find(goods->ActiveFashionID) != nullptr;
}

ResDef::FashionType GoodsInfo::GetEquipRangeFashionType(EquipPosDefine position) {
  // Positions from cloth to ring are shifted by a fixed offset, so both enums must keep the same
  // order over that range. A position outside it, EquipNone included, gets the weapon frame.
  if (position < EquipPosDefine::EquipCloth || position > EquipPosDefine::EquipRing) {
    return ResDef::FashionType::WeaponFrameFashionType;
  }
  return static_cast<ResDef::FashionType>(static_cast<int>(position) + ItemConfigMgr::kFrameTypeOffset);
}

uint32_t GoodsInfo::ItemID() const { return m_configData != nullptr ? m_configData->ItemID() : 0; }

const ResDef::GoodsConfig* GoodsInfo::GoodsCfg() const {
  return m_configData != nullptr ? m_configData->GoodsConfig() : nullptr;
}

const ResDef::EquipConfig* GoodsInfo::EquipCfg() const {
  return m_configData != nullptr ? m_configData->EquipCfg() : nullptr;
}

EquipPosDefine GoodsInfo::EquipPos() const {
  const ResDef::EquipConfig* equip = EquipCfg();
  return equip != nullptr ? static_cast<EquipPosDefine>(equip->Type) : EquipPosDefine::EquipNone;
}

int GoodsInfo::ReforgeReturnQiHun() const {
  const float rate = Param(ResDef::FuncIdDef::EquipReforgeQiHunBackRate);
  // Fractions are dropped: at a rate of 0.5, 7 spent give back 3.
  return QorMath::FloorToInt(rate * static_cast<float>(m_reforgeUseQiHun));
}

// The top level is the last one with a row. If the table ends at 60, a piece at 60 looks for 61,
// finds nothing and is at its maximum.
bool GoodsInfo::IsMaxEquipLv() const { return ItemConfigMgr::Instance().GetEquipUpLevelCfg(m_level + 1) == nullptr; }

const ResDef::EquipPrefixParamConfig* GoodsInfo::GetEquipPrefixParamConfig() const {
  return ItemConfigMgr::Instance().GetEquipPrefixParamCfg(m_equipQuality, m_equipPrefix);
}

const ResDef::EquipUpLevelConfig* GoodsInfo::GetEquipUpLevelConfig() const {
  return ItemConfigMgr::Instance().GetEquipUpLevelCfg(m_level);
}

const ResDef::EquipReforgeConfig* GoodsInfo::GetEquipReforgeConfig() const {
  const ResDef::EquipConfig* equip = EquipCfg();
  // Without an equipment row the lookup runs with grade 0; the suit lookup below does the same
  // with suit 0.
  return ItemConfigMgr::Instance().GetEquipReforgeCfg(equip != nullptr ? equip->PinJie : 0, m_equipQuality,
                                                      m_equipPrefix);
}

const ResDef::EquipSuitConfig* GoodsInfo::GetEquipSuitConfig() const {
  const ResDef::EquipConfig* equip = EquipCfg();
  return ItemConfigMgr::Instance().GetEquipSuitCfg(equip != nullptr ? equip->SuitID : 0);
}

}  // namespace TzGame
