// The mailbox: listing, reading, and fetching attachments. SendMail fills it.
#include "GameProto/net/CSMailGetAllAttachReq.h"
#include "GameProto/net/CSMailGetAllAttachRes.h"
#include "GameProto/net/CSMailGetAttachReq.h"
#include "GameProto/net/CSMailGetAttachRes.h"
#include "GameProto/net/CSMailQueryDetailReq.h"
#include "GameProto/net/CSMailQueryDetailRes.h"
#include "GameProto/net/CSMailQueryListReq.h"
#include "GameProto/net/CSMailQueryListRes.h"
#include "GameProto/net/CSMailQueryNewNumRes.h"
#include "QorProtoBase/Format.h"
#include "standin/Service.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

struct WaitingMails {
  std::vector<Mail> newRole;
  std::vector<Mail> veteran;
  STORED(WaitingMails, newRole, veteran)
};

const DataFile<WaitingMails> kWaitingMails("social/mail");

constexpr size_t kMailsInAnAnswer = 50;
constexpr const char* kMailHasExpired = "邮件已过期";
constexpr const char* kRoomIsFull = "{0}已满，请先整理";

net::CSMailData* FindMail(Player& player, uint64_t mailId) {
  net::CSMailData* mail = FindIn(player.Kept<Mailbox>().mails, &net::CSMailData::MailID, mailId);
  return mail != nullptr && !HasExpired(*mail, player.Now()) ? mail : nullptr;
}

net::CSMailData ReadMail(const Player& player, net::CSMailData& mail) {
  if (mail.ReadTime == 0) mail.ReadTime = player.Now();
  return mail;
}

// Null when at least a part of it finds room.
const char* FullRoomFor(const Player& player, const RewardList& attachment) {
  const auto fits = [&](const net::CSBootyAwardItem& reward) { return player.CountThatFits(reward) > 0; };
  return std::ranges::any_of(attachment.AwardItem, fits) ? nullptr : player.FullRoomFor(attachment);
}

// What finds no room comes as a new mail.
net::CSMailData FetchAttachment(Player& player, net::CSMailData& mail) {
  mail.AttachFetched = 1;
  net::CSMailData fetched = ReadMail(player, mail);  // a copy, since granting may send further mail
  for (net::CSBootyAwardItem& reward : fetched.AttachData.AwardItem) {
    const int32_t count = player.CountThatFits(reward);
    player.Grant({{reward}});
    reward.AwardItemCnt = count;
  }
  EraseIf(fetched.AttachData.AwardItem, [](const net::CSBootyAwardItem& reward) { return reward.AwardItemCnt == 0; });
  if (net::CSMailData* kept = FindMail(player, fetched.MailID)) *kept = fetched;
  return fetched;
}

// The oldest first, so that the client's next request goes on where this answer ends.
net::CSMailQueryListRes ListMails(Player& player, const net::CSMailQueryListReq& request) {
  net::CSMailQueryListRes answer;
  for (const net::CSMailData& mail : std::as_const(player).Kept<Mailbox>().mails) {
    if (mail.SendTime <= request.LatestTime || HasExpired(mail, player.Now())) continue;
    if (answer.MailListData.size() == kMailsInAnAnswer) {
      player.PushAfter(net::CSMailQueryNewNumRes{1});
      break;
    }
    net::CSMailListData& row = answer.MailListData.add();
    row = {.MailID = mail.MailID,
           .SenderName = mail.SenderName,
           .SendTime = mail.SendTime,
           .ReadTime = mail.ReadTime,
           .Title = mail.Title,
           .AttachFetched = mail.AttachFetched};
    if (!mail.AttachData.AwardItem.empty()) row.AnnexData.push_back(mail.AttachData.AwardItem[0]);
  }
  return answer;
}

net::CSMailGetAllAttachRes FetchAttachments(Player& player, const net::CSMailGetAllAttachReq& request) {
  net::CSMailGetAllAttachRes answer;
  for (const uint64_t mailId : request.AllMailID) {
    net::MailGetAttachEntry& entry = answer.MailGetAllAttach.add();
    net::CSMailData* mail = FindMail(player, mailId);
    if (mail == nullptr || !IsFilled(*mail)) {
      entry.Result = Reason(kMailHasExpired).AsResult();
    } else if (const char* room = FullRoomFor(player, mail->AttachData)) {
      entry.Result = Reason(Format(kRoomIsFull, room)).AsResult();
    } else {
      entry.MailData = FetchAttachment(player, *mail);
    }
  }
  return answer;
}

// What waits for one room does not wait for another, too.
void SendOverflow(Player& player, const RewardList& rewards) {
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
    const char* full = player.FullRoomFor({{reward}});
    const std::string room = full ? full : "背包";
    AddToMail(player, {.title = Format("{0}已满", room),
                       .content = Format("少侠的{0}已满，这些东西一时放不下，驿站代为保管。腾出地方后请来领取。", room),
                       .attachment = {{reward}}});
  }
}

}  // namespace

void RegisterMailService(Server& server) {
  OnNewRole(server, [](Player& player) {
    if (player.GetRole().isComputer) return;
    for (const Mail& mail : kWaitingMails->newRole) SendMail(player, mail);
  });
  OnVeteran(server, [](Player& player) {
    for (const Mail& mail : kWaitingMails->veteran) SendMail(player, mail);
  });

  OnOverflow(server, SendOverflow);
  // That there is mail may have been told to a dead line.
  OnReconnect(server, TellOfUnreadMail);

  Serve<net::CSMailQueryListReq>(server, ListMails);
  Serve<net::CSMailQueryDetailReq>(server, [](Player& player, const auto& request) {
    net::CSMailData& mail = Require(FindMail(player, request.MailID), kMailHasExpired);
    return net::CSMailQueryDetailRes{.MailData = ReadMail(player, mail)};
  });
  Serve<net::CSMailGetAttachReq>(server, [](Player& player, const auto& request) {
    net::CSMailData& mail = Require(FindMail(player, request.MailID), kMailHasExpired);
    Require(IsFilled(mail), "没有可领取的附件");
    if (const char* room = FullRoomFor(player, mail.AttachData)) throw Reason(Format(kRoomIsFull, room));
    return net::CSMailGetAttachRes{.MailData = FetchAttachment(player, mail)};
  });
  Serve<net::CSMailGetAllAttachReq>(server, FetchAttachments);
}

}  // namespace StandIn
