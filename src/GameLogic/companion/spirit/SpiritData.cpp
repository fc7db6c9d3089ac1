/*
 * Stores four lists that server pushes fill (spirits, skill slots, skill bag, formations) and
 * derives from them what the spirit windows show. Lookups go by id; a spirit without an entry is
 * treated as one at level 1 and star 1, so its table rows can still be read. Growth steps and
 * breaks join an entry with its present and next table rows. Worth and fight also read the current
 * role's attributes, so a role must exist. The red point checks build on these same steps and slot
 * states.
 */
#include "GameLogic/companion/spirit/SpiritData.h"

#include <cmath>

#include "GameLogic/companion/spirit/SpiritConfigMgr.h"
#include "GameLogic/companion/spirit/SpiritSkill.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/SpiritFuncID.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SpiritMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::SpiritBaseConfig;
using ResDef::SpiritLevelConfig;
using ResDef::SpiritSkillSlotConfig;
using ResDef::SpiritUpStarLvConfig;
using enum net::SpiritSlotStateGroup;

// An attribute that the role lacks gives nullopt, which keeps it distinct from one held with value
// 0.
std::optional<float> RoleAttribute(ResDef::ActorAttrDataType type) {
  const ActorAttrImpactData* held = CurrentRole()->AttrImpactMgr().GetOneTypeData(type);
  return held ? std::optional(held->m_value) : std::nullopt;
}

bool IsFunctionOpen() { return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_SPIRIT); }

}  // namespace

void SpiritData::UpdateSpiritData(const net::CSNotifySpiritData& push) {
  MergeUnits(m_spirits, push.SpiritList, push.IsAll != 0, &net::CSSpiritEntry::SpiritID);
}

void SpiritData::UpdateSpiritSkillSlotDAta(const net::CSNotifySpiritSkillSlotData& push) {
  MergeUnits(m_skillSlots, push.SlotList, push.IsAll != 0, &net::CSSpiritSkillSlotEntry::SkillSlot);
}

void SpiritData::UpdateSpiritSkillBagDAta(const net::CSNotifySpiritSkillBagData& push) {
  MergeUnits(m_skillBag, push.SkillList, push.IsAll != 0, &net::CSSpiritSkillEntry::SkillID);
  // A full push has already replaced the bag, so its DelSkillList is not read. In a partial push
  // removal comes after merging: a skill named in both lists ends up removed. Only ids are
  // compared, not levels.
  if (push.IsAll != 0) return;
  std::erase_if(m_skillBag, [&push](const net::CSSpiritSkillEntry& skill) {
    return std::ranges::count(push.DelSkillList, skill.SkillID, &net::CSSpiritSkillEntry::SkillID) > 0;
  });
}

void SpiritData::UpdateSpiritFormatDAta(const net::CSNotifySpiritFormatData& push) {
  MergeUnits(m_formations, push.FormatList, push.IsAll != 0, &net::CSSpiritFormatEntry::FormatID);
}

const net::CSSpiritEntry* SpiritData::FindEntry(uint32_t spiritId) const {
  return FindIn(m_spirits, &net::CSSpiritEntry::SpiritID, spiritId);
}

net::CSSpiritEntry SpiritData::EntryOf(uint32_t spiritId) const {
  const net::CSSpiritEntry* owned = FindEntry(spiritId);
  return owned ? *owned : net::CSSpiritEntry{.SpiritID = spiritId, .Level = 1, .StarLevel = 1};
}

std::vector<GrowthUnit> SpiritData::GetSpiritInfos() const {
  std::vector<GrowthUnit> infos;
  for (const SpiritBaseConfig& spirit : Table<SpiritBaseConfig>()) infos.push_back(GetSpiritInfo(spirit.SpiritID));
  return infos;
}

GrowthUnit SpiritData::GetSpiritInfo(uint32_t spiritId) const {
  const auto* spirit = Table<SpiritBaseConfig>().Get(spiritId);
  if (spirit == nullptr) return {.id = spiritId};
  const uint32_t level = EntryOf(spiritId).Level;
  const Table<SpiritLevelConfig> levels;
  // FindEntry passes null for a spirit that is not owned, while the level rows still come from
  // EntryOf. Such a spirit gets the rows of levels 1 and 2. At the top level the search for level
  // + 1 finds nothing.
  return GrowthUnit::Of(spiritId, FindEntry(spiritId), *spirit, levels.Get(spiritId, level),
                        levels.Find(spiritId, level + 1));
}

UnitBreak SpiritData::GetSpiritBreak(uint32_t spiritId) const {
  const uint32_t starLevel = GetSpiritStarLv(spiritId);
  const Table<SpiritUpStarLvConfig> stars;
  const auto* star = stars.Get(spiritId, starLevel);
  // The required level comes from the row of the present star, not of the next: at star 3, row 3
  // gives MinSpiritLv and row 4 is the star to reach.
  return UnitBreak::Of(GetSpiritInfo(spiritId), star ? star->MinSpiritLv : 0, star,
                       stars.Find(spiritId, starLevel + 1));
}

uint32_t SpiritData::GetFightingSpiritId() const {
  const auto* fighting = FindIf(m_spirits, [](const auto& spirit) { return spirit.IsWear != 0; });
  return fighting == nullptr ? 0 : fighting->SpiritID;
}

int SpiritData::GetFreeFightPlaces() const {
  const auto fightingCount = std::ranges::count_if(m_spirits, [](const auto& spirit) { return spirit.IsWear != 0; });
  // If the parameter is 3 and two spirits are worn, one place is free. The cast keeps the
  // subtraction in int.
  return IntParam(ResDef::SpiritFuncID::FightSpiritCnt) - static_cast<int>(fightingCount);
}

SpiritData::Worth SpiritData::GetWorth(uint32_t spiritId) const {
  const net::CSSpiritEntry spirit = EntryOf(spiritId);
  // Star and formation worth get RoleAttribute as a function, through which they can look up the
  // role's attributes; level worth needs only the entry.
  Worth worth{.level = ResDef::SpiritWorth::OfLevel(spirit),
              .star = ResDef::SpiritWorth::OfStar(spirit, RoleAttribute)};
  if (spiritId == GetFightingSpiritId()) {
    worth.formations = ResDef::SpiritWorth::OfFormations(m_formations, m_spirits, RoleAttribute);
  }
  return worth;
}

int SpiritData::GetFight(uint32_t spiritId) const {
  const Worth worth = GetWorth(spiritId);
  float fight = 0;
  // The loop works on copies, so the erasing below leaves worth as it was. Attributes whose add
  // type is INVAL_VAL are dropped before the fight is counted.
  for (ResDef::SpiritWorth::Attributes attributes : {worth.level, worth.star, worth.formations}) {
    std::erase_if(attributes, [](const ResDef::ResAttrImpactData& attribute) {
      return static_cast<ResDef::ActorAttrAddType>(attribute.AddType) == ResDef::ActorAttrAddType::INVAL_VAL;
    });
    fight += FightOfAttributes(attributes);
  }
  // Rounding down happens once, after the sum: parts of 10.6 and 5.7 give 16.3 and so 16, where
  // rounding each part first would give 15.
  return static_cast<int>(std::floor(fight));
}

const net::CSSpiritSkillEntry* SpiritData::GetSpiritSkillBagEntry(uint32_t skillId) const {
  return FindIn(m_skillBag, &net::CSSpiritSkillEntry::SkillID, skillId);
}

const net::CSSpiritSkillSlotEntry* SpiritData::GetSpiritSkillSlotEntry(int skillSlot) const {
  return FindIn(m_skillSlots, &net::CSSpiritSkillSlotEntry::SkillSlot, skillSlot);
}

net::SpiritSlotStateGroup SpiritData::GetSlotState(const SpiritSkillSlotConfig& slot) const {
  const net::CSSpiritSkillSlotEntry* entry = GetSpiritSkillSlotEntry(slot.SkillSlot);
  // The server's word goes before the table. IsNeedUnlock decides only while the slot has no
  // entry, and then gives just LOCK or UNEQUIP.
  if (entry != nullptr) return static_cast<net::SpiritSlotStateGroup>(entry->State);
  return slot.IsNeedUnlock != 0 ? SPIRIT_SLOT_STATE_LOCK : SPIRIT_SLOT_STATE_UNEQUIP;
}

int SpiritData::GetUnlockProgress(int skillSlot) const {
  const net::CSSpiritSkillSlotEntry* entry = GetSpiritSkillSlotEntry(skillSlot);
  return entry ? entry->UnlockProgress : 0;
}

bool SpiritData::CheckSpiritSkillIsActive(uint32_t skillId) const {
  return GetSpiritSkillBagEntry(skillId) != nullptr ||
         std::ranges::any_of(m_skillSlots, [skillId](const auto& slot) { return slot.Skill.SkillID == skillId; });
}

const net::CSSpiritFormatEntry* SpiritData::GetSpiritFormatEntry(int formatId) const {
  return FindIn(m_formations, &net::CSSpiritFormatEntry::FormatID, formatId);
}

bool SpiritData::CheckBasePageRed() const {
  // Covers all spirits of the tables, since one that is not yet owned can light the page through
  // CanActivate().
  return IsFunctionOpen() && std::ranges::any_of(GetSpiritInfos(), [this](const GrowthUnit& spirit) {
           return spirit.CanActivate() || spirit.CanFight(GetFreeFightPlaces()) || spirit.CanLevelUp();
         });
}

bool SpiritData::CheckBreakPageRed() const {
  // Covers only spirits with an entry; one that is not activated cannot light this page, though
  // GetSpiritStarLv gives 1 for it.
  return std::ranges::any_of(m_spirits,
                             [this](const auto& spirit) { return GetSpiritBreak(spirit.SpiritID).IsPossible(); });
}

bool SpiritData::CheckSkillPageRed() const {
  return std::ranges::any_of(Table<SpiritSkillSlotConfig>(), [this](const auto& slot) { return CheckSlotRed(slot); });
}

bool SpiritData::CheckSlotRed(const SpiritSkillSlotConfig& slot) const {
  if (!IsFunctionOpen()) return false;
  switch (GetSlotState(slot)) {
    case SPIRIT_SLOT_STATE_UNEQUIP: return !m_skillBag.empty();
    // The entry can be dereferenced without a test: GetSlotState reports EQUIP only from an
    // existing entry. Should it ever give EQUIP by default, this line would need a null check.
    case SPIRIT_SLOT_STATE_EQUIP: return SpiritSkillOf(GetSpiritSkillSlotEntry(slot.SkillSlot)->Skill).CanAdvance();
    default: return false;
  }
}

}  // namespace TzGame
