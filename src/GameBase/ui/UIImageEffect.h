// Makes the image beside it grey, round or both. A change shows late in the same frame.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIImageEffect : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIImageEffect";

  bool IsGray() const { return m_gray; }
  void SetGray(bool gray) { m_dirty |= std::exchange(m_gray, gray) != gray; }
  bool IsCircle() const { return m_circle; }
  void SetCircle(bool circle) { m_dirty |= std::exchange(m_circle, circle) != circle; }
  bool Dirty() const { return m_dirty; }
  void SetDirty(bool dirty) { m_dirty = dirty; }

  void ListFields(Fields& fields) override;
  void OnLateUpdate() override;

 private:
  bool m_dirty = true;
  bool m_gray = false;
  bool m_circle = false;
};

// The same for grey alone.
class UIImageGray : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIImageGray";

  bool Gray() const { return m_gray; }
  void SetGray(bool gray) { m_dirty |= std::exchange(m_gray, gray) != gray; }
  bool Dirty() const { return m_dirty; }
  void SetDirty(bool dirty) { m_dirty = dirty; }

  void ListFields(Fields& fields) override;
  void OnLateUpdate() override;

 private:
  bool m_dirty = true;
  bool m_gray = false;
};

}  // namespace TzGame
