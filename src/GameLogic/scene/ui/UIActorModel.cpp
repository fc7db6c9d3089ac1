/*
 * Builds an actor for a window and gives it the look of a player or a monster. The constructor
 * does the base setup, adds the model parts to the display, and then adds the ShaderSelector in
 * its window mode with the interface's light. Each change of look sets an animator flag first and
 * then fills the display info.
 */
#include "GameLogic/scene/ui/UIActorModel.h"

#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/render/ActorRenderMgr.h"
#include "GameLogic/scene/render/ShaderSelector.h"

namespace TzGame {

UIActorModel::UIActorModel(SceneObject& parent) : m_parent(parent) {
  using enum ModelType;
  BaseInit();
  for (const ModelType type : {MainModelType, WeaponModelType, ClothModelType, HorseModelType, WingModelType,
                               EffectModelType, FaBaoModelTypeLeft, FaBaoModelTypeRight}) {
    Display().AddModel(type);
  }
  AddCmpt<ShaderSelector>()->Init(/*isShowModel=*/true, ActorRenderMgr::Instance().LoadUISceneEnvLight());
}

SceneObject& UIActorModel::CreateObject() {
  SceneObject& model = SceneObject::Create("Model", m_parent);
  CreateStaticDummies(model);
  QorUtil::SetLayer(&model, GameLayer::UIActorLayer());
  return model;
}

void UIActorModel::UpdateDisplayInfo(const ActorDisplaySource& look) {
  Animator().SetBool(AnimatorParamDefine::Show, true);
  Display().DisplayInfo().SetPlayerDisplay(look);
}

void UIActorModel::UpdateDisplayInfo(uint32_t modelID, bool showIdle1) {
  // Written either way, so false also clears the flag that an earlier look has set.
  Animator().SetBool(AnimatorParamDefine::Show, showIdle1);
  Display().DisplayInfo().SetMonsterDisplay(modelID);
}

void UIActorModel::Meditate(ActorDisplaySource look) {
  // The look is a copy, so clearing both here does not reach the caller's.
  look.m_weaponID = look.m_horseID = 0;
  Animator().SetBool(AnimatorParamDefine::Dazuo, true);
  Display().DisplayInfo().SetPlayerDisplay(look);
}

}  // namespace TzGame
