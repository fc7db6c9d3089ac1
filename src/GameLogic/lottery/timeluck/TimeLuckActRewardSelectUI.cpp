/*
 * Lets the player choose a prize for each box of the time-luck board, with one tab per award type.
 * OnCreate copies the known choices into m_choices, picks change just that copy, and leaving by
 * either button sends it to the server. ShowType fills the picker with the boxes of a type, and
 * ShowNextBox leads through the boxes and on to the next type. Boxes and pools are read afresh
 * from WelfareDataMgr.
 */
#include "GameLogic/lottery/timeluck/TimeLuckActRewardSelectUI.h"

#include <algorithm>

#include "Engine/Frame/Log.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/PrizePicker.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSTimeLuckActChooseAwardReq.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using net::TimeLuckActAwardType;
using enum TimeLuckActAwardType;

// The order counts: tab i belongs to kTypes[i], and the search for open boxes follows it too.
constexpr TimeLuckActAwardType kTypes[] = {BIGAWARD, HIGHTAWARD, BASEAWARD};
constexpr size_t kMostChoicesInRequest = 15;

const TimeLuckActData& Board() { return WelfareDataMgr::Instance().TimeLuckActData; }

TextId NameOf(TimeLuckActAwardType type) {
  return type == BIGAWARD     ? TextDefine::ID_LABEL_TIME_LUCK_TAB_BIG_AWARD
         : type == HIGHTAWARD ? TextDefine::ID_LABEL_TIME_LUCK_TAB_HIGHT_AWARD
                              : TextDefine::ID_LABEL_TIME_LUCK_TAB_BASE_AWARD;
}

void SendChoices(const TimeLuckActData::Choices& choices) {
  // 15 choices are sent, but 16 only log an error and send nothing, not even a part.
  if (choices.size() > kMostChoicesInRequest) {
    return Engine::Log::Error(Format("{0} chosen prizes don't fit into one request", choices.size()));
  }
  net::CSTimeLuckActChooseAwardReq request;
  for (const auto& [boxId, bootyId] : choices) request.ChooseDataList.push_back({boxId, bootyId});
  Ask(request);
}

}  // namespace

void TimeLuckActRewardSelectUI::OnCreate() {
  // Copied before ShowType runs, since the slots take their chosen prizes from here.
  m_choices = Board().GetBootyIDDic();
  m_btnClose.click([this] { SendAndClose(); });
  m_btnSure.click([this] { SendAndClose(); });
  m_btnNext.click([this] { ShowNextBox(); });
  m_itemPicker->onPick = [this](uint32_t boxId, uint32_t bootyId) {
    // Set replaces the box's earlier choice, so the size of m_choices stays the number of boxes
    // with a choice.
    m_choices.Set(boxId, bootyId);
    FillSureButton();
  };
  m_tabs.fill(*this, m_hlayTabNode, kTypes, [this](SheetTab& tab, TimeLuckActAwardType type) {
    tab.UpdateTabName(Tr(NameOf(type)), CaptionWidth::AsAuthored);
    tab.click([this, type] { ShowType(type); });
  });
  ShowType(BIGAWARD);
  FillSureButton();
}

void TimeLuckActRewardSelectUI::ShowType(TimeLuckActAwardType type, size_t box) {
  m_type = type;
  for (size_t i = 0; i < m_tabs.size(); ++i) m_tabs[i].SetState(kTypes[i] == type);

  std::vector<PickPrize> pool;
  for (const auto& [bootyId, awards] : Board().GetBootyAwardListDic(type)) pool.push_back({bootyId, awards});
  std::vector<PickSlot> slots;
  for (const uint32_t boxId : Board().GetBoxIDListByType(type)) {
    const uint32_t* chosen = m_choices.Find(boxId);
    // Passes 0 if the box has no choice yet.
    slots.push_back({boxId, pool, chosen != nullptr ? *chosen : 0});
  }
  m_itemPicker->Fill(std::move(slots), {.eachOnce = true});
  // Shown after Fill, because box is a position among the slots just handed over.
  m_itemPicker->ShowSlot(box);
}

void TimeLuckActRewardSelectUI::ShowNextBox() {
  const size_t next = m_itemPicker->ShownSlot() + 1;
  // With 3 slots, position 1 leads to 2, and from 2 the walk goes on to the next type.
  if (next < m_itemPicker->Slots().size()) return m_itemPicker->ShowSlot(next);
  if (m_type == BIGAWARD) return ShowType(HIGHTAWARD);
  if (m_type == HIGHTAWARD) return ShowType(BASEAWARD);
  // After the last box of BASEAWARD the search starts again from the first type and jumps to the
  // first box without a choice. If there is none, the view stays.
  for (const TimeLuckActAwardType type : kTypes) {
    const std::vector<uint32_t> ids = Board().GetBoxIDListByType(type);
    const auto open = std::ranges::find_if(ids, [this](uint32_t boxId) { return !m_choices.Contains(boxId); });
    // The position among the ids is also the slot's position, since ShowType builds its slots from
    // the same list.
    if (open != ids.end()) return ShowType(type, static_cast<size_t>(open - ids.begin()));
  }
}

// The button appears once there are as many choices as boxes. Closing needs no full choice and
// sends what there is.
void TimeLuckActRewardSelectUI::FillSureButton() { m_btnSure.show(m_choices.size() == Board().GetBoxCnt()); }

// The whole choice, changed or not.
void TimeLuckActRewardSelectUI::SendAndClose() {
  SendChoices(m_choices);
  Close();
}

}  // namespace TzGame
