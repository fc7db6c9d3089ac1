/*
 * Plays the detail window of another player against the test server and reads back its texts,
 * pages and buttons. A test hands LookAtRole a change to the strongest computer role's record; the
 * server hook applies it to the public data, and the window is then opened and awaited. The richer
 * fixture adds a table row and its test fills the record, so that pages appear instead of hiding.
 */
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/social/chat/ChatData.h"
#include "GameProto/ResDef/MenPaiBaseConfig.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Hooks.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr uint64_t kStrongestComputerRole = 900030;

class PlayedDetail : public PlayedGame {
 protected:
  // The server's record of the strongest role, with the test's changes.
  void LookAtRole(std::function<void(net::CSPublicRoleData&)> change) {
    // Set before the window is asked for, so the record already carries the change when it reaches
    // the client. The hook holds its own copy of the function and can still run after this method
    // has returned.
    StandIn::OnPublicData(Server(), [change](const StandIn::Player&, net::CSPublicRoleData& role) { change(role); });
    IChatUI::ShowPlayerDetail(kStrongestComputerRole, 1, "");
    Await("PlayerDetailUI");
    Wait(0.5);
    CheckLayout();
  }
};

TEST_F(PlayedDetail, TheCardShowsTheOtherRoleAndItsGear) {
  // Taken before the look, so the check further down can show that the other role's record has not
  // spilled into the own role.
  const uint32_t ownFightValue = CurrentRole()->FightVal();
  LookAtRole([](net::CSPublicRoleData& role) {
    // The ratio 0.126 is shown rounded as 13%. The negative dodge and the attributes left unset
    // get no line, which leaves exactly two values.
    role.AttrData = {.MaxHP = 900, .CritAtkRatio = 0.126f, .DodgeRatio = -0.1f};
    role.FashionData = {};
    role.PetData = {};
    role.WuXueData = {};
    role.JingJieData = {};
  });
  EXPECT_EQ(TextOf("m_textName"), "凌霄子");
  EXPECT_EQ(TextOf("m_textSign"), "高处不胜寒");
  EXPECT_THAT(TextsOf("m_textAttrVal"), ElementsAre("900", "13%"));
  for (const char* page : {"m_itemFashions", "m_itemPets", "m_itemJingJie", "m_itemGongFa", "m_itemZhaoShi"}) {
    EXPECT_FALSE(IsShown(page)) << page;
  }
  EXPECT_EQ(CurrentRole()->FightVal(), ownFightValue);

  Tap("PlayerDetailUI/EquipPageEquipItem");
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
  EXPECT_EQ(TextOf("m_textActiveSuitCnt"), "已穿戴 6/6") << "by him, not by the own role";
}

TEST_F(PlayedDetail, ItsButtonsActOnThatPlayerAndATapBesideItClosesIt) {
  std::string chatPartner;
  // Declared after chatPartner and so destroyed before it, which keeps the captured reference
  // valid for as long as the subscription lasts.
  const EventSubscription listening = GameEvent::Subscribe(
      IChatUI::CreatePrivateChatChannal, [&](const ChatBaseData& other) { chatPartner = other.roleName; });
  LookAtRole([](net::CSPublicRoleData&) {});
  EXPECT_FALSE(IsShown("m_btnTeamKick"));
  Tap("m_btnAddFriend", "m_btnAddblack");
  EXPECT_EQ(TakeTips().size(), 2u) << "friends are not open to a newcomer";
  TapAt({5, 20});
  EXPECT_EQ(TopWindow(), "GameMainUI");

  // The tap beside the window has closed it, so it is opened afresh for the chat button.
  LookAtRole([](net::CSPublicRoleData&) {});
  Tap("m_btnChat");
  EXPECT_EQ(chatPartner, "凌霄子");
}

TEST_F(PlayedDetail, AnUnknownRoleOpensNothing) {
  IChatUI::ShowPlayerDetail(77, 1, "");
  // There is no window to await here, so a fixed second gives the refusal time to arrive as a
  // single tip.
  Wait(1);
  EXPECT_EQ(TakeTips().size(), 1u);
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

class PlayedRichDetail : public PlayedDetail {
 protected:
  // Put in from the constructor, so the row is there before SetUp and the test body run. The test
  // gives the record the same MenPaiID, 3.
  PlayedRichDetail() { m_tables.PutJson<ResDef::MenPaiBaseConfig>(R"([{"MenPaiID": 3, "Name": "听雨楼"}])"); }

  TestTables m_tables;
};

TEST_F(PlayedRichDetail, PagesShowWhatTheRecordHoldsAndSkipWhatTheTablesLack) {
  uint32_t tappedPet = 0;
  const EventSubscription listening =
      GameEvent::Subscribe(IPetUI::ShowOtherPetTipUI, [&](PetInfo* pet) { tappedPet = pet->PetGID(); });
  LookAtRole([](net::CSPublicRoleData& role) {
    role.MenPaieData.MenPaiID = 3;
    role.JingJieData.Level = 9;
    role.FashionData = {};
    role.FashionData.FashionList.push_back({.FashionID = 23001});
    role.PetData = {.FirstFightPetGID = 13};
    // GID and level are the same number here, so the levels on screen tell which pets were kept:
    // 14, 13 and 12 follow pet 20, while 11 finds no place among the four.
    for (uint16_t level = 11; level <= 14; ++level) {
      role.PetData.PetList.push_back({.PetGID = level, .PetID = 22001, .Quality = 4, .Level = level, .Fight = 500});
    }
    role.PetData.PetList.push_back({.PetGID = 20, .PetID = 22005, .Quality = 1, .Level = 1});
    role.PetData.PetList.push_back({.PetGID = 21, .PetID = 404, .Quality = 6});
    role.WuXueData = {.HaveInstallData = true};
    role.WuXueData.WuXueList = {{18011, 2}, {18012, 4}};
    role.WuXueData.WuXuePosData.WuXuePosList.push_back({1, 18012});
  });
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("404")));
  EXPECT_EQ(TextOf("m_textmenpai"), "门派 听雨楼");
  // This equals the Fight of a single pet, such as the first fighter 13; the four strong pets
  // together would give 2000.
  EXPECT_EQ(TextsOf("m_itemEquip/m_textAttrVal").back(), "500");
  EXPECT_EQ(CountOf("m_itemFashions/EquipItem"), 1);
  EXPECT_THAT(TextsOf("m_itemPets/m_textNum"), ElementsAre("Lv.1", "Lv.14", "Lv.13", "Lv.12"));
  EXPECT_EQ(CountOf("m_itemPets/m_gofight"), 1);
  EXPECT_EQ(TextOf("m_textJingjieName"), "筑基");
  EXPECT_EQ(TextOf("m_itemJingJie/m_textAttrVal"), "288");
  EXPECT_FALSE(IsShown("m_itemGongFa"));
  EXPECT_THAT(TextsOf("m_itemZhaoShi/m_textlv"), ElementsAre("LV.4", "LV.2")) << "the installed one first";
  Tap("PlayerSkillItem");
  EXPECT_EQ(TextOf("WuXueDetailUI/m_textName"), "旋剑 4级");
  // The skill's window lies on top and has to be closed first. The pet icon tapped next is the
  // first in the list, which is pet 20.
  Tap("m_btnClose", "PlayerPetItemIcon");
  EXPECT_EQ(tappedPet, 20u);
}

}  // namespace
}  // namespace TzGame
