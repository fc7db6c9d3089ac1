// The login's use of the host's web view.
#include "GameBase/services/DWebView.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

// Stands in for the host's web view and records what would be on screen. An empty text in shown
// means that no page is open.
struct FakeWebView : IWebView {
  void OpenWebView(int left, int top, int right, int bottom, const std::string& url) override {
    shown = Format("{0} {1},{2},{3},{4}", url, left, top, right, bottom);
  }
  void OpenH5GameWebView(const std::string& url, WebPageCallback callback) override {
    shown = url;
    // Kept so that a test can decide when the page ends, by calling it.
    onPageDone = callback;
  }
  void CloseWebView() override { shown.clear(); }
  // This overload and the ones below record nothing, so a page opened through it would leave shown
  // as it was.
  void OpenWebView(const std::string&) override {}
  void HideWebView() override {}
  void ShowWebView() override {}
  void UpdateWebViewCanVisible(bool) override {}

  std::string shown;
  WebPageCallback onPageDone;
};

class LoginWebPages : public HeadlessGame {
 protected:
  // The fake is registered before the game starts, so that the login finds it. It already exists
  // at this point, because member initialisers run before the constructor's body.
  LoginWebPages() {
    DWebView::RegistImp(webView);
    StartGame();
  }

  // Enters the game and then pushes a login reply whose role carries a web page. The two Have
  // fields mark the parts of the role data that are filled in.
  void LogInWithPage(uint8_t isFinGuide) {
    Enter();
    server->Push(net::CSRoleLoginRes{.RoleData = {.HaveBaseData = 1,
                                                  .BaseData = {.IsFinGuide = isFinGuide},
                                                  .HaveH5GameData = 1,
                                                  .H5GameData = {"https://game"}}});
    // The push is handled while the game runs, so the checks have to wait for it.
    RunFor(1);
  }

  std::shared_ptr<FakeWebView> webView = std::make_shared<FakeWebView>();
};

// The four numbers after the address are left, top, right and bottom. Closing the login has to
// close the page too.
TEST_F(LoginWebPages, ANoticePageLiesOverItsPlaceUntilTheScreenCloses) {
  ILoginUI::ShowNotifyUI("title", "https://notice", false);
  EXPECT_EQ(webView->shown, "https://notice 95,456,95,308");
  ILoginUI::CloseMainLogin();
  EXPECT_EQ(webView->shown, "");
}

// The page holds up the rest of the login: the welfare flag stays false until the page reports
// that it is done. Only then is the page closed and the flag set, and the home screen is still not
// open, as this role has the guide ahead of it.
TEST_F(LoginWebPages, ANewRoleSeesItsPageBeforeTheGuide) {
  LogInWithPage(0);
  EXPECT_EQ(webView->shown, "https://game");
  EXPECT_FALSE(WelfareDataMgr::Instance().ForceHideFirstTime);
  webView->onPageDone("");
  EXPECT_EQ(webView->shown, "");
  EXPECT_TRUE(WelfareDataMgr::Instance().ForceHideFirstTime);
  EXPECT_FALSE(HomePages::IsOpen());
}

// The reply carries the same page address as for a new role; only IsFinGuide differs, and the home
// screen opens at once.
TEST_F(LoginWebPages, ARolePastTheGuideNeverSeesIt) {
  LogInWithPage(1);
  EXPECT_EQ(webView->shown, "");
  EXPECT_TRUE(HomePages::IsOpen());
}

}  // namespace
}  // namespace TzGame
