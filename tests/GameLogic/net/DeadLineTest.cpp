/*
 * Checks that the client catches up after a connection on which the server's messages were lost.
 * The pattern is the same throughout: set dropNext, let something happen on the server, end the
 * fault, cut the line and look at the client after it has reconnected. The fault must be set
 * before the action, or the client would hear of it the normal way. TakeProblems then removes the
 * complaints about the cut.
 */
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Bag.h"
#include "standin/services/equip/Gear.h"
#include "standin/services/pet/Pets.h"
#include "standin/services/social/ChatLog.h"
#include "standin/services/social/Mail.h"

namespace TzGame {

TEST_F(PlayedVeteran, WhatWasSaidToADeadLineIsHeardOnceAfterTheReconnection) {
  const auto petCount = [] { return CurrentRole()->PetData().GetPetCnt(); };
  const auto wordCount = [] { return ChatSys::Instance().GetChatData(net::CS_CHAT_TYPE::CS_CHAT_WORLD).size(); };
  const size_t petsBefore = petCount();
  const size_t wordsBefore = wordCount();

  // The server goes on working and sending, but its next thousand messages are lost.
  Server().Game().Faults() = {.dropNext = 1000};
  Act([](StandIn::Player& player) {
    StandIn::Pets::Tell(player, StandIn::Pets::TakeIn(player, 22001, 1, /*isVaried=*/false));
    StandIn::SendMail(player, {.title = "战报"});
    player.Did({StandIn::Deed::kWonChapter, 1, 2});
    auto& said = player.Shared<StandIn::ChatLog>().messages;
    // Copies the last message and changes its text, which keeps the remaining fields plausible.
    // The log must therefore hold at least one message.
    said.push_back(said.back());
    said.back().Text = "有人在吗";
  });
  Server().Game().Faults() = {};
  // Proves that the loss worked; without it the test could pass with no reconnection at all.
  EXPECT_EQ(petCount(), petsBefore);

  Server().Game().CloseAll();
  Await("the pet", [&] { return petCount() > petsBefore; });
  TakeProblems();  // that the line was cut
  // Gives a message sent twice the time to arrive, so that the exact count below means heard once.
  Wait(1);
  EXPECT_EQ(wordCount(), wordsBefore + 1);
  EXPECT_EQ(MailDataMgr::Instance().GetMailList().at(0).Title, "战报");
  using enum ResDef::TargetGiftType;
  EXPECT_TRUE(WelfareDataMgr::Instance().TargetGift.GetTargetGiftEntry(TARGET_GIFT_TYPE_CHAPTER));
}

TEST_F(PlayedVeteran, AFullBagOfGearArrivesWholeAtEachLoginAndReconnection) {
  // Replaces everything in the bag with new pieces until no place is free.
  const auto fillAnew = [](StandIn::Player& player) {
    player.Data().BagData.ItemData.clear();
    while (StandIn::Bag::FreePlaces(player) > 0) {
      StandIn::Bag::Put(player, StandIn::Gear::NewPiece(player, 14001, /*level=*/1, /*quality=*/6, /*prefix=*/4));
    }
  };
  // What the client believes it holds. Like ownedGids, which asks the server, it gives a set, so
  // the order of arrival does not matter.
  const auto heldGids = [] {
    std::set<uint32_t> gids;
    for (const GoodsInfoPtr& item : CurrentRole()->EquipData().GetAllBagItemDatas()) gids.insert(item->ItemGID());
    return gids;
  };
  const auto ownedGids = [this] {
    std::set<uint32_t> gids;
    Act([&](StandIn::Player& player) {
      for (const net::CSItemData& entry : player.Data().BagData.ItemData) gids.insert(entry.ItemGID);
    });
    return gids;
  };
  Act(fillAnew);
  Restart();
  // The size is checked too, since two equal sets could both be far from a full bag.
  EXPECT_EQ(heldGids().size(), 1024u);
  EXPECT_EQ(heldGids(), ownedGids());

  Server().Game().Faults() = {.dropNext = 1000};
  // The client still holds the earlier pieces and hears nothing of the exchange, so the sets can
  // match again only through the reconnection.
  Act(fillAnew);
  Play("line well; line cut; wait 3");
  TakeProblems();  // that the line was cut
  EXPECT_EQ(heldGids(), ownedGids());
  Tap("MainLevelPage/m_btnEnter");
  Await("the fight", [] { return BattleSys::Instance().IsInBattle(); });
}

// The server has heard the tap, and the line goes down with whatever it answers.
class TapOnADyingLine : public PlayedVeteran {
 protected:
  // Presses and releases the node itself, then waits 0.3 seconds so that the request reaches the
  // server while its answer is lost. The fault ends before the line is cut, since the reconnection
  // needs answers.
  void TapAndLoseTheAnswer(std::string_view node) {
    Server().Game().Faults() = {.dropNext = 1000};
    Hold(PlaceOf(node));
    Release();
    Wait(0.3);
    Play("line well; line cut; wait 3");
    TakeProblems();  // that the line was cut
  }
};

TEST_F(TapOnADyingLine, AChapterThatHasBegunIsOfferedInsteadOfPaidForAgain) {
  const uint32_t stamina = CurrentRole()->Stma();
  TapAndLoseTheAnswer("MainLevelPage/m_btnEnter");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
  Tap("MessageBoxUI/btnOK");
  Await("the fight", [] { return BattleSys::Instance().IsInBattle(); });
  // The 5 are the price of one start: paid when the lost tap arrived, and not again on resuming.
  EXPECT_EQ(CurrentRole()->Stma(), stamina - 5);
}

TEST_F(TapOnADyingLine, AChapterIsNotGivenUpByATapThatWasMeantForHome) {
  // Repeats the steps of the helper but stops as soon as the question appears, because the
  // helper's three seconds would pass the moment under test.
  Server().Game().Faults() = {.dropNext = 1000};
  Hold(PlaceOf("MainLevelPage/m_btnEnter"));
  Release();
  Wait(0.3);
  Play("line well; line cut; await MessageBoxUI");
  TakeProblems();  // that the line was cut
  const Engine::Vector2 givingUp = PlaceOf("MessageBoxUI/btnCancel");
  // The same spot is pressed twice. A press as the box has just come up was aimed at what lay
  // beneath and must leave it open; the later tap is meant for the button and closes it.
  Hold(givingUp);
  Release();
  EXPECT_TRUE(IsShown("MessageBoxUI"));
  TapAt(givingUp);
  EXPECT_FALSE(IsShown("MessageBoxUI"));
}

// The window opened on a request whose answer was lost, so its content has to come after the
// reconnection.
TEST_F(TapOnADyingLine, TheShopIsStillFilled) {
  TapAndLoseTheAnswer("m_btnShop");
  EXPECT_TRUE(IsShown("ShopGroupGiftBagUI")) << "which is paid for with money";
}

TEST_F(TapOnADyingLine, TheRanksAreStillListed) {
  TapAndLoseTheAnswer("m_btnRank");
  EXPECT_GT(CountOf("RankRow"), 1);
}

}  // namespace TzGame
