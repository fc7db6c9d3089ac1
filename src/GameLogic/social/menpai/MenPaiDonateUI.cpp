/*
 * Offers the donations of the config table and sends the chosen one to the server. Every donation
 * change runs FillDonations again, which hands each row its config; the row then works out price,
 * times left and click action afresh. The tip line follows the contribution by an event of its
 * own.
 */
#include "GameLogic/social/menpai/MenPaiDonateUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void MenPaiDonateUIItem::UpdateUI(const ResDef::MenPaiDonateConfig& donation) {
  m_imgIcon.sprite(donation.DonateIcon);
  m_textName.text(donation.DonateName);
  m_textDesc.text(Format("+{0}", donation.AddGongXian));
  m_btnDonate.m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(donation.MoneyType));
  m_btnDonate.m_textCost.number(donation.MoneyCnt);

  // A count of -1 means no limit: the counter is hidden and the button stays lit, since only 0
  // greys it.
  const int left = MenPaiDataMgr::Instance().GetDonateLeftCnt(donation.DonateType);
  const bool isUnlimited = left == -1;
  m_textTimeDesc.text(Tr(isUnlimited ? TextDefine::ID_LABEL_MENPAI_DONATE_TIMES_UNLIMITED
                                     : TextDefine::ID_LABEL_MENPAI_DONATE_TIMESLEFT));
  m_textTimes.show(!isUnlimited);
  m_textTimes.number(left);
  m_btnDonate.grey(left == 0);
  // The server says when the day's donations are made: nobody is sent to buy money for another.
  m_btnDonate.click([type = donation.DonateType, cost = left == 0 ? Cost{} : Cost::Of(donation)] {
    // The handler holds copies of type and cost, so it does not need the config reference once
    // UpdateUI has returned.
    if (cost.Check()) MenPaiNetMsgMgr::Instance().MenPaiDonateReq(type);
  });
}

void MenPaiDonateUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { FillDonations(); }, IMenPaiLogic::OnMenPaiDonateDataChange);
  live(
      [this] {
        m_textTips.text(Tr(TextDefine::ID_LABEL_MENPAI_DONATE_TIPS, MenPaiDataMgr::Instance().GetCurMenPaiGongXian()));
      },
      IMenPaiLogic::OnMenPaiGongXianChange);
}

void MenPaiDonateUI::FillDonations() {
  const auto donations = Table<ResDef::MenPaiDonateConfig>().All();
  // Offers go to rows in table order: a single offer fills the first row and hides the second.
  const std::array items = {&m_itemDonate1, &m_itemDonate2};
  for (size_t i = 0; i < items.size(); ++i) {
    items[i]->show(i < donations.size());
    if (i < donations.size()) (*items[i])->UpdateUI(donations[i]);
  }
}

}  // namespace TzGame
