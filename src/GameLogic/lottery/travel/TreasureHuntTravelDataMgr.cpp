/*
 * Keeps the last configuration and state of the dice board and answers questions about them. Each
 * push is stored first and announced by an event afterwards, so listeners already read the new
 * values. The queries join the two halves by id, since progress lies in the state while tabs and
 * paths lie in the configuration. The entry pointers they return lead into the stored lists, so
 * they must not be kept beyond the next push or a logout.
 */
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"

#include <algorithm>

#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Replaces entries with a known key in place and appends the others: kept 1, 2 with pushed 2, 3
// gives 1, the new 2, 3. Nothing is ever removed, and of two pushed entries with one key the later
// wins.
template <class Entry, class Key>
void MergeBoardEntries(List<Entry>& kept, const List<Entry>& pushed, Key key) {
  for (const Entry& entry : pushed) {
    if (Entry* old = FindIn(kept, key, entry.*key)) {
      *old = entry;
    } else {
      kept.push_back(entry);
    }
  }
}

template <class Entry>
bool CanTake(const Entry& entry) {
  return entry.CompleteTime != 0 && entry.HaveReceive == 0;
}

}  // namespace

void TreasureHuntTravelDataMgr::OnNotifyTreasureHuntTravelActCfg(const net::CSNotifyTreasureHuntActCfg& config) {
  m_state.config = config;
  ITreasureHuntTravelUI::UpdateTreasureHuntTravelCfg();
}

void TreasureHuntTravelDataMgr::OnNotifyTreasureHuntTravelActData(const net::CSNotifyTreasureHuntActData& data) {
  // Starting from the push means that all plain fields come from it, even when it is partial. Only
  // the four lists below are put back from the old state and then merged.
  net::CSNotifyTreasureHuntActData merged = data;
  if (data.IsTotal == 0) {
    const net::CSNotifyTreasureHuntActData& kept = m_state.data;
    merged.TaskDataList = kept.TaskDataList;
    merged.GiftDataList = kept.GiftDataList;
    merged.CircleDataList = kept.CircleDataList;
    merged.ExchangeDataList = kept.ExchangeDataList;
    MergeBoardEntries(merged.TaskDataList, data.TaskDataList, &net::CSTreasureHuntTaskDataEntry::TaskID);
    MergeBoardEntries(merged.GiftDataList, data.GiftDataList, &net::CSTreasureHuntGiftDataEntry::GiftID);
    MergeBoardEntries(merged.CircleDataList, data.CircleDataList, &net::CSTreasureHuntCircleDataEntry::CirCleCnt);
    MergeBoardEntries(merged.ExchangeDataList, data.ExchangeDataList, &net::CSTreasureHuntExchangeEntry::ExchangeID);
  }
  m_state.data = std::move(merged);
  // The dice also count as a currency of the role, so its amount is set before the event goes out.
  // A negative count becomes 0, as the cast would turn -1 into 4294967295.
  if (CurrentRole()) {
    CurrentRole()->UpdateCurrency(ResDef::CurrencyType::CURRENCY_TREASURE_HUNT_DICE,
                                  static_cast<uint32_t>(std::max(data.DiceCnt, 0)));
  }
  ITreasureHuntTravelUI::UpdateTreasureHuntTravelData();
}

const net::CSTreasureHuntGridCfgEntry* TreasureHuntTravelDataMgr::GetGridCftEntry(int gridId) const {
  return FindIn(m_state.config.GridCfgList, &net::CSTreasureHuntGridCfgEntry::GridID, gridId);
}

const net::CSTreasureHuntTaskDataEntry* TreasureHuntTravelDataMgr::GetTaskDataEntry(uint32_t taskId) const {
  return FindIn(m_state.data.TaskDataList, &net::CSTreasureHuntTaskDataEntry::TaskID, taskId);
}

const net::CSTreasureHuntGiftDataEntry* TreasureHuntTravelDataMgr::GetGiftDataEntry(uint32_t giftId) const {
  return FindIn(m_state.data.GiftDataList, &net::CSTreasureHuntGiftDataEntry::GiftID, giftId);
}

const net::CSTreasureHuntCircleDataEntry* TreasureHuntTravelDataMgr::GetCircleDataEntry(uint32_t circleCount) const {
  return FindIn(m_state.data.CircleDataList, &net::CSTreasureHuntCircleDataEntry::CirCleCnt, circleCount);
}

const net::CSTreasureHuntExchangeEntry* TreasureHuntTravelDataMgr::GetExchangeDataEntry(uint32_t exchangeId) const {
  return FindIn(m_state.data.ExchangeDataList, &net::CSTreasureHuntExchangeEntry::ExchangeID, exchangeId);
}

int TreasureHuntTravelDataMgr::NextGridOf(int gridId) const {
  const net::CSTreasureHuntGridCfgEntry* grid = GetGridCftEntry(gridId);
  // Any id that no grid has, such as that of a role still at the start, leads to StartGridID.
  return grid != nullptr ? grid->NextGridID : m_state.config.StartGridID;
}

// The state of a task that the configuration doesn't know belongs to the tab 0.
bool TreasureHuntTravelDataMgr::HaveAnyTaskCanGetReward(int tabId) const {
  return std::ranges::any_of(m_state.data.TaskDataList, [&](const net::CSTreasureHuntTaskDataEntry& state) {
    // The tab is known only to the configuration, so each state entry is matched to its task
    // there.
    const auto* task = FindIn(m_state.config.TaskCfgList, &net::CSTreasureHuntTaskCfgEntry::TaskID, state.TaskID);
    return CanTake(state) && (task != nullptr ? task->TabID : 0) == tabId;
  });
}

// Goes by the configured tabs, so a task counted under tab 0 matters only if such a tab is listed.
// Circle boxes are not included; they have their own query below.
bool TreasureHuntTravelDataMgr::CheckRedPoint() const {
  return std::ranges::any_of(m_state.config.TabCfgList, [this](const net::CSTreasureHuntTabCfgEntry& tab) {
    return HaveAnyTaskCanGetReward(tab.TabID);
  });
}

bool TreasureHuntTravelDataMgr::HaveAnyCircleBoxCanGetAward() const {
  return std::ranges::any_of(m_state.data.CircleDataList, &CanTake<net::CSTreasureHuntCircleDataEntry>);
}

}  // namespace TzGame
