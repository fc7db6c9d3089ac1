#include "Engine/Io/Folders.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DPhotoGallery.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "startup/host/QorLibNative.h"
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
  EXPECT_EQ(CountOf("PlayerChooseLocalPhotoItem"), 3);
  Tap("m_btnSure");
  EXPECT_EQ(TopWindow(), "PlayerChooseLocalPhotoUI") << "nothing is chosen yet";
  Tap("PlayerChooseLocalPhotoItem[0]", "PlayerChooseLocalPhotoItem[1]");
  EXPECT_EQ(CountOf("m_goSelectFlag"), 1);
  Tap("m_btnSure");
  Await("审核中");
  EXPECT_EQ(TopWindow(), "HeadSettingUI");
  EXPECT_FALSE(IsShown("m_btnUpload"));
  Tap("审核中");
  EXPECT_TRUE(IsShown("m_btnDelete"));
  EXPECT_FALSE(IsShown("m_btnChange"));

  Wait(11);
  Tap("我的照片", "m_btnChange");
  Restart();
  EXPECT_TRUE(CurrentRole()->HeadInfo().IsCustom);
  Await("the photo", [&] { return !SpriteOf("m_itemHead/m_imgHead").starts_with("head_"); });

  Tap("m_btnClickIcon", "m_btnClickIcon", "m_btnDelete");
  EXPECT_FALSE(IsShown("我的照片"));
  EXPECT_FALSE(CurrentRole()->HeadInfo().IsCustom);
}

TEST_F(PlayedPhotos, AFailedUploadSaysSoAtOnceAndKeepsTheChoice) {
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
  Tap("PlayerChooseLocalPhotoItem");
  for (const auto& [reply, tip] : cases) {
    SCOPED_TRACE(reply.body);
    Server().Http().Route("/upload", [reply](const StandIn::HttpRequest&) { return reply; });
    const uint32_t before = Server().Now();
    Tap("m_btnSure");
    EXPECT_LT(Server().Now() - before, 3u) << "the waiting window has stayed";
    EXPECT_THAT(TakeTips(), ElementsAre(tip));
    EXPECT_EQ(TopWindow(), "PlayerChooseLocalPhotoUI");
    TakeProblems();  // each is logged too
  }
}

TEST_F(PlayedPhotos, APhoneAsksItsGallery) {
  struct Phone : PlatformImp {
    bool IsPcOrEditorPlatform() override { return false; }
  };
  struct HostWithGallery : QorLibNative {
    bool HavePhotoGallery() override { return true; }
  };
  struct Gallery : IPhotoGallery {
    GalleryPermission CheckPermission() override { return permission; }
    void RequestPermission() override {}
    bool IsMediaPickerBusy() override { return false; }
    void GetImageFromGallery(MediaPickCallback pick, const std::string&, const std::string&, int) override {
      pick(Engine::Folders::Current().streamingAssets + picked);
    }
    GalleryPermission permission = GalleryPermission::ShouldAsk;
    std::string picked = "/gone.png";
  };
  const auto gallery = std::make_shared<Gallery>();
  DPhotoGallery::RegistImp(gallery);
  DPlatform::RegistImp(std::make_shared<Phone>());
  QorPlatform::Init();
  Gm("openfunc 701");
  TapUpload();
  EXPECT_THAT(TakeTips(), ElementsAre("当前版本无法打开相册"));

  DQorLib::RegistImp(std::make_shared<HostWithGallery>());
  TapUpload();
  EXPECT_THAT(TakeTips(), IsEmpty());
  gallery->permission = GalleryPermission::Granted;
  TapUpload();
  EXPECT_THAT(TakeTips(), ElementsAre("无法读取这张照片"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("gone.png")));
  gallery->picked = "/photo_fox.png";
  TapUpload();
  Await("审核中");
}

}  // namespace
}  // namespace TzGame
