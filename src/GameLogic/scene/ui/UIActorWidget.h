// A hero, a monster or a companion as a model in a window. Its feet stand on its parent's pivot, a metre takes 200
// pixels, and it is drawn at its place in the window's tree: what follows it there lies before it.
//
//   m_model = CreateWidgetByType<UIActorWidget>(m_rectModel);
//   m_model->UpdateMainPlayerModel({.m_horseID = horseId});
#pragma once

#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "GameLogic/ui/effects/UIEffectWidget.h"

namespace TzGame {

class OtherPlayerData;
class UIActorModel;

class UIActorWidget : public UIEffectWidget {
 public:
  static constexpr std::string_view kClassName = "UIActorWidget";
  static constexpr float kDefaultScale = 200;

  // The role as he is dressed, but for what `changes` names. He rides only the mount that it names.
  void UpdateMainPlayerModel(const ActorDisplaySource& changes = {});
  void UpdateMainPlayerModel(const OtherPlayerData* player, const ActorDisplaySource& changes = {});
  // Exactly this look.
  void UpdatePlayerModel(const ActorDisplaySource& look);
  // `showIdle1` chooses the pose for show instead of the plain one.
  void UpdateMonsterModel(uint32_t modelID, bool showIdle1);
  // The role meditating, in that cloth or with 0 in his own.
  void SetPlayerModelDazuo(uint32_t clothID);
  void SetModelSpiritID(uint32_t spiritID);

  // In pixels a metre.
  void ChangeScale(float scale);
  void ChangeLocalPos(Vector3 position);
  void SetActive(bool isActive);
  void SetInterfaceShow(ModelType type, bool isShow);
  // Called each time that a part is shown.
  void SetShowModelAction(Delegate<void()> action) { m_showModelAction = std::move(action); }

  SceneObject* GoModel() const;
  Transform* GoModelTrans() const;
  Transform* GoModelRootTrans() const { return m_modelRootTrans; }
  SceneObject* GetModelGo(ModelType type) const;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  void OnModelShow(ModelType type);

  std::shared_ptr<UIActorModel> m_uiActor;
  Ref<Transform> m_modelRootTrans;
  Delegate<void()> m_showModelAction;
};

}  // namespace TzGame
