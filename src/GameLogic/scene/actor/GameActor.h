// What is seen of one fighter of a battle, or of a model in a window: a root object, its model parts and components.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "BattleCore/combat/display/DummyPoint.h"
#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ActorEvents.h"

namespace TzGame {

class ActorAnimator;
class ActorDisplayCmpt;

using BattleCore::DummyPoint;

NAMED_ENUM(ActorType, int32_t, eActorNone, eUIActor, eGamePlayer, eMonster, ePet, eShadowPlayer, eSummonPet, eMaxType);

// Hold it by Ref, which reads as null once the actor is destroyed.
class GameActor : public BattleCore::IEntityVisual, public RefTarget {
 public:
  GameActor();
  ~GameActor() override;

  // False when a row is missing; the half-built actor must then be destroyed.
  bool Create(BattleCore::ActorEntity& entity);
  // A second call does nothing.
  void Destroy();
  bool IsDestroyed() const { return m_isDestroyed; }

  virtual ActorType GetActorType() const { return ActorType::eActorNone; }
  // The monster's or the pet's id.
  virtual uint32_t GetActorConfigId() const { return 0; }
  const std::string& GetActorName() const { return m_name; }
  BattleCore::ActorEntitySide ActorSide() const;
  bool IsBoss() const;
  bool IsWorldBoss() const;
  bool CanIgnoreBox() const;

  ActorDisplayCmpt& Display() const { return *m_display; }
  ActorAnimator& Animator() const { return *m_animator; }
  // The root object; null after Destroy, when the actor stands at the origin.
  SceneObject* GoModel() const { return m_goModel; }
  Transform* ModelTrans() const { return m_goModel ? &m_goModel->GetTransform() : nullptr; }
  Vector3 Position() const { return m_goModel ? ModelTrans()->Position() : Vector3(); }
  Quaternion Rotation() const { return m_goModel ? ModelTrans()->Rotation() : Quaternion(); }
  Vector3 Forward() const { return Rotation() * Vector3::Forward(); }
  // Null for a point that none of the loaded parts has.
  Transform* GetDummyPoint(DummyPoint dummy) const;

  // Only models in windows set it. It says nothing about an actor in a battle.
  bool Visible() const { return m_visible; }
  void SetVisible(bool visible);
  void SetModelShow(ModelType type, bool show);
  // Sorts the actor among the map's obstacles, by its depth.
  void ResetOrder();

  // Gives the existing component if there is one, and null on an actor that is destroyed.
  template <class T>
  T* AddCmpt() {
    if (!CanAddCmpt(typeid(T))) return nullptr;
    if (T* existing = GetCmpt<T>()) return existing;
    return static_cast<T*>(AddCmptImp(typeid(T), std::make_unique<T>()));
  }
  // Finds a component only by the very class under which it was added.
  template <class T>
  T* GetCmpt() const {
    return static_cast<T*>(FindCmpt(typeid(T)));
  }
  template <class T>
  void RemoveCmpt() {
    RemoveCmptImp(FindCmpt(typeid(T)));
  }

  void OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) override;

  ActorEventDispatcher Event;
  // Null for a model in a window. Its memory lasts as long as the battle's.
  BattleCore::ActorEntity* BindEntity = nullptr;
  uint32_t ActorID = 0;
  bool IsCtrlActor = false;  // the local player steers it
  float CapsuleRadius = 0;
  float WalkRadius = 0;

 protected:
  // Makes the root object, the display and the animator. An actor without an entity calls it in place of Create.
  void BaseInit();
  // The root object with its three static dummy points; by default below the battle's actor root.
  virtual SceneObject& CreateObject();
  static void CreateStaticDummies(SceneObject& root);

  // Chooses the look.
  virtual bool OnCreate(BattleCore::ActorEntity& /*entity*/) { return false; }
  // Adds the components and the model parts.
  virtual void OnEnterMap() {}
  virtual void OnLeaveMap() {}

 private:
  friend class ActorCmpt;

  struct CmptEntry {
    std::type_index type;
    std::unique_ptr<ActorCmpt> cmpt;
  };

  bool EnterMap();
  std::string GetObjectName() const;
  bool CanAddCmpt(std::type_index type) const;
  ActorCmpt* AddCmptImp(std::type_index type, std::unique_ptr<ActorCmpt> cmpt);
  ActorCmpt* FindCmpt(std::type_index type) const;
  void RemoveCmptImp(ActorCmpt* cmpt);

  // In the order of adding; those that have ended stay, so that one may end inside its own call.
  std::vector<CmptEntry> m_listCmpt;
  std::map<EntityVisualEvent, Multicast<void(const EntityVisualEventParam&)>> m_entityEvent;
  ActorDisplayCmpt* m_display = nullptr;
  ActorAnimator* m_animator = nullptr;
  Ref<SceneObject> m_goModel;
  std::string m_name;
  bool m_visible = false;
  bool m_isDestroyingAll = false;
  bool m_isDestroyed = false;
};

}  // namespace TzGame
