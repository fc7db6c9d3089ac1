/*
 * Answers questions about the week card from the last config and the last player data, which
 * arrive apart from each other. Days() joins the two: the config gives each day its prizes, the
 * data the choices made so far.
 */
#include "GameLogic/welfare/luckygift/LuckyWeekCardData.h"

#include "GameLogic/app/TimeUtil.h"

namespace TzGame {

// The second of the end itself still counts as open.
bool LuckyWeekCardData::CheckLuckyWeekCardCanOpen() const { return m_data.ActEndTime >= TimeUtil::GetServerSeconds(); }

std::vector<PickSlot> LuckyWeekCardData::Days() const {
  std::vector<PickSlot> days;
  for (const auto& entry : m_config.CardList) {
    PickSlot day = {static_cast<uint32_t>(entry.Day), PoolOf(entry.BootyData), 0, entry.IsOptional != 1};
    // A fixed day is chosen from the start, through its first prize; with an empty pool chosenId
    // stays 0.
    if (day.isFixed && !day.pool.empty()) day.chosenId = day.pool[0].id;
    for (const auto& choice : m_data.OptBoxData) {
      if (!day.isFixed && choice.Day == day.id) day.chosenId = choice.BootyID;
    }
    days.push_back(std::move(day));
  }
  return days;
}

bool LuckyWeekCardData::CheckLuckyWeekCardHasTaked(int day) const {
  return std::ranges::find(m_data.AwardList, day) != m_data.AwardList.end();
}

bool LuckyWeekCardData::CheckLuckyWeekCardCanTakeAward(int day) const {
  return IsBuy() && m_data.NowDay >= day && !CheckLuckyWeekCardHasTaked(day);
}

}  // namespace TzGame
