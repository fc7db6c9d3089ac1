/*
 * Fills the four skill buttons from the steered hero and sends their clicks to BattleCoreSys.
 * Three of them refresh themselves on battle events, while the martial-art button waits for a call
 * of RefreshState. Each refresh hands the cooldown to ShowCooldown, and CoolingButton::OnUpdate
 * carries it on between refreshes.
 */
#include "GameLogic/battle/hud/SkillButtons.h"

#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/LingQiFuncParam.h"
#include "GameProto/ResDef/LingQiTypeConfig.h"
#include "GameProto/ResDef/LongHunSkillConfig.h"
#include "GameProto/ResDef/SummonBaseConfig.h"
#include "GameProto/ResDef/SummonStoveConfig.h"
#include "GameProto/ResDef/TianGongTypeConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using BattleCore::ActorEntity;

const ActorEntity* SteeredHero() { return BattleSys::Instance().GetMainPlayerEntity(); }

bool CanPay(const ActorEntity& hero, const ResDef::SkillBaseConfg& move) {
  // Both sides become int64_t, so that 32-bit values compare by value even if one is signed and
  // the other is not.
  return BattleSys::Instance().AreMovesFree() || int64_t{hero.Data->MP()} >= int64_t{move.CostMP};
}

// Without a role, id 0 is looked up. An id without a row gives null, on which UpdateItem hides the
// button.
const ResDef::SkillBaseConfg* SkillOfFightingLingQi() {
  const uint32_t fighting = CurrentRole() ? CurrentRole()->LingQiData().GetFightingLingQiID() : 0;
  const auto* type = Table<ResDef::LingQiTypeConfig>().Find(fighting);
  return type ? SkillConfigMgr::Instance().GetSkillBaseConfig(type->ActiveSkillID) : nullptr;
}

}  // namespace

void BattleSkillItem::OnCreate() {
  click([this] { OnClickSkillItem(); });
}

void BattleSkillItem::RefreshState(uint32_t skillId, const ActorEntity& hero) {
  // Id 0 is not looked up, because a miss would be reported. A skill whose row is missing is then
  // shown like an empty slot.
  m_cfg = skillId != 0 ? SkillConfigMgr::Instance().GetSkillBaseConfig(skillId) : nullptr;
  const bool hasCosts = m_cfg && !BattleSys::Instance().AreMovesFree();
  m_isAffordable = m_cfg && CanPay(hero, *m_cfg);
  m_imgDisc.show(m_cfg != nullptr);
  m_imgIcon.show(m_cfg != nullptr);
  // Grey stands for a cost that cannot be paid; a cooldown does not grey the icon.
  m_imgIcon.grey(!m_isAffordable);
  m_goEmpty.show(m_cfg == nullptr);
  m_goCost.show(hasCosts);
  ShowTianGongFrame();
  if (m_cfg) UISpriteHelper::SetSprite(m_imgIcon, m_cfg->SkillIcon);
  // An empty slot and free moves are shown as ready, which also replaces the cooldown of the skill
  // shown before.
  if (!hasCosts) return ShowCooldown(0, 0);

  m_textMp.number(m_cfg->CostMP);
  // The hero's reduction is taken off in seconds: a SkillCD of 8 with a reduction of 1.5 gives
  // 6.5, and a reduction of 9 gives 0 instead of a negative time.
  const float fullSeconds = static_cast<float>(m_cfg->SkillCD) - hero.Data->AttrData().ZhaoShiCD.AsFloat();
  ShowCooldown(hero.GetSkillCDPercent(skillId).AsFloat(), std::max(fullSeconds, 0.0f));
}

// The frame depends on the role and not on the move, so an empty slot wears it too.
void BattleSkillItem::ShowTianGongFrame() {
  const uint32_t fighting = CurrentRole() ? CurrentRole()->TianGongData().GetFightingTianGongID() : 0;
  const auto* type = Table<ResDef::TianGongTypeConfig>().Find(fighting);
  m_imgTianGongFrame.show(type != nullptr);
  if (type) UISpriteHelper::SetSprite(m_imgTianGongFrame, type->SkillFrameUrl);
}

void BattleSkillItem::OnUpdate() {
  CoolingButton::OnUpdate();
  // IsCooling goes by whether the cooldown is on show, so the base update has to run first to
  // bring that up to date.
  m_goReady.show(m_isAffordable && !IsCooling());
}

void BattleSkillItem::OnClickSkillItem() const {
  const ActorEntity* hero = SteeredHero();
  // m_isAffordable is only as fresh as the last refresh, so cost and cooldown are asked of the
  // hero again. The check for a silence comes last because it may tell the player something, which
  // a tap on an empty or cooling slot should not do.
  if (m_cfg == nullptr || hero == nullptr || !CanPay(*hero, *m_cfg) || hero->IsSkillInCD(m_cfg->SkillID)) return;
  if (BuffsAllowSkills(*hero)) BattleCoreSys::Instance().UseSkill(m_cfg->SkillID);
}

void BattleMainUILongHunSkillItem::OnCreate() {
  click([] { BattleCoreSys::Instance().UseLongHunSkill(); });
  live([this] { UpdateItem(); }, IBattleLogic::OnStartLevel, IBattleUI::OnPlayLongHunSkill);
}

void BattleMainUILongHunSkillItem::UpdateItem() {
  const ActorEntity* hero = SteeredHero();
  const BattleCore::LongHunSkillEntry* next = hero ? hero->Data->GetCurLongHunSkillEntry() : nullptr;
  // An entry with id or level 0 counts as none and is sorted out before the table is asked.
  const bool hasOne = next && next->m_skillID != 0 && next->m_skillLevel != 0;
  const auto* skill = hasOne ? Table<ResDef::LongHunSkillConfig>().Get(next->m_skillID, next->m_skillLevel) : nullptr;
  Show(skill != nullptr);
  if (skill == nullptr) return;
  UISpriteHelper::SetSprite(m_imgIcon, skill->SkillIcon);
  // The hero cannot be null here, since the row was found through his own entry.
  ShowCooldown(hero->GetLongHunSkillCDPercent().AsFloat(), static_cast<float>(skill->SkillCoolTime));
}

void BattleMainUISummonPetItem::OnCreate() {
  click([] { BattleCoreSys::Instance().SummonPet(); });
  live([this] { UpdateItem(); }, IBattleLogic::OnStartLevel, IBattleUI::OnPlayerSummon);
}

void BattleMainUISummonPetItem::UpdateItem() {
  const ActorEntity* hero = SteeredHero();
  // The stove level is read from the player parameters below, so a hero without them counts as
  // having no summon.
  const uint32_t summonId = hero && hero->CreateData.m_playerParam ? hero->Data->GetCurSummonID() : 0;
  if (summonId == 0) return Show(false);
  const auto* summon = Table<ResDef::SummonBaseConfig>().Get(summonId);
  const auto* stove = Table<ResDef::SummonStoveConfig>().Get(hero->CreateData.m_playerParam->summonData.StoveLevel);
  Show(summon && stove);
  // Relies on Visible() giving back what Show was just told: both rows are dereferenced below.
  if (!Visible()) return;
  UISpriteHelper::SetSprite(m_imgIcon, summon->FightIcon);
  // The full time comes from the stove's level, not from the summon's row.
  ShowCooldown(hero->Data->GetSummonCDPercent().AsFloat(), static_cast<float>(stove->FightTime));
}

// What a summon has left of its time is kept for the next stage.
void BattleMainUISummonPetItem::OnUpdate() {
  if (!BattleCoreSys::Instance().IsCurrBattleFinish()) CoolingButton::OnUpdate();
}

void BattleMainUILingQiSkillItem::OnCreate() {
  click([this] { OnClickLingQiSkillItem(); });
  AddUIEvent(IBattleUI::RefreshLingQiSkillData, Bind<&BattleMainUILingQiSkillItem::UpdateItem>(this));
  // At the start of a level the values are read from the hero himself; without a hero the button
  // stays as it is.
  AddUIEvent(IBattleLogic::OnStartLevel, [this] {
    if (const ActorEntity* hero = SteeredHero()) UpdateItem(hero->Data->Rage(), hero->Data->RageDeclineTime);
  });
}

void BattleMainUILingQiSkillItem::UpdateItem(int rage, int declineSeconds) {
  m_cfg = SkillOfFightingLingQi();
  Show(m_cfg != nullptr);
  if (m_cfg == nullptr) return;
  UISpriteHelper::SetSprite(m_imgIcon, m_cfg->SkillIcon);
  const float rageLimit = Param(ResDef::LingQiFuncParam::LINGQI_PARAM_4);
  // With a limit of 1000, 250 rage gives 0.25, and 1000 or more gives 1, at which the ready sign
  // appears.
  m_rageShare = HudValues::Share(rage, rageLimit);
  // The decline time is passed as the whole duration with a share of 1, so each refresh starts it
  // as a full cooldown.
  ShowCooldown(1, static_cast<float>(declineSeconds));
}

void BattleMainUILingQiSkillItem::OnUpdate() {
  // The fill glides up but drops at once. From 0.2 towards 0.6 in a frame of 0.05 s it moves a
  // fifth of the way, to 0.28; when the share falls to 0, the smaller value empties it in the same
  // frame.
  m_imgProg.fill(std::min(HudValues::Glide(m_imgProg->FillAmount(), m_rageShare), m_rageShare));
  m_goReady.show(m_rageShare >= 1);
  // After the battle the cooldown stands still, while the fill above goes on gliding.
  if (!BattleCoreSys::Instance().IsCurrBattleFinish()) CoolingButton::OnUpdate();
}

void BattleMainUILingQiSkillItem::OnClickLingQiSkillItem() const {
  const ActorEntity* hero = SteeredHero();
  // m_rageShare only serves the display; whether the skill may be used is asked of the rage
  // manager, which a hero may lack.
  if (m_cfg == nullptr || hero == nullptr || !hero->GetRageMgr() || !hero->GetRageMgr()->IsCanUseSkill()) return;
  if (BuffsAllowSkills(*hero)) BattleCoreSys::Instance().UseLingQiSkill(m_cfg->SkillID);
}

}  // namespace TzGame
