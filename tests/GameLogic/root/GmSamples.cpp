#include "GameLogic/events/ICommUI.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kGmSamples = {
    {"GMEquipUI", [](Playthrough&) { UISys::Mgr().ShowWindow<GMEquipUI>(); }},
    {"GMGoodsUI", [](Playthrough&) { UISys::Mgr().ShowWindow<GMGoodsUI>(); }},
    {"GMPanel", [](Playthrough&) { ICommUI::ShowGmPannel(); }},
};

}  // namespace TzGame
