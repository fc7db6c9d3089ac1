/*
 * Turns the local player's joystick and buttons into frame commands. The joystick's state is only
 * stored, and CollectInput makes a move of it in each tick, while a button's command is built at
 * once and goes through Send. Send checks the actor, then the room in the record, then whether the
 * command can run, and the first check that fails decides the result. What passes goes to
 * AddInputCmd, which a subclass may override.
 */
#include "BattleCore/levels/input/BattleRuntimeInput.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/BattleCmdRun.h"
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

using FProtoUtil::BuildFrameCmdData;

// The record's last places are kept for vital commands.
constexpr size_t kReservedRecordPlaces = 10;

}  // namespace

bool BattleRuntimeInput::IsVital(const BattleFrameCmd& cmd) {
  return cmd.Type == FrameCmdType::FRAME_CMD_RELIVE || cmd.Type == FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL;
}

void BattleRuntimeInput::SetInputMoveCmd(ActorEntity* moveActor, bool touch, uint16_t degree100) {
  // Letting go when nothing is held changes nothing, so the stored actor and direction stay as
  // they were.
  if (!touch && !m_currTouch) return;
  m_moveActor = moveActor;
  m_currTouch = touch;
  m_currDirDegree100 = degree100;
}

void BattleRuntimeInput::CollectInput(uint32_t /*frameId*/) {
  // A move goes straight to the queue without Send's checks, since moves don't count against the
  // places that RecordHasRoomFor guards.
  if (m_currTouch) AddCmdData(FProtoUtil::BuildMoveCmd({m_currDirDegree100}), m_moveActor);
}

// A tap that the caster would refuse changes nothing, but it would take a place in the record.
SendCmdResult BattleRuntimeInput::SendSkillCmd(ActorEntity* entity, uint32_t skillId) {
  // Only a living actor with a caster can be NotReady. One that is gone falls through to Send,
  // which answers NoActor.
  if (alive(entity) && entity->Caster && !entity->Caster->IsSkillReady(skillId)) return SendCmdResult::NotReady;
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_SKILL);
  cmd.Data.Skill.SkillID = skillId;
  return SendForCtrlActor(cmd, entity);
}

SendCmdResult BattleRuntimeInput::SendBianShenCmd(ActorEntity* entity, uint32_t bianShenType) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_BIANSHEN_START);
  cmd.Data.BianShen.BianShenType = bianShenType;
  return SendForCtrlActor(cmd, entity);
}

SendCmdResult BattleRuntimeInput::SendYuanShenSkillCmd(ActorEntity* entity) {
  return SendForCtrlActor(BuildFrameCmdData(FrameCmdType::FRAME_CMD_YUANSHEN_SKILL), entity);
}

SendCmdResult BattleRuntimeInput::SendSummonPetCmd(ActorEntity* entity) {
  return SendForCtrlActor(BuildFrameCmdData(FrameCmdType::FRAME_CMD_SUMMON_PET), entity);
}

SendCmdResult BattleRuntimeInput::SendSelectRandomSkillCmd(ActorEntity* entity, uint32_t eventGID, int32_t skillID) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL);
  cmd.Data.SelectRandomSkill = {.EventGID = eventGID, .SkillID = skillID};
  return SendForCtrlActor(cmd, entity);
}

// There is no readiness test as in SendSkillCmd, because this command is cast with checkCd off.
SendCmdResult BattleRuntimeInput::SendUseLingQiSkillCmd(ActorEntity* entity, uint32_t skillId) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL);
  cmd.Data.UseLingQiSkill.SkillID = skillId;
  return SendForCtrlActor(cmd, entity);
}

SendCmdResult BattleRuntimeInput::SendReliveCmd(ActorEntity* entity, uint8_t cmdReliveType) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_RELIVE);
  cmd.Data.Relive.ReliveType = cmdReliveType;
  // Calls Send directly, so a missing actor gives NoActor without the error that SendForCtrlActor
  // logs.
  return Send(cmd, entity);
}

SendCmdResult BattleRuntimeInput::SendGmCmd(const std::string& gmCmd, ActorEntity* entity) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_GM);
  cmd.Data.Gm.GmString = gmCmd;
  return Send(cmd, entity);
}

SendCmdResult BattleRuntimeInput::SendUpdateBossHPCmd(int32_t currHP, int32_t curHPCount) {
  BattleFrameCmd cmd = BuildFrameCmdData(FrameCmdType::FRAME_CMD_SET_WORLDBOSS_HP);
  cmd.Data.SetWorldBossHP = {.CurrHP = currHP, .CurrHPCount = curHPCount};
  const ActorList& players = Context().actorMgr->GetPlayerEntityList();
  // The command needs a sender only to find a queue. Without players the null gives NoActor.
  return Send(cmd, players.empty() ? nullptr : players.front());
}

SendCmdResult BattleRuntimeInput::SendForCtrlActor(const BattleFrameCmd& cmd, ActorEntity* entity) {
  // This only logs; Send repeats the test and returns NoActor.
  if (!alive(entity)) BLogger::Error("ctrl actor is null");
  return Send(cmd, entity);
}

SendCmdResult BattleRuntimeInput::Send(const BattleFrameCmd& cmd, ActorEntity* entity) {
  if (!alive(entity)) return SendCmdResult::NoActor;
  if (!RecordHasRoomFor(cmd, *entity)) return SendCmdResult::RecordFull;
  // The queue would drop a command that can't run without telling anyone, so CanRun is asked here
  // first to let the caller know.
  return BattleCmdRun::CanRun(cmd) && AddInputCmd(cmd, entity) ? SendCmdResult::Sent : SendCmdResult::Dropped;
}

bool BattleRuntimeInput::AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* entity) {
  AddCmdData(cmdData, entity);
  // This means accepted, not run: a command given during a tick may still be waiting for the next
  // one.
  return true;
}

// PvP and the skill editor are recorded too, but their records are never written.
bool BattleRuntimeInput::RecordHasRoomFor(const BattleFrameCmd& cmd, const ActorEntity& entity) {
  const Battle& battle = *Context().battle;
  if (!battle.IsRecording() || Context().IsPvpBattle || Context().IsSkillEditor) return true;
  // Waiting commands count as well, or several taps before the next recording could each see the
  // same free place.
  const size_t used = battle.InputSet().OtherCmdCount(entity.ActorID) + WaitingCmdCount(entity);
  // If kMaxOtherCmds were 100, an ordinary command would pass with up to 89 places used, since 89
  // + 10 < 100, and a vital one with up to 99.
  return used + (IsVital(cmd) ? 0 : kReservedRecordPlaces) < InputCmdDataPlayerSet::kMaxOtherCmds;
}

}  // namespace BattleCore
