// The one entry through which frame commands reach a battle. Its subclasses differ in where they take them from.
#pragma once

#include <cstdint>
#include <deque>
#include <vector>

#include "BattleCore/levels/input/BattleCmdMgr.h"

namespace BattleCore {

class InputCmdDataSet;

// One input serves one battle.
class BattleInput {
 public:
  virtual ~BattleInput() = default;

  void Init(BattleContext& context) { m_context = &context; }
  BattleContext& Context() const { return *m_context; }

  // In every tick the players' commands run in the order in which their queues were created.
  void CreatePlayerCmdMgr(uint32_t actorId);
  BattleCmdMgr* FindCmdMgr(uint32_t actorId);
  // Drops a command for no actor, or for one without a queue. One that comes during a tick, after that tick's commands
  // have run, waits for the next.
  void AddCmdData(const BattleFrameCmd& cmdData, const ActorEntity* entity);

  // Every tick calls these, in this order.
  void BeginFrame(uint32_t frameId) { CollectInput(frameId); }
  void RunCmd();
  void CollectFrameInputSet(InputCmdDataSet& set, uint32_t frameId) const;
  void EndFrame(uint32_t frameId);

 protected:
  // That actor's commands, moves apart, which are not in the record yet.
  size_t WaitingCmdCount(const ActorEntity& entity);

  virtual void CollectInput(uint32_t frameId) = 0;
  virtual void OnEndFrame(uint32_t /*frameId*/) {}

 private:
  struct LateCmd {
    BattleFrameCmd cmdData;
    const ActorEntity* entity;
  };

  BattleContext* m_context = nullptr;
  std::deque<BattleCmdMgr> m_listCmdMgr;
  std::vector<LateCmd> m_lateCmds;
  bool m_queuesClosed = false;
};

}  // namespace BattleCore
