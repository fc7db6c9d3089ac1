// An actor's model parts, which it reloads when the look changes and shows together; in a battle also its movement.
#pragma once

#include <memory>
#include <vector>

#include "GameBase/scene/EntityTransformBinder.h"
#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "GameLogic/scene/actor/GoDummyPoint.h"

namespace TzGame {

class ActorModel;

class ActorDisplayCmpt final : public ActorCmpt {
 public:
  ActorDisplayCmpt();
  ~ActorDisplayCmpt() override;

  ActorDisplayInfo& DisplayInfo() { return m_displayInfo; }
  GoDummyPoint& ActorDummy() { return m_actorDummyPoint; }

  // From now on the actor shows this part whenever its look has one.
  void AddModel(ModelType type);
  // Null while the part has no object.
  SceneObject* GetModelGo(ModelType type) const;
  // The part looks at its row again.
  void SetModelDirty(ModelType type);
  // All parts are placed and given their effects anew, without a load.
  void MarkModelDirty();
  // Whether everything that the look asks for has arrived and is shown.
  bool IsReady() const { return !m_modelDirty && !m_isLoading; }
  // Gives all parts the rim of the actor's spirit.
  void RefreshShaderParam();

  void OnVisibleChg(bool visible);
  void OnVisibleChgToModel(ModelType type, bool visible);
  // For the magic treasures and the spirit's effect alone.
  void SetModelVisibleByType(bool visible, ModelType type);

  // The body's height, and that of its mount.
  float GetHpBarHeight() const;
  void RefreshStaticDummyPos();

  // Runs by itself; a window may call it to have a pooled model at once.
  void Update() override;

 private:
  friend class ActorModel;

  void Awake() override;
  void OnDestroy() override;
  void FollowEntity();
  void ListenToPlayer();
  void PlayStepSound();
  ActorModel* FindModel(ModelType type) const;

  // The parts call these.
  void ModelCreate(ModelType type);
  void BeforeModelDestroy(ModelType type);
  void ModelDestroy(ModelType type);

  ActorDisplayInfo m_displayInfo{*this};
  GoDummyPoint m_actorDummyPoint;
  std::vector<std::unique_ptr<ActorModel>> m_allModel;  // in the order of adding
  EntityTransformBinder m_binder;
  bool m_modelDirty = false;
  bool m_isLoading = false;
};

}  // namespace TzGame
