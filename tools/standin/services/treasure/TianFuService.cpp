// Talents: collecting QiYuan along the Dipper, and wearing, levelling and refining them and the QiHun.
#include "GameProto/ResDef/TianFuOpenConfig.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/TianFuBag.h"
#include "GameProto/rules/TianFuWorth.h"
#include "standin/Service.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using DipperPositions = net::CSNotifyQiYuanCollectData;

// What tells the two kinds apart. The lists are kept in the form of their push.
struct QiYuans {
  using Push = net::CSNotifyQiYuanData;
  using Item = net::CSQiYuanEntry;
  static constexpr auto kItems = &Push::QiYuanList;
  static constexpr auto kRemoved = &Push::DelQiYuanList;
  static constexpr auto kGid = &Item::QiYuanGID;
  static constexpr const char* kBagName = "气元囊";
  static constexpr auto kZhenQi = CurrencyType::CURRENCY_QIYUANZHENQI;
  static TianFuWorth WorthOf(const Item& item) { return TianFuWorth::OfQiYuan(item.QiYuanID); }
};

struct QiHuns {
  using Push = net::CSNotifyQiHunData;
  using Item = net::CSQiHunEntry;
  static constexpr auto kItems = &Push::QiHunList;
  static constexpr auto kRemoved = &Push::DelQiHunList;
  static constexpr auto kGid = &Item::QiHunGID;
  static constexpr const char* kBagName = "气魂囊";
  static constexpr auto kZhenQi = CurrencyType::CURRENCY_QIHUNZHENQI;
  static TianFuWorth WorthOf(const Item& item) { return TianFuWorth::OfQiHun(item.QiHunID); }
};

struct QiHunBonus {
  uint32_t strategy = 0;
  uint32_t quality = 0;
  float rate = 0;
  int weight = 0;
  STORED(QiHunBonus, strategy, quality, rate, weight)
};

struct VeteranTalents {
  std::vector<net::CSQiYuanEntry> qiYuans;
  std::vector<net::CSQiHunEntry> qiHuns;
  DipperPositions positions;
  RewardList goods;
  STORED(VeteranTalents, qiYuans, qiHuns, positions, goods)
};

const DataFile<std::vector<QiHunBonus>> kBonuses("tianfu/bonuses");
const DataFile<VeteranTalents> kVeteranTalents("tianfu/veteran");

template <class Kind>
auto& TalentsOf(Player& player) {
  return player.Kept<typename Kind::Push>().*Kind::kItems;
}

template <class Kind>
const auto& TalentsOf(const Player& player) {
  return player.Kept<typename Kind::Push>().*Kind::kItems;
}

template <class Kind>
auto& HeldTalent(Player& player, uint32_t gid) {
  return Require(FindIn(TalentsOf<Kind>(player), Kind::kGid, gid), "囊中已经没有这一缕");
}

template <class Kind>
void TellTalent(Player& player, const typename Kind::Item& item) {
  typename Kind::Push push;
  (push.*Kind::kItems).push_back(item);
  player.Push(push);
}

// In this order: the total list of QiYuan begins the client's state anew.
void TellAllTalents(Player& player) {
  const Player& role = player;
  auto qiYuans = role.Kept<QiYuans::Push>();
  auto qiHuns = role.Kept<QiHuns::Push>();
  qiYuans.Total = qiHuns.Total = 1;
  player.Push(qiYuans);
  player.Push(qiHuns);
  player.Push(role.Kept<DipperPositions>());
}

template <class Kind>
RewardList ReturnOfTalent(const typename Kind::Item& item) {
  return Rewards::Money(Kind::kZhenQi, Kind::WorthOf(item).RefineReturn(static_cast<uint32_t>(item.Level)));
}

template <class Kind>
void GiveTalent(Player& player, typename Kind::Item item) {
  item.*Kind::kGid = player.NewGid();
  TalentsOf<Kind>(player).push_back(item);
  TellTalent<Kind>(player, item);
}

void GiveQiYuan(Player& player, int32_t id) {
  const auto& kind = Require(Table<QiYuanConfig>().Find(id), "没有这种气元");
  GiveTalent<QiYuans>(player, {.QiYuanID = kind.QiYuanID, .Level = 1});
}

// It strengthens as many types as its row says, each once.
void GiveQiHun(Player& player, int32_t id) {
  const auto& kind = Require(Table<QiHunConfig>().Find(id), "没有这种气魂");
  net::CSQiHunEntry qiHun = {.QiHunID = kind.QiHunID, .Level = 1};
  std::vector<uint32_t> types;
  for (const QiYuanTypeConfig& type : Table<QiYuanTypeConfig>()) types.push_back(type.QiYuanType);
  while (qiHun.AddQiYuanAttrList.size() < kind.AddQiYuanAttrCnt && !types.empty()) {
    const uint32_t type = player.Luck().AnyOf(types);
    std::erase(types, type);
    const auto weight = [&](const QiHunBonus& bonus) {
      return bonus.strategy == kind.AddQiYuanAttrCeLueIdx ? bonus.weight : 0;
    };
    const QiHunBonus& bonus = Require(player.Luck().ByWeight(*kBonuses, weight), Refusal::ServerFault);
    qiHun.AddQiYuanAttrList.push_back({type, bonus.rate, bonus.quality});
  }
  GiveTalent<QiHuns>(player, qiHun);
}

template <class Kind>
void LevelUpTalent(Player& player, uint32_t gid, uint32_t times) {
  auto& item = HeldTalent<Kind>(player, gid);
  Require(times > 0, "请选择要提升的等级");
  const TianFuWorth worth = Kind::WorthOf(item);
  for (; times > 0; --times) {
    const auto level = static_cast<uint32_t>(item.Level);
    const uint32_t price = worth.LevelUpPrice(level);
    Require(level < worth.maxLevel && price > 0, "已达最高等级");
    Require(std::cmp_less(level, player.Base().Level), NeedsRoleLevel(level + 1));
    player.Pay(Kind::kZhenQi, price);
    ++item.Level;
  }
  TellTalent<Kind>(player, item);
}

template <class Kind>
RewardList RefineTalents(Player& player, const auto& gids) {
  Require(!gids.empty(), "囊中没有可提炼之物");
  RewardList returns;
  typename Kind::Push push;
  for (const uint32_t gid : gids) {
    const auto item = HeldTalent<Kind>(player, gid);
    Require(item.EquipPos == 0, "请先取下再提炼");
    Rewards::Add(returns, player.Grant(ReturnOfTalent<Kind>(item)));
    EraseIf(TalentsOf<Kind>(player), [gid](const auto& other) { return other.*Kind::kGid == gid; });
    (push.*Kind::kRemoved).push_back(gid);
  }
  player.Push(push);
  return returns;
}

template <class Kind>
void TakeOffTalent(Player& player, uint32_t gid) {
  auto& item = HeldTalent<Kind>(player, gid);
  Require(item.EquipPos != 0, "尚未佩戴");
  item.EquipPos = 0;
  TellTalent<Kind>(player, item);
}

void RequireOpenPosition(const Player& player, int64_t pos) {
  const auto& row = Require(Table<TianFuOpenConfig>().Find(pos), "没有这个位置");
  Require(std::cmp_greater_equal(player.Base().Level, row.OpenLevel), Format("角色达到{0}级方可佩戴", row.OpenLevel));
}

void WearQiYuan(Player& player, const net::CSWearQiYuanReq& request) {
  net::CSQiYuanEntry& item = HeldTalent<QiYuans>(player, request.QiYuanGID);
  RequireOpenPosition(player, request.EquipPos);
  Require(request.EquipPos != net::TianFuPos::kQiHun, "此处只可佩戴气魂");
  Require(item.EquipPos == 0, "已经佩戴了");
  const auto typeOf = [](const net::CSQiYuanEntry& qiYuan) {
    return Require(Table<QiYuanConfig>().Get(qiYuan.QiYuanID), Refusal::ServerFault).QiYuanType;
  };
  uint32_t alikeCount = 0;
  for (const net::CSQiYuanEntry& other : TalentsOf<QiYuans>(player)) {
    Require(other.EquipPos != request.EquipPos, "此处已有气元，请先取下");
    if (other.EquipPos != 0 && typeOf(other) == typeOf(item)) ++alikeCount;
  }
  const auto& type = Require(Table<QiYuanTypeConfig>().Get(typeOf(item)), Refusal::ServerFault);
  Require(alikeCount < type.MaxEquipCnt, "同类气元佩戴已满");
  item.EquipPos = request.EquipPos;
  TellTalent<QiYuans>(player, item);
}

// The one that was worn goes back into the bag.
void WearQiHun(Player& player, const net::CSWearQiHunReq& request) {
  net::CSQiHunEntry& item = HeldTalent<QiHuns>(player, request.QiHunGID);
  Require(request.EquipPos == net::TianFuPos::kQiHun, "此处只可佩戴气元");
  RequireOpenPosition(player, request.EquipPos);
  Require(item.EquipPos == 0, "已经佩戴了");
  if (const auto* worn = FindIn(TalentsOf<QiHuns>(player), &net::CSQiHunEntry::EquipPos, net::TianFuPos::kQiHun))
    TakeOffTalent<QiHuns>(player, worn->QiHunGID);
  item.EquipPos = net::TianFuPos::kQiHun;
  TellTalent<QiHuns>(player, item);
}

// What the player wants refined never reaches his bag.
RewardList AfterAutoRefining(const RewardList& found, ColorQuality bestRefined) {
  RewardList kept;
  for (const net::CSBootyAwardItem& reward : found.AwardItem) {
    const auto* kind = std::cmp_equal(reward.AwardItemType, static_cast<int>(BootyItemType::BOOTY_ITEM_TYPE_QIYUAN))
                           ? Table<QiYuanConfig>().Get(reward.AwardItemID)
                           : nullptr;
    if (kind == nullptr || kind->Quality > bestRefined) {
      Rewards::Add(kept, reward);
    } else {
      Rewards::Add(
          kept, Rewards::Times(ReturnOfTalent<QiYuans>({.QiYuanID = kind->QiYuanID, .Level = 1}), reward.AwardItemCnt));
    }
  }
  return kept;
}

void MoveAlongDipper(Player& player, uint8_t& pos, const QiYuanCollectConfig& star) {
  const int64_t roll = player.Luck().Below(int64_t{star.FailProb} + star.InvarProb + star.SuccProb);
  if (roll < star.FailProb) {
    pos = star.BackPos;
  } else if (roll >= int64_t{star.FailProb} + star.InvarProb) {
    ++pos;
  }
}

net::CSQiYuanCollectRes CollectQiYuan(Player& player, const net::CSQiYuanCollectReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_TIAN_FU), "天赋尚未开启");
  Require(TalentsOf<QiYuans>(player).size() < net::TianFuBag::kCapacity, "气元囊已满，请先提炼一些");
  const bool isHigh = request.IsBindDiamond != 0;
  DipperPositions& positions = player.Kept<DipperPositions>();
  uint8_t& pos = isHigh ? positions.CurBDiamondQiYuanPos : positions.CurQiYuanPos;
  const auto& star = Require(Table<QiYuanCollectConfig>().Get(pos, isHigh ? 2 : 1), Refusal::ServerFault);

  const Price charms = Price::Goods(star.NeedItemID, star.NeedItemCnt);
  const bool takesMoney = isHigh && (star.NeedItemID == 0 || !player.CanPay(charms));
  player.Pay(takesMoney ? Price::Money(star.NeedMoneyType, star.NeedMoneyCnt) : charms);

  net::CSQiYuanCollectRes answer{.IsBindDiamond = request.IsBindDiamond, .LastPos = pos};
  const RewardList found = Rewards::Roll(star.CostBootyID, player.Base().Level, player.Luck());
  answer.AwardList = player.Grant(AfterAutoRefining(found, request.AutoTiLian != 0 ? request.AutoTiLianQuality : 0));
  MoveAlongDipper(player, pos, star);
  player.Push(positions);
  answer.CurPos = pos;
  answer.QiYuanZhenQi = static_cast<uint32_t>(player.Balance(CurrencyType::CURRENCY_QIYUANZHENQI));
  return answer;
}

void AddTalentAttributes(const Player& player, Attributes& sum) {
  std::map<uint32_t, float> bonuses;
  for (const net::CSQiHunEntry& item : TalentsOf<QiHuns>(player)) {
    if (item.EquipPos == 0) continue;
    sum.Add(QiHuns::WorthOf(item).Attributes(static_cast<uint32_t>(item.Level)));
    for (const auto& bonus : item.AddQiYuanAttrList) bonuses[bonus.QiYuanType] += bonus.AddAttrRate;
  }
  for (const net::CSQiYuanEntry& item : TalentsOf<QiYuans>(player)) {
    const auto* kind = item.EquipPos != 0 ? Table<QiYuanConfig>().Get(item.QiYuanID) : nullptr;
    if (kind) sum.Add(QiYuans::WorthOf(item).Attributes(item.Level, bonuses[kind->QiYuanType]));
  }
}

void GiveTalentsToVeteran(Player& player) {
  for (net::CSQiYuanEntry item : kVeteranTalents->qiYuans) {
    item.QiYuanGID = player.NewGid();
    TalentsOf<QiYuans>(player).push_back(item);
  }
  for (net::CSQiHunEntry item : kVeteranTalents->qiHuns) {
    item.QiHunGID = player.NewGid();
    TalentsOf<QiHuns>(player).push_back(item);
  }
  player.Kept<DipperPositions>() = kVeteranTalents->positions;
  player.Grant(kVeteranTalents->goods);
}

template <class Request>
void ServeRefining(Server& server, auto refine) {
  Serve<Request>(server, [refine](Player& player, const Request& request) {
    return typename Request::AnswerType{.BootyAwardList = refine(player, request)};
  });
}

// Rewards and GM lines name a kind and a count.
template <class Kind>
void ServeTalentGifts(Server& server, BootyItemType type, const char* gmCommand, void (*give)(Player&, int32_t id)) {
  OnReward(server, type, [give](Player& player, const net::CSBootyAwardItem& reward) {
    for (int32_t count = 0; count < reward.AwardItemCnt; ++count) give(player, reward.AwardItemID);
  });
  OnRoomFor(server, type, [](const Player& player) {
    return Room(int64_t{net::TianFuBag::kCapacity} - std::ssize(TalentsOf<Kind>(player)), Kind::kBagName);
  });
  OnGm(server, gmCommand, [type](Player& player, GmLine& line) {
    player.Grant({{{.AwardItemType = static_cast<int32_t>(type),
                    .AwardItemID = static_cast<int32_t>(line.Number(0)),
                    .AwardItemCnt = static_cast<int32_t>(line.Number(1, 1))}}});
  });
}

}  // namespace

void RegisterTianFuService(Server& server) {
  StartValue<DipperPositions>() = {.CurQiYuanPos = 1, .CurBDiamondQiYuanPos = 6};
  OnLoginAndReconnect(server, TellAllTalents);
  Serve<net::CSQiYuanCollectReq>(server, CollectQiYuan);
  Serve<net::CSWearQiYuanReq>(server, WearQiYuan);
  Serve<net::CSWearQiHunReq>(server, WearQiHun);
  Serve<net::CSUnWearQiYuanReq>(
      server, [](Player& player, const auto& request) { TakeOffTalent<QiYuans>(player, request.QiYuanGID); });
  Serve<net::CSUnWearQiHunReq>(
      server, [](Player& player, const auto& request) { TakeOffTalent<QiHuns>(player, request.QiHunGID); });
  Serve<net::CSQiYuanUpLevelReq>(server, [](Player& player, const auto& request) {
    LevelUpTalent<QiYuans>(player, request.QiYuanGID, request.Times);
  });
  Serve<net::CSUpLevelQiHunReq>(server, [](Player& player, const auto& request) {
    LevelUpTalent<QiHuns>(player, request.QiHunGID, request.Times);
  });
  ServeRefining<net::CSQiYuanTiLianReq>(server, [](Player& player, const auto& request) {
    return RefineTalents<QiYuans>(player, request.QiYuanGIDList);
  });
  ServeRefining<net::CSQiHunTiLianReq>(
      server, [](Player& player, const auto& request) { return RefineTalents<QiHuns>(player, request.QiHunGIDList); });
  ServeTalentGifts<QiYuans>(server, BootyItemType::BOOTY_ITEM_TYPE_QIYUAN, "addqiyuan", GiveQiYuan);
  ServeTalentGifts<QiHuns>(server, BootyItemType::BOOTY_ITEM_TYPE_QIHUN, "addqihun", GiveQiHun);
  OnAttributes(server, AddTalentAttributes);
  OnVeteran(server, GiveTalentsToVeteran);
}

}  // namespace StandIn
