#include <gmock/gmock.h>

#include "GameProto/ResDef/PetComposeConfig.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/PetMessages.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/pet/Pets.h"

namespace StandIn {
namespace {

using namespace net;

// One in twenty, by VariationChance.
TEST(PetService, AFewOfTheCalledPetsAreRareBornAndHaveAFeature) {
  constexpr int kCalls = 150;
  Server server{ServedRole::Options()};
  ServedRole role(server);
  server.Act(role.Role(), [](Player& player) { player.Kept<CSPetDataRes>().PetList.clear(); });
  role.Give(Format("灵狐灵契×{0}", kCalls));
  const uint32_t gid = FindIn(role.Role().data.BagData.ItemData, &CSItemData::ItemID, 22001)->ItemGID;
  EXPECT_EQ(role.Refusal(CSItemUseReq{.ItemGID = gid, .ItemNum = kCalls}), "");
  const auto pets = role.Player().Kept<CSPetDataRes>().PetList;
  const auto varied = std::ranges::count_if(pets, [](const CSPetEntry& pet) { return pet.IsVaried != 0; });
  EXPECT_THAT(varied, testing::AllOf(testing::Gt(kCalls / 40), testing::Lt(kCalls / 10)));
  for (const CSPetEntry& pet : pets) EXPECT_EQ(pet.IsVaried != 0, pet.VariedTypeID != 0);
}

TEST(PetService, WhatAPetSetsAlightBurnsAsItsMastersFoesDo) {
  Server server{ServedRole::Options()};
  ServedRole role(server);
  server.Act(role.Role(), [](Player& player) {
    player.Kept<CSPetDataRes>().FirstFightPetGID =
        Pets::TakeIn(player, 22001, /*quality=*/1, /*isVaried=*/false).PetGID;
  });
  const CSBattleLevelPlayData hero = BattlePlayerOf(role.Player());
  ASSERT_EQ(hero.BaseData.PetData.size(), 1u);
  EXPECT_GT(hero.AttrData.MagicFireRatio, 0);
  EXPECT_EQ(hero.BaseData.PetData[0].AttrData.MagicFireRatio, hero.AttrData.MagicFireRatio);
}

struct PetFood : testing::Test {
  static constexpr uint32_t kFox = 22001, kFruit = 22021, kLevelPill = 22031, kPromotionJade = 22041;

  // Gives its unique id.
  uint32_t TakeIn(const std::function<void(CSPetEntry&)>& change) {
    uint32_t gid = 0;
    server.Act(role.Role(), [&](Player& player) {
      CSPetEntry& pet = Pets::TakeIn(player, kFox, /*quality=*/1, /*isVaried=*/false);
      change(pet);
      gid = pet.PetGID;
    });
    return gid;
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(PetFood, WhatWasSpentOnItsLevelsAndPromotionsComesBackAsFromTheFurnace) {
  const uint32_t eater = TakeIn([](CSPetEntry&) {});
  const uint32_t food = TakeIn([](CSPetEntry& pet) {
    pet.Level = 5;
    pet.PromotionLevel = 3;
  });
  EXPECT_EQ(role.Refusal(CSPetQualityUpReq{.MainPetGID = eater, .PetGIDList = {food}}), "");
  EXPECT_EQ(role.Player().CountOf(kLevelPill), 9) << "four fifths of 2 + 3 + 3 + 4";
  EXPECT_EQ(role.Player().CountOf(kPromotionJade), 5) << "and of 3 + 4";
}

TEST_F(PetFood, NoMoreFruitIsEatenThanTheTopGradeNeeds) {
  const uint32_t eater = TakeIn([](CSPetEntry& pet) {
    pet.Quality = Pets::kTopQuality;
    pet.Prefix = Pets::kTopPrefix - 1;
    pet.Score = Table<ResDef::PetComposeConfig>().Get(pet.Quality, pet.Prefix)->QualityUpNeedScore - 101;
  });
  role.Give("灵玉果×30, 千年灵玉果×2");
  const CSPetQualityUpReq meal = {.MainPetGID = eater, .UseItemInfo = {{30, kFruit}, {2, kFruit + 1}}};
  EXPECT_EQ(role.Refusal(meal), "");
  EXPECT_EQ(role.Player().CountOf(kFruit), 30 - 3);
  EXPECT_EQ(role.Player().CountOf(kFruit + 1), 2);
  EXPECT_EQ(role.Refusal(meal), "已是红色卓越，品质无可再升");
}

}  // namespace
}  // namespace StandIn
