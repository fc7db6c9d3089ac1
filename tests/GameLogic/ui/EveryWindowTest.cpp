#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/UiRect.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameLogic/WindowSamples.h"
#include "Support/Paths.h"
#include "startup/Launch.h"

namespace TzGame {

void PrintTo(const WindowSample& sample, std::ostream* out) { *out << sample.name; }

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

using EveryWindow = testing::TestWithParam<WindowSample>;

TEST_P(EveryWindow, OpensWithItsSampleDataAndAllOfItFits) {
  SampleGame game;
  const LogCapture log;
  EXPECT_THAT(FindLayoutFaults(game.Open(GetParam())), IsEmpty());
  EXPECT_THAT(log.Problems(), IsEmpty());
  EXPECT_THAT(game.log->Problems(), IsEmpty());
}

TEST_P(EveryWindow, OpensWithoutDataAndClosesWithoutATrace) {
  ASSERT_TRUE(GetParam().openWithoutData) << "make the sample with SampleOf";
  SampleGame game;
  const LogCapture log;
  EXPECT_THAT(FindLayoutFaults(game.Open({GetParam().name, GetParam().openWithoutData})), IsEmpty());
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
  game.RunFor(1);
  EXPECT_THAT(UISys::Mgr().CanvasObject()->Children(), IsEmpty());
  EXPECT_THAT(log.Problems(), IsEmpty());
  EXPECT_THAT(game.log->Problems(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Samples, EveryWindow, testing::ValuesIn(WindowSamples()));

}  // namespace
}  // namespace TzGame
