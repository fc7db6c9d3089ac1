// What is seen of one item of the map: a rock, a tile of water, spikes, a wheel.
#pragma once

#include "BattleCore/kernel/entity/IEntityVisual.h"
#include "GameBase/scene/EntityTransformBinder.h"

namespace BattleCore {
class LevelItemEntity;
}

namespace TzGame {

class LevelItemVisual final : public BattleCore::IEntityVisual {
 public:
  // An item without a row or a template stays unseen.
  explicit LevelItemVisual(BattleCore::LevelItemEntity& entity);
  ~LevelItemVisual() override;

  void OnEntityEvent(BattleCore::EntityVisualEvent eventId, const BattleCore::EntityVisualEventParam& param) override;

 private:
  Ref<SceneObject> m_object;
  EntityTransformBinder m_binder;
};

}  // namespace TzGame
