// The fixture that other tests trust: it must notice what it promises to notice.
#include "Support/startup/PlayedGame.h"

#include "Engine/Ui/Handles.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

TEST_F(PlayedGame, WhatIsMissingOrLoggedOrTooLongIsAProblemOnce) {
  IConfirmUI::ShowTipTitleConfirmUI({"内容", "标题"});
  for (int time = 0; time < 2; ++time) {
    TextConfigMgr::Instance().GetText(29'999'999);
    ObjectHandle(&Node("ModalSprite")).sprite("no_picture");
    Node("标题").Get<Text>()->SetShrinks(false);
  }
  DLogger::Error("a fault");
  Node("标题").Get<Text>()->SetText(std::string(200, 'W'));
  CheckLayout();
  EXPECT_THAT(TakeProblems(),
              testing::UnorderedElementsAre("missing text: 29999999", "missing sprite: no_picture",
                                            testing::EndsWith("|a fault"), testing::HasSubstr("has a text")));
}

TEST_F(PlayedGame, ATapDoesNotPassThroughADialog) {
  const std::string home = TopWindow();
  IConfirmUI::ShowTipTitleConfirmUI({"内容", "标题"});
  EXPECT_EQ(TopWindow(), "ButtonTipTitleConfirmUI");
  EXPECT_THROW(Tap("m_btnWorld"), GameError);
  Tap("确定");
  EXPECT_EQ(TopWindow(), home);
}

TEST_F(PlayedGame, TheRoleAndTheClockOutlastARestart) {
  const auto role = [] { return DataCenterSys::Instance().CurPlayerData(); };
  const std::string name = role()->roleName();
  const int start = TimeUtil::GetServerSeconds();
  const uint64_t diamonds = role()->Diamond();
  Play("give 元宝×7; skip 2d");
  EXPECT_NEAR(TimeUtil::GetServerSeconds() - start, 2 * 86400, 5);
  Restart();
  EXPECT_EQ(role()->roleName(), name);
  EXPECT_EQ(role()->Diamond(), diamonds + 7);
  EXPECT_NEAR(TimeUtil::GetServerSeconds() - start, 2 * 86400, 10);
}

}  // namespace TzGame
