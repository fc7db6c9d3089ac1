/*
 * Keeps a role's items in step with server messages and answers questions about them. Bag messages
 * add, refresh or drop records in m_bag, and goods are also indexed by item id in
 * m_stacksByItemId, so the two containers must change together through AddBagItem and
 * RemoveBagItem. Worn pieces live apart in m_slots, whose records are refilled and not replaced.
 * Counts and lists are worked out from these containers on request, and the lists share their
 * records with them. Marks for new equipment follow the flags in the records; asking to clear one
 * sends a request and leaves m_newEquipGids as it is.
 */
#include "GameLogic/role/PlayerEquipData.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/companion/horse/HorseCfgMgr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/mainui/home/GameMainButton.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/StoneConfig.h"
#include "GameProto/ResDef/StoneType.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/ResDef/WeaponType.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSEquipData.h"
#include "GameProto/net/CSItemData.h"
#include "GameProto/net/ItemType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::ItemType;

bool IsShownOnTab(const ResDef::GoodsConfig& goods, EquipPageTapType tab) {
  using enum ResDef::GoodsTypeDefine;
  const auto kind = static_cast<ResDef::GoodsTypeDefine>(goods.ItemType);
  if (tab == EquipPageTapType::Material) return kind == GOODS_TYPE_RES;
  if (tab == EquipPageTapType::Consumable) return kind == GOODS_TYPE_CONSUMABLE || kind == GOODS_TYPE_FRAGMENT;
  // Reached for the All tab, which takes goods of every kind but the for-show ones.
  return kind != GOODS_TYPE_FOR_SHOW;
}

}  // namespace

// Filters by type before calling `keeps`, so a predicate sees only records of the wanted type. The
// list holds shared pointers, so changing a record through it changes the bag's own.
template <class Keeps>
GoodsList PlayerEquipData::BagItemsWhere(ItemType type, Keeps keeps) const {
  GoodsList list;
  for (const auto& [gid, entry] : m_bag) {
    if (entry->ItemType() == type && keeps(*entry)) list.push_back(entry);
  }
  return list;
}

// Fills the spare record at index 0 too. No slot is null from here on, and the loops over
// WearSlots() and Weapon() rely on that when they dereference without a check.
PlayerEquipData::PlayerEquipData() {
  for (GoodsInfoPtr& slot : m_slots) {
    slot = std::make_shared<GoodsInfo>();
    slot->ClearData();
  }
}

void PlayerEquipData::UpdateEquipData(const net::CSEquipData& equipData, Owner owner) {
  // The message names worn pieces only, so emptying the slots first is what makes a piece that was
  // taken off disappear. Records are cleared in place, so a pointer handed out earlier goes on
  // showing its slot.
  for (const GoodsInfoPtr& slot : WearSlots()) slot->ClearData();
  for (const net::CSItemData& item : equipData.EquipList) {
    const ItemConfigData* config = ItemConfigDataMgr::Instance().GetItemConfig(item.ItemID);
    // A piece without an equipment row has no known position; it is passed over and its slot stays
    // empty.
    if (config == nullptr || config->EquipCfg() == nullptr) continue;
    const auto position = static_cast<size_t>(config->EquipCfg()->Type);
    // Index 0 is the spare record for EquipNone and must stay empty; the upper bound guards the
    // array against a position beyond the ring.
    if (position > 0 && position < kSlotCount) m_slots[position]->UpdateData(item);
  }

  // The main screen's button and the weapon fashion belong to the player in the game, so data of a
  // viewed role must not touch them. The two numbers at the end are taken for either owner.
  if (owner == Owner::CurrentRole) {
    m_isUnLockGameMainUIEquip = equipData.IsOpen != 0;
    if (m_isUnLockGameMainUIEquip) IEquipUI::UnLockGameMainUIBtn(GameMainButton::BtnRole);
    if (const PlayerData* role = CurrentRole()) {
      // A weapon fashion type of 0 is passed while the weapon slot is empty. The slots must
      // already be filled at this point.
      role->FashionData().UpdateCurWearWeaponFashionType(GoodsInfo::IsNull(&Weapon()) ? 0 : Weapon().ItemID());
    }
  }
  m_equipFight = equipData.FightVal;
  m_dailyQiHunNum = equipData.DailyQiHunNum;
}

void PlayerEquipData::UpdateBagItemData(const net::CSBagData& bagData) {
  for (const net::CSItemData& item : bagData.ItemData) {
    // This is a copy of the pointer, so the record outlives its removal from the bag below.
    GoodsInfoPtr entry = GetBagItemByGID(item.ItemGID);
    // Refreshing in place is right only while the item id stays the same, because m_stacksByItemId
    // is keyed by it. If GID 7 changes from item 100 to item 200, the old record leaves the list
    // of 100 and a new one joins the list of 200.
    if (entry != nullptr && item.StackCnt != 0 && entry->ItemID() == item.ItemID) {
      entry->UpdateData(item);
    } else {
      if (entry != nullptr) RemoveBagItem(entry);
      if (item.StackCnt != 0) entry = AddBagItem(item);
    }
    if (entry != nullptr && entry->ItemType() == ItemType::ITEM_EQUIP) CheckGoodsItemIsNew(*entry);
  }
}

// Returns null, and leaves both containers unchanged, when the item has no configuration. The
// default empty configuration counts as none. The caller must have removed an older record with
// this GID first, or its pointer would remain in the index.
GoodsInfoPtr PlayerEquipData::AddBagItem(const net::CSItemData& item) {
  ItemConfigDataMgr& configs = ItemConfigDataMgr::Instance();
  const ItemConfigData* config = configs.GetItemConfig(item.ItemID);
  if (config == nullptr || config == configs.DefaultEmptyCfgData()) {
    DLogger::EditorFatal("找不到ID为{0}的道具配置", item.ItemID);
    return nullptr;
  }

  auto entry = std::make_shared<GoodsInfo>();
  entry->UpdateData(item);
  m_bag.Set(item.ItemGID, entry);
  // Only goods are indexed by item id. Equipment is counted by walking the bag, so
  // GetBagItemByItemID finds nothing for it.
  if (entry->ItemType() == ItemType::ITEM_GOODS) m_stacksByItemId[item.ItemID].push_back(entry);
  return entry;
}

// `entry` must be the caller's own pointer and not a reference into m_bag or a stack list, since
// it is still read after the bag has let go of it.
void PlayerEquipData::RemoveBagItem(const GoodsInfoPtr& entry) {
  m_bag.Remove(entry->ItemGID());
  const auto stacks = m_stacksByItemId.find(entry->ItemID());
  // Equipment ends here, as it was never indexed.
  if (stacks == m_stacksByItemId.end()) return;
  std::erase(stacks->second, entry);
  // An empty list is dropped so that a null result of GetBagItemByItemID keeps meaning that there
  // are no stacks.
  if (stacks->second.empty()) m_stacksByItemId.erase(stacks);
}

void PlayerEquipData::CheckGoodsItemIsNew(const GoodsInfo& piece) {
  if (piece.IsNewGoods()) {
    m_newEquipGids.insert(piece.ItemGID());
  } else {
    m_newEquipGids.erase(piece.ItemGID());
  }
}

// A negative position turns into a huge index in the cast and so fails the same bound check.
// EquipNone yields the spare record, not null.
GoodsInfoPtr PlayerEquipData::GetEquippedEquipDataByPos(EquipPosDefine position) const {
  const auto index = static_cast<size_t>(position);
  return index < kSlotCount ? m_slots[index] : nullptr;
}

GoodsInfoPtr PlayerEquipData::GetBagItemByGID(uint32_t itemGid) const {
  const GoodsInfoPtr* entry = m_bag.Find(itemGid);
  return entry != nullptr ? *entry : nullptr;
}

GoodsInfoPtr PlayerEquipData::GetItemDataByGID(uint32_t itemGid) const {
  if (GoodsInfoPtr entry = GetBagItemByGID(itemGid)) return entry;
  for (const GoodsInfoPtr& slot : WearSlots()) {
    // Empty slots are passed over before GIDs are compared, so their cleared records are not taken
    // for a match.
    if (!GoodsInfo::IsNull(slot.get()) && slot->ItemGID() == itemGid) return slot;
  }
  return nullptr;
}

const GoodsList* PlayerEquipData::GetBagItemByItemID(uint32_t itemId) const { return FindIn(m_stacksByItemId, itemId); }

GoodsInfoPtr PlayerEquipData::GetEquipItemDataByPos(EquipPosDefine position) const {
  for (const auto& [gid, entry] : m_bag) {
    const bool isPiece = entry->ItemType() == ItemType::ITEM_EQUIP && entry->EquipCfg() != nullptr;
    if (isPiece && entry->EquipPos() == position) return entry;
  }
  return nullptr;
}

bool PlayerEquipData::CheckHasSameEquipEquippedByPos(EquipPosDefine position) const {
  return !GoodsInfo::IsNull(GetEquippedEquipDataByPos(position).get());
}

// An id without an equipment row counts as goods, even if no table knows it; GetItemNum then finds
// no stacks and gives 0.
ItemType PlayerEquipData::GetItemTypeByItemId(uint32_t itemId) {
  return ItemConfigMgr::Instance().GetEquipCfg(itemId) != nullptr ? ItemType::ITEM_EQUIP : ItemType::ITEM_GOODS;
}

uint32_t PlayerEquipData::GetItemNum(uint32_t itemId) const {
  if (GetItemTypeByItemId(itemId) == ItemType::ITEM_EQUIP) return GetEquipNum(itemId);
  return static_cast<uint32_t>(GetItemCountByItemId(itemId));
}

// Adds up amounts across stacks: two stacks of 99 and 20 give 119, not 2.
int PlayerEquipData::GetItemCountByItemId(uint32_t itemId) const {
  const GoodsList* stacks = GetBagItemByItemID(itemId);
  if (stacks == nullptr) return 0;
  uint32_t amount = 0;
  for (const GoodsInfoPtr& stack : *stacks) amount += stack->ItemNum();
  return static_cast<int>(amount);
}

// Each matching record adds 1. A worn piece is not in the bag, so the two loops do not count it
// twice.
uint32_t PlayerEquipData::GetEquipNum(uint32_t equipId) const {
  uint32_t pieces = 0;
  for (const auto& [gid, entry] : m_bag) pieces += entry->ItemID() == equipId;
  for (const GoodsInfoPtr& slot : WearSlots()) pieces += slot->ItemID() == equipId;
  return pieces;
}

// A GID other than 0 is what marks a slot as worn.
uint32_t PlayerEquipData::GetEquippedCount() const {
  uint32_t pieces = 0;
  for (const GoodsInfoPtr& slot : WearSlots()) pieces += slot->ItemGID() != 0;
  return pieces;
}

GoodsList PlayerEquipData::GetAllBagItemDatas() const {
  GoodsList list;
  list.reserve(m_bag.size());
  for (const auto& [gid, entry] : m_bag) list.push_back(entry);
  return list;
}

GoodsList PlayerEquipData::GetItemListByType(ItemType type) const {
  return BagItemsWhere(type, [](const GoodsInfo&) { return true; });
}

GoodsList PlayerEquipData::GetAllEquipDatas() const {
  GoodsList list = GetItemListByType(ItemType::ITEM_EQUIP);
  for (const GoodsInfoPtr& slot : WearSlots()) {
    if (slot->ItemGID() != 0) list.push_back(slot);
  }
  return list;
}

GoodsList PlayerEquipData::GetEquippedData() const {
  GoodsList list;
  for (const GoodsInfoPtr& slot : m_slots) {
    if (slot->EquipPos() != EquipPosDefine::EquipNone) list.push_back(slot);
  }
  return list;
}

GoodsList PlayerEquipData::GetItemListByTapType(EquipPageTapType tab) const {
  switch (tab) {
    case EquipPageTapType::Equip: return GetItemListByType(ItemType::ITEM_EQUIP);
    case EquipPageTapType::All:
    case EquipPageTapType::Material:
    case EquipPageTapType::Consumable: return GetGoodDatasByTapType(tab);
    // A value such as Max gets the unfiltered bag, including for-show goods and goods without a
    // configuration, which the tabs above leave out.
    default: return GetAllBagItemDatas();
  }
}

// Only the All tab puts equipment in front of the goods. Goods without a configuration are left
// out, since their kind cannot be told.
GoodsList PlayerEquipData::GetGoodDatasByTapType(EquipPageTapType tab) const {
  GoodsList list = tab == EquipPageTapType::All ? GetItemListByType(ItemType::ITEM_EQUIP) : GoodsList();
  const GoodsList goods = BagItemsWhere(ItemType::ITEM_GOODS, [tab](const GoodsInfo& entry) {
    return entry.GoodsCfg() != nullptr && IsShownOnTab(*entry.GoodsCfg(), tab);
  });
  list.insert(list.end(), goods.begin(), goods.end());
  return list;
}

GoodsList PlayerEquipData::GetInfosByFuncType(ResDef::GoodsFuncType funcType) const {
  return BagItemsWhere(ItemType::ITEM_GOODS, [funcType](const GoodsInfo& entry) {
    return entry.GoodsCfg() != nullptr && entry.GoodsCfg()->Func.FuncValue == static_cast<int>(funcType);
  });
}

GoodsList PlayerEquipData::GetAllStoneInfos() const {
  GoodsList list;
  for (const GoodsInfoPtr& entry : GetItemListByType(ItemType::ITEM_GOODS)) {
    if (GoodsInfo::IsStone(*entry)) list.push_back(entry);
    if (GoodsInfo::IsLongHunStone(*entry)) list.push_back(entry);
  }
  return list;
}

GoodsList PlayerEquipData::GetAllHorseSkillItemInfos(HorseSkillItems which) const {
  return BagItemsWhere(ItemType::ITEM_GOODS, [which](const GoodsInfo& entry) {
    return which == HorseSkillItems::All ? HorseCfgMgr::IsHorseSkillItem(entry.ItemID())
                                         : HorseCfgMgr::IsCanCompoundSkillItem(entry.ItemID());
  });
}

// The result follows the table's order and points at its rows, so one stone type gives one entry
// however many stacks are held.
std::vector<const ResDef::StoneConfig*> PlayerEquipData::GetStoneConfigsByStoneType(ResDef::StoneType stoneType) const {
  std::vector<const ResDef::StoneConfig*> held;
  for (const ResDef::StoneConfig& stone : Table<ResDef::StoneConfig>()) {
    if (stone.Type == static_cast<int>(stoneType) && GetItemNum(stone.ItemID) != 0) held.push_back(&stone);
  }
  return held;
}

// Sends nothing for a piece that is not marked. The mark stays until a bag update clears it, so a
// second call before then sends a second request.
void PlayerEquipData::RemoveNewEquipItemGid(uint32_t itemGid) const {
  if (IsMarkedNew(itemGid)) EquipNetMgr::Instance().ReqReadEquipItem(itemGid);
}

void PlayerEquipData::RemoveAllNewEquipItemGid() const {
  if (!m_newEquipGids.empty()) EquipNetMgr::Instance().ReqReadAllEquipItem();
}

uint32_t PlayerEquipData::GetDailyDecomposeQiHun() {
  const PlayerData* role = CurrentRole();
  if (role == nullptr) return 0;
  // The safe lookup falls back to a lower level's row, so a level beyond the table still has a
  // limit.
  const ResDef::PlayerExpConfig* row = PlayerExpConfigMgr::Instance().GetPlayerExpConfigSafely(role->Level());
  return row != nullptr ? row->DailyMaxHunQi : 0;
}

// `value` is both input and result. With a weapon speed of 2, a value of 3 becomes (3 - 2) / 2 =
// 0.5. Without a weapon, its row or a speed to divide by, it stays as it came.
void PlayerEquipData::SetAttackStepVal(int attrId, float& value) const {
  if (attrId != IntParam(ResDef::FuncIdDef::AttackStepID)) return;
  const ResDef::EquipConfig* piece = Weapon().EquipCfg();
  if (piece == nullptr) return;
  const ResDef::WeaponConfig* weapon =
      ItemConfigMgr::Instance().GetWeaponConfig(static_cast<ResDef::WeaponType>(piece->WeaponType));
  if (weapon != nullptr && weapon->AttackSpeed != 0) value = (value - weapon->AttackSpeed) / weapon->AttackSpeed;
}

}  // namespace TzGame
