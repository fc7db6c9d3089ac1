/*
 * Turns three entity events into what the player sees. A start event puts the new model into the
 * display info and adds the show effect, an end event builds the player's own model and foot
 * effect again, and both then tell the UI through IBianShenUI. These two do nothing outside a
 * battle or once the actor has died, so the UI hears nothing then either. The third event passes
 * on a changed count, for the main player alone.
 */
#include "GameLogic/pet/bianshen/BianShenVisualCmpt.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorKinds.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameProto/ResDef/BianShenBaseConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void BianShenVisualCmpt::Awake() {
  using enum EntityVisualEvent;
  AddEntityEventListener(ACTOR_BIANSHEN_START, Bind<&BianShenVisualCmpt::OnActorBianShenStart>(this));
  AddEntityEventListener(ACTOR_BIANSHEN_END, Bind<&BianShenVisualCmpt::OnActorBianShenEnd>(this));
  AddEntityEventListener(ACTOR_BIANSHEN_LEFT_COUNT_CHANGE, Bind<&BianShenVisualCmpt::OnBianShenLeftCountChange>(this));
}

GamePlayer& BianShenVisualCmpt::Player() const { return static_cast<GamePlayer&>(OwnActor()); }

bool BianShenVisualCmpt::CanChange() const {
  return BattleSys::Instance().IsInBattle() && !BattleCore::ActorEntityHelper::IsDied(OwnActor().BindEntity);
}

void BianShenVisualCmpt::OnActorBianShenStart(const EntityVisualEventParam& param) {
  // The event has to carry a uint32_t here, while the count event carries an actor pointer:
  // std::get throws on a mismatch.
  const auto bianShenType = std::get<uint32_t>(param);
  if (!CanChange()) return;
  // A start with type 0 counts as an end, and the UI is told of an end with type 0.
  if (bianShenType == 0) return TurnBack(0);

  const auto* form = Table<ResDef::BianShenBaseConfig>().Get(bianShenType);
  // A type without a row sets model 0, and the UI still hears of the start.
  Player().Display().DisplayInfo().SetBianShenDisplay(form ? form->ModelID : 0);
  // The setting suppresses the effects alone; the display change above and the event below happen
  // regardless.
  if (!EffectForbiddenSys::Instance().IsTypeForbidden(SettingTypeEnum::GodForbidden)) {
    Player().HideFootEffect();
    CreateCommonEffect(CommonEffectID::EffectBianShenShow, Player().Position(), Player().Forward());
  }
  IBianShenUI::BianShenStart(bianShenType, Player().BindEntity->ActorID);
}

void BianShenVisualCmpt::OnActorBianShenEnd(const EntityVisualEventParam& param) {
  if (CanChange()) TurnBack(std::get<uint32_t>(param));
}

void BianShenVisualCmpt::TurnBack(uint32_t bianShenType) {
  Player().CreateModel();
  Player().CreateFootEffect();
  IBianShenUI::BianShenEnd(bianShenType);
}

void BianShenVisualCmpt::OnBianShenLeftCountChange(const EntityVisualEventParam& param) {
  const auto* actor = std::get<BattleCore::ActorEntity*>(param);
  // The null test comes first, so that a missing actor can't equal a missing main player.
  if (actor != nullptr && actor == BattleSys::Instance().GetMainPlayerEntity()) IBianShenUI::BianShenLeftCountChange();
}

}  // namespace TzGame
