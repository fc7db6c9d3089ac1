/*
 * Builds the celebration's window from a table of four tabs and fills two of its pages, tasks and
 * gifts. A tab names its page, the test for its red dot and the events that can change the answer.
 * Both pages turn the data manager's entries into generic Claim and Gift rows, whose buttons send
 * the requests. Nothing is changed locally on a click; the rows are built again when an event
 * reports new data.
 */
#include "GameLogic/festival/celebration/ImmortalCelebrationMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/festival/celebration/CelebrationTabs.h"
#include "GameLogic/festival/celebration/CelebrationTime.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameLogic/festival/celebration/SevenSignPage.h"
#include "GameLogic/festival/celebration/ShotArrowPage.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr auto kCelebration = ResDef::ActivityType::ACTIVITY_TYPE_XIANJIE_ACT;

enum class ImmortalCelebrationTab { Sign, Task, ShotArrow, Gift };

Claim ClaimOfTask(const net::CSXianJieActTaskCfgEntry& task) {
  // A task without a record shows progress 0 and cannot be claimed. The null test in isReached
  // also guards the read of HaveDrawn below, which is evaluated only when isReached is true.
  const net::CSXianJieActTaskDataEntry* record = Celebration().GetTaskEntry(task.Stage, task.TaskID);
  // With progress 3 of 5 the row gets an empty label; at 5 of 5 it gets the label for a reached
  // task, even after the award is taken.
  const int32_t progress = record != nullptr ? record->Progress : 0;
  const bool isReached = record != nullptr && std::cmp_greater_equal(progress, task.MaxProgress);
  return {.title = TitleWithProgress(task.TaskDesc, progress, task.MaxProgress),
          .awards = task.BootyAwardList,
          .state = ClaimStateOf(isReached, isReached && record->HaveDrawn == 1),
          .take = [id = task.TaskID,
                   stage = task.Stage] { ImmortalCelebrationNetMgr::SendImmortalCelebrationTaskReq(id, stage); },
          .label = isReached ? Tr(TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_CAN_AWARD) : std::string()};
}

// Its id is that of the goods.
Gift GiftOfCelebration(const net::CSXianJieActGiftCfgEntry& offer) {
  Gift gift = {.title = offer.GiftName,
               .awards = offer.BootyAwardList,
               .bought = static_cast<int>(Celebration().BoughtGiftCount(offer.GiftID)),
               .limit = static_cast<int>(offer.LimitCnt),
               .limitText = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION__LIMIT_COUNT,
               .money = Tr(TextDefine::ID_LABEL_SHOP_MONEY, offer.SalePrice)};
  // The icon comes from the shop's goods, which may not be known yet. The gift then goes without
  // one until OnShopDataChange builds the rows again.
  if (const auto* goods = ShopDataMgr::Instance().GetGoodInfo(offer.GiftID)) gift.icon = goods->Icon;
  // A free gift is asked for through the celebration's own request, a paid one through the shop's
  // charge check. Both closures copy the id, because they are kept in the row and must not depend
  // on `offer`.
  if (IsFreeGift(offer)) {
    gift.buy = [id = offer.GiftID] { ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(id); };
  } else {
    gift.buy = [id = offer.GiftID] { ShopNetMsgMgr::Instance().ChargeCheckReq(id); };
  }
  return gift;
}

// A red dot can only be as fresh as its events, so each tab must list whatever its test reads.
// Archery therefore has a second event beside its own push: its test also counts an item that the
// role holds.
const ActivityTab kCelebrationTabs[] = {
    {.id = ImmortalCelebrationTab::Sign,
     .activity = kCelebration,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_LOGIN,
     .icon = "fn_sign",
     .bindPage = ActivityTab::Page<SevenSignPage>,
     .isRed = [] { return Celebration().CheckSevenSignRedPoint(); },
     .events = {IImmortalCelebrationUI::OnImmortalCelebrationSignDataChanged}},
    {.id = ImmortalCelebrationTab::Task,
     .activity = kCelebration,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_IMPROVE_POWER,
     .icon = "fn_quest",
     .bindPage = ActivityTab::Page<TaskLiftPage>,
     .isRed = [] { return Celebration().CheckTaskRedPoint(); },
     .events = {IImmortalCelebrationUI::OnImmortalCelebrationTaskDataChanged}},
    {.id = ImmortalCelebrationTab::ShotArrow,
     .activity = kCelebration,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_SHOT_ARROW,
     .icon = "fn_target",
     .bindPage = ActivityTab::Page<ShotArrowPage>,
     .isRed = [] { return Celebration().CheckShotArrowRedPoint(); },
     .events = {IImmortalCelebrationUI::OnImmortalCelebrationArcheryDataChanged,
                IActorLogicEvent::OnMainPlayerEquipChange}},
    {.id = ImmortalCelebrationTab::Gift,
     .activity = kCelebration,
     .staysInGrace = true,
     .name = TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_WELFARE_GIFT,
     .icon = "it_gift",
     .bindPage = ActivityTab::Page<WelfareGiftPage>,
     .isRed = [] { return Celebration().CheckGiftRedPoint(); },
     .events = {IImmortalCelebrationUI::OnImmortalCelebrationGiftDataChanged}},
};

}  // namespace

// The span points at a table with static lifetime, so callers may keep it.
std::span<const ActivityTab> CelebrationTabs() { return kCelebrationTabs; }

void ImmortalCelebrationMainUI::OnCreate() {
  ShowCurrencies();
  ShowHelp(TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_SHOT_ARROW_RULE);
  ShowActivities(CelebrationTabs());
}

void TaskLiftPage::OnCreate() {
  live(
      [this] {
        m_itemBanner->CountDownTo(Celebration().ActEndTime(), kCelebrationTime);
        std::vector<Claim> claims;
        for (const auto& task : Celebration().DisplayTaskCfgList()) claims.push_back(ClaimOfTask(task));
        // The data manager has already sorted the tasks by what can be claimed and then by id;
        // AsGiven keeps that order.
        m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
      },
      IImmortalCelebrationUI::OnImmortalCelebrationTaskDataChanged);
}

void WelfareGiftPage::OnCreate() {
  // Asks for the shop's data as the page opens, since the icons depend on it; the page listens for
  // its change below.
  ShopDataMgr::Instance().UpdateDataFromSrv();
  live(
      [this] {
        m_itemBanner->CountDownTo(Celebration().ActEndTime(), kCelebrationTime);
        std::vector<TzGame::Gift> gifts;
        for (const auto& offer : Celebration().GiftCfg().CfgList) gifts.push_back(GiftOfCelebration(offer));
        m_itemList->Fill(std::move(gifts), RowOrder::AsGiven);
      },
      IImmortalCelebrationUI::OnImmortalCelebrationGiftDataChanged, IShopLogicEvent::OnShopDataChange);
}

}  // namespace TzGame
