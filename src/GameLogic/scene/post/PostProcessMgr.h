// Owns the game's post-processing stack. A camera that is registered here can be given effects through the stack, and
// copies its picture by itself while it shows something that distorts.
#pragma once

#include "GameBase/post/QorPostProcessStack.h"
#include "GameLogic/app/BehaviourSingleton.h"
#include "GameLogic/scene/post/DistortGrapEffect.h"

namespace TzGame {

class PostProcessMgr : public BehaviourSingleton<PostProcessMgr> {
 public:
  PostProcessMgr();

  QorPostProcessStack& Stack() { return m_stack; }
  void RegCamera(Camera* camera);
  void UnRegCamera(Camera* camera);
  // The effect must last for the rest of the run.
  void RegLogicEffect(LogicEffectBase& effect) { m_stack.AddLogicEffect(effect.CreateEffectData()); }
  void SetBloomParam(const std::string& path);

  void Update() override;

 private:
  void CreateClearCamera();

  QorPostProcessStack m_stack;
  DistortGrapEffect m_grabEffect;
  DistortGrapCtrl m_grabCtrl{m_stack};
};

}  // namespace TzGame
