/*
 * Fills the detail dialog of a summoned beast with its power and with the attributes from its
 * level, its forms and the stove, and works out that power. Both functions also serve a beast not
 * yet activated, through the level 1 entry that EntryOf makes up.
 */
#include "GameLogic/companion/summon/SummonAttrDetailUI.h"

#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/rules/SummonWorth.h"

namespace TzGame {

void SummonAttrDetailUI::RefreshCurSummonInfo(uint32_t summonId) {
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const net::CSSummonEntry summon = summons.EntryOf(summonId);
  AttributeList forms = ResDef::SummonWorth::OfMaster(summon, [](ResDef::ActorAttrDataType type) {
    // An attribute that the role lacks is passed on as nullopt, which keeps it apart from one
    // whose value is 0.
    const ActorAttrImpactData* held = CurrentRole()->AttrImpactMgr().GetOneTypeData(type);
    return held ? std::optional(held->m_value) : std::nullopt;
  });
  std::ranges::move(ResDef::SummonWorth::OfForms(summon), std::back_inserter(forms));
  Fill(SummonPowerOf(summonId), AboveBase(ResDef::SummonWorth::OfLevel(summon)), forms,
       AboveBase(ResDef::SummonWorth::OfStove(summons.SummonStoveData().Level)));
}

int64_t SummonPowerOf(uint32_t summonId) {
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const net::CSSummonEntry* owned = summons.GetSummonInfoById(summonId);
  if (owned != nullptr) return owned->FightVal;
  // An entry made up by EntryOf has no forms, so level and stove are all there is to add.
  return static_cast<int64_t>(FightOfAttributes(ResDef::SummonWorth::OfLevel(summons.EntryOf(summonId))) +
                              FightOfAttributes(ResDef::SummonWorth::OfStove(summons.SummonStoveData().Level)));
}

}  // namespace TzGame
