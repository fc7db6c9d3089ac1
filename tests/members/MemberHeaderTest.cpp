#include "members/MemberHeader.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

MemberHeader Generate(std::string_view text) {
  return MakeMemberHeader("Shop.ui", text, [](const std::string& className) {
    return className == "Unknown" ? "" : "ui/" + className + ".h";
  });
}

TEST(MemberHeader, TypesFollowPrefixesAndWordsAndPathsTheTree) {
  const MemberHeader header = Generate(R"(
page Goods
  "Scroll View" :scroll as=m_scrollGoods
    m_btnBar :scrollbar
    m_goRow :h
    m_itemCell =Cell
      back/m_textName
cell Cell base=UIEventItem<Cell>
object Spark
  m_goGlow)");
  EXPECT_THAT(header.mistakes, testing::IsEmpty());
  for (const char* piece :
       {"struct Goods_tpl : ChildPageBase", "Engine::ScrollHandle m_scrollGoods;", "Engine::SliderHandle m_btnBar;",
        "Engine::LayoutHandle m_goRow;", "Engine::ObjectHandle m_itemCell;",
        "m_textName.Bind(root, \"Scroll View/m_itemCell/back/m_textName\");", "#include \"ui/UIEventItem.h\"",
        "class Cell;\nstruct Cell_tpl : UIEventItem<Cell>"}) {
    EXPECT_THAT(header.text, HasSubstr(piece));
  }
  EXPECT_THAT(header.text, Not(HasSubstr("Spark")));
}

TEST(MemberHeader, MovingAButtonLeavesTheHeaderAsItIs) {
  EXPECT_EQ(Generate("window W\n  m_btnGo tl 1,2").text, Generate("window W\n  deco\n\n  m_btnGo br 8,9 img=x").text);
}

TEST(MemberHeader, NamesThatCannotBeMembersAreMistakes) {
  EXPECT_THAT(Generate("window W\n  m_go\n    m_go\n    m_go as=\n  \"m_a b\"\n  odd :knob").mistakes,
              ElementsAre(HasSubstr("Shop.ui:3: m_go cannot"), HasSubstr("Shop.ui:5: m_a b cannot"),
                          HasSubstr("Shop.ui:6: unknown kind")));
  EXPECT_THAT(Generate("window W base=Unknown").text, HasSubstr("#error"));
}

}  // namespace
