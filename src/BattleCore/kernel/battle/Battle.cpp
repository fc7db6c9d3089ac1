/*
 * Builds a battle's systems, starts its level, runs its ticks and takes it all down. Create has to
 * come before StartLevel, which uses the systems that Create puts into the context. Each tick runs
 * the systems, then the level logic, then records the input, and the end of the battle is handled
 * once, in the tick that finds it decided. Destroy may come in the middle of a tick, and
 * m_destroyed then cuts the rest of it short.
 */
#include "BattleCore/kernel/battle/Battle.h"

#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/combat/skills/SkillShootUtil.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "BattleCore/kernel/debug/BattleGmMgr.h"
#include "BattleCore/kernel/move/MoveAgentMgr.h"
#include "BattleCore/levels/BattleLevel.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/input/BattleInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

template <class T>
const T* OrNull(const std::optional<T>& param) {
  return param ? &*param : nullptr;
}

}  // namespace

Battle::Battle(BattleContext& context) : m_context(context), m_inputSet(std::make_unique<InputCmdDataSet>()) {}

Battle::~Battle() = default;

template <class System>
System* Battle::AddSystem() {
  // The list holds owning pointers, so the plain pointer returned here stays valid while the list
  // grows.
  return static_cast<System*>(m_listSystem.emplace_back(std::make_unique<System>()).get());
}

// The order of the systems is the order of every tick, and so a part of the battle's result.
bool Battle::Create() {
  m_context.globalAttr = AddSystem<BattleContextGlobalAttr>();
  m_context.timerMgr = AddSystem<FTimerMgr>();
  m_context.battleLevel = AddSystem<BattleLevel>();
  m_context.actorMgr = AddSystem<ActorEntityMgr>();
  m_context.agentMgr = AddSystem<MoveAgentMgr>();
  m_context.bulletMgr = AddSystem<BulletMgr>();
  m_gmMgr = AddSystem<BattleGmMgr>();

  // The helpers are in the context before the first system's Init runs, so Init can already find
  // them there.
  m_damageHelper = std::make_unique<SkillDamageHelper>(m_context);
  m_context.damageHelper = m_damageHelper.get();
  m_shootUtil = std::make_unique<SkillShootUtil>(m_context);
  m_context.shootUtil = m_shootUtil.get();

  if (CallSystemInit()) return true;
  Destroy();
  return false;
}

bool Battle::CallSystemInit() {
  // A pass of its own, so that no Init runs while another system still lacks its context.
  for (const auto& system : m_listSystem) system->SetContext(m_context);
  for (const auto& system : m_listSystem) {
    if (!system->Init()) return false;
  }
  return true;
}

bool Battle::StartLevel(StartLevelParam startParam, BattleInput& input, BattleStep& step) {
  input.Init(m_context);
  step.Init(*this);
  m_context.input = &input;
  m_step = &step;
  // Moved in before the level starts, because the context takes pointers into this member, not
  // into the argument.
  m_startParam = std::move(startParam);
  return DoStartLevel();
}

void Battle::TakeModeFromStartParam() {
  const LevelLogicType type = m_startParam.LevelType;
  m_context.IsSkillEditor = type == LevelLogicType::SkillEditorType;
  m_context.IsPvpBattle = type == LevelLogicType::PVPLevelType;
  m_context.IsMiJingBattle = type == LevelLogicType::MiJingLevelType;
  m_context.IsGuardBlitzBattle = type == LevelLogicType::GuardBlitzLevelType;

  m_context.m_worldBossParam = OrNull(m_startParam.m_worldBossParam);
  m_context.m_customBossParam = OrNull(m_startParam.m_customBossParam);
  m_context.m_wuxingBossParam = OrNull(m_startParam.m_wuxingBossParam);
  m_context.m_guardBlitzStartParam = OrNull(m_startParam.m_guardBlitzParam);
  m_context.m_xianYuanStartParam = OrNull(m_startParam.m_xianYuanStartParam);
  m_context.m_hellMonsterExtAddParam = OrNull(m_startParam.m_hellMonsterExtAddParam);

  const LevelBaseConfig* level = LevelCfgMgr::Instance().GetLevelBaseCfg(m_startParam.m_levelID);
  m_context.IsHellLevel = level && level->Difficult == ResDef::LevelDifficultType::DifficultHell;
}

bool Battle::DoStartLevel() {
  TakeModeFromStartParam();

  const auto mapId = static_cast<int32_t>(m_startParam.m_mapID);
  // A map that fails to load is only logged, and the start goes on.
  if (!m_context.battleLevel->Create(mapId)) BLogger::EditorWarning("读取场景阻挡数量失败:{0}", mapId);

  // A logic that fails to start is kept as well: the systems may hold its callbacks.
  m_logic = m_context.kinds.MakeLevelLogic(m_startParam.LevelType, m_context);
  if (!m_logic || !m_logic->Init() || !m_logic->Start(mapId, m_startParam)) return false;
  // Set last, as IsStartBattle and Destroy read this pointer as the sign that the logic has
  // started.
  m_context.logic = m_logic.get();
  return true;
}

bool Battle::IsStartBattle() const { return m_context.logic && !m_destroyed; }

// The host may destroy the battle while it handles a visual event; the rest of that tick is left out.
void Battle::FixedUpdate(uint32_t frameId) {
  m_currFrameId = frameId;
  for (const auto& system : m_listSystem) {
    if (!m_destroyed) system->FixedUpdate();
  }
  if (!m_destroyed) m_logic->Update();
  if (m_destroyed) return;

  // Recorded before the end is handled, since ProcessBattleFin turns recording off and the
  // deciding tick would be missing.
  RecordTick(frameId);
  if (m_context.IsBattleFinish && !m_hasProcessBattleFin) ProcessBattleFin();
}

void Battle::RecordTick(uint32_t frameId) {
  if (m_destroyed || !IsRecording() || m_inputSet->TotalRunFrameCount == frameId) return;
  m_context.input->CollectFrameInputSet(*m_inputSet, frameId);
}

void Battle::ProcessBattleFin() {
  m_hasProcessBattleFin = true;
  // Taken before OnAfterBattleWin, so what that call changes stays out of the final snapshot;
  // GetCurrSnap no longer refreshes it.
  m_snap.Refresh(m_context);
  m_logic->OnAfterBattleWin();
}

void Battle::Destroy() {
  if (m_destroyed) return;
  // Set before anything is taken down, so that a nested call returns at once and a running tick
  // stops.
  m_destroyed = true;

  if (m_context.logic) {
    m_logic->Destroy();
  } else if (m_logic) {
    // A logic whose start did not succeed gets DestoryVisual instead of the full Destroy.
    m_logic->DestoryVisual();
  }
  // The list is not cleared, because a FixedUpdate further up the stack may still be looping over
  // it.
  for (const auto& system : m_listSystem) system->Destroy();
  m_context.world->Destroy();
}

const BattleRuntimeCheckSnap& Battle::GetCurrSnap() {
  if (!m_hasProcessBattleFin) m_snap.Refresh(m_context);
  return m_snap;
}

float Battle::TimeFloat() const { return m_context.time.AsFloat(); }

bool Battle::Raycast(const TSVector2& origin, FP height, const TSVector2& direction, FP maxDistance, int32_t layerMask,
                     TSVector& hitPoint, TSVector& hitNormal) const {
  PhyHitInfo hit;
  const bool hasHit = m_context.world->Raycast(origin, height, direction, maxDistance, layerMask, hit);
  // A miss still writes both outputs, with zero and forward.
  hitPoint = hasHit ? hit.point : TSVector::zero;
  hitNormal = hasHit ? hit.normal : TSVector::forward;
  return hasHit;
}

}  // namespace BattleCore
