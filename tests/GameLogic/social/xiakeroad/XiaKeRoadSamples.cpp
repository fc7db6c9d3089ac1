#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kXiaKeRoadSamples = {{"XiaKeRoadUI", "m_btnXiaKeRoad"}};

}  // namespace TzGame
