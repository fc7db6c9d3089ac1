/*
 * Shows a boss's health with his name, the face of his model and his buffs. Events bound in
 * OnCreate drive it: ShowBar opens the bar for the stage's expected boss, each hit updates fill
 * and layers, and death closes it. World boss figures also arrive from the server, through
 * RefreshWorldBoss. Fills are shares of a maximum, which is m_bossMaxHp unless the boss brings his
 * own, and m_showBossHp holds back the work of each frame while the bar is closed.
 */
#include "GameLogic/battle/hud/BattleBossBar.h"

#include <algorithm>
#include <cmath>

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Animation/Animator.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/buff/BuffConfigMgr.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/effects/EffectClipping.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BossNameConfig.h"
#include "GameProto/ResDef/BuffVisualConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr float kFacePixelsAMetre = 95;
constexpr float kFaceTop = 84;  // of the crown, above the frame's lower edge
constexpr float kFaceDepth = 300;
// Used for a model that has neither of the two head points.
constexpr float kUsualHeadMetres = 1.4f;

}  // namespace

void MonsterImpactBuffItem::Refresh(int buffId) {
  const ResDef::BuffVisualConfig* look = BuffConfigMgr::Instance().GetBuffVisualConfig(buffId);
  Show(look && !look->BossImpactIcon.empty());
  // Show got false for a missing look, so look is read only when there is one with an icon.
  if (Visible()) m_imgBuffIcon.sprite(look->BossImpactIcon);
}

void BattleBossBar::OnCreate() {
  // One handler serves both events, as each carries buff ids from which the cells are filled anew.
  const auto showBuffs = [this](const auto& buffIds) {
    m_buffItems.fill(*this, m_tfBuffIconParent, buffIds, &MonsterImpactBuffItem::Refresh);
  };
  AddUIEvent(IBattleUI::OnAddBuffImpactForBoss, showBuffs);
  AddUIEvent(IBattleUI::OnRemoveBuffImpactForBoss, showBuffs);
  AddUIEvent(IBattleUI::RefreshWorldBossData, [this] { RefreshWorldBoss(); });
  // Brings up figures that were pushed before the stage began, which would otherwise wait for the
  // next push.
  AddUIEvent(IBattleLogic::OnStartLevel, [this] { RefreshWorldBoss(); });
  AddUIEvent(IBattleLogic::ShowBossHpBar,
             [this](bool isShown, bool isAnimated) { ShowBar(isShown, isAnimated ? Animated::Yes : Animated::No); });
  AddUIEvent(IActorLogicEvent::OnActorDamage, [this](const GameActor* actor, const auto&) {
    // The entity is tested here because OnBossHit reads it without asking.
    if (actor->BindEntity && (actor->IsBoss() || actor->IsWorldBoss())) OnBossHit(*actor);
  });
  // The server may send another than the map's, such as the guard of a seat. Of two, each is named when he is hit.
  ActorManager::Instance().OnActorCreate +=
      {this, [this](const GameActor& actor) {
         if (m_showBossHp && actor.IsBoss() && BattleSys::Instance().GetCurLevelBossNum() < 2) {
           NameBoss(actor.GetActorConfigId());
         }
       }};
}

void BattleBossBar::OnUpdate() {
  if (!m_showBossHp) return;
  // The trail follows the real fill a little each frame, while the real one jumps at the hit.
  m_imgBossHpChg.fill(HudValues::Glide(m_imgBossHpChg->FillAmount(), m_imgBossHp->FillAmount()));
  // The bar slides, and the frame with it.
  const Ref<UiRect> frame = m_rectFace.rect();
  // The widget can exist before its model does, so both are tested.
  if (m_face && m_face->GoModel()) {
    EffectClipping::SetClipRect(EffectClipping::ActiveRenderers(*m_face->GoModel()),
                                EffectClipping::CalcClipRect({&frame, 1}));
  }
}

void BattleBossBar::ShowBar(bool isShown, Animated animated) {
  m_showBossHp = isShown;
  if (animated == Animated::Yes) {
    // The node is switched on before its animator is told to open. On closing it is left on, so
    // that the animation can be seen to its end.
    if (isShown) m_goBossHpNode.show(true);
    m_goBossHpNode->Get<Engine::Animator>()->SetBool(Engine::Animator::StringToHash("IsShow"), isShown);
  }
  if (onShown) onShown(isShown);
  if (!isShown) return;
  NameBoss(BattleSys::Instance().GetCurLevelBossID());
  InitBossHp();
}

// The bar comes before its boss, and the secret realm's come in turn.
void BattleBossBar::NameBoss(uint32_t monsterId) {
  // Called at every hit, so an unchanged id stops here and the model is not set up again.
  if (std::exchange(m_namedId, monsterId) == monsterId) return;
  const auto* name = Table<ResDef::BossNameConfig>().Find(monsterId);
  if (name != nullptr) m_textName.text(name->Name);
  ShowFace(monsterId);
}

void BattleBossBar::ShowFace(uint32_t monsterId) {
  const auto* monster = Table<ResDef::MonsterCfg>().Find(monsterId);
  m_imgNoFace.show(monster == nullptr);
  m_rectFace.show(monster != nullptr);
  if (monster == nullptr) return;
  // The widget is made once and takes each later boss's model. FrameFace is its callback for a
  // shown model, because the head can be measured only then.
  if (!m_face) {
    m_face = CreateWidgetByType<UIActorWidget>(m_tfNeck);
    m_face->SetShowModelAction(Bind<&BattleBossBar::FrameFace>(this));
  }
  m_face->UpdateMonsterModel(monster->ModelID, /*showIdle1=*/false);
}

// Models differ in size, but each has a point on top of its head. One whose hair or hat is high also has DM_FACE, where
// that point would be without it.
void BattleBossBar::FrameFace() const {
  const SceneObject* model = m_face->GetModelGo(ModelType::MainModelType);
  if (model == nullptr) return;
  const SceneObject* crown = model->FindBelow("DM_FACE");
  if (crown == nullptr) crown = model->FindBelow(EnumName(DummyPoint::DM_ACTOR_HEAD));
  const Transform* root = m_face->GoModelRootTrans();
  const float headHeight = crown ? root->PointToLocal(crown->GetTransform().Position()).y : kUsualHeadMetres;
  m_face->ChangeScale(kFacePixelsAMetre);
  // Lowers the model so that its head point comes to kFaceTop whatever its size: a head at 1.4
  // gives 84 - 133 = -49, and one at 2 gives 84 - 190 = -106.
  m_face->ChangeLocalPos({0, kFaceTop - headHeight * kFacePixelsAMetre, kFaceDepth});
}

void BattleBossBar::InitBossHp() {
  const ResDef::MapConfig* map = LevelMgr::Instance().CurrMapCfg();
  const ResDef::LevelBaseConfig* stage = BattleSys::Instance().GetCurLevelBaseCfg();
  // Remains 1 when map or stage is missing or the health works out as 0, so that later fills have
  // a divisor other than 0.
  m_bossMaxHp = 1;
  if (map == nullptr || stage == nullptr) return;

  const float weakened = 1 - LevelMgr::Instance().CurBossWeakenHpRatio().AsFloat();
  // A map health of 1000 with an added rate of 0.5 and a weakening of 0.25 gives 1.5 * 1000 * 0.75
  // = 1125.
  const int hp = static_cast<int>(std::floor((stage->HpAddRate + 1) * static_cast<float>(map->BossHp) * weakened));
  if (hp == 0) return DLogger::Error("关卡boss血量配置为0，关卡id是{0}", map->MapID);
  m_bossMaxHp = hp;
}

void BattleBossBar::OnBossHit(const GameActor& boss) {
  const BattleSys& battle = BattleSys::Instance();
  const BattleCore::ActorData& data = *boss.BindEntity->Data;
  const bool isDead = boss.BindEntity->IsDied();
  NameBoss(boss.GetActorConfigId());
  // The second of two bosses brings the bar back.
  if (!isDead && !m_showBossHp && battle.GetCurLevelBossNum() == 2) ShowBar(true, Animated::Yes);

  // The server sets these bosses' health, so the map's figure says nothing of it.
  const bool hasOwnMaximum = boss.IsWorldBoss() || battle.IsCustomBoss() || battle.IsWuXingBoss() ||
                             battle.IsXianYuanBoss() || battle.IsHellLevel();
  // ShowBar works out m_bossMaxHp anew, so a bar that has to come back must do so before this
  // line.
  const float fill = HudValues::Share(data.HP(), hasOwnMaximum ? data.AttrData().MaxHP : m_bossMaxHp);
  m_imgBossHp.fill(fill);
  ShowLayers(data.AttrData().MaxHpCount, data.HpCount);
  m_tfBuffIconParent.show(fill > 0);
  if (battle.IsHellLevel()) ShowHellBossHpBarEffect(fill);
  // Comes last, so that the bar closes with the final fill and layers already on it.
  if (isDead) ShowBar(false, Animated::Yes);
}

void BattleBossBar::RefreshWorldBoss() {
  const BattleSys& battle = BattleSys::Instance();
  // Once the battle is finished, a later push leaves the bar as it ended.
  if (!battle.IsWorldBoss() || BattleCoreSys::Instance().IsCurrBattleFinish()) return;
  const net::CSWorldBossDataEntry* boss = battle.WorldBoss().CurWorldBossDataInLevel();
  if (boss == nullptr) return;

  m_bossMaxHp = boss->BossMaxHp;
  m_imgBossHp.fill(HudValues::Share(boss->BossHp, boss->BossMaxHp));
  ShowLayers(boss->BossMaxHpMaxRecordCnt, boss->BossHpMaxRecordCnt);
  // Health or layers at 0 closes the bar, even when the last blow was not struck in this battle.
  if (boss->BossHp < 1 || boss->BossHpMaxRecordCnt < 1) ShowBar(false, Animated::Yes);
}

// With 5 layers and 3 left, the front bar takes sprite 2, the one behind it sprite 3, and the text
// reads x2. On the last layer nothing lies behind, so the second bar and the text are hidden.
void BattleBossBar::ShowLayers(int layerCount, int layersLeft) {
  m_imgBossHp.sprite(UICommonCfg::GetBosssHpImgSpriteName(layerCount - layersLeft));
  m_imgBossHpNext.sprite(UICommonCfg::GetBosssHpImgSpriteName(layerCount - layersLeft + 1));
  m_imgBossHpNext.show(layersLeft > 1);
  m_textBossHpCount.text(Format("x{0}", layersLeft - 1));
  m_textBossHpCount.show(layersLeft > 1);
}

void BattleBossBar::ShowHellBossHpBarEffect(float fill) {
  const float limit = Param(ResDef::FuncIdDef::HellBossHpMinLimitToShowHpBarEffect);
  // A limit of 0 turns the effect off. With a limit of 0.25, a fill of exactly 0.25 already shows
  // it.
  const bool isLow = limit != 0 && fill <= limit;
  m_lowHpEffect.Show(*this, m_tfBossHpBarEffect, isLow ? CommonEffectID::EffectHellBossHpBar : CommonEffectID::None);
}

}  // namespace TzGame
