/*
 * Draws one row from a Claim and keeps a copy of it, so that a change in the running activities
 * draws the same claim again with a fresh look at whether its activity is over. Fill sets the
 * pictures, rewards and progress, then leaves the two buttons to FillButtons. Their handlers hold
 * copies of what they need and check the activity again at the tap, because it may have ended
 * since the row was drawn.
 */
#include "GameLogic/common/activity/ClaimRow.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kTakenAwardsAlpha = 0.55f;

}  // namespace

std::string TitleWithProgress(const std::string& title, int64_t progress, int64_t goal) {
  const bool isEnglish = LocalizationManager::Instance().CurrentLanguageType() == ResLanguageType::RES_LANGUAGE_TYPE_EN;
  return Format(isEnglish ? "{0} ({1}/{2})" : "{0}({1}/{2})", title, progress, goal);
}

void ClaimRow::OnCreate() {
  AddUIEvent(ICommUI::OnRunningActivitiesChg, [this] { Fill(m_claim); });
}

void ClaimRow::Fill(const Claim& claim) {
  // On a refill by the event `claim` is m_claim itself, so both names then stand for one object.
  m_claim = claim;
  const bool isOver =
      claim.activity != ResDef::ActivityType{} && !ActivityDataMgr::Instance().IsActivtyOpen(claim.activity);
  // A reward that is ready after the activity's end loses the ready look, though its button stays,
  // in grey.
  const bool isReady = claim.state == ClaimState::Ready && !isOver;
  const bool isTaken = claim.state == ClaimState::Taken;
  ObjectHandle(rootObject()).sprite(isReady ? "card_on" : isTaken ? "well" : "card");
  m_imgFlag.sprite(isReady ? "flag_ready" : isTaken ? "flag_taken" : "flag_open");
  m_textName.text(claim.title);
  m_itemAwards->Fill(claim.awards);
  m_itemAwards.alpha(isTaken ? kTakenAwardsAlpha : 1);

  // With 12 of 10 this gives 10, or 12 if the surplus is shown. The colour and the bar below use
  // the uncapped number.
  const int64_t progress = claim.showsSurplus ? claim.progress : std::min(claim.progress, claim.goal);
  const bool showsProgress = claim.goal > 0 && !(isTaken && claim.hidesProgressWhenTaken) && claim.lockedUntil.empty();
  m_textProgress.show(showsProgress);
  m_textProgress.text(Tr(TextDefine::ID_LABEL_THEME_ACT_TASK_PROGRESS, std::max<int64_t>(progress, 0), claim.goal));
  m_textProgress.color(claim.progress >= claim.goal ? Palette::kGood : Palette::kDim);
  m_itemProgress.show(showsProgress);
  // The condition also guards the division: showsProgress implies a goal above 0.
  if (showsProgress) m_itemProgress.m_imgFill.fill(static_cast<float>(claim.progress) / static_cast<float>(claim.goal));
  m_goAwarded.show(isTaken);
  m_goLocked.show(!claim.lockedUntil.empty());
  m_textChapter.text(claim.lockedUntil);
  FillButtons(isOver);
}

void ClaimRow::FillButtons(bool isOver) {
  const auto checkOpen = [activity = m_claim.activity, overTip = m_claim.overTip] {
    return activity == ResDef::ActivityType{} || CheckActivityOpen(activity, overTip);
  };
  const auto labelOr = [this](TextId usual) { return m_claim.label.empty() ? Tr(usual) : m_claim.label; };
  m_btnGet.show(m_claim.state == ClaimState::Ready);
  m_btnGet.grey(isOver);
  m_textGet.text(labelOr(TextDefine::ID_LABEL_ACHIEVE_GET));
  m_btnGet.click([checkOpen, take = m_claim.take] {
    if (checkOpen()) take();
  });

  // The usual word for going on needs both a `go` and no label of its own. Otherwise m_textOther
  // shows the label, or the word for undone.
  const bool saysGo = m_claim.go && m_claim.label.empty();
  m_btnGo.show(m_claim.state == ClaimState::Open && m_claim.lockedUntil.empty());
  m_btnGo.grey(!m_claim.go || isOver);
  m_textGo.show(saysGo);
  m_textOther.show(!saysGo);
  m_textOther.text(labelOr(TextDefine::ID_LABEL_ACHIEVE_UNDONE));
  // The end of the activity is told first, and then neither `go` nor `refusal` is used.
  m_btnGo.click([checkOpen, go = m_claim.go, refusal = m_claim.refusal] {
    if (!checkOpen()) return;
    if (go) return go();
    if (!refusal.empty()) Tip(refusal);
  });
}

}  // namespace TzGame
