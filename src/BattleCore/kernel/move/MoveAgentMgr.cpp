/*
 * Keeps one list of agents per side, made when that side is first asked for, even by a removal.
 */
#include "BattleCore/kernel/move/MoveAgentMgr.h"

#include "BattleCore/kernel/move/MoveAgent.h"

namespace BattleCore {

void MoveAgentMgr::AddAgent(MoveAgent& agent) { ListOf(agent.Side()).m_listAgent.push_back(&agent); }

void MoveAgentMgr::RmvAgent(MoveAgent& agent) { std::erase(ListOf(agent.Side()).m_listAgent, &agent); }

MoveAgentList& MoveAgentMgr::ListOf(ActorEntitySide side) {
  for (MoveAgentList& list : m_sides) {
    if (list.m_battleSide == side) return list;
  }
  // Growth may move the lists, so use the returned reference before another side is added.
  return m_sides.emplace_back(MoveAgentList{side, {}});
}

}  // namespace BattleCore
