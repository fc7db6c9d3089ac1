// Makes the image beside it grey, round or both. A change shows late in the same frame.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Ui/Image.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIImageGray : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIImageGray";

  bool Gray() const { return m_gray; }
  void SetGray(bool gray) { m_dirty |= std::exchange(m_gray, gray) != gray; }
  bool Dirty() const { return m_dirty; }
  void SetDirty(bool dirty) { m_dirty = dirty; }

  void ListFields(Fields& fields) override;
  void OnLateUpdate() override;

 protected:
  // The look is the image's own setting, so it holds for a sprite that comes later too.
  virtual void Refresh(Image& image) const;

 private:
  bool m_dirty = true;
  bool m_gray = false;
};

class UIImageEffect : public UIImageGray {
 public:
  static constexpr std::string_view kTypeName = "UIImageEffect";

  bool IsGray() const { return Gray(); }
  bool IsCircle() const { return m_circle; }
  void SetCircle(bool circle) {
    if (std::exchange(m_circle, circle) != circle) SetDirty(true);
  }

  void ListFields(Fields& fields) override;

 protected:
  void Refresh(Image& image) const override;

 private:
  bool m_circle = false;
};

}  // namespace TzGame
