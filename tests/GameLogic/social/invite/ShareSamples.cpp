#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Nothing in the game opens the window yet.
const WindowSamples kShareSamples = {
    {"FBActUI", [](Playthrough&) { UISys::Mgr().ShowWindow<FBActUI>(); }},
};

}  // namespace
}  // namespace TzGame
