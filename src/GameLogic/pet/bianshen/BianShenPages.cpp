/*
 * Fills the three pages about one transformation from the role's data and the tables, and gives
 * them the requests behind their buttons. Each ShowUnit gathers everything afresh and hands it to
 * Fill in one piece. The button actions send a request and change no data here; new values arrive
 * through the server's push.
 */
#include "GameLogic/pet/bianshen/BianShenPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/pet/bianshen/BianShenSkill.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::BianShenBaseConfig;
using ResDef::BianShenLevelConfig;
using ResDef::BianShenUpStarLvConfig;

// Needs a current role, as the result of CurrentRole() is used without a check.
const BianShenData& Forms() { return CurrentRole()->BianShenData(); }

// At the top, an active one repeats what it has.
template <class Row>
std::vector<AttrStep> StepsOf(const GrowthUnit& unit, const Row* now, const Row* next) {
  // One that is not active gets no next row, so its page shows what activation brings and no step
  // beyond it.
  return AttrStepsOfRows(now, unit.isActive ? (next ? next : now) : nullptr);
}

AttrStep DurationOf(const BianShenBaseConfig& form, const BianShenUpStarLvConfig* now,
                    const BianShenUpStarLvConfig* next) {
  const auto secondsText = [](float seconds) { return GeneralText(seconds) + Tr(TextDefine::ID_LABEL_COMM_SECOND); };
  // BianShenAddTime is the whole addition at a star, not the step from the star before. With a
  // base of 30 and additions of 5 now and 8 next, the line reads 35, then 38, with a gain of +3.
  const float addedNow = now ? now->BianShenAddTime : 0;
  AttrStep duration{.name = Tr(TextDefine::ID_LABEL_BIANSHEN_LAST_TIME),
                    .now = secondsText(form.BianShenTime + addedNow),
                    .icon = "it_hourglass"};
  // A star that does not lengthen the time leaves next and gain unset.
  if (next && next->BianShenAddTime > addedNow) {
    duration.next = secondsText(form.BianShenTime + next->BianShenAddTime);
    duration.gain = "+" + secondsText(next->BianShenAddTime - addedNow);
  }
  return duration;
}

void OfferSkillLevelUp(uint32_t bianShenType, uint32_t position) {
  UnitSkillUI::OfferLevelUp(
      {.readSkill = [=] { return BianShenSkill::At(Forms(), bianShenType, position).skill; },
       .dataChanged = IBianShenUI::UpdateBianShenData,
       .levelUp =
           [=] {
             Ask(net::CSBianShenSkillUpLvReq{static_cast<int32_t>(bianShenType), static_cast<int32_t>(position)});
           }});
}

}  // namespace

void BianShenBasePageUI::ShowUnit(uint32_t bianShenType) {
  const auto* form = Table<BianShenBaseConfig>().Get(bianShenType);
  const GrowthUnit unit = Forms().GetBianShenInfo(bianShenType);
  const auto type = static_cast<int32_t>(bianShenType);
  Fill(
      {.unit = unit,
       .attributes = StepsOf(unit, Table<BianShenLevelConfig>().Find(bianShenType, unit.level),
                             Table<BianShenLevelConfig>().Find(bianShenType, unit.level + 1)),
       .source = form ? form->GetTipDesc : "",
       .freeFightPlaces = Forms().GetFreeFightPlaces(),
       .noPlaceTip = TextDefine::ID_LABEL_BIANSHEN_UNWEAR_BIANSHEN,
       .activate = [type] { Ask(net::CSActivateBianShenReq{type}, [] { Tip(TextDefine::ID_LABEL_QYL_ACTIVED_SUC); }); },
       .levelUp = [type] { Ask(net::CSBianShenUpLvReq{type}); },
       .fight = [type] { Ask(net::CSWearBianShenReq{type}); },
       .rest = [type] { Ask(net::CSUnWearBianShenReq{type}); }});
}

void BianShenSkillPageUI::ShowUnit(uint32_t bianShenType) {
  std::vector<UnitSkillLine> lines;
  for (const BianShenSkill& skill : BianShenSkill::AllOf(Forms(), bianShenType)) {
    // The reference is good only until the next emplace_back, which may move the lines; both
    // actions are therefore set within the same pass.
    UnitSkillLine& line = lines.emplace_back(UnitSkillLine{skill.skill});
    if (skill.skill.IsLearned()) {
      line.tap = [=, pos = skill.position] { IBianShenUI::ShowBianShenSkillDetailUI(bianShenType, pos); };
    }
    // A skill without a star gate gets no level-up action. The capture copies the skill, because
    // the list from AllOf is gone once the loop ends.
    if (skill.hasStarGate) line.levelUp = [=] { OfferSkillLevelUp(bianShenType, skill.position); };
  }
  Fill(lines);
}

void BianShenBreakPageUI::ShowUnit(uint32_t bianShenType) {
  const auto* form = Table<BianShenBaseConfig>().Get(bianShenType);
  // The duration needs the form's base time, so without a row the page is left as it was.
  if (form == nullptr) return;
  // GetBianShenBreak starts from this same star level, so the rows found here belong to the step
  // below.
  const uint32_t starLevel = Forms().GetBianShenStarLv(bianShenType);
  const auto* now = Table<BianShenUpStarLvConfig>().Find(bianShenType, starLevel);
  const auto* next = Table<BianShenUpStarLvConfig>().Find(bianShenType, starLevel + 1);
  const UnitBreak step = Forms().GetBianShenBreak(bianShenType);
  std::vector<AttrStep> attributes = StepsOf(step.unit, now, next);
  // The duration comes from the form and star rows together and is no part of the attribute lists,
  // so it is put before them by hand.
  attributes.insert(attributes.begin(), DurationOf(*form, now, next));
  Fill({.step = step,
        .starName = now ? now->StarName : "",
        .nextStarName = next && step.unit.isActive ? next->StarName : "",
        .attributes = attributes,
        .raiseStar = [bianShenType](uint32_t materialId) {
          Ask(net::CSBianShenUpStarLvReq{static_cast<int32_t>(bianShenType), materialId});
        }});
}

}  // namespace TzGame
