// What kind of build and device the game runs on, as read once at start-up.
#pragma once

namespace TzGame {

namespace QorPlatform {

// Reads the flags; until then all of them are false.
void Init();
void QuitGame();

bool IsPcOrEditorPlatform();
bool IsEditorPlatform();
// The build runs with a channel SDK; developer aids are off then.
bool IsSDKVersion();
bool IsUseAssetBundle();
// Outside SDK builds the GM switch can pretend a notch.
bool IsNotchScreen();
inline bool debugNotchScreen = false;
// Makes the nodes that templates mark with "notch" follow that answer.
void ApplyNotchToScreen();

}  // namespace QorPlatform

}  // namespace TzGame
