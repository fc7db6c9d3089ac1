// Begins and ends a run of the client; the program's entry and the tests share it.
#pragma once

namespace TzGame {

// Makes known every component that the content's templates and scenes name.
void RegisterClientComponents();

// Opens the package in Folders::Current() and asks for the start-up scene, which begins with the next frame.
// Throws GameError when there is no usable package.
void LaunchClient();
// Lets the game logic end, and saves the preferences.
void ShutDownClient();

}  // namespace TzGame
