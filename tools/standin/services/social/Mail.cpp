#include "standin/services/social/Mail.h"

#include "GameProto/net/CSMailQueryNewNumRes.h"
#include "QorProtoBase/Format.h"
#include "standin/play/Clock.h"

namespace StandIn {
namespace {

bool AddToUnread(Player& player, const std::string& title, const net::CSBootyAwardItem& reward) {
  constexpr size_t kMostKinds = 20;
  for (net::CSMailData& mail : player.Kept<Mailbox>().mails) {
    if (mail.Title != title || mail.ReadTime != 0 || !IsFilled(mail)) continue;
    RewardList joined = mail.AttachData;
    Rewards::Add(joined, reward);
    if (joined.AwardItem.size() > kMostKinds) continue;
    mail.AttachData = joined;
    return true;
  }
  return false;
}

}  // namespace

void SendMail(Player& player, const Mail& mail) {
  constexpr uint32_t kKeptSeconds = 30 * kDay;
  Mailbox& box = player.Kept<Mailbox>();
  std::erase_if(box.mails, [&](const net::CSMailData& held) { return HasExpired(held, player.Now()); });
  box.lastSendTime = std::max(player.Now(), box.lastSendTime + 1);
  box.mails.push_back({.MailID = player.NewGid(),
                       .SenderName = mail.sender,
                       .SendTime = box.lastSendTime,
                       .ExpireTime = player.Now() + kKeptSeconds,
                       .Title = mail.title,
                       .Content = mail.content,
                       .AttachData = mail.attachment});
  TellOfUnreadMail(player);
}

void AddToMail(Player& player, const Mail& mail) {
  for (const net::CSBootyAwardItem& reward : mail.attachment.AwardItem) {
    if (AddToUnread(player, mail.title, reward)) continue;
    SendMail(player, {.sender = mail.sender, .title = mail.title, .content = mail.content, .attachment = {{reward}}});
  }
}

void SendLeftovers(Player& player, const std::string& activity, const RewardList& leftovers) {
  if (leftovers.AwardItem.empty()) return;
  AddToMail(player, {.title = activity,
                     .content = Format("少侠在「{0}」中未及领取之物，随信奉上，请查收。", activity),
                     .attachment = leftovers});
}

bool IsFilled(const net::CSMailData& mail) { return !mail.AttachFetched && !mail.AttachData.AwardItem.empty(); }

bool HasExpired(const net::CSMailData& mail, uint32_t now) { return mail.ExpireTime <= now && !IsFilled(mail); }

void TellOfUnreadMail(Player& player) {
  const auto& mails = std::as_const(player).Kept<Mailbox>().mails;
  const auto unreadCount = std::ranges::count(mails, 0u, &net::CSMailData::ReadTime);
  player.PushAfter(net::CSMailQueryNewNumRes{static_cast<int32_t>(unreadCount)});
}

}  // namespace StandIn
