/*
 * Pairs each window's name with the steps that bring it up; the panel's sample also plays a short
 * script, so that it has something to show.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kGmSamples = {
    {"GMEquipUI", [](Playthrough&) { UISys::Mgr().ShowWindow<GMEquipUI>(); }},
    {"GMGoodsUI", [](Playthrough&) { UISys::Mgr().ShowWindow<GMGoodsUI>(); }},
    {"GMPanel", [](Playthrough& game) { ICommUI::ShowGmPannel(), game.Play("查看当前时间; wait 0.5"); }},
};

}  // namespace TzGame
