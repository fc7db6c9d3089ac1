/*
 * Lets the player choose one of several texts from a list that is created from a template when it
 * opens and destroyed when it closes. Open copies the template's "Item" once per option and then
 * fits and places the list, which needs all items to be there. Choosing an item ends in SetValue,
 * the one place that calls the listeners.
 */
#include "Engine/Ui/Dropdown.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Layout.h"

namespace Engine {
namespace {

// Above every window.
constexpr int kListSortingOrder = 30000;

}  // namespace

void Dropdown::SetOptions(std::vector<std::string> options) {
  // The items of an open list hold indices into the old options.
  Close();
  m_options = std::move(options);
  m_value = 0;
  ShowCaption();
}

void Dropdown::SetValue(int index) {
  // Without options the upper bound is -1, and the outer max turns that into 0.
  index = std::max(0, std::min(index, static_cast<int>(m_options.size()) - 1));
  // The new value is stored before the listeners are called, so they can already read it.
  if (std::exchange(m_value, index) == index) return;
  ShowCaption();
  onValueChanged(index);
}

Text* Dropdown::Caption() {
  FindPart(m_caption, "Label");
  return m_caption;
}

void Dropdown::Open() {
  if (IsOpen() || m_options.empty()) return;
  m_list = TemplateLibrary::Instance().Instantiate("UI/DropdownList", &Object());
  const SceneObject* itemTemplate = m_list ? m_list->FindBelow("Item") : nullptr;
  // A list without an item to copy is removed again instead of staying open with nothing to
  // choose.
  if (!itemTemplate) return Close();
  Canvas& canvas = m_list->GetOrAdd<Canvas>();
  canvas.SetOverridesSorting(true);
  canvas.SetSortingOrder(kListSortingOrder);
  ObjectHandle(m_list->Find("Blocker")).click(Bind<&Dropdown::Close>(this));
  for (int index = 0; index < static_cast<int>(m_options.size()); ++index) AddItem(*itemTemplate, index);
  PlaceList();
}

void Dropdown::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("options", m_options);
  fields("value", m_value);
  fields("caption", m_caption);
}

void Dropdown::AddItem(const SceneObject& itemTemplate, int index) {
  const ObjectHandle item(&itemTemplate.Copy(itemTemplate.Parent()));
  item.show(true);
  item.find("Checkmark").show(index == m_value);
  item.find<TextHandle>("Label").text(m_options[static_cast<size_t>(index)]);
  item.click([this, index] {
    Close();
    SetValue(index);
  });
}

// No taller than its items; below the caption, or above it where the screen ends.
void Dropdown::PlaceList() {
  UiRect& list = *UiRect::Of(m_list);
  // The heights below are measured at once, so the layout of the new items cannot wait.
  Layout::Rebuild(list);
  if (const ScrollView* view = m_list->GetBelow<ScrollView>(); view && view->Content()) {
    const float spare = view->Viewport()->Height() - view->Content()->Height();
    // Takes away only unused room: a viewport of 300 over items of 180 makes the list 120 shorter.
    // If the items are taller, the list keeps its height.
    list.SetExtent(Axis::Vertical, list.Height() - std::max(0.0f, spare));
  }
  list.PlaceInParent(Axis::Vertical, GetRect().Height(), list.Height());
  if (Screen::FromWorld(list.WorldCorners()[0]).y < 0)
    list.PlaceInParent(Axis::Vertical, -list.Height(), list.Height());
}

void Dropdown::ShowCaption() {
  // With no options the value is 0 but there is no text for it, so the caption is left as it is.
  if (Caption() && static_cast<size_t>(m_value) < m_options.size()) m_caption->SetText(m_options[m_value]);
}

}  // namespace Engine
