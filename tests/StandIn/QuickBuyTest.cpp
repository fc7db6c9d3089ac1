// What 限购特惠 and the windows for shortages offer to whom.
#include <gmock/gmock.h>

#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FashionMessages.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/PetMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

// Has to exceed what all steps together take of any one item, since the test measures the need as
// the difference to this number.
constexpr int kPlenty = 1'000'000;
constexpr uint32_t kTreasureSand = 31011, kIron = 2004, kColdIron = 14101, kGem = 3001;
constexpr uint32_t kFormJade = 25012, kSpiritJade = 29014, kSlotSand = 29011;

// Looks at the offers the server last sent to this client and asks for nothing, so a change must
// have passed through the server before.
bool IsOffered(ServedRole& role, uint32_t itemId) {
  const auto& offers = role.Last<net::CSQuickBuyConfigNotify>().ConfigList;
  return FindIn(offers, &net::CSQuickBuyConfigEntry::ItemID, itemId) != nullptr;
}

// At the highest level, with a red pet and a piece of gear in each place.
void GrowUp(Server& server, ServedRole& role) {
  server.RunGm(role.Role(), "openfunc");
  server.Act(role.Role(), [](Player& player) {
    player.Base().Level = 60;
    auto& pets = player.Kept<net::CSPetDataRes>();
    // The pet gets the id 1, which TakeAllSteps() names when it levels and promotes it.
    pets.PetList = {{.PetGID = 1, .PetID = 22001, .Quality = 6, .Prefix = 4, .Level = 1}};
    pets.FirstFightPetGID = 1;
    auto& worn = player.Data().EquipData.EquipList;
    // Starter gear would leave two pieces in one place, so the list is emptied before it gets one
    // piece of each type from 1 to 6.
    worn.clear();
    for (int type = 1; type <= 6; ++type) {
      const auto* piece = Table<ResDef::EquipConfig>().Where(&ResDef::EquipConfig::Type, type).front();
      worn.push_back({.ItemGID = player.NewGid(), .ItemID = piece->ItemID});
    }
  });
}

// Sends the request until it is refused. It ends only for steps that run out, by a highest level
// or by lack of goods; a request that always succeeds would loop forever.
template <class Request>
void Repeat(ServedRole& role, const Request& request) {
  while (role.Try(request)) {
  }
}

// Takes each step of growth as far as it goes. Refusals are ignored, so an id or a skill that does
// not exist simply counts as no step.
void TakeAllSteps(ServedRole& role) {
  using namespace net;
  for (const ResDef::WuXueBaseConfig& art : Table<ResDef::WuXueBaseConfig>()) {
    Repeat(role, CSStudyWuXueReq{static_cast<uint32_t>(art.WuXueID)});
    Repeat(role, CSUpWuXueLvReq{static_cast<uint32_t>(art.WuXueID)});
  }
  for (int id = 1; id <= 7; ++id) {
    const auto unit = static_cast<uint32_t>(id);
    // Each unit is activated before it is raised. A step on a unit that is not owned would be
    // refused, and Repeat() would give up at once.
    role.Try(CSActivateFaBaoReq{id});
    Repeat(role, CSFaBaoUpLvReq{id});
    role.Try(CSActivateBianShenReq{id});
    Repeat(role, CSBianShenUpLvReq{id});
    Repeat(role, CSBianShenUpStarLvReq{id, kFormJade});
    role.Try(CSActivateSummonReq{id});
    Repeat(role, CSSummonUpLvReq{id});
    role.Try(CSActivateSpiritReq{id});
    Repeat(role, CSSpiritUpLvReq{id});
    Repeat(role, CSSpiritUpStarReq{id, kSpiritJade});
    Repeat(role, CSSpiritUnlockSkillSlotReq{kSlotSand, id});
    role.Try(CSActivateTianGongReq{unit});
    Repeat(role, CSTianGongUpLvReq{unit});
    Repeat(role, CSTianGongUpStarLvReq{unit});
    // Skills follow the levels of their unit, and bonds follow all units, so a step that depends
    // on those levels finds them at their highest.
    for (int skill = 1; skill <= 5; ++skill) {
      role.Try(CSActivateFaBaoSkillReq{id, skill});
      Repeat(role, CSFaBaoSkillUpLvReq{id, skill});
      Repeat(role, CSBianShenSkillUpLvReq{id, skill});
      Repeat(role, CSSummonSkillUpLvReq{id, static_cast<uint32_t>(skill)});
      Repeat(role, CSSummonAwakeUpLvReq{id, static_cast<uint32_t>(skill)});
    }
  }
  for (int bond = 1; bond <= 5; ++bond) {
    role.Try(CSBianShenBondActivateReq{bond});
    Repeat(role, CSBianShenBondUpLevelReq{bond});
  }
  Repeat(role, CSHorseLevelUpReq{});
  Repeat(role, CSWingLevelUpReq{});
  Repeat(role, CSPetLvUpReq{1});
  Repeat(role, CSPetPromotionReq{1});
  // A copy, because the requests change the real list while the loop runs. The address comparison
  // below also stays within this copy.
  const auto worn = role.Role().data.EquipData.EquipList;
  for (const CSItemData& piece : worn) {
    // The first piece is paid with cold iron and the others with iron, so both are used up in part
    // and both can be measured.
    const uint32_t material = &piece == &worn[0] ? kColdIron : kIron;
    Repeat(role, CSEquipUpStarLvReq{piece.ItemGID, material});
  }
}

// Ann takes every step and so shows how much of each item they need. Ben is as grown up but has
// taken none, so his need is exactly what she has spent.
TEST(QuickBuy, GoodsAreOfferedForAsLongAsAStepWillTakeMoreThanTheBagHolds) {
  Server server(ServedRole::Options());
  ServedRole ann(server, "ann"), ben(server, "ben");
  GrowUp(server, ann);
  GrowUp(server, ben);
  server.Act(ann.Role(), [](Player& player) {
    // Gold must not run out before the goods do, or the measured need would be too small.
    player.SetBalance(ResDef::CurrencyType::CURRENCY_GOLD, INT32_MAX);
    for (const ResDef::GoodsConfig& goods : Table<ResDef::GoodsConfig>()) player.GrantItem(goods.ItemID, kPlenty);
  });
  TakeAllSteps(ann);

  // Sets the number in the bag exactly: pays away whatever is there, then grants the wanted count.
  const auto hold = [&](const ServedRole& role, uint32_t itemId, int64_t count) {
    server.Act(role.Role(), [&](Player& player) {
      player.Pay(Price::Goods(itemId, player.CountOf(itemId)));
      player.GrantItem(itemId, count);
    });
  };
  for (const uint32_t itemId :
       {25011u,    kFormJade, 25013u,      25014u, 18050u, kTreasureSand, 31012u, 27001u, 22031u, 22032u, 22041u,
        kSlotSand, 29013u,    kSpiritJade, 28011u, 28012u, 28013u,        32021u, 32022u, 24001u, kIron,  kColdIron}) {
    SCOPED_TRACE(Table<ResDef::GoodsConfig>().Get(itemId)->Name);
    // Measured before hold() empties her bag. It must be above 0, as ben is later given one less
    // than this.
    const int64_t taken = kPlenty - ann.Player().CountOf(itemId);
    ASSERT_GT(taken, 0);
    hold(ann, itemId, 0);
    EXPECT_FALSE(IsOffered(ann, itemId)) << "all steps are done";

    // Luck decides how much the stars of gear take, and either iron serves for all of them.
    const bool isExact = itemId != kIron && itemId != kColdIron;
    EXPECT_TRUE(IsOffered(ben, itemId));
    // The edge of the rule: if the steps took 250, ben would still see the offer with 249 and no
    // longer with 250.
    hold(ben, itemId, taken - 1);
    EXPECT_TRUE(IsOffered(ben, itemId)) << taken;
    hold(ben, itemId, isExact ? taken : kPlenty);
    EXPECT_FALSE(IsOffered(ben, itemId)) << taken;
  }
  // Even ann, who has no step left, is offered the gem.
  EXPECT_TRUE(IsOffered(ann, kGem)) << "always of use";
}

TEST(QuickBuy, TicketsOfAnActivityAreOfferedWhileItRuns) {
  constexpr uint32_t kCompass = 44250, kLuckSlip = 44251;
  Server server(ServedRole::Options());
  ServedRole role(server);
  server.RunGm(role.Role(), "setlevel 15");
  EXPECT_TRUE(IsOffered(role, kCompass));
  EXPECT_FALSE(IsOffered(role, kLuckSlip));
  // The compass is offered at first and gone after 4 days; the slip is on offer 9 days after the
  // start. The offers follow the clock, though the bag has not changed.
  role.Skip(4 * kDay);
  EXPECT_FALSE(IsOffered(role, kCompass));
  role.Skip(5 * kDay);
  EXPECT_TRUE(IsOffered(role, kLuckSlip));
}

}  // namespace
}  // namespace StandIn
