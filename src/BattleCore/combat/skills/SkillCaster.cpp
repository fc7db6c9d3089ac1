/*
 * Starts, advances and ends the casts of one actor. A request that passes its checks becomes a
 * SkillPlayData from the battle's pool, which m_listRunPlay holds until the cast is over. An
 * active cast is also the current one while it aims and plays its front part, and blocks other
 * active skills for that time; attached skills run beside it. Each tick releases the current cast
 * if it is due, then walks the list and frees finished casts, and last starts a queued skill. That
 * order keeps m_currPlayData from pointing at data already returned to the pool.
 */
#include "BattleCore/combat/skills/SkillCaster.h"

#include <algorithm>
#include <utility>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

const SkillBaseConfg* FindRequestedSkill(uint32_t skillId, const ActorEntity& actor) {
  BLogger::EditorAssert(skillId != 0, "ActorName: {0}", actor.Name());
  const SkillBaseConfg* config = SkillConfigMgr::Instance().GetSkillBaseConfig(skillId);
  if (!config) BLogger::Error("GetSkillBaseConfig faild, invalid skillID: {0}", skillId);
  return config;
}

bool CheckActiveSkillDisp(uint32_t skillId, const SkillDispData& dispData) {
  if (dispData.m_allElemAnimation.empty()) {
    BLogger::EditorFatal("SkillId[{0}] is active skill, but skillDisp has no animation", skillId);
    return false;
  }
  const SkillDispType dispType = dispData.m_allElemAnimation.front().m_dispType;
  if (dispType == SkillDispType::SKILL_ACTIVE) return true;
  BLogger::EditorFatal("RandomSkillLibraryId[{0}] is active skill, but skillDisp Type invalid: {1}", skillId, dispType);
  return false;
}

}  // namespace

SkillCaster::SkillCaster() = default;

SkillCaster::~SkillCaster() = default;

// The other methods use m_repeatSkillMgr without a null check, so nothing may be played and no
// main skill set before this has run.
void SkillCaster::Awake() {
  m_repeatSkillMgr = std::make_unique<SkillRepeatMgr>(*OwnActor());
  AddEventListener<ActorEntityEventType::ActorStateChanged, &SkillCaster::OnActorStateChanged>();
}

void SkillCaster::OnVisualReady() {
  // The visuals get a pointer into the repeat manager, so the manager must not be replaced while
  // they use it.
  const EntityVisualSkillCreateRepeatMgrParam param{.visualInter = &m_repeatSkillMgr->VisualInter};
  OwnActor()->SendVisualEvent(EntityVisualEvent::ACTOR_SKILL_CREATE_REPEAT_MGR, param, VisualDelivery::Merged);
}

void SkillCaster::OnDestroy() {
  StopAllSkill();
  m_repeatSkillMgr->DestoryFromActor();
  m_cooldowns.Clear();
}

void SkillCaster::OnActorStateChanged(ActorStateID /*oldState*/, ActorStateID newState) {
  if (newState == ActorStateID::Die) m_repeatSkillMgr->TriggleKilledByOtherEvent();
}

// Attached skills start whatever else is playing. For an active one, a current cast comes first,
// then a queued skill, and only a free caster begins a new cast. Turning checkCd off skips the
// test of MP and cooldown, not the charge.
void SkillCaster::PlaySkill(uint32_t skillId, ActorEntity* targetActor, PlaySkillOptions options) {
  const SkillBaseConfg* config = FindRequestedSkill(skillId, *OwnActor());
  if (!config || (options.checkCd && !CheckMpAndCooldown(*config, Context().time))) return;

  if (SkillTypeOf(*config) == SkillType::ATTACH_SKILL) {
    PlayAttachedSkill(*config);
  } else if (m_currPlayData) {
    RequestDuringCast(skillId, targetActor, options);
  } else if (m_waitNextSkill.skillId != 0) {
    BLogger::Error("play skill faield: {0}, wait player other skill: {1}", skillId, m_waitNextSkill.skillId);
  } else if (SkillPlayData* play = BeginActiveCast(*config)) {
    // Target and speed must be set before DoPlaySkill, which chooses between aiming and the front
    // phase and passes the speed on to the visuals. The cost is charged only once the cast has
    // been granted, so a refused one is free.
    if (alive(targetActor)) play->AimAt(*targetActor);
    if (skillId == m_mainSkillId) play->speedScale = MainSkillSpeedScale();
    if (!IsCostFreeBattle()) CostMpAndAddCD(*config);
    DoPlaySkill(*play, options);
  }
}

// Neither checks nor charges MP and cooldown, and never queues: during another cast the request is
// only logged. With no target actor set here, the given destination stands.
void SkillCaster::PlaySkillToDestPosition(uint32_t skillId, const TSVector& destPosition) {
  const SkillBaseConfg* config = FindRequestedSkill(skillId, *OwnActor());
  if (!config || SkillTypeOf(*config) == SkillType::ATTACH_SKILL) return;

  if (m_currPlayData) {
    BLogger::Error("curr is playing skillId: {0}", CurrSkillId());
  } else if (SkillPlayData* play = BeginActiveCast(*config)) {
    play->destPos = destPosition;
    DoPlaySkill(*play, {});
  }
}

bool SkillCaster::IsCostFreeBattle() const { return Context().IsPvpBattle || Context().IsMiJingBattle; }

bool SkillCaster::IsSkillReady(uint32_t skillId) const {
  const SkillBaseConfg* config = SkillConfigMgr::Instance().GetSkillBaseConfig(skillId);
  // Asks about the next tick: at time 5.00 with a tick of 0.03, a cooldown ending at 5.02 already
  // counts as over. PlaySkill itself tests against the current time.
  return config && CheckMpAndCooldown(*config, Context().time + Context().deltaTime);
}

bool SkillCaster::CheckMpAndCooldown(const SkillBaseConfg& config, FP time) const {
  if (Context().IsSkillEditor || IsCostFreeBattle()) return true;
  // Compares by value whatever the signedness; against an unsigned cost a plain < would read an MP
  // of -1 as 4294967295 and let the skill pass.
  if (std::cmp_less(OwnActor()->Data->MP(), config.CostMP)) {
    BLogger::Info("not enough mp {0}", config.SkillID);
    return false;
  }
  if (m_cooldowns.IsRunning(config.SkillID, time)) {
    BLogger::Info("skill is in cd {0}", config.SkillID);
    return false;
  }
  return true;
}

void SkillCaster::CostMpAndAddCD(const SkillBaseConfg& config) {
  ActorData& data = *OwnActor()->Data;
  // The subtraction may wrap, and the cast back restores the sign: 30 MP less a cost of 50 hands
  // -20 to SetMP. Whether the MP suffices has to be tested by the caller.
  data.SetMP(static_cast<int32_t>(static_cast<uint32_t>(data.MP()) - config.CostMP));
  m_cooldowns.Start(config, data.AttrData().ZhaoShiCD, Context().time);
}

// It is charged in every kind of battle, and also when it runs already and only gains a stack.
void SkillCaster::PlayAttachedSkill(const SkillBaseConfg& config) {
  CostMpAndAddCD(config);
  // A stopped cast stays in the list until the next walk frees it. It does not count as running,
  // so the skill can start afresh meanwhile.
  const bool isRunning = std::ranges::any_of(m_listRunPlay, [&](const SkillPlayData* play) {
    return play->SkillId() == config.SkillID && play->status != SkillPlayStatus::PlayingToFree;
  });
  if (isRunning) {
    BLogger::Error("skill is running : {0}", config.SkillID);
    m_repeatSkillMgr->AddRepeatSkillStack(config.SkillID);
  } else if (SkillPlayData* play = AllocPlayData(config)) {
    DoPlaySkill(*play, {});
  }
}

// Asking again for the skill that is still aiming only changes its target, at no cost. Otherwise a
// forced request takes the single waiting place, overwriting an earlier one, and is charged when
// it is played.
void SkillCaster::RequestDuringCast(uint32_t skillId, ActorEntity* targetActor, PlaySkillOptions options) {
  if (IsAiming(skillId)) {
    if (alive(targetActor)) m_currPlayData->AimAt(*targetActor);
  } else if (options.forceCaster) {
    m_waitNextSkill = {skillId, targetActor, options.isZhaoShi};
  } else {
    BLogger::Error("play skill failed: {0}, curr is playing skillId: {1}", skillId, CurrSkillId());
  }
}

SkillPlayData* SkillCaster::BeginActiveCast(const SkillBaseConfg& config) {
  ActorEntity* actor = OwnActor();
  if (!actor->BuffMgr->CanSkill()) return nullptr;
  ActorEntityEventHelper::SendStateEvent(actor, ActorStateEvent::Actor_Skill_Cast);
  // The actor's state decides: the event asks for the Skill state, and the cast goes on only if
  // the actor is in it afterwards.
  return actor->CurrState() == ActorStateID::Skill ? AllocPlayData(config) : nullptr;
}

// Null when the display data is absent or does not suit an active skill. The result belongs to the
// pool; DoPlaySkill enters it in m_listRunPlay, through which it is later freed.
SkillPlayData* SkillCaster::AllocPlayData(const SkillBaseConfg& config) {
  const SkillDispData* dispData = GetSkillDispData(static_cast<int32_t>(config.SkillDispID));
  if (!dispData) {
    BLogger::Error("GetSkillDispData failed, SkillId[{0}] SkillDispId[{1}]", config.SkillID, config.SkillDispID);
  } else if (SkillTypeOf(config) == SkillType::ATTACH_SKILL || CheckActiveSkillDisp(config.SkillID, *dispData)) {
    SkillPlayData* play = Context().Pool<SkillPlayData>().Alloc();
    play->Create(*OwnActor(), config, *dispData);
    return play;
  }
  BLogger::Warning("play skill error: {0}", config.SkillID);
  return nullptr;
}

// The attack speed is the time that one attack takes.
FP SkillCaster::MainSkillSpeedScale() const {
  const FP attackTime = OwnActor()->Data->AttrData().AttackSpeed;
  // Also keeps the division below away from zero.
  if (m_mainSkillBaseDurTime < FP::EN2 || attackTime < FP::EN2) return 1;
  const FP scale = m_mainSkillBaseDurTime / attackTime;
  // A base duration of 1.2 and an attack time of 0.8 give 1.5. Scales within 0.01 of 1 are taken
  // as 1, and so are those below 0.001.
  return FP::Abs(scale - 1) > FP::EN2 && scale >= FP::EN3 ? scale : FP::One;
}

void SkillCaster::DoPlaySkill(SkillPlayData& play, PlaySkillOptions options) {
  play.BuildHandles();
  m_repeatSkillMgr->CreateRepeatSkill(play.Config(), play.DispData());
  play.startTime = Context().time;

  if (!play.IsActiveSkill()) {
    // An attached skill has no aim or front part and never becomes current, so all its handles
    // start at once instead of by the clock.
    play.status = SkillPlayStatus::PlayingBack;
    m_listRunPlay.push_back(&play);
    play.StartAllHandles();
    return;
  }

  SetCurrPlayData(&play);
  UseActiveSkillEventParam event;
  event.isZhaoShi = options.isZhaoShi;
  if (play.IsNeedShootRot()) {
    play.status = SkillPlayStatus::PlayingAim;
    event.haveDest = true;
    event.destPos = *play.destPos;
  } else {
    EnterFrontPhase(play);
  }
  ActorEntityEventHelper::SendUseActiveSkill(OwnActor(), play.SkillId(), event);
  m_listRunPlay.push_back(&play);
  // Fires at once, because a queued skill starts after this tick's walk over the list; elements
  // due at time 0 would otherwise wait for the next tick.
  play.TriggleEvent(SkillTriggleEvent::TimeEvent);
}

void SkillCaster::EnterFrontPhase(SkillPlayData& play) {
  play.status = SkillPlayStatus::PlayingFront;
  // Restarts the clock so that aiming does not count as cast time: if aiming lasts from 10.0 to
  // 10.4, an element set to 0.5 is due at 10.9.
  play.startTime = Context().time;
  m_repeatSkillMgr->TriggerPlaySkillEvent(play);
}

void SkillCaster::SetCurrPlayData(SkillPlayData* play) {
  m_currPlayData = play;
  // Without a cast the scale returns to 1, so the main skill's attack speed does not linger on
  // other animations.
  OwnActor()->VisualRuntime.SetSkillAnimScale((play ? play->speedScale : FP::One).AsFloat());
}

void SkillCaster::FixedUpdate() {
  if (m_currPlayData) UpdateCurrentCast();
  UpdateRunningCasts();
  // Comes last, so a queued skill can start on the very tick that releases the caster.
  if (!m_currPlayData && m_waitNextSkill.skillId != 0) PlayQueuedSkill();
}

void SkillCaster::UpdateCurrentCast() {
  SkillPlayData& play = *m_currPlayData;
  if (play.requestStop) play.ForceStop();
  if (play.status == SkillPlayStatus::PlayingAim) UpdateAimRotate(play);
  if (play.IsFrontStatus()) return;
  // The cast leaves only the current slot and plays on in m_listRunPlay. The slot is cleared
  // before the event, so whatever reacts to it no longer finds this cast as current.
  SetCurrPlayData(nullptr);
  ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Finish_Cast);
}

// A cast aims only when it has a destination.
void SkillCaster::UpdateAimRotate(SkillPlayData& play) {
  // Follows a living target while turning; once it is dead, the last position stays the
  // destination.
  if (alive(play.targetActor)) play.destPos = play.targetActor->Position();
  ActorMoveCmpt* mover = OwnActor()->MoveCmpt;
  const bool isStillTurning = mover && mover->AimToTargetDir(*play.destPos, Context().deltaTime);
  // An actor without a move component cannot turn and goes straight to the front phase.
  if (!isStillTurning) EnterFrontPhase(play);
}

void SkillCaster::UpdateRunningCasts() {
  size_t index = 0;
  // Walks by index and reads the size anew, because a cast added while elements run would
  // invalidate iterators. After an erase the next cast has moved into the same index.
  while (index < m_listRunPlay.size()) {
    SkillPlayData* play = m_listRunPlay[index];
    // A current cast that an earlier one has stopped during this walk stays until it has been finished as current.
    if (play->status == SkillPlayStatus::PlayingToFree && play != m_currPlayData) {
      m_listRunPlay.erase(m_listRunPlay.begin() + index);
      Context().Pool<SkillPlayData>().Free(play);
      continue;
    }
    // Attached skills are left out, since their handles were all started at the beginning.
    if (play->IsActiveSkill()) play->TriggleEvent(SkillTriggleEvent::TimeEvent);
    ++index;
  }
}

void SkillCaster::PlayQueuedSkill() {
  // Emptied first, or PlaySkill would find this very skill still waiting and refuse it.
  const QueuedSkill queued = std::exchange(m_waitNextSkill, {});
  PlaySkill(queued.skillId, queued.target, {.checkCd = false, .isZhaoShi = queued.isZhaoShi});
}

// The stopped cast stays current until the next FixedUpdate releases it, so requests made before
// then are still treated as made during a cast.
void SkillCaster::StopSkill() {
  if (m_currPlayData) m_currPlayData->ForceStop();
}

void SkillCaster::StopAllSkill() {
  StopSkill();
  m_currPlayData = nullptr;
  // The member list is emptied before the walk, so nothing that a stop sets off can alter the list
  // being walked. The current cast is in it too and is stopped a second time, which ForceStop has
  // to bear.
  for (SkillPlayData* play : std::exchange(m_listRunPlay, {})) {
    play->ForceStop();
    Context().Pool<SkillPlayData>().Free(play);
  }
}

// Looks at neither MP, cooldown nor a queued skill; IsSkillReady answers for the first two.
bool SkillCaster::CanPlayActiveSkill() const { return !m_currPlayData && OwnActor()->BuffMgr->CanSkill(); }

bool SkillCaster::IsAiming(uint32_t skillId) const {
  // Without a cast CurrSkillId() is 0 and would match an id of 0, hence the separate test of the
  // pointer.
  return skillId == CurrSkillId() && m_currPlayData && m_currPlayData->status == SkillPlayStatus::PlayingAim;
}

uint32_t SkillCaster::CurrSkillId() const { return m_currPlayData ? m_currPlayData->SkillId() : 0; }

const SkillBaseConfg* SkillCaster::CurrSkillConfig() const {
  return m_currPlayData ? &m_currPlayData->Config() : nullptr;
}

bool SkillCaster::IsSkillInCD(uint32_t skillId) const { return m_cooldowns.IsRunning(skillId, Context().time); }

FP SkillCaster::GetSkillCDPercent(uint32_t skillId) const { return m_cooldowns.ShareLeft(skillId, Context().time); }

void SkillCaster::SetMainSkillId(uint32_t skillId) {
  if (skillId == m_mainSkillId) return;
  m_mainSkillId = skillId;
  // Kept for MainSkillSpeedScale, so the duration is looked up once per change of main skill and
  // not at every cast. A cast already playing keeps its scale.
  m_mainSkillBaseDurTime = SkillConfigMgr::Instance().GetSkillBaseDurTime(skillId);
  m_repeatSkillMgr->SetMainSkillId(skillId);
}

SubSkillMgr& SkillCaster::CreateSubSkillMgr() {
  if (!m_subSkillMgr) m_subSkillMgr = std::make_unique<SubSkillMgr>(*this);
  return *m_subSkillMgr;
}

const SkillDispData* SkillCaster::GetSkillDispData(int32_t skillDispId) const {
  // Data merged with sub-skills wins over the plain configuration, which serves when no sub-skill
  // manager exists or it has nothing for this id.
  const SkillDispData* merged = m_subSkillMgr ? m_subSkillMgr->TryGetMainDispData(skillDispId) : nullptr;
  return merged ? merged : SkillDispConfigMgr::Instance().GetSkillDispData(skillDispId);
}

// Drops only the repeat elements; running casts are untouched, and the next cast of the skill
// calls CreateRepeatSkill with the display data found then.
void SkillCaster::ReloadSkillDisp(uint32_t skillId) { m_repeatSkillMgr->DestroyRepeatSkill(skillId); }

}  // namespace BattleCore
