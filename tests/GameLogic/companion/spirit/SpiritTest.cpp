// Spirits, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/actors/ShadowPlayerEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/companion/spirit/SpiritConfigMgr.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

enum : uint32_t { kWind = 1, kFire = 2, kStar = 5 };
constexpr uint32_t kStarSeal = 29005;
constexpr uint32_t kJade = 29014;

const SpiritData& Spirits() { return CurrentRole()->SpiritData(); }
uint32_t Held(uint32_t itemId) { return CurrentRole()->GetItemNum(itemId); }

class SpiritPlay : public PlayedVeteran {
 protected:
  void Open(std::string_view page = "培养") { Tap("m_btnEquip", "元神", page); }
  template <class Message>
  void Push(const Message& message) {
    Act([&message](StandIn::Player& player) { player.Push(message); });
    Wait(0.1);
  }
};

TEST_F(PlayedGame, TheFifteenthLevelBringsANewRoleHisFirstSpirit) {
  Play("gm setlevel 14; gm openfunc 2 229");
  RiseTo(15);
  Restart();
  Tap("m_btnEquip", "元神", "UnitCell[1]", "m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH)));
  const int32_t life = CurrentRole()->AttrData().MaxHP;
  Tap("UnitCell[0]", "m_btnActive", "m_btnFight", "m_btnLevelUp");
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 40 + 85) << "of the first star, and of the second level";
  Play("gm setlevel 14");
  TakeTips();
  Tap("m_btnLevelUp");
  EXPECT_THAT(TakeTips(), ElementsAre("角色达到15级后方可进行"));

  Restart();
  EXPECT_EQ(Spirits().GetFightingSpiritId(), kWind);
  EXPECT_EQ(Spirits().GetSpiritInfo(kWind).level, 2u);
}

TEST_F(SpiritPlay, AnotherMayFightOnceTheFirstRests) {
  Open();
  Tap("UnitCell[1]", "m_btnFight");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_SPIRIT_UNWEAR_OTHER_SPIRIT)));
  Tap("UnitCell[0]", "m_btnFight", "UnitCell[0]");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "青冥元神") << "with none in battle they stand by their ids";
  Tap("m_btnFight");
  EXPECT_EQ(Spirits().GetFightingSpiritId(), kWind);
}

TEST_F(SpiritPlay, AStarTakesSealsOrElseJadeAndPassesOnMoreOfTheRole) {
  Give("紫微魂印×20, 凝神玉×200");
  Act([](StandIn::Player& player) {
    FindIn(player.Kept<net::CSNotifySpiritData>().SpiritList, &net::CSSpiritEntry::SpiritID, kStar)->Level = 9;
  });
  Open("突破");
  EXPECT_EQ(TextOf("m_textNote"), "星落九天：暴击伤害提高46% → 56%");
  EXPECT_THAT(TextsOf("AttrHalf/m_textName"), ElementsAre("继承攻击", "继承暴击率", "角色生命", "角色攻击"));
  const int fight = Spirits().GetFight(kStar);
  const int64_t power = PowerOf(*this);
  const uint32_t seals = Held(kStarSeal);
  Tap("m_btnBreak");
  EXPECT_LT(Held(kStarSeal), seals);
  EXPECT_GT(Spirits().GetFight(kStar), fight);
  EXPECT_GT(PowerOf(*this), power);
  EXPECT_EQ(TextOf("m_textNeedLv"), Tr(TextDefine::ID_LABEL_SPIRIT_NEED_LV_TO_BREAK, 10));

  const uint32_t jade = Held(kJade);
  Tap("UnitCell[2]", "m_btnBreak");
  EXPECT_EQ(Spirits().GetSpiritStarLv(kFire), 3u);
  EXPECT_LT(Held(kJade), jade);
}

TEST_F(SpiritPlay, ABookTeachesASkillOnceAndThenTurnsIntoJade) {
  Play("gm clearbag; give 灵犀秘卷×3; m_btnEquip m_itemBag m_btnUse");
  Play("375,1000; wait 1");
  ASSERT_NE(Spirits().GetSpiritSkillBagEntry(29108), nullptr);
  Tap("m_itemBag", "m_btnUse");
  Tap("Confirm");
  EXPECT_GT(Held(kJade), 0u) << "a book of a known skill is turned into jade";
}

TEST_F(SpiritPlay, ASlotOpensItemByItemUntilItsWindowCloses) {
  Open("神通");
  Tap("SpiritSkillItem[3]", "m_btnOk");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_SPIRIT_CHOOSE_USE_ITEM)));
  Tap("SpiritSkillUnlockItem[1]", "m_btnOk");
  EXPECT_EQ(TextOf("m_textSliderNum"), "130/150");
  EXPECT_EQ(CountOf("SpiritSkillUnlockItem"), 1) << "the pill was the last";
  Tap("SpiritSkillUnlockItem", "m_btnOk");
  EXPECT_THAT(TakeTips(), Contains(Tr(TextDefine::ID_LABEL_SPIRIT_SKILL_SLOT_UNLOCK)));
  EXPECT_EQ(TopWindow(), "SpiritUI");

  Tap("SpiritSkillItem[3]", "m_btnSelect");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_SPIRIT_CHOOSE_EQUIP_SKILL)));
  Tap("离火", "m_btnSelect");
  EXPECT_EQ(Spirits().GetSpiritSkillSlotEntry(4)->Skill.SkillID, 29104u);
  EXPECT_EQ(Spirits().GetSpiritSkillBagEntry(29104), nullptr);
  Tap("SpiritSkillItem[3]", "m_btnUnWear");
  EXPECT_NE(Spirits().GetSpiritSkillBagEntry(29104), nullptr);

  Tap("SpiritSkillItem[0]", "m_btnUpLv");
  EXPECT_EQ(Spirits().GetSpiritSkillSlotEntry(1)->Skill.Level, 3u);
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR)));
}

TEST_F(SpiritPlay, ACompleteFormationStrengthensTheSpiritThatFights) {
  Open("阵法");
  const int fight = Spirits().GetFight(kStar);
  EXPECT_EQ(CountOf("m_goComplete"), 1);
  Tap("m_btnAdd", "m_btnBreak");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_LABEL_SPIRIT_CHOOSE_SPIRIT)));
  Tap("m_gridSpirits/UnitCell[1]", "m_btnBreak");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已在阵中")));
  Tap("m_gridSpirits/UnitCell[3]", "m_btnBreak");
  EXPECT_EQ(CountOf("m_goComplete"), 2);
  EXPECT_GT(Spirits().GetFight(kStar), fight);
  EXPECT_TRUE(Spirits().GetWorth(kWind).formations.empty());

  Tap("SpiritFormatItem[1]/m_itemSpirit", "m_gridSpirits/UnitCell[0]", "m_btnBreak");
  EXPECT_THAT(Spirits().GetSpiritFormatEntry(2)->SpiritIdList, ElementsAre(5, 2, 3)) << "the first has made way";
}

TEST_F(SpiritPlay, APushThatNamesSomeEntriesKeepsTheRest) {
  Push(net::CSNotifySpiritData{.SpiritList = {{.SpiritID = 4, .Level = 2, .StarLevel = 1}}});
  EXPECT_TRUE(Spirits().GetSpiritInfo(4).isActive);
  EXPECT_EQ(Spirits().GetFightingSpiritId(), kStar);
  Push(net::CSNotifySpiritSkillBagData{.SkillList = {{29104, 2}, {29105, 3}}, .DelSkillList = {{29105, 0}}});
  EXPECT_EQ(Spirits().GetSpiritSkillBagEntry(29104)->Level, 2u);
  EXPECT_EQ(Spirits().GetSpiritSkillBagEntry(29105), nullptr) << "deleted last";
  EXPECT_EQ(Spirits().GetSpiritSkillBagEntries().size(), 2u);
  EXPECT_EQ(SpiritConfigMgr::GetSpiritSkillLvUpConfig(29104)->SkillLv, 2u);
  EXPECT_EQ(SpiritConfigMgr::GetSpiritSkillLvUpConfig(29101)->SkillLv, 1u)
      << "one in a slot counts from the first level";
}

TEST_F(SpiritPlay, TheSpiritEntersBattleWithWhatItsWindowPromised) {
  Open();
  Tap("m_btnDetail");
  const std::string promised = TextOf("m_itemAll/m_itemAttr/m_textValue");
  Play("m_btnClose m_btnClose");
  StagePlay::StartChapter(*this, 3);
  const auto& hero = static_cast<const BattleCore::PlayerEntity&>(*BattleSys::Instance().GetMainPlayerEntity());
  const auto& shadows = hero.ShadowPlayers();
  ASSERT_EQ(shadows.size(), 1u);
  const BattleCore::ShadowEntry& spirit = shadows.front()->CreateData.m_playerParam->ShadowData.CurShadowEntry;
  EXPECT_EQ(spirit.SpiritID, kStar);
  EXPECT_NEAR(static_cast<int>(spirit.m_attrData.Damage.AsInt()), std::stoi(promised), 1);
}

}  // namespace
}  // namespace TzGame
