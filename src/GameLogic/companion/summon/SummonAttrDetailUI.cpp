#include "GameLogic/companion/summon/SummonAttrDetailUI.h"

#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/SummonLevelConfig.h"
#include "GameProto/SummonWorth.h"
#include "GameProto/Table.h"

namespace TzGame {

void SummonAttrDetailUI::RefreshCurSummonInfo(uint32_t summonId) {
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const net::CSSummonEntry summon = summons.EntryOf(summonId);
  AttributeList forms = ResDef::SummonWorth::OfMaster(summon, [](ResDef::ActorAttrDataType type) {
    const ActorAttrImpactData* held = CurrentRole()->AttrImpactMgr().GetOneTypeData(type);
    return held ? std::optional(held->m_value) : std::nullopt;
  });
  std::ranges::move(ResDef::SummonWorth::OfForms(summon), std::back_inserter(forms));
  Fill(SummonPowerOf(summonId), AboveBase(ResDef::SummonWorth::OfLevel(summon)), forms,
       AboveBase(ResDef::SummonWorth::OfStove(summons.SummonStoveData().Level)));
}

int64_t SummonPowerOf(uint32_t summonId) {
  const net::CSSummonEntry* owned = SummonDataMgr::Instance().GetSummonInfoById(summonId);
  if (owned != nullptr) return owned->FightVal;
  const auto* first = Table<ResDef::SummonLevelConfig>().Get(summonId, 1);
  return first ? static_cast<int64_t>(first->SummonAttrList[0].Value) : 0;
}

}  // namespace TzGame
