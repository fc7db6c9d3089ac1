#include "GameLogic/companion/summon/SummonUIBaseInfoPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

// What the beast itself has, then what it gives the role. Next values lead on from those of an active one alone.
std::vector<AttrStep> StepsOfSummon(const GrowthUnit& unit) {
  const Table<ResDef::SummonLevelConfig> levels;
  const auto* now = levels.Get(unit.id, unit.level);
  const auto* next = unit.isActive ? levels.Find(unit.id, unit.level + 1) : nullptr;
  if (now == nullptr) return {};
  const auto stepsOf = [now, next](const auto& list, TextId name) {
    return next ? AttrSteps(now->*list, next->*list, Tr(name)) : AttrSteps(now->*list, {}, Tr(name));
  };
  std::vector<AttrStep> steps = stepsOf(&ResDef::SummonLevelConfig::SummonAttrList, TextDefine::ID_LABEL_SUMMON);
  std::ranges::move(stepsOf(&ResDef::SummonLevelConfig::RoleAttrList, TextDefine::ID_LABEL_ROLE),
                    std::back_inserter(steps));
  return steps;
}

}  // namespace

void SummonUIBaseInfoPage::ShowUnit(uint32_t summonId) {
  const auto* summon = Table<ResDef::SummonBaseConfig>().Get(summonId);
  GrowthUnit unit = SummonDataMgr::Instance().GetUnit(summonId);
  // The button leads to the places, whether or not the beast has one.
  unit.isFighting = false;
  const auto id = static_cast<int32_t>(summonId);
  Fill({.unit = unit,
        .attributes = StepsOfSummon(unit),
        .source = summon ? summon->GetTipDesc : "",
        .shortage = Shortage::LeaveToServer,
        .freeFightPlaces = 0,
        .activate = [id] { Ask(net::CSActivateSummonReq{id}); },
        .levelUp = [id] { Ask(net::CSSummonUpLvReq{id}); },
        .fight = [summonId] { ISummonUI::ShowSummonFightUI(summonId); }});
}

}  // namespace TzGame
