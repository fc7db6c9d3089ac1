// Keeps the light of the models in windows while there are any, and aims the shadow caster at the topmost.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/BehaviourSingleton.h"

namespace TzGame {

class UIActorWidget;

class UIActorCameraMgr : public BehaviourSingleton<UIActorCameraMgr> {
 public:
  // Several in one frame cause one refresh, in its late update.
  void RegUIActorModel(UIActorWidget& widget);
  void UnRegUIActorModel(const UIActorWidget& widget);

  // The one with the shadow, until the next refresh.
  UIActorWidget* CurrWidget() const { return m_currWidget; }
  void SetCurrWidget(UIActorWidget* widget);
  // Takes the light and the shadow caster away.
  void ResetCamera();
  // Above the light and the shadow caster. It is kept across scenes, and switched off while no model is shown.
  SceneObject& ActorConfigRoot();

  void OnSingletonCreate() override;
  bool IsHaveLateUpdate() const override { return true; }
  void LateFrameUpdate() override;

 private:
  void RefreshUIActorCam();
  void CheckShadowCaster();
  void CreateShadowCaster();
  bool IsCurrWidgetCovered() const;

  std::vector<Ref<UIActorWidget>> m_listActorWidget;
  Ref<UIActorWidget> m_currWidget;
  Ref<SceneObject> m_uiActorConfigRoot;
  Ref<SceneObject> m_light;
  Ref<SceneObject> m_shadowCameraGo;
  bool m_created = false;
  bool m_dirtyRefresh = false;
};

}  // namespace TzGame
