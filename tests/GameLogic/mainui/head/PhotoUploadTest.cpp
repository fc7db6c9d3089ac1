/*
 * Follows a player's own photo from choosing and upload through review to wearing and deletion,
 * and then the ways it can fail. On a computer the pictures come from a folder; PretendPhone swaps
 * in a platform that says it is no computer, which sends the same button to the gallery of the
 * phone's host. Scripted replies stand for the upload server and the host, so each refusal can be
 * matched with its tip.
 */
#include "Engine/Host/ScriptedHost.h"
#include "Engine/Io/Folders.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DPhotoGallery.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "startup/host/QorLib.h"
#include "startup/services/PlatformImp.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class PlayedPhotos : public PlayedGame {
 protected:
  // The page hides its button, so it is brought out first.
  void TapUpload() {
    // The windows may still be open from an earlier tap, and then the main screen's icon is not
    // the one to tap.
    if (!IsShown("HeadSettingUI")) Tap("m_btnClickIcon", "m_btnClickIcon");
    Node("m_scrollList").Find("Viewport/m_tfContent/m_btnUpload")->SetActive(true);
    Tap("m_btnUpload");
  }
};

TEST_F(PlayedPhotos, APhotoIsReviewedWornAndDeleted) {
  TapUpload();
  EXPECT_THAT(TakeTips(), ElementsAre("达到10级后开启"));
  Gm("openfunc 701");
  TapUpload();
  EXPECT_EQ(CountOf("PlayerChooseLocalPhotoItem"), 4) << "each picture of the folder";
  Tap("m_btnSure");
  EXPECT_EQ(TopWindow(), "PlayerChooseLocalPhotoUI") << "nothing is chosen yet";
  // The second tap replaces the first choice, which is why a single flag is left.
  Tap("PlayerChooseLocalPhotoItem[0]", "PlayerChooseLocalPhotoItem[1]");
  EXPECT_EQ(CountOf("m_goSelectFlag"), 1);
  Tap("m_btnSure");
  Await("审核中");
  EXPECT_EQ(TopWindow(), "HeadSettingUI");
  EXPECT_FALSE(IsShown("m_btnUpload"));
  Tap("审核中");
  EXPECT_TRUE(IsShown("m_btnDelete"));
  // A photo still in review can be deleted but not worn.
  EXPECT_FALSE(IsShown("m_btnChange"));

  // Long enough for the review to end, after which the photo carries another caption and can be
  // worn.
  Wait(11);
  Tap("我的照片", "m_btnChange");
  Restart();
  EXPECT_TRUE(CurrentRole()->HeadInfo().IsCustom);
  // The photo is fetched after the restart, so one of the built-in pictures may be shown until it
  // arrives.
  Await("the photo", [&] { return !SpriteOf("m_itemHead/m_imgHead").starts_with("head_"); });

  Tap("m_btnClickIcon", "m_btnClickIcon", "m_btnDelete");
  EXPECT_FALSE(IsShown("我的照片"));
  EXPECT_FALSE(CurrentRole()->HeadInfo().IsCustom);
}

TEST_F(PlayedPhotos, AFailedUploadSaysSoAtOnceAndKeepsTheChoice) {
  // A failed request and a nonzero ret are named in the tip. The other replies yield no usable
  // file: an empty body, a missing field, a number instead of a text, and a path of 60 characters,
  // the slash and 59 letters.
  const struct {
    StandIn::HttpResponse reply;
    const char* tip;
  } cases[] = {
      {StandIn::HttpResponse::Status(500), "照片上传失败（NetworkError）"},
      {{R"({"ret":3})"}, "照片上传失败（3）"},
      {{""}, "照片未能保存，请稍后再试"},
      {{R"({"ret":0})"}, "照片未能保存，请稍后再试"},
      {{R"({"data":{"file":7}})"}, "照片未能保存，请稍后再试"},
      {{R"({"data":{"file":"/)" + std::string(59, 'a') + "\"}}"}, "照片未能保存，请稍后再试"},
  };
  Gm("openfunc 701");
  TapUpload();
  // Chosen once for all cases: the loop taps nothing but the confirm button, so every later round
  // also proves that the failure before it kept the choice.
  Tap("PlayerChooseLocalPhotoItem");
  for (const auto& [reply, tip] : cases) {
    SCOPED_TRACE(reply.body);
    // The handler keeps a copy of the reply, and the route is set again in each round so that the
    // next upload meets the next case.
    Server().Http().Route("/upload", [reply](const StandIn::HttpRequest&) { return reply; });
    const uint32_t before = Server().Now();
    Tap("m_btnSure");
    // Measured on the server's clock: a failure has to end the wait itself instead of leaving it
    // to a timeout.
    EXPECT_LT(Server().Now() - before, 3u) << "the waiting window has stayed";
    EXPECT_THAT(TakeTips(), ElementsAre(tip));
    EXPECT_EQ(TopWindow(), "PlayerChooseLocalPhotoUI");
    TakeProblems();  // each is logged too
  }
}

void PretendPhone() {
  struct Phone : PlatformImp {
    bool IsPcOrEditorPlatform() override { return false; }
  };
  DPlatform::RegistImp(std::make_shared<Phone>());
  // Comes after the swap, so that the platform layer is set up with the phone in place.
  QorPlatform::Init();
}

TEST_F(PlayedPhotos, APhoneWithoutAGallerySaysSo) {
  PretendPhone();
  Gm("openfunc 701");
  TapUpload();
  EXPECT_THAT(TakeTips(), ElementsAre("当前版本无法打开相册"));
}

// The host's plug-ins are looked for once, so that look is taken before the game starts.
class PlayedGallery : public PlayedPhotos {
 protected:
  PlayedGallery() {
    ScriptedHost::Install()->Class(QorLib::kPhotoGalleryClass);
    QorLib::HavePhotoGallery();
    // Takes the scripted host away again, so the game starts without one; the result of the look
    // is what stays behind.
    HostBridge::Install(nullptr);
  }
};

TEST_F(PlayedGallery, APhoneAsksItsHostForPermissionAndThenForAPicture) {
  PretendPhone();
  const auto host = ScriptedHost::Install();
  const auto sdk = host->Class("com.qorwin.platform.PlatformInterface");
  sdk->Answer("RequestPermission");
  const auto gallery = host->Class(QorLib::kPhotoGalleryClass);
  gallery->Answer("GetImageFromGallery");
  // Plays the host's part: the call's first argument names the listener, and posting the file's
  // path to it stands for the user's choice.
  const auto pick = [&](const std::string& file) {
    TapUpload();
    const auto listener = std::get<std::string>(gallery->CallsOf("GetImageFromGallery").at(0).at(0));
    HostBridge::PostMessage(listener, "OnMediaPicked", Engine::Folders::Current().streamingAssets + file);
    Wait(0.1);
  };
  Gm("openfunc 701");

  // Without permission the tap leads to the request alone: no gallery, and no tip either. The
  // player has to tap again afterwards.
  gallery->Answer("CheckPermission", static_cast<int>(GalleryPermission::ShouldAsk));
  TapUpload();
  EXPECT_EQ(sdk->CallsOf("RequestPermission").size(), 1u);
  EXPECT_THAT(gallery->CallsOf("GetImageFromGallery"), IsEmpty());
  EXPECT_THAT(TakeTips(), IsEmpty());

  gallery->Answer("CheckPermission", static_cast<int>(GalleryPermission::Granted));
  // A path without a file behind it is told to the player and logged, and the button still works
  // for the next pick.
  pick("/gone.png");
  EXPECT_THAT(TakeTips(), ElementsAre("无法读取这张照片"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("gone.png")));

  pick("/photo_fox.png");
  Await("审核中");
}

}  // namespace
}  // namespace TzGame
