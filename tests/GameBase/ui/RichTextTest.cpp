/*
 * Takes chat-like markup from its source text to placed children and taps. ParseRichText cuts the
 * text into runs, and RichTextItem wraps them into rows and keeps a child with a text or an image
 * for each piece. Sprites and links come from fakes registered with the static RichTextCfgHelper,
 * which the fixture sets anew for each test. Most tests call UpdateLabel and compare Children(), a
 * string with the content and place of each child, so a change of layout shows up as a readable
 * difference.
 */
#include "Engine/Ui/Inspection.h"
#include "GameBase/ui/RichTextItem.h"
#include "GameBase/ui/WidgetComponents.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "Support/Engine/InlineTemplates.h"

namespace TzGame {
namespace {

// "wide" is ten times as wide as high, "unknown" does not exist, and all others are square.
struct FakeSprites : ISpriteTool {
  void SetSprite(Image* image, const std::string& name, bool) override {
    // The image is left exactly as it was, so an old sprite would remain unless the caller clears
    // it.
    if (name == "unknown") return;
    image->SetSprite(std::make_shared<Sprite>(Sprite{.name = name, .size = {name == "wide" ? 100.0f : 10.0f, 10}}));
  }
};

std::vector<std::string> g_clickedLinks;

struct FakeLink : IQorLinkParam {
  void InitParam(const std::string& link, const std::any& data) override {
    // The second field is the shown text: "[1|一二三|0|0|0|0]" gives 一二三. The link must therefore
    // have at least two fields.
    text = Split(link, '|')[1];
    sender = data.has_value() ? std::any_cast<std::string>(data) : "";
  }
  std::string GetText() override { return "<color=blue>" + text + "</color>"; }
  void LinkOnClick() override { g_clickedLinks.push_back(sender + ":" + text); }

  std::string text;
  std::string sender;
};

struct FakeLinks : IQorLinkParamCreator {
  std::shared_ptr<IQorLinkParam> CreateParam() override { return std::make_shared<FakeLink>(); }
};

class RichText : public testing::Test {
 protected:
  RichText() {
    RegisterWidgetComponents();
    RichTextCfgHelper::SetSpriteTool(&m_sprites);
    RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<FakeLinks>());
    RichTextCfgHelper::m_iconPrefix = "[icon_";
    // The frames are added in the wrong order on purpose. The last argument decides, so "first" is
    // shown before "second".
    RichTextCfgHelper::AddExpressData("[笑]", "faces", "second", 2);
    RichTextCfgHelper::AddExpressData("[笑]", "faces", "first", 1);
    Renew();
  }

  void Renew() {
    m_item = ComponentAt<RichTextItem>(OpenTemplate("window W\n  m_rich tl +RichTextItem m_fontSize=20 m_iconSize=24"),
                                       "m_rich");
  }

  std::string Children() const {
    std::vector<std::string> lines;
    for (const SceneObject* child : m_item->Object().Children()) {
      const Image* image = child->Get<Image>();
      // A child without an image must have a text. An image without a sprite is written as "?".
      const std::string shown = !image               ? child->Get<Text>()->GetText()
                                : image->GetSprite() ? image->GetSprite()->name
                                                     : "?";
      lines.push_back(shown + "@" + PlaceOf(*UiRect::Of(child)));
    }
    return Join(lines, " | ");
  }

  FakeSprites m_sprites;
  Ref<RichTextItem> m_item;
};

TEST_F(RichText, MarkupIsCutIntoRuns) {
  // Colours nest, so closing the inner one returns to red. A link needs a proper first field, some
  // text and all six fields, otherwise it stays plain text. A tab becomes four spaces, an
  // unfinished tag is kept as text, and a closing tag without an opening one vanishes.
  const std::pair<const char*, const char*> cases[] = {
      {"a<color=red>b<color=#0f0>c</color>d</color>e", "0()a 1(red)b 1(#0f0)c 1(red)d 0()e"},
      {"<color=red>[笑]a[icon_gem]</color>", "1(red) 2([笑]) 1(red)a 3(gem) 1(red)"},
      {"[1|a|b|2|3|4|5]", "4([1|a|b|2|3|4|5])"},
      {"[1||2|3|4|5][x|a|2|3|4|5][1|a|2|3|4][]", "0()[1||2|3|4|5][x|a|2|3|4|5][1|a|2|3|4][]"},
      {"[<color=red>]\t[a <color=b", "0()[<color=red>]    [a <color=b"},
      {"a</color>b", "0()ab"},
      {"", ""},
  };
  for (const auto& [content, expected] : cases) {
    std::vector<std::string> runs;
    for (const TextGrammarData& run : ParseRichText(content)) {
      runs.push_back(Format("{0}({1}){2}", static_cast<int>(run.type), run.formatString, run.text));
    }
    EXPECT_EQ(Join(runs, " "), expected);
  }
}

TEST_F(RichText, RunsAreWrappedAndPlaced) {
  // At 20 per character a width of 45 holds two, and a centred third starts at (40 - 20) / 2 = 10.
  // A width of 10 still takes one per row. The comma may not begin a row, so it pulls 二 down with
  // it, while ！ in a run of its own overhangs to 60. A final line break counts as a row but adds
  // no height.
  const struct {
    const char* content;
    int lineWidth;
    TextPivotType pivot;
    int rows;
    Vector2 size;
    const char* children;
  } cases[] = {
      {"", 0, TextPivotType::Left, 0, {0, 0}, ""},
      {"一二三", 45, TextPivotType::Center, 2, {40, 40}, "一二@0,0 40x20 | 三@10,20 20x20"},
      {"一\n\n二三\n", 0, TextPivotType::Right, 4, {40, 60}, "一@20,0 20x20 | @40,20 0x20 | 二三@0,40 40x20"},
      {"<color=red>一二</color>",
       10,
       TextPivotType::Left,
       2,
       {20, 40},
       "<color=red>一</color>@0,0 20x20 | <color=red>二</color>@0,20 20x20"},
      {"一[icon_gem]\n二",
       0,
       TextPivotType::None,
       2,
       {44, 44},
       "一@0,0 20x24 | gem@20,0 24x24 | @44,0 0x24 | 二@0,22 20x20"},
      {"一二，三", 45, TextPivotType::Left, 3, {40, 60}, "一@0,0 20x20 | 二，@0,20 40x20 | 三@0,40 20x20"},
      {"<color=red>一二</color>！",
       45,
       TextPivotType::Left,
       1,
       {60, 20},
       "<color=red>一二</color>@0,0 40x20 | ！@40,0 20x20"},
      {"[icon_wide]", 50, TextPivotType::Left, 2, {240, 24}, "wide@0,12 240x24"},
      {"[icon_unknown]", 0, TextPivotType::Left, 1, {24, 24}, "?@0,0 24x24"},
      {"[1|一二三|0|0|0|0]",
       45,
       TextPivotType::Left,
       2,
       {60, 40},
       "<color=blue>一二</color>@0,0 60x20 | <color=blue>三</color>@0,20 20x20"},
  };
  for (const auto& test : cases) {
    // A new item for each case keeps settings and children of the case before from leaking in.
    Renew();
    m_item->m_oneLineWidth = test.lineWidth;
    m_item->m_textPivotType = test.pivot;
    m_item->UpdateLabel(test.content);
    EXPECT_EQ(Children(), test.children);
    EXPECT_EQ(m_item->ContentRowNum, test.rows) << test.content;
    EXPECT_EQ(m_item->Size(), test.size) << test.content;
  }
}

TEST_F(RichText, TextThatSizesItselfWrapsAtTheFrameAroundIt) {
  m_item = ComponentAt<RichTextItem>(OpenTemplate("window V\n  frame tl 160x90\n    m_rich tl ~x~ \"一\" 20px wrap"),
                                     "frame/m_rich");
  // Nine characters need 180, but the frame is 160 wide, so eight fit in the first row and the
  // item must not grow further.
  m_item->UpdateLabel("一二三四五六七八九");
  EXPECT_EQ(m_item->Width(), 160);
}

TEST_F(RichText, InAHighRowIconsAreCentredAndFacesStretched) {
  RTIParam param("[icon_gem][笑]一", TextPivotType::Left, 20, 24);
  // The row is 20 + 10 = 30 high. An icon of 24 is centred at y 3, and the offset of -3 moves it
  // down to 6. The face ignores the offset and is stretched to 30.
  param.TextSpaceY = 10;
  m_item->IconOffset = {1, -3};
  m_item->UpdateLabel(param, SettingsOf::Param);
  EXPECT_EQ(Children(), "gem@1,6 24x24 | first@24,0 24x30 | 一@48,0 20x30");
}

TEST_F(RichText, FacesPlayAndChildrenAreUsedAgain) {
  m_item->UpdateLabel("[笑][笑]一");
  const std::vector<SceneObject*> before = m_item->Object().Children();
  StepFrames(3, 0.1);
  EXPECT_EQ(Children(), "second@0,0 24x24 | second@24,0 24x24 | 一@48,0 20x24");

  m_item->UpdateLabel("[笑][icon_gem]");
  // The first two children are kept and the third is gone. The second was a face and is now an
  // icon, so its animation must stop, or the next frames would overwrite the gem.
  EXPECT_THAT(m_item->Object().Children(), testing::ElementsAre(before[0], before[1]));
  StepFrames(3, 0.1);
  EXPECT_EQ(Children(), "second@0,0 24x24 | gem@24,0 24x24");
  // The sprite tool does nothing for this name, so the item itself has to clear the face left over
  // from the last use.
  m_item->UpdateLabel("[icon_unknown]");
  EXPECT_EQ(Children(), "?@0,0 24x24");
}

TEST_F(RichText, EveryPieceOfALinkTakesTaps) {
  m_item->m_oneLineWidth = 45;
  // The data is given before the label, because links receive it when they are created. It is a
  // real std::string since FakeLink casts to that type, and a char pointer would make the cast
  // throw.
  m_item->UpdateExData(std::string("青衣客"));
  m_item->UpdateLabel("[1|一二三|0|0|0|0]");
  for (SceneObject* piece : m_item->Object().Children()) {
    EXPECT_EQ(Tap(*piece), "");
    StepFrames(2, 1);
  }
  // The link is broken into two rows, and a tap on either piece reports the whole text.
  EXPECT_THAT(g_clickedLinks, testing::ElementsAre("青衣客:一二三", "青衣客:一二三"));

  // Without a creator a link cannot be built, and it is left out instead of being shown as raw
  // text.
  RichTextCfgHelper::SetCreateLinkParamFunc(nullptr);
  m_item->UpdateLabel("[1|一二三|0|0|0|0]");
  EXPECT_EQ(Children(), "");
}

TEST_F(RichText, HostileChatTextIsLaidOut) {
  std::string content;
  // Each round has a stray closing tag, a byte that is not valid UTF-8 and a character of four
  // bytes. Then follow 50000 brackets that never close and an unfinished tag, so the parser must
  // neither stop nor lose the text.
  for (int i = 0; i < 3000; ++i) content += "</color>\xff😀";
  m_item->m_oneLineWidth = 300;
  m_item->UpdateLabel(content + std::string(50000, '[') + "<color=");
  EXPECT_LE(m_item->Width(), 300);
  EXPECT_GT(m_item->ContentRowNum, 2000);
}

TEST_F(RichText, TakesItsSettingsFromATemplatesWordsAlsoInACopy) {
  // The words name no RichTextItem, yet the copy has one with their settings. Rows are 20 * 1.5 =
  // 30 high and end at the right edge, x 50.
  SceneObject& window = OpenTemplate("window W\n  m_rich fill 0,10,700,0 \"一二三\" 20px lh=1.5 a=rt wrap");
  m_item = window.Find("m_rich")->Copy(&window).Get<RichTextItem>();
  EXPECT_EQ(Children(), "一二@10,10 40x30 | 三@30,40 20x30");
  // The settings outlive the first text: the new one is again aligned to the right edge, at 50 -
  // 20 = 30.
  m_item->UpdateLabel("四");
  EXPECT_EQ(Children(), "四@30,10 20x30");
}

}  // namespace
}  // namespace TzGame
