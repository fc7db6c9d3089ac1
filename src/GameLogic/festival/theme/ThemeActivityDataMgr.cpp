/*
 * Stores what the server pushes about the theme event and raises an event after each update, so
 * that listeners read the new state. Progress and purchase counts are kept by id, apart from the
 * config, and a logout drops all of it at once.
 */
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"

#include <algorithm>

#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/events/IThemeActUI.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// An id without an entry counts as 0, and looking it up adds nothing to the map.
int CountIn(const std::map<uint32_t, uint32_t>& counts, uint32_t id) {
  const auto count = counts.find(id);
  return count != counts.end() ? static_cast<int>(count->second) : 0;
}

}  // namespace

void ThemeActivityDataMgr::UpdateThemeActCfg(const net::CSNotifyThemeActCfg& config) {
  m_state.config = config;
  IThemeActUI::ThemeActCfgChange();
}

void ThemeActivityDataMgr::UpdateThemeActData(const net::CSNotifyThemeActData& data) {
  // A full message empties the maps first, so that entries it no longer names disappear. A partial
  // one overwrites only the ids it carries. Counts are totals and not increments: a stored 2
  // followed by a pushed 3 gives 3, not 5.
  if (data.IsAll != 0) {
    m_state.tasks.clear();
    m_state.goodsBought.clear();
    m_state.giftsBought.clear();
  }
  for (const auto& task : data.TaskDataList) m_state.tasks[task.TaskID] = task;
  for (const auto& goods : data.GiftDataList) m_state.goodsBought[goods.GoodID] = goods.BuyCnt;
  for (const auto& gift : data.ConsumeGiftList) m_state.giftsBought[gift.GiftID] = gift.BuyCnt;
  IThemeActUI::ThemeActDataChange();
}

const net::CSThemeActTaskEntry* ThemeActivityDataMgr::GetThemeActTaskDataEntry(uint32_t taskId) const {
  return FindIn(m_state.tasks, taskId);
}

int ThemeActivityDataMgr::TimesGoodsBought(uint32_t goodsId) const { return CountIn(m_state.goodsBought, goodsId); }
int ThemeActivityDataMgr::TimesGiftBought(uint32_t giftId) const { return CountIn(m_state.giftsBought, giftId); }

bool ThemeActivityDataMgr::CheckHasCanGetAwardTask() const {
  // Complete and not yet drawn; a completion time of 0 means that the task is unfinished.
  return std::ranges::any_of(
      m_state.tasks, [](const auto& task) { return task.second.CompleteTime != 0 && task.second.HaveDrawn == 0; });
}

bool ThemeActivityDataMgr::CheckRedPoint() const {
  return CheckHasCanGetAwardTask() || ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().IsUnseen(
                                          ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT, GracePeriod::Counts);
}

}  // namespace TzGame
