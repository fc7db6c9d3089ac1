// Owns the actors of the running battle, and finds them by id, role and object.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "BattleCore/kernel/entity/EntityVisualFactory.h"
#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

class ActorManager : public BaseLogicSys<ActorManager> {
 public:
  bool OnInit() override;
  void OnLateUpdate() override;

  // Null, with a log line, when the actor can't be made; its entity then fights unseen.
  GameActor* CreateActor(BattleCore::EntityTypeDefine typeId, BattleCore::ActorEntity& entity);
  // False for null and for an actor that is destroyed already.
  bool DestroyActor(GameActor* actor);

  GameActor* GetActorByID(uint32_t actorId) const;
  GameActor* GetActorByEntity(const BattleCore::ActorEntity* entity) const;
  GameActor* GetActorByRoleID(uint64_t roleId) const;
  // Only an actor's root object counts.
  GameActor* GetActor(const SceneObject& root) const;
  // The actor that the local player steers.
  GameActor* CtrlActor() const { return m_ctrlActor; }
  size_t ActorCount() const { return m_dictAllActor.size(); }

  Multicast<void(GameActor&)> OnActorCreate;
  // Also for an actor whose creation has failed.
  Multicast<void(GameActor&)> OnActorDestory;

 private:
  std::map<uint32_t, Ref<GameActor>> m_dictAllActor;
  std::map<uint64_t, Ref<GameActor>> m_dictRoleIDActor;
  Ref<GameActor> m_ctrlActor;
  // A destroyed actor is freed in the next late update, when no call of its own can be under way.
  std::vector<std::unique_ptr<GameActor>> m_owned;
};

}  // namespace TzGame
