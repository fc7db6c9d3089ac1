/*
 * Runs one choice under a countdown, with m_step deciding which inputs count. Ticks, purchases and
 * the start of an advert are accepted only in Choosing; a request or an advert moves the step on,
 * and GoOnChoosing brings it back when that falls through. A relive goes through BattleSys, while
 * giving up or reaching zero stops the battle as failed. GivenUp is final: no method here leaves
 * it.
 */
#include "GameLogic/battle/windows/ReliveUI.h"

#include "Engine/Animation/Animator.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/ReliveCostConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

constexpr auto kReliveAdvert = ResDef::AdType::AD_TYPE_DEATH;

int CurrentMapId() { return static_cast<int>(LevelMgr::Instance().GetCurMapId()); }

// It closes the window.
void ReliveHero() { BattleSys::Instance().TryRelive(CmdReliveType::PVE_NORMAL_TYPE); }

Engine::Animator* AnimatorOn(const SceneObject* node) { return node ? node->Get<Engine::Animator>() : nullptr; }

}  // namespace

void ReliveUI::RegisterEvent() {
  AddUIEvent(IADLogic::AdWatchNotify, [this](ResDef::AdType type, int) { OnAdWatchNotify(type); });
  AddUIEvent(IADLogic::TurnOffAdNotify, [this](ResDef::AdType type) { TurnOffAdNotify(type); });
  // A mate has won without him, and the countdown must not end his chapter now.
  AddUIEvent(IBattleLogic::OnLevelClear, [this] {
    // While a request or an advert is under way the window stays; GoOnChoosing looks for a
    // finished battle itself once that falls through.
    if (m_step == Step::Choosing) GoOnChoosing();
  });
}

void ReliveUI::OnCreate() {
  m_btnFree.click([this] { ReliveOnClick(); });
  m_btnCost.click([this] { ReliveOnClick(); });
  m_btnAdRelive.click([this] { OnClickADRelive(); });
  m_btnClose.click([this] { OnClickGiveUp(); });
}

void ReliveUI::Init() {
  m_totalCntDown = IntParam(ResDef::FuncIdDef::ReliveMaxWaitTime);
  m_textLeftTime.number(m_totalCntDown);
  if (Engine::Animator* digit = AnimatorOn(m_textLeftTime.object())) digit->Play("fuhuo_shuzi_m_textStage");
  // TurnOffAdNotify calls Init again, and two timers would count down twice a second.
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  m_timer = Scope().Every(1, [this] { OnTimeTick(); });

  m_textLeftCnt.text(Tr(TextDefine::ID_BATTLE_RELIVE_LEFT_CNT, BattleSys::Instance().GetLeftReliveCnt()));
  ShowPrice();
  ShowAdvert();
}

// Free relives go first: while one is left, no price is looked up and the cost is 0. Otherwise the
// row is that of the next relive, so with GetReliveCnt at 2, row 3 sets the diamonds.
void ReliveUI::ShowPrice() {
  const uint32_t freeCount = CurrentRole()->FreeReliveCnt();
  const ResDef::ReliveCostConfig* price =
      freeCount > 0 ? nullptr : Table<ResDef::ReliveCostConfig>().Get(BattleSys::Instance().GetReliveCnt() + 1);
  m_costNum = price ? price->Diamond : 0;
  m_btnFree.show(freeCount > 0);
  m_textLeftFreeCnt.text(Tr(TextDefine::ID_BATTLE_FREE_RELIVE_CNT, freeCount));
  m_btnCost.show(freeCount == 0);
  m_btnCost.m_textCost.number(m_costNum);
}

// While an advert is on offer, the countdown is the only way out.
void ReliveUI::ShowAdvert() {
  const int watchesLeft = AdDataMgr::Instance().GetADRemainCnt(kReliveAdvert);
  m_btnAdRelive.show(watchesLeft > 0);
  m_textADDesc.text(Tr(TextDefine::ID_LABEL_AD_RELIVE, watchesLeft));
  m_btnClose.show(watchesLeft < 1);
}

// Ticks that don't count are dropped, not saved up, so the number stands still meanwhile. From 2,
// the next tick shows 1 and the one after it gives up without showing 0.
void ReliveUI::OnTimeTick() {
  if (m_step != Step::Choosing || !BattlePause::Instance().MayCountdownDecide(*this, AtStake::Chapter)) return;
  if (--m_totalCntDown > 0) return m_textLeftTime.number(m_totalCntDown);
  GiveUp();
}

// Serves the free and the diamond button alike, as a free relive has a cost of 0. Instead of
// diamonds, an advert counted since the last watch began will do: say 3 were left then and 2 are
// now. Before the first advert m_advertsBefore is empty, and the comparison is false.
void ReliveUI::ReliveOnClick() {
  if (m_step != Step::Choosing) return;
  // Paying stays possible after a lost answer: the server charges only once.
  m_canPay = m_canPay || AdDataMgr::Instance().GetADRemainCnt(kReliveAdvert) < m_advertsBefore ||
             Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, m_costNum).Check();
  if (!m_canPay) return;
  // Set before the request goes out, so that a second tap or a tick does nothing until the answer.
  m_step = Step::Asking;
  LevelNetMsgMgr::Instance().ReliveReq(BattleSys::Instance().GetCurProcess(), CurrentMapId(), {this, ReliveHero},
                                       Bind<&ReliveUI::GoOnChoosing>(this));
}

void ReliveUI::OnClickADRelive() {
  if (m_step != Step::Choosing) return;
  m_step = Step::WatchingAd;
  // Noted before the advert starts, or ReliveOnClick couldn't tell by a smaller number that the
  // watch was counted.
  m_advertsBefore = AdDataMgr::Instance().GetADRemainCnt(kReliveAdvert);
  const int stage = BattleSys::Instance().GetCurProcess();
  // When ShowAd returns false, the step must go back at once, or ticks and purchases would stay
  // ignored.
  if (!AdDataMgr::Instance().ShowAd(kReliveAdvert, stage, CurrentMapId())) GoOnChoosing();
}

// The right advert relives him even if the step has gone back to Choosing meanwhile. A notice of
// another type only ends the watching.
void ReliveUI::OnAdWatchNotify(ResDef::AdType type) {
  if (type == kReliveAdvert && m_step != Step::GivenUp) return ReliveHero();
  if (m_step == Step::WatchingAd) GoOnChoosing();
}

void ReliveUI::TurnOffAdNotify(ResDef::AdType type) {
  if (type != kReliveAdvert || m_step != Step::WatchingAd) return;
  // The step goes back first, since Init leaves it alone. Init then restarts the full countdown
  // and reads the watches left again.
  GoOnChoosing();
  Init();
}

void ReliveUI::GoOnChoosing() {
  if (m_step == Step::GivenUp) return;
  m_step = Step::Choosing;
  // A battle that ended during the request or the advert leaves nothing to choose.
  if (LevelMgr::Instance().IsBattleFinished()) Close();
}

void ReliveUI::OnClickGiveUp() {
  if (m_step == Step::GivenUp) return;
  if (BattleSys::Instance().IsWorldBoss() || BattleSys::Instance().IsCustomBoss()) Close();
  GiveUp();
}

// The window stays until the chapter's result closes it.
void ReliveUI::GiveUp() {
  // From here on ticks, buttons and late advert notices are ignored.
  m_step = Step::GivenUp;
  if (Engine::Animator* digit = AnimatorOn(m_textLeftTime.object())) digit->SetEnabled(false);
  BattleSys::Instance().StopBattle(FightEnd::Failed);
}

}  // namespace TzGame
