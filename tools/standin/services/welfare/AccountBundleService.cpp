// The gifts for a review in the store and for binding the account. Both are taken at the client's word.
#include "GameProto/net/AccountActivityMessages.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

struct AccountBundleFile {
  net::CSNotifyPingLunActCfg review;
  net::CSNotifyAccountBindActCfg binding;
  STORED(AccountBundleFile, review, binding)
};

const DataFile<AccountBundleFile> kAccountBundles("welfare/accountBundles");

net::CSGetPingLunActAwardRes RewardReview(Player& player, const net::CSGetPingLunActAwardReq&) {
  const net::CSNotifyPingLunActCfg& review = kAccountBundles->review;
  // Only an IsOpen of exactly 1 counts as open.
  Require(review.IsOpen == 1, "活动未开启或已结束");
  Require(player.Base().Level >= review.OpenLv, NeedsRoleLevel(review.OpenLv));
  // AwardTime is both record and lock: 0 means not yet taken, and the time written below makes the
  // next request fail. It is held by reference, so the assignment changes the role's synced data
  // itself.
  int32_t& awardTime = player.Synced<net::CSNotifyPingLunActData>().AwardTime;
  Require(awardTime == 0, "谢礼已经领取");
  awardTime = static_cast<int32_t>(player.Now());
  return {.BootyAwardList = player.Grant(review.BootyLists)};
}

// Goes as RewardReview does, but asks for no role level.
net::CSGetAccountBindActAwardRes RewardBinding(Player& player, const net::CSGetAccountBindActAwardReq&) {
  Require(kAccountBundles->binding.IsOpen == 1, "活动未开启或已结束");
  int32_t& awardTime = player.Synced<net::CSNotifyAccountBindActData>().AwardTime;
  Require(awardTime == 0, "谢礼已经领取");
  awardTime = static_cast<int32_t>(player.Now());
  return {.BootyAwardList = player.Grant(kAccountBundles->binding.BootyLists)};
}

}  // namespace

void RegisterAccountBundleService(Server& server) {
  // The two configurations come from the data file and are the same for every role; only the award
  // times are a role's own.
  Sync<net::CSNotifyPingLunActCfg>(server, [](const Player&) { return kAccountBundles->review; });
  Sync<net::CSNotifyPingLunActData>(server);
  Sync<net::CSNotifyAccountBindActCfg>(server, [](const Player&) { return kAccountBundles->binding; });
  Sync<net::CSNotifyAccountBindActData>(server);
  Serve<net::CSGetPingLunActAwardReq>(server, RewardReview);
  Serve<net::CSGetAccountBindActAwardReq>(server, RewardBinding);
}

}  // namespace StandIn
