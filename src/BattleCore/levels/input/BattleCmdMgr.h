// The queue of one player's commands for the coming or the running tick.
#pragma once

#include "BattleCore/levels/input/InputCmdFrameData.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;

class BattleCmdMgr {
 public:
  BattleCmdMgr(uint32_t actorId, BattleContext& context) : m_context(context), m_actorId(actorId) {}

  uint32_t ActorId() const { return m_actorId; }
  const InputCmdFrameData& Commands() const { return m_commands; }

  // A command that can't run is dropped, and so never recorded.
  void AddCmdData(const BattleFrameCmd& cmdData);
  // The last move first, then the other commands in the order of their arrival.
  void RunFrameCmd();
  void EndFrame();

 private:
  BattleContext& m_context;
  const uint32_t m_actorId;
  InputCmdFrameData m_commands;
  ActorEntity* m_movingActor = nullptr;
};

}  // namespace BattleCore
