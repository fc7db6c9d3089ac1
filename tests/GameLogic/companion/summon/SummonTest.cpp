// Summoned beasts, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/companion/summon/SummonNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/StoveCollectConfig.h"
#include "GameProto/ResDef/SummonSkillConfig.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/rules/SummonWorth.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/OwnStage.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

enum : uint32_t { kJiaoDuan = 1, kBiFang = 2, kBaiZe = 3, kZhuLong = 4 };

SummonDataMgr& Summons() { return SummonDataMgr::Instance(); }
const net::CSSummonEntry& Beast(uint32_t id) { return *Summons().GetSummonInfoById(id); }
uint32_t Held(uint32_t itemId) { return CurrentRole()->GetItemNum(itemId); }

class SummonPlay : public PlayedVeteran {
 protected:
  void Open(std::string_view page = "培养") { Tap("m_btnEquip", "召唤", page); }
  template <class Message>
  void Push(const Message& message) {
    Act([&message](StandIn::Player& player) { player.Push(message); });
    Wait(0.1);
  }
};

TEST_F(PlayedGame, TheSeventeenthLevelBringsANewRoleHisFirstBeast) {
  Play("gm setlevel 16; gm openfunc 2 237");
  RiseTo(17);
  Restart();
  const int32_t life = CurrentRole()->AttrData().MaxHP;
  Tap("m_btnEquip", "召唤");
  const std::string promised = TextOf("m_textFight");
  Tap("m_btnActive");
  EXPECT_EQ(TextOf("m_textFight"), promised);
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 60);
  EXPECT_THAT(Beast(kJiaoDuan).SkillList, testing::SizeIs(1)) << "the skill of the first level";
  Tap("m_btnLevelUp");
  EXPECT_EQ(Beast(kJiaoDuan).Level, 2u);
  Play("gm setlevel 16");
  TakeTips();
  Tap("m_btnLevelUp");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("角色达到")));
  Tap("m_btnFight", "SummonFightItem[0]", "m_btnEquip");
  EXPECT_EQ(TopWindow(), "SummonUI") << "a change of the places closes their window";

  Restart();
  EXPECT_THAT(Summons().SummonFightList(), ElementsAre(kJiaoDuan));
  EXPECT_EQ(Beast(kJiaoDuan).Level, 2u);
}

TEST_F(SummonPlay, ABeastTakesAPlaceAndLeavesIt) {
  Open();
  Tap("UnitCell[1]", "m_btnFight", "SummonFightUI/m_btnEquip");
  EXPECT_THAT(TakeTips(), ElementsAre("请先选择一个位置"));
  Tap("SummonFightItem[3]", "SummonFightUI/m_btnEquip");
  EXPECT_THAT(TakeTips(), ElementsAre("这个位置尚未开启"));
  Tap("SummonFightItem[0]", "SummonFightUI/m_btnEquip");
  EXPECT_THAT(Summons().SummonFightList(), ElementsAre(kBiFang, kJiaoDuan, 0));
  Tap("m_btnFight", "SummonFightItem[2]", "SummonFightUI/m_btnEquip");
  EXPECT_THAT(Summons().SummonFightList(), ElementsAre(0, kJiaoDuan, kBiFang)) << "it has moved";
  Tap("m_btnFight", "SummonFightItem[1]", "m_btnUnwear");
  EXPECT_THAT(Summons().SummonFightList(), ElementsAre(0, 0, kBiFang));
}

TEST_F(SummonPlay, AFormIsAwakenedWornAndRaised) {
  Open("觉醒");
  Tap("UnitCell[3]");
  EXPECT_TRUE(IsShown("m_btnActivate/m_goRed")) << "also before the beast is activated";
  Tap("UnitCell[2]", "WakeUpItem[1]");
  Wait(1);
  EXPECT_EQ(TextOf("m_btnChange/m_textName"), Tr(TextDefine::ID_LABEL_UNLOAD));
  Tap("WakeUpItem[2]");
  Wait(1);
  EXPECT_FALSE(IsShown("m_btnChange"));
  const int32_t fight = Beast(kBaiZe).FightVal;
  const uint32_t crystals = Held(28012);
  Tap("m_btnActivate", "m_btnChange", "m_btnUpLv");
  EXPECT_EQ(Beast(kBaiZe).AwakeType, 3u);
  EXPECT_EQ(ResDef::SummonWorth::AwakeLevelOf(Beast(kBaiZe), 3), 2u);
  EXPECT_LT(Held(28012), crystals);
  EXPECT_GT(Beast(kBaiZe).FightVal, fight);

  Tap("UnitCell[0]");
  EXPECT_EQ(TextOf("WakeUpItem[0]/m_textName"), "奔雷角端") << "the only form of the next beast is chosen";
  Tap("m_btnChange");
  EXPECT_EQ(Beast(kJiaoDuan).AwakeType, 0u);
}

TEST_F(SummonPlay, ASkillComesWithItsLevelAndIsRaised) {
  Open("神通");
  EXPECT_EQ(TextOf("UnitSkillRow[2]/m_textLevel"), "1级") << "learned at the ninth level";
  Tap("UnitCell[1]");
  EXPECT_EQ(CountOf("m_btnAction"), 2);
  Tap("UnitCell[0]", "UnitSkillRow[0]/m_btnAction", "m_btnUpLv", "m_btnUpLv");
  EXPECT_EQ(ResDef::SummonWorth::SkillLevelOf(Beast(kJiaoDuan), 1), 4u);
}

TEST_F(SummonPlay, TheStoveGathersFireByItselfAndOpensPlaces) {
  Open("仙炉");
  Tap("m_btnWakeUp");
  EXPECT_EQ(Summons().SummonStoveData().Level, 6u);
  EXPECT_EQ(Summons().SummonStoveData().LingHuo, 60u);
  Tap("m_btnWakeUp");
  EXPECT_THAT(TakeTips(), testing::IsEmpty()) << "too little fire does nothing";
  const auto* collection = ResDef::SummonWorth::CollectionFor(static_cast<uint32_t>(Summons().FightVal()));
  Skip(10 * 60);
  Wait(1.5);
  EXPECT_EQ(Summons().SummonStoveData().LingHuo, 60 + 10 * collection->CollectMoneyCnt);
}

TEST_F(SummonPlay, ABracketBeginsWhereTheOneBeforeEnds) {
  const uint32_t border = ResDef::SummonWorth::CollectionFor(0)->MaxFightVal;
  const auto* second = ResDef::SummonWorth::CollectionFor(border);
  EXPECT_EQ(second->MinFightVal, border);
  EXPECT_EQ(ResDef::SummonWorth::NextCollectionAfter(border - 1), second);
  EXPECT_EQ(ResDef::SummonWorth::NextCollectionAfter(UINT32_MAX - 1), nullptr);
  EXPECT_EQ(ResDef::SummonWorth::CollectionFor(UINT32_MAX), nullptr);
}

TEST_F(SummonPlay, APushThatNamesABeastKeepsTheRestAndALogoutNothing) {
  Push(net::CSNotifySummonData{.FightVal = 7, .SummonList = {{.SummonID = kBaiZe, .Level = 15}}});
  EXPECT_TRUE(Beast(kBaiZe).SkillList.empty()) << "its lists are replaced";
  EXPECT_EQ(Beast(kJiaoDuan).Level, 9u);
  EXPECT_EQ(Summons().FightVal(), 7);
  Push(net::CSNotifySummonData{.IsAll = 1});
  EXPECT_FALSE(Summons().HasSummon());
  SummonNetMgr::Instance().OnRoleLogout();
  EXPECT_TRUE(Summons().SummonFightList().empty());
  EXPECT_EQ(Summons().SummonStoveData().Level, 0u);
}

TEST_F(SummonPlay, TheBeastsComeOneAfterAnotherWithWhatTheirWindowPromised) {
  Open();
  Tap("UnitCell[2]", "m_btnDetail");
  const std::string promised = TextOf("m_itemAll/m_itemAttr/m_textValue");
  Play("m_btnClose m_btnClose");
  StagePlay::StartChapter(*this, 3);
  const BattleCore::PlayerSummonData& called =
      BattleSys::Instance().GetMainPlayerEntity()->CreateData.m_playerParam->summonData;
  ASSERT_EQ(called.m_elemDatas.size(), 2u) << "without the empty place";
  EXPECT_EQ(called.m_elemDatas[0].SummonID, kBaiZe);
  EXPECT_EQ(called.m_elemDatas[0].AwakeLevel, 2u);
  EXPECT_NEAR(called.m_elemDatas[0].AttrData.Damage.AsInt(), std::stoi(promised), 1) << "windows round down";

  // The server replays the stage with the beast, which then follows into the next.
  StagePlay::JumpToStage(*this, 4);
  Tap("m_itemSummonPet");
  Await("m_itemSummonPet/m_goCD", 2);
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  EXPECT_TRUE(IsShown("m_itemSummonPet/m_goCD"));
}

// Their master can't scratch the foes.
TEST_F(SummonPlay, EachBeastFellsFoesWithItsSkills) {
  int fallen = 0;
  const EventSubscription subscription = GameEvent::Subscribe(
      IActorLogicEvent::OnActorDamage,
      [&fallen](const GameActor*, const BattleCore::DamageInfo& damage) { fallen += damage.isDead; });
  for (const uint32_t beast : {kJiaoDuan, kBiFang, kBaiZe, kZhuLong}) {
    SCOPED_TRACE(beast);
    StagePlay::EnterOwnStage(*this, 1, [beast](BattleCore::PlayerCreateParam& hero) {
      hero.m_baseAttrData = {};
      hero.HP = hero.m_baseAttrData.MaxHP = 10'000'000;
      hero.m_baseAttrData.MoveSpeed = 5;
      BattleCore::PlayerSummonElemData called{.SummonID = beast};
      called.AttrData.MaxHP = 1;
      called.AttrData.AttackSpeed = 1;
      called.AttrData.Damage = 1000;
      for (const ResDef::SummonSkillConfig* skill : ResDef::SummonWorth::SkillsOf(beast)) {
        called.SummonSkillElemDatas.push_back({skill->SkillType, 5});
      }
      hero.summonData = {.StoveLevel = 12, .m_elemDatas = {called}};
    });
    Wait(1);
    const BattleCore::BattleContext& battle = BattleSys::Instance().GetMainPlayerEntity()->Context();
    EXPECT_FALSE(battle.IsBattleFinish);
    Tap("m_itemSummonPet");
    Play("fight 20");
    EXPECT_GT(std::exchange(fallen, 0), 0);
    BattleSys::Instance().LeaveBattle();
    Wait(1);
  }
}

}  // namespace
}  // namespace TzGame
