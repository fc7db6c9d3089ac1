/*
 * Keeps the role's mail list and the details of mails in m_state and brings both into line with
 * what the server answers. A plain list query is answered through the push handler set in Init,
 * while details, attachments and the comparison after a login are handled by callbacks given to
 * Ask. Answers that carry a whole mail go through Keep, so that list and details agree. State is
 * changed before the IMailUI events go out, because windows read it back from here. The list must
 * stay sorted newest first, as QueryMailList and FetchAllMailAttach depend on it.
 */
#include "GameLogic/social/mail/MailDataMgr.h"

#include <algorithm>
#include <set>

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSMailGetAllAttachReq.h"
#include "GameProto/net/CSMailGetAllAttachRes.h"
#include "GameProto/net/CSMailGetAttachReq.h"
#include "GameProto/net/CSMailGetAttachRes.h"
#include "GameProto/net/CSMailQueryDetailReq.h"
#include "GameProto/net/CSMailQueryDetailRes.h"
#include "GameProto/net/CSMailQueryListReq.h"
#include "GameProto/net/CSMailQueryListRes.h"
#include "GameProto/net/CSMailQueryNewNumRes.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// What a request and a list of rewards have room for.
constexpr size_t kMostMailsAtOnce = 50;
constexpr size_t kMostShownRewards = 64;

}  // namespace

void MailDataMgr::Init() {
  OnPush<net::CSMailQueryNewNumRes>([this] { QueryMailList(); });
  OnPush<net::CSMailQueryListRes>([this](const auto& answer) { OnQueryMailList(answer); });
}

// Also after a cut line.
void MailDataMgr::OnLoginData() {
  // An empty list, as after OnRoleLogout, has nothing that could be out of date.
  if (!m_state.mails.empty()) CompareList();
}

void MailDataMgr::QueryMailList(WaitUI waitUI) {
  // The front is the newest mail, thanks to the sort in OnQueryMailList. With mails sent at 300
  // and 200 the request carries 300; an empty list sends 0.
  const uint32_t latestTime = m_state.mails.empty() ? 0 : m_state.mails.front().SendTime;
  Ask(net::CSMailQueryListReq{latestTime}, {},
      {.waitUI = waitUI, .lostTip = TextDefine::ID_MAIL_QUERY_MAIL_LIST_ERROR});
}

void MailDataMgr::OnQueryMailList(const net::CSMailQueryListRes& answer) {
  for (const net::CSMailListData& mail : answer.MailListData) {
    // A mail that is already listed keeps its present entry, so an overlapping answer makes no
    // duplicates.
    if (FindListed(mail.MailID) == nullptr) m_state.mails.push_back(mail);
  }
  std::ranges::stable_sort(m_state.mails, std::greater(), &net::CSMailListData::SendTime);
  IMailUI::RefreshMailList();
  IMailUI::UpdateMail();
}

void MailDataMgr::QueryMailDetail(uint64_t mailId) {
  const auto onRead = [this](const net::CSMailQueryDetailRes& answer) {
    Keep(answer.MailData);
    IMailUI::RefreshMailData(answer.MailData);
    IMailUI::UpdateMail();
  };
  Ask(net::CSMailQueryDetailReq{mailId}, onRead, {.lostTip = TextDefine::ID_MAIL_QUERY_MAIL_DETAIL_ERROR});
}

void MailDataMgr::FetchMailAttach(uint64_t mailId) {
  const auto onFetched = [this](const net::CSMailGetAttachRes& answer) {
    Keep(answer.MailData);
    IMailUI::GetReward(answer.MailData.MailID);
    ICommUI::ShowGetRewardUI(answer.MailData.AttachData, /*bShowExp=*/false);
  };
  Ask(net::CSMailGetAttachReq{mailId}, onFetched, {.lostTip = TextDefine::ID_MAIL_FETCH_MAIL_ATTACH_ERROR});
}

void MailDataMgr::FetchAllMailAttach() {
  net::CSMailGetAllAttachReq request;
  for (const net::CSMailListData& mail : m_state.mails) {
    // With 70 mails waiting, the first 50 in the list go out and the other 20 wait for another
    // call.
    if (IsAttachmentWaiting(mail) && request.AllMailID.size() < kMostMailsAtOnce) {
      request.AllMailID.push_back(mail.MailID);
    }
  }
  Ask(request, [this](const auto& answer) { OnFetchAllMailAttach(answer); },
      {.lostTip = TextDefine::ID_MAIL_FETCH_MAIL_ATTACH_ERROR});
}

void MailDataMgr::OnFetchAllMailAttach(const net::CSMailGetAllAttachRes& answer) {
  net::CSBootyAwardList shown;
  // A set, because many mails may be refused for one reason: five equal texts give one tip.
  std::set<std::string> refusals;
  for (const net::MailGetAttachEntry& entry : answer.MailGetAllAttach) {
    if (entry.Result.Ret != 0) {
      refusals.insert(TextConfigMgr::Instance().GetText(entry.Result));
      continue;
    }
    Keep(entry.MailData);
    for (const net::CSBootyAwardItem& award : entry.MailData.AttachData.AwardItem) {
      // The limit trims the display alone; Keep has already recorded the mail as the server sent
      // it.
      if (shown.AwardItem.size() < kMostShownRewards) shown.AwardItem.push_back(award);
    }
  }
  for (const std::string& reason : refusals) Tip(TextDefine::ID_MAIL_FETCH_MAIL_ATTACH_ERROR, reason);
  IMailUI::GetAllReward();
  IMailUI::UpdateMail();
  ICommUI::ShowGetRewardUI(shown, /*bShowExp=*/false);
}

void MailDataMgr::CompareList() {
  const auto compare = [this](const net::CSMailQueryListRes& answer) {
    const auto& left = answer.MailListData;
    // A long list comes in parts.
    const uint32_t latestTime =
        left.empty() ? UINT32_MAX : std::ranges::max(left, {}, &net::CSMailListData::SendTime).SendTime;
    // An answer whose newest mail is from 200 proves nothing about one from 300, which stays, but
    // a listed mail from 150 that it lacks is gone. An empty answer sets the bound to UINT32_MAX,
    // so the whole list is cleared.
    std::erase_if(m_state.mails, [&](const net::CSMailListData& mail) {
      return mail.SendTime <= latestTime && FindIn(left, &net::CSMailListData::MailID, mail.MailID) == nullptr;
    });
    for (const net::CSMailListData& mail : left) {
      net::CSMailListData* listed = FindListed(mail.MailID);
      if (listed == nullptr) continue;
      // The exchange stores the new entry and hands back the old one, so this is true just when
      // the attachment waited before and is fetched now.
      const bool wasEmptied = IsAttachmentWaiting(std::exchange(*listed, mail)) && mail.AttachFetched;
      if (!wasEmptied) continue;
      // The kept details date from before the fetch; without them the next opening asks the server
      // again.
      m_state.details.erase(mail.MailID);
      IMailUI::GetReward(mail.MailID);
    }
    IMailUI::RefreshMailList();
    IMailUI::UpdateMail();
  };
  Ask(net::CSMailQueryListReq{}, compare, {.waitUI = WaitUI::None, .tip = ShowTip::No});
}

const net::CSMailData* MailDataMgr::GetMailData(uint64_t mailId) const { return FindIn(m_state.details, mailId); }

int MailDataMgr::GetUnReadMailCnt() const {
  return static_cast<int>(std::ranges::count(m_state.mails, 0u, &net::CSMailListData::ReadTime));
}

void MailDataMgr::Keep(const net::CSMailData& detail) {
  m_state.details[detail.MailID] = detail;
  // A mail that has left the list still gets its details stored. The pointer goes into the vector,
  // so it must not be held across an insertion or removal.
  if (net::CSMailListData* listed = FindListed(detail.MailID)) {
    listed->ReadTime = detail.ReadTime;
    listed->AttachFetched = detail.AttachFetched;
  }
}

net::CSMailListData* MailDataMgr::FindListed(uint64_t mailId) {
  return FindIn(m_state.mails, &net::CSMailListData::MailID, mailId);
}

}  // namespace TzGame
