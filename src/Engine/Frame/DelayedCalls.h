// Calls that wait for game time to pass. They run even while their owner is inactive, and die with it.
#pragma once

#include "QorProtoBase/Delegate.h"

namespace Engine::DelayedCalls {

void Add(const RefTarget& owner, double seconds, const Delegate<void()>& call);
void CancelAll(const RefTarget& owner);

void RunDue();

}  // namespace Engine::DelayedCalls
