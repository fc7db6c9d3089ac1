// Sets a parameter on the animators of body, mount and weapon at once, also on those that are shown later.
#pragma once

#include "Engine/Animation/Animator.h"
#include "GameBase/agents/ActorAnimatorAgent.h"
#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ModelType.h"

namespace TzGame {

// What the actors' controllers answer to.
struct AnimatorParamDefine {
  static constexpr int Moving = Engine::Animator::StringToHash("Moving");
  static constexpr int SkillIndex = Engine::Animator::StringToHash("SkillIndex");
  static constexpr int MoveSpeedScale = Engine::Animator::StringToHash("MoveSpeed");
  static constexpr int SkillSpeedScale = Engine::Animator::StringToHash("SkillSpeed");
  static constexpr int ImpactId = Engine::Animator::StringToHash("ImpactId");
  static constexpr int Death = Engine::Animator::StringToHash("Death");
  static constexpr int Appear = Engine::Animator::StringToHash("Appear");
  static constexpr int Show = Engine::Animator::StringToHash("Show");
  static constexpr int Dazuo = Engine::Animator::StringToHash("Dazuo");
  static constexpr int ShouJiIndex = Engine::Animator::StringToHash("ShouJiIndex");
  static constexpr int IsShouJi = Engine::Animator::StringToHash("IsShouJi");
};

class ActorAnimator final : public ActorCmpt {
 public:
  void SetBool(int id, bool value) { m_agent.SetBool(id, value); }
  void SetInteger(int id, int value) { m_agent.SetInteger(id, value); }
  void SetFloat(int id, float value) { m_agent.SetFloat(id, value); }

  // The body's; null until that is shown.
  Engine::Animator* MainAnimator() const;
  void PlayAniToEnd() const;

  // The weapon gets the parameters too.
  bool WeaponHasAnim = false;

 private:
  void Awake() override;
  void OnDestroy() override;
  void Adopt(ModelType type);
  void Release(ModelType type);
  void OnAnimEvent(int eventId);
  // Null for a part that is not animated with the actor.
  Ref<Engine::Animator>* SlotOf(ModelType type);

  ActorAnimatorAgent m_agent;
  Ref<Engine::Animator> m_mainAnimator;
  Ref<Engine::Animator> m_horseAnimator;
  Ref<Engine::Animator> m_weaponAnimator;
};

}  // namespace TzGame
