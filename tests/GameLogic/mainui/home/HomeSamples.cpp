#include "GameLogic/mainui/home/ChangeNameUI.h"
#include "GameLogic/mainui/home/GameWorldTip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void Broadcast(Playthrough& game) {
  UISys::Mgr().ShowWindow<GameWorldTip>()->AddMessage({.Msg = "恭喜云中鹤获得紫霄剑胚"});
  game.Wait(2);
}

}  // namespace

const WindowSamples kHomeSamples = {
    {"RoleSummaryUI", ""},
    {"ChangeNameUI", [](Playthrough&) { UISys::Mgr().ShowWindow<ChangeNameUI>(); }},
    {"GameWorldTip", Broadcast},
};

}  // namespace TzGame
