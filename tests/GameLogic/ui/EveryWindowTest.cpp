#include "Engine/Render/Fonts.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/net/GameClient.h"
#include "GameProto/net/CardMessages.h"
#include "QorProtoBase/Text.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameLogic/BareWindows.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/Paths.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/ShownNodes.h"
#include "startup/Launch.h"

namespace TzGame {

namespace {

using testing::IsEmpty;

TEST(EveryTemplate, IsBuiltWithoutAMistakeAndAllOfItFits) {
  const LogCapture log;
  RegisterClientComponents();
  LoadContentFolder(TestPaths::Content());
  TemplateLibrary& library = TemplateLibrary::Instance();
  ASSERT_THAT(library.Paths(), testing::Contains("UI/UIRoot"));
  SceneObject* canvas = library.Instantiate("UI/UIRoot")->Find("Canvas");
  for (const std::string& path : library.Paths()) {
    // Scenes and plain objects are not woken: their components would start the game.
    if (!UiRect::Of(library.Find(path))) continue;
    SceneObject* shown = library.Instantiate(path, canvas);
    shown->SetActive(true);
    EXPECT_THAT(FindLayoutFaults(*shown), IsEmpty()) << path;
    SceneObject::Destroy(shown);
  }
  EXPECT_THAT(log.Problems(), IsEmpty());
}

// Chinese characters and their signs lie here in UTF-8, and what Latin texts need does not.
bool HoldsChinese(const std::string& text) {
  return std::ranges::any_of(text, [](char byte) { return (byte >= '\xe3' && byte <= '\xe9') || byte == '\xef'; });
}

// The samples of one folder share a client, which logs in anew for each.
class EveryWindow : public testing::TestWithParam<std::string> {
 protected:
  // Latin letters have widths of their own; Chinese characters are as wide as the fixed ones of a test.
  EveryWindow() {
    if (TestPaths::IsTranslated()) Fonts::Load();
  }

  // Code fills its window with words of its own, and a line may type some.
  static void ExpectNoChinese(const WindowSample& sample) {
    const auto* line = std::get_if<const char*>(&sample.way);
    if (line == nullptr) return;
    for (const SceneObject* window : ShownNodes::FrontWindows()) {
      for (const Text* text : window->GetAllBelow<Text>()) {
        const std::string& words = text->GetText();
        const bool isForeign = HoldsChinese(words) || Contains(words, "¥");
        if (!isForeign || Contains(*line, words)) continue;
        ADD_FAILURE() << sample.name << ": " << text->Object().Path() << " says " << words;
      }
    }
  }

  // A second look spares what only passed by on its way in.
  void ExpectNoTouchingTexts(const WindowSample& sample) {
    constexpr double kSecondsToPass = 0.7;
    const auto find = [] {
      std::vector<std::string> faults;
      for (SceneObject* window : ShownNodes::FrontWindows()) {
        for (const std::string& fault : FindTouchingTexts(*window)) faults.push_back(fault);
      }
      return faults;
    };
    if (find().empty()) return;
    game.Wait(kSecondsToPass);
    for (const std::string& fault : find()) ADD_FAILURE() << sample.name << ": " << fault;
  }

  void ShowEachSample() {
    for (const WindowSample& sample : WindowSamples::All().at(GetParam())) {
      try {
        sample.Show(game);
        if (TestPaths::IsTranslated()) {
          ExpectNoChinese(sample);
          ExpectNoTouchingTexts(sample);
        }
      } catch (const GameError& error) {
        ADD_FAILURE() << sample.name << ": " << error.what();
      }
      for (const std::string& problem : game.TakeProblems()) ADD_FAILURE() << sample.name << ": " << problem;
    }
  }

  Playthrough game;
};

TEST_P(EveryWindow, IsReachedAndAllOfItFits) { ShowEachSample(); }

TEST_P(EveryWindow, FitsATallScreenWithANotch) {
  Screen::SetSize(Playthrough::kTallScreen);
  game.ShowNotch();
  ShowEachSample();
}

std::vector<std::string> SampleFolders() {
  std::vector<std::string> folders;
  for (const auto& [folder, samples] : WindowSamples::All()) folders.push_back(folder);
  return folders;
}

INSTANTIATE_TEST_SUITE_P(Samples, EveryWindow, testing::ValuesIn(SampleFolders()));

TEST_F(HeadlessGame, CommonWindowsOpenWithoutDataAndCloseWithoutATrace) {
  platform->isDesktop = true;
  StartGame();
  LogIn();
  for (const net::CSPkg& request : server->TakeSent()) {
    if (request.Head.Cmd == net::CSTakeCardDataReq::kCmd) server->Push(net::CSTakeCardDataRes{}, request.Head.Echo);
  }
  GameClient::Instance().Shutdown();  // nobody would answer its heartbeat
  const LogCapture engineLog;
  for (const auto open : BareWindowOpeners()) {
    UISys::Mgr().CloseAllWindow(CloseReason::Logout);
    const Ref<UIWindow> window = open();
    RunFor(0.5);
    SCOPED_TRACE(window->rootObject()->Name());
    EXPECT_THAT(FindLayoutFaults(*window->rootObject()), IsEmpty());
    UISys::Mgr().CloseAllWindow(CloseReason::Logout);
    RunFor(1);
    EXPECT_THAT(UISys::Mgr().CanvasObject()->Children(), IsEmpty());
  }
  EXPECT_THAT(engineLog.Problems(), IsEmpty());
  EXPECT_THAT(log->Problems(), IsEmpty());
}

}  // namespace
}  // namespace TzGame
