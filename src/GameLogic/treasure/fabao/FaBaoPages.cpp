/*
 * Prepares the base page and the skill page for one treasure. Each ShowUnit gathers role data and
 * table rows into plain values and callbacks and passes them to the page's Fill. The callbacks
 * send requests or raise an event and alter no role data themselves; new state arrives with the
 * server's pushes.
 */
#include "GameLogic/treasure/fabao/FaBaoPages.h"

#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoNetMgr.h"
#include "GameLogic/treasure/fabao/FaBaoSkill.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

// At the top level the values lead to themselves.
std::vector<AttrStep> AttributesOf(const GrowthUnit& unit) {
  const Table<ResDef::FaBaoLevelConfig> levels;
  const auto* now = levels.Get(unit.id, unit.level);
  const auto* next = levels.Find(unit.id, unit.level + 1);
  // An active treasure at level 5 shows the step from row 5 to row 6, or from 5 to 5 if there is
  // no row 6. One that is not active gets no next row, just the values of its present level.
  return AttrStepsOfRows(now, unit.isActive ? (next ? next : now) : nullptr);
}

}  // namespace

void FaBaoBasePageUI::ShowUnit(uint32_t faBaoType) {
  const FaBaoData& data = CurrentRole()->FaBaoData();
  const auto* base = Table<ResDef::FaBaoBaseConfig>().Get(faBaoType);
  const GrowthUnit unit = data.GetFaBaoInfo(faBaoType);
  const auto type = static_cast<int32_t>(faBaoType);
  Fill({.unit = unit,
        .attributes = AttributesOf(unit),
        .source = base ? base->GetTipDesc : "",
        .freeFightPlaces = data.GetFreeFightPlaces(),
        .noPlaceTip = TextDefine::ID_LABEL_FABAO_UNWEAR_FIRST,
        .activate = [faBaoType] { FaBaoNetMgr::Instance().ActivateFaBaoReq(faBaoType); },
        .levelUp = [type] { Ask(net::CSFaBaoUpLvReq{type}); },
        .fight = [type] { Ask(net::CSWearFaBaoReq{type}); },
        .rest = [type] { Ask(net::CSUnWearFaBaoReq{type}); }});
}

void FaBaoSkillPageUI::ShowUnit(uint32_t faBaoType) {
  const auto type = static_cast<int32_t>(faBaoType);
  std::vector<UnitSkillLine> lines;
  for (const FaBaoSkill& skill : FaBaoSkill::AllOf(CurrentRole()->FaBaoData(), faBaoType)) {
    const auto position = static_cast<int32_t>(skill.position);
    const auto askForLevel = [=] { Ask(net::CSFaBaoSkillUpLvReq{type, position}); };
    // The skill is copied into the callback, which runs long after the loop's own one is gone.
    // Levelling passes the request to Advance, while activation sends its request directly.
    lines.push_back({.skill = skill.skill,
                     .levelUp = [skill = skill.skill, askForLevel] { skill.Advance(askForLevel); },
                     .activate = [=] { FaBaoNetMgr::Instance().ActivateFaBaoSkillReq(type, position); }});
    // Only a learned skill gets a tap that opens its details; other lines keep their default.
    if (skill.skill.IsLearned()) {
      lines.back().tap = [=, pos = skill.position] { IFaBaoUI::ShowFaBaoSkillDetailUI(faBaoType, pos); };
    }
  }
  Fill(lines);
}

}  // namespace TzGame
