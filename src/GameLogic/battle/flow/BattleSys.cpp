/*
 * Sets up the scene roots and the camera for battles, passes the frame on to the pause, the relay
 * and LevelMgr, and answers questions about the current chapter and stage. Most answers are read
 * from m_chapter: while its config is null there is no battle, and callers get null, 0, false or
 * the normal difficulty instead of having to check first. What is shown of a stage's map comes
 * from the stage's map group, narrowed down by the map that LevelMgr has loaded. OnInit has to run
 * before the roots or the camera are used.
 */
#include "GameLogic/battle/flow/BattleSys.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/social/xiakeroad/XiaKeRoadDataMgr.h"
#include "GameLogic/ui/UIScope.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// A null stage, as there is outside a battle or past the last stage, gives an empty list, so
// callers need to handle just the empty case.
std::vector<const ResDef::LevelMapGroupConfig*> MapsOf(const ResDef::LevelBaseConfig* stage) {
  if (stage == nullptr) return {};
  return Table<ResDef::LevelMapGroupConfig>().Where(&ResDef::LevelMapGroupConfig::GroupID, stage->LevelGroupID);
}

}  // namespace

// The accessors dereference these three without a check, so they are made here and don't wait for
// OnInit.
BattleSys::BattleSys()
    : m_logicVisual(std::make_unique<LevelLogicVisual>()),
      m_relayMgr(std::make_unique<RelayBattleMgr>()),
      m_worldBoss(std::make_unique<WorldBossState>()) {}

// Defined here because the header merely declares the types that the unique_ptrs hold, and
// deleting them needs the full types.
BattleSys::~BattleSys() = default;

bool BattleSys::OnInit() {
  // In the skill editor m_cameraMgr stays null, which is why its users test it first.
  if (!GameRuntime::IsSkillEditor()) {
    m_cameraMgr = std::make_unique<CameraMgr>();
    m_cameraMgr->Init(SceneObject::FindInScene("CameraRoot"));
  }
  m_battleRoot = SceneObject::Create("BattleRoot");
  m_actorRoot = SceneObject::Create("ActorRoot", m_battleRoot);
  m_sceneRoot = SceneObject::Create("ObstacleRoot", m_battleRoot);
  DResources::AllocObject("Render/BattleLight", m_battleRoot);
  return true;
}

void BattleSys::OnUpdate() {
  BattlePause::Instance().Update();
  m_relayMgr->Update();
  LevelMgr::Instance().OnUpdate();
}

void BattleSys::OnLateUpdate() { m_relayMgr->LateUpdate(); }

// Drops what belongs to the role that logs out. The chapter and the run data are not touched here;
// LeaveBattle clears those.
void BattleSys::OnRoleLogout() {
  *m_worldBoss = {};
  m_curUseHCLForXyBattle = 0;
  XYSkillList.clear();
  m_battleGMList.clear();
  m_stageRoster = m_pvpRoster = {};
}

ResDef::LevelDifficultType BattleSys::CurChapterDifficultType() const {
  using ResDef::LevelDifficultType;
  return IsInBattle() ? static_cast<LevelDifficultType>(m_chapter.config->Difficult)
                      : LevelDifficultType::DifficultNormal;
}

bool BattleSys::IsChapterType(ChapterType type) const { return IsInBattle() && m_chapter.config->ChapterType == type; }

const ResDef::LevelBaseConfig* BattleSys::StageCfg(int stage) const {
  // Negative numbers and those past the end give null. With 5 stages, number 4 is the last; asking
  // for 5 yields null, which HaveFinishAllLevel takes as the end.
  return stage >= 0 && stage < std::ssize(m_chapter.stages) ? m_chapter.stages[stage] : nullptr;
}

// Takes the first row of the group, so a stage gets the same map each time; 0 when the group has
// no rows.
uint32_t BattleSys::GetRandomMapID() const {
  const auto maps = MapsOf(GetCurLevelBaseCfg());
  return maps.empty() ? 0 : maps.front()->MapID;
}

const ResDef::LevelMapGroupConfig* BattleSys::CurLevelMap() const {
  const auto maps = MapsOf(GetCurLevelBaseCfg());
  // `found` points into the local list, so the row pointer stored there is returned and not
  // `found` itself. If the loaded map isn't in the group, the group's first row stands in.
  const auto* found = FindIn(maps, &ResDef::LevelMapGroupConfig::MapID, LevelMgr::Instance().GetCurMapId());
  if (found != nullptr) return *found;
  return maps.empty() ? nullptr : maps.front();
}

int BattleSys::GetCurLevelBossNum() const { return CurLevelMap() ? CurLevelMap()->BossCnt : 0; }

uint32_t BattleSys::GetCurLevelBossID() const { return CurLevelMap() ? CurLevelMap()->BossID : 0; }

float BattleSys::GetBattleTime() const { return BattleCoreSys::Instance().GetBattleTime(); }

bool BattleSys::CheckNotShowAward() const {
  // The cached count still holds after others have left: of two players one goes, IsMulti() turns
  // false, but the cache is still 2.
  return IsNomal() && (PlayerCountCache > 1 || IsMulti()) && XiaKeRoadDataMgr::Instance().IsSetXiaKe();
}

bool BattleSys::IsPause() const { return IsInBattle() && UIScope::IsGamePaused(); }

void BattleSys::AddBattleGM(const std::string& line) {
  if (!QorPlatform::IsSDKVersion()) m_battleGMList.push_back(line);
}

Camera* BattleSys::BattleCamera() const { return m_cameraMgr ? m_cameraMgr->GetCamera() : nullptr; }

}  // namespace TzGame
