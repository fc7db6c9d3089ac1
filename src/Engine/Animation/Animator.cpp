/*
 * Chooses a state of the controller on each step and drives a ClipPlayer with its clip. The
 * parameter setters only store values and triggers, and mark the current state as stale when its
 * own parameter changes; Advance then picks the state, drops the triggers and moves the clip.
 * m_state points into the controller's list, so it is cleared before the controller is exchanged.
 */
#include "Engine/Animation/Animator.h"

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

std::shared_ptr<const AnimatorController> FindAuthoredController(const Component& user, const std::string& path) {
  if (path.empty()) return nullptr;
  std::shared_ptr<const AnimatorController> controller = AnimatorLibrary::Find(path);
  if (!controller) Log::Error(user.Object().Path() + ": there is no controller " + path);
  return controller;
}

void Animator::SetController(std::shared_ptr<const AnimatorController> controller) {
  if (controller == m_controller) return;
  m_state = nullptr;
  m_controller = std::move(controller);
  if (!m_controller) m_player.Reset();
}

void Animator::SetFloat(int id, float value) {
  auto found = std::ranges::find(m_parameters, id, &std::pair<int, float>::first);
  if (found == m_parameters.end()) found = m_parameters.insert(found, {id, 0});
  // The mark outlasts a change back: a parameter that goes 1, 0, 1 between two steps restarts its
  // state.
  if (std::exchange(found->second, value) != value && m_state && m_state->parameter == id) m_isStale = true;
}

void Animator::SetTrigger(int id) {
  if (std::ranges::count(m_triggers, id) == 0) m_triggers.push_back(id);
  if (m_state && m_state->parameter == id) m_isStale = true;
}

bool Animator::Play(std::string_view stateName) {
  const State* state = m_controller ? m_controller->FindState(stateName) : nullptr;
  if (!state) return false;
  Enter(*state);
  m_wasPlayedByName = true;
  return true;
}

void Animator::Advance(float seconds) {
  ChooseState();
  // Dropped whether used or not, but before the player sends events: a trigger set by a receiver
  // counts in the next step.
  m_triggers.clear();
  if (m_state) m_player.Advance(seconds * speed * Parameter(m_state->speedParameter).value_or(1));
}

void Animator::Rebind() {
  LeaveState();
  m_parameters.clear();
}

void Animator::ListFields(Fields& fields) {
  fields("controller", m_authoredController);
  fields("speed", speed);
}

void Animator::OnCreated() {
  // An instance that begins inactive may have been given another one by now.
  if (!m_controller) TakeAuthoredController();
}

void Animator::OnUpdate() { Advance(Clock::Delta()); }

void Animator::OnDisabled() {
  if (!Object().IsActiveInHierarchy()) LeaveState();
}

void Animator::OnReturnedToPool(const SceneObject&) {
  // SetController does nothing when the controller is the same, so the reset has to come from
  // here.
  Rebind();
  TakeAuthoredController();
}

std::optional<float> Animator::Parameter(int id) const {
  for (const auto& [known, value] : m_parameters) {
    if (known == id) return value;
  }
  return std::nullopt;
}

bool Animator::IsMet(const State& state) const {
  if (!state.IsConditional() || std::ranges::count(m_triggers, state.parameter) > 0) return true;
  const float value = GetFloat(state.parameter);
  return state.value ? value == *state.value : value != 0;
}

// Takes the first state that is met; if none is, the current one goes on. With Attack (a trigger
// with hold) above Run, the trigger enters Attack. On the next step Attack is no longer met, but
// the search stops there until its clip has played once, and only then reaches Run.
void Animator::ChooseState() {
  if (!m_controller) return;
  const bool isPlaying = m_state && !m_player.HasPlayedOnce();
  for (const State& state : m_controller->states) {
    if (IsMet(state)) {
      if (isPlaying && m_wasPlayedByName && !state.IsConditional()) return;
      if (&state != m_state || m_isStale) Enter(state);
      return;
    }
    if (&state == m_state && state.holds && isPlaying) return;
  }
}

void Animator::Enter(const State& state) {
  m_state = &state;
  m_isStale = false;
  m_wasPlayedByName = false;
  m_player.Play(state.clip, state.clip->loops);
}

void Animator::LeaveState() {
  m_state = nullptr;
  m_triggers.clear();
  m_player.Reset();
}

void Animator::TakeAuthoredController() { SetController(FindAuthoredController(*this, m_authoredController)); }

}  // namespace Engine
