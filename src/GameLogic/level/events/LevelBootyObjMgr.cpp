/*
 * Moves each dropped object through its phases, from Delayed by way of Dropping, Resting and
 * Flying to PickedUp. Battle drops come in through OnLevelDrop, are sorted into hearts, goods or
 * beads and coins, and land in one shared list. A frame timer started by StartLevel walks that
 * list and moves what is in it. Coins and goods rest until the level is clear and all drops have
 * landed; hearts and beads may fly sooner. LeaveLevel stops the timer and ends what is left.
 */
#include "GameLogic/level/events/LevelBootyObjMgr.h"

#include <algorithm>

#include "BattleCore/kernel/entity/EntityVisualEventParam.h"
#include "Engine/Math/Blend.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelBootyObjUI.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelBaseConfig.h"

namespace TzGame {
namespace {

using enum BootyObjType;
using ResDef::FuncIdDef;

constexpr int kFewestCoins = 5;
constexpr int kMostCoins = 6;
constexpr int kDropTurnDegrees = 90;
constexpr float kDefaultBeadScale = 0.7f;

uint32_t ModelOfCurrency(ResDef::CurrencyType currency) {
  return ItemConfigMgr::Instance().GetItemIdByCurrencyType(currency);
}

float ScaleOfDrop(BootyObjType type) {
  if (type == TYPE_GOLD) return Param(FuncIdDef::DropGoldObjScale);
  if (type == TYPE_RECOVER_ITEM) return Param(FuncIdDef::DropRecoverObjScale);
  // Types other than gold and hearts take the bead's scale, or 0.7 when its model has no row.
  const auto* bead = ModelConfigMgr::Instance().GetModelConfig(ModelOfCurrency(ResDef::CurrencyType::CURRENCY_EXP));
  return bead ? bead->UIScale : kDefaultBeadScale;
}

// Between the least and the greatest distance, on either side.
float RandomDropOffset() {
  const float least = Param(FuncIdDef::DropItemRangeMin);
  const float range = Param(FuncIdDef::DropItemRangeMax) - least;
  // With a least of 1 and a greatest of 3, range is 2: a draw of 0.5 becomes 1.5, and -0.5 becomes
  // -1.5. A draw of exactly 0 gives -1, so the offset is not smaller than the least.
  const float drawn = DEngineUtil::RandomRangeFloat(-range, range);
  return drawn > 0 ? drawn + least : drawn - least;
}

void PlayDropSound() { AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundDropLevelBooty); }

}  // namespace

// Goods are seen as their label, all else as an effect. One whose look is missing goes its way unseen.
struct LevelBootyObjMgr::Object : BootyObjData {
  Phase phase = Phase::Delayed;
  Vector3 position;
  Quaternion turn;
  std::unique_ptr<LevelBootyObjUI> label;

  void BeginDrop() {
    turn = Quaternion::AngleAxis(static_cast<float>(DEngineUtil::RandomRangeInt(0, kDropTurnDegrees)), Vector3::Up());
    Begin(Phase::Dropping, GameTime::time, Param(FuncIdDef::DropDurationTime));
    ShowModel("");
  }

  void BeginFly() {
    // MoveTowards starts from originPos, so the flight must begin where the object lies.
    originPos = position;
    // The start lies ahead by FlyArtShowTime: FlyToHero holds the object still until then, while
    // its fly effect is already asked for.
    Begin(Phase::Flying, GameTime::time + Param(FuncIdDef::FlyArtShowTime), Param(FuncIdDef::FlyDurationTime));
    ShowModel("_fly");
  }

  void Begin(Phase next, float time, float seconds) {
    phase = next;
    beginTime = time;
    endTime = time + seconds;
  }

  void ShowModel(std::string_view suffix) {
    EffectSys& effects = EffectSys::Instance();
    // The id is zeroed along with the effect, since a missing model returns below without setting
    // a new one.
    effects.DestroyEffect(std::exchange(EffectId, 0));
    const ResDef::ModelConfig* model = ModelConfigMgr::Instance().GetModelConfig(modelId);
    if (model == nullptr || model->ModelFile.empty()) return;
    EffectId = effects.CreateWorldPosEffect(model->ModelFile + std::string(suffix), position, turn,
                                            {.scale = ScaleOfDrop(ObjType)});
  }

  // True once it is there.
  bool MoveTowards(Vector3 goal) {
    // Begun at 10 and ending at 10.5, an object is 0.4 of the way at 10.2. A duration of 0 counts
    // as arrived, which spares a division by zero.
    const bool hasArrived = GameTime::time >= endTime;
    position = hasArrived ? goal : Lerp(originPos, goal, (GameTime::time - beginTime) / (endTime - beginTime));
    if (Transform* effect = EffectSys::Instance().GetEffectTransform(EffectId)) effect->SetPosition(position);
    return hasArrived;
  }

  bool FliesUnasked() const {
    return (ObjType == TYPE_RECOVER_ITEM || ObjType == TYPE_EXP) &&
           GameTime::time <= endTime + Param(FuncIdDef::RecoverItemWaitTime);
  }

  void PickUp() {
    // The object is only marked, because TimerCheck may be walking the list; it erases the marked
    // ones after its loops.
    phase = Phase::PickedUp;
    EffectSys::Instance().DestroyEffect(EffectId);
    if (ObjType == TYPE_GOLD) IBattleUI::RefreshBattleUIGold();
  }
};

LevelBootyObjMgr::LevelBootyObjMgr() {
  GameEvent::AddListener(IBattleLogic::OnLevelClear, [this] { m_isLevelClear = true; });
}

// Defined here because the list's destructor needs the full Object, which the header only
// declares.
LevelBootyObjMgr::~LevelBootyObjMgr() = default;

void LevelBootyObjMgr::StartLevel() {
  m_bossDropParamList.clear();
  m_droppedBeadCount = 0;
  m_isLevelClear = m_hasPlayedPickUpSound = false;
  GameTimerMgr::Instance().DestroyTimer(m_frameTimer);
  m_frameTimer = GameTimerMgr::Instance().CreateLoopFrameLateTimer("LevelBootyObjMgr", [this] { TimerCheck(); });
}

void LevelBootyObjMgr::LeaveLevel() {
  GameTimerMgr::Instance().DestroyTimer(m_frameTimer);
  for (Object& object : std::exchange(m_objects, {})) object.PickUp();
}

void LevelBootyObjMgr::OnLevelDrop(const BattleCore::LevelDropParam& drop) {
  // A boss drop whose itemID is 0, such as mere coins, falls at once.
  if (drop.IsBoss && drop.itemID != 0) return m_bossDropParamList.push_back(drop);
  ProcessLevelDrop(drop);
}

void LevelBootyObjMgr::OnFinStage() {
  // The list is emptied as it is taken, so a second call does not drop the same items again.
  for (const BattleCore::LevelDropParam& drop : std::exchange(m_bossDropParamList, {})) ProcessLevelDrop(drop);
}

void LevelBootyObjMgr::ProcessLevelDrop(const BattleCore::LevelDropParam& drop) {
  const Vector3 position = BattleCoreUtil::TsToVec(drop.dropPos);
  // One drop yields one kind: hearts go before goods, and goods before gold.
  if (drop.RecoverNum > 0) {
    const int heart = IntParam(FuncIdDef::RecoverItemId);
    DropSome(heart, TYPE_RECOVER_ITEM, position, drop.RecoverNum);
  } else if (drop.itemID > 0 && drop.itemNum > 0) {
    Object& goods = Add(0, TYPE_GOODS, position);
    goods.label = std::make_unique<LevelBootyObjUI>(drop);
    goods.label->PlaceAt(position);
    goods.BeginDrop();
  } else {
    if (drop.DropGold > 0) DropBeadsAndCoins(position);
    // Coins play their own sound and do not shake the camera; an empty drop does neither.
    return;
  }
  PlayDropSound();
  if (const CameraMgr* camera = BattleSys::Instance().GetCameraMgr()) camera->Shake(CameraShakeType::eUnderAtk);
}

// The stage's beads come with its first coins.
void LevelBootyObjMgr::DropBeadsAndCoins(Vector3 position) {
  const BattleSys& battle = BattleSys::Instance();
  const ResDef::LevelBaseConfig* stage = battle.GetCurLevelBaseCfg();
  // With 10 in AddExp and 4 beads dropped, 6 are left, and 1 to 6 of them fall now. Without a
  // stage config none do.
  const int beadsLeft = stage ? static_cast<int>(stage->AddExp) - m_droppedBeadCount : 0;
  if (beadsLeft > 0) {
    const int beads = DEngineUtil::RandomRangeInt(1, beadsLeft + 1);
    m_droppedBeadCount += beads;
    DropSome(ModelOfCurrency(ResDef::CurrencyType::CURRENCY_EXP), TYPE_EXP, position, beads);
    PlayDropSound();
  }

  int coins = battle.IsMulti() ? 1 : DEngineUtil::RandomRangeInt(kFewestCoins, kMostCoins + 1);
  // Above the limit of objects at rest, coins are thinned and the fraction is cut: 5 at 0.5 give
  // 2, and a single coin at 0.5 gives none.
  if (DroppedObjCount() > IntParam(FuncIdDef::StartCtrlLevelBootyObjCount)) {
    coins = static_cast<int>(static_cast<float>(coins) * Param(FuncIdDef::StartCtrlLevelBootyObjProb));
  }
  DropSome(ModelOfCurrency(ResDef::CurrencyType::CURRENCY_GOLD), TYPE_GOLD, position, coins);
  PlayDropSound();
}

void LevelBootyObjMgr::DropSome(uint32_t modelId, BootyObjType type, const Vector3& position, int count) {
  for (int i = 0; i < count; ++i) {
    Object& object = Add(modelId, type, position);
    // At an interval of 0.1, three objects start after 0, 0.1 and 0.2 seconds; the first drops
    // here, and TimerCheck wakes the others.
    object.beginTime = GameTime::time + Param(FuncIdDef::DropInterval) * static_cast<float>(i);
    if (object.beginTime <= GameTime::time) object.BeginDrop();
  }
}

// The reference is good until the next Add, which may move the list's storage.
LevelBootyObjMgr::Object& LevelBootyObjMgr::Add(uint32_t modelId, BootyObjType type, Vector3 origin) {
  Object& object = m_objects.emplace_back();
  object.Id = m_idCount++;
  object.ObjType = type;
  object.modelId = modelId;
  object.originPos = object.position = origin;
  object.targetPos = origin + Vector3{RandomDropOffset(), 0, RandomDropOffset()};
  return object;
}

int LevelBootyObjMgr::DroppedObjCount() const { return CountIn(Phase::Resting); }

int LevelBootyObjMgr::CountIn(Phase phase) const {
  return static_cast<int>(std::ranges::count(m_objects, phase, &Object::phase));
}

int LevelBootyObjMgr::CountOf(BootyObjType type) const {
  return static_cast<int>(std::ranges::count(m_objects, type, &Object::ObjType));
}

void LevelBootyObjMgr::TimerCheck() {
  for (Object& object : m_objects) {
    if (object.phase == Phase::Delayed && object.beginTime < GameTime::time) object.BeginDrop();
    if (object.phase == Phase::Dropping && object.MoveTowards(object.targetPos)) object.phase = Phase::Resting;
  }

  // Counted after the first loop, so that a drop landing in this frame no longer holds the others
  // back.
  const bool allMayFly = m_isLevelClear && CountIn(Phase::Delayed) + CountIn(Phase::Dropping) == 0;
  for (Object& object : m_objects) {
    if (object.phase == Phase::Resting && (allMayFly || object.FliesUnasked())) object.BeginFly();
    if (object.phase == Phase::Flying) FlyToHero(object);
    if (object.label) object.label->PlaceAt(object.position);
  }
  // Erased after the loops, because erasing within them would break the references in use.
  std::erase_if(m_objects, [](const Object& object) { return object.phase == Phase::PickedUp; });
}

void LevelBootyObjMgr::FlyToHero(Object& object) {
  const GameActor* hero = ActorManager::Instance().CtrlActor();
  // The hero's position is read anew each frame, so the object follows him; without a hero it
  // hangs and tries again.
  if (hero == nullptr || GameTime::time < object.beginTime || !object.MoveTowards(hero->Position())) return;
  object.PickUp();
  // Set at the first arrival and reset by StartLevel, so one sound stands for the whole level.
  if (std::exchange(m_hasPlayedPickUpSound, true)) return;
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundGetLevelBooty);
}

}  // namespace TzGame
