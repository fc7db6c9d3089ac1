/*
 * Lookups that combine rows of the transformation tables: a star's name, the members of a bond,
 * and the icon of a skill. They read tables and parameters only, so the role's progress has no
 * effect on them.
 */
#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"

#include <algorithm>

#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace BianShenConfigMgr {

std::string StarName(uint32_t bianShenType, uint32_t starLevel) {
  const auto* star = Table<ResDef::BianShenUpStarLvConfig>().Find(bianShenType, starLevel);
  return star ? star->StarName : std::string();
}

std::vector<uint32_t> MembersOf(const ResDef::BianShenBondBaseConfig& bond) {
  // The parameter is cut to the array's length, so first() cannot reach past its end. Zeros within
  // that range are empty slots: with 3 slots, {5, 0, 7} gives {5, 7}.
  const auto slotCount = std::clamp<size_t>(IntParam(ResDef::BianShenFuncID::ActivateBondNeedBianShenCnt), 0,
                                            std::size(bond.BianShenType));
  std::vector<uint32_t> members;
  for (const uint32_t type : std::span(bond.BianShenType).first(slotCount)) {
    if (type != 0) members.push_back(type);
  }
  return members;
}

std::string IconOf(const ResDef::BianShenSkillLvUpConfig& skill) {
  const auto* form = Table<ResDef::BianShenBaseConfig>().Get(skill.BianShenType);
  uint32_t activeSkillId = form ? form->SkillID : 0;
  // Only the first effect decides. With 0 there, the form's own SkillID from above stays in use;
  // otherwise a library entry wins over the effect's active skill.
  if (const uint32_t effectId = skill.BianShenSkillList[0]; effectId != 0) {
    const auto* effect = BattleCore::BianShenCfgMgr::Instance().GetBianShenSkillIDConfig(effectId);
    if (effect == nullptr) return {};
    if (effect->SkillLibraryID != 0) {
      const auto* entry = Table<ResDef::RandomSkillLibraryConfig>().Get(effect->SkillLibraryID);
      return entry ? entry->BuffIcon : std::string();
    }
    activeSkillId = effect->ActiveSkillID;
  }
  const auto* active = Table<ResDef::SkillBaseConfg>().Get(activeSkillId);
  return active ? active->SkillIcon : std::string();
}

}  // namespace BianShenConfigMgr
}  // namespace TzGame
