/*
 * Keeps one animator slot each for body, mount and weapon, filled and emptied by the actor's model
 * events. Adopt registers a shown part's animator with the agent that the parameter setters write
 * to, and Release takes it out before the model goes. Events from the clips of body and mount come
 * back through OnAnimEvent and are passed on as events of the actor.
 */
#include "GameLogic/scene/actor/ActorAnimator.h"

#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {
namespace {

// What the clips send.
constexpr int kStepEvent = 2;
constexpr int kImpactEndEvent = 3;

constexpr float kLongerThanAnyClip = 9999;

}  // namespace

void ActorAnimator::Awake() {
  OwnActor().Event.ModelShow += Bind<&ActorAnimator::Adopt>(this);
  OwnActor().Event.BeforeModelDestroy += Bind<&ActorAnimator::Release>(this);
}

// The models may outlive this component, so their event handlers must be taken off here.
void ActorAnimator::OnDestroy() {
  using enum ModelType;
  for (const ModelType type : {MainModelType, HorseModelType, WeaponModelType}) Release(type);
}

Animator* ActorAnimator::MainAnimator() const { return m_mainAnimator; }

// One step longer than the clip brings it to its end at once.
void ActorAnimator::PlayAniToEnd() const {
  if (m_mainAnimator) m_mainAnimator->Advance(kLongerThanAnyClip);
}

Ref<Animator>* ActorAnimator::SlotOf(ModelType type) {
  if (type == ModelType::MainModelType) return &m_mainAnimator;
  if (type == ModelType::HorseModelType) return &m_horseAnimator;
  return type == ModelType::WeaponModelType ? &m_weaponAnimator : nullptr;
}

void ActorAnimator::Adopt(ModelType type) {
  // A cloth may bring nodes that the body's clips move.
  if (type == ModelType::ClothModelType && m_mainAnimator) m_agent.ReBindAnimator(m_mainAnimator);
  // WeaponHasAnim is read only here, so a change takes effect when the weapon is next shown.
  Ref<Animator>* slot = SlotOf(type);
  if (!slot || (type == ModelType::WeaponModelType && !WeaponHasAnim)) return;

  // Showing a part again must not leave its former animator registered or its event handler
  // attached twice.
  Release(type);
  SceneObject& model = *OwnActor().Display().GetModelGo(type);
  *slot = model.Get<Animator>();
  if (!*slot) return;
  m_agent.AddAnimator(*slot);
  m_agent.ReBindAnimator(*slot);
  // The weapon follows the parameters, but its clips raise no step or impact events for the actor.
  if (type == ModelType::WeaponModelType) return;
  model.GetOrAdd<AnimEventBehaviour>().AddEventHandle(Bind<&ActorAnimator::OnAnimEvent>(this));
}

// The slot is emptied first, so a repeated call, or one for a part without a slot, ends at the
// null test. The freshly bound delegate stands for the same method and object as the one given in
// Adopt.
void ActorAnimator::Release(ModelType type) {
  Ref<Animator>* slot = SlotOf(type);
  Animator* animator = slot ? std::exchange(*slot, nullptr).Get() : nullptr;
  if (!animator) return;
  m_agent.RmvAnimator(animator);
  auto* events = animator->Object().Get<AnimEventBehaviour>();
  if (events) events->RemoveEventHandle(Bind<&ActorAnimator::OnAnimEvent>(this));
}

void ActorAnimator::OnAnimEvent(int eventId) {
  if (eventId == kStepEvent) OwnActor().Event.AnimRun();
  if (eventId == kImpactEndEvent) OwnActor().Event.AnimImpactEnd();
}

}  // namespace TzGame
