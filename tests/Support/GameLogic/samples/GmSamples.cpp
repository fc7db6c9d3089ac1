/*
 * Offers three GM windows as samples, each opened plainly and given no data.
 */
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "Support/GameLogic/WindowSamples.h"

namespace TzGame {

std::vector<WindowSample> GmSamples() { return {SampleOf<GMEquipUI>(), SampleOf<GMGoodsUI>(), SampleOf<GMPanel>()}; }

}  // namespace TzGame
