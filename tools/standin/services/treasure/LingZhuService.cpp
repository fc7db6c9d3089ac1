// The beads of spirit artefacts. One lies in the bag or in a hole, and never in both.
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/LingZhuBag.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Artefacts = net::CSNotifyLingQiData;
using Artefact = net::CSLingQiEntry;
using BeadBag = net::CSNotifyLingZhuBagData;
using Bead = net::CSLingZhuEntry;

struct VeteranArtefacts {
  std::vector<Artefact> artefacts;
  std::vector<Bead> beads;
  RewardList goods;
  STORED(VeteranArtefacts, artefacts, beads, goods)
};

const DataFile<VeteranArtefacts> kVeteran("lingqi/veteran");

BeadBag BagOf(const Player& player) {
  BeadBag message = player.Kept<BeadBag>();
  message.IsTotal = 1;
  message.LingZhuCrystal = static_cast<int32_t>(player.Balance(CurrencyType::CURRENCY_LINGZHU_CRYSTAL));
  return message;
}

const LingZhuTypeConfig& TypeOf(const Bead& bead) {
  return Require(Table<LingZhuTypeConfig>().Find(bead.LingZhuType, bead.Quality), "没有这种灵珠");
}

RewardList ReturnOf(const Bead& bead) {
  const auto& goods = Require(Table<GoodsConfig>().Get(TypeOf(bead).ItemID), Refusal::ServerFault);
  return Rewards::Money(goods.DecomposeMoneyType, LingZhuWorth::Of(bead).decomposeReturn);
}

void GiveBeads(Player& player, const net::CSBootyAwardItem& reward) {
  Bead bead = {.LingZhuType = static_cast<uint32_t>(reward.AwardItemID),
               .Level = 1,
               .Quality = static_cast<uint32_t>(reward.AwardItemParam[0])};
  TypeOf(bead);
  for (int32_t count = 0; count < reward.AwardItemCnt; ++count) {
    bead.GID = player.NewGid();
    player.Kept<BeadBag>().LingZhuList.push_back(bead);
  }
}

Bead TakeFromBag(Player& player, uint32_t gid) {
  auto& bag = player.Kept<BeadBag>().LingZhuList;
  const Bead bead = Require(FindIn(bag, &Bead::GID, gid), "囊中没有这颗灵珠");
  EraseIf(bag, [gid](const Bead& other) { return other.GID == gid; });
  return bead;
}

Artefact* WearerOf(Player& player, uint32_t gid) {
  for (Artefact& artefact : player.Kept<Artefacts>().LingQiList) {
    if (FindIn(artefact.LingZhuList, &Bead::GID, gid)) return &artefact;
  }
  return nullptr;
}

Bead& Held(Player& player, uint32_t gid) {
  Require(gid != 0, "没有这颗灵珠");
  if (Artefact* wearer = WearerOf(player, gid)) return *FindIn(wearer->LingZhuList, &Bead::GID, gid);
  return Require(FindIn(player.Kept<BeadBag>().LingZhuList, &Bead::GID, gid), "没有这颗灵珠");
}

// The request names an artefact and the number of its hole.
template <class Request>
Bead& HoleOf(Player& player, const Request& request) {
  Artefact& artefact = Growth::Owned(player.Kept<Artefacts>().LingQiList, &Artefact::LingQiType, request.LingQiType);
  Require(request.LingZhuKongNo >= 1 && std::cmp_less_equal(request.LingZhuKongNo, artefact.LingZhuList.size()),
          "这个孔位尚未开启");
  return artefact.LingZhuList[static_cast<size_t>(request.LingZhuKongNo) - 1];
}

void SetBead(Player& player, const net::CSLingZhuWearReq& request) {
  Bead& hole = HoleOf(player, request);
  Require(hole.GID == 0, "请先取下孔中的灵珠");
  const Bead bead = TakeFromBag(player, request.LingZhuGID);
  const auto& beads =
      FindIn(player.Kept<Artefacts>().LingQiList, &Artefact::LingQiType, request.LingQiType)->LingZhuList;
  Require(FindIn(beads, &Bead::LingZhuType, bead.LingZhuType) == nullptr, "同类灵珠，一件灵器只可镶嵌一颗");
  const auto* row = Table<LingQiAwakenConfig>().Get(request.LingQiType, request.LingZhuKongNo);
  if (row != nullptr && row->LimitLingZhuType != 0 && row->LimitLingZhuType != bead.LingZhuType) {
    Refuse(Format("此孔只容{0}", TypeOf({.LingZhuType = row->LimitLingZhuType, .Quality = 1}).LingZhuName));
  }
  hole = bead;
}

void TakeOutBead(Player& player, const net::CSLingZhuUnWearReq& request) {
  Bead& hole = HoleOf(player, request);
  Require(hole.GID != 0 && hole.GID == request.LingZhuGID, "孔中没有这颗灵珠");
  auto& bag = player.Kept<BeadBag>().LingZhuList;
  Require(bag.size() < net::LingZhuBag::kCapacity, "灵珠囊已满，请先分解一些灵珠");
  bag.push_back(hole);
  hole = {};
}

// A bead in the bag goes by the highest artefact.
void RaiseBead(Player& player, const net::CSLingZhuUpLvReq& request) {
  Bead& bead = Held(player, request.LingZhuGID);
  const auto* next = Table<LingZhuLevelConfig>().Find(bead.LingZhuType, bead.Level + 1);
  const auto& level = Require(Table<LingZhuLevelConfig>().Get(bead.LingZhuType, bead.Level), Refusal::ServerFault);
  Require(next != nullptr && bead.Level < TypeOf(bead).LevelLimit, "这颗灵珠已达它的最高等级");
  uint32_t artefactLevel = 0;
  if (const Artefact* wearer = WearerOf(player, bead.GID)) {
    artefactLevel = wearer->Level;
  } else {
    for (const Artefact& artefact : player.Kept<Artefacts>().LingQiList)
      artefactLevel = std::max(artefactLevel, artefact.Level);
  }
  Require(artefactLevel >= level.MinLingQiLv, Format("灵器达到{0}级，方可继续升级灵珠", level.MinLingQiLv));
  player.Pay(level.NeedMoneyType, LingZhuWorth::Of(bead).levelUpPrice);
  ++bead.Level;
}

net::CSLingZhuGongFengRes Decompose(Player& player, const net::CSLingZhuGongFengReq& request) {
  Require(!request.LingZhuList.empty(), "请先选择要分解的灵珠");
  net::CSLingZhuGongFengRes answer;
  for (const uint32_t gid : request.LingZhuList) {
    const Bead bead = TakeFromBag(player, gid);
    Require(bead.IsLock == 0, "灵珠已锁定，请先解锁");
    Rewards::Add(answer.BootyList, player.Grant(ReturnOf(bead)));
  }
  return answer;
}

void EquipVeteran(Player& player) {
  const auto withId = [&player](Bead bead) {
    if (bead.LingZhuType != 0) bead.GID = player.NewGid();
    return bead;
  };
  for (Artefact artefact : kVeteran->artefacts) {
    for (Bead& bead : artefact.LingZhuList) bead = withId(bead);
    player.Kept<Artefacts>().LingQiList.push_back(artefact);
  }
  for (const Bead& bead : kVeteran->beads) player.Kept<BeadBag>().LingZhuList.push_back(withId(bead));
  player.Grant(kVeteran->goods);
}

}  // namespace

void RegisterLingZhuService(Server& server) {
  Sync<BeadBag>(server, BagOf);
  Serve<net::CSLingZhuWearReq>(server, SetBead);
  Serve<net::CSLingZhuUnWearReq>(server, TakeOutBead);
  Serve<net::CSLingZhuUpLvReq>(server, RaiseBead);
  Serve<net::CSLingZhuGongFengReq>(server, Decompose);
  Serve<net::CSLingZhuLockReq>(
      server, [](Player& player, const auto& request) { Held(player, request.LingZhuGID).IsLock = 1; });
  Serve<net::CSLingZhuUnLockReq>(
      server, [](Player& player, const auto& request) { Held(player, request.LingZhuGID).IsLock = 0; });
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_LINGZHU, GiveBeads);
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_LINGZHU, [](const Player& player) {
    return Room(int64_t{net::LingZhuBag::kCapacity} - std::ssize(player.Kept<BeadBag>().LingZhuList), "灵珠囊");
  });
  OnGm(server, "addlingzhu", [](Player& player, GmLine& line) {
    player.Grant({{{.AwardItemType = static_cast<int32_t>(BootyItemType::BOOTY_ITEM_TYPE_LINGZHU),
                    .AwardItemID = static_cast<int32_t>(line.Number(0)),
                    .AwardItemCnt = static_cast<int32_t>(line.Number(2, 1)),
                    .AwardItemParam = {static_cast<int32_t>(line.Number(1))}}}});
  });
  OnVeteran(server, EquipVeteran);
}

}  // namespace StandIn
