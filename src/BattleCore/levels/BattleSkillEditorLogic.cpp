/*
 * Starts a skill preview by choosing a caster from the start parameters, creating it on the
 * attacking side and placing it at the origin. A missing choice or a failed creation makes OnStart
 * return false, upon which the base's Start calls OnDestroy.
 */
#include "BattleCore/levels/BattleSkillEditorLogic.h"

#include "BattleCore/combat/skills/HeroSkillPreviewCtrl.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/input/BattleInput.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

// The monster that the editor names, or else the first player in the default clothes.
std::optional<ActorEntityCreateData> CasterCreateData(const StartLevelParam& start) {
  if (!start.SkillEditorParam) return std::nullopt;
  // An id of 0 means that no monster was named, and the player list decides.
  if (const uint32_t monsterId = start.SkillEditorParam->casterResID) {
    return ActorEntityCreateData::CreateMonsterCreateData(monsterId, ActorEntitySide::SideAtk);
  }
  if (start.m_playerCreateParam.empty()) return std::nullopt;
  // A copy, so the change of clothes leaves the start parameters as they were.
  PlayerCreateParam role = start.m_playerCreateParam.front();
  role.clothID = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::DefaultClothID);
  return ActorEntityCreateData::CreatePlayerCreateData(role, ActorEntitySide::SideAtk);
}

}  // namespace

bool BattleSkillEditorLogic::OnStart() {
  const std::optional<ActorEntityCreateData> createData = CasterCreateData(*m_startParam);
  if (!createData) return false;
  m_caster = Context().actorMgr->CreateActorEntity(*createData, /*isStartActor=*/true);
  if (!m_caster) {
    BLogger::Error("create actor failed");
    return false;
  }
  // Commands are registered under the actor's id, so the caster must exist first.
  Context().input->CreatePlayerCmdMgr(m_caster->ActorID);
  m_caster->AddCmpt<HeroSkillPreviewCtrl>();
  m_caster->SetPosition(TSVector::zero);
  return true;
}

}  // namespace BattleCore
