/*
 * Answers what the mount or the wings look like, whether they can be raised or awakened, and which
 * pages deserve a red point. The answers are derived at each call from the state and the rows that
 * WornKind looks up, so nothing has to be refreshed when data changes. The red points build on the
 * smaller tests, adding whether the functions are open.
 */
#include "GameLogic/common/growth/WornGrowth.h"

#include <algorithm>

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/FashionConfig.h"

namespace TzGame {
namespace {

using ResDef::FuncType;

bool IsOpen(FuncType function) { return FuncOpenMgr::Instance().CheckFuncOpen(function); }

}  // namespace

// The level and soul pages fall to the default: NONE means that the page asks for no function of
// its own.
FuncType WornGrowth::FunctionOf(int page) const {
  switch (page) {
    case kAwakePage: return m_kind.awakeningFunction;
    case kCostumePage: return m_kind.costumeFunction;
    case kSkillPage: return m_kind.skillFunction;
    default: return FuncType::FUNC_TYPE_NONE;
  }
}

std::vector<AttrStep> WornLevel::StepsTo(const std::optional<WornLevel>& next) const {
  return next ? AttrSteps(attributes, next->attributes) : AttrSteps(attributes);
}

// A worn costume goes before the look of the level. The result is 0 if there is neither, which
// NameIn turns into an empty name.
uint32_t WornGrowth::CurFashionId() const {
  const uint32_t worn = CurrentRole() ? CurrentRole()->FashionData().GetWearingWeaponFashion(m_kind.costumeType) : 0;
  if (worn != 0) return worn;
  const std::optional<WornLevel> level = CurLevel();
  return level ? level->fashionId : 0;
}

std::string WornGrowth::NameIn(uint32_t triedFashionId) const {
  const uint32_t fashionId = triedFashionId != 0 ? triedFashionId : CurFashionId();
  const auto* fashion = fashionId != 0 ? Table<ResDef::FashionConfig>().Get(fashionId) : nullptr;
  return fashion ? fashion->Name : "";
}

// The needed level is read from the next level's row and compared with the role's: if row 11 asks
// for 30, a role at 29 is held at level 10. Without a role this is true as well, so IsCanLvUp
// stays false.
bool WornGrowth::IsLvLimit() const {
  const std::optional<WornLevel> next = NextLevel();
  return !next || !CurrentRole() || CurrentRole()->Level() < next->neededLevel;
}

bool WornGrowth::CheckLvUpCost() const {
  const std::optional<WornLevel> level = CurLevel();
  return level && level->cost.IsMet();
}

bool WornGrowth::IsCanAwaken() const {
  const std::optional<WornLevel> awakening = CurAwakening();
  // Unlike IsLvLimit, this reads the needed level from the current row and compares it with the
  // unit's own level, not the role's. NextAwakening keeps the top awakening from counting as
  // ready.
  return awakening && NextAwakening() && awakening->cost.IsMet() && m_state.level >= awakening->neededLevel;
}

bool WornGrowth::CheckPageRedPoint(int page) const {
  // The skills' test asks for no function.
  if (page == kSkillPage) return CheckSkillRed();
  if (!IsOpen(m_kind.function)) return false;
  switch (page) {
    case kLevelPage: return IsCanLvUp();
    case kAwakePage: return IsOpen(m_kind.awakeningFunction) && IsCanAwaken();
    case kSoulPage: return SoulSys::Instance().CheckAnySoulCanUp(m_kind.soulType);
    case kCostumePage: return IsOpen(m_kind.costumeFunction) && CheckCostumeRed();
    default: return false;
  }
}

bool WornGrowth::CheckAllPageRed() const {
  // Relies on the page numbers running without a gap from kLevelPage to kSkillPage; a page added
  // after the last needs a new bound.
  for (int page = kLevelPage; page <= kSkillPage; ++page) {
    if (CheckPageRedPoint(page)) return true;
  }
  return false;
}

bool WornGrowth::CheckCostumeRed() const {
  if (!CurrentRole()) return false;
  const PlayerFashionData& costumes = CurrentRole()->FashionData();
  // The first test takes no costume type, so it turns the costume page red for mount and wings
  // alike; the other two look at this kind's costumes.
  return costumes.BYuanFenShowRed() || costumes.CheckCanUpStarByFashionType(m_kind.costumeType) ||
         std::ranges::any_of(costumes.GetFashionInfosByFashionType(m_kind.costumeType), [](const FashionInfo* costume) {
           return PlayerFashionData::CheckShowActiveBtn(*costume);
         });
}

}  // namespace TzGame
