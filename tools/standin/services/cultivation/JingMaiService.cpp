// Meridians are tempered one after another; a completed one can be cultivated, which multiplies what it gives.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/JingMaiExtraLevelConfig.h"
#include "GameProto/ResDef/JingMaiLevelConfig.h"
#include "GameProto/net/CSJingMaiExtraLvUpReq.h"
#include "GameProto/net/CSJingMaiExtraLvUpRes.h"
#include "GameProto/net/CSJingMaiLvUpReq.h"
#include "GameProto/net/CSJingMaiLvUpRes.h"
#include "GameProto/net/CSNotifyJingMaiData.h"
#include "GameProto/net/CSNotifyMaiLuo.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using Meridians = net::CSNotifyJingMaiData;
using ResDef::JingMaiExtraLevelConfig;
using ResDef::JingMaiLevelConfig;

// Gives the row for the level at the time of the call, so it has to be asked again after the level
// changes.
const JingMaiLevelConfig& MeridianLevelOf(const net::CSJingMaiEntry& meridian) {
  return Require(Table<JingMaiLevelConfig>().Get(meridian.JingMaiID, meridian.JingMaiLv), Refusal::ServerFault);
}

// The last entry is the one being tempered, and those before it are completed. An empty list gets
// meridian 1 at level 1 first. The reference does not outlast another push_back on the list.
net::CSJingMaiEntry& CurrentMeridianIn(Meridians& data) {
  if (data.JingMaiList.empty()) data.JingMaiList.push_back({.JingMaiID = 1, .JingMaiLv = 1});
  return data.JingMaiList[data.JingMaiList.size() - 1];
}

// Used both for the test and for the payment in TemperMeridian, so the two cannot differ.
Price TemperingPrice(const JingMaiLevelConfig& level) {
  return Price::Of(level) + Price::Money(ResDef::CurrencyType::CURRENCY_MAILUO, level.CostMaiLuo);
}

// Experience beyond a level is carried into the next, but not into the next meridian.
void GainMeridianExp(Meridians& data, uint32_t exp) {
  net::CSJingMaiEntry& current = CurrentMeridianIn(data);
  current.JingMaiExp += exp;
  // One gain can pass several levels. If the first two need 100 and 120, 250 leaves 150 at the
  // second and 30 at the third. The row is read anew each time, and LvFull 1 ends the climb at the
  // last level.
  while (MeridianLevelOf(current).LvFull != 1 && current.JingMaiExp >= MeridianLevelOf(current).FullExp) {
    current.JingMaiExp -= MeridianLevelOf(current).FullExp;
    ++current.JingMaiLv;
  }
  const JingMaiLevelConfig& level = MeridianLevelOf(current);
  if (current.JingMaiExp < level.FullExp) return;
  // The surplus is cut off here, so a completed meridian keeps exactly its full experience.
  current.JingMaiExp = level.FullExp;
  // A FullExp of 0 marks the end of the path, after which no meridian follows. `current` must not
  // be used after this push_back.
  if (level.FullExp != 0) data.JingMaiList.push_back({.JingMaiID = level.JingMaiID + 1, .JingMaiLv = 1});
}

// As often as is asked and possible; it is refused only when not even once is.
void TemperMeridian(Player& player, const net::CSJingMaiLvUpReq& request) {
  Require(IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_JING_MAI), "经脉尚未开启");
  Require(request.Times > 0, "淬体次数有误");
  Meridians& data = player.Kept<Meridians>();
  for (uint32_t done = 0; done < request.Times; ++done) {
    // Looked up in each round, because the last gain may have raised the level or opened the next
    // meridian, and with it changed price and conditions.
    const JingMaiLevelConfig& level = MeridianLevelOf(CurrentMeridianIn(data));
    const bool hasRoleLevel = std::cmp_greater_equal(player.Base().Level, level.MinPlayerLevel);
    // From the second round on, an obstacle ends the loop quietly and keeps what was done: asked
    // for 10 times with means for 3, it tempers 3 times. In the first round the checks below give
    // the player the reason.
    if (done > 0 && (level.FullExp == 0 || !hasRoleLevel || !player.CanPay(TemperingPrice(level)))) return;
    Require(level.FullExp != 0, "八脉俱通，已臻圆满");
    Require(hasRoleLevel, Format("角色达到{0}级后方可继续淬体", level.MinPlayerLevel));
    player.Pay(TemperingPrice(level));
    GainMeridianExp(data, level.AddExp);
  }
}

void CultivateMeridian(Player& player, const net::CSJingMaiExtraLvUpReq& request) {
  auto* meridian = FindIn(player.Kept<Meridians>().JingMaiList, &net::CSJingMaiEntry::JingMaiID, request.JingMaiID);
  // The test for null has to stand first, as the second one reads the meridian.
  Require(meridian != nullptr && MeridianLevelOf(*meridian).LvFull == 1, "此脉贯通之后方可培养");
  const auto stageAt = [&](uint32_t stage) { return Table<JingMaiExtraLevelConfig>().Find(request.JingMaiID, stage); };
  // The price is on the row of the stage to be reached, which has to be said here.
  Growth::Raise(player, meridian->JingMaiExtraLv, stageAt, Growth::PricedBy::NextLevel);
}

// Adds up the score on a copy, from each meridian's level and its stage. One without a row for its
// stage counts with its level alone.
Meridians MeridiansOf(const Player& player) {
  Meridians data = player.Kept<Meridians>();
  data.Total = 1;
  for (const net::CSJingMaiEntry& meridian : data.JingMaiList) {
    const auto* stage = Table<JingMaiExtraLevelConfig>().Find(meridian.JingMaiID, meridian.JingMaiExtraLv);
    data.Score += MeridianLevelOf(meridian).Score + (stage ? stage->Score : 0);
  }
  return data;
}

void AddMeridianAttributes(const Player& player, Attributes& attributes) {
  for (const net::CSJingMaiEntry& meridian : player.Kept<Meridians>().JingMaiList) {
    const auto* stage = Table<JingMaiExtraLevelConfig>().Find(meridian.JingMaiID, meridian.JingMaiExtraLv);
    // Only the row of the present level counts, not those below it. A GrowthFactor of 1 doubles
    // its attributes, and without a stage the factor is 1.
    attributes.Add(MeridianLevelOf(meridian).AttrList, 1 + (stage ? stage->GrowthFactor : 0));
  }
}

}  // namespace

void RegisterJingMaiService(Server& server) {
  Sync<Meridians>(server, MeridiansOf);
  Sync<net::CSNotifyMaiLuo>(server, [](const Player& player) {
    return net::CSNotifyMaiLuo{static_cast<uint32_t>(player.Balance(ResDef::CurrencyType::CURRENCY_MAILUO))};
  });
  Serve<net::CSJingMaiLvUpReq>(server, TemperMeridian);
  Serve<net::CSJingMaiExtraLvUpReq>(server, CultivateMeridian);
  OnAttributes(server, AddMeridianAttributes);
  // Goes through MeridiansOf, because the score is worked out there and not written to the kept
  // data.
  OnPublicData(server, [](const Player& player, net::CSPublicRoleData& shown) {
    shown.JingMaiData = {.Score = static_cast<int32_t>(MeridiansOf(player).Score),
                         .IsOpen = IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_JING_MAI)};
  });
}

}  // namespace StandIn
