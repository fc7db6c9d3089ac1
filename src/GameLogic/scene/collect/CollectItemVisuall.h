// What is seen of a pick-up on the map: a bead of experience, or the icon of what it gives over a shadow.
#pragma once

#include "BattleCore/kernel/entity/IEntityVisual.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/scene/EntityTransformBinder.h"

namespace BattleCore {
class CollectItemEntity;
}

namespace TzGame {

class CollectItemVisuall final : public BattleCore::IEntityVisual {
 public:
  explicit CollectItemVisuall(const BattleCore::CollectItemEntity& entity);
  ~CollectItemVisuall() override;

  void OnEntityEvent(BattleCore::EntityVisualEvent eventId, const BattleCore::EntityVisualEventParam& param) override;

 private:
  void ShowIcon(std::string_view spriteName) const;
  void Sort() const;
  void TellRefusal(const BattleCore::ActorEntity* collector);

  const BattleCore::CollectItemEntity& m_entity;
  Ref<SceneObject> m_go;
  EntityTransformBinder m_binder;
  bool m_isPlaced = false;
  int m_lastTipsTime = 0;  // server seconds
};

}  // namespace TzGame
