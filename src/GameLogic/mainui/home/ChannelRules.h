// What the home screen offers differently on single distribution channels, which the build's settings name.
#pragma once

namespace TzGame {

// The second charge takes the place of the first.
bool SkipsFirstCharge();
bool ChannelAllowsShareAndVip();

}  // namespace TzGame
