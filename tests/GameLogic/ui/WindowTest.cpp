#include <gmock/gmock.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/ui/TestWindows.h"
#include "GameLogic/ui/tips/TipUI.h"
#include "GameLogic/ui/waiting/WaitingUI.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"

namespace TzGame {
namespace {

constexpr std::string_view kTemplates = R"(
window TestA
  m_btnClose cc 0,0 100x100 #ffffff
  m_goRed tl 0,0 28x28 hide
window TestB
window TestFull
window TestTop
window TestTip
window TestFront
window TestDeep
window TestParting
cell TestCell 50x50
  front fill order=57
widget TestNoCanvas fill
)";

std::string g_story;

std::string TakeStory() { return std::exchange(g_story, ""); }

template <class Base>
struct Telling : Base {
  void Tell(const char* hook) { g_story += Format("{0}.{1} ", this->rootObject()->Name(), hook); }
  void OnFirstVisible() override { Tell("first"); }
  void OnVisible() override { Tell("visible"); }
  void OnHidden() override { Tell("hidden"); }
  void OnSortingOrderChg() override { Tell("order"); }
  void OnDestroy() override { Tell("destroy"); }
};

struct TestCell : Telling<UIWindowWidget> {
  static constexpr std::string_view kClassName = "TestCell";
};
struct TestA : Telling<UIWindow> {
  static constexpr std::string_view kClassName = "TestA";
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
};
struct TestB : UIWindow {
  static constexpr std::string_view kClassName = "TestB";
  bool IsCanClear() const override { return false; }
};
struct TestFull : UIWindow {
  static constexpr std::string_view kClassName = "TestFull";
  bool IsFullScreen() const override { return true; }
};
struct TestTop : UIWindow {
  static constexpr std::string_view kClassName = "TestTop";
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
};

struct TestTip : TestTop {
  static constexpr std::string_view kClassName = "TestTip";
  ModalType GetModalType() const override { return ModalType::NoneType; }
};
struct TestFront : UIWindow {
  static constexpr std::string_view kClassName = "TestFront";
  bool OpensInFront() const override { return true; }
};

struct TestDeep : UIWindow {
  static constexpr std::string_view kClassName = "TestDeep";
  TestDeep() { m_zRange = 30; }
};

struct TestParting : UIWindow {
  static constexpr std::string_view kClassName = "TestParting";
  void OnDestroy() override { UISys::Mgr().ShowWindow<TestA>(); }
};

class Windows : public testing::Test {
 protected:
  // Each window with its order, in order of creation; hidden ones in brackets.
  std::string Stacking() const {
    std::string text;
    for (const UIWindow* window : manager.GetAllWindowList()) {
      text +=
          Format(window->Visible() ? "{0}:{1} " : "({0}:{1}) ", window->rootObject()->Name(), window->SortingOrder());
    }
    return text;
  }

  TestWindows game{kTemplates};
  UIManager& manager = UISys::Mgr();
};

TEST_F(Windows, StackSortAndCoverEachOther) {
  const TestA* first = manager.ShowWindow<TestA>();
  manager.ShowWindow<TestTop>();
  manager.ShowWindow<TestB>();
  manager.ShowWindow<TestFull>();
  EXPECT_EQ(Stacking(), "(TestA:1000) TestTop:2000 (TestB:1050) TestFull:1100 ");
  EXPECT_EQ(manager.ShowWindow<TestA>(), first);
  EXPECT_EQ(Stacking(), "TestA:1100 TestTop:2000 (TestB:1000) TestFull:1050 ");
  manager.CloseWindow<TestFull>();
  EXPECT_EQ(Stacking(), "TestA:1050 TestTop:2000 TestB:1000 ");
  manager.CloseAllWindow(CloseReason::Clear);
  EXPECT_EQ(Stacking(), "TestB:1000 ");
  manager.CloseAllWindow(CloseReason::Logout);
  EXPECT_EQ(Stacking(), "");
}

TEST_F(Windows, OneInFrontLiesBetweenWhatWasOpenAndWhatOpensLater) {
  manager.ShowWindow<TestTip>();
  manager.ShowWindow<TestTop>();
  manager.ShowWindow<TestFront>();
  manager.ShowWindow<TestA>();
  EXPECT_EQ(Stacking(), "TestTip:4000 TestTop:2050 TestFront:3000 TestA:3050 ");
  EXPECT_TRUE(manager.IsCovered(*manager.GetWindow<TestTop>()));
  manager.ShowWindow<TestTop>();
  EXPECT_EQ(Stacking(), "TestTip:4000 TestTop:4050 TestFront:3000 TestA:3050 ");
  EXPECT_FALSE(manager.IsCovered(*manager.GetWindow<TestTop>()));
  manager.ShowWindow<TestFront>();
  EXPECT_EQ(Stacking(), "TestTip:4000 TestTop:2050 TestFront:3050 TestA:1000 ");
  manager.CloseWindow<TestFront>();
  EXPECT_EQ(Stacking(), "TestTip:2000 TestTop:2050 TestA:1000 ");
}

TEST_F(Windows, OnlySpecialOnesShowInTheirMode) {
  manager.ShowWindow<TestA>();
  manager.ShowWindow<WaitingUI>();
  manager.SetSpecUIOnlyMode(true);
  manager.ShowWindow<TestB>();
  EXPECT_EQ(Stacking(), "(TestA:1000) WaitingUI:2000 (TestB:1050) ");
  EXPECT_THAT(manager.SpecCacheUI(), testing::ElementsAre(manager.GetWindow<WaitingUI>()->WindowId()));
  manager.SetSpecUIOnlyMode(false);
  EXPECT_EQ(Stacking(), "TestA:1000 WaitingUI:2000 TestB:1050 ");
}

TEST_F(Windows, OpenBeforeTheDepthThatOthersTake) {
  const auto depthOf = [](const UIWindow* window) { return window->rootObject()->GetTransform().LocalPosition().z; };
  EXPECT_EQ(depthOf(manager.ShowWindow<TestDeep>()), 0);
  EXPECT_EQ(depthOf(manager.ShowWindow<TestA>()), -30);
  manager.CloseWindow<TestDeep>();
  EXPECT_EQ(depthOf(manager.ShowWindow<TestB>()), 0);
}

TEST_F(Windows, LogoutAlsoClosesWhatOpensMeanwhile) {
  manager.ShowWindow<TestParting>();
  manager.CloseAllWindow(CloseReason::Logout);
  EXPECT_EQ(Stacking(), "");
}

TEST_F(Windows, KeepAnOrderOfTheirOwnWhileOthersComeAndGoAboveThem) {
  manager.ShowWindow<TestA>()->SetSortingOrder(500);
  manager.ShowWindow<TestB>();
  manager.ShowWindow<TestFull>()->Close();
  EXPECT_EQ(Stacking(), "TestA:500 TestB:1050 ");
}

TEST_F(Windows, WidgetsFollowTheirWindowsOrderAndEnd) {
  manager.ShowWindow<TestB>();
  TestA* window = manager.ShowWindow<TestA>();
  const Ref<TestCell> cell = window->CreateWidgetByType<TestCell>(window->rootObject());
  EXPECT_EQ(TakeStory(), "TestA.first TestA.order TestA.visible TestCell.first TestCell.order TestCell.visible ");
  EXPECT_EQ(cell->OwnerWindow(), window);
  EXPECT_EQ(cell->FindChildComponent<Canvas>("front")->SortingOrder(), 1057);

  manager.CloseWindow<TestB>();
  EXPECT_EQ(cell->FindChildComponent<Canvas>("front")->SortingOrder(), 1007);
  window->Close();
  window->Close();
  EXPECT_EQ(TakeStory(), "TestCell.order TestA.order TestA.destroy TestCell.destroy ");
  EXPECT_FALSE(cell);
}

TEST_F(Windows, OnlyVisibleWidgetsAreUpdatedAlsoBelowIdleOnes) {
  struct Ticking : TestCell {
    void OnUpdate() override { ++ticks; }
    int ticks = 0;
  };
  TestB* window = manager.ShowWindow<TestB>();
  TestCell* idle = window->CreateWidgetByType<TestCell>(window->rootObject());
  Frame::Step();
  Ticking* ticking = idle->CreateWidgetByType<Ticking>(idle->rootObject());
  for (const bool shown : {true, true, false, false, true}) {
    idle->Show(shown);
    Frame::Step();
  }
  EXPECT_EQ(ticking->ticks, 3);
}

TEST_F(Windows, MayCloseThemselvesAtAnyMoment) {
  const LogCapture log;
  const std::function<void(TestA&)> ways[] = {
      [](TestA& window) {
        const ButtonHandle button(window.FindChild("m_btnClose"));
        button.click([&window, button] {
          window.Close();
          button.show(false);
        });
        EXPECT_EQ(Tap(*window.rootObject(), "m_btnClose"), "");
      },
      [](TestA&) {
        Pointer::Press(0, {20, 20});
        Pointer::Release(0, {20, 20});
      },
      [](TestA& window) {
        window.AddUIEvent(ILoginUI::UpdateRandomName, Bind<&TestA::Close>(&window));
        window.AddUIEvent(ILoginUI::UpdateRandomName, [] { ADD_FAILURE() << "a closed window was called"; });
        window.AddUIEvent(ILoginUI::UpdateRandomName, [](const std::string& name) { ADD_FAILURE() << name; });
        ILoginUI::UpdateRandomName("name");
      },
  };
  for (const auto& close : ways) {
    const Ref<TestA> window = manager.ShowWindow<TestA>();
    const Delegate<void(bool)> lateReply = Bind<&TestA::Show>(window.Get());
    Frame::Step();
    close(*window);
    Frame::Step();
    lateReply(true);
    EXPECT_FALSE(window);
    EXPECT_TRUE(manager.CanvasObject()->Children().empty());
  }
  EXPECT_THAT(log.Problems(), testing::IsEmpty());
}

struct TestNoCanvas : UIWindow {
  static constexpr std::string_view kClassName = "TestNoCanvas";
};

TEST_F(Windows, AFailedCreationLeavesNothingBehind) {
  struct Shy : TestB {
    void OnCreate() override { Close(); }
  };
  struct Broken : TestB {
    void OnCreate() override { throw GameError("broken"); }
  };
  const LogCapture log;
  EXPECT_EQ(manager.ShowWindow<Shy>(), nullptr);
  EXPECT_THROW(manager.ShowWindow<Broken>(), GameError);
  EXPECT_EQ(manager.ShowWindow<TestNoCanvas>(), nullptr);
  EXPECT_TRUE(log.Has("window create failed, typeName:TestNoCanvas"));
  EXPECT_EQ(manager.GetWindow<TestB>(), nullptr);
  EXPECT_TRUE(manager.CanvasObject()->Children().empty());
}

TEST_F(Windows, TheirScopeFillsOnceAFrameAndEndsWithThem) {
  TestA* window = manager.ShowWindow<TestA>();
  int fills = 0;
  int ticks = 0;
  window->live([&] { ++fills; }, ILoginUI::UpdateRandomName);
  window->red(window->FindChild("m_goRed"), [&] { return fills > 1; }, ILoginUI::UpdateRandomName);
  window->Scope().Every(1, [&] { ++ticks; });
  window->Scope().PauseGame();
  manager.ShowWindow<TestB>()->Scope().PauseGame();
  EXPECT_FALSE(window->FindChild("m_goRed")->IsActive());

  ILoginUI::UpdateRandomName("one");
  ILoginUI::UpdateRandomName("two");
  TestWindows::Play(1.5);
  EXPECT_TRUE(window->FindChild("m_goRed/eff_RedPoint")->IsActiveInHierarchy());

  ILoginUI::UpdateRandomName("three");
  window->Close();
  TestWindows::Play(1.5);
  EXPECT_EQ(fills, 2);
  EXPECT_EQ(ticks, 1);
  EXPECT_EQ(Clock::Scale(), 0);
  manager.CloseWindow<TestB>();
  EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(Windows, TipsShowOneAfterAnotherAndWaitingRepeatsAreDropped) {
  Frame::Step();
  for (const char* tip : {"甲", "乙", "乙", "甲"}) manager.ShowTipMsg(tip);
  std::vector<std::string> shown;
  for (int frame = 0; frame < 100 && manager.GetWindow<TipUI>(); ++frame) {
    shown.push_back(manager.GetWindow<TipUI>()->m_textTip.text());
    Frame::Step(0.05);
  }
  shown.erase(std::unique(shown.begin(), shown.end()), shown.end());
  EXPECT_THAT(shown, testing::ElementsAre("甲", "", "乙", "", "甲"));
  EXPECT_EQ(manager.GetWindow<TipUI>(), nullptr);
}

}  // namespace
}  // namespace TzGame
