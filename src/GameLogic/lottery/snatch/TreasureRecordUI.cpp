/*
 * Lists lottery records on two pages of one class, one for the role's own entries and one for the
 * drawn rounds of all servers. The page type decides which list of Snatch() is read and which
 * setter fills the rows. Rows are recycled between entries, so each setter states for every
 * optional part whether it shows, and both leave the round, the prizes and the name to
 * SetRoundInfo.
 */
#include "GameLogic/lottery/snatch/TreasureRecordUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/lottery/snatch/MyTreasureNumUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchWords.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
void TreasureRecordPageItem::SetMyValue(const net::CsDuoBaoPlayerRecordEntry& entry) {
  // An entry is in one of three states: not drawn, with progress and the button for the numbers;
  // drawn and won; or drawn and missed.
  const bool isDrawn = entry.IsAward != 0;
  SetRoundInfo(entry.CellID, entry.Round);
  m_tfPrize.show(false);
  m_btnMyNum.show(!isDrawn);
  // The entry is captured by value, because the click comes long after the reference has served
  // its call.
  m_btnMyNum.click([entry] { ShowWith(&MyTreasureNumUI::Init, entry); });
  m_goWon.show(isDrawn && entry.IsPlayerAward != 0);
  m_goWonGround.show(isDrawn && entry.IsPlayerAward != 0);
  m_goMissed.show(isDrawn && entry.IsPlayerAward == 0);
  // At least 1, so that an unknown total can't cause a division by zero. With 30 of 120 tickets
  // the fill is 0.25.
  const uint32_t ticketsOfRound = std::max(Snatch().TotalTicketsOf(entry.CellID), 1u);
  m_itemSold.show(!isDrawn);
  m_itemSold.m_imgFill.fill(static_cast<float>(entry.TotalTicketNum) / static_cast<float>(ticketsOfRound));
  if (!isDrawn) {
    return m_textRoundNum.text(
        Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_SLIDER, entry.TotalTicketNum, Snatch().TotalTicketsOf(entry.CellID)));
  }
  m_textRoundNum.text(Tr(entry.IsPlayerAward != 0 ? TextDefine::ID_LABEL_SNATCH_TREASURE_GET_AWARD
                                                  : TextDefine::ID_LABEL_SNATCH_TREASURE_HAS_OPEN_AWARD));
}

void TreasureRecordPageItem::SetSvrValue(const net::CsDuoBaoRecordEntry& entry) {
  SetRoundInfo(entry.CellID, entry.Round);
  m_tfPrize.show(true);
  // These parts belong to own entries and are hidden in case the row showed one before.
  m_btnMyNum.show(false);
  m_goWon.show(false);
  m_goWonGround.show(false);
  m_goMissed.show(false);
  m_itemSold.show(false);
  m_textPrizeNum.number(entry.AwardNum);
  m_textPrizeName.text(
      Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_NAME_RECORD, SnatchWorldName(entry.AwardWorldID), entry.AwardRoleName));
  m_textRoundNum.text(Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_HAS_OPEN_AWARD));
}

void TreasureRecordPageItem::SetRoundInfo(uint32_t cellId, uint32_t round) {
  // Turns the absolute round into the number within its cycle and the rounds left.
  const SnatchRound shown = Snatch().RoundOf(cellId, round);
  m_textRound.text(Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_CUR_ROUND, shown.inCycle, shown.left));
  const net::CSDuoBaoActCfgEntry* config = Snatch().GetActCfgEntry(cellId);
  // Without a configuration an empty list is filled in, which clears the prizes of a recycled row.
  m_itemAwards->Fill(config != nullptr ? config->BootyList : net::CSBootyAwardList());
  // Only a single prize gives the row a name. The test also guards the access to config and to
  // element 0 below.
  const bool isAlone = config != nullptr && config->BootyList.AwardItem.size() == 1;
  m_textName.text(isAlone ? BootyHelper::GetBaseShowData(config->BootyList.AwardItem[0]).ItemName : std::string());
}

void TreasureRecordPageUI::OnPageShowed(int /*oldShowType*/, int newShowType) {
  const bool isOwn = static_cast<TreasureRecordType>(newShowType) == TreasureRecordType::MyTreasureRecordType;
  if (isOwn) {
    m_rows.fill(*this, m_scrollRecords, Snatch().GetPlayerRecordEntries(), &TreasureRecordPageItem::SetMyValue);
  } else {
    m_rows.fill(*this, m_scrollRecords, Snatch().GetSvrRecordEntries(), &TreasureRecordPageItem::SetSvrValue);
  }
  // Back to the top, since the other page may have left the shared view scrolled down.
  m_rows.toStart();
  m_itemEmpty->ShowIf(m_rows.size() == 0);
}

void TreasureRecordUI::OnCreate() {
  using enum TreasureRecordType;
  m_btnClose.click([this] { Close(); });
  // Built here and not with the window, because it needs the window's nodes. The optional holds it
  // until then.
  SwitchPageMgr& pages = m_switchPageMgr.emplace(m_tfTabNode, m_tfActivityPanel, *this);
  pages.BindChildPage<TreasureRecordPageUI>(MyTreasureRecordType, TextDefine::ID_LABEL_SNATCH_TREASURE_MY_TREASURE);
  pages.BindChildPage<TreasureRecordPageUI>(AllSvrTreasureRecordType,
                                            TextDefine::ID_LABEL_SNATCH_TREASURE_ALL_SVR_TREASURE);
  pages.CreatTab<SheetTab>(MyTreasureRecordType, nullptr, CaptionWidth::AsAuthored);
}

}  // namespace TzGame
