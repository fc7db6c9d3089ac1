// The dragon soul, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "Engine/Ui/UiRect.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/equip/LongHun.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class DragonSoul : public PlayedVeteran {
 protected:
  using Pieces = StandIn::LongHun::Pieces;
  static constexpr auto kLongShi = ResDef::CurrencyType::CURRENCY_LONGSHI;

  static const PlayerLongHunData& Soul() { return CurrentRole()->LongHunData(); }
  // The first slot in the client's copy. A slot stays in the list when its piece is taken off,
  // with ItemGID 0, so this can still be called then.
  static const LongHunInfo& Horn() { return Soul().Slots().front(); }

  void Open() { Tap("m_btnEquip", "龙魂"); }
  void OpenForge() { Play("m_btnEquip 龙魂 m_itemEquip1 m_btnForge"); }

  // Edits the server's pieces and then sends them all, since the edit alone would leave the client
  // with its old copy.
  void ChangePieces(const std::function<void(Pieces&)>& change) {
    Act([&](StandIn::Player& player) {
      change(player.Kept<Pieces>());
      StandIn::LongHun::TellAllPieces(player);
    });
  }
  // The result comes back through a captured local, so this relies on Act having run the read
  // before it returns.
  int64_t OnServer(const std::function<int64_t(StandIn::Player&)>& read) {
    int64_t value = 0;
    Act([&](StandIn::Player& player) { value = read(player); });
    return value;
  }
  int64_t LongShi() {
    return OnServer([](StandIn::Player& player) { return player.Balance(kLongShi); });
  }
  int64_t Power() {
    return OnServer([](StandIn::Player& player) { return player.Base().FightVal; });
  }
};

TEST_F(DragonSoul, TenLevelsStopAtTheBreakthroughAndTheLevelCapsThePieces) {
  const int64_t powerBefore = Power();
  const uint32_t goldBefore = CurrentRole()->Gold();
  Open();
  const std::string price = TextOf("m_btnUpLvTen/m_textCost");
  // The soul starts at level 8, so the ten-level button offers the 2 levels up to the breakthrough
  // at 10, and its price covers just those.
  EXPECT_EQ(TextOf("m_btnUpLvTen/m_textName"), "升2级");
  EXPECT_EQ(TextOf("m_textMaterial"), "38");
  Tap("m_btnUpLvTen");
  EXPECT_EQ(price, std::to_string(goldBefore - CurrentRole()->Gold()));
  EXPECT_EQ(TextOf("m_textLv"), "10级");
  EXPECT_FALSE(IsShown("m_btnUpLv"));
  Tap("m_btnBreak");
  EXPECT_GT(Power(), powerBefore);

  // The breakthrough has made the soul level 11. The ten-level button takes the horn to the same
  // 11, and one more level is refused.
  Tap("m_itemEquip1", "m_btnForge", "m_btnLevelUpTen", "m_btnLevelUpOne");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("不能超过龙魂等级")));
  Restart();
  EXPECT_EQ(Soul().GetLongHunLevel(), 11u);
  EXPECT_EQ(Horn().Level(), 11u);
}

TEST_F(DragonSoul, TheRoleMustBeAboveTheLevelThatTheRowNames) {
  Gm("setlevel 16");
  Open();
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), Contains("角色达到17级后方可进行"));
  EXPECT_EQ(Soul().GetLongHunLevel(), 8u);
}

TEST_F(DragonSoul, AtItsTopBothButtonsAreGrey) {
  Act([](StandIn::Player& player) { player.Kept<StandIn::LongHun::Soul>().level = 30; });
  Restart();
  Open();
  for (const char* button : {"m_btnUpLv", "m_btnUpLvTen"}) {
    EXPECT_TRUE(Engine::UiRect::Of(&Node(button))->IsGrey()) << button;
  }
}

TEST_F(DragonSoul, AGainedPieceIsNewButOneTakenOffIsNot) {
  ChangePieces([](Pieces& pieces) {
    pieces.bag.clear();
    // The worn horn holds a stone, so wearing another piece must hand it back: the count of 4002
    // rises by one, and the old horn lands in the bag without the mark of a new piece.
    pieces.worn.front().EquipHoleStone = {{1, 4002}};
  });
  const uint32_t stones = ActorHelper::GetItemNum(4002);
  Gm("addlonghun 15641");
  Open();
  Tap("背包");
  EXPECT_TRUE(IsShown("LongHunBagItem/m_goNew"));
  Tap("LongHunBagItem", "m_btnWear");
  EXPECT_EQ(Horn().FullName(), "跃渊·应龙角");
  EXPECT_EQ(ActorHelper::GetItemNum(4002), stones + 1);
  EXPECT_EQ(CountOf("LongHunBagItem"), 1);
  EXPECT_FALSE(IsShown("LongHunBagItem/m_goNew"));
}

TEST_F(DragonSoul, ABatchRefusesLockedPiecesDropsVanishedOnesAndKeepsTheDailyLimit) {
  const int64_t before = LongShi();
  Act([](StandIn::Player& player) {
    // Leaves room for 5 more today, so the batch below pays 5 whatever the pieces are worth.
    player.Count(StandIn::Period::Day, StandIn::LongHun::kDailyLongShi) =
        PlayerLongHunData::GetDailyDecomposeQiHun() - 5;
  });
  ChangePieces([](Pieces& pieces) { pieces.bag.resize(3); });
  Open();
  Tap("背包", "LongHunBagItem", "m_btnLock");
  TapAt({20, 20});
  // All three cells are tapped, but the locked one is refused with a tip, so two stay picked.
  Tap("m_btnBatchDecompose", "LongHunBagItem", "LongHunBagItem[1]", "LongHunBagItem[2]");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("锁")));

  // One of the two picked pieces vanishes, so the return must be reckoned anew for the one still
  // there. Once that has burnt, the bag holds the locked piece alone.
  ChangePieces([](Pieces& pieces) { pieces.bag.erase(pieces.bag.begin() + 1); });
  EXPECT_THAT(TextsOf("FurnaceReturn/m_textNum"), ElementsAre("600", "5"));
  Tap("m_btnConfirmDecompose", "确定");
  EXPECT_EQ(LongShi(), before + 5);
  EXPECT_EQ(Soul().Bag().size(), 1u);
  EXPECT_TRUE(IsShown("m_btnBatchDecompose"));
  Skip(24 * 3600);
  Await("the new day", [] { return Soul().GetDailyQiHunNum() == 0; });
}

TEST_F(DragonSoul, AFullBagMakesOnlyTheCellsInSight) {
  Gm("fillbag");
  ASSERT_GT(Soul().Bag().size(), 64u);
  Open();
  Tap("背包");
  EXPECT_LT(CountOf("LongHunBagItem"), 64);
}

TEST_F(DragonSoul, OnePieceIsDecomposedFromItsTipsUnlessItIsLocked) {
  const int64_t before = LongShi();
  ChangePieces([](Pieces& pieces) { pieces.bag.resize(1); });
  Open();
  Tap("背包", "LongHunBagItem", "m_btnLock", "m_btnResolve");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("锁")));
  // The lock button works as a switch: this second tap unlocks the piece, and decomposing goes
  // through.
  Tap("m_btnLock", "m_btnResolve", "m_btnDecompose");
  EXPECT_TRUE(Soul().Bag().empty());
  EXPECT_GT(LongShi(), before);
  EXPECT_FALSE(IsShown("EquipDecomposeTipUI"));
}

TEST_F(DragonSoul, ReforgingAndRefiningGoByItsOwnTablesAndCostLongShi) {
  const int64_t before = LongShi();
  OpenForge();
  Tap("重铸");
  const std::string promised = TextOf("m_textNextVal");
  Tap("m_btnReforge");
  EXPECT_EQ(TextOf("m_textEquipName"), "乘雾·苍龙角");
  EXPECT_EQ(TextOf("m_itemAttrs/m_textVal"), promised);
  Tap("m_btnXiLian");
  // Refining lays its roll aside in ExtraXiLianAttrData, and m_btnOk makes it the horn's own
  // attribute. It is read before that tap to have something to compare with.
  const float rolled = Horn().ExtraXiLianAttrData().ExtraAttrList[0].AttrValue;
  Tap("m_btnOk");
  EXPECT_EQ(Horn().ExtraAttrData().ExtraAttrList[0].AttrValue, rolled);
  EXPECT_EQ(LongShi(), before - 70 - 10);
}

TEST_F(DragonSoul, TheLastStarOfAStageWakesTheSetAndTheNextNeedsAHigherSoul) {
  ChangePieces([](Pieces& pieces) {
    // The piece from the bag becomes the fifth worn one. All are set to three stars and then the
    // horn back to two, so that its next star completes the set.
    pieces.worn.push_back(pieces.bag.front());
    pieces.bag.clear();
    for (auto& piece : pieces.worn) piece.StarLv = 3;
    pieces.worn.front().StarLv = 2;
  });
  OpenForge();
  Tap("淬炼", "WakeUpMaterialItem[2]", "m_btnUpStar");
  EXPECT_EQ(TextOf("m_textJueXing"), "潜龙初醒套装");
  Tap("m_btnOk", "m_btnUpStar");
  EXPECT_THAT(TakeTips(), Contains("龙魂达到11级，方可继续淬炼"));
}

TEST_F(DragonSoul, PuttingOnTheFifthPieceOfAStageWakesTheSetToo) {
  ChangePieces([](Pieces& pieces) {
    pieces.bag.resize(1);
    pieces.bag.front().StarLv = 3;
    for (auto& piece : pieces.worn) piece.StarLv = 3;
  });
  Open();
  Tap("背包", "LongHunBagItem", "m_btnWear");
  EXPECT_EQ(TextOf("m_textJueXing"), "潜龙初醒套装");
}

TEST_F(PlayedGame, TheDragonSoulsShutTabsLeaveThePageAsItWas) {
  Act([](StandIn::Player& player) {
    // This role is a new one, so a piece is put on him here, before the restart that brings it to
    // the client.
    player.Kept<StandIn::LongHun::Pieces>().worn = {
        {.ItemGID = player.NewGid(), .ItemID = 15001, .Level = 1, .Quality = 2, .Prefix = 1}};
  });
  Play("gm openfunc 2 224; restart; m_btnEquip 龙魂 技能");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("15级")));
  Tap("m_btnUpLvTen");
  // The level button still answers, so the refused tab has left the first page in place.
  EXPECT_THAT(TakeTips(), ElementsAre("角色达到13级后方可进行"));

  Tap("m_itemEquip1", "m_btnForge", "重铸", "淬炼");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("7级")));
  Act(StandIn::LongHun::TellWorn);
  EXPECT_TRUE(IsShown("m_btnReforge")) << "nor does a push turn to the shut tab";
}

TEST_F(DragonSoul, HolesOpenWithTheSoulsLevel) {
  OpenForge();
  Tap("注灵", "m_btnAdd[1]", "m_btnInlay");
  EXPECT_EQ(TextOf("m_textProName"), "二级木龙晶");
  EXPECT_EQ(TextOf("m_textOpenLv"), "龙魂升至15级开启");
  Tap("m_btnUnInlay");
  EXPECT_TRUE(Horn().EquipHoleStone().empty());
}

TEST_F(DragonSoul, EngravingAgainAsksFirstAndAnEmptiedSlotCountsForNoSuit) {
  OpenForge();
  Tap("铭刻", "m_btnMingKe");
  const uint32_t first = Horn().MingKeSuitType();
  EXPECT_THAT(TextOf("m_itemSuit/m_textTitle"), HasSubstr("(1/5)"));
  Tap("MingKeResultUI/m_btnClose", "m_btnMingKe");
  // The second press asks first, so the suit is unchanged until the confirmation below.
  EXPECT_EQ(Horn().MingKeSuitType(), first);
  Tap("确定", "MingKeResultUI/m_btnClose");
  const uint32_t second = Horn().MingKeSuitType();
  EXPECT_NE(second, first);

  // Sent directly rather than by taps. The emptied slot must then count neither for the suit it
  // was engraved with nor as something that can be made stronger.
  LongHunNetMgr::UnWearLongHunEquipReq(Horn().ItemGID());
  Await("the empty slot", [] { return Horn().ItemGID() == 0; });
  EXPECT_EQ(Soul().GetMingKeNum(second, 1), 0u);
  EXPECT_FALSE(Soul().CheckCanStronger(Horn()));
}

class DragonSoulWithoutEngravings : public DragonSoul {
 protected:
  // Done before SetUp starts the game, so that the page finds no engravings from its first look
  // on.
  DragonSoulWithoutEngravings() { m_tables.Put<ResDef::LongHunEquipMingKeActiveCfg>({}); }

  TestTables m_tables;
};

TEST_F(DragonSoulWithoutEngravings, TheEngravingPageIsEmptyAndRefuses) {
  OpenForge();
  Tap("铭刻", "m_btnMingKe");
  EXPECT_EQ(CountOf("LongHunMingKeItem"), 0);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("无法铭刻")));
}

TEST_F(DragonSoul, ASkillAtItsTopLightsNoRedPoint) {
  EXPECT_TRUE(Soul().CheckCanUpSkillLv());
  Act([](StandIn::Player& player) {
    // All five skills stand at level 5, their top, so the red point that was lit above has to go
    // out.
    player.Synced<net::CSNotifyLongHunSkillData>().SkillList = {{1, 5}, {2, 5}, {3, 5}, {4, 5}, {5, 5}};
  });
  EXPECT_FALSE(Soul().CheckCanUpSkillLv());
}

TEST_F(DragonSoul, ALearntSkillIsCastInBattleAndTheServerAgrees) {
  Open();
  // Learns a skill, raises it to level 2 and puts it into a slot; after the restart the client can
  // know of this only from the server.
  Play("技能 m_btnAction m_btnActive m_btnUpLv UnitSkillUI/m_btnClose m_goAdd[2] UnitSkillRow m_btnSelect");
  Restart();
  EXPECT_EQ(Soul().GetSkillLv(1), 2u);
  EXPECT_EQ(Soul().GetEquipSkillID(2), 1u);

  StagePlay::StartChapter(*this, 3);
  StagePlay::WinStage(*this);
  // The skill is cast in the second stage; the third is entered to see that its button does not
  // come back.
  StagePlay::PassGate(*this);
  Tap("m_itemLongHunSkill");
  Await("the cast", [this] { return !IsShown("m_itemLongHunSkill"); });
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  EXPECT_FALSE(IsShown("m_itemLongHunSkill")) << "it is cast once in a chapter";
}

TEST_F(DragonSoul, DeedsCompleteATaskWhoseChainThenGoesOn) {
  Open();
  EXPECT_EQ(Soul().GetLongHunTaskDataEntry(202)->CompleteTime, 0u);
  Tap("m_btnUpLvTen", "m_btnTask");
  EXPECT_NE(Soul().GetLongHunTaskDataEntry(202)->CompleteTime, 0u);
  const uint32_t scrolls = ActorHelper::GetItemNum(15107);
  const auto titles = [this] { return TextsOf("ClaimRow/m_textName"); };
  EXPECT_THAT(titles(), Contains("龙魂累计提升4级"));
  // Claims task 201 by a direct request. The two scrolls prove that the answer has come, so the
  // restart cannot cut it off.
  LongHunNetMgr::ReqDrawnTaskAward(201);
  Await("the reward", [&] { return ActorHelper::GetItemNum(15107) == scrolls + 2; });
  Restart();
  Open();
  Tap("m_btnTask");
  EXPECT_THAT(titles(), Contains("龙魂累计提升9级"));
  Tap("m_btnGet");
  EXPECT_NE(TopWindow(), "LongHunZhiBaoUI") << "the rewards are shown";
}

}  // namespace
}  // namespace TzGame
