#include "GameLogic/battle/editor/SkillEditorTouchCtrlUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kSkillEditorSamples = {
    {"SkillEditorTouchCtrlUI", [](Playthrough&) { UISys::Mgr().ShowWindow<SkillEditorTouchCtrlUI>(); }},
};

}  // namespace
}  // namespace TzGame
