/*
 * Joins the configured boxes with the stored choices by box id, and checks the offer against its
 * own end time.
 */
#include "GameLogic/welfare/luckygift/LuckyGiftData.h"

#include "GameLogic/app/TimeUtil.h"

namespace TzGame {
namespace {

constexpr int kOptionalBox = 1;

}  // namespace

// The last second still counts: with an end of 1000 it is open at 1000 and closed at 1001.
bool LuckyGiftData::CheckLuckyGiftCanOpen() const { return m_data.ActEndTime >= TimeUtil::GetServerSeconds(); }

std::vector<PickSlot> LuckyGiftData::Boxes() const {
  std::vector<PickSlot> boxes;
  for (const auto& entry : m_config.ItemBoxList) {
    PickSlot box = {entry.ItemBoxID, PoolOf(entry.BootyData), 0, entry.ItemBoxType != kOptionalBox};
    // A fixed box takes the first of its pool. An optional one stays at 0 until a stored choice
    // names it.
    if (box.isFixed && !box.pool.empty()) box.chosenId = box.pool[0].id;
    for (const auto& choice : m_data.OptBoxData) {
      if (!box.isFixed && choice.ItemBoxID == box.id) box.chosenId = choice.BootyID;
    }
    boxes.push_back(std::move(box));
  }
  return boxes;
}

}  // namespace TzGame
