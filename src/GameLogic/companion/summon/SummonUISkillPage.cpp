/*
 * Turns the skill rows of a beast into lines for the shared skill page, and opens the shared
 * dialog that raises one of them. SkillOfSummon is the single source for both: it joins the level
 * held by the server's entry with the table rows. A line's button raises an event rather than
 * opening the dialog itself, and the request is sent from the dialog.
 */
#include "GameLogic/companion/summon/SummonUISkillPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/rules/SummonWorth.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

using ResDef::SummonSkillConfig;

UnitSkill SkillOfSummon(uint32_t summonId, uint32_t skillType) {
  const uint32_t level = ResDef::SummonWorth::SkillLevelOf(SummonDataMgr::Instance().EntryOf(summonId), skillType);
  const Table<SummonSkillConfig> skills;
  // A skill not yet granted has level 0 and is described by its row of level 1, while the level
  // passed on stays 0.
  const auto* now = skills.Get(summonId, skillType, std::max(level, 1u));
  if (now == nullptr) return {};
  UnitSkill skill{
      .name = now->SkillName, .level = level, .effect = now->SkillDesc, .cost = Cost::Of(*now), .isLeftToServer = true};
  if (const auto* inBattle = Table<ResDef::SkillBaseConfg>().Get(now->SummonSkillID)) skill.icon = inBattle->SkillIcon;
  if (const auto* summon = Table<ResDef::SummonBaseConfig>().Get(summonId)) {
    skill.quality = summon->SummonQuality;
  }
  // At level 0 the next row would be the very row already shown, so a next effect is given only
  // from level 1 on. At the top level there is no next row, and nextEffect stays unset.
  if (const auto* next = skills.Find(summonId, skillType, level + 1); next && level > 0) {
    skill.nextEffect = next->SkillDesc;
  }
  if (level == 0) skill.obstacle = Tr(TextDefine::ID_LABEL_SUMMON__LEVEL_UNLOCK, now->UnlockiLv);
  return skill;
}

}  // namespace

void SummonUISkillPage::ShowUnit(uint32_t summonId) {
  std::vector<UnitSkillLine> lines;
  for (const SummonSkillConfig* row : ResDef::SummonWorth::SkillsOf(summonId)) {
    const uint32_t type = row->SkillType;
    // The last argument is not used by OfferSummonSkillLevelUp, which looks up the present level
    // itself.
    lines.push_back({.skill = SkillOfSummon(summonId, type),
                     .levelUp = [summonId, type] { ISummonUI::ShowSummonSkillUpLvUI(summonId, type, 1); }});
  }
  Fill(lines);
}

void OfferSummonSkillLevelUp(uint32_t summonId, uint32_t skillType, uint32_t /*level*/) {
  UnitSkillUI::OfferLevelUp({.readSkill = [summonId, skillType] { return SkillOfSummon(summonId, skillType); },
                             .dataChanged = ISummonUI::SummonDataChange,
                             .levelUp =
                                 [summonId, skillType] {
                                   // The skill is read again at the moment of the press, so
                                   // nothing is sent for one that is still locked or already at
                                   // its top level.
                                   if (!SkillOfSummon(summonId, skillType).nextEffect) return;
                                   Ask(net::CSSummonSkillUpLvReq{static_cast<int32_t>(summonId), skillType});
                                 }});
}

}  // namespace TzGame
