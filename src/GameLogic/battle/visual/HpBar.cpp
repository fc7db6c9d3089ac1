/*
 * Draws the bar over a fighter and keeps it in step with the battle entity. Awake builds the nodes
 * from a template chosen by the kind of actor; after that the late update reads health, limit and
 * layers anew from the entity, so no caller has to push them. A summoned pet's bar runs on time
 * instead, which UpdateSummon has to supply. Whether the bar is seen at all is settled apart from
 * this, when the actor's state changes or an invisibility event comes.
 */
#include "GameLogic/battle/visual/HpBar.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "Engine/Math/Blend.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/HudValues.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameProto/ResDef/GuardBlitzMonsterLibraryConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

// The share of its way that the trailing fill goes in a second.
constexpr float kTrailSpeed = 4;
constexpr int kPlainGuardBlitzMonster = 1;

const char* BarTemplateOf(const GameActor& actor) {
  if (actor.GetActorType() == ActorType::eSummonPet) return "UI/SummonHpBar";
  if (actor.GetActorType() != ActorType::eGamePlayer) return "UI/EnemyHpBar";
  return ActorHelper::IsSelfRoleId(actor.BindEntity->CreateData.RoleId()) ? "UI/PlayerHpBar" : "UI/TeamPlayerHpBar";
}

}  // namespace

// Each template has all nodes, and hides the number or the name where it has no use for them.
void HpBar::Awake() {
  m_tag.Create("UI/HpBarRoot", BarTemplateOf(OwnActor()));
  m_imgHp = m_tag.Find<ImageHandle>("bar/m_imgHp");
  m_imgChg = m_tag.Find<ImageHandle>("bar/m_imgChg");
  m_imgNextHp = m_tag.Find<ImageHandle>("bar/m_imgNextHp");
  m_textHp = m_tag.Find<TextHandle>("bar/m_textHp");
  m_tag.Find<TextHandle>("bar/m_textName").text(ActorName());
  if (BattleSys::Instance().IsGuardBlitz()) ShowGuardBlitzIcon();

  AddEntityEventListener(EntityVisualEvent::ACTOR_STATE_CHANGE, Bind<&HpBar::RefreshVisible>(this));
  OwnActor().Event.BuffImpactInvsible += Bind<&HpBar::OnEnterInvisible>(this);
  RequestLoopLateUpdate();
  UpdateHp();
}

// Turns the time left into an end on the server's clock, so UpdateHp needs no countdown of its
// own: 15 seconds left at second 1000 are stored as 1015, and five seconds later 10 remain.
void HpBar::UpdateSummon(uint32_t canShowTime, uint32_t fightTime) {
  m_summonEndTime = TimeUtil::GetServerSeconds() + static_cast<int>(canShowTime);
  m_summonFightTime = fightTime;
}

void HpBar::UpdateHp() {
  if (!m_imgChg) return;
  m_tag.PlaceOver(OwnActor());
  const ActorType type = OwnActor().GetActorType();
  const BattleCore::ActorData& data = *OwnActor().BindEntity->Data;
  float ratio = HudValues::Share(data.HP(), data.AttrData().MaxHP);
  if (type == ActorType::eSummonPet) {
    // Once the battle is over, the fills and the number stay as they last were, though the clock
    // runs on.
    if (OwnActor().BindEntity->Context().IsBattleFinish) return;
    const int secondsLeft = m_summonEndTime - TimeUtil::GetServerSeconds();
    ratio = HudValues::Share(secondsLeft, m_summonFightTime);
  }

  m_imgHp.fill(ratio);
  // A won battle takes no HP away, not even when the evil spirit lowers the limit.
  m_textHp.number(std::min(data.HP(), data.AttrData().MaxHP));
  if (type != ActorType::eMonster) return m_imgChg.fill(ratio);
  // The gap shrinks by a share per frame, so the trail starts fast and slows down: with frames of
  // 0.02 seconds the share is 0.08, and on its way from 1 to 0.5 the fill first goes to 0.96.
  m_imgChg.fill(Lerp(m_imgChg->FillAmount(), ratio, GameTime::deltaTime * kTrailSpeed));
  ShowLayers(data.HpCount, data.AttrData().MaxHpCount);
}

void HpBar::ShowLayers(int layersLeft, int layerCount) {
  // The sprites are touched only when the count changes; the initial -1 lets the first call
  // through.
  if (std::exchange(m_shownLayersLeft, layersLeft) == layersLeft) return;
  // With 3 of 5 layers left, 2 are lost: the front takes sprite 2 and the layer behind it sprite
  // 3. On the last layer nothing is shown behind.
  const int layersLost = std::max(layerCount - layersLeft, 0);
  m_imgHp.sprite(UICommonCfg::GetBosssHpImgSpriteName(layersLost));
  m_imgNextHp.sprite(UICommonCfg::GetBosssHpImgSpriteName(layersLost + 1));
  m_imgNextHp.show(layersLeft > 1);
}

void HpBar::ShowGuardBlitzIcon() const {
  const auto& monster = OwnActor().BindEntity->CreateData.m_monsterParam;
  const BattleCore::StartLevelParam* start = BattleCoreSys::Instance().GetStartParam();
  if (!monster || !start || !start->m_guardBlitzParam) return;
  const auto& rows = BattleCore::GuardBlitzConfigMgr::Instance();
  const auto* wave =
      rows.GetGuardBlitzMonsterCfg(static_cast<uint32_t>(monster->m_wave), start->m_guardBlitzParam->Difficult);
  if (!wave) return;
  // The battle's own rows have no icons.
  using Kind = ResDef::GuardBlitzMonsterLibraryConfig;
  for (const Kind* kind : Table<Kind>().Where(&Kind::MonsterLibraryID, wave->MonsterLibraryID)) {
    // A plain monster, or one without a row in this wave's library, leaves the icon's node as the
    // template has it.
    if (kind->MonsterID != monster->m_monsterID || kind->MonsterType == kPlainGuardBlitzMonster) continue;
    m_tag.Find("bar/m_tfSpec/m_imgSpec").sprite(kind->MonsterIcon);
    m_tag.Find("bar/m_tfSpec").show(true);
  }
}

void HpBar::OnEnterInvisible(bool invisible) {
  m_isInvisible = invisible;
  RefreshVisible();
}

// Death is asked of the entity at each call, while invisibility is what the last event said.
void HpBar::RefreshVisible() const {
  m_tag.Node().show(m_alwaysVisible || !(OwnActor().BindEntity->IsDied() || m_isInvisible));
}

}  // namespace TzGame
