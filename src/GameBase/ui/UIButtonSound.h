// Asks for a sound when its object is clicked; which sound a value means is the listener's business.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Ui/PointerHandler.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

enum class UIButtonSoundType { SOUND_TYPE_NONE, SOUND_TYPE_CLICK, SOUND_TYPE_CLICK_BTN };

class UIButtonSound : public Component, public PointerHandler {
 public:
  static constexpr std::string_view kTypeName = "UIButtonSound";

  static void AddPlaySoundAction(const Delegate<void(int clickSound)>& onClick);

  bool Wants(PointerAction action) const override { return action == PointerAction::Click; }
  void OnPointer(PointerAction action, const PointerEvent& event) override;
  void ListFields(Fields& fields) override;

  int m_clickSound = static_cast<int>(UIButtonSoundType::SOUND_TYPE_CLICK_BTN);
};

}  // namespace TzGame
