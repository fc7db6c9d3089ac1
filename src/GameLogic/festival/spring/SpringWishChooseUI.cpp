/*
 * Builds the options from the wish config, lets the player mark four of them, and sends their ids
 * with the current WishDay. The picks are kept as ids apart from the options, so they outlast a
 * rebuild after a data change.
 */
#include "GameLogic/festival/spring/SpringWishChooseUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringActivityNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr size_t kMaxWishCount = 4;

}  // namespace

void SpringWishChooseUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnEquip.click([this] { Send(); });
  live([this] { FillOptions(); }, ISpringActivityUI::SpringActivityDataChange);
}

void SpringWishChooseUI::FillOptions() {
  m_options.clear();
  for (const auto& option : SpringActivityDataMgr::Instance().Wishes().GetWishCfg().AwardList) {
    if (!option.BootyAwardList.AwardItem.empty()) {
      m_options.push_back({static_cast<uint32_t>(option.BootyID), option.BootyAwardList});
    }
  }
  // The id is copied into the click handler because the option itself lives in m_options, which
  // the next fill clears.
  m_cells.fill(*this, m_tfOptions, m_options, [this](PoolPrizeCell& cell, const PickPrize& option) {
    cell.Fill(option);
    cell.click([this, id = option.id] { Toggle(id); });
  });
  FillChoice();
}

void SpringWishChooseUI::FillChoice() {
  // Cell i stands for option i, so the two lists must be filled together.
  for (size_t i = 0; i < m_cells.size(); ++i) {
    m_cells[i].SetChosen(std::ranges::count(m_selectItemIdList, m_options[i].id) > 0);
  }
  m_textTips.text(Tr(TextDefine::ID_LABEL_SPRING_ACTIVITY_CHOOSE_TIPS, m_selectItemIdList.size(), kMaxWishCount));
  m_btnEquip.grey(m_selectItemIdList.size() < kMaxWishCount);
}

void SpringWishChooseUI::Toggle(uint32_t bootyId) {
  // A tap on a chosen reward removes it, and erase then returns nonzero. Otherwise the reward is
  // added while fewer than four are chosen; a fifth is ignored until one is taken off.
  if (std::erase(m_selectItemIdList, bootyId) == 0 && m_selectItemIdList.size() < kMaxWishCount) {
    m_selectItemIdList.push_back(bootyId);
  }
  FillChoice();
}

void SpringWishChooseUI::Send() {
  if (m_selectItemIdList.empty()) return Tip(TextDefine::ID_TIPS_SPRING_ACTIVITY_NOTHING_CHOSEN);
  // With one to three picks nothing is sent and the window stays open.
  if (m_selectItemIdList.size() < kMaxWishCount) return;
  SpringActivityNetMgr::SpringWishChangeReq(m_selectItemIdList,
                                            SpringActivityDataMgr::Instance().Wishes().GetWishData().WishDay);
  Close();
}

}  // namespace TzGame
