/*
 * Works out which controls a template node carries and what its generated member is called. One
 * table ties a name prefix and a ":word" to each kind of control. ControlsOf starts from the
 * prefix of the member's name and then lets the words add kinds or replace those of the same role.
 * The pointers it gives lead into that constant table, so they stay valid and nobody has to free
 * them.
 */
#include "Engine/Template/ControlKinds.h"

#include <algorithm>

#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr std::string_view kEngine = "Engine/Ui/Handles.h";
constexpr std::string_view kGame = "GameBase/ui/WidgetHandles.h";

// The order counts, as KindOfName takes the first prefix that fits: "m_scrollbar" has to stand
// before "m_scroll", or a scrollbar would be taken for a scroll view. Words are compared whole, so
// their order doesn't matter.
constexpr ControlKind kKinds[] = {
    {"m_text", ":text", ControlRole::Graphic, "Text", "Engine::TextHandle", kEngine},
    {"m_img", ":img", ControlRole::Graphic, "Image", "Engine::ImageHandle", kEngine},
    {"m_dimg", ":dimg", ControlRole::Graphic, "QorImage", "Engine::ImageHandle", kEngine},
    {"m_rich", ":rich", ControlRole::Graphic, "RichTextItem", "TzGame::RichTextHandle", kGame},
    {"m_btn", ":btn", ControlRole::Input, "Button", "Engine::ButtonHandle", kEngine, "UIButtonSound"},
    {"m_dbtn", ":dbtn", ControlRole::Input, "QorButton", "TzGame::QorButtonHandle", kGame, "UIButtonSound"},
    {"m_toggle", ":toggle", ControlRole::Input, "Toggle", "Engine::ToggleHandle", kEngine},
    {"m_slider", ":slider", ControlRole::Input, "Slider", "Engine::SliderHandle", kEngine},
    {"m_input", ":input", ControlRole::Input, "InputField", "Engine::InputHandle", kEngine},
    {"m_dd", ":dropdown", ControlRole::Input, "Dropdown", "Engine::DropdownHandle", kEngine},
    {"m_scrollbar", ":scrollbar", ControlRole::Input, "Scrollbar", "Engine::SliderHandle", kEngine},
    {"m_scroll", ":scroll", ControlRole::Input, "ScrollView", "Engine::ScrollHandle", kEngine},
    {"m_hlay", ":h", ControlRole::Layout, "RowLayout", "Engine::LayoutHandle", kEngine},
    {"m_vlay", ":v", ControlRole::Layout, "ColumnLayout", "Engine::LayoutHandle", kEngine},
    {"m_grid", ":grid", ControlRole::Layout, "GridLayout", "Engine::LayoutHandle", kEngine},
};

const ControlKind& KindOfWord(const std::string& word) {
  for (const ControlKind& kind : kKinds) {
    if (kind.word == word) return kind;
  }
  throw GameError("unknown kind of control " + word);
}

const ControlKind* KindOfName(std::string_view name) {
  for (const ControlKind& kind : kKinds) {
    if (name.starts_with(kind.prefix)) return &kind;
  }
  return nullptr;
}

// "Panel/m_btnOk" gives "m_btnOk". Without a slash, rfind gives npos, which wraps to 0 when 1 is
// added, and the whole name stays.
std::string OwnName(const NodeSyntax& node) { return node.name.substr(node.name.rfind('/') + 1); }

}  // namespace

std::string MemberName(const NodeSyntax& node) {
  for (const std::string& word : node.words) {
    const auto [key, value] = SplitKeyValue(word);
    if (key == "as") return std::string(value);
  }
  const std::string name = OwnName(node);
  return name.starts_with("m_") ? name : "";
}

std::vector<const ControlKind*> ControlsOf(const NodeSyntax& node) {
  std::vector<const ControlKind*> controls;
  const std::string member = MemberName(node);
  // The name from "as=" goes before the node's own: "m_imgBack" with "as=m_btnBack" counts as a
  // button.
  if (const ControlKind* kind = KindOfName(member.empty() ? OwnName(node) : member)) controls.push_back(kind);
  for (const std::string& word : node.words) {
    if (!word.starts_with(':')) continue;
    const ControlKind& kind = KindOfWord(word);
    const auto rival = std::find_if(controls.begin(), controls.end(),
                                    [&kind](const ControlKind* other) { return other->role == kind.role; });
    if (rival == controls.end()) {
      controls.push_back(&kind);
    } else {
      *rival = &kind;
    }
  }
  return controls;
}

}  // namespace Engine
