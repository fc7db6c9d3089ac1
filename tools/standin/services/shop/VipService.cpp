// The role's privileges, and the VIP page with the web page that it links to.
#include "GameProto/net/CSNotifyVipServiceCfg.h"
#include "standin/Server.h"
#include "standin/Service.h"
#include "standin/services/shop/Privileges.h"

namespace StandIn {
namespace {

const DataFile<net::CSNotifyVipServiceCfg> kVipPage("shop/vip");

constexpr int64_t kWholePrice = 10'000;

net::CSNotifyPrivilegeData PrivilegesOf(const Player& player) {
  net::CSNotifyPrivilegeData privileges;
  OnPrivileges.Run(player.GetServer(), player, privileges.PrivilegeList);
  return privileges;
}

// The push tells the client that the pass was bought, so an empty one only takes back what it was told before.
std::optional<net::CSNotifyPrivilegeData> PrivilegesToTell(const Player& player) {
  const net::CSNotifyPrivilegeData privileges = PrivilegesOf(player);
  const bool wasTold = player.GetRole().toldMessages.contains(net::CSNotifyPrivilegeData::kCmd);
  if (privileges.PrivilegeList.empty() && !wasTold) return std::nullopt;
  return privileges;
}

}  // namespace

int64_t PrivilegeOf(const Player& player, ResDef::PrivilegeType type) {
  const net::CSNotifyPrivilegeData privileges = PrivilegesOf(player);
  const auto* privilege = FindIn(privileges.PrivilegeList, &net::CSPrivilegeEntry::PrivilegeType, type);
  return privilege != nullptr ? privilege->Val : 0;
}

int64_t Discounted(const Player& player, ResDef::PrivilegeType type, int64_t price) {
  return price * std::max<int64_t>(0, kWholePrice - PrivilegeOf(player, type)) / kWholePrice;
}

void RegisterVipService(Server& server) {
  Sync<net::CSNotifyPrivilegeData>(server, PrivilegesToTell);
  Sync<net::CSNotifyVipServiceCfg>(server, [&server](const Player&) {
    net::CSNotifyVipServiceCfg page = *kVipPage;
    page.Url = server.Http().Address() + "/vip";
    return page;
  });
  server.Http().Route("/vip", [](const HttpRequest&) { return HttpResponse::Page("steward.html"); });
}

}  // namespace StandIn
