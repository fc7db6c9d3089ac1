/*
 * Offers one missed day of the sign-in. Display fills the price and that day's awards from the
 * sign-in configuration, and the award button sends the request for the day and closes the window.
 */
#include "GameLogic/festival/celebration/SevenSignRetroActiveUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/PriceIcon.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void SevenSignRetroActiveUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

// Whether the role can pay, the server decides.
void SevenSignRetroActiveUI::Display(uint32_t day) {
  const net::CSNotifyXianJieActSignCfg& config = Celebration().SignCfg();
  m_textRetroActive.text(Tr(TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_RETROACTIVE_DESC, config.ReSignMoneyCount, day));
  m_imgIcon.sprite(PriceIconName(static_cast<uint32_t>(config.ReSignMoneyType)));
  m_textCurrency.text(Format("x{0}", config.ReSignMoneyCount));
  // The handler keeps its own copy of the day, so the request names the day that was displayed.
  m_btnAward.click([this, day] {
    ImmortalCelebrationNetMgr::SendImmortalCelebrationSignReq(day);
    Close();
  });
  const auto* entry = FindIn(config.ConfigList, &net::CSXianJieActSignCfgEntry::Days, day);
  // By now the price and the button are set; a day without an entry only leaves the awards
  // unfilled.
  if (entry == nullptr) return;
  m_awards.fill(*this, m_hlayAwards, entry->BootyAwardList[0].AwardItem, &RewardCell::Fill, m_itemReward);
}

}  // namespace TzGame
