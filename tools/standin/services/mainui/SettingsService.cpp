// Gift codes, and the feedback, which goes into the log.
#include "GameProto/net/CSGetChannelGiftReq.h"
#include "GameProto/net/CSGetChannelGiftRes.h"
#include "standin/Log.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"

namespace StandIn {
namespace {

const DataFile<std::map<std::string, RewardList>> kGiftCodes("heads/giftCodes");

net::CSGetChannelGiftRes RedeemGiftCode(Player& player, const net::CSGetChannelGiftReq& request) {
  RequireOpen(player, ResDef::ActivityType::ACTIVITY_TYPE_CHANNEL_GIFT);
  for (const auto& [code, rewards] : *kGiftCodes) {
    // Case does not matter in what the player types.
    if (ToLower(code) != ToLower(request.Seq)) continue;
    // The count is kept under the code as the plan spells it, so another spelling does not make it
    // new. The first use raises it to 1 and passes; a second makes it 2 and is refused.
    Require(++player.Count(Period::Ever, "gift code " + code) == 1, "这个兑换码已经使用过了");
    return {.BootyAwardList = player.Grant(rewards)};
  }
  // Refuse does not return, so no answer is needed here.
  Refuse("兑换码不存在");
}

}  // namespace

void RegisterSettingsService(Server& server) {
  Serve<net::CSGetChannelGiftReq>(server, RedeemGiftCode);
  server.Http().Route("/feedback", [](const HttpRequest& request) {
    Log("feedback of {0}: {1}", request.Query("RoleName"), request.Query("Content"));
    return HttpResponse{"ok"};
  });
}

}  // namespace StandIn
