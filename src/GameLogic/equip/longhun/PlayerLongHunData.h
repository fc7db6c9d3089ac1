// A role's dragon soul: its level, five worn pieces, bag, skills and tasks, and what the role could do with them.
// Pointers into it last until the next push; remember a piece by its gid.
#pragma once

#include <array>
#include <set>
#include <span>
#include <vector>

#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/net/CSLongHunTaskDataEntry.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyLongHunBagData;
struct CSNotifyLongHunData;
struct CSNotifyLongHunEquipData;
struct CSNotifyLongHunEquipSkillData;
struct CSNotifyLongHunSkillData;
struct CSNotifyLongHunTaskData;
}  // namespace net

namespace ResDef {
struct LongHunLvUpConfig;
}

namespace TzGame {

class PlayerLongHunData {
  using Position = ResDef::LongHunEquipPosDefine;

 public:
  static constexpr uint32_t kSlotCount = 5;
  static constexpr uint32_t kMinPinJie = 9;

  void UpdateEquipData(const net::CSNotifyLongHunEquipData& worn);
  // Only a partial list marks pieces as new.
  void UpdateBagItemData(const net::CSNotifyLongHunBagData& bag);
  void UpdateLongHunData(const net::CSNotifyLongHunData& soul);
  void UpdateSkillData(const net::CSNotifyLongHunSkillData& skills);
  void UpdateEquipSkillData(const net::CSNotifyLongHunEquipSkillData& slots);
  void UpdateTaskData(const net::CSNotifyLongHunTaskData& tasks);

  uint32_t GetLongHunLevel() const { return std::max(m_longHunLv, 1u); }
  const ResDef::LongHunLvUpConfig* LevelRow() const;
  // Null at the top.
  const ResDef::LongHunLvUpConfig* NextLevelRow() const;
  uint32_t GetTotalFight() const { return m_equipFight + m_longHunFight; }
  // LongShi gained today, and the most that decomposing may give at the role's level.
  uint32_t GetDailyQiHunNum() const { return m_dailyQiHunNum; }
  static uint32_t GetDailyDecomposeQiHun();

  // Pieces. The slots begin with the first position, and empty ones are among them.
  std::span<const LongHunInfo> Slots() const { return m_equipList; }
  std::span<const LongHunInfo> Bag() const { return m_bagList; }
  // Each is null where there is no such piece.
  const LongHunInfo* GetEquipLongHunInfoByPos(Position position) const;
  const LongHunInfo* GetEquipLongHunInfoByGid(uint32_t itemGid) const;
  const LongHunInfo* GetLongHunBagInfoByGid(uint32_t itemGid) const;
  // The first one in the bag that fits the position.
  const LongHunInfo* GetLongHunBagInfoByPos(Position position) const;
  const LongHunInfo* FindPiece(uint32_t itemGid) const;
  bool CheckHasSameEquipEquippedByPos(Position position) const { return GetEquipLongHunInfoByPos(position) != nullptr; }
  // The pieces of that item in the bag; `checkEquip` adds the worn ones.
  uint32_t GetItemNum(uint32_t itemId, bool checkEquip) const;
  // The gids of the worn pieces, the most advanced first.
  std::vector<uint32_t> WornInForgeOrder() const;
  bool CheckEquipIsNew(uint32_t itemGid) const { return m_newEquipItemGids.contains(itemGid); }
  void RemoveNewEquipItemGid(uint32_t itemGid);
  // The item ids of the stones of that type which the role holds.
  static std::vector<uint32_t> HeldStones(int stoneType);

  // The worn set. An empty slot has the lowest grade, and neither quality nor stars.
  uint32_t GetEquippedCount() const;
  uint32_t GetEquippedMinPinJie() const;
  ResDef::ColorQuality GetEquippedMinQuality() const;
  const LongHunInfo& GetMinStarLvInfo() const;
  uint32_t GetMingKeNum(uint32_t suitType, uint32_t suitId) const;
  uint32_t GetEquippedSuitNum(const LongHunInfo& piece) const {
    return GetMingKeNum(piece.MingKeSuitType(), piece.MingKeSuitID());
  }
  // The stars that the piece's wake-up stage has; the table of ordinary equipment says so for both kinds.
  static uint32_t EquipMaxUpStarNum(const LongHunInfo* piece);

  // Skills and tasks.
  uint32_t GetSkillLv(uint32_t skillId) const;
  uint32_t GetEquipSkillID(size_t index) const;
  std::vector<uint32_t> GetActiveSkillIDList() const;
  const net::CSLongHunTaskDataEntry* GetLongHunTaskDataEntry(uint32_t taskId) const { return m_tasks.Find(taskId); }

  // What the role could do with what it owns (PlayerLongHunChecks.cpp). All are silent.
  bool CheckLongHunCanBreak() const;
  bool CheckLongHunCanUpLv() const;
  bool CheckCanLevelUpByData(const LongHunInfo& piece) const;
  static bool CheckCanInlayByData(const LongHunInfo& piece);
  bool CheckCanStronger(const LongHunInfo& piece) const;
  bool CheckCanEquipByPos(Position position) const;
  bool CheckCanEquip() const;
  // The piece beats the worn one, and no other that the role may wear beats it.
  bool CheckCanChangeEquippingEquip(const LongHunInfo& piece) const;
  bool CheckCanExchange() const;
  bool CheckCanOperare() const;
  bool CheckTaskCanTake() const;
  bool CheckCanUpSkillLv() const;
  // Level 0 stands for the piece's own.
  static float GetFightByInfo(const LongHunInfo& piece, uint32_t level = 0);

 private:
  bool CanPayNextLevel() const;

  std::array<LongHunInfo, kSlotCount> m_equipList;
  std::vector<LongHunInfo> m_bagList;
  std::set<uint32_t> m_newEquipItemGids;
  OrderedMap<uint32_t, uint32_t> m_skillLevels;
  std::vector<uint32_t> m_equipSkillIDList;
  OrderedMap<uint32_t, net::CSLongHunTaskDataEntry> m_tasks;
  uint32_t m_longHunLv = 0;
  uint32_t m_longHunFight = 0;
  uint32_t m_equipFight = 0;
  uint32_t m_dailyQiHunNum = 0;
};

}  // namespace TzGame
