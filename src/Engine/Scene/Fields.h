// The authored fields of a component: what a template may set by name and what a copy takes over.
#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Engine/Math/Color.h"
#include "Engine/Math/Quaternion.h"
#include "QorProtoBase/NamedEnum.h"
#include "QorProtoBase/Ref.h"
#include "QorProtoBase/Text.h"

namespace Engine {

class Component;
class SceneObject;

// How a template writes a value. Another type joins by a ParseField of its own beside it.
bool ParseField(std::string_view text, bool& value);  // true, false, 1, 0
bool ParseField(std::string_view text, std::string& value);
bool ParseField(std::string_view text, Vector2& value);     // x,y
bool ParseField(std::string_view text, Vector3& value);     // x,y,z
bool ParseField(std::string_view text, Vector4& value);     // x,y,z,w
bool ParseField(std::string_view text, Quaternion& value);  // Euler angles
bool ParseField(std::string_view text, Color& value);       // #RRGGBB[AA]

// Numbers; enumerations by number or, if they have names, by name.
template <class T>
requires std::is_arithmetic_v<T> || std::is_enum_v<T>
bool ParseField(std::string_view text, T& value) {
  std::optional<T> parsed;
  if constexpr (std::is_arithmetic_v<T>) {
    parsed = ParseNumber<T>(text);
  } else if (const std::optional<int> number = ParseNumber<int>(text)) {
    parsed = static_cast<T>(*number);
  } else if constexpr (requires { NamesOf(value); }) {
    parsed = ParseEnum<T>(text);
  }
  if (parsed) value = *parsed;
  return parsed.has_value();
}

// The object at a path from `owner`'s own, in which "." and ".." count.
SceneObject* ResolveFieldPath(const Component& owner, std::string_view path);
// While a tree is being copied: the counterpart of something inside it, else the thing itself.
SceneObject* CounterpartInCopy(SceneObject* original);
Component* CounterpartInCopy(Component* original);

template <class T>
struct FieldAccess {
  // Whether copying its bytes copies the value.
  static constexpr bool kIsPlain = std::is_trivially_copyable_v<T>;
  static void Copy(const T& from, T& to) { to = from; }
  static bool Parse([[maybe_unused]] std::string_view text, [[maybe_unused]] T& value, const Component&) {
    if constexpr (requires { ParseField(text, value); }) return ParseField(text, value);
    return false;
  }
};

// A handle to an object or a component is written as a path, and follows its target into a copy.
template <class T>
struct FieldAccess<Ref<T>> {
  static constexpr bool kIsPlain = false;
  static void Copy(const Ref<T>& from, Ref<T>& to) { to = static_cast<T*>(CounterpartInCopy(from.Get())); }
  static bool Parse(std::string_view path, Ref<T>& value, const Component& owner) {
    // The type is spelt to depend on T, since SceneObject is not complete here.
    std::conditional_t<std::is_void_v<T>, T, SceneObject>* object = ResolveFieldPath(owner, path);
    if constexpr (std::is_same_v<T, SceneObject>) {
      value = object;
    } else {
      value = object ? object->template Get<T>() : nullptr;
    }
    return value != nullptr;
  }
};

// A list is written with ";" between its elements.
template <class T>
struct FieldAccess<std::vector<T>> {
  static constexpr bool kIsPlain = false;
  static void Copy(const std::vector<T>& from, std::vector<T>& to) {
    to.resize(from.size());
    for (size_t i = 0; i < from.size(); ++i) FieldAccess<T>::Copy(from[i], to[i]);
  }
  static bool Parse(std::string_view text, std::vector<T>& values, const Component& owner) {
    values.clear();
    for (const std::string& element : Split(text, ';')) {
      if (!FieldAccess<T>::Parse(element, values.emplace_back(), owner)) return false;
    }
    return true;
  }
};

// Component::ListFields names each field to it: fields("speed", m_speed). Any copyable type will do; one without
// a ParseField is copied but can't be written in a template. The fields are members, and the same ones in each
// component of a class.
class Fields {
 public:
  struct Field {
    std::string_view name;
    void* value;
    size_t plainBytes;  // 0 for a value that only `copy` can copy
    void (*copy)(const void* from, void* to);
    bool (*parse)(std::string_view text, void* value, const Component& owner);
  };

  template <class T>
  void operator()(std::string_view name, T& value) {
    list.push_back(
        {name, &value, FieldAccess<T>::kIsPlain ? sizeof(T) : 0,
         [](const void* from, void* to) { FieldAccess<T>::Copy(*static_cast<const T*>(from), *static_cast<T*>(to)); },
         [](std::string_view text, void* field, const Component& owner) {
           return FieldAccess<T>::Parse(text, *static_cast<T*>(field), owner);
         }});
  }

  std::vector<Field> list;
};

}  // namespace Engine
