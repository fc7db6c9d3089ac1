// Packs whose contents the player chooses, for money or for diamonds. Each round begins without choices.
#include "GameProto/net/CustomBagMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/shop/Adverts.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

// Offers packs whose boxes partly wait for a choice, under two activities that share the same
// templates. ChooseContent writes the choices and GivePack the purchase times, both into the
// OwnPackRound of the activity's present round, and the Sync answers read them back. A free pack,
// a diamond purchase and a completed payment all end in GivePack, which checks the pack, records
// the purchase and only then grants the contents. TellOfNewRound looks on each tick for a round
// that the player has not been told of.
struct OwnPackFile {
  net::CSNotifyCustomBagConfig money;  // without the prices
  net::CSNotifyDiamondDiyConfig diamonds;
  STORED(OwnPackFile, money, diamonds)
};

const DataFile<OwnPackFile> kOwnPacks("ownpacks/packs");

constexpr auto kMoneyPacks = ResDef::ActivityType::ACTIVITY_TYPE_CUSTOM_BAG;
constexpr auto kDiamondPacks = ResDef::ActivityType::ACTIVITY_TYPE_PERSON_DIAMOND_DIY;

// What a player did with one pack in one round. The size of buyTimes is itself the number of
// purchases. The choices stay after a purchase, so buying again gives the same contents unless the
// player changes them.
struct OwnPackState {
  std::vector<uint32_t> buyTimes;
  std::map<uint32_t, uint32_t> choices;  // contents by box
  STORED(OwnPackState, buyTimes, choices)
};

// Keyed by BagID. An entry comes into being with the first choice or purchase of that pack.
struct OwnPackRound {
  std::map<uint32_t, OwnPackState> byId;
  STORED(OwnPackRound, byId)
};

// Fills the prices into a copy, so the loaded file stays as it is. A pack without paid goods keeps
// the Price of the file; this is the kind that TakeFreePack gives out.
net::CSNotifyCustomBagConfig MoneyPacks() {
  net::CSNotifyCustomBagConfig config = kOwnPacks->money;
  for (auto& pack : config.BagData) {
    if (const PaidGoods* goods = FindPaidGoods(pack.BagID)) pack.Price = static_cast<uint32_t>(goods->Price);
  }
  return config;
}

// Null for a choice that was not made, or that is no longer offered.
const RewardList* ChosenFor(const auto& box, const OwnPackState& state) {
  const uint32_t* choice = FindIn(state.choices, box.ItemBoxID);
  if (choice == nullptr) return nullptr;
  // The stored id is looked up in the box as it is now: a stored 7 in a box that offers only 5 and
  // 6 gives null. The result points into the box's own list, so it must not outlive the pack.
  const auto* content = FindIf(box.BootyData, [choice](const auto& each) { return each.BootyID == *choice; });
  return content != nullptr ? &content->BootyList : nullptr;
}

// Serves both activities, whose messages name their fields alike. A pack that the player has
// neither chosen for nor bought has no state and so does not appear in the answer.
template <class Answer>
Answer OwnPackData(const Player& player, ResDef::ActivityType activity, const auto& packs) {
  Answer answer;
  for (const auto& [id, state] : ThisRound<OwnPackRound>(player, activity).byId) {
    const auto* pack = FindIn(packs, &std::remove_cvref_t<decltype(packs[0])>::BagID, id);
    // State may remain for a pack that the list no longer has. It is left out, and its purchases
    // do not count towards PurchasedCnt either.
    if (pack == nullptr) continue;
    auto& entry = answer.BuyBagData.add();
    entry.BagID = id;
    entry.LimitBuyCnt = pack->LimitBuyCnt;
    for (const uint32_t time : state.buyTimes) entry.BuyData.push_back({time});
    for (const auto& box : pack->ItemBoxList) {
      // ChosenFor has to come first: only when it finds something is at() sure to have an entry. A
      // choice that is no longer offered is not sent.
      if (ChosenFor(box, state)) entry.OptBoxData.push_back({state.choices.at(box.ItemBoxID), box.ItemBoxID, 1});
    }
    // The sum over the listed packs: one bought twice and another once make 3.
    answer.PurchasedCnt += static_cast<uint32_t>(state.buyTimes.size());
  }
  return answer;
}

// Returns a reference into the given list, so the list must outlive it. The callers pass those of
// kOwnPacks.
const auto& RequirePack(const auto& packs, uint32_t id) {
  return Require(FindIn(packs, &std::remove_cvref_t<decltype(packs[0])>::BagID, id), "没有这份礼包");
}

void ChooseContent(Player& player, ResDef::ActivityType activity, const auto& packs, const auto& request) {
  RequireOpen(player, activity);
  const auto& pack = RequirePack(packs, request.BagID);
  for (const auto& box : pack.ItemBoxList) {
    // Boxes of type 0 have fixed contents. A request for one passes through the loop and ends in
    // the refusal below it.
    if (box.ItemBoxID != request.ItemBoxID || box.ItemBoxType == 0) continue;
    const bool isOffered = std::ranges::any_of(
        box.BootyData, [&request](const auto& content) { return content.BootyID == request.BootyID; });
    Require(isOffered, "这一格没有这件奖励");
    // A new choice replaces the former one in the same box. It affects later purchases only, as
    // contents are granted at the time of buying.
    ThisRound<OwnPackRound>(player, activity).byId[pack.BagID].choices[box.ItemBoxID] = request.BootyID;
    return;
  }
  Require(false, "这一格的内容不能更换");
}

// Refuses while a box is empty.
RewardList ContentsOf(const auto& pack, const OwnPackState& state) {
  // A fixed box gives everything in it, a box of choice just the one content chosen. A fixed box
  // with two contents and one box of choice thus add three reward lists.
  RewardList contents;
  for (const auto& box : pack.ItemBoxList) {
    if (box.ItemBoxType != 0) {
      Rewards::Add(contents, Require(ChosenFor(box, state), "请先选好每一格的奖励"));
      continue;
    }
    for (const auto& content : box.BootyData) Rewards::Add(contents, content.BootyList);
  }
  return contents;
}

// Changes nothing, so it can run when an order is made and again when the pack is given. It uses
// find, which leaves no empty entry behind, and judges a pack without state by the start value.
// With a limit of 1, no purchase passes (0 < 1) and one purchase is refused (1 < 1).
void RequireBuyablePack(const Player& player, ResDef::ActivityType activity, const auto& pack) {
  RequireOpen(player, activity);
  const OwnPackRound& round = ThisRound<OwnPackRound>(player, activity);
  const auto state = round.byId.find(pack.BagID);
  const OwnPackState& own = state != round.byId.end() ? state->second : StartValue<OwnPackState>();
  Require(std::ssize(own.buyTimes) < pack.LimitBuyCnt, "购买次数已用完");
  // Called for its refusal alone; the contents are thrown away.
  ContentsOf(pack, own);
}

// The check comes before byId[] and push_back, so a refused pack leaves no trace in the state.
RewardList GivePack(Player& player, ResDef::ActivityType activity, const auto& pack) {
  RequireBuyablePack(player, activity, pack);
  OwnPackState& state = ThisRound<OwnPackRound>(player, activity).byId[pack.BagID];
  state.buyTimes.push_back(player.Now());
  return player.Grant(ContentsOf(pack, state));
}

net::CSGetCustomBagFreeAwardRes TakeFreePack(Player& player, const net::CSGetCustomBagFreeAwardReq& request) {
  const auto& pack = RequirePack(kOwnPacks->money.BagData, request.BagID);
  // A pack that has paid goods can be had through a payment only, not through this request.
  Require(FindPaidGoods(pack.BagID) == nullptr, "该礼包需要充值购买");
  TakeWatchedAdvert(player, ResDef::AdType::AD_TYPE_ACTIVITY);
  return {.BootyAwardList = GivePack(player, kMoneyPacks, pack)};
}

net::CSGetDiamondDiyAwardRes BuyDiamondPack(Player& player, const net::CSGetDiamondDiyAwardReq& request) {
  const auto& pack = RequirePack(kOwnPacks->diamonds.BagData, request.BagID);
  // Checked before the payment, so that a refusal costs nothing. GivePack checks once more by
  // itself.
  RequireBuyablePack(player, kDiamondPacks, pack);
  if (pack.CurrencyCnt > 0) player.Pay(pack.CurrencyType, pack.CurrencyCnt);
  return {.BootyAwardList = GivePack(player, kDiamondPacks, pack)};
}

// The configuration wipes what the client knows, and the data follow it.
template <class Config, class Data>
void TellAnew(Player& player) {
  player.Resend<Config>();
  player.Resend<Data>();
}

// Keeps the id of the last round told, apart for each activity by its enum name in the key. With 4
// stored and round 5 running, it stores 5 and sends once; later ticks find 5 and return.
template <class Config, class Data>
void TellOfNewRound(Player& player, ResDef::ActivityType activity) {
  const std::string key = "told " + std::string(EnumName(activity));
  const int round = RoundOf(player, activity).id;
  if (std::as_const(player).Count(Period::Ever, key) == round) return;
  player.Count(Period::Ever, key) = round;
  TellAnew<Config, Data>(player);
}

// A money pack's BagID is also the GoodsID it is sold under. Both handlers pass over goods that
// are no such pack.
void SellOwnPacks(Server& server) {
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    const auto* pack = FindIn(kOwnPacks->money.BagData, &net::CSCustomBagDataEntry::BagID, goods.GoodsID);
    if (pack != nullptr) RequireBuyablePack(player, kMoneyPacks, *pack);
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    const auto* pack = FindIn(kOwnPacks->money.BagData, &net::CSCustomBagDataEntry::BagID, payment.goods.GoodsID);
    if (pack == nullptr) return;
    TellReceipt<net::CSNotifyCustomBagBuySuccAward>(player, payment, GivePack(player, kMoneyPacks, *pack));
  });
}

}  // namespace

void RegisterOwnPackService(Server& server) {
  Sync<net::CSNotifyCustomBagConfig>(server, [](const Player&) { return MoneyPacks(); });
  Sync<net::CSCustomBagDataRes>(server, [](const Player& player) {
    return OwnPackData<net::CSCustomBagDataRes>(player, kMoneyPacks, kOwnPacks->money.BagData);
  });
  Sync<net::CSNotifyDiamondDiyConfig>(server, [](const Player&) { return kOwnPacks->diamonds; });
  Sync<net::CSDiamondDiyDataRes>(server, [](const Player& player) {
    return OwnPackData<net::CSDiamondDiyDataRes>(player, kDiamondPacks, kOwnPacks->diamonds.BagData);
  });
  ServeSynced<net::CSCustomBagDataReq>(server);
  ServeSynced<net::CSDiamondDiyDataReq>(server);
  // The answer brings the data along, since the configuration alone would leave the client without
  // them.
  Serve<net::CSGetDiamondDiyCfgReq>(server, [](Player& player, const auto&) {
    TellAnew<net::CSNotifyDiamondDiyConfig, net::CSDiamondDiyDataRes>(player);
  });
  OnTick(server, [](Player& player) {
    TellOfNewRound<net::CSNotifyCustomBagConfig, net::CSCustomBagDataRes>(player, kMoneyPacks);
    TellOfNewRound<net::CSNotifyDiamondDiyConfig, net::CSDiamondDiyDataRes>(player, kDiamondPacks);
  });

  Serve<net::CSChangeCustomBagReq>(server, [](Player& player, const auto& request) {
    ChooseContent(player, kMoneyPacks, kOwnPacks->money.BagData, request);
  });
  Serve<net::CSChangeDiamondDiyReq>(server, [](Player& player, const auto& request) {
    ChooseContent(player, kDiamondPacks, kOwnPacks->diamonds.BagData, request);
  });
  Serve<net::CSGetCustomBagFreeAwardReq>(server, TakeFreePack);
  Serve<net::CSGetDiamondDiyAwardReq>(server, BuyDiamondPack);
  SellOwnPacks(server);

  OnVeteran(server, [](Player& player) {
    // Puts the player in the midst of a round, with the choices made and one purchase, without
    // payment or grant. Each list needs at least two packs, and each box of choice needs a content
    // at the given index.
    const auto choose = [&player](ResDef::ActivityType activity, const auto& pack, size_t content) {
      OwnPackState& state = ThisRound<OwnPackRound>(player, activity).byId[pack.BagID];
      for (const auto& box : pack.ItemBoxList) {
        if (box.ItemBoxType != 0) state.choices[box.ItemBoxID] = box.BootyData[content].BootyID;
      }
      state.buyTimes = {player.Now()};
    };
    choose(kMoneyPacks, kOwnPacks->money.BagData[1], 1);
    choose(kDiamondPacks, kOwnPacks->diamonds.BagData[1], 0);
  });
}

}  // namespace StandIn
