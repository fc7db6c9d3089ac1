#include "GameLogic/social/friends/AddQQGroupUI.h"
#include "GameLogic/social/friends/FriendUI.h"
#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The welfare centre will host the page.
void ShowGroupPage(Playthrough&) {
  FriendUI* host = UISys::Mgr().ShowWindow<FriendUI>();
  host->SetTitle("福利");
  host->CreateWidgetByType<AddQQGroupUI>(host->m_tfPages)->m_textQQ.text("8861 2025");
}

// Nothing in the game opens the window yet.
const WindowSamples kShareSamples = {
    {"FBActUI", [](Playthrough&) { UISys::Mgr().ShowWindow<FBActUI>(); }},
    {"AddQQGroupUI", ShowGroupPage},
};

}  // namespace
}  // namespace TzGame
