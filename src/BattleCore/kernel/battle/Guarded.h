// Runs one step of a tick so that an error in it ends only that step: the battle is marked as faulted and goes on.
#pragma once

#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {

template <class Step>
void Guarded(BattleContext& context, const Step& step) {
  try {
    step();
  } catch (const GameError& error) {
    context.Fault(error.what() + ("\n" + error.Stack()));
  }
}

}  // namespace BattleCore
