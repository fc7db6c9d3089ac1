// Sending a role a mail: SendMail(player, {.title = "守城奖励", .content = "...", .attachment = rewards});
#pragma once

#include "GameProto/net/CSMailData.h"
#include "standin/play/Player.h"

namespace StandIn {

struct Mail {
  std::string sender = "江湖驿站";
  std::string title = {};
  std::string content = {};
  RewardList attachment = {};
  STORED(Mail, sender, title, content, attachment)
};

// player.Kept<Mailbox>(). No two mails have the same SendTime, since the client asks for those after a time.
struct Mailbox {
  std::vector<net::CSMailData> mails;  // the oldest first
  uint32_t lastSendTime = 0;
  STORED(Mailbox, mails, lastSendTime)
};

// Tells the client that there is new mail.
void SendMail(Player& player, const Mail& mail);
// Puts the attachment into mails of the same title that he has not opened yet, so that what comes again and again
// doesn't fill his mailbox. Sends new ones where there is none.
void AddToMail(Player& player, const Mail& mail);
// What somebody had earned or paid for, and not taken until this was over. Nothing if that is nothing.
void SendLeftovers(Player& player, const std::string& activity, const RewardList& leftovers);
// Whether there is still something to fetch.
bool IsFilled(const net::CSMailData& mail);
// Never one that is filled: there may have been no room for it.
bool HasExpired(const net::CSMailData& mail, uint32_t now);
void TellOfUnreadMail(Player& player);

}  // namespace StandIn
