/*
 * Checks the skill commands of a battle record against what the replay shows. The constructor
 * copies the casts out of the record, sorted into moves and artefact skills; NoteHeroes then
 * watches the running battle and notes when each move became known, which role stands behind each
 * actor, and which casts had rage. The three questions at the end only read these notes, so they
 * mean something only once the replay has run with NoteHeroes called all along.
 */
#include "standin/services/level/CastCheck.h"

#include <algorithm>

#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "GameProto/ResDef/LingQiTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyLingQiData.h"
#include "QorProtoBase/Find.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn {

using BattleCore::FrameCmdType;

CastCheck::CastCheck(BattleCore::InputCmdDataSet& record, uint32_t longestDelay) : m_longestDelay(longestDelay) {
  for (const BattleCore::InputCmdDataPlayerSet& player : record.PlayerSets()) {
    for (const BattleCore::InputCmdFrameData& frame : player.Frames()) {
      for (const BattleCore::BattleFrameCmd& cmd : frame.m_listOtherCmd) {
        if (cmd.Type == FrameCmdType::FRAME_CMD_SKILL) {
          m_moves.push_back({frame.m_frameId, player.ActorId(), cmd.Data.Skill.SkillID});
        } else if (cmd.Type == FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL) {
          m_artefactSkills.push_back({frame.m_frameId, player.ActorId(), cmd.Data.UseLingQiSkill.SkillID});
        }
      }
    }
  }
}

void CastCheck::NoteHeroes(const BattleCore::BattleContext& battle, uint32_t tick) {
  for (const BattleCore::ActorEntity* hero : battle.actorMgr->GetPlayerEntityList()) {
    m_roleOfActor[hero->ActorID] = hero->CreateData.RoleId();
    NoteMoves(*hero, battle, tick);
    NoteRage(*hero, tick);
  }
}

void CastCheck::NoteMoves(const BattleCore::ActorEntity& hero, const BattleCore::BattleContext& battle, uint32_t tick) {
  const auto note = [&](const auto& moves) {
    // The first tick at which a move was seen is kept; later sightings change nothing. A move that
    // the hero gives up again still counts as known.
    for (const auto& move : moves) m_knownSince.try_emplace({hero.ActorID, move.m_skillID}, tick);
  };
  if (hero.CreateData.m_playerParam) note(hero.CreateData.m_playerParam->m_zhaoShiList);
  const auto* pickups =
      battle.logic ? battle.logic->GetBattleLogicData().FindPickups(hero.CreateData.RoleId()) : nullptr;
  if (pickups != nullptr) note(pickups->CurEquipZhaoShi);
}

void CastCheck::NoteRage(const BattleCore::ActorEntity& hero, uint32_t tick) {
  if (m_artefactSkills.empty() || hero.GetRageMgr() == nullptr || !hero.GetRageMgr()->IsCanUseSkill()) return;
  for (Cast& cast : m_artefactSkills) {
    // With a longest delay of 2, rage seen after tick 10 serves casts at ticks 11 to 13. The first
    // comparison also keeps the unsigned subtraction from wrapping round for casts that are past.
    const bool isNext = cast.tick > tick && cast.tick - tick <= 1 + m_longestDelay;
    // Never taken back, so rage at any one tick of the window is enough.
    if (isNext && cast.actorId == hero.ActorID) cast.hadRage = true;
  }
}

bool CastCheck::WasEveryMoveKnown() const {
  // A move must be known strictly before its cast: seen first at tick 5, it may be cast from tick
  // 6 on. A record without moves passes.
  return std::ranges::all_of(m_moves, [this](const Cast& cast) {
    const auto since = m_knownSince.find({cast.actorId, cast.skillId});
    return since != m_knownSince.end() && since->second < cast.tick;
  });
}

bool CastCheck::HadEveryRage() const { return std::ranges::all_of(m_artefactSkills, &Cast::hadRage); }

bool CastCheck::OwnedEveryArtefact(const std::vector<Player>& fighters) const {
  // Goes from the cast's actor to his role and from there to the fighter. An actor who was never
  // noted, or whose role isn't among the fighters, fails the check.
  return std::ranges::all_of(m_artefactSkills, [&](const Cast& cast) {
    const auto role = m_roleOfActor.find(cast.actorId);
    const auto isCaster = [&](const Player& fighter) {
      return role != m_roleOfActor.end() && fighter.Id() == role->second;
    };
    const auto* caster = FindIf(fighters, isCaster);
    if (caster == nullptr) return false;
    // The computer's roles pass without a look at their artefacts.
    if (IsComputer(*caster)) return true;
    const auto& artefacts = caster->Kept<net::CSNotifyLingQiData>().LingQiList;
    return std::ranges::any_of(artefacts, [&](const net::CSLingQiEntry& artefact) {
      // The skill is compared with the one that the table gives for the artefact's type; a type
      // without a row matches nothing.
      const auto* type = Table<ResDef::LingQiTypeConfig>().Find(artefact.LingQiType);
      return type != nullptr && type->ActiveSkillID == cast.skillId;
    });
  });
}

}  // namespace StandIn
