/*
 * Passes the small-letter calls of the handles on to the engine. Most of them ask for the
 * rectangle or control at the moment of the call and do nothing without it, so windows needn't
 * test for missing nodes themselves. A miss is reported where the node is looked up, in
 * FindNamedNode, and the calls that follow on the empty handle stay silent.
 */
#include "Engine/Ui/Handles.h"

#include "QorProtoBase/Missing.h"

namespace Engine {

// The report joins the root's name and the path: "List/Item" looked up below "Shop" appears as
// "Shop/List/Item". Null still goes back to the caller, which then holds an empty handle.
SceneObject* FindNamedNode(const SceneObject& root, std::string_view path) {
  SceneObject* node = root.Find(path);
  if (node == nullptr) ReportMissing(Missing::Node, root.Name() + "/" + std::string(path));
  return node;
}

void ObjectHandle::show(bool visible) const {
  if (m_object) m_object->SetActive(visible);
}

void ObjectHandle::grey(bool grey) const {
  if (rect()) rect()->SetGrey(grey);
}

void ObjectHandle::alpha(float alpha) const {
  if (rect()) rect()->SetAlpha(alpha);
}

void ObjectHandle::click(const Delegate<void()>& listener) const {
  if (rect()) m_object->GetOrAdd<Button>().SetAction(listener);
}

// This handle keeps no image, so it is looked up at each call. A missing object is passed over in
// silence, but an object without an image is reported.
void ObjectHandle::sprite(std::string_view name) const {
  if (!m_object) return;
  Image* image = m_object->Get<Image>();
  if (image == nullptr) return ReportMissing(Missing::Node, "an image on " + m_object->Name());
  image->SetSpriteByName(name);
}

void TextHandle::text(std::string_view text) const {
  if (get()) get()->SetText(text);
}

std::string TextHandle::text() const { return get() ? get()->GetText() : ""; }

void TextHandle::color(Color color) const {
  if (get()) get()->SetColor(color);
}

void TextHandle::fontSize(float size) const {
  if (get()) get()->SetFontSize(size);
}

void ImageHandle::color(Color color) const {
  if (get()) get()->SetColor(color);
}

void ImageHandle::fill(float amount) const {
  if (get()) get()->SetFillAmount(amount);
}

// The search starts from the object, so it needs no button there, and it finds a label that is
// hidden at the moment.
void ButtonHandle::text(std::string_view text) const {
  if (Text* label = object() ? object()->GetBelow<Text>(Search::IncludeInactive) : nullptr) label->SetText(text);
}

void ButtonHandle::interactable(bool interactable) const {
  if (get()) get()->SetInteractable(interactable);
}

void ToggleHandle::on(bool on) const {
  if (get()) get()->SetOn(on);
}

// Adds a listener, where click replaces the earlier one; bind it once for each control.
void ToggleHandle::changed(const Delegate<void(bool)>& listener) const {
  if (get()) get()->onValueChanged += listener;
}

void SliderHandle::value(float value) const {
  if (get()) get()->SetValue(value);
}

void SliderHandle::range(float min, float max) const {
  if (get()) get()->SetRange(min, max);
}

void SliderHandle::changed(const Delegate<void(float)>& listener) const {
  if (get()) get()->onValueChanged += listener;
}

void InputHandle::text(std::string_view text) const {
  if (get()) get()->SetText(text);
}

std::string InputHandle::text() const { return get() ? get()->GetText() : ""; }

void InputHandle::focus() const {
  if (get()) get()->Focus();
}

void InputHandle::changed(const Delegate<void(const std::string&)>& listener) const {
  if (get()) get()->onValueChanged += listener;
}

void InputHandle::ended(const Delegate<void(const std::string&)>& listener) const {
  if (get()) get()->onEndEdit += listener;
}

void DropdownHandle::options(std::vector<std::string> options) const {
  if (get()) get()->SetOptions(std::move(options));
}

void DropdownHandle::value(int index) const {
  if (get()) get()->SetValue(index);
}

void DropdownHandle::changed(const Delegate<void(int)>& listener) const {
  if (get()) get()->onValueChanged += listener;
}

// Without a view or its content this is an empty handle, on which further calls do nothing.
ObjectHandle ScrollHandle::content() const {
  return ObjectHandle(get() && get()->Content() ? &get()->Content()->Object() : nullptr);
}

void ScrollHandle::toStart() const {
  if (!get()) return;
  get()->StopMovement();
  // The movement has been stopped first, so it can't carry the content away from the start again.
  // An axis that doesn't scroll keeps its place.
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    if (get()->Scrolls(axis)) get()->SetScrolled(axis, 0);
  }
}

}  // namespace Engine
