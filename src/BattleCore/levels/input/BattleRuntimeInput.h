// The input of the local player: his joystick, and the buttons of the battle screen.
#pragma once

#include <string>

#include "BattleCore/levels/input/BattleInput.h"

namespace BattleCore {

enum class SendCmdResult : uint8_t {
  Sent,
  NoActor,
  NotReady,    // the skill is cooling down or costs more MP than the actor has
  RecordFull,  // the battle's record could not be sent with one more; the screen should say so
  Dropped,     // a GM text is too long, or the relay takes no commands just now
};

// A command runs in the next tick, after that tick's move.
class BattleRuntimeInput : public BattleInput {
 public:
  // A held joystick gives one move command a tick.
  void SetInputMoveCmd(ActorEntity* moveActor, bool touch, uint16_t degree100);

  SendCmdResult SendSkillCmd(ActorEntity* entity, uint32_t skillId);
  SendCmdResult SendBianShenCmd(ActorEntity* entity, uint32_t bianShenType);
  SendCmdResult SendYuanShenSkillCmd(ActorEntity* entity);
  SendCmdResult SendSummonPetCmd(ActorEntity* entity);
  SendCmdResult SendSelectRandomSkillCmd(ActorEntity* entity, uint32_t eventGID, int32_t skillID);
  SendCmdResult SendUseLingQiSkillCmd(ActorEntity* entity, uint32_t skillId);
  SendCmdResult SendReliveCmd(ActorEntity* entity, uint8_t cmdReliveType);
  SendCmdResult SendGmCmd(const std::string& gmCmd, ActorEntity* entity);
  // Goes through the first player's queue.
  SendCmdResult SendUpdateBossHPCmd(int32_t currHP, int32_t curHPCount);

  // The last art, LingQi or transformation has yet to come back from the relay.
  virtual bool IsMoveUnderWay() const { return false; }

  // The host calls it once a frame, after the step's update.
  virtual void LateUpdate() {}

 protected:
  // Without such a command a battle can't go on.
  static bool IsVital(const BattleFrameCmd& cmd);
  // False when the command is lost.
  virtual bool AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* entity);
  void CollectInput(uint32_t frameId) override;

  ActorEntity* m_moveActor = nullptr;
  bool m_currTouch = false;
  uint16_t m_currDirDegree100 = 0;

 private:
  SendCmdResult Send(const BattleFrameCmd& cmd, ActorEntity* entity);
  SendCmdResult SendForCtrlActor(const BattleFrameCmd& cmd, ActorEntity* entity);
  bool RecordHasRoomFor(const BattleFrameCmd& cmd, const ActorEntity& entity);
};

}  // namespace BattleCore
