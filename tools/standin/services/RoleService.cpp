/*
 * Answers requests by which a role changes its own settings or looks at another role. The handlers
 * that change something write straight into the role's base data, push that data to the client and
 * then return an empty answer. The two that look at others find the role through Players and never
 * touch the asking one. RegisterRoleService ties each handler to its message.
 */
#include "standin/services/RoleService.h"

#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/CSBuyStmaRes.h"
#include "GameProto/net/CSFinGuideReq.h"
#include "GameProto/net/CSFinGuideRes.h"
#include "GameProto/net/CSGMReq.h"
#include "GameProto/net/CSGMRes.h"
#include "GameProto/net/CSHideInfoReq.h"
#include "GameProto/net/CSHideInfoRes.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"
#include "GameProto/net/CSRoleModelInfoReq.h"
#include "GameProto/net/CSRoleModelInfoRes.h"
#include "GameProto/net/CSSetPersonalSignReq.h"
#include "GameProto/net/CSSetPersonalSignRes.h"
#include "standin/Login.h"

namespace StandIn {
namespace {

constexpr uint32_t kStaminaPrice = 50;
constexpr uint32_t kStaminaBought = 30;

// The price is tested before anything changes, so the diamonds can't fall below 0 and a refusal
// leaves the role as it was. With 120 diamonds and 10 stamina he ends up with 70 and 40; with 49
// diamonds he is refused.
net::CSBuyStmaRes BuyStamina(GameSession& session, Role& role, const net::CSBuyStmaReq&) {
  net::CSRoleBaseData& base = role.Base();
  if (base.Diamond < kStaminaPrice) return Refused<net::CSBuyStmaRes>(Refusal::TooFewDiamonds);
  base.Diamond -= kStaminaPrice;
  base.Stma += kStaminaBought;
  ++base.DailyBuyStmaCount;
  PushBaseData(session, role);
  return {};
}

// Asking again does no harm: the flag stays 1 and the base data is pushed once more.
net::CSFinGuideRes FinishGuide(GameSession& session, Role& role, const net::CSFinGuideReq&) {
  role.Base().IsFinGuide = 1;
  PushBaseData(session, role);
  return {};
}

net::CSSetPersonalSignRes SetSign(GameSession& session, Role& role, const net::CSSetPersonalSignReq& request) {
  role.Base().Sign = request.Sign;
  PushBaseData(session, role);
  return {};
}

net::CSHideInfoRes HideInfo(GameSession& session, Role& role, const net::CSHideInfoReq& request) {
  // Any value but 0 is stored as 1, so 7 and 1 mean the same afterwards.
  role.Base().IsHideInfo = request.IsHideInfo != 0;
  PushBaseData(session, role);
  return {};
}

// Copies only the six parts named here into the answer. The remaining parts of the role's data
// keep their defaults, so a new part of CSRoleData stays hidden from others until it is added to
// this list. A null role stands for an unknown id and is refused.
net::CSRoleDetailRes DetailOf(const Role* role) {
  if (role == nullptr) return Refused<net::CSRoleDetailRes>(Refusal::NoSuchRole);
  const net::CSRoleData& data = role->data;
  return {.RoleData = {.BaseData = data.BaseData,
                       .EquipData = data.EquipData,
                       .LevelData = data.LevelData,
                       .AttrData = data.AttrData,
                       .JingJieData = data.JingJieData,
                       .FashionData = data.FashionData}};
}

// The stand-in lists the weapon first among the worn pieces.
net::CSRoleModelInfoRes ModelOf(const Role* role) {
  if (role == nullptr) return Refused<net::CSRoleModelInfoRes>(Refusal::NoSuchRole);
  // The casts spell out the conversions, since braces allow no narrowing ones.
  return {.RoleID = role->Base().RoleID,
          .BodyType = static_cast<uint8_t>(role->Base().BodyType),
          .WeaponID = static_cast<int32_t>(role->data.EquipData.EquipList[0].ItemID)};
}

}  // namespace

void RegisterRoleService(Server& server) {
  Players& players = server.State<Players>();
  OnRole<net::CSBuyStmaReq>(server, BuyStamina);
  OnRole<net::CSFinGuideReq>(server, FinishGuide);
  OnRole<net::CSSetPersonalSignReq>(server, SetSign);
  OnRole<net::CSHideInfoReq>(server, HideInfo);
  // The asking role goes unused: the id in the request decides whose details are sent, and it may
  // be his own.
  OnRole<net::CSRoleDetailReq>(server, [&players](GameSession&, Role&, const net::CSRoleDetailReq& request) {
    return DetailOf(players.FindRole(request.RoleID));
  });
  OnRole<net::CSRoleModelInfoReq>(server, [&players](GameSession&, Role&, const net::CSRoleModelInfoReq& request) {
    return ModelOf(players.FindRole(request.RoleID));
  });
  // Registered on the game server itself and not through OnRole, so this handler uses only the
  // session. Each line gets the same refusal with the input repeated in it.
  server.Game().On<net::CSGMReq>([](GameSession& session, const net::CSGMReq& request) {
    session.Reply(net::CSGMRes{.msg = "the stand-in server has no GM command " + request.input});
  });
}

}  // namespace StandIn
