// A role's bag and its six wear slots, with the counts, lists and checks that item windows and red points ask for.
#pragma once

#include <array>
#include <span>
#include <unordered_map>
#include <unordered_set>

#include "GameLogic/role/GoodsInfo.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/StoneType.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSBagData;
struct CSEquipData;
}  // namespace net

namespace ResDef {
struct StoneConfig;
}

namespace TzGame {

enum class EquipPageTapType { All, Equip, Material, Consumable, Max };
enum class ComposeType { None, StoneCompose, DanYaoCompose, HorseSkillCompose };

class PlayerEquipData {
  using EquipPosDefine = ResDef::EquipPosDefine;

 public:
  enum class Owner { CurrentRole, ViewedRole };
  enum class HorseSkillItems { All, Compoundable };

  static constexpr int kBagCapacity = 1024;

  PlayerEquipData();

  // Replaces the whole worn set.
  void UpdateEquipData(const net::CSEquipData& equipData, Owner owner);
  // Applies changes: an entry with a count of 0 leaves the bag, and entries that are not named stay.
  void UpdateBagItemData(const net::CSBagData& bagData);

  // The slot's own record, which is an empty item while nothing is worn there; null for an unknown position.
  GoodsInfoPtr GetEquippedEquipDataByPos(EquipPosDefine position) const;
  GoodsInfoPtr GetBagItemByGID(uint32_t itemGid) const;
  // Looks into the bag first, and then into the slots.
  GoodsInfoPtr GetItemDataByGID(uint32_t itemGid) const;
  // The stacks of these goods; null when there is none.
  const GoodsList* GetBagItemByItemID(uint32_t itemId) const;
  // The first piece in the bag that fits the position.
  GoodsInfoPtr GetEquipItemDataByPos(EquipPosDefine position) const;
  bool CheckHasSameEquipEquippedByPos(EquipPosDefine position) const;

  static net::ItemType GetItemTypeByItemId(uint32_t itemId);
  // Goods by amount; equipment by piece, the worn ones included.
  uint32_t GetItemNum(uint32_t itemId) const;
  int GetItemCountByItemId(uint32_t itemId) const;
  uint32_t GetEquipNum(uint32_t equipId) const;
  int GetAllBagItemCnt() const { return static_cast<int>(m_bag.size()); }
  bool CheckBagIsFull() const { return GetAllBagItemCnt() >= kBagCapacity; }
  uint32_t GetEquippedCount() const;

  // New lists in the bag's order; GoodsSorting.h has the orders of the windows.
  GoodsList GetAllBagItemDatas() const;
  GoodsList GetItemListByType(net::ItemType type) const;
  // The bag's pieces, then the worn ones.
  GoodsList GetAllEquipDatas() const;
  GoodsList GetEquippedData() const;
  GoodsList GetItemListByTapType(EquipPageTapType tab) const;
  GoodsList GetInfosByFuncType(ResDef::GoodsFuncType funcType) const;
  GoodsList GetAllStoneInfos() const;
  GoodsList GetAllHorseSkillItemInfos(HorseSkillItems which) const;
  // The stones of that type which the role holds.
  std::vector<const ResDef::StoneConfig*> GetStoneConfigsByStoneType(ResDef::StoneType stoneType) const;

  // These ask the server; a mark goes when its bag update says so.
  void RemoveNewEquipItemGid(uint32_t itemGid) const;
  void RemoveAllNewEquipItemGid() const;
  bool IsMarkedNew(uint32_t itemGid) const { return m_newEquipGids.contains(itemGid); }

  void SetIsClickEquipBtn(int value) { m_isClickEquipBtn = value; }
  int GetIsClickEquipBtn() const { return m_isClickEquipBtn; }
  bool CheckEquipBtnIsNew() const { return m_isClickEquipBtn > 0; }
  bool IsUnLockGameMainUIEquip() const { return m_isUnLockGameMainUIEquip; }
  uint32_t EquipFight() const { return m_equipFight; }

  // QiHun gained today, and the most that decomposing may give at the current role's level.
  uint32_t GetDailyQiHunNum() const { return m_dailyQiHunNum; }
  static uint32_t GetDailyDecomposeQiHun();

  // Turns the attack speed into a step relative to the worn weapon's own speed; leaves other attributes alone.
  void SetAttackStepVal(int attrId, float& value) const;

  // What the role could do with what it owns (PlayerEquipChecks.cpp).
  bool CheckCanEquip() const;
  bool CheckCanEquipByPos(EquipPosDefine position) const;
  bool CheckCanStronger() const;
  static bool CheckCanLevelUpByData(const GoodsInfo* piece);
  static bool CheckCanReforgeByData(const GoodsInfo* piece);
  static bool CheckCanInlayByData(const GoodsInfo* piece);
  // Counts stacks, not amounts.
  bool CheckCanCompoundByData(const GoodsInfo* goods) const;
  bool CheckCanCombound() const;
  bool CheckCanCompoundByType(ComposeType type) const {
    return type == ComposeType::StoneCompose && CheckCanCombound();
  }
  // Level 0 stands for the piece's own.
  static float GetFightByGoodsInfo(const GoodsInfo* piece, uint32_t level);
  // The piece beats the worn one, and no other that the role may wear beats it.
  bool CheckCanChangeEquippingEquip(const GoodsInfo* piece) const;

  // The worn set (PlayerEquipSet.cpp).
  uint32_t GetEquippedMinPinJie() const;
  ResDef::ColorQuality GetEquippedMinQuality() const;
  uint32_t GetEquippedSuitNum(const GoodsInfo* piece) const;
  GoodsInfoPtr GetMinStarLvInfo() const;
  bool CheckEquipWakeUp() const;
  uint32_t GetEquipSuitStarLv() const;
  // Whether the piece's rise from `oldStarLv` has carried the set over a wake-up point.
  bool CheckCanWakeUp(uint32_t oldStarLv, uint32_t itemGid) const;
  // The stars that one wake-up stage has.
  static uint32_t EquipMaxUpStarNum(const GoodsInfo* piece);
  static uint32_t EquipMaxUpStarNum(int wakeUpLv, EquipPosDefine position);

 private:
  static constexpr size_t kSlotCount = static_cast<size_t>(EquipPosDefine::EquipRing) + 1;

  // Without the spare record at EquipNone.
  std::span<const GoodsInfoPtr> WearSlots() const { return std::span(m_slots).subspan(1); }
  const GoodsInfo& Weapon() const { return *WearSlots().front(); }

  GoodsInfoPtr AddBagItem(const net::CSItemData& item);
  void RemoveBagItem(const GoodsInfoPtr& entry);
  void CheckGoodsItemIsNew(const GoodsInfo& piece);
  GoodsList GetGoodDatasByTapType(EquipPageTapType tab) const;
  template <class Keeps>
  GoodsList BagItemsWhere(net::ItemType type, Keeps keeps) const;

  std::array<GoodsInfoPtr, kSlotCount> m_slots;
  OrderedMap<uint32_t, GoodsInfoPtr> m_bag;  // by GID; worn pieces are not in it
  std::unordered_map<uint32_t, GoodsList> m_stacksByItemId;
  std::unordered_set<uint32_t> m_newEquipGids;
  bool m_isUnLockGameMainUIEquip = false;
  uint32_t m_equipFight = 0;
  uint32_t m_dailyQiHunNum = 0;
  int m_isClickEquipBtn = -1;
};

}  // namespace TzGame
