// What lights the red points of the dragon soul.
#include <algorithm>

#include "GameLogic/equip/longhun/LongHunConfigMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/PieceFight.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

// Without a role the level counts as 1.
bool MayWear(const LongHunInfo& piece) { return (CurrentRole() ? CurrentRole()->Level() : 1) >= piece.WearMinLv(); }

}  // namespace

// The role must be above the row's level, not at it.
bool PlayerLongHunData::CanPayNextLevel() const {
  const ResDef::LongHunLvUpConfig* level = LevelRow();
  // The price of a step stands on the row being left: going from 9 to 10 is paid by row 9. The top
  // level has no next row and so never passes.
  return level && NextLevelRow() && CurrentRole() && CurrentRole()->Level() > level->MinPlayerLv &&
         Cost::Of(*level).IsMet();
}

bool PlayerLongHunData::CheckLongHunCanBreak() const {
  // CanPayNextLevel has to come first, because it proves that both rows exist before they are
  // read.
  return CanPayNextLevel() && LevelRow()->TuPoLv != NextLevelRow()->TuPoLv;
}

bool PlayerLongHunData::CheckLongHunCanUpLv() const { return CanPayNextLevel() && !CheckLongHunCanBreak(); }

bool PlayerLongHunData::CheckCanLevelUpByData(const LongHunInfo& piece) const {
  const auto* level = piece.GetEquipUpLevelConfig();
  // Gid 0 is an empty slot, which CheckCanOperare passes in as it walks all the slots. A piece can
  // rise only while it is below the soul's own level.
  return piece.ItemGID() != 0 && piece.Level() < GetLongHunLevel() && level && Cost::Of(*level).IsMet();
}

bool PlayerLongHunData::CheckCanInlayByData(const LongHunInfo& piece) {
  if (piece.EquipCfg() == nullptr) return false;
  uint8_t holeId = 0;
  for (const ResDef::LongHunEquipOpenHoleConfig& hole : piece.EquipCfg()->OpenHoleList) {
    // Hole ids are the 1-based places in OpenHoleList. The count goes up here, before any hole is
    // skipped; raising it after the continue would give later holes the wrong id.
    const bool isFilled =
        std::ranges::count(piece.EquipHoleStone(), ++holeId, &net::CSLongHunEquipHoleStone::HoleID) > 0;
    if (hole.StoneType == 0 || isFilled || std::cmp_less(piece.Level(), hole.OpenLevel)) continue;
    // One open, empty hole with a held stone of its type is enough.
    if (!HeldStones(hole.StoneType).empty()) return true;
  }
  return false;
}

bool PlayerLongHunData::CheckCanStronger(const LongHunInfo& piece) const {
  return CheckCanLevelUpByData(piece) || CheckCanInlayByData(piece);
}

// Only the first piece in the bag for that position counts.
bool PlayerLongHunData::CheckCanEquipByPos(Position position) const {
  // An occupied slot never counts here; a better piece for it is the business of
  // CheckCanChangeEquippingEquip.
  if (position == Position::LongHunEquipNone || GetEquipLongHunInfoByPos(position) != nullptr) return false;
  const LongHunInfo* first = GetLongHunBagInfoByPos(position);
  return first != nullptr && MayWear(*first);
}

bool PlayerLongHunData::CheckCanEquip() const {
  return std::ranges::any_of(m_bagList,
                             [this](const LongHunInfo& piece) { return CheckCanEquipByPos(piece.EquipPos()); });
}

bool PlayerLongHunData::CheckCanChangeEquippingEquip(const LongHunInfo& piece) const {
  const LongHunInfo* worn = GetEquipLongHunInfoByPos(piece.EquipPos());
  // A piece below the worn one's level is rated at that level. With a worn piece at 30, a bag
  // piece at 5 is compared as if it were at 30, so its low level does not hide that it is better.
  // A piece above the worn level keeps its own.
  const auto fightOf = [worn](const LongHunInfo& rival) {
    return GetFightByInfo(rival, std::max(rival.Level(), worn ? worn->Level() : 0));
  };
  const float fight = fightOf(piece);
  if (!MayWear(piece) || fight <= (worn ? fightOf(*worn) : 0)) return false;
  // Only the strongest wearable piece for the position passes. The comparison is strict, so a
  // piece does not beat itself and two equal ones both pass.
  return std::ranges::none_of(m_bagList, [&](const LongHunInfo& rival) {
    return rival.EquipPos() == piece.EquipPos() && MayWear(rival) && fight < fightOf(rival);
  });
}

bool PlayerLongHunData::CheckCanExchange() const {
  return std::ranges::any_of(m_bagList,
                             [this](const LongHunInfo& piece) { return CheckCanChangeEquippingEquip(piece); });
}

bool PlayerLongHunData::CheckCanOperare() const {
  // CanPayNextLevel covers ordinary levels and breakthroughs alike. The scans of the pieces run
  // only if the checks before them fail.
  return CanPayNextLevel() ||
         std::ranges::any_of(m_equipList, [this](const LongHunInfo& piece) { return CheckCanStronger(piece); }) ||
         CheckCanEquip() || CheckCanExchange();
}

bool PlayerLongHunData::CheckTaskCanTake() const {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LONGHUN_TASK)) return false;
  for (const auto& [taskId, task] : m_tasks) {
    // Goes by progress, so a finished task lights the point until its reward is drawn.
    if (!task.HaveDrawn && task.Progress >= task.ProgressMax) return true;
  }
  return false;
}

bool PlayerLongHunData::CheckCanUpSkillLv() const {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LONGHUN_SKILL)) return false;
  return std::ranges::any_of(LongHunConfigMgr::Instance().GetSkillIDList(), [this](uint32_t skillId) {
    const Table<ResDef::LongHunSkillConfig> skills;
    // Both rows must exist: the current one holds the cost, and without a next one the skill is at
    // its top.
    const auto* skill = skills.Find(skillId, GetSkillLv(skillId));
    return skill && skills.Find(skillId, skill->SkillLv + 1) && Cost::Of(*skill).IsMet();
  });
}

float PlayerLongHunData::GetFightByInfo(const LongHunInfo& piece, uint32_t level) { return FightOfPiece(piece, level); }

}  // namespace TzGame
