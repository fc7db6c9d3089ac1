/*
 * Shows how far the actor has come in collecting its current item. A change of target stores the
 * start and the length and shows or hides the bar; each late update then works out the share from
 * the battle's time.
 */
#include "GameLogic/scene/collect/PlayerPickUpBar.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/items/CollectItemEntity.h"

#include "GameLogic/scene/actor/GameActor.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void PlayerPickUpBar::Awake() {
  m_tag.Create("UI/PlayerPickUpBarNode", "UI/PlayerPickUpBar");
  m_tag.Node().show(false);
  m_imgProgress = m_tag.Find<ImageHandle>("m_imgProgress");
  m_textProgress = m_tag.Find<TextHandle>("Image/m_textProgress");
  AddEntityEventListener(EntityVisualEvent::ACTOR_COLLECT_TARGET_CHANGE, Bind<&PlayerPickUpBar::HandPickUpItem>(this));
  RequestLoopLateUpdate();
}

// Runs when a target is gained, changed or lost; without one the bar is hidden and the old times
// stay unused.
void PlayerPickUpBar::HandPickUpItem() {
  const BattleCore::CollectItemEntity* item = OwnActor().BindEntity->CurCollectItem();
  m_tag.Node().show(item != nullptr);
  if (!item) return;
  m_pickTime = item->ItemCfg.CollectTime.AsFloat();
  m_startTime = item->BeginCollectTime().value_or(0).AsFloat();
}

void PlayerPickUpBar::LateUpdate() {
  if (!m_tag.Node().shown()) return;
  const float elapsed = OwnActor().BindEntity->Context().time.AsFloat() - m_startTime;
  // Also keeps a length of 0 away from the divisions below.
  if (m_pickTime <= 0 || elapsed > m_pickTime) return m_tag.Node().show(false);
  m_tag.PlaceOver(OwnActor());
  m_imgProgress.fill(elapsed / m_pickTime);
  // The cast cuts off: 1.5 of 2 seconds gives 75%, and 99.9 shows as 99%.
  m_textProgress.text(Format("{0}%", static_cast<int>(elapsed / m_pickTime * 100)));
}

}  // namespace TzGame
