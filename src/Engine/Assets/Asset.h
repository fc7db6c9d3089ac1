// A loaded asset of any type. It lives as long as somebody holds it, whether or not its bundle is still open.
//
// The types that content files give: TextAsset, SceneObject (a template), Sprite (a picture), SoundClip, Mixer,
// AnimationCurve and Shader. AssetKinds.h says how another one joins.
#pragma once

#include <memory>
#include <type_traits>

namespace Engine {

// A C++ type as a value; a forward declaration of the type is enough.
class AssetType {
 public:
  static AssetType Any() { return AssetType(nullptr); }
  template <class T>
  static AssetType Of() {
    return AssetType(&s_identity<std::remove_const_t<T>>);
  }

  bool Admits(AssetType other) const { return m_identity == nullptr || m_identity == other.m_identity; }

 private:
  explicit AssetType(const char* identity) : m_identity(identity) {}

  template <class T>
  static inline char s_identity;
  const char* m_identity;
};

class Asset {
 public:
  Asset() = default;
  template <class T>
  Asset(std::shared_ptr<T> value) : m_value(std::move(value)), m_type(AssetType::Of<T>()) {}

  explicit operator bool() const { return m_value != nullptr; }
  bool Is(AssetType type) const { return m_value && type.Admits(m_type); }
  // Null for another type.
  template <class T>
  std::shared_ptr<const T> As() const {
    return Is(AssetType::Of<T>()) ? std::static_pointer_cast<const T>(m_value) : nullptr;
  }
  bool operator==(const Asset& other) const { return m_value == other.m_value; }

 private:
  friend class WeakAsset;

  std::shared_ptr<const void> m_value;
  AssetType m_type = AssetType::Any();
};

// Finds an asset again while somebody else holds it.
class WeakAsset {
 public:
  WeakAsset() = default;
  explicit WeakAsset(const Asset& asset) : m_value(asset.m_value), m_type(asset.m_type) {}

  Asset Lock() const {
    Asset asset;
    asset.m_value = m_value.lock();
    asset.m_type = m_type;
    return asset;
  }

 private:
  std::weak_ptr<const void> m_value;
  AssetType m_type = AssetType::Any();
};

}  // namespace Engine
