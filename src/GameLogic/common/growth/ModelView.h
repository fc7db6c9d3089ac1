// A model in a window that the player turns by dragging. It stands on the middle of the view's lower edge, and every
// Pedestal has one:
//
//   m_itemStand.m_itemModel->ShowModel(row.ModelID, {.offsetY = row.FaBaoUIPosY});
#pragma once

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

class UIActorWidget;

struct ModelPose {
  float offsetY = 0;  // pixels
  float scale = 1;    // besides that of the model's row
  // A model given by its id takes the pose for show instead of the plain one.
  bool showsOff = true;
  // Such a model appears turned so far: a beast that faces the player shows little but its head.
  float turnDegrees = 35;
  // Makes the effects that a feature adds, once the model is there. Those of the model's own row come by themselves.
  Delegate<ActorHelper::Effects(SceneObject& model)> addEffects = {};
};

class ModelView : public ModelView_tpl {
 public:
  // At the UIScale of its row; 0 leaves the view empty. Showing the same again keeps the player's turn.
  void ShowModel(uint32_t modelId, const ModelPose& pose = {});
  // The role as he is dressed, but for what `changes` names.
  void ShowRole(const ActorDisplaySource& changes = {}, const ModelPose& pose = {});
  // Degrees about the upright axis, from facing the player.
  void SetTurn(float degrees);
  float Turn() const { return m_turnDegrees; }
  // For all else, such as another player's look.
  UIActorWidget& Actor() const { return *m_actor; }
  // For a window of a mode: dialogs, rules, ranks and other players' details hide it meanwhile.
  void HideUnderDialogs();
  // That event hides it by false and shows it again by true.
  void ShowBy(const Event<bool>& event);
  // By +1 for each window that hides it, and -1 when that has closed.
  void Cover(int change);

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void Place(float scale, const ModelPose& pose);
  void RemoveEffects();
  void AddEffects();

  Ref<UIActorWidget> m_actor;
  uint32_t m_modelId = 0;
  float m_turnDegrees = 0;
  int m_coverCount = 0;
  bool m_isShownByEvent = true;
  ModelPose m_pose;
  ActorHelper::Effects m_addedEffects;
};

// Hides the models of the windows that are open now, and the equipment page's, until the last window that asked for it
// has closed.
void HideModelsBeneath(UIWindow& window);

}  // namespace TzGame
