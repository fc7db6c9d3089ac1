// The seven days: each opens its tasks, which deeds fulfil, and its gifts; so many tasks done bring a reward of their
// own.
#include "GameProto/net/CarnivalMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/shop/SinglePrices.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Runs an activity whose tabs open by day and hold tasks and gifts, with boxes for the number of
// tasks completed. Deeds pass through NoteForSevenDays into the round's TaskList, and the count of
// completed tasks becomes the progress of its Thresholds. Claims and purchases then change the
// TaskList, Thresholds or Purchases, and SevenDayProgress reports all three to the client.
// Unclaimed rewards of tasks and boxes are sent on when the round is over.
struct SevenDayGift {
  std::string text;
  Offer offer;
  STORED(SevenDayGift, text, offer)
};

// The day is the first on which the tab can be used, and several tabs may share one. The place in
// the file is what the client knows a tab by, so moving a tab changes the meaning of its TaskID.
struct SevenDayTab {
  int day = 1;
  std::string title;
  std::vector<Task> tasks;
  std::vector<SevenDayGift> gifts;
  STORED(SevenDayTab, day, title, tasks, gifts)
};

// The taskCount is both the number of tasks needed and the key by which a claim finds the box, so
// no two boxes should share it.
struct SevenDayBox {
  int taskCount = 0;
  RewardList rewards;
  STORED(SevenDayBox, taskCount, rewards)
};

struct SevenDayFile {
  std::vector<std::string> icons;
  std::vector<SevenDayBox> boxes;
  std::vector<SevenDayTab> tabs;
  STORED(SevenDayFile, icons, boxes, tabs)
};

const DataFile<SevenDayFile> kSevenDays("welfare/sevenDays");

constexpr auto kCarnival = ResDef::ActivityType::ACTIVITY_TYPE_CARNIVAL;
constexpr const char* kSevenDaysName = "七日狂欢";

// Counts tasks with a completeTime, whether claimed or not, across all tabs: three in one tab and
// two in another make 5.
int64_t CompletedSevenDayTasks(const Player& player) {
  const TaskList& list = ThisRound<TaskList>(player, kCarnival);
  int64_t count = 0;
  for (const SevenDayTab& tab : kSevenDays->tabs) {
    count += std::ranges::count_if(tab.tasks,
                                   [&](const Task& task) { return list.ProgressOf(player, task).completeTime != 0; });
  }
  return count;
}

// On the day that is left for claiming only what counts a whole life still does, and not for a role that came after the
// end.
void NoteForSevenDays(Player& player, const Deed& deed) {
  const Round round = RoundOf(player, kCarnival);
  // The role must have been created before the end itself, so one created exactly at endTime is
  // already too late.
  const bool countsInGrace = round.isOpenOrInGrace && player.Base().CreateTime < round.endTime;
  if (!round.isOpen && !countsInGrace) return;
  TaskList& list = ThisRound<TaskList>(player, kCarnival);
  // Tasks of tabs that are still closed take note as well, so a task of day 3 may be complete on
  // day 1, though it can be claimed only from day 3. In the grace time an empty deed goes in, so
  // the deed at hand does not count as such.
  for (const SevenDayTab& tab : kSevenDays->tabs) list.Note(player, tab.tasks, round.isOpen ? deed : Deed());
  // Must follow the notes, or the boxes would lag behind by the tasks that this deed completed.
  // SendSevenDayBoxes relies on the value stored here.
  ThisRound<Thresholds>(player, kCarnival).progress = CompletedSevenDayTasks(player);
}

// A tab's TaskID is its place, from 1.
const SevenDayTab& OpenTab(const Player& player, uint32_t taskId) {
  // The grace time is admitted too, for claims and for gifts alike, since both come through here.
  const Round round = RequireOpenOrInGrace(player, kCarnival);
  // Must stand before the index below: a TaskID of 0 would wrap around when 1 is taken from it.
  Require(taskId >= 1 && taskId <= kSevenDays->tabs.size(), "没有这项任务");
  const SevenDayTab& tab = kSevenDays->tabs[taskId - 1];
  // A tab of day 3 is refused on day 2 and stays usable from day 3 on.
  Require(round.day >= tab.day, "时日未到，少侠改日再来");
  return tab;
}

net::CSNotifyCarnivalIconCfg SevenDayIcons(const Player&) {
  net::CSNotifyCarnivalIconCfg message;
  for (const std::string& icon : kSevenDays->icons) {
    // The size is read before the entry is added, so the first icon gets 1.
    message.CfgList.push_back({static_cast<int32_t>(message.CfgList.size()) + 1, icon});
  }
  return message;
}

net::CSNotifyCarnivalTaskCntAwardCfg SevenDayBoxes(const Player&) {
  net::CSNotifyCarnivalTaskCntAwardCfg message;
  for (const SevenDayBox& box : kSevenDays->boxes) message.CfgList.push_back({box.taskCount, box.rewards});
  return message;
}

net::CSNotifyCarnivalTaskCfg SevenDayTabs(const Player&) {
  net::CSNotifyCarnivalTaskCfg message;
  for (const SevenDayTab& tab : kSevenDays->tabs) {
    // This number must agree with OpenTab, which takes 1 off it to find the tab, and with the
    // counting in SevenDayTasks and SevenDayProgress.
    message.CfgList.push_back({static_cast<int32_t>(message.CfgList.size()) + 1, tab.title, tab.day});
  }
  return message;
}

// A gift travels in the same kind of entry as a task, with its offer's id as both TaskSubID and
// GiftID. SevenDayProgress uses the same ids.
net::CSCarnivalSubTaskCfgEntry GiftConfig(const SevenDayGift& gift) {
  const auto id = static_cast<uint32_t>(gift.offer.id);
  net::CSCarnivalSubTaskCfgEntry config = {.TaskSubID = id,
                                           .TaskDesc = gift.text,
                                           .GiftBootyList = gift.offer.rewards,
                                           .LimitCnt = gift.offer.limit,
                                           .GiftID = id};
  config.MoneyType = ResDef::CurrencyType::CURRENCY_DIAMOND;  // also of a price of 0
  // The entry has room for one currency, so a price should name no more than one. With a price of
  // 0 the loop may find nothing, and the prices keep their defaults.
  for (const auto& [currency, amount] : Rewards::AsPrice(gift.offer.price).money) {
    config.MoneyType = currency;
    config.SalePrice = static_cast<int32_t>(amount);
    // Worked out from the rewards, in the currency of the sale price, so the two can be compared.
    config.OriPrice = static_cast<int32_t>(SinglePrices::OfShops().Of(gift.offer.rewards, currency));
  }
  return config;
}

net::CSNotifyCarnivalSubTaskCfg SevenDayTasks(const Player&) {
  net::CSNotifyCarnivalSubTaskCfg message;
  uint32_t taskId = 0;
  // Holds taskId by reference, so each entry gets the number of the tab that the loop has reached.
  const auto add = [&](net::CSCarnivalSubTaskCfgEntry config) {
    config.TaskID = taskId;
    message.CfgList.push_back(config);
  };
  for (const SevenDayTab& tab : kSevenDays->tabs) {
    // Raised before the entries are added, so the first tab is 1.
    ++taskId;
    for (const Task& task : tab.tasks) {
      add({.TaskSubID = static_cast<uint32_t>(task.id),
           .TaskDesc = task.text,
           .MaxProgress = static_cast<uint32_t>(task.goal),
           .TaskBootyList = task.rewards});
    }
    for (const SevenDayGift& gift : tab.gifts) add(GiftConfig(gift));
  }
  return message;
}

net::CSNotifyCarnivalTaskData SevenDayProgress(const Player& player) {
  const Round round = RoundOf(player, kCarnival);
  const TaskList& tasks = ThisRound<TaskList>(player, kCarnival);
  const Purchases& purchases = ThisRound<Purchases>(player, kCarnival);
  const Thresholds& boxes = ThisRound<Thresholds>(player, kCarnival);

  // While the round is open, ActEndTime is its end; after that it is the end of the grace time.
  net::CSNotifyCarnivalTaskData message = {.FullList = 1,
                                           .TaskProgressCnt = static_cast<int32_t>(CompletedSevenDayTasks(player)),
                                           .ActDayIdx = static_cast<uint32_t>(round.day),
                                           .ActOpenTime = round.openTime,
                                           .ActEndTime = round.isOpen ? round.endTime : round.graceEndTime};
  uint32_t taskId = 0;
  // Walks the tabs in the same order and with the same numbers as SevenDayTasks, so that each line
  // of progress meets its configuration.
  for (const SevenDayTab& tab : kSevenDays->tabs) {
    ++taskId;
    for (const Task& task : tab.tasks) {
      const TaskProgress progress = tasks.ProgressOf(player, task);
      message.TaskList.push_back({.TaskID = taskId,
                                  .TaskSubID = static_cast<uint32_t>(task.id),
                                  .Progress = static_cast<int32_t>(progress.count),
                                  .ProgressMax = static_cast<int32_t>(task.goal),
                                  .CompleteTime = progress.completeTime,
                                  .HaveDrawn = progress.isClaimed});
    }
    for (const SevenDayGift& gift : tab.gifts) {
      // A gift counts as drawn only when its limit is reached: with a limit of 2, one purchase
      // leaves it false and the second makes it true. GiftRecord carries the number itself, also
      // when it is 0.
      const int bought = purchases.CountOf(player, gift.offer.id).total;
      const auto giftId = static_cast<uint32_t>(gift.offer.id);
      message.TaskList.push_back(
          {.TaskID = taskId, .TaskSubID = giftId, .GiftID = giftId, .HaveDrawn = bought >= gift.offer.limit});
      message.GiftRecord.push_back({giftId, static_cast<uint32_t>(bought)});
    }
  }
  for (const auto& [taskCount, time] : boxes.claimTimes) {
    message.AwardRecord.push_back({static_cast<uint32_t>(taskCount), time, 1});
  }
  return message;
}

net::CSDrawnCarnivalTaskAwardRes ClaimSevenDayTask(Player& player, const net::CSDrawnCarnivalTaskAwardReq& request) {
  const SevenDayTab& tab = OpenTab(player, request.TaskID);
  // Looked up in the opened tab alone, so the day that OpenTab checked is the day of this very
  // task.
  const Task& task = Require(FindIn(tab.tasks, &Task::id, request.TaskSubID), "没有这项任务");
  return {.BootyAwardList = ThisRound<TaskList>(player, kCarnival).Claim(player, task)};
}

net::CSDrawnCarnivalTaskCntAwardRes ClaimSevenDayBox(Player& player,
                                                     const net::CSDrawnCarnivalTaskCntAwardReq& request) {
  RequireOpenOrInGrace(player, kCarnival);
  const SevenDayBox& box = Require(FindIn(kSevenDays->boxes, &SevenDayBox::taskCount, request.TaskCnt), "没有这份奖励");
  Thresholds& boxes = ThisRound<Thresholds>(player, kCarnival);
  // Counted afresh, since the stored progress is only as new as the last deed noted.
  boxes.progress = CompletedSevenDayTasks(player);
  // The claim comes before the grant, so that the rewards follow only a claim that went through.
  boxes.Claim(player, box.taskCount);
  return {.BootyList = player.Grant(box.rewards)};
}

// Also of levels, which a role that came after the end may reach.
bool HasSevenDayRewards(const Player& player) {
  if (player.Base().CreateTime >= RoundOf(player, kCarnival).endTime) return false;
  const TaskList& tasks = ThisRound<TaskList>(player, kCarnival);
  const auto hasReady = [&](const SevenDayTab& tab) {
    return std::ranges::any_of(tab.tasks,
                               [&](const Task& task) { return tasks.StateOf(player, task) == ClaimState::Ready; });
  };
  // A copy, because the player is const here: the fresh count serves this question and is not
  // stored.
  Thresholds boxes = ThisRound<Thresholds>(player, kCarnival);
  boxes.progress = CompletedSevenDayTasks(player);
  return std::ranges::any_of(kSevenDays->tabs, hasReady) ||
         !boxes.Unclaimed(kSevenDays->boxes, &SevenDayBox::taskCount, &SevenDayBox::rewards).AwardItem.empty();
}

// Works on the list handed over, not on ThisRound, which no longer need be the round that ended.
// The rewards of all tabs go out in one call.
void SendSevenDayTasks(Player& player, const TaskList& tasks) {
  RewardList rewards;
  for (const SevenDayTab& tab : kSevenDays->tabs) Rewards::Add(rewards, tasks.Unclaimed(tab.tasks));
  SendLeftovers(player, kSevenDaysName, rewards);
}

// Takes the progress as last stored, since the tasks are not at hand here to be counted again.
void SendSevenDayBoxes(Player& player, const Thresholds& boxes) {
  SendLeftovers(player, kSevenDaysName,
                boxes.Unclaimed(kSevenDays->boxes, &SevenDayBox::taskCount, &SevenDayBox::rewards));
}

net::CSBuyCarnivalGiftRes BuySevenDayGift(Player& player, const net::CSBuyCarnivalGiftReq& request) {
  for (const SevenDayGift& gift : OpenTab(player, request.TaskID).gifts) {
    // Only the gifts of the opened tab are searched. Limit and price are left to Buy, which gets
    // the whole offer.
    if (gift.offer.id != request.GiftID) continue;
    return {.BootyList = ThisRound<Purchases>(player, kCarnival).Buy(player, gift.offer)};
  }
  // Nothing is returned after this, so Refuse must not come back.
  Refuse("没有这份赠礼");
}

}  // namespace

void RegisterSevenDayService(Server& server) {
  Sync<net::CSNotifyCarnivalIconCfg>(server, SevenDayIcons);
  Sync<net::CSNotifyCarnivalTaskCntAwardCfg>(server, SevenDayBoxes);
  Sync<net::CSNotifyCarnivalTaskCfg>(server, SevenDayTabs);
  Sync<net::CSNotifyCarnivalSubTaskCfg>(server, SevenDayTasks);
  // The client works out its red point from this one alone, with what it has by then.
  Sync<net::CSNotifyCarnivalTaskData>(server, SevenDayProgress);

  Serve<net::CSDrawnCarnivalTaskAwardReq>(server, ClaimSevenDayTask);
  Serve<net::CSDrawnCarnivalTaskCntAwardReq>(server, ClaimSevenDayBox);
  Serve<net::CSBuyCarnivalGiftReq>(server, BuySevenDayGift);

  OnDeed(server, NoteForSevenDays);
  OnGrace(server, kCarnival, HasSevenDayRewards);
  // Tasks and boxes are stored as separate states, so each has a handler of its own for the end of
  // the round.
  OnRoundOver<TaskList>(server, kCarnival, SendSevenDayTasks);
  OnRoundOver<Thresholds>(server, kCarnival, SendSevenDayBoxes);
  OnVeteran(server, [](Player& player) {
    for (const int64_t chapterId : {1, 2}) player.CountDeed({Deed::kWonChapter, 1, chapterId});
    // Goes through the usual handler, so the progress of the boxes is brought up to date as well.
    NoteForSevenDays(player, {Deed::kWonStage, 45});
    const Task& firstTask = kSevenDays->tabs.front().tasks.front();
    // Set directly, so the task shows as claimed though nothing was granted. The first tab needs
    // at least one task for this.
    ThisRound<TaskList>(player, kCarnival).byId[firstTask.id].isClaimed = true;
  });
}

}  // namespace StandIn
