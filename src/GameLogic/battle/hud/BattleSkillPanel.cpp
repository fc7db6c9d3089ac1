/*
 * Keeps the hero's MP, his two moves and the transformation page up to date. Events lead to two
 * refreshes, RefreshSkillInfo for MP and moves and RefreshBianShenInfo for the page, which read
 * the current state anew instead of relying on the event's values. BianShenStart and BianShenEnd
 * additionally swap the MP display for the transformation and back.
 */
#include "GameLogic/battle/hud/BattleSkillPanel.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/BattleLogicData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/BattleBianShenPage.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/battle/hud/SkillButtons.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Where moves are free they come from what the player has picked up in the match; otherwise from
// the list the hero was created with. If the source is missing, both entries are empty, and the
// buttons are refreshed with a default skill ID.
std::array<BattleCore::ZhaoShiEntry, 2> EquippedMoves(const BattleCore::ActorEntity& hero) {
  if (!hero.CreateData.m_playerParam) return {};
  if (!BattleSys::Instance().AreMovesFree()) return hero.CreateData.m_playerParam->m_zhaoShiList;
  BattleCore::BattleLogicData* mode = BattleSys::Instance().LogicVisual().GetBattleLogicData();
  const BattleCore::PlayerPickups* pickups = mode ? mode->FindPickups(hero.CreateData.RoleId()) : nullptr;
  if (pickups == nullptr) return {};
  return pickups->CurEquipZhaoShi;
}

}  // namespace

void BattleSkillPanel::OnCreate() {
  m_itemLongHunSkill.as<BattleMainUILongHunSkillItem>();
  m_itemSummonPet.as<BattleMainUISummonPetItem>();
  m_itemLingQiSkill.as<BattleMainUILingQiSkillItem>();
  // PvP shows the skills even to a player who has not unlocked them.
  m_goSkillNode.show(BattleSys::Instance().IsPvp() ||
                     FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_BATTLE_SKILL));
  m_goMpNode.show(!BattleSys::Instance().AreMovesFree());

  // Late in the frame, when the move that has cost the MP has also begun to cool.
  live([this] { RefreshSkillInfo(); }, IBattleLogic::OnStartLevel, IBattleUI::MainPlayerMPChg,
       IBattleUI::MainPlayerZhaoShiChg);
  live([this] { RefreshBianShenInfo(); }, IBattleLogic::OnStartLevel, IBianShenUI::BianShenLeftCountChange,
       IBianShenUI::BianShenStart, IBianShenUI::BianShenEnd);
  AddUIEvent(IBianShenUI::BianShenStart, Bind<&BattleSkillPanel::BianShenStart>(this));
  AddUIEvent(IBianShenUI::BianShenEnd, [this] { BianShenEnd(); });
}

void BattleSkillPanel::RefreshSkillInfo() {
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  // Before the hero exists the panel keeps what it shows; a later event fills it.
  if (hero == nullptr) return;
  const int maxMp = hero->Data->AttrData().MaxMP;
  m_imgMp.fill(HudValues::Share(hero->Data->MP(), maxMp));
  m_textMp.text(Format("<color=#FFFFFF>{0}</color>/{1}", hero->Data->MP(), maxMp));

  // The order of the two entries decides the side: the first is the left button, the second the
  // right.
  const auto [left, right] = EquippedMoves(*hero);
  m_itemLeftSkill.as<BattleSkillItem>().RefreshState(left.m_skillID, *hero);
  m_itemRightSkill.as<BattleSkillItem>().RefreshState(right.m_skillID, *hero);
}

void BattleSkillPanel::RefreshBianShenInfo() {
  m_itemBianShenPage.show(!BattleSys::Instance().IsPvp() &&
                          FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_BIANSHEN));
  // Refreshed even when it has just been hidden.
  m_itemBianShenPage->RefreshUI();
}

// The transformation's time takes the place of the MP.
void BattleSkillPanel::BianShenStart(uint32_t bianShenType, uint32_t actorId) {
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  // The event carries an actor ID, and another actor's transformation must not touch this hero's
  // panel.
  if (hero == nullptr || hero->ActorID != actorId) return;
  m_goMpNode.show(false);
  m_itemBianShenPage->BianShenStart(bianShenType, *hero);
}

void BattleSkillPanel::BianShenEnd() {
  // The same condition as in OnCreate, so that the end of a transformation does not bring up MP in
  // a mode with free moves.
  m_goMpNode.show(!BattleSys::Instance().AreMovesFree());
  m_itemBianShenPage->BianShenEnd();
}

}  // namespace TzGame
