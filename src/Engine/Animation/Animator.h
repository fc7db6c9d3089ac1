// Plays on the nodes below it the clip that its controller chooses by the parameters.
//
//   object Imp +Animator controller=Animator/Humanoid
#pragma once

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Scene/Reusable.h"

namespace Engine {

// Only kept for its owner: posing costs so little that it is done off screen too.
enum class AnimatorCullingMode { AlwaysAnimate, CullUpdateTransforms, CullCompletely };

// It runs on game time. When its object is switched off it returns to the rest pose and keeps its parameters; when
// only the component is, the nodes stay as they are. An AnimationEventReceiver beside it hears the clips' events.
class Animator : public Component, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "Animator";

  static constexpr int StringToHash(std::string_view parameter) { return AnimatorParameterId(parameter); }

  const std::shared_ptr<const AnimatorController>& Controller() const { return m_controller; }
  // The parameters stay, and choose among the new states.
  void SetController(std::shared_ptr<const AnimatorController> controller);

  // A parameter that the controller does not ask for has no effect; one that was never set reads as 0.
  void SetBool(int id, bool value) { SetFloat(id, value ? 1 : 0); }
  void SetInteger(int id, int value) { SetFloat(id, static_cast<float>(value)); }
  void SetFloat(int id, float value);
  bool GetBool(int id) const { return GetFloat(id) != 0; }
  int GetInteger(int id) const { return static_cast<int>(GetFloat(id)); }
  float GetFloat(int id) const { return Parameter(id).value_or(0); }
  // Met for the next step alone, so its state needs `hold`.
  void SetTrigger(int id);
  void ResetTrigger(int id) { std::erase(m_triggers, id); }

  // From its start, and until it has played once or a condition is met. False for an unknown state.
  bool Play(std::string_view stateName);
  // Empty before the first step.
  std::string_view StateName() const { return m_state ? std::string_view(m_state->name) : ""; }
  // By hand. A step of any length takes the same short time.
  void Advance(float seconds);
  // Forgets state and parameters, and looks for the nodes anew.
  void Rebind();

  void ListFields(Fields& fields) override;
  void OnCreated() override;
  void OnStart() override { Advance(0); }
  void OnUpdate() override;
  void OnDisabled() override;
  void OnReturnedToPool(const SceneObject&) override;

  float speed = 1;
  AnimatorCullingMode cullingMode = AnimatorCullingMode::AlwaysAnimate;

 private:
  using State = AnimatorController::State;

  std::optional<float> Parameter(int id) const;
  bool IsMet(const State& state) const;
  void ChooseState();
  void Enter(const State& state);
  void LeaveState();
  void TakeAuthoredController();

  std::string m_authoredController;
  std::shared_ptr<const AnimatorController> m_controller;
  std::vector<std::pair<int, float>> m_parameters;
  std::vector<int> m_triggers;
  const State* m_state = nullptr;
  bool m_wasPlayedByName = false;
  // The state's parameter has changed since it was entered: if it is met again, it starts again.
  bool m_isStale = false;
  ClipPlayer m_player{*this};
};

// The controller that a template names; null for no name, and with a log line for an unknown one.
std::shared_ptr<const AnimatorController> FindAuthoredController(const Component& user, const std::string& path);

}  // namespace Engine
