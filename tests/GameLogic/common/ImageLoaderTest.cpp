#include "Engine/Io/Folders.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Net/WebRequest.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/common/ImageLoaderMgr.h"
#include "GameLogic/ui/WindowFixture.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct ImageLoader : WindowFixture {
  ImageLoader() {
    WebRequest::SetStandIn([this](const WebQuery& query) {
      // The part of the address after kServer decides the reply. kServer is declared further down
      // but is already initialised when this body runs.
      downloads.push_back(query.url.substr(kServer.size()));
      if (downloads.back() == "missing") return WebReply{.error = "not found", .status = 404};
      if (downloads.back() == "damaged") return WebReply{.status = 200, .body = {1, 2, 3}};
      const int side = downloads.back() == "huge" ? 2000 : 1;
      return WebReply{.status = 200, .body = Pictures::EncodePng({side, side, Bytes(4 * side * side, 255)})};
    });
  }

  std::shared_ptr<ImageLoaderCallbackShell> Ask(const std::string& name) {
    const auto note = [this, name](const SpritePtr& picture) {
      calls.push_back(name);
      pictures[name] = picture;
    };
    return ImageLoaderMgr::Instance().AddImagePath(kServer + name, note, ImageAddress::Full);
  }

  const std::string kServer = "http://pictures.example/";
  std::vector<std::string> downloads;
  std::map<std::string, SpritePtr> pictures;
};

TEST_F(ImageLoader, ServesInOrderAndGoesOnAfterFailures) {
  for (const char* name : {"a", "missing", "a", "damaged", "b"}) Ask(name);
  // This one and the next are still downloaded, as the end of the downloads list shows, but their
  // callbacks are not called.
  Ask("disposed")->Dispose();
  Ask("unwanted")->condition = [](const ImageLoaderCallbackShell&) { return false; };
  RunFor(1);
  EXPECT_THAT(calls, ElementsAre("a", "a", "b"));
  EXPECT_THAT(downloads, ElementsAre("a", "missing", "damaged", "b", "disposed", "unwanted"));
}

TEST_F(ImageLoader, KeepsFiftyInMemoryAndTheRestInItsFolder) {
  // Makes 51 requests, one more than memory keeps, so 0 is dropped while 1 is still held.
  for (int i = 0; i <= 50; ++i) Ask(ToText(i));
  RunFor(5);
  const std::map<std::string, SpritePtr> first = pictures;
  downloads.clear();
  Ask("1");
  Ask("0");
  EXPECT_EQ(pictures["1"], first.at("1"));
  // The callback has already run inside Ask, as no time has passed since, and it brought a newly
  // made sprite.
  EXPECT_NE(pictures["0"], first.at("0"));
  RunFor(0.2);
  EXPECT_THAT(downloads, IsEmpty());
}

TEST_F(ImageLoader, ShrinksWhatIsLargerThanAnyPhotoIsShown) {
  const auto sideOf = [this](const char* name) {
    Ask(name);
    RunFor(0.2);
    return pictures[name]->texture->Pixels().width;
  };
  EXPECT_EQ(sideOf("huge"), 256);
  EXPECT_EQ(sideOf("small"), 1);
  ImageLoaderMgr::Instance().ClearData();
  EXPECT_EQ(sideOf("huge"), 256) << "from the folder";
  EXPECT_THAT(downloads, ElementsAre("huge", "small"));
}

TEST_F(ImageLoader, FetchesADamagedCachedFileAgain) {
  DFileUtil::WriteToFile(Folders::Current().persistentData + "/ImageCache",
                         ToText(DEngineUtil::GetHashCodeByString(kServer + "a")), "no picture");
  Ask("a");
  RunFor(0.2);
  ImageLoaderMgr::Instance().ClearData();
  // Answered without a wait or a second download, so the fetched picture has replaced the damaged
  // file.
  Ask("a");
  EXPECT_THAT(calls, ElementsAre("a", "a"));
  EXPECT_THAT(downloads, ElementsAre("a"));
}

TEST_F(ImageLoader, ALogoutDropsWhatWaitsButNotWhatRuns) {
  Ask("running");
  Ask("waiting");
  // The first request is already under way here and still calls back, while the second is dropped
  // from the queue.
  ImageLoaderMgr::Instance().ClearData();
  Ask("later");
  RunFor(0.5);
  EXPECT_THAT(calls, ElementsAre("running", "later"));
}

TEST(ImagePaths, OnlyTheFileNameCounts) {
  // Both kinds of slash separate, a dot in a folder name starts no extension, and a path without a
  // slash yields an empty name.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"a/b\\me.PNG", "me.PNG", "image/png"}, {"app.game/photo", "photo", "image/jpg"}, {"me.gif", "", "image/gif"}};
  for (const auto& [path, name, mediaType] : cases) {
    EXPECT_EQ(ImageLoaderMgr::GetFileNameByPath(path), name);
    EXPECT_EQ(ImageLoaderMgr::GetImageMineByPath(path), mediaType);
  }
}

}  // namespace
}  // namespace TzGame
