// The spirits of magic treasures: wishing for them, raising them, and moving them between the bag and a treasure.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FaBaoSpiritBag.h"
#include "GameProto/rules/FaBaoSpirits.h"
#include "standin/Service.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/treasure/Treasures.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Treasures::Treasure;
using SpiritBag = net::CSNotifyFaBaoSpiritBagData;
using Spirit = net::CSFaBaoSpiritEntry;

// The pools are found by the pool id that a spirit's form names, and hold attribute ids. The
// aptitudes are in hundredths and must not be empty: GiveSpirit takes the first and last as the
// bounds of its draw, so the least belongs in front.
struct SpiritRules {
  std::map<int32_t, std::vector<int32_t>> echoPools;
  std::map<int32_t, std::vector<int32_t>> exclusivePools;
  std::vector<int> aptitudes;
  STORED(SpiritRules, echoPools, exclusivePools, aptitudes)
};

// What a veteran starts with. The GIDs of the spirits in it do not matter, as GiveVeteranTreasures
// replaces them.
struct VeteranTreasures {
  std::vector<Treasure> treasures;
  std::vector<Spirit> spirits;
  RewardList goods;
  STORED(VeteranTreasures, treasures, spirits, goods)
};

const DataFile<SpiritRules> kSpiritRules("fabao/spirits");
const DataFile<VeteranTreasures> kVeteranTreasures("fabao/veteran");

// Decides both what the client is shown and whether WishForSpirits charges, so the two cannot
// disagree.
bool IsWishFree(const Player& player) {
  return IsFunctionOpen(player, FuncType::FUNC_TYPE_FABAO_FUHUN) &&
         player.Now() >= player.Kept<SpiritBag>().NextWishFreeTime;
}

// Fills a copy. The crystals, the count and the free wish are worked out for each message, so
// whatever the kept bag holds in those fields is overwritten here.
SpiritBag SpiritBagOf(const Player& player) {
  SpiritBag message = player.Kept<SpiritBag>();
  message.IsTotal = 1;
  message.SpiritCrystal = static_cast<int32_t>(player.Balance(CurrencyType::CURRENCY_SPIRIT_CRYSTAL));
  message.FaBaoSpiritShowCnt = message.FaBaoSpiritCnt();
  message.IsWishFree = IsWishFree(player);
  return message;
}

// A spirit of an unknown form is blamed on the server, not on the player's request.
const FaBaoSpiritConfig& FormOf(const Spirit& spirit) {
  return Require(Table<FaBaoSpiritConfig>().Get(spirit.FaBaoSpiritID), Refusal::ServerFault);
}

// Each attribute once.
template <class Attributes>
void DrawAttributes(Player& player, std::vector<int32_t> pool, int count, Attributes& drawn) {
  // The pool came by value, so striking out what the spirit already has leaves the shared rules
  // untouched.
  for (const int32_t known : drawn) std::erase(pool, known);
  // The count is the size to reach, known attributes included. With 1 known and a count of 3, two
  // are drawn; with 3 known and a count of 2, none. A pool that runs dry ends it early.
  while (std::cmp_less(drawn.size(), count) && !pool.empty()) {
    const int32_t attrId = player.Luck().AnyOf(pool);
    drawn.push_back(attrId);
    std::erase(pool, attrId);
  }
}

// What a spirit is born with, and what it gains with a better form.
void DrawAttributes(Player& player, Spirit& spirit) {
  const FaBaoSpiritConfig& form = FormOf(spirit);
  const auto draw = [&](const auto& pools, int32_t pool, int least, int most, auto& drawn) {
    // A form whose pool id has no pool simply gets no attributes of that sort.
    const auto known = pools.find(pool);
    if (known != pools.end()) DrawAttributes(player, known->second, player.Luck().Between(least, most), drawn);
  };
  draw(kSpiritRules->echoPools, form.EchoAttrPoolId, form.EchoAttrCntMin, form.EchoAttrCntMax, spirit.EchoAttrList);
  draw(kSpiritRules->exclusivePools, form.ExclusiveAttrPoolId, form.ExclusiveAttrCntMin, form.ExclusiveAttrCntMax,
       spirit.ExclusiveAttrList);
}

// The crystals that its levels have cost, as far as its form gives them back.
RewardList CrystalsIn(const Spirit& spirit) {
  int64_t spent = 0;
  // Stops short of the present level, because RaiseSpirit charges the row of the level being left.
  // A spirit at level 4 has paid rows 1, 2 and 3, and one at level 1 has paid nothing.
  for (int32_t level = 1; level < spirit.Level; ++level) {
    if (const auto* row = Table<FaBaoSpiritLevelConfig>().Get(level)) spent += row->NeedMoneyCnt;
  }
  // The fraction is cut off: 155 spent at a ratio of 0.5 gives 77.
  return Rewards::Money(CurrencyType::CURRENCY_SPIRIT_CRYSTAL,
                        static_cast<int64_t>(static_cast<float>(spent) * FormOf(spirit).UpQualityReturnRatio));
}

void GiveSpirit(Player& player, int32_t spiritId) {
  Spirit spirit = {.GID = player.NewGid(), .FaBaoSpiritID = static_cast<uint32_t>(spiritId), .Level = 1};
  // The form must be known before attributes are drawn, since DrawAttributes reads its pools and
  // counts from it.
  Require(Table<FaBaoSpiritConfig>().Find(spiritId), "没有这种魂灵");
  // Drawn as a whole number and then divided, so 95 becomes an aptitude of 0.95.
  const int hundredths = player.Luck().Between(kSpiritRules->aptitudes.front(), kSpiritRules->aptitudes.back());
  spirit.Quilification = static_cast<float>(hundredths) / 100;
  DrawAttributes(player, spirit);
  player.Kept<SpiritBag>().FaBaoSpiritList.push_back(spirit);
}

// Null says only that no treasure holds the spirit. It may be in the bag or not exist, which
// ChangeSpirit finds out next.
Treasure* TreasureOf(Player& player, uint32_t gid) {
  for (Treasure& treasure : player.Kept<Treasures::All>().FaBaoList) {
    if (FindIn(treasure.FaBaoSpiritList, &Spirit::GID, gid)) return &treasure;
  }
  return nullptr;
}

// Changes a spirit wherever it is.
Spirit ChangeSpirit(Player& player, uint32_t gid, const std::function<void(Spirit&)>& change) {
  Treasure* owner = TreasureOf(player, gid);
  Spirit* spirit = owner ? FindIn(owner->FaBaoSpiritList, &Spirit::GID, gid)
                         : FindIn(player.Kept<SpiritBag>().FaBaoSpiritList, &Spirit::GID, gid);
  // One check covers both places, as the pointer is null whether the treasure or the bag was
  // searched in vain.
  change(Require(spirit, "没有这只魂灵"));
  if (owner) Treasures::Tell(player, *owner);
  // Returned as a copy, which stays good when the lists change later.
  return *spirit;
}

// Looks in the bag alone, so a spirit sitting in a treasure can be neither swallowed nor moved
// straight into another. The copy is made before the erase, which would leave a pointer into the
// bag dangling.
Spirit TakeSpirit(Player& player, uint32_t gid) {
  auto& bag = player.Kept<SpiritBag>().FaBaoSpiritList;
  const Spirit spirit = Require(FindIn(bag, &Spirit::GID, gid), "囊中没有这只魂灵");
  EraseIf(bag, [gid](const Spirit& other) { return other.GID == gid; });
  return spirit;
}

void AttachSpirit(Player& player, const net::CSFaBaoSpiritWearReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_FABAO_FUHUN), "法宝附魂尚未开启");
  Treasure& treasure = Treasures::Owned(player, request.FaBaoType);
  // Checked before TakeSpirit, so a full treasure leaves the spirit in the bag.
  Require(treasure.FaBaoSpiritList.size() < Treasures::Params().OneFaBaoMaxSpiritCnt, "这件法宝已没有空位");
  treasure.FaBaoSpiritList.push_back(TakeSpirit(player, request.FaBaoSpiritGID));
  Treasures::Tell(player, treasure);
}

void DetachSpirit(Player& player, const net::CSFaBaoSpiritUnWearReq& request) {
  Treasure& treasure = Treasures::Owned(player, request.FaBaoType);
  const uint32_t gid = request.FaBaoSpiritGID;
  const Spirit spirit = Require(FindIn(treasure.FaBaoSpiritList, &Spirit::GID, gid), "这只魂灵不在这件法宝中");
  auto& bag = player.Kept<SpiritBag>().FaBaoSpiritList;
  // The bag must have room before anything moves. The spirit is then added from a copy, and only
  // afterwards erased from the treasure.
  Require(bag.size() < net::FaBaoSpiritBag::kCapacity, "魂灵囊已满，请先吞噬一些魂灵");
  bag.push_back(spirit);
  EraseIf(treasure.FaBaoSpiritList, [gid](const Spirit& other) { return other.GID == gid; });
  Treasures::Tell(player, treasure);
}

void RaiseSpirit(Player& player, const net::CSFaBaoSpiritUpLvReq& request) {
  ChangeSpirit(player, request.GID, [&player](Spirit& spirit) {
    // Two ceilings hold: the table must have a next level, and the form must allow it. With a
    // LevelMax of 20, a spirit at 19 may rise and one at 20 may not.
    Require(Table<FaBaoSpiritLevelConfig>().Find(spirit.Level + 1) && spirit.Level < FormOf(spirit).LevelMax,
            "这只魂灵已达最高等级");
    // The price stands in the row of the present level, so going from 3 to 4 pays row 3.
    // CrystalsIn counts on this.
    player.Pay(Require(Table<FaBaoSpiritLevelConfig>().Get(spirit.Level), Refusal::ServerFault));
    ++spirit.Level;
  });
}

net::CSFaBaoSpiritQualityUpRes SwallowSpirits(Player& player, const net::CSFaBaoSpiritQualityUpReq& request) {
  Require(!request.SpiritGIDList.empty(), "请先选择要吞噬的魂灵");
  uint32_t points = 0;
  for (const uint32_t gid : request.SpiritGIDList) {
    Require(gid != request.MainGID, "魂灵不能吞噬自己");
    // Each one leaves the bag at once, so a GID listed twice is refused the second time and cannot
    // give its points again.
    const Spirit food = TakeSpirit(player, gid);
    points += FaBaoSpirits::PointsOf(food);
    player.Grant(CrystalsIn(food));
  }
  // The main spirit is looked up only after the others are gone, because erasing from the bag
  // shifts what lies behind them.
  const Spirit risen = ChangeSpirit(player, request.MainGID, [&](Spirit& spirit) {
    const FaBaoSpiritConfig& form = FormOf(spirit);
    Require(form.Quality < FaBaoSpirits::kBestQuality, "这只魂灵已是金色");
    // Points left from earlier meals count too: a score of 30 and 50 new points make 80. What the
    // rise does not use up becomes the new score.
    const FaBaoSpirits::Rise rise = FaBaoSpirits::RiseWith(form.Quality, spirit.Score + points);
    spirit.Score = rise.pointsLeft;
    if (rise.quality == form.Quality) return;
    spirit.FaBaoSpiritID =
        static_cast<uint32_t>(Require(FaBaoSpirits::FormAt(form, rise.quality), Refusal::ServerFault).ID);
    // The new form's id has to be set by now, since DrawAttributes looks the form up by it. The
    // attributes already there stay and count towards the new form's number.
    DrawAttributes(player, spirit);
  });
  return {.MainSpirit = risen};
}

net::CSFaBaoSpiritWishRes WishForSpirits(Player& player, const net::CSFaBaoSpiritWishReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_FABAO_FUHUN), "法宝附魂尚未开启");
  const auto& row = Require(Table<FaBaoSpiritWishConfig>().Find(request.WishType), "没有这种许愿");
  SpiritBag& bag = player.Kept<SpiritBag>();
  // Signed, so a bag filled beyond its capacity gives a negative number and not a huge one.
  const int64_t room = int64_t{net::FaBaoSpiritBag::kCapacity} - std::ssize(bag.FaBaoSpiritList);
  Require(room > 0, "魂灵囊已满，请先吞噬一些魂灵");
  // The whole wish must fit: ten spirits with seven places left are refused before anything is
  // paid.
  Require(row.WishCount <= room, Format("魂灵囊只余{0}个空位，请先吞噬一些魂灵", room));
  // Only the single wish can be free; a larger one is paid for and leaves the free one waiting.
  // The wait runs from now, so free wishes do not pile up while unused.
  if (request.WishType == net::FaBaoWish::One && IsWishFree(player)) {
    bag.NextWishFreeTime = player.Now() + Treasures::Params().FreeWishFaBaoSpiritInterval;
  } else {
    player.Pay(Price::Goods(row.WishItemID, row.WishItemCount));
  }
  net::CSFaBaoSpiritWishRes answer;
  // The booty is granted afresh for each wish in the row, and the answer gathers all of it.
  for (int32_t count = 0; count < row.WishCount; ++count)
    Rewards::Add(answer.BootyAwardList, player.GrantBooty(row.BootyID));
  return answer;
}

void GiveVeteranTreasures(Player& player) {
  for (Treasure treasure : kVeteranTreasures->treasures) {
    // Spirits are looked up by GID, so these copies of the shared file need numbers of their own.
    for (Spirit& spirit : treasure.FaBaoSpiritList) spirit.GID = player.NewGid();
    player.Kept<Treasures::All>().FaBaoList.push_back(treasure);
  }
  for (Spirit spirit : kVeteranTreasures->spirits) {
    spirit.GID = player.NewGid();
    player.Kept<SpiritBag>().FaBaoSpiritList.push_back(spirit);
  }
  player.Grant(kVeteranTreasures->goods);
}

}  // namespace

void RegisterHunLingService(Server& server) {
  Sync<SpiritBag>(server, SpiritBagOf);
  Serve<net::CSFaBaoSpiritWearReq>(server, AttachSpirit);
  Serve<net::CSFaBaoSpiritUnWearReq>(server, DetachSpirit);
  Serve<net::CSFaBaoSpiritUpLvReq>(server, RaiseSpirit);
  Serve<net::CSFaBaoSpiritQualityUpReq>(server, SwallowSpirits);
  Serve<net::CSFaBaoSpiritWishReq>(server, WishForSpirits);
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_FABAO_SPIRIT,
           [](Player& player, const net::CSBootyAwardItem& reward) {
             // Each is made separately, so a reward of three brings three spirits with their own
             // GIDs, aptitudes and attributes.
             for (int32_t count = 0; count < reward.AwardItemCnt; ++count) GiveSpirit(player, reward.AwardItemID);
           });
  // Measures the room against the same capacity as WishForSpirits and DetachSpirit.
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_FABAO_SPIRIT, [](const Player& player) {
    return Room(int64_t{net::FaBaoSpiritBag::kCapacity} - std::ssize(player.Kept<SpiritBag>().FaBaoSpiritList),
                "魂灵囊");
  });
  // Takes the spirit's form id first and then how many.
  OnGm(server, "addhunling", [](Player& player, GmLine& line) {
    player.Grant({{{.AwardItemType = static_cast<int32_t>(BootyItemType::BOOTY_ITEM_TYPE_FABAO_SPIRIT),
                    .AwardItemID = static_cast<int32_t>(line.Number(0)),
                    .AwardItemCnt = static_cast<int32_t>(line.Number(1, 1))}}});
  });
  OnVeteran(server, GiveVeteranTreasures);
}

}  // namespace StandIn
