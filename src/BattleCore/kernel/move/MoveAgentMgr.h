// The move agents of a battle by side, so that each can find those that stand in its way.
#pragma once

#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/kernel/battle/BattleSystem.h"

namespace BattleCore {

class MoveAgent;

struct MoveAgentList {
  ActorEntitySide m_battleSide;
  std::vector<MoveAgent*> m_listAgent;  // in order of registration
};

class MoveAgentMgr final : public BattleSystem {
 public:
  void AddAgent(MoveAgent& agent);
  void RmvAgent(MoveAgent& agent);

  // In the order in which the sides first appeared.
  const std::vector<MoveAgentList>& Sides() const { return m_sides; }

 private:
  MoveAgentList& ListOf(ActorEntitySide side);

  std::vector<MoveAgentList> m_sides;
};

}  // namespace BattleCore
