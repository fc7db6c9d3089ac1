/*
 * Runs one cast as a list of element handles that are stepped by events. Create binds the caster
 * and the data and announces the cast, then BuildHandles makes a handle for each usable element.
 * From there TriggleEvent moves an active cast on, while StartAllHandles starts an attached one in
 * a single call. They are tied together by status: the handles' progress pushes it towards
 * PlayingToFree, and it decides in turn whether TriggleEvent and ForceStop still have an effect.
 * Destroy gives up the handles and tells the client.
 */
#include "BattleCore/combat/skills/SkillPlayData.h"

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/skills/ElementHandleSupport.h"
#include "BattleCore/combat/skills/handles/SkillAnimationHandle.h"
#include "BattleCore/combat/skills/handles/SkillBuffHandle.h"
#include "BattleCore/combat/skills/handles/SkillBulletHandle.h"
#include "BattleCore/combat/skills/handles/SkillClearHandle.h"
#include "BattleCore/combat/skills/handles/SkillLightChainHandle.h"
#include "BattleCore/combat/skills/handles/SkillRotateHandle.h"
#include "BattleCore/combat/skills/handles/SkillRuleEventHandle.h"
#include "BattleCore/combat/skills/handles/SkillShootPointHandle.h"
#include "BattleCore/combat/skills/handles/SkillSummonNpcHandle.h"
#include "BattleCore/combat/skills/handles/SkillTranslateHandle.h"
#include "BattleCore/combat/skills/handles/SkillVisualProxyHandle.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// Type 0 is active; every other value counts as attached.
SkillType SkillTypeOf(const SkillBaseConfg& config) {
  return config.SkillType == 0 ? SkillType::ACTIVE_SKILL : SkillType::ATTACH_SKILL;
}

SkillPlayData::SkillPlayData() = default;

SkillPlayData::~SkillPlayData() = default;

// Resets what a former cast left behind. The caster, the data and the id are not touched, as
// Create sets them, and the handle list was emptied by Destroy.
void SkillPlayData::InitFromPool() {
  status = SkillPlayStatus::PlayInit;
  startTime = 0;
  speedScale = 1;
  targetActor = nullptr;
  lockTargetPos.reset();
  destPos.reset();
  requestStop = false;
  m_mainAnimHandle = nullptr;
}

void SkillPlayData::Create(ActorEntity& caster, const SkillBaseConfg& config, const SkillDispData& dispData) {
  m_casterActor = &caster;
  m_baseConfig = &config;
  m_dispData = &dispData;
  // The context is reached through the caster, so m_casterActor must be set before this line.
  m_skillGID = Context().AllocNextSkillGID();

  const EntityVisualSkillPlayParam param{.m_skillGID = m_skillGID,
                                         .m_skillId = SkillId(),
                                         .m_skillDispId = static_cast<int32_t>(config.SkillDispID),
                                         .m_dispData = &dispData,
                                         .m_entityPlayData = this};
  caster.SendVisualEvent(EntityVisualEvent::ACTOR_SKILL_PLAY, param, VisualDelivery::AtOnce);
}

void SkillPlayData::Destroy() {
  // All handles are destroyed before the first is given away, so a handle's Destroy still finds
  // the others in place.
  for (const auto& handle : m_handleList) handle->Destroy();
  // One of them may be the cause of this, with its code still running.
  for (auto& handle : m_handleList) Context().Retire(std::move(handle));
  m_handleList.clear();

  // A cast can outlast its caster; there is then no actor left to send the event through.
  if (alive(m_casterActor)) {
    const EntityVisualSkillDestroyParam param{.m_skillGID = m_skillGID, .m_skillId = SkillId()};
    m_casterActor->SendVisualEvent(EntityVisualEvent::ACTOR_SKILL_DESTROY, param, VisualDelivery::AtOnce);
  }
  VisualInterface.Clear();
}

BattleContext& SkillPlayData::Context() const { return m_casterActor->Context(); }

uint32_t SkillPlayData::SkillId() const { return m_baseConfig->SkillID; }

void SkillPlayData::AimAt(ActorEntity& target) {
  targetActor = &target;
  lockTargetPos = destPos = target.Position();
}

// Once a destination is set, the display data must hold at least one animation element, since the
// first one decides. Without a destination the list is not read.
bool SkillPlayData::IsNeedShootRot() const {
  return destPos && m_dispData->m_allElemAnimation.front().m_needAimToTargetDir;
}

template <class Handle, class Element>
void SkillPlayData::AddHandles(const std::vector<Element>& elements) {
  for (const Element& element : elements) {
    if (!element.IsRangeElement()) continue;
    if (const std::string_view mistake = Handle::CheckElementConfig(element); !mistake.empty()) {
      BLogger::Warning(kElementMistakeText, Handle::kName, mistake, SkillId());
      continue;
    }
    m_handleList.push_back(std::make_unique<Handle>(*this, element));
    if constexpr (std::is_same_v<Handle, SkillAnimationHandle>) {
      // If several animations are no prepare animation, the last one in the list becomes the main
      // one.
      if (!element.m_prepareAnim) m_mainAnimHandle = m_handleList.back().get();
    }
  }
}

// Handles that are due in the same tick act in this order, which is therefore part of a battle's result.
void SkillPlayData::BuildHandles() {
  const SkillDispData& data = *m_dispData;
  // An attached cast gets no animation handles and so has no main animation whose stop could move
  // it to the back phase.
  if (IsActiveSkill()) AddHandles<SkillAnimationHandle>(data.m_allElemAnimation);
  AddHandles<SkillRuleEventHandle>(data.m_allRuleEvent);
  AddHandles<SkillShootPointHandle>(data.m_allElemShootPoint);
  AddHandles<SkillBulletHandle>(data.m_allElemBullet);
  AddHandles<SkillTranslateHandle>(data.m_allElemTranslate);
  AddHandles<SkillBuffHandle>(data.m_allElemBuff);
  AddHandles<SkillRotateHandle>(data.m_allElemRotate);
  AddHandles<SkillSummonNpcHandle>(data.m_allElemSummonNpc);
  AddHandles<SkillLightChainHandle>(data.m_allElemLightChain);
  AddHandles<SkillEffectHandle>(data.m_allElemEffect);
  AddHandles<SkillLineEffectHandle>(data.m_allElemLineEffect);
  AddHandles<SkillSoundHandle>(data.m_allElemSound);
  AddHandles<SkillClearHandle>(data.m_allElemClear);
}

// The pass for the event runs first, and a cast with nothing left to do ends there without an
// AnimStopEvent. Otherwise, if the main animation has stopped by a TimeEvent, the cast enters its
// back phase and an AnimStopEvent follows in the same tick. The status must change before the
// inner call, so that the handles see the back phase. That call cannot recurse again, because its
// event is not a TimeEvent, but it can end the cast.
void SkillPlayData::TriggleEvent(SkillTriggleEvent event) {
  if (!IsRunningStatus()) return;
  if (!StepHandles(event)) {
    status = SkillPlayStatus::PlayingToFree;
    return;
  }

  const bool hasAnimationStopped =
      m_mainAnimHandle && m_mainAnimHandle->Status() == SkillElementStatus::ELEM_STATUS_STOP;
  if (event == SkillTriggleEvent::TimeEvent && status == SkillPlayStatus::PlayingFront && hasAnimationStopped) {
    status = SkillPlayStatus::PlayingBack;
    TriggleEvent(SkillTriggleEvent::AnimStopEvent);
  }
}

// A handle that starts in one pass can stop in the next at the earliest; one without a stop trigger does.
bool SkillPlayData::StepHandles(SkillTriggleEvent event) {
  // Trigger times are in skill time: for a cast begun at 10 with a speed scale of 1.5, the time 12
  // gives (12 - 10) * 1.5 = 3, so an element due at 3 is met now.
  const FP runTime = (Context().time - startTime) * speedScale;
  bool isAnyPending = false;
  for (size_t i = 0; i < m_handleList.size(); ++i) {
    SkillElementHandle& handle = *m_handleList[i];
    if (handle.Status() == SkillElementStatus::ELEM_STATUS_INIT) {
      if (IsTriggered(handle.StartTrigger(), event, runTime)) handle.Start();
      // Pending even if it has just started, since its stop is still to come. A handle whose start
      // trigger is never met therefore keeps the cast alive until ForceStop.
      isAnyPending = true;
    } else if (handle.Status() == SkillElementStatus::ELEM_STATUS_RUN) {
      const SkillTriggleParam& stop = handle.StopTrigger();
      if (stop.m_eventType == SkillTriggleEvent::NoneEvent || IsTriggered(stop, event, runTime)) {
        handle.Stop();
      } else {
        isAnyPending = true;
      }
    }
  }
  return isAnyPending;
}

bool SkillPlayData::IsTriggered(const SkillTriggleParam& trigger, SkillTriggleEvent event, FP runTime) const {
  if (trigger.m_eventType != event) return false;
  // At or after its time, so a trigger that falls between two ticks fires in the later one.
  if (event == SkillTriggleEvent::TimeEvent) return runTime >= trigger.m_eventTime;
  if (event == SkillTriggleEvent::AnimStopEvent) return true;
  BLogger::Warning("invalid skill triggle event type: {0} SkillId[{1}]", event, SkillId());
  return false;
}

void SkillPlayData::StartAllHandles() {
  for (size_t i = 0; i < m_handleList.size(); ++i) m_handleList[i]->Start();
}

// TriggleEvent starts nothing while a cast aims, so an aiming cast is only marked as done. In a
// running cast Stop is called on every handle whatever its state, including those not yet started
// or already stopped.
void SkillPlayData::ForceStop() {
  if (status == SkillPlayStatus::PlayInit) return;
  if (IsRunningStatus()) {
    for (size_t i = 0; i < m_handleList.size(); ++i) m_handleList[i]->Stop();
  }
  status = SkillPlayStatus::PlayingToFree;
}

}  // namespace BattleCore
