// The one entry through which frame commands reach a battle.
#pragma once

#include <cstdint>

namespace BattleCore {

class BattleContext;
class InputCmdDataSet;

class BattleInput {
 public:
  virtual ~BattleInput() = default;

  void Init(BattleContext& context) { m_context = &context; }
  void CreatePlayerCmdMgr(uint32_t /*actorId*/) {}

  // The step calls these in every tick, in this order.
  void BeginFrame(uint32_t frameId) { CollectInput(frameId); }
  void RunCmd(uint32_t frameId) { AfterRunCmd(frameId); }
  void CollectFrameInputSet(InputCmdDataSet& set, uint32_t frameId) const;
  void EndFrame(uint32_t frameId) { OnEndFrame(frameId); }

  BattleContext& Context() const { return *m_context; }

 protected:
  virtual void CollectInput(uint32_t frameId) = 0;
  virtual void AfterRunCmd(uint32_t /*frameId*/) {}
  virtual void OnEndFrame(uint32_t /*frameId*/) {}

 private:
  BattleContext* m_context = nullptr;
};

}  // namespace BattleCore
