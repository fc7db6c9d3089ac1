/*
 * Holds the role's dragon-soul state as the server reports it: the worn pieces by slot, the bag,
 * the soul's level, the skills and the tasks. The Update methods write a full or partial message
 * into that state, and the lookups and counts read from it. An empty slot remains in m_equipList
 * with gid 0, so code that walks the list has to allow for it. Pointers handed out point into the
 * lists, so they should not be kept across an update.
 */
#include "GameLogic/equip/longhun/PlayerLongHunData.h"

#include <algorithm>

#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/LongHunMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

template <class Pieces>
auto* PieceWithGid(Pieces& pieces, uint32_t itemGid) {
  // Gid 0 would match an empty slot, so it is answered with null.
  auto* found = FindIn(pieces, &LongHunInfo::ItemGID, itemGid);
  return itemGid != 0 ? found : nullptr;
}

}  // namespace

void PlayerLongHunData::UpdateEquipData(const net::CSNotifyLongHunEquipData& worn) {
  if (worn.Total) m_equipList = {};
  for (const net::CSLongHunItemEntry& entry : worn.LongHunEquipList) {
    const auto* config = Table<ResDef::LongHunEquipConfig>().Find(entry.ItemID);
    // The config's Type, not the place in the message, decides the slot: Type 1 goes to index 0.
    // An item without a row, or with a Type outside 1 to kSlotCount, is left out.
    if (config == nullptr || config->Type < 1 || std::cmp_greater(config->Type, kSlotCount)) continue;
    m_equipList[static_cast<size_t>(config->Type - 1)].UpdateData(entry);
  }
  // Removals come after the updates. If a message puts piece B into the slot of A and also deletes
  // A, A's gid is no longer found and B stays. A full message has already reset the slots, so its
  // removals are ignored.
  for (const uint32_t itemGid : worn.DelLongHunEquipList) {
    if (LongHunInfo* piece = PieceWithGid(m_equipList, itemGid); piece && !worn.Total) piece->ClearData();
  }
  m_equipFight = worn.FightVal;
  m_dailyQiHunNum = worn.DailyLongShiNum;
}

void PlayerLongHunData::UpdateBagItemData(const net::CSNotifyLongHunBagData& bag) {
  if (bag.Total) m_bagList.clear();
  for (const net::CSLongHunItemEntry& entry : bag.LongHunItemList) {
    // Must run before the piece is stored, or it would be found at once and never count as new. A
    // piece still listed as worn is not new when it returns to the bag, and a full message marks
    // nothing.
    if (!bag.Total && FindPiece(entry.ItemGID) == nullptr) m_newEquipItemGids.insert(entry.ItemGID);
    // Looked up again for each entry, since emplace_back can move the whole list and leave older
    // pointers dangling.
    LongHunInfo* piece = PieceWithGid(m_bagList, entry.ItemGID);
    (piece ? *piece : m_bagList.emplace_back()).UpdateData(entry);
  }
  if (bag.Total) return;
  for (const uint32_t itemGid : bag.DelLongHunItemList) {
    std::erase_if(m_bagList, [itemGid](const LongHunInfo& piece) { return piece.ItemGID() == itemGid; });
  }
}

void PlayerLongHunData::UpdateLongHunData(const net::CSNotifyLongHunData& soul) {
  m_longHunLv = soul.LongHunLv;
  m_longHunFight = soul.FightVal;
}

void PlayerLongHunData::UpdateSkillData(const net::CSNotifyLongHunSkillData& skills) {
  // Without IsAll the entries are merged, and skills that the message does not name keep their
  // level.
  if (skills.IsAll == 1) m_skillLevels.Clear();
  for (const net::CSLongHunSkillEntry& skill : skills.SkillList) {
    // A negative level is stored as 0, since the cast alone would turn it into a huge number.
    m_skillLevels.Set(static_cast<uint32_t>(skill.SkillID), static_cast<uint32_t>(std::max(skill.Level, 0)));
  }
}

void PlayerLongHunData::UpdateEquipSkillData(const net::CSNotifyLongHunEquipSkillData& slots) {
  // Replaced as a whole, so each message has to carry all the slots.
  m_equipSkillIDList.assign(slots.SkillList.begin(), slots.SkillList.end());
}

void PlayerLongHunData::UpdateTaskData(const net::CSNotifyLongHunTaskData& tasks) {
  if (tasks.IsAll == 1) m_tasks.Clear();
  for (const net::CSLongHunTaskDataEntry& task : tasks.TaskList) m_tasks.Set(task.TaskID, task);
}

const ResDef::LongHunLvUpConfig* PlayerLongHunData::LevelRow() const {
  return Table<ResDef::LongHunLvUpConfig>().Find(GetLongHunLevel());
}

const ResDef::LongHunLvUpConfig* PlayerLongHunData::NextLevelRow() const {
  return Table<ResDef::LongHunLvUpConfig>().Find(GetLongHunLevel() + 1);
}

uint32_t PlayerLongHunData::GetDailyDecomposeQiHun() {
  // The limit depends on the role's level; without a role or a row it is 0.
  const auto* row = CurrentRole() ? Table<ResDef::PlayerExpConfig>().Find(CurrentRole()->Level()) : nullptr;
  return row ? row->DailyMaxLongShi : 0;
}

const LongHunInfo* PlayerLongHunData::GetEquipLongHunInfoByPos(Position position) const {
  // Position 0 wraps round to the largest size_t and fails the range test, so one comparison
  // covers both ends.
  const size_t index = static_cast<size_t>(position) - 1;
  return index < kSlotCount && m_equipList[index].ItemGID() != 0 ? &m_equipList[index] : nullptr;
}

const LongHunInfo* PlayerLongHunData::GetEquipLongHunInfoByGid(uint32_t itemGid) const {
  return PieceWithGid(m_equipList, itemGid);
}

const LongHunInfo* PlayerLongHunData::GetLongHunBagInfoByGid(uint32_t itemGid) const {
  return PieceWithGid(m_bagList, itemGid);
}

const LongHunInfo* PlayerLongHunData::GetLongHunBagInfoByPos(Position position) const {
  // Gives the first match in bag order, not the strongest.
  return FindIn(m_bagList, &LongHunInfo::EquipPos, position);
}

const LongHunInfo* PlayerLongHunData::FindPiece(uint32_t itemGid) const {
  const LongHunInfo* piece = GetLongHunBagInfoByGid(itemGid);
  return piece ? piece : GetEquipLongHunInfoByGid(itemGid);
}

uint32_t PlayerLongHunData::GetItemNum(uint32_t itemId, bool checkEquip) const {
  const auto held = std::ranges::count(m_bagList, itemId, &LongHunInfo::ItemID);
  const auto worn = checkEquip ? std::ranges::count(m_equipList, itemId, &LongHunInfo::ItemID) : 0;
  return static_cast<uint32_t>(held + worn);
}

std::vector<uint32_t> PlayerLongHunData::WornInForgeOrder() const {
  std::vector<uint32_t> gids;
  for (const LongHunInfo& piece : m_equipList) {
    if (piece.ItemGID() != 0) gids.push_back(piece.ItemGID());
  }
  // Sorts from high to low by level, then quality, then prefix. The item id is negated so that the
  // lower id wins a tie: of 100 and 200, -100 is the greater and 100 comes first. Widening to
  // int64_t keeps the unsigned id from wrapping.
  std::ranges::sort(gids, std::greater(), [this](uint32_t gid) {
    // The gids were just taken from m_equipList and are not 0, so the lookup finds each of them.
    const LongHunInfo& piece = *GetEquipLongHunInfoByGid(gid);
    return std::tuple(piece.Level(), piece.EquipQuality(), piece.EquipPrefix(), -int64_t{piece.ItemID()});
  });
  return gids;
}

void PlayerLongHunData::RemoveNewEquipItemGid(uint32_t itemGid) {
  // The event is raised only if the gid was in the set, so tapping an old piece again causes no
  // redraw.
  if (m_newEquipItemGids.erase(itemGid) != 0) ILongHunUI::RefreshLongHunNewEquipItem();
}

std::vector<uint32_t> PlayerLongHunData::HeldStones(int stoneType) {
  std::vector<uint32_t> ids;
  for (const ResDef::LongHunStoneConfig& stone : Table<ResDef::LongHunStoneConfig>()) {
    if (stone.Type == stoneType && ActorHelper::GetItemNum(stone.ItemID) > 0) ids.push_back(stone.ItemID);
  }
  return ids;
}

uint32_t PlayerLongHunData::GetEquippedCount() const {
  // Counts the empty slots, which have gid 0, and takes them from the total.
  return kSlotCount - static_cast<uint32_t>(std::ranges::count(m_equipList, 0u, &LongHunInfo::ItemGID));
}

uint32_t PlayerLongHunData::GetEquippedMinPinJie() const {
  // Until every slot is filled the answer is kMinPinJie, whatever the worn pieces have.
  if (GetEquippedCount() < kSlotCount) return kMinPinJie;
  return std::ranges::min_element(m_equipList, {}, &LongHunInfo::PinJie)->PinJie();
}

ResDef::ColorQuality PlayerLongHunData::GetEquippedMinQuality() const {
  // Empty slots take part with their own quality, unlike in GetEquippedMinPinJie.
  return std::ranges::min_element(m_equipList, {}, &LongHunInfo::EquipQuality)->EquipQuality();
}

const LongHunInfo& PlayerLongHunData::GetMinStarLvInfo() const {
  return *std::ranges::min_element(m_equipList, {}, &LongHunInfo::EquipStarLv);
}

uint32_t PlayerLongHunData::GetMingKeNum(uint32_t suitType, uint32_t suitId) const {
  // Zero would otherwise match the pieces whose own suit type and id are 0.
  if (suitType == 0 || suitId == 0) return 0;
  return static_cast<uint32_t>(std::ranges::count_if(m_equipList, [&](const LongHunInfo& piece) {
    return piece.MingKeSuitType() == suitType && piece.MingKeSuitID() == suitId;
  }));
}

uint32_t PlayerLongHunData::EquipMaxUpStarNum(const LongHunInfo* piece) {
  if (piece == nullptr) return 0;
  // A piece without a star row is treated as being at stage 1.
  const int stage = piece->GetEquipUpStarLvConfig() ? piece->EquipWakeUpLv() : 1;
  return PlayerEquipData::EquipMaxUpStarNum(stage, static_cast<ResDef::EquipPosDefine>(piece->EquipPos()));
}

uint32_t PlayerLongHunData::GetSkillLv(uint32_t skillId) const {
  const uint32_t* level = m_skillLevels.Find(skillId);
  return level ? *level : 0;
}

uint32_t PlayerLongHunData::GetEquipSkillID(size_t index) const {
  // An index past the end gives 0, the same as an empty slot.
  return index < m_equipSkillIDList.size() ? m_equipSkillIDList[index] : 0;
}

std::vector<uint32_t> PlayerLongHunData::GetActiveSkillIDList() const {
  std::vector<uint32_t> ids;
  for (const auto& [skillId, level] : m_skillLevels) {
    // UpdateSkillData can store level 0, so being in the map does not mean that the skill is
    // learnt.
    if (level > 0) ids.push_back(skillId);
  }
  return ids;
}

}  // namespace TzGame
