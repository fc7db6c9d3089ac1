// The app store's gift for a visit to its page, which lies below /pages.
#include "GameProto/net/AccountActivityMessages.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using net::StoreGiftState;

struct StoreGift {
  uint32_t staySeconds = 0;
  RewardList rewards;
  STORED(StoreGift, staySeconds, rewards)
};

const DataFile<StoreGift> kStoreGift("yyb/gift");

constexpr const char* kStorePath = "/pages/store.html";

struct StoreVisit {
  StoreGiftState state{};
  uint32_t time = 0;
  STORED(StoreVisit, state, time)
};

// The kept state moves only forward, from NotVisited through Visited to Taken, and each request
// that comes out of turn is refused with its own reason.
net::CSYYBPrivilegeOpRes ServeVisitor(Player& player, const net::CSYYBPrivilegeOpReq& request) {
  StoreVisit& visit = player.Kept<StoreVisit>();
  if (request.Op == net::StoreGiftOp::Visit) {
    Require(visit.state == StoreGiftState::NotVisited, "专页已经去过");
    // The time is kept along with the state, since the claim counts its wait from here.
    visit = {StoreGiftState::Visited, player.Now()};
    return {};
  }
  Require(request.Op == net::StoreGiftOp::Claim, "没有这样的操作");
  Require(visit.state != StoreGiftState::NotVisited, "请先前往特权专页");
  Require(visit.state != StoreGiftState::Taken, "奖励已经领取");
  // With a visit at second 1000 and a stay of 15 seconds, a claim at 1014 is refused and one at
  // 1015 goes through.
  Require(player.Now() >= visit.time + kStoreGift->staySeconds, "请在专页稍作停留");
  // A second claim meets this state in the checks above, so the rewards are granted once.
  visit.state = StoreGiftState::Taken;
  return {.Booty = player.Grant(kStoreGift->rewards)};
}

}  // namespace

void RegisterStoreGiftService(Server& server) {
  HttpServer& http = server.Http();
  http.Route(kStorePath, [](const HttpRequest&) { return HttpResponse::Page("store.html"); });
  // The handler holds a reference to the HTTP server, which must live as long as the handler does.
  Serve<net::CSYYBPrivilegeConfigReq>(server, [&http](Player&, const net::CSYYBPrivilegeConfigReq&) {
    return net::CSYYBPrivilegeConfigRes{.IsOpen = 1,
                                        .Booty = kStoreGift->rewards,
                                        .Url = http.Address() + kStorePath,
                                        .ResidenceTime = kStoreGift->staySeconds};
  });
  // The client gets the state alone; the time of the visit matters only to the check of the claim.
  Sync<net::CSYYBPrivilegeData>(server, [](const Player& player) {
    return net::CSYYBPrivilegeData{static_cast<uint8_t>(player.Kept<StoreVisit>().state)};
  });
  Serve<net::CSYYBPrivilegeOpReq>(server, ServeVisitor);
}

}  // namespace StandIn
