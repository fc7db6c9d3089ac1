/*
 * Shows the reward pop-up with a single award, taps the item in it and checks which tip window
 * comes to the top and which name it tells. A table of awards feeds one loop, and both windows are
 * closed again before the next award has its turn.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {

TEST_F(PlayedVeteran, ATapOnAGainedRewardTellsOfWhatHasCome) {
  using enum ResDef::BootyItemType;
  struct Case {
    net::CSBootyAwardItem award;
    const char* window;
    const char* says;
  };
  const Case cases[] = {
      {Award(BOOTY_ITEM_TYPE_CARD, 26101), "CardInfoTipUI", "阿竹"},
      {Award(BOOTY_ITEM_TYPE_LONGHUN_EQUIP, 15531, 1, {15001}), "LongHunEquipAttrTipsUI", "苍龙角"},
      {Award(BOOTY_ITEM_TYPE_PET, 22001, 1, {5, 0}), "EquipPropertyTipsUI", "灵狐"},
      {Award(BOOTY_ITEM_TYPE_QIYUAN, 14), "EquipPropertyTipsUI", "紫曜贪狼"},
      {Award(BOOTY_ITEM_TYPE_LINGZHU, 1, 1, {6}), "EquipPropertyTipsUI", "赤霄乾天珠"},
  };
  for (const auto& [award, window, says] : cases) {
    ICommUI::ShowGetRewardUI({{award}}, /*bShowExp=*/false);
    Tap("GetRewardUI/m_itemReward");
    EXPECT_EQ(TopWindow(), window);
    EXPECT_TRUE(IsShown(says)) << window;
    // The tip lies over the pop-up, so it goes first. A window left open here could satisfy or
    // disturb the next round's checks.
    UISys::Mgr().CloseWindow(window);
    UISys::Mgr().CloseWindow("GetRewardUI");
  }
}

}  // namespace TzGame
