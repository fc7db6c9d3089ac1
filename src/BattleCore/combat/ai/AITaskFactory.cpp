/*
 * Turns a config row and the rows it names into a tree of owned tasks. The row's type picks a
 * maker function, the children are built recursively, and the finished list is moved into the
 * parent's constructor. The path of row IDs from the root down stops a row from nesting inside
 * itself. Tasks keep references to their row and owner, so both must outlive the tree.
 */
#include "BattleCore/combat/ai/AITaskFactory.h"

#include "BattleCore/combat/ai/AIAttackTasks.h"
#include "BattleCore/combat/ai/AIBranchTasks.h"
#include "BattleCore/combat/ai/AICompanionTasks.h"
#include "BattleCore/combat/ai/AIMoveTasks.h"
#include "BattleCore/combat/ai/AIWaitTasks.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

using TaskMaker = std::unique_ptr<AIBaseTask> (*)(const AITaskConfig&, ActorEntity&, AITaskList);

// Gives the task constructors one common signature, so that MakerOf can return them as plain
// function pointers.
template <class Task>
std::unique_ptr<AIBaseTask> MakeTask(const AITaskConfig& config, ActorEntity& owner, AITaskList children) {
  return std::make_unique<Task>(config, owner, std::move(children));
}

TaskMaker MakerOf(AITaskType type) {
  switch (type) {
    case AITaskType::MoveToPosType: return MakeTask<AIMoveTask>;
    case AITaskType::AttackType: return MakeTask<AIAttackTask>;
    case AITaskType::WaitType: return MakeTask<AIWaitTask>;
    case AITaskType::MoveFollowType: return MakeTask<AIMoveFollowTask>;
    case AITaskType::AttackSelectPos: return MakeTask<AIAttackSelectPosTask>;
    case AITaskType::AttackLockDir: return MakeTask<AIAttackAttackLockDir>;
    case AITaskType::PetAttackTask: return MakeTask<AIPetAttackTask>;
    case AITaskType::PetFollowTask: return MakeTask<AIPetFollowTask>;
    case AITaskType::MoveByDir: return MakeTask<AIMoveByDirTask>;
    case AITaskType::MoveReoundDir: return MakeTask<AIMoveReboundDirTask>;
    case AITaskType::PlayerAttackTask: return MakeTask<AIPlayerAttackTask>;
    case AITaskType::SelectTargetTask: return MakeTask<AISelectTargetTask>;
    case AITaskType::ShadowPlayerTask: return MakeTask<AIShadowPlayerTask>;
    case AITaskType::MoveFixDirDistance: return MakeTask<AIMoveFixDirDistanceTask>;
    case AITaskType::CheckBattleIsEnd: return MakeTask<AICheckBattleIsEnd>;
    case AITaskType::SequeneceType: return MakeTask<AISequeneceTask>;
    case AITaskType::RandomSelectType: return MakeTask<AIRandomSelectTask>;
  }
  // Reached by a Type with no case above; a new task type needs its own case, or its rows build
  // nothing.
  return nullptr;
}

std::unique_ptr<AIBaseTask> BuildTask(const AITaskConfig& config, ActorEntity& owner,
                                      std::vector<uint32_t>& ancestors) {
  const TaskMaker make = MakerOf(static_cast<AITaskType>(config.Type));
  if (!make) return nullptr;
  // Only the path above this row is searched, so one row may appear in several branches and gets a
  // separate task in each. If row 1 lists 2 and row 2 lists 1, the inner 1 is refused and 2 is
  // built without it.
  if (Contains(ancestors, config.ID)) {
    BLogger::Error("AI task {0} contains itself", config.ID);
    return nullptr;
  }

  AITaskList children;
  ancestors.push_back(config.ID);
  for (const uint32_t childId : config.SubAIList) {
    const AITaskConfig* childConfig = childId == 0 ? nullptr : MonsterCfgMgr::Instance().GetAITaskConfig(childId);
    // The first zero or unknown ID ends the list: 12, 13, 0, 14 yields 12 and 13 only. A child
    // that BuildTask refuses is merely skipped, and the ones after it are still built.
    if (!childConfig) break;
    if (std::unique_ptr<AIBaseTask> child = BuildTask(*childConfig, owner, ancestors))
      children.push_back(std::move(child));
  }
  // Must match the push above, or siblings of this row would take it for an ancestor.
  ancestors.pop_back();
  return make(config, owner, std::move(children));
}

}  // namespace

std::unique_ptr<AIBaseTask> CreateAIProcesser(const AITaskConfig& config, ActorEntity& owner) {
  std::vector<uint32_t> ancestors;
  return BuildTask(config, owner, ancestors);
}

}  // namespace BattleCore
