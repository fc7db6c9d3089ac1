#include <gmock/gmock.h>

#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/PetMessages.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "Support/GameNative/ServedRole.h"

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

}  // namespace
}  // namespace StandIn
