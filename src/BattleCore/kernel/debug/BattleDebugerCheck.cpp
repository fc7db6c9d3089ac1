/*
 * Walks two battles in step and returns the first difference as a result code. CheckBattleSync
 * hands both actor managers to CheckActorMgr, which pairs the actors by their place in the lists
 * and passes each pair to CheckActor. The code travels back up unchanged and is logged on the way.
 */
#include "BattleCore/kernel/debug/BattleDebugerCheck.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore::BattleDebugerCheck {
namespace {

using Result = BattleDebugerCheckResult;

// Logs on a mismatch only, so the two values stand in the log ahead of the callers' messages.
template <class T>
bool Differ(const char* label, const T& value1, const T& value2) {
  if (value1 == value2) return false;
  BLogger::Error("{0}: {1}, {2}", label, value1, value2);
  return true;
}

}  // namespace

Result CheckBattleSync(const Battle& battle1, const Battle& battle2) {
  const Result result = CheckActorMgr(*battle1.Context().actorMgr, *battle2.Context().actorMgr);
  if (result != Result::CheckOK) BLogger::Error("CheckActorMgr failed: {0}", result);
  return result;
}

Result CheckActorMgr(const ActorEntityMgr& mgr1, const ActorEntityMgr& mgr2) {
  const ActorList& actors1 = mgr1.GetAllActors();
  const ActorList& actors2 = mgr2.GetAllActors();
  // With different counts the loop below, which is bounded by the first list, could run past the
  // end of the second.
  if (actors1.size() != actors2.size()) return Result::ActorMgrActorCnt;

  for (size_t i = 0; i < actors1.size(); ++i) {
    // Pairing goes by index, not by id: living actors with ids 5, 7 against 7, 5 fail at index 0
    // with ActorMgrActorId.
    const Result result = CheckActor(actors1[i], actors2[i]);
    if (result == Result::CheckOK) continue;
    BLogger::Error("actor {0} vs {1} not match ret:{2}", actors1[i]->Name(), actors2[i]->Name(), result);
    return result;
  }
  return Result::CheckOK;
}

Result CheckActor(const ActorEntity* actor1, const ActorEntity* actor2) {
  if (alive(actor1) != alive(actor2)) return Result::ActorIsNUll;
  // Two actors that are both not alive count as equal; past this line both pointers can be
  // dereferenced.
  if (!alive(actor1)) return Result::CheckOK;
  if (actor1->ActorID != actor2->ActorID) return Result::ActorMgrActorId;
  if (actor1->IsDied() != actor2->IsDied()) return Result::ActorDieState;
  if (actor1->Side != actor2->Side) return Result::ActorSide;
  if (actor1->IsDied()) return Result::CheckOK;

  if (actor1->Data->HP() != actor2->Data->HP()) return Result::ActorHP;
  if (Differ("hp", actor1->Data->AttrData().MaxHP, actor2->Data->AttrData().MaxHP)) return Result::ActorMaxHP;
  if (Differ("pos", actor1->Position(), actor2->Position())) return Result::ActorPos;
  if (Differ("forward", actor1->Forward(), actor2->Forward())) return Result::ActorForward;
  return Result::CheckOK;
}

}  // namespace BattleCore::BattleDebugerCheck
