/*
 * Draws the mailbox from MailDataMgr's list and opens a mail when its row is clicked. Opening the
 * window asks for newer mails, and the answer comes back as an UpdateMail event that runs Fill
 * again. A clicked mail is shown at once if its details are held; otherwise they are requested,
 * and RefreshMailData shows them on arrival.
 */
#include "GameLogic/social/mail/MailUI.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/social/mail/MailContentUI.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowMailContent(const net::CSMailData& detail) { ShowWith(&MailContentUI::RefreshData, detail); }

void OpenMail(uint64_t mailId) {
  MailDataMgr& mails = MailDataMgr::Instance();
  if (const net::CSMailData* detail = mails.GetMailData(mailId)) return ShowMailContent(*detail);
  mails.QueryMailDetail(mailId);
}

}  // namespace

void MailItem::RefreshData(const net::CSMailListData& mail) {
  const bool isRead = mail.ReadTime != 0;
  m_textSender.text(mail.SenderName);
  m_textContent.text(mail.Title);
  m_textTime.text(TimeUtil::GetSpanTimeFormat(mail.SendTime));
  m_imgBg.sprite(isRead ? "xj_bk_yidu" : "xj_bk_weidu");
  // A waiting attachment outranks the read state: a mail that was read but not emptied has the
  // read background and still the attachment icon.
  m_imgIcon.sprite(IsAttachmentWaiting(mail) ? "xj_icon_weidu_jiangpin" : isRead ? "xj_icon_yiyue" : "xj_icon_weidu");
  // The id is copied because the list entry may have moved or gone by the time of the click.
  click([id = mail.MailID] { OpenMail(id); });
}

void MailUI::OnCreate() {
  using enum TopDisplayItemType;
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  CurrencyDisplayBlock& bar =
      ShowCurrencies({TOP_DIS_ITEM_TYPE_STMA, TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND});
  bar.NoClickCB();
  bar.BlockClickCB(TOP_DIS_ITEM_TYPE_STMA, false);

  m_btnReceiveAll.click([] { MailDataMgr::Instance().FetchAllMailAttach(); });
  AddUIEvent(IMailUI::RefreshMailData, [](const net::CSMailData& detail) { ShowMailContent(detail); });
  // Both events are needed, since fetching a single attachment raises GetReward without
  // UpdateMail.
  live([this] { Fill(); }, IMailUI::UpdateMail, IMailUI::GetReward);
  MailDataMgr::Instance().QueryMailList(WaitUI::Show);
}

void MailUI::Fill() {
  const auto& mails = MailDataMgr::Instance().GetMailList();
  m_itemNoMail->ShowIf(mails.empty());
  m_rows.fill(*this, m_scrollMails, mails, &MailItem::RefreshData);
  m_btnReceiveAll.show(std::ranges::any_of(mails, IsAttachmentWaiting));
}

}  // namespace TzGame
