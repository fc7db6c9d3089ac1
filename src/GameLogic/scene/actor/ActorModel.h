// One of the nine parts of an actor's look: an object that is loaded, hung on the body and decorated with effects.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/scene/actor/ActorModelRules.h"
#include "QorProtoBase/BAsyncOper.h"

namespace TzGame {

class ActorDisplayCmpt;
class GameActor;
class RiderSeat;
class SuitEffectReplay;

// It keeps its object until the next one has arrived. Only its display calls it.
class ActorModel {
 public:
  ActorModel(ActorDisplayCmpt& display, ModelType type);
  ~ActorModel();

  ModelType GetModelType() const { return m_modelType; }
  SceneObject* GetObject() const { return m_go; }
  bool IsLoading() const { return m_isLoading; }

  // When dirty, loads what the look now asks for. A path that has failed is not tried again.
  void CheckDirty();
  // Also drops a pending load.
  void DestroyModel();
  void Hide();
  // Puts the object in its place and makes its effects anew.
  void Show();

  // Some part, perhaps this one, is about to lose its object, and with it all that hangs below that.
  void OnBeforeModelDestroy(ModelType type);
  void OnVisibleChg(bool visible);
  void SetVisibleByType(bool visible) const;
  // The rim of light in the colour of the actor's spirit.
  void RefreshShaderParam() const;

  bool IsDirty = false;

 private:
  GameActor& Owner() const;
  void OnLoaded(SceneObject* object, const std::string& path);
  // False when the part stays where it was loaded.
  bool Attach(const ModelLook& look);
  void ChooseAnimator();
  void CreateEffects(const ModelLook& look);
  void DestroyEffects();
  bool AreEffectsHidden() const;

  ActorDisplayCmpt& m_display;
  const ModelType m_modelType;
  const ModelRules& m_rules;
  BAsyncOper m_loadModelOper;
  Ref<SceneObject> m_go;
  std::string m_curResPath;  // of the object that it holds or waits for
  bool m_isLoading = false;
  std::vector<Ref<SceneObject>> m_goEffList;

  std::string m_currAnimPath;                  // the body's
  std::unique_ptr<RiderSeat> m_seat;           // the mount's
  std::unique_ptr<SuitEffectReplay> m_replay;  // the suit effect's
};

}  // namespace TzGame
