// The base of every simulated object that can have a visual: actors, bullets, items and the level logic.
#pragma once

#include <string>

#include "BattleCore/kernel/debug/EntityDebuger.h"
#include "BattleCore/kernel/entity/EntityTransform.h"
#include "BattleCore/kernel/entity/EntityVisualEventCache.h"
#include "BattleCore/kernel/entity/EntityVisualFactory.h"

namespace BattleCore {

class BattleContext;

class Entity {
 public:
  explicit Entity(BattleContext& context) : m_context(&context) {}
  // For pooled entities, which call InitEntity each time they leave their pool.
  Entity() = default;
  Entity(const Entity&) = delete;
  Entity& operator=(const Entity&) = delete;
  virtual ~Entity() = default;

  void InitEntity(BattleContext& context) { m_context = &context; }
  // Rotation, scale and source position stay as they are, for the next user to find.
  void ClearWhenInPool();

  BattleContext& Context() const { return *m_context; }
  virtual std::string Name() const = 0;
  virtual EntityTypeDefine GetTypeId() const = 0;

  void CreateVisual();
  void DestoryVisual();

  // An entity without a visual drops the event.
  void SendVisualEvent(EntityVisualEvent eventId, EntityVisualEventParam param, VisualDelivery delivery);
  void SendVisualEvent(EntityVisualEvent eventId, VisualDelivery delivery) {
    if (visual) SendVisualEvent(eventId, {}, delivery);
  }

  // The entity's owner calls it once a tick.
  void FlushVisualEvent() {
    if (!m_visualEventCache.IsEmpty()) m_visualEventCache.Flush(*this);
  }

  EntityTransform transform{*this};
  IEntityVisual* visual = nullptr;  // the host's
  EntityDebuger Debuger{{}, this};

 private:
  BattleContext* m_context = nullptr;
  EntityVisualEventCache m_visualEventCache;
};

}  // namespace BattleCore
