// Owns the actors of a battle: creates them, lists them by side, ticks them and clears the dead away.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/kernel/actor/ActorEntityType.h"
#include "BattleCore/kernel/battle/BattleSystem.h"
#include "BattleCore/kernel/pool/FMultiList.h"
#include "QorFixLib/TSVector.h"
#include "QorProtoBase/Delegate.h"

namespace BattleCore {

class ActorEntity;
class ActorPhysics;
class PlayerEntity;
struct ActorEntityCreateData;

using ActorList = std::vector<ActorEntity*>;

class ActorEntityMgr final : public BattleSystem {
 public:
  ActorEntityMgr();
  ~ActorEntityMgr() override;

  // Null on failure, which still uses an id up. The first actor of a battle has id 2.
  ActorEntity* CreateActorEntity(const ActorEntityCreateData& createData, bool isStartActor = false);
  bool DestroyActor(ActorEntity* actor);

  // The manager's own lists, in order of creation. They change when an actor comes or goes: walk them by index.
  const ActorList& GetAllActors() const { return m_listActor; }
  const ActorList& GetPlayerEntityList() const { return m_listPlayer; }
  const ActorList& GetAllActorsBySide(ActorEntitySide side) const;
  // Chains the lists of the matching sides, in ascending order of side.
  void GetAllActorsBySide(ActorEntitySideFilter side, FMultiList<ActorEntity>& listResult) const;

  ActorEntity* GetActorById(uint32_t actorId) const;
  PlayerEntity* FindPlayerEntityByRoleId(uint64_t roleID) const;
  // The nearest actor that is not dead and nearer than `distance`, which sets no limit unless it is positive.
  ActorEntity* FindNearActor(const TSVector& centerPos, ActorEntitySideFilter side, FP distance,
                             const ActorEntity* ignorActor);
  ActorPhysics& Physics() const { return *m_actorPhysics; }

  // For the Die state and the impact component.
  void OnActorDied(ActorEntity* actor);
  void OnActorRelive(ActorEntity* actor);
  void OnActorKill(ActorEntity* killer, ActorEntity* victim, const ActorList& assistList);

  void FixedUpdate() override;

  Multicast<void(ActorEntity*)> OnActorCreate;
  Multicast<void(ActorEntity*)> OnActorDestory;  // just before; not at the end of the battle
  Multicast<void(ActorEntity*)> OnActorDieAction;
  Multicast<void(ActorEntity* killer, ActorEntity* victim, const ActorList& assistList)> OnActorKillAction;

 private:
  static constexpr size_t kSideCount = static_cast<size_t>(ActorEntitySide::SideCnt);

  bool OnInit() override;
  void OnDestroy() override;

  ActorEntity* CreateActorEntityObject(ActorEntityType actorType, uint32_t actorID, ActorEntitySide side);
  void CheckDiedActor();

  // Every actor that the battle ever had, the destroyed ones included, at the index of its id.
  std::vector<std::unique_ptr<ActorEntity>> m_actorPool;
  ActorList m_listActor;
  std::array<ActorList, kSideCount> m_listSide;
  size_t m_usedSideCount = 0;  // the sides from this one on have never had an actor
  ActorList m_listPlayer;
  ActorList m_listDiedActor;
  std::unique_ptr<ActorPhysics> m_actorPhysics;
  FMultiList<ActorEntity> m_listResult;
  uint32_t m_nextActorId = 1;
};

}  // namespace BattleCore
