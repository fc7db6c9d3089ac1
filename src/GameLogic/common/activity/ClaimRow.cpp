#include "GameLogic/common/activity/ClaimRow.h"

#include "GameLogic/common/Palette.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr float kTakenAwardsAlpha = 0.55f;

}  // namespace

void ClaimRow::Fill(const Claim& claim) {
  const bool isReady = claim.state == ClaimState::Ready;
  const bool isTaken = claim.state == ClaimState::Taken;
  ObjectHandle(rootObject()).sprite(isReady ? "card_on" : isTaken ? "well" : "card");
  m_imgFlag.sprite(isReady ? "flag_ready" : isTaken ? "flag_taken" : "flag_open");
  m_textName.text(claim.title);
  m_itemAwards->Fill(claim.awards);
  m_itemAwards.alpha(isTaken ? kTakenAwardsAlpha : 1);

  const int64_t progress = claim.showsSurplus ? claim.progress : std::min(claim.progress, claim.goal);
  m_textProgress.show(claim.goal > 0 && !isTaken && claim.lockedUntil.empty());
  m_textProgress.text(Tr(TextDefine::ID_LABEL_THEME_ACT_TASK_PROGRESS, ShortCount(std::max<int64_t>(progress, 0)),
                         ShortCount(claim.goal)));
  m_textProgress.color(claim.progress >= claim.goal ? Palette::kGood : Palette::kDim);
  m_goAwarded.show(isTaken);
  m_goLocked.show(!claim.lockedUntil.empty());
  m_textChapter.text(claim.lockedUntil);
  FillButtons(claim);
}

void ClaimRow::FillButtons(const Claim& claim) {
  const auto isOver = [activity = claim.activity] {
    return activity != ResDef::ActivityType{} && !CheckActivityOpen(activity);
  };
  const auto labelOr = [&claim](TextId usual) { return claim.label.empty() ? Tr(usual) : claim.label; };
  m_btnGet.show(claim.state == ClaimState::Ready);
  m_textGet.text(labelOr(TextDefine::ID_LABEL_ACHIEVE_GET));
  m_btnGet.click([isOver, take = claim.take] {
    if (!isOver()) take();
  });

  const bool saysGo = claim.go && claim.label.empty();
  m_btnGo.show(claim.state == ClaimState::Open && claim.lockedUntil.empty());
  m_btnGo.grey(!claim.go);
  m_textGo.show(saysGo);
  m_textOther.show(!saysGo);
  const std::string word = labelOr(TextDefine::ID_LABEL_ACHIEVE_UNDONE);
  m_textOther.text(word);
  m_btnGo.click([isOver, go = claim.go, refusal = claim.refusal.empty() ? word : claim.refusal] {
    if (isOver()) return;
    go ? go() : Tip(refusal);
  });
}

}  // namespace TzGame
