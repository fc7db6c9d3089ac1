/*
 * Routes battle events to the repeat elements that listen for them. A report about one skill goes
 * through TriggerForSkill to that skill's own elements, and for shots and kills of the main skill
 * on to GlobalHandles; skill use, hits taken and the actor's death go to GlobalHandles alone.
 * Except for TriggleKilledByOtherEvent, these calls pass through Trigger, which refuses them once
 * m_destroy is set and limits their nesting. Flying bullets are counted, and DestoryFromActor
 * either tears down at once or parks the manager in a list of the battle until the count is down
 * or the battle ends.
 */
#include "BattleCore/combat/skills/SkillRepeatMgr.h"

#include <algorithm>
#include <utility>

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/combat/skills/Nesting.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

using Event = SkillRepeatTriggleEvent;
using Handle = SkillElementRepeatHandle;

// The depth is counted in the battle's context and not in each manager, so a chain that bounces
// between two actors reaches the limit as well.
struct TriggerNesting : Nesting {};

// The managers of a battle whose actors are gone and whose bullets still fly.
struct WaitingManagers : std::vector<SkillRepeatMgr*> {};

// The walker layer passes with any trigger; walls and items pass only if the trigger's mask for
// them is set.
bool AcceptsLayer(const SkillRepeatTriggleParam& trigger, int32_t layer) {
  const bool isItem = layer == BattleLayer::ColliderSceneBoxLayer() || layer == BattleLayer::ColliderAtkBox() ||
                      layer == BattleLayer::ColliderDefBox();
  return layer == BattleLayer::WalkerLayer() || (trigger.m_maskWall && layer == BattleLayer::BounderLayer()) ||
         (trigger.m_maskItem && isItem);
}

}  // namespace

SkillRepeatMgr::SkillRepeatMgr(ActorEntity& ownActor) : m_ownActor(ownActor) {}

SkillRepeatMgr::~SkillRepeatMgr() = default;

BattleContext& SkillRepeatMgr::Context() const { return m_ownActor.Context(); }

SkillRepeatPlayData* SkillRepeatMgr::FindRepeatPlayData(uint32_t skillId) const {
  const auto found = std::ranges::find(m_listRepeat, skillId, &SkillRepeatPlayData::SkillId);
  return found != m_listRepeat.end() ? found->get() : nullptr;
}

void SkillRepeatMgr::CreateRepeatSkill(const SkillBaseConfg& config, const SkillDispData& dispData) {
  if (FindRepeatPlayData(config.SkillID)) return;
  m_listRepeat.push_back(std::make_unique<SkillRepeatPlayData>(*this, config, dispData));
}

void SkillRepeatMgr::AddRepeatSkillStack(uint32_t skillId) {
  if (SkillRepeatPlayData* skill = FindRepeatPlayData(skillId)) skill->AddStack();
}

void SkillRepeatMgr::DestroyRepeatSkill(uint32_t skillId) {
  const auto found = std::ranges::find(m_listRepeat, skillId, &SkillRepeatPlayData::SkillId);
  if (found == m_listRepeat.end()) return;
  std::unique_ptr<SkillRepeatPlayData> skill = std::move(*found);
  // Off the list before Destroy runs, so that a trigger raised from there no longer finds this
  // skill.
  m_listRepeat.erase(found);
  skill->Destroy();
  Context().Retire(std::move(skill));
}

template <class Dispatch>
void SkillRepeatMgr::Trigger(Dispatch dispatch) {
  if (m_destroy) {
    BLogger::Error("repeat mgr is destroy");
    return;
  }
  Context().Shared<TriggerNesting>().Run(dispatch, [this] {
    BLogger::Error("repeat elements of {0} trigger each other more than {1} deep, stopped", m_ownActor.Name(),
                   Nesting::kMaxDepth);
  });
}

template <class Dispatch>
void SkillRepeatMgr::TriggerForSkill(uint32_t skillId, Dispatch dispatch) {
  Trigger([&] {
    // Without built elements for the skill the whole dispatch is skipped, and with it the global
    // elements that would hear of the same shot or kill.
    if (SkillRepeatPlayData* skill = FindRepeatPlayData(skillId)) dispatch(skill->OwnHandles());
  });
}

// Global elements hear of the main skill's shots and kills only, and never of their own skill's.
template <class Fire>
void SkillRepeatMgr::FireGlobalsOnMainSkill(uint32_t skillId, Event event, Fire fire) {
  if (skillId != m_mainSkillId) return;
  GlobalHandles.ForEach(event, [&](Handle& handle) {
    if (handle.SkillId() != skillId) fire(handle);
  });
}

// The skill's own elements answer only to the shoot id they name, while global ones take any shot
// of the main skill.
void SkillRepeatMgr::TriggerShootEvent(uint32_t skillId, const SkillTriggleShootData& shootData) {
  TriggerForSkill(skillId, [&](RepeatHandleLists& handles) {
    handles.ForEach(Event::ShootEvent, [&](Handle& handle) {
      if (handle.Trigger().m_shootId == shootData.m_shootId) handle.OnShootTarget(shootData);
    });
    FireGlobalsOnMainSkill(skillId, Event::ShootEvent, [&](Handle& handle) { handle.OnShootTarget(shootData); });
  });
}

void SkillRepeatMgr::TriggerKillTargetEvent(uint32_t skillId, int32_t shootId, ActorEntity* target) {
  TriggerForSkill(skillId, [&](RepeatHandleLists& handles) {
    handles.ForEach(Event::KillTarget, [&](Handle& handle) {
      const int32_t wantedId = handle.Trigger().m_shootId;
      // A negative id accepts every shot: a kill by shot 3 fires elements that want -1 or 3, but
      // not 2. The target is tested again for each handle, so its loss through an earlier one is
      // noticed.
      if (alive(target) && (wantedId < 0 || wantedId == shootId)) handle.OnKillTarget(target);
    });
    FireGlobalsOnMainSkill(skillId, Event::KillTarget, [&](Handle& handle) { handle.OnKillTarget(target); });
  });
}

void SkillRepeatMgr::TriggerTranslateFinEvent(uint32_t skillId, int32_t translateId) {
  TriggerForSkill(skillId, [&](RepeatHandleLists& handles) {
    handles.ForEach(Event::TranslateFinishEvent, [&](Handle& handle) {
      if (handle.Trigger().m_translateId == translateId) handle.OnTranslateFinish();
    });
  });
}

void SkillRepeatMgr::TriggerHitSceneEvent(uint32_t skillId, const HitWallTriggerData& hit) {
  TriggerForSkill(skillId, [&](RepeatHandleLists& handles) {
    m_hitWallTriggerData = hit;
    handles.ForEach(Event::HitSceneEvent, [this](Handle& handle) {
      const SkillRepeatTriggleParam& trigger = handle.Trigger();
      if (trigger.m_shootId == m_hitWallTriggerData.shootId && AcceptsLayer(trigger, m_hitWallTriggerData.wallLayer)) {
        handle.OnHitScene(m_hitWallTriggerData);
      }
    });
  });
}

// The walker layer passes every mask, so here only the shoot id decides which elements fire.
void SkillRepeatMgr::TriggerHitSceneEvent(uint32_t skillId, int32_t shootId, const TSVector& hitPos) {
  TriggerHitSceneEvent(skillId, {.shootId = shootId,
                                 .wallLayer = BattleLayer::WalkerLayer(),
                                 .hitPos = hitPos,
                                 .hitNormal = TSVector::up,
                                 .hitInDir = TSVector::down});
}

void SkillRepeatMgr::TriggerSelfEvent(uint32_t skillId, int32_t eventId) {
  TriggerForSkill(skillId, [&](RepeatHandleLists& handles) {
    handles.ForEach(Event::TriggerSelf, [&](Handle& handle) {
      if (handle.Trigger().m_triggerSelfId == eventId) handle.OnSelfTrigger();
    });
  });
}

void SkillRepeatMgr::TriggerPlaySkillEvent(const SkillPlayData& playData) {
  const uint32_t skillId = playData.SkillId();
  Trigger([&] {
    GlobalHandles.ForEach(Event::PlaySkill, [&](Handle& handle) {
      // The flag chooses between the main skill and all others. With main skill 100, casting 100
      // fires the elements whose flag is false, and casting 205 those whose flag is true.
      const bool isWanted = handle.Trigger().m_useSkillTrigger == (skillId != m_mainSkillId);
      if (isWanted && handle.SkillId() != skillId) handle.OnPlaySkill(playData);
    });
  });
}

void SkillRepeatMgr::TriggerBeHitEvent(ActorEntity* caster, const DamageInfo& damageInfo) {
  Trigger([&] {
    // A hit for 0 damage still counts. Hits marked as deadly, hits by the actor itself and hits
    // whose caster is gone do not.
    if (damageInfo.damage < 0 || damageInfo.isDead || !alive(caster) || caster == &m_ownActor) return;
    GlobalHandles.ForEach(Event::TriggerHitted, [&](Handle& handle) { handle.OnHited(caster); });
  });
}

void SkillRepeatMgr::TriggleKilledByOtherEvent() {
  GlobalHandles.ForEach(Event::KilledByOther, [](Handle& handle) { handle.OnKilled(); });
}

// All start elements of one skill get the same number, and skills without any use none up.
// Starting from 0 with skills A, B and C, of which B has no such element, A gets 0, C gets 1, and
// the next actor begins at 2.
void SkillRepeatMgr::TriggerStartBattle(int32_t& triggerSkillCount) {
  Trigger([&] {
    for (const auto& skill : m_listRepeat) {
      RepeatHandleLists& handles = skill->OwnHandles();
      if (handles.IsEmpty(Event::TriggerStartBattle)) continue;
      handles.ForEach(Event::TriggerStartBattle,
                      [&](Handle& handle) { handle.TriggerStartBattle(skill->StackCount(), triggerSkillCount); });
      ++triggerSkillCount;
    }
  });
}

void SkillRepeatMgr::DestoryFromActor() {
  if (m_bulletRefCount < 1) {
    Destroy();
    return;
  }
  // Until the timer finds no bullet left, m_destroy stays false and the manager goes on accepting
  // triggers, so the last bullets can still set off their elements.
  m_checkDestroyTimer.StartEveryTick(Context(), "RepeatMgr", [this] { CheckCanDestroy(); });
  Context().Shared<WaitingManagers>().push_back(this);
}

void SkillRepeatMgr::CheckCanDestroy() {
  if (m_bulletRefCount >= 1) return;
  // Must leave the list before it is destroyed, or DestroyWaitingManagers would destroy it a
  // second time at the end of the battle.
  std::erase(Context().Shared<WaitingManagers>(), this);
  Destroy();
}

void SkillRepeatMgr::DestroyWaitingManagers(BattleContext& context) {
  // The shared list is emptied first and the loop runs over the taken one, so a change to the
  // shared list during a Destroy cannot disturb it. The bullet count is not asked here.
  for (SkillRepeatMgr* manager : std::exchange(context.Shared<WaitingManagers>(), {})) manager->Destroy();
}

// The flag comes first, so that triggers raised while the elements go down are refused by Trigger.
// The loop ends because each call removes an entry with the front's id. The visual side is told
// last, when no skill is left in the list.
void SkillRepeatMgr::Destroy() {
  m_destroy = true;
  m_checkDestroyTimer.Stop();
  while (!m_listRepeat.empty()) DestroyRepeatSkill(m_listRepeat.front()->SkillId());
  VisualInter.OnSelfDestroy();
  VisualInter.Clear();
}

}  // namespace BattleCore
