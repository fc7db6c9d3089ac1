/*
 * Draws the seven days from SevenDayHappyDataMgr: the day items, the boxes for completed tasks,
 * the tabs of the chosen day and the rows of the chosen task. A change event fills everything
 * again, while the chosen day and task stay in the window. Choosing a day redraws the days and
 * goes on to ChooseTask, which redraws only the tabs and rows. The claim and buy buttons send
 * requests and do not touch the data themselves.
 */
#include "GameLogic/welfare/sevenday/SevenDayHappyUI.h"

#include <algorithm>
#include <array>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"
#include "GameProto/net/CarnivalMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

using SubTask = net::CSCarnivalSubTaskCfgEntry;

// The day items come from this list and not from the config, so all seven show even before any
// task is known.
constexpr std::array kAllDays = {1, 2, 3, 4, 5, 6, 7};

const SevenDayHappyDataMgr& Days() { return SevenDayHappyDataMgr::Instance(); }

std::string_view RoseAt(size_t index) {
  constexpr std::string_view kRoses[] = {"icon_rose", "icon_rose1", "icon_rose2", "icon_rose3"};
  // Boxes beyond the fourth share the last icon: index 5 is cut to 3 and gives icon_rose3.
  return kRoses[std::min(index, std::size(kRoses) - 1)];
}

Claim ClaimOf(const SubTask& task) {
  const net::CSCarnivalTaskDataEntry* entry = Days().GetTaskDataEntry(task.TaskID, task.TaskSubID);
  const bool isComplete = entry != nullptr && entry->CompleteTime != 0;
  const bool isDrawn = entry != nullptr && entry->HaveDrawn != 0;
  Claim claim = {.title = task.TaskDesc,
                 .awards = task.TaskBootyList,
                 .state = ClaimStateOf(isComplete, isDrawn),
                 .progress = entry != nullptr ? entry->Progress : 0,
                 .goal = task.MaxProgress};
  // A task can be complete before its day has come. It is then shown as open with a label to wait,
  // in step with CheckSubTaskHasRed, which gives no dot before the day.
  if (claim.state == ClaimState::Ready && !Days().HasDayCome(task.TaskID)) {
    claim.state = ClaimState::Open;
    claim.label = Tr(TextDefine::ID_LABEL_SEVEN_DAY_WAIT_AWARD);
  }
  // The request is built now and kept by value, because the config entry behind the task may be
  // replaced before the click.
  claim.take = [request = net::CSDrawnCarnivalTaskAwardReq{task.TaskID, task.TaskSubID}] { AskForAwards(request); };
  return claim;
}

Gift GiftOf(const SubTask& gift) {
  const net::CSBuyCarnivalGiftReq request = {static_cast<int32_t>(gift.GiftID), gift.TaskID, gift.TaskSubID};
  // The old price appears only if it is really higher: 100 against 60 shows it, 60 against 60 does
  // not.
  const bool wasDearer = gift.OriPrice > gift.SalePrice;
  // A negative sale price is raised to 0 before the cast to unsigned, where -1 would become
  // 4294967295. A gift whose day has not come is listed but locked.
  return {.title = gift.TaskDesc,
          .awards = gift.GiftBootyList,
          .bought = Days().GetGiftBuyNum(gift.GiftID),
          .limit = gift.LimitCnt,
          .count = LimitCount::Bought,
          .cost = Cost::Money(gift.MoneyType, static_cast<uint32_t>(std::max(gift.SalePrice, 0))),
          .checksCost = false,
          .oldPrice = wasDearer ? Tr(TextDefine::ID_LABEL_SEVEN_DAY_GIFT_ITEM_OLD_TEXT, gift.OriPrice) : "",
          .isLocked = !Days().HasDayCome(gift.TaskID),
          .buy = [request] { AskForAwards(request); }};
}

}  // namespace

void SevenDayHappyUIDayItem::Fill(int day, bool isSelected) {
  // On day 3 the items 1 to 3 are open, and 4 to 7 are grey and locked. The comparison is made
  // with cmp_less_equal because one side is signed and the other is not.
  const bool hasCome = std::cmp_less_equal(day, Days().CurDay());
  m_goSelect.show(isSelected);
  m_imgIcon.sprite(Days().GetDayAwardIcon(day));
  m_imgIcon.grey(!hasCome);
  m_goLock.show(!hasCome);
  m_textName.text(Tr(TextDefine::ID_LABEL_SEVEN_DAY_UI_DAY_ITEM_DAY_TEXT, day));
  // A locked day shows no dot, since the check below it turns down every sub-task whose day has
  // not come.
  m_goRed.show(Days().CheckDayTaskRed(day));
}

void SevenDayHappyUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_SEVEN_DAY_HELP_CONTENT);
  ShowCurrencies();
  using Events = IWelfareUI;
  live([this] { Fill(); }, Events::OnSevenDayDataChange, Events::OnSevenDayTaskCfgChange,
       Events::OnSevenDaySubTaskCfgChange, Events::OnSevenDayTaskCntAwardCfgChange, Events::OnSevenDayIconCfgChange);
}

void SevenDayHappyUI::Fill() {
  m_itemBanner->CountDownTo(Days().EndTime(), {.running = TextDefine::ID_LABEL_SEVEN_DAY_LEFT_TIME_TEXT,
                                               .onOver = {this, [this] { Close(); }}});
  FillDays();
  FillBoxes();
  FillTasks();
}

void SevenDayHappyUI::FillDays() {
  m_days.fill(*this, m_tfDays, kAllDays, [this](SevenDayHappyUIDayItem& item, int day) {
    item.Fill(day, day == m_curSelectDay);
    item.click([this, day] { ChooseDay(day); });
  });
}

void SevenDayHappyUI::FillBoxes() {
  std::vector<RewardBox> boxes;
  for (const auto& [taskCount, awards] : Days().GetTaskCntAwardDic()) {
    // The size is read before the new box is added, so it is that box's own index: the first gets
    // icon_rose, the second icon_rose1.
    boxes.push_back(
        {.goal = taskCount,
         .awards = awards,
         .isTaken = Days().TaskCntAwardIsTaked(taskCount),
         .icon = std::string(RoseAt(boxes.size())),
         .take = [taskCount = taskCount] { AskForAwards(net::CSDrawnCarnivalTaskCntAwardReq{taskCount}); }});
  }
  m_itemBoxes->Fill(Days().TaskCompleteCnt(), boxes, {.asksWhenTaken = true});
}

// A day without tasks has neither tabs nor rows.
void SevenDayHappyUI::FillTasks() {
  const std::vector<uint32_t> taskIds = Days().GetTaskIDListByDay(m_curSelectDay);
  // The chosen task is kept while it belongs to the day, so a redraw does not move the player to
  // another tab. With tabs 11 and 12 a choice of 12 stays, and 0 becomes 11.
  if (std::ranges::count(taskIds, m_curSelectTaskID) == 0) m_curSelectTaskID = taskIds.empty() ? 0 : taskIds.front();
  m_tasks.fill(*this, m_tfTabs, taskIds, [this](SheetTab& tab, uint32_t taskId) {
    // The config can be read without a null check, because the ids were just taken from the same
    // map.
    tab.UpdateTabName(Days().GetTaskCfg(taskId)->TaskTitle, CaptionWidth::AsAuthored);
    tab.SetState(taskId == m_curSelectTaskID);
    tab.SetRedNote(Days().CheckTaskHasRed(taskId));
    tab.click([this, taskId] { ChooseTask(taskId); });
  });

  auto subTasks = Days().GetSubTasks(m_curSelectTaskID);
  const bool sells =
      std::ranges::any_of(subTasks, [](const SubTask* task) { return SevenDayHappyDataMgr::IsGift(*task); });
  // GetSubTasks sorts anew at each call, so a change of state can move a row. A task with at least
  // one gift passes its list through m_places by sub-task id, until ChooseTask makes it forget.
  if (sells) m_places.Keep(subTasks, &SubTask::TaskSubID);
  // Gifts and claims share one list, so that their common order survives.
  std::vector<std::variant<Gift, Claim>> rows;
  for (const SubTask* subTask : subTasks) {
    if (SevenDayHappyDataMgr::IsGift(*subTask)) {
      rows.emplace_back(GiftOf(*subTask));
    } else {
      rows.emplace_back(ClaimOf(*subTask));
    }
  }
  m_itemList->FillMixed(rows);
}

void SevenDayHappyUI::ChooseDay(int day) {
  // A day still to come gives only a tip, and the selection stays where it was.
  if (std::cmp_greater(day, Days().CurDay())) return Tip(TextDefine::ID_LABEL_SEVEN_DAY_NOT_REACH);
  m_curSelectDay = day;
  FillDays();
  // 0 stands for no task, so FillTasks falls back on the first tab of the new day.
  ChooseTask(0);
}

void SevenDayHappyUI::ChooseTask(uint32_t taskId) {
  m_curSelectTaskID = taskId;
  // The places belong to the task shown before, so they have to go before FillTasks arranges the
  // rows of this one.
  m_places.Forget();
  FillTasks();
  // Only a choice of the player sends the list to its start. A redraw after an event goes through
  // Fill and does not come here.
  m_itemList->ToStart();
}

}  // namespace TzGame
