/*
 * Takes one pick-up from idle through being collected to collected. Each tick it finds the actors
 * who overlap it, settles which of them is the collector, and rewards him once he has stayed for
 * the row's CollectTime. Item and collector point to each other, and both links are set and
 * cleared together, which is how an actor is kept to one item at a time. The rewards themselves
 * are given by the level logic and its experience calculation.
 */
#include "BattleCore/levels/items/CollectItemEntity.h"

#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/items/ActorsOnItem.h"
#include "BattleCore/levels/rewards/LevelExpCalc.h"

namespace BattleCore {
namespace {

// Lives in the battle's context instead of a static, so that the numbering belongs to one battle.
struct CollectItemCounter {
  uint64_t lastGid = 0;
};

}  // namespace

CollectItemEntity::CollectItemEntity(BattleLevelLogic& logic, const CollectItemConfig& itemCfg)
    : Entity(logic.Context()),
      ItemCfg(itemCfg),
      GID(++Context().Shared<CollectItemCounter>().lastGid),
      CreateTime(Context().time),
      m_logic(logic) {}

void CollectItemEntity::SetPos(const TSVector2& gridPos) {
  m_gridPos = gridPos;
  // Without logic info only the grid cell is stored, and the transform stays as it was.
  if (const LevelLogicInfo* grid = m_logic.GetLogicInfo()) transform.SetPosition(grid->ConvGridPosToMapPos(gridPos));
}

bool CollectItemEntity::IsOver() const {
  // The lifetime runs on during collecting: an item made at 20 with an ExistTime of 30 that is
  // abandoned at 52 is over at once.
  if (m_itemState == CollectItemState::Idle) return Context().time >= CreateTime + ItemCfg.ExistTime;
  return m_itemState == CollectItemState::Collected;
}

void CollectItemEntity::Update() {
  FlushVisualEvent();
  if (m_itemState != CollectItemState::Collected) CheckCollision();
}

void CollectItemEntity::CheckCollision() {
  FindActorsOnItem(*this, m_touchActorList);
  ActorEntity* candidate = nullptr;
  for (ActorEntity* actor : m_touchActorList) {
    if (!m_logic.CheckActorCanCollect(actor, this)) {
      SendVisualEvent(EntityVisualEvent::LEVEL_CANT_GET_COLLECTITEM, actor, VisualDelivery::Merged);
    } else if (actor == m_curTouchActor) {
      // The present collector wins over actors listed before him, and returning here leaves his
      // start time alone. If the level logic refuses him, he loses the item as if he had walked
      // off.
      return CheckCollectTime();
    } else if (!candidate && CanTakeOver(*actor)) {
      candidate = actor;
    }
  }
  SetCurCollectActor(candidate);
  // Checked in the same tick as the takeover, so a CollectTime of 0 gives the item at once.
  CheckCollectTime();
}

// A free ZhaoShi slot is asked for only when collecting begins, not again while it lasts.
bool CollectItemEntity::CanTakeOver(const ActorEntity& actor) const {
  return !actor.CurCollectItem() && (FuncType() != PvpItemFuncType::AddZhaoShi || !CheckActorZhaoShiFull(actor));
}

// Also true for an actor who is no player and for a player without pickups, since neither has a
// slot to fill.
bool CollectItemEntity::CheckActorZhaoShiFull(const ActorEntity& actor) const {
  if (!ActorEntityHelper::IsPlayerActor(&actor)) return true;
  PlayerPickups* pickups = m_logic.GetBattleLogicData().FindPickups(actor.CreateData.RoleId());
  return !pickups || !pickups->EmptyZhaoShiSlot();
}

void CollectItemEntity::SetCurCollectActor(ActorEntity* newActor) {
  if (same(newActor, m_curTouchActor)) return;
  // Frees the old collector for other items, because CanTakeOver refuses an actor who still has
  // one.
  if (alive(m_curTouchActor)) m_curTouchActor->SetCurCollectItem(nullptr);

  m_curTouchActor = newActor;
  if (newActor) {
    m_itemState = CollectItemState::BeCollecting;
    m_beginCollectTime = Context().time;
    newActor->SetCurCollectItem(this);
  } else {
    m_itemState = CollectItemState::Idle;
    m_beginCollectTime.reset();
  }
  SendVisualEvent(EntityVisualEvent::LEVEL_COLLECTITEM_DATA_CHG, VisualDelivery::Merged);
}

void CollectItemEntity::CheckCollectTime() {
  if (!m_beginCollectTime || ActorEntityHelper::IsDied(m_curTouchActor)) return;
  if (Context().time < *m_beginCollectTime + ItemCfg.CollectTime) return;

  // The reward comes before the state changes, so OnOnCollectSucc still sees the item as
  // BeCollecting, with its collector set.
  OnCollectSucc(m_curTouchActor);
  m_itemState = CollectItemState::Collected;
  SendVisualEvent(EntityVisualEvent::LEVEL_COLLECTITEM_DATA_CHG, VisualDelivery::Merged);
  std::exchange(m_curTouchActor, nullptr)->SetCurCollectItem(nullptr);
}

// Buffs, skills and ZhaoShi reach players only; another actor uses the item up without them. The
// level logic is told in either case, even for a type that has no case here.
void CollectItemEntity::OnCollectSucc(ActorEntity* actor) {
  const bool isPlayer = ActorEntityHelper::IsPlayerActor(actor);
  switch (FuncType()) {
    case PvpItemFuncType::AddBuff:
    case PvpItemFuncType::AddSkill:
      if (isPlayer) m_logic.ClientLearnSkill(actor->CreateData.RoleId(), ItemCfg.FuncParam);
      break;
    case PvpItemFuncType::AddZhaoShi:
      if (isPlayer) m_logic.ClientEquipZhaoShi(actor, ItemCfg.FuncParam);
      break;
    case PvpItemFuncType::AddExp:
      if (LevelExpCalc* experience = m_logic.GetExpCalc()) experience->AddExp(actor, ItemCfg.FuncParam);
      break;
  }
  m_logic.OnOnCollectSucc(actor, this);
}

}  // namespace BattleCore
