/*
 * Casts the player's next LongHun skill on request and marks it used once it starts. The request
 * handler checks the cooldown, looks up the row for the entry's skill and level, and plays that
 * row's ActiveSkillID. Nothing is consumed there: UseActiveSkill comes back through the second
 * handler, which calls UseLongHunSkill. Both handlers read the current entry through NextSkill.
 */
#include "BattleCore/combat/actors/YuanShenSkillCmpt.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/LongHunConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

// ID and level together select the config row, so an entry with either at zero counts as empty.
bool IsFilled(const LongHunSkillEntry& entry) { return entry.m_skillID != 0 && entry.m_skillLevel != 0; }

}  // namespace

void YuanShenSkillCmpt::Awake() {
  AddEventListener<ActorEntityEventType::ActorUseLongHunSkill, &YuanShenSkillCmpt::OnActorUseLongHunSkill>();
  AddEventListener<ActorEntityEventType::UseActiveSkill, &YuanShenSkillCmpt::OnUseActiveSkill>();
}

LongHunSkillEntry YuanShenSkillCmpt::NextSkill() const {
  const LongHunSkillEntry* entry = Data().GetCurLongHunSkillEntry();
  return entry ? *entry : LongHunSkillEntry{};
}

void YuanShenSkillCmpt::OnActorUseLongHunSkill() {
  if (Data().LongHunSkillIsInCD()) return;
  const LongHunSkillEntry next = NextSkill();
  if (!IsFilled(next)) {
    return BLogger::Error("OnActorUseLongHunSkill Error Skill Index: {0},SkillID : {1},SkillLv : {2}",
                          Data().CurLongHunSkillIndex, next.m_skillID, next.m_skillLevel);
  }
  const LongHunSkillConfig* skill = LongHunConfigMgr::Instance().GetSkillCfg(next.m_skillID, next.m_skillLevel);
  if (!skill) {
    return BLogger::Error("OnActorUseLongHunSkill Error SkillID : {0},SkillLv : {1}, Cfg is null", next.m_skillID,
                          next.m_skillLevel);
  }
  Player().Caster->PlaySkill(skill->ActiveSkillID, Player().Target(), {.forceCaster = true, .isZhaoShi = true});
  // The level logic hears of the command without regard to what PlaySkill did.
  if (Context().logic) Context().logic->OnCmdSkill(&Player(), skill->ActiveSkillID);
}

// The skill counts as used only when it really starts, however it came to be cast.
void YuanShenSkillCmpt::OnUseActiveSkill(uint32_t skillID, const UseActiveSkillEventParam&) {
  // This event also reports other active skills, so a mismatch is normal and returns without an
  // error. The lookup must come before UseLongHunSkill, while the entry is still the one being
  // cast.
  const LongHunSkillEntry next = NextSkill();
  if (!IsFilled(next)) return;
  const LongHunSkillConfig* skill = LongHunConfigMgr::Instance().GetSkillCfg(next.m_skillID, next.m_skillLevel);
  if (!skill || skill->ActiveSkillID != skillID) return;
  Data().UseLongHunSkill();
  Player().SendVisualEvent(EntityVisualEvent::ACTOR_LONGHUN_SKILL_PLAY, VisualDelivery::Queued);
}

}  // namespace BattleCore
