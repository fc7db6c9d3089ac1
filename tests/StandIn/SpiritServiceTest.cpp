// What the stand-in refuses to do with spirits, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/SpiritMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// Requests that a well-behaved client would hold back are sent straight to the server, and the
// text of the answer is compared, with an empty text for success. The fixture writes two spirits
// and one skill into the role's data, so that ceilings are met without playing up to them. Within
// a test the requests share that role, so a request that is granted changes what the later ones
// meet.
constexpr int32_t kSpiritSeal = 29001;
constexpr int32_t kSand = 29011;

struct SpiritService : testing::Test {
  SpiritService() {
    server.Act(role.Role(), [](Player& player) {
      // Spirit 1 stands at the ceiling of both level and stars, while spirit 2 has room in both,
      // so that a request for it gets as far as the check of its material.
      player.Synced<CSNotifySpiritData>().SpiritList = {{.SpiritID = 1, .Level = 20, .StarLevel = 6},
                                                        {.SpiritID = 2, .Level = 3, .StarLevel = 1}};
      player.Synced<CSNotifySpiritSkillBagData>().SkillList = {{29104, 1}};
    });
  }

  // The server has to be declared before the role that is built on it; both exist by the time the
  // constructor's body runs.
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SpiritService, RefusesWhatTheClientLeavesToIt) {
  // Plenty of everything, so that a refusal below cannot be put down to missing materials.
  role.Give("青冥魂印×9, 启窍灵砂×9, 养神丹×99, 铜钱×99999");
  EXPECT_EQ(role.Refusal(CSActivateSpiritReq{3}), "元神尚未开启");
  EXPECT_EQ(role.Refusal(CSSpiritUpLvReq{1}), "已达最高等级");
  EXPECT_EQ(role.Refusal(CSSpiritUpLvReq{7}), "尚未激活");
  EXPECT_EQ(role.Refusal(CSSpiritUpStarReq{1, kSpiritSeal}), "已突破至最高阶");
  EXPECT_EQ(role.Refusal(CSSpiritUpStarReq{2, 0}), "请选择突破材料");
  EXPECT_EQ(role.Refusal(CSSpiritUpStarReq{2, kSpiritSeal}), "此物不能用于突破");
  EXPECT_EQ(role.Refusal(CSUnWearSpiritReq{1}), "尚未出战");

  // Slot -1 does not exist at all, whereas slot 3 exists but is still closed; the next test opens
  // it.
  EXPECT_EQ(role.Refusal(CSSpiritEquipSkillReq{29104, -1}), "没有这处灵窍");
  EXPECT_EQ(role.Refusal(CSSpiritEquipSkillReq{29104, 3}), "灵窍未开，或已有神通");
  EXPECT_EQ(role.Refusal(CSSpiritEquipSkillReq{29101, 1}), "尚未习得这门神通");
  EXPECT_EQ(role.Refusal(CSSpiritUnEquipSkillReq{1}), "灵窍中没有神通");
  EXPECT_EQ(role.Refusal(CSSpiritSkillUpLvReq{0}), "尚未参悟这门神通");
  EXPECT_EQ(role.Refusal(CSSpiritUnlockSkillSlotReq{kSand, 1}), "灵窍已通");
  EXPECT_EQ(role.Refusal(CSSpiritUnlockSkillSlotReq{kSpiritSeal, 3}), "此物不能用于通窍");

  EXPECT_EQ(role.Refusal(CSSpiritAddFormatReq{2, 2, 0}), "元神突破的阶数不足");
  EXPECT_EQ(role.Refusal(CSSpiritAddFormatReq{3, 1, 0}), "元神的品质不足");
  EXPECT_EQ(role.Refusal(CSSpiritAddFormatReq{1, 1, 2}), "要替换的元神不在阵中");
  // Nine seals were given at the start, so the refusals came before any payment.
  EXPECT_EQ(role.Player().CountOf(kSpiritSeal), 9) << "nothing was paid";
}

TEST_F(SpiritService, AnOpenedSlotKeepsItsFullProgress) {
  role.Give("启窍灵砂×9");
  // Two grains fill the slot to 60, and the third is refused rather than swallowed.
  for (int grain = 0; grain < 2; ++grain) EXPECT_EQ(role.Refusal(CSSpiritUnlockSkillSlotReq{kSand, 3}), "");
  EXPECT_EQ(role.Refusal(CSSpiritUnlockSkillSlotReq{kSand, 3}), "灵窍已通");
  EXPECT_EQ(role.Refusal(CSSpiritEquipSkillReq{29104, 3}), "");
  // Slot 3 is expected as the first entry, so a place in this list is not the slot's number.
  const CSSpiritSkillSlotEntry& slot = role.Last<CSNotifySpiritSkillSlotData>().SlotList[0];
  EXPECT_EQ(slot.UnlockProgress, 60);
  EXPECT_EQ(slot.Skill.SkillID, 29104u);
  // Equipping moves the skill out of the bag instead of copying it.
  EXPECT_TRUE(role.Last<CSNotifySpiritSkillBagData>().SkillList.empty());
}

}  // namespace
}  // namespace StandIn
