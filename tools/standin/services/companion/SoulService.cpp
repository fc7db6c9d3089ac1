// Souls take the role's items, each within the cap that the level of its owner sets.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/WingAccessoryConfig.h"
#include "GameProto/net/CSNotifyHorseData.h"
#include "GameProto/net/CSNotifyPlayerLingChiData.h"
#include "GameProto/net/CSNotifySoulData.h"
#include "GameProto/net/CSSoulUseAllReq.h"
#include "GameProto/net/CSSoulUseAllRes.h"
#include "GameProto/net/CSSoulUseItemReq.h"
#include "GameProto/net/CSSoulUseItemRes.h"
#include "GameProto/net/CSWingData.h"
#include "standin/Service.h"
#include "standin/services/companion/Souls.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using enum ResSoulType;

struct VeteranSouls {
  std::vector<net::CSSoulEntry> souls;
  RewardList goods;
  STORED(VeteranSouls, souls, goods)
};

const DataFile<VeteranSouls> kVeteranSouls("soul/veteran");

void RequireSoulOwner(const Player& player, int soulType) {
  const FuncType function = RoleSouls::FunctionOf(static_cast<ResSoulType>(soulType));
  Require(function != FuncType::FUNC_TYPE_NONE, "没有这种魂");
  Require(IsFunctionOpen(player, function), "尚未开启");
}

// Nothing when it takes one more item.
std::optional<Reason> WhyRefused(const Player& player, const SoulBaseConfig& soul) {
  const RoleSouls souls = SoulsOf(player);
  const SoulProgress progress = souls.ProgressOf(soul);
  if (progress.IsFull()) return "已达当前上限";
  if (souls.wingLevel < progress.neededWingLevel) return Format("羽翼须先达到{0}级", progress.neededWingLevel);
  return std::nullopt;
}

// A level of a wing's soul that is full becomes the next, if there is one.
void Absorb(Player& player, const SoulBaseConfig& soul) {
  player.Pay(Price::Goods(soul.ItemID, 1));
  auto& entry = FindOrAdd(player.Synced<net::CSNotifySoulData>().SoulList, &net::CSSoulEntry::SoulID, soul.SoulID);
  entry.SoulType = soul.SoulType;
  entry.Level = std::max<uint32_t>(entry.Level, 1);
  ++entry.UsedItemCnt;
  const bool isLevelled = soul.SoulType == static_cast<int>(SOUL_RES_WING);
  if (!isLevelled || entry.UsedItemCnt < SoulsOf(player).ProgressOf(soul).cap) return;
  if (Table<WingAccessoryConfig>().Find(entry.Level + 1, soul.SoulID) == nullptr) return;
  ++entry.Level;
  entry.UsedItemCnt = 0;
}

void UseItem(Player& player, const net::CSSoulUseItemReq& request) {
  const auto& soul = Require(Table<SoulBaseConfig>().Find(request.SoulID), "没有这种魂");
  RequireSoulOwner(player, soul.SoulType);
  Require(request.ItemCnt > 0, "数量不对");
  for (int used = 0; used < request.ItemCnt; ++used) {
    if (const auto why = WhyRefused(player, soul)) Refuse(*why);
    Absorb(player, soul);
  }
}

void UseAll(Player& player, const net::CSSoulUseAllReq& request) {
  RequireSoulOwner(player, request.SoulType);
  int used = 0;
  for (const SoulBaseConfig* soul : RoleSouls::Of(static_cast<ResSoulType>(request.SoulType))) {
    for (; player.CountOf(soul->ItemID) > 0 && !WhyRefused(player, *soul); ++used) Absorb(player, *soul);
  }
  Require(used > 0, "眼下没有可用的魂物");
}

}  // namespace

RoleSouls SoulsOf(const Player& player) {
  const auto& mount = player.Kept<net::CSNotifyHorseData>();
  const auto& wings = player.Kept<net::CSWingData>();
  return {.entries = player.Synced<net::CSNotifySoulData>().SoulList,
          .mountLevel = mount.Level,
          .mountAwakeLevel = mount.AwakeLevel,
          .wingLevel = wings.Level,
          .wingAwakeLevel = wings.AwakeLevel,
          .lingChiLevel = player.Kept<net::CSNotifyPlayerLingChiData>().Level};
}

void AddSouls(const Player& player, ResSoulType owner, Attributes& sum) {
  const RoleSouls souls = SoulsOf(player);
  for (const SoulBaseConfig* soul : RoleSouls::Of(owner)) {
    sum.Add(soul->SoulAttrList, static_cast<float>(souls.ProgressOf(*soul).absorbed));
  }
}

void RegisterSoulService(Server& server) {
  Sync<net::CSNotifySoulData>(server, {.IsTotal = 1});
  Serve<net::CSSoulUseItemReq>(server, UseItem);
  Serve<net::CSSoulUseAllReq>(server, UseAll);
  OnVeteran(server, [](Player& player) {
    for (net::CSSoulEntry soul : kVeteranSouls->souls) {
      soul.SoulType = Require(Table<SoulBaseConfig>().Get(soul.SoulID), Refusal::ServerFault).SoulType;
      FindOrAdd(player.Synced<net::CSNotifySoulData>().SoulList, &net::CSSoulEntry::SoulID, soul.SoulID) = soul;
    }
    player.Grant(kVeteranSouls->goods);
  });
  OnAttributes(server, [](const Player& player, Attributes& sum) {
    for (const ResSoulType owner : {SOUL_RES_HORSE, SOUL_RES_WING, SOUL_RES_LINGGEN}) AddSouls(player, owner, sum);
  });
}

}  // namespace StandIn
