/*
 * Runs one stage from loading to the walk through its gate. StartLevel builds the map and then the
 * battle, and ends in StatusLoaded. OnLevelEnd reports a win to the server, the answer arrives in
 * OnFinStage, and a timer then opens the gate, whose triggers ask for the next stage or end the
 * chapter. Client-only battles skip the server and open the gate at once. A request that awaits
 * its answer is kept in m_waitReqPkg, and OnUpdate repeats it while the status is one of the two
 * waiting ones. LeaveLevel stops the timers and takes down effects and map.
 */
#include "GameLogic/level/stage/LevelMgr.h"

#include <algorithm>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/agents/PhysicsTriggerBehaviour.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/LevelEntry.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelBootyObjMgr.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/level/stage/StageEffects.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/scene/render/ActorRenderMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/HellLevelTypeConfig.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelType.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSLevelFinStageReq.h"
#include "GameProto/net/CSLevelFinStageRes.h"
#include "GameProto/net/StageResult.h"
#include "GameProto/texts/LevelTexts.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using enum LevelStatus;
using ResDef::FuncIdDef;

constexpr int kMapLooks = 3;
// Both the camera's half width and the distance it may travel sideways are worked out from this,
// so the two stay in step.
constexpr int kVisibleColumns = 11;
constexpr int kFirstChapter = 1;
constexpr float kResultExpDelaySeconds = 0.5f;

bool IsBossStage(const ResDef::LevelBaseConfig* stage) { return stage && stage->Type == ResDef::LevelType::kBoss; }

// The table counts looks from 1 and the code from 0: a row with 2 gives index 1. A value outside 1
// to 3 leaves the choice to chance. The result also picks the tint in GetSceneColor.
int ChooseMapLook(const ResDef::LevelBaseConfig& stage) {
  const bool isGiven = stage.MapResIdx >= 1 && stage.MapResIdx <= kMapLooks;
  return isGiven ? stage.MapResIdx - 1 : DEngineUtil::RandomRangeInt(0, kMapLooks);
}

// The old timer goes first, so a second call replaces the pending action instead of letting both
// run.
void Restart(GameTimer& timer, std::string_view name, float seconds, const Delegate<void()>& action) {
  GameTimerMgr::Instance().DestroyTimer(timer);
  timer = GameTimerMgr::Instance().CreateOnceTimer(name, seconds, action);
}

// After missed time has been caught up with, he may long be up again.
bool IsHeroDown() {
  // Without an entity for the main player the answer is false, the same as for a hero who stands.
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  return hero != nullptr && hero->IsDied() && !BattleCoreSys::Instance().IsTraceReadyStatus();
}

}  // namespace

LevelMgr::LevelMgr()
    : m_levelEventMgr(std::make_unique<LevelEventMgr>()), m_effects(std::make_unique<StageEffects>()) {}

LevelMgr::~LevelMgr() = default;

// The time is stamped only when the status really changes. Setting the same status again leaves
// the resend clock of OnUpdate running as it was.
void LevelMgr::SetStatus(LevelStatus status) {
  if (std::exchange(m_status, status) != status) m_statusTime = GameTime::unscaledTime;
}

// This relies on the order of LevelStatus: loaded, waiting for the stage's end, finished and
// waiting for the next stage lie side by side. A status added between them would count as loaded
// too.
bool LevelMgr::IsLoadedStatus() const { return m_status >= StatusLoaded && m_status <= StatusWaitGoNext; }

// The server's acceptance and the end of the battle in the core each suffice, so this can be true
// before the server has answered.
bool LevelMgr::IsBattleFinished() const {
  return m_status == StatusFinStage || BattleCoreSys::Instance().IsCurrBattleFinish();
}

bool LevelMgr::StartLevel(const LevelEntry& entry) {
  BattleSys& battle = BattleSys::Instance();
  const int progress = battle.GetCurProcess();
  const ResDef::LevelBaseConfig* stage = battle.GetCurLevelBaseCfg();
  if (stage == nullptr) DLogger::EditorFatal("the chapter has no stage {0}", progress);

  // The error status is set before anything can fail, so each early return below leaves it in
  // place. StatusLoaded replaces it only at the end.
  SetStatus(StatusLoadingErr);
  if (stage == nullptr || !m_map.BuildMapGridInfo(entry.mapID)) return false;
  // The map's config exists only once BuildMapGridInfo has succeeded, so the height and the lines
  // below have to come after it.
  LevelHelper::MapHeight = static_cast<int>(CurrMapCfg()->Height);
  m_mapResIdx = ChooseMapLook(*stage);
  // The ratio arrives as the raw bits of a fixed-point number and must not be converted like a
  // plain integer.
  m_monsterWeakenHpRatio = BattleCore::FP::FromRaw(entry.battleParam.monsterWeakenHpRatio);
  ActorRenderMgr::Instance().OnLevelChanged();
  DLogger::Info("[BattleProcessLog]StartLevel. levelId:{0}. mapId:{1}. IsRelay:{2} PlayerCount:{3}", stage->LevelID,
                entry.mapID, entry.relay.has_value(), battle.GetPlayerCnt());
  // The battle is not set up if the map could not be made, because the second call is skipped when
  // the first fails.
  if (!InitMap(entry) || !InitBattleCore(entry, *stage)) return false;

  if (CameraMgr* camera = battle.GetCameraMgr()) {
    // The camera may move half of the columns that don't fit on the screen to either side. A map
    // 15 wide gives (15 - 11) / 2 = 2, and one 14 wide gives 1.5, since the division is done in
    // float.
    camera->SetWidthLimit(static_cast<float>(static_cast<int>(CurrMapCfg()->Width) - kVisibleColumns) / 2);
  }
  IBattleLogic::OnStartLevel(progress);
  LevelBootyObjMgr::Instance().StartLevel();
  // InitMap has already cleared the flag, so this call only tells the listeners that the gate is
  // shut.
  OpenGate(false);
  SetStatus(StatusLoaded);
  if (battle.IsGuardBlitz()) m_effects->ShowMonsterBornPoints(*CurrMapCfg());
  return true;
}

bool LevelMgr::InitMap(const LevelEntry& entry) {
  using enum LevelMapCreater::GateSign;
  const BattleSys& battle = BattleSys::Instance();
  if (!m_map.CreateMapObj(m_mapResIdx, battle.SceneRoot())) return false;

  const bool isGuide = GuideSys::Instance().CheckIsGuideChapter(battle.GetCurChapterCfg()->ChapterID);
  // The first match wins: a guide chapter shows no sign even before a boss, and a coming boss goes
  // before the chapter's end. The plain number is left for the other stages.
  const auto sign = isGuide ? None : IsNextBossLevel() ? Boss : IsLastLevel() ? ChapterEnd : StageNumber;
  // Progress counts from 0 and the sign from 1, so progress 4 is shown as stage 5.
  m_map.ShowSign(sign, battle.GetCurProcess() + 1);
  // One that was won before the player came back has no monsters any more.
  const bool hasBoss = IsBossLevel() && !entry.isAutoFinish;
  IBattleLogic::ShowBossHpBar(hasBoss, hasBoss);

  for (const Gate gate : kGates) {
    SceneObject* trigger = m_map.GateTrigger(gate);
    // A map need not have a trigger for each gate; those it lacks are skipped.
    if (trigger == nullptr) continue;
    // The gate is captured by value, as the loop variable is gone by the time somebody walks in.
    trigger->GetOrAdd<PhysicsTriggerBehaviour>().AddTriggerEnter(
        [this, gate](Collider& visitor) { DoEnterGateTrigger(visitor.Object(), gate); });
  }
  // Flag and doors are set directly here. OpenGate(false) would return before it touched the new
  // map's doors, because the flag may already be false from LeaveLevel.
  m_isGateOpen = false;
  m_map.SetGateState(false);
  m_map.SetEndPosState(battle.IsGuardBlitz());
  if (const uint32_t tint = GetSceneColor()) DEngineUtil::SetSpriteRendererColor(*battle.SceneRoot(), tint);
  return true;
}

bool LevelMgr::InitBattleCore(const LevelEntry& entry, const ResDef::LevelBaseConfig& stage) {
  BattleSys& battle = BattleSys::Instance();
  // Only a count of 0 is filled in, so the number taken at an earlier stage stays even if the
  // player count has changed since.
  if (battle.PlayerCountCache == 0) battle.PlayerCountCache = battle.GetPlayerCnt();

  // The entry's modes serve as the base, and the fields below are then overwritten with what
  // belongs to this stage.
  BattleCore::StartLevelParam param = entry.modes;
  param.LevelType = entry.battleParam.levelType;
  param.m_levelID = stage.LevelID;
  param.m_mapID = entry.mapID;
  param.m_progress = battle.GetCurProcess();
  param.m_isAutoFinish = entry.isAutoFinish;
  // The copied modes may bring a list of their own; without clearing it, players would be added to
  // that list.
  param.m_playerCreateParam.clear();
  for (const BattleRunData& player : battle.AllRunData()) param.m_playerCreateParam.push_back(player.GetPlayerParam());

  BattleCoreSys& core = BattleCoreSys::Instance();
  if (!core.InitBattle(std::move(param), entry)) return false;
  // GM lines go to a running battle, so they wait until InitBattle has succeeded.
  for (const std::string& line : battle.GetBattleGMList()) core.SendBattleGm(line);
  return true;
}

void LevelMgr::LeaveLevel() {
  m_effects->Clear();
  // The actions of these timers work on the current stage. Left running, the gate timer could open
  // the gate of the next one.
  for (const GameTimer& timer : {m_delayOpenGateTimer, m_resultExpTimer, m_checkReliveTimer}) {
    GameTimerMgr::Instance().DestroyTimer(timer);
  }
  m_map.SafeDestroy();
  m_isGateOpen = false;
  // The types are reset to zero values, so a stage that gets no hell data does not inherit those
  // of the last one.
  m_gateTypes = {};
  LevelBootyObjMgr::Instance().LeaveLevel();
  m_levelEventMgr->OnLeaveLevel();
  EffectSys::Instance().ClearDurEffect();
  DResources::ClearAllDelayDestroy();
  SetStatus(StatusInit);
  StopResending();
}

void LevelMgr::OnLevelEnd() {
  // Listeners hear of the clear even when the checks below stop the report.
  IBattleLogic::OnLevelClear();
  BattleSys& battle = BattleSys::Instance();
  // A battle runs on after the player has given up, and its win must not take the place of that request.
  if (battle.GetMainPlayerEntity() == nullptr || m_status != StatusLoaded) return;
  // The status stays StatusLoaded on this path, which is why DoEnterGateTrigger accepts that
  // status as well as StatusFinStage.
  if (battle.IsClientOnly()) return OpenGate(true);

  // FinStageReq has already sent the package when it returns it; here it is only kept for
  // OnUpdate. An empty result means that nothing was sent, so no answer could ever move the stage
  // on, and it is abandoned.
  if (const std::optional<net::CSPkg> request = LevelNetMsgMgr::Instance().FinStageReq()) {
    return SetWaitFinStageReq(*request);
  }
  Tip(net::StageResult::kOutOfStep);
  battle.AbandonStage();
}

void LevelMgr::OnFinStage(const net::CSLevelFinStageRes& result) {
  // A request that was sent twice is answered twice.
  if (result.MapID != GetCurMapId() || !IsWaitingFor(net::CSLevelFinStageReq::kCmd)) return;
  SetStatus(StatusFinStage);
  // With the request dropped, IsWaitingFor turns false and a second answer is ignored at the top.
  StopResending();
  ProcessHellData(result);
  // A mate has won without him; he must get to the gate.
  if (const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity(); hero && hero->IsDied()) {
    BattleCoreSys::Instance().RelivePlayer(CmdReliveType::PVE_NORMAL_TYPE);
  }

  const auto* own =
      FindIf(result.PlayerList, [](const auto& player) { return ActorHelper::IsSelfRoleId(player.RoleID); });
  // The list may hold no entry for this player. The stage still finishes then, but without events
  // or experience for him.
  if (own != nullptr) {
    m_levelEventMgr->ProcessFinStageInfo(*own);
    // Level and experience are copied into the action, since the answer is gone when the timer
    // fires. The run data is looked up only then, and may be missing.
    Restart(m_resultExpTimer, "level result exp", kResultExpDelaySeconds,
            [level = own->ActorLevel, exp = own->ActorExp] {
              if (BattleRunData* hero = BattleSys::Instance().GetRunData()) hero->OnLevelResult(level, exp);
            });
  }
  LevelBootyObjMgr::Instance().OnFinStage();

  // The two delays add up: with 1 and 2 seconds in the table, the gate opens after 3 if a skill is
  // to be learned. The question comes after ProcessFinStageInfo, which has been given this stage's
  // result.
  float delay = Param(FuncIdDef::OpenGateDelayTime);
  if (m_levelEventMgr->HaveLearnSkillEvent()) delay += Param(FuncIdDef::ShowLvUpSelectSkillDelay);
  Restart(m_delayOpenGateTimer, "openGateDelay.", delay, [this] { OpenGate(true); });
}

void LevelMgr::ProcessHellData(const net::CSLevelFinStageRes& result) {
  const auto& types = result.StageTypeList;
  // Only one type for all gates or one type per gate is accepted. With another number the old
  // types stay.
  if (!BattleSys::Instance().IsHellLevel() || (types.size() != 1 && types.size() != kGates.size())) return;
  // The remainder serves both cases: with a single type each index becomes 0, and with one per
  // gate each index stays as it is.
  for (size_t i = 0; i < kGates.size(); ++i) m_gateTypes[i] = static_cast<net::HellLevelType>(types[i % types.size()]);
}

void LevelMgr::OpenGate(bool open) {
  IBattleLogic::OnOpenGate(open);
  // The exchange stores the new state and compares it with the old one, so a repeated call does
  // not start the effects twice. The event above is sent even then.
  if (std::exchange(m_isGateOpen, open) == open) return;
  m_map.SetGateState(open);
  if (!open) return m_effects->HideOpenGates();

  using Gates = StageEffects::Gates;
  using Beyond = StageEffects::Beyond;
  const bool isHell = BattleSys::Instance().IsHellLevel();
  m_effects->ShowOpenGates(m_map, isHell ? Gates::Three : Gates::One, IsNextBossLevel() ? Beyond::Boss : Beyond::Stage);
  // The icons come from m_gateTypes, so ProcessHellData has to have run before the gate opens;
  // OnFinStage sees to that order.
  if (isHell) ShowHellGates();
  BattleSys::Instance().LogicVisual().OpenGate();
}

void LevelMgr::ShowHellGates() {
  m_map.ShowBossIcon(true);
  for (const Gate gate : kGates) {
    // A type without a row in the table leaves the icon of its gate unchanged.
    const auto* type = Table<ResDef::HellLevelTypeConfig>().Find(static_cast<int>(GateType(gate)));
    if (type != nullptr) m_map.SetBossIcon(gate, type->Icon);
  }
  if (IsNextBossLevel()) Tip(TextDefine::ID_LABEL_HELL_BOSS_COMING_SOON);
}

void LevelMgr::DoEnterGateTrigger(const SceneObject& visitor, Gate gate) {
  const GameActor* actor = ActorHelper::GetGameActor(&visitor);
  BattleCore::ActorEntity* entity = actor ? actor->BindEntity : nullptr;
  // Things that are no actor, or have no entity, are ignored. The mark keeps an entity that
  // touches a trigger again from passing a second time.
  if (entity == nullptr || entity->HaveTriggleGate()) return;
  entity->SetHaveTriggleGate(true);
  const bool mayMoveOn = m_status == StatusLoaded || m_status == StatusFinStage;
  // Teammates and other actors are marked too, but only the actor under this player's control may
  // move the stage on.
  if (!ActorHelper::IsCtrlActor(*actor) || !mayMoveOn) return;

  BattleSys& battle = BattleSys::Instance();
  // The last stage is checked first, because a client-only battle on its last stage must end
  // rather than start another.
  if (battle.HaveFinishAllLevel()) return EnterLastGate();
  if (battle.IsClientOnly()) return battle.StartNextLevelForClient();
  // The request goes out before the status changes. In StatusWaitGoNext the check above refuses
  // any further gate, so one choice is sent.
  KeepForResend(StatusWaitGoNext, LevelNetMsgMgr::Instance().OpenNextStage(GateType(gate)));
}

void LevelMgr::EnterLastGate() {
  m_effects->StopDoorAudio();
  BattleSys& battle = BattleSys::Instance();
  GuideSys& guide = GuideSys::Instance();
  // Only a client-only battle whose guide has not been passed goes on to the first chapter; others
  // end here as a regular finish.
  if (!battle.IsClientOnly() || guide.HavePassGuide()) return battle.StopBattle(FightEnd::Regular);

  guide.PassGuide();
  LevelNetMsgMgr::Instance().StartChapterReq(kFirstChapter, ResDef::LevelDifficultType::DifficultNormal, [&battle] {
    // This runs if the first chapter can't be started. By then another battle may have replaced
    // the guide, and that one must not be left.
    if (battle.IsClientOnly()) battle.LeaveBattle();
  });
}

void LevelMgr::ShowReliveUI() {
  if (IsBattleFinished()) return;
  Restart(m_checkReliveTimer, "Check player relive", Param(FuncIdDef::ReliveUIDelayShow), [this] { CheckRelive(); });
}

void LevelMgr::CheckRelive() {
  BattleSys& battle = BattleSys::Instance();
  // Things can change during the delay, so the checks are made again: the battle may have been
  // won, or the player may have given up.
  if (IsBattleFinished() || m_status != StatusLoaded) return;
  if (battle.IsClientOnly()) return HelpUp();
  if (!battle.CanRelive()) return battle.StopBattle(FightEnd::Failed);
  // In PvP the hero may be back on his feet before the timer fires, and then there is nothing to
  // offer.
  if (battle.IsPvp() && !IsHeroDown()) return;
  IBattleUI::ShowReliveUI(battle.IsPvp());
}

// Nobody fails the guide: he gets up again, and learns what hit him.
void LevelMgr::HelpUp() {
  // An id of 0 and an id without a row both end in a null skill, and so in the tip about being run
  // over.
  const auto* skill = m_skillThatFelledHero ? Table<ResDef::SkillBaseConfg>().Find(m_skillThatFelledHero) : nullptr;
  skill ? Tip(TextDefine::ID_TIPS_GUIDE_FELLED_BY_SKILL, skill->SkillName) : Tip(TextDefine::ID_TIPS_GUIDE_RUN_OVER);
  BattleCoreSys::Instance().RelivePlayer(CmdReliveType::PVE_NORMAL_TYPE);
}

void LevelMgr::SetWaitFinStageReq(const net::CSPkg& sentRequest) { KeepForResend(StatusWaitFinStage, sentRequest); }

// The package is copied, so the caller's own may go. It replaces a request kept earlier: one at
// most is waiting.
void LevelMgr::KeepForResend(LevelStatus status, const net::CSPkg& sentRequest) {
  SetStatus(status);
  m_waitReqPkg = std::make_unique<net::CSPkg>(sentRequest);
}

// The command tells apart requests that share a status: a win, a failure and the chapter's end can
// each wait in StatusWaitFinStage.
bool LevelMgr::IsWaitingFor(int requestCmd) const { return m_waitReqPkg && m_waitReqPkg->Head.Cmd == requestCmd; }

void LevelMgr::StopResending() { m_waitReqPkg.reset(); }

void LevelMgr::OnUpdate() {
  const bool isWaiting = m_waitReqPkg && (m_status == StatusWaitFinStage || m_status == StatusWaitGoNext);
  // While the client is not entered the clock is left alone, so an overdue request goes out at the
  // first update after the return.
  if (!isWaiting || !GameClient::Instance().IsEntered()) return;
  const float timeout = Param(FuncIdDef::BattleRetryNetPkgTimeout);
  // Unscaled time keeps counting when the game is slowed or paused. With a timeout of 5 and a
  // stamp of 100, the package is sent again once the time has passed 105.
  if (GameTime::unscaledTime <= m_statusTime + timeout) return;

  BLogger::Warning("battle status {0} timeout {1}", m_status, timeout);
  // The stamp is written directly, as SetStatus would ignore the unchanged status and the package
  // would then go out at each update.
  m_statusTime = GameTime::unscaledTime;
  GameClient::Instance().SendCSMsg(*m_waitReqPkg);
}

uint32_t LevelMgr::GetCurMapId() const { return CurrMapCfg() ? CurrMapCfg()->MapID : 0; }

uint32_t LevelMgr::GetSceneColor() const { return CurrMapCfg() ? CurrMapCfg()->SceneColor[m_mapResIdx] : 0; }

bool LevelMgr::IsBossLevel() const { return IsBossStage(BattleSys::Instance().GetCurLevelBaseCfg()); }

// Without a next stage the config is null, and the answer is false.
bool LevelMgr::IsNextBossLevel() const { return IsBossStage(BattleSys::Instance().GetNextLevelBaseCfg()); }

bool LevelMgr::IsLastLevel() const { return BattleSys::Instance().HaveFinishAllLevel(); }

bool LevelMgr::CheckGateTypeIsSame() const {
  // All gates are compared with the first one. Types that have not been set are equal as well, so
  // this is true before hell data arrives.
  return std::ranges::count(m_gateTypes, m_gateTypes.front()) == std::ssize(m_gateTypes);
}

// The float divisor matters: 11 / 2.0 is 5.5, while whole numbers would give 5.
float LevelMgr::GetCameraHalfWidthLimit() { return kVisibleColumns / 2.0f; }

float LevelMgr::GetCameraHalfHeightLimit() {
  // A width of 0 would divide by zero, so at least 1 is used. A screen of 1080 by 1920 gives 1920
  // / 1080 * 5.5, about 9.8.
  const auto width = static_cast<float>(std::max(UISys::ScreenWidth, 1));
  return static_cast<float>(UISys::ScreenHeight) / width * GetCameraHalfWidthLimit();
}

}  // namespace TzGame
