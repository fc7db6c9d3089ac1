// One buff on one actor, with its duration, its damage over time and its function.
#pragma once

#include <memory>

#include "BattleCore/combat/buffs/BuffDot.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/pool/FMemPool.h"

namespace BattleCore {

struct BuffAttrConfig;
struct BuffConfigClient;

enum class BuffTimeType : uint8_t { BUFF_TIME_DURING = 0, BUFF_TIME_INFINIT = 1 };

// What adding a buff does to an actor that has it already. Every other value adds a stack.
enum class BuffReplaceType : uint8_t { Restart = 0, Refuse = 1, Extend = 2 };

class BufferItem final : public FMemPoolObject {
 public:
  static constexpr const char* kName = "BufferItem";

  BufferItem();
  ~BufferItem() override;

  // It may tick at once, before the manager lists it.
  void Create(BuffManger& buffMgr, ActorEntity* caster, const BuffConfigClient& config, const BuffAddOptions& options);
  void Destroy() override;

  // The buff is added again. True when its attribute modifiers have changed by that.
  bool ReplaceAdd(int32_t stackNum);
  // Has the buff removed when the next-tick timers run next. Does nothing for an item that is back in its pool.
  void MarkToFree();
  void TriggerEffect() const;
  void AddModifiersTo(ActorAttrImpactMgr& impactMgr) const;

  BuffReplaceType ReplaceType() const;
  BuffStateID StateId() const;
  FP StateParam() const;
  // The row of the current stack level.
  const BuffAttrConfig& AttrConfig() const { return *m_attrConfig; }
  const BuffAddOptions& Options() const { return m_options; }

  int32_t BuffID = 0;
  int32_t BuffStackNum = 0;

 private:
  BattleContext& Context() const { return m_buffMgr->Context(); }
  void SetDurtime(FP durTime);
  void SetStack(int32_t stackNum);
  void DestroyBuffFromTimer() { m_buffMgr->RmvBuff(BuffID); }

  BuffManger* m_buffMgr = nullptr;  // null while the item is in its pool
  const BuffConfigClient* m_clientConfig = nullptr;
  const BuffAttrConfig* m_attrConfig = nullptr;
  BuffAddOptions m_options;
  FTimer m_durTimer;  // of the duration, or of a removal in the next tick
  BuffDot m_dot{*this};
  std::unique_ptr<BuffBaseFunc> m_buffFunc;
};

}  // namespace BattleCore
