/*
 * Runs the two transformation buttons and the countdown of the active form. RefreshUI copies the
 * hero's two entries into the buttons, and a tap sends the type kept from the last refresh to the
 * battle core. BianShenStart opens the countdown, a timer carries it on through ShowTime, and
 * BianShenEnd takes timer, node and effects away again.
 */
#include "GameLogic/battle/hud/BattleBianShenPage.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/ResDef/BianShenBaseConfig.h"
#include "GameProto/ResDef/BianShenUpStarLvConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

// Accepts null, so that an empty slot and a form without a skill both come out as null.
const ResDef::SkillBaseConfg* SkillOfForm(const ResDef::BianShenBaseConfig* form) {
  return form ? SkillConfigMgr::Instance().GetSkillBaseConfig(form->SkillID) : nullptr;
}

float SecondsOfForm(const ResDef::BianShenBaseConfig& form, BattleCore::ActorData& hero) {
  const BattleCore::BianShenEntry* entry = hero.GetBianShenEntry(form.BianShenType);
  const auto* star =
      Table<ResDef::BianShenUpStarLvConfig>().Find(form.BianShenType, entry ? entry->m_bianShenStarLv : 1);
  return form.BianShenTime + (star ? star->BianShenAddTime : 0) + hero.BianShenBondAddTime.AsFloat();
}

}  // namespace

void BattleBianShenItem::OnCreate() {
  click([this] {
    if (m_usableType == 0) return;
    if (BattleCoreSys::Instance().IsCurrBattleFinish()) return Tip(TextDefine::ID_LABEL_BIANSHEN_END_BATTLE);
    BattleCoreSys::Instance().UseBianShen(m_usableType);
  });
}

void BattleBianShenItem::UpdateInfo(const BattleCore::BianShenEntry& entry, int movesUsed) {
  const auto* form =
      entry.m_bianShenType != 0 ? Table<ResDef::BianShenBaseConfig>().Get(entry.m_bianShenType) : nullptr;
  const ResDef::SkillBaseConfg* skill = SkillOfForm(form);
  // A skill is found only through a form, so form is not null wherever skill is set; the counter
  // below relies on this too. A slot whose uses are spent keeps its icon, but grey and with type
  // 0, which the tap ignores.
  m_usableType = skill && entry.m_leftBianShenCount > 0 ? form->BianShenType : 0;
  m_goEmpty.show(skill == nullptr);
  m_imgDisc.show(skill != nullptr);
  m_imgIcon.show(skill != nullptr);
  m_imgIcon.grey(m_usableType == 0);
  if (skill) UISpriteHelper::SetSprite(m_imgIcon, skill->SkillIcon);

  const int movesNeeded = entry.m_maxTotalUseZhaoShiNum;
  // The counter stays hidden until the first move has been used, and for a form that needs none.
  m_imgNeedNumBg.show(skill && form->IsShowCalZhaoShi && movesUsed != 0 && movesNeeded != 0);
  m_imgNeedNum.fill(HudValues::Share(movesUsed, movesNeeded));
  m_textNeedNum.text(Tr(TextDefine::ID_LABEL_BIANSHEN_NEED_ZHAOSHI_NUM, movesUsed, movesNeeded));
}

void BattleBianShenPage::RefreshUI() {
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  if (hero == nullptr) return;
  m_itemLeftBianShen->UpdateInfo(hero->Data->BianShenEntrys[0], hero->Data->TotalUseZhaoShiNum());
  m_itemRightBianShen->UpdateInfo(hero->Data->BianShenEntrys[1], hero->Data->TotalUseZhaoShiNum());
}

void BattleBianShenPage::BianShenStart(uint32_t bianShenType, const BattleCore::ActorEntity& hero) {
  // Ends the previous form first, or its timer would go on counting beside the new one. An unknown
  // type therefore leaves the countdown closed.
  BianShenEnd();
  const auto* form = Table<ResDef::BianShenBaseConfig>().Get(bianShenType);
  if (form == nullptr) return;

  m_goTimeNode.show(true);
  if (const auto* skill = SkillOfForm(form)) UISpriteHelper::SetSprite(m_imgSkill, skill->SkillIcon);
  m_effects[0].Show(*this, m_tfEffect1, CommonEffectID::EffectBianShenUI1);
  m_effects[1].Show(*this, m_tfEffect2, CommonEffectID::EffectBianShenUI2);
  m_effects[2].Show(*this, m_tfEffect3Top, CommonEffectID::EffectBianShenUI3);
  m_effects[3].Show(*this, m_tfEffect3Bottom, CommonEffectID::EffectBianShenUI3);

  // The timer exists before the first ShowTime, so that a total of 0 or less can end it at once.
  // From 13.5 seconds it shows 12.5 after one tick and 0.5 after thirteen, and the fourteenth ends
  // it.
  m_gameTimer = Scope().Every(1, [this] { ShowTime(m_recoverTime - 1); }, TimeBase::Game);
  // Must be set before ShowTime, which measures the fill against it.
  m_maxTime = SecondsOfForm(*form, *hero.Data);
  ShowTime(m_maxTime);
}

void BattleBianShenPage::ShowTime(float secondsLeft) {
  m_recoverTime = secondsLeft;
  if (secondsLeft <= 0) return BianShenEnd();
  m_textTime.text(Tr(TextDefine::ID_LABEL_BIANSHEN_TIME, secondsLeft));
  m_imgTime.fill(HudValues::Share(secondsLeft, m_maxTime));
}

// Also runs when no countdown is open, since BianShenStart begins with it, and from within the
// timer's own callback when the time is up.
void BattleBianShenPage::BianShenEnd() {
  GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
  m_goTimeNode.show(false);
  for (EffectSlot& effect : m_effects) effect.Clear();
}

}  // namespace TzGame
