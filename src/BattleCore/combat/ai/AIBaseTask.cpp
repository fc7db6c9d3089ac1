/*
 * Reads a task's parameters and battle context from its row and owner, whose types the header only
 * declares.
 */
#include "BattleCore/combat/ai/AIBaseTask.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameProto/BattleCore/AITaskConfig.h"

namespace BattleCore {

FP AIBaseTask::Param(size_t index) const { return m_config.Param[index]; }

BattleContext& AIBaseTask::Context() const { return m_owner.Context(); }

}  // namespace BattleCore
