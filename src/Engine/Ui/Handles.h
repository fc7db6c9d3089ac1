// The members of windows and widgets. A small-letter call on a handle whose node is missing or destroyed does nothing;
// `->` reaches the whole object or control, and throws GameError on such a handle.
#pragma once

#include <cstdint>
#include <string>

#include "Engine/Ui/Button.h"
#include "Engine/Ui/Dropdown.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/LayoutGroup.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/Slider.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/Toggle.h"

namespace Engine {

// For a node that must be there: a miss is reported. SceneObject::Find only asks.
SceneObject* FindNamedNode(const SceneObject& root, std::string_view path);

class ObjectHandle {
 public:
  ObjectHandle() = default;
  explicit ObjectHandle(SceneObject* object) : m_object(object) {}

  void Bind(const SceneObject& root, std::string_view path) { m_object = FindNamedNode(root, path); }

  explicit operator bool() const { return object() != nullptr; }
  operator SceneObject*() const { return object(); }
  SceneObject* operator->() const { return &*m_object; }
  SceneObject* object() const { return m_object; }
  Ref<UiRect> rect() const { return UiRect::Of(object()); }
  template <class Handle = ObjectHandle>
  Handle find(std::string_view path) const {
    return Handle(m_object ? FindNamedNode(*m_object, path) : nullptr);
  }

  void show(bool visible) const;
  // Whether it is active itself.
  bool shown() const { return m_object && m_object->IsActive(); }
  // Both hold for everything below it too.
  void grey(bool grey) const;
  void alpha(float alpha) const;
  // Replaces the listener of an earlier call, so a cell may be filled again. Adds a button first if it has none.
  void click(const Delegate<void()>& listener) const;
  // Changes the image on this object. An unknown name is reported and changes nothing.
  void sprite(std::string_view name) const;

 private:
  Ref<SceneObject> m_object;
};

template <class T>
class ControlHandle : public ObjectHandle {
 public:
  ControlHandle() = default;
  explicit ControlHandle(SceneObject* object) : ObjectHandle(object), m_control(object ? object->Get<T>() : nullptr) {}

  void Bind(const SceneObject& root, std::string_view path) { *this = ControlHandle(FindNamedNode(root, path)); }

  explicit operator bool() const { return get() != nullptr; }
  operator T*() const { return get(); }
  T* operator->() const { return &*m_control; }
  T* get() const { return m_control; }

 private:
  Ref<T> m_control;
};

struct TextHandle : ControlHandle<Text> {
  using ControlHandle::ControlHandle;

  void text(std::string_view text) const;
  std::string text() const;
  void number(int64_t number) const { text(std::to_string(number)); }
  void color(Color color) const;
  void fontSize(float size) const;
};

struct ImageHandle : ControlHandle<Image> {
  using ControlHandle::ControlHandle;

  void color(Color color) const;
  void fill(float amount) const;
};

struct ButtonHandle : ControlHandle<Button> {
  using ControlHandle::ControlHandle;

  // Changes the first text on or below it.
  void text(std::string_view text) const;
  void interactable(bool interactable) const;
};

struct ToggleHandle : ControlHandle<Toggle> {
  using ControlHandle::ControlHandle;

  void on(bool on) const;
  bool on() const { return get() && get()->IsOn(); }
  void changed(const Delegate<void(bool)>& listener) const;
};

struct SliderHandle : ControlHandle<Slider> {
  using ControlHandle::ControlHandle;

  void value(float value) const;
  float value() const { return get() ? get()->Value() : 0; }
  void range(float min, float max) const;
  void changed(const Delegate<void(float)>& listener) const;
};

struct InputHandle : ControlHandle<InputField> {
  using ControlHandle::ControlHandle;

  void text(std::string_view text) const;
  std::string text() const;
  void focus() const;
  void changed(const Delegate<void(const std::string&)>& listener) const;
  void ended(const Delegate<void(const std::string&)>& listener) const;
};

struct DropdownHandle : ControlHandle<Dropdown> {
  using ControlHandle::ControlHandle;

  void options(std::vector<std::string> options) const;
  void value(int index) const;
  int value() const { return get() ? get()->Value() : 0; }
  void changed(const Delegate<void(int)>& listener) const;
};

struct ScrollHandle : ControlHandle<ScrollView> {
  using ControlHandle::ControlHandle;

  ObjectHandle content() const;
  // To the top and to the left, and at rest.
  void toStart() const;
};

using LayoutHandle = ControlHandle<LayoutGroup>;

}  // namespace Engine
