/*
 * Generates the member header for small template texts and looks for pieces of the C++ that must
 * or must not be in it. Generate parses the text, indexes the templates by name and hands both on,
 * with a function that finds the header of a class. Mistakes are returned beside the text and are
 * checked apart from it.
 */
#include "members/MemberHeader.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// The map holds pointers into file.templates, so the file has to live, unchanged, until the header
// is made. The class Unknown gets an empty path, which stands for a class without a header and
// ends in #error.
MemberHeader Generate(std::string_view text) {
  const Engine::TemplateFile file = Engine::ParseTemplateFile("Shop.ui", text);
  TemplatesByName templates;
  for (const Engine::TemplateSyntax& syntax : file.templates) templates[syntax.root.name] = &syntax;
  return MakeMemberHeader("Shop.ui", file, templates, [](const std::string& className) {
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
  // A word after the name outweighs the prefix: m_btnBar would be a button, but :scrollbar makes
  // it a SliderHandle. The path of m_textName runs through back, which is no member itself.
  for (const char* piece :
       {"struct Goods_tpl : ChildPageBase", "Engine::ScrollHandle m_scrollGoods;", "Engine::SliderHandle m_btnBar;",
        "Engine::LayoutHandle m_goRow;", "Inserted<Engine::ObjectHandle, Cell_nodes, Cell> m_itemCell;",
        "m_textName.Bind(root, \"Scroll View/m_itemCell/back/m_textName\");", "#include \"ui/UIEventItem.h\"",
        "class Cell;\nstruct Cell_tpl : UIEventItem<Cell>"}) {
    EXPECT_THAT(header.text, HasSubstr(piece));
  }
  EXPECT_THAT(header.text, Not(HasSubstr("Spark")));
}

TEST(MemberHeader, ACopyKeepsItsMembersToItselfAndAVariantInheritsThem) {
  // Loop holds itself, so the generator must not follow insertions without end. The icon is
  // changed in one copy of Plate and becomes a member of Stable by its path; the text is changed
  // in both. Wide lists Plate's members anew, while Derived has Plate as its base and lists none.
  const MemberHeader header = Generate(R"(
widget Plate
  m_textName
  m_imgIcon
widget Loop
  m_itemSelf =Loop
window Stable
  m_itemLeft =Plate
    m_textName "a"
    m_imgIcon hide
  m_btnRight =Plate
    m_textName "b"
widget Wide =Plate
widget Derived =Plate base=Plate
  m_textName "c")");
  EXPECT_THAT(header.mistakes, testing::IsEmpty());
  for (const char* piece :
       {"struct Plate_nodes {\n  Engine::TextHandle m_textName;",
        "Inserted<Engine::ButtonHandle, Plate_nodes> m_btnRight;", "m_imgIcon.Bind(root, \"m_itemLeft/m_imgIcon\");",
        "\"Wide\";\n\n  Engine::TextHandle m_textName;", "\"Derived\";\n\n\n"}) {
    EXPECT_THAT(header.text, HasSubstr(piece));
  }
  EXPECT_THAT(header.text, Not(HasSubstr("/m_textName"))) << "two changed nodes of one name: neither is a member";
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
