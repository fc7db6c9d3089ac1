/*
 * Keeps at most one RunningBattle in m_running and takes it through its life: InitBattle builds
 * it, OnUpdate steps it and DestroyBattle lets it go. The queries read through m_running and fall
 * back to null, 0 or another fixed answer when there is no battle. The relay's figures ask for the
 * relay client first, so a battle without a relay gets the fallbacks too. CurrBattle and the tick
 * length in BattleCoreUtil are global and are set here along with the battle, so a battle has to
 * be replaced through InitBattle.
 */
#include "GameLogic/battle/flow/BattleCoreSys.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/levels/items/LevelItemEntity.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/BattleRelayStep.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "BattleCore/verify/BattleReport.h"
#include "Engine/Model/Backdrop.h"
#include "GameBase/battle/BattleCoreDriver.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/scene/EntityTransformBinder.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/battle/flow/BattleCorePreCache.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/RunningBattle.h"
#include "GameLogic/events/IGmUI.h"
#include "GameLogic/level/stage/LevelItemVisual.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/actor/QorEntityVisualFactory.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/net/BattleFps.h"

namespace TzGame {
namespace {

// Both globals change together, as the delta is the reciprocal of the rate: 30 ticks a second give
// about 0.033 seconds. The rate must be above 0, since BattlePing divides by it as well.
void RefreshFps(int ticksPerSecond) {
  BattleCoreUtil::FixedFps = ticksPerSecond;
  BattleCoreUtil::FixedDeltaTime = 1.0f / static_cast<float>(ticksPerSecond);
}

// On the relay its own flag decides and the level type is not looked at.
bool IsSlowMode(const LevelEntry& entry) {
  if (entry.relay) return entry.relay->m_slowMode;
  return entry.battleParam.levelType == BattleCore::LevelLogicType::MiJingLevelType;
}

void RegLevelVisuals() {
  using BattleCore::EntityTypeDefine;
  for (const EntityTypeDefine type : {EntityTypeDefine::EntityMapItem, EntityTypeDefine::EntityTrap}) {
    QorEntityVisualFactory::RegVisual<BattleCore::LevelItemEntity, LevelItemVisual>(type);
  }
  // The level's logic gets no visual of its own: the one that BattleSys holds is handed out with a
  // new owner, and the unbinding below works on that same object. The skill editor gets null
  // instead.
  const auto bind = [](auto, BattleCore::Entity& logic) -> BattleCore::IEntityVisual* {
    return GameRuntime::IsSkillEditor() ? nullptr : &BattleSys::Instance().LogicVisual().SetOwner(logic);
  };
  const auto unbind = [](auto, auto) { BattleSys::Instance().LogicVisual().Unbind(); };
  QorEntityVisualFactory::RegFactory(EntityTypeDefine::BattleLevelLogic, bind, unbind);
}

}  // namespace

BattleCoreSys::BattleCoreSys() : m_driver(std::make_unique<BattleCoreDriver>()) {}

BattleCoreSys::~BattleCoreSys() = default;

bool BattleCoreSys::OnInit() {
  m_driver->OnShowGmText = ShowGmText;
  BattleCore::BattleCoreMgr::RegDriver(*m_driver);
  // Gives the globals a usable rate before the first battle; InitBattle then chooses anew for each
  // one.
  RefreshFps(net::BattleFps::kUsual);
  QorEntityVisualFactory::Init();
  RegLevelVisuals();
  return true;
}

void BattleCoreSys::ShowGmText(const std::string& text) { IGmUI::ShowGmText(text); }

// Takes the old battle down first, then goes from tick rate to context, core battle, preloading
// and the start of the level. When the core battle cannot be created, m_running stays empty. When
// only the level fails to start, m_running is already set and holds the battle until the next
// DestroyBattle.
bool BattleCoreSys::InitBattle(BattleCore::StartLevelParam param, const LevelEntry& entry) {
  namespace Core = BattleCore::BattleCoreMgr;
  DestroyBattle();
  BattleSys::Instance().LogicVisual().Init(entry.visit.has_value());
  // Has to come before CreateContext, which is given FixedFps.
  RefreshFps(IsSlowMode(entry) ? net::BattleFps::kSlow : net::BattleFps::kUsual);

  // The parameters are moved away here, so everything below reads running->startParam instead of
  // param.
  const auto running = std::make_shared<RunningBattle>(std::move(param), entry);
  const BattleParam& dice = entry.battleParam;
  running->context = Core::CreateContext(BattleCoreUtil::FixedFps, dice.randSeed, dice.monsterWeakenHpRatio);
  QorEntityVisualFactory::ApplyEntityVisualFactoru(running->context->visualFactory);
  BattleCore::Battle* battle = Core::CreateBattle(*running->context);
  if (battle == nullptr) {
    DLogger::Error("create battle failed");
    return false;
  }
  // Set before StartLevel, so that code which runs while the level starts can already reach the
  // battle through CurrentBattle or the global pointer.
  m_running = running;
  BattleCoreUtil::CurrBattle = battle;

  BattleCorePreCache::StartCacheMap(running->startParam);
  if (!battle->StartLevel(running->startParam, *running->input, *running->step)) {
    DLogger::Error("create battle level failed");
    return false;
  }
  if (m_stepDebug) {
    auto& debugger = running->debugger.emplace();
    debugger.Init(*battle, running->startParam);
    // The action holds a reference to the debugger and a bare pointer to the battle. Both belong
    // to the RunningBattle, as does the step that runs the action, so it must not be kept anywhere
    // that outlives them.
    running->step->SetLateStepAction([&debugger, battle](uint32_t frameId) { debugger.StepNext(*battle, frameId); });
  }
  // Comes last, so that a battle whose level failed to start is not reported as ready.
  if (running->relay) running->relay->m_client->SendReadyBattleData(0);
  return true;
}

// The core battle is destroyed while m_running still points at it, and only then are the two
// pointers cleared. Within a tick, the copy that OnUpdate holds keeps the RunningBattle in memory
// until the step has returned. Without a battle this does no more than clear the pointers.
void BattleCoreSys::DestroyBattle() {
  // Visuals may still ask for the battle while they are taken down.
  if (const auto running = m_running) BattleCore::BattleCoreMgr::DestroyBattle(*running->context->battle);
  m_running.reset();
  BattleCoreUtil::CurrBattle = nullptr;
}

void BattleCoreSys::OnUpdate() {
  // Runs even without a battle: if one ends while it is catching up, IsTraceReadyStatus turns
  // false and the sound is restored here.
  CheckStatusAudio();
  // A tick may end the battle; its objects have to outlast the step.
  const auto running = m_running;
  if (!running) return;
  // Behind the cover nothing happens yet, unless others play on.
  if (Backdrop::isBeingPainted && !running->relay) return;
  running->step->UpdateStep();
  EntityTransformBinderPool::Update();
  // Goes through the local copy, as m_running may be empty by now.
  running->CheckVisitResult();
}

void BattleCoreSys::OnLateUpdate() {
  if (Input()) Input()->LateUpdate();
}

// The sounds of all the frames that are caught up with would come at once.
void BattleCoreSys::CheckStatusAudio() {
  const bool isCatchingUp = IsTraceReadyStatus();
  // The exchange stores the new state and returns the old one, so the audio is touched on a change
  // alone. Starting from false, the states true, true, false act on the first and third frame.
  if (std::exchange(m_lastIsTraceReadyStatus, isCatchingUp) == isCatchingUp) return;
  const auto& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  // Having caught up is not enough to bring the sound back; the player's own setting must be above
  // 0 too.
  const bool isOn = !isCatchingUp && settings[SystemSaveData::kSoundOn] > 0;
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  audio.SetSoundEffectState(isOn);
  audio.StopOrStartAllUIEffect(/*isStop=*/!isOn);
}

uint32_t BattleCoreSys::ShadowAgreedTickCount() const {
  return m_running && m_running->debugger ? m_running->debugger->AgreedTickCount() : 0;
}

BattleCore::Battle* BattleCoreSys::CurrentBattle() const {
  return m_running ? m_running->context->battle.get() : nullptr;
}

const BattleCore::StartLevelParam* BattleCoreSys::GetStartParam() const {
  return m_running ? &m_running->startParam : nullptr;
}

// The hero is looked up anew on each call and may be missing while a battle runs, so callers have
// to test the result and not just whether there is a battle.
BattleCore::ActorEntity* BattleCoreSys::GetCurrCtrlEntity() const {
  const GameActor* hero = m_running ? ActorManager::Instance().CtrlActor() : nullptr;
  return hero ? hero->BindEntity : nullptr;
}

bool BattleCoreSys::IsCurrBattleFinish() const { return !m_running || m_running->context->IsBattleFinish; }

float BattleCoreSys::GetBattleTime() const { return m_running ? CurrentBattle()->TimeFloat() : 0; }

uint32_t BattleCoreSys::GetFrameID() const { return m_running ? m_running->step->CurrFrameId() : 0; }

int BattleCoreSys::BattleFps() const { return m_running ? static_cast<int>(m_running->step->RealFps()) : 0; }

bool BattleCoreSys::IsSkillOfferOpen(uint32_t eventGid) const {
  const BattleCore::ActorEntity* hero = GetCurrCtrlEntity();
  // The cast gives null when the level's logic is not a ModeLevelLogic, and then no offer counts
  // as open.
  const auto* mode = m_running ? dynamic_cast<const BattleCore::ModeLevelLogic*>(m_running->context->logic) : nullptr;
  return hero && mode && mode->RandomSkillCtrl().IsOpen(hero->CreateData.RoleId(), eventGid);
}

bool BattleCoreSys::FillCSLevelStartParam(net::CSBattleLevelStartParam& startParam, net::CSBattlePackData& inputData,
                                          net::CSBattlePlayerRunCheckData& checkData, int& totalMoveFrame) const {
  // Set first, so that the caller reads 0 and not an old count when there is no battle.
  totalMoveFrame = 0;
  return m_running && BattleCore::BattleReport::FillCSLevelStartParam(*CurrentBattle(), m_running->startParam,
                                                                      startParam, inputData, checkData, totalMoveFrame);
}

bool BattleCoreSys::FillCSPvpBattleResult(net::PvpBattleResult& result) const {
  if (!m_running) return false;
  BattleCore::BattleReport::FillCSPvpBattleResult(CurrentBattle()->GetCurrSnap(), result);
  return true;
}

BattleCore::BattleRuntimeInput* BattleCoreSys::Input() const { return m_running ? m_running->runtimeInput : nullptr; }

const BattleCore::BattleClient* BattleCoreSys::RelayClient() const {
  return m_running && m_running->relay ? m_running->relay->m_client.get() : nullptr;
}

// How far the client trails the server: with the server at frame 120 and the client at 115 it is
// 5.
uint32_t BattleCoreSys::DelayFrameCount() const {
  if (!IsInRelayBattle()) return 0;
  const BattleCore::RelayFrameDataSet& frames = *m_running->relay->m_relaySource;
  return frames.SvrFrameId - frames.ClientRunFrameId();
}

int BattleCoreSys::FrameCountInQueue() const {
  return IsInRelayBattle() ? m_running->relay->m_relaySource->FrameCountInQueue() : 0;
}

// The cast is unchecked and relies on each battle with a relay having a BattleRelayStep as its
// step.
int BattleCoreSys::SmoothWindowCount() const {
  return IsInRelayBattle() ? static_cast<const BattleCore::BattleRelayStep&>(*m_running->step).SmoothWindowCount() : 0;
}

// Multiplies before it divides, to lose less to whole numbers: 3 frames at 30 ticks a second give
// 100 ms, while 3 times 1000 / 30 would give 99.
int BattleCoreSys::BattlePing() const {
  return IsInRelayBattle() ? SmoothWindowCount() * 1000 / BattleCoreUtil::FixedFps : 0;
}

BattleCore::BattleClientStatus BattleCoreSys::ClientStatus() const {
  return IsInRelayBattle() ? RelayClient()->Status() : BattleCore::BattleClientStatus::StatusInit;
}

int64_t BattleCoreSys::SendBattleSize() const { return IsInRelayBattle() ? RelayClient()->SendStat().m_totalSize : 0; }

int64_t BattleCoreSys::RecvBattleSize() const { return IsInRelayBattle() ? RelayClient()->RecvStat().m_totalSize : 0; }

bool BattleCoreSys::IsTraceReadyStatus() const { return IsInRelayBattle() && RelayClient()->IsTraceReady(); }

}  // namespace TzGame
