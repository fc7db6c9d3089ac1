// The skill editor's controls: the battle's stick, an area that turns the camera, and the wheel that zooms it.
#pragma once

#include "UI/battle/SkillEditorTouchCtrlUI.ui.h"

namespace TzGame {

class SkillEditorTouchCtrlUI : public SkillEditorTouchCtrlUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }

 private:
  void OnCreate() override;
};

}  // namespace TzGame
