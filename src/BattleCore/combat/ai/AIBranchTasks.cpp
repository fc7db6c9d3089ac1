/*
 * Steps the child tasks of an AI tree, in order or by a weighted draw.
 */
#include "BattleCore/combat/ai/AIBranchTasks.h"

#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void AISequeneceTask::OnUpdate() {
  if (m_isLoop && m_index >= m_children.size()) m_index = 0;
  if (m_index >= m_children.size()) return Finish();

  AIBaseTask& child = *m_children[m_index];
  if (child.IsRunning()) {
    child.Update();
  } else {
    child.Enter();
  }
  // A child that finishes while being entered is passed at once, but the next one waits for the
  // following tick.
  if (!child.IsRunning()) ++m_index;
}

void AIRandomSelectTask::OnEnter() {
  FP total;
  for (size_t i = 0; i < m_children.size(); ++i) total += Param(i);
  const FP drawn = Context().random.Next(FP::Zero, total);

  m_chosen = nullptr;
  FP weightSoFar;
  for (size_t i = 0; i < m_children.size() && !m_chosen; ++i) {
    weightSoFar += Param(i);
    // The first child whose running sum reaches the draw wins: with weights 20, 30 and 50, a draw
    // of 35 passes 20 and stops at 50, the second child.
    if (weightSoFar >= drawn) m_chosen = m_children[i].get();
  }
  if (m_chosen) m_chosen->Enter();
}

void AIRandomSelectTask::OnUpdate() {
  if (!m_chosen || !m_chosen->IsRunning()) return Finish();
  m_chosen->Update();
}

}  // namespace BattleCore
