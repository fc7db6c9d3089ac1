// Starts the skill editor's preview in the scene that it stands in, and shows its buttons among the debug windows.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameLogic/battle/editor/SkillEditorPreview.h"

namespace TzGame {

// It must stand after the scene's GameSkillEditorMain.
class SkillPreviewBehaviour : public Engine::Component {
 public:
  static constexpr std::string_view kTypeName = "SkillPreviewBehaviour";

  void ListFields(Engine::Fields& fields) override;
  void OnStart() override;
  void OnDebugWindows() override { m_preview.Draw(); }

 private:
  BattleCore::SkillEditorRunParam m_runParam;
  SkillEditorPreview m_preview;
};

}  // namespace TzGame
