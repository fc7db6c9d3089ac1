// Stamina regrows with time, past its limit into the reserve, and can be bought.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using ResDef::FuncIdDef;

// Gives what did not fit.
uint32_t FillUpTo(uint32_t& held, uint32_t limit, uint32_t points) {
  // The test comes first because the numbers are unsigned: a value already above its limit would
  // make the difference wrap around. Held 95 of 100 with 8 points adds 5 and returns 3.
  const uint32_t added = held < limit ? std::min(points, limit - held) : 0;
  held += added;
  return points - added;
}

void Regrow(Player& player) {
  net::CSRoleBaseData& base = player.Base();
  const ResDef::PlayerExpConfig* level = Table<ResDef::PlayerExpConfig>().Get(base.Level);
  const int interval = IntParam(FuncIdDef::StmaRecoveryInterval);
  // An interval of 0 would divide by zero below; a level without a row has no limits to fill up
  // to.
  if (level == nullptr || interval <= 0) return;

  // The clock can be set back. Without this the unsigned difference would become huge and fill
  // everything at once.
  base.LastAddStmaTime = std::min(base.LastAddStmaTime, player.Now());
  const uint32_t points = (player.Now() - base.LastAddStmaTime) / interval;
  // Moves on by whole intervals only, so the rest counts towards the next point: with an interval
  // of 300, 700 seconds give 2 points and keep 100.
  base.LastAddStmaTime += points * interval;
  // The inner call fills the stamina and hands its surplus to the reserve. What fits in neither is
  // lost.
  FillUpTo(base.ExtraStma, level->ExtraSTMALimit, FillUpTo(base.Stma, level->MaxStma, points));
}

void BuyStamina(Player& player, const net::CSBuyStmaReq&) {
  // Counted first, so the number is that of this purchase, starting from 1, and also its step on
  // the price ladder. With a maximum of 3 the third passes and the fourth is refused, which must
  // undo the count.
  const int number = ++player.Base().DailyBuyStmaCount;
  Require(number <= IntParam(FuncIdDef::DailyBuyStmaMaxCount), "今日购买体力的次数已用完");
  player.Pay(Price::Ladder(IntParam(FuncIdDef::BuyStmaPrice), number));
  player.Grant(ResDef::CurrencyType::CURRENCY_STMA, IntParam(FuncIdDef::BuyStmaNum));
}

}  // namespace

void RegisterStaminaService(Server& server) {
  OnTick(server, Regrow);
  OnNewDay(server, [](Player& player) { player.Base().DailyBuyStmaCount = 0; });
  Serve<net::CSBuyStmaReq>(server, BuyStamina);
}

}  // namespace StandIn
