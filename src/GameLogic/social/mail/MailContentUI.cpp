/*
 * Shows one mail with its text and attached rewards, and lets the player collect them. RefreshData
 * fills the window and remembers the mail's id, which the receive button sends to MailDataMgr. The
 * window closes when IMailUI::GetReward names that same id.
 */
#include "GameLogic/social/mail/MailContentUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// Uses the server's time zone, so players in different zones read the same sending time.
std::string SendTimeText(uint32_t time) {
  const DateFormatParam units = {DateFormatParam::kAllUnits, "-", "-", " ", ":", ":", ""};
  return TimeUtil::GetDateFormat(time, units, TimeUtil::Zone::Server);
}

}  // namespace

void MailContentUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnReceive.click([this] { MailDataMgr::Instance().FetchMailAttach(m_mailId); });
  AddUIEvent(IMailUI::GetReward, [this](uint64_t mailId) {
    if (mailId == m_mailId) Close();
  });
}

void MailContentUI::RefreshData(const net::CSMailData& mail) {
  m_mailId = mail.MailID;
  m_textTitle.text(mail.Title);
  m_textName.text(Tr(TextDefine::ID_MAIL_CONTENT_NAME));
  m_textTime.text(SendTimeText(mail.SendTime));
  m_textSender.text(mail.SenderName);
  m_textContent.text(mail.Content);
  m_scrollContent.toStart();

  const auto& awards = mail.AttachData.AwardItem;
  m_goReward.show(!awards.empty());
  // Offered only while there is something left to collect: a mail without rewards or with fetched
  // ones has no button.
  m_btnReceive.show(!awards.empty() && !mail.AttachFetched);
  m_goFetched.show(mail.AttachFetched != 0);
  m_rewards.fill(*this, m_tfRewards, awards, [&mail](EquipItem& cell, const net::CSBootyAwardItem& award) {
    cell.RefreshData(BootyHelper::GetBaseShowData(award), static_cast<uint32_t>(award.AwardItemCnt));
    cell.SetHasGetItemState(mail.AttachFetched != 0);
    // Copies the award, since the tap can come when the mail passed to RefreshData no longer
    // exists.
    cell.click([award] { EquipItem::ClickItemFunc(nullptr, &award, {.activeCloseBtn = true}); });
  });
}

}  // namespace TzGame
