/*
 * Lets the player pick prizes in one shared picker, for the gift's boxes or for one day of the
 * week card. The Show method that is called decides the mode: it fills the picker and ties the
 * sure button to its own Confirm method, which sends the choice and closes the window.
 */
#include "GameLogic/welfare/luckygift/TJHFSelectRewardUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/PrizePicker.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

void TJHFSelectRewardUI::OnCreate() {
  m_textTitle.text(Tr(TextDefine::ID_LABEL_LUCKY_SELECT_TITLE));
  m_btnClose.click([this] { Close(); });
  m_btnNext.click([this] { m_itemPicker->ShowSlot(m_itemPicker->ShownSlot() + 1); });
}

void TJHFSelectRewardUI::ShowGiftDataUI(int boxIndex) {
  const std::vector<PickSlot> boxes = WelfareDataMgr::Instance().LuckyGift.Boxes();
  const std::vector<PickSlot> open = OpenSlots(boxes);
  m_btnNext.show(open.size() > 1);
  m_btnSure.click([this] { ConfirmGift(); });
  m_itemPicker->Fill(open);
  // An index outside the list, such as -1, leaves the picker at the slot where Fill has put it.
  if (boxIndex < 0 || boxIndex >= std::ssize(boxes)) return;
  // boxIndex counts all boxes, the picker only the open ones, so the box is found by its id: if of
  // boxes 0, 1 and 2 only the last two are open, index 2 becomes slot 1.
  const auto first = std::ranges::find(open, boxes[boxIndex].id, &PickSlot::id);
  m_itemPicker->ShowSlot(static_cast<size_t>(first - open.begin()));
}

// Those before an empty box are sent all the same.
void TJHFSelectRewardUI::ConfirmGift() {
  const std::vector<PickSlot>& boxes = m_itemPicker->Slots();
  for (size_t i = 0; i < boxes.size(); ++i) {
    // The empty box is brought into view and the window stays open for a choice.
    if (boxes[i].Chosen() == nullptr) return m_itemPicker->ShowSlot(i);
    Ask(net::CSChangeLuckyGiftReq{.ItemBoxID = boxes[i].id, .BootyID = boxes[i].chosenId});
  }
  Close();
}

void TJHFSelectRewardUI::ShowWeekCardDataUI(int day) {
  std::vector<PickSlot> days = WelfareDataMgr::Instance().LuckyWeekCard.Days();
  // Compared by value across the signs, so a negative day matches no slot.
  std::erase_if(days, [day](const PickSlot& slot) { return std::cmp_not_equal(slot.id, day); });
  m_btnNext.show(false);
  m_btnSure.click([this] { ConfirmDay(); });
  m_textHint.show(false);
  m_textDay.show(true);
  m_textDay.text(Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_ITEM_DAY_TEXT, day));
  // ConfirmDay sends this pick and not the slot's chosenId, which may be an earlier choice.
  m_itemPicker->onPick = [this](uint32_t /*day*/, uint32_t prizeId) { m_pickedForDay = prizeId; };
  m_itemPicker->Fill(days);
}

void TJHFSelectRewardUI::ConfirmDay() {
  const std::vector<PickSlot>& days = m_itemPicker->Slots();
  if (days.empty() || m_pickedForDay == 0) return;
  Ask(net::CSChangeLuckyWeekCardReq{.Day = days[0].id, .BootyID = m_pickedForDay});
  Close();
}

}  // namespace TzGame
