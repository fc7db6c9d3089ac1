/*
 * Carries out frame commands on a battle. CanRun decides beforehand which commands are worth
 * queueing; a move is then handled by StartMove and EndMove, and the others by Run. Run serves GM
 * texts and the world boss's health whatever the state of the sender, but passes the remaining
 * kinds to RunOnActor only if alive() accepts him. From there they reach the skill caster, the
 * level logic or the actor's events.
 */
#include "BattleCore/levels/input/BattleCmdRun.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/debug/BattleGmMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore::BattleCmdRun {
namespace {

constexpr size_t kMaxGmTextBytes = 127;

void RunGm(BattleContext& context, ActorEntity* actor, const std::string& text) {
  context.battle->GmMgr().HandleClientGM(text, actor);
  // Run doesn't check the actor for a GM command, so it may be null here and is then logged as 0.
  BLogger::Info("Actor:{0} run gm: {1}", actor ? actor->ActorID : 0, text);
}

// Only the first world boss hears of it.
void SetWorldBossHp(BattleContext& context, const FrameCmdSetWorldBossHP& report) {
  for (ActorEntity* actor : context.actorMgr->GetAllActorsBySide(ActorEntitySide::SideDef)) {
    if (actor->ActorType() != ActorEntityType::eMonster) continue;
    if (!alive(actor)) {
      BLogger::EditorFatal("invalid actor type");
    } else if (actor->IsWorldBoss()) {
      ActorEntityEventHelper::SetWorldBossHp(actor, report.CurrHP, report.CurrHPCount);
      // The health is read after the event was sent, so the log shows the reported value beside
      // the one the boss now has.
      BLogger::Info("set world boss hp: {0}, new hp:{1}", report.CurrHP, actor->Data->HP());
      return;
    }
  }
}

void Relive(ActorEntity* actor, uint8_t reliveType) {
  BLogger::Info("run relive cmd");
  // FP::One stands where NormalLevelLogic::AutoRelive passes the configured recovery percentage,
  // so that parameter has no say in a revival by command.
  actor->Context().logic->RelivePlayer(actor, FP::One, reliveType);
}

// The level logic hears of the command even when the skill is refused.
void CastSkill(ActorEntity* actor, uint32_t skillId) {
  if (actor->Caster) actor->Caster->PlaySkill(skillId, actor->Target(), {.forceCaster = true, .isZhaoShi = true});
  actor->Context().logic->OnCmdSkill(actor, skillId);
}

void CastLingQiSkill(ActorEntity* actor, uint32_t skillId) {
  if (actor->Caster) {
    // Unlike CastSkill, this passes checkCd as false. The event after it is sent whatever becomes
    // of the cast.
    actor->Caster->PlaySkill(skillId, actor->Target(), {.forceCaster = true, .checkCd = false, .isZhaoShi = true});
    ActorEntityEventHelper::SendUseLingQiSkill(actor);
  }
  actor->Context().logic->OnCmdSkill(actor, skillId);
}

void RunOnActor(ActorEntity* actor, FrameCmdType type, const BattleFrameData& data) {
  switch (type) {
    case FrameCmdType::FRAME_CMD_RELIVE: return Relive(actor, data.Relive.ReliveType);
    case FrameCmdType::FRAME_CMD_SKILL: return CastSkill(actor, data.Skill.SkillID);
    case FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL: return CastLingQiSkill(actor, data.UseLingQiSkill.SkillID);
    case FrameCmdType::FRAME_CMD_YUANSHEN_SKILL: return ActorEntityEventHelper::SendActorUseLongHunSkill(actor);
    case FrameCmdType::FRAME_CMD_SUMMON_PET: return ActorEntityEventHelper::SendActorSummonPet(actor);
    case FrameCmdType::FRAME_CMD_BIANSHEN_START:
      return ActorEntityEventHelper::SetActorBianShenStart(actor, data.BianShen.BianShenType);
    case FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL:
      return actor->Context().logic->SelectClientRandomSkill(actor, data.SelectRandomSkill.EventGID,
                                                             data.SelectRandomSkill.SkillID);
    // CanRun tests little more than a range, so a kind without a case can get this far; it ends
    // here without effect.
    default: return;
  }
}

}  // namespace

bool CanRun(const BattleFrameCmd& cmd) {
  const auto type = static_cast<FrameCmdType>(cmd.Type);
  // The limit counts bytes, not characters: a text of 127 bytes passes, and one of 128 is logged
  // and refused.
  if (type == FrameCmdType::FRAME_CMD_GM && cmd.Data.Gm.GmString.size() > kMaxGmTextBytes) {
    BLogger::Error("PBData Copy Error:{0}", PbError::getErrorString(PbError::PB_ERR_STR_LEN_TOO_BIG));
    return false;
  }
  // A stop command isn't needed, as EndMove ends each move with its tick. A new kind numbered
  // above FRAME_CMD_USE_LIGNQI_SKILL is refused until this bound is raised.
  return type != FrameCmdType::FRAME_CMD_STOP_MOVE && type <= FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL;
}

void StartMove(ActorEntity* actor, FrameCmdMove move) {
  if (!alive(actor)) return;
  // The angle arrives in hundredths of a degree and is counted from the x axis: 9000 is 90
  // degrees, which gives the direction (0, 1).
  const FP angle = move.MoveDegree * FP::EN2 * FP::Deg2Rad;
  ActorEntityEventHelper::SendCtrlMove(actor, /*move=*/true, {FP::Cos(angle), FP::Sin(angle)});
}

void EndMove(ActorEntity* actor) {
  // The actor is null when the tick had no move, and it may also have gone since the move began.
  if (alive(actor)) ActorEntityEventHelper::SendCtrlMove(actor, /*move=*/false, TSVector2::zero);
}

void Run(BattleContext& context, ActorEntity* actor, const BattleFrameCmd& cmd) {
  const auto type = static_cast<FrameCmdType>(cmd.Type);
  if (type == FrameCmdType::FRAME_CMD_GM) {
    RunGm(context, actor, cmd.Data.Gm.GmString);
  } else if (type == FrameCmdType::FRAME_CMD_SET_WORLDBOSS_HP) {
    SetWorldBossHp(context, cmd.Data.SetWorldBossHP);
  } else if (alive(actor)) {
    RunOnActor(actor, type, cmd.Data);
  }
}

}  // namespace BattleCore::BattleCmdRun
