/*
 * Decides which units are listed and in what order, and adds up the fight value of attributes. The
 * role's level is read anew at each question, so a unit holds only the levels it needs.
 */
#include "GameLogic/common/growth/GrowthUnit.h"

#include <tuple>

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// Without a role the level counts as 0, which reaches only a demand of 0.
bool RoleHasReached(uint32_t level) { return (CurrentRole() ? CurrentRole()->Level() : 0) >= level; }

}  // namespace

bool GrowthUnit::HasRoleLevel() const { return RoleHasReached(needRoleLevel); }

bool GrowthUnit::IsListed() const { return isActive || CanActivate() || RoleHasReached(listedFromRoleLevel); }

std::string LevelUpCaption(bool hasNextLevel) {
  return Tr(hasNextLevel ? TextDefine::ID_LABEL_LONG_HUN_UI_SKILL_PAGE_ITEM_UPLV
                         : TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR);
}

std::vector<GrowthUnit> ListedUnits(std::vector<GrowthUnit> units, IdOrder order) {
  std::erase_if(units, [](const GrowthUnit& unit) { return !unit.IsListed(); });
  std::ranges::sort(units, {}, [order](const GrowthUnit& unit) {
    // False sorts before true, so the negated flags put fighting and active units first. The
    // complement turns the order of unsigned ids round: of 3 and 8, falling puts 8 first.
    return std::tuple(!unit.isFighting, !unit.isActive, order == IdOrder::Rising ? unit.id : ~unit.id);
  });
  return units;
}

float FightOfAttributes(std::span<const ResDef::ResAttrImpactData> attributes) {
  float fight = 0;
  for (const ResDef::ResAttrImpactData& attribute : attributes) {
    // Empty places and values not above 0 add nothing. A value of 100 with weight 2 and one of 50
    // without a row give 200 + 50 = 250.
    if (attribute.DataType == 0 || attribute.Value <= 0) continue;
    const auto* kind = Table<ResDef::AttrDataConfig>().Find(attribute.DataType);
    fight += attribute.Value * (kind ? kind->FightValWeight : 1);
  }
  return fight;
}

}  // namespace TzGame
