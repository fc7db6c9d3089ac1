// Makes the function that the column FuncId of a buff's row names.
#pragma once

#include <memory>

#include "BattleCore/combat/buffs/BuffBaseFunc.h"

namespace BattleCore {

enum class BuffFuncType : int32_t {
  FuncTargetHpBelowAddAtkPercent = 1,
  FuncHittdAddBuff = 2,
  FuncHpBelowTriggeAddBuff = 3,
  FuncDecMonsterBulletSpeed = 4,
  FuncKeepNoDeath = 5,
  FuncShieldDamage = 6,
  FuncMissAntiJury = 7,
  FuncTargetHpBelowAddCript = 8,
  FuncIdleAddBuf = 9,
  FuncMpRangeActiveBuff = 10,
  FuncAddBianShenNum = 11,
  BuffUseSkillAddMpFunc = 12,
};

namespace BuffFuncFactory {

// Null for any other value.
std::unique_ptr<BuffBaseFunc> CreateFunc(BuffFuncType funcType);

}  // namespace BuffFuncFactory
}  // namespace BattleCore
