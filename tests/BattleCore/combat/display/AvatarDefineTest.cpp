/*
 * Checks that dummy points and their names translate both ways.
 */
#include "BattleCore/combat/display/AvatarDefine.h"

#include "Support/BattleCore/BattleSpies.h"

namespace BattleCore {
namespace {

TEST(AvatarDefine, KnowsEachPointButNotWhatFollowsTheLast) {
  // Has to exist before the lookups, so that it catches their message.
  const BattleLog log;
  EXPECT_EQ(AvatarDefine::GetDummyPointName(DummyPoint::DM_FABAO_5), "DM_FABAO_5");
  EXPECT_EQ(AvatarDefine::GetDummyPointByName("DM_FABAO_5"), DummyPoint::DM_FABAO_5);
  // The end marker is no point, so neither direction accepts it.
  EXPECT_EQ(AvatarDefine::GetDummyPointName(DummyPoint::DM_MAX), "");
  EXPECT_TRUE(log.Has("Invalid dummy name: DM_MAX"));
  EXPECT_EQ(AvatarDefine::GetDummyPointByName("DM_MAX"), DummyPoint::DM_NONE);
}

}  // namespace
}  // namespace BattleCore
