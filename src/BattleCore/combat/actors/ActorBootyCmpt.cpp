/*
 * Turns the deaths of monsters into booty for the player. Items and gold are recorded in the
 * component as soon as a monster dies, and the events sent along only show them. Recoveries are
 * put off instead: their due times wait in a list until FixedUpdate turns each into a buff.
 */
#include "BattleCore/combat/actors/ActorBootyCmpt.h"

#include "BattleCore/combat/actors/MonsterEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelBootyHelper.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"

namespace BattleCore {

// The action reports the death of every actor, so the handler has to pick out the monsters.
// OnDestroy must remove the same binding, or the manager would go on calling a destroyed
// component.
void ActorBootyCmpt::Awake() { Context().actorMgr->OnActorDieAction += Bind<&ActorBootyCmpt::OnActorDie>(this); }

void ActorBootyCmpt::OnDestroy() { Context().actorMgr->OnActorDieAction -= Bind<&ActorBootyCmpt::OnActorDie>(this); }

void ActorBootyCmpt::FixedUpdate() {
  // Runs backwards, so that erasing an entry moves only those already visited. An empty list skips
  // the body.
  for (size_t i = m_recoveryTimes.size(); i-- > 0;) {
    if (m_recoveryTimes[i] > Context().time) continue;
    // Each due entry adds a buff of its own, even when several fall due in the same update.
    Player().BuffMgr->AddBuff(ParamConfigMgr::Instance().GetIntParam(FuncIdDef::RecoverBuffId), nullptr);
    m_recoveryTimes.erase(m_recoveryTimes.begin() + i);
  }
}

void ActorBootyCmpt::OnActorDie(ActorEntity* actor) {
  const auto* monster = dynamic_cast<const MonsterEntity*>(actor);
  if (!alive(monster)) return;
  const MonsterCfg& config = monster->Cfg();
  for (const uint32_t bootyId : config.BootyId) {
    // A zero is an unused slot in the list, not a booty row.
    if (bootyId != 0) DropItems(*monster, bootyId);
  }
  if (config.GoldNum != 0) {
    m_gold += config.GoldNum;
    ShowDrop(*monster, {.DropGold = config.GoldNum});
  }
  if (config.RecoverNum != 0) {
    // Adds one entry for each recovery, all due one unit of time later: with RecoverNum 3 at time
    // 12.5, the list gains 13.5 three times.
    m_recoveryTimes.insert(m_recoveryTimes.end(), config.RecoverNum, Context().time + 1);
    ShowDrop(*monster, {.RecoverNum = static_cast<int32_t>(config.RecoverNum)});
  }
}

// Rows of other types than goods and fixed equipment are awarded unseen.
void ActorBootyCmpt::DropItems(const MonsterEntity& monster, uint32_t bootyId) {
  using ResDef::BootyItemType;
  const int32_t level = Player().Role().playerLv;
  LevelBootyHelper::Drops drops = LevelBootyHelper::RandomBooty(Context(), level, bootyId);
  // Has to come before the drops are recorded, so that the awards and the shown items come from
  // the checked list.
  LevelBootyHelper::CheckBootyItem(Context(), level, drops);
  m_awards.insert(m_awards.end(), drops.begin(), drops.end());
  for (const BootyConfig* row : drops) {
    const bool isFixEquip = row->ItemType == BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP;
    if (!isFixEquip && row->ItemType != BootyItemType::BOOTY_ITEM_TYPE_GOODS) continue;
    ShowDrop(monster,
             {.itemID = row->ItemID, .itemNum = row->ItemCnt, .IsFixEquip = isFixEquip, .IsBoss = monster.IsBoss()});
  }
}

// Takes the drop by value and fills in the role and position that items, gold and recoveries
// share, so callers set only what differs.
void ActorBootyCmpt::ShowDrop(const MonsterEntity& monster, LevelDropParam drop) {
  drop.roleID = Player().Role().roleId;
  drop.worldID = Player().Role().worldID;
  drop.dropPos = monster.Position();
  // Without a level logic nothing is shown, but what the callers recorded still counts.
  if (Context().logic)
    Context().logic->SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_DROP, drop, VisualDelivery::Queued);
}

}  // namespace BattleCore
