// Not built yet: the battle's flow answers false, 0 or null until the scene's actors and effects are there.
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreDriver.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/BattleUIController.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/battle/relay/RelayBattleUIController.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/level/stage/StageEffects.h"
#include "GameLogic/scene/actor/QorEntityVisualFactory.h"
#include "GameProto/net/CSPkg.h"

namespace TzGame {

BattleSys::BattleSys() = default;
BattleSys::~BattleSys() = default;
// Builds the tree of scene objects: the actors and the obstacles each get a root below the
// battle's own.
bool BattleSys::OnInit() {
  m_battleRoot = Engine::SceneObject::Create("BattleRoot");
  m_actorRoot = Engine::SceneObject::Create("ActorRoot", m_battleRoot);
  m_sceneRoot = Engine::SceneObject::Create("ObstacleRoot", m_battleRoot);
  // Only the obstacles' root is stretched along z. The actors' root is its sibling, not its child,
  // so it keeps its own scale.
  m_sceneRoot->GetTransform().SetLocalScale({1, 1, LevelHelper::ActorPosScale});
  return true;
}
void BattleSys::OnUpdate() {}
void BattleSys::OnLateUpdate() {}
void BattleSys::OnRoleLogout() {}
void BattleSys::StartBattleClient(int, int) {}
// The false tells the caller that no battle has begun; the run data handed in is dropped on
// return.
bool BattleSys::StartClientOnly(const net::ChapterInfo&, int, std::vector<BattleRunData>) { return false; }
void BattleSys::EnterLevel(LevelEntry) {}
void BattleSys::LeaveBattle() {}
// The same answer for each type, so a caller that tests several types in turn takes none of those
// branches.
bool BattleSys::IsChapterType(ChapterType) const { return false; }
ResDef::LevelDifficultType BattleSys::CurChapterDifficultType() const { return {}; }
float BattleSys::GetBattleTime() const { return 0; }
bool BattleSys::CheckNotShowAward() const { return false; }
int BattleSys::GetPlayerCnt() const { return 0; }
bool BattleSys::IsPause() const { return false; }
// Callers have to test for null before they use the entity, as with BattleCamera and
// CurrentBattle.
BattleCore::ActorEntity* BattleSys::GetMainPlayerEntity() const { return nullptr; }
void BattleSys::AddBattleGM(const std::string&) {}
Engine::Camera* BattleSys::BattleCamera() const { return nullptr; }

// Leaves m_driver null; OnInit registers a driver of its own instead.
BattleCoreSys::BattleCoreSys() = default;
// Defined here and not in the header, because the header only declares BattleCoreDriver, and the
// unique_ptr needs the full type to delete it.
BattleCoreSys::~BattleCoreSys() = default;
bool BattleCoreSys::OnInit() {
  // Static, so that the registered driver outlives this object, and a second OnInit would register
  // the same one again.
  static BattleCoreDriver driver;
  BattleCore::BattleCoreMgr::RegDriver(driver);
  BattleCoreUtil::FixedFps = 30;
  // Must stay the reciprocal of FixedFps above. The 1.0f matters: 1 / 30 in whole numbers would be
  // 0.
  BattleCoreUtil::FixedDeltaTime = 1.0f / 30;
  QorEntityVisualFactory::Init();
  return true;
}
void BattleCoreSys::OnUpdate() {}
void BattleCoreSys::OnLateUpdate() {}
BattleCore::Battle* BattleCoreSys::CurrentBattle() const { return nullptr; }
// This null makes IsInRelayBattle false, which the zeros of the relay's figures below agree with.
const BattleCore::BattleClient* BattleCoreSys::RelayClient() const { return nullptr; }
const BattleCore::StartLevelParam* BattleCoreSys::GetStartParam() const { return nullptr; }
// Goes with the null from CurrentBattle: where there is no battle, it counts as finished, so
// nobody waits for its end.
bool BattleCoreSys::IsCurrBattleFinish() const { return true; }
bool BattleCoreSys::IsTraceReadyStatus() const { return false; }
void BattleCoreSys::SendBattleGm(const std::string&) {}
// Leaves all four arguments as they came, totalMoveFrame included, so a caller may read them only
// after a true.
bool BattleCoreSys::FillCSLevelStartParam(net::CSBattleLevelStartParam&, net::CSBattlePackData&,
                                          net::CSBattlePlayerRunCheckData&, int&) const {
  return false;
}
int BattleCoreSys::BattleFps() const { return 0; }
uint32_t BattleCoreSys::DelayFrameCount() const { return 0; }
int BattleCoreSys::FrameCountInQueue() const { return 0; }
int BattleCoreSys::SmoothWindowCount() const { return 0; }
// The empty braces give the status whose value is 0.
BattleCore::BattleClientStatus BattleCoreSys::ClientStatus() const { return {}; }

LevelMgr::LevelMgr() = default;
LevelMgr::~LevelMgr() = default;
void LevelMgr::OpenGate(bool) {}
uint32_t LevelMgr::GetCurMapId() const { return 0; }
uint32_t LevelMgr::GetSceneColor() const { return 0; }
LevelNetMsgMgr::LevelNetMsgMgr() = default;
void LevelNetMsgMgr::ReportLevelRunDataReq(const BattleCore::ActorData&) {}
void LevelLogicVisual::OnEntityEvent(BattleCore::EntityVisualEvent, const BattleCore::EntityVisualEventParam&) {}
void BattleUIController::RegUIMessage() {}
void RelayBattleUIController::RegUIMessage() {}

}  // namespace TzGame
