/*
 * Runs the window of a skill offer up to its confirmation. ScriptGenerator wires the buttons, Init
 * fills in each offer with the price of the next roll, and a countdown may confirm for the player.
 * Requests go out through the derived window's SendReRoll and SendConfirm, with m_gid naming the
 * offer. An unanswered re-roll is remembered outside the window, so that it can be repeated after
 * a reconnection.
 */
#include "GameLogic/common/offers/SkillOfferWindow.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/offers/SkillOfferRequests.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void SkillOfferWindow::ScriptGenerator(SceneObject& root) {
  SkillOfferWindow_tpl::ScriptGenerator(root);
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  m_itemMoney->SetShowType({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_btnRerandom.click([this] { OnClickRerandomBtn(); });
  m_btnStart.click([this] { SendConfirm(m_gid); });
  unansweredReRoll = 0;  // Another role's offer may have had the same number.
  // The server has rolled and taken the price, or does so now.
  AddUIEvent(ILoginUI::OnReconnected, [this] {
    if (unansweredReRoll == m_gid) SendReRoll(m_gid);
  });
  // Taken before Init fits the list for the first time, so a short offer does not lower the limit
  // for a longer one.
  if (m_scrollSkills) m_tallestList = m_scrollSkills.rect()->Height();
}

void SkillOfferWindow::Init(uint32_t eventGid, std::span<const int32_t> skillIds, int reRollsMade) {
  m_gid = eventGid;
  // Empty until a countdown starts, so a re-roll does not give the player more time.
  if (!m_secondsLeft) StartCountdown();
  m_skillItemList.fill(*this, m_rectItemRoot, skillIds, &PauseUISkillItem::Init);
  FitToContent(m_scrollSkills, m_tallestList);

  // This is the price of the next roll: after two re-rolls the third step is looked up.
  const auto* price = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(ReRollPriceId(), reRollsMade + 1);
  m_cost = price ? Cost::Of(*price) : Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, 0);
  m_btnRerandom.m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(m_cost.currency));
  m_btnRerandom.m_textCost.number(m_cost.amount);
  if (reRollsMade > 0) return TapGuard::LetBeSeen();
  // It opens while he steers.
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen, TapGuard::kExtraForLastingChoice);
}

void SkillOfferWindow::StartCountdown() {
  const std::optional<int> limit = SecondsToChoose();
  m_itemTime.show(limit.has_value());
  if (!limit) return;
  const int64_t endTime = int64_t{BattleSys::Instance().CurWorBossLevelTime()} + *limit;
  // With a start at 1000, a limit of 30 and a server time of 1012, 18 seconds remain. A limit
  // already past gives 0, and the first tick that counts then confirms.
  m_secondsLeft = static_cast<int>(std::max<int64_t>(endTime - TimeUtil::GetServerSeconds(), 0));
  m_itemTime.m_textTime.text(Tr(TextDefine::ID_LABEL_WORLD_BOSS_SKILL_TIME, *m_secondsLeft));
  m_leftTimeTimer = Scope().Every(1, [this] { RefreshLeftTime(); });
}

// It asks only once; should that fail, the button is still there.
void SkillOfferWindow::RefreshLeftTime() {
  // A tick that may not decide is dropped whole, so the seconds stand still and are not made up
  // later.
  if (!BattlePause::Instance().MayCountdownDecide(*this, AtStake::OfferedSkills)) return;
  const int seconds = --*m_secondsLeft;
  if (seconds > 0) return m_itemTime.m_textTime.text(Tr(TextDefine::ID_LABEL_WORLD_BOSS_SKILL_TIME, seconds));
  GameTimerMgr::Instance().DestroyTimer(m_leftTimeTimer);
  SendConfirm(m_gid);
}

// The countdown may close the window while the question is open.
void SkillOfferWindow::OnClickRerandomBtn() {
  // The offer's id is read when the delegate runs, not at the tap.
  const Delegate<void()> reRoll = {this, [this] { SendReRoll(m_gid); }};
  AsksBeforePaying() ? m_cost.ConfirmAndSpend(reRoll) : m_cost.Spend(reRoll);
}

}  // namespace TzGame
