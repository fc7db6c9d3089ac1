/*
 * Each frame picks the one lesson that fits the state of the battle, shows its text and hides the
 * others. An open gate outranks everything else; otherwise the battle's process number decides. In
 * process 1 it also matters whether more than one actor has been present so far. That memory is
 * never cleared here, so Strike does not fall back to Steer once the foes are gone.
 */
#include "GameLogic/battle/hud/GuideLessons.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"

namespace TzGame {

void GuideLessons::OnUpdate() {
  // The first foes wait until he has walked up to them.
  if (ActorManager::Instance().ActorCount() > 1) m_hasMetFoes = true;
  Show(CurrentLesson());
}

GuideLessons::Lesson GuideLessons::CurrentLesson() const {
  if (LevelMgr::Instance().IsGateOpen()) return Lesson::Leave;
  switch (BattleSys::Instance().GetCurProcess()) {
    case 1: return m_hasMetFoes ? Lesson::Strike : Lesson::Steer;
    case 2: return Lesson::Dodge;
    // Whatever is neither 1 nor 2 lands here, 0 included.
    default: return Lesson::Charge;
  }
}

void GuideLessons::Show(Lesson lesson) const {
  m_textSteer.show(lesson == Lesson::Steer);
  m_goHand.show(lesson == Lesson::Steer);
  m_textStrike.show(lesson == Lesson::Strike);
  m_textDodge.show(lesson == Lesson::Dodge);
  m_textCharge.show(lesson == Lesson::Charge);
  m_textLeave.show(lesson == Lesson::Leave);
}

}  // namespace TzGame
