/*
 * Shows the archery page and plays its shots. The shot button only sends a request; the flight
 * starts with the StartShotArrowAnimation event, when Shoot reads the score from the celebration's
 * data, picks a random height within the matching ring and moves the arrow there. Fill renews the
 * time left, the ring scores, the price and the score boxes when the archery data change, while
 * FillArrows renews only the arrow count.
 */
#include "GameLogic/festival/celebration/ShotArrowPage.h"

#include <array>

#include "Engine/Frame/Tween.h"
#include "Engine/Math/Random.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/names/PriceIcon.h"
#include "GameLogic/common/rewards/RewardsAfter.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/festival/celebration/CelebrationTime.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// The tween, the arrow's return and the rewards share this time, so that the rewards come as the
// flight ends.
constexpr float kFlightSeconds = 0.1f;
// The picture has its rings there: their outer radii, the outermost first, and their middle below its upper edge.
constexpr std::array kRingRadii = {192.f, 133.f, 90.f, 56.f, 26.f, 0.f};
constexpr float kTargetMiddle = 230;
// An arrow that sticks in the target is seen from behind.
constexpr float kStuckLength = 0.5f;

// Gives the index of the ring's outer radius; the next radius is its inner one. Score 7 gives 1,
// so 90 to 133 from the middle, and 10 gives 4, so 0 to 26. Any other score gives 0, the outermost
// ring from 133 to 192.
size_t RingOfScore(uint32_t score) { return score >= 7 && score <= 10 ? score - 6 : 0; }

}  // namespace

void ShotArrowPage::OnCreate() {
  // Read before a shot can move the arrow, since each flight starts here and ends by coming back.
  m_arrowAtRest = m_imgArrow.rect()->AnchoredPosition();
  m_btnShot.click([] { ImmortalCelebrationNetMgr::SendActArcheryReq(); });
  live([this] { Fill(); }, IImmortalCelebrationUI::OnImmortalCelebrationArcheryDataChanged);
  live([this] { FillArrows(); }, IActorLogicEvent::OnMainPlayerEquipChange);
  AddUIEvent(IImmortalCelebrationUI::StartShotArrowAnimation, [this] { Shoot(); });
}

void ShotArrowPage::Fill() {
  const net::CSNotifyXianJieActArcheryCfg& config = Celebration().ArcheryCfg();
  ShowTimeLeft(*this, m_itemTime.m_textTime, Celebration().ActEndTime(), kCelebrationTime);
  // The labels take the first five scores of the configuration in order, so its list needs at
  // least five entries.
  size_t ring = 0;
  for (const TextHandle& label : {m_textNum1, m_textNum2, m_textNum3, m_textNum4, m_textNum5}) {
    label.text(Format("{0}", config.CfgList[ring++].Score));
  }
  const std::string icon = PriceIconName(config.ArcheryType);
  m_imgCurrency.sprite(icon);
  m_imgArrowIcon.sprite(icon);
  m_textCurrencyNum.text(Format("x{0}", config.ArcheryCount));

  std::vector<RewardBox> boxes;
  for (const net::CSXianJieActScoreRewardCfgEntry& box : config.RewardCfgList) {
    boxes.push_back({.goal = box.ScoreCnt,
                     .awards = box.BootyAwardList,
                     .isTaken = !Celebration().IsScoreCanHaveDrawn(box.ScoreCnt),
                     .icon = box.BoxIcon,
                     .take = [score = box.ScoreCnt] { ImmortalCelebrationNetMgr::SendActArcheryAwardReq(score); }});
  }
  m_itemBoxes->Fill(Celebration().ArcheryData().Score, boxes);
}

void ShotArrowPage::FillArrows() {
  m_textArrowCount.text(Tr(TextDefine::ID_LABEL_IMMORTAL_CELEBRATION__ARROW_COUNT,
                           ActorHelper::GetItemNum(Celebration().ArcheryCfg().ArcheryType)));
}

// A score that is on no ring plays nothing.
void ShotArrowPage::Shoot() {
  if (!Celebration().IsOnTarget(Celebration().Score())) return;
  const size_t ring = RingOfScore(Celebration().Score());
  const float distance = Engine::Random::Range(kRingRadii[ring + 1], kRingRadii[ring]);
  const bool isAbove = Engine::Random::Range(0, 2) == 0;
  // The hit keeps the arrow's own x, so it flies straight up or down. A distance of 20 above the
  // middle gives y = -230 + 20 = -210.
  const Vector2 hit{m_arrowAtRest.x, -kTargetMiddle + (isAbove ? distance : -distance)};

  m_goFlight.show(true);
  // A share of 0 is the resting place and 1 the hit. The arrow has its stuck length from the first
  // step on.
  const auto fly = [this, hit](float share) {
    PutArrow(m_arrowAtRest + (hit - m_arrowAtRest) * share, /*isStuck=*/true);
  };
  Tweens::Value(Scope(), 0, 1, {.seconds = kFlightSeconds}, fly);
  const auto takeBack = [this] {
    m_goFlight.show(false);
    PutArrow(m_arrowAtRest, /*isStuck=*/false);
  };
  Scope().After(kFlightSeconds, takeBack);
  ShowRewardsAfter(*this, kFlightSeconds, Celebration().ArcheryAwardList());
}

void ShotArrowPage::PutArrow(Vector2 place, bool isStuck) {
  m_imgArrow.rect()->SetAnchoredPosition(place);
  m_imgArrow.rect()->SetLocalScale({1, isStuck ? kStuckLength : 1, 1});
}

}  // namespace TzGame
