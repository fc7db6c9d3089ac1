// Sharing the game: the picture that friends get, and the reward.
#include <gmock/gmock.h>

#include <filesystem>

#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Render/ScreenCapture.h"
#include "Engine/Ui/Button.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameProto/texts/SocialTexts.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using Engine::Pictures::Pixels;
using testing::ElementsAre;
using testing::HasSubstr;

class ShareCard : public PlayedVeteran {
 protected:
  static std::string File() { return Engine::Folders::Current().persistentData + "/share.png"; }

  // As the display does at the end of a frame; each column has a shade of its own.
  static void Draw(int width, int height) {
    ASSERT_TRUE(Engine::ScreenCapture::IsAsked());
    Pixels frame{width, height, {}};
    for (int i = 0; i < width * height; ++i) {
      frame.rgba.insert(frame.rgba.end(), {static_cast<uint8_t>(i % width), 0, 0, 255});
    }
    Engine::ScreenCapture::Deliver(frame);
  }
};

TEST_F(ShareCard, IsCutOutWithoutItsButtonsAndPaysOnce) {
  Tap("m_btnShare");
  Node("m_btnShare1").Get<Engine::Button>()->onClick();  // a tap would wait until the picture is overdue
  EXPECT_FALSE(IsShown("m_btnShare1"));
  EXPECT_FALSE(IsShown("WeChatShareActUI/m_btnClose"));
  Draw(64, 60);
  Await("GetRewardUI");
  const auto card = Engine::Pictures::Decode(Engine::Files::Read(File()));
  ASSERT_TRUE(card);
  EXPECT_EQ(std::pair(card->width, card->height), std::pair(54, 60)) << "no more than the screen has";
  EXPECT_EQ(card->rgba.front(), 5);
}

TEST_F(ShareCard, APictureThatFailsIsNoShareAndBringsTheButtonsBack) {
  Tap("m_btnShare");
  Tap("m_btnShare1");  // nothing is drawn
  EXPECT_TRUE(IsShown("WeChatShareActUI/m_btnClose"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("could not be captured")));
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_TIPS_SHARE_CARD_FAILED)));

  std::filesystem::create_directory(File());
  Node("m_btnShare1").Get<Engine::Button>()->onClick();
  Draw(64, 60);
  Wait(0.5);
  EXPECT_TRUE(IsShown("m_btnShare1"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("could not be saved")));
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_TIPS_SHARE_CARD_FAILED)));
  EXPECT_TRUE(FBActNetMgr::Instance().HaveRedNode());
  std::filesystem::remove(File());
}

}  // namespace
}  // namespace TzGame
