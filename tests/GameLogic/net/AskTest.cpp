/*
 * Checks how a request to the server ends: accepted, refused or lost. The fixture adds a word to
 * one string for each ending, so the string shows their number and their order. Two further tests
 * check that a handler stays silent once its owner has been destroyed or the player has logged
 * out; the latter needs the whole played game, because a second login follows.
 */
#include "GameLogic/net/Ask.h"

#include "GameProto/net/CSNotifySvrTime.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Asking : public HeadlessGame {
 protected:
  void AskToRename(ShowTip tip = ShowTip::Yes) {
    Ask(net::CSRoleRenameReq{.RoleName = "云中鹤"}, [this] { outcome += "accepted "; },
        {.onRefused = [this](const net::ProtoResult&) { outcome += "refused "; },
         .onLost = [this] { outcome += "lost "; },
         .tip = tip});
  }
  void AnswerWith(int32_t result) {
    // The answer finds its request by the echo of the last package sent, so a request must have
    // gone out just before.
    server->Push(net::CSRoleRenameRes{.Result = {.Ret = result}}, server->TakeSent().back().Head.Echo);
  }

  std::string outcome;
};

TEST_F(Asking, EachRequestEndsInExactlyOneWayAndARefusalSaysWhy) {
  constexpr TextId kReason = TextDefine::ID_TIPS_NOT_OPEN;
  StartGame();
  AskToRename();
  EXPECT_EQ(TakeTips().size(), 1u) << "not connected";

  Enter();
  AskToRename();
  AnswerWith(0);
  // The same refusal as further below, but with tips turned off: the handler runs and no tip
  // appears.
  AskToRename(ShowTip::No);
  AnswerWith(kReason.value);
  EXPECT_THAT(TakeTips(), IsEmpty());
  AskToRename();
  AnswerWith(kReason.value);
  EXPECT_THAT(TakeTips(), ElementsAre(Text(kReason)));

  AskToRename();
  RunFor(30);
  // Five requests, five words: not connected, accepted, refused silently, refused with a tip, and
  // unanswered for 30 seconds.
  EXPECT_EQ(outcome, "lost accepted refused refused lost ");
}

TEST_F(Asking, AHandlerWhoseOwnerHasGoneIsSkipped) {
  struct Owner : RefTarget {};
  StartGame();
  Enter();
  auto owner = std::make_unique<Owner>();
  OnPush<net::CSNotifySvrTime>({owner.get(), [this](const auto& time) { outcome += ToText(time.SvrTime); }});
  Ask(net::CSRoleRenameReq{}, {owner.get(), [this] { outcome += "accepted"; }});
  server->Push(net::CSNotifySvrTime{.SvrTime = 7});
  // The owner goes between the two pushes and before the answer. The 7 has been heard; the 8 and
  // the acceptance find nobody.
  owner.reset();
  server->Push(net::CSNotifySvrTime{.SvrTime = 8});
  AnswerWith(0);
  EXPECT_EQ(outcome, "7");
}

using AskingAsAnotherRole = PlayedGame;

TEST_F(AskingAsAnotherRole, WhatALogoutHasCutOffDoesNothingToTheNext) {
  // Loses just the answer to the rename, so the request is still open when the next role starts.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSRoleRenameRes::kCmd};
  bool hasActed = false;
  Ask(net::CSRoleRenameReq{}, {}, {.onLost = [&hasActed] { hasActed = true; }});
  Start(Begin::Newcomer);
  // Long enough for the old request to time out. The timeout is logged, but neither onLost nor a
  // tip reaches the new role.
  Wait(15);
  EXPECT_FALSE(hasActed);
  EXPECT_THAT(TakeTips(), IsEmpty());
  EXPECT_THAT(TakeProblems(), testing::ElementsAre(testing::HasSubstr("msg timeout")));
}

}  // namespace
}  // namespace TzGame
