/*
 * Draws the role's wish, its buttons and its hints from SpringWishData, and redraws all of them on
 * each change of the spring data or of the running activities. Both wish buttons lead to the
 * chooser, while claiming asks the server directly. The page keeps no copy of the wish state; the
 * tags are rebuilt from it at every fill.
 */
#include "GameLogic/festival/spring/SpringWishPage.h"

#include "GameLogic/app/ServerDays.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringActivityNetMgr.h"
#include "GameLogic/festival/spring/SpringLook.h"
#include "GameLogic/festival/spring/SpringWishBuyBoxUI.h"
#include "GameLogic/festival/spring/SpringWishChooseUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr auto kWish = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_WISH;

const SpringWishData& Wishes() { return SpringActivityDataMgr::Instance().Wishes(); }

// On the last day nothing more is wished for.
bool EndsToday() { return TimeUtil::EndsToday(static_cast<uint32_t>(Wishes().GetWishData().EndTime)); }
// Greys the wish buttons and hides the recharge hints. OpenChooser tests the same two conditions
// one by one, so that it can give a different reason for each.
bool CanWish() { return ActivityDataMgr::Instance().IsActivtyOpen(kWish) && !EndsToday(); }

void OpenChooser() {
  if (!CheckActivityOpen(kWish, TextDefine::ID_LABEL_SPRING_ACTIVITY_OVER)) return;
  if (EndsToday()) return Tip(TextDefine::ID_LABEL_SPRING_ACTIVITY_TIME_OUT);
  UISys::Mgr().ShowWindow<SpringWishChooseUI>();
}

}  // namespace

void WishTag::Fill(const net::CSBootyAwardItem& award, bool isDoubled) {
  auto& cell = m_itemReward.as<RewardCell>();
  cell.Fill(award);
  cell.ActiveName(true);
  // Set after Fill, so that the doubled number is the one that stays: an award of 5 reads as 10.
  // Only the text changes, not the award.
  if (isDoubled) cell.ShowNum(AwardCountText(award.AwardItemCnt * 2));
}

void SpringWishPage::OnCreate() {
  m_itemBanner->CountDown(kWish, SpringLook::Current().timeTexts);
  m_btnWish.click(OpenChooser);
  m_btnWish2.click(OpenChooser);
  m_btnGet.click([] { AskForAwards(net::CSReceiveWishAwardReq{}); });
  m_btnBox.click([] { UISys::Mgr().ShowWindow<SpringWishBuyBoxUI>(); });
  // The running activities matter too, because CanWish depends on whether the wish activity is
  // open. The listener is in place before the requests below go out, so the data they bring
  // redraws the page.
  live([this] { Fill(); }, ISpringActivityUI::SpringActivityDataChange, ICommUI::OnRunningActivitiesChg);
  SpringActivityNetMgr::SpringWisCumuGiftCfgReq();
  Tell(net::CSXinChunWishAwardCfgReq{});
}

void SpringWishPage::Fill() {
  FillWish();
  FillTips();
  // Without a gift on offer the text is left as it was.
  if (const net::CSCumuGiftEntryCfg* gift = Wishes().GiftOnOffer()) {
    m_textBoxTips.text(
        Tr(TextDefine::ID_LABEL_SPRING_ACTIVITY_LEJIDENGLU, gift->Day, Wishes().GetWishData().LoginDay, gift->Day));
  }
}

void SpringWishPage::FillWish() {
  const net::CSXinChunWishAwardData& data = Wishes().GetWishData();
  std::vector<net::CSBootyAwardItem> awards;
  if (const net::CSXinChunWishAwardDataEntry* wish = Wishes().ShownWish()) {
    for (const auto& option : wish->OptData) {
      // Each option is shown by its first item alone. Options without items are skipped, since
      // there would be no element 0 to read.
      if (!option.BootyAwardList.AwardItem.empty()) awards.push_back(option.BootyAwardList.AwardItem[0]);
    }
  }
  m_rewardItemList.fill(*this, m_hlayItem, awards, [&data](WishTag& tag, const net::CSBootyAwardItem& award) {
    tag.Fill(award, data.IsCharge != 0);
  });

  // A wish that yields no awards to show counts as none, whatever its stage says. This covers a
  // LastWishDay that has no entry in the list.
  const bool hasNoWish = data.IsReveive == net::SpringWishStage::NoWish || awards.empty();
  const bool isReady = Wishes().CheckNeedReceive();
  m_btnWish2.show(hasNoWish);
  m_btnWish2.grey(!CanWish());
  m_hlayItem.show(!hasNoWish);
  // The claim button and the wish button share one flag, so exactly one of them is shown. A reward
  // that is ready thus takes the place of the way to a new wish.
  m_btnGet.show(isReady);
  m_goTipYestodayText.show(isReady);
  m_btnWish.show(!isReady);
  m_btnWish.grey(!CanWish());
  m_goTipTodayText.show(!isReady && !hasNoWish);
}

void SpringWishPage::FillTips() {
  const bool hasRecharged = Wishes().GetWishData().IsCharge != 0;
  // While a wish can be made, exactly one of the two hints shows; otherwise both are hidden.
  m_goTipsAlreRecharge.show(CanWish() && hasRecharged);
  m_goTipsRecharge.show(CanWish() && !hasRecharged);
}

}  // namespace TzGame
