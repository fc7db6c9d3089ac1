/*
 * Builds windows and objects from template text inside the tests and checks the rectangles, texts,
 * components and messages that result. OpenTemplate turns a text into a live window, whose nodes
 * are then reached by paths. Objects go through the library instead, which keeps an original,
 * makes copies of it and asks a lookup for a path it does not have yet. Mistakes go to the log
 * with file and line, so a capture has to exist before the window is opened.
 */
#include "Engine/Scene/Fields.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Handles.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Missing.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Keeps a second copy of its label from the moment of creation, which tells whether the template's
// fields were set before or after OnCreated ran.
struct Beacon : Component {
  static constexpr std::string_view kTypeName = "Beacon";

  void ListFields(Fields& fields) override {
    fields("label", label);
    fields("target", target);
  }
  void OnCreated() override { labelAtCreation = label; }

  std::string label;
  std::string labelAtCreation;
  Ref<SceneObject> target;
};

TEST(Template, WordsPlaceARectangle) {
  // The window measures 750x1334, and offsets count inwards from the named edge: br 10,20 100x50
  // lands at 750-10-100=640 and 1334-20-50=1264. A star fills what the margins on both sides
  // leave, a tilde takes the size of the content: three signs of 20px are 60 wide, and in a width
  // of 50 two fit, which makes two lines. Scaling by 2 about the middle 60,45 moves the corner to
  // -40,-5.
  const std::pair<std::string, std::string> cases[] = {
      {"tl 10,20 100x50", "10,20 100x50"},
      {"br 10,20 100x50", "640,1264 100x50"},
      {"cc 5,7 100x50", "330,649 100x50"},
      {"cr -8 40x40", "718,647 40x40"},
      {"fill 14", "14,14 722x1306"},
      {"fill 1,2,3,4", "1,2 746x1328"},
      {"top 10,30 *x50", "10,30 730x50"},
      {"bot 10 *x50", "10,1284 730x50"},
      {"left 3,5 170x*", "3,5 170x1324"},
      {"tc 0,150 *x376", "0,150 750x376"},
      {"tl 10,20 100x50 pivot=.5,.5 scale=2", "-40,-5 200x100"},
      {"tl ~x~ \"一二三\" 20px lh=1.5", "0,0 60x30"},
      {"tl 50x~ \"一二三\" 20px lh=1 wrap", "0,0 50x40"},
  };
  for (const auto& [words, place] : cases) {
    EXPECT_EQ(PlaceOf(RectAt(OpenTemplate("window W\n  node " + words), "node")), place) << words;
  }
}

TEST(Template, AMistakeIsReportedWithItsLineAndTheRestIsBuilt) {
  const std::pair<std::string, std::string> cases[] = {
      {"  bad wobble", "wobble: unknown word"},
      {"  bad img=nothing", "img=nothing: no such sprite"},
      {"  bad #12345", "no colour #12345"},
      {"  bad 10x1x", "not a number"},
      {"  bad 1e38px shrink", "no font size"},
      {"  bad .nostyle", ".nostyle"},
      {"  bad gap=4", "only after :h, :v or :grid"},
      {"  bad \"open", "a quote is not closed"},
      {"  bad :knob", "unknown kind of control :knob"},
      {"  bad =Missing", "no template Missing"},
      {"  bad =W", "UI/W is inserted into itself"},
      {"  bad +Missing", "no component Missing"},
      {"  bad +Slider speed=3", "Slider does not take speed=3"},
      {"  bad/path", "no node bad/path"},
      {"      deep", "indented too deeply"},
      {"   odd", "indent by two blanks"},
  };
  for (const auto& [line, message] : cases) {
    // A fresh capture for each case keeps earlier messages out, so the single expected element
    // also proves that one mistake yields one message.
    const LogCapture log;
    const SceneObject& window = OpenTemplate("window W\n" + line + "\n  good");
    EXPECT_THAT(log.Problems(), ElementsAre(testing::AllOf(HasSubstr("UI/Test.ui:2: "), HasSubstr(message)))) << line;
    EXPECT_TRUE(window.Find("good")) << line;
  }
}

TEST(Template, AnInsertedCopyIsChangedWithoutItsOriginal) {
  const SceneObject& window = OpenTemplate(R"ui(
style .big 40px bold
cell Tag 80x30
  "back (1)" fill
    m_textName "old" 20px
  m_btns as=m_goButtons
window W
  first =Tag tl 5,5
    "back (1)/m_textName" "a \"new\"\nname" .big 33px
    extra 10x10
    m_btns hide
  second =Tag)ui");
  // The path is quoted in the template because it contains a blank. The style gives 40px and bold;
  // the size written after it wins, while the bold stays.
  const Text& changed = ComponentAt<Text>(window, "first/back (1)/m_textName");
  EXPECT_EQ(changed.GetText(), "a \"new\"\nname");
  EXPECT_EQ(changed.FontSize(), 33);
  EXPECT_EQ(changed.Style().typeface, Typeface::Bold);
  EXPECT_EQ(PlaceOf(RectAt(window, "first/back (1)")), "5,5 80x30");
  EXPECT_EQ(ComponentAt<Text>(window, "second/back (1)/m_textName").GetText(), "old");
  EXPECT_FALSE(window.Find("second/extra"));
  // The name m_btns does not make the node a button, and the node is still found under it despite
  // the as= word.
  EXPECT_FALSE(window.Find("first/m_btns")->Get<Button>());
}

TEST(Template, ChangingANodeOfACopyUnderAWrongNameIsAMistake) {
  const LogCapture log;
  const SceneObject& window = OpenTemplate(R"ui(cell Tag
  m_textName
window W
  tag =Tag
    m_textTitle tl "a"
    m_textNmae 80x30
    m_textNam 80x30
    m_textname fill
    m_textName2 80x30
    m_textNote 80x30
    m_textNotes 80x30)ui");
  EXPECT_THAT(log.Problems(), ElementsAre(HasSubstr("UI/Test.ui:5: no node m_textTitle in tag"),
                                          HasSubstr(":6: no node m_textNmae"), HasSubstr(":7:"), HasSubstr(":8:")));
  EXPECT_FALSE(window.Find("tag/m_textNmae"));
}

TEST(Template, ObjectsCarryComponentsWhoseFieldsAreSetBeforeTheyWake) {
  RegisterComponent<Beacon>();
  TemplateLibrary& library = TemplateLibrary::Instance();
  // The lookup adds the file while the library is still building Torch. The path is made of the
  // folder and the object's name, not the file's name, which is Sparks here.
  library.SetLookup([&library](const std::string& path) {
    if (path == "Effects/Spark") library.AddFile("Effects/Sparks.ui", "object Spark scale=2 tag=Hot");
  });
  library.AddFile("Effects/Torch.ui", R"(
object Torch
  +Beacon label="two words" target=flame
  flame =Spark at=0,1.5,0)");

  const SceneObject& torch = *library.Instantiate("Effects/Torch");
  EXPECT_EQ(torch.Get<Beacon>()->labelAtCreation, "two words");
  // The target is named one line before the node exists, so references can point forwards.
  EXPECT_EQ(torch.Get<Beacon>()->target, torch.Find("flame"));
  // The scale from Spark and the place from Torch both apply: 1 times 2 is 2 along x, raised by
  // 1.5.
  EXPECT_EQ(torch.Find("flame")->GetTransform().PointToWorld({1, 0, 0}), (Vector3{2, 1.5f, 0}));
  // What Find returns is the library's original, on which OnCreated has not run, unlike on the
  // copy.
  EXPECT_EQ(library.Find("Effects/Torch")->Get<Beacon>()->labelAtCreation, "");
  EXPECT_FALSE(library.Instantiate("Effects/None"));
}

TEST(Template, HandlesOfMissingAndDestroyedNodesDoNothing) {
  SceneObject& window = OpenTemplate("window W\n  m_textTitle \"a\"");
  TextHandle title;
  title.Bind(window, "m_textTitle");
  ButtonHandle missing;
  missing.Bind(window, "m_btnNone");
  missing.Bind(window, "m_btnNone");
  // Binding twice to the same missing node is reported once.
  EXPECT_THAT(TakeMissingReports(), ElementsAre("missing node: W/m_btnNone"));
  missing.click([] {});
  // Setting a click on an empty handle is ignored, but reaching through it for a value throws.
  EXPECT_THROW(missing.rect()->Size(), GameError);
  title.text("b");
  EXPECT_EQ(title.text(), "b");

  SceneObject::Destroy(&window);
  StepFrames(1);
  title.text("c");
  title.show(true);
  // The handle notices that its node is gone: setters do nothing and the getter returns an empty
  // text, while the arrow throws.
  EXPECT_FALSE(title);
  EXPECT_EQ(title.text(), "");
  EXPECT_ANY_THROW(title->SetText("d"));
}

}  // namespace
}  // namespace Engine
