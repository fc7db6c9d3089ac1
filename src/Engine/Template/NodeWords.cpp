/*
 * Applies the words of a template line to one scene object. Styles are spelt out first, then
 * ApplyWord takes the words in order and finds for each a setting, a flag, or a form such as a
 * quoted text, a size or a placement. Most take effect at once, but offsets, pivot, colour and
 * pointer blocking are gathered in Node and applied at the end, as they depend on what the whole
 * line has made of the object. A word that fails becomes a message, and the others still count.
 */
#include "Engine/Template/NodeWords.h"

#include <map>
#include <optional>

#include "Engine/Render/Palette.h"
#include "Engine/Scene/Layers.h"
#include "Engine/Template/PlacementWords.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/LayoutGroup.h"
#include "Engine/Ui/SharedTextSize.h"
#include "Engine/Ui/Text.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

using Value = std::string_view;

// The object that a line describes; asking for a text or an image gives it one.
struct Node {
  // Words that need a rectangle come through here, so on a plain object they end as a message for
  // that word.
  UiRect& Rect() const {
    if (!UiRect::Of(&object)) throw GameError("only for a rectangle");
    return *UiRect::Of(&object);
  }
  // Asks for the rectangle first, so nothing is added to an object that has none.
  template <class T>
  T& Ensure() const {
    return Rect().Object().GetOrAdd<T>();
  }
  // Adds nothing: ApplyWord passes over words like ":grid", so the caller must have put the layout
  // on the object before its words are applied.
  template <class T>
  T& Require(const char* word) const {
    if (!object.Get<T>()) throw GameError(std::string("only after ") + word);
    return *object.Get<T>();
  }
  Engine::Text& Text() const { return Ensure<Engine::Text>(); }
  Engine::Image& Image() const { return Ensure<Engine::Image>(); }
  LayoutGroup& Group() const { return Require<LayoutGroup>(":h, :v or :grid"); }
  // Prefers a text that is already there and else falls back on the image, adding one if need be.
  // That is why it has to wait until the words are done.
  Graphic& MainGraphic() const {
    if (Graphic* text = object.Get<Engine::Text>()) return *text;
    return Image();
  }

  SceneObject& object;
  PlacementWords placement;
  // These go to the text if the line makes one, wherever they stand.
  std::optional<Shade> shade;
  // Stays empty if neither "hit" nor "nohit" is given, and then the graphic keeps its own setting.
  std::optional<bool> blocksPointer;
};

// Fewer numbers are repeated: "8" is "8,8".
template <size_t Count>
std::array<float, Count> ReadRepeated(Value value) {
  const std::vector<float> given = ReadNumbers(value);
  // The given count must divide the wanted one: for four numbers, "8,4" becomes 8, 4, 8, 4, while
  // three or five numbers are refused.
  if (Count % given.size() != 0) throw GameError("a wrong count of numbers");
  std::array<float, Count> numbers;
  for (size_t i = 0; i < Count; ++i) numbers[i] = given[i % given.size()];
  return numbers;
}

Vector2 ReadVector2(Value value) {
  const auto [x, y] = ReadRepeated<2>(value);
  return {x, y};
}

Vector3 ReadVector3(Value value) {
  const auto [x, y, z] = ReadRepeated<3>(value);
  return {x, y, z};
}

// In the order left, top, right, bottom, so of two numbers the first goes to the sides and the
// second to top and bottom.
Padding ReadPadding(Value value) {
  const auto [left, top, right, bottom] = ReadRepeated<4>(value);
  return {{left, top}, {right, bottom}};
}

// "l", "c" or "r", then "t", "c" or "b"; without the second letter the row stays.
Alignment ReadAlignment(Value value, Alignment before) {
  // The place of a letter in "lcr" or "tcb" is the column or row itself: "rt" is column 2, row 0.
  // A lone "r" takes the row from `before`.
  const size_t column = value.empty() ? Value::npos : Value("lcr").find(value[0]);
  const size_t row = value.size() > 1 ? Value("tcb").find(value[1]) : static_cast<size_t>(RowOf(before));
  if (column == Value::npos || row == Value::npos || value.size() > 2) throw GameError("no alignment");
  return AlignmentAt(static_cast<int>(column), static_cast<int>(row));
}

// A palette entry may shade from top to bottom; where one colour is wanted, the top one is taken.
Color ReadColor(Value value) { return Palette::Read(value).top.ToColor(); }

void SetRotation(Node& node, Value value) {
  // A lone number turns about z with its sign changed, three are taken as they are: "90" is the
  // same as "0,0,-90".
  const Vector3 degrees = Contains(value, ",") ? ReadVector3(value) : Vector3{0, 0, -ReadNumber(value)};
  node.object.GetTransform().SetLocalRotation(Quaternion::Euler(degrees));
}

void SetLayer(Node& node, Value value) {
  const int layer = Layers::IndexOf(Unquote(value));
  if (layer < 0) throw GameError("no such layer");
  node.object.SetLayer(layer);
}

void SetOrder(Node& node, Value value) {
  Canvas& canvas = node.Ensure<Canvas>();
  canvas.SetOverridesSorting(true);
  canvas.SetSortingOrder(Saturate<int>(ReadNumber(value)));
}

void SetFontSize(Node& node, Value value) {
  constexpr float kLargestFontSize = 1000;
  const float size = ReadNumber(value);
  // Checked before Text() is called, so a refused size doesn't leave a new text on the object.
  if (size <= 0 || size > kLargestFontSize) throw GameError("no font size");
  node.Text().SetFontSize(size);
}

void SetSprite(Node& node, Value value) {
  if (!node.Image().SetSpriteByName(Unquote(value))) throw GameError("no such sprite");
}

// Takes a way to fill and, after a comma, an optional amount. The enum's names are put in lower
// case but the word isn't, so it has to be written in lower case. The amount is set first because
// the search returns as soon as it finds the method.
void SetFill(Node& node, Value value) {
  const std::vector<std::string> pieces = Split(value, ',');
  if (pieces.size() > 1) node.Image().SetFillAmount(ReadNumber(pieces[1]));
  for (const EnumNames::Entry& method : NamesOf(FillMethod()).Entries()) {
    if (ToLower(method.name) == pieces[0]) return node.Image().SetFillMethod(static_cast<FillMethod>(method.value));
  }
  throw GameError("no such way to fill");
}

// Keyed by the whole word. The lambdas capture nothing, so they fit into plain function pointers,
// and the keys are literals that outlive the map.
const std::map<Value, void (*)(Node&)>& Flags() {
  static const std::map<Value, void (*)(Node&)> flags = {
      {"hide", [](Node& node) { node.object.SetActive(false); }},
      {"show", [](Node& node) { node.object.SetActive(true); }},
      {"clip", [](Node& node) { node.Rect().SetClips(true); }},
      {"grey", [](Node& node) { node.Rect().SetGrey(true); }},
      {"free", [](Node& node) { node.Rect().SetIgnoresLayout(true); }},
      {"notch", [](Node& node) { node.Ensure<NotchPadding>(); }},
      {"hit", [](Node& node) { node.blocksPointer = true; }},
      {"nohit", [](Node& node) { node.blocksPointer = false; }},
      {"circle", [](Node& node) { node.Image().SetCircle(true); }},
      {"bold", [](Node& node) { node.Text().SetTypeface(Typeface::Bold); }},
      {"serif", [](Node& node) { node.Text().SetTypeface(Typeface::Serif); }},
      {"wrap", [](Node& node) { node.Text().SetWraps(true); }},
      {"shrink",
       [](Node& node) {
         node.Text().SetShrinks(true);
         node.Ensure<SharedTextSize>();
       }},
  };
  return flags;
}

// Keyed by what stands before the "=". The layout settings go through Group or Require and so fail
// without a layout, while the text and image settings create what they need. "a" and "in" pass the
// present alignment along, so that one letter changes the column alone.
const std::map<Value, void (*)(Node&, Value)>& Settings() {
  static const std::map<Value, void (*)(Node&, Value)> settings = {
      {"as", [](Node&, Value) {}},  // read by the generator of members
      {"at", [](Node& node, Value value) { node.object.GetTransform().SetLocalPosition(ReadVector3(value)); }},
      {"rot", SetRotation},
      {"scale", [](Node& node, Value value) { node.object.GetTransform().SetLocalScale(ReadVector3(value)); }},
      {"layer", SetLayer},
      {"tag", [](Node& node, Value value) { node.object.SetTag(Unquote(value)); }},
      {"pivot", [](Node& node, Value value) { node.placement.pivot = ReadVector2(value); }},
      {"alpha", [](Node& node, Value value) { node.Rect().SetAlpha(ReadNumber(value)); }},
      {"order", SetOrder},
      {"img", SetSprite},
      {"fill", SetFill},
      {"a",
       [](Node& node, Value value) { node.Text().SetAlignment(ReadAlignment(value, node.Text().GetAlignment())); }},
      {"line", [](Node& node, Value value) { node.Text().SetOutline(ReadColor(value)); }},
      {"shadow", [](Node& node, Value value) { node.Text().SetShadow(ReadColor(value)); }},
      {"lh", [](Node& node, Value value) { node.Text().SetLineHeight(ReadNumber(value)); }},
      {"spacing", [](Node& node, Value value) { node.Text().SetCharacterSpacing(ReadNumber(value)); }},
      {"gap", [](Node& node, Value value) { node.Group().SetGap(ReadVector2(value)); }},
      {"pad", [](Node& node, Value value) { node.Group().SetPadding(ReadPadding(value)); }},
      {"in", [](Node& node,
                Value value) { node.Group().SetChildAlignment(ReadAlignment(value, node.Group().ChildAlignment())); }},
      {"cols",
       [](Node& node, Value value) { node.Require<GridLayout>(":grid").SetColumns(Saturate<int>(ReadNumber(value))); }},
  };
  return settings;
}

// The first test that fits wins. Settings are looked up by key and flags by the whole word before
// the shape of the word is looked at, and placement comes last. An unknown key isn't a mistake
// yet, as the word may still fit a later test.
void ApplyWord(Node& node, const std::string& word) {
  const auto [key, value] = SplitKeyValue(word);
  if (const auto setting = Settings().find(key); setting != Settings().end()) return setting->second(node, value);
  if (const auto flag = Flags().find(word); flag != Flags().end()) return flag->second(node);
  if (word.starts_with('"')) return node.Text().SetText(Unquote(word));
  if (word.ends_with("px")) return SetFontSize(node, Value(word).substr(0, word.size() - 2));
  if (word.starts_with('#')) {
    // Called for its exception alone: a colour on a plain object is reported with its word here,
    // though it is not applied before the end of the line.
    node.Rect();
    node.shade = Palette::Read(word);
  } else if (word.starts_with('@')) {
    // Makes sure of a text on the object before the binder is given its id.
    node.Text();
    if (!GetOrAddComponent(node.object, "UITextIDBinder").SetField("m_textID", word.substr(1))) {
      throw GameError("no text id");
    }
  } else if (!word.starts_with(':') && !(UiRect::Of(&node.object) && node.placement.Read(word, node.Rect()))) {
    // Also reached by a placement word such as "tl" on an object without a rectangle, as that is
    // tested before placement is asked.
    throw GameError("unknown word");
  }
}

// A style's words take its place in the line, so what follows can override them: if "title" stands
// for "24px bold", then "title 30px" becomes "24px bold 30px" and ends at 30. Words from a style
// aren't looked up again, so a style can't contain another.
std::vector<std::string> WithStylesSpeltOut(std::span<const std::string> words) {
  std::vector<std::string> result;
  for (const std::string& word : words) {
    if (const std::vector<std::string>* style = TemplateLibrary::Instance().FindStyle(word)) {
      result.insert(result.end(), style->begin(), style->end());
    } else {
      result.push_back(word);
    }
  }
  return result;
}

}  // namespace

std::vector<std::string> ApplyNodeWords(SceneObject& object, std::span<const std::string> words) {
  Node node{object};
  std::vector<std::string> mistakes;
  for (const std::string& word : WithStylesSpeltOut(words)) {
    // Caught word by word, so that one mistake doesn't cost the rest of the line. Errors of
    // another type go through to the caller.
    try {
      ApplyWord(node, word);
    } catch (const GameError& error) {
      mistakes.push_back(word + ": " + error.what());
    }
  }
  // What is left to do needs a rectangle, and Rect() would throw here, outside the try.
  if (!UiRect::Of(&object)) return mistakes;
  // Offsets mean different things for different anchors, so they wait until the last word about
  // anchors or size has been read.
  node.placement.Finish(node.Rect());
  // By now it is known whether the line made a text: a colour before "Hello" still goes to the
  // text, and a colour on its own gives the object an image.
  if (node.shade) node.MainGraphic().SetColors(node.shade->top.ToColor(), node.shade->bottom.ToColor());
  if (node.blocksPointer) node.MainGraphic().SetBlocksPointer(*node.blocksPointer);
  return mistakes;
}

// Finds the type by its registered name, so this code needs no header of the component. An object
// that has one already keeps it, with its fields as they are.
Component& GetOrAddComponent(SceneObject& object, std::string_view typeName) {
  const ComponentType* type = FindComponentType(typeName);
  if (!type) throw GameError("no component " + std::string(typeName) + " is registered");
  Component* existing = object.Get(*type);
  return existing ? *existing : object.Add(*type);
}

}  // namespace Engine
