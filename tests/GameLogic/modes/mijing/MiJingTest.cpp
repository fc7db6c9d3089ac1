// The secret realm, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/BattleLogicData.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

class MiJing : public PlayedVeteran {
 protected:
  // Expects the realm's window to be open, and ends with the result window still showing, which
  // the caller has to close.
  void EnterAndGiveUp() {
    Tap("MiJingMainUI/m_btnFight");
    Await("BattleMainUI", 20);
    Wait(6);
    Tap("m_btnPause", "m_btnHomePage");
    Await("MiJingResultUI", 20);
  }
};

TEST_F(MiJing, ItCallsUntilSeenPaysEachFightAndShutsAfterTheThird) {
  // The mark calls until the realm's window has been opened, although challenges are still left.
  EXPECT_TRUE(MiJingDataMgr::Instance().CanOperate());
  Tap("m_btnJiangHu", "m_itemJJC");
  EXPECT_FALSE(MiJingDataMgr::Instance().CanOperate());
  EXPECT_EQ(TextOf("MiJingMainUI/m_itemBest/m_textScore"), "5140");

  // One challenge is left after the first round and none after the second, so the veteran comes
  // with one of his three already used.
  for (int left = 1; left >= 0; --left) {
    EnterAndGiveUp();
    // A fight that was given up after a few seconds is paid as well.
    EXPECT_TRUE(IsShown("MiJingResultUI/m_rectItemRoot") && !IsShown("m_goNoReward"));
    Tap("MiJingResultUI/m_btnClose");
    EXPECT_EQ(MiJingDataMgr::Instance().ChallengesLeft(), left);
    Tap("m_btnJiangHu", "m_itemJJC");
  }
  TakeTips();
  Tap("MiJingMainUI/m_btnFight");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已用尽")));

  // A day later the three challenges are back, and with them the call.
  Skip(86400);
  Wait(1);
  EXPECT_EQ(MiJingDataMgr::Instance().ChallengesLeft(), 3);
  EXPECT_TRUE(MiJingDataMgr::Instance().CanOperate());
}

TEST_F(MiJing, AMoveThatHasNotBegunIsNotLostToTheNextTap) {
  Tap("m_btnJiangHu", "m_itemJJC", "MiJingMainUI/m_btnFight");
  Await("the hero", [] { return BattleSys::Instance().GetMainPlayerEntity() != nullptr; }, 20);
  BattleCore::ActorEntity& hero = *BattleSys::Instance().GetMainPlayerEntity();
  // Waits until the hero is performing the given skill, with a short limit, so a lost move fails
  // the test soon.
  const auto awaitCast = [&](uint32_t skillId) {
    Await(std::to_string(skillId), [&] { return hero.Caster->CurrSkillId() == skillId; }, 1);
  };
  BattleCoreSys::Instance().UseSkill(18111);
  awaitCast(18111);
  // 18121 is asked for during 18111, and 18131 follows before it has begun. The later tap must not
  // push 18121 out.
  BattleCoreSys::Instance().UseSkill(18121);
  Wait(0.1);
  BattleCoreSys::Instance().UseSkill(18131);
  awaitCast(18121);

  // He turns from his way towards a foe for the first of two equal moves, and the second would only aim it anew.
  auto& moves =
      BattleSys::Instance().LogicVisual().GetBattleLogicData()->FindPickups(hero.CreateData.RoleId())->CurEquipZhaoShi;
  // The loop writes through a reference into what the hero carries. With the same move in all
  // slots, the count at the end tells how many are left, whichever slot was used.
  for (BattleCore::ZhaoShiEntry& move : moves) move = {.m_id = 1, .m_skillID = 18111};
  Await("a foe", [&] { return hero.Target() != nullptr; }, 20);
  // The stick is pushed 80 to the left, so he is walking when the move is asked for and has to
  // turn first.
  Hold({375, 1050});
  MoveTo({295, 1050});
  Wait(0.3);
  BattleCoreSys::Instance().UseSkill(18111);
  awaitCast(18111);
  BattleCoreSys::Instance().UseSkill(18111);
  Wait(0.1);
  EXPECT_EQ(std::ranges::count(moves, 18111u, &BattleCore::ZhaoShiEntry::m_skillID), 1);
}

}  // namespace
}  // namespace TzGame
