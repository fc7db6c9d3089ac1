// Shows the skill editor's preview among the debug windows of the scene that it stands in.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameLogic/battle/editor/SkillEditorPreview.h"

namespace TzGame {

class SkillPreviewBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "SkillPreviewBehaviour";

  void OnCreated() override { m_preview.emplace(); }
  void OnDebugWindows() override { m_preview->Draw(); }

 private:
  std::optional<SkillEditorPreview> m_preview;
};

}  // namespace TzGame
