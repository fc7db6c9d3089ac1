// What the stand-in refuses to do with summoned beasts, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/SummonMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// Requests about summoned beasts that a careful client would not send go straight to the server,
// and the refusals are compared as text. The constructor gives the role two beasts, one at its
// ceilings and one at the beginning, so that both ends of a rule can be tried. As the requests are
// refused, they leave the state for the next one unchanged, and the last check confirms that
// nothing was spent.
struct SummonService : testing::Test {
  SummonService() {
    server.Act(role.Role(), [](Player& player) {
      // Beast 1 has its level, its form 1 and its skill 1 at the top; beast 2 has neither form nor
      // skill, so requests for those find nothing.
      player.Kept<CSNotifySummonData>().SummonList = {
          {.SummonID = 1, .Level = 20, .AwakeList = {{1, 5}}, .SkillList = {{1, 5}}}, {.SummonID = 2, .Level = 1}};
    });
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SummonService, RefusesWhatTheClientLeavesToIt) {
  role.Give("兽元丹×99, 返祖晶×5, 御灵玉简×99, 铜钱×99999");
  EXPECT_EQ(role.Refusal(CSActivateSummonReq{3}), "召唤尚未开启");
  EXPECT_EQ(role.Refusal(CSSummonUpLvReq{1}), "已达最高等级");
  // The sentence contains the level that is needed, so just its fixed beginning is compared.
  EXPECT_THAT(role.Refusal(CSSummonUpLvReq{2}), testing::HasSubstr("角色达到"));
  EXPECT_EQ(role.Refusal(CSSummonUpLvReq{-1}), "尚未激活");

  EXPECT_EQ(role.Refusal(CSSummonAwakeUpLvReq{1, 1}), "已达最高等级");
  EXPECT_EQ(role.Refusal(CSSummonAwakeUpLvReq{1, 0}), "没有这种形态");
  // Five 返祖晶 were given, too few for this first step, so here the payment is what fails.
  EXPECT_EQ(role.Refusal(CSSummonAwakeUpLvReq{2, 1}), "返祖晶不足");
  EXPECT_EQ(role.Refusal(CSWearSummonAwakeReq{2, 1}), "这种形态尚未觉醒");
  EXPECT_EQ(role.Refusal(CSUnWearSummonAwakeReq{1, 1}), "并未使用这种形态");
  // Form 0 must not pass for the form in use when the beast wears none.
  EXPECT_EQ(role.Refusal(CSUnWearSummonAwakeReq{1, 0}), "并未使用这种形态");

  EXPECT_EQ(role.Refusal(CSSummonSkillUpLvReq{1, 1}), "已达最高等级");
  EXPECT_EQ(role.Refusal(CSSummonSkillUpLvReq{2, 1}), "尚未领悟这门神通");
  EXPECT_EQ(role.Refusal(CSSummonStoveUpLvReq{}), "召唤尚未开启");

  // Position -1 is no position, whereas position 1 exists but is still closed.
  EXPECT_EQ(role.Refusal(CSWearSummonReq{1, -1}), "请先选择一个位置");
  EXPECT_EQ(role.Refusal(CSWearSummonReq{1, 1}), "这个位置尚未开启");
  EXPECT_EQ(role.Refusal(CSWearSummonReq{3, 0}), "尚未激活");
  EXPECT_EQ(role.Refusal(CSUnWearSummonReq{-1}), "请先选择一个位置");
  EXPECT_EQ(role.Refusal(CSUnWearSummonReq{0}), "这个位置上没有召唤兽");
  // The full 99 from the start are left.
  EXPECT_EQ(role.Player().CountOf(28011), 99) << "nothing was paid";
}

}  // namespace
}  // namespace StandIn
