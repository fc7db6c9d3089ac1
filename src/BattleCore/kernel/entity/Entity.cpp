/*
 * Ties an entity to its host visual and to the queue of events meant for it. Events are queued
 * only while there is a visual, and reach it in a later flush or at once, as the delivery mode
 * asks.
 */
#include "BattleCore/kernel/entity/Entity.h"

#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void Entity::ClearWhenInPool() {
  // Goes first: once the visual pointer is null, the SetPosition below puts no event into the
  // cache that has just been cleared.
  DestoryVisual();
  m_visualEventCache.Clear();
  Debuger.Clear();
  transform.SetPosition(TSVector::zero);
}

void Entity::CreateVisual() {
  if (!visual) visual = m_context->visualFactory.CreateVisual(*this);
}

void Entity::DestoryVisual() {
  if (visual) m_context->visualFactory.FreeVisual(*this);
}

void Entity::SendVisualEvent(EntityVisualEvent eventId, EntityVisualEventParam param, VisualDelivery delivery) {
  if (!visual) return;
  if (delivery == VisualDelivery::Merged || delivery == VisualDelivery::MergedAtOnce) {
    m_visualEventCache.Merge(eventId, std::move(param));
  } else {
    m_visualEventCache.Append(eventId, std::move(param));
  }
  if (delivery == VisualDelivery::AtOnce || delivery == VisualDelivery::MergedAtOnce) FlushVisualEvent();
}

}  // namespace BattleCore
