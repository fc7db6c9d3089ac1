// The events through which the components of one actor talk to each other, each with its fixed list of arguments.
#pragma once

#include <cstdint>

#include "BattleCore/combat/buffs/BuffStateID.h"
#include "BattleCore/kernel/actor/ActorState.h"
#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {

// Declarations are enough, because the signatures below use these types only through pointers and
// references. A listener that looks inside one includes its header itself.
class ActorEntity;
class BufferItem;
struct DamageInfo;
struct SkillImpactData;
struct SkillImpactSource;

// The values are used directly as indexes into the dispatcher's array of channels, so they must
// run from 0 without gaps.
NAMED_ENUM(ActorEntityEventType, int32_t, CtrlMoveToPos, ActorCtrlMoveDir, ActorStateEvent, ActorBuffStateChange,
           ActorMoveSpeedChanged, ActorCanMoveChanged, MoveColliderMaskChanged, ActorColliderEnableChange, ActorHpChg,
           ActorMpChg, ActorStateChanged, ActorShiledChanged, ActorNoDeathCountChange, ActorBianShenStart,
           ActorBianShenEnd, ActorUseLongHunSkill, ActorSummonPet, SkillImpacted, ProcessDamage, UpdateWorldBossHP,
           ActorBuffAdd, ActorBuffRmv, BuffImpactInvsible, KillEntity, UseActiveSkill, UseLingQiSkill);

// Taken from the last enumerator: UseLingQiSkill is 25, which makes 26 channels. An event added
// behind it must take its place here, or its index would lie past the end of the array.
inline constexpr size_t kActorEntityEventCount = static_cast<size_t>(ActorEntityEventType::UseLingQiSkill) + 1;

struct UseActiveSkillEventParam {
  bool isZhaoShi = false;
  bool haveDest = false;
  TSVector destPos;
};

// The signature of an event's listeners. Events that are not listed below have no arguments.
template <ActorEntityEventType Event>
struct ActorEventSignature {
  using Type = void();
};

// Specialises the trait for one event; the variadic part lets the argument list contain commas.
// Parameter names serve only the reader. An event's line belongs in this header, so that each user
// sees it before the templates of the dispatcher are instantiated and would settle on void().
#define ACTOR_EVENT(Event, ...)                             \
  template <>                                               \
  struct ActorEventSignature<ActorEntityEventType::Event> { \
    using Type = void(__VA_ARGS__);                         \
  }

ACTOR_EVENT(CtrlMoveToPos, const TSVector& target, FP distance);
ACTOR_EVENT(ActorCtrlMoveDir, bool move, const TSVector2& moveDir);
// The first name is the event, which the macro qualifies with ActorEntityEventType; the second is
// the separate type of the argument.
ACTOR_EVENT(ActorStateEvent, ActorStateEvent eventId);
ACTOR_EVENT(ActorBuffStateChange, BuffStateID stateId, bool set);
ACTOR_EVENT(ActorHpChg, FP hpPercent, bool isDecrease);
ACTOR_EVENT(ActorStateChanged, ActorStateID oldState, ActorStateID newState);
ACTOR_EVENT(ActorShiledChanged, int32_t oldVal, int32_t newVal);
ACTOR_EVENT(ActorNoDeathCountChange, int32_t oldVal, int32_t newVal);
ACTOR_EVENT(ActorBianShenStart, uint32_t bianShenType);
// DamageInfo is not const on purpose of the protocol: listeners share one object and may change
// it, while the impact data and the source are read-only to them.
ACTOR_EVENT(SkillImpacted, ActorEntity* caster, DamageInfo&, const SkillImpactData&, const SkillImpactSource*);
ACTOR_EVENT(ProcessDamage, ActorEntity* caster, DamageInfo&, const SkillImpactData&, const SkillImpactSource*);
ACTOR_EVENT(UpdateWorldBossHP, int32_t currHp, int32_t curHpCount);
ACTOR_EVENT(ActorBuffAdd, BufferItem* buffItem);
ACTOR_EVENT(ActorBuffRmv, int32_t buffId);
ACTOR_EVENT(BuffImpactInvsible, bool enter);
ACTOR_EVENT(KillEntity, ActorEntity* victim);
// The reference spares a copy for each listener but is good only during the dispatch.
ACTOR_EVENT(UseActiveSkill, uint32_t skillId, const UseActiveSkillEventParam& param);

#undef ACTOR_EVENT

}  // namespace BattleCore
