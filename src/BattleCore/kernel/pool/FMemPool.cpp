/*
 * Clears the registered pools in order of registration; each FMemPool logs its count of free
 * objects through here first.
 */
#include "BattleCore/kernel/pool/FMemPool.h"

#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void FMemPoolBase::LogCleared(const char* typeName, size_t freeCount) {
  BLogger::Info("clear memory[{0}] count[{1}]", typeName, freeCount);
}

void FMemPoolMgr::ClearAllPool() {
  for (FMemPoolBase* pool : m_listPool) pool->ClearPool();
}

}  // namespace BattleCore
