// Spirit roots: a pool that fills with time, and five roots that its LingQi raises. The souls are in companion/.
#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/ResDef/FiveElemType.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/LingChiMessages.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Pool = net::CSNotifyPlayerLingChiData;
using Root = net::CSLingChiFiveEleEntry;

constexpr auto kLingQi = CurrencyType::CURRENCY_LINGQI;

struct PoolClock {
  uint32_t lastFedAt = 0;
  STORED(PoolClock, lastFedAt)
};

struct VeteranRoots {
  Pool pool;
  RewardList goods;
  STORED(VeteranRoots, pool, goods)
};

const DataFile<VeteranRoots> kVeteranRoots("linggen/veteran");

void RequireRootsOpen(const Player& player) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_LINGGEN), "灵根尚未开启");
}

Pool PoolOf(const Player& player) {
  Pool message = player.Kept<Pool>();
  message.LingQi = static_cast<uint32_t>(player.Balance(kLingQi));
  return message;
}

void TellFeeding(Player& player, int64_t gain) {
  player.Push(net::CSNotifyPlayerLingQiData{.LingQi = static_cast<uint32_t>(player.Balance(kLingQi)),
                                            .GenLingQi = static_cast<uint32_t>(gain),
                                            .LastGenLingQiTime = player.Kept<PoolClock>().lastFedAt});
}

// Once for each interval that has passed, also while the player was away, up to what the pool holds. It begins full.
void FeedPool(Player& player) {
  const int32_t interval = Table<LingGenParamConfig>().Only().GenLingQiTime;
  const auto* level = Table<LingChiLevelConfig>().Find(player.Kept<Pool>().Level);
  if (interval <= 0 || level == nullptr) return;
  if (!IsFunctionOpen(player, FuncType::FUNC_TYPE_LINGGEN)) return;
  uint32_t& lastFedAt = player.Kept<PoolClock>().lastFedAt;
  const bool isNew = lastFedAt == 0;
  lastFedAt = std::min(lastFedAt, player.Now());  // the clock may have been put back
  const uint32_t feedings = (player.Now() - lastFedAt) / interval;
  if (feedings == 0) return;
  lastFedAt = isNew ? player.Now() : lastFedAt + feedings * interval;
  const int64_t room = std::max<int64_t>(int64_t{level->MaxLingQi} - player.Balance(kLingQi), 0);
  const int64_t gain = std::min(int64_t{level->GenLingQi} * feedings, room);
  player.SetBalance(kLingQi, player.Balance(kLingQi) + gain);
  TellFeeding(player, gain);
}

void RaisePool(Player& player, const net::CSPlayerUpLingChiReq&) {
  RequireRootsOpen(player);
  Pool& pool = player.Kept<Pool>();
  Require(Table<LingChiLevelConfig>().Find(pool.Level + 1) != nullptr, "灵池已达最高等级");
  const auto& level = Require(Table<LingChiLevelConfig>().Get(pool.Level), Refusal::ServerFault);
  Require(std::cmp_greater_equal(player.Base().Level, level.RoleLevel), NeedsRoleLevel(level.RoleLevel));
  Price price;
  for (const LingChiLevelUpItemInfo& material : level.ConsumeItemList) {
    if (material.ID != 0) price += Price::Goods(material.ID, material.Num);
  }
  player.Pay(price);
  ++pool.Level;
}

void RaiseRoot(Player& player, const net::CSPlayerUpLingChiFiveEleReq& request) {
  RequireRootsOpen(player);
  Pool& pool = player.Kept<Pool>();
  Root& root = Require(FindIn(pool.FiveEleList, &Root::FiveEleType, request.FiveEleType), "没有这种灵根");
  const Table<FiveElemLevelConfig> levels;
  const auto& next = Require(levels.Find(root.FiveEleType, root.FiveEleLevel + 1), "此灵根已达最高等级");
  const auto& now = Require(levels.Get(root.FiveEleType, root.FiveEleLevel), Refusal::ServerFault);
  const auto& neededPool = Require(Table<LingChiLevelConfig>().Get(now.LingChiLevelMin), Refusal::ServerFault);
  Require(pool.Level >= neededPool.Level, Format("灵池须达{0}", neededPool.Name));
  Price price = Price::Money(kLingQi, now.ConsumeLingQi);
  if (now.TuPoLevel < next.TuPoLevel) price += Price::Goods(now.TupoItemID, now.TupoItemNum);
  player.Pay(price);
  ++root.FiveEleLevel;
}

void AddRootDemand(const Player& player, Demand& demand) {
  const Pool& pool = player.Kept<Pool>();
  for (const LingChiLevelConfig& row : Table<LingChiLevelConfig>()) {
    for (const LingChiLevelUpItemInfo& material : row.ConsumeItemList) {
      demand.Add(material.ID, row.Level >= pool.Level ? material.Num : 0);
    }
  }
  for (const FiveElemLevelConfig& row : Table<FiveElemLevelConfig>()) {
    const Root* root = FindIn(pool.FiveEleList, &Root::FiveEleType, row.Type);
    const bool isAhead = root == nullptr || row.Level >= root->FiveEleLevel;
    demand.Add(row.TupoItemID, isAhead ? row.TupoItemNum : 0);
  }
}

void AddRootAttributes(const Player& player, Attributes& sum) {
  for (const Root& root : player.Kept<Pool>().FiveEleList) {
    if (const auto* level = Table<FiveElemLevelConfig>().Get(root.FiveEleType, root.FiveEleLevel)) sum.Add(level->Attr);
  }
}

}  // namespace

void RegisterLingGenService(Server& server) {
  StartValue<Pool>() = {.Level = 1};
  for (int element = 1; element < static_cast<int>(FiveElemType::FIVE_ELEM_TYPE_MAX); ++element)
    StartValue<Pool>().FiveEleList.push_back({.FiveEleType = element});
  Sync<Pool>(server, PoolOf);
  OnTick(server, FeedPool);
  OnLoginAndReconnect(server, [](Player& player) { TellFeeding(player, 0); });
  Serve<net::CSPlayerUpLingChiReq>(server, RaisePool);
  Serve<net::CSPlayerUpLingChiFiveEleReq>(server, RaiseRoot);
  OnAttributes(server, AddRootAttributes);
  OnDemand(server, AddRootDemand);
  OnVeteran(server, [](Player& player) {
    player.Kept<Pool>() = kVeteranRoots->pool;
    player.SetBalance(kLingQi, kVeteranRoots->pool.LingQi);
    player.Kept<PoolClock>().lastFedAt = player.Now();
    player.Grant(kVeteranRoots->goods);
  });
}

}  // namespace StandIn
