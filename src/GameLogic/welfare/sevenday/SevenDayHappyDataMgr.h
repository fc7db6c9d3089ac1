// The seven days: the server's tasks, gifts and rewards, and how far the role has come with them.
// Pointers into it last until the next push.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSCarnivalSubTaskCfgEntry.h"
#include "GameProto/net/CSCarnivalTaskCfgEntry.h"
#include "GameProto/net/CSCarnivalTaskDataEntry.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyCarnivalIconCfg;
struct CSNotifyCarnivalSubTaskCfg;
struct CSNotifyCarnivalTaskCfg;
struct CSNotifyCarnivalTaskCntAwardCfg;
struct CSNotifyCarnivalTaskData;
}  // namespace net

namespace TzGame {

class SevenDayHappyDataMgr : public BaseLogicSys<SevenDayHappyDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void UpdateTaskData(const net::CSNotifyCarnivalTaskData& data);
  void UpdateSubTaskCfg(const net::CSNotifyCarnivalSubTaskCfg& config);
  void UpdateTaskCfg(const net::CSNotifyCarnivalTaskCfg& config);
  void UpdateTaskAwardCfg(const net::CSNotifyCarnivalTaskCntAwardCfg& config);
  // Days that it leaves out keep their icons.
  void UpdateIconCfg(const net::CSNotifyCarnivalIconCfg& config);

  bool CheckActivityIsOpen() const;
  int64_t EndTime() const { return m_state.endTime; }
  // From 1. The days up to it are open.
  uint32_t CurDay() const { return m_state.curDay; }
  int TaskCompleteCnt() const { return m_state.taskCompleteCnt; }

  // A task is a tab of its day and holds sub-tasks, each a deed to be rewarded or a gift to be bought.
  std::vector<uint32_t> GetTaskIDListByDay(int day) const;
  const net::CSCarnivalTaskCfgEntry* GetTaskCfg(uint32_t taskId) const;
  // Rewarded ones last, and before them those that are complete.
  std::vector<const net::CSCarnivalSubTaskCfgEntry*> GetSubTasks(uint32_t taskId) const;
  // Null until the server has told of it.
  const net::CSCarnivalTaskDataEntry* GetTaskDataEntry(uint32_t taskId, uint32_t subTaskId) const;
  static bool IsGift(const net::CSCarnivalSubTaskCfgEntry& subTask) { return !subTask.GiftBootyList.AwardItem.empty(); }
  bool HasDayCome(uint32_t taskId) const;
  int GetGiftBuyNum(uint32_t giftId) const;

  // The rewards for numbers of completed tasks, in the server's order.
  const OrderedMap<int32_t, net::CSBootyAwardList>& GetTaskCntAwardDic() const { return m_state.tiers; }
  bool TaskCntAwardIsTaked(int32_t taskCount) const;
  std::string GetDayAwardIcon(int day) const;

  // Something can be had for nothing. ShowRed is as of the last push of progress.
  bool ShowRed() const { return m_state.showsRed; }
  bool CheckDayTaskRed(int day) const;
  bool CheckTaskHasRed(uint32_t taskId) const;

 private:
  // A task's id and its sub-task's.
  using SubTaskKey = std::pair<uint32_t, uint32_t>;

  struct State {
    std::map<uint32_t, net::CSCarnivalTaskCfgEntry> tasks;
    std::map<SubTaskKey, net::CSCarnivalSubTaskCfgEntry> subTasks;
    OrderedMap<int32_t, net::CSBootyAwardList> tiers;
    std::map<int32_t, std::string> icons;

    std::map<SubTaskKey, net::CSCarnivalTaskDataEntry> progress;
    std::map<uint32_t, uint32_t> giftBuyCounts;
    std::map<int32_t, bool> drawnTiers;
    int32_t taskCompleteCnt = 0;
    uint32_t curDay = 0;
    uint32_t startTime = 0;
    uint32_t endTime = 0;
    bool showsRed = false;
  };

  bool CheckSubTaskHasRed(const net::CSCarnivalSubTaskCfgEntry& subTask) const;

  State m_state;
};

}  // namespace TzGame
